/*
 * Draws one row of the ladder. The popup takes rows from a pool and calls SetData with an index;
 * from the manager's progress this derives whether the step is done, current or ahead, and sets
 * the pictures, the two halves of the rail and the reward cell to match. Names and colours come
 * from the CollectEventLook that is shown at that moment. A tap on a ticket reward goes up to the
 * popup, whose one bubble is moved to an anchor of this row.
 */
namespace Orbolo.CollectEvent;

/// <summary>One step of the ladder: done, current or still to come.</summary>
public class CollectEventItem : CustomUIBehaviour
{
    /// <summary>
    /// The popup multiplies this by a number of rows to find its scroll target, so the real height
    /// of a row must stay equal to it, with no spacing in the list.
    /// </summary>
    internal const float Height = 130;

    const string rewardBubbleText = "Collect twice as much for your events!";
    /// <summary>
    /// The room that the bubble needs above the upper anchor, in the row's local units.
    /// </summary>
    const float BubbleHeight = 93.5f;

    [Bound] internal Image shine = null!, stepInfoImg = null!, collectBG = null!, checkImg = null!, lockImg = null!;
    [Bound] internal Image upperLineImg = null!, lowerLineImg = null!;
    [Bound] internal Label stepInfoText = null!;
    [Bound] internal CollectEventGaugeReward collectItemReward = null!;
    [Bound] internal CustomButton rewardBtn = null!;
    [Bound] internal RectTransform bubbleUpperTr = null!, bubbleLowerTr = null!;

    /// <summary>The small picture of a reward.</summary>
    public static string GetRewardSpriteName(string id)
    {
        // Exact ids are tried first, then the three endings, then the drawer's own names. An id
        // such as "big_magicbomb" ends with "magicbomb" and gives "icon_magicbomb".
        var name = id switch
        {
            "coin" => "img_coin_bundle",
            "lightning" or "bomb" or "rainbow" or "beam" => "icon_" + id,
            _ => ((string[])["magicbomb", "waterballoon", "tripleswap"]).FirstOrDefault(end =>
                id.EndsWith(end, StringComparison.Ordinal)) is { } booster
                ? "icon_" + booster
                : RewardDrawer.GetRewardSpriteName(id),
        };
        return Validator.Validate(!string.IsNullOrEmpty(name), $"CollectEventItem.GetRewardSpriteName :: invalid reward id {id}")
            ? name
            : "";
    }

    /// <param name="index">From 0.</param>
    public ZelqResult SetData(int index)
    {
        var manager = CollectEventManager.Instance;
        var steps = manager.collectEventData.stepInfos;
        // Only the upper end is tested. The caller keeps the index at 0 or more, as the popup's
        // loop does by stopping at 0.
        if (index >= steps.Length)
        {
            Validator.Validate(false, "CollectEventItem.SetData :: index out of range");
            return ZelqResult.Failure;
        }

        var look = CollectEventLook.Shown;
        var isFinal = index == steps.Length - 1;
        // Steps count from 1 and rows from 0, so row 0 asks for step 1. Cleared is decided first,
        // so a row is never cleared and current at once.
        var isCleared = manager.IsStepClear(index + 1);
        var isCurrent = !isCleared && manager.CurrentStep == index + 1;
        var isReached = isCleared || isCurrent;
        collectItemReward.SetData(steps[index], isBanner: false, isFinal);
        // Comes after SetData, which switches the reward's object on when it has something to
        // draw.
        if (isCleared)
            collectItemReward.gameObject.SetActive(false);
        rewardBtn.gameObject.SetActive(manager.ResolveReward(steps[index]) is { IsTicket: true });

        stepInfoText.Text = $"{index + 1}";
        // There is no else: a row ahead keeps the picture and ink that Build gave it. This needs
        // rows that are fresh from the template, which is why the popup clears the pool when it
        // leaves.
        if (isReached)
        {
            stepInfoImg.Sprite = Sprites.Get(look.Prefix + "_step");
            stepInfoText.Color = Pal.White;
            stepInfoText.Material = look.Event.Key.Letters;
        }
        // Done wins over lit, and the final row is lit even before it is reached.
        collectBG.Sprite = Sprites.Get(look.Prefix + (isCleared ? "_row_done" : isCurrent || isFinal ? "_row_lit" : "_row"));
        shine.gameObject.SetActive(isCurrent);
        checkImg.gameObject.SetActive(isCleared);
        lockImg.gameObject.SetActive(!isReached);
        // The upper half leads to the next step and takes the theme's colour once this step is
        // cleared; the lower half comes from the step before and is coloured as soon as this one
        // is reached. With step 3 current, the colour ends at the middle of its row.
        upperLineImg.gameObject.SetActive(!isFinal);
        upperLineImg.Color = isCleared ? look.Event.Key.Base : Pal.SandDeep;
        lowerLineImg.gameObject.SetActive(index > 0);
        lowerLineImg.Color = isReached ? look.Event.Key.Base : Pal.SandDeep;
        return ZelqResult.Success;
    }

    [Template(nameof(CollectEventItem))]
    static GameObject Build()
    {
        const float railX = -230, cardX = 50;
        var row = GameObject.Rect(nameof(CollectEventItem)).rect.Sized(590, Height).Add<CollectEventItem>();
        // Each half is 65 high with its centre 32.5 from the middle, so together they fill the 130
        // of the row and meet the rails of its neighbours.
        row.upperLineImg = row.Rect("Rail above", 18, Height / 2).At(railX, Height / 4).Add<Image>();
        row.lowerLineImg = row.Rect("Rail below", 18, Height / 2).At(railX, -Height / 4).Add<Image>();
        row.shine = row.Halo(130, Pal.White).At(railX, 0);
        row.stepInfoImg = row.Icon("collect_step_ahead", 76).At(railX, 0);
        row.stepInfoText = row.stepInfoImg.Label("", new(32, Pal.InkSoft), 60);
        row.collectBG = row.Picture("collect_orange_row").At(cardX - 4, -2);
        row.collectItemReward = CollectEventGaugeReward.Build(row, scale: 1).At(cardX, 2);
        row.checkImg = row.Icon("seal_chosen", 72).At(cardX, 0);
        row.lockImg = row.Icon("icon_lock", 48).At(232, -16);
        row.rewardBtn = row.Rect("Explain", 110, 100).At(cardX, 0).AsTapArea().OnClick(row.OnClickRewardBtn);
        row.bubbleUpperTr = row.Rect("Above").At(cardX, 40);
        row.bubbleLowerTr = row.Rect("Below").At(cardX, -40);
        return row.gameObject;
    }

    void OnClickRewardBtn()
    {
        // Looked up at the tap, since the template has no popup above it when it is built. Without
        // a popup the tap does nothing.
        if (GetInParents<CollectEventPopup>().Live() is not { } popup)
            return;
        var listTop = popup.ScrollViewport.ToWorld(new(0, popup.ScrollViewport.Rect.Max.Y, 0)).Y;
        // Both heights are compared in world space, so the canvas scale doesn't matter. If the
        // bubble's top would pass the top edge of the list, it opens below the row.
        var opensDownward = bubbleUpperTr.ToWorld(new(0, BubbleHeight, 0)).Y > listTop;
        popup.TextBubble.transform.Position = (opensDownward ? bubbleLowerTr : bubbleUpperTr).Position;
        popup.TextBubble.ShowInPlace(opensDownward, rewardBubbleText, needLocalizing: true);
    }
}

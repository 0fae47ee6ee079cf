/*
 * Draws one step of a race's reward track as reached, next or still locked. Build makes a template
 * that is switched off, and LocalDummyEventCollectPopup pools copies of it and calls SetData on
 * each. Since a copy can be given another step later, SetData sets every state-dependent part both
 * ways.
 */
namespace LocalDummyCommon;

/// <summary>One step in the list of a race's steps.</summary>
public class LocalDummyEventCollectItem : CustomUIBehaviour
{
    [Bound] internal Image shine = null!, stepImg = null!, collectBG = null!, checkImg = null!;
    [Bound] internal Label stepText = null!;
    [Bound] internal RewardDrawer itemReward = null!;
    [Bound] internal GameObject lockImg = null!, upperLineImg = null!, lowerLineImg = null!, shineOnReward = null!;
    [Bound(Optional = true)] internal Sprite? objComplete, defaultStepSprite;

    public ZelqResult SetData(ILocalDummyEventContent? content, int step)
    {
        // Without content or a table the last step is 0, so no step passes the range check and
        // content can be taken as present below it.
        var last = content?.ProgressTable?.MaxStep ?? 0;
        if (DebugWrapper.CheckAssert(step >= 1 && step <= last, () => $"LocalDummyEventCollectItem.SetData::step out of range ({step})"))
            return ZelqResult.Failure;

        var next = content!.CurrentProgressStep + 1;
        // With 3 steps done, next is 4: steps 1 to 3 carry the check mark, 4 shines, and 5 onwards
        // show the lock.
        var isReached = step < next;
        stepText.SetNumber(step);
        itemReward.DrawStepRewards(isReached ? [] : content.GetProgressRewards(step), LocalDummyEventProgressView.GetChestKind(content));
        // Kept before the first swap, so a row that showed a reached step can go back to its plain
        // picture.
        defaultStepSprite ??= stepImg.Sprite;
        if (objComplete is not null)
            stepImg.Sprite = isReached ? objComplete : defaultStepSprite;

        shine.gameObject.SetActive(step == next);
        checkImg.gameObject.SetActive(isReached);
        lockImg.SetActive(step > next);
        // The list runs from the last step at the top to step 1 at the bottom, so the track has no
        // line below step 1 and none above the last.
        lowerLineImg.SetActive(step > 1);
        upperLineImg.SetActive(step < last);
        shineOnReward.SetActive(step == last);
        return ZelqResult.Success;
    }

    internal static LocalDummyEventCollectItem Build(Component parent)
    {
        const float height = 112, stepX = -106;
        var item = parent.Rect("Step", 320, height).Off().Add<LocalDummyEventCollectItem>();
        item.upperLineImg = Line(height / 4);
        item.lowerLineImg = Line(-height / 4);
        item.shine = item.Halo(170, KeyColour.Honey.Light).At(stepX, 0);
        item.stepImg = item.Icon("round_sky", 64).At(stepX, 0);
        item.objComplete = Sprites.Get("round_leaf");
        item.stepText = item.stepImg.Label("", new(30, Pal.White), 56).InkOutlined().At(0, 3);

        item.collectBG = item.Card(196, 100).At(48, 0);
        item.shineOnReward = item.collectBG.Rays(150, KeyColour.Honey.Light).gameObject;
        item.itemReward = item.collectBG.RewardCell().Scaled(.8f).At(0, 4);
        item.checkImg = item.collectBG.Icon("seal_chosen", 58).At(0, 3);
        item.lockImg = item.collectBG.Picture("banner_lock").At(-24, -24, ChildAlign.UpperRight).gameObject;
        return item;

        GameObject Line(float y) => item.Rect("Line", 12, height / 2).At(stepX, y).Add<Image>().Tinted(Pal.SandDeep).gameObject;
    }
}

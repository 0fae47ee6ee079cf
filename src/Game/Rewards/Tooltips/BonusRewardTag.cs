/*
 * Draws one bonus item on a card and opens a text bubble when the card or its info button is
 * tapped. Initialize stores the text and draws the item with a pooled RewardDrawer; OnClick reads
 * the stored text at the moment of the tap. The drawer is held only until OnDisable gives it back,
 * and OnEnable restores nothing but the click handlers, so a tag that was switched off needs
 * Initialize again before it shows its item.
 */
namespace Orbolo;

/// <summary>The tag on a bundle that shows a bonus item, and explains it when it is tapped.</summary>
public class BonusRewardTag : Component
{
    [Bound] internal Transform imageRoot = null!;
    [Bound] internal CustomButton infoButton = null!;
    [Bound] internal ProfileHoverBubble textBubble = null!;
    [Bound] internal Transform bubbleRoot = null!;
    [Bound(Optional = true)] internal Transform? decoOverRibbon;

    Button? tagButton;
    RewardDrawer? bonusRewardDrawer;
    Image? decoImage;
    string bubbleText = "";
    bool needLocalizing;

    protected override void OnCreate() => tagButton = Get<Button>();

    protected override void OnEnable()
    {
        infoButton.Clicked.Add(OnClick);
        tagButton.Live()?.Clicked.Add(OnClick);
    }

    protected override void OnDisable()
    {
        // Given back and forgotten together, so that the next Initialize takes a drawer from the
        // pool instead of drawing into one that may already serve elsewhere.
        if (bonusRewardDrawer != null)
            PoolWrapper.Abandon(bonusRewardDrawer.gameObject);
        bonusRewardDrawer = null;
        decoImage = SeasonDecoOverlay.Release(decoImage);
        infoButton.Clicked.Remove(OnClick);
        tagButton.Live()?.Clicked.Remove(OnClick);
    }

    /// <param name="decoSprite">The picture of a season's decoration.</param>
    public ZelqResult Initialize(
        string itemId, string bubbleText, bool needLocalizing, string? decoSprite = null, Vector2 decoOffset = default)
    {
        this.bubbleText = bubbleText;
        this.needLocalizing = needLocalizing;
        // A repeated call redraws the drawer already held; without this check each call would take
        // one more from the pool.
        if (bonusRewardDrawer == null)
            bonusRewardDrawer = PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, imageRoot).Data;
        // Set on each call, because a pooled drawer can still have the place and scale of its last
        // use. The item's small size comes from imageRoot.
        bonusRewardDrawer.transform.LocalPosition = Vector3.Zero;
        bonusRewardDrawer.transform.LocalScale = Vector3.One;
        bonusRewardDrawer.DrawNewReward(new(itemId, 1), profileScale: 1);

        // A null or empty sprite name hides the decoration's root, so a decoration from an earlier
        // call doesn't stay.
        decoOverRibbon.Live()?.gameObject.SetActive(!string.IsNullOrEmpty(decoSprite));
        decoImage = SeasonDecoOverlay.Apply(decoImage, decoOverRibbon, decoSprite, decoOffset);
        return ZelqResult.Success;
    }

    void OnClick() => textBubble.ShowWithData(bubbleRoot.Position, false, bubbleText, needLocalizing, null);

    [Template(nameof(BonusRewardTag))]
    static GameObject Build()
    {
        var tag = GameObject.Rect(nameof(BonusRewardTag)).rect.Sized(130, 150).Add<BonusRewardTag>();
        tag.AsTapArea();
        tag.Box("card_honey", 124, 144).IsRaycastTarget = false;
        tag.imageRoot = tag.Rect("Item").At(0, 16).Scaled(.48f);
        var ribbon = tag.Picture("reward_ribbon").At(0, -48).Scaled(1.5f);
        ribbon.Label("Bonus", new(18, Pal.White, Outline: Tone.Red), 84);
        tag.decoOverRibbon = tag.Rect("Decoration").At(0, -48).Off();
        tag.infoButton = tag.RoundButton("info", Tone.Blue, 40).At(54, 62);
        tag.bubbleRoot = tag.Rect("Bubble place", 0, 0).At(0, 76);
        tag.textBubble = tag.HoverBubble();
        BubbleKit.HangAside(tag.textBubble, .76f);
        return tag.gameObject;
    }
}

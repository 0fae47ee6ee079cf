/*
 * Places speech bubbles and reward tooltips at a target and shifts them back when they would leave
 * the screen. The plain text bubble belongs to the presenter and is reused, while the two kinds
 * with rewards are borrowed from a pool and remembered in the active fields. Each Show method
 * first calls HideAll, which clears the previous bubble even if the new one then cannot be shown.
 * Placing comes before showing, and fitting to the screen needs the position and the filled
 * content.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

/// <summary>Shows one speech bubble or reward tooltip at a time, and keeps it on the screen.</summary>
public sealed class AncientPulseBubblePresenter : Component
{
    const string RewardBubblePoolKey = "RewardBubble", MainItemRewardBubblePoolKey = "MainItemRewardBubble";
    const string TextRewardBubblePoolKey = "TextBubbleWithRewardItem";
    const float ScreenEdgeMargin = 12;

    [Bound] internal TextBubble textBubble = null!;

    RewardBubble? activeRewardBubble;
    TextBubbleWithRewardItem? activeTextRewardBubble;

    /// <summary>
    /// Taken from the root canvas, because the presenter carries a canvas of its own.
    /// </summary>
    RectTransform? ScreenBounds => Canvas.Of(transform).Live()?.Root.transform as RectTransform;

    /// <summary>
    /// A missing translation falls back to the message itself, so a key without an entry still
    /// shows as text.
    /// </summary>
    public static string Resolve(string message, bool needLocalize) =>
        needLocalize ? LocalizationHelper.GetString(message) ?? message : message;

    /// <summary>Without a tail or a side it opens towards the middle of the screen.</summary>
    /// <param name="hideDelay">Negative for the usual one.</param>
    public void ShowText(
        string message, Transform? target, float hideDelay = -1, TextBubble.TailDirection? tail = null, BubblePlacement? placement = null,
        TextBubble.Side? side = null, bool needLocalize = true, float maxWidth = 0, float fontSizeMax = 0)
    {
        HideAll();
        if (DebugWrapper.CheckAssert(textBubble != null, static () => "AncientPulseBubblePresenter.ShowText::textBubble is null"))
            return;
        // Without a target the text appears at the presenter itself, whereas the methods with
        // rewards show nothing.
        target = target.Live() ?? transform;
        Place(textBubble, target, placement);
        textBubble.gameObject.SetActive(true);
        // Place resets the transform to scale 1, so the placement's scale takes effect through the
        // body size.
        textBubble.BodySizeMultiplier = (placement ?? BubblePlacement.Default).SafeScale;
        textBubble.AutoFitMaxWidth = maxWidth;
        textBubble.FontSizeMax = fontSizeMax;

        var place = OnScreen(target);
        // A target in the upper part gets a tail pointing up, so the bubble hangs below it; a tail
        // given by the caller wins.
        tail ??= place.Y > BubbleVerticalThreshold ? TextBubble.TailDirection.Up : TextBubble.TailDirection.Down;
        // Only negative numbers mean the usual delay; 0 is passed on as 0.
        var delay = hideDelay < 0 ? BubbleHideDelay : hideDelay;
        textBubble.ShowNotification(Resolve(message, needLocalize), side ?? SideAt(place), delay, tail.Value, autoFit: true);
        // Comes after ShowNotification, since the text decides the width that is measured.
        KeepBodyOnScreen();
    }

    /// <param name="mainItemId">This one stands large before the others.</param>
    public void ShowRewards(
        IReadOnlyList<RewardInfo>? rewards, Transform? target, string? mainItemId, VerticalPosition vertical,
        BubblePlacement? placement = null)
    {
        HideAll();
        if (rewards is not { Count: > 0 } || target == null)
            return;
        var pool = string.IsNullOrEmpty(mainItemId) ? RewardBubblePoolKey : MainItemRewardBubblePoolKey;
        if (PoolWrapper.GetItem<RewardBubble>(pool, transform).Data.Live() is not { } bubble)
            return;
        // Remembered before it is filled, so that the next HideAll or OnDisable can return it.
        activeRewardBubble = bubble;
        Place(bubble, target, placement);
        if (bubble is MainItemRewardBubble withMain)
            withMain.Show(rewards, mainItemId);
        else
            bubble.Show(rewards);

        // Runs after Show, which fills the cells. Cells are not matched to rewards here, so each
        // cell is tried with each reward.
        foreach (var cell in bubble.AllInChildren<RewardDrawer>(includeInactive: true))
        {
            foreach (var reward in rewards)
                AncientPulseFrameClaimPresentation.ShowMyAvatarInFrame(cell, reward);
        }
        bubble.SetTransform(vertical);
        // The overhang can be measured only after the first SetTransform; a second call with the
        // offset follows just when there is some.
        if (bubble.GetContentOffsetToFit(ScreenBounds, ScreenEdgeMargin) is var offset && !offset.Approximately(0))
            bubble.SetTransform(vertical, contentOffsetX: offset);
    }

    public void ShowTextWithRewards(
        string message, IReadOnlyList<RewardInfo> rewards, Transform? target, TextBubble.TailDirection tail, TextBubble.Side? side,
        BubblePlacement? placement, bool needLocalize, TextRewardBubbleLayout? layout)
    {
        HideAll();
        if (target == null
            || PoolWrapper.GetItem<TextBubbleWithRewardItem>(TextRewardBubblePoolKey, transform).Data.Live() is not { } bubble)
            return;
        activeTextRewardBubble = bubble;
        Place(bubble, target, placement);
        // The pattern fails for a null layout, and the bubble's own widths and scale are left
        // alone.
        if (layout is var (messageWidth, minWidth, rewardScale))
        {
            if (messageWidth > 0)
                bubble.MaxMessageWidth = messageWidth;
            bubble.MinBodyWidth = minWidth;
            bubble.RewardScale = rewardScale;
        }
        // Set before the bubble is shown; ReturnPooledBubbles lifts the limit again before the
        // bubble goes back.
        bubble.KeepInside(ScreenBounds, ScreenEdgeMargin);
        bubble.gameObject.SetActive(true);
        bubble.ShowWithRewards(Resolve(message, needLocalize), rewards, side ?? SideAt(OnScreen(target)), BubbleHideDelay, tail);
    }

    public void HideAll()
    {
        textBubble.Live()?.KillAll();
        textBubble.Live()?.Off();
        ReturnPooledBubbles();
    }

    internal static AncientPulseBubblePresenter Build(Component parent)
    {
        var presenter = parent.Rect("Bubbles").Fill().Add<AncientPulseBubblePresenter>();
        presenter.Add<Canvas>();
        presenter.Add<UiRaycaster>();
        presenter.textBubble = presenter.Bubble();
        return presenter;
    }

    /// <summary>
    /// Borrowed bubbles go back to the pool even when the presenter is switched off without
    /// HideAll.
    /// </summary>
    protected override void OnDisable() => ReturnPooledBubbles();

    /// <summary>
    /// Uses only the offset, added in local units after the world position is copied. The order
    /// matters, as setting the position would wipe out the offset.
    /// </summary>
    static void Place(Component bubble, Transform target, BubblePlacement? placement)
    {
        bubble.transform.Position = target.Position;
        bubble.transform.LocalPosition += new Vector3((placement ?? BubblePlacement.Default).offset, 0);
        bubble.transform.LocalScale = Vector3.One;
    }

    /// <summary>
    /// The side leads away from the nearer edge. With a threshold of one third, .2 gives Right, .5
    /// Middle and .8 Left.
    /// </summary>
    static TextBubble.Side SideAt(Vector2 place) =>
        place.X < BubbleSideThreshold
            ? TextBubble.Side.Right
            : place.X > 1 - BubbleSideThreshold ? TextBubble.Side.Left : TextBubble.Side.Middle;

    /// <summary>From 0 to 1 across the screen.</summary>
    Vector2 OnScreen(Transform target)
    {
        // Without a usable screen size the target counts as central, which also avoids a division
        // by zero.
        if (ScreenBounds.Live() is not { Size: { X: >= 1, Y: >= 1 } } bounds)
            return new(.5f);
        var local = bounds.ToLocal(target.Position);
        // With a left edge at -500 and a width of 1000, a local x of 250 becomes .75.
        return (new Vector2(local.X, local.Y) - bounds.Rect.Min) / bounds.Size;
    }

    /// <summary>The tail stays on the target.</summary>
    void KeepBodyOnScreen()
    {
        if (textBubble.BodyRect.Live() is not { } body || ScreenBounds.Live() is not { } bounds)
            return;
        // The body's middle in the text bubble's own space, reached through the body's parent. The
        // pivot term corrects for a body not anchored at its middle: pivot 0 and width 200 add
        // 100.
        var centre = body.Parent!.LocalPosition.X + body.LocalPosition.X + body.Size.X * (.5f - body.Pivot.X);
        var leftGap = bounds.Rect.Min.X + ScreenEdgeMargin - InBounds(centre - body.Size.X / 2);
        var rightGap = bounds.Rect.Max.X - ScreenEdgeMargin - InBounds(centre + body.Size.X / 2);
        // Only an overhang counts. With bounds from -500 to 500, a left edge at -520 gives 32 to
        // the right, and a right edge at 495 gives 7 to the left.
        var shift = Math.Max(leftGap, 0) + Math.Min(rightGap, 0);
        // The shift is in units of the screen bounds, the body moves in those of the bubble: at
        // half the world scale, 32 becomes 64. Moving the body alone leaves the tail in place.
        body.AnchoredPosition += new Vector2(shift * bounds.WorldScale.X / textBubble.transform.WorldScale.X, 0);

        float InBounds(float x) => bounds.ToLocal(textBubble.transform.ToWorld(new(x, 0, 0))).X;
    }

    void ReturnPooledBubbles()
    {
        if (activeTextRewardBubble != null)
        {
            activeTextRewardBubble.KillAll();
            // The bubble is reused from the pool, so it must not carry this screen's limit to its
            // next user.
            activeTextRewardBubble.KeepInside(null, 0);
            PoolWrapper.Abandon(activeTextRewardBubble.gameObject);
        }
        if (activeRewardBubble != null)
        {
            activeRewardBubble.KillAll();
            PoolWrapper.Abandon(activeRewardBubble.gameObject);
        }
        // Forgetting both makes a second call harmless, as when OnDisable follows HideAll;
        // otherwise a bubble would be returned twice.
        activeTextRewardBubble = null;
        activeRewardBubble = null;
    }
}

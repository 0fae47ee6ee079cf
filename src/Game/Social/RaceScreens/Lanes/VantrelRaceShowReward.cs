/*
 * Lets a picture open and close a bubble with the rewards of a rank. InitializeTooltip has to
 * supply the rewards first; OnClickIcon then toggles the bubble, and ShowRewardBubbleForced opens
 * it without a tap. One bubble is kept and reused until OnDisable destroys it.
 */
namespace ZelqPlatform.VantrelRace.Template;

/// <summary>A picture that shows the rewards of a rank in a bubble when it is tapped.</summary>
public class VantrelRaceShowReward : Component
{
    /// <summary>
    /// Blocks taps only; ShowRewardBubbleForced doesn't look at it.
    /// </summary>
    internal bool enabledRewardBubble = true;

    /// <summary>Where the bubble points; without it, at the picture's middle.</summary>
    [Bound(Optional = true)] internal Transform? rewardBubbleRoot;

    internal HorizontalPosition horizontalPosition = HorizontalPosition.Auto;
    [Bound] internal float bubbleContentOffsetX;

    [NotCopied] IReadOnlyList<RewardInfo>? rewards;
    [NotCopied] RewardBubble? activeRewardBubble;

    /// <summary>The bubble lies in front of the whole popup, and stays inside it.</summary>
    bool usePopupCanvas;

    bool IsShown => activeRewardBubble.Live() is { gameObject.ActiveSelf: true };

    protected override void OnDisable() => ReleaseRewardBubble();

    public ZelqResult InitializeTooltip(IReadOnlyList<RewardInfo>? rewards, bool usePopupCanvas)
    {
        this.rewards = rewards;
        this.usePopupCanvas = usePopupCanvas;
        // Closes a bubble that was filled from the earlier list.
        return HideRewardBubble();
    }

    public void OnClickIcon()
    {
        if (!enabledRewardBubble || rewards is not { Count: > 0 })
            return;
        VantrelRaceHelper.PlayButtonSound();
        HapticHelper.TryPlayHaptic(HapticType.Light);
        // A bubble that was hidden or destroyed counts as not shown, so this tap opens it again.
        if (IsShown)
            HideRewardBubble();
        else
            ShowRewardBubbleForced();
    }

    public ZelqResult ShowRewardBubbleForced()
    {
        // Success here doesn't mean that a bubble is visible: an empty list or an inactive
        // component ends the call quietly.
        if (rewards is not { Count: > 0 } || !IsActiveAndEnabled)
            return ZelqResult.Success;
        var anchor = rewardBubbleRoot.Live() ?? transform;
        // Null when the popup's canvas isn't wanted, or none is found; the anchor is then the
        // parent.
        var canvas = usePopupCanvas ? GetInParents<BasePopupHandler>().Live()?.Canvas.Live() ?? Canvas.Of(transform).Live()?.Root : null;
        var parent = canvas == null ? anchor : canvas.transform;
        // A living bubble is kept, so the template is used only for the first show or after a
        // release.
        activeRewardBubble = activeRewardBubble.Live() ?? Templates.Get(RewardBubble.TemplateName)?.Create<RewardBubble>(parent);
        // Reached without a bubble when the template is missing or creates nothing.
        if (activeRewardBubble.Live() is not { } bubble)
            return ZelqResult.Failure;

        // A reused bubble may have got siblings since, so the order, place and scale are set again
        // at each show.
        bubble.transform.SetAsLastSibling();
        bubble.transform.Position = anchor.Position;
        bubble.transform.LocalScale = Vector3.One;
        bubble.SetTransform(VerticalPosition.Above, horizontalPosition, bubbleContentOffsetX);
        bubble.Show(rewards);
        bubble.FitToCanvas(canvas.Live()?.transform as RectTransform);
        return ZelqResult.Success;
    }

    /// <summary>For templates.</summary>
    internal static VantrelRaceShowReward AddTo(Image picture)
    {
        var tooltip = picture.Add<VantrelRaceShowReward>();
        // An anchor without size at the upper edge, so the bubble points at the top of the picture
        // and not at its middle.
        tooltip.rewardBubbleRoot = picture.Rect("Bubble anchor", 0, 0).At(0, 0, ChildAlign.UpperCentre);
        picture.IsRaycastTarget = true;
        picture.Add<Button>().OnClick(tooltip.OnClickIcon).Look = ControlLook.None;
        picture.Add<VantrelRaceButtonTweener>();
        return tooltip;
    }

    /// <summary>
    /// Also called before any bubble exists, as by the first InitializeTooltip.
    /// </summary>
    ZelqResult HideRewardBubble()
    {
        activeRewardBubble.Live()?.KillAll();
        activeRewardBubble.SetShown(false);
        return ZelqResult.Success;
    }

    void ReleaseRewardBubble()
    {
        HideRewardBubble();
        Destroy(activeRewardBubble.Live()?.gameObject);
        // Cleared so that the next show starts from the template.
        activeRewardBubble = null;
    }
}

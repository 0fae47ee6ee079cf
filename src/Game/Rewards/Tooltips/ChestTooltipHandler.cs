/*
 * Keeps a chest's reward list and shows it in a RewardBubble that becomes a child of this object.
 * Init only stores the list; each Show passes it through CollectionRewardGate again, closes the
 * tooltip that the static activeTooltip names, and then takes that place. Hide switches the bubble
 * off and keeps it for the next Show, while OnDisable destroys it.
 */
namespace Orbolo;

/// <summary>Shows what a chest on a progress track holds. One such tooltip is open at a time.</summary>
public class ChestTooltipHandler : Component
{
    const string BubblePoolName = RewardBubble.TemplateName;

    static ChestTooltipHandler? activeTooltip;

    internal VerticalPosition verticalPosition = VerticalPosition.Above;
    internal HorizontalPosition horizontalPosition = HorizontalPosition.Auto;
    internal Vector2 bubbleLocalPosition;

    List<RewardInfo>? rewards;
    RewardBubble? bubble;
    int shownFrame = -1;

    public bool IsActive => bubble != null && bubble.gameObject.ActiveInHierarchy;
    /// <summary>
    /// Looks at the stored list before the gate, so it can be true while Show finds nothing left to
    /// display.
    /// </summary>
    public bool IsValid => rewards is { Count: > 0 };

    protected override void OnDisable()
    {
        if (activeTooltip == this)
            activeTooltip = null;
        if (bubble != null)
        {
            bubble.KillAll();
            Destroy(bubble.gameObject);
        }
        bubble = null;
    }

    /// <param name="pixel">On the screen.</param>
    public bool Contains(Vector2 pixel) => IsActive && CanvasPoint.Contains(bubble!.bubbleBg.Rect, pixel);

    public ZelqResult Init(IEnumerable<RewardInfo>? rewardInfos)
    {
        // Copied, so later changes to the caller's collection have no effect here. An open bubble
        // keeps its old contents until the next Show.
        rewards = rewardInfos?.ToList();
        return ZelqResult.Success;
    }

    public ZelqResult Show(HorizontalPosition? horizontal = null)
    {
        // With nothing left to show, an open bubble is closed, and the call still counts as a
        // success.
        if (CollectionRewardGate.Resolve(rewards) is not { Count: > 0 } shown)
        {
            Hide();
            return ZelqResult.Success;
        }
        if (activeTooltip != this)
            activeTooltip.Live()?.Hide();
        activeTooltip = this;
        gameObject.SetActive(true);

        if (bubble == null)
            bubble = PoolWrapper.GetItem<RewardBubble>(BubblePoolName, transform).Data;
        if (bubble == null)
            return ZelqResult.Failure;
        bubble.transform.SetParent(transform, keepWorld: false);
        bubble.transform.LocalPosition = new(bubbleLocalPosition, 0);
        bubble.transform.LocalScale = Vector3.One;
        // Comes after the parent and position are set, because an Auto side is worked out from
        // where the bubble stands on the screen.
        bubble.SetTransform(verticalPosition, horizontal ?? horizontalPosition);
        bubble.Show(shown);
        shownFrame = Time.Frame;
        return ZelqResult.Success;
    }

    public void Hide()
    {
        if (bubble != null)
        {
            bubble.KillAll();
            bubble.gameObject.SetActive(false);
        }
        if (activeTooltip == this)
            activeTooltip = null;
    }

    /// <summary>For every release of the pointer; the one that opened the tooltip doesn't count.</summary>
    public void HideByOutsideTap()
    {
        // For a tooltip shown in frame 100, releases in frames 100 and 101 are ignored; from frame
        // 102 on, one hides it.
        if (IsActive && Time.Frame > shownFrame + 1)
            Hide();
    }
}

/*
 * Shows a notification bubble whose size comes from the layout of its text and rewards instead of
 * a fixed rectangle. ShowWithRewards fills the row, lets the base class show the bubble, then
 * shifts it to its side and starts Refresh, which lays it out over two frames and at last moves it
 * inside the area given to KeepInside. Limits and scale are properties that stay set between
 * showings. Whenever the column moves sideways, the tail moves back by the same amount, so it
 * keeps pointing at its target.
 */
namespace Orbolo;

/// <summary>A speech bubble with a row of rewards below its text.</summary>
public partial class TextBubbleWithRewardItem : TextBubble
{
    [Bound] internal GameObject rewardRoot = null!;
    [Bound] internal RewardDrawerHolder rewardHolder = null!;
    [Bound] internal SizeFitter bodyFitter = null!;
    [Bound] internal SizeFitter rewardFitter = null!;
    [Bound] internal LayoutElement messageLayout = null!;

    float maxMessageWidth = 281, minBodyWidth, rewardScale = 1, keepInsideMargin;
    RectTransform? keepInsideBounds;

    public float MaxMessageWidth { get => maxMessageWidth; set => maxMessageWidth = Math.Max(value, 1); }

    public float MinBodyWidth { get => minBodyWidth; set => minBodyWidth = Math.Max(value, 0); }

    public float RewardScale
    {
        get => rewardScale;
        set
        {
            rewardScale = value > .01f ? value : 1;
            rewardRoot.Live()?.transform.LocalScale = new(rewardScale);
        }
    }

    public ZelqResult ShowWithRewards(string message, IReadOnlyList<RewardInfo> rewardInfos,
        Side side, float hideDelay = 2, TailDirection direction = TailDirection.Down)
    {
        DrawRewards(rewardInfos);
        RewardScale = rewardScale;
        // Runs this class's ApplySize by way of InitInternal, and leaves the object active, which
        // RefreshLayout needs.
        var result = ShowNotification(message, side, hideDelay, direction, autoFit: true);
        messageLayout.Live()?.MinWidth = minBodyWidth > 0 ? minBodyWidth : -1;
        // Only after the showing, because Flip puts the tail back to its template position.
        ApplySideLayout(side);
        RefreshLayout();
        return result;
    }

    /// <summary>Keeps the bubble inside an area from the next layout on.</summary>
    public void KeepInside(RectTransform? bounds, float margin) => (keepInsideBounds, keepInsideMargin) = (bounds, margin);

    void DrawRewards(IReadOnlyList<RewardInfo> rewards)
    {
        rewardRoot.Live()?.SetActive(rewards.Count > 0);
        if (rewards.Count == 0 || rewardHolder == null)
            return;
        rewardHolder.DrawDrawers(rewards, useNewDrawer: true, shortNameDeco: true);
        // Drawers that are switched off get their pack info switched off as well.
        foreach (var drawer in rewardHolder.RewardDrawers)
            drawer.EnablePackInfo(drawer.gameObject.ActiveSelf);
    }

    protected override void ApplySize(string message, bool autoFit)
    {
        if (messageLayout == null || messageText == null)
            return;
        // Sets only what the text prefers; the column's fitter makes the body's size from it. A
        // text that wants 350 is held to 281 by default.
        var wanted = messageText.SizeFor(message, Math.Max(maxMessageWidth, messageText.Margin.Along(0) + 1));
        messageLayout.PreferredWidth = Math.Min(maxMessageWidth, wanted.X);
        messageLayout.PreferredHeight = wanted.Y;
    }

    /// <summary>The whole bubble moves instead; see <see cref="ApplySideLayout"/>.</summary>
    protected override void ApplySideOffset(Side side)
    {
    }

    void ApplySideLayout(Side side)
    {
        // On the right the column goes to X 60 and the tail to 60 less than its template X. Both
        // are set outright, which also clears an earlier shift from MoveInside.
        var offset = (int)side * SideOffsetX;
        if (scaleRoot is RectTransform root)
            root.AnchoredPosition = root.AnchoredPosition with { X = offset };
        if (TailRect.Live() is { } tail)
            tail.AnchoredPosition = tail.AnchoredPosition with { X = tailAnchoredPosition.X - offset };
    }

    void RefreshLayout()
    {
        if (!gameObject.ActiveInHierarchy)
            return;
        // A Refresh left from an earlier showing would otherwise move the bubble a second time.
        StopAllRoutines();
        StartRoutine(Refresh());
    }

    IEnumerator Refresh()
    {
        // The row comes first because the column's size depends on it. The column follows a frame
        // later, and only then are its edges right for MoveInside.
        Layout.Rebuild((RectTransform)rewardFitter.transform);
        yield return null;
        Layout.Rebuild((RectTransform)bodyFitter.transform);
        MoveInside();
    }

    void MoveInside()
    {
        if (keepInsideBounds.Live() is not { } bounds || scaleRoot is not RectTransform root)
            return;
        // The middle of the column in the bubble's units, whatever its pivot.
        var centre = root.LocalPosition.X + root.Size.X * (.5f - root.Pivot.X);
        var left = Inside(centre - root.Size.X / 2);
        var right = Inside(centre + root.Size.X / 2);
        // At most one side is normally over. In an area from -300 to 300 with margin 10, a right
        // edge at 320 gives 290 - 320 = -30.
        var shift = Math.Max(bounds.Rect.Min.X + keepInsideMargin - left, 0) + Math.Min(bounds.Rect.Max.X - keepInsideMargin - right, 0);
        if (shift.Approximately(0))
            return;
        // From the area's units to those of the bubble.
        shift *= bounds.WorldScale.X / transform.WorldScale.X;
        root.AnchoredPosition += new Vector2(shift, 0);
        if (TailRect.Live() is { } tail)
            tail.AnchoredPosition -= new Vector2(shift, 0);

        // Takes an X from the bubble's space through the world into the area's.
        float Inside(float x) => bounds.ToLocal(transform.ToWorld(new(x, 0, 0))).X;
    }

    /// <summary>A touch on the info button of a pack keeps the bubble open.</summary>
    protected override bool IsPressOnInnerButton()
    {
        var camera = transform.GetParentCanvas().Live()?.EventCamera;
        // Without a live holder the comparison gives false, and the press closes the bubble.
        return rewardHolder.Live()?.RewardDrawers.Exists(
            drawer => drawer.ContainsPackInfoPoint(GamepadInput.PointerPosition, camera)) == true;
    }
}

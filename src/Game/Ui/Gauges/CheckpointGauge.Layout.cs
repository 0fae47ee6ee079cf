/*
 * Places the checkpoint icons along the track and keeps the masked filling as wide as the full way
 * of the bar. RefreshLayout does both, at creation and whenever it is called. Enabling and
 * resizing repeat just the width, because placed icons hang on anchors and follow the track by
 * themselves.
 */
namespace Orbolo;

public partial class CheckpointGauge
{
    /// <summary>Puts the icons in their places on the track.</summary>
    public void RefreshLayout()
    {
        LayoutIcons();
        SyncMaskedFill();
    }

    void LayoutIcons()
    {
        if (Track.Live() is not { } track)
            return;
        for (var i = 0; i < Checkpoints.Length; i++)
        {
            var (position, _, icon, _, _) = Checkpoints[i];
            if (icon == null)
                continue;
            // With end anchors of .1 and .9, position .25 lands on anchor .3.
            if (StandsOn(track, icon))
                Place(icon, AnchorOf(position));
            else
                DebugWrapper.LogError(
                    $"CheckpointGauge({gameObject.Name})::{i}번 아이콘({icon.Name})은 트랙({track.Name}) 또는 트랙이 가로로 꽉 채운 상위의 자식이어야 한다 — 옮기지 않는다");
        }
    }

    /// <summary>Whether anchors of the icon's parent mean the same as those of the track.</summary>
    static bool StandsOn(RectTransform track, RectTransform icon)
    {
        for (var at = track; at.IsAlive(); at = at.Parent as RectTransform)
        {
            if (ReferenceEquals(icon.Parent, at))
                return true;
            // Climbing a level keeps anchors comparable only while this rect fills its parent's
            // whole width; an inset would shift the icon.
            if (!at.AnchorMin.X.Approximately(0) || !at.AnchorMax.X.Approximately(1) || !at.OffsetMin.X.Approximately(0)
                || !at.OffsetMax.X.Approximately(0))
                return false;
        }
        return false;
    }

    /// <summary>Stands its middle on the anchor, whatever its pivot is.</summary>
    static void Place(RectTransform icon, float anchorX)
    {
        // Read before the anchors change, since the width of a stretched icon depends on them;
        // SetWidth then restores it.
        var width = icon.Size.X;
        // An icon 80 wide at scale 1 with pivot 0 gets -40, which centres it on the anchor.
        var offset = icon.LocalScale.X * width * (icon.Pivot.X - .5f);
        if (icon.AnchorMin.X.Approximately(anchorX) && icon.AnchorMax.X.Approximately(anchorX)
            && icon.AnchoredPosition.X.Approximately(offset))
            return;
        icon.AnchorMin = icon.AnchorMin with { X = anchorX };
        icon.AnchorMax = icon.AnchorMax with { X = anchorX };
        icon.SetWidth(width);
        icon.AnchoredPosition = icon.AnchoredPosition with { X = offset };
    }

    void SyncMaskedFill()
    {
        if (maskedFill.Live() is not { } masked || Track.Live() is not { } track)
            return;
        // A track 500 wide with end anchors .1 and .9 gives 400.
        var width = Math.Max(0, track.Size.X * (endAnchorX - startAnchorX));
        if (!masked.Size.X.Approximately(width))
            masked.SetWidth(width);
    }

    protected override void OnCreate() => RefreshLayout();

    protected override void OnEnable() => SyncMaskedFill();

    protected override void OnResized() => SyncMaskedFill();
}

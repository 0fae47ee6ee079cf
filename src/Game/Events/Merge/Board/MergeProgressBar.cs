/*
 * Shows how far the player has come along the row of crops. Refresh sets each item's picture, then
 * the gauge, then the scroll position, either at once or with tweens of equal length. Places are
 * measured from the items' real positions, so the canvas is brought up to date before each
 * measurement. Every tween carries its target as id, and a new call kills the old one by that id
 * before it sets a new goal.
 */
namespace Orbolo.Merge;

/// <summary>The twelve crops in a row, with a gauge up to the highest one found.</summary>
public class MergeProgressBar : Component
{
    /// <summary>
    /// Pitch is the distance between neighbouring items. The window is eight of them wide, 656, so
    /// a row of twelve, 984, leaves 328 to scroll.
    /// </summary>
    const float Seconds = .5f, Pitch = 82;

    [Bound] internal ScrollView scroll = null!;
    [Bound] internal MergeProgressItem[] items = null!;
    [Bound] internal MaskedGauge gauge = null!;

    /// <summary>
    /// The ratio last shown. SetRatio keeps it current during a tween, so an interrupted gauge goes
    /// on from where it stood.
    /// </summary>
    float gaugeRatio;

    /// <summary>
    /// Zero or less means that the whole row fits into the window.
    /// </summary>
    float ScrollableWidth => scroll.Content!.Size.X - scroll.Window.Size.X;

    public static float CenterX(RectTransform space, RectTransform item) => space.ToLocal(item.ToWorld(new(item.Rect.Centre, 0))).X;

    public void Refresh(MergeUserData data, MergeTheme theme, bool animated)
    {
        foreach (var (index, item) in items.Index())
        {
            var id = MergeConfig.A(index + 1);
            // A reveal still waiting from an earlier call is dropped, as this call decides the
            // item's look anew.
            Tweens.Kill(item);
            // Only an item that is found but still shown as locked waits. Its delay equals the
            // gauge's run, so the check comes as the gauge arrives.
            if (animated && data.IsDiscovered(id) && !item.IsDiscoveredShown)
                Tween.Call(Seconds, () => Reveal(item, id, theme)).Unscaled().Id(item).LinkTo(item);
            else
                item.Refresh(theme.GetSprite(id), theme.GetLockSprite(id), data.IsDiscovered(id));
        }
        RefreshGauge(data.highestATier, animated);
        // With nothing found the tier would be 0, which ScrollToTier ignores; 1 brings the row
        // back to its start.
        ScrollToTier(Math.Max(data.highestATier, 1), animated);
    }

    public void RefreshGauge(int highest, bool animated)
    {
        Canvas.UpdateAll();
        var track = gauge.gameObject.rect;
        var space = (RectTransform)track.Parent!;
        var first = CenterX(space, items[0].gameObject.rect);
        var last = CenterX(space, items[^1].gameObject.rect);
        // The track runs from the first item's centre to the last one's. In a row 984 wide these
        // lie at 41 and 943, giving offsets of 41 and -41 from the parent's edges.
        track.OffsetMin = track.OffsetMin with { X = first - space.Rect.Min.X };
        track.OffsetMax = track.OffsetMax with { X = last - space.Rect.Max.X };

        // A tier out of range, or a row without width, counts as the first item and gives 0. Tier
        // 4 of twelve lies at 287, so the ratio is (287 - 41) / 902, about .27.
        var reached = first < last && highest >= 1 && highest <= items.Length ? CenterX(space, items[highest - 1].gameObject.rect) : first;
        var target = reached > first ? Math.Min((reached - first) / (last - first), 1) : 0;
        Tweens.Kill(gauge);
        if (animated)
            Tween.Value(gaugeRatio, target, Seconds, SetRatio).Ease(Ease.OutQuad).Id(gauge).LinkTo(gauge);
        else
            SetRatio(target);
    }

    public void ScrollToTier(int tier, bool animated)
    {
        if (tier < 1 || tier > items.Length)
            return;
        Canvas.UpdateAll();
        Tweens.Kill(scroll);
        var content = scroll.Content!;
        // Puts the item in the middle of the window where the row's ends allow it. Tier 8 lies at
        // 615; less half the window, 328, that is 287 of 328, or .875. Tier 1 comes out negative
        // and is clamped to 0.
        var fromLeft = CenterX(content, items[tier - 1].gameObject.rect) - content.Rect.Min.X - scroll.Window.Size.X / 2;
        var target = ScrollableWidth > 0 ? Math.Clamp(fromLeft / ScrollableWidth, 0, 1) : 0;
        if (animated && ScrollableWidth > 0)
            Scroll(target, Seconds).Ease(Ease.OutQuad);
        else
            scroll.HorizontalPosition = target;
    }

    /// <summary>Shows the whole row from end to end; nothing moves when it fits.</summary>
    public Tween PlaySweep(float duration)
    {
        Canvas.UpdateAll();
        // A row that fits returns an empty tween, so the caller has nothing to wait for.
        if (ScrollableWidth <= 0)
            return default;
        Tweens.Kill(scroll);
        scroll.HorizontalPosition = 0;
        return Scroll(1, duration).Ease(Ease.InOutSine);
    }

    internal static MergeProgressBar Build(Image strip)
    {
        var bar = strip.Add<MergeProgressBar>();
        var window = strip.Rect("Window", 8 * Pitch, 86).At(0, 3).Add<Image>().Tinted(Tint.Clear);
        window.Add<ClipBox>();
        bar.scroll = window.Add<ScrollView>();
        bar.scroll.Vertical = false;
        var row = window.Rect("Crops", MergeConfig.MaxTierA * Pitch, 86).Pivot(0, .5f).At(0, 0, ChildAlign.MiddleLeft);
        bar.scroll.Content = row;
        bar.gauge = row.PartGauge(100, height: 22);
        // Anchored to both ends of the row, as RefreshGauge sets its offsets from the parent's
        // left and right edges.
        bar.gauge.gameObject.rect.AnchorMin = new(0, .5f);
        bar.gauge.gameObject.rect.AnchorMax = new(1, .5f);
        bar.items =
        [
            .. Enumerable.Range(0, MergeConfig.MaxTierA)
                .Select(i => MergeProgressItem.Build(row).At((i + .5f) * Pitch, 0, ChildAlign.MiddleLeft)),
        ];
        return bar;
    }

    /// <summary>
    /// Runs after the delay; Refresh has already checked that the item is discovered.
    /// </summary>
    static void Reveal(MergeProgressItem item, MergeObjectId id, MergeTheme theme)
    {
        item.Refresh(theme.GetSprite(id), theme.GetLockSprite(id), discovered: true);
        item.transform.EffectAt(MergeKit.EffectCheck, item.transform.Position);
        HapticHelper.TryPlayHaptic(HapticType.Light);
    }

    Tween Scroll(float to, float seconds) =>
        Tween.Value(scroll.HorizontalPosition, to, seconds, position => scroll.HorizontalPosition = position).Id(scroll).LinkTo(scroll);

    void SetRatio(float ratio)
    {
        gaugeRatio = ratio;
        gauge.SetRatio(ratio);
    }
}

/// <summary>One crop of the row: its picture once it is found, its shadow until then.</summary>
public class MergeProgressItem : Component
{
    [Bound] internal Image icon = null!, lockImage = null!, foundRing = null!;

    /// <summary>
    /// Read from the icon itself, so MergeProgressBar can tell what the player sees from what the
    /// record says.
    /// </summary>
    public bool IsDiscoveredShown => icon.gameObject.ActiveSelf;

    public void Refresh(Sprite? iconSprite, Sprite? lockSprite, bool discovered)
    {
        icon.SetNative(iconSprite);
        icon.Shown(discovered);
        foundRing.Shown(discovered);
        lockImage.SetNative(lockSprite);
        lockImage.Shown(!discovered);
    }

    internal static MergeProgressItem Build(Component parent)
    {
        var item = parent.Rect("Crop", 72, 72).Add<MergeProgressItem>();
        item.Picture("merge_ring_off");
        // The lit ring lies over the unlit one, which Refresh leaves alone.
        item.foundRing = item.Picture("merge_ring").Off();
        item.icon = item.Picture("merge_a1").Scaled(.52f).Off();
        item.lockImage = item.Picture("merge_a1_lock").Scaled(.5f);
        return item;
    }
}

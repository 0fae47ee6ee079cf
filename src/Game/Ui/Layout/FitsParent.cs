namespace Orbolo;

/// <summary>Is as large as its parent allows, up to a limit: few things get more room than many.</summary>
sealed class FitsParent : Component
{
    internal float largest = 1.4f;

    /// <summary>The room that its children need at their own size; with <see cref="items"/>, what each of those needs.</summary>
    [Bound] internal Vector2 needed;

    /// <summary>Its children stand in two columns, as far as they are shown.</summary>
    [Bound(Optional = true)] internal Transform? items;

    protected override void OnEnable() => Fit();

    protected override void OnResized() => Fit();

    internal void Fit()
    {
        var count = Math.Max(1, items.Live()?.Children.Count(static item => item.gameObject.ActiveSelf) ?? 1);
        var cells = new Vector2(Math.Min(count, 2), (count + 1) / 2);
        var size = ((RectTransform)transform).Size;
        var room = size / (needed * cells);
        var scale = Math.Clamp(Math.Min(room.X, room.Y), 1, largest);
        this.Scaled(scale);
        foreach (var ribbon in this.AllInChildren<TimeRibbon>(includeInactive: true))
            ribbon.GrowWithin(size.X / cells.X / scale - 12);
    }
}

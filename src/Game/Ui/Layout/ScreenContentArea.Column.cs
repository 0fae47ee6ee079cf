namespace Orbolo;

public partial class ScreenContentArea
{
    /// <summary>The column in pixels: the whole height, and as wide as the layout allows.</summary>
    public static Box GetScreenRect(int width, int height)
    {
        if (width < 1 || height < 1)
            return default;
        var scale = Math.Min(width / ReferenceResolution.X, height / ReferenceResolution.Y);
        var columnWidth = Math.Min(width, scale * MaximumWidth);
        return new((width - columnWidth) * .5f, 0, columnWidth, height);
    }

    public static bool ContainsScreenPoint(Vector2 point) => GetScreenRect(Screen.Width, Screen.Height).Contains(point);

    public static bool ContainsScreenPoint(float x, float y) => ContainsScreenPoint(new(x, y));

    /// <summary>The column in units of the canvas.</summary>
    public static Vector2 GetContentSize(Canvas? canvas)
    {
        if (canvas.Live()?.Root.Live() is not { } root || root.transform is not RectTransform rect)
            return Vector2.Zero;
        var pixels = root.PixelRect.Size;
        if (pixels.X <= 0 || pixels.Y <= 0)
            return Vector2.Zero;
        var column = GetScreenRect((int)MathF.Round(pixels.X), (int)MathF.Round(pixels.Y));
        return new(rect.Size.X * column.Width / pixels.X, rect.Size.Y);
    }

    /// <summary>Keeps what is on this canvas inside the column. Null for a canvas that isn't a screen's own.</summary>
    public static ScreenContentArea? Attach(Canvas? canvas)
    {
        if (!Qualifies(canvas.Live()))
            return null;
        var area = canvas!.gameObject.GetOrAdd<ScreenContentArea>();
        area.RefreshLayout();
        return area;
    }

    /// <summary>Does so for every canvas on this object and below it.</summary>
    public static void ApplyTo(GameObject? root)
    {
        if (root.Live() is not { Scene: not null } target)
            return;
        foreach (var canvas in target.AllInChildren<Canvas>(includeInactive: true))
            Attach(canvas);
    }

    public static void RefreshAll()
    {
        foreach (var area in areas.ToArray())
            area.Live()?.RefreshLayout();
    }

    static bool Qualifies(Canvas? canvas) =>
        canvas.Live() is { IsRoot: true, Mode: not CanvasMode.World, gameObject.Scene: not null } own
        && own.Get<SharedSideBackground>() == null;
}

/*
 * Finds pictures and texts that a player can't see whole. All collects the visible graphics as
 * snapshots, and Fault then holds one snapshot against the rest. Boxes, order and scale are fixed
 * at construction, whereas IsGone asks the live object, so a cover that has left since is not
 * blamed.
 */
namespace Orbolo.Tests.Rounds;

/// <summary>A picture or a text as the engine drew it at one moment. Boxes are in pixels.</summary>
sealed class DrawnPart
{
    readonly CanvasGraphic graphic;
    readonly Box whole, shown;
    readonly int order;
    readonly float scale;

    DrawnPart(CanvasGraphic graphic)
    {
        this.graphic = graphic;
        var canvas = graphic.Canvas!;
        order = graphic.ListIndex;
        scale = graphic.transform.WorldScale.X / canvas.Root.transform.WorldScale.X;
        whole = InPixels(ClipBox.BoxOf(graphic.transform), canvas);
        // What is left after the screen's edges and then the clipping window have each cut their
        // part away.
        shown = Common(whole, new(Vector2.Zero, Screen.Size));
        if (graphic.Place.Clip?.WorldBox is { } window)
            shown = Common(shown, InPixels(window, canvas));
    }

    /// <summary>It has left by itself since.</summary>
    internal bool IsGone => !graphic.IsAlive() || !graphic.gameObject.ActiveInHierarchy;

    internal float Size => whole.Width * whole.Height;

    /// <summary>All that is to be seen now, but for what lies behind a popup.</summary>
    internal static List<DrawnPart> All(IEnumerable<CanvasGraphic> active)
    {
        // The constructor reads ListIndex as the drawing order, so sorting has to come first.
        DrawList.Sort();
        var behind = Scene.CurrentPopup == null ? null : Scene.CurrentScene() as Component;
        return [.. active
            .Where(graphic => IsSeen(graphic) && (behind == null || !graphic.transform.IsInside(behind.transform)))
            .Select(static graphic => new DrawnPart(graphic))];
    }

    /// <summary>Why it can't be seen whole among the others; null when it can.</summary>
    internal string? Fault(List<DrawnPart> all)
    {
        // A picture of 100 by 100 that loses one column of pixels shows 99% and is reported, as
        // the limit is 99.5%.
        const float Tiny = .5f, Most = .995f, Little = .01f;
        if (scale < Tiny)
            return $"has {scale:p0} of its size";
        if (Share(shown) < Most)
            return $"shows {Share(shown):p0} of itself";
        // A higher order is drawn later and lies on top. Only the largest single cover counts;
        // shares of several aren't added up.
        var cover = all.Where(part => !part.IsGone && part.order > order).MaxBy(part => Share(part.shown));
        return cover is not null && Share(cover.shown) > Little ? $"lies to {Share(cover.shown):p0} under {cover}" : null;
    }

    public override string ToString() => $"{graphic.transform.GetFullPath()} {(graphic as Image)?.Sprite?.Name}";

    /// <summary>
    /// The graphic's own alpha is multiplied by its group's: .3 in a group of .3 gives .09 and
    /// counts as unseen.
    /// </summary>
    static bool IsSeen(CanvasGraphic graphic) =>
        graphic is { IsActiveAndEnabled: true, Place.IsHidden: false, Canvas.IsShown: true, transform: RectTransform { World.IsFlat: false } }
        && graphic.Alpha * (CanvasGroup.Of(graphic.transform).Live()?.TotalAlpha ?? 1) > .1f;

    float Share(Box part)
    {
        var common = Common(whole, part);
        return common.Width * common.Height / Size;
    }

    /// <summary>
    /// Boxes that don't meet would give a negative size, which is raised to zero: 0 to 10 and 20 to
    /// 30 share a width of 0, not -10.
    /// </summary>
    static Box Common(Box a, Box b)
    {
        var min = Vector2.Max(a.Min, b.Min);
        return new(min, Vector2.Max(Vector2.Min(a.Max, b.Max) - min, Vector2.Zero));
    }

    static Box InPixels(Box box, Canvas canvas)
    {
        // Without a camera the box is taken as pixels already.
        if (canvas.EventCamera is not { } eye)
            return box;
        var min = eye.WorldToScreen(box.Min);
        return new(min, eye.WorldToScreen(box.Max) - min);
    }
}

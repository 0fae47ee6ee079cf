namespace Orbolo;

/// <summary>
/// Stands on a list inside a page that can itself be dragged to the side, and decides for each drag who gets it: the page
/// if it goes sideways, else the list.
/// </summary>
public class ScrollPageChildRouter : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag
{
    const float DecideDistance = 5;

    [Bound(Optional = true)] internal ScrollView? ownScroll;
    GameObject? page, target;
    bool decided;

    /// <summary>Null for a list without a window below it: there it would hand drags to itself.</summary>
    public static ScrollPageChildRouter? Attach(ScrollView? scroll)
    {
        if (scroll == null || (scroll.Viewport.Live() ?? scroll.Content.Live()?.Parent as RectTransform).Live() is not { } viewport)
            return null;
        if (viewport == scroll.transform)
            return null;
        if (viewport.Get<ScrollPageChildRouter>().Live() is { } known)
            return known;
        // Drags on empty places have to hit something.
        if (viewport.Get<CanvasGraphic>() == null)
            viewport.Add<Image>().Color = Tint.Clear;
        var router = viewport.Add<ScrollPageChildRouter>();
        router.ownScroll = scroll;
        router.FindPage();
        return router;
    }

    /// <summary>Null while it is too short to tell.</summary>
    public static bool? DecideHorizontal(float dx, float dy)
    {
        dx = MathF.Abs(dx);
        dy = MathF.Abs(dy);
        return dx < DecideDistance && dy < DecideDistance ? null : dx > dy;
    }

    protected override void OnCreate()
    {
        ownScroll = ownScroll.Live() ?? GetInParents<ScrollView>(includeInactive: true);
        FindPage();
    }

    void FindPage()
    {
        var above = (ownScroll == null ? transform : ownScroll.transform).Parent;
        page = above.Live()?.GetInParents<ScrollPage>(includeInactive: true).Live()?.gameObject;
    }

    public void OnPotentialDrag(PointerEvent e)
    {
        Events.Send(ownScroll.Live()?.gameObject, e, Events.PotentialDrag);
        Events.Send(page.Live(), e, Events.PotentialDrag);
    }

    public void OnBeginDrag(PointerEvent e) => (target, decided) = (null, false);

    public void OnDrag(PointerEvent e)
    {
        if (!decided)
        {
            var way = e.Position - e.PressPosition;
            if (DecideHorizontal(way.X, way.Y) is not { } isHorizontal)
                return;
            target = isHorizontal && page != null ? page : ownScroll.Live()?.gameObject;
            decided = true;
            Events.Send(target, e, Events.BeginDrag);
        }
        Events.Send(target, e, Events.Drag);
    }

    public void OnEndDrag(PointerEvent e)
    {
        Events.Send(target, e, Events.EndDrag);
        target = null;
        decided = false;
    }
}

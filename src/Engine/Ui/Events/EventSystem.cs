namespace Orbolo.Engine;

/// <summary>
/// Turns what the pointer, the keys and the gamepad do into events for the objects concerned, once a frame before the updates.
/// </summary>
public static partial class EventSystem
{
    const double LongestDoubleClick = .3;

    static readonly PointerEvent[] pointers = [new() { Button = 0 }, new() { Button = 1 }, new() { Button = 2 }];
    static readonly List<CanvasGraphic> hits = [];
    static readonly List<GameObject> hovered = [], nowHovered = [];

    public static PointerSource Source { get; set; } = PointerSource.Standard;

    /// <summary>How far a press may wander before it becomes a drag, in layout units.</summary>
    public static float DragThreshold { get; set; } = 10;

    /// <summary>Switches all events off, and lets go of what pointers hold; the raw input goes on.</summary>
    public static bool IsEnabled { get; set; } = true;

    /// <summary>The topmost object under the pointer, on a canvas or in the world.</summary>
    public static GameObject? Over => pointers[0].Over.Live();

    /// <summary>Adds all interface elements under a point of the screen to a list of the caller's, the topmost first.</summary>
    public static void FindHits(Vector2 pixel, List<CanvasGraphic> into) => UiRaycaster.FindAll(pixel, into);

    internal static void Step()
    {
        if (Modal.IsOpen)
            StepModal();
        else if (IsEnabled)
            StepPointers();
        else
            CancelPointers();
    }

    /// <summary>Neither the game's locks nor a pointer of its own count for what lies over the game.</summary>
    static void StepModal()
    {
        var games = Source;
        Source = PointerSource.Standard;
        Modal.HidesInput = false;
        StepPointers();
        Modal.ReadKeys();
        Modal.HidesInput = true;
        Source = games;
    }

    static void StepPointers()
    {
        var position = Source.Position;
        // Under a pointer at rest things change rarely, and a search goes through all canvases.
        if (position == pointers[0].Position && !IsInUse() && Time.Frame % 8 != 0)
        {
            if (Source.LetsNavigate)
                Navigate();
            return;
        }
        var over = FindOver(position);
        foreach (var e in pointers)
            (e.Delta, e.Position, e.Over) = (position - e.Position, position, over);
        Hover(over);
        foreach (var e in pointers)
        {
            if (Source.IsDown(e.Button))
                Press(e);
            if (e.Delta != Vector2.Zero)
                Move(e);
            if (Source.IsUp(e.Button))
                Release(e);
        }
        if (Source.Wheel != Vector2.Zero)
        {
            pointers[0].Scroll = Source.Wheel;
            Events.SendUp(over, pointers[0], Events.Scroll);
        }
        if (Source.LetsNavigate)
            Navigate();
    }

    static bool IsInUse()
    {
        foreach (var e in pointers)
            if (Source.IsDown(e.Button) || Source.IsHeld(e.Button) || Source.IsUp(e.Button))
                return true;
        return Source.Wheel != Vector2.Zero;
    }

    static GameObject? FindOver(Vector2 pixel)
    {
        hits.Clear();
        FindHits(pixel, hits);
        if (hits.Count > 0)
            return hits[0].gameObject;
        return Camera.Main is { } eye ? HitBox.At(eye.ScreenToWorld(pixel))?.gameObject : null;
    }

    /// <summary>Tells objects that the pointer left or entered them; being over a child counts as being over its parents.</summary>
    static void Hover(GameObject? over)
    {
        if (hovered.Count > 0 ? ReferenceEquals(hovered[0], over) : over is null)
            return;
        nowHovered.Clear();
        for (var at = over?.transform; at is not null; at = at.Parent)
            nowHovered.Add(at.gameObject);
        var e = pointers[0];
        foreach (var old in hovered)
            if (!nowHovered.Contains(old))
                Events.Send(old, e, Events.PointerExit);
        for (var i = nowHovered.Count - 1; i >= 0; i--)
            if (!hovered.Contains(nowHovered[i]))
                Events.Send(nowHovered[i], e, Events.PointerEnter);
        hovered.Clear();
        hovered.AddRange(nowHovered);
    }

    static void Press(PointerEvent e)
    {
        e.PressPosition = e.Position;
        e.Delta = Vector2.Zero;
        e.IsDragging = false;
        e.UsesDragThreshold = true;
        e.CanClick = true;
        if (!ReferenceEquals(Events.HandlerAt<ISelect>(e.Over), Selected))
            Select(null);
        var clicks = Events.HandlerAt<IPointerClick>(e.Over);
        var isQuick = Time.Unscaled - e.PressTime < LongestDoubleClick && clicks?.InstanceId == e.LastPressed;
        e.ClickCount = isQuick ? e.ClickCount + 1 : 1;
        e.PressTime = Time.Unscaled;
        e.Pressed = Events.SendUp(e.Over, e, Events.PointerDown) ?? clicks;
        e.LastPressed = e.Pressed?.InstanceId;
        e.Dragged = Events.HandlerAt<IDrag>(e.Over);
        Events.Send(e.Dragged, e, Events.PotentialDrag);
    }

    static void Move(PointerEvent e)
    {
        if (e.Dragged is null)
            return;
        if (!e.IsDragging)
        {
            var threshold = DragThreshold * Math.Min(Screen.Width / (float)Screen.LayoutWidth, Screen.Height / (float)Screen.LayoutHeight);
            if (e.UsesDragThreshold && Vector2.Distance(e.Position, e.PressPosition) < threshold)
                return;
            e.IsDragging = true;
            e.CanClick &= Source.ClicksAfterDrag;
            Events.Send(e.Dragged, e, Events.BeginDrag);
        }
        // What was pressed inside a list is let go when the list begins to move.
        if (!ReferenceEquals(e.Pressed, e.Dragged))
        {
            Events.Send(e.Pressed, e, Events.PointerUp);
            e.Pressed = null;
            e.CanClick = false;
        }
        Events.Send(e.Dragged, e, Events.Drag);
    }

    static void Release(PointerEvent e)
    {
        var pressed = e.Pressed;
        Events.Send(pressed, e, Events.PointerUp);
        if (pressed is not null && e.CanClick && ReferenceEquals(Events.HandlerAt<IPointerClick>(e.Over), pressed))
            Events.Send(pressed, e, Events.PointerClick);
        else if (e.IsDragging)
            Events.SendUp(e.Over, e, Events.Drop);
        if (e.IsDragging)
            Events.Send(e.Dragged, e, Events.EndDrag);
        e.Pressed = null;
        e.Dragged = null;
        e.IsDragging = false;
    }

    internal static void Reset()
    {
        foreach (var e in pointers)
        {
            e.Pressed = null;
            e.LastPressed = null;
            e.Dragged = null;
            e.Over = null;
            e.IsDragging = false;
            e.Position = Vector2.Zero;
        }
        hits.Clear();
        hovered.Clear();
        UiRaycaster.Reset();
        HitBox.Reset();
        Selectable.Reset();
        Selected = null;
        Source = PointerSource.Standard;
        IsEnabled = true;
        DragThreshold = 10;
    }
}

namespace Orbolo.Engine;

public static partial class EventSystem
{
    /// <summary>A release that is heard of now is none: its pointer is being taken away.</summary>
    public static bool IsCancelling { get; private set; }

    /// <summary>Lets go of everything that pointers hold, without a click.</summary>
    public static void CancelPointers()
    {
        if (IsCancelling)
            return;
        IsCancelling = true;
        foreach (var e in pointers)
        {
            e.CanClick = false;
            e.Over = null;
            e.Position = -Screen.Size;
            Events.Send(e.Pressed, e, Events.PointerUp);
            if (e.IsDragging)
                Events.Send(e.Dragged, e, Events.EndDrag);
            e.Pressed = null;
            e.LastPressed = null;
            e.Dragged = null;
            e.IsDragging = false;
        }
        Hover(null);
        IsCancelling = false;
    }
}

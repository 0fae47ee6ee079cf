namespace Orbolo.Engine;

/// <summary>
/// What a pointer does, handed to the handlers. The same object serves
/// a pointer again and again: keep a <see cref="Copy"/>, not the event.
/// </summary>
public sealed class PointerEvent
{
    /// <summary>0 for the left button or a finger, 1 right, 2 middle.</summary>
    public int Button { get; init; }

    public bool IsPrimary => Button == 0;

    /// <summary>Pixels from the lower left corner of the window, as all positions here.</summary>
    public Vector2 Position { get; set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Delta { get; set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>Turns of the wheel in this frame; up and right are positive.</summary>
    public Vector2 Scroll { get; set; }

    /// <summary>Unscaled time of the last press.</summary>
    public double PressTime { get; set; }

    /// <summary>1 for a first click, 2 for a quick second one.</summary>
    public int ClickCount { get; set; }

    /// <summary>The topmost object under the pointer.</summary>
    public GameObject? Over { get; internal set; }

    /// <summary>The object that took the press.</summary>
    public GameObject? Pressed { get; internal set; }

    /// <summary>The id of that object, which may be gone by the next press.</summary>
    internal int? LastPressed { get; set; }

    /// <summary>The object that gets the drag.</summary>
    public GameObject? Dragged { get; set; }

    public bool IsDragging { get; internal set; }

    /// <summary>A handler of the potential drag clears this to have the drag begin at once.</summary>
    public bool UsesDragThreshold { get; set; } = true;

    /// <summary>Whether a release over the pressed object still counts as a click.</summary>
    public bool CanClick { get; set; }
}

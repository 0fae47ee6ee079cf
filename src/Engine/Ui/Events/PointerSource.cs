namespace Orbolo.Engine;

/// <summary>Where the event system reads its pointer. Another source, such as a cursor moved by a gamepad, can take its place.</summary>
public abstract class PointerSource
{
    public abstract Vector2 Position { get; }

    public abstract Vector2 Wheel { get; }

    public abstract bool IsDown(int button);

    public abstract bool IsUp(int button);

    public abstract bool IsHeld(int button);

    /// <summary>Whether keys and gamepad may move from element to element beside it.</summary>
    public virtual bool LetsNavigate => true;

    /// <summary>Whether a drag may still end as a click.</summary>
    public virtual bool ClicksAfterDrag => true;

    /// <summary>The mouse or the first finger.</summary>
    public static readonly PointerSource Standard = new StandardSource();

    sealed class StandardSource : PointerSource
    {
        public override Vector2 Position => Pointer.Position;
        public override Vector2 Wheel => Pointer.Wheel;
        public override bool IsDown(int button) => Pointer.Button(button).Down;
        public override bool IsUp(int button) => Pointer.Button(button).Up;
        public override bool IsHeld(int button) => Pointer.Button(button).Held;
    }
}

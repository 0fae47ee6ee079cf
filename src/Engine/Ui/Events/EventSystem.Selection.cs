namespace Orbolo.Engine;

public static partial class EventSystem
{
    const float FirstRepeat = .5f, NextRepeat = .12f;

    static Vector2 lastDirection;
    static double nextRepeat;

    /// <summary>
    /// The object that keys and gamepad buttons speak to: a text field being filled in, or the button that a gamepad stands on.
    /// </summary>
    public static GameObject? Selected { get; private set; }

    public static void Select(GameObject? target)
    {
        if (ReferenceEquals(Selected, target))
            return;
        var old = Selected;
        Selected = target;
        if (old is { IsDestroyed: false })
            foreach (var one in old.Components.ToArray())
                if (one is IDeselect)
                    Lifecycle.Guarded(one, static c => ((IDeselect)c).OnDeselect());
        // Who was told may have selected something else.
        if (target is { IsDestroyed: false } && ReferenceEquals(Selected, target))
            foreach (var one in target.Components.ToArray())
                if (one is ISelect && one.IsOn)
                    Lifecycle.Guarded(one, static c => ((ISelect)c).OnSelect());
    }

    /// <summary>Keys and gamepad move from one element to the next, confirm and cancel.</summary>
    static void Navigate()
    {
        if (Selected is not { IsDestroyed: false, ActiveInHierarchy: true })
        {
            Selected = null;
            return;
        }
        if (Keyboard.Down(KeyCode.Enter) || (Gamepad.Down & PadButtons.South) != 0)
            Tell<ISubmit>(static to => to.OnSubmit());
        else if (Keyboard.Down(KeyCode.Escape) || (Gamepad.Down & PadButtons.East) != 0)
            Tell<ICancel>(static to => to.OnCancel());
        var direction = Direction();
        if (direction != lastDirection || direction != Vector2.Zero && Time.Unscaled >= nextRepeat)
        {
            nextRepeat = Time.Unscaled + (direction == lastDirection ? NextRepeat : FirstRepeat);
            lastDirection = direction;
            if (direction != Vector2.Zero)
                TellMove(direction);
        }
    }

    // Apart from the above, so that a frame in which nothing moves needs no memory for the lambda.
    static void TellMove(Vector2 direction) => Tell<IMove>(to => to.OnMove(direction));

    static Vector2 Direction()
    {
        var way = Gamepad.Cross + Gamepad.LeftStick;
        if (Keyboard.Held(KeyCode.Left))
            way.X--;
        if (Keyboard.Held(KeyCode.Right))
            way.X++;
        if (Keyboard.Held(KeyCode.Down))
            way.Y--;
        if (Keyboard.Held(KeyCode.Up))
            way.Y++;
        if (way.LengthSquared() < .36f)
            return Vector2.Zero;
        return MathF.Abs(way.X) > MathF.Abs(way.Y) ? new(MathF.Sign(way.X), 0) : new(0, MathF.Sign(way.Y));
    }

    static void Tell<T>(Action<T> call) where T : class
    {
        // A handler may select something else.
        if (Selected is not { IsDestroyed: false } target)
            return;
        foreach (var one in target.Components.ToArray())
            if (one is T handler && one.IsOn)
                Lifecycle.Guarded(one, _ => call(handler));
    }
}

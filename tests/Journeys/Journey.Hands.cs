namespace Orbolo.Journeys;

// What the player does. All of it goes through the same input as a window's.
partial class Journey
{
    /// <summary>From now on taps, drags and the back key are made with a gamepad and its cursor.</summary>
    protected bool ByGamepad { get; set; }

    /// <summary>Taps what shows this text or has this name, as soon as it can be used.</summary>
    /// <param name="mayBeOff">Also taps a control that is switched off, to hear what it says.</param>
    protected void Tap(string textOrName, bool mayBeOff = false) => TapAt(Reach(() => Called(textOrName), $"\"{textOrName}\"", mayBeOff));

    /// <summary>Taps a component of this class, or the first control in it.</summary>
    protected void Tap<T>(Func<T, bool>? which = null) where T : Component =>
        TapAt(Reach(() => Active<T>().Where(found => which?.Invoke(found) ?? true).Select(ControlOf), typeof(T).Name));

    /// <inheritdoc cref="Tap(string, bool)"/>
    protected void Tap(Component control, bool mayBeOff = false) =>
        TapAt(Reach(
            () => control.IsAlive() && control.gameObject.ActiveInHierarchy ? [ControlOf(control)] : [], control.gameObject.Name,
            mayBeOff));

    /// <param name="place">Pixels from the lower left corner.</param>
    protected void TapAt(Vector2 place)
    {
        TryLanguages();
        Press(place);
        Release(place);
    }

    /// <summary>Takes hold of something and moves it by so many pixels.</summary>
    protected void Drag(Component part, Vector2 by) => Drag(PlaceOf(part.transform), PlaceOf(part.transform) + by);

    protected void Drag(Component part, Component onto) => Drag(PlaceOf(part.transform), PlaceOf(onto.transform));

    protected void Drag(Vector2 from, Vector2 to)
    {
        const int Steps = 12;
        Press(from);
        for (var step = 1; step <= Steps; step++)
            MoveTo(Vector2.Lerp(from, to, step / (float)Steps), PadButtons.South);
        Release(to);
    }

    /// <summary>Writes into the field that was tapped.</summary>
    protected void Type(string text)
    {
        InputQueue.Type(text);
        Frame(2);
    }

    protected void Key(KeyCode key)
    {
        InputQueue.KeyDown(key);
        Frame(2);
        InputQueue.KeyUp(key);
        Frame(2);
    }

    protected void Pad(PadButtons button)
    {
        PlugIn();
        HoldPad(button, frames: 2);
        HoldPad(PadButtons.None, frames: 2);
    }

    /// <summary>The back key, once the screen isn't locked.</summary>
    protected void Back()
    {
        WaitUntil(static () => !IsLocked, "the screen stays locked");
        if (ByGamepad)
            Pad(PadButtons.East);
        else
            Key(KeyCode.Escape);
    }

    void Press(Vector2 place)
    {
        MoveTo(place, PadButtons.None);
        if (ByGamepad)
            HoldPad(PadButtons.South, frames: 0);
        else
            InputQueue.Press(place);
        Frame(2);
    }

    void Release(Vector2 place)
    {
        if (ByGamepad)
            HoldPad(PadButtons.None, frames: 0);
        else
            InputQueue.Release(place);
        Frame(2);
    }

    void MoveTo(Vector2 place, PadButtons held)
    {
        const float Near = 4, FullSpeedFrom = 40;
        if (!ByGamepad)
        {
            InputQueue.Move(place);
            Frame();
            return;
        }
        PlugIn();
        WaitUntil(() =>
        {
            var way = place - GamepadInput.PointerPosition;
            var distance = way.Length();
            var stick = distance < Near ? Vector2.Zero : way / distance * Math.Clamp(distance / FullSpeedFrom, 0.3f, 1);
            InputQueue.Pad(new() { Held = held, LeftStick = stick });
            return distance < Near;
        }, "the gamepad's cursor doesn't get there");
        Frame();
    }

    void PlugIn()
    {
        if (GamepadInput.IsActive)
            return;
        WaitUntil(static () =>
        {
            InputQueue.Pad(new() { LeftStick = Vector2.UnitX });
            return GamepadInput.IsActive;
        }, "the gamepad isn't noticed");
        HoldPad(PadButtons.None, frames: 2);
    }

    void HoldPad(PadButtons held, int frames)
    {
        InputQueue.Pad(new() { Held = held });
        Frame(frames);
    }
}

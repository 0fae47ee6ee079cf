namespace Orbolo;

// The cursor as the interface's pointer.
partial class GamepadInput
{
    GamepadPointer source = null!;

    /// <summary>The press with which the mouse took over came while the cursor still was the pointer. It counts one frame later.</summary>
    bool isPressOwed;

    /// <summary>Mouse and finger while no gamepad is in use.</summary>
    sealed class GamepadPointer(GamepadInput reader) : PointerSource
    {
        public override Vector2 Position => reader.active ? reader.cursorPosition : Standard.Position;
        public override Vector2 Wheel => reader.active ? Vector2.Zero : Standard.Wheel;
        public override bool IsDown(int button) =>
            reader.active ? Has(button, reader.buttons.Down) : Standard.IsDown(button) || button == 0 && reader.isPressOwed;
        public override bool IsUp(int button) => reader.active ? Has(button, reader.buttons.Up) : Standard.IsUp(button);
        public override bool IsHeld(int button) => reader.active ? Has(button, reader.buttons.Held) : Standard.IsHeld(button);
        public override bool LetsNavigate => !reader.active;
        public override bool ClicksAfterDrag => !IsRoutingPointer;

        static bool Has(int button, GamepadButtons buttons) => button == 0 && IsRoutingPointer && (buttons & GamepadButtons.Confirm) != 0;
    }
}

namespace Orbolo;

/// <summary>What drives the interface while a gamepad is in use.</summary>
public static class GamepadInputModule
{
    /// <summary>
    /// All pointers are being taken away, since the gamepad took over
    /// or is left. Who hears of a release then puts back what it held.
    /// </summary>
    public static bool IsCancellingPointer => EventSystem.IsCancelling;
}

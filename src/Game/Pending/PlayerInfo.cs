namespace Orbolo;

/// <summary>The player's options; not kept yet.</summary>
public static partial class PlayerInfo
{
    static bool enableColorBlind;

    /// <summary>
    /// The event is static, so a subscriber stays referenced until it unsubscribes.
    /// </summary>
    public static event Action<bool>? onColorBlindValueChanged;

    public static bool EnableHaptic { get; set; } = true;
    public static bool EnableLandingGuide { get; set; } = true;
    public static bool EnableBoosterHints { get; set; } = true;

    /// <summary>Bubbles carry a symbol for their colour.</summary>
    public static bool EnableColorBlind
    {
        get => enableColorBlind;
        set
        {
            // Setting the same value again raises no event.
            if (enableColorBlind == value)
                return;
            enableColorBlind = value;
            // The value is stored first, so a handler that reads EnableColorBlind sees the new
            // one.
            onColorBlindValueChanged?.Invoke(value);
        }
    }
}

namespace Orbolo;

/// <summary>Greets who was away.</summary>
public static class WelcomeBackHelper
{
    /// <summary>Days since the player was last here. Each level takes one off.</summary>
    public static int NotConnectedDay
    {
        get => Preferences.GetInt("not_connected_day");
        set => Preferences.SetInt("not_connected_day", value);
    }
}

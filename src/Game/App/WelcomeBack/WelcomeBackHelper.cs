using Orbolo.Welcomeback;

namespace Orbolo;

/// <summary>Finds out at each start whether the player was away long enough for a gift.</summary>
public static class WelcomeBackHelper
{
    const string NotConnectedDayKey = "not_connected_day";
    const string ShowPopupKey = "show_welcomebackpopup";
    const string ForNextLevelKey = "welcomeback_for_next_level";

    /// <summary>The gift was taken.</summary>
    public const string GrantedKey = "show_welcomebackpopup_granted";

    /// <summary>The days of absence for which the popup was last armed. Each level takes one off.</summary>
    public static int NotConnectedDay
    {
        get => Preferences.GetInt(NotConnectedDayKey);
        set => Preferences.SetInt(NotConnectedDayKey, value);
    }

    /// <summary>1 while the popup is due.</summary>
    public static int ShowPopup
    {
        get => Preferences.GetInt(ShowPopupKey);
        set => Preferences.SetInt(ShowPopupKey, value);
    }

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void FollowSync() => SorvanicHelper.OnCompleteDataSync += static (result, choice) =>
    {
        if (result == SyncResult.Success && choice == ResolveDataConflictResult.SelectServer)
            LookAgain();
    };

    /// <summary>No level has begun since then. One that outlasted the absence had none of the moves, and takes none off.</summary>
    public static bool IsForNextLevel
    {
        get => PlayerPrefsHelper.GetBool(ForNextLevelKey);
        set => PlayerPrefsHelper.SetBool(ForNextLevelKey, value);
    }

    /// <summary>Before <see cref="PlayerInfo.Initialize"/>, which overwrites the time at which he last played.</summary>
    public static ZelqResult Initialize() => ArmFor(PlayerInfo.LastPlayedTime);

    /// <summary>He has played on another computer, until the server's copy was written.</summary>
    static void LookAgain()
    {
        ShowPopup = 0;
        if (SorvanicHelper.LastUpdate is { } lastPlayed)
            ArmFor(lastPlayed);
        Preferences.Save();
    }

    static ZelqResult ArmFor(DateTime lastPlayed)
    {
        var settings = WelcomeBackConfig.Current;
        if (!settings.StateAllowsActive || !LiveOps.IsScheduleAvailable(WelcomeBackConfig.EventId))
            return ZelqResult.Success;
        var absent = (TimeHelper.NowUtc - lastPlayed).Days - 1;
        if (NotConnectedDay >= absent || absent < settings.MinAbsentDays)
            return ZelqResult.Success;
        NotConnectedDay = absent;
        ShowPopup = 1;
        IsForNextLevel = true;
        Preferences.Delete(GrantedKey);
        return ZelqResult.Success;
    }
}

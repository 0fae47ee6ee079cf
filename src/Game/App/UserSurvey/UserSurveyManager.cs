/*
 * Takes the player through a web survey by a phase kept in preferences: NotVisited, AwaitingReturn
 * once the form is opened, PendingClaim once he is back, and Claimed at the end. TryOpenSurvey
 * starts this path, the pause and focus events carry it on, and UserSurveyPopup reads
 * HasPendingClaim to choose what it shows. Two flags that last only for the run tell a player who
 * is still out at the form from one whose game was restarted meanwhile.
 */
namespace Orbolo.UserSurvey;

/// <summary>
/// The numbers are stored in preferences and come from the server, so a phase must keep its number.
/// </summary>
public enum UserSurveyPhase { NotVisited = 0, AwaitingReturn = 1, PendingClaim = 2, Claimed = 3 }

/// <summary>A dated survey: players far enough along fill in a web form, come back, and claim a few coins once.</summary>
public static partial class UserSurveyManager
{
    public const int REWARD_COINS = 30;
    public const string BADGE_PATH = "user_survey/202611";
    public const string SorvanicKey = "user_survey";

    const string PHASE_KEY = "USER_SURVEY_202611_PHASE";
    const string ICON_SEEN_KEY = "USER_SURVEY_202611_ICON_SEEN";
    const int UnlockLevel = 125;

    static readonly DateTime startUtc = new(2026, 11, 12, 8, 0, 0, DateTimeKind.Utc);
    static readonly DateTime endUtc = new(2026, 11, 30, 11, 0, 0, DateTimeKind.Utc);

    // Tests put their own in place of the device's.
    internal static Action<string>? openUrl = null;
    internal static Func<bool>? saveWallet = null;
    internal static Action? savePreferences = null;

    /// <summary>The form was opened in this run.</summary>
    static bool waitingForExternalReturn;

    /// <summary>The game has been in the background since.</summary>
    static bool observedBackground;

    public static UserSurveyPhase Phase
    {
        get => (UserSurveyPhase)Preferences.GetInt(PHASE_KEY);
        private set => Preferences.SetInt(PHASE_KEY, (int)value);
    }

    public static bool IconSeen => Preferences.GetInt(ICON_SEEN_KEY) != 0;

    public static bool IsAvailable => IsAvailableAt(DateTimeWrapper.NowUtc, PlayerInfo.HighestClearedLevelNumber, Phase);

    /// <summary>Also after the survey has ended, and when the form was opened in an earlier run.</summary>
    public static bool HasPendingClaim =>
        Phase == UserSurveyPhase.PendingClaim || Phase == UserSurveyPhase.AwaitingReturn && !waitingForExternalReturn;

    /// <summary>
    /// The start counts and the end doesn't. Of the phases only Claimed rules the survey out here,
    /// so TryOpenSurvey checks for NotVisited itself.
    /// </summary>
    public static bool IsAvailableAt(DateTime nowUtc, int highestClearedLevel, UserSurveyPhase phase) =>
        highestClearedLevel >= UnlockLevel && startUtc <= nowUtc && nowUtc < endUtc && phase != UserSurveyPhase.Claimed;

    public static string GetRemainingTime(DateTime nowUtc) =>
        LocalTimerManager.ToString(nowUtc < endUtc ? endUtc - nowUtc : TimeSpan.Zero, TimerFormat.Event)!;

    /// <summary>
    /// French, for example, reads the setting SurveyFormFrench with "french" as the second
    /// argument, while Spanish reads SurveyFormGlobal with "global".
    /// </summary>
    public static string GetSurveyUrl(SystemLanguage language)
    {
        var hasOwnForm = language is SystemLanguage.French or SystemLanguage.German or SystemLanguage.Japanese or SystemLanguage.Korean;
        var edition = hasOwnForm ? language.ToString() : "Global";
        var form = Configuration.Get("SurveyForm" + edition, edition.ToLowerInvariant());
        return $"{Configuration.Get("SurveyHost", Pages.AddressOf("survey"))}/forms/d/e/{form}/viewform";
    }

    public static bool MarkIconSeen()
    {
        if (IconSeen)
            return true;
        try
        {
            Preferences.SetInt(ICON_SEEN_KEY, 1);
            SavePreferences();
            BadgeWrapper.TryRemoveAndUpdate(BADGE_PATH);
            return true;
        }
        catch (Exception exception)
        {
            // Takes the mark back, so that IconSeen is false again and a later call tries once
            // more.
            Preferences.SetInt(ICON_SEEN_KEY, 0);
            DebugWrapper.LogError(exception.ToString());
            return false;
        }
    }

    public static bool TryOpenSurvey() =>
        TryOpenSurvey(DateTimeWrapper.NowUtc, PlayerInfo.HighestClearedLevelNumber, LocalizationHelper.GetLanguage());

    public static bool TryOpenSurvey(DateTime nowUtc, int highestClearedLevel, SystemLanguage language)
    {
        if (!IsAvailableAt(nowUtc, highestClearedLevel, Phase) || Phase != UserSurveyPhase.NotVisited)
            return false;
        try
        {
            // Set before the phase, because AwaitingReturn without this flag is what
            // HasPendingClaim takes for a form opened in an earlier run.
            waitingForExternalReturn = true;
            Phase = UserSurveyPhase.AwaitingReturn;
            // Saved before the browser opens, so that the claim is still offered if the game ends
            // while he is at the form.
            SavePreferences();
            (openUrl ?? OpenInBrowser)(GetSurveyUrl(language));
            return true;
        }
        catch (Exception exception)
        {
            EnterAndSave(UserSurveyPhase.NotVisited);
            DebugWrapper.LogError(exception.ToString());
            return false;
        }
    }

    /// <summary>The claim opens only when the game was really left and came back.</summary>
    public static void OnApplicationPause(bool isPaused)
    {
        // Pause and focus events both end up here, so one departure may be reported twice. The
        // phase check drops whatever comes after the claim has opened, and a return without a
        // departure before it changes nothing.
        if (Phase != UserSurveyPhase.AwaitingReturn || !waitingForExternalReturn)
            return;
        if (isPaused)
            observedBackground = true;
        else if (observedBackground)
            EnterAndSave(UserSurveyPhase.PendingClaim);
    }

    public static void OnApplicationFocus(bool hasFocus) => OnApplicationPause(!hasFocus);

    /// <summary>A phase that doesn't exist counts as the first.</summary>
    public static void RestorePhaseFromServer(int phase)
    {
        // With the flags cleared, a restored AwaitingReturn counts as a pending claim at once.
        // Unlike EnterAndSave, this method doesn't save.
        waitingForExternalReturn = observedBackground = false;
        Phase = Enum.IsDefined((UserSurveyPhase)phase) ? (UserSurveyPhase)phase : UserSurveyPhase.NotVisited;
    }

    static void EnterAndSave(UserSurveyPhase phase)
    {
        waitingForExternalReturn = observedBackground = false;
        Phase = phase;
        SavePreferences();
    }

    static void OpenInBrowser(string url) => Outside.OpenUrl(url).Forget();

    [NonTryCatchable]
    static void SavePreferences() => (savePreferences ?? Preferences.Save)();
}

/*
 * Decides whether the running holiday's dash is open to the player, and keeps the level and time
 * at which he joined. CheckSeasonalDash() is the way in: it checks gate, level and season, starts
 * the timer if none runs, writes the player's level as the start, and ends with
 * CheckReceiveItemHistory. A start level of -1 means that he hasn't joined. Code that moves or
 * clears the start level also sets isCachingLevelDic to false. CloseWindow clears the start and
 * removes the timer, so that a later check can begin afresh.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>A holiday's dash of three stages with three steps each. All its state lies in the preferences and in one timer.</summary>
public static partial class SeasonalDash
{
    public const string LiveOpsEventId = "seasonal_dash";
    public const int DefaultUnlockLevel = 27;
    public const string RootBadgePath = "EventTab/SeasonalDash";
    public const string OpenBadgePath = RootBadgePath + "/Open", RewardBadgePath = OpenBadgePath;
    public const string SeasonOpenBadgeKey = "PREV_STARTDATE_SEASONALDASH";

    /// <summary>
    /// These texts are the keys in the player's preferences, so a changed text loses what was
    /// stored under the old one. Some differ from their names: SEASONALDASH_PROGRESS is stored as
    /// SEASONAL_DASH_COUNT.
    /// </summary>
    public const string
        SEASONALDASH_START_LEVEL = "SEASONAL_DASH_START_LEVEL",
        SEASONALDASH_PROGRESS = "SEASONAL_DASH_COUNT",
        SEASONALDASH_CLEARED_COUNT = "SEASONAL_DASH_CLEARED_COUNT",
        SEASONALDASH_PREV_CLEARED_COUNT = "SEASONAL_DASH_PREV_CLEARED_COUNT",
        SEASONALDASH_RECEIVE_EACH = "SEASONAL_DASH_RECEIVE_ITEM_",
        SEASONALDASH_RECEIVE_ALL = "SEASONAL_DASH_ALL_RECEIVE_CHECK",
        SEASONALDASH_OPEN_POPUP = "SHOW_SEASONAL_DASH",
        SEASONALDASH_PREV = "PREVIOUS_SEASON_INFO",
        SEASONALDASH_JOIN_TIME = "SEASONALDASH_JOIN_TIME",
        SEASONALDASH_UNCLAIMED = "SEASONAL_DASH_UNCLAIMED_STAGES",
        SEASONALDASH_ENDED_NOTICE = "SEASONAL_DASH_ENDED_NOTICE",
        SEASONALDASH_JOIN_LOGGED = "SEASONAL_DASH_JOIN_LOGGED";

    /// <summary>The place of its rewards in the logs and in the wallet.</summary>
    internal const string RewardPlace = "season_event_dash";

    /// <summary>A dash by levels needs more than this many above the player.</summary>
    const int extraLevels = 95;

    public static LiveOpsGateValue Gate => LiveOps.Gate(LiveOpsEventId, DefaultUnlockLevel);
    public static int UnlockLevel => Gate.UnlockLevel;

    /// <summary>The holiday that runs, or none.</summary>
    internal static SeasonType Season => SeasonHelper.CurrentSeason & ~SeasonType.Normal;
    internal static bool IsTimerRunning => LocalTimerManager.IsRunning(TimerKeys.SeasonalDash);
    internal static bool IsInSeason => Data is { IsSeasonalDashActive: true };
    internal static bool HasJoined => StartLevel != -1;

    static SeasonalDashData? Data => SeasonHelper.CurrentSeasonalDashData;
    static int StartLevel => GetSeasonalDashStartLevelNumber();

    [FailureValue(-1)]
    public static int GetSeasonalDashStartLevelNumber() => Preferences.GetInt(SEASONALDASH_START_LEVEL, -1);

    public static int GetLastLevelNumber() => PlayerInfo.HighestClearedLevelNumber;

    public static bool CheckEnableSeasonalDash()
    {
        var level = GetLastLevelNumber();
        if (!Gate.IsEnabled || level < UnlockLevel || SeasonHelper.GetSeasonalData(Season) is not { IsSeasonalDashActive: true } data)
            return false;
        // A level that divides by five is refused, but a count-based dash still takes a player at
        // the last level. A dash by levels also needs room above: at level 27 a map of 123 levels
        // leaves 96 and passes, one of 122 leaves 95 and doesn't.
        return data.isCountBased
            ? level % 5 != 0 || PlayerInfo.IsMaxLevel
            : level % 5 != 0 && LevelDataManager.Instance.MaxLevel - level > extraLevels;
    }

    /// <summary>Opens the season and lets the player join, once the season before is settled.</summary>
    public static ZelqResult CheckSeasonalDash()
    {
        // Success here means only that nothing failed; it doesn't tell that a dash was opened.
        if (!CheckEnableSeasonalDash() || IsSeasonChanged || !SeasonHelper.IsSeasonRunning(Season))
            return ZelqResult.Success;
        using var _ = Preferences.Together();
        // The timer comes before the start level, because starting it sets that level back to -1.
        // The other way round, the player's fresh start would be wiped.
        CheckSeasonalDash(Data!.StartEndDate);
        CheckSeasonalDashStartLevel();
        return CheckReceiveItemHistory();
    }

    public static ZelqResult CheckSeasonalDash((DateTime start, DateTime end) timePeriod)
    {
        // A running timer marks a season that is already open. Without this return, each call
        // would wipe the player's start and progress.
        if (IsTimerRunning)
            return ZelqResult.Success;
        ResetSeasonalDashStartLevel();
        Store(SEASONALDASH_OPEN_POPUP, 0);
        return LocalTimerManager.SetTimer(TimerKeys.SeasonalDash, timePeriod.start, timePeriod.end);
    }

    /// <summary>
    /// Joins the player once: at level 42 both the start and the progress become 42, and later
    /// calls change nothing until the start is -1 again.
    /// </summary>
    public static ZelqResult CheckSeasonalDashStartLevel()
    {
        if (HasJoined)
            return ZelqResult.Success;
        isCachingLevelDic = false;
        Preferences.SetInt(SEASONALDASH_START_LEVEL, GetLastLevelNumber());
        return Store(SEASONALDASH_PROGRESS, GetLastLevelNumber());
    }

    public static bool IsOpenSeasonalDash(SeasonType seasonType) =>
        SeasonHelper.CurrentSeason.HasFlag(seasonType) && IsInSeason && HasJoined;

    /// <summary>
    /// Asking joins the player too, if he hasn't yet, and looks at neither season nor timer.
    /// </summary>
    public static bool IsOpenAllSeasonalDash()
    {
        CheckSeasonalDashStartLevel();
        return HasJoined;
    }

    /// <summary>
    /// Starts the timer without joining the player or clearing his keys. The check that comes later
    /// finds the timer running, skips the reset, and joins him if his start level is still -1.
    /// </summary>
    public static ZelqResult EnsureTimerForLockedPreview() => !IsTimerRunning && Data is { IsSeasonalDashActive: true } data
        ? LocalTimerManager.SetTimer(TimerKeys.SeasonalDash, data.StartDate, data.EndDate)
        : ZelqResult.Success;

    public static ZelqResult ResetSeasonalDashStartLevel()
    {
        ClearStartLevelKeys();
        Preferences.Save();
        isCachingLevelDic = false;
        return ZelqResult.Success;
    }

    public static (string? title, string? bgName, string? startKey) GetDashTitleAndBgName(SeasonType seasonType) =>
        SeasonHelper.GetSeasonalData(seasonType) is { } data
            ? (data.SeasonalTitle, data.SeasonalBannerSprite, data.StartPopupDesc)
            : default;

    /// <summary>
    /// The start date in the key tells one year's round from the next. A season without data gives
    /// its bare name, which TryParseSeasonKey reads as well.
    /// </summary>
    public static string SeasonKeyOf(SeasonType season) =>
        SeasonHelper.GetSeasonalData(season) is { } data ? $"{season}:{SeasonIdOf(data)}" : season.ToString();

    public static bool TryParseSeasonKey(string? seasonKey, out SeasonType season) => Enum.TryParse(seasonKey?.Split(':')[0], out season);

    /// <summary>
    /// Compares the start last seen with the timer's, so each later start brings the badge back.
    /// The comparison is strict: a timer start of MinValue shows none.
    /// </summary>
    public static bool NeedToShowSeasonOpenBadge() =>
        PlayerPrefsHelper.GetDateTime(
            SeasonOpenBadgeKey, DateTimeWrapper.MinValue) < LocalTimerManager.GetStartTime(TimerKeys.SeasonalDash);

    public static ZelqResult SetSeasonOpenBadgeAsViewed()
    {
        var start = LocalTimerManager.GetStartTime(TimerKeys.SeasonalDash);
        return start == DateTimeWrapper.MinValue ? ZelqResult.Success : PlayerPrefsHelper.SetDateTime(SeasonOpenBadgeKey, start);
    }

    /// <summary>
    /// A date is stored in parts under suffixed keys, so the low part stands for the whole. The
    /// first join time stays until ClearStartLevelKeys deletes it.
    /// </summary>
    public static ZelqResult SetJoinTime() => Preferences.Has(SEASONALDASH_JOIN_TIME + PlayerPrefsHelper.LowBits)
        ? ZelqResult.Success
        : PlayerPrefsHelper.SetDateTime(SEASONALDASH_JOIN_TIME, DateTimeWrapper.Now);

    public static DateTime GetJoinTime() => PlayerPrefsHelper.GetDateTime(SEASONALDASH_JOIN_TIME, DateTime.MinValue);

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void FollowSave()
    {
        // Both handlers share this variable: the level is noted while the old save is still there,
        // and subtracted once the new one is in place.
        var level = 0;
        ReplacedSave.Leaving += () => level = GetLastLevelNumber();
        ReplacedSave.TakingUp += () => MoveByLevels(GetLastLevelNumber() - level);
    }

    /// <summary>A dash by levels goes on where it was when another save stands at another level.</summary>
    static void MoveByLevels(int jump)
    {
        if (!HasJoined)
            return;
        var seen = PrevViewPoint;
        // Start and level move together, so the distance between them stays: start 40 at level 45
        // becomes 55 at level 60. The floor of 0 matters, because a start of 40 with a jump of -41
        // would give -1 and put the player out of the dash.
        Preferences.SetInt(SEASONALDASH_START_LEVEL, Math.Max(0, StartLevel + jump));
        PrevViewPoint = Math.Max(0, seen + jump);
        isCachingLevelDic = false;
    }

    /// <summary>Takes the red dot of a new season away.</summary>
    internal static void NoteOpeningSeen()
    {
        if (!NeedToShowSeasonOpenBadge())
            return;
        SetSeasonOpenBadgeAsViewed();
        BadgeWrapper.TryRemoveAndUpdate(OpenBadgePath);
    }

    /// <summary>The player is out of the dash, and it has no time.</summary>
    internal static void CloseWindow()
    {
        // Needs no save of its own, since the reset on the next line saves the preferences.
        Preferences.SetInt(SEASONALDASH_OPEN_POPUP, 0);
        ResetSeasonalDashStartLevel();
        LocalTimerManager.RemoveTimer(TimerKeys.SeasonalDash);
    }

    /// <summary>
    /// Only changes the values; the caller saves them and drops the cached levels.
    /// </summary>
    static void ClearStartLevelKeys()
    {
        Preferences.SetInt(SEASONALDASH_START_LEVEL, -1);
        Preferences.SetInt(SEASONALDASH_PROGRESS, -1);
        foreach (var part in (string[])["", PlayerPrefsHelper.LowBits, PlayerPrefsHelper.HighBits])
            Preferences.Delete(SEASONALDASH_JOIN_TIME + part);
        Preferences.SetInt(SEASONALDASH_CLEARED_COUNT, 0);
        Preferences.SetInt(SEASONALDASH_PREV_CLEARED_COUNT, 0);
    }

    /// <summary>
    /// The invariant culture keeps the id the same on devices whose language uses another calendar.
    /// </summary>
    static string SeasonIdOf(SeasonalDashData data) => data.StartDate.ToString("yyyyMMdd", CultureInfo.InvariantCulture);

    static ZelqResult Store(string key, int value)
    {
        Preferences.SetInt(key, value);
        Preferences.Save();
        return ZelqResult.Success;
    }
}

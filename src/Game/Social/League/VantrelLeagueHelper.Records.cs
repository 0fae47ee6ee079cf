namespace ZelqPlatform.VantrelRush.Template.League;

// The league's gate, and what it keeps on the device.
partial class VantrelLeagueHelper
{
    public const string LiveOpsEventId = "league";

    /// <summary>As in the configuration: a player's first season goes by this one, and must not lock behind him when he joins.</summary>
    public const int DefaultExposureLevel = 1000;

    public const string LeagueKeyString = "orbolo-league";

    public const string RootBadgePath = "EventTab/League";
    public const string OpenBadgePath = "EventTab/League/Open";
    public const string EventFinishBadgePath = "EventTab/League/End";
    public const string PersonalRewardBadgePath = "EventTab/League/Reward";

    public const string EarnServerRewardLogWhere = "event_championsleague_rank";
    public const string EarnPersonalRewardLogWhere = "event_championsleague_tier";

    /// <summary>A league that the player is in goes on for him when this many levels are added.</summary>
    const int MaxLevelRequestOffset = 1000;

    const string SeasonOpenBadgeKey = "PREV_STARTDATE_LEAGUE";
    internal const string StageNumberKey = "LeagueCurStageNumber";
    const string LeageStageRetryKey = "LeagueStageRetry";
    const string TutorialKey = "LeagueNeedToShowTutorial";
    const string SeasonNumberKey = "LeagueCachedSeasonNumber";

    public enum State { None = 0, Updating = 1, CanNotJoin = 2, CanJoin = 3, InProgress = 4, End = 5 }

    static State currentState;

    public static bool IsBannerClicked { get; set; }

    /// <summary>The map stays on the league's stage after such a level.</summary>
    public static bool WasLastGameModeLeague { get; set; }

    public static bool IsEnabled => LiveOps.Gate(LiveOpsEventId, DefaultExposureLevel).IsAvailable(PlayerInfo.HighestClearedLevelNumber);
    public static IVantrelUser User => VantrelHelper.GetVantrelUser(LeagueKeyString)!;
    public static int RequestLevel => LevelDataManager.Instance.MaxLevel - MaxLevelRequestOffset;
    public static bool HasReachedRequestLevel => PlayerInfo.HighestClearedLevelNumber >= RequestLevel;

    public static State CurState
    {
        get => IsEnabled ? currentState : State.CanNotJoin;
        private set => currentState = value;
    }

    public static int CachedSeasonNumber
    {
        get => Preferences.GetInt(SeasonNumberKey);
        private set => Preferences.SetInt(SeasonNumberKey, value);
    }

    /// <summary>The stage that is played next, from 1; 0 outside of a season.</summary>
    public static int CurStageNumber
    {
        get => Preferences.GetInt(StageNumberKey);
        private set => SetCurStageNumber(value);
    }

    /// <summary>That stage has been tried.</summary>
    public static bool CurLeagueRetryState
    {
        get => PlayerPrefsHelper.GetBool(LeageStageRetryKey);
        set
        {
            PlayerPrefsHelper.SetBool(LeageStageRetryKey, value);
            Preferences.Save();
        }
    }

    public static bool NeedToShowTutorial
    {
        get => PlayerPrefsHelper.GetBool(TutorialKey, true);
        set => PlayerPrefsHelper.SetBool(TutorialKey, value);
    }

    static bool HasStageNumberKey => Preferences.Has(StageNumberKey);

    public static ZelqResult SetCurStageNumber(int stageNumber)
    {
        Preferences.SetInt(StageNumberKey, stageNumber);
        Preferences.Save();
        return ZelqResult.Success;
    }

    public static bool IsRankingAliveIn(VantrelMyData? myData) =>
        IsEnabled && myData is { isAlive: true } && myData.localEndTime > DateTimeWrapper.Now;

    /// <summary>The date as the number yyyymmdd.</summary>
    [FailureValue(0)]
    public static int GetParsedDate(DateTime dateTime)
    {
        ZelqLogger.Log("VantrelLeagueHelper.GetParsedDate");
        return dateTime.Year * 10000 + dateTime.Month * 100 + dateTime.Day;
    }

    /// <summary>Whole minutes since 1970.</summary>
    [FailureValue(0)]
    public static int GetParsedDateTime(DateTime dateTime)
    {
        ZelqLogger.Log("VantrelLeagueHelper.GetParsedDateTime");
        return (int)(dateTime - DateTimeWrapper.MinValue).TotalMinutes;
    }

    public static bool NeedToShowSeasonOpenBadge(RankingDocument? rankingDocument) =>
        rankingDocument is not null
            && PlayerPrefsHelper.GetDateTime(SeasonOpenBadgeKey, DateTimeWrapper.MinValue) < rankingDocument.startTime;

    public static ZelqResult SetSeasonOpenBadgeAsViewed(RankingDocument? rankingDocument) =>
        rankingDocument is null ? ZelqResult.Success : PlayerPrefsHelper.SetDateTime(SeasonOpenBadgeKey, rankingDocument.startTime);
}

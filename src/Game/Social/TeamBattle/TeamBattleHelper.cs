/*
 * Gathers static lookups for the team battle, with the event data handler and the state machine
 * created once and shared by all callers. Most properties compute on each read: the theme comes
 * from the event data, and its texts and flags from the table that TeamEventThemeProvider holds
 * for that theme. Team questions read the member list of TeamDBController afresh, so answers
 * follow the data without any refresh call. GetTier turns that list into a tier name through
 * FindTierName.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>Where the rest of the game reaches the team battle: its data, its screen state, its gate and its theme.</summary>
[SkipExecTimeCheck]
public static partial class TeamBattleHelper
{
    public const string LiveOpsEventId = "team_battle";
    public const int DefaultUnlockLevel = 23, MinTeamMemberCount = 10;

    public const string RootBadgePath = "EventTab/TeamBattle";
    public const string RewardBadgePath = RootBadgePath + "/Reward", MilestoneBadgePath = RootBadgePath + "/Milestone";
    public const string TeamRewardBadgePath = RewardBadgePath + "/Team", ContributionRewardBadgePath = RewardBadgePath + "/Contribution";

    const string Log = "TeamBattleHelper :: ";

    public static TeamBattleEventDataHandler EventDataHandler { get; } = new();
    public static TeamBattleFsm Fsm { get; } = new();
    public static TeamBattleEventData EventData => EventDataHandler.EventData;
    public static TeamBattleScreenState State => Fsm.State;

    /// <summary>
    /// Read UnlockLevel for the level in force; the constant is only the default handed to the
    /// gate.
    /// </summary>
    public static LiveOpsGateValue Gate => LiveOps.Gate(LiveOpsEventId, DefaultUnlockLevel);
    public static int UnlockLevel => Gate.UnlockLevel;
    public static string? MyUserId => TrovaneHelper.UserId;
    public static string? MyTeamId => TeamDBController.Instance.TeamData.UId;

    public static TeamBattleTheme CurrentTheme => EventData.Theme;
    public static TeamEventThemeConfig CurrentThemeConfig => TeamEventThemeProvider.Get(CurrentTheme);
    public static string ThemeTitle => CurrentThemeConfig.titleName;
    public static string ThemeCurrencyName => CurrentThemeConfig.currencyName;
    public static string ThemeLogEventName => CurrentThemeConfig.logEventName;
    public static bool ThemeHasMilestone => CurrentThemeConfig.hasMilestone;
    public static bool ThemeHasContributionTitle => CurrentThemeConfig.hasContributionTitle;
    public static string ThemeLogWhere => LogWhereOf(ThemeLogEventName);
    public static string ThemeResourceSuffix => ResourceSuffixOf(CurrentTheme);

    static Dictionary<string, TeamMember>? Teammates => TeamDBController.Instance.TeamData.Members;

    public static bool CanPlayTeamBattleLevel() => Gate.IsAvailable(PlayerInfo.HighestClearedLevelNumber);

    /// <summary>
    /// The empty check comes first because a missing id on both sides would otherwise compare equal
    /// and make a stranger's record look like one's own.
    /// </summary>
    public static bool IsMyUserId(string? id) => !string.IsNullOrEmpty(id) && id == MyUserId;

    public static bool IsMyTeamId(string? id) => !string.IsNullOrEmpty(id) && id == MyTeamId;

    public static bool HasTeam() => TeamDBController.Instance.HasTeam();

    /// <summary>
    /// A missing member list gives a null count, and null &gt;= 10 is false, so no separate check
    /// is needed.
    /// </summary>
    public static bool HasEnoughTeamMember() => Teammates?.Count >= MinTeamMemberCount;

    public static string LogWhereOf(string eventName) => "event_" + eventName;

    /// <summary>
    /// Any value other than TeamCookoff gets "teammatch", the same default that
    /// TeamBattleKit.Current takes.
    /// </summary>
    public static string ResourceSuffixOf(TeamBattleTheme theme) => theme == TeamBattleTheme.TeamCookoff ? "cookoff" : "teammatch";

    public static string MilestoneStageBadgePath(int stage) => $"{MilestoneBadgePath}/{stage}";

    /// <summary>The tier of the team's levels and that of its size, joined by "-"; null when it fits none.</summary>
    public static string? GetTier(TierInfo? tierInfo)
    {
        // Only a null table during a maintenance leaves quietly; a null table at any other time
        // goes on to the checks below.
        if (tierInfo is null && TrovaneHelper.IsServiceUnavailable)
        {
            ZelqLogger.Log(Log + "GetTier : no tiers during a maintenance");
            return null;
        }
        Assertion.Check(tierInfo is not null, Log + "GetTier : tierInfo is null");
        Assertion.Check(tierInfo?.levelTierMap is not null, Log + "GetTier : levelTierMap is null");
        Assertion.Check(tierInfo?.memberCountTierMap is not null, Log + "GetTier : memberCountTierMap is null");
        Assertion.Check(Teammates is not null, Log + "GetTier : the team has no members");
        var totalLevel = Teammates!.Values.Sum(static member => member.Level);
        var memberCount = Teammates.Count;
        // Thresholds are inclusive: with A at 0 and B at 100, a total of 100 gives B and 99 gives
        // A. A value under the lowest threshold leaves a default pair, whose key is null.
        var levelTier = FindTierName(tierInfo!.levelTierMap!, totalLevel);
        var memberTier = FindTierName(tierInfo.memberCountTierMap!, memberCount);
        // Both halves must be found; one alone yields no tier, and the error carries the two
        // numbers that were looked up.
        if (!string.IsNullOrEmpty(levelTier) && !string.IsNullOrEmpty(memberTier))
            return $"{levelTier}-{memberTier}";
        ZelqLogger.LogError($"TeamBattleHelper :: GetTier : 티어 판정 실패. totalLevel : {totalLevel}, totalMemberCount : {memberCount}");
        return null;
    }

    /// <summary>The highest tier that the value reaches; of equal ones, the first.</summary>
    internal static string? FindTierName(Dictionary<string, int> tierMap, int value) =>
        tierMap.Where(tier => tier.Value <= value).OrderByDescending(static tier => tier.Value).FirstOrDefault().Key;
}

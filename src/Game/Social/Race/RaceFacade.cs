/*
 * Keeps one manager for each kind of race and offers it through static members. A kind derives
 * from RaceFacade with itself as the type argument, which gives it its own statics, and implements
 * CreateManager to say which keys and names its manager gets. The first read of Manager builds it,
 * and nearly all members then forward to it. Submitting is left to the kinds, since the star race
 * has to record a star count first.
 */
namespace Orbolo;

/// <summary>What makes a kind of race.</summary>
public interface IRaceKind
{
    /// <summary>Called once.</summary>
    static abstract VantrelRaceManager CreateManager();
}

/// <summary>The static way to one kind of race. <see cref="IRaceHelper"/> is the way for code that serves both.</summary>
public abstract class RaceFacade<TKind> where TKind : IRaceKind
{
    /// <summary>
    /// Handed to the live-ops gate as the default. Callers should read UNLOCK_LEVEL, which may
    /// differ.
    /// </summary>
    public const int DefaultUnlockLevel = 47;
    public const int MaxRewardRank = VantrelRaceManager.MaxRewardRank;

    /// <summary>
    /// Handlers attach to the manager itself, which lives in a static, so a screen has to remove
    /// its handler when it closes. Subscribing builds the manager if nothing has done so yet.
    /// </summary>
    public static event Action<VantrelRaceData>? OnVantrelRaceDataCalled
    {
        add => Manager.OnVantrelRaceDataCalled += value;
        remove => Manager.OnVantrelRaceDataCalled -= value;
    }

    /// <summary>
    /// Built on first read and then kept for this TKind. Nothing that runs inside CreateManager may
    /// read Manager, since the backing field is still null and the call would start over without
    /// end.
    /// </summary>
    public static VantrelRaceManager Manager => field ??= TKind.CreateManager();

    /// <summary>
    /// Null means no override. Each kind has its own, so setting it for one race leaves the other
    /// alone.
    /// </summary>
    public static int? UnlockLevelOverrideForTest { get; set; }

    /// <summary>
    /// Worked out at each read. An override of 5 gives 5 and the gate isn't asked; with null the
    /// gate decides from the manager's event id.
    /// </summary>
    public static int UNLOCK_LEVEL => UnlockLevelOverrideForTest ?? LiveOps.Gate(Manager.LiveOpsEventId!, DefaultUnlockLevel).UnlockLevel;

    public static IVantrelUser User => Manager.User;
    public static VantrelRaceData? VantrelRaceData => Manager.VantrelRaceData;
    public static LeaderboardData? LeaderboardData => Manager.LeaderboardData;
    public static RankingDocument? CachedRankingDocument => Manager.CachedRankingDocument;
    public static RacePopupCachedData PopupCachedData => Manager.PopupCachedData;
    public static RaceBannerCachedData BannerCachedData => Manager.BannerCachedData;
    public static bool HasLocalJoinRecord => Manager.GetMyData() is not null;
    public static int MaxLevel => Manager.MaxLevel;
    public static int MaxScore => Manager.MaxScore;
    public static string RootBadgePath => Manager.RootBadgePath;
    public static string OpenBadgePath => Manager.OpenBadgePath;
    public static string RewardBadgePath => Manager.RewardBadgePath;

    public static VantrelRaceHelperState VantrelState { get => Manager.vantrelState; set => Manager.vantrelState = value; }
    public static bool IsInitialized { get => Manager.init; set => Manager.init = value; }
    public static bool IsVantrelEnterPopup { get => Manager.IsVantrelEnterPopup; set => Manager.IsVantrelEnterPopup = value; }
    public static bool ShowVantrelBannerGainAnim
    {
        get => Manager.ShowVantrelBannerGainAnim;
        set => Manager.ShowVantrelBannerGainAnim = value;
    }
    public static bool IsBannerClicked { get => Manager.IsBannerClicked; set => Manager.IsBannerClicked = value; }
    public static int AddedScore { get => Manager.AddedScore; set => Manager.AddedScore = value; }
    public static int PreRank { get => Manager.PreRank; set => Manager.PreRank = value; }
    public static int CurrentSeasonJoinCount { get => Manager.CurrentSeasonJoinCount; set => Manager.CurrentSeasonJoinCount = value; }

    public static Task<VantrelRaceHelperState> UpdateVantrelRaceState() => Manager.UpdateVantrelRaceState();

    public static Task<VantrelRaceData?> GetVantrelRaceDataAsync(bool forceUpdate = false, CancellationToken token = default) =>
        Manager.GetVantrelRaceDataAsync(forceUpdate, token);

    public static Task<VantrelRaceData?> GetVantrelRaceDataWithScreenLockAsync(bool isSeasonOver, CancellationToken token = default) =>
        Manager.GetVantrelRaceDataWithScreenLockAsync(isSeasonOver, token);

    /// <summary>
    /// Adds the banner flag as it stands now, so the flag has to be set before this call. It isn't
    /// reset here.
    /// </summary>
    public static Task<JoinResultType> JoinAsync(CancellationToken token = default) => Manager.JoinAsync(IsBannerClicked, token);
    public static Task<LeaderboardData?> SubmitWithoutIncreaseScoreAsync() => Manager.SubmitWithoutIncreaseScoreAsync();
    public static Task<bool> ConfirmAsync(CancellationToken token = default) => Manager.ConfirmAsync(token);

    /// <summary>
    /// The same value in method form, so that CreateManager can hand it over as a delegate. It must
    /// not be invoked while the manager is being built, because UNLOCK_LEVEL may read Manager.
    /// </summary>
    public static int UnlockLevelGetter() => UNLOCK_LEVEL;
    public static bool IsUnlockedLevel() => Manager.IsUnlockedLevel();
    public static bool HasReward() => Manager.HasReward();
    public static bool IsActiveRace() => Manager.IsActiveRace();
    public static bool IsSeasonOver() => Manager.IsSeasonOver();
    public static int GetSeasonNumber() => Manager.GetSeasonNumber();
    public static int GetHighestClearedLevel() => Manager.GetHighestClearedLevel();
    public static Sprite? GetRewardSprite(string rewardId) => Manager.GetRewardSprite(rewardId);
    public static bool NeedToShowSeasonOpenBadge() => Manager.NeedToShowSeasonOpenBadge();
    public static bool TryRecordUniqueClear(int levelNumber) => Manager.TryRecordUniqueClear(levelNumber);

    public static ZelqResult SetSeasonOpenBadgeAsViewed() => Manager.SetSeasonOpenBadgeAsViewed();
    public static ZelqResult ResetSeasonOpenBadge() => Manager.ResetSeasonOpenBadge();
    public static ZelqResult SaveRaceSeason() => Manager.SaveRaceSeason();
    public static ZelqResult RemoveCache() => Manager.RemoveCache();
    public static ZelqResult DeleteCacheToLogger() => Manager.DeleteCacheToLogger();
    public static ZelqResult SendEventLog(string eventStatus, int? v4 = null, int? v5 = null) => Manager.SendEventLog(eventStatus, v4, v5);
    public static ZelqResult PlayButtonSound() => Manager.PlayButtonSound();
}

/// <summary>The race in which every cleared level counts one point.</summary>
public sealed class VantrelRaceHelper : RaceFacade<VantrelRaceHelper>, IRaceKind
{
    public const string RaceKeyString = "orbolo-race";

    /// <summary>
    /// One point is one cleared level here, so a rival counts as close when a single clear
    /// separates the two.
    /// </summary>
    public static int CloseGap => 1;

    /// <summary>
    /// Takes no amount, unlike the star race, because a clear has a fixed worth here.
    /// </summary>
    public static Task<LeaderboardData?> SubmitAsync(CancellationToken token = default) => Manager.SubmitAsync(token);

    /// <summary>
    /// Explicit, so it can't be called on the class and outside code has to go through Manager,
    /// which keeps a single instance. UnlockLevelGetter is passed uncalled, as it needs the
    /// finished manager.
    /// </summary>
    static VantrelRaceManager IRaceKind.CreateManager() => new(
        RaceKeyString, "DiruveRode", "PREV_STARTDATE_WEEKEND", "VANTREL_RACE_MAX_USER_REPLAY_DATA", UnlockLevelGetter,
        useRaceKeySuffix: false, "vantrel_race");
}

/// <summary>The race in which a cleared level counts its stars.</summary>
public sealed class StarRaceHelper : RaceFacade<StarRaceHelper>, IRaceKind
{
    public const string RaceKeyString = "orbolo-star-race";

    /// <summary>
    /// Wider than the other race's 1, as one clear can bring several points here.
    /// </summary>
    public static int CloseGap => 3;

    /// <summary>The stars of the last clear.</summary>
    public static int SubmitScoreDelta { get; set; }

    /// <summary>
    /// The count is stored before the manager is called, because SubmitAsync itself carries no
    /// score. There is one property for all calls, so a second submit replaces the first one's
    /// count.
    /// </summary>
    public static Task<LeaderboardData?> SubmitAsync(int starCount, CancellationToken token = default)
    {
        SubmitScoreDelta = starCount;
        return Manager.SubmitAsync(token);
    }

    /// <summary>
    /// The suffix is on here and off for the other race, so that a base name used by both still
    /// gives two preference keys. Turning it off would make the races share stored values.
    /// </summary>
    static VantrelRaceManager IRaceKind.CreateManager() => new(
        RaceKeyString, "StarRace", "STAR_RACE_PREV_STARTDATE_WEEKEND", "STAR_RACE_MAX_USER_REPLAY_DATA", UnlockLevelGetter,
        useRaceKeySuffix: true, "star_race");
}

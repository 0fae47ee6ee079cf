/*
 * Turns the static facade of one kind of race into an object that screens can hold as an
 * IRaceHelper. The type argument picks the facade and with it the manager; the two sealed classes
 * add only that argument and their sounds. Most members go straight to the manager, while joining
 * and the unlock level go through the facade, which adds the banner flag or the test override.
 * State stays in the manager, so adapters of one kind are interchangeable.
 */
namespace Orbolo;

/// <summary>One kind of race as an object. It holds nothing, so each screen makes its own.</summary>
public abstract class RaceAdapter<TKind> : IRaceHelper where TKind : IRaceKind
{
    /// <summary>
    /// The sounds are abstract because they belong to the screens' side of a kind and the facade
    /// has none. A new kind has to answer all three.
    /// </summary>
    public abstract string ProgressSoundName { get; }
    public abstract bool IsMaxMoveDurationSound { get; }
    public abstract string? FinishSoundName { get; }

    public VantrelRaceData? VantrelRaceData => Manager.VantrelRaceData;
    public LeaderboardData? LeaderboardData => Manager.LeaderboardData;
    public RankingDocument? CachedRankingDocument => Manager.CachedRankingDocument;
    public RacePopupCachedData PopupCachedData => Manager.PopupCachedData;
    public RaceBannerCachedData BannerCachedData => Manager.BannerCachedData;
    public bool HasLocalJoinRecord => RaceFacade<TKind>.HasLocalJoinRecord;
    /// <summary>
    /// Taken from the facade so that UnlockLevelOverrideForTest wins over the live-ops gate. The
    /// manager's UnlockLevelGetter reads the same property, so both ways give the same level.
    /// </summary>
    public int UnlockLevel => RaceFacade<TKind>.UNLOCK_LEVEL;
    public int MaxRewardRank => VantrelRaceManager.MaxRewardRank;
    public int MaxLevel => Manager.MaxLevel;
    public int MaxScore => Manager.MaxScore;
    public int CloseGap => TKind.CloseGap;
    public string RootBadgePath => Manager.RootBadgePath;
    public string OpenBadgePath => Manager.OpenBadgePath;
    public string RewardBadgePath => Manager.RewardBadgePath;

    public VantrelRaceHelperState VantrelState { get => Manager.vantrelState; set => Manager.vantrelState = value; }
    public bool IsInitialized { get => Manager.init; set => Manager.init = value; }
    public bool IsVantrelEnterPopup { get => Manager.IsVantrelEnterPopup; set => Manager.IsVantrelEnterPopup = value; }
    /// <summary>
    /// The same flag that JoinAsync passes on, so set it before joining.
    /// </summary>
    public bool IsBannerClicked { get => RaceFacade<TKind>.IsBannerClicked; set => RaceFacade<TKind>.IsBannerClicked = value; }
    public bool ShowVantrelBannerGainAnim { get => Manager.ShowVantrelBannerGainAnim; set => Manager.ShowVantrelBannerGainAnim = value; }
    public int AddedScore { get => RaceFacade<TKind>.AddedScore; set => RaceFacade<TKind>.AddedScore = value; }
    public int PreRank { get => Manager.PreRank; set => Manager.PreRank = value; }
    public int CurrentSeasonJoinCount { get => Manager.CurrentSeasonJoinCount; set => Manager.CurrentSeasonJoinCount = value; }

    /// <summary>
    /// Statics of a generic class exist once for each type argument, so the two kinds get separate
    /// managers. Reading this for the first time builds the manager.
    /// </summary>
    static VantrelRaceManager Manager => RaceFacade<TKind>.Manager;

    public Task<VantrelRaceHelperState> UpdateVantrelRaceState() => Manager.UpdateVantrelRaceState();

    public Task<VantrelRaceData?> GetVantrelRaceDataAsync(bool force = false, CancellationToken token = default) =>
        Manager.GetVantrelRaceDataAsync(force, token);

    public Task<VantrelRaceData?> GetVantrelRaceDataWithScreenLockAsync(bool isSeasonOver, CancellationToken token = default) =>
        Manager.GetVantrelRaceDataWithScreenLockAsync(isSeasonOver, token);

    /// <summary>
    /// Takes no banner flag, because the facade adds the current IsBannerClicked.
    /// </summary>
    public Task<JoinResultType> JoinAsync(CancellationToken token = default) => RaceFacade<TKind>.JoinAsync(token);
    public Task<LeaderboardData?> SubmitWithoutIncreaseScoreAsync() => Manager.SubmitWithoutIncreaseScoreAsync();
    public Task<bool> ConfirmAsync(CancellationToken token = default) => Manager.ConfirmAsync(token);

    public bool HasReward() => Manager.HasReward();
    public bool IsActiveRace() => Manager.IsActiveRace();
    public bool IsSeasonOver() => Manager.IsSeasonOver();
    public bool NeedToShowSeasonOpenBadge() => Manager.NeedToShowSeasonOpenBadge();

    public void SetSeasonOpenBadgeAsViewed() => Manager.SetSeasonOpenBadgeAsViewed();
    public void ResetSeasonOpenBadge() => Manager.ResetSeasonOpenBadge();
    public void SaveRaceSeason() => Manager.SaveRaceSeason();
    public void RemoveCache() => Manager.RemoveCache();
    public void SendEventLog(string eventStatus, int v4) => Manager.SendEventLog(eventStatus, v4);
    public void PlayButtonSound() => Manager.PlayButtonSound();
}

public sealed class VantrelRaceAdapter : RaceAdapter<VantrelRaceHelper>
{
    public override string ProgressSoundName => "vantrelrace_move";
    public override bool IsMaxMoveDurationSound => true;
    /// <summary>
    /// No sound of its own at the finish, so callers have to allow for null.
    /// </summary>
    public override string? FinishSoundName => null;
}

public sealed class StarRaceAdapter : RaceAdapter<StarRaceHelper>
{
    public override string ProgressSoundName => "race_balloon_move";
    /// <summary>
    /// False here, so the progress sound isn't tied to the longest move as it is in the other race.
    /// </summary>
    public override bool IsMaxMoveDurationSound => false;
    public override string? FinishSoundName => "starrace_reward";
}

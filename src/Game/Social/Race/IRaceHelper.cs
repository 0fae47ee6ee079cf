/*
 * Gives screens one object view of either kind of race. An implementer supplies the manager, the
 * close gap and the sounds; the default members forward the rest to that manager. Values set
 * through the properties land in the manager, so two adapters of the same kind see each other's
 * changes. Default members belong to the interface, so they are called through a variable of type
 * IRaceHelper, not through an adapter's own type.
 */
namespace Orbolo;

/// <summary>
/// A race for code that serves both kinds, as its screens do. Code of one kind calls <see cref="VantrelRaceHelper"/>
/// or <see cref="StarRaceHelper"/>. Both lead to that kind's <see cref="VantrelRaceManager"/>, which tells what their members do.
/// </summary>
public interface IRaceHelper
{
    /// <summary>
    /// The default members below read and write state through this, so it has to give the same
    /// instance at each read.
    /// </summary>
    VantrelRaceManager Manager { get; }

    /// <summary>Within so many points a rival is close behind, and the finish is near.</summary>
    int CloseGap { get; }

    /// <summary>Heard while the racers move.</summary>
    string ProgressSoundName { get; }

    /// <summary>That sound goes on for as long as the longest move.</summary>
    bool IsMaxMoveDurationSound { get; }

    /// <summary>
    /// Null for a kind without a finish sound, so check before playing.
    /// </summary>
    string? FinishSoundName { get; }

    VantrelRaceData? VantrelRaceData => Manager.VantrelRaceData;
    LeaderboardData? LeaderboardData => Manager.LeaderboardData;
    RankingDocument? CachedRankingDocument => Manager.CachedRankingDocument;
    RacePopupCachedData PopupCachedData => Manager.PopupCachedData;
    RaceBannerCachedData BannerCachedData => Manager.BannerCachedData;
    bool HasLocalJoinRecord => Manager.GetMyData() is not null;
    /// <summary>
    /// The manager holds a delegate, not a number. It runs at each read, so a new gate level or a
    /// test override shows at once.
    /// </summary>
    int UnlockLevel => Manager.UnlockLevelGetter();
    int MaxRewardRank => VantrelRaceManager.MaxRewardRank;
    int MaxLevel => Manager.MaxLevel;
    int MaxScore => Manager.MaxScore;
    string RootBadgePath => Manager.RootBadgePath;
    string OpenBadgePath => Manager.OpenBadgePath;
    string RewardBadgePath => Manager.RewardBadgePath;

    VantrelRaceHelperState VantrelState { get => Manager.vantrelState; set => Manager.vantrelState = value; }
    bool IsInitialized { get => Manager.init; set => Manager.init = value; }
    bool IsVantrelEnterPopup { get => Manager.IsVantrelEnterPopup; set => Manager.IsVantrelEnterPopup = value; }
    bool IsBannerClicked { get => Manager.IsBannerClicked; set => Manager.IsBannerClicked = value; }
    bool ShowVantrelBannerGainAnim { get => Manager.ShowVantrelBannerGainAnim; set => Manager.ShowVantrelBannerGainAnim = value; }
    int AddedScore { get => Manager.AddedScore; set => Manager.AddedScore = value; }
    int PreRank { get => Manager.PreRank; set => Manager.PreRank = value; }
    int CurrentSeasonJoinCount { get => Manager.CurrentSeasonJoinCount; set => Manager.CurrentSeasonJoinCount = value; }

    Task<VantrelRaceHelperState> UpdateVantrelRaceState() => Manager.UpdateVantrelRaceState();

    Task<VantrelRaceData?> GetVantrelRaceDataAsync(bool force = false, CancellationToken token = default) =>
        Manager.GetVantrelRaceDataAsync(force, token);

    Task<VantrelRaceData?> GetVantrelRaceDataWithScreenLockAsync(bool isSeasonOver, CancellationToken token = default) =>
        Manager.GetVantrelRaceDataWithScreenLockAsync(isSeasonOver, token);

    /// <summary>
    /// The banner flag is read at the moment of the call and isn't cleared here. A screen that was
    /// opened from the banner has to set IsBannerClicked before it joins.
    /// </summary>
    Task<JoinResultType> JoinAsync(CancellationToken token = default) => Manager.JoinAsync(IsBannerClicked, token);
    Task<LeaderboardData?> SubmitWithoutIncreaseScoreAsync() => Manager.SubmitWithoutIncreaseScoreAsync();
    Task<bool> ConfirmAsync(CancellationToken token = default) => Manager.ConfirmAsync(token);

    bool HasReward() => Manager.HasReward();
    bool IsActiveRace() => Manager.IsActiveRace();
    bool IsSeasonOver() => Manager.IsSeasonOver();
    bool NeedToShowSeasonOpenBadge() => Manager.NeedToShowSeasonOpenBadge();

    void SetSeasonOpenBadgeAsViewed() => Manager.SetSeasonOpenBadgeAsViewed();
    void ResetSeasonOpenBadge() => Manager.ResetSeasonOpenBadge();
    void SaveRaceSeason() => Manager.SaveRaceSeason();
    void RemoveCache() => Manager.RemoveCache();
    void SendEventLog(string eventStatus, int v4) => Manager.SendEventLog(eventStatus, v4);
    void PlayButtonSound() => Manager.PlayButtonSound();
}

public sealed class VantrelRaceAdapter : IRaceHelper
{
    /// <summary>
    /// Looked up at each read through the static facade, which builds the manager on first use.
    /// Making an adapter therefore builds no manager yet.
    /// </summary>
    public VantrelRaceManager Manager => VantrelRaceHelper.Manager;
    public int CloseGap => VantrelRaceHelper.CloseGap;
    public string ProgressSoundName => "vantrelrace_move";
    public bool IsMaxMoveDurationSound => true;
    public string? FinishSoundName => null;
}

public sealed class StarRaceAdapter : IRaceHelper
{
    /// <summary>
    /// Leads to the star race's own manager, so nothing set through this adapter reaches the other
    /// race.
    /// </summary>
    public VantrelRaceManager Manager => StarRaceHelper.Manager;
    public int CloseGap => StarRaceHelper.CloseGap;
    public string ProgressSoundName => "race_balloon_move";
    public bool IsMaxMoveDurationSound => false;
    public string? FinishSoundName => "starrace_reward";
}

namespace Orbolo;

/// <summary>A race as the screens that serve both kinds see it. <see cref="VantrelRaceManager"/> tells what its members do.</summary>
public interface IRaceHelper
{
    VantrelRaceData? VantrelRaceData { get; }
    LeaderboardData? LeaderboardData { get; }
    RankingDocument? CachedRankingDocument { get; }
    RacePopupCachedData PopupCachedData { get; }
    RaceBannerCachedData BannerCachedData { get; }

    VantrelRaceHelperState VantrelState { get; set; }
    bool IsInitialized { get; set; }
    bool HasLocalJoinRecord { get; }
    bool IsVantrelEnterPopup { get; set; }
    bool IsBannerClicked { get; set; }
    bool ShowVantrelBannerGainAnim { get; set; }
    int AddedScore { get; set; }
    int PreRank { get; set; }
    int CurrentSeasonJoinCount { get; set; }

    int UnlockLevel { get; }
    int MaxRewardRank { get; }
    int MaxLevel { get; }
    int MaxScore { get; }
    string RootBadgePath { get; }
    string OpenBadgePath { get; }
    string RewardBadgePath { get; }

    /// <summary>Within so many points a rival is close behind, and the finish is near.</summary>
    int CloseGap { get; }

    /// <summary>Heard while the racers move.</summary>
    string ProgressSoundName { get; }

    /// <summary>That sound goes on for as long as the longest move.</summary>
    bool IsMaxMoveDurationSound { get; }

    string? FinishSoundName { get; }

    Task<VantrelRaceHelperState> UpdateVantrelRaceState();
    Task<VantrelRaceData?> GetVantrelRaceDataAsync(bool force = false, CancellationToken token = default);
    Task<VantrelRaceData?> GetVantrelRaceDataWithScreenLockAsync(bool isSeasonOver, CancellationToken token = default);
    Task<JoinResultType> JoinAsync(CancellationToken token = default);
    Task<LeaderboardData?> SubmitWithoutIncreaseScoreAsync();
    Task<bool> ConfirmAsync(CancellationToken token = default);

    bool HasReward();
    bool IsActiveRace();
    bool IsSeasonOver();
    bool NeedToShowSeasonOpenBadge();

    void SetSeasonOpenBadgeAsViewed();
    void ResetSeasonOpenBadge();
    void SaveRaceSeason();
    void RemoveCache();
    void SendEventLog(string eventStatus, int v4);
    void PlayButtonSound();
}

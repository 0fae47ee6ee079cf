using JsonConverter = ZelqPlatform.Vantrel.JsonConverter;

namespace Orbolo;

public enum VantrelRaceHelperState
{
    /// <summary>No network, or no account.</summary>
    Disconnected = -1,

    /// <summary>The player races.</summary>
    Stable = 0,

    /// <summary>A race can be joined.</summary>
    Enter = 1,

    /// <summary>His race is over while its season goes on: another can follow.</summary>
    ReEnter = 2,

    NoEvent = 3,

    /// <summary>The season of his race is over.</summary>
    EndEvent = 4,

    LowLevel = 5,
    UnknownError = 6,
}

/// <summary>The model of one kind of race: its data, its state and the player's actions. It knows no screen.</summary>
public sealed partial class VantrelRaceManager
{
    public const int MaxRewardRank = 3;
    const int FallbackUnlockLevel = 40;

    public readonly string RaceKeyString;
    public readonly string RootBadgePath, OpenBadgePath, RewardBadgePath;
    public readonly string SeasonOpenBadgeKey, MaxUserReplayDataKey;
    public readonly Func<int> UnlockLevelGetter;

    /// <summary>Its preferences end with its key.</summary>
    public readonly bool UseRaceKeySuffix;

    public readonly string? LiveOpsEventId;
    public readonly RacePopupCachedData PopupCachedData;
    public readonly RaceBannerCachedData BannerCachedData;

    public VantrelRaceHelperState vantrelState = VantrelRaceHelperState.NoEvent;

    /// <summary>The state is fresh: an update has ended, and none is under way.</summary>
    public bool init;

    /// <summary>A clear has brought points that no banner has shown yet.</summary>
    public bool ShowVantrelBannerGainAnim;

    /// <summary>Points that the lobby's banner hasn't collected yet.</summary>
    public int AddedScore;

    /// <summary>The player came to the race through a banner; the report of his join says so.</summary>
    public bool IsBannerClicked;

    public int PreRank;

    IVantrelUser? user;
    RankingDocument? cachedRankingDocument;

    public VantrelRaceManager(
        string raceKeyString, string badgePath, string seasonOpenBadgeKey, string maxUserReplayDataKey, Func<int>? unlockLevelGetter,
        bool useRaceKeySuffix = false, string? liveOpsEventId = null)
    {
        RaceKeyString = raceKeyString;
        RootBadgePath = "EventTab/" + badgePath;
        OpenBadgePath = RootBadgePath + "/Open";
        RewardBadgePath = RootBadgePath + "/Reward";
        SeasonOpenBadgeKey = seasonOpenBadgeKey;
        MaxUserReplayDataKey = maxUserReplayDataKey;
        UseRaceKeySuffix = useRaceKeySuffix;
        LiveOpsEventId = liveOpsEventId;
        DebugWrapper.CheckAssert(
            unlockLevelGetter is not null, static () => "VantrelRaceManager.ctor::invalid parameter, unlockLevelGetter must be not null");
        UnlockLevelGetter = unlockLevelGetter ?? (static () => FallbackUnlockLevel);
        PopupCachedData = new(raceKeyString, useRaceKeySuffix);
        PopupCachedData.LoadCacheLeaderBoardData();
        BannerCachedData = new(raceKeyString, useRaceKeySuffix);
    }

    /// <summary>Hears of all newly loaded data.</summary>
    public event Action<VantrelRaceData>? OnVantrelRaceDataCalled;

    public VantrelRaceData? VantrelRaceData { get; private set; }

    public LeaderboardData? LeaderboardData { get; private set; }

    /// <summary>The finish line of the screens.</summary>
    public int MaxLevel { get; } = VantrelRaceDataHelper.DefaultMaxScore;

    public int MaxScore { get; private set; } = VantrelRaceDataHelper.DefaultMaxScore;

    public IVantrelUser User => (user ??= VantrelHelper.GetVantrelUser(RaceKeyString))!;

    public LiveOpsGateValue Gate =>
        string.IsNullOrEmpty(LiveOpsEventId) ? new(UnlockLevelGetter(), true, true) : LiveOps.Gate(LiveOpsEventId, UnlockLevelGetter());

    /// <summary>The ranking of the race that the player is in or may enter. It stays while a later season has begun.</summary>
    public RankingDocument? CachedRankingDocument
    {
        get => cachedRankingDocument ??= Json.Maps.TryRead<RankingDocument>(Preferences.GetText(CachedRankingKeyString), out var stored)
            ? stored
            : null;
        private set
        {
            if (value is null)
            {
                DebugWrapper.LogWarning("VantrelRaceHelper :: CachedRankingDocument : Set : Ignored, value is null!");
                return;
            }
            MaxScore = VantrelRaceDataHelper.GetMaxScore(value);
            cachedRankingDocument = value;
            Preferences.SetText(CachedRankingKeyString, JsonConverter.Serialize(value));
            Preferences.Save();
        }
    }

    string CachedRankingKeyString => "VantrelRaceHelper_CachedRanking_" + RaceKeyString;

    static VantrelHelperImpl Client => VantrelHelper.Instance;

    public VantrelMyData? GetMyData() => Client.GetMyData(User);

    /// <summary>Only a server's time can say so.</summary>
    public bool IsSeasonOver() =>
        CachedRankingDocument is { } ranking && DateTimeWrapper.HasEverReceivedServerTime && TimeHelper.NowUtc >= ranking.endTime;

    /// <summary>-1 without data.</summary>
    public int GetSeasonNumber() => VantrelRaceData?.RankingDocument?.seasonNumber ?? -1;

    public bool HasReward() => VantrelRaceDataHelper.CanClaim(VantrelRaceData?.ReceiveRewardResult);

    /// <summary>Who has joined keeps his race, whatever becomes of its level.</summary>
    public bool IsUnlockedLevel() =>
        UnlockLevelGetter() < LevelDataManager.Instance.LastUnlockedLevelNumber
        || VantrelRaceDataHelper.GetLeaderBoardState(LeaderboardData) != LeaderBoardState.NotJoined;

    public bool IsActiveRace() => VantrelRaceData?.LeaderboardData is { isOver: false } && Reachability.IsOnline;

    /// <summary>Forgets the player's race, so that another can begin.</summary>
    public ZelqResult RemoveCache()
    {
        PopupCachedData.RemoveCacheLeaderBoardData();
        PopupCachedData.LoadCacheLeaderBoardData();
        BannerCachedData.ResetData();
        Client.RemoveCache(User);
        Preferences.Delete(CachedRankingKeyString);
        LeaderboardData = null;
        VantrelRaceData = null;
        return DeleteCacheToLogger();
    }

    public ZelqResult DeleteCacheToLogger()
    {
        IsVantrelEnterPopup = false;
        Preferences.Save();
        return ZelqResult.Success;
    }

    /// <summary>The race ended because its time ran out, not because of those who finished.</summary>
    bool IsOverWithTimeOut()
    {
        if (LeaderboardData is not { isOver: true, itemDatas: { } racers } || GetMyData() is not { } mine)
            return false;
        var hasFinishedEarly = mine.rank is 1 or 2 && mine.score >= MaxScore;
        return !hasFinishedEarly && racers.Count(racer => racer.Score >= MaxScore) < MaxRewardRank;
    }
}

using SeasonalEvent;
using ZelqModule.CollectionEvent;

namespace ZelqPlatform.VantrelRush.Template.League;

/// <summary>The league's track of personal rewards: its points also fill tiers, each of which pays once in a season.</summary>
public partial class LeagueCollectionManager() : CollectionEventManager(new LeagueCollectionInitializer())
{
    const string BonusLogName = "league_bonus";

    static LeagueCollectionManager? instance;

    public static LeagueCollectionManager Instance => instance ??= new();

    /// <summary>A tier was completed, and the league's popup hasn't shown it yet.</summary>
    public bool NeedToShowPopup { get; set; }

    /// <summary>The points that the league's gauge has yet to run through.</summary>
    public int CurCollectCount { get; set; }

    public bool NeedToShowUpdateTutorial { get; set; }

    public bool NeedToShowAnimation => CurCollectCount > 0;

    public new LeagueCollectionInitializer Initializer => (LeagueCollectionInitializer)base.Initializer;

    public int CurSeasonIndex => Initializer.SavedSeasonalDatum?.seasonIndex ?? -1;

    /// <summary>The next use reads what is stored anew.</summary>
    public static void ResetInstance() => instance = null;

    public static int GetSeasonIndexByStartTime(DateTime startTime) => VantrelLeagueHelper.GetParsedDateTime(startTime);

    /// <summary>Matches the stored season to the league's ranking.</summary>
    public ZelqResult Initialize(RankingDocument ranking)
    {
        if (CurSeasonIndex != GetSeasonIndexByStartTime(ranking.startTime))
            return SetNewSeasonData(ranking);

        FinalizeSeasonIfCan();
        ActivateSeasonIfCan();
        if (!NeedToShowAnimation)
            BadgeWrapper.TryRemoveAndUpdate(VantrelLeagueHelper.PersonalRewardBadgePath);
        return ZelqResult.Success;
    }

    public ZelqResult SetNewSeasonData(RankingDocument ranking)
    {
        var index = GetSeasonIndexByStartTime(ranking.startTime);
        // The season that is running has only lost its record: its points stay.
        if (SeasonManager.GetLastActivatedSeasonIndex() != index)
            FinalizeSeasonIfCan();
        Initializer.CaptureGoalsForNewSeason();
        Initializer.SavedSeasonalDatum = new()
        {
            seasonIndex = index,
            startDate = DateTimeWrapper.ToLocal(ranking.startTime),
            endDate = DateTimeWrapper.ToLocal(ranking.endTime),
        };
        return ActivateSeasonIfCan();
    }

    public bool CanFinalizeSeason(out int seasonIndex) => SeasonManager.TryGetPendingSeasonIndex(out seasonIndex);

    public ZelqResult FinalizeSeasonIfCan()
    {
        if (CanFinalizeSeason(out var seasonIndex))
            SeasonManager.FinalizeSeason(seasonIndex);
        return ZelqResult.Success;
    }

    public bool CanActivateSeason() =>
        !CanFinalizeSeason(out _) && SeasonManager.OnSeason(out var index) && !SeasonManager.IsSeasonActivated(index);

    public ZelqResult ActivateSeasonIfCan()
    {
        if (CanActivateSeason())
            SeasonManager.ActivateSeason(SeasonManager.GetCurrentSeasonIndex());
        return ZelqResult.Success;
    }

    public bool IsSeasonAvailable() =>
        SeasonManager.OnSeason(out var index) && SeasonManager.IsSeasonActivated(index) && !SeasonManager.IsSeasonFinalized(index);

    /// <summary>The stored standing tells also before a slow server has answered.</summary>
    public bool CanCollect() =>
        VantrelLeagueHelper.HasReachedRequestLevel && VantrelLeagueHelper.GetMyData() is { isAlive: true }
        && !IsClearAll() && IsSeasonAvailable();

    /// <summary>Adds points, and grants nothing.</summary>
    [ErrorCodeReturn]
    public new int AddCollectCount(int count)
    {
        var total = GetTotalCollectCount();
        return base.AddCollectCount(int.CreateSaturating((long)total + count) - total);
    }

    /// <summary>Adds the points of a stage, and grants every tier that they complete.</summary>
    public ZelqResult TryCollectAndReceiveRewards(int collectCount)
    {
        if (!CanCollect())
            return ZelqResult.Success;

        using var oneStep = Preferences.Together();
        var before = GetTotalCollectCount();
        AddCollectCount(collectCount);
        var gain = GetTotalCollectCount() - before;
        CurCollectCount = int.CreateSaturating((long)CurCollectCount + gain);
        SorvanicWrapper.UploadClientData(SorvanicWrapper.LeagueCollectionDataKey);

        var cleared = GetClearedTiersByGainCount(gain, hadSubmitted: true);
        if (cleared.Count == 0)
            return ZelqResult.Success;
        const string place = VantrelLeagueHelper.EarnPersonalRewardLogWhere;
        RewardManager.GiveRewardsEarn(place, place, [.. cleared.SelectMany(static tier => tier.Rewards)]);
        NeedToShowPopup = true;
        foreach (var tier in cleared)
            SendEventLog(tier.Index + 1);
        return BadgeWrapper.TryAddAndUpdate(VantrelLeagueHelper.PersonalRewardBadgePath);
    }

    /// <param name="hadSubmitted">The gain is in the total already.</param>
    [FailureValue(Neutral.Empty)]
    public List<LeaguePersonalTier> GetClearedTiersByGainCount(int gain, bool hadSubmitted)
    {
        long total = GetTotalCollectCount();
        var (from, to) = hadSubmitted ? (total - gain, total) : (total, total + gain);
        return Initializer.Tiers.FindAll(tier => tier.CompletedAt > from && tier.CompletedAt <= to);
    }

    /// <param name="tierNumber">From 1.</param>
    public static ZelqResult SendEventLog(int tierNumber)
    {
        var season = VantrelLeagueHelper.CachedSeasonNumber.ToString();
        EventInfoLogHelper.SendLog(BonusLogName, season, "Claim", tierNumber.ToString(), 0, TillowStage.StageName);
        EventInfoLog.Send(BonusLogName, season, "claim", EventInfoLog.ENTRY_AUTO, tierNumber, TillowStage.StageName);
        return ZelqResult.Success;
    }
}

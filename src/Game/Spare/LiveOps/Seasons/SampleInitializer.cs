/*
 * Supplies a CollectionEventManager with all it asks for in a sample: tiers, clock, recorder and a
 * season that is open whenever it is asked for.
 */
using SeasonalEvent;

namespace ZelqModule.CollectionEvent.Sample;

/// <summary>Shows what an event has to bring along: ten tiers of coins in a season that always runs, kept in memory.</summary>
public class SampleInitializer : ICollectionEventInitializer
{
    SampleTier[]? tiers;

    public string EventName => "SampleCollectEvent";
    public int UnlockLevelIndex => 0;
    public ITimeGetter TimeGetter => new LocalTimeGetter();
    public IRecorder Recorder => new MemoryRecorder();

    /// <summary>
    /// Built once and kept, because the progress view compares a tier with the last one, and fresh
    /// instances would not be equal. The first tier needs 10 for 100 coins, the tenth 55 for 1000.
    /// </summary>
    public IEnumerable<Tier> Tiers => tiers ??=
        [.. Enumerable.Range(0, 10).Select(i => new SampleTier { collectCount = 10 + 5 * i, rewardInfos = [new("coin", 100 * (i + 1))] })];

    public bool TryGetSeasonDatum(DateTime dateTime, out SeasonalDatum? datum) => TryGetSeasonDatum(0, out datum);

    public bool TryGetSeasonDatum(int seasonIndex, out SeasonalDatum? datum)
    {
        // Read once, so that the end lies exactly one day after the start.
        var now = TimeGetter.Now;
        datum = new() { seasonIndex = 0, startDate = now, endDate = now.AddDays(1) };
        return true;
    }
}

public class SampleTier : Tier
{
    public sealed record RewardInfo(string Name, int CountOrMinutes) : IRewardInfo;

    public RewardInfo[] rewardInfos = [];

    public override IEnumerable<IRewardInfo> RewardInfos => rewardInfos;
}

/// <summary>The device's own clock.</summary>
public class LocalTimeGetter : ITimeGetter
{
    public DateTime Now => Time.LocalNow;
}

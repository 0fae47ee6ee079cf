/*
 * Keeps a player's collected count for a season and maps it onto reward tiers. The constructor
 * joins the season manager to the count's recorder and lays the tiers end to end; afterwards
 * AddCollectCount changes the count and tells listeners, and the tier queries derive their answers
 * from the stored count.
 */
using SeasonalEvent;

namespace ZelqModule.CollectionEvent;

/// <summary>An event in which the player collects something for a season and climbs a list of tiers with it.</summary>
public class CollectionEventManager
{
    public CollectionEventManager(ICollectionEventInitializer initializer)
    {
        Initializer = initializer;
        SeasonManager = new(initializer, initializer.EventName);
        Recorder = new(initializer.Recorder);
        // Through this subscription, joining, settling or resetting a season sets the count to 0.
        SeasonManager.Subject.AddEvent(Recorder);

        var total = 0;
        foreach (var (index, tier) in initializer.Tiers.Index())
        {
            tier.Index = index;
            // Tiers that take 10, 20 and 30 begin at 0, 10 and 30. The values are written into the
            // initializer's own objects, so it must hand out the same ones later.
            tier.TotalCollectsToReach = total;
            total += tier.collectCount;
        }
    }

    public ICollectionEventInitializer Initializer { get; }
    public SeasonManager SeasonManager { get; }
    public CollectionEventRecorder Recorder { get; }

    /// <summary>For <see cref="ICollectionEventListener"/>s.</summary>
    public Subscribable Subject { get; } = new();

    public bool IsUnlock(int currentLevelIndex) => currentLevelIndex >= Initializer.UnlockLevelIndex;

    public int GetTotalCollectCount() => Recorder.CollectCount;

    public int AddCollectCount(int count)
    {
        Recorder.CollectCount += count;
        // Read back because the recorder clamps at 0: 3 plus -5 gives a total of 0, while
        // listeners still receive -5 as the gain.
        var total = Recorder.CollectCount;
        Subject.Subject.InvokeSubjects<ICollectionEventListener>(listener => listener.OnGetCollectionCount(count, total));
        return ZelqConstants.Success;
    }

    /// <summary>A count beyond the end stays on the last tier, which is full.</summary>
    public virtual int GetTierIndex(int collectCount, out int collectCountOnCurrentTier)
    {
        collectCountOnCurrentTier = 0;
        if (Initializer.Tiers.LastOrDefault(tier => tier.TotalCollectsToReach <= collectCount) is not { } reached)
        {
            Debugger.Assert(false, $"현재 티어가 없을 수 없습니다. 확인해주세요. (collectCount: {collectCount})");
            return 0;
        }
        // With tiers beginning at 0, 10 and 30, a count of 15 is 5 into tier 1. A count of 99 is
        // clamped to the 30 that tier 2 takes.
        collectCountOnCurrentTier = Math.Clamp(collectCount - reached.TotalCollectsToReach, 0, reached.collectCount);
        return reached.Index;
    }

    public virtual int GetCurrentTierIndex(out int collectCountOnCurrentTier) =>
        GetTierIndex(GetTotalCollectCount(), out collectCountOnCurrentTier);

    /// <summary>
    /// Reaching the sum exactly is enough, and with no tiers at all this is true from the start.
    /// </summary>
    public virtual bool IsClearAll() => GetTotalCollectCount() >= Initializer.Tiers.Sum(tier => tier.collectCount);

    public virtual int ResetRecords()
    {
        Recorder.Reset();
        SeasonManager.ResetAllSeasonRecord();
        return ZelqConstants.Success;
    }
}

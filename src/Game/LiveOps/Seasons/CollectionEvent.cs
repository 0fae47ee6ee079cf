using SeasonalEvent;

namespace ZelqModule.CollectionEvent;

/// <summary>One step of a reward track.</summary>
public abstract class Tier
{
    /// <summary>What it takes to clear it.</summary>
    public int collectCount;

    public int Index { get; internal set; }

    /// <summary>The count at which it begins.</summary>
    public int TotalCollectsToReach { get; internal set; }

    public abstract IEnumerable<IRewardInfo> RewardInfos { get; }
}

public class CollectionRewardInfo : IRewardInfo
{
    public string name = "";
    public int countOrMinutes;

    public string Name => name;
    public int CountOrMinutes => countOrMinutes;
}

public interface ICollectionEventInitializer : ISeasonInitializer
{
    string EventName { get; }
    int UnlockLevelIndex { get; }

    /// <summary>The same objects in the same order, every time.</summary>
    IEnumerable<Tier> Tiers { get; }
}

public interface ICollectionEventListener : ISubjectEvent
{
    void OnGetCollectionCount(int gainCount, int totalCount);
}

/// <summary>Keeps the count, which every change of season sets back to 0. Events that share a store share the count.</summary>
public class CollectionEventRecorder(IRecorder recorder) : ISeasonalEventListener
{
    internal const string CountKey = "CollectionEvent_CollectCount";

    public IRecorder Recorder { get; } = recorder;

    public virtual int CollectCount
    {
        get => Math.Max(0, Recorder.Get(CountKey, 0));
        set => Recorder.Set(CountKey, Math.Max(0, value));
    }

    public virtual void OnActivateSeason(int seasonIndex) => CollectCount = 0;

    public virtual void OnFinalizeSeason(int seasonIndex) => CollectCount = 0;

    public virtual void OnResetSeason(int seasonIndex) => CollectCount = 0;

    public virtual void OnResetAllSeasons() => CollectCount = 0;

    public virtual int Reset()
    {
        CollectCount = 0;
        return ZelqConstants.Success;
    }
}

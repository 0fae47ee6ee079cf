namespace SeasonalEvent;

/// <summary>Keeps the last season that the player joined and the last that was settled; -1 for none.</summary>
/// <param name="key">The name of the event.</param>
public class SeasonRecorder(string key, IRecorder recorder)
{
    int LastActive
    {
        get => recorder.Get(key + "_LastActiveSeasonIndex", -1);
        set => Store(key + "_LastActiveSeasonIndex", value);
    }

    int LastFinalized
    {
        get => recorder.Get(key + "_LastFinalizedSeasonIndex", -1);
        set => Store(key + "_LastFinalizedSeasonIndex", value);
    }

    public int GetLastActiveSeason() => LastActive;

    public bool GetActivated(int seasonIndex) => LastActive >= seasonIndex;

    public bool GetFinalized(int seasonIndex) => LastFinalized >= seasonIndex;

    public void Activate(int seasonIndex) => LastActive = Math.Max(LastActive, seasonIndex);

    public void Finalize(int seasonIndex) => LastFinalized = Math.Max(LastFinalized, seasonIndex);

    /// <summary>Joins a season; all before it count as settled.</summary>
    public void SetLastSeason(int seasonIndex) => (LastActive, LastFinalized) = (seasonIndex, seasonIndex - 1);

    public void Reset(int seasonIndex) => (LastActive, LastFinalized) = (seasonIndex - 1, -1);

    public void ResetAll() => (LastActive, LastFinalized) = (-1, -1);

    void Store(string name, int value)
    {
        recorder.Set(name, value);
        recorder.SaveAll();
    }
}

using Newtonsoft.Json;

namespace Orbolo;

/// <summary>What is saved of Blast Mine: the joined round, today's progress and the tiers.</summary>
[NonTryCatchable]
public class BlastMineUserData : RivalRoundUserData
{
    /// <summary>Empty while no round is joined.</summary>
    [JsonProperty(Order = -5)] public string? roundKey = "";

    public long roundEndUtcTicks;
    public int currentStage = 1, attemptNo = 1;
    public bool todayFinished;
    public int bestRankTodayS1, bestRankTodayS2, bestRankTodayS3;

    /// <summary>Day keys: of the day that the progress belongs to, and of the last one whose end was logged.</summary>
    public string? lastActiveDateUtc = "", eventInfoEndedSeason = "";
    public int tierS1 = 1, tierS2 = 1, tierS3 = 1;

    [JsonIgnore]
    public DateTime roundEndUtc
    {
        get => roundEndUtcTicks >= 1 && roundEndUtcTicks <= DateTime.MaxValue.Ticks ? new(roundEndUtcTicks, DateTimeKind.Utc) : default;
        set => roundEndUtcTicks = value.Ticks;
    }

    internal bool WasPlayedToday() =>
        todayFinished || currentStage > 1 || attemptNo > 1 || bestRankTodayS1 > 0 || bestRankTodayS2 > 0 || bestRankTodayS3 > 0;

    internal void LeaveRound()
    {
        roundKey = dummyBlob = "";
        roundEndUtcTicks = score = 0;
    }
}

/// <summary>Hands a board's saved text to whoever keeps it.</summary>
[NonTryCatchable]
public sealed class BlastMineStorage(Action<string, string>? save, Func<string, string?>? load, Action<string>? delete) : ILocalDummyStorage
{
    public void Save(string eventKey, string json) => save?.Invoke(eventKey, json);

    public string? Load(string eventKey) => load?.Invoke(eventKey);

    public void Delete(string eventKey) => delete?.Invoke(eventKey);
}

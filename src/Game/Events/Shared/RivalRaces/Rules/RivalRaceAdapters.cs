namespace Orbolo;

/// <summary>Tells a board of rivals about its round and its player.</summary>
[NonTryCatchable]
public sealed class RivalRaceHost(Func<int>? scoreGetter, Func<int>? tierGetter, DateTime startUtc, DateTime endUtc, string? userId)
    : ILocalDummyHost
{
    public DateTime EventStartUtc => startUtc;

    public DateTime EventEndUtc => endUtc;

    public int CurrentTier => tierGetter?.Invoke() ?? 0;

    public string? UserId => userId;

    public int GetPlayerScore() => scoreGetter?.Invoke() ?? 0;
}

/// <summary>Keeps a board's saved text inside the race's record, with which it goes to the cloud.</summary>
[NonTryCatchable]
sealed class RivalRaceStorage(RivalRaceManager owner) : ILocalDummyStorage
{
    public void Save(string eventKey, string json) => owner.SaveDummyBlob(eventKey, json);

    public string? Load(string eventKey) => owner.LoadDummyBlob(eventKey);

    public void Delete(string eventKey) => owner.DeleteDummyBlob(eventKey);
}

/// <summary>The better the player stands, the fewer rivals pass him at once.</summary>
[NonTryCatchable]
public sealed class RivalRaceOvertakePolicy : IOvertakePolicy
{
    /// <summary>Nobody passes in the next slot: the player has just won a level.</summary>
    public bool SuppressOnce;

    public static int PeekAllowedOvertakeCount(int playerRank) => playerRank switch { <= 12 => 1, <= 25 => 2, _ => 3 };

    public int GetAllowedOvertakeCount(in OvertakeContext ctx)
    {
        var allowed = SuppressOnce ? 0 : PeekAllowedOvertakeCount(ctx.PlayerRank);
        SuppressOnce = false;
        return allowed;
    }
}

public sealed class RivalRaceRuleSet(IOvertakePolicy overtake) : LocalDummyRuleSet
{
    public override IOvertakePolicy Overtake => overtake;
}

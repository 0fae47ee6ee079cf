namespace Orbolo;

/// <summary>Closed.</summary>
public static class TeamBattleHelper
{
    public static TeamBattleEventDataHandler EventDataHandler { get; } = new();
}

public sealed class TeamBattleEventDataHandler
{
    public Task<ZelqResult> AddPointAsync(int point, CancellationToken alive = default) => Task.FromResult(ZelqResult.Success);
}

namespace Orbolo;

/// <summary>The store has granted nothing.</summary>
public static class GooglePlayConsumableReward
{
    public static ZelqResult Initialize() => ZelqResult.Success;
    public static Task<ZelqResult> RequestPendingAsync() => Task.FromResult(ZelqResult.Success);
}

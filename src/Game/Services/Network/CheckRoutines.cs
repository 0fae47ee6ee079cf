namespace ZelqModule.Network;

/// <summary>Some devices don't let programs send pings.</summary>
public sealed class PingCheckRoutine(
    string hostName, byte maxTryCount, float tryInterval, float reachableInterval, int key, Action<bool> callback)
    : CheckRoutine(maxTryCount, tryInterval, reachableInterval, key, callback)
{
    const float TimeOutSec = 15;

    protected override async Task<bool> Check() => await WebRequestHelper.CheckPing(hostName, TimeOutSec) != -1;
}

/// <summary>Any answer will do, also one with an error status.</summary>
public sealed class HeadCheckRoutine(
    string url, byte maxTryCount, float tryInterval, float reachableInterval, int key, Action<bool> callback)
    : CheckRoutine(maxTryCount, tryInterval, reachableInterval, key, callback)
{
    const float TimeOutSec = 15;

    protected override async Task<bool> Check() => await WebRequestHelper.Head(url, TimeOutSec) is ({ isNetworkError: false }, _);
}

/// <summary>Believes what the device says of its network.</summary>
public sealed class EngineDefaultCheckRoutine(byte maxTryCount, float tryInterval, float reachableInterval, int key, Action<bool> callback)
    : CheckRoutine(maxTryCount, tryInterval, reachableInterval, key, callback)
{
    protected override Task<bool> Check() => Task.FromResult(Reachability.IsOnline);
}

namespace ZelqModule.Network;

/// <summary>Any number of checks, each with a key and a callback of its own.</summary>
public static class NetworkChecker
{
    static readonly List<CheckRoutine> routineList = [];
    static int nextKey;

    [Obsolete("Some devices don't let programs send pings; use AddCheckerWithHttpHead.")]
    public static int AddCheckerWithPing(
        string targetDomain, byte maxTryCount, float tryInterval, float reachableInterval, Action<bool> callback) =>
        Add(new PingCheckRoutine(targetDomain, maxTryCount, tryInterval, reachableInterval, ++nextKey, callback));

    public static int AddCheckerWithHttpHead(
        string targetUrl, byte maxTryCount, float tryInterval, float reachableInterval, Action<bool> callback) =>
        Add(new HeadCheckRoutine(targetUrl, maxTryCount, tryInterval, reachableInterval, ++nextKey, callback));

    public static int AddCheckerWithEngineDefault(byte maxTryCount, float tryInterval, float reachableInterval, Action<bool> callback) =>
        Add(new EngineDefaultCheckRoutine(maxTryCount, tryInterval, reachableInterval, ++nextKey, callback));

    static int Add(CheckRoutine routine)
    {
        routineList.Add(routine);
        return routine.key;
    }

    public static int RemoveChecker(int key)
    {
        if (routineList.Find(routine => routine.key == key) is not { } routine)
            return ZelqConstants.Success;
        routine.StopUpdateLoop();
        routineList.Remove(routine);
        return ZelqConstants.Success;
    }
}

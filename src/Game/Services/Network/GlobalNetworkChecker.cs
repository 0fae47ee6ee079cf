namespace ZelqModule.Network;

/// <summary>The one state of the network that features listen to.</summary>
public static class GlobalNetworkChecker
{
    const int GlobalKey = -1;

    static CheckRoutine? routine;
    static bool isReceived;

    /// <summary>Without the immediate call of <see cref="OnNetworkStateChanged"/>.</summary>
    public static event Action<bool>? onNetworkStateChanged;

    /// <summary>The state told last; false before there is one.</summary>
    public static bool IsReachable { get; private set; }

    /// <summary>Who subscribes after a state was told hears it at once.</summary>
    public static event Action<bool> OnNetworkStateChanged
    {
        add
        {
            onNetworkStateChanged += value;
            if (isReceived)
                value(IsReachable);
        }
        remove => onNetworkStateChanged -= value;
    }

    public static int SetCheckerWithHttpHead(string targetUrl, byte maxTryCount, float tryInterval, float reachableInterval) =>
        Replace(() => new HeadCheckRoutine(targetUrl, maxTryCount, tryInterval, reachableInterval, GlobalKey, NetworkStateChanged));

    public static int SetCheckerWithEngineDefault(byte maxTryCount, float tryInterval, float reachableInterval) =>
        Replace(() => new EngineDefaultCheckRoutine(maxTryCount, tryInterval, reachableInterval, GlobalKey, NetworkStateChanged));

    static int Replace(Func<CheckRoutine> make)
    {
        routine?.StopUpdateLoop();
        routine = make();
        return ZelqConstants.Success;
    }

    [MustBeVoid]
    static void NetworkStateChanged(bool isReachable)
    {
        IsReachable = isReachable;
        isReceived = true;
        onNetworkStateChanged?.Invoke(isReachable);
    }
}

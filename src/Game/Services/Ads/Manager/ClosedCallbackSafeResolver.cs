namespace ZelqPlatform.Promotion;

/// <summary>
/// Some networks never say that their ad was closed. If none has a while after the player came back, this says it for them.
/// </summary>
public abstract class ClosedCallbackSafeResolver<TSelf, TResult> : Singleton<TSelf>, IApplicationEventListener
    where TSelf : ClosedCallbackSafeResolver<TSelf, TResult>, new()
{
    static readonly string CLASS_NAME = typeof(TSelf).Name;

    Action<TResult>? cachedCallback;
    bool registered;
    float delay;
    TResult result = default!;

    public int callbackOrder => 0;

    /// <param name="result">What is assumed when no close comes.</param>
    /// <param name="delay">Seconds after the return.</param>
    public static int SetCallback(Action<TResult>? callback, TResult result, float delay)
    {
        ClosedCallbackSafeResolver<TSelf, TResult> self = Instance;
        if (self.registered)
            return Refusal.Fail($"{CLASS_NAME}.SetCallback already registered");

        Log($"SetCallback registered, delay:{delay}f");
        Assertion.Check(self.cachedCallback is null, $"{CLASS_NAME}.SetCallback _cachedCallback already registered");
        self.cachedCallback = callback;
        self.result = result;
        self.delay = delay;
        return self.Register();
    }

    /// <summary>The real close has come.</summary>
    public static int SetResolved()
    {
        ClosedCallbackSafeResolver<TSelf, TResult> self = Instance;
        Log("SetResolved");
        self.cachedCallback = null;
        return self.registered ? self.UnRegister() : ZelqConstants.Success;
    }

    public void HandleAppPause(bool paused)
    {
        Log($"OnApplicationPause paused:{paused}");
        if (paused)
            return;
        Resolve().Forget();
        UnRegister();
    }

    static int Log(string msg) => ZelqLogger.Log($"{CLASS_NAME}.{msg}");

    int Register()
    {
        Log("Register");
        registered = true;
        return ApplicationEventHelper.AddListener(this);
    }

    int UnRegister()
    {
        Log("UnRegister");
        registered = false;
        return ApplicationEventHelper.RemoveListener(this);
    }

    /// <summary>An ad that has begun meanwhile has registered anew, and is left to its own return.</summary>
    [SkipExecTimeCheck]
    async Task<int> Resolve()
    {
        Log("Resolve wait");
        var waiting = cachedCallback;
        var deadline = Time.Now + delay;
        await Wait.Until(() => !ReferenceEquals(cachedCallback, waiting) || Time.Now >= deadline);
        Log("Resolve wait done");
        if (!ReferenceEquals(cachedCallback, waiting))
            return ZelqConstants.Success;
        cachedCallback = null;
        waiting?.Invoke(result);
        return ZelqConstants.Success;
    }
}

public sealed class AdManagerInterstitialClosedCallbackSafeResolver
    : ClosedCallbackSafeResolver<AdManagerInterstitialClosedCallbackSafeResolver, Interstitial.Result>;

public sealed class AdManagerVideoClosedCallbackSafeResolver
    : ClosedCallbackSafeResolver<AdManagerVideoClosedCallbackSafeResolver, Video.Result>;

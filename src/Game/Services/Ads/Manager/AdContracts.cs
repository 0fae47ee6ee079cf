namespace ZelqPlatform.Promotion;

/// <summary>The kinds of ad that are to run, as bits.</summary>
public static class AdManagerMode
{
    public const int Banner = 1, Interstitial = 16, Video = 256;
    internal const int All = Banner | Interstitial | Video;
}

public enum MediationInitTiming { Awake = 0, Start = 1 }

public enum AdSize
{
    None = 0,
    Banner = 1,
    MediumRectangle = 2,
    IABBanner = 3,
    Leaderboard = 4,
    SmartBanner = 5,
    AdaptiveBanner = 6,
}

/// <summary>What the manager needs of an ad network beyond its ads.</summary>
public interface IMediationHelper
{
    int Initialize();

    int SetAdsMuted(bool muted);

    int GetBannerHeightInPixel(AdSize adSize);
}

/// <summary>A network that can find that it has no ads for this device.</summary>
public interface IMediationUnavailableReporter
{
    event Action<string> OnUnavailable;
}

/// <summary>The callbacks of a banner.</summary>
public sealed class AdManagerCallbackListener
{
    public Action<bool>? OnAdLoad;
    public Action? OnAdShown;
    public Action<bool>? OnAdClosed, OnRewarded;
}

public sealed class AdManagerInterstitialCallbackListener
{
    public Action<bool>? OnAdLoad;
    public Action? OnAdShown;
    public Action<Interstitial.Result>? OnAdClosed;
}

public sealed class AdManagerVideoCallbackListener
{
    public Action<bool>? OnAdLoad;
    public Action? OnAdShown;
    public Action<bool>? OnAdClosed;
    public Action<Video.Result>? OnRewarded;
}

/// <summary>A log whose lines others can listen to.</summary>
public static class PromotionLog
{
    public static Action<string>? LogVerboseAction, LogWarningAction, LogErrorAction;

    public static int Verbose(string message)
    {
        LogVerboseAction?.Invoke(message);
        return ZelqLogger.Log(message);
    }

    public static int Warning(string message)
    {
        LogWarningAction?.Invoke(message);
        return ZelqLogger.LogWarning(message);
    }

    public static int Error(string message)
    {
        LogErrorAction?.Invoke(message);
        return ZelqLogger.LogWarning(message);
    }

    public static int Assert(bool b, string message) => Assertion.Check(b, message);
}

/// <summary>Ways to end an operation of the ads with a line in the log.</summary>
[NonTryCatchable]
static class Refusal
{
    internal static int Fail(string message)
    {
        ZelqLogger.Log(message);
        return ZelqConstants.Fail;
    }

    internal static int Warn(string message, int result = ZelqConstants.Fail)
    {
        ZelqLogger.LogWarning(message);
        return result;
    }

    internal static bool No(string message)
    {
        ZelqLogger.Log(message);
        return false;
    }
}

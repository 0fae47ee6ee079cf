/*
 * Gives the manager one shape for reward videos and adds the player's daily limit to it. Create
 * validates as Interstitial does, has a CreateInstance handler build the object and then sets its
 * zoneId; a subclass supplies loading and showing. The two status methods read videoLimitManager
 * into a snapshot, for which AdManager.Instance must exist because the limit comes from there.
 */
namespace ZelqPlatform.Promotion;

/// <summary>An ad that the player watches for a reward, whatever network serves it.</summary>
public abstract class Video
{
    public enum Result
    {
        COMPLETE_SHOW = 0,
        USER_CANCELED = 1,
        SHOW_FAILED = 2,
        NOT_POSSIBLE_TO_SHOW = 3,
        LOAD_TIMEOUT = 4,
        DAILY_LIMIT_REACHED = 5,
    }

    public enum Status { None = 0, Init = 1, Loading = 2, Loaded = 3, Show = 4 }

    public enum AdShowStatus { SHOWABLE = 0, DAILY_LIMIT_REACHED = 1, NOT_SHOWABLE = 2 }

    /// <summary>How the player stands with the day's limit.</summary>
    public struct AdShowStatusResult
    {
        /// <summary>
        /// These are copies from the moment of the snapshot and don't follow later views.
        /// </summary>
        public int todayAdExposureCount, maxAdExposureCount;
        public AdShowStatus adShowStatus;
        public TimeSpan timeToNextAdReset;

        /// <summary>
        /// Equality is enough: 5 of 5 is reached, and a limit of 0 is reached at once.
        /// </summary>
        public readonly bool IsVideoExposureLimitReached => todayAdExposureCount >= maxAdExposureCount;
    }

    public delegate Video? CreateInstanceEvent(string stype, string key1, string[] pID);

    const string TAG = "Video";

    /// <summary>
    /// Handlers of OnVideoShowSuccess belong to this one video's manager, although the count it
    /// reports is shared.
    /// </summary>
    public readonly VideoLimitManager videoLimitManager = new();

    /// <summary>Its ad key.</summary>
    public string zoneId = "";

    /// <summary>Counts from 1.</summary>
    public int videoNumber;

    protected readonly AdManagerVideoCallbackListener admanagerCallback = new();

    /// <summary>Where a network offers to make one.</summary>
    public static event CreateInstanceEvent? CreateInstance;

    public AdManager.AdType AdType => AdManager.AdType.VIDEO;

    public bool IsLoadable => IsLoadableImpl();

    public bool IsAvailable => IsAvailableImpl();

    public static Video? Create(string? stype, string? key1, string[]? pID)
    {
        if (!Interstitial.IsWholeOrder(stype, key1, pID))
            return null;

        var video = CreateInstance?.Invoke(stype!, key1!, pID!);
        if (Assertion.Fails(video is not null, "Fail - UnknownType " + stype))
            return null;
        // Set only after the handler returns, so a subclass's constructor still sees the empty
        // zoneId.
        video.zoneId = key1!;
        ZelqLogger.Log($"{TAG} :: {stype}:{key1}] Video.Create Done");
        return video;
    }

    public bool IsLoaded() => IsLoadedImpl();

    /// <summary>
    /// Starts from NOT_SHOWABLE, so any other status has to be set on purpose.
    /// </summary>
    public AdShowStatusResult SetDefaultAdShowStatusResult() => new()
    {
        todayAdExposureCount = videoLimitManager.TodayVideoExposureCount,
        maxAdExposureCount = videoLimitManager.DailyAdViewLimit,
        adShowStatus = AdShowStatus.NOT_SHOWABLE,
        timeToNextAdReset = videoLimitManager.GetTimeRemainingUntilMidnight(),
    };

    /// <summary>
    /// Copies the snapshot with only the status replaced; the count isn't compared here.
    /// </summary>
    public AdShowStatusResult GetAdShowStatusResult() =>
        SetDefaultAdShowStatusResult() with { adShowStatus = AdShowStatus.DAILY_LIMIT_REACHED };

    public abstract int Destroy();

    public abstract int Initialize();

    public abstract int Load(Action<bool>? onLoaded);

    public abstract int Show(string zone, Action? onShown, Action<Result>? onClosed);

    public abstract string? GetNetworkAdapterName();

    protected static int RegisterClosedCallbackSafeResolver(Action<Result>? onClosed, Result result, float delay) =>
        AdManagerVideoClosedCallbackSafeResolver.SetCallback(onClosed, result, delay);

    protected abstract bool IsLoadedImpl();

    protected abstract bool IsLoadableImpl();

    protected abstract bool IsAvailableImpl();
}

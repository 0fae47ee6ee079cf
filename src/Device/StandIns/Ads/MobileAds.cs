/*
 * Plays the part of an ad network and holds what its ads share. Calls are recorded in StandIn, and
 * those that owe the game something answer through it. Load is the common way for banners,
 * rewarded ads and break ads, and it alone decides whether a load succeeds. Trouble and Earning
 * are static and also read by the ads while they are shown, so a value that a test sets stays
 * until it is set again.
 */
namespace Orbolo.Device.Ads;

/// <summary>What a test can make an ad do. A player only ever meets the first.</summary>
public enum AdTrouble { None, FailsToLoad, FailsToShow, NeverCloses, RewardsAfterClose, IsClicked }

public enum AdapterState { NotReady = 0, Ready = 1 }

public sealed record AdapterStatus(AdapterState State, string Description, int Latency);

public sealed record InitializationStatus(IReadOnlyDictionary<string, AdapterStatus> Adapters);

public sealed record RequestConfiguration(bool TagForChildDirectedTreatment, string MaxAdContentRating);

public sealed record AdRequest(Dictionary<string, string> Extras);

public sealed record AdError(int Code, string? Message);

public enum PrecisionType { Unknown = 0, Estimated = 1, PublisherProvided = 2, Precise = 3 }

/// <param name="Value">Millionths of the currency.</param>
public sealed record AdValue(long Value = 0, PrecisionType Precision = PrecisionType.Unknown, string? CurrencyCode = null);

public sealed record AdapterResponseInfo(
    string AdSourceId, string AdSourceName, string AdapterClassName, string AdSourceInstanceId, string AdSourceInstanceName,
    long LatencyMillis);

public sealed record ResponseInfo(string? ResponseId, string? MediationAdapterClassName, AdapterResponseInfo? LoadedAdapter);

/// <summary>The ad network. Its ads are tips on play, load at once and earn nothing.</summary>
public static class MobileAds
{
    const string Adapter = "StandIn";

    /// <summary>
    /// Numbers the successful loads of all ad types together, which keeps their response ids apart.
    /// </summary>
    static int responses;

    /// <summary>
    /// Banners and full-screen ads use this one too, so its Fails makes the loads of every type
    /// fail.
    /// </summary>
    public static StandIn StandIn { get; } = new();

    public static AdTrouble Trouble { get; set; }

    /// <summary>What each shown ad earns.</summary>
    public static AdValue Earning { get; set; } = new(0, PrecisionType.Precise, "USD");

    public static void Initialize(Action<InitializationStatus> completed)
    {
        StandIn.Record(nameof(Initialize));
        // Reports one adapter as ready, whatever Trouble and Fails say; these count only for
        // loading and showing.
        StandIn.Answer(() => completed(
            new(new Dictionary<string, AdapterStatus> { [Adapter] = new(AdapterState.Ready, "Tips on play", 0) })));
    }

    public static void RaiseAdEventsOnMainThread(bool isOn) => StandIn.Record(nameof(RaiseAdEventsOnMainThread), isOn);

    /// <summary>
    /// The configuration is recorded and has no influence on what Load answers.
    /// </summary>
    public static void SetRequestConfiguration(RequestConfiguration configuration) =>
        StandIn.Record(nameof(SetRequestConfiguration), configuration);

    public static void SetiOSAppPauseOnBackground(bool isOn) => StandIn.Record(nameof(SetiOSAppPauseOnBackground), isOn);

    public static void SetApplicationVolume(float volume) => StandIn.Record(nameof(SetApplicationVolume), volume);

    public static void SetApplicationMuted(bool isMuted) => StandIn.Record(nameof(SetApplicationMuted), isMuted);

    /// <summary>Runs on the main thread in a later frame.</summary>
    public static void ExecuteInUpdate(Action action) => Later(action).Forget();

    /// <summary>Answers a load with the ad's details, or with an error.</summary>
    internal static void Load(string call, string adUnitId, AdRequest? request, Action<ResponseInfo?, AdError?> done)
    {
        StandIn.Record(call, adUnitId, request);
        StandIn.Answer(() =>
        {
            // Both switches are read when the answer runs, not when the load is asked for. Details
            // and error exclude each other: one is null. Only a success raises the counter, so
            // success, failure, success give tip-1 and tip-2.
            if (StandIn.Fails || Trouble == AdTrouble.FailsToLoad)
                done(null, new(3, "No fill."));
            else
                done(new($"tip-{++responses}", Adapter, new("0", Adapter, Adapter, "0", "Tips on play", 0)), null);
        });
    }

    /// <summary>
    /// Switches first, because the caller may be on another thread, and then waits a frame, so the
    /// action doesn't run inside the call of ExecuteInUpdate. What the action throws ends in the
    /// task that was handed to Forget.
    /// </summary>
    static async Task Later(Action action)
    {
        await MainThread.Switch();
        await Wait.NextFrame();
        action();
    }
}

/*
 * Has no ads to show: the check for an ad that ended wrongly is complete as soon as it starts, and
 * stopping it does nothing.
 */
namespace Orbolo;

/// <summary>Ads between pages; there are none.</summary>
public static class InterstitialAd
{
    public static TaskCompletionSource<Interstitial.Result>? InterstitialCompletionSource { get; set; }

    public static Task StartCheckInterstitialWrongEndAsync() => Task.CompletedTask;

    public static void StopCheckWrongEnd()
    {
    }
}

public static class Interstitial
{
    public enum Result { CLICKED, CLOSED, SHOW_FAILED, NOT_POSSIBLE_TO_SHOW, NOT_LOADED }
}

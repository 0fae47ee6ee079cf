/*
 * Plays the part of an ad that covers the game. A static Load hands out the ad object, and its
 * Show starts Play, which reports opening and impression, covers the game through Outside.Cover
 * and waits for the answer. From that answer it decides on reward and payment, and then it reports
 * the closing. MobileAds.Trouble, read once per showing, changes single steps of this path. An ad
 * can be shown once; another Show leads to the failure event.
 */
namespace Orbolo.Device.Ads;

/// <summary>An ad that covers the game, once. After <see cref="Destroy"/> it raises nothing more.</summary>
public abstract class FullScreenAd(ResponseInfo response, float seconds)
{
    /// <summary>The game hears that the ad has opened before it is paused.</summary>
    const int OpeningFrames = 3;
    const float LateRewardSeconds = 0.2f;

    bool isUsed, isDestroyed;

    public event Action? OnAdClicked, OnAdFullScreenContentOpened, OnAdFullScreenContentClosed, OnAdImpressionRecorded;

    public event Action<AdError?>? OnAdFullScreenContentFailed;

    public event Action<AdValue?>? OnAdPaid;

    public ResponseInfo? GetResponseInfo() => response;

    public bool CanShowAd() => !isUsed && !isDestroyed;

    public void Destroy() => isDestroyed = true;

    /// <param name="reward">Null for an ad that has none.</param>
    private protected async Task Play(Action? reward)
    {
        MobileAds.StandIn.Record("Show", GetType().Name);
        // Must stand before isUsed is set, or every ad would fail. A change of Trouble while the
        // ad runs has no effect on it.
        var trouble = CanShowAd() ? MobileAds.Trouble : AdTrouble.FailsToShow;
        isUsed = true;
        await Wait.NextFrame();
        if (trouble == AdTrouble.FailsToShow)
        {
            Raise(() => OnAdFullScreenContentFailed?.Invoke(new(0, "The ad can't be shown.")));
            return;
        }
        OnAdFullScreenContentOpened?.Invoke();
        OnAdImpressionRecorded?.Invoke();
        await Wait.Frames(OpeningFrames);
        var answer = await Outside.Cover(new(QuestionKind.Ad, "", "", [], [])
        {
            Tag = SheetTexts.Get("Stand-in, not a real ad"),
            Seconds = seconds,
            IsRewarded = reward is not null,
        });

        // A video that was closed early is neither rewarded nor paid for: the game takes either for a full view.
        var earns = reward is null || answer.Button == 0;
        if (trouble == AdTrouble.IsClicked)
            Raise(() => OnAdClicked?.Invoke());
        // Reward and payment normally come before the closing event; with RewardsAfterClose they
        // follow it by at least 0.2 seconds. An ad without a reward is paid for whatever the
        // answer is, a rewarded one only for button 0.
        if (earns && trouble != AdTrouble.RewardsAfterClose)
            Earn(reward);
        if (trouble != AdTrouble.NeverCloses)
            Raise(() => OnAdFullScreenContentClosed?.Invoke());
        if (!earns || trouble != AdTrouble.RewardsAfterClose)
            return;
        await Wait.UnscaledSeconds(LateRewardSeconds);
        Earn(reward);
    }

    /// <summary>
    /// Reward and payment share one answer, the reward first, so an ad destroyed before it runs
    /// brings neither.
    /// </summary>
    void Earn(Action? reward) => Raise(() =>
    {
        reward?.Invoke();
        OnAdPaid?.Invoke(MobileAds.Earning);
    });

    /// <summary>
    /// Looks at isDestroyed when the answer runs, so a Destroy after the event was queued still
    /// holds it back.
    /// </summary>
    void Raise(Action tell) => MobileAds.StandIn.Answer(() =>
    {
        if (!isDestroyed)
            tell();
    });
}

public sealed class RewardedAd(ResponseInfo response) : FullScreenAd(response, 3)
{
    /// <summary>
    /// On success done gets a new ad and no error, on failure null and the error.
    /// </summary>
    public static void Load(string adUnitId, AdRequest? request, Action<RewardedAd?, AdError?> done) =>
        MobileAds.Load("LoadVideo", adUnitId, request, (response, error) => done(response is null ? null : new(response), error));

    /// <summary>
    /// Returns at the first wait in Play, before any event; the game learns the rest through events
    /// and the rewarded callback.
    /// </summary>
    public void Show(Action rewarded) => Play(rewarded).Forget();
}

/// <summary>The ad between two screens.</summary>
public sealed class BreakAd(ResponseInfo response) : FullScreenAd(response, 1.5f)
{
    public static void Load(string adUnitId, AdRequest? request, Action<BreakAd?, AdError?> done) =>
        MobileAds.Load("LoadInterstitial", adUnitId, request, (response, error) => done(response is null ? null : new(response), error));

    public void Show() => Play(null).Forget();
}

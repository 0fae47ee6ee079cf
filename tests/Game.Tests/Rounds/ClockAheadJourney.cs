/*
 * Starts the game under a wrong clock, sets the clock right and checks that seasons, offers and
 * progress are as they would have been. Each test follows one pattern: note the state, Quit, move
 * Clock.UtcNow, Start, and compare after the way back. The clock moves only between Quit and the
 * next start, so the game meets the new time as it loads. Calendar gives the comparable state for
 * all rounds at once, and the local Standing functions give it for a single feature.
 */
using System.Globalization;
using Orbolo.AncientPulse;
using Orbolo.CarnivalMidway;
using Orbolo.LuckyBox;
using Orbolo.Merge;
using Orbolo.PopupExposure;
using ZelqModule.DynamicMonetization;
using ZelqPlatform.BandChest;
using ZelqPlatform.ZoziDedude.Template;

namespace Orbolo.Tests.Rounds;

/// <summary>The clock was a year ahead for a while. What is kept on the device has to find back to its calendar.</summary>
public class ClockAheadJourney : RoundEndJourney
{
    static MergeManager Game => MergeManager.Instance;

    /// <summary>
    /// Seasons that are compared by their own status, besides the timers that Calendar finds by
    /// key.
    /// </summary>
    static IEventSeasonStatus[] Entered =>
    [
        ToTheMoonSeasonStatus.Instance, CarnivalMidwaySeasonStatus.Instance, ShowdownLiveSeasonStatus.Instance,
        MoonlitHarvestSeasonStatus.Instance, BlastMineSeasonStatus.Instance,
    ];

    /// <summary>
    /// Features with these banners are left out of the dates and out of the rounds joined under the
    /// wrong clock.
    /// </summary>
    static readonly Type[] keptByServer =
    [
        typeof(VantrelRaceSceneBanner), typeof(StarRaceSceneBanner), typeof(SeasonalRushBanner), typeof(LeagueBanner),
        typeof(TeamBattleBanner), typeof(BandChestBanner),
    ];

    static IEnumerable<TimedFeature> Features => TimedFeature.All.Where(static feature => !keptByServer.Contains(feature.Banner));

    /// <summary>
    /// Features that share a date share one run, since the test joins all of them together.
    /// </summary>
    public static TheoryData<string> Dates => [.. Features.Select(static feature => feature.Date).Distinct()];

    [Theory, MemberData(nameof(Dates))]
    public void Within_a_day_every_round_and_every_offer_is_on_its_calendar_again(string date)
    {
        var now = DateTime.Parse(date, CultureInfo.InvariantCulture);
        BeginOn(now);
        Visit();
        // This is the calendar of a game that never saw a wrong clock. The next BeginOn starts
        // another game, so it has to be read before that.
        var expected = Calendar();

        BeginOn(now.AddDays(364)); // most calendars repeat every two weeks
        Dismiss();
        // The filter runs lazily: whether a banner is there is asked when the loop reaches its
        // feature, after the popups of the one before are dismissed.
        foreach (var feature in Features.Where(feature => feature.Date == date && BannerOf(feature) != null))
        {
            Open(feature);
            Join();
            Dismiss();
        }
        PlayAll();
        WinLevel();
        Dismiss();
        Quit();
        // The right time begins a day early, so that the day's return below ends on the date of
        // the expected calendar.
        Clock.UtcNow = now.AddDays(-1);
        Start();
        Dismiss();
        ComeBack(days: 1);
        Visit();

        var found = Calendar();
        // Both differences are taken as sets, so order doesn't matter. A line that changed its end
        // time appears twice, once as missing and once as found.
        string[] changes = [.. expected.Except(found).Select(line => "missing: " + line), .. found.Except(expected)];
        Assert.True(changes is [], string.Join('\n', changes));
    }

    /// <summary>The lobby also pays what the ended rounds owed, and only once.</summary>
    [Theory]
    [InlineData(364)]
    [InlineData(-364)]
    [InlineData(7)]
    [InlineData(14, 28, 70)]
    public void The_pass_and_the_fountain_go_on_where_they_stood(params int[] daysWrong)
    {
        // Each InlineData is a journey through all its wrong dates in turn, so the last case
        // starts the game at 14, 28 and 70 days before it comes home.
        Begin(new() { Level = 60, Date = "2027-03-12 12:00" });
        var now = Clock.UtcNow;
        SeasonPassManager.Instance.GainTierProgress(9, showBannerGainAnimation: false);
        Wallet.Gain("premiumpass", 1);
        CoinDashManager.CheatPurchase();
        CoinDashManager.CheatAddCleared(4);
        Assert.False(CoinDashManager.ClaimStep(0).HasError());
        Wallet.Save();
        var expected = Standing();
        int? paid = null;
        for (var time = 0; time < 2; time++)
        {
            foreach (var days in daysWrong)
            {
                Quit();
                Clock.UtcNow = now.AddDays(days);
                Start();
                Visit();
                // Without this check the test could pass with a clock that never disturbed
                // anything.
                Assert.NotEqual(expected, Standing());
            }
            Quit();
            Clock.UtcNow = now;
            Start();
            Visit();
            Assert.Equal(expected, Standing());
            // The first pass only sets paid and compares it with itself. The second must find the
            // same number of coins, so another trip may not pay again.
            Assert.Equal(paid ??= Wallet.GetItemCount("coin"), Wallet.GetItemCount("coin"));
        }

        static (int, bool, bool, int, int) Standing() => (
            SeasonPassManager.Instance.UserData.progress, SeasonPassManager.Instance.IsPremium,
            CoinDashManager.HasPurchased, CoinDashManager.ClearedCount, CoinDashManager.GetCurrentTier());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_start_with_a_wrong_clock_that_is_cut_short_ends_no_season(int times)
    {
        Begin(new() { Level = 60, Date = "2027-03-12 12:00" });
        var now = Clock.UtcNow;
        Wallet.Gain("premiumpass", 1);
        Wallet.Save();
        for (var time = 1; time <= times; time++)
        {
            // Progress adds up over the trips: 9 after the first and 18 after the second, with the
            // premium pass still there.
            SeasonPassManager.Instance.GainTierProgress(9, showBannerGainAnimation: false);
            Quit();
            Clock.UtcNow = now.AddDays(14);
            // Launch is followed by a wait for the season's timer to vanish, and the game quits at
            // that very point, before popups are dismissed or the lobby is used.
            Launch();
            WaitUntil(static () => !Preferences.Has(TimerKeys.SeasonPass), "the season's time isn't up");
            Quit();
            Clock.UtcNow = now;
            Start();
            Dismiss();
            Assert.Equal((9 * time, true), (SeasonPassManager.Instance.UserData.progress, SeasonPassManager.Instance.IsPremium));
        }
    }

    [Theory]
    [InlineData(364, 0)]
    [InlineData(-364, 0)]
    [InlineData(70, 0)]
    [InlineData(364, 4)]
    [InlineData(-364, 4)]
    public void The_merge_game_goes_on_with_its_pass(int daysWrong, int seeds)
    {
        var feature = TimedFeature.Named(nameof(MergeBanner));
        // The pass item is in the wallet from the beginning, so that hasPaidPass can show whether
        // a trip has cost the player his pass.
        Begin(new() { Level = feature.Level, Date = feature.Date, Items = { [MergeConfig.PassItemId] = 1 } });
        Dismiss();
        Open(feature);
        Join();
        Dismiss();
        Game.CompleteTutorial();
        Game.UserData.seed = seeds;
        Wallet.Save();
        var expected = Standing();
        var now = Clock.UtcNow;
        for (var time = 0; time < 2; time++)
        {
            Quit();
            Clock.UtcNow = now.AddDays(daysWrong);
            Start();
            Dismiss();
            Quit();
            Clock.UtcNow = now;
            Start();
            Dismiss();
            Assert.Equal(expected, Standing());
        }

        // The season key tells the old season from a new one that merely looks alike.
        static (bool, bool, string?, int) Standing() =>
            (Game.IsTimerRunning, Game.UserData.hasPaidPass, Game.UserData.seasonKey, Game.UserData.seed);
    }

    /// <summary>
    /// Takes part in rounds through their managers, without their pages, so that the wrong date
    /// leaves its mark on more than the features opened from the lobby.
    /// </summary>
    static void PlayAll()
    {
        ToTheMoonManager.Instance.CheckTimer();
        ToTheMoonManager.Instance.UpdateToTheMoonDataClear();
        ToTheMoonManager.Instance.UpdateToTheMoonDataFail(isForceFail: true, null).Forget();
        CarnivalMidwayManager.Instance.OnBannerTapped();
        CarnivalMidwayManager.Instance.StartEvent();
        ShowdownLiveManager.Instance.ResolveEntry();
        MoonlitHarvestManager.Instance.ResolveEntry();
        BlastMineManager.Instance.StartRound(isFromForcePopup: false, isNewJoin: true);
        AncientPulseManager.Instance.AcceptInvite(7, 0);
        WipeUpManager.Instance.ConfirmJoin(fromForcedPopup: false);
        LuckyBoxManager.Instance.MarkOpenedToday();
    }

    /// <summary>What runs, and until when.</summary>
    static string[] Calendar() =>
    [
        $"Lucky box {LuckyBoxManager.Instance.IsAvailable}",
        .. from constant in typeof(TimerKeys).GetFields()
           let key = constant.GetValue(null) as string
           where key is not null and not TimerKeys.LuckyBoxCooldown && LocalTimerManager.IsRunning(key)
           select $"{key} {LocalTimerManager.GetEndTime(key)}",
        .. from status in Entered
           select $"{status.GetType().Name} {status.IsCurrentSeasonActive} {new DateTime(status.CurrentPeriodEndUtcTicks)}",
        .. from method in Enum.GetValues<DisplayMethodType>()
           from offer in OfferService.Instance.GetOffers(method)!
           select $"{method} {offer.Template.ProductId} {offer.ExpirationDate:d}",
    ];

    /// <summary>The lobby holds some results back for a later entry of the day.</summary>
    void Visit()
    {
        // Every step of this loop is one more return to the game, as ComeBack is called without
        // any days.
        for (var entry = 0; entry < 5; entry++)
            ComeBack();
    }

    /// <summary>
    /// Seconds are dropped, so dates that differ by less than a minute begin alike.
    /// </summary>
    void BeginOn(DateTime date) => Begin(new() { Level = 152, Date = $"{date:yyyy-MM-dd HH:mm}" });
}

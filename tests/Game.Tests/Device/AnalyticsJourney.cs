using System.Collections.Concurrent;
using System.Diagnostics.Tracing;
using Orbolo.Device.Ads;

namespace Orbolo.Tests;

/// <summary>What reaches the collector, and that nothing goes anywhere else.</summary>
public class AnalyticsJourney : Journey
{
    /// <summary>Hears of every connection and every look-up of a name in this process.</summary>
    sealed class Wiretap : EventListener
    {
        /// <summary>
        /// Events arrive on the thread that causes them, so the queue has to bear several writers.
        /// </summary>
        public ConcurrentQueue<string> Heard { get; } = new();

        /// <summary>
        /// The runtime also calls this for sources that exist already, and does so from the base
        /// constructor. Heard is ready by then, because initializers run before that constructor.
        /// </summary>
        protected override void OnEventSourceCreated(EventSource source)
        {
            if (source.Name is "System.Net.Sockets" or "System.Net.NameResolution")
                EnableEvents(source, EventLevel.Informational);
        }

        protected override void OnEventWritten(EventWrittenEventArgs written)
        {
            // The first payload value is the address for a connection and the host name for a
            // look-up.
            if (written.EventName is "ConnectStart" or "ResolutionStart")
                Heard.Enqueue($"{written.Payload![0]}");
        }
    }

    /// <summary>Ten records leave in a second.</summary>
    List<string[]> Collected(string name)
    {
        // At ten records a second this leaves room for about 150.
        Seconds(15);
        return Server.Events(name);
    }

    [Fact]
    public void Each_play_is_reported_with_its_result_and_the_streak_before_it()
    {
        Begin(new() { Level = 12 });
        WinLevel();
        WinLevel();
        LoseLevel();

        Assert.Equal(
            [("1", "-1_3", ""), ("1", "-1_3", ""), ("0", "-1_-1", "use_all_moves")],
            Collected("Clearinfo").Select(v => (v[0], v[3], v[8])));
        // The last value is the streak before the play: 0 for the first win, 1 for the second, and
        // 2 for the lost level.
        Assert.Equal([("12", "1", "0"), ("13", "1", "1"), ("14", "0", "2")], Server.Events("WinStreak").Select(v => (v[1], v[3], v[4])));
    }

    [Fact]
    public void A_play_that_ended_in_the_background_is_reported_once_when_the_next_begins()
    {
        Begin(new() { Level = 12 });
        // One shot makes it a play worth reporting. The level is then cut off without a result, so
        // its record has -1 where a win has 1 and a loss 0.
        Shoot(1);
        Restart();
        StartLevel();
        var record = Assert.Single(Collected("Clearinfo"));
        Assert.Equal(("-1", "1"), (record[0], record[5].Split('_')[2]));
    }

    [Fact]
    public void A_purchase_and_its_goods_share_one_transaction()
    {
        Begin(new() { Level = 12, Coins = 50, Language = "de-DE" });
        Await(StandInJourney.BuyCoins());
        var records = Collected("Tillow");
        var bought = Assert.Single(records, v => v[1] == "Buy");
        var earned = Assert.Single(records, v => v[1] == "Earn_iap");
        Assert.Equal((bought[0], "coin", $"{Wallet.GetItemCount("coin")}", "1"), (earned[0], earned[4], earned[7], earned[8]));
        // The price needs a dot and two decimals, although the player's language is German, which
        // writes a comma.
        Assert.Matches(@"^\d+\.\d\d$", bought[6]);
    }

    [Fact]
    public void A_video_that_is_passed_over_and_one_that_is_watched_after_another_has_failed_are_reported()
    {
        Begin(new() { Level = 30 });
        LoseLevel();
        Dismiss();
        Scene.ShowPopup(FreeCoinsPopupHandler.TemplateName, How.ICON_TOUCH);
        // The first video fails to show and the second works, so the same popup has to allow
        // another try after a failure.
        foreach (var trouble in (AdTrouble[])[AdTrouble.FailsToShow, AdTrouble.None])
        {
            DismissUntil<FreeCoinsPopupHandler>();
            MobileAds.Trouble = trouble;
            Tap("Watch");
            Seconds(8);
        }
        var records = Collected("Chanceinfo").Where(static v => v[3] is "fail" or "daily_freecoins");
        Assert.Equal(["chance fail fail", "reward fail daily_freecoins", "reward success daily_freecoins"],
            records.Select(static v => $"{v[0]} {v[1]} {v[3]}"));
    }

    [Fact]
    public void A_purchase_is_reported_with_the_level_that_was_played_last()
    {
        Begin(new() { Level = 12 });
        WinLevel();
        Dismiss();
        Await(StandInJourney.BuyCoins());
        // The win has moved the player on from level 12, but the purchase must still name the
        // level played last.
        Assert.Contains(Collected("purchase"), static v => v[0] == "try" && v[2].Contains("/12@"));
    }

    [Theory]
    [InlineData("de-DE", 0)]
    [InlineData("en-US", 1)]
    public void Without_the_terms_nothing_is_sent_where_the_law_asks_for_consent(string language, int sent)
    {
        // Has to be set before Begin, because the notice about the terms is asked during the
        // start.
        World.Answers = static _ => new(-1);
        Begin(new() { Level = 12, Language = language });
        AnalyticsHelper.LogEvent("probe", 1.5f, null, "a&b=c");
        // Repeat gives an empty list for 0, so one line checks both rows. The null arrives as
        // empty text, and the characters & and = come through unchanged.
        Assert.Equal(Enumerable.Repeat<string[]>(["1.5", "", "a&b=c"], sent), Collected("probe"));
    }

    [Fact]
    public void An_hour_of_play_brings_a_break_every_ten_minutes_at_most_and_nothing_leaves_the_machine()
    {
        using var tap = new Wiretap();
        var breaks = new List<double>();
        // Notes the time of each break without a reward, and gives the same answer to every
        // question.
        World.Answers = question =>
        {
            if (question is { Kind: QuestionKind.Ad, IsRewarded: false })
                breaks.Add(Time.Real);
            return new(0);
        };
        Begin(new() { Level = 103 });
        for (var round = 0; round < 10; round++)
        {
            // The server is down for two of the ten rounds; breaks and play must go on regardless.
            Server.IsDown = round is 6 or 7;
            WinLevel();
            Dismiss();
            // Coarser frames carry the six idle minutes in 1440 steps. The normal step is set back
            // before the next level is played.
            FrameSeconds = .25f;
            Seconds(6 * 60);
            FrameSeconds = GameLoop.FixedSeconds;
        }

        Assert.InRange(breaks.Count, 4, 6);
        // Pairs each break with the next one, so the rule of ten minutes is checked for every gap.
        Assert.All(breaks.Zip(breaks.Skip(1)), pair => Assert.True(pair.Second - pair.First > 600));
        Assert.Empty(Server.Strays);
        Assert.Empty(tap.Heard);

        // The tap would have heard it.
        System.Net.Dns.GetHostAddresses("localhost");
        Assert.NotEmpty(tap.Heard);
    }
}

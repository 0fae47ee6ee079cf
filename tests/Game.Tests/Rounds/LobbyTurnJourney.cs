/*
 * Lets rounds end and begin while the lobby is open and checks which banners it shows. Most of the
 * work is done by Banners, which reads the lobby anew at each access, and by time moved with
 * StayOver or Pass while the game runs. The broad theory compares the lobby with the one after a
 * restart; the other tests follow single features through dates of their own.
 */
using System.Globalization;
using Orbolo.LuckyBox;
using Orbolo.TidyMart;

namespace Orbolo.Tests.Rounds;

/// <summary>The lobby stays open while rounds end and begin.</summary>
public class LobbyTurnJourney : RoundEndJourney
{
    /// <summary>
    /// Where the next round begins the moment the last one ends, both turns are one, and the second
    /// case is dropped.
    /// </summary>
    public static TheoryData<string, bool> Turns => [..
        from feature in TimedFeature.All
        from isNext in (bool[])[false, true]
        where !isNext || feature.Next != feature.End
        select (feature.ToString(), isNext)];

    /// <summary>
    /// A banner goes by the name of its parent object and a bundle by its type, which is why nameof
    /// of either serves as a key in IsShown.
    /// </summary>
    static string[] Banners =>
    [
        .. Active<BannerView>().Select(static view => view.transform.Parent!.gameObject.Name),
        .. Active<BundleButton>().Select(static button => $"{button.Type}"),
    ];

    /// <param name="isNext">He also stays until the next round begins.</param>
    [Theory, MemberData(nameof(Turns))]
    public void It_has_the_banners_of_a_new_start(string name, bool isNext)
    {
        var feature = TimedFeature.Named(name);
        Arrive(feature);
        StayOver(feature.End);
        if (isNext)
            StayOver(feature.Next);
        // Banners has to be stored before the restart, because the later access reads the new
        // lobby. The comparison includes the order.
        var open = Banners;
        Restart();
        Dismiss();
        Assert.Equal(Banners, open);
    }

    /// <summary>
    /// Each date is a minute before a turn, and two minutes pass. A null means that nothing is
    /// expected to leave or to come.
    /// </summary>
    [Theory]
    [InlineData(72, "2027-03-12 07:59", nameof(GemDigBanner), nameof(ToTheMoonBanner))]
    [InlineData(72, "2027-03-15 07:59", nameof(TidyMartBanner), nameof(WipeUpBanner))]
    [InlineData(72, "2027-03-11 23:59", null, nameof(CoinDashBanner))]
    [InlineData(72, "2027-03-14 23:59", nameof(CoinDashBanner), null)]
    [InlineData(92, "2027-03-14 23:59", nameof(BundleButtonType.WeekendBundle), null)]
    public void A_banner_leaves_with_its_round_and_the_next_one_comes(int level, string date, string? ending, string? beginning)
    {
        Begin(new() { Level = level, Date = date });
        Assert.True(ending is null || IsShown(ending));
        Assert.False(IsShown(beginning));
        Pass(minutes: 2);
        Seconds(5);
        Assert.False(IsShown(ending));
        Assert.True(beginning is null || IsShown(beginning));
    }

    [Fact]
    public void The_lucky_box_wakes_after_its_wait_and_returns_at_midnight()
    {
        Begin(new() { Level = 55, Date = "2027-03-10 09:00" });
        for (var opened = 1; opened < LuckyBoxManager.MAX_DAILY_COUNT; opened++)
        {
            LuckyBoxManager.Instance.MarkOpenedToday();
            See("Zzz..");
            Pass(hours: 4);
            Assert.False(Sees("Zzz.."));
        }
        LuckyBoxManager.Instance.MarkOpenedToday();
        Assert.False(IsShown(nameof(LuckyBoxBanner)));
        // This wait has to cross midnight. If MAX_DAILY_COUNT is 4, the last opening is at 21:00
        // and the wait ends at 01:00; another maximum needs another starting hour.
        Pass(hours: 4);
        Seconds(5);
        Assert.True(IsShown(nameof(LuckyBoxBanner)));
    }

    [Fact]
    public void Wipe_Up_has_a_banner_again_once_the_rewards_of_the_season_before_are_taken()
    {
        Begin(new() { Level = 55, Date = "2027-03-18 12:00" });
        WipeUpManager.Instance.ConfirmJoin(fromForcedPopup: false);
        WipeUpManager.Instance.CheatJumpToStep(3);
        Pass(days: 12);
        Seconds(5);
        // The tap on the banner is what leads to the old rewards.
        Tap<WipeUpBanner>();
        Settle();
        Dismiss();
        Assert.False(WipeUpManager.Instance.UserData.HasUnclaimedReward);
        Assert.True(IsShown(nameof(WipeUpBanner)));
    }

    [Fact]
    public void The_next_Coin_Fountain_counts_the_first_win_though_the_last_one_has_steps_left()
    {
        Begin(new() { Level = 60, Date = "2027-03-14 23:50" });
        CoinDashManager.CheatAddCleared(5);
        // This goes from a Sunday night to ten past midnight on Friday, March 19.
        Pass(days: 4, minutes: 20);
        Seconds(5);
        Assert.True(IsShown(nameof(CoinDashBanner)));
        WinLevel();
        // The five steps of the last round don't carry over, or this would be 6.
        Assert.Equal(1, CoinDashManager.ClearedCount);
    }

    static bool IsShown(string? banner) => Banners.Contains(banner);

    /// <summary>The game stands in front all the time.</summary>
    void StayOver(string turn)
    {
        // Jumps to five seconds before the turn and then plays ten, so the turn falls into running
        // time. It has to lie more than five seconds ahead.
        Clock.Advance((DateTime.Parse(turn, CultureInfo.InvariantCulture).AddSeconds(-5) - Clock.UtcNow).TotalSeconds);
        Seconds(10);
    }
}

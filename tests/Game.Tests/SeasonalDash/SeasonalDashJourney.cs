/*
 * Plays seasonal dashes from the lobby to the reward, with the clock set to days inside, outside
 * or at the edge of a season. Progress is mostly set directly, by ClearedLevelCount or, for dashes
 * that go by level numbers, by HighestClearedLevelNumber; OpenPage and ClaimGift then collect as a
 * player would. Counts in the wallet show that a gift is paid once, also when its season ends or
 * another takes over. After a Restart the journeys call Dismiss, or let time pass first, before
 * they look at the result.
 */
namespace Orbolo.Tests;

public class SeasonalDashJourney : Journey
{
    [Fact]
    public void Help_that_is_asked_for_after_the_season_does_not_open_empty()
    {
        Begin(new() { Level = 60, Date = "2027-02-01 12:00" });
        // The precondition of this case: the popup is asked for on a day that has no dash.
        Assert.Null(SeasonHelper.CurrentSeasonalDashData);
        Scene.ShowPopup(SeasonalDashKit.TutorialPopup);
        Seconds(2);
        Assert.Null(Scene.CurrentPopup.Live());
    }

    [Fact]
    public void A_player_fills_the_globe_claims_each_gift_once_and_starts_anew_a_year_later()
    {
        Begin(new() { Level = 38, Date = "2027-12-14 12:00" });
        Dismiss();
        StartLevel();
        ClearLevel();
        LeaveLevel();
        Seconds(8);
        Dismiss();
        Assert.Equal(1, SeasonalDash.ClearedLevelCount);
        Picture("dash-lobby");

        // Set by hand instead of playing 28 levels. It is enough for the first gift but not for
        // the second stage, which is why Stage 3 answers with its lock text below.
        SeasonalDash.ClearedLevelCount = 28;
        var fires = Wallet.GetItemCount("fire");
        OpenPage();
        ClaimGift();
        WaitFor<SeasonalDashNextRewardPopup>();
        Seconds(2);
        Picture("dash-next");
        Tap("Continue");
        WaitFor<SeasonalDashProgressPopupHandler>();
        Tap("Stage 3");
        See("Complete Stage 2 to unlock!");
        Picture("dash-page");
        Assert.Equal(fires + 1, Wallet.GetItemCount("fire"));
        Tap("Play");
        Dismiss();

        // Enough for both gifts that are left: ClaimGift runs twice below without another level.
        SeasonalDash.ClearedLevelCount = 95;
        var coins = Wallet.GetItemCount("coin");
        OpenPage();
        ClaimGift();
        WaitFor<SeasonalDashNextRewardPopup>();
        Tap("Continue");
        WaitFor<SeasonalDashProgressPopupHandler>();
        ClaimGift();
        // After the last gift the page comes back directly; there is no next reward to announce,
        // so no SeasonalDashNextRewardPopup is awaited here.
        WaitFor<SeasonalDashProgressPopupHandler>();
        Tap("Recap");
        Seconds(7);
        Picture("dash-done");
        Assert.Equal((true, coins + 100), (SeasonalDash.IsAllReceived, Wallet.GetItemCount("coin")));
        Dismiss();

        // The year passed over has a leap day, so 366 days lead to the same day of the calendar,
        // when the same dash runs again.
        Pass(days: 366);
        Restart();
        Dismiss();
        // The new season must start from nothing, yet with the player already joined.
        Assert.Equal((false, 0, true), (SeasonalDash.IsAllReceived, SeasonalDash.ClearedLevelCount, SeasonalDash.HasJoined));
        Assert.False(SeasonalDash.IsReceivedItem(1));
    }

    [Fact]
    public void A_stage_of_a_dash_by_levels_that_was_left_unclaimed_is_paid_after_the_season()
    {
        Begin(new() { Level = 38, Date = "2027-05-28 12:00" });
        Dismiss();
        // Level 52 carries a mark of this dash, so clearing up to it below earns a gift without
        // opening the page again.
        Assert.Equal("dash_western_1_3", SeasonalDash.FindSeasonalDashLevel(52));
        OpenPage();
        Picture("dash-levels");
        Tap("Play");
        PlayerInfo.HighestClearedLevelNumber = 52;
        var fires = Wallet.GetItemCount("fire");
        // One day is enough to end this season, so the gift is still unclaimed when the game
        // starts again.
        Pass(days: 1);
        Restart();
        Seconds(5);
        Dismiss();

        // The lobby holds the reward back for a later entry.
        StartLevel();
        ClearLevel();
        LeaveLevel();
        DismissUntil<RewardChestNewPopup>();
        See("Western Dash");
        Dismiss();
        // Paid exactly once, with nothing left to claim and no dash joined, since the season is
        // over.
        Assert.Equal((fires + 1, 0, false), (Wallet.GetItemCount("fire"), SeasonalDash.UnclaimedRewards().Count, SeasonalDash.HasJoined));
    }

    [Fact]
    public void A_dash_that_begins_in_an_open_lobby_counts_the_next_level_and_the_one_before_is_paid_once()
    {
        // Ten minutes before midnight, with no fire in the wallet, so that the final count is just
        // what the dash paid.
        Begin(new() { Level = 60, Date = "2027-03-19 23:50", Items = { ["fire"] = 0 } });
        SeasonalDash.ClearedLevelCount = 10;
        // 23:50 plus 15 minutes is 00:05, when the next dash has begun. The game isn't restarted,
        // so the lobby has to notice the change while it is open.
        Clock.Advance(15 * 60);
        Seconds(5);
        WinLevel();
        Dismiss();
        // The 10 levels of the dash before must not be carried over: 1, not 11.
        Assert.Equal(1, SeasonalDash.ClearedLevelCount);
        // Three more starts give a second payment of the old gift the chance to show itself.
        for (var entry = 0; entry < 3; entry++)
        {
            Restart();
            Dismiss();
        }
        Assert.Equal((1, 1), (Wallet.GetItemCount("fire"), SeasonalDash.ClearedLevelCount));
    }

    [Fact]
    public void A_page_that_is_open_while_another_dash_takes_over_pays_once()
    {
        Begin(new() { Level = 60, Date = "2027-03-19 23:50", Items = { ["fire"] = 0 } });
        SeasonalDash.ClearedLevelCount = 10;
        Tap<SeasonalDashBanner>();
        WaitFor<SeasonalDashProgressPopupHandler>();
        // The change of day falls while the page is open. Both the page and the later starts could
        // pay the old gift, but the wallet may grow by one only.
        Pass(minutes: 30);
        Dismiss();
        for (var entry = 0; entry < 3; entry++)
        {
            Restart();
            Dismiss();
        }
        Assert.Equal(1, Wallet.GetItemCount("fire"));
    }

    [Fact]
    public void Below_its_level_the_banner_shows_a_locked_preview()
    {
        Begin(new() { Level = 18, Date = "2027-10-20 12:00" });
        Dismiss();
        Tap<SeasonalDashBanner>();
        WaitFor<SeasonalDashPopup>();
        See("Halloween Dash is here!");
        Picture("dash-locked");
        Assert.False(SeasonalDash.HasJoined);

        // A cleared level brings it nothing yet.
        Dismiss();
        StartLevel();
        ClearLevel();
        LeaveLevel();
        var star = Find<SeasonalDashBanner>().collectEffectHandler.item.gameObject;
        // Looks 100 times at steps of 0.1 seconds, ten seconds in all, because a star that shows
        // up briefly would be missed by a single look at the end.
        for (var step = 0; step < 100; step++)
        {
            Seconds(.1f);
            Assert.False(star.ActiveSelf);
        }
    }

    [Fact]
    public void A_dash_by_levels_is_claimed_to_its_recap()
    {
        Begin(new() { Level = 38, Date = "2027-05-28 12:00" });
        Dismiss();
        // Reaching this one level makes all three gifts claimable, as the loop below relies on.
        PlayerInfo.HighestClearedLevelNumber = SeasonalDash.GetRewardLevelForStage(2);
        OpenPage();
        for (var stage = 1; stage <= 3; stage++)
        {
            ClaimGift();
            // Closes whatever comes between a gift and the page, so the loop needn't treat the
            // last gift differently.
            DismissUntil<SeasonalDashProgressPopupHandler>();
        }
        Tap("Recap");
        WaitUntil(() => Active<SeasonalDashEffectHandler>().Count > 0, "The globe doesn't shine.");
        // Waits a little into the effect, so that the picture shows the globe while it shines.
        Seconds(.4f);
        Picture("dash-shine");
        Assert.True(SeasonalDash.IsAllReceived);
        Assert.All(Find<SeasonalDashGlobe>().allCropObjects, static piece => Assert.True(piece.ActiveSelf));
    }

    [Fact]
    public void The_popup_of_a_gift_grants_nothing_and_leads_to_the_next()
    {
        Begin(new() { Level = 38, Date = "2027-12-14 12:00" });
        var beams = Wallet.GetItemCount("beam");
        Scene.ShowPopup(nameof(SeasonalDashRewardPopup), 2);
        See("2nd Reward!");
        Tap("Claim");
        WaitFor<SeasonalDashNextRewardPopup>();
        // The popup only announces: its Claim leads on, but the wallet stays as it was.
        Assert.Equal(beams, Wallet.GetItemCount("beam"));
    }

    [Fact]
    public void Each_of_ten_years_has_fifteen_dashes_that_never_run_at_once()
    {
        Begin(new() { Level = 38 });
        // A managed season may have no data, hence the test that also lets null fall out.
        var dashes = SeasonHelper.ManagedSeasons.Select(SeasonHelper.GetSeasonalData)
            .Where(static data => data?.IsSeasonalDashActive == true)
            .ToList();
        for (var year = 2028; year < 2038; year++)
        {
            var days = Enumerable.Range(0, 365).Select(day => new DateTime(year, 1, 1, 12, 0, 0).AddDays(day));
            // SingleOrDefault throws when two dashes cover the same noon, and that is the check
            // against overlap. Days without a dash give null, which OfType drops before the count.
            var running =
                days.Select(day => dashes.SingleOrDefault(data => data!.PeriodAt(day) is var (start, end) && start <= day && day <= end));
            Assert.Equal(15, running.OfType<SeasonalDashData>().Distinct().Count());
        }
    }

    /// <summary>
    /// Needs a lobby with nothing over the banner, and returns when the progress page is there.
    /// </summary>
    void OpenPage()
    {
        Tap<SeasonalDashBanner>();
        WaitFor<SeasonalDashProgressPopupHandler>();
    }

    /// <summary>
    /// Claim is tapped twice: on the page, which brings the chest, and on the chest itself after
    /// three seconds for it to open. What follows the chest differs, so the caller has to wait for
    /// it.
    /// </summary>
    void ClaimGift()
    {
        Tap("Claim");
        WaitFor<RewardChestNewPopup>();
        Seconds(3);
        Picture("dash-gift");
        Tap("Claim");
    }
}

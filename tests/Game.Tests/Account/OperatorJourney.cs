/*
 * Lets an operator act on a running server through Server.Operate and checks what the player sees
 * and receives. Most tests begin a game, wait for the login, issue commands and restart, because
 * gifts and messages are picked up at a start. Coins and the album are then compared with the
 * amounts before, often after a further restart or Kill, to show that nothing is lost or paid
 * twice. Further tests cover maintenance, ended accounts and pushed messages.
 */
using Orbolo.Device.Cloud;
using ZelqPlatform.Trovane;
using AccountService = ZelqPlatform.Trovane.Backend;

namespace Orbolo.Tests;

/// <summary>What an operator does to a player.</summary>
public class OperatorJourney : Journey
{
    static int Coins => Wallet.GetItemCount("coin");

    [Fact]
    public void A_gift_and_a_notice_show_once_and_pay_once()
    {
        Begin(new() { Level = 12, Coins = 500, KeepsPopups = true });
        WaitUntil(() => TrovaneHelper.IsReady, "no login");
        Server.Operate("gift", "all", "coin", "100");
        Server.Operate("notice", "all", "Hello", "The lanterns are lit.");
        // This list is read before the gift is taken and shown again afterwards. By then it is out
        // of date and must not pay a second time.
        var mail = Await(CustomYulmarHelper.LoadItemsAsync());
        Restart();
        DismissUntil<YulmarPopup>();
        Tap("OK");
        See("The lanterns are lit.");
        Tap("OK");
        Seconds(2);
        Await(CustomYulmarHelper.ShowItemsAsync(mail));
        Assert.Equal(600, Coins);

        Kill();
        // The server must have forgotten the gift too, not just this run of the game.
        Assert.Empty(Await(CustomYulmarHelper.LoadItemsAsync())!);
        Assert.Equal(600, Coins);
    }

    /// <summary>
    /// The second number is the smallest letter size allowed: eight gifts must fit at the full 30,
    /// while eighteen may shrink the text to 18.
    /// </summary>
    [Theory]
    [InlineData(8, 30)]
    [InlineData(18, 18)]
    public void All_that_a_gift_holds_can_be_read(int things, float letters)
    {
        LogIn();
        for (var thing = 1; thing <= things; thing++)
            Server.Operate("gift", "all", "coin", $"{thing}");
        // Popups are kept from this restart on, so that the gift window stays open to be measured.
        Player = Player with { KeepsPopups = true };
        Restart();
        var list = DismissUntil<YulmarPopup>().descriptionText;
        Settle();
        Picture($"gift-{things}");
        Assert.InRange(list.ShownFontSize, letters, 30);
        // A last letter without a valid index was not laid out, which means that the text ends
        // before the list does.
        Assert.True(list.LetterAt(list.LetterCount - 1).Index >= 0, "the last thing is cut off");
        Tap("OK");
    }

    [Fact]
    public void A_gift_reaches_the_album()
    {
        Begin(AlbumPlayer.With(static _ => 0));
        WaitUntil(() => TrovaneHelper.IsReady, "no login");
        // For a badge the last argument is its number and not an amount: this gives one piece of
        // badge 5.
        Server.Operate("gift", "all", CollectionYulmarCommands.BadgeId, "5");
        Restart();
        Kill();
        Assert.Equal(1, CollectionManager.Data.GetOwned(5));
    }

    [Fact]
    public void A_gift_that_he_can_not_use_yet_waits_without_holding_up_the_others()
    {
        LogIn();
        // A player at level 12 can't use badge packs yet. The pack is sent first, so that it would
        // block the coins, the videos and the notice if they waited for it.
        Server.Operate("gift", "all", "badgepack_standard", "1");
        Server.Operate("gift", "all", "coin", "100");
        Server.Operate("gift", "all", "reward_video", "3");
        Server.Operate("notice", "all", "Hello", "The lanterns are lit.");
        Player = Player with { KeepsPopups = true };
        Restart();
        DismissUntil<YulmarPopup>();
        Assert.False(Sees("badgepack") || Sees("Standard"));
        Tap("OK");
        See("The lanterns are lit.");
        Dismiss();
        // A second start must neither pay the coins and videos again nor drop the waiting pack.
        Restart();
        Dismiss();
        Assert.Equal((600, 3), (Coins, Wallet.GetItemCount("reward_video")));
        Assert.Equal("badgepack_standard", Assert.Single(Await(CustomYulmarHelper.LoadItemsAsync())!).itemId);
    }

    [Fact]
    public void A_badge_that_comes_while_a_gift_is_reported_stays()
    {
        Begin(AlbumPlayer.With(static _ => 0) with { KeepsPopups = true });
        WaitUntil(() => TrovaneHelper.IsReady, "no login");
        Server.Operate("gift", "all", CollectionYulmarCommands.BadgeId, "5");
        Restart();
        DismissUntil<YulmarPopup>();
        // Holds the report open for two seconds, in which the pack below changes the same album.
        Server.DelayNextReply("/ReceiveMultipleItems", 2);
        Tap("OK");
        WaitUntil(() => Server.Calls("/ReceiveMultipleItems") > 0, "the gift isn't reported");
        Assert.True(CollectionPackInbox.Grant("badgepack_standard", 1, "test"));
        WaitUntil(static () => CollectionManager.Data.GetOwned(5) > 0, "the gift is lost");
        // Both have to be there. If the gift were booked on an album remembered from before the
        // report, the pack would vanish.
        Assert.Equal(1, CollectionPackInbox.PendingCount(CollectionManager.Data));
    }

    [Fact]
    public void A_list_that_was_read_before_the_report_arrived_leaves_the_gift_to_its_answer()
    {
        LogIn();
        Server.Operate("gift", "all", "coin", "100");
        Player = Player with { KeepsPopups = true };
        Restart();
        DismissUntil<YulmarPopup>();
        // The last list the game received still names the gift. It is played back as the next
        // answer, as if it had been read before the report arrived.
        var list = Server.Exchanges.Last(static exchange => exchange.Request.Path.EndsWith("/LoadItems", StringComparison.Ordinal));
        Server.GarbleNextReply("/LoadItems", list.Reply.Text);
        Server.DelayNextReply("/ReceiveMultipleItems", 2);
        Tap("OK");
        WaitUntil(() => Server.Calls("/ReceiveMultipleItems") > 0, "the gift isn't reported");
        Assert.Single(Await(CustomYulmarHelper.LoadItemsAsync())!);
        // The old list still shows the gift, but paying from it would double the payment once the
        // report is answered. The coins come with that answer: 500 first, then 600.
        Assert.Equal(500, Coins);
        WaitUntil(static () => Coins == 600, "the gift is never paid");
    }

    [Fact]
    public void A_badge_whose_report_had_no_answer_waits_for_the_next_round_of_a_full_album()
    {
        const int Badge = 62;
        Begin(AlbumPlayer.With(static _ => 0) with { Coins = 500, KeepsPopups = true });
        WaitUntil(() => TrovaneHelper.IsReady, "no login");
        Server.Operate("gift", "all", CollectionYulmarCommands.BadgeId, $"{Badge}");
        Server.Operate("gift", "all", "coin", "100");
        Restart();
        DismissUntil<YulmarPopup>();
        // The server takes the report but the game never learns of it, so the gift has to be
        // finished at a later start.
        Server.LoseNextReply("/ReceiveMultipleItems");
        Tap("OK");
        WaitUntil(() => Server.Calls("/ReceiveMultipleItems") > 0, "the gift isn't reported");
        // Fills the album and marks its reward as claimed, so that the next start offers a new
        // round. Saving comes before Kill, or the change would not be there at that start.
        for (var badge = 0; badge < CollectionUserData.TotalBadges; badge++)
            CollectionManager.Data.SetOwned(badge, 2);
        CollectionManager.Data.roundRewardClaimed = true;
        CollectionManager.Save();

        Kill();
        // The coins don't wait for the album: they are paid before the new round begins.
        WaitUntil(static () => Coins == 600, "the rest of the gift doesn't come");
        Tap(DismissUntil<CollectionRebornPopup>().continueButton);
        Dismiss();
        Restart();
        // The old album held two of this badge. Exactly one shows that the album was emptied first
        // and the gift added afterwards.
        WaitUntil(static () => CollectionManager.Data.GetOwned(Badge) == 1, "the badge is lost");
    }

    /// <summary>It rests from Monday to Thursday.</summary>
    [Fact]
    public void A_fountain_that_is_given_on_a_Wednesday_opens_with_the_next_one()
    {
        Begin(new() { Level = 60, KeepsPopups = true });
        WaitUntil(() => TrovaneHelper.IsReady, "no login");
        Server.Operate("gift", "all", "goldenchallenge", "1");
        Restart();
        DismissUntil<YulmarPopup>();
        Tap("OK");
        Dismiss();
        Assert.False(CoinDashManager.HasPurchased);
        Quit();
        // Three days after Wednesday is Saturday, when the fountain is open.
        Clock.Advance(TimeSpan.FromDays(3).TotalSeconds);
        Start();
        Assert.True(CoinDashManager.HasPurchased);
    }

    [Fact]
    public void A_message_brings_endless_boosters_and_badge_packs()
    {
        Begin(AlbumPlayer.With(static _ => 0));
        WaitUntil(() => TrovaneHelper.IsReady, "no login");
        Server.Operate("message", "all", "Sorry", "For the wait", "--item", "inf_magicbomb", "--count", "30");
        Restart();
        WaitUntil(static () => LocalTimerManager.IsRunning("inf_magicbomb"), "no booster");
        Server.Operate("message", "all", "Sorry", "Again", "--item", "badgepack_standard");
        Restart();
        var album = CollectionManager.Data;
        // The pack may have been opened into the album or may still wait in the inbox; either
        // counts as arrived.
        WaitUntil(() => album.CollectedKinds + CollectionPackInbox.PendingCount(album) > 0, "no pack");
    }

    [Fact]
    public void A_message_shows_once_and_pays_once()
    {
        LogIn();
        Server.Operate("message", "all", "Sorry", "For the wait & more", "--item", "coin", "--count", "30");
        Restart();
        WaitUntil(() => Coins == 530, "the message doesn't pay");
        Pass(minutes: 1);
        Kill();
        Seconds(3);
        Assert.Equal(530, Coins);
        // The "&" must arrive unchanged, and one question in total shows that the message did not
        // return after Kill.
        Assert.Single(World.Questions, question => question.Message.Contains("For the wait & more"));
    }

    /// <summary>
    /// An id that is no number pays nothing and leaves no mark under its name. With 17 the mark is
    /// set and 5 coins are paid once, although the message is delivered twice.
    /// </summary>
    [Theory]
    [InlineData("ACCOUNT_DELETED_BY_TROVANE", 500)]
    [InlineData("17", 505)]
    public void A_pushed_message_can_only_mark_a_number(string id, int coins)
    {
        LogIn();
        var data =
            new Dictionary<string, string> { ["idx"] = id, ["title"] = "Hi", ["desc"] = "There", ["item"] = "coin", ["amount"] = "5" };
        for (var i = 0; i < 2; i++)
        {
            FirebaseMessaging.Deliver(new(data, null));
            Seconds(2);
        }
        Assert.Equal((coins, coins > 500), (Coins, Preferences.Has(id)));
        // The bar in the lobby has to follow the payment without a restart.
        Assert.Equal($"{coins}", Find<LevelSceneHandler>().CoinBar.GetCountText().Text);
    }

    [Fact]
    public void The_game_plays_through_a_maintenance_and_logs_in_after_it()
    {
        LogIn();
        var userId = TrovaneHelper.UserId;
        Quit();
        Server.Operate("maintenance", "30");
        Start();
        WaitUntil(() => TrovaneHelper.IsServiceUnavailable, "the maintenance isn't noticed");
        Assert.False(TrovaneHelper.IsReady);
        // The game must be playable although the login is refused.
        Assert.True(CommonDBPrefs.IsReady);
        SignIn();
        See("Mar 10, 12:30 PM");
        // One minute more than the announced 30, so the next start falls after the maintenance.
        Pass(minutes: 31);
        Restart();
        WaitUntil(() => TrovaneHelper.IsReady, "no login after the maintenance");
        Assert.Equal(userId, TrovaneHelper.UserId);
    }

    [Fact]
    public void A_server_that_stays_away_after_its_maintenance_is_asked_now_and_then()
    {
        Begin(new() { Level = 60 });
        Quit();
        Server.Operate("maintenance", "1");
        var logins = 0;
        Start();
        TrovaneHelper.OnBeforeInit += () => logins++;
        // The server is gone when the one-minute maintenance ends, so the login attempts that
        // follow fail.
        Server.IsDown = true;
        Pass(minutes: 2);
        WinLevel();
        Dismiss();
        Seconds(60);
        // At least one attempt shows that the game tries again, and the upper limit that it does
        // not do so without pause.
        Assert.InRange(logins, 1, 4);
        Server.IsDown = false;
        // The attempts are spread out, so this wait is given a longer limit.
        WaitUntil(static () => TrovaneHelper.IsReady, "no login after the outage", 600);
    }

    [Theory]
    [InlineData("Account Banned")]
    [InlineData("Account Deleted")]
    public void A_player_whose_account_has_ended_is_told_and_begins_anew(string alert)
    {
        LogIn();
        var userId = TrovaneHelper.UserId!;
        // Both rows end the account on the server while the device still holds its login.
        if (alert == "Account Banned")
            Server.Operate("ban", userId, "login");
        else
            Await(AccountService.DeleteId(TrovaneHelper.AccessToken));
        Quit();
        Launch();
        WaitUntil(() => GameLoop.QuitRequested, "the game doesn't end", 60);
        Assert.Equal(alert, World.Questions[^1].Title);

        Quit();
        Start();
        WaitUntil(() => TrovaneHelper.IsReady, "no new login");
        // A new id and no cleared levels show that neither the old account nor its progress is
        // taken up again.
        Assert.NotEqual(userId, TrovaneHelper.UserId);
        Assert.Equal(0, PlayerInfo.HighestClearedLevelNumber);
    }

    [Fact]
    public void The_contact_button_opens_the_help_desk()
    {
        LogIn();
        HelpShiftWrapper.ShowHelp();
        Assert.Single(Device.HelpDesk.HelpshiftSdk.StandIn.CallsOf("ShowFAQs"));
    }

    /// <summary>
    /// The 500 coins are the base of the sums in the tests that start here.
    /// </summary>
    void LogIn()
    {
        Begin(new() { Level = 12, Coins = 500 });
        WaitUntil(() => TrovaneHelper.IsReady, "no login");
        Seconds(2);
    }
}

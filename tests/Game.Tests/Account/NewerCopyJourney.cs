/*
 * Plays one account on two computer folders against one server and checks which copy of the
 * progress survives when the two differ. A typical test gains something on the second computer,
 * uploads it, switches with GoTo to the first and lets Sync settle the matter, with KeepServer or
 * KeepCurrent as the answer to the question. Coins and Level then tell the copies apart: both
 * computers begin with 700 coins unless a test says otherwise, and Level is one less than the
 * Level given to Begin. Delays, lost replies and outages are set on Server just before the step
 * they should hit, because a lost reply is used up by the next matching call.
 */
using Orbolo.CollectEvent;
using Orbolo.Device.Purchasing;
using ZelqPlatform.BandChest;
using ZelqPlatform.Sorvanic;
using ZelqPlatform.Trovane;

namespace Orbolo.Tests;

/// <summary>One player, two computers and one server: none of his progress is lost on the way.</summary>
public class NewerCopyJourney : AccountJourney
{
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_question_that_is_left_open_claims_nothing(double delay)
    {
        BeginOnBoth();
        Gain(6590);
        Upload();
        GoTo(first);
        Server.DelaySeconds = delay;
        WaitFor<SyncInProgressPopupHandler>();
        Key(KeyCode.Escape);
        WaitUntil(static () => Active<SyncInProgressPopupHandler>().Count == 0, "the question stays");
        Dismiss();
        // Counted after the question was closed, so an equal count at the end shows that neither
        // the win nor the upload sent a row.
        var rows = Server.Calls("/boards/players/update");
        WinLevel();
        Dismiss();
        Upload();
        // The second computer uploaded 700 + 6590 = 7290 coins. A smaller amount here shows that
        // the unanswered question did not bring that copy in.
        Assert.True(Coins < 7290);
        Assert.Equal(rows, Server.Calls("/boards/players/update"));

        GoTo(second);
        Sync();
        // Level 11 and not 12: the level won on the first computer must not have reached the copy
        // on the server.
        Assert.Equal((11, 7290), (Level, Coins));
    }

    [Theory]
    [InlineData("gift all coin 100", false)]
    [InlineData("gift all coin 100", true)]
    [InlineData("message all Sorry Wait --item coin --count 100", false)]
    [InlineData("message all Sorry Wait --item coin --count 100", true)]
    public void A_present_waits_until_it_is_settled_which_copy_stays(string command, bool isFirstLookLost)
    {
        BeginOnBoth();
        Gain(50);
        Upload();
        // The command is cut at its spaces, so the title and the text of the message have to be
        // single words.
        Server.Operate(command.Split(' '));
        // Both branches leave the choice of copy open: either the first comparison gets no reply,
        // or the question appears and is closed with Escape. A present paid at this point would go
        // into a copy that is about to be replaced.
        if (isFirstLookLost)
            Server.LoseNextReply("/LoadDataIfNotEqual");
        GoTo(first);
        if (isFirstLookLost)
        {
            Sync();
        }
        else
        {
            WaitFor<SyncInProgressPopupHandler>();
            Key(KeyCode.Escape);
        }
        Dismiss();
        Seconds(5);
        Dismiss();

        GoTo(first);
        Sync(KeepServer);
        Seconds(5);
        Dismiss();
        // 700 + 50 + 100. With 750 the present went down with the replaced copy, and with 950 it
        // was paid twice.
        Assert.Equal(850, Coins);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_prize_whose_answer_was_lost_is_paid_into_the_copy_that_stays(double delay)
    {
        const string Claim = "/chest/events/member/getReward";
        BeginOnBoth(level: 31);
        var team = Await(TeamDBController.Instance.GetTeamListAsync(null, 1)).data.Teams![0];
        Await(TeamDBController.Instance.JoinTeamAsync(team.UId, null));
        Await(BandChestManager.Instance.UpdateBandChestManagerState());
        Await(BandChestManager.Instance.UpdatePointAsync(200));
        Await(BandChestManager.Instance.UpdateBandChestManagerState());
        // The claim reaches the server but its answer never comes back, so the game can't know
        // whether the prize was granted. The call below is not awaited, as it would never end.
        Server.DelayNextReply(Claim, double.PositiveInfinity);
        BandChestManager.Instance.ClaimPublicRewardProcess(0).Forget();
        WaitUntil(() => Server.Calls(Claim) > 0, "he claims nothing");

        GoTo(first);
        Sync(KeepServer);
        // A gain on the first computer makes the server's copy newer than what the second computer
        // holds, so the claim and the copy that stays come from different computers.
        Gain(50);
        Upload();
        var coins = Coins;
        GoTo(second);
        Server.DelaySeconds = delay;
        Sync(KeepServer);
        Seconds(5);
        // The second computer made the claim, yet the prize must be added once to the coins that
        // came from the first.
        Assert.Equal(coins + Prizes.OfTeamChest[0], Coins);
    }

    [Fact]
    public void A_team_whose_answer_was_lost_is_paid_from_the_copy_that_stays()
    {
        const string Founding = "/teams/create";
        BeginOnBoth(level: 31);
        Server.DelayNextReply(Founding, double.PositiveInfinity);
        TeamDBController.Instance.CreateMyTeamAsync("Classic ACE", "", badgeIndex: 0, minLevel: 1, isClosed: false).Forget();
        // Waiting for the call to be counted makes sure that the request has arrived before the
        // computers are switched.
        WaitUntil(() => Server.Calls(Founding) > 0, "he founds no team");

        GoTo(first);
        Sync(KeepServer);
        Gain(50);
        Upload();
        var coins = Coins;
        GoTo(second);
        Sync(KeepServer);
        Seconds(5);
        // Founding a team costs 50 coins. The charge has to fall on the copy that stays, although
        // that copy comes from the computer that founded nothing; unchanged coins would mean a
        // free team.
        Assert.Equal(coins - 50, Coins);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(2, false)]
    [InlineData(0, true)]
    public void What_the_other_computer_sends_while_he_is_asked_comes_with_its_copy(double delay, bool isReplyLost)
    {
        BeginOnBoth();
        Gain(50);
        Upload();
        // A bare client with this player's id and token acts as the other computer. It can write
        // to the server while the game is held up by the question.
        var other = Server.NewPlayer();
        (other.UserId, other.Token) = (TrovaneHelper.UserId!, TrovaneHelper.AccessToken);
        var wallet = CopyWith(Level, coins: 900)["wallet"];
        // Read before the switch, so it is the id of the second computer and the update below is
        // sent in that computer's name.
        var device = SorvanicHelper.DeviceId;

        GoTo(first);
        Server.DelaySeconds = delay;
        WaitFor<SyncInProgressPopupHandler>();
        Assert.Equal("success", (string?)other.PostForm("/saves/UpdateData", ("deviceId", device), ("maps[wallet]", wallet))["result"]);
        // Set after the question has opened, so the loss hits a comparison made after the choice
        // and not the one that raised the question.
        if (isReplyLost)
            Server.LoseNextReply("/LoadDataIfNotEqual");
        Choose(KeepServer);
        Sync();
        // The server held 750 coins when the question was raised. 900 shows that the choice
        // fetches the copy as it is now and not as it was then.
        Assert.Equal(900, Coins);
    }

    [Fact]
    public void A_teammates_badge_goes_into_the_copy_that_stays()
    {
        const int Guitar = 33;
        Begin(AlbumPlayer.With(static _ => 0));
        var bob = new TestChatter(Server.Core, Server.NewPlayer(), "Bob");
        bob.Found("Night Shift");
        Await(TeamDBController.Instance.ChangeNameAsync("Mira"));
        Await(TeamDBController.Instance.JoinTeamAsync(bob.TeamId, null));
        Seconds(2);
        Assert.Equal(CollectionShareResult.Success, Await(CollectionShare.RequestAsync(Guitar)));
        // Single also checks that Bob sees exactly one request. Its id is needed later, when he
        // answers it while the player is on the other computer.
        var request = (string?)bob.Log().Single(static message => (string?)message["type"] == "r")["_id"];
        SignInFirst();
        Upload();
        // The folder is noted by hand because this test sets up its two computers itself and not
        // through BeginOnBoth.
        first = Folder;

        BeginOnAnotherDevice(new() { Level = 2, Coins = 10 });
        SignIn();
        Choose(KeepServer);
        Gain(50);
        Upload();
        bob.Connect();
        bob.Ask("transferGift", new { teamId = bob.TeamId, chatId = request, count = 1 });
        GoTo(first);
        Sync(KeepServer);
        Seconds(5);
        // The badge may already be in the album or still wait among the pending ones. The sum must
        // be 1, so that neither a lost badge nor a doubled one passes.
        Assert.Equal(1, CollectionManager.Data.GetOwned(Guitar) + (CollectionManager.Data.pendingReceives?.Count ?? 0));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void An_older_computer_that_only_starts_takes_the_newer_copy(double delay)
    {
        static string Badges() => SorvanicHelper.SerializeAllClientData()!["badge_collection"];
        BeginOnBoth(level: 60);
        Clock.Advance(TimeSpan.FromDays(1).TotalSeconds);
        var before = Badges();
        Assert.True(CollectionPackInbox.Grant("badgepack_standard", 1, "test"));
        SorvanicWrapper.UploadClientData("badge_collection");
        Upload();
        var badges = Badges();
        // Guards the test itself: had the pack changed nothing, the comparisons below would hold
        // for an old album too.
        Assert.NotEqual(before, badges);
        Server.DelaySeconds = delay;
        // The order matters. The older computer starts first and must take the new album; the
        // second then shows that this start did not send the old album over it.
        foreach (var computer in (string[])[first, second])
        {
            GoTo(computer);
            Sync();
            Assert.Equal(badges, Badges());
        }
    }

    /// <summary>
    /// "closed at once" matches no branch below: the game quits right after the last gain.
    /// </summary>
    [Theory]
    [InlineData("no network")]
    [InlineData("closed at once")]
    [InlineData("lost reply")]
    [InlineData("lost reply after an update")]
    [InlineData("lost reply, then no network")]
    [InlineData("slow server")]
    public void What_was_never_sent_goes_up_at_the_next_start(string fault)
    {
        BeginOnBoth();
        if (fault == "lost reply after an update")
        {
            Preferences.Delete("SORVANIC_SENT"); // older versions noted nothing
            Restart();
        }
        Server.IsDown = fault == "no network";
        if (fault is "lost reply" or "lost reply after an update")
            Server.LoseNextReply("/UpdateData");
        WinLevel();
        Dismiss();
        Server.DelaySeconds = fault == "slow server" ? 5 : 0;
        // The win is uploaded first. Then the reply to the gain of 10 is lost, and the 200 that
        // follow are gained without a network, so an update of unknown fate and an unsent one come
        // together.
        if (fault == "lost reply, then no network")
        {
            Upload();
            Server.LoseNextReply("/UpdateData");
            Gain(10);
            Seconds(3);
            Server.IsDown = true;
        }
        Gain(200);
        // The server needs five seconds to answer, so after three the game closes with its
        // requests since then unanswered.
        if (fault == "slow server")
            Seconds(3);
        if (Server.IsDown)
            Upload();
        if (fault == "lost reply")
            Seconds(1.2f);
        // Read before the game closes, so whatever the win paid is part of the expected sum.
        var coins = Coins;
        Quit();
        // The faults end between the two runs; the next start has to make up for them by itself.
        Server.IsDown = false;
        Server.DelaySeconds = 0;
        StartUndisturbed();
        Sync();
        Assert.Equal((12, coins), (Level, Coins));

        // The first computer checks the server's side: it can reach level 12 only through a copy
        // that was really uploaded.
        GoTo(first);
        Sync(KeepServer);
        Assert.Equal((12, coins), (Level, Coins));
    }

    [Fact]
    public void Who_closes_the_window_just_after_the_day_s_first_lobby_has_opened_keeps_what_the_computer_has()
    {
        Begin(new() { Level = 60 });
        SignInFirst();
        WinLevel();
        Dismiss();
        Upload();
        Quit();
        Clock.Advance(TimeSpan.FromDays(1).TotalSeconds);
        // A tenth of a second leaves a gap between the arrival of the request and its answer, and
        // the game is closed in that gap.
        Server.DelaySeconds = .1;
        var requests = Server.Calls("/UpdateData");
        StartUndisturbed();
        Comes(() => Server.Calls("/UpdateData") > requests, 5); // and its answer never does
        Quit();
        StartUndisturbed();
        Sync();
        // Level 60 means 59 cleared levels, and the win makes them 60. A start level of 60 would
        // mean that the event had been begun again after the win.
        Assert.Equal(59, CollectEventManager.CollectStartLevel); // the event began before the win
    }

    [Fact]
    public void A_level_that_is_won_without_a_network_goes_up_unasked_though_the_other_computer_was_on_meanwhile()
    {
        BeginOnBoth(level: 60);
        // Both computers start once on equal progress, the second one last, so it is the one
        // running when the network goes.
        foreach (var computer in (string[])[first, second])
        {
            GoTo(computer);
            Sync();
            Seconds(10);
        }
        Server.IsDown = true;
        WinLevel();
        Dismiss();
        Quit();
        Server.IsDown = false;
        // The game is already closed, so setting the folder is enough to make the next start that
        // of the first computer.
        Folder = first;
        StartUndisturbed();
        Sync();
        GoTo(second);
        Sync();
        // 59 cleared levels and the win. The first computer's visit in between must not make its
        // older copy count as the newer one.
        Assert.Equal(60, Level);
    }

    [Fact]
    public void What_a_new_round_gives_at_its_begin_comes_once_for_both_computers()
    {
        BeginOnBoth(level: 320, date: "2027-03-15 06:00");
        Upload();
        Quit();
        // Four hours on from 06:00 a new round has begun, so the next start hands out its seeds.
        Clock.Advance(TimeSpan.FromHours(4).TotalSeconds);
        Server.DelaySeconds = .1;
        StartUndisturbed();
        Sync();
        var seeds = Wallet.GetItemCount("seed");
        // Without this check, two computers with no seeds at all would pass the comparison at the
        // end.
        Assert.True(seeds > 0);
        Gain(5);
        Upload();
        GoTo(first);
        Sync(KeepServer);
        Seconds(2);
        // The first computer also starts into the new round. Its own seeds must not be added to
        // those in the copy it takes over.
        Assert.Equal(seeds, Wallet.GetItemCount("seed"));
    }

    [Fact]
    public void A_claim_that_fails_leaves_the_device_with_its_own_account()
    {
        Begin(new() { Level = 12, Coins = 700 });
        SignInFirst();
        BeginOnAnotherDevice(new() { Level = 4, Coins = 90 });
        WaitUntil(static () => TrovaneHelper.IsReady, "no login");
        var own = TrovaneHelper.UserId;
        // The server's answer to the claim is lost after the player has confirmed his choice, so
        // the game has to return to the account it had before.
        Server.LoseNextReply("/UpdateDeviceId");
        SignIn();
        WaitFor<SyncInProgressPopupHandler>();
        Tap(KeepServer);
        Tap("Confirm");
        WaitFor<DataSyncFailPopupHandler>();
        Assert.Equal((own, 3, 90), (TrovaneHelper.UserId, Level, Coins));
        Dismiss();
        // After a restart the same values must come from what was saved, so the failed claim left
        // nothing half changed on the disk either.
        Restart();
        WaitUntil(static () => TrovaneHelper.IsReady, "no login");
        Assert.Equal((own, 3, 90), (TrovaneHelper.UserId, Level, Coins));
        SignIn();
        Choose(KeepServer);
        Assert.Equal((11, 700), (Level, Coins));
    }

    [Fact]
    public void A_lost_reply_at_a_start_signs_nobody_out()
    {
        Begin(new() { Level = 12, Coins = 700 });
        SignInFirst();
        Quit();
        // Set while the game is closed, so that it hits the first such request of the next start.
        Server.LoseNextReply("/GetSocialId");
        Start();
        Sync();
        Assert.True(TrovaneHelper.IsSocialLoggedIn);
    }

    [Theory]
    [InlineData("/GetSocialId")]
    [InlineData("/LoadData")]
    public void A_backup_that_comes_late_keeps_what_was_bought_meanwhile(string lost)
    {
        Begin(new() { Level = 1200, Coins = 700, KeepsPopups = true });
        Restart();
        Quit();
        Server.LoseNextReply(lost);
        // Wiping the saved preferences makes this start look like a new device, whose progress can
        // come only from the server.
        Launch(saved: Preferences.Wipe);
        WaitUntil(static () => Scene.CurrentScene() != null && !Scene.IsChanging, "the first page doesn't come");
        // Makes sure that the backup has not arrived yet; the purchase below has to fall into the
        // empty state.
        Assert.Equal(0, Level);
        var pack = OfferService.Instance.GetOfferByProductId("coin1")!;
        Await(OfferService.Instance.PurchaseOffer(pack));
        // Two restarts: the first must join the backup with the purchase, and the second must not
        // add the purchase again.
        for (var start = 0; start < 2; start++)
        {
            Restart();
            Assert.Equal((1199, 700 + pack.Rewards.Single().ItemCount), (Level, Coins));
        }
    }

    [Fact]
    public void A_gift_that_was_taken_elsewhere_is_not_paid_by_the_popup_that_was_open()
    {
        BeginOnBoth();
        OpenDailyGift();
        Dismiss();
        Upload();
        Assert.Equal(720, Coins);

        // The delay gives the gift time to open on the first computer before the newer copy
        // arrives.
        Server.DelaySeconds = 3;
        GoTo(first);
        OpenDailyGift();
        Sync(KeepServer);
        // The gift pays 20. A payment by the open popup on top of the new copy would give 740, and
        // the first flag shows that the gift counts as taken although it was cleared here a moment
        // ago.
        Assert.Equal((720, "1,0,0,0,0,0,0"), (Coins, Preferences.GetText(DailyPopupHandler.FlagsKey)));

        void OpenDailyGift()
        {
            // Clears the flags so that the gift can be taken on whichever computer is running.
            Preferences.SetText(DailyPopupHandler.FlagsKey, "0,0,0,0,0,0,0");
            Scene.ShowPopup(DailyPopupHandler.TemplateName);
            WaitUntil(static () => Active<DailyPopupHandler>().Count > 0, "the gift doesn't open");
        }
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(2, true)]
    [InlineData(0, false)]
    public void Only_who_was_away_from_both_computers_is_welcomed_back(double delay, bool hasPlayedElsewhere)
    {
        BeginOnBoth(level: 60);
        Quit();
        Clock.Advance(TimeSpan.FromDays(10).TotalSeconds);
        if (hasPlayedElsewhere)
        {
            Start();
            WinLevel();
            Dismiss();
            Upload();
        }
        Server.DelaySeconds = delay;
        GoTo(first);
        var isWelcomed = false;
        // The popup may come and go between two steps of the test, so each poll adds to the flag.
        // The wait ends with a welcome, a finished sync or a question.
        WaitUntil(() =>
        {
            isWelcomed |= Active<WelcomeBackPopup>().Count > 0;
            return isWelcomed || SorvanicHelper.IsSyncInitialized || Scene.CurrentPopup.Live() is SyncInProgressPopupHandler;
        }, "the sync doesn't end", 90);
        if (Scene.CurrentPopup.Live() is SyncInProgressPopupHandler)
        {
            Tap(KeepServer);
            Tap("Confirm");
        }
        isWelcomed |= Comes(static () => Active<WelcomeBackPopup>().Count > 0, 10);
        // The first computer has been idle for ten days in every row. What counts is whether the
        // player has won a level on the other one after that time.
        Assert.Equal(!hasPlayedElsewhere, isWelcomed);
    }

    [Fact]
    public void After_a_sign_in_the_lobby_begins_anew_with_what_the_player_knows()
    {
        Begin(new() { Level = 400, Coins = 700 });
        SignInFirst();
        BeginOnAnotherDevice(new() { Level = 30, KeepsPopups = true });
        // The sign-in has to cut into a lobby that is already opening popups for the low level.
        WaitUntil(static () => Scene.CurrentPopup != null && IsLobbyBusy, "nothing opens by itself");
        SignIn();
        WaitFor<SyncInProgressPopupHandler>();
        Tap(KeepServer);
        Tap("Confirm");
        WaitUntil(static () => Level == 399, "the copy doesn't come");
        Seconds(5);
        // Nothing may be noted as newly unlocked for a player who comes with 399 cleared levels.
        Assert.Empty(PopupExposure.ExposureLedgerStore.Load().Unlock);
        Dismiss();

        Tap(Find<LevelSceneMenu>().Team);
        Settle();
        // Repeats the end of a sign-in by hand, this time with the team tab open. The lobby must
        // return to its home tab, and the tap that follows shows that the menu still works.
        SorvanicHelper.SaveExternalDataToClient(CopyWith(clearedLevels: 380, coins: 60));
        LoginManager.LoginSuccess(didOverwriteFromServer: true);
        Dismiss();
        Assert.True(Find<LevelSceneHandler>().IsHomeTab);
        Tap(Find<LevelSceneMenu>().Team);
        Settle();
        Assert.False(Find<LevelSceneHandler>().IsHomeTab);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_prize_of_the_derby_waits_on_the_other_computer_as_soon_as_he_signs_in(double delay)
    {
        Begin(new() { Level = 45, Coins = 700 });
        // Joining comes first, because the score below is booked under the ranking id that it
        // brings.
        Assert.True(Await(WeeklyDerbyManager.Instance.JoinAsync()));
        WeeklyDerbyScoreCache.Add(WeeklyDerbyManager.Instance.Current!.rankingData!.rankingId, 900);
        Await(WeeklyDerbyManager.Instance.FlushOfflineScoreAsync());
        SignInFirst();
        Upload();
        Quit();
        // Five days later the derby is over, so the other computer meets a prize and not a running
        // contest.
        Clock.Advance(TimeSpan.FromDays(5).TotalSeconds);
        BeginOnAnotherDevice(new() { Level = 2 });
        Server.DelaySeconds = delay;
        SignIn();
        Choose(KeepServer);
        Seconds(10);
        Tap(Find<LevelSceneMenu>().Leaderboard);
        Tap("Claim");
        WaitFor<RewardChestNewPopup>();
    }

    [Theory]
    [InlineData("/LoadDataIfNotEqual", KeepServer)]
    [InlineData("/LinkSocialId", KeepCurrent)]
    [InlineData("/ReplaceDataIfNotEqual", KeepCurrent)]
    public void After_a_lost_reply_the_next_sign_in_brings_what_he_chose(string lost, string choice)
    {
        Begin(new() { Level = 12, Coins = 700 });
        SignInFirst();
        first = Folder;
        BeginOnAnotherDevice(new() { Level = 4, Coins = 90 });
        WaitUntil(static () => TrovaneHelper.IsReady, "no login");
        Server.LoseNextReply(lost);
        // The lost reply may spoil the first attempt, so he gets up to three and stops as soon as
        // one succeeds.
        for (var i = 0; i < 3 && !TrovaneHelper.IsSocialLoggedIn; i++)
        {
            SignIn();
            WaitUntil(static () => Scene.CurrentPopup.Live() is null or SyncInProgressPopupHandler or DataSyncFailPopupHandler,
                "the sign-in doesn't end", 90);
            // The question need not come on each attempt; a later sign-in may finish without
            // asking again.
            if (Scene.CurrentPopup.Live() is SyncInProgressPopupHandler)
            {
                Tap(choice);
                Tap("Confirm");
                WaitUntil(static () => Scene.CurrentPopup.Live() is null or DataSyncFailPopupHandler, "the choice has no effect", 90);
            }
            Dismiss();
        }
        if (lost == "/ReplaceDataIfNotEqual")
            Forgive("replaceDataResult is null");
        Assert.True(TrovaneHelper.IsSocialLoggedIn);
        var expected = choice == KeepServer ? (11, 700) : (3, 90);
        Assert.Equal(expected, (Level, Coins));
        Restart();
        Assert.Equal(expected, (Level, Coins));
        // The computer he did not use must end with the same values. For KeepCurrent this proves
        // that 3 and 90 replaced the 11 and 700 on the server.
        GoTo(first);
        Sync(KeepServer);
        Assert.Equal(expected, (Level, Coins));
    }

    [Theory]
    [InlineData("/LoadDataIfNotEqual")]
    [InlineData("/saves/UpdateDeviceId")]
    public void An_older_computer_whose_sync_fails_sends_nothing_over_the_newer_copy(string lost)
    {
        BeginOnBoth();
        // The picture marks the newer copy; the coins stay equal on both computers, so they can
        // later betray an overwrite by the older one.
        ProfileManager.Instance.MyAvaterIdx = 5;
        SorvanicWrapper.UploadClientData(SorvanicWrapper.UserDataKey);
        Upload();
        Quit();
        Folder = first;
        Server.LoseNextReply(lost);
        StartUndisturbed();
        Sync();
        Forgive("UpdateDeviceId fail");
        // Proves that the sync really failed and the older copy is still in use.
        Assert.NotEqual(5, ProfileManager.Instance.MyAvaterIdx);
        Gain(-600);
        SorvanicWrapper.UploadClientData(SorvanicWrapper.UserDataKey);
        Upload();

        GoTo(second);
        Sync();
        // Had the older computer sent its state, the coins would be 700 - 600 = 100 and the
        // picture would be the old one.
        Assert.Equal((700, 5), (Coins, ProfileManager.Instance.MyAvaterIdx));
    }

    [Theory]
    [InlineData(4, KeepCurrent)]
    [InlineData(6, KeepCurrent)]
    [InlineData(0, KeepServer)]
    [InlineData(4, KeepServer)]
    public void What_is_paid_for_while_the_newer_copy_comes_is_not_lost_with_the_old_one(float seconds, string choice)
    {
        BeginOnBoth();
        ProfileManager.Instance.MyAvaterIdx = 5;
        SorvanicWrapper.UploadClientData(SorvanicWrapper.UserDataKey);
        Upload();
        Server.DelaySeconds = 3;
        GoTo(first);
        // The shop takes 0, 4 or 6 seconds while the server answers after 3, so the payment ends
        // at different points of the sync.
        StandInShop.StandIn.Delay = seconds;
        var pack = OfferService.Instance.GetOfferByProductId("coin1")!;
        // Not awaited, so that the purchase and the sync run side by side.
        OfferService.Instance.PurchaseOffer(pack).Forget();
        Sync(choice);
        var expected = 700 + pack.Rewards.Single().ItemCount;
        Assert.Equal(expected, Coins);
        Server.DelaySeconds = 0;
        // The purchase must also get into the server's copy, which the second computer checks.
        Upload();
        GoTo(second);
        Sync(KeepServer);
        Assert.Equal(expected, Coins);
    }

    [Fact]
    public void A_fountain_that_was_bought_before_the_newer_copy_came_is_open_in_it_too()
    {
        BeginOnBoth(level: 60);
        // Moves the clock to a Friday noon, outside the days on which the fountain rests.
        Clock.Advance((new DateTime(2027, 3, 12, 12, 0, 0) - Clock.UtcNow).TotalSeconds);
        Restart();
        Gain(50);
        Upload();
        Server.DelaySeconds = 3;
        GoTo(first);
        var product = CoinDashManager.GetCurrentTierConfig()!.productId;
        var output = Await(OfferService.Instance.PurchaseOffer(OfferService.Instance.GetOfferByProductId(product, checkValidity: false)));
        Assert.True(output!.ok);
        CoinDashManager.OnPurchaseSuccess();
        Sync(KeepServer);
        // The 50 extra coins come from the second computer and the purchase from the first, so the
        // result has to hold something of both.
        Assert.Equal((750, true), (Coins, CoinDashManager.HasPurchased));
    }

    [Theory]
    [InlineData(60, 10)]
    [InlineData(10, 60)]
    public void The_longer_time_with_an_unlimited_booster_stays(int minutesHere, int minutesOfCopy)
    {
        const string Booster = "magicbomb", Time = "inf_" + Booster;
        BeginOnBoth();
        LocalTimerManager.SetInfiniteItemTimerMin(Time, minutesOfCopy);
        Gain(50);
        Upload();
        GoTo(first);
        LocalTimerManager.SetInfiniteItemTimerMin(Time, minutesHere);
        Sync(KeepServer);
        // The timer is set under the "inf_" name and read under the plain one. About 60 minutes
        // must be left in both rows: 10 would mean that the shorter time won, 70 that the two were
        // added.
        Assert.InRange(LocalTimerManager.GetInfiniteItemTimerMin(Booster), 50, 60);
    }

    /// <summary>Its folder comes from a backup, or nothing could be written since.</summary>
    [Theory]
    [InlineData("closed at once", false)]
    [InlineData("lost reply", false)]
    [InlineData("no network", false)]
    [InlineData("closed at once", true)]
    public void A_computer_that_was_set_back_sends_none_of_its_older_progress_unasked(string before, bool doesSyncFail)
    {
        Begin(new() { Level = 12, Coins = 700 });
        SignInFirst();
        Upload();
        if (before == "lost reply")
            Server.LoseNextReply("/UpdateData");
        Server.IsDown = before == "no network";
        Gain(10);
        if (before != "closed at once")
            Seconds(3);
        Quit();
        // Copied before the next start, so the backup knows of the gain of 10 but not of the 500
        // that follow, and may still hold that gain as unsent.
        var backup = CopyOf(Folder);

        Server.IsDown = false;
        StartUndisturbed();
        Sync();
        Gain(500);
        Upload();
        // Here the set-back computer fails to compare and is played on. Its 710 - 50 = 660 coins
        // must not reach the server.
        if (doesSyncFail)
        {
            Server.LoseNextReply("/LoadDataIfNotEqual");
            GoTo(backup);
            Sync();
            Gain(-50);
            Upload();
        }
        // After a failed sync the backup is already the current folder, so that one is started
        // again.
        GoTo(doesSyncFail ? Folder : backup);
        Sync(KeepServer);
        // 700 + 10 + 500, the progress made after the backup was taken.
        Assert.Equal(1210, Coins);
    }
}

/*
 * Plays one player on two computers and checks that rewards, scores, teams and events follow the
 * account. A test readies an account on one computer with SignInFirst, begins a separate game with
 * BeginOnAnotherDevice, and signs in there keeping the server's copy; some tests leave this to
 * EarnPassOnBoth or BeginOnBoth. Folder says which computer the next start uses, so switching
 * means closing the game, setting Folder and starting again. Clock and Server are shared by both
 * computers: tests move time past a season's end, delay or lose replies, or take the server down.
 * Checks then compare totals across visits, so a double payment or a lost gain shows.
 */
using Orbolo.Server;
using ZelqPlatform.Sorvanic;
using ZelqPlatform.Trovane;
using ZelqPlatform.Vantrel;

namespace Orbolo.Tests;

/// <summary>What the events and the team do when a player goes on, on his other computer.</summary>
public class TwoComputersJourney : AccountJourney
{
    /// <summary>
    /// Looked up at each use rather than stored, so a test that restarts or changes computers
    /// doesn't go on with an earlier manager.
    /// </summary>
    static WeeklyDerbyManager Derby => WeeklyDerbyManager.Instance;
    static TeamDBController Teams => TeamDBController.Instance;

    /// <summary>
    /// The total after the first visit is the measure. The second computer holds the same earned
    /// pass, so a payment of its own would raise the total, and the last visit to the first would
    /// show a payment that came back with the sync.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(2, null)]
    [InlineData(0, "/UpdateData")]
    public void An_ended_season_of_the_pass_pays_on_one_of_them(int secondsAReply, string? lostReply)
    {
        var (first, second) = EarnPassOnBoth();
        var before = Coins;
        Clock.Advance(TimeSpan.FromDays(14).TotalSeconds);
        // Set after both computers have the pass, so the delay or the lost reply falls on the
        // visits that pay and not on the preparation.
        Trouble(secondsAReply, lostReply);

        ComeBackTo(first);
        var paid = Coins;
        Assert.True(paid > before);
        ComeBackTo(second);
        Assert.Equal(paid, Coins);
        ComeBackTo(first);
        Assert.Equal(paid, Coins);
    }

    /// <summary>
    /// Without a server neither computer can learn that the other has paid, so both pay locally.
    /// The five totals, two offline and three after the server is back, must be the same number:
    /// merging may neither add the two payments nor take one away.
    /// </summary>
    [Fact]
    public void An_ended_season_of_the_pass_pays_once_though_both_have_paid_without_a_network()
    {
        var (first, second) = EarnPassOnBoth();
        var before = Coins;
        Clock.Advance(TimeSpan.FromDays(14).TotalSeconds);
        Server.IsDown = true;
        List<int> paid = [];
        foreach (var folder in (string[])[first, second])
        {
            Folder = folder;
            // Three starts on the same day, because the first entry of a day doesn't bring the
            // payment.
            for (var entry = 0; entry < 3; entry++)
            {
                Start();
                Dismiss();
                Quit();
            }
            // Read after the last Quit on this computer, before the next round changes Folder and
            // so whose coins are seen.
            paid.Add(Coins);
        }
        Assert.True(paid[0] > before);
        Server.IsDown = false;
        foreach (var folder in (string[])[first, second, first])
        {
            ComeBackTo(folder);
            paid.Add(Coins);
        }
        Assert.Single(paid.Distinct());
    }

    /// <summary>The lobby pays in the start that ends the season, since it isn't the first of that day.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(0, false)]
    [InlineData(2, false)]
    public void An_ended_season_of_the_pass_pays_once_though_the_window_is_closed_then(int secondsAReply, bool hasServerWallet)
    {
        var (first, second) = EarnPassOnBoth();
        var end = SeasonPassManager.GetCurrentSeasonPeriod().end;
        // Both computers are visited shortly before the end, which uses up the entries that don't
        // pay. The later advance is computed again from the present time, since these visits let
        // the clock run too.
        Clock.Advance((end.AddHours(-3) - DateTimeWrapper.Now).TotalSeconds);
        ComeBackTo(first);
        ComeBackTo(second);
        var before = Coins;
        Clock.Advance((end.AddMinutes(1) - DateTimeWrapper.Now).TotalSeconds);
        Trouble(secondsAReply);

        // Folder still names the second computer from the last visit. One start is enough to pay
        // here, and the game is closed as soon as the coins appear.
        Start();
        WaitUntil(() => Coins > before, "the pass doesn't pay");
        // With the flag the server already has the new wallet when the window closes; without it
        // the game may close while the wallet is still among the unsent records. Neither order may
        // pay again or lose the items.
        if (hasServerWallet)
            WaitUntil(static () => !Preferences.GetText("SORVANIC_UNSENT").Contains("wallet"), "the wallet isn't sent");
        Quit();
        var paid = Items();
        ComeBackTo(first);
        Assert.Equal(paid, Items());
        ComeBackTo(second);
        Assert.Equal(paid, Items());

        // Coins alone wouldn't show a second payment that came as boosters, so the three counts
        // are compared together.
        static (int, int, int) Items() => (Coins, Wallet.GetItemCount("beam"), Wallet.GetItemCount("fire"));
    }

    /// <summary>
    /// The reward may be owed on one computer at a time. The first finds the season over and notes
    /// the debt; once its save is uploaded, the second takes that save and must not note the same
    /// debt for itself.
    /// </summary>
    [Fact]
    public void A_season_of_the_pass_that_ends_as_he_changes_computers_is_owed_on_one_of_them()
    {
        BeginOnBoth(level: 320, date: "2027-03-12 06:00");
        SeasonPassManager.Instance.GainTierProgress(60, showBannerGainAnimation: false);
        Upload();
        Quit();
        Clock.Advance(TimeSpan.FromDays(1).TotalSeconds);
        Server.DelaySeconds = .1;
        Folder = first;
        StartUndisturbed();
        Sync(KeepServer);
        Assert.NotEmpty(Owed());
        // A change after the debt was noted, so the first computer has newer progress to upload
        // before he moves on.
        Gain(5);
        Upload();
        GoTo(second);
        Sync(KeepServer);
        Assert.Empty(Owed());

        static string Owed() => Preferences.GetText(SeasonPassManager.UnclaimedRewardsKey);
    }

    [Theory]
    [InlineData(.5f)]
    [InlineData(1.5f)]
    public void A_prize_is_paid_on_one_of_them_however_soon_he_closes_the_window(float seconds)
    {
        BeginOnBoth();
        // The server first gets a record with no day taken, so the flag and the coins that follow
        // are the one change whose upload races against the closing of the window.
        Preferences.SetText(DailyPopupHandler.FlagsKey, "0,0,0,0,0,0,0");
        SorvanicWrapper.UploadClientData("dailyreward");
        Upload();
        // The flag for the day and its coins change within one scope, so that they belong
        // together. A flag without coins would lose the prize, and coins without the flag would
        // let it be taken again.
        using (Preferences.Together())
        {
            Preferences.SetText(DailyPopupHandler.FlagsKey, "1,0,0,0,0,0,0");
            RewardManager.GiveRewardsEarn("daily", "attend", RewardInfo.Coin(20));
        }
        SorvanicWrapper.UploadClientData("dailyreward");
        Seconds(seconds);
        GoTo(first);
        Sync(KeepServer);
        // The 720 holds the 20 coins of the prize once: 700 would mean that it was lost, 740 that
        // the other computer paid it again.
        Assert.Equal(720, Coins);
    }

    /// <summary>
    /// The medals add up over both computers: 50 on the first, 5 on the second, then 7 on the first
    /// without a server, which makes 62. The last 7 must outlive a restart and reach the published
    /// document once the server answers.
    /// </summary>
    [Fact]
    public void What_others_see_of_him_survives_an_evening_without_a_network()
    {
        Begin(new() { Level = 60 });
        SignInFirst();
        PlayerInfo.LeagueTotalMedalCount = 50;
        Seconds(5);
        var first = Folder;
        BeginOnAnotherDevice(new() { Level = 5 });
        // The new computer starts from nothing, so the 55 seen later can only come from the
        // account's 50 and the 5 added after the sign-in.
        Assert.Equal(0, PlayerInfo.LeagueTotalMedalCount);
        SignIn();
        Choose(KeepServer);
        PlayerInfo.LeagueTotalMedalCount += 5;
        Seconds(5);
        Quit();

        Folder = first;
        Player = Player with { KeepsPopups = true };
        Start();
        WaitUntil(static () => SorvanicHelper.IsSyncInitialized, "the sync doesn't end");
        Seconds(2);
        Assert.Equal(55, PlayerInfo.LeagueTotalMedalCount);
        Server.IsDown = true;
        PlayerInfo.LeagueTotalMedalCount += 7;
        UserLevelData.RecordLeagueClear(isFirstTryEntry: true);
        ProfileStreak.RecordResult(won: true);
        Seconds(5);
        Quit();
        Server.IsDown = false;
        Start();
        WaitUntil(static () => SorvanicHelper.IsSyncInitialized, "the sync doesn't end");
        Seconds(5);
        Assert.Equal((62, 1), (PlayerInfo.LeagueTotalMedalCount, ProfileStreak.Best));
        // Checked apart from the local values, because a number kept on this computer proves
        // nothing about what other players are shown.
        Assert.Equal((62, 1), (Published(ProfileManager.LeagueTotalMedalKey), Published(UserLevelData.LeagueFirstTryCountKey)));
    }

    /// <summary>
    /// What was gained as a guest must not leak into the account. The guest has 3 medals and gets
    /// one more while the choice is open; the account has 50 and gains 5 after it. The published
    /// total must be 55, where a leak of the guest's 4 would give 59.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(3, true)]
    public void After_a_sign_in_others_see_only_what_belongs_to_the_account(int lostReplies, bool isClosedThen)
    {
        Begin(new() { Level = 60 });
        SignInFirst();
        PlayerInfo.LeagueTotalMedalCount = 50;
        ProfileStreak.RecordResult(won: false);
        Seconds(5);
        BeginOnAnotherDevice(new() { Level = 30 });
        WinLevel();
        Dismiss();
        PlayerInfo.LeagueTotalMedalCount = 3;
        UserLevelData.RecordLeagueClear(isFirstTryEntry: true);
        Seconds(5);
        SignIn();
        WaitFor<SyncInProgressPopupHandler>();
        PlayerInfo.LeagueTotalMedalCount++; // it can't be sent before he has chosen
        // Losing these replies holds back the account's document, so the win after the choice can
        // happen while it is still missing.
        for (var i = 0; i < lostReplies; i++)
            Server.LoseNextReply("/documents/Read");
        Choose(KeepServer);
        WinLevel();
        Dismiss();
        if (isClosedThen)
            Restart();
        WaitUntil(static () => CommonDBPrefs.IsReady, "his document doesn't come");
        PlayerInfo.LeagueTotalMedalCount += 5;
        Seconds(5);
        Assert.Equal(55, Published(ProfileManager.LeagueTotalMedalKey));
        Assert.InRange(ProfileStreak.Best, 0, 1); // the win before the sign-in isn't the account's
        Assert.Equal(0, UserLevelData.LeagueFirstTryCount);
    }

    /// <summary>
    /// The loss falls before the account's document has come, so it has to be kept and applied to
    /// the row of 3 that arrives later. The row then stands at 0 with a best of 3; the guest's 5
    /// must not appear in either number.
    /// </summary>
    [Fact]
    public void A_loss_right_after_a_sign_in_ends_the_accounts_row_of_wins()
    {
        Begin(new() { Level = 60 });
        SignInFirst();
        for (var wins = 0; wins < 3; wins++)
            ProfileStreak.RecordResult(won: true);
        Seconds(5);
        BeginOnAnotherDevice(new() { Level = 30 });
        WinStreakLogger.CurrentStreak = 5; // they aren't the account's
        SignIn();
        WaitFor<SyncInProgressPopupHandler>();
        for (var i = 0; i < 3; i++)
            Server.LoseNextReply("/documents/Read");
        Choose(KeepServer);
        Shoot(1);
        LoseLevel();
        Dismiss();
        // Guards the case itself: had the document come already, the loss would have been recorded
        // in the usual way and the test would prove nothing.
        Assert.False(CommonDBPrefs.IsReady);
        WaitUntil(static () => CommonDBPrefs.IsReady, "his document doesn't come", 90);
        Assert.Equal((0, 3), (ProfileStreak.Current, ProfileStreak.Best));
    }

    /// <summary>
    /// Both contests run through the same steps, with Earn and Score choosing the helper. The
    /// second computer adds 20 while the first is closed; the first then adds 7 to a score that it
    /// still shows without those 20. The result must be before + 27, not before + 7.
    /// </summary>
    [Theory]
    [InlineData("rush")]
    [InlineData("league")]
    public void Points_that_he_earns_before_a_slow_server_has_answered_come_on_top_of_the_other_computers(string contest)
    {
        var isRush = contest == "rush";
        Begin(new() { Level = isRush ? 200 : 1001, Date = "2027-03-24 12:00", KeepsPopups = true });
        WaitUntil(static () => TrovaneHelper.IsReady, "no login");
        Assert.True(Await(isRush ? VantrelRushHelper.Join() : VantrelLeagueHelper.JoinAsync()).IsJoined());
        Dismiss();
        Earn(10);
        SignInFirst();
        var (first, before) = (Folder, Score());
        BeginOnAnotherDevice(new() { Level = 5 });
        SignIn();
        Choose(KeepServer);
        Earn(20);

        Server.DelaySeconds = 2;
        GoTo(first);
        // The first computer still shows its old score, which confirms that the 7 points are
        // earned before the server's newer total has come.
        Assert.Equal(before, Score());
        UserLevelData.RecordLeagueClear(isFirstTryEntry: true);
        Earn(7);
        Sync(KeepServer);
        Seconds(20);
        Assert.Equal((before + 27, 1), (Score(), UserLevelData.LeagueFirstTryCount));
        // After a restart the 7 points must not be sent a second time, which would make before +
        // 34.
        Restart();
        Seconds(20);
        Assert.Equal(before + 27, Score());

        void Earn(int points) => Await(isRush ? VantrelRushHelper.SubmitInternalAsync(points) : VantrelLeagueHelper.SubmitAsync(points));

        int? Score() => (isRush ? VantrelRushHelper.GetMyData() : VantrelLeagueHelper.GetMyData())?.score;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_pot_of_an_ended_climb_is_paid_on_one_of_them(int secondsAReply)
    {
        Begin(new() { Level = 72, Date = "2027-03-13 12:00" });
        Tap<ToTheMoonBanner>();
        Tap("Start");
        WaitFor<ToTheMoonLookingPlayerPopup>();
        Dismiss();
        var climb = ToTheMoonManager.Instance;
        for (var wins = 0; wins < 3; wins++)
            climb.UpdateToTheMoonDataClear();
        // The pot of 1000 is shared by the players left and rounded up. The 1000d keeps the
        // fraction: with 30 left, 1000d / 30 is 33.3 and gives 34, where whole-number division
        // would already have cut it to 33.
        var due = Coins + (int)Math.Ceiling(1000d / climb.UserData.leftPlayers);
        SignInFirst();
        var first = Folder;
        BeginOnAnotherDevice(new() { Level = 5 });
        SignIn();
        Choose(KeepServer);
        Quit();

        Clock.Advance(TimeSpan.FromHours(25).TotalSeconds);
        Trouble(secondsAReply);
        // The array is filled before the first visit, so both uses of Folder name the second
        // computer even as the loop moves between the two. The pot is counted once in due; the 50
        // gained and uploaded on each visit must appear on the next one, which also shows that no
        // visit works on an old save.
        foreach (var folder in (string[])[Folder, first, Folder])
        {
            GoTo(folder);
            Sync(KeepServer);
            Assert.Equal(due, Coins);
            Gain(50);
            Upload();
            due += 50;
        }
    }

    /// <summary>
    /// The save is taken while the season runs, with the track at (6, 2), and loaded under three
    /// conditions. In the same season the track comes back whole; after the season has ended the
    /// old record must not revive it, so it reads (0, 0) without a new league and (0, 1) once he
    /// has joined the next.
    /// </summary>
    [Theory]
    [InlineData("runs", 6, 2)]
    [InlineData("is over", 0, 0)]
    [InlineData("is followed by his next", 0, 1)]
    public void The_leagues_track_comes_with_the_save_and_ends_with_its_season(string season, int points, int stage)
    {
        Begin(new() { Level = 1001, KeepsPopups = true });
        Tap(DismissUntil<LeagueJoinPopup>().bottomButton);
        GiveName();
        Seconds(4);
        Dismiss();
        Await(VantrelLeagueHelper.SubmitAsync(5));
        LeagueCollectionManager.Instance.TryCollectAndReceiveRewards(5);
        Assert.Equal((6, 2), Track());
        var save = SorvanicHelper.SerializeAllClientData();
        if (season != "runs")
        {
            Clock.Advance(TimeSpan.FromDays(14).TotalSeconds);
            Await(VantrelLeagueHelper.GetCurrentDataAsync(forceUpdate: true));
            Assert.True(Await(VantrelLeagueHelper.Confirm()));
            // The finished league's stored data goes too, so that loading the save can't lean on
            // it.
            VantrelLeagueHelper.RemoveCache();
        }
        if (season == "is followed by his next")
            Assert.True(Await(VantrelLeagueHelper.JoinAsync()).IsJoined());

        // The slow server makes the save load before the league's answer is in, so whether the
        // track belongs to the season has to be settled afterwards.
        Server.DelaySeconds = 2;
        Assert.True(SorvanicHelper.SaveExternalDataToClient(save));
        if (season == "runs")
            Restart(); // before the league has answered
        Seconds(20);
        Assert.Equal((points, stage), Track());

        static (int, int) Track() => (LeagueCollectionManager.Instance.GetTotalCollectCount(), VantrelLeagueHelper.CurStageNumber);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_fair_that_was_looked_at_before_its_level_goes_on_or_stays_finished(bool isFinished)
    {
        var fair = CarnivalMidway.CarnivalMidwayManager.Instance;
        Begin(new() { Level = fair.UnlockLevel, Date = "2027-03-10 12:00" });
        // The first instance serves to read the unlock level that Begin needs. It is fetched again
        // after Begin, and later after Restart, so that the checks look at the manager of the
        // running game.
        fair = CarnivalMidway.CarnivalMidwayManager.Instance;
        fair.EnsureTimerForLockedPreview();
        WinLevel();
        Dismiss();
        Assert.Equal(CarnivalMidwayState.Available, fair.State);
        fair.OnBannerTapped();
        Assert.False(fair.StartEvent().HasError());
        fair.CheatAdvanceStep();
        // The state is set by hand after one step, so both cases carry a streak of 1 and differ in
        // nothing but the state that must come across.
        if (isFinished)
            fair.UserData.eventState = CarnivalMidwayState.Completed;
        SignInFirst();

        BeginOnAnotherDevice(new() { Level = 5 });
        SignIn();
        Choose(KeepServer);
        Restart();
        fair = CarnivalMidway.CarnivalMidwayManager.Instance;
        Assert.Equal((isFinished ? CarnivalMidwayState.Completed : CarnivalMidwayState.Active, 1), (fair.State, fair.UserData.streakCount));
    }

    /// <summary>
    /// If the account has joined, the new computer must show it as taking part. If just the guest
    /// had joined, the account must still be free to join, and the guest's entry and its waiting
    /// points must not count for it.
    /// </summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 0)]
    [InlineData(true, 2)]
    [InlineData(false, 2)]
    public void The_derby_goes_by_the_account_and_not_by_the_computer(bool isAccountInIt, int secondsAReply)
    {
        Begin(new() { Level = 45 });
        if (isAccountInIt)
            Assert.True(Await(Derby.JoinAsync()));
        SignInFirst();

        BeginOnAnotherDevice(new() { Level = 50 });
        if (!isAccountInIt)
        {
            Assert.True(Await(Derby.JoinAsync()));
            // Seven points wait under the guest's ranking. The account's one win later must give
            // 1; a score of 8 would mean that the guest's points had moved over.
            WeeklyDerbyScoreCache.Add(Derby.Current!.rankingData!.rankingId, 7);
        }
        Trouble(secondsAReply);
        SignIn();
        Choose(KeepServer);
        // The wait grows with the delay: 10 seconds at 2 seconds a reply, none when the server
        // answers at once.
        Seconds(5 * secondsAReply);
        Assert.Equal(isAccountInIt ? WeeklyDerbyState.Participating : WeeklyDerbyState.UnlockedNotJoined, Derby.Fsm.State);
        if (!isAccountInIt)
            Assert.True(Await(Derby.JoinAsync()));
        WinLevel();
        Dismiss();
        Seconds(5 * secondsAReply);
        Assert.Equal(1, WeeklyDerbyManager.MyScoreOf(Derby.Current));
    }

    /// <summary>
    /// The computer that is signed in last still holds a race from 14 days before. The account's
    /// present race, with 3 points, must replace it and also survive a restart.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(2, null)]
    [InlineData(0, "/GetRankingDocuments")]
    public void A_race_goes_on_where_another_was_run_a_fortnight_ago(int secondsAReply, string? lostReply)
    {
        Begin(new() { Level = 60, Date = "2026-02-27 09:00" });
        Assert.True(Await(VantrelRaceHelper.JoinAsync()).IsJoined());
        var used = Folder;
        Quit();
        Clock.Advance(TimeSpan.FromDays(14).TotalSeconds);
        BeginOnAnotherDevice(new() { Level = 80 });
        Assert.True(Await(VantrelRaceHelper.JoinAsync()).IsJoined());
        for (var i = 0; i < 3; i++)
            Await(VantrelRaceHelper.SubmitAsync());
        SignInFirst();
        AssertRacing();
        Quit();

        Folder = used;
        Start();
        // Comes after Start, so the trouble falls on the sign-in and the change of race and not on
        // the opening of the old game.
        Trouble(secondsAReply, lostReply);
        SignIn();
        Choose(KeepServer);
        AssertRacing();
        Restart();
        AssertRacing();
        // One case loses this very reply on purpose, so the message about it is expected.
        Forgive("GetRankingDocuments fail");
        Forgive("myItemData is null"); // the banner behind the sign-in, while one account gives way to the other

        void AssertRacing()
        {
            // Gives several slow replies time to arrive: 5 seconds without a delay, 15 at 2
            // seconds a reply.
            Seconds(5 + 5 * (float)Server.DelaySeconds);
            Dismiss();
            var standing = VantrelHelper.Instance.GetMyData(VantrelRaceHelper.User);
            Assert.Equal((VantrelRaceHelperState.Stable, 3), (VantrelRaceHelper.VantrelState, standing?.score));
            Assert.Single(Active<VantrelRaceSceneBanner>());
        }
    }

    /// <param name="isUpdatedLate">The other computer had an older version when he raced there last.</param>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(false, 2)]
    [InlineData(true, 0)]
    [InlineData(false, 0, true)]
    public void The_next_race_that_he_begins_on_one_of_them_begins_at_nothing_on_both(
        bool isStarRace, int secondsAReply, bool isUpdatedLate = false)
    {
        // The adapter lets both kinds of race share the steps for joining, confirming and reading;
        // just the scoring call and the date differ.
        IRaceHelper race = isStarRace ? new StarRaceAdapter() : new VantrelRaceAdapter();
        BeginOnBoth(level: 60, date: isStarRace ? "2026-03-06 09:00" : "2026-03-13 09:00");
        Assert.True(Await(race.JoinAsync()).IsJoined());
        for (var i = 0; i < 8; i++)
            Score();
        GoTo(first);
        Sync(KeepServer);
        Assert.Equal(8, ShownScore());
        if (isUpdatedLate)
            SavedStandings.ForgetGroups();

        GoTo(second);
        Sync(KeepServer);
        // Read before he confirms, while the cached document is still that of the race at 8
        // points. The three others must enter this race, where their 15 puts them ahead of him.
        var rankingId = race.CachedRankingDocument!.rankingId;
        for (var i = 0; i < 3; i++)
        {
            var faster = Server.NewPlayer();
            faster.Do("/races/Register", new { rankingId, name = "Bob" });
            faster.Do("/races/Submit", new { rankingId, score = 15 });
        }
        Assert.True(Await(race.ConfirmAsync()));
        Assert.True(Await(race.JoinAsync()).IsJoined());

        Trouble(secondsAReply);
        GoTo(first);
        Sync(KeepServer);
        Seconds(10 * secondsAReply);
        // The first computer last showed 8. A score kept from the finished race would show here as
        // 8, and after the next point as 9 instead of 1.
        Assert.Equal(0, ShownScore());
        Score();
        Assert.Equal(1, race.Manager.GetMyData()?.score);

        void Score() => Await(isStarRace ? StarRaceHelper.SubmitAsync(starCount: 1) : VantrelRaceHelper.SubmitAsync());

        // Reads the lane in the race window rather than the manager, since an old score may
        // survive in what he sees. Single fails unless exactly one racer stands in Lane 1.
        int ShownScore()
        {
            Tap<BaseRaceSceneBanner>();
            WaitFor<BaseRaceProgressPopup>();
            var shown = Active<RaceUserInfo>().Single(static racer => racer.gameObject.Name == "Lane 1").CurrentProgressLevel;
            Dismiss();
            return shown;
        }
    }

    /// <param name="isAccountNew">It takes the race that he runs there.</param>
    /// <param name="areRacersRead">Their list comes in the middle of the sign-in.</param>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 5)]
    [InlineData(false, 2, true)]
    public void A_total_that_waits_while_he_signs_in_counts_for_who_has_earned_it(bool isAccountNew, int score, bool areRacersRead = false)
    {
        Begin(new() { Level = 60, Date = "2026-03-13 09:00" });
        var group = Race(points: 2);
        SignInFirst();
        BeginOnAnotherDevice(new() { Level = 50 });
        // Both rows must be in the same group; otherwise a total credited to the wrong one of them
        // would not show in the list that is read at the end.
        Assert.Equal(group, Race(points: 4));

        Seconds(2);
        Server.DelaySeconds = areRacersRead ? 1 : 0;
        // The held reply keeps the submit open across the sign-in. The guest has 4 points and the
        // fifth is under way: a new account takes over his race and ends at 5, while an account
        // with its own race keeps its 2.
        Server.DelayNextReply("/races/GetRankings", areRacersRead ? 7 : 25);
        if (areRacersRead)
        {
            // The list is asked for before the submit, so it is already on its way when he signs
            // in.
            VantrelHelper.Instance.ReserveUpdateCache(VantrelRaceHelper.User);
            VantrelHelper.Instance.GetLeaderboardData(VantrelRaceHelper.User).Forget();
        }
        var late = VantrelRaceHelper.SubmitAsync();
        if (isAccountNew)
            SignInFirst(FriendsAccount);
        else
        {
            SignIn();
            Choose(KeepServer);
        }
        // Pins down the order that the case is about: the submit has ended by now when the list
        // was read ahead, and is still waiting otherwise.
        Assert.Equal(areRacersRead, late.IsCompleted);
        Await(late);
        // Fetches the racers without adding a point, so the look itself doesn't change the
        // expected 2 or 5.
        var racers = Await(VantrelRaceHelper.SubmitWithoutIncreaseScoreAsync())!.itemDatas.Cast<VantrelRaceItemData>();
        Assert.Equal(score, racers.Single(static racer => racer.IsMe).Score);

        string? Race(int points)
        {
            Assert.True(Await(VantrelRaceHelper.JoinAsync()).IsJoined());
            for (var i = 0; i < points; i++)
                Await(VantrelRaceHelper.SubmitAsync());
            return VantrelHelper.Instance.GetMyData(VantrelRaceHelper.User)?.groupId;
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void The_rush_has_the_theme_and_the_round_that_he_joined_elsewhere(int secondsAReply)
    {
        Begin(new() { Level = 100, Date = "2027-03-24 12:00" });
        var used = Folder;
        Quit();
        Clock.Advance(TimeSpan.FromDays(14).TotalSeconds);
        BeginOnAnotherDevice(new() { Level = 200 });
        Tap<SeasonalRushBanner>();
        Tap(WaitFor<SeasonalRushPopup>().btnPlay);
        GiveName();
        Seconds(3);
        Dismiss();
        var joined = Round();
        SignInFirst();
        Quit();

        Folder = used;
        Start();
        // The old computer must differ at first, or the equality after the sign-in would hold
        // without anything having come across.
        Assert.NotEqual(joined, Round());
        Trouble(secondsAReply);
        SignIn();
        Choose(KeepServer);
        Seconds(10 * secondsAReply);
        Assert.Equal(joined, Round());
        // The change of round must leave one banner in the lobby, not the old one beside the new.
        Assert.Single(Active<SeasonalRushBanner>());

        static (string, int, int) Round() => (
            VantrelRushHelper.CurSeasonThemeKey, VantrelRushHelper.CurrentSeasonalRushJoinSeasonNumber,
            VantrelRushHelper.CurrentSeasonalRushRoundCount);
    }

    /// <summary>
    /// The goal is kept as a distance and not as a fixed level. If the next reward is at level 45
    /// when he stands at 39, 6 levels remain, and after the sign-in to level 199 it must be at 205
    /// in the same step. Level reads one lower than the 200 given to Begin.
    /// </summary>
    [Fact]
    public void A_dash_by_levels_keeps_its_distance_to_the_goal()
    {
        Begin(new() { Level = 200, Date = "2027-05-24 12:00" });
        SignInFirst();
        BeginOnAnotherDevice(new() { Level = 38 });
        Dismiss();
        WinLevel();
        Dismiss();
        var step = SeasonalDash.GetCurrentStepInfo(-1);
        var goal = SeasonalDash.GetRewardLevelForStage(0) - Level;
        SignIn();
        Choose(KeepServer);
        Assert.Equal((199, step, goal), (Level, SeasonalDash.GetCurrentStepInfo(-1), SeasonalDash.GetRewardLevelForStage(0) - Level));
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(2, null)]
    [InlineData(0, "/members/read")]
    public void The_talk_is_that_of_the_accounts_own_team(int secondsAReply, string? lostReply)
    {
        Begin(new() { Level = 31 });
        var (team, _) = JoinTeam(0);
        SignInFirst();
        BeginOnAnotherDevice(new() { Level = 25 });
        var (other, talk) = JoinTeam(1);
        Assert.NotEqual(team, other);
        Trouble(secondsAReply, lostReply);
        SignIn();
        Choose(KeepServer);
        // Waits for messages as well as for the team, because the check that none of them is from
        // the other team would pass on an empty list.
        WaitUntil(() => Teams.TeamData.UId == team && Teams.Chats.Count > 0, "his own team doesn't come");
        Assert.Empty(Teams.Chats.Select(static chat => chat.UId).Intersect(talk));
        Await(Teams.SendNormalChatMessageAsync("Hello from here"));
        WaitUntil(() => Teams.Chats.Any(static chat => chat.Message == "Hello from here"), "nobody hears him");
    }

    /// <summary>
    /// The request starts while the guest still has his team, and its reply is held until after the
    /// account has changed. The team must be gone before the answer comes and stay gone when it
    /// does.
    /// </summary>
    [Theory]
    [InlineData("/members/read"), InlineData("/teams/read")]
    public void A_late_answer_for_the_earlier_account_doesn_t_bring_its_team_back(string route)
    {
        const double JustInTime = 2.9; // the game waits three seconds
        Begin(new() { Level = 31 });
        SignInFirst();
        BeginOnAnotherDevice(new() { Level = 25 });
        JoinTeam(0);
        Server.DelayNextReply(route, JustInTime);
        var answer = Teams.UpdateMyInfoAsync();
        SignIn();
        // The window is tapped step by step and followed by a wait for the team to go, so the old
        // request may still be open at that point.
        Tap(KeepServer);
        Tap("Confirm");
        WaitUntil(static () => !Teams.HasTeam(), "the team of the earlier account stays");
        Server.DelaySeconds = 1; // or the next look at the server takes it away in the same frame
        WaitUntil(() => answer.IsCompleted, "no answer comes");
        Assert.False(Teams.HasTeam());
    }

    (string Team, List<string> Talk) JoinTeam(int place)
    {
        // Joins the team at the given place in the list and goes back to the lobby. It waits for
        // the first messages, so the ids returned aren't empty, and ConvertAll puts them in a list
        // of its own that later talk doesn't change.
        Tap(Find<LevelSceneMenu>().Team);
        Seconds(1);
        Tap(Active<TeamListItem>()[place]);
        Tap(WaitFor<TeamInfoPopup>().joinBtn);
        TakeName();
        WaitUntil(() => Teams.Chats.Count > 0, "no talk comes");
        Tap(Find<LevelSceneMenu>().Home);
        Settle();
        return (Teams.TeamData.UId, Teams.Chats.ConvertAll(static chat => chat.UId));
    }

    /// <summary>The folders of two computers with the same progress in a bought pass.</summary>
    (string First, string Second) EarnPassOnBoth()
    {
        // Ends with the game closed and Folder on the second computer. The pass is won, advanced
        // and bought before SignInFirst, so the account carries it, and the 10 seconds leave time
        // for the upload before the second computer takes the copy.
        Begin(new() { Level = 42, Coins = 100 });
        WinLevel();
        Dismiss();
        SeasonPassManager.Instance.GainTierProgress(9, showBannerGainAnimation: false);
        Wallet.Gain("premiumpass", 1);
        Wallet.Save();
        SignInFirst();
        Seconds(10);
        var first = Folder;
        BeginOnAnotherDevice(new() { Level = 5 });
        SignIn();
        Choose(KeepServer);
        Quit();
        return (first, Folder);
    }

    void Trouble(int secondsAReply, string? lostReply = null)
    {
        // The delay stays until it is set again, and 0 removes it; the loss strikes one reply on
        // the given route.
        Server.DelaySeconds = secondsAReply;
        if (lostReply is not null)
            Server.LoseNextReply(lostReply);
    }

    /// <summary>The lobby pays from the second entry of a day on.</summary>
    void ComeBackTo(string folder)
    {
        // Leaves the game closed, so callers read the totals after Quit. A start counts as settled
        // when the sync has ended or the window asks which copy to keep, since an open question
        // would hold the sync up; the server's copy is then chosen. The 10 seconds let a payment
        // happen and be sent.
        Folder = folder;
        Player = Player with { KeepsPopups = true };
        for (var entry = 0; entry < 3; entry++)
        {
            Start();
            WaitUntil(static () => SorvanicHelper.IsSyncInitialized || Asks(), "the sync doesn't end", 90);
            if (Asks())
                Choose(KeepServer);
            Dismiss();
            Seconds(10);
            Quit();
        }

        static bool Asks() => Active<SyncInProgressPopupHandler>().Count > 0;
    }
}

/*
 * Follows a player whose stored login the server refuses, through the time as a guest and back
 * into his account, and checks that purchases, coins, team and rivals come through exactly once.
 * Most tests set up the computers with BeginOnSecond, close the game and spoil the login with
 * EndLogin, start twice with BeginAsGuest, and then sign in with SignInAgain. The fields first,
 * second and backups hold folders that these steps share, so the setup has to run before anything
 * that uses them. EndLogin leaves the game closed, and the next step must start it.
 */
using Orbolo.Device.Purchasing;
using Orbolo.Device.SignIn;
using ZelqPlatform.Sorvanic;
using ZelqPlatform.Trovane;
using ZelqPlatform.Vantrel;

namespace Orbolo.Tests;

/// <summary>The server no longer knows how a computer logs in: the operator has ended that, or has put back an older backup.</summary>
public class EndedLoginJourney : AccountJourney
{
    const string Login = "/auth/Login", NewAccount = "/auth/CreateId";
    const string WrongPassword = """{"result":"failure","reason":"wrong password"}""";

    /// <summary>
    /// Empty until BeginOnSecond has made the folder. Ending a login by "older" or "newer" depends
    /// on it, by "logout" doesn't.
    /// </summary>
    string backups = "";

    static FinalOffer Pack => OfferService.Instance.GetOfferByProductId("coin1")!;

    /// <summary>
    /// The expected coins follow the offer itself, so a changed price list doesn't break the tests.
    /// Single fails if the pack ever holds more than one reward.
    /// </summary>
    static int PackCoins => Pack.Rewards.Single().ItemCount;

    /// <param name="ends">One after the other.</param>
    [Theory]
    [InlineData(KeepServer, "logout", "logout")]
    [InlineData(KeepServer, "older", "older")]
    [InlineData(KeepServer, "older", "newer")]
    [InlineData(KeepCurrent, "older")]
    public void Who_signs_in_again_finds_what_he_bought_once(string choice, params string[] ends)
    {
        BeginOnSecond();
        Buy();
        Upload();
        // This backup already contains the purchase, the one called older doesn't. With "older"
        // and then "newer", the computer must first bring the purchase back to the server and then
        // not add it again to a copy that has it.
        Server.BackUp(NameOf("newer"));
        foreach (var end in ends)
        {
            EndLogin(end);
            BeginAsGuest();
            SignInAgain(choice);
            // The upload comes first, so that the next backup or computer meets a server that has
            // heard of the guest's return.
            Upload();
            AssertBoughtOnce();
            Restart();
            AssertBoughtOnce();
        }
        // The first computer never saw the purchase and has to receive it from the server, once.
        GoTo(first);
        Sync(KeepServer);
        AssertBoughtOnce();
    }

    [Fact]
    public void Who_had_signed_out_can_sign_in_again_too()
    {
        BeginOnSecond();
        // The purchase is made after the sign-out, so it has to survive although the computer
        // wasn't signed in when its login ended.
        Await(LoginManager.SignOut());
        Buy();
        Upload();
        EndLogin("older");
        BeginAsGuest();
        SignInAgain(KeepServer);
        AssertBoughtOnce();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_he_buys_on_two_such_computers_comes_together(bool hasNewOneTakenHisSignIn)
    {
        BeginOnSecond();
        second = Folder;
        BeginOnAnotherDevice(new() { Level = 2, Coins = 10 });
        SignIn();
        Choose(KeepServer);
        var third = Folder;
        EndLogin("logout");
        if (hasNewOneTakenHisSignIn)
            TakeSignInToNewComputer();
        // The second computer puts its copy on the server, and the third then takes the server's.
        // The third one's own purchase must be added to that copy all the same, which gives 700
        // coins and two packs.
        foreach (var (computer, choice) in new[] { (second, KeepCurrent), (third, KeepServer) })
        {
            Folder = computer;
            BeginAsGuest();
            Buy();
            SignInAgain(choice);
            Upload();
            Quit();
        }
        // Folder still points to the third computer, the last one of the loop.
        Start();
        Assert.Equal((59, 700 + 2 * PackCoins), (Level, Coins));
    }

    /// <summary>
    /// The owner and the operator go by docs/server.md, the one without a network, the other while the server is stopped. The intruder is in
    /// the account, or has taken the phrase to one of his own that looks the same, and goes on before the owner does.
    /// </summary>
    [Theory]
    [InlineData(KeepServer)]
    [InlineData(KeepCurrent)]
    public void Whose_pass_phrase_was_guessed_keeps_his_account(string intrudersChoice)
    {
        BeginOnBoth();
        var account = TrovaneHelper.UserId!;
        BeginOnAnotherDevice(new() { Level = 12, Coins = 700 });
        // With KeepServer the intruder enters the owner's account; with KeepCurrent his
        // equal-looking copy gets the sign-in instead. The rest must hold for both.
        SignIn();
        Choose(intrudersChoice);
        Upload();
        var intruders = Folder;

        // The owner signs out while no server can be reached, and the link and the logins are
        // removed before it is back. Were it up earlier, the intruder's computer or the owner's
        // could still act on the old link.
        Server.IsDown = true;
        GoTo(first);
        Dismiss();
        Tap("Settings");
        Tap("Sign out");
        Tap(WaitFor<CommonTwoButtonPopup>().redBtn);
        Seconds(1);
        Quit();
        Server.Core.Db.Run($"DELETE FROM social_links WHERE user = {account}");
        Server.Operate("logout", account);
        Server.IsDown = false;

        Folder = intruders;
        // As in BeginAsGuest, it takes two starts until a refused login has led to another
        // account. The social login isn't asserted here, because an intruder in an account of his
        // own may still be signed in.
        Start();
        Restart();
        if (!TrovaneHelper.IsSocialLoggedIn)
            SignInFirst();
        Assert.NotEqual(account, TrovaneHelper.UserId);

        GoTo(first);
        Sync();
        // The first computer has kept the account, so signing in there ties the new phrase to it.
        // The second computer has become a guest and gets back only by typing that new phrase.
        SocialSignIn.Typed = new("Mira", "a new phrase");
        SignInFirst();
        Restart();
        Assert.Equal((account, true), (TrovaneHelper.UserId, TrovaneHelper.IsSocialLoggedIn));

        Quit();
        Folder = second;
        BeginAsGuest();
        SocialSignIn.Typed = new("Mira", "a new phrase");
        SignInAgain(KeepServer);
        Assert.Equal(account, TrovaneHelper.UserId);
    }

    /// <summary>This sign-in takes some frames to end.</summary>
    [Fact]
    public void Who_is_killed_while_he_becomes_a_guest_follows_his_phrase_into_no_other_account()
    {
        Begin(new() { Level = 12, Coins = 700 });
        SignInFirst(FriendsAccount);
        BeginOnAnotherDevice(new() { Level = 2, Coins = 10 });
        SignIn(FriendsAccount);
        Choose(KeepServer);
        second = Folder;
        EndLogin("logout");
        BeginOnAnotherDevice(new() { Level = 12, Coins = 700 });
        SignIn(FriendsAccount);
        // From here the phrase leads to the intruder's account, which is where the interrupted
        // computer must not end up.
        Choose(KeepCurrent);
        Upload();
        var intruders = TrovaneHelper.UserId;
        Quit();

        // The first launch meets the refused login. The second is stopped after one frame, in the
        // middle of becoming a guest, and the id seen then must be the one found after the kill.
        Folder = second;
        Launch();
        Quit();
        Launch();
        Frame();
        var guest = TrovaneHelper.UserId;
        Kill();
        WaitUntil(static () => TrovaneHelper.IsReady, "no login");
        Assert.Equal((guest, false), (TrovaneHelper.UserId, TrovaneHelper.IsSocialLoggedIn));
        Assert.NotEqual(intruders, guest);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("/ReplaceDataIfNotEqual")]
    public void Who_keeps_what_he_has_played_since_is_back_in_his_team_his_race_and_the_derby(string? lostReply)
    {
        BeginOnBoth(level: 60, date: "2026-02-27 09:00");
        var team = Await(TeamDBController.Instance.GetTeamListAsync(null, 1)).data.Teams![0];
        Await(TeamDBController.Instance.JoinTeamAsync(team.UId, null));
        Assert.True(Await(VantrelRaceHelper.JoinAsync()).IsJoined());
        Assert.True(Await(WeeklyDerbyManager.Instance.JoinAsync()));
        WinLevel();
        Dismiss();
        Upload();
        // Taken after the first win has been uploaded. The level goes on from 60 to 61 with the
        // win as a guest, but the account, the team and both scores must read as they do here.
        var before = Standing();
        EndLogin("logout");
        BeginAsGuest();
        WinLevel();
        Dismiss();
        if (lostReply is not null)
        {
            // The server's answer to the replacement is lost, so the sign-in fails and he stays a
            // guest. The next attempt has to succeed as if nothing had been half done.
            Server.LoseNextReply(lostReply);
            SignIn();
            Choose(KeepCurrent);
            Forgive("replaceDataResult is null");
            Assert.False(TrovaneHelper.IsSocialLoggedIn);
        }
        SignInAgain(KeepCurrent);
        Seconds(5);
        Assert.Equal((61, before), (Level, Standing()));
        Restart();
        Sync();
        Assert.Equal((61, before), (Level, Standing()));
        GoTo(first);
        Sync(KeepServer);
        Assert.Equal((61, before), (Level, Standing()));

        static (string?, string, int?, int) Standing() => (
            TrovaneHelper.UserId, TeamDBController.Instance.TeamData.UId,
            VantrelHelper.Instance.GetMyData(VantrelRaceHelper.User)?.score,
            WeeklyDerbyManager.MyScoreOf(WeeklyDerbyManager.Instance.Current));
    }

    /// <summary>His sister's, his own when the game has synced with hers since, and that of a new computer.</summary>
    [Theory]
    [InlineData(false, FriendsAccount, GameAccount)]
    [InlineData(true, GameAccount)]
    public void Any_other_account_gives_its_sign_in_to_the_guest(bool hasNewOneTakenHisSignIn, params string[] accounts)
    {
        BeginOnSecond();
        second = Folder;
        EndLogin("logout");
        if (hasNewOneTakenHisSignIn)
            TakeSignInToNewComputer();
        // Set again because TakeSignInToNewComputer leaves Folder on the new computer.
        Folder = second;
        BeginAsGuest();
        var guest = TrovaneHelper.UserId;
        foreach (var account in accounts)
        {
            // Makes the guest's copy differ from the account's, so that the question appears in
            // every round.
            Gain(10);
            SignIn(account);
            WaitFor<SyncInProgressPopupHandler>();
            Key(KeyCode.Escape); // he thinks about it
            Dismiss();
            SignIn(account);
            Choose(KeepCurrent);
            // The guest keeps his own id and the sign-in moves to him. He signs out afterwards so
            // that the next account can be tried.
            Assert.Equal((guest, true), (TrovaneHelper.UserId, TrovaneHelper.IsSocialLoggedIn));
            Await(LoginManager.SignOut());
        }
    }

    [Theory]
    [InlineData("2027-03-09 12:00", GameAccount)]
    [InlineData("2027-03-09 12:00", FriendsAccount)]
    [InlineData("2027-03-12 09:00", GameAccount)]
    [InlineData("2027-03-12 09:00", FriendsAccount)]
    public void He_meets_the_same_rivals_as_before_and_his_sister_meets_hers(string date, string account)
    {
        Begin(new() { Level = 62, Date = date });
        // Her rivals are noted before she signs in, his only once he plays on the third computer.
        // The names can then tell whose copy is in use: his after KeepCurrent with his account,
        // hers after KeepServer with hers.
        var hers = JoinRivals();
        SignInFirst(FriendsAccount);
        BeginOnAnotherDevice(new() { Level = 62 });
        SignInFirst();
        BeginOnAnotherDevice(new() { Level = 2 });
        SignIn();
        Choose(KeepServer);
        var his = JoinRivals();
        Upload();
        EndLogin("logout");
        BeginAsGuest();
        Assert.Equal(his, Rivals());

        Gain(10);
        SignIn(account);
        Choose(account == GameAccount ? KeepCurrent : KeepServer);
        var expected = account == GameAccount ? his : hers;
        Assert.Equal(expected, Rivals());
        Restart();
        Assert.Equal(expected, Rivals());

        static string JoinRivals()
        {
            // If the first event can't start a round, the second one must be active, so one of
            // them is joined on each of the dates.
            if (!BlastMineManager.Instance.StartRound(isFromForcePopup: false, isNewJoin: true))
                Assert.Equal(RivalRaceEnterState.Active, ShowdownLiveManager.Instance.ResolveEntry());
            return Rivals();
        }

        // The player's own row is left out, and sorting by DummyId keeps changing ranks from
        // changing the text.
        static string Rivals() => string.Join(", ",
            from row in BlastMineManager.Instance.GetLeaderboard().Concat(ShowdownLiveManager.Instance.GetLeaderboard())
            where !row.IsUser
            orderby row.DummyId
            select row.Nickname);
    }

    [Fact]
    public void He_gets_gifts_though_he_had_left_open_which_copy_stays()
    {
        BeginOnBoth();
        GoTo(first);
        Sync();
        Gain(50);
        Upload();
        GoTo(second);
        WaitFor<SyncInProgressPopupHandler>();
        // Closes the question without an answer, so this computer keeps its 700 coins and never
        // takes the 50 gained on the other. With the gift of 100 he must have 800.
        Key(KeyCode.Escape);
        EndLogin("logout");
        BeginAsGuest();
        Server.Operate("gift", "all", "coin", "100");
        Restart();
        Seconds(5);
        Dismiss();
        Assert.Equal(800, Coins);
    }

    [Theory]
    [InlineData("lost login")]
    [InlineData("late login")]
    [InlineData("no server")]
    [InlineData("lost account")]
    [InlineData("late account")]
    [InlineData("killed")]
    [InlineData("late purchase")]
    public void Trouble_on_the_way_costs_nothing(string trouble)
    {
        BeginOnSecond();
        // Has to be set before buying, as it decides how that purchase ends.
        if (trouble == "late purchase")
            StandInShop.Outcome = ShopOutcome.DeliversAtNextStart;
        Buy();
        Upload();
        EndLogin("older");
        if (trouble == "lost login")
            Server.LoseNextReply(Login);
        if (trouble == "late login")
            Server.DelayNextReply(Login, 20);
        if (trouble == "lost account")
            Server.LoseNextReply(NewAccount);
        if (trouble == "late account")
            Server.DelayNextReply(NewAccount, 20);
        // Only the first start after the lost login meets the trouble. Three more starts follow,
        // by kill or by restart, and each must show the pack once, neither lost nor doubled.
        Server.IsDown = trouble == "no server";
        Start();
        Server.IsDown = false;
        for (var start = 0; start < 3; start++)
        {
            if (trouble == "killed")
                Kill();
            else
                Restart();
            AssertBoughtOnce();
        }
        Quit();
        BeginAsGuest();
        SignInAgain(KeepServer);
        AssertBoughtOnce();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void His_sister_gets_nothing_of_it(bool isSheSignedIn)
    {
        BeginOnSecond();
        Buy();
        Upload();
        // She uses the computer either before his login is ended or after it has become a guest's.
        // In both cases she must see her own 19 levels and 50 coins, and his purchase must wait
        // until he returns.
        if (isSheSignedIn)
            ChangeTo(FriendsAccount);
        EndLogin("older");
        BeginAsGuest();
        if (!isSheSignedIn)
            ChangeTo(FriendsAccount);
        Assert.Equal((19, 50), (Level, Coins));
        ChangeTo(GameAccount);
        AssertBoughtOnce();

        void ChangeTo(string account)
        {
            Await(LoginManager.SignOut());
            SignIn(account);
            Choose(KeepServer);
        }
    }

    /// <summary>
    /// Only a well-formed refusal for a wrong password, given to someone signed in, may make him a
    /// guest. The rows try another reason, no reason, the right words inside HTML, an empty reply,
    /// and the true refusal to a guest.
    /// </summary>
    [Theory]
    [InlineData(true, """{"result":"failure","reason":"invalid input"}""")]
    [InlineData(true, """{"result":"failure"}""")]
    [InlineData(true, "<html>wrong password</html>")]
    [InlineData(true, "")]
    [InlineData(false, WrongPassword)]
    public void Any_other_answer_and_that_to_a_guest_change_nothing(bool isSignedIn, string answer)
    {
        Begin(new() { Level = 20 });
        if (isSignedIn)
            SignInFirst();
        var account = TrovaneHelper.UserId;
        Quit();
        Server.GarbleNextReply(Login, answer);
        Start();
        // A refused login shows its effect at the second start, so one start alone would prove
        // nothing.
        Restart();
        WaitUntil(static () => TrovaneHelper.IsReady, "no login");
        Assert.Equal((account, isSignedIn, isSignedIn),
            (TrovaneHelper.UserId, TrovaneHelper.IsSocialLoggedIn, SorvanicHelper.UseAlwaysSync));
    }

    [Fact]
    public void The_level_that_he_left_goes_on()
    {
        BeginOnSecond();
        Shoot(1);
        Dismiss(); // the lesson about sparks
        Shoot(1);
        // Gives the game time after the second shot before EndLogin closes it.
        Seconds(2);
        EndLogin("older");
        // The three starts cover the refused login, the change to a guest and a guest's ordinary
        // start. Each must open the same level with two moves made.
        for (var start = 0; start < 3; start++)
        {
            Start();
            Assert.True(Scene.IsInPlayScene);
            Assert.Equal(2, PlayPage.puzzleCtrl.moveCount);
            Quit();
        }
    }

    /// <summary>He has signed in there after the backup.</summary>
    void BeginOnSecond()
    {
        // His sister's computer comes first, with level 20 and 50 coins. Then his own with level
        // 60 and 700 coins uploads and is backed up, and last a new computer takes his copy. The
        // game stays open on that last one, while first names the one before.
        Begin(new() { Level = 20, Coins = 50 });
        SignInFirst(FriendsAccount);
        BeginOnAnotherDevice(new() { Level = 60, Coins = 700 });
        SignInFirst();
        Upload();
        backups = NewFolder();
        Server.BackUp(NameOf("older"));
        first = Folder;
        BeginOnAnotherDevice(new() { Level = 2, Coins = 10 });
        SignIn();
        Choose(KeepServer);
    }

    /// <param name="how">By a command, or by one of the backups.</param>
    void EndLogin(string how)
    {
        // The id is read while the game still runs. The server is changed only after Quit, so that
        // the game can't upload or log in again in between.
        var account = TrovaneHelper.UserId!;
        Quit();
        if (how == "logout")
            Server.Operate(how, account);
        else
            Server.PutBack(NameOf(how), NewFolder());
    }

    /// <summary>
    /// Keeping the new computer's small copy makes the phrase lead there instead of to his old
    /// progress. It ends with the game closed and Folder on that computer, so callers choose the
    /// folder again.
    /// </summary>
    void TakeSignInToNewComputer()
    {
        BeginOnAnotherDevice(new() { Level = 2, Coins = 10 });
        SignIn();
        Choose(KeepCurrent);
        Quit();
    }

    string NameOf(string backup) => Path.Combine(backups, backup);

    /// <summary>The first login is refused, and the second makes him a guest.</summary>
    void BeginAsGuest()
    {
        // Needs a closed game and the right Folder. Its last check makes sure that the player
        // really is signed out before a test goes on.
        Start();
        Restart();
        WaitUntil(static () => TrovaneHelper.IsReady, "no login");
        Assert.False(TrovaneHelper.IsSocialLoggedIn);
    }

    /// <summary>He chooses if the copies differ.</summary>
    void SignInAgain(string choice)
    {
        SignIn();
        // Equal copies sign in without a question, so waiting for the popup alone would hang.
        // Whichever comes first ends the wait, and only an open question gets the choice.
        WaitUntil(static () => TrovaneHelper.IsSocialLoggedIn || Scene.CurrentPopup.Live() is SyncInProgressPopupHandler,
            "the sign-in doesn't end", 90);
        if (!TrovaneHelper.IsSocialLoggedIn)
            Choose(choice);
        Sync();
    }

    void Buy() => Await(OfferService.Instance.PurchaseOffer(Pack));

    /// <summary>
    /// Level 60 means 59 cleared levels. A lost purchase would leave 700 coins and a doubled one
    /// 700 and two packs, so the exact sum catches both.
    /// </summary>
    static void AssertBoughtOnce() => Assert.Equal((59, 700 + PackCoins), (Level, Coins));
}

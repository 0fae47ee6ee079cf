/*
 * Plays a player's sign-ins, restarts and damaged data on simulated computers that share one
 * server, and checks which copy of his progress survives. A computer is a folder: a test quits the
 * game, points Folder elsewhere and launches again to sit down at another one. Most tests take a
 * snapshot of Progress, put the game through something, and compare the snapshot with what the
 * running game then reports. Files and stored preferences are changed only while the game is
 * closed or through the launch itself, so the next start has to cope with them.
 */
using System.Text.Json.Nodes;
using Orbolo.Device.SignIn;
using Testautomator;
using ZelqPlatform.Sorvanic;
using ZelqPlatform.Trovane;

namespace Orbolo.Tests;

/// <summary>Two computers and one server.</summary>
public class CloudSaveJourney : AccountJourney
{
    /// <summary>
    /// Read from the running game at each access, so a snapshot has to be taken before the game
    /// moves to another computer. Tuples compare by value, which lets one old snapshot be checked
    /// against a later state in one assertion.
    /// </summary>
    static (int Level, int Stars, int Coins) Progress =>
        (PlayerInfo.HighestClearedLevelNumber, PlayerInfo.TotalStarCount, Wallet.GetItemCount("coin"));

    [Theory]
    [InlineData(FriendsAccount, "Keep server")]
    [InlineData(GameAccount, "Keep server")]
    [InlineData(GameAccount, "Keep current")]
    public void The_copy_that_is_chosen_after_a_sign_in_holds_on_both_computers(string account, string choice)
    {
        Begin(new() { Level = 12, Coins = 700 });
        var first = Progress;
        var firstFolder = Folder;
        SignInFirst(account);

        BeginOnAnotherDevice(new() { Level = 4, Coins = 90 });
        var second = Progress;
        SignIn(account);
        Choose(choice);
        // The server holds the first computer's copy at this point. "Keep server" therefore
        // expects that one, with 700 coins, and "Keep current" the second computer's, with 90.
        var chosen = choice == "Keep server" ? first : second;
        Assert.Equal(chosen, Progress);
        // The second check after a restart shows that the choice was stored and not only applied
        // in memory.
        Restart();
        Assert.Equal(chosen, Progress);
        Assert.True(TrovaneHelper.IsSocialLoggedIn);

        // The other road: the first computer finds a copy that is not its own when it starts.
        if (choice == "Keep current")
        {
            // Keeping the current copy has put the second computer's progress on the server, so
            // the first computer now differs from it and is asked at its start. Quit comes before
            // the change of folder, because the launch opens whichever folder is set.
            Quit();
            Folder = firstFolder;
            Launch();
            Choose("Keep server");
            Assert.Equal(second, Progress);
        }
    }

    [Theory]
    [InlineData(FriendsAccount, false)]
    [InlineData(GameAccount, false)]
    [InlineData(FriendsAccount, true)]
    public void A_sign_in_that_is_cancelled_or_never_answered_ends_and_changes_nothing(string account, bool isSilent)
    {
        Begin(new() { Level = 12, Coins = 700 });
        var before = Progress;
        var userId = TrovaneHelper.UserId;
        if (isSilent)
            SocialSignIn.StandIn.Manner = Manner.Silent;
        else
            SocialSignIn.Typed = null;
        SignIn(account);
        WaitFor<DataSyncFailPopupHandler>();
        Assert.Equal((before, userId, false), (Progress, TrovaneHelper.UserId, TrovaneHelper.IsSocialLoggedIn));
    }

    [Fact]
    public void No_file_and_no_log_line_holds_a_secret()
    {
        var written = new List<string>();
        Make(new() { Level = 12 });
        Launch();
        // Listening starts before the login is awaited, so that the lines written during the login
        // are collected too.
        EngineLog.Received += (_, line, _) => written.Add(line);
        WaitUntil(IsInLobbyAndTalkative, "no login", 60);
        Dismiss();
        SignInFirst(FriendsAccount);
        var socialId = TrovaneHelper.GetLoginBridge(LoginBridge.TYPE.FACEBOOK)!.UniqueId!;
        // Single also demands that exactly one account was created in this run. The password is in
        // that reply, so it is read from there.
        var login = Server.Exchanges.Single(exchange => exchange.Request.Path.EndsWith("/CreateId")).Reply.Text;
        string[] secrets = [TrovaneHelper.AccessToken!, socialId, (string)JsonNode.Parse(login)!["password"]!];
        Quit();

        // A guard for the last assertion: without a line about the sign-in, the search for secrets
        // could pass just because nothing was logged. The check for FB_LB_INFO does the same for
        // the files.
        Assert.Contains(written, line => line.Contains("SocialLogin"));
        written.AddRange(Directory.GetFiles(Folder, "*", SearchOption.AllDirectories).Select(File.ReadAllText));
        Assert.Contains(written, text => text.Contains("FB_LB_INFO"));
        Assert.All(secrets, secret => Assert.DoesNotContain(written, text => text.Contains(secret)));

        static bool IsInLobbyAndTalkative()
        {
            // Set at every poll, so a level that the start chooses meanwhile is overridden at the
            // next check.
            ZelqLogger.SetCurrentLogLevel(LogLevel.Log);
            return TrovaneHelper.IsReady && Scene.IsInLevelScene;
        }
    }

    [Fact]
    public void A_lost_key_file_makes_a_new_account_and_keeps_the_progress()
    {
        Begin(new() { Level = 12, Coins = 700 });
        WaitUntil(() => TrovaneHelper.IsReady, "no login");
        var before = Progress;
        var userId = TrovaneHelper.UserId;
        Quit();
        // Deleted while the game is closed; Single fails the test unless there is exactly one key
        // file.
        File.Delete(Directory.GetFiles(Folder, Secrets.KeyFile, SearchOption.AllDirectories).Single());
        Start();
        WaitUntil(() => TrovaneHelper.IsReady, "no login without the key");
        Assert.NotEqual(userId, TrovaneHelper.UserId);
        Assert.Equal(before, Progress);
    }

    [Theory]
    [InlineData(2_000_000_000, false, 11, 700)]
    [InlineData(3, true, 3, 0)]
    public void A_strange_copy_is_refused_whole_or_taken_with_care(int level, bool isTaken, int levelAfter, int coinsAfter)
    {
        Begin(new() { Level = 12, Coins = 700 });
        // Every converter first gets a document with wrong types and a negative count; the level
        // and the wallet are then replaced by strange values of their own. At level 2,000,000,000
        // the whole copy is refused and the device stays at 11 and 700. At level 3 it is taken,
        // and the -5 coins end as 0.
        var copy = SorvanicHelper.Converters.ToDictionary(converter => converter.Key, _ => """{"user_data":7,"count":"x","cnt":-1}""");
        copy["leveldata"] = $$"""{"highest_cleared_level_number":{{level}},"user_name":true}""";
        copy["wallet"] = """{"inventory/coin":-5,"inventory/nothing":2,"tillow_first_rich":"soon"}""";
        Assert.Equal(isTaken, SorvanicHelper.SaveExternalDataToClient(copy));
        if (isTaken)
            ExpectFailure("LuckyDrawManager.SaveFromSync::invalid server data, kept device data");
        Assert.Equal((levelAfter, coinsAfter), (Level, Coins));
        // Data taken from such a copy must still be writable, or the next upload would have
        // nothing to send.
        Assert.NotNull(SorvanicHelper.SerializeAllClientData());
    }

    [Theory]
    [InlineData(900, 0)]
    [InlineData(1200, 1199)]
    public void A_player_far_along_gets_his_progress_back_without_ever_signing_in(int level, int restored)
    {
        Begin(new() { Level = level, Coins = 700, KeepsPopups = true });
        // At level 900 no link call may be made, and the wiped computer starts at 0. At level 1200
        // there is at least one, and the 1199 cleared levels come back with the 700 coins.
        Restart();
        // The id that the settings show and the statistics carry must not open the account.
        Assert.Equal(restored > 0, Server.Calls("/LinkSocialId") > 0);
        var links = Server.Exchanges.Where(exchange => exchange.Request.Path.EndsWith("/LinkSocialId"));
        Assert.DoesNotContain(links, link => System.Text.Encoding.UTF8.GetString(link.Request.Body).Contains(Profile.VID));

        Quit();
        // The local save is wiped for this launch, so progress seen afterwards can only come from
        // the server.
        Launch(saved: Preferences.Wipe);
        WaitUntil(() => Scene.CurrentScene() != null && !Scene.IsChanging, "the first page doesn't come");
        Assert.Equal((restored, restored > 0), (Level, Coins == 700));
    }

    [Fact]
    public void A_damaged_common_document_never_takes_the_place_of_the_servers()
    {
        Begin(new() { Level = 12 });
        CommonDBPrefs.SetInt("kept", 7);
        CommonDBPrefs.Save();
        // Leaves time for the saved document to reach the server, since the local one is about to
        // be replaced by broken JSON. The 7 at the end can then only have been fetched.
        Seconds(5);
        var key = CommonDBPrefs.SaveKey;
        Quit();
        Launch(saved: () => Preferences.SetText(key, "{\"garbage"));
        WaitUntil(() => CommonDBPrefs.IsReady && Scene.IsInLevelScene, "the document isn't fetched");
        Assert.Equal(7, CommonDBPrefs.GetInt("kept"));
    }

    [Fact]
    public void A_test_tool_signs_in_and_takes_the_servers_copy_without_a_question()
    {
        Begin(new() { Level = 12, Coins = 700 });
        var first = Progress;
        ConnectAsTool();
        BeginOnAnotherDevice(new() { Level = 4, Coins = 90 });
        ConnectAsTool();
        Assert.Equal(first, Progress);

        void ConnectAsTool()
        {
            // The resolver has to be in place before the connection, as it answers the conflict
            // that would otherwise open a question.
            DatasyncTestHelper.SetDummyDataConflictResolver();
            DatasyncTestHelper.SocialLoginFacebook();
            WaitUntil(DatasyncTestHelper.IsSocialLoggedIn, "the tool isn't signed in");
            DatasyncTestHelper.ConnectSorvanicOnFacebook();
            Seconds(10);
        }
    }

    [Fact]
    public void The_album_and_its_waiting_packs_follow_to_the_other_computer()
    {
        Begin(AlbumPlayer.With(static badge => badge % 3, stars: 77));
        // Counted before the pack is granted. The pack still waits when the first computer signs
        // in, and it must show up on the second one as two more badges than this sum.
        var owned = CollectionManager.Data.ToOwnedCounts();
        Assert.True(CollectionPackInbox.Grant("badgepack_standard", 1, "test"));
        SignInFirst(GameAccount);

        BeginOnAnotherDevice(new() { Level = 4 });
        SignIn(GameAccount);
        Choose("Keep server");
        Restart();
        var album = CollectionManager.Data;
        Assert.Equal(("S3", owned.Sum() + 2), (album.seasonId, album.ToOwnedCounts().Sum()));
        Assert.True(album.starCount >= 77);
    }
}

/*
 * Tests accounts on a running server: log-ins, linked sign-ins, the rescue of a damaged database,
 * a nearly full disk, deletion, and limits on requests. In the damage tests UseFolder puts the
 * database in a file, Server.Dispose closes it so that its bytes can be changed, and Restart opens
 * it again. Rescues write to Logged, which CoreTest wants empty at the end, so these tests clear
 * it once a message is expected.
 */
using System.Net;

namespace Orbolo.Tests;

public class AccountTests : CoreTest
{
    const string Login = "/account/auth/Login";
    const string Lookup = "/account/GetSocialId";
    const string Link = "/account/LinkSocialId";

    /// <summary>
    /// Once linked, a Lookup with this sign-in answers the account's user id and a password, which
    /// is how another device gets in. The first test also searches the disk for this socialId.
    /// </summary>
    static readonly object signIn = new { socialType = "GOOGLE", socialId = "secret-social-id" };

    [Fact]
    public void Tokens_outlive_new_logins_and_restarts_and_no_secret_is_on_the_disk()
    {
        var folder = UseFolder();
        var player = NewPlayer();
        player.Do(Link, signIn);
        // This password comes beside the one that the account was made with. Both have to work
        // after the restart.
        var further = (string)player.Do(Lookup, signIn)["password"]!;
        Restart();

        var second = (string)player.Do(Login, new { userId = player.UserId, password = further })["accessToken"]!;
        player.Do(Login, new { userId = player.UserId, password = player.Password });
        // Still sends the token from before the restart, as the two replies above are not stored
        // in the player.
        player.Do("/gifts/LoadItems");
        // An access token must not pass for a password.
        AssertRefused(player.Post(Login, new { userId = player.UserId, password = second }), "wrong password");

        Server.Dispose();
        // Latin1 turns any byte into exactly one character, so binary files can be searched as
        // text.
        var onDisk = string.Concat(Directory.GetFiles(folder).Select(file => File.ReadAllText(file, Encoding.Latin1)));
        // Shows that plain text in these files is found at all. Without it the search for secrets
        // below could pass on an empty folder.
        Assert.Contains(player.UserId, onDisk);
        Assert.All([player.Password, player.Token!, further, second, "secret-social-id"], secret => Assert.DoesNotContain(secret, onDisk));
    }

    [Fact]
    public void A_game_stays_logged_in_however_often_another_device_starts()
    {
        var player = NewPlayer();
        player.Do(Link, signIn);
        var password = (string)NewPlayer().Do(Lookup, signIn)["password"]!;
        // The other device logs in again and again with its own password, while the game keeps its
        // first token. If these log-ins pushed out tokens of another password, the last request
        // would fail.
        for (var start = 0; start < 100; start++)
            player.Do(Login, new { userId = player.UserId, password });
        player.Do("/gifts/LoadItems");
    }

    [Fact]
    public void A_damaged_database_is_set_aside_and_the_player_keeps_the_id()
    {
        var path = Path.Combine(UseFolder(), Database.FileName);
        var player = NewPlayer();
        // From 0 the whole file becomes noise. From 4096 the first 4096 bytes stay whole, with
        // SQLite's header among them, so the file still looks like a database when it is opened.
        foreach (var from in (int[])[0, 4096])
        {
            Server.Dispose();
            var bytes = File.ReadAllBytes(path);
            // The fixed seed gives the same noise in each run.
            new Random(1).NextBytes(bytes.AsSpan(from));
            File.WriteAllBytes(path, bytes);
            Restart();

            Assert.Contains("damaged", Assert.Single(Logged));
            Logged.Clear();
            // The old token went with the database, but the old id and password must still be
            // accepted. The reply brings the token that the next request needs.
            player.Token = (string?)player.Do(Login, new { userId = player.UserId, password = player.Password })["accessToken"];
            player.Do("/gifts/LoadItems");
        }
        // The second rescue takes the next number and must not overwrite the file that the first
        // one set aside.
        Assert.True(File.Exists(path + ".damaged1") && File.Exists(path + ".damaged2"));
    }

    [Fact]
    public async Task Nobody_sets_a_damaged_database_aside_while_a_server_runs_on_it()
    {
        var path = Path.Combine(UseFolder(), Database.FileName);
        var player = NewPlayer();
        using (new ServerCore(Settings)) // a sound one serves a command beside it
            player.Do("/gifts/LoadItems");

        // Moves what stands in the write-ahead log into the database file and empties the log.
        // Otherwise SQLite could read sound pages from the log in place of the damaged ones.
        Server.Db.Run($"PRAGMA wal_checkpoint(TRUNCATE)");
        // OpenWrite does not shorten the file, so only the first 100 bytes, SQLite's header, are
        // lost.
        using (var file = File.OpenWrite(path))
            file.Write(new byte[100]);
        Assert.Contains("Restart the server", Assert.Throws<IOException>(() => new ServerCore(Settings)).Message);
        Assert.False(File.Exists(path + ".damaged1"));

        // This server starts while the old one still holds the database, and must succeed once
        // that one is disposed of. The pause lets it meet the running server first, so it has to
        // wait or try again, and only then may it set the file aside.
        var next = Task.Run(() => new ServerCore(Settings), TestContext.Current.CancellationToken);
        Thread.Sleep(300);
        Server.Dispose();
        (await next).Dispose();
        Assert.Contains("damaged", Assert.Single(Logged));
        Logged.Clear();
    }

    [Fact]
    public void One_damaged_page_costs_only_what_stood_on_it()
    {
        // Must equal the page size of the database, or the cleared bytes would not be one whole
        // page.
        const int PageSize = 4096;
        var path = Path.Combine(UseFolder(), Database.FileName);
        // So many accounts fill a number of pages, and the loss of one page can cost only a part
        // of them.
        var players = Enumerable.Range(0, 400).Select(_ => NewPlayer()).ToList();
        Server.Dispose();
        var whole = File.ReadAllBytes(path);
        byte[] WithoutPage(int page) => [.. whole[..(page * PageSize)], .. new byte[PageSize], .. whole[((page + 1) * PageSize)..]];
        // Makes one damaged copy for each page that holds the id of the middle or the last player,
        // be it in a table or an index. Page 0 is left out: a file of 50 pages gives the numbers 1
        // to 49.
        var damages =
            from player in (TestPlayer[])[players[200], players[^1]] // no row comes after the last one's
            from page in Enumerable.Range(1, whole.Length / PageSize - 1)
            where whole.AsSpan(page * PageSize, PageSize).IndexOf(Encoding.ASCII.GetBytes(player.UserId)) >= 0
            select WithoutPage(page);
        // The appended copy lacks its last four pages, 16384 bytes, as if the file had been cut
        // short.
        foreach (var damaged in damages.Append(whole[..^(4 * PageSize)]).ToArray())
        {
            // In the first round the server is already disposed of, so Dispose has to bear a
            // second call.
            Server.Dispose();
            File.WriteAllBytes(path, damaged);
            Restart();
            Assert.Contains("rows are in", Assert.Single(Logged));
            Logged.Clear();

            // Counts whose old token still works: at most 150 of the 400 may lose theirs to one
            // damage.
            Assert.InRange(players.Count(player => (string?)player.Post("/gifts/LoadItems")["result"] == "success"), 250, 400);
            // Whoever's account survived must still be held to his password. FindAll lists these
            // players now, before the log-ins below, which have to succeed for all 400, whether
            // their account was kept or lost.
            var known = players.FindAll(player => Server.Get<Accounts>().Exists(player.UserId));
            Assert.All(known, player => AssertRefused(
                player.Post(Login, new { userId = player.UserId, password = new string('a', 32) }), "wrong password"));
            Assert.All(players, player => player.Do(Login, new { userId = player.UserId, password = player.Password }));
        }
    }

    /// <summary>Their numbers are times, which lie far apart.</summary>
    [Fact]
    public void One_damaged_page_costs_only_the_groups_that_stood_on_it()
    {
        const int PageSize = 4096;
        var path = Path.Combine(UseFolder(), Database.FileName);
        var season = new Season(1, Now, Now.AddDays(30));
        // Each tier opens a group of its own. The 150 joins are an hour apart and take 6.25 days,
        // well within the season of 30.
        for (var tier = 0; tier < 150; tier++)
        {
            Now = Now.AddHours(1);
            var player = NewPlayer().UserId;
            Server.Transact(() => Server.Get<Groups>().Join(new("derby", 30), season, player, "Ann", tier));
        }
        var groups = Server.Db.Rows($"SELECT residents FROM groups", row => row.Text(0));
        Server.Dispose();
        var whole = File.ReadAllBytes(path);
        // Finds the page on which each group's text stands: a text that begins at byte 10000 is on
        // page 10000 / 4096 = 2.
        var pages = groups.ToLookup(group => whole.AsSpan().LastIndexOf(Encoding.ASCII.GetBytes(group)) / PageSize);
        // The groups must be spread over several pages, or clearing one would say little about the
        // others.
        Assert.True(pages.Count > 4);
        foreach (var page in pages)
        {
            Server.Dispose();
            byte[] damaged = [.. whole];
            damaged.AsSpan(page.Key * PageSize, PageSize).Clear();
            File.WriteAllBytes(path, damaged);
            Restart();
            Assert.Contains("rows are in", Assert.Single(Logged));
            Logged.Clear();
            // The lookup's entry is itself the list of groups on the cleared page. Exactly these
            // may be missing, and the others must come in their old order.
            Assert.Equal(groups.Except(page), Server.Db.Rows($"SELECT residents FROM groups", row => row.Text(0)));
        }
    }

    [Fact]
    public async Task Damage_to_what_describes_the_tables_costs_none_of_them()
    {
        const int SectorSize = 512;
        var path = Path.Combine(UseFolder(), Database.FileName);
        var player = NewPlayer();
        var tables = Tables();
        Server.Dispose();
        var whole = File.ReadAllBytes(path);
        // SQLite keeps the CREATE statements as text, so a sector with NOT NULL in it holds part
        // of a table's description. Sector 0, which has the file's header, is left alone.
        var damages =
            from sector in Enumerable.Range(1, whole.Length / SectorSize - 1)
            where whole.AsSpan(sector * SectorSize, SectorSize).IndexOf("NOT NULL"u8) >= 0
            select (byte[])[.. whole[..(sector * SectorSize)], .. new byte[SectorSize], .. whole[((sector + 1) * SectorSize)..]];
        foreach (var damaged in damages.ToArray())
        {
            Server.Dispose();
            File.WriteAllBytes(path, damaged);
            // Runs on another thread with a time limit, so that a rescue that never ends fails the
            // test instead of hanging it.
            await Task.Run(() => Restart()).WaitAsync(TimeSpan.FromSeconds(20));
            // Cleared unread, since this test does not care what the rescue reports.
            Logged.Clear();

            Assert.Equal(tables, Tables());
            player.Do(Login, new { userId = player.UserId, password = player.Password });
        }

        List<string> Tables() => Server.Db.Rows($"SELECT name FROM sqlite_schema ORDER BY name", static row => row.Text(0));
    }

    /// <summary>
    /// Ends the start of a server part of the way, because reading its Migrations throws.
    /// MoreServices brings it in.
    /// </summary>
    sealed class Interruption(ServerCore server) : Service(server)
    {
        public override string[] Migrations => throw new OperationCanceledException();
    }

    [Fact]
    public void A_rescue_that_is_ended_leaves_the_old_database_to_the_next_start()
    {
        var path = Path.Combine(UseFolder(), Database.FileName);
        var player = NewPlayer();
        Server.Dispose();
        // The last 4096 bytes are cut off, which makes the next start attempt a rescue.
        var damaged = File.ReadAllBytes(path)[..^4096];
        File.WriteAllBytes(path, damaged);
        var ended = Settings with { MoreServices = static server => [new Interruption(server)] };
        Assert.Throws<OperationCanceledException>(() => new ServerCore(ended));
        // The rescue may not have touched the old file by a single byte, as it is still the only
        // source for the next attempt.
        Assert.Equal(damaged, File.ReadAllBytes(path));

        File.WriteAllBytes(path + ".new", damaged); // what a kill leaves
        // This start finds a leftover under the new name that is itself damaged, and must rescue
        // from the old database all the same. The player's token still works afterwards.
        Restart();
        Assert.Contains("damaged", Assert.Single(Logged));
        Logged.Clear();
        player.Do("/gifts/LoadItems");
    }

    [Fact]
    public void A_sector_that_is_lost_in_a_player_s_text_spoils_nobody_s_lists()
    {
        var path = Path.Combine(UseFolder(), Database.FileName);
        var player = NewPlayer();
        player.Do(
            "/documents/Update", new { intDataMap = new { }, floatDataMap = new { }, stringDataMap = new { motto = new string('x', 3000) } });
        Server.Dispose();
        var bytes = File.ReadAllBytes(path);
        // The search finds the start of the 3000 letters, so the 512 cleared bytes lie wholly
        // within the text. The page's own structure stays readable and only the value is spoilt.
        bytes.AsSpan(bytes.AsSpan().IndexOf(Encoding.ASCII.GetBytes(new string('x', 1000))), 512).Clear();
        File.WriteAllBytes(path, bytes);
        Restart();
        Assert.Contains("that are gone: 1.", Assert.Single(Logged));
        Logged.Clear();
        // The lists must still be answered although the row of this player was spoilt.
        player.Do("/boards/players/list", new { });
        AssertRefused(player.Post("/documents/Read"), "not found"); // his game writes it anew
    }

    [Fact]
    public void An_operator_ends_all_sign_ins_but_the_first()
    {
        var player = NewPlayer();
        player.Do(Link, signIn);
        var stolen = (string)NewPlayer().Do(Lookup, signIn)["password"]!;
        player.Do(Login, new { userId = player.UserId, password = stolen });
        // Ends the player's tokens and the password that Lookup gave out. Only the password from
        // the account's creation still logs in.
        Operate("logout", player.UserId);
        AssertRefused(player.Post("/gifts/LoadItems"), Wire.ExpiredPhrase);
        AssertRefused(player.Post(Login, new { userId = player.UserId, password = stolen }), "wrong password");
        player.Do(Login, new { userId = player.UserId, password = player.Password });
    }

    [Fact]
    public void A_full_disk_takes_no_new_account_and_no_large_copy_and_keeps_its_last_room_for_log_ins()
    {
        UseFolder();
        var player = NewPlayer();
        player.Do(Link, signIn);
        var strangers = Enumerable.Range(0, 30).Select(_ => NewPlayer()).ToList();
        strangers.ForEach(stranger => Assert.True(Saves(stranger, "ReplaceDataIfNotEqual", "clientData", 1)));
        Assert.True(Saves(player, "ReplaceDataIfNotEqual", "clientData", 100_000));

        // 65 << 20 is 65 MB of free space, low enough for the server to begin refusing.
        Restart(settings => settings with { FreeSpace = static _ => 65 << 20 });
        Server.Tick();
        // The second tick must not repeat the warning, as Logged has to hold a single line.
        Server.Tick();
        Assert.Contains("65 MB", Assert.Single(Logged));
        Logged.Clear();
        AssertRefused(player.Post("/account/auth/CreateId"), "the server's disk is nearly full");
        // Refused for even one character, where 100,000 are already stored.
        Assert.False(Saves(player, "ReplaceDataIfNotEqual", "clientData", 1));
        // This stranger has one character stored and may not add 100,000 at once. The player, who
        // has that many already, may do so below.
        Assert.False(Saves(strangers[0], "UpdateData", "maps", 100_000));

        // Shows that saves draw on a common allowance: 10 to 20 of the 30 get through, which is
        // 600,000 to 1,200,000 characters together, and the others are refused.
        Assert.InRange(strangers.Count(stranger => Saves(stranger, "UpdateData", "maps", 60_000)), 10, 20);
        Assert.True(Saves(player, "UpdateData", "maps", 100_000));
        // Log-ins and lookups must go on working after the saves have used up their share, 200
        // times over.
        for (var start = 0; start < 200; start++)
        {
            player.Token = (string?)player.Do(Login, new { userId = player.UserId, password = player.Password })["accessToken"];
            player.Do(Lookup, signIn); // a game that hears of a failure signs out
        }
        // Old tokens are dropped along the way, so 200 log-ins leave only 10 to 30 rows and cannot
        // fill the disk.
        Assert.InRange(Server.Db.Number($"SELECT count(*) FROM tokens WHERE user = {player.UserId}"), 10, 30);

        // Even with 2 MB less the server has to start, and notes the lack of space in its start
        // event.
        Restart(settings => settings with { FreeSpace = static _ => 63 << 20 });
        Assert.Contains("nearly full", Server.Handle(new Request("GET", "/logs") { Query = "event=start" }).Text);

        // Answers whether the save succeeded instead of asserting it, so that refusals can be
        // expected and counted.
        static bool Saves(TestPlayer player, string route, string map, int length) =>
            (string?)player.PostForm($"/saves/{route}", ("deviceId", "d"), ($"{map}[a]", new string('x', length)))["result"] == "success";
    }

    [Fact]
    public void Nobody_logs_in_as_a_resident() =>
        AssertRefused(NewPlayer().Post(Login, new { userId = Server.Residents.All[0].UserId, password = new string('a', 32) }));

    [Fact]
    public void Deletion_leaves_nothing_but_the_id()
    {
        var player = NewPlayer();
        player.Do(Link, signIn);
        player.Do("/documents/Create");
        player.Do("/records/user/Create");
        player.PostForm("/saves/ReplaceDataIfNotEqual", ("deviceId", "d"), ("clientData[a]", "1"));
        Operate("gift", player.UserId, "coin", "5");
        Operate("message", player.UserId, "Hello", "there");
        Operate("ban", player.UserId, "login");
        Server.Transact(() => Server.Get<Groups>().Join(new Contest("race", 5), Schedule.Monthly.Latest(Now), player.UserId, "Ann"));

        // The ban stops this request but must not stop the deletion that follows.
        AssertRefused(player.Post("/gifts/LoadItems"), "banned");
        player.Do("/account/DeleteId");

        // Dump writes a row as its table and values joined by bars, so this also proves that the
        // one row left holds nothing beside the id.
        Assert.Equal([$"deleted_accounts|{player.UserId}"], Dump().Where(row => row.Contains(player.UserId)));
        Assert.Equal("deleted", (string?)player.Post(Login, new { userId = player.UserId, password = player.Password })["result"]);
        AssertRefused(player.Post("/gifts/LoadItems"), Wire.ExpiredPhrase);
        Assert.Equal("not found", (string?)NewPlayer().Post(Lookup, signIn)["result"]);
    }

    [Theory]
    [InlineData("GOOGLE", false, false)]
    [InlineData("GOOGLE", true, true)]
    [InlineData("AutoSync", false, true)]
    public void A_link_moves_only_when_its_owner_is_named_or_it_is_the_automatic_one(string socialType, bool namesOwner, bool moves)
    {
        var owner = NewPlayer();
        var other = NewPlayer();
        owner.Do(Link, new { socialType, socialId = "s", previousId = "" });
        // Uses Post, as the link may be refused. In the first case the other player names himself
        // as the previous owner, so the link stays where it is.
        other.Post(Link, new { socialType, socialId = "s", previousId = namesOwner ? owner.UserId : other.UserId });

        Assert.Equal((moves ? other : owner).UserId, (string?)owner.Do(Lookup, new { socialType, socialId = "s" })["userId"]);
    }

    [Fact]
    public void Sign_ins_cannot_be_tried_out_without_end()
    {
        var player = NewPlayer();
        // The requests take turns between two routes but come from one address, and 120 of 150 get
        // through, so both routes share one count. The query is lazy and sends them when Count
        // runs, so a second enumeration would send them again.
        var reasons = Enumerable.Range(0, 150).Select(guess =>
        {
            var body = System.Text.Encoding.UTF8.GetBytes($$"""{"socialType":"GOOGLE","socialId":"{{guess}}"}""");
            var request = player.Signed("POST", guess % 2 == 0 ? "/account/GetSocialId" : "/account/UnlinkSocialId", body);
            return (string?)player.Send(request with { Peer = IPAddress.Parse("192.0.2.1") })["reason"];
        });
        Assert.Equal(30, reasons.Count(reason => reason == "too many requests"));
    }

    /// <summary>
    /// Number 0 to 99 takes the place of {0}. In the first case only the entry in front changes, so
    /// the last one, which the proxy adds, must count. The third varies the end of an IPv6 address
    /// within one /64 network, and its neighbour is in another.
    /// </summary>
    [Theory]
    [InlineData("127.0.0.1", "10.0.0.{0}, 192.0.2.1", "192.0.2.2")]
    [InlineData("198.51.100.7", "192.0.2.1", "192.0.2.2")] // the proxy that the server was told of
    [InlineData("127.0.0.1", "2001:db8:1:2::{0}", "2001:db8:1:3::1")]
    [InlineData("127.0.0.1", "::ffff:192.0.2.1", "::ffff:192.0.2.2")]
    [InlineData("203.0.113.9", "192.0.2.{0}", null)] // a stranger names whom he likes
    public void One_network_makes_only_so_many_accounts_an_hour_also_behind_a_proxy(string peer, string senders, string? neighbour)
    {
        bool Creates(string sender) => Server.Handle(new Request("POST", "/account/auth/CreateId")
        {
            Peer = IPAddress.Parse(peer),
            Proxy = IPAddress.Parse("198.51.100.7"),
            Headers = { ["X-Forwarded-For"] = sender },
        }).Text.Contains("success");

        Assert.Equal(60, Enumerable.Range(0, 100).Count(number => Creates(string.Format(senders, number))));
        // A neighbour behind the same proxy has a count of his own. Without a neighbour the peer
        // is no known proxy, so a new name in the header must not help.
        Assert.Equal(neighbour is not null, Creates(neighbour ?? "192.0.2.200"));
        Now = Now.AddHours(1);
        Assert.True(Creates(string.Format(senders, 1)));
    }
}

/*
 * Runs the server as a separate process on a temporary data folder and checks what only the whole
 * program can show: separate accounts, open routes, log files, survival of a kill, and operator
 * commands given from outside. Requests go through the current ServeProcess, while Operate works
 * on the same folder. xUnit builds a new instance for each test, so folder and process are not
 * shared between tests. Dispose must end the process before it deletes the folder.
 */
using System.Diagnostics;

namespace Orbolo.Tests;

/// <summary>The whole program, over real HTTP.</summary>
public sealed class HttpTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("orbolo-serve-").FullName;
    /// <summary>
    /// Not readonly, because the kill test puts a second process on the same data.
    /// </summary>
    ServeProcess server;

    public HttpTests() => server = new ServeProcess(data);

    string Logs => Path.Combine(ServerSettings.FolderIn(data), "logs");

    /// <summary>
    /// The lambda reads the field at each request, so a player made before a restart talks to the
    /// new process afterwards with the same account.
    /// </summary>
    TestPlayer NewPlayer() => new(request => server.Send(request));

    string Get(string path, string query = "") => server.Send(new Request("GET", path) { Query = query });

    [Fact]
    public void Two_accounts_keep_their_own_data_and_reach_nothing_of_the_other()
    {
        TestPlayer[] players = [NewPlayer(), NewPlayer()];
        Assert.Equal(0, ServeProcess.Operate(data, "gift", "all", "coin", "5"));
        Assert.Equal(0, ServeProcess.Operate(data, "notice", "all", "News", "Hello"));
        Array.ForEach(players, Fill);

        // Zipping the pair with its reverse lets each player try the other's data once. These
        // attempts all come before the checks below, so a theft that worked would show up there as
        // missing or changed data.
        foreach (var (thief, victim) in players.Zip(players.Reverse()))
        {
            AssertRefused(thief.Post("/account/auth/Login", new { userId = victim.UserId, password = thief.Password }));
            AssertRefused(thief.Post("/account/LinkSocialId", SignIn(victim)));
            AssertRefused(thief.Post("/account/UnlinkSocialId", SignIn(victim)));
            AssertRefused(thief.Post("/gifts/ReceiveItems", new { itemId = GiftIds(victim)[0] }));
            AssertRefused(thief.Post("/records/user/Replace", new { repoId = "orbolo", newData = new { userId = victim.UserId } }));
            // This read is answered rather than refused, even with the victim's sign-in, but the
            // victim's id must not be in it.
            Assert.DoesNotContain(victim.UserId, thief.Do("/records/user/Read", SignIn(victim)).ToJsonString());
        }

        foreach (var player in players)
        {
            var mine = player.UserId;
            Assert.Equal(mine, (string?)player.Do("/documents/Read")["common"]!["stringDataMap"]!["mine"]);
            Assert.Equal(mine, (string?)player.Do("/saves/LoadData", new { deviceId = "d" })["serverData"]!["mine"]);
            Assert.False((bool)player.Do("/saves/LoadDataIfNotEqual", new { deviceId = "d" })["isEqual"]!);
            Assert.Equal(mine, (string?)player.Do("/account/GetSocialId", SignIn(player))["userId"]);
            // Fill sets the count to 3 and then reports one purchase, which makes 4.
            Assert.Equal(4, (int)player.Do("/records/user/ReadAll", SignIn(player))["response"]!["purchaseCount"]!);
            player.Do("/gifts/ReceiveItems", new { itemId = GiftIds(player)[0] });
            // The ids are read again here, because a batch that names a gift already received is
            // refused as a whole.
            player.Do("/gifts/ReceiveMultipleItems", new { itemIds = GiftIds(player) });
            Assert.Empty(GiftIds(player));
            player.Do("/account/UnlinkSocialId", SignIn(player));
            player.Do("/account/DeleteId");
        }
    }

    [Fact]
    public void The_open_routes_answer_anybody()
    {
        // The key comes from the game's own settings table, so the test encrypts queries with the
        // key the server uses.
        var cipher = new RequestCipher(new Tables(ContentSources.Folder).GameSetting(RequestCipher.KeySetting)!);
        var query = "data=" + Uri.EscapeDataString(cipher.Encrypt("vid=1"));

        Assert.Equal("", server.Send(new Request("HEAD", "/account")) + server.Send(new Request("HEAD", "/time/api/time.php")));
        // The answer is UTC as fourteen digits without a zone; the minute of tolerance covers the
        // time the request takes.
        Assert.Equal(DateTime.UtcNow, DateTime.ParseExact(Get("/time/api/time.php"), "yyyyMMddHHmmss", null), TimeSpan.FromMinutes(1));
        Assert.Equal("""{"country":"NZ"}""", Get("/country"));
        Assert.Equal("100", Get("/control/api/v1/ecpm_cap", query));
        Assert.Equal(1024, (int)JsonNode.Parse(cipher.Decrypt(Get("/control/api/v2/profile", query)))!["userLv"]!);
    }

    [Fact]
    public void Logs_keep_the_newest_ten_megabytes_under_names_of_their_own()
    {
        Get("/logs/", "event=early");
        foreach (var number in Enumerable.Range(1, 5))
        {
            // Five uploads of 3 MiB make 15 MiB, more than the 10 MiB allowed, so at most three
            // can remain beside the text log.
            var file = new ByteArrayContent([.. Enumerable.Repeat((byte)number, 3 << 20)]);
            // Both values are hostile on purpose. The path must not decide where the file lands,
            // and the line break must not start a log line of its own: "ann\nforged" is expected
            // as "ann forged".
            var form =
                new MultipartFormDataContent { { file, "file", "../../evil.zip" }, { new StringContent("ann\nforged"), "username" } };
            var answer = server.Http.PostAsync($"/logs/log/orbolo/{(number % 2 == 0 ? "v1" : "test")}/files/upload", form).Result;
            Assert.Contains("success", answer.Content.ReadAsStringAsync().Result);
        }
        Get("/logs/", "event=start");
        Get("/logs/log.xlg", "LevelIndex=7");

        Assert.InRange(new DirectoryInfo(Logs).GetFiles().Sum(file => file.Length), 6 << 20, 10 << 20);
        // File names are expected to sort by age, so the greatest one holds the fifth upload,
        // whose bytes are all 5.
        Assert.Equal(5, File.ReadAllBytes(Directory.GetFiles(Logs, "*.zip").Max()!)[^1]);
        Assert.Empty(Directory.GetFiles(data, "evil*", SearchOption.AllDirectories));
        Assert.Matches(
            @"event=early\n(.*\n)+.*from ann forged\n.* event=start\n.* LevelIndex=7\n$",
            File.ReadAllText(Directory.GetFiles(Logs, "*.log").Max()!));
    }

    [Fact]
    public void A_kill_in_the_middle_of_saving_loses_nothing_that_was_answered()
    {
        var player = NewPlayer();
        var answered = 0;
        // The loop has no end of its own; the request that fails after the kill ends it, which is
        // why Wait must throw. The iterator part runs only after PostForm returns, so answered
        // counts acknowledged saves: after the first it is 1 and next is 2.
        var saving = Task.Run(() =>
        {
            for (var next = 1; ; answered = next++)
                player.PostForm(
                    "/saves/ReplaceDataIfNotEqual", ("deviceId", "d"), ("clientData[a]", $"{next}"), ("clientData[b]", $"{next}"));
        });
        // The second condition stops the wait if saving fails early; otherwise the count might
        // never reach 30.
        SpinWait.SpinUntil(() => Volatile.Read(ref answered) >= 30 || saving.IsCompleted);
        server.Kill();
        Assert.Throws<AggregateException>(saving.Wait);

        server.Dispose();
        server = new ServeProcess(data);
        var records = player.Do("/saves/LoadData", new { deviceId = "d" })["serverData"]!;
        // The save under way at the kill may be stored although its answer was lost. With 41
        // answered, 41 and 42 are both right, but 40 would be a loss. Equal a and b show that no
        // save was stored by half.
        Assert.InRange(int.Parse((string)records["a"]!), Math.Max(30, answered), answered + 1);
        Assert.Equal((string?)records["a"], (string?)records["b"]);
    }

    [Fact]
    public void Maintenance_reaches_a_running_server_and_a_signal_ends_it()
    {
        ServeProcess.Operate(data, "maintenance", "30");
        var answer = server.Http.GetAsync("/country").Result;
        Assert.Equal(503, (int)answer.StatusCode);
        // Both dates come from the server's reply, so the test's clock plays no part. The upper
        // bound lies a little over 30 because the end is rounded up to a whole second.
        Assert.InRange((answer.Headers.RetryAfter!.Date - answer.Headers.Date)!.Value.TotalMinutes, 29, 30.1);

        // The skip comes after the maintenance checks, so those still run on Windows.
        Assert.SkipWhen(OperatingSystem.IsWindows(), "There is no SIGTERM.");
        using var signal = Process.Start("sh", ["-c", $"kill -TERM {server.Id}"]);
        Assert.Equal(0, server.WaitForEnd(TimeSpan.FromSeconds(20)));
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(data, recursive: true);
    }

    /// <summary>
    /// Gives a player something under every route that the isolation test reads back, with the user
    /// id as the value where possible, so that a mix-up of accounts is visible.
    /// </summary>
    static void Fill(TestPlayer player)
    {
        var document = new { intDataMap = new { }, floatDataMap = new { }, stringDataMap = new { mine = player.UserId } };
        player.Do("/account/auth/Login", new { userId = player.UserId, password = player.Password });
        player.Do("/account/LinkSocialId", SignIn(player));
        foreach (var path in (string[])["/Create", "/Replace", "/Update"])
            player.Do("/documents" + path, document);
        player.Do("/records/user/Create");
        player.Do("/records/user/Replace", new { repoId = "orbolo", newData = new { purchaseCount = 3 } });
        player.Do("/records/user/UpdatePurchase", new { repoId = "orbolo", purchaseItem = "coins", purchaseSum = "1.99" });
        player.Do("/records/user/UpdateSocial", SignIn(player));
        // Saved for another device and with a wrong value first: the later checks pass only if
        // UpdateDeviceId moves the save to "d" and UpdateData then overwrites the entry.
        player.PostForm("/saves/ReplaceDataIfNotEqual", ("deviceId", "first"), ("clientData[mine]", "nobody's"));
        player.Do("/saves/UpdateDeviceId", new { deviceId = "d" });
        player.PostForm("/saves/UpdateData", ("deviceId", "d"), ("maps[mine]", player.UserId));
    }

    /// <summary>
    /// Derived from the password, so repeated calls for one player name the same social account.
    /// </summary>
    static object SignIn(TestPlayer player) => new { repoId = "orbolo", socialType = "GOOGLE", socialId = $"social {player.Password}" };

    static string[] GiftIds(TestPlayer player) =>
        [.. player.Do("/gifts/LoadItems")["items"]!.AsArray().Select(item => (string)item!["_id"]!)];

    /// <summary>
    /// A refusal is told in the body's result field, so the HTTP status is not looked at.
    /// </summary>
    static void AssertRefused(JsonNode reply) => Assert.Equal("failure", (string?)reply["result"]);
}

/*
 * Gives operator commands to a server inside the test process and checks what players then see in
 * their inboxes, messages, logins and lists. Ann and Bob are made anew for each test. Operate runs
 * a command and returns its text, or throws a Refusal. Time stands still unless a test sets Now,
 * so bans and maintenance run out without waiting. Two tests go beyond commands, to a
 * configuration file and to the limit on logs.
 */
namespace Orbolo.Tests;

public class OperatorTests : CoreTest
{
    readonly TestPlayer ann, bob;

    public OperatorTests()
    {
        // The device name matters: Messages finds a player's messages by it, not by the user id.
        ann = NewPlayer("Ann's device");
        bob = NewPlayer("Bob's device");
    }

    static JsonArray Inbox(TestPlayer player) => player.Do("/gifts/LoadItems")["items"]!.AsArray();

    [Fact]
    public void A_gift_is_received_once_and_a_report_with_a_received_one_fails_as_a_whole()
    {
        // The first eight characters of an id are enough to name a player, and a negative count is
        // a valid gift.
        Operate("gift", ann.UserId[..8], "coin", "-50", "--title", "Sorry");
        Operate("notice", "all", "News", "A new week");
        Assert.Equal(
            ["inventory coin -50 Sorry ", "inventory notification 0 News A new week"],
            Inbox(ann).Select(item =>
                $"{item!["type"]} {item["itemId"]} {item["itemCount"]} {item["inGameNotiTitle"]} {item["inGameNotiMsg"]}"));
        // Bob has only the notice, which went to everybody.
        Assert.Single(Inbox(bob));

        // The ids are taken while both items are still there. The notice is then received alone,
        // so the batch of two holds one used id; the gift must stay in the inbox although its own
        // id was good.
        var itemIds = Inbox(ann).Select(item => (string)item!["_id"]!).ToArray();
        ann.Do("/gifts/ReceiveItems", new { itemId = itemIds[1] });
        AssertRefused(ann.Post("/gifts/ReceiveMultipleItems", new { itemIds }));
        Assert.Equal(itemIds[0], (string?)Assert.Single(Inbox(ann))!["_id"]);
    }

    [Fact]
    public void Messages_are_numbered_and_reach_the_device_that_made_the_account()
    {
        Operate("message", ann.UserId, "Grüße", "100% yours", "--item", "coin", "--count", "30");
        Operate("message", "all", "News", "For all");

        var forAnn = Messages("Ann's device");
        // Texts arrive percent-encoded as UTF-8: "ü" becomes %C3%BC and "%" becomes %25. A message
        // without an item has an empty item and the amount 1, hence the two blanks.
        Assert.Equal(
            ["Gr%C3%BC%C3%9Fe 100%25%20yours coin 30", "News For%20all  1"],
            forAnn.Select(message => $"{message!["title"]} {message["desc"]} {message["item"]} {message["amount"]}"));
        // The numbers travel as text and are parsed first, since "10" would sort before "9".
        Assert.True(long.Parse((string)forAnn[0]!["idx"]!) < long.Parse((string)forAnn[1]!["idx"]!));
        Assert.Single(Messages("Bob's device"));
    }

    [Fact]
    public void A_login_tells_of_a_ban_only_while_it_is_in_force()
    {
        // Logs in anew at each call, because the bans are told in the reply to a login.
        IEnumerable<string?> Told() => ann.Do("/account/auth/Login", new { userId = ann.UserId, password = ann.Password })["ban_infos"]!
            .AsArray().Select(ban => (string?)ban!["reason"]);

        // The login ban has a length of two days and is over at exactly that moment; the chat ban
        // has none and stays until "off".
        Operate("ban", ann.UserId, "login", "2");
        Operate("ban", ann.UserId, "chat");
        Assert.Equal([Bans.Login, Bans.Chat], Told());
        Assert.Contains(Bans.Login, Operate("players").Split('\n').Single(line => line.StartsWith(ann.UserId)));

        Now = Now.AddDays(2);
        Assert.Equal([Bans.Chat], Told());
        Operate("ban", ann.UserId, "chat", "off");
        Assert.Empty(Told());
    }

    [Fact]
    public void Players_are_listed_by_the_names_that_others_read()
    {
        void Appear(TestPlayer player, string name) =>
            player.Do("/boards/players/update", new { userId = player.UserId, name, score1 = 1, score2 = 0 });

        Appear(ann, "Anna");
        Appear(bob, "Bob");
        // Ann now has two names, and the one from the chat wins over "Anna" from the board. Bob
        // never chatted, so his board name is shown.
        new TestChatter(Server, ann, "Ann in the chat").Found("Foxes");
        var list = Operate("players").Split('\n');
        Assert.EndsWith("  Ann in the chat", list.Single(line => line.StartsWith(ann.UserId)));
        Assert.EndsWith("  Bob", list.Single(line => line.StartsWith(bob.UserId)));
    }

    [Fact]
    public void Who_may_not_log_in_is_on_no_list_until_the_ban_is_over()
    {
        new TestChatter(Server, ann, "Ann").Found("#Foxes");
        new TestChatter(Server, bob, "Bob").Found("#Owls");
        ann.Do("/boards/players/update", new { userId = ann.UserId, name = "#Ann", score1 = 9_000_000, score2 = 0 });
        var reader = NewPlayer();
        // One name from the player list, then both teams from each of the two team lists.
        Assert.Equal(["#Ann", "#Foxes", "#Owls", "#Foxes", "#Owls"], Marked());

        Operate("ban", ann.UserId, "login", "2");
        // A chat ban alone hides nothing, so Bob's team stays listed, while Ann's login ban
        // removes both her and her team.
        Operate("ban", bob.UserId, "chat");
        Assert.Equal(["#Owls", "#Owls"], Marked());
        Operate("ban", bob.UserId, "login");
        Assert.Empty(Marked());

        Now = Now.AddDays(2);
        // Ann's two days are over and she is back; Bob's login ban was given no length and still
        // holds.
        Assert.Equal(["#Ann", "#Foxes", "#Foxes"], Marked());

        // Each entry is a path and the key of its list, split at the blank. Names are sorted
        // within a list, so the expected order does not depend on scores.
        IEnumerable<string> Marked() =>
            from list in (string[])["/boards/players/list global", "/boards/teams/list global", "/band/teams/list teams"]
            from name in reader.Do(list.Split(' ')[0], new { country = "US" })[list.Split(' ')[1]]!.AsArray()
                .Select(static row => (string)row!["name"]!).Order()
            where name[0] == '#' // no resident's
            select name;
    }

    [Fact]
    public void Maintenance_ends_by_itself_and_never_names_an_end_that_has_come()
    {
        Reply Knock() => Server.Handle(new Request("HEAD", "/account"));

        // The half second makes the end fall at 12:30:00.500, which a header in whole seconds
        // can't express. Retry-After is rounded up to 12:30:01, while Date at 12:30:00.499 is cut
        // to 12:30:00. Rounding both down would name an end equal to the present.
        Now = Now.AddMilliseconds(500);
        Operate("maintenance", "30");
        Now = Now.AddMinutes(30).AddMilliseconds(-1);
        Assert.Equal(503, Knock().Status);
        Assert.Equal([("Retry-After", "Sun, 01 Mar 2026 12:30:01 GMT"), ("Date", "Sun, 01 Mar 2026 12:30:00 GMT")], Knock().Headers);

        // At the exact end the server is open again.
        Now = Now.AddMilliseconds(1);
        Assert.Equal(200, Knock().Status);
    }

    [Theory]
    [InlineData("gift all coin")]
    [InlineData("gift all coin many")]
    [InlineData("gift all coin 5 --tilte Hello")]
    [InlineData("gift all coin 5 --type gold")]
    [InlineData("gift nobody coin 5")]
    [InlineData("gift all coins 5")]
    [InlineData("gift all level_cheat 5 --type shop")]
    [InlineData("message all Sorry Wait --item coins")]
    [InlineData("message all Sorry Wait --item level_cheat")]
    [InlineData("ban all login")]
    [InlineData("maintenance 5 minutes")]
    public void A_mistyped_command_does_nothing(string command)
    {
        // The dump is compared as well as the exception, because a command could write something
        // before it notices the mistake.
        var before = Dump();
        Assert.Throws<Refusal>(() => Operate(command.Split(' ')));
        Assert.Equal(before, Dump());
    }

    /// <summary>
    /// A case without values stands for a file that must be rejected whole: trailing comma, a key
    /// given twice at either depth, something other than an object, or no text. In the good case
    /// the text "80" and the object both arrive as plain text.
    /// </summary>
    [Theory]
    [InlineData("""{ "maxLevel": "80", "promotion": { "a": 1 } }""", "maxLevel 80", """promotion {"a":1}""")]
    [InlineData("""{ "maxLevel": 80, }""")]
    [InlineData("""{ "maxLevel": 80, "maxLevel": 90 }""")]
    [InlineData("""{ "promotion": { "a": 1, "a": 2 } }""")]
    [InlineData("[80]")]
    [InlineData("null")]
    [InlineData("")]
    public void Own_values_replace_built_in_ones_and_a_typing_error_is_told_once(string json, params string[] values)
    {
        var file = Path.Combine(UseFolder(), "RemoteConfig.json");
        File.WriteAllText(file, json);
        Restart();
        // Asking twice and then finding a single log entry shows that the complaint is not
        // repeated with each call.
        for (var call = 0; call < 2; call++)
            Assert.Equal(
                values, ann.Do("/config/getConfig")["data"]!.AsArray().Select(entry => $"{entry!["name"]} {entry["value"]}"));
        if (values.Length == 0)
            Assert.StartsWith(file, Assert.Single(Logged));
        Logged.Clear();
    }

    [Fact]
    public void One_sender_can_t_fill_the_logs_alone()
    {
        var folder = UseFolder();
        // The sender is taken from the forwarding header, which lets one test speak for two
        // addresses.
        string Logs(string sender, int length) => Server.Handle(new Request("GET", "/logs")
        {
            Query = new string('x', length),
            Headers = { ["X-Forwarded-For"] = sender },
        }).Text;

        Assert.Contains("success", Logs("192.0.2.1", 9));
        // The 65 accepted queries hold 1,040,000 characters, which lies within the folder size
        // checked below. The other sender is tried before and after, to show that the limit counts
        // per sender.
        Assert.Equal(65, Enumerable.Range(0, 700).Count(_ => Logs("192.0.2.2", 16_000).Contains("success")));
        Assert.Contains("success", Logs("192.0.2.1", 9));
        Assert.InRange(new DirectoryInfo(Path.Combine(folder, "logs")).GetFiles().Sum(file => file.Length), 1 << 19, 2 << 20);
    }

    /// <summary>
    /// Asks as the game does: the device goes into an encrypted query, and the reply is decrypted
    /// with the same cipher, taken from the running server.
    /// </summary>
    JsonArray Messages(string device)
    {
        var cipher = Server.Get<ControlCentre>().Cipher;
        var query = "data=" + Uri.EscapeDataString(cipher.Encrypt($"protocolVer=2.1&vid={device}"));
        return JsonNode.Parse(
            cipher.Decrypt(Server.Handle(new Request("GET", "/control/api/v2/profile") { Query = query }).Text))!["message"]!
            .AsArray();
    }
}

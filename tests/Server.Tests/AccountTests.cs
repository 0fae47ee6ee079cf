namespace Orbolo.Tests;

public class AccountTests : CoreTest
{
    const string Login = "/account/auth/Login";
    const string Lookup = "/account/GetSocialId";
    const string Link = "/account/LinkSocialId";

    static readonly object signIn = new { socialType = "GOOGLE", socialId = "secret-social-id" };

    [Fact]
    public void Tokens_outlive_new_logins_and_restarts_and_no_secret_is_on_the_disk()
    {
        var folder = UseFolder();
        var player = NewPlayer();
        player.Do(Link, signIn);
        var further = (string)player.Do(Lookup, signIn)["password"]!;
        Restart();

        var second = (string)player.Do(Login, new { userId = player.UserId, password = further })["accessToken"]!;
        player.Do(Login, new { userId = player.UserId, password = player.Password });
        player.Do("/gifts/LoadItems");
        AssertRefused(player.Post(Login, new { userId = player.UserId, password = second }), "wrong password");

        Server.Dispose();
        var onDisk = string.Concat(Directory.GetFiles(folder).Select(file => File.ReadAllText(file, Encoding.Latin1)));
        Assert.Contains(player.UserId, onDisk);
        Assert.All([player.Password, player.Token!, further, second, "secret-social-id"], secret => Assert.DoesNotContain(secret, onDisk));
    }

    [Fact]
    public void A_damaged_database_is_set_aside_and_the_player_keeps_the_id()
    {
        var path = Path.Combine(UseFolder(), Database.FileName);
        var player = NewPlayer();
        foreach (var from in (int[])[0, 4096])
        {
            Server.Dispose();
            var bytes = File.ReadAllBytes(path);
            new Random(1).NextBytes(bytes.AsSpan(from));
            File.WriteAllBytes(path, bytes);
            Restart();

            Assert.Contains("damaged", Assert.Single(Logged));
            Logged.Clear();
            player.Token = (string?)player.Do(Login, new { userId = player.UserId, password = player.Password })["accessToken"];
            player.Do("/gifts/LoadItems");
        }
        Assert.True(File.Exists(path + ".damaged1") && File.Exists(path + ".damaged2"));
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

        AssertRefused(player.Post("/gifts/LoadItems"), "banned");
        player.Do("/account/DeleteId");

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
        other.Post(Link, new { socialType, socialId = "s", previousId = namesOwner ? owner.UserId : other.UserId });

        Assert.Equal((moves ? other : owner).UserId, (string?)owner.Do(Lookup, new { socialType, socialId = "s" })["userId"]);
    }

    [Fact]
    public void Sign_ins_cannot_be_tried_out_without_end()
    {
        var player = NewPlayer();
        var reasons = Enumerable.Range(0, 150).Select(guess =>
        {
            var body = System.Text.Encoding.UTF8.GetBytes($$"""{"socialType":"GOOGLE","socialId":"{{guess}}"}""");
            var request = player.Signed("POST", guess % 2 == 0 ? "/account/GetSocialId" : "/account/UnlinkSocialId", body);
            return (string?)player.Send(request with { Peer = System.Net.IPAddress.Parse("192.0.2.1") })["reason"];
        });
        Assert.Equal(30, reasons.Count(reason => reason == "too many requests"));
    }

    [Fact]
    public void One_address_makes_only_so_many_accounts_an_hour_also_behind_a_proxy()
    {
        bool Creates(string sender) =>
            Server.Handle(new Request("POST", "/account/auth/CreateId") { Headers = { ["X-Forwarded-For"] = sender } })
                .Text.Contains("success");

        Assert.Equal(60, Enumerable.Range(0, 100).Count(number => Creates($"10.0.0.{number}, 192.0.2.1")));
        Assert.True(Creates("192.0.2.2"));
        Now = Now.AddHours(1);
        Assert.True(Creates("192.0.2.1"));
    }
}

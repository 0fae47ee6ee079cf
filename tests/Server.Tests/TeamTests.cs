namespace Orbolo.Tests;

public class TeamTests : CoreTest
{
    readonly TestChatter ann, bob, cyd;

    public TeamTests() => (ann, bob, cyd) = (Chatter("Ann"), Chatter("Bob"), Chatter("Cyd"));

    Team Team => Server.Transact(() => Server.Get<Teams>().Find(ann.TeamId))!;

    [Fact]
    public void Ranks_may_do_only_what_is_theirs_and_a_kicked_player_stays_out()
    {
        var dee = Chatter("Dee");
        var eve = Chatter("Eve");
        ann.Found("Foxes");
        Array.ForEach([bob, cyd, dee, eve], member => member.Join(ann.TeamId));

        AssertRefused(bob.Remove(cyd.Id), "not authorized");
        AssertRefused(bob.Post("update", new { teamId = ann.TeamId, type = "Open", requiredLevel = 0 }), "not authorized");
        ann.SetRank(bob.Id, "Co-Leader");
        AssertRefused(bob.SetRank(cyd.Id, "Co-Leader"), "not authorized");
        ann.SetRank(cyd.Id, "Co-Leader");
        AssertRefused(ann.SetRank(dee.Id, "Co-Leader"), "not authorized");
        AssertRefused(bob.Remove(cyd.Id), "not authorized");
        AssertRefused(bob.Remove(ann.Id), "not authorized");
        AssertRefused(bob.Post("changeLeader", new { TeamUId = ann.TeamId, UserUId = bob.Id }), "not authorized");

        bob.Remove(dee.Id);
        bob.Emit("kick", new { teamId = ann.TeamId, userId = dee.Id });
        bob.Emit("kick", new { teamId = ann.TeamId, userId = eve.Id });
        Assert.Contains(dee.Hear(), heard => heard.Name == "kick");
        Assert.DoesNotContain(eve.Hear(), heard => heard.Name == "kick");
        AssertRefused(dee.Post("members/read"), "user not found.");
        AssertRefused(dee.Join(ann.TeamId), "user is included in the blacklist.");

        bob.Post("update", new { teamId = ann.TeamId, type = "Private", requiredLevel = 50, metaData = new { badgeIndex = "9" } });
        Assert.Equal((9, "1000", false), (Team.BadgeIndex, Team.MetaData["since"], Team.IsOpen));
    }

    [Fact]
    public void The_oldest_co_leader_follows_then_the_oldest_member_and_an_empty_team_goes()
    {
        var dee = Chatter("Dee");
        ann.Found("Foxes");
        Array.ForEach([bob, cyd, dee], member => member.Join(ann.TeamId));
        ann.SetRank(cyd.Id, "Co-Leader");

        Assert.Equal("Cyd", (string?)ann.Remove(ann.Id)["newLeaderName"]);
        Assert.Equal("Bob", (string?)cyd.Remove(cyd.Id)["newLeaderName"]);
        bob.Player.Do("/account/DeleteId");
        Assert.Equal("Dee", Team.Leader.Name);
        dee.Remove(dee.Id);
        Assert.Null(Team);
    }

    [Fact]
    public void Teams_that_lost_their_leaders_or_everybody_with_a_damaged_database_go_on()
    {
        UseFolder();
        var dee = Chatter("Dee");
        var (eve, fay, gil) = (Chatter("Eve"), Chatter("Fay"), Chatter("Gil"));
        var foxes = dee.Found("Foxes");
        Array.ForEach([eve, fay], member => member.Join(foxes));
        dee.SetRank(fay.Id, "Co-Leader");
        var owls = Chatter("Hal").Found("Owls", isClosed: true);
        gil.Join(owls);
        Server.Db.Run($"DELETE FROM team_members WHERE json ->> 'name' IN ('Dee', 'Hal')");
        Restart();

        Now = Now.AddHours(1);
        Server.Tick();
        Assert.Equal("Fay", Find(foxes).Leader.Name);
        fay.Player.Do("/account/DeleteId");
        Assert.Equal("Eve", Find(foxes).Leader.Name);
        new TestChatter(Server, gil.Player, "Gil").Join(owls);
        Assert.Equal("Gil", Find(owls).Leader.Name);

        Team Find(string id) => Server.Transact(() => Server.Get<Teams>().Find(id))!;
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_friend_follows_the_founder_before_the_residents_who_joined_earlier(bool isLostWithTheDatabase)
    {
        UseFolder();
        var founder = Chatter("Dee");
        var team = founder.Found("Foxes");
        Now = Now.AddHours(1);
        Server.Tick();
        Chatter("Eve").Join(team);
        if (isLostWithTheDatabase)
        {
            Server.Db.Run($"DELETE FROM team_members WHERE user = {founder.Id}");
            Restart();
        }
        else
            Assert.Equal("Eve", (string?)founder.Remove(founder.Id)["newLeaderName"]);

        var left = Server.Transact(() => Server.Get<Teams>().Find(team))!;
        Assert.Equal("Eve", left.Leader.Name);
        Assert.True(left.Members.Count > 2);
    }

    [Fact]
    public void A_name_is_one_line_wherever_others_read_it()
    {
        const string name = "Ann\nAnn";
        var founding = new { userName = name, name = "Foxes", type = "Open", requiredLevel = 0, score1 = 1, score2 = 0 };
        AssertRefused(ann.Post("create", founding), "Invalid input");
        AssertRefused(ann.Player.Post("/boards/players/update", new { userId = ann.Id, name, score1 = 1, score2 = 0 }), "invalid name");
    }

    [Fact]
    public void Who_has_exactly_the_level_that_a_team_asks_for_may_join()
    {
        const int Level = 300; // everybody's here
        ann.Found("Foxes");
        ann.Post("update", new { teamId = ann.TeamId, type = "Open", requiredLevel = Level + 1 });
        AssertRefused(bob.Join(ann.TeamId), "user level smaller than the required level");
        ann.Post("update", new { teamId = ann.TeamId, type = "Open", requiredLevel = Level });
        bob.Join(ann.TeamId);
        Assert.NotNull(Team.Find(bob.Id));
    }

    [Fact]
    public void The_fifty_first_finds_the_team_full()
    {
        ann.Found("Foxes");
        for (var i = 1; i < Teams.Capacity; i++)
            Chatter($"Player{i}").Join(ann.TeamId);
        AssertRefused(bob.Join(ann.TeamId), "There is a limit on the number of team members.");
    }

    [Fact]
    public void Nobody_speaks_or_listens_as_another()
    {
        ann.Found("Foxes", isClosed: true);
        bob.Join(ann.TeamId);
        bob.Say("let me in");
        bob.Say("whatever", type: "j");
        ann.Say("a secret");
        Assert.DoesNotContain(bob.Hear(), heard => heard.Name == "chat");
        Assert.Empty(bob.Log());

        ann.SetRank(bob.Id, "Member");
        bob.Say("hello", userId: ann.Id);
        bob.Say("[Ann] was kicked out!", "s", "kicked");
        bob.Say("[Ann] was accepted to the team!", "s", "accept", ann.Id);
        ann.Say("Team Match starts!", "s", "join");
        ann.Say("lives", type: "h");
        ann.Say("[Bob] was accepted to the team!", "s", "accept", bob.Id);
        Assert.Equal(
            [("j", bob.Id), ("n", ann.Id), ("n", bob.Id), ("s", bob.Id)],
            ann.Log().Select(message => ((string)message["type"]!, (string)message["userId"]!)));

        ann.Player.Token = "forged";
        ann.Connect();
        Assert.Empty(ann.Log());
    }

    [Fact]
    public void A_ban_reaches_an_open_chat_and_a_deleted_account_takes_its_words_along()
    {
        ann.Found("Foxes");
        Array.ForEach([bob, cyd], member => member.Join(ann.TeamId));
        bob.Say("before the ban");
        cyd.Say("my address");

        Operate("ban", bob.Id, "login");
        bob.Say("after the ban");
        cyd.Player.Do("/account/DeleteId");

        Assert.Equal(["before the ban"], ann.Log().Select(message => (string)message["context"]!));
        Assert.Equal(["deleted_accounts|" + cyd.Id], Dump().Where(row => row.Contains(cyd.Id)));
    }

    [Fact]
    public void Maintenance_also_ends_the_chats_that_are_open()
    {
        ann.Found("Foxes");
        ann.Say("before the maintenance");

        Operate("maintenance", "30");
        Server.Tick();
        Operate("maintenance", "off");

        Assert.Empty(ann.Log());
        ann.Connect();
        Assert.Single(ann.Log());
    }

    [Fact]
    public void The_last_hundred_of_each_type_are_kept_the_oldest_first_so_talk_costs_nobody_a_gift()
    {
        ann.Found("Foxes", isClosed: true);
        ann.GiveToTeam();
        bob.Join(ann.TeamId);
        bob.Say("[Bob] requesting to join!", "j");
        for (var i = 1; i <= 105; i++)
            ann.Say($"{i}");
        Assert.Equal(
            [.. "gj", .. Enumerable.Repeat('n', 100)], ann.Log().Select(message => ((string)message["type"]!)[0]));
        Assert.Equal(
            Enumerable.Range(6, 100).Select(number => $"{number}"), ann.Log().Skip(2).Select(message => (string?)message["context"]));
    }

    [Fact]
    public void A_clock_that_was_ahead_silences_nobody()
    {
        ann.Found("Foxes");
        Live(TimeSpan.FromHours(2));
        Now = Now.AddYears(1);
        Server.Tick();
        ann.Connect();
        for (var i = 0; i < 100; i++)
            ann.Say("from the future");
        Now = Now.AddYears(-1);
        ann.Connect();
        ann.Say("now");
        Assert.Contains(ann.Log(), message => (string?)message["context"] == "now");
        Live(TimeSpan.FromDays(2));
        Assert.Contains(ann.Log(), message => (string?)message["userId"] != ann.Id && (string?)message["type"] == "n");
    }

    [Theory]
    [InlineData("[buy at example.org] joined the team!", "join")]
    [InlineData("[buy at example.org] left the team!", "leave")]
    public void A_notice_names_who_came_or_went_and_says_nothing_else(string text, string kind)
    {
        ann.Found("Foxes");
        bob.Join(ann.TeamId);
        Operate("ban", bob.Id, "chat");
        if (kind == "leave")
            bob.Remove(bob.Id);
        bob.Say(text, "s", kind);
        bob.Say(text.Replace("buy at example.org", "Bob"), "s", kind);
        Assert.Equal(text.Replace("buy at example.org", "Bob"), (string?)Assert.Single(ann.Log())["context"]);
    }

    [Fact]
    public void A_session_hears_nothing_more_after_a_false_token_and_no_packet_of_countless_frames()
    {
        var flood = string.Join('\u001e', Enumerable.Repeat("40{\"token\":\"x\"}", 15));
        const string polling = "EIO=4&transport=polling";
        string session = polling + "&sid=" + JsonNode.Parse(Server.Handle(Socket("GET", polling)).Text[1..])!["sid"];
        Assert.Equal(200, Server.Handle(Socket("POST", session, flood)).Status);
        Assert.Single(Server.Handle(Socket("GET", session)).Held!.Result.Text.Split('\u001e'));
        Assert.Equal(400, Server.Handle(Socket("POST", session, flood + '\u001e' + flood)).Status);

        static Request Socket(string method, string query, string body = "") =>
            new(method, "/chat/socket") { Query = query, Body = Encoding.UTF8.GetBytes(body) };
    }

    [Fact]
    public void A_gift_is_posted_once_and_paid_once_to_each_who_was_there()
    {
        ann.Found("Foxes");
        bob.Join(ann.TeamId);
        for (var i = 0; i < 2; i++)
            Assert.True(SendsGift("seasonpass-105"));
        foreach (var season in (string[])["seasonpass-104", "seasonpass-106", "season 3"])
            Assert.False(SendsGift(season));
        bool SendsGift(string season) =>
            (bool)ann.Ask("sendGift", new { teamId = ann.TeamId, eventId = season, subType = "premium" })!["success"]!;

        Now += TimeSpan.FromSeconds(1);
        cyd.Join(ann.TeamId);

        var gift = Assert.Single(bob.Log());
        Assert.Equal((true, 50), ((bool)gift["canReceiveReward"]!, (int)gift["reward"]!["coin"]!));
        bool Claims(TestChatter who) => (bool)who.Ask("receiveGift", new { chatId = (string)gift["_id"]! })!["success"]!;
        Assert.Equal([false, true, false, false], [Claims(ann), Claims(bob), Claims(bob), Claims(cyd)]);
        Assert.False((bool)bob.Log()[0]["canReceiveReward"]!);
    }

    [Fact]
    public void A_request_takes_one_copy_from_a_teammate_within_a_day()
    {
        ann.Found("Foxes");
        bob.Join(ann.TeamId);
        cyd.Found("Owls");
        bool Gives(TestChatter who) =>
            (bool)who.Ask("transferGift", new { teamId = ann.TeamId, chatId = (string)ann.Log()[^1]["_id"]!, count = 1 })!["success"]!;

        AskForBadge();
        Assert.Equal([false, false, true, false], [Gives(cyd), Gives(ann), Gives(bob), Gives(bob)]);
        AskForBadge();
        var inBobsName = new { userId = bob.Id, teamId = ann.TeamId, chatId = (string)ann.Log()[^1]["_id"]!, count = 1 };
        Assert.False((bool)ann.Ask("transferGift", inBobsName)!["success"]!);
        Now += TimeSpan.FromHours(24);
        Assert.False(Gives(bob));
    }

    [Fact]
    public void Residents_accept_greet_answer_talk_and_give()
    {
        const int OnOneScreen = 9;
        ann.Join(Server.Residents.Teams.First(team => !team.IsOpen).TeamId);
        Live(TimeSpan.FromMinutes(1));
        Assert.NotNull(Team.Find(ann.Id));
        AskForBadge();
        Live(TimeSpan.FromMinutes(10));
        Assert.Equal(1, (int)ann.Log().Single(message => (string?)message["type"] == "r")["requestData"]!["currentCount"]!);
        Assert.Contains(ann.Log(), message => (string?)message["type"] == "n" && ((string)message["context"]!).Contains("Ann"));

        Live(TimeSpan.FromDays(14), ticks: 2);
        var types = ann.Log().ConvertAll(message => (string)message["type"]!);
        Assert.InRange(types.Count(type => type == "g"), 1, 3);
        Assert.InRange(types.Count(type => type == "n"), 40, 80);
        var talk = ann.Log().Where(message => (string?)message["type"] == "n");
        var said = talk.Select(message => (string)message["context"]!).ToList();
        for (var first = 0; first + OnOneScreen <= said.Count; first++)
            Assert.Distinct(said.Skip(first).Take(OnOneScreen));
        Live(TimeSpan.FromSeconds(10));
        Assert.Equal(types.Count, ann.Log().Count);
    }

    [Theory]
    [InlineData(false, 1, 12, 0)]
    [InlineData(true, 1, 1, 11)]
    [InlineData(false, 500, 12, 0)]
    public void A_new_team_fills_within_the_hour_or_after_a_long_break(bool isClosed, int hours, int members, int knocks)
    {
        ann.Found("Foxes", isClosed);
        Live(TimeSpan.FromMinutes(1), ticks: 1);
        Live(TimeSpan.FromHours(hours), ticks: hours == 1 ? 12 : 1);
        Assert.Equal(members, Team.Members.Count);
        Assert.Equal(knocks, ann.Log().Count(message => (string?)message["type"] == "j"));

        var everybody = Server.Transact(() => Server.Get<Teams>().All()).SelectMany(team => team.Members).ToList();
        Assert.Equal(Server.Residents.All.Count + 1, everybody.Count);
        Assert.Distinct(everybody.Select(member => member.UserId));
    }

    TestChatter Chatter(string name) => new(Server, NewPlayer(), name);

    void AskForBadge() => ann.Ask("requestGift", new { teamId = ann.TeamId, requestInfo = new { id = "s1", index = 4 }, goalCount = 1 });

    void Live(TimeSpan span, int ticks = 12)
    {
        for (var i = 0; i < ticks; i++)
        {
            Now += span / ticks;
            Server.Tick();
        }
        ann.Connect();
    }
}

namespace Orbolo.Tests;

public class TeamBattleTests : CoreTest
{
    readonly TestChatter[] members;
    readonly string battle;

    /// <summary>A team of nine, on a Saturday noon.</summary>
    public TeamBattleTests()
    {
        Now = new(2026, 3, 7, 12, 0, 0, DateTimeKind.Utc);
        members = NewTeam("Foxes", 9);
        battle = (string)Ask(Ann, "getOngoing")["events"]!["battle"]!["_id"]!;
    }

    TestChatter Ann => members[0];
    TestChatter Bob => members[1];

    [Fact]
    public void Only_a_team_of_ten_joins_and_only_once()
    {
        AssertRefused(Join(), "cannot participate in the event at this time.");
        AssertRefused(Ask(Ann, "member/updatePoint", point: 1), "Non-participating team.");
        Chatter("Tenth").Join(Ann.TeamId);
        Assert.Equal("success", (string?)Join()["result"]);
        AssertRefused(Join(), "Team already participating in the event.");
        AssertRefused(Ask(Chatter("Stranger"), "teams/clickBattle"), "event member not found");
    }

    [Fact]
    public void Rewards_go_once_after_the_end_to_those_who_scored_and_stayed()
    {
        Chatter("Tenth").Join(Ann.TeamId);
        Join();
        Ask(Ann, "member/updatePoint", point: 900);
        Ask(Bob, "member/updatePoint", point: 950);
        AssertRefused(Ask(Bob, "member/completeEvent", target: Ann.Id), "event member not found");
        Ask(Ann, "member/completeEvent", target: Bob.Id);
        AssertRefused(Ask(Bob, "member/updatePoint", point: 1), "event member not found");
        var prize = (string)Ask(Ann, "teams/clickBattle")["myRewardInfo"]!["item"]!;
        AssertRefused(Ask(Ann, "member/getReward", reward: prize), "Invalid eventId or closed event.");

        Now += TimeSpan.FromDays(2);
        AssertRefused(Ask(Ann, "member/updatePoint", point: 1), "Invalid eventId or closed event.");
        AssertRefused(Ask(Ann, "member/getReward", reward: "coin:9999"), "invalid input: reward");
        AssertRefused(Ask(Bob, "member/getReward", reward: prize), "invalid input: reward");
        AssertRefused(Ask(members[2], "member/getReward", reward: prize), "invalid input: reward");
        Assert.Equal("success", (string?)Ask(Ann, "member/getReward", reward: prize)["result"]);
        AssertRefused(Ask(Ann, "member/getReward", reward: prize), "event member not found");
    }

    [Theory]
    [InlineData(900, false), InlineData(0, true)]
    public void Teams_that_join_hours_apart_meet_where_no_residents_play(int residents, bool meet)
    {
        Restart(settings => settings with { Residents = residents });
        var foxes = NewTeam("Foxes", 10)[0];
        Ask(foxes, "join", team: foxes.TeamId);
        Now = Now.AddHours(23);
        var owls = NewTeam("Owls", 10)[0];
        Ask(owls, "join", team: owls.TeamId);

        var rivals = Ask(foxes, "teams/clickBattle", team: foxes.TeamId)["battle"]!["teams"]!.AsArray();
        Assert.Equal(meet, rivals.Any(team => (string?)team!["name"] == "Owls"));
    }

    TestChatter[] NewTeam(string name, int size)
    {
        TestChatter[] team = [.. Enumerable.Range(0, size).Select(number => Chatter($"{name}{number}"))];
        team[0].Found(name);
        Array.ForEach(team[1..], member => member.Join(team[0].TeamId));
        return team;
    }

    TestChatter Chatter(string name) => new(Server, NewPlayer(), name);

    JsonNode Join() => Ask(Ann, "join");

    /// <param name="team">Null for Ann's.</param>
    JsonNode Ask(
        TestChatter who, string route, int point = 0, string? reward = null, string? target = null, string? team = null) => who.Player.Post(
        "/battle/events/" + route,
        new { eventId = battle, teamId = team ?? Ann.TeamId, tier = "bronze-small", point, reward, targetUserId = target });
}

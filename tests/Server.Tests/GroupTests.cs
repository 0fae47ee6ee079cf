/*
 * Tests how contests put players into groups, rank them and pay each outcome once. Join enters a
 * new or given player in the season that is current at Now, while Ask and Raise run their calls to
 * Groups in a transaction. The tests move Now by hand from the start of a week, so the time
 * between joins is exact. Restarting with Residents = 0 leaves only the players that a test joins.
 */
namespace Orbolo.Tests;

public class GroupTests : CoreTest
{
    static readonly Schedule weeks = Schedule.Weekly(DayOfWeek.Monday, 0, TimeSpan.FromDays(7));
    static readonly Contest derby = new("derby", 30);
    static readonly Contest race = new("race", 5) { Goal = 15, Scoring = new(Tempo: 3) };

    /// <summary>
    /// The server's clock reads Now at each call, so it follows this change although it was built
    /// before. Starting with the week leaves 168 hours, enough for friends who join 160 hours
    /// apart.
    /// </summary>
    public GroupTests() => Now = weeks.Next(Now).Start;

    T Ask<T>(Func<Groups, T> question) => Server.Transact(() => question(Server.Get<Groups>()));

    (string Id, Group Group) Join(Contest contest, string? id = null, int tier = 0)
    {
        id ??= NewPlayer().UserId;
        return (id, Ask(groups => groups.Join(contest, weeks.Latest(Now), id, "Ann", tier: tier, level: 50)));
    }

    void Raise(Group group, string id, int total) => Server.Transact(() => Server.Get<Groups>().Raise(group, id, total));

    /// <summary>
    /// With 900 residents a derby is full at 30, so a friend needs a resident's seat. With 20 there
    /// are 21 in the group and seats are free, and with 0 the first player waits alone. The 1/6
    /// hour of the race is ten minutes.
    /// </summary>
    [Theory]
    [InlineData("derby", 900, 24), InlineData("derby", 20, 160), InlineData("derby", 0, 160)]
    [InlineData("race", 900, 1 / 6d), InlineData("race", 0, 160)]
    public void Friends_who_join_hours_apart_meet_and_only_the_last_resident_goes(string name, int residents, double hoursApart)
    {
        Restart(settings => settings with { Residents = residents });
        var contest = name == race.Name ? race : derby;
        var (ann, group) = Join(contest);
        Raise(group, ann, 1);
        Now = Now.AddHours(hoursApart);
        // Read after the clock has moved, so that the only differences from the rows below come
        // from the joins.
        var before = Rows();

        var (bob, shared) = Join(contest);
        Assert.Equal(group.Id, shared.Id);
        Assert.Equal(group.Id, Join(contest, ann).Group.Id);
        Assert.NotEqual(group.Id, Join(contest, tier: 1).Group.Id);

        var after = Rows();
        Assert.Contains(after, row => row.UserId == ann);
        // The rows include score and time, so this also fails if the join changes anyone who
        // stays.
        Assert.Equal(bob, Assert.Single(after.Except(before)).UserId);
        Assert.Equal(after.Count, after.DistinctBy(row => row.Seat).Count());
        // Nobody leaves a group with a free seat. From a full one goes a resident with the lowest
        // score, and never Ann, though she has only 1.
        if (before.Count < contest.Size)
            Assert.Empty(before.Except(after));
        else
            Assert.Equal(before.Where(row => row.UserId != ann).Min(row => row.Score), Assert.Single(before.Except(after)).Score);

        List<(string UserId, int Seat, int Score, DateTime)> Rows() =>
            [.. Ask(groups => groups.Standings(group)).Select(row => (row.UserId, row.Seat, row.Score, row.ScoredAt))];
    }

    [Theory]
    [InlineData("derby", 24), InlineData("race", 1 / 6d)]
    public void Who_comes_when_the_residents_are_far_ahead_begins_anew_with_those_who_follow(string name, double hours)
    {
        var contest = name == race.Name ? race : derby;
        var first = Join(contest).Group;
        var residents = Ask(groups => groups.Standings(first)).Select(row => Server.Residents.Find(row.UserId)).OfType<Resident>().ToList();
        // All seats but the player's go to residents whose level is within a tenth of all levels
        // from the 50 that Join passes.
        Assert.Equal(contest.Size - 1, residents.Count(resident => Math.Abs(resident.Level - 50) <= Server.Tables.LevelCount / 10));

        // One second more than the time after which friends still meet in the test above.
        Now = Now.AddHours(hours).AddSeconds(1);
        // One more than fits: the first thirty or five fill a new group together, and the last
        // begins another.
        var late = Enumerable.Range(0, contest.Size + 1).Select(_ => Join(contest).Group.Id).ToList();
        Assert.DoesNotContain(first.Id, late);
        Assert.Equal([contest.Size, 1], late.CountBy(id => id).Select(group => group.Value));
    }

    [Fact]
    public void A_friend_still_follows_who_has_won_a_race_without_residents()
    {
        Restart(settings => settings with { Residents = 0 });
        var (ann, won) = Join(race);
        Raise(won, ann, 15);
        Assert.Equal(new Outcome(1, 15, true), Ask(groups => groups.Claim(won, ann)));
        Now = Now.AddHours(3);
        // Ann has finished and claimed, yet her group still takes Bob, who comes second.
        var (bob, group) = Join(race);
        Raise(group, bob, 15);
        Assert.Equal((won.Id, new Outcome(2, 15, false)), (group.Id, Ask(groups => groups.OutcomeOf(group, bob))));

        // Having claimed, Ann gets a new group when she joins again, and the next player meets her
        // there and not in the one she won.
        var next = Join(race, ann).Group.Id;
        Assert.Equal(next, Join(race).Group.Id);
        Assert.NotEqual(won.Id, next);
    }

    [Fact]
    public void Equal_scores_rank_by_who_had_them_first_and_a_lower_total_is_ignored()
    {
        Restart(settings => settings with { Residents = 0 });
        var (ann, group) = Join(derby);
        var bob = Join(derby).Id;
        // The clock stands still here, so the order of the calls must settle the tie. Bob's second
        // 7 must not put him behind Ann, and his 3 must not lower his score.
        Raise(group, bob, 7);
        Raise(group, ann, 7);
        Raise(group, bob, 7);
        Raise(group, bob, 3);

        Assert.Equal([(bob, 1, 7), (ann, 2, 7)], Ask(groups => groups.Standings(group)).Select(row => (row.UserId, row.Rank, row.Score)));
        Assert.Throws<Refusal>(() => Raise(group, ann, -1));
        Assert.Throws<Refusal>(() => Raise(group, NewPlayer().UserId, 9));
    }

    [Fact]
    public void An_outcome_waits_for_years_and_is_paid_once_even_when_the_clock_goes_back()
    {
        var began = Now;
        var (ann, group) = Join(derby);
        Raise(group, ann, 20);
        // In the last millisecond of the season nothing can be claimed yet. The rank read now must
        // be the one paid ten years later.
        Now = group.Season.End.AddMilliseconds(-1);
        Assert.Null(Ask(groups => groups.Claim(group, ann)));
        var rank = Ask(groups => groups.Standings(group)).Single(standing => standing.UserId == ann).Rank;
        Assert.InRange(rank, 2, 29);

        Now = Now.AddYears(10);
        Assert.Throws<Refusal>(() => Raise(group, ann, 900));
        Assert.Equal(group.Id, Assert.Single(Ask(groups => groups.Unclaimed(derby, ann))).Id);
        Assert.Equal(new Outcome(rank, 20, true), Ask(groups => groups.Claim(group, ann)));

        // Back within the season, the claim still counts: no second payment, no new join and no
        // more points.
        Now = began;
        Assert.Null(Ask(groups => groups.Claim(group, ann)));
        Assert.Throws<Refusal>(() => Join(derby, ann));
        Assert.Throws<Refusal>(() => Raise(group, ann, 900));
    }

    [Fact]
    public void A_race_ends_at_the_goal_or_with_the_third_finisher_and_then_the_next_begins()
    {
        var (ann, won) = Join(race);
        // The goal caps the score, so 99 becomes 15, and the outcome can be claimed before the
        // season ends.
        Raise(won, ann, 99);
        Assert.Equal(new Outcome(1, 15, true), Ask(groups => groups.Claim(won, ann)));

        // The higher tempo lets the residents finish while Ann has 0. Three of the four reach 15,
        // which ends the race, so the fourth stays below it and Ann is fifth.
        var lost = Join(race with { Scoring = new(Tempo: 40) }, ann).Group;
        Assert.NotEqual(won.Id, lost.Id);
        Now = Now.AddDays(5);
        Assert.Equal(new Outcome(5, 0, false), Ask(groups => groups.OutcomeOf(lost, ann)));
        Assert.Equal(3, Ask(groups => groups.Standings(lost)).Count(standing => standing.Score == 15));
    }

    [Fact]
    public void Who_may_not_log_in_stands_in_no_group_until_the_ban_is_over_but_a_race_counts_him_among_its_finishers()
    {
        Restart(settings => settings with { Residents = 0 });
        var (cheat, group) = Join(race);
        var (ann, bob, cid) = (Join(race).Id, Join(race).Id, Join(race).Id);
        Raise(group, cid, 14);
        foreach (var finisher in (string[])[cheat, ann, bob])
            Raise(group, finisher, 15);

        Operate("ban", cheat, "login", "2");
        Assert.Equal([(ann, 1), (bob, 2), (cid, 3)], Ranks());
        // Only two finishers are still to be seen, but the banned one counts as the third, so the
        // race is over and Cid's outcome stands.
        Assert.Equal(new Outcome(3, 14, false), Ask(groups => groups.OutcomeOf(group, cid)));

        // The ban was for 2 days. Afterwards he has his old first place again, as his score and
        // its time were kept.
        Now = Now.AddDays(2);
        Assert.Equal([(cheat, 1), (ann, 2), (bob, 3), (cid, 4)], Ranks());

        IEnumerable<(string, int)> Ranks() => Ask(groups => groups.Standings(group)).Select(row => (row.UserId, row.Rank));
    }

    [Theory]
    [InlineData(20)]
    [InlineData(50)]
    public void Ten_clears_a_day_usually_reach_the_top_three_but_not_always_the_top(int size)
    {
        var ann = NewPlayer().UserId;
        // Plays 40 seasons in a row at levels from 0 up to 39/40 of all. The score of 70 is ten a
        // day for seven days, and the end of one season is the start of the next. ToList runs the
        // weeks once, since they move the clock.
        var ranks = Enumerable.Range(0, 40).Select(week =>
        {
            var group = Ask(groups =>
                groups.Join(derby with { Size = size }, weeks.Latest(Now), ann, "Ann", level: week * Server.Tables.LevelCount / 40));
            Raise(group, ann, 70);
            Now = group.Season.End;
            return Ask(groups => groups.Claim(group, ann))!.Rank;
        }).ToList();

        // More than half of the 40 ranks, so at least 21, must be in the top three.
        Assert.InRange(ranks.Count(rank => rank <= 3), ranks.Count / 2 + 1, ranks.Count);
        Assert.Contains(ranks, rank => rank > 1);
    }
}

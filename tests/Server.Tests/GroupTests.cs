namespace Orbolo.Tests;

public class GroupTests : CoreTest
{
    static readonly Schedule weeks = Schedule.Weekly(DayOfWeek.Monday, 0, TimeSpan.FromDays(7));
    static readonly Contest derby = new("derby", 30);
    static readonly Contest race = new("race", 5) { Goal = 15, Scoring = new(Tempo: 3) };

    public GroupTests() => Now = weeks.Next(Now).Start;

    T Ask<T>(Func<Groups, T> question) => Server.Transact(() => question(Server.Get<Groups>()));

    (string Id, Group Group) Join(Contest contest, string? id = null, int tier = 0)
    {
        id ??= NewPlayer().UserId;
        return (id, Ask(groups => groups.Join(contest, weeks.Latest(Now), id, "Ann", tier: tier, level: 50)));
    }

    void Raise(Group group, string id, int total) => Server.Transact(() => Server.Get<Groups>().Raise(group, id, total));

    [Fact]
    public void Players_of_a_tier_who_come_within_ten_minutes_take_the_seats_of_residents()
    {
        var first = Join(race);
        Assert.Equal(first.Group.Id, Join(race, first.Id).Group.Id);
        Assert.NotEqual(first.Group.Id, Join(race, tier: 1).Group.Id);

        Now += Groups.OpenFor;
        var second = Join(race);
        var standings = Ask(groups => groups.Standings(first.Group));
        Assert.Equal([0, 1, 2, 3, 4], standings.Select(standing => standing.Seat).Order());
        Assert.Contains(standings, standing => standing.UserId == second.Id);
        var residents = standings.Select(standing => Server.Residents.Find(standing.UserId)).OfType<Resident>().ToList();
        Assert.Equal(3, residents.Count(resident => Math.Abs(resident.Level - 50) <= Server.Tables.LevelCount / 10));

        Now = Now.AddSeconds(1);
        var late = Enumerable.Range(0, 6).Select(_ => Join(race).Group.Id).ToList();
        Assert.DoesNotContain(first.Group.Id, late);
        Assert.Equal([5, 1], late.CountBy(id => id).Select(group => group.Value));
    }

    [Fact]
    public void Equal_scores_rank_by_who_had_them_first_and_a_lower_total_is_ignored()
    {
        Restart(settings => settings with { Residents = 0 });
        var (ann, group) = Join(derby);
        var bob = Join(derby).Id;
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
        Now = group.Season.End.AddMilliseconds(-1);
        Assert.Null(Ask(groups => groups.Claim(group, ann)));
        var rank = Ask(groups => groups.Standings(group)).Single(standing => standing.UserId == ann).Rank;
        Assert.InRange(rank, 2, 29);

        Now = Now.AddYears(10);
        Assert.Throws<Refusal>(() => Raise(group, ann, 900));
        Assert.Equal(group.Id, Assert.Single(Ask(groups => groups.Unclaimed(derby, ann))).Id);
        Assert.Equal(new Outcome(rank, 20, true), Ask(groups => groups.Claim(group, ann)));

        Now = began;
        Assert.Null(Ask(groups => groups.Claim(group, ann)));
        Assert.Throws<Refusal>(() => Join(derby, ann));
        Assert.Throws<Refusal>(() => Raise(group, ann, 900));
    }

    [Fact]
    public void A_race_ends_at_the_goal_or_with_the_third_finisher_and_then_the_next_begins()
    {
        var (ann, won) = Join(race);
        Raise(won, ann, 99);
        Assert.Equal(new Outcome(1, 15, true), Ask(groups => groups.Claim(won, ann)));

        var lost = Join(race with { Scoring = new(Tempo: 40) }, ann).Group;
        Assert.NotEqual(won.Id, lost.Id);
        Now = Now.AddDays(5);
        Assert.Equal(new Outcome(5, 0, false), Ask(groups => groups.OutcomeOf(lost, ann)));
        Assert.Equal(3, Ask(groups => groups.Standings(lost)).Count(standing => standing.Score == 15));
    }

    [Theory]
    [InlineData(20)]
    [InlineData(50)]
    public void Ten_clears_a_day_usually_reach_the_top_three_but_not_always_the_top(int size)
    {
        var ann = NewPlayer().UserId;
        var ranks = Enumerable.Range(0, 40).Select(week =>
        {
            var group = Ask(groups =>
                groups.Join(derby with { Size = size }, weeks.Latest(Now), ann, "Ann", level: week * Server.Tables.LevelCount / 40));
            Raise(group, ann, 70);
            Now = group.Season.End;
            return Ask(groups => groups.Claim(group, ann))!.Rank;
        }).ToList();

        Assert.InRange(ranks.Count(rank => rank <= 3), 24, 40);
        Assert.Contains(ranks, rank => rank > 1);
    }
}

namespace Orbolo.Server;

/// <summary>
/// The two weekend races, the rush and the league. A player registers, sends his total, and is shown his reward as often as he asks
/// until he confirms the end. The reasons of refusals are those that the game knows.
/// </summary>
public sealed partial class Rankings(ServerCore server) : Service(server)
{
    const string InvalidInput = "invalid input", NotFound = "ranking not found", StillOngoing = "Ranking is still ongoing";

    sealed record Registration(string RankingId, string Name, string? Tier = null);
    sealed record Submission(string RankingId, int Score, string? Name = null, string? GroupId = null);
    sealed record Query(string RankingId);

    public override string Prefix => "/races";

    public override IEnumerable<Route> Routes =>
    [
        Post("/Register", Register),
        Post("/GetMyGroup", GetMyGroup),
        Post("/GetRankings", GetRankings),
        Post("/GetRankingDocuments", GetRankingDocuments),
        Post("/Submit", Submit),
        Post("/GetReward", GetReward),
        Post("/ReceiveReward", ReceiveReward),
        Post("/Confirm", Confirm),
        // The token names the player on every device, so there is nothing to note.
        Post("/UpdateDeviceId", static _ => Reply.Success()),
    ];

    Groups Groups => Server.Get<Groups>();

    RankingTable Table => Server.Tables.Get<RankingTable>(nameof(Rankings));

    Series[] AllSeries => field ??=
    [
        Series.From(Table, "orbolo-race", "race", Schedule.Weekly(DayOfWeek.Friday, 8, TimeSpan.FromDays(3), everyWeeks: 2)),
        Series.From(
            Table, "orbolo-star-race", "race", Schedule.Weekly(DayOfWeek.Friday, 8, TimeSpan.FromDays(3), everyWeeks: 2, firstWeek: 1)),
        Series.From(Table, "orbolo-rush-seasonal", "rush", new RushSchedule()),
        Series.From(Table, "orbolo-league", "league", Schedule.Weekly(DayOfWeek.Monday, 0, TimeSpan.FromDays(14), everyWeeks: 2)),
    ];

    Reply Register(Call call)
    {
        var entry = call.Body<Registration>();
        var series = AllSeries.FirstOrDefault(series => series.SeasonIn(entry.RankingId) is not null)
            ?? throw new Refusal("No Ranking Available");
        Refusal.Unless(entry.Name.Length is > 0 and <= Limits.Name && Limits.IsLine(entry.Name), InvalidInput);

        // One group at a time: the one before has to be confirmed first.
        var open = OpenGroup(series, call.UserId);
        var season = open?.Season ?? series.Schedule.Running(Now);
        Refusal.Unless(season is not null && season.Number == series.SeasonIn(entry.RankingId), "Cannot register to this ranking");

        var group = open ?? Groups.Join(series.Contest, season, call.UserId, entry.Name);
        var view = Show(series, group, call.UserId);
        var members = new { rankingGroup = view.Leaderboard, group = view, view.RemainingTime, view.IsOver };
        return open is null ? Reply.Success(members) : Reply.Result("In a group", members);
    }

    Reply GetMyGroup(Call call)
    {
        var (series, group) = GroupIn(call.Body<Query>().RankingId, call.UserId);
        Refusal.Unless(Groups.OutcomeOf(group, call.UserId) is not { IsClaimed: true }, NotFound);
        var view = Show(series, group, call.UserId);
        return Reply.Success(new { ranking = view.Leaderboard, group = view, view.RemainingTime, view.IsOver });
    }

    /// <summary>The game takes the first ranking of a kind, so one that waits to be confirmed comes before the running one.</summary>
    Reply GetRankings(Call call)
    {
        List<object> rankings = [];
        foreach (var series in AllSeries)
        {
            var open = OpenGroup(series, call.UserId);
            if (open is not null)
                rankings.Add(Describe(series, open, call.UserId));
            if (series.Schedule.Running(Now) is { } running && running.Number != open?.Season.Number)
                rankings.Add(Describe(series, running, isAlive: true));
        }
        return Reply.Success(new { rankings });
    }

    /// <summary>The game takes every ranking listed here as joined.</summary>
    Reply GetRankingDocuments(Call call)
    {
        var joined = OpenGroups(call.UserId);
        return Reply.Success(new
        {
            rankings = joined.Select(entry => Describe(entry.Series, entry.Group, call.UserId)),
            groups = joined.Select(entry => Show(entry.Series, entry.Group, call.UserId)),
            serverTime = Now,
        });
    }

    /// <summary>
    /// A total that adds nothing is no error, also after the end: the game corrects itself from the answer. One from the race before adds
    /// nothing; older games don't say where theirs is from.
    /// </summary>
    Reply Submit(Call call)
    {
        var entry = call.Body<Submission>();
        Refusal.Unless(entry.Score >= 0, InvalidInput);
        var (series, group) = GroupIn(entry.RankingId, call.UserId);
        Refusal.Unless(Groups.OutcomeOf(group, call.UserId) is not { IsClaimed: true }, NotFound);
        var isHere = entry.GroupId is null || entry.GroupId == group.PublicId;
        if (isHere && Math.Min(entry.Score, series.Contest.Goal ?? int.MaxValue) > Groups.ScoreOf(group, call.UserId))
            Groups.Raise(group, call.UserId, entry.Score);
        if (!string.IsNullOrEmpty(entry.Name))
            Groups.Describe(group, call.UserId, Limits.Text(entry.Name, Limits.Name, "name"), data: null);

        var view = Show(series, group, call.UserId);
        return Reply.Success(new { rankings = view.Leaderboard, group = view, view.RemainingTime, view.IsOver });
    }

    /// <summary>Everything that waits, by ranking.</summary>
    Reply GetReward(Call call)
    {
        Dictionary<string, Dictionary<string, int>> reward = [];
        foreach (var (series, group) in OpenGroups(call.UserId))
            if (Groups.OutcomeOf(group, call.UserId) is { } outcome && series.RewardFor(outcome) is { } items)
                reward[series.RankingId(group.Season)] = items;
        return Reply.Success(new { reward, rankingIds = reward.Keys });
    }

    /// <summary>The game asks with every look at a finished group, long before it shows the reward.</summary>
    Reply ReceiveReward(Call call)
    {
        var (series, group) = GroupIn(call.Body<Query>().RankingId, call.UserId);
        var outcome = Groups.OutcomeOf(group, call.UserId) ?? throw new Refusal(StillOngoing);
        Refusal.Unless(!outcome.IsClaimed, "rewards have been claimed by the user");
        return series.RewardFor(outcome) is { } reward ? Reply.Success(new { reward }) : Reply.Success(new { reason = "not ranked" });
    }

    /// <summary>Succeeds a second time too, for a game that missed the first answer.</summary>
    Reply Confirm(Call call)
    {
        var (_, group) = GroupIn(call.Body<Query>().RankingId, call.UserId);
        Refusal.Unless(Groups.OutcomeOf(group, call.UserId) is not null, StillOngoing);
        Groups.Claim(group, call.UserId);
        return Reply.Success();
    }

    /// <summary>The group that runs for a player, or waits to be confirmed.</summary>
    Group? OpenGroup(Series series, string userId) => Groups.Unclaimed(series.Contest, userId).FirstOrDefault();

    List<(Series Series, Group Group)> OpenGroups(string userId) =>
        [.. AllSeries.SelectMany(series => Groups.Unclaimed(series.Contest, userId).Take(1), (series, group) => (series, group))];

    (Series Series, Group Group) GroupIn(string rankingId, string userId)
    {
        foreach (var series in AllSeries)
            if (series.SeasonIn(rankingId) is { } season && Groups.Find(series.Contest, season, userId) is { } group)
                return (series, group);
        throw new Refusal(NotFound);
    }
}

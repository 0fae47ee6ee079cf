/*
 * Runs a weekly contest in which players share a group, add points to their totals and are
 * rewarded by rank. A handler turns the ranking id into a season number through Derby, then asks
 * Groups for the caller's group in that season. Groups keeps joins, scores and claims, while this
 * class holds nothing but the cached Derby. A player registers first, since updates and receipts
 * are refused without a group. Once a season has an outcome, GetRewards offers it until
 * ReceiveRewards claims it. Groups are sent through Show, which combines standings with player
 * cards.
 */
namespace Orbolo.Server;

/// <summary>
/// The weekly derby. A player sends points to add; the game grants a reward
/// once its receipt is accepted, which happens once.
/// </summary>
public sealed class WeeklyRankings(ServerCore server) : Service(server)
{
    sealed record Registration(string RankingId, string Name);
    sealed record SeasonQuery(bool IsLastSeason = false);
    sealed record Change(string RankingId, int Score = 0, Dictionary<string, string?>? MetaData = null, string? Name = null);
    sealed record Query(string RankingId);
    sealed record Receipt(string?[] RankingIds);

    public override string Prefix => "/races/weekly";

    public override IEnumerable<Route> Routes =>
    [
        Post("/register", Register),
        Post("/GetRankingAndUserGroup", GetRankingAndUserGroup),
        Post("/updateGroupLeaderBoard", Update),
        Post("/GetMyGroup", call => Reply.Success(new { group = Show(GroupIn(call.Body<Query>().RankingId, call.UserId)) })),
        Post("/GetRewards", GetRewards),
        Post("/ReceiveRewards", ReceiveRewards),
        // The token names the player on every device, so there is nothing to note.
        Post("/UpdateDeviceId", static _ => Reply.Success()),
    ];

    Groups Groups => Server.Get<Groups>();

    /// <summary>
    /// Built on first use and then kept. The key is also the start of each ranking id, so season 12
    /// is "orbolo-weekly12".
    /// </summary>
    Series Derby => field ??= Series.From(
        Server.Tables.Get<RankingTable>(nameof(Rankings)), "orbolo-weekly", "weekly",
        Schedule.Weekly(DayOfWeek.Monday, 0, TimeSpan.FromDays(7)));

    Season Current => Derby.Schedule.Latest(Now);

    Reply Register(Call call)
    {
        var entry = call.Body<Registration>();
        // SeasonIn gives null for an id of another series, which equals no number, so foreign ids
        // are refused here along with past and future weeks.
        Refusal.Unless(Derby.SeasonIn(entry.RankingId) == Current.Number, "the season isn't running");
        var group = Groups.Join(Derby.Contest, Current, call.UserId, Limits.Text(entry.Name, Limits.Name, "name"));
        return Reply.Success(new { group = Show(group) });
    }

    /// <summary>For a player who has been away, the last season is the one whose reward still waits.</summary>
    Reply GetRankingAndUserGroup(Call call)
    {
        // Waiting lists the oldest first, so this takes the newest unpaid season: with 5 and 7
        // waiting in season 9, it is 7. An empty list gives a default pair whose Group is null,
        // and the season before the current one, 8, is used.
        var season = call.Body<SeasonQuery>().IsLastSeason
            ? Waiting(call.UserId).LastOrDefault().Group?.Season ?? Derby.Schedule.Numbered(Current.Number - 1)
            : Current;
        var ranking = new
        {
            _id = Derby.RankingId(season),
            rankingId = Derby.RankingId(season),
            seasonNumber = season.Number,
            rewardInfo = Derby.RewardInfo,
            groupMaxSize = Derby.Contest.Size,
            startTime = season.Start,
            endTime = season.End,
            isAlive = season.Contains(Now),
        };
        // Null when the player didn't join that season; the ranking is still sent.
        var group = Groups.Find(Derby.Contest, season.Number, call.UserId);
        return Reply.Success(new { ranking, group = group is null ? null : Show(group) });
    }

    Reply Update(Call call)
    {
        var change = call.Body<Change>();
        var group = GroupIn(change.RankingId, call.UserId);
        // Score is 0 when the game leaves it out, so a change of name or metadata alone adds no
        // points.
        if (change.Score != 0)
            Groups.Add(group, call.UserId, change.Score);
        var name = change.Name is null ? null : Limits.Text(change.Name, Limits.Name, "name");
        Groups.Describe(group, call.UserId, name, change.MetaData is null ? null : Merged(group, call.UserId, change.MetaData));
        return Reply.Success(new { group = Show(group) });
    }

    Reply GetRewards(Call call)
    {
        var waiting = Waiting(call.UserId);
        return Reply.Success(new
        {
            rewards = waiting.Select(entry => new
            {
                _id = $"reward-{entry.Group.Id}",
                rankingId = Derby.RankingId(entry.Group.Season),
                groupId = entry.Group.PublicId,
                reward = entry.Reward,
            }),
            groups = waiting.Select(entry => Show(entry.Group)),
        });
    }

    Reply ReceiveRewards(Call call)
    {
        // A null id becomes "", which GroupIn refuses as it belongs to no season. The first
        // refusal ends the loop, and an empty list succeeds.
        foreach (var rankingId in call.Body<Receipt>().RankingIds)
            Refusal.Unless(Groups.Claim(GroupIn(rankingId ?? "", call.UserId), call.UserId) is not null, "no such reward");
        return Reply.Success();
    }

    /// <summary>The oldest first. A week that ended without a reward is closed on the way: no game sends a receipt for it.</summary>
    List<(Group Group, Dictionary<string, int> Reward)> Waiting(string userId)
    {
        List<(Group, Dictionary<string, int>)> waiting = [];
        foreach (var group in Groups.Unclaimed(Derby.Contest, userId))
        {
            // No outcome yet means the season is still going on, so the group must stay unclaimed.
            if (Groups.OutcomeOf(group, userId) is not { } outcome)
                continue;
            // RewardFor gives null for too low a score or a rank past the reward list: with three
            // rewards, rank 4 gets none.
            if (Derby.RewardFor(outcome) is { } reward)
                waiting.Add((group, reward));
            else
                Groups.Claim(group, userId);
        }
        return waiting;
    }

    /// <summary>A null takes an entry away: a game can't read a row that holds one.</summary>
    JsonObject? Merged(Group group, string userId, Dictionary<string, string?> changes)
    {
        var data = Groups.Standings(group).First(standing => standing.UserId == userId).Data;
        foreach (var (key, value) in changes)
        {
            if (value is null)
                data.Remove(key);
            else
                data[key] = value;
        }
        // Checked after merging, so the limits apply to the kept and changed entries together.
        return Limits.MetaData(data);
    }

    /// <summary>
    /// An id of another series and a season the player never joined end in the same refusal.
    /// </summary>
    Group GroupIn(string rankingId, string userId) =>
        (Derby.SeasonIn(rankingId) is { } season ? Groups.Find(Derby.Contest, season, userId) : null)
            ?? throw new Refusal("group not found");

    object Show(Group group)
    {
        // Read once, so size, rows and update time agree. The update time is the latest ScoredAt
        // of the members.
        var standings = Groups.Standings(group);
        return new
        {
            _id = group.PublicId,
            rankingId = Derby.RankingId(group.Season),
            seasonNumber = group.Season.Number,
            size = standings.Count,
            leaderboard = standings.ToDictionary(standing => standing.UserId, Show),
            createdAt = group.Began,
            updatedAt = standings.Max(standing => standing.ScoredAt),
        };
    }

    object Show(Standing standing)
    {
        // Looked up for each row, and works for residents too. MetaData copies the standing's data
        // before adding the team, so the standing itself stays unchanged.
        var card = Server.Players.Card(standing.UserId);
        return new
        {
            name = standing.Name,
            score = standing.Score,
            rank = standing.Rank,
            scoreUpdatedAt = standing.ScoredAt,
            metaData = card.MetaData(standing.Data),
            commonInt = card.Document.Ints,
            commonFloat = card.Document.Floats,
            commonString = card.Document.Strings,
        };
    }
}

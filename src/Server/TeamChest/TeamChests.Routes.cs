/*
 * Answers the games' calls about the weekly team chest: what is on, how the chest stands, new
 * points, and claims of rewards. The member routes pass through AtChest, which checks event and
 * team, creates the chest's row and credits the residents, so their handlers start from a valid
 * member and current totals. GetOngoing only reads and goes without it. A claim is a row in
 * chest_claims or chest_rank_claims, whose primary keys allow each reward once in a season; Show
 * reads those rows back to mark what has been taken.
 */
namespace Orbolo.Server;

partial class TeamChests
{
    const int Tier = 1, MostPointsAtOnce = 10_000;

    /// <summary>
    /// The body of all member routes; Point, Reward and Ranking are read by one route each and keep
    /// their defaults elsewhere.
    /// </summary>
    sealed record Visit(string EventId, string TeamId, int Point = 0, string? Reward = null, string? Ranking = null);

    public override IEnumerable<Route> Routes =>
    [
        Post("/events/getOngoing", GetOngoing),
        Post("/events/member/clickBadge", AtChest(Show)),
        Post("/events/member/updatePoint", AtChest(UpdatePoint)),
        Post("/events/member/getReward", AtChest(ClaimGoal)),
        Post("/events/member/getContributionReward", AtChest(ClaimRank)),
        Post("/events/member/completeEvent", AtChest(Complete)),
    ];

    static string GoalId(int goal) => $"goal{goal + 1}";

    /// <summary>A route for the members of a team, whose chest is brought up to date first.</summary>
    Func<Call, Reply> AtChest(Func<string, Visit, Season, Team, Reply> answer) => call =>
    {
        var visit = call.Body<Visit>();
        // The id is rebuilt from its number and compared, so only one spelling passes: chest-07
        // parses as 7 but rebuilds as chest-7 and is refused. Past weeks are let through, because
        // rewards are claimed after the end too.
        var isKnown = int.TryParse(visit.EventId.Split('-')[^1], out var number) && visit.EventId == IdOf(number);
        Refusal.Unless(isKnown && number <= Weeks.Latest(Now).Number, "event not found");
        var team = Server.Get<Teams>().Of(call.UserId);
        Refusal.Unless(team is not null && team.Id == visit.TeamId, "event team not found");

        var season = Weeks.Numbered(number);
        // Only the first visit of a team in a running week inserts a row and gets 1, so the start
        // is announced once. This must precede CatchUp, which updates the row but never creates
        // it.
        if (season.Contains(Now) && Db.Run($"INSERT OR IGNORE INTO chests (season, team) VALUES ({number}, {team.Id})") == 1)
            Announce(season, team, "start", "The team event has started");
        CatchUp(season, team);
        return answer(call.UserId, visit, season, team);
    };

    Reply GetOngoing(Call call)
    {
        var running = Weeks.Running(Now);
        // Between two weeks the next number is the limit, so a week counts as soon as it ends: on
        // the Friday of week 7 the limit is 8 and week 7 is listed. Teams that the player has left
        // are dropped, since AtChest would refuse them.
        var unrewarded = Db.Rows(
            $"""
            SELECT season, team FROM chest_shares
            WHERE user = {call.UserId} AND NOT is_settled AND season < {(running ?? Weeks.Next(Now)).Number}
                AND team IN (SELECT team FROM team_members WHERE user = {call.UserId})
            """,
            row => new
            {
                teamId = row.Text(1),
                eventId = IdOf(row.Int(0)),
                eventType = "chest",
                eventStatus = true,
                createdAt = Weeks.Numbered(row.Int(0)).End,
            });
        var chest = running is null ? null : new
        {
            _id = IdOf(running.Number),
            type = "chest",
            startTime = running.Start,
            endTime = running.End,
            lastJoinTime = running.End,
            isAlive = true,
            updatedAt = running.Start,
            createdAt = running.Start,
            downgradeTier = 0,
        };
        return Reply.Success(new { unrewarded, events = new { chest } });
    }

    Reply Show(string userId, Visit visit, Season season, Team team)
    {
        var total = Total(season, team);
        var claims = Claims(userId, season);
        var claimedRank = (int)Db.Number($"SELECT rank FROM chest_rank_claims WHERE user = {userId} AND season = {season.Number}");
        // A claimed rank goes before a computed one, which can still shift when a member leaves
        // the team.
        var rank = claimedRank > 0 ? claimedRank : RewardedRank(userId, season, team);
        Dictionary<string, object> own = [];
        if (rank > 0)
            own[$"{rank}"] = new { item = Table.RankRewards[rank - 1], rewarded = claimedRank > 0 };

        return Reply.Success(new
        {
            team = new
            {
                teamId = team.Id,
                name = team.Name,
                point = total,
                rewardInfo = Goals(takenIn: null),
                contributionRewardInfo = Table.RankRewards.Index().ToDictionary(place => $"{place.Index + 1}", place => new { item = place.Item }),
                metaData = new { badgeIndex = $"{team.BadgeIndex}" },
            },
            members = Shares(season, team).Select(share =>
                new { userId = share.Member.UserId, name = share.Member.Name, point = share.Points, pointUpdatedAt = share.At }),
            myrewardInfo = claims.Select(claim => claim.Team).Append(team.Id).Distinct().ToDictionary(id => id, Goals),
            myContributionRewardInfo = own,
        });

        // With null, for the team's own list, nothing is marked as rewarded; with a team's id, the
        // goals that the player claimed there are.
        Dictionary<string, object> Goals(string? takenIn) => new()
        {
            [$"{Tier}"] = Table.Goals.Index().ToDictionary(goal => GoalId(goal.Index), goal => new
            {
                item = goal.Item.Item,
                goal = goal.Item.Points,
                opened = total >= goal.Item.Points,
                rewarded = takenIn is not null && claims.Contains((takenIn, goal.Index)),
            }),
        };
    }

    Reply UpdatePoint(string userId, Visit visit, Season season, Team team)
    {
        Refusal.Unless(season.Contains(Now), "event not found");
        Refusal.Unless(visit.Point is > 0 and <= MostPointsAtOnce, "invalid input: point");
        // A full chest drops further points but still reports success, so the ranks stay put. The
        // points that fill it count in full: with a last goal of 100, a total of 99 and 10 more
        // give 109.
        if (Total(season, team) < LastGoal)
            Add(season, team, userId, visit.Point, Now);
        return Reply.Success();
    }

    Reply ClaimGoal(string userId, Visit visit, Season season, Team team)
    {
        var goal = Enumerable.Range(0, Table.Goals.Length).FirstOrDefault(index => GoalId(index) == visit.Reward, -1);
        // An unknown reward gives -1, which the first test stops before it can index the table. A
        // member without points of his own earns nothing from the team's total.
        var isEarned = goal >= 0 && Total(season, team) >= Table.Goals[goal].Points
            && Shares(season, team).Exists(share => share.Member.UserId == userId && share.Points > 0);
        // One claim made in another team blocks all goals of the week here, so changing teams
        // doesn't pay twice.
        var isOpen = Claims(userId, season).TrueForAll(claim => claim.Team == team.Id && claim.Goal != goal);
        Refusal.Unless(isEarned && isOpen, "invalid input: reward");
        Db.Run($"INSERT INTO chest_claims VALUES ({userId}, {season.Number}, {team.Id}, {goal})");
        return Reply.Success();
    }

    Reply ClaimRank(string userId, Visit visit, Season season, Team team)
    {
        var rank = RewardedRank(userId, season, team);
        // From either moment on neither players nor residents add points.
        var isFinal = Now >= season.End || Total(season, team) >= LastGoal;
        Refusal.Unless(isFinal && rank > 0 && visit.Ranking == $"{rank}", "invalid input: ranking");
        // The key is user and season, so a second claim inserts nothing, returns 0 and is refused.
        Refusal.Unless(Db.Run($"INSERT OR IGNORE INTO chest_rank_claims VALUES ({userId}, {season.Number}, {rank})") == 1, "invalid input: ranking");
        return Reply.Success();
    }

    Reply Complete(string userId, Visit visit, Season season, Team team)
    {
        // Takes the week off GetOngoing's unrewarded list; the claim routes don't look at this
        // mark.
        Db.Run($"UPDATE chest_shares SET is_settled = 1 WHERE season = {season.Number} AND team = {team.Id} AND user = {userId}");
        return Reply.Success();
    }

    List<(string Team, int Goal)> Claims(string userId, Season season) =>
        Db.Rows($"SELECT team, goal FROM chest_claims WHERE user = {userId} AND season = {season.Number}", row => (row.Text(0), row.Int(1)));

    /// <summary>0 for a member whose rank has no reward.</summary>
    int RewardedRank(string userId, Season season, Team team)
    {
        // FindIndex gives -1 for a member without points, which becomes 0 and so means no reward
        // as well.
        var rank = Shares(season, team).FindIndex(share => share.Member.UserId == userId && share.Points > 0) + 1;
        return rank <= Table.RankRewards.Length ? rank : 0;
    }
}

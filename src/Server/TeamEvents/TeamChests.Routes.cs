/*
 * Answers the game's requests about the weekly team chest: its state, new points, and claims for
 * goals and ranks. AtChest wraps the member routes: it checks the caller's team, begins the round
 * on the first visit of a running week, adds the residents' points and then calls the handler.
 * TeamScores keeps the points, while chest_claims and chest_rank_claims record what was taken.
 * Once the total reaches the last goal no more points are added, so ranks can be claimed before
 * the week ends.
 */
namespace Orbolo.Server;

partial class TeamChests
{
    const int Tier = 1;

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

    /// <summary>
    /// Goals are counted from 0, their ids from 1: index 0 becomes goal1. ClaimGoal finds the index
    /// by comparing these ids.
    /// </summary>
    static string GoalId(int goal) => $"goal{goal + 1}";

    /// <summary>A route for the members of a team, whose chest is brought up to date first.</summary>
    Func<Call, Reply> AtChest(Func<string, Visit, Round, Reply> answer) => call =>
    {
        var visit = call.Body<Visit>();
        var season = Round.SeasonOf(Kind, Weeks, visit.EventId, Now);
        // The team is the caller's present one, and the id he sends must match it. Whoever has
        // left can't claim from its chest.
        var team = Server.Get<Teams>().Of(call.UserId);
        Refusal.Unless(team is not null && team.Id == visit.TeamId, "event team not found");
        var round = new Round(Kind, season, team);
        // Begin is true only when it creates the round, so later visits don't announce it again.
        // Testing the season first keeps an ended week from being begun.
        if (season.Contains(Now) && Scores.Begin(round, Table.ResidentPoints))
            Announce(round, "start", "The team event has started");
        Scores.CatchUp(round, LastGoal);
        return answer(call.UserId, visit, round);
    };

    Reply GetOngoing(Call call)
    {
        var running = Weeks.Running(Now);
        // Rounds of a team he has left are dropped, as AtChest would refuse them.
        var unrewarded =
            from round in Scores.Unsettled(Kind, Weeks, call.UserId)
            where round.Team.Find(call.UserId) is not null
            select new
            {
                teamId = round.Team.Id,
                eventId = round.EventId,
                eventType = Kind,
                eventStatus = true,
                createdAt = round.Season.End,
            };
        var chest = running is null ? null : new
        {
            _id = Round.IdOf(Kind, running.Number),
            type = Kind,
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

    Reply Show(string userId, Visit visit, Round round)
    {
        var (_, season, team) = round;
        var total = Scores.Total(round);
        var claims = Claims(userId, season);
        var claimedRank = (int)Db.Number($"SELECT rank FROM chest_rank_claims WHERE user = {userId} AND season = {season.Number}");
        // Ranks count present members only, so they can shift when somebody leaves. A claimed rank
        // is shown as it was: claimed as second, it stays 2 after the first has left.
        var rank = claimedRank > 0 ? claimedRank : RewardedRank(userId, round);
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
                contributionRewardInfo = Table.RankRewards.Index()
                    .ToDictionary(place => $"{place.Index + 1}", place => new { item = place.Item }),
                metaData = new { badgeIndex = $"{team.BadgeIndex}" },
            },
            members = Shares(round).Select(share =>
                new { userId = share.UserId, name = share.Name, point = share.Points, pointUpdatedAt = share.At }),
            myrewardInfo = claims.Select(claim => claim.Team).Append(team.Id).Distinct().ToDictionary(id => id, Goals),
            myContributionRewardInfo = own,
        });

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

    Reply UpdatePoint(string userId, Visit visit, Round round)
    {
        Refusal.Unless(round.Season.Contains(Now), "event not found");
        Refusal.Unless(visit.Point is > 0 and <= TeamScores.MostPointsAtOnce, "invalid input: point");
        // A full chest ignores the points but still answers with success. The addition that fills
        // it counts whole: with a last goal of 1000, 50 points on 990 make 1040, and later ones
        // are dropped.
        if (Scores.Total(round) < LastGoal)
            Scores.Add(round, round.Team.Find(userId)!, visit.Point, Now);
        return Reply.Success();
    }

    Reply ClaimGoal(string userId, Visit visit, Round round)
    {
        // An unknown or missing id gives -1, which isEarned rejects before it indexes Goals.
        var goal = Enumerable.Range(0, Table.Goals.Length).FirstOrDefault(index => GoalId(index) == visit.Reward, -1);
        var isEarned = goal >= 0 && Scores.Total(round) >= Table.Goals[goal].Points
            && Shares(round).Exists(share => share.UserId == userId && share.Points > 0);
        // A claim made in another team this season closes all goals here, so changing teams brings
        // no second set. Without claims TrueForAll is true.
        var isOpen = Claims(userId, round.Season).TrueForAll(claim => claim.Team == round.Team.Id && claim.Goal != goal);
        Refusal.Unless(isEarned && isOpen, "invalid input: reward");
        Db.Run($"INSERT INTO chest_claims VALUES ({userId}, {round.Season.Number}, {round.Team.Id}, {goal})");
        return Reply.Success();
    }

    Reply ClaimRank(string userId, Visit visit, Round round)
    {
        var rank = RewardedRank(userId, round);
        // Until the week ends or the chest is full, new points can still change the ranks.
        var isFinal = Now >= round.Season.End || Scores.Total(round) >= LastGoal;
        Refusal.Unless(isFinal && rank > 0 && visit.Ranking == $"{rank}", "invalid input: ranking");
        // The key is user and season without the rank, so a rank that changes after a claim brings
        // no second reward.
        Refusal.Unless(
            Db.Run($"INSERT OR IGNORE INTO chest_rank_claims VALUES ({userId}, {round.Season.Number}, {rank})") == 1,
            "invalid input: ranking");
        return Reply.Success();
    }

    Reply Complete(string userId, Visit visit, Round round)
    {
        // Takes the round off the unrewarded list in GetOngoing.
        Scores.Settle(round, userId);
        return Reply.Success();
    }

    List<(string Team, int Goal)> Claims(string userId, Season season) =>
        Db.Rows(
            $"SELECT team, goal FROM chest_claims WHERE user = {userId} AND season = {season.Number}", row => (row.Text(0), row.Int(1)));

    /// <summary>0 for a member whose rank has no reward.</summary>
    int RewardedRank(string userId, Round round)
    {
        // Members without points sort last, so leaving them out moves nobody else's rank. No match
        // gives -1 + 1 = 0; with three rewards, rank 4 becomes 0 below.
        var rank = Shares(round).FindIndex(share => share.UserId == userId && share.Points > 0) + 1;
        return rank <= Table.RankRewards.Length ? rank : 0;
    }
}

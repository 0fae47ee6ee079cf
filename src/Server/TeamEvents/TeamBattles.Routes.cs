/*
 * Answers the game's requests about the weekend team battle, from joining to claiming rewards.
 * Join gives a team its seat, which the handlers wrapped by InBattle need: the wrapper resolves
 * the round, refuses a team without a seat, brings the points up to date and then calls the
 * handler. Points and shares are kept by TeamScores, claims in battle_claims. While the season
 * runs, points come in and members can be barred; after its end, rewards are claimed and Complete
 * settles the caller's result.
 */
namespace Orbolo.Server;

partial class TeamBattles
{
    const string TeamReward = "team", MemberReward = "member";
    const string NoMember = "event member not found", WrongSeason = "Invalid eventId or closed event.";

    sealed record Visit(
        string EventId, string TeamId, string? Tier = null, int Point = 0, string? Reward = null, string? Ranking = null,
        string? TargetUserId = null);

    sealed record Inquiry(string TeamId);

    public override IEnumerable<Route> Routes =>
    [
        Post("/events/getOngoing", GetOngoing),
        Post("/events/join", Join),
        Post("/events/teams/clickBattle", InBattle(Show)),
        Post("/events/member/updatePoint", InBattle(UpdatePoint)),
        Post("/events/member/getReward", InBattle(ClaimTeamReward)),
        Post("/events/member/getContributionReward", InBattle(ClaimMemberReward)),
        Post("/events/member/completeEvent", InBattle(Complete)),
        Post("/events/member/titles", Titles),
    ];

    static Dictionary<string, object> ByRank(string[] rewards) =>
        rewards.Index().ToDictionary(place => $"{place.Index + 1}", object (place) => new { item = place.Item });

    /// <summary>For the team's members, and for those who played the battle with it.</summary>
    Round RoundOf(Call call, Visit visit)
    {
        // SeasonOf lets ended seasons through, since rewards are claimed after the end. Handlers
        // that depend on the time check it themselves.
        var season = Round.SeasonOf(Kind, Weekends, visit.EventId, Now);
        var team = Teams.Find(visit.TeamId);
        Refusal.Unless(team is not null, "event team not found");
        var round = new Round(Kind, season, team);
        // Whoever leaves during the battle is barred at the next CatchUp and drops out of Roster,
        // so he is refused here. Whoever leaves after it was closed keeps an unbarred share and
        // can still fetch his reward.
        Refusal.Unless(team.Find(call.UserId) is not null || Roster(round).Exists(share => share.UserId == call.UserId), NoMember);
        return round;
    }

    /// <summary>A route for a team that has joined, whose points are brought up to date first.</summary>
    Func<Call, Reply> InBattle(Func<string, Visit, Round, Reply> answer) => call =>
    {
        var visit = call.Body<Visit>();
        var round = RoundOf(call, visit);
        // Handlers rely on this check when they use GroupOf(round) without testing for null.
        Refusal.Unless(GroupOf(round) is not null, "Non-participating team.");
        // Gives new members a share of 0 points, without which UpdatePoint would refuse them.
        CatchUp(round);
        return answer(call.UserId, visit, round);
    };

    Reply GetOngoing(Call call)
    {
        var running = Weekends.Running(Now);
        if (running is not null && Teams.Of(call.UserId) is { } team)
            Announce(new(Kind, running, team), "start", "Team Match starts!");
        var unrewarded = Scores.Unsettled(Kind, Weekends, call.UserId).Select(round => new
        {
            teamId = round.Team.Id,
            eventId = round.EventId,
            eventType = Kind,
            eventStatus = true,
            metaData = FactsOf(round.Season),
            createdAt = round.Season.End,
        });
        var battle = running is null ? null : new
        {
            _id = Round.IdOf(Kind, running.Number),
            type = Kind,
            startTime = running.Start,
            endTime = running.End,
            lastJoinTime = running.End - LastJoinBeforeEnd,
            tierInfo = new { level = Table.LevelTiers, memberCount = Table.SizeTiers },
            metaData = FactsOf(running),
            isAlive = true,
            tierGroupCapacity = GroupSize,
            createdAt = running.Start,
            updatedAt = running.Start,
            downgradeTier = "",
        };
        return Reply.Success(new { unrewarded, events = new { battle } });
    }

    /// <summary>
    /// The eventId here is the theme's number, not an id such as battle-7: season 7 gives 1, season
    /// 8 gives 0.
    /// </summary>
    object FactsOf(Season season) => new { eventId = ThemeCodeOf(season), season = season.Number };

    Reply Join(Call call)
    {
        var visit = call.Body<Visit>();
        var round = RoundOf(call, visit);
        Refusal.Unless(GroupOf(round) is null, "Team already participating in the event.");
        var isLargeEnough = round.Team.Members.Count >= Table.SizeTiers.Values.Min();
        // The time test also turns away ended seasons, which RoundOf accepts.
        Refusal.Unless(isLargeEnough && Now < round.Season.End - LastJoinBeforeEnd, "cannot participate in the event at this time.");
        // The tier must be exactly two known names joined by a hyphen. A missing tier fails the
        // pattern too, so Seat can take it as not null.
        var isTier = visit.Tier?.Split('-') is [var level, var size]
            && Table.LevelTiers.ContainsKey(level) && Table.SizeTiers.ContainsKey(size);
        Refusal.Unless(isTier, "invalid input: tier");
        Seat(round, visit.Tier!);
        return Reply.Success();
    }

    Reply Show(string userId, Visit visit, Round round)
    {
        var standings = Standings(round, GroupOf(round)!);
        var rank = RankOf(userId, round);
        var teamReward = TeamRewardOf(round, standings);
        Dictionary<string, object> own = [];
        // Rank 0 looks up index -1 and finds null, as does a rank past the list, and the
        // dictionary stays empty. With three rewards, rank 3 reads index 2 and rank 4 gets none.
        if (Table.MemberRewards.ElementAtOrDefault(rank - 1) is { } item)
            own[$"{rank}"] = new { item, rewarded = HasClaimed(userId, round, MemberReward) };

        return Reply.Success(new
        {
            battle = new
            {
                rewardInfo = ByRank(Table.TeamRewards),
                teams = standings.Select(team => new { team.TeamId, team.Name, point = team.Points, metaData = new { team.BadgeIndex } }),
            },
            myTeam = new
            {
                contributionRewardInfo = ByRank(Table.MemberRewards),
                members = Roster(round).Select(share => Describe(share, round)),
            },
            myRewardInfo = new
            {
                item = teamReward,
                // Who brought nothing has nothing left to take.
                rewarded = HasClaimed(userId, round, TeamReward) || rank == 0 && Now >= round.Season.End,
            },
            myContributionRewardInfo = own,
        });
    }

    object Describe(Share share, Round round)
    {
        var document = Server.Players.Card(share.UserId).Document;
        // Someone who has left is missing from the team, so his name comes from the share. With 0
        // points eventStatus is true until the season ends, then false; for a barred member it is
        // false throughout.
        return new
        {
            share.UserId,
            name = round.Team.Find(share.UserId)?.Name ?? share.Name,
            point = share.Points,
            eventStatus = !share.IsBarred && (share.Points > 0 || Now < round.Season.End),
            commonInt = document.Ints,
            commonFloat = document.Floats,
            commonString = document.Strings,
        };
    }

    Reply UpdatePoint(string userId, Visit visit, Round round)
    {
        Refusal.Unless(round.Season.Contains(Now), WrongSeason);
        Refusal.Unless(visit.Point is > 0 and <= TeamScores.MostPointsAtOnce, "invalid input: point");
        // CatchUp has just barred those who left, so an unbarred share means that he is in the
        // team and Find below has a result. A member who already played with another team has no
        // share here and is refused.
        Refusal.Unless(Roster(round).Exists(share => share.UserId == userId && !share.IsBarred), NoMember);
        Scores.Add(round, round.Team.Find(userId)!, visit.Point, Now);
        return Reply.Success();
    }

    Reply ClaimTeamReward(string userId, Visit visit, Round round)
    {
        // TeamRewardOf is null for a place without a reward. Without the null test, a request that
        // names no reward would equal it and count as earned.
        var isEarned = RankOf(userId, round) > 0 && visit.Reward is not null
            && visit.Reward == TeamRewardOf(round, Standings(round, GroupOf(round)!));
        return Claim(userId, round, TeamReward, isEarned, "invalid input: reward");
    }

    Reply ClaimMemberReward(string userId, Visit visit, Round round)
    {
        var rank = RankOf(userId, round);
        return Claim(
            userId, round, MemberReward, rank > 0 && rank <= Table.MemberRewards.Length && visit.Ranking == $"{rank}",
            "invalid input: ranking");
    }

    Reply Claim(string userId, Round round, string reward, bool isEarned, string refusal)
    {
        // Standings and ranks can shift until the end, so claims wait for it. The insert comes
        // last, so that a refused claim leaves no row.
        Refusal.Unless(Now >= round.Season.End, WrongSeason);
        Refusal.Unless(isEarned, refusal);
        // A game that missed the answer asks again; it learns from the standings that the claim is made.
        Refusal.Unless(Db.Run($"INSERT OR IGNORE INTO battle_claims VALUES ({userId}, {round.Season.Number}, {reward})") == 1, NoMember);
        return Reply.Success();
    }

    /// <summary>After the battle it closes the caller's result. While it runs it bars him, or somebody whom he may kick.</summary>
    Reply Complete(string userId, Visit visit, Round round)
    {
        var isRunning = round.Season.Contains(Now);
        var ownRank = round.Team.Find(userId)?.Rank;
        // A caller outside the team has a null rank, which makes both comparisons false. His rank
        // must be strictly higher: a co-leader can bar a plain member but not another co-leader. A
        // target outside the team counts as a plain member.
        var mayKick = ownRank >= Rank.CoLeader && ownRank > (round.Team.Find(visit.TargetUserId)?.Rank ?? Rank.Member);
        Refusal.Unless(visit.TargetUserId is not null && (visit.TargetUserId == userId || isRunning && mayKick), NoMember);
        if (isRunning)
            Scores.Bar(round, visit.TargetUserId);
        else
            Scores.Settle(round, userId);
        return Reply.Success();
    }

    /// <summary>The best members of the last battle, if that was a match.</summary>
    Reply Titles(Call call)
    {
        var team = Teams.Find(call.Body<Inquiry>().TeamId);
        Refusal.Unless(team is not null, "event team not found");
        var last = Weekends.Numbered(Scores.LastEnded(Weekends));
        // Only a match has titles: if the last season was 7 they are listed, if it was 8 the list
        // is empty.
        var scorers = ThemeCodeOf(last) == MatchCode ? Scorers(new(Kind, last, team)) : [];
        return Reply.Success(
            new { titles = scorers.Take(Table.MemberRewards.Length).Select((share, i) => new { share.UserId, rank = i + 1 }) });
    }

    /// <summary>
    /// Filtering keeps the order of Scores.Shares, more points first and then the earlier score.
    /// RankOf and Titles take ranks from the positions in it.
    /// </summary>
    List<Share> Scorers(Round round) => Scores.Shares(round).FindAll(share => share is { Points: > 0, IsBarred: false });

    /// <summary>0 for a member without points, or a barred one.</summary>
    int RankOf(string userId, Round round) => Scorers(round).FindIndex(share => share.UserId == userId) + 1;

    /// <summary>
    /// Null when the place has no reward, or when the team isn't in the standings and FindIndex
    /// gives -1.
    /// </summary>
    string? TeamRewardOf(Round round, List<Standing> standings) =>
        Table.TeamRewards.ElementAtOrDefault(standings.FindIndex(team => team.TeamId == round.Team.Id));

    bool HasClaimed(string userId, Round round, string reward) =>
        Db.Exists($"SELECT 1 FROM battle_claims WHERE user = {userId} AND season = {round.Season.Number} AND reward = {reward}");
}

/*
 * Answers the calls about one player's place in a team: joining or asking to, reading and updating
 * his own entry, and promoting, refusing, removing or succeeding somebody. A handler reads its
 * body, looks up the team, and makes its checks in an order that decides which reason the game
 * gets. Then it writes through Admit, Apply, Store or Remove; RefuseJoin instead learns from its
 * own DELETE whether there was anybody to refuse. The Team in hand is a snapshot and doesn't show
 * later writes.
 */
namespace Orbolo.Server;

// Joining, leaving, and what the ranks may do to each other.
public sealed partial class Teams
{
    const string Full = "There is a limit on the number of team members.", AlreadyMember = "already a registered member.";
    const string NoTeam = "team not found", NoUser = "user not found";

    /// <summary>With the full stop it tells a game that its player has no team.</summary>
    const string NoMember = "user not found.";

    static readonly Dictionary<Rank, string> rankNames = new()
    {
        [Rank.Awaiting] = "Awaiting",
        [Rank.Member] = "Member",
        [Rank.CoLeader] = "Co-Leader",
        [Rank.Leader] = "Leader",
    };

    sealed record Joining(string TeamId, string Name, int Score1, int Score2);
    sealed record Scores(string TargetUserId, string TeamId, string UserName, int Score1, int Score2);
    sealed record OwnData(string TargetUserId, string TeamId, Dictionary<string, string> MetaData);
    /// <summary>
    /// UpdateRank reads Rank, DeleteMember reads DeleteType and RefuseJoin needs neither, so both
    /// may be missing.
    /// </summary>
    sealed record Measure(string TargetUserId, string TeamId, string? Rank = null, string? DeleteType = null);

    Reply Join(Call call)
    {
        var wish = Body<Joining>(call);
        Refusal.Unless(Fits(wish.Name, 1, Limits.Name), InvalidInput);
        var team = Find(wish.TeamId) ?? throw new Refusal(NoTeam);
        var newcomer = Newcomer(call.UserId, wish.Name, wish.Score1, wish.Score2);
        Refusal.Unless(TeamOf(call.UserId) is null, AlreadyMember);
        Refusal.Unless(!Barred(team.Id).Contains(call.UserId), "user is included in the blacklist.");
        Refusal.Unless(!team.IsFull, Full);
        Refusal.Unless(newcomer.Level >= team.RequiredLevel, "user level smaller than the required level");
        // An empty team lets him in even if it is closed, as nobody is there to accept him; Admit
        // then makes him its leader. Otherwise he only waits, and he may wait at several teams at
        // once.
        if (team.IsOpen || team.Members.Count == 0)
            Admit(team, newcomer);
        else
            Apply(team, newcomer);
        return Reply.Success();
    }

    Reply ReadMember(Call call)
    {
        if (Of(call.UserId) is { } team)
            return Reply.Success(new { member = Show(team.Find(call.UserId)!, team.Id) });

        // Asking again replaces the row and gives it a new rowid, so the last door is the one he
        // knocked at most recently. That one is shown as his team, and all of them go along as
        // waitingTeams.
        var doors = Db.Rows($"SELECT team FROM team_applicants WHERE user = {call.UserId} ORDER BY rowid", row => row.Text(0));
        Refusal.Unless(doors.Count > 0, NoMember);
        return Reply.Success(new { member = Show(Applicant(doors[^1], call.UserId)!, doors[^1], doors) });
    }

    Reply UpdateScore(Call call)
    {
        var scores = Body<Scores>(call);
        Refusal.Unless(scores.TargetUserId == call.UserId && Fits(scores.UserName, 1, Limits.Name), InvalidInput);
        var me = (Find(scores.TeamId) ?? throw new Refusal(NoTeam)).Find(call.UserId) ?? throw new Refusal(NoUser);
        // Store changes only the JSON of somebody who is already a member, so his team and his
        // seniority stay.
        Store(scores.TeamId, me with { Name = scores.UserName, Level = Score(scores.Score1), Crown = Score(scores.Score2) });
        return Reply.Success();
    }

    Reply UpdateMetaData(Call call)
    {
        var own = Body<OwnData>(call);
        Refusal.Unless(own.TargetUserId == call.UserId && IsSound(own.MetaData), InvalidInput);
        var me = Find(own.TeamId)?.Find(call.UserId) ?? throw new Refusal(NoUser);
        Store(own.TeamId, me with { MetaData = own.MetaData });
        return Reply.Success();
    }

    /// <summary>Accepts who waits, or promotes or demotes a member.</summary>
    Reply UpdateRank(Call call)
    {
        var measure = Body<Measure>(call);
        // An unknown word yields the default entry, whose key is 0 and thus no named Rank, as the
        // ranks start at 1; the next check refuses it.
        var rank = rankNames.FirstOrDefault(entry => entry.Value == measure.Rank).Key;
        Refusal.Unless(rank is Rank.Member or Rank.CoLeader, "invalid input : Only Member or Co-Leader can be entered in the rank field");
        var team = Find(measure.TeamId) ?? throw new Refusal(NoTeam);
        var ownRank = team.Find(call.UserId)?.Rank;
        Refusal.Unless(ownRank >= Rank.CoLeader, NotAuthorized);

        if (team.Find(measure.TargetUserId) is { } member)
        {
            // Somebody else has accepted him meanwhile.
            Refusal.Unless(rank != Rank.Member || member.Rank != Rank.Member, AlreadyMember);
            // The target himself isn't counted, so a co-leader can be named co-leader again when
            // both places are taken: one other is fewer than 2. With two others, a third is
            // refused.
            var coLeaders = team.Members.Count(other => other != member && other.Rank == Rank.CoLeader);
            Refusal.Unless(
                ownRank == Rank.Leader && member.Rank < Rank.Leader && (rank == Rank.Member || coLeaders < MostCoLeaders), NotAuthorized);
            Store(team.Id, member with { Rank = rank });
            return Reply.Success();
        }

        Refusal.Unless(rank == Rank.Member, "not a member of the team.");
        var applicant = Applicant(team.Id, measure.TargetUserId)
            ?? throw new Refusal(TeamOf(measure.TargetUserId) is null ? NoUser : AlreadyMember);
        Refusal.Unless(!team.IsFull, Full);
        // TeamOf won't do here: it also finds the computed team that a resident applicant comes
        // from, and would refuse him. Only a stored membership counts, and if he had one, Store
        // would update his JSON but leave him in the old team.
        Refusal.Unless(!Db.Exists($"SELECT 1 FROM team_members WHERE user = {applicant.UserId}"), AlreadyMember);
        Admit(team, applicant with { Since = Now });
        return Reply.Success();
    }

    Reply RefuseJoin(Call call)
    {
        var measure = Body<Measure>(call);
        Refusal.Unless(Find(measure.TeamId)?.Find(call.UserId)?.Rank >= Rank.CoLeader, NotAuthorized);
        // User and team are the key, so at most one row goes; none means that he wasn't waiting
        // here. His requests to other teams stand, and as no departure is noted, he may ask again.
        var refused = Db.Run($"DELETE FROM team_applicants WHERE team = {measure.TeamId} AND user = {measure.TargetUserId}");
        Refusal.Unless(refused == 1, "not awaiting user");
        return Reply.Success();
    }

    Reply DeleteMember(Call call)
    {
        var measure = Body<Measure>(call);
        Refusal.Unless(measure.DeleteType is "Leave" or "Kick", InvalidInput);
        var team = Find(measure.TeamId);
        var target = team?.Find(measure.TargetUserId) ?? throw new Refusal(NoMember);
        var isKick = measure.DeleteType == "Kick";
        var ownRank = team.Find(call.UserId)?.Rank;
        // A kick needs a strictly higher rank, so a co-leader can remove members, but not the
        // leader, another co-leader or himself. Leaving works only for oneself.
        Refusal.Unless(isKick ? ownRank >= Rank.CoLeader && ownRank > target.Rank : target.UserId == call.UserId, NotAuthorized);
        // A name comes back only when the leader goes and somebody follows him. It is empty when
        // anybody else goes, and also when the last member leaves and the team is deleted with
        // him.
        return Reply.Success(new { newLeaderName = Remove(team, target.UserId, isKick)?.Name ?? "" });
    }

    Reply ChangeLeader(Call call)
    {
        var team = Find(TextIn(call, "TeamUId", InvalidInput));
        Refusal.Unless(team?.Find(call.UserId)?.Rank == Rank.Leader, NotAuthorized);
        var heir = team.Find(TextIn(call, "UserUId", InvalidInput)) ?? throw new Refusal(InvalidInput);
        // The two exchange ranks, so the number of co-leaders stays the same: if a co-leader takes
        // over, the old leader becomes co-leader. Both records come from the snapshot, so the
        // first write doesn't disturb the second.
        Store(team.Id, team.Leader with { Rank = heir.Rank });
        Store(team.Id, heir with { Rank = Rank.Leader });
        return Reply.Success();
    }

    /// <summary>A game that has no team doesn't know its player's level here yet; his document does.</summary>
    Member Newcomer(string userId, string name, int level, int crown) =>
        new(userId, name, Rank.Member, Score(Math.Max(level, Server.Players.Card(userId).Level)), Score(crown), Now);

    static int Score(int claimed) => Math.Clamp(claimed, 0, HighestScore);

    object Show(Member member, string teamId, List<string>? waitingTeams = null)
    {
        var resident = Server.Residents.Find(member.UserId);
        var document = Server.Players.Card(member.UserId).Document;
        return new
        {
            _id = member.UserId,
            teamId,
            userID = member.UserId,
            member.Name,
            rank = rankNames[member.Rank],
            score1 = member.Level,
            score2 = member.Crown,
            metaData = resident is null ? member.MetaData : Visits(resident),
            commonInt = document.Ints,
            commonFloat = document.Floats,
            commonString = document.Strings,
            createdAt = member.Since,
            waitingTeams = waitingTeams ?? [],
        };
    }

    /// <summary>The days of last week on which a resident came, as a game would write them.</summary>
    Dictionary<string, string> Visits(Resident resident)
    {
        var lastWeek = Schedule.Weekly(DayOfWeek.Monday, 0, TimeSpan.FromDays(7)).Latest(Now.AddDays(-7));
        var dice = resident.Dice.For("visits").For(lastWeek.Number);
        // One mark for each day of that week, '1' if he came. The dice hang on the resident and
        // the number of the week, so repeated calls within a week show the same marks.
        var marks = string.Concat(Enumerable.Range(0, 7).Select(day => dice.For(day).Chance(0.35 + resident.Pace / 10) ? '1' : '0'));
        return new() { ["last_weekly_visit"] = $"{lastWeek.Start.ToString("yyMMdd", CultureInfo.InvariantCulture)} {marks}" };
    }
}

/*
 * Handles what games send to the team chat, with one handler for each event name. The base class
 * checks the token and calls OnEvent, which finds the handler in Events; the handler reads the
 * JSON and takes the speaker from the session, not from the event. Membership is the usual gate,
 * and it throws a Refusal, which the base class drops without an answer. Notices are the strictest
 * case: the game sends the text, and PostNotice lets it pass only if it matches what has just
 * happened in the team.
 */
namespace Orbolo.Server;

// What games may say. The ids and names in an event are claims: the session's token says who speaks.
public sealed partial class TeamChat
{
    /// <summary>For so long after somebody joined or left, games may post the notices of it, with the name that he has here.</summary>
    static readonly TimeSpan justNow = TimeSpan.FromMinutes(1);

    /// <summary>How the server's own notices begin.</summary>
    static readonly string[] announcements =
        ["The team event has started", "The user with the highest score is ", "Team Match starts!", "Team Match MVP: "];

    sealed record About(string TeamId, string? ChatId = null, string? UserId = null);
    sealed record Saying(
        string TeamId, string Type, string Message, string? SubType = null, string? UserId = null, string? UserName = null);

    protected override void OnConnected(SocketSession session) => Emit(session, "requestInfo", new { cid = session.Id });

    /// <summary>By their names. "responseInfo" and "joinPrivateTeamResult" tell nothing new, and lives are switched off.</summary>
    public Dictionary<string, Action<SocketSession, string>> Events => field ??= new()
    {
        ["enterTeamChat"] = Enter,
        ["leaveTeamChat"] = Leave,
        ["chatlog"] = SendLog,
        ["chat"] = Say,
        ["deleteChat"] = DeleteChat,
        ["kick"] = TellKicked,
        ["sendGift"] = SendGift,
        ["receiveGift"] = ReceiveGift,
        ["requestGift"] = RequestGift,
        ["transferGift"] = TransferGift,
    };

    /// <summary>
    /// A name that isn't in the table is ignored.
    /// </summary>
    protected override void OnEvent(SocketSession session, string name, string json) =>
        Events.GetValueOrDefault(name)?.Invoke(session, json);

    void Enter(SocketSession session, string json)
    {
        var teamId = Wire.Read<About>(json).TeamId;
        // An applicant may enter as well as a member. The log stays closed to him, since SendLog
        // goes through Membership.
        var result = Teams.TeamOf(session.UserId!)?.TeamId == teamId || Teams.Applicant(teamId, session.UserId) is not null;
        if (result)
            session.Rooms.Add(teamId);
        Emit(session, "enterTeamResult", new { result });
    }

    /// <summary>
    /// The result is false if the session wasn't in that room.
    /// </summary>
    void Leave(SocketSession session, string json) =>
        Emit(session, "leaveTeamResult", new { result = session.Rooms.Remove(Wire.Read<About>(json).TeamId) });

    void SendLog(SocketSession session, string json)
    {
        var (team, me) = Membership(session, Wire.Read<About>(json).TeamId);
        Emit(session, "chatlog", Log(team.Id).ConvertAll(message => Show(message, me)));
    }

    void Say(SocketSession session, string json)
    {
        var saying = Wire.Read<Saying>(json);
        var team = Teams.Find(saying.TeamId) ?? throw new Refusal("team not found");
        // Checked for each type, though only talk posts this text: a notice is compared as it
        // came, and a knock gets its text from Knock. If no branch below applies, say because of a
        // chat ban, nothing is posted and nothing is answered.
        var text = Limits.Text(saying.Message, Limits.Chat, "message");
        if (saying.Type == Message.Notice)
            PostNotice(team, session.UserId!, saying);
        else if (saying.Type == Message.Knock && Teams.Applicant(team.Id, session.UserId) is { } applicant)
            Knock(team, applicant, Now);
        else if (saying.Type == Message.Talk && team.Find(session.UserId) is { } me && !Server.Get<Bans>().IsInForce(me.UserId, Bans.Chat))
            Post(team, new Message(team.Id, Message.Talk, me.UserId, me.Name, text, Now));
    }

    internal void Knock(Team team, Member applicant, DateTime at)
    {
        // The earlier request goes first, so that an applicant has one in the chat and not one for
        // each knock.
        Withdraw(team, applicant.UserId, Message.Knock);
        Post(team, new Message(team.Id, Message.Knock, applicant.UserId, applicant.Name, $"[{applicant.Name}] requesting to join!", at));
    }

    /// <summary>Who changes his name at a closed door knocks anew: the game that lets him in calls him as his request does.</summary>
    internal void Rename(string userId, string name)
    {
        // These are teams where he has applied, which is why neither lookup below is tested for
        // null.
        foreach (var teamId in Teams.RenameApplicant(userId, name))
            Knock(Teams.Find(teamId)!, Teams.Applicant(teamId, userId)!, Now);
    }

    void PostNotice(Team team, string userId, Saying saying)
    {
        var me = team.Find(userId);
        // False for somebody who is no member, as a comparison with null is.
        var isOfficer = me?.Rank >= Rank.CoLeader;
        // Looked up only for somebody who is no longer a member: he may still speak for a minute
        // if he left by himself. One who was kicked isn't found here.
        var leftAs = me is null
            ? Teams.Departed(team.Id, wasKicked: false, Now - justNow).Find(departed => departed.UserId == userId).Name
            : null;
        var accepted = saying.SubType == "accept" ? team.Find(saying.UserId) : null;
        var newcomers = team.Members.Where(member => Now - member.Since < justNow).ToArray();
        // Lists the full texts that may be posted now, built from the names held here. If X left
        // 30 seconds ago, he may post "[X] left the team!", but not the same with another name. An
        // officer or a newcomer may announce anyone who joined within the minute. For "accept", a
        // missing member isn't among the newcomers, so the name is read only when there is one.
        IEnumerable<string> allowed = saying.SubType switch
        {
            "join" when isOfficer || newcomers.Contains(me) => newcomers.Select(static member => $"[{member.Name}] joined the team!"),
            "accept" when isOfficer && newcomers.Contains(accepted) => [$"[{accepted!.Name}] was accepted to the team!"],
            "kicked" when isOfficer =>
                Teams.Departed(team.Id, wasKicked: true, Now - justNow).Select(static kicked => $"[{kicked.Name}] was kicked out!"),
            "leave" when leftAs is not null => [$"[{leftAs}] left the team!", "Team leader left the team!"],
            "promote" when leftAs is not null => [team.Leader.Name + " became a team leader!"],
            _ => [],
        };
        // A promotion notice begins with the leader's name, so a leader called "Team Match MVP: X"
        // would make it look like the server's own. Such a text is refused even though it is in
        // the list.
        var looksOfficial = announcements.Any(start => saying.Message.StartsWith(start, StringComparison.Ordinal));
        Refusal.Unless(!looksOfficial && allowed.Contains(saying.Message), "not authorized");

        // An acceptance is posted under the name of the one accepted, not of the officer. If both
        // are null, only "leave" or "promote" can have passed, and these need leftAs, so the name
        // is there.
        var sender = accepted ?? me;
        Post(team, new Message(team.Id, Message.Notice, sender?.UserId ?? userId, sender?.Name ?? leftAs!, saying.Message, Now)
        {
            SubType = saying.SubType!,
        });
    }

    /// <summary>One's own words, or a request to join that an officer has answered.</summary>
    void DeleteChat(SocketSession session, string json)
    {
        var about = Wire.Read<About>(json);
        var (team, me) = Membership(session, about.TeamId);
        if (Find(team, about.ChatId) is not { } message)
            return;
        // A request to join needs a co-leader or higher, and talk needs its own writer. Notices,
        // gifts and badge requests can't be deleted this way.
        if (message.Type == Message.Knock ? me.Rank >= Rank.CoLeader : message.Type == Message.Talk && message.UserId == me.UserId)
            Delete(team, message);
    }

    /// <summary>The kick itself is a route's; this only passes on the news.</summary>
    void TellKicked(SocketSession session, string json)
    {
        var about = Wire.Read<About>(json);
        var (team, me) = Membership(session, about.TeamId);
        // The kick must have taken place already: the player has to be among those barred from the
        // team.
        Refusal.Unless(me.Rank >= Rank.CoLeader && Teams.Barred(team.Id).Contains(about.UserId ?? ""), "not authorized");
        // The filter itself takes the team out of the session's rooms, so only sessions that were
        // in the chat are told, and each of them once.
        foreach (var kicked in Sessions.Where(other => other.UserId == about.UserId && other.Rooms.Remove(team.Id)))
            Emit(kicked, "kick", new { userId = about.UserId });
    }

    (Team Team, Member Me) Membership(SocketSession session, string? teamId)
    {
        // The team comes from the session's player. An id in the event may be left out, but if
        // given it must be that team's.
        var team = Teams.Of(session.UserId!);
        Refusal.Unless(team is not null && (teamId ?? team.Id) == team.Id, "You are not in this team.");
        return (team, team.Find(session.UserId)!);
    }
}

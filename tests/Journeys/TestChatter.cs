/*
 * Plays a team member against the server core without a game. Team changes go through Player to
 * the team routes, while chat goes as Socket.IO frames through Emit and comes back through Hear.
 * The constructor connects before there is a team; Found and Join then set TeamId and enter that
 * team's chat. Hear empties what the poll holds, so an event is seen by one caller only.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Orbolo.Server;
using Request = Orbolo.Server.Request;

namespace Orbolo.Journeys;

/// <summary>A player without a game at the team routes and, by long polling, at the chat socket.</summary>
public sealed class TestChatter
{
    readonly ServerCore core;
    string session = "";

    public TestChatter(ServerCore core, TestPlayer player, string name)
    {
        this.core = core;
        Player = player;
        Name = name;
        Connect();
    }

    public TestPlayer Player { get; }
    public string Name { get; }
    public string Id => Player.UserId;
    public string TeamId { get; private set; } = "";

    /// <summary>A session ends when nobody answers its pings.</summary>
    public void Connect()
    {
        var handshake = core.Handle(new Request("GET", "/chat/socket/") { Query = "EIO=4&transport=polling" });
        // The handshake text has a packet digit before its JSON, which is cut off to read the
        // session id. The new id replaces the old one in later requests.
        session = "EIO=4&transport=polling&sid=" + JsonNode.Parse(handshake.Text[1..])!["sid"];
        // The connect frame carries the player's token and goes before any event.
        Send("40" + JsonSerializer.Serialize(new { token = Player.Token }));
        // TeamId is empty on the first connection; on a later one this enters his team's chat
        // again.
        Emit("enterTeamChat", new { teamId = TeamId });
        // Drops what connecting brought, so that the next Hear starts with newer events.
        Hear();
    }

    public JsonNode Post(string route, object? body = null) => Player.Post("/band/teams/" + route, body ?? new { });

    public string Found(string name, bool isClosed = false)
    {
        var metaData = new { badgeIndex = "5", since = "1000" };
        var wish =
            new { userName = Name, name, type = isClosed ? "Private" : "Open", requiredLevel = 0, score1 = 30, score2 = 0, metaData };
        TeamId = (string)Player.Do("/band/teams/create", wish)["teamId"]!;
        Emit("enterTeamChat", new { teamId = TeamId });
        return TeamId;
    }

    public JsonNode Join(string teamId)
    {
        // TeamId is set while the body is built, so it changes whatever the server replies.
        var reply = Post("members/create", new { teamId = TeamId = teamId, name = Name, score1 = 300, score2 = 0 });
        Emit("enterTeamChat", new { teamId });
        return reply;
    }

    public JsonNode SetRank(string userId, string rank) => Post("members/updateRank", new { targetUserId = userId, teamId = TeamId, rank });

    /// <summary>
    /// Removing his own id counts as leaving, another's as a kick.
    /// </summary>
    public JsonNode Remove(string userId) =>
        Post("members/delete", new { targetUserId = userId, teamId = TeamId, deleteType = userId == Id ? "Leave" : "Kick" });

    public void Say(string message, string type = "n", string subType = "", string? userId = null) =>
        Emit("chat", new { teamId = TeamId, type, subType, userId = userId ?? Id, userName = Name, message });

    /// <summary>
    /// An event is an array of name and argument after "42", such as 42["chatlog",{"teamId":"7"}].
    /// </summary>
    public void Emit(string name, object argument) => Send("42" + JsonSerializer.Serialize(new[] { name, argument }));

    /// <summary>The gift that the season pass of these days brings his team.</summary>
    public void GiveToTeam() =>
        Emit("sendGift", new { teamId = TeamId, eventId = core.Get<TeamChat>().RunningPasses()[0], subType = "premium" });

    /// <summary>The answer that has the name of the request.</summary>
    public JsonNode? Ask(string name, object argument)
    {
        Emit(name, argument);
        // Takes the newest event of that name, or null without one; the other events of this poll
        // are lost to later calls.
        return Hear().LastOrDefault(heard => heard.Name == name).Value;
    }

    public List<JsonNode> Log() => [.. Ask("chatlog", new { teamId = TeamId })?.AsArray().OfType<JsonNode>() ?? []];

    /// <summary>The events since the last call.</summary>
    public List<(string Name, JsonNode Value)> Hear()
    {
        // An event that is always answered, so that no poll is left waiting.
        Emit("leaveTeamChat", new { teamId = "none" });
        // The poll's reply is a task, read only if it is already completed, so this doesn't block.
        var held = core.Handle(new Request("GET", "/chat/socket/") { Query = session }).Held;
        // One reply can hold several frames, parted by the record separator.
        var frames = held is { IsCompleted: true } ? held.Result.Text.Split('\u001e') : [];
        // Only event frames pass; pings and connection frames are left out.
        return [.. frames.Where(frame => frame.StartsWith("42"))
            .Select(frame => JsonNode.Parse(frame[2..])!)
            .Select(pair => ((string)pair[0]!, pair[1]!))];
    }

    void Send(string frame) => core.Handle(new Request("POST", "/chat/socket/") { Query = session, Body = Encoding.UTF8.GetBytes(frame) });
}

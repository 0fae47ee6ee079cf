namespace Orbolo.Server;

/// <summary>The chat of each team: the last hundred messages of each type, and who hears of a new one.</summary>
public sealed partial class TeamChat(ServerCore server) : SocketService(server)
{
    public const int KeptMessages = 100;

    public override string Prefix => "/chat";

    public override string[] Migrations =>
    [
        """
        CREATE TABLE team_messages (
            id TEXT PRIMARY KEY, team TEXT NOT NULL REFERENCES teams ON DELETE CASCADE, sent_at INTEGER NOT NULL, json TEXT NOT NULL);
        CREATE INDEX messages_of_team ON team_messages (team, sent_at);
        CREATE TABLE team_announcements (
            team TEXT NOT NULL REFERENCES teams ON DELETE CASCADE, occasion TEXT NOT NULL, PRIMARY KEY (team, occasion));
        CREATE TABLE team_gifts (
            user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, season TEXT NOT NULL, PRIMARY KEY (user, season));
        CREATE TABLE team_gift_claims (
            message TEXT NOT NULL REFERENCES team_messages ON DELETE CASCADE, user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
            PRIMARY KEY (message, user));
        """,
    ];

    Teams Teams => Server.Get<Teams>();

    /// <summary>What he has written goes with him, in every team that he was in.</summary>
    public override void Forget(string userId)
    {
        base.Forget(userId);
        Db.Run($"DELETE FROM team_messages WHERE json ->> 'userId' = {userId}");
    }

    /// <summary>The oldest first.</summary>
    public List<Message> Log(string teamId) =>
        Db.Rows($"SELECT json FROM team_messages WHERE team = {teamId} ORDER BY sent_at, rowid", row => row.Json<Message>(0));

    /// <summary>A notice of the server's own, once for each occasion. A team that no player has ever joined has no chat.</summary>
    /// <param name="extra">Goes along as JSON.</param>
    public void Announce(Team team, string occasion, string text, object? extra = null, DateTime? at = null)
    {
        if (Db.Run($"INSERT OR IGNORE INTO team_announcements SELECT id, {occasion} FROM teams WHERE id = {team.Id}") == 1)
            Post(team, new Message(team.Id, Message.Notice, "", "", text, at ?? Now) { Extra = extra is null ? null : Wire.Write(extra) });
    }

    /// <summary>Keeps a new message or the change of an old one, and tells the members who listen.</summary>
    public Message Post(Team team, Message message)
    {
        if (message.Id.Length == 0)
            message = message with { Id = Server.NewSecret() };
        Db.Run($"""
            INSERT INTO team_messages VALUES ({message.Id}, {team.Id}, {message.SentAt}, {Wire.Write(message)})
            ON CONFLICT DO UPDATE SET json = excluded.json
            """);
        Db.Run($"""
            DELETE FROM team_messages WHERE id IN (
                SELECT id FROM team_messages WHERE team = {team.Id} AND json ->> 'type' = {message.Type}
                ORDER BY rowid DESC LIMIT -1 OFFSET {KeptMessages})
            """);
        foreach (var session in Listeners(team))
            Emit(session, "chat", Show(message, team.Find(session.UserId)!));
        return message;
    }

    /// <summary>Takes somebody's messages of one type out of the chat.</summary>
    internal void Withdraw(Team team, string userId, string type)
    {
        foreach (var message in Log(team.Id).Where(message => message.UserId == userId && message.Type == type))
            Delete(team, message);
    }

    void Delete(Team team, Message message)
    {
        Db.Run($"DELETE FROM team_messages WHERE id = {message.Id}");
        foreach (var session in Listeners(team))
            Emit(session, "deleteChat", new { chatId = message.Id });
    }

    Message? Find(Team team, string? id) =>
        Db.First($"SELECT json FROM team_messages WHERE id = {id} AND team = {team.Id}", row => row.Json<Message>(0));

    /// <summary>Who waits at the door stands in the room too, but hears nothing until he is in.</summary>
    IEnumerable<SocketSession> Listeners(Team team) =>
        Sessions.Where(session => session.Rooms.Contains(team.Id) && team.Find(session.UserId) is not null);

    object Show(Message message, Member reader) => new
    {
        _id = message.Id,
        message.TeamId,
        message.Type,
        message.SubType,
        message.UserId,
        message.UserName,
        context = message.Text,
        message.Extra,
        createdAt = message.SentAt,
        giftId = message.Type == Message.Gift ? message.Id : null,
        canReceiveReward = CanClaim(message, reader),
        message.Reward,
        expiredAt = message.ExpiresAt ?? message.SentAt,
        requestData = message.Wanted,
    };
}

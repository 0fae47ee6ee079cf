namespace Orbolo.Server;

/// <param name="ExpiredAt">Null for good.</param>
public sealed record Ban(string Reason, DateTime StartedAt, DateTime? ExpiredAt);

/// <summary>What the operator has forbidden a player.</summary>
public sealed class Bans(ServerCore server) : Service(server)
{
    /// <summary>A game that hears of this one deletes its account and its save.</summary>
    public const string Login = "LOGIN_BAN";

    public const string Chat = "TEAM_CHAT_BAN";
    public const string Purchases = "IAP_BLOCK";

    public override string[] Migrations =>
    [
        """
        CREATE TABLE bans (
            user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, kind TEXT NOT NULL,
            started_at INTEGER NOT NULL, ends_at INTEGER, PRIMARY KEY (user, kind));
        """,
    ];

    public List<Ban> InForce(string userId) => Db.Rows(
        $"SELECT kind, started_at, ends_at FROM bans WHERE user = {userId} AND (ends_at IS NULL OR ends_at > {Now}) ORDER BY kind",
        row => new Ban(row.Text(0), row.Date(1), row.DateOrNull(2)));

    public bool IsInForce(string userId, string kind) => InForce(userId).Exists(ban => ban.Reason == kind);

    /// <summary>Who may not log in. Others don't see them on lists.</summary>
    internal HashSet<string> LockedOut() =>
        [.. Db.Rows($"SELECT user FROM bans WHERE kind = {Login} AND (ends_at IS NULL OR ends_at > {Now})", row => row.Text(0))];

    public void Impose(string userId, string kind, DateTime? until = null) =>
        Db.Run($"INSERT OR REPLACE INTO bans VALUES ({userId}, {kind}, {Now}, {until})");

    public void Lift(string userId, string kind) => Db.Run($"DELETE FROM bans WHERE user = {userId} AND kind = {kind}");
}

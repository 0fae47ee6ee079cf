using System.Security.Cryptography;

namespace Orbolo.Server;

/// <summary>Accounts with their passwords and tokens. Only hashes of those are kept, and none runs out with time.</summary>
public sealed class Accounts(ServerCore server) : Service(server)
{
    internal const string AccountPrefix = "/account";

    const int SecretLength = 32;

    /// <summary>Of one password: each log-in brings a further one. Devices have their own, so none ends the game on another.</summary>
    const int MostTokens = 20;

    static readonly RateLimit creations = new("new accounts", 60, TimeSpan.FromHours(1));
    static readonly RateLimit logins = new("logins", 120, TimeSpan.FromMinutes(1));

    sealed record Credentials(string UserId, string Password);

    public override string Prefix => AccountPrefix;

    public override IEnumerable<Route> Routes =>
    [
        Head(""),
        Post("/auth/CreateId", CreateId) with { Access = Access.Open, Limit = creations },
        Post("/auth/Login", Login) with { Access = Access.Open, Limit = logins },
        Post("/DeleteId", DeleteId) with { AdmitsBanned = true },
    ];

    public override string[] Migrations =>
    [
        """
        CREATE TABLE accounts (id TEXT PRIMARY KEY, device TEXT, created_at INTEGER NOT NULL, seen_at INTEGER NOT NULL);
        CREATE TABLE deleted_accounts (id TEXT PRIMARY KEY);
        CREATE TABLE passwords (user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, hash TEXT NOT NULL, PRIMARY KEY (user, hash));
        CREATE TABLE tokens (hash TEXT PRIMARY KEY, user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE);
        CREATE INDEX tokens_of_user ON tokens (user);
        """,
        "ALTER TABLE tokens ADD COLUMN password TEXT",
    ];

    /// <summary>The secrets are long and random, so a fast hash without salt is enough.</summary>
    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    public string? OwnerOfToken(string token) => Db.Text($"SELECT user FROM tokens WHERE hash = {Hash(token)}");

    public bool Exists(string userId) => Db.Exists($"SELECT 1 FROM accounts WHERE id = {userId}");

    /// <summary>The one who was seen last comes first.</summary>
    public List<(string Id, DateTime CreatedAt, DateTime SeenAt)> All() =>
        Db.Rows($"SELECT id, created_at, seen_at FROM accounts ORDER BY seen_at DESC, id", row => (row.Text(0), row.Date(1), row.Date(2)));

    /// <summary>The hash of the id of the device that made the account, if that is known.</summary>
    internal string? DeviceOf(string userId) => Db.Text($"SELECT device FROM accounts WHERE id = {userId}");

    /// <summary>One more password. Those before it stay good, since other devices hold them.</summary>
    internal string IssuePassword(string userId)
    {
        var password = Server.NewSecret();
        AddPassword(userId, password);
        return password;
    }

    Reply CreateId(Call call)
    {
        // A game without an account names its device in this header.
        var device = call.Request.Header("userId") is { Length: > 0 } vendorId ? Hash(vendorId) : null;
        var userId = Server.NewSecret();
        Add(userId, device);
        var password = IssuePassword(userId);
        return Reply.Success(new { userId, password, accessToken = IssueToken(userId, password) });
    }

    Reply Login(Call call)
    {
        var (userId, password) = call.Body<Credentials>();
        Refusal.Unless(IsWellFormed(userId) && IsWellFormed(password), Call.InvalidInput);
        if (Db.Exists($"SELECT 1 FROM deleted_accounts WHERE id = {userId}"))
            return Reply.Result("deleted", new { reason = "the account was deleted" });

        // A game never asks for a second account. After a lost database, or on another server, it brings its own.
        if (!Exists(userId))
        {
            Server.Limit(call.Request, creations);
            Add(userId, device: null);
            AddPassword(userId, password);
        }

        Refusal.Unless(Db.Exists($"SELECT 1 FROM passwords WHERE user = {userId} AND hash = {Hash(password)}"), "wrong password");
        Db.Run($"UPDATE accounts SET seen_at = {Now} WHERE id = {userId}");
        return Reply.Success(new { accessToken = IssueToken(userId, password), ban_infos = Server.Get<Bans>().InForce(userId) });
    }

    Reply DeleteId(Call call)
    {
        Server.Forget(call.UserId);
        Db.Run($"DELETE FROM accounts WHERE id = {call.UserId}");
        Db.Run($"INSERT INTO deleted_accounts VALUES ({call.UserId})");
        return Reply.Success();
    }

    /// <summary>
    /// Ends what other devices hold: all tokens, and all passwords but the first, which the game has that made the account. That one signs
    /// in again by itself.
    /// </summary>
    internal void Withdraw(string userId)
    {
        Db.Run($"DELETE FROM tokens WHERE user = {userId}");
        Db.Run($"""
            DELETE FROM passwords WHERE user = {userId} AND rowid > (SELECT min(rowid) FROM passwords WHERE user = {userId})
            """);
    }

    /// <summary>Accounts whose passwords were lost with a damaged database. Their games bring the ids back, and their progress.</summary>
    internal void ForgetLocked() => Db.Run($"DELETE FROM accounts WHERE id NOT IN (SELECT user FROM passwords)");

    void Add(string userId, string? device)
    {
        Server.DemandSpace();
        Db.Run($"INSERT INTO accounts VALUES ({userId}, {device}, {Now}, {Now})");
    }

    void AddPassword(string userId, string password) => Db.RunWithoutLimit($"INSERT INTO passwords VALUES ({userId}, {Hash(password)})");

    string IssueToken(string userId, string password)
    {
        var token = Server.NewSecret();
        var device = Hash(password);
        Db.RunWithoutLimit($"INSERT INTO tokens VALUES ({Hash(token)}, {userId}, {device})");
        Db.Run($"""
            DELETE FROM tokens WHERE user = {userId} AND password = {device} AND rowid <= (
                SELECT rowid FROM tokens WHERE user = {userId} AND password = {device} ORDER BY rowid DESC LIMIT 1 OFFSET {MostTokens})
            """);
        return token;
    }

    static bool IsWellFormed(string secret) => secret.Length == SecretLength && secret.All(char.IsAsciiHexDigitLower);
}

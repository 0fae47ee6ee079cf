namespace Orbolo.Server;

/// <summary>Which account a sign-in leads to. Who knows a social id gets the account, so only its hash is kept.</summary>
public sealed class SocialLinks(ServerCore server) : Service(server)
{
    /// <summary>The game's automatic backup, whose link follows the account that was used last.</summary>
    const string AutoSync = "AutoSync";

    /// <summary>Each of these routes tells whether an id is linked, so pass phrases could be tried out on any of them.</summary>
    static readonly RateLimit tries = new("sign-ins", 120, TimeSpan.FromHours(1));

    sealed record Link(string SocialType, string SocialId, string? PreviousId = null)
    {
        public string Type => Limits.Text(SocialType, Limits.Name, "social type");
        public string Hash => Accounts.Hash(Limits.Text(SocialId, Limits.Key, "social id"));
    }

    public override string Prefix => Accounts.AccountPrefix;

    public override IEnumerable<Route> Routes =>
    [
        Post("/GetSocialId", GetSocialId) with { Limit = tries },
        Post("/LinkSocialId", LinkSocialId) with { Limit = tries },
        Post("/UnlinkSocialId", UnlinkSocialId) with { Limit = tries },
    ];

    public override string[] Migrations =>
    [
        """
        CREATE TABLE social_links (
            type TEXT NOT NULL, hash TEXT NOT NULL, user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, PRIMARY KEY (type, hash));
        CREATE INDEX social_links_of_user ON social_links (user);
        """,
    ];

    public bool Owns(string userId, string socialId) =>
        Db.Exists($"SELECT 1 FROM social_links WHERE user = {userId} AND hash = {Accounts.Hash(socialId)}");

    Reply GetSocialId(Call call) => OwnerOf(call.Body<Link>()) is { } userId
        ? Reply.Success(new { userId, password = Server.Get<Accounts>().IssuePassword(userId) })
        : Reply.Result("not found", new { reason = "no account is linked" });

    Reply LinkSocialId(Call call)
    {
        var link = call.Body<Link>();
        var owner = OwnerOf(link) ?? call.UserId;
        Refusal.Unless(owner == call.UserId || owner == link.PreviousId || link.Type == AutoSync, "linked to another account");
        Db.Run($"INSERT OR REPLACE INTO social_links VALUES ({link.Type}, {link.Hash}, {call.UserId})");
        return Reply.Success();
    }

    Reply UnlinkSocialId(Call call)
    {
        var link = call.Body<Link>();
        Refusal.Unless((OwnerOf(link) ?? call.UserId) == call.UserId, "linked to another account");
        Db.Run($"DELETE FROM social_links WHERE type = {link.Type} AND hash = {link.Hash}");
        return Reply.Success();
    }

    string? OwnerOf(Link link) => Db.Text($"SELECT user FROM social_links WHERE type = {link.Type} AND hash = {link.Hash}");
}

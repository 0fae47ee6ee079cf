/*
 * Keeps one JSON record for each account and game, and answers the POST routes that create, read,
 * replace or extend it. Handlers that write take the caller's record from Own, which makes one in
 * memory when no row exists, and hand a changed copy to Store, which writes the JSON and checks
 * the number of records. Visible gathers the rows for both reads, which write nothing. The link to
 * a sign-in is a hash in a column beside the JSON, so writing a record again leaves the link in
 * place.
 */
namespace Orbolo.Server;

/// <summary>What each account has bought. Accounts that were used with one sign-in are read together, by who owns it now.</summary>
public sealed class UserRecords(ServerCore server) : Service(server)
{
    const string OwnGame = "orbolo";
    const int GamesPerAccount = 8;
    /// <summary>
    /// Keeps a finite sum finite: next to float.MaxValue a step of 1e7 is lost in rounding and
    /// cannot reach infinity.
    /// </summary>
    const float HighestPrice = 1e7f;

    sealed record UserRecord
    {
        public string? UserId { get; init; }
        public string? RepoId { get; init; }
        public bool IsRich { get; init; }
        public int PurchaseCount { get; init; }
        public float PurchaseSum { get; init; }
        public string? LastPurchaseItem { get; init; }
        public JsonObject? DataMap { get; init; } = [];
        public DateTime CreatedAt { get; init; }
        public DateTime UpdatedAt { get; init; }
        public DateTime LastPurchaseAt { get; init; } = DateTime.UnixEpoch;
    }

    sealed record Creation(string RepoId);
    sealed record Lookup(string RepoId, string SocialId);
    sealed record GlobalLookup(string SocialId);
    /// <summary>
    /// PurchaseSum is here the price of one purchase as text, which AmountOf turns into a number;
    /// the running total is in UserRecord.
    /// </summary>
    sealed record Purchase(string RepoId, string PurchaseItem, string PurchaseSum);
    sealed record Replacement(string RepoId, UserRecord NewData);

    public override string Prefix => "/records/user";

    public override IEnumerable<Route> Routes =>
    [
        Post("/Create", call => Store(Own(call, call.Request.Body is [] ? OwnGame : call.Body<Creation>().RepoId))),
        Post("/Read", Read),
        Post("/ReadAll", ReadAll),
        Post("/Replace", Replace),
        Post("/UpdatePurchase", UpdatePurchase),
        Post("/UpdateSocial", UpdateSocial),
    ];

    public override string[] Migrations =>
    [
        """
        CREATE TABLE user_records (
            user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, game TEXT NOT NULL, social TEXT, json TEXT NOT NULL,
            PRIMARY KEY (user, game));
        CREATE INDEX user_records_of_social ON user_records (social);
        """,
    ];

    /// <summary>
    /// Own puts the caller's record first, stored or not, so the caller's row is left out of the
    /// others and does not appear twice.
    /// </summary>
    Reply Read(Call call)
    {
        var (game, socialId) = call.Body<Lookup>();
        var others = Visible(call, socialId).Where(record => record.RepoId == game && record.UserId != call.UserId);
        return Reply.Success(new { user = others.Prepend(Own(call, game)) });
    }

    Reply ReadAll(Call call)
    {
        var records = Visible(call, call.Body<GlobalLookup>().SocialId);
        // Added as doubles because a Sum of ints throws on overflow, which two records near the
        // upper limit would cause.
        var purchaseCount = records.Sum(record => (double)record.PurchaseCount);
        var purchaseSum = records.Sum(record => (double)record.PurchaseSum);
        return Reply.Success(new { response = new { purchaseCount, purchaseSum } });
    }

    Reply Replace(Call call)
    {
        var (game, next) = call.Body<Replacement>();
        call.MustBe(next.UserId ?? call.UserId);
        // The upper bound on the sum also keeps out infinity, and NaN fails both comparisons.
        Refusal.Unless(next is { PurchaseCount: >= 0 and < int.MaxValue, PurchaseSum: >= 0 and <= float.MaxValue }, Call.InvalidInput);
        // The owner, the game and the creation time do not come from the sent record, and Store
        // sets UpdatedAt, so a client cannot change these four.
        return Store(next with { UserId = call.UserId, RepoId = game, CreatedAt = Own(call, game).CreatedAt });
    }

    Reply UpdatePurchase(Call call)
    {
        var (game, item, price) = call.Body<Purchase>();
        var record = Own(call, game);
        // The count stops at int.MaxValue - 1, the most that Replace accepts too, so adding one
        // cannot overflow: 2147483646 + 1 is 2147483647, and Min brings it back to 2147483646.
        return Store(record with
        {
            IsRich = true,
            PurchaseCount = Math.Min(record.PurchaseCount + 1, int.MaxValue - 1),
            PurchaseSum = record.PurchaseSum + AmountOf(price),
            LastPurchaseItem = Limits.Text(item, Limits.Key, "item"),
            LastPurchaseAt = Now,
        });
    }

    Reply UpdateSocial(Call call)
    {
        var (game, socialId) = call.Body<Lookup>();
        Refusal.Unless(Server.Get<SocialLinks>().Owns(call.UserId, socialId), "not linked to this account");
        // Store comes first because the UPDATE needs a row, and an account without a record for
        // this game has none until then.
        var reply = Store(Own(call, game));
        Db.Run($"UPDATE user_records SET social = {Accounts.Hash(socialId)} WHERE user = {call.UserId} AND game = {game}");
        return reply;
    }

    UserRecord Own(Call call, string game) =>
        Db.First($"SELECT json FROM user_records WHERE user = {call.UserId} AND game = {game}", row => row.Json<UserRecord>(0))
        ?? new UserRecord { UserId = call.UserId, RepoId = Limits.Text(game, Limits.Key, "repoId"), CreatedAt = Now, UpdatedAt = Now };

    List<UserRecord> Visible(Call call, string socialId)
    {
        // For a sign-in the caller does not own this is null, and in SQL a comparison with NULL is
        // not true, so just the caller's own rows remain.
        var social = Server.Get<SocialLinks>().Owns(call.UserId, socialId) ? Accounts.Hash(socialId) : null;
        return Db.Rows($"SELECT json FROM user_records WHERE user = {call.UserId} OR social = {social}", row => row.Json<UserRecord>(0));
    }

    Reply Store(UserRecord record)
    {
        var user = record with { UpdatedAt = Now };
        // The conflict is on the primary key of user and game; only json is replaced, so social
        // keeps its value.
        Db.Run($"""
            INSERT INTO user_records (user, game, json) VALUES ({user.UserId}, {user.RepoId}, {Wire.Write(user)})
            ON CONFLICT DO UPDATE SET json = excluded.json
            """);
        // Counted after the write, so a new row is included: the eighth game passes and the ninth
        // is refused.
        Refusal.Unless(Db.Number($"SELECT count(*) FROM user_records WHERE user = {user.UserId}") <= GamesPerAccount, "too many records");
        return Reply.Success(new { user });
    }

    /// <summary>The store sends the text of its price, which may begin with a currency sign.</summary>
    static float AmountOf(string price)
    {
        // "$1,234.50" becomes "1,234.50" and parses as 1234.5. A sign after the number stays and
        // makes the price invalid, as does a text with nothing but a sign.
        var digits = string.Concat(price.SkipWhile(sign => char.GetUnicodeCategory(sign) == UnicodeCategory.CurrencySymbol));
        var isNumber = float.TryParse(digits, NumberStyles.Number, CultureInfo.InvariantCulture, out var amount);
        Refusal.Unless(isNumber && amount is >= 0 and <= HighestPrice, "invalid price");
        return amount;
    }
}

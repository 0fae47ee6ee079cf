namespace Orbolo.Server;

/// <param name="FirstSeason">When "S1" began; the others follow without a gap.</param>
/// <param name="GoldBadges">They can't be swapped.</param>
public sealed record AlbumTable(DateOnly FirstSeason, int SeasonMonths, int BadgeCount, int[] GoldBadges);

/// <summary>Badges that teammates have given. Each waits for the player who asked for it, and is handed over once.</summary>
public sealed class BadgeTransfers(ServerCore server) : Service(server)
{
    sealed record Transfer(string SenderId, RequestInfo RequestInfo, int Count);
    sealed record Receipt(string?[] TransferIds);

    public override string Prefix => "/band/transfers";

    public override IEnumerable<Route> Routes => [Post("/getTransfers", List), Post("/ReceiveTransfers", Receive)];

    public override string[] Migrations =>
    [
        """
        CREATE TABLE badge_transfers (id TEXT PRIMARY KEY, user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, json TEXT NOT NULL);
        CREATE INDEX badge_transfers_of_user ON badge_transfers (user);
        """,
    ];

    /// <summary>A badge that a resident may ask for at that moment; null when no season runs.</summary>
    public RequestInfo? Wish(Dice dice, DateTime moment)
    {
        var album = Server.Tables.Get<AlbumTable>("Album");
        var months = (moment.Year - album.FirstSeason.Year) * 12 + moment.Month - album.FirstSeason.Month;
        int[] swappable = [.. Enumerable.Range(0, album.BadgeCount).Except(album.GoldBadges)];
        return months < 0 ? null : new($"S{months / album.SeasonMonths + 1}", dice.Pick(swappable));
    }

    /// <summary>Keeps what was given until the one who asked fetches it.</summary>
    public void Deliver(Message request, Member giver, int count)
    {
        // Residents keep no album.
        if (!Server.Get<Accounts>().Exists(request.UserId))
            return;
        var transfer = new Transfer(giver.UserId, request.Wanted!.RequestInfo, count);
        Db.Run($"INSERT INTO badge_transfers VALUES ({Server.NewSecret()}, {request.UserId}, {Wire.Write(transfer)})");
    }

    Reply List(Call call) => Reply.Success(new
    {
        transfers = Db.Rows(
            $"SELECT id, json FROM badge_transfers WHERE user = {call.UserId} ORDER BY rowid",
            row => Show(row.Text(0), call.UserId, row.Json<Transfer>(1))),
    });

    Reply Receive(Call call)
    {
        List<object> failedItems = [];
        foreach (var id in call.Body<Receipt>().TransferIds)
            if (Db.Run($"DELETE FROM badge_transfers WHERE id = {id} AND user = {call.UserId}") == 0)
                failedItems.Add(new { id, reason = "no such transfer" });
        return Reply.Success(new { failedItems });
    }

    static object Show(string id, string recipientId, Transfer transfer) =>
        new { _id = id, recipientId, transfer.SenderId, transfer.RequestInfo, transfer.Count, isClaimed = false };
}

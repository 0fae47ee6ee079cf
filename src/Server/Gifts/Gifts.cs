/*
 * Holds each account's inbox in the gifts table. Send adds an entry, and LoadItems lists the
 * caller's entries without removing them, so they come again until they are reported. Both
 * receiving routes end in Receive, which deletes the reported entries and answers with success.
 */
namespace Orbolo.Server;

/// <summary>One entry of an inbox. A negative count takes the item away.</summary>
public sealed record Gift(string ItemId, int Count)
{
    public const string Inventory = "inventory";
    public const string Shop = "shop";

    /// <summary>
    /// An entry that sets no type, Notice's included, goes out as "inventory".
    /// </summary>
    public string Type { get; init; } = Inventory;
    public string Title { get; init; } = "";
    public string Message { get; init; } = "";

    /// <summary>Words without an item.</summary>
    public static Gift Notice(string title, string message) => new("notification", 0) { Title = title, Message = message };
}

/// <summary>The inbox that the operator fills. The game grants an entry once its report is accepted, so that happens only once.</summary>
public sealed class Gifts(ServerCore server) : Service(server)
{
    sealed record OneReport(string ItemId);
    sealed record Report(string?[] ItemIds);

    public override string Prefix => "/gifts";

    public override IEnumerable<Route> Routes =>
    [
        Post("/LoadItems", LoadItems),
        Post("/ReceiveItems", call => Receive(call, [call.Body<OneReport>().ItemId])),
        Post("/ReceiveMultipleItems", call => Receive(call, call.Body<Report>().ItemIds)),
    ];

    /// <summary>
    /// The index serves LoadItems, which selects by user. The cascade removes an account's entries
    /// along with it.
    /// </summary>
    public override string[] Migrations =>
    [
        """
        CREATE TABLE gifts (id TEXT PRIMARY KEY, user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, json TEXT NOT NULL);
        CREATE INDEX gifts_of_user ON gifts (user);
        """,
    ];

    /// <summary>
    /// The id is a fresh secret and says nothing about order, so LoadItems sorts by rowid to list
    /// older entries first.
    /// </summary>
    public void Send(string userId, Gift gift) => Db.Run($"INSERT INTO gifts VALUES ({Server.NewSecret()}, {userId}, {Wire.Write(gift)})");

    Reply LoadItems(Call call) => Reply.Success(new
    {
        items = Db.Rows(
            $"SELECT id, json FROM gifts WHERE user = {call.UserId} ORDER BY rowid", row => Show(row.Text(0), row.Json<Gift>(1))),
    });

    /// <summary>
    /// Each delete must remove exactly one row. Another account's id, an unknown one and the second
    /// mention of the same id are refused alike; an empty list succeeds.
    /// </summary>
    Reply Receive(Call call, string?[] ids)
    {
        foreach (var id in ids)
            Refusal.Unless(Db.Run($"DELETE FROM gifts WHERE id = {id} AND user = {call.UserId}") == 1, "no such item");
        return Reply.Success();
    }

    /// <summary>
    /// A Gift has no separate name, so its id fills itemName too.
    /// </summary>
    static object Show(string id, Gift gift) => new
    {
        _id = id,
        type = gift.Type,
        itemId = gift.ItemId,
        itemName = gift.ItemId,
        itemCount = gift.Count,
        inGameNotiTitle = gift.Title,
        inGameNotiMsg = gift.Message,
    };
}

namespace Orbolo.Server;

/// <summary>Alerts from the operator, which reach a device even without a login, and the cap on reported ad revenue.</summary>
public sealed class ControlCentre(ServerCore server) : Service(server)
{
    const string ProtocolVersion = "2.1";

    /// <summary>No flag set, and ads as often as usual.</summary>
    const int PlainUserLevel = 1024;

    /// <summary>No game reports that it has shown a message, so it is offered for this long.</summary>
    static readonly TimeSpan messageLife = TimeSpan.FromDays(30);

    sealed record Table(double EcpmCap);

    public override string Prefix => "/control";

    public override IEnumerable<Route> Routes =>
    [
        Get("/api/v2/profile", Profile) with { Access = Access.Open },
        Get("/api/v1/ecpm_cap", EcpmCap) with { Access = Access.Open },
    ];

    public override string[] Migrations =>
    [
        """
        CREATE TABLE control_messages (
            number INTEGER PRIMARY KEY, user TEXT REFERENCES accounts ON DELETE CASCADE, device TEXT,
            sent_at INTEGER NOT NULL, json TEXT NOT NULL);
        """,
    ];

    public RequestCipher Cipher => field ??= new(
        Server.Tables.GameSetting(RequestCipher.KeySetting) ?? throw new InvalidDataException($"{RequestCipher.KeySetting} isn't set."));

    /// <summary>To the device that made the account, or to all. An empty item id gives nothing. Answers its number.</summary>
    public long Send(string? userId, Gift message)
    {
        var device = userId is null
            ? null
            : Server.Get<Accounts>().DeviceOf(userId) ?? throw new Refusal(
                "This player's device isn't known, since he has brought his account from another server. A notice or a gift reaches him.");

        // Games remember the numbers that they have shown, so those must not come again in a new database.
        var number = Math.Max(UnixTime.Of(Now), Db.Number($"SELECT max(number) FROM control_messages") + 1);
        Db.Run($"INSERT INTO control_messages VALUES ({number}, {userId}, {device}, {Now}, {Wire.Write(message)})");
        return number;
    }

    Reply Profile(Call call)
    {
        var vendorId = Call.Pairs(Cipher.Decrypt(call.Query("data"))).Find(pair => pair.Name == "vid").Value;
        var message = Db.Rows(
            $"""
            SELECT number, json FROM control_messages
            WHERE (device IS NULL OR device = {Accounts.Hash(vendorId ?? "")}) AND sent_at > {Now - messageLife} ORDER BY number
            """,
            row => Show(row.Long(0), row.Json<Gift>(1)));
        return Reply.Plain(Cipher.Encrypt(Wire.Write(new { protocolVer = ProtocolVersion, userLv = PlainUserLevel, message })));
    }

    Reply EcpmCap(Call call)
    {
        Cipher.Decrypt(call.Query("data"));
        return Reply.Plain(Server.Tables.Get<Table>(nameof(ControlCentre)).EcpmCap.ToString(CultureInfo.InvariantCulture));
    }

    static object Show(long number, Gift message) => new
    {
        idx = number.ToString(CultureInfo.InvariantCulture),
        title = Uri.EscapeDataString(message.Title),
        desc = Uri.EscapeDataString(message.Message),
        source = message.Type,
        item = message.ItemId,
        amount = message.Count.ToString(CultureInfo.InvariantCulture),
        needAck = "0",
        url = "",
    };
}

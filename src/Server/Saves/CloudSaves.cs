namespace Orbolo.Server;

/// <summary>A copy of each account's progress, as records under keys. One device at a time owns it and may update it.</summary>
public sealed class CloudSaves(ServerCore server) : Service(server)
{
    /// <summary>The game tells these reasons apart by their exact spelling.</summary>
    const string OtherDevice = "Unauthorized device", NoCopy = "Error occured in update server data ";

    sealed record Claim(string DeviceId);
    sealed record Comparison(string DeviceId, string? LastUpdatedAt = null, int KeyCounts = 0);
    sealed record Owner(string Device, DateTime WrittenAt);

    public override string Prefix => "/saves";

    public override IEnumerable<Route> Routes =>
    [
        Post("/LoadData", Load),
        Post("/LoadDataIfNotEqual", Load),
        Post("/UpdateDeviceId", UpdateDeviceId),
        Post("/ReplaceDataIfNotEqual", Replace) with { BodyLimit = Limits.LargeBody },
        Post("/UpdateData", Update) with { BodyLimit = Limits.LargeBody },
    ];

    public override string[] Migrations =>
    [
        """
        CREATE TABLE saves (user TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, device TEXT NOT NULL, written_at INTEGER NOT NULL);
        CREATE TABLE save_records (
            place INTEGER PRIMARY KEY, user TEXT NOT NULL REFERENCES saves ON DELETE CASCADE, key TEXT NOT NULL, text TEXT NOT NULL,
            UNIQUE (user, key));
        """,
    ];

    Reply Load(Call call)
    {
        var device = call.Body<Comparison>();
        if (OwnerOf(call.UserId) is not { } owner)
            return Reply.Result("firstSync", new { reason = "there is no copy yet" });

        var records = Db.Rows(
            $"SELECT key, text FROM save_records WHERE user = {call.UserId} ORDER BY place",
            row => KeyValuePair.Create(row.Text(0), row.Text(1)));
        var lastUpdatedAt = StampOf(owner.WrittenAt);

        // A device that lost the claim must hear of a difference: only then it claims the copy again.
        var isEqual = device.LastUpdatedAt == lastUpdatedAt && device.KeyCounts == records.Count && device.DeviceId == owner.Device;
        return Reply.Success(new { isEqual, lastUpdatedAt, serverData = new OrderedDictionary<string, string>(records) });
    }

    Reply UpdateDeviceId(Call call)
    {
        var device = Limits.Text(call.Body<Claim>().DeviceId, Limits.Key, "device");
        Db.Run($"UPDATE saves SET device = {device} WHERE user = {call.UserId}");
        return Reply.Success();
    }

    Reply Replace(Call call)
    {
        var (device, records) = ReadForm(call, "clientData");
        Refusal.Unless(records.Count > 0, Call.InvalidInput);
        Server.DemandSpace(); // he has his copy still, and this one would take the room of many small ones
        Db.Run($"DELETE FROM save_records WHERE user = {call.UserId}");
        return Write(call.UserId, device, records);
    }

    Reply Update(Call call)
    {
        var (device, records) = ReadForm(call, "maps");
        var owner = OwnerOf(call.UserId) ?? throw new Refusal(NoCopy);
        Refusal.Unless(owner.Device == device, OtherDevice);
        return Write(call.UserId, device, records);
    }

    Reply Write(string userId, string device, List<(string Key, string Text)> records)
    {
        var most = Server.IsShortOfSpace ? Math.Max(Limits.UsualCopy, SizeOf(userId).Bytes) : Limits.LargeBody;

        // Stamps rise even when the clock doesn't: two copies with one stamp would pass as equal.
        var writtenAt = OwnerOf(userId)?.WrittenAt is { } before && before >= Now ? before.AddMilliseconds(1) : Now;
        Db.Run($"""
            INSERT INTO saves VALUES ({userId}, {device}, {writtenAt})
            ON CONFLICT DO UPDATE SET device = excluded.device, written_at = excluded.written_at
            """);
        foreach (var (key, text) in records)
            Db.Run($"""
                INSERT INTO save_records (user, key, text) VALUES ({userId}, {key}, {text})
                ON CONFLICT (user, key) DO UPDATE SET text = excluded.text
                """);

        var (count, bytes) = SizeOf(userId);
        Refusal.Unless(count <= Limits.SaveRecords && bytes <= most, "too large");
        return Reply.Success(new { lastUpdatedAt = StampOf(writtenAt) });
    }

    (int Count, long Bytes) SizeOf(string userId) => Db.Rows(
        $"SELECT count(*), total(octet_length(key || text)) FROM save_records WHERE user = {userId}", row => (row.Int(0), row.Long(1)))[0];

    Owner? OwnerOf(string userId) =>
        Db.First($"SELECT device, written_at FROM saves WHERE user = {userId}", row => new Owner(row.Text(0), row.Date(1)));

    /// <summary>The form has "deviceId", and a pair "MAP[key]" for each record.</summary>
    static (string Device, List<(string Key, string Text)> Records) ReadForm(Call call, string map)
    {
        var form = call.Form();
        var device = form.Find(pair => pair.Name == "deviceId").Value;
        Refusal.Unless(device is { Length: > 0 and <= Limits.Key }, Call.InvalidInput);
        var records = form
            .Where(pair => pair.Name.StartsWith(map + "[", StringComparison.Ordinal) && pair.Name.EndsWith(']'))
            .Select(pair => (Limits.Text(pair.Name[(map.Length + 1)..^1], Limits.Key, "key"), pair.Value));
        return (device, [.. records]);
    }

    /// <summary>Players read it as it is, when they choose between two copies.</summary>
    static string StampOf(DateTime moment) => moment.ToString("yyyy-MM-dd HH:mm:ss.fff", CultureInfo.InvariantCulture);
}

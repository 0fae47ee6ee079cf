namespace Orbolo.Server;

/// <summary>Closes the server for a while, all but the collecting of log records.</summary>
/// <remarks>Nothing else may answer 503: a game then leaves the host alone.</remarks>
public sealed class Maintenance(ServerCore server) : Service(server)
{
    public override string[] Migrations => ["CREATE TABLE maintenance (ends_at INTEGER NOT NULL)"];

    public void CloseUntil(DateTime end)
    {
        End();
        Db.Run($"INSERT INTO maintenance VALUES ({end})");
    }

    public void End() => Db.Run($"DELETE FROM maintenance");

    /// <summary>The reply to every request; null while the server is open.</summary>
    internal Reply? Notice()
    {
        var end = UnixTime.ToDate(Db.Number($"SELECT ends_at FROM maintenance"));
        if (end <= Now)
            return null;

        // Headers count whole seconds. An end that isn't after the date would block the game for twenty minutes.
        var retryAfter = end.AddMilliseconds(999);
        return Reply.Failure("maintenance") with { Status = 503, Headers = [("Retry-After", $"{retryAfter:R}"), ("Date", $"{Now:R}")] };
    }
}

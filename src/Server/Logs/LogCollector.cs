/*
 * Turns requests from games into lines and archives in a LogFolder. A record arrives as the query
 * string of a GET, a zipped log file as a multipart POST. Both end in Record, which limits and
 * writes one line; Upload stores the archive first and then records who sent it.
 */
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Net.Http.Headers;

namespace Orbolo.Server;

/// <summary>Takes the games' log records, the solver's results and zipped log files.</summary>
public sealed class LogCollector(ServerCore server) : Service(server)
{
    const int LongestRecord = 16 << 10;

    static readonly RateLimit records = new("log records", 2400, TimeSpan.FromMinutes(1));

    /// <summary>In bytes: the folder has room for the records of ten such senders.</summary>
    static readonly RateLimit volume = new("log volume", 1 << 20, TimeSpan.FromHours(1));

    static readonly RateLimit uploads = new("log files", 60, TimeSpan.FromHours(1));

    /// <summary>
    /// Null when the settings name no folder: requests are then still checked, counted and answered
    /// with success, but nothing is kept.
    /// </summary>
    readonly LogFolder? files = server.Settings.Folder is { } folder ? new(Path.Combine(folder, "logs")) : null;

    public override string Prefix => "/logs";

    public override IEnumerable<Route> Routes =>
    [
        // A game sends each record only once, also those that tell how a maintenance meets its players.
        Get("", call => Record(call, "event", call.Request.Query)) with
        {
            Access = Access.Open, Limit = records, IgnoresMaintenance = true,
        },
        Get("/log.xlg", call => Record(call, "solver", call.Request.Query)) with { Access = Access.Open, Limit = records },
        UploadRoute("v1"),
        UploadRoute("test"),
    ];

    /// <summary>
    /// HttpShell stops reading a body soon after the route's BodyLimit, so an archive needs the
    /// large one here.
    /// </summary>
    Route UploadRoute(string stage) =>
        Post($"/log/orbolo/{stage}/files/upload", Upload) with { Access = Access.Open, Limit = uploads, BodyLimit = Limits.LargeBody };

    Reply Record(Call call, string kind, string text)
    {
        var line = Limits.Text(OnOneLine(text), LongestRecord, "record");
        // For an upload this counts only the short line about it, not the archive, whose number
        // per sender is held down by the route's own limit.
        Server.Limit(call.Request, volume, line.Length);
        Server.DemandReserve();
        files?.AddLine($"{Now:O} {kind} {line}");
        return Reply.Success();
    }

    Reply Upload(Call call)
    {
        Server.DemandSpace();
        var parts = ReadParts(call);
        Refusal.Unless(parts.TryGetValue("file", out var file) && file.Length > 0, Call.InvalidInput);
        var sender = Limits.Text(OnOneLine(Encoding.UTF8.GetString(parts.GetValueOrDefault("username", []))), Limits.Key, "username");
        // The archive is written while this text is built, because the line needs the number it
        // got, as in "000007.zip from somebody".
        return Record(call, "upload", $"{files?.AddArchive(file)} from {sender}");
    }

    /// <summary>
    /// One space for each control character, so a record can't start a line of its own in the file:
    /// "a\r\nb" becomes "a", two spaces and "b".
    /// </summary>
    static string OnOneLine(string text) => string.Concat(text.Select(sign => char.IsControl(sign) ? ' ' : sign));

    /// <summary>
    /// The parts by name. Of two with the same name the later one stays, and one without a name
    /// goes under "". A body that breaks off or is malformed is refused as invalid input.
    /// </summary>
    static Dictionary<string, byte[]> ReadParts(Call call)
    {
        Refusal.Unless(MediaTypeHeaderValue.TryParse(call.Request.Header("Content-Type"), out var type), Call.InvalidInput);
        var boundary = Limits.Text(HeaderUtilities.RemoveQuotes(type.Boundary).Value, Limits.Key, "boundary");
        var reader = new MultipartReader(boundary, new MemoryStream(call.Bytes()));
        var parts = new Dictionary<string, byte[]>();
        try
        {
            // All of it is in memory, so nothing is waited for.
            while (reader.ReadNextSectionAsync().GetAwaiter().GetResult() is { } section)
            {
                var content = new MemoryStream();
                section.Body.CopyTo(content);
                parts[section.GetContentDispositionHeader()?.Name.Value ?? ""] = content.ToArray();
            }
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException)
        {
            throw new Refusal(Call.InvalidInput);
        }
        return parts;
    }
}

using System.Text;

namespace Orbolo.Device;

/// <summary>The crash reporter. Reports go to one file in the player's folder and no further. Any thread may call it.</summary>
public static class Crashlytics
{
    public const string FileName = "crashes.log";
    const int LargestFile = 1_000_000, LongestReport = 64_000, KeptNotes = 40;

    static readonly Lock gate = new();
    static readonly Queue<string> notes = new();
    static readonly SortedDictionary<string, string> keys = [];
    static readonly HashSet<string> reported = [];

    public static StandIn StandIn { get; } = new();

    /// <summary>Off while the program ends: what fails then is no crash.</summary>
    public static bool IsCollecting { get; set; } = true;

    public static void SetUserId(string id) => SetCustomKey("user", id);

    public static void SetCustomKey(string key, string value)
    {
        StandIn.Record(nameof(SetCustomKey), key, value);
        lock (gate)
            keys[key] = value;
    }

    /// <summary>The last notes go along with the next report.</summary>
    public static void Log(string text)
    {
        lock (gate)
        {
            if (notes.Count == KeptNotes)
                notes.Dequeue();
            notes.Enqueue(text);
        }
    }

    /// <summary>Written once a run: what fails in every frame would soon fill the file.</summary>
    public static void LogException(Exception exception)
    {
        if (!IsCollecting)
            return;
        StandIn.Record(nameof(LogException), exception);
        lock (gate)
        {
            if (!reported.Add(exception.StackTrace ?? exception.Message))
                return;
            var report = new StringBuilder($"==== {Time.UtcNow:u}, version {AppInfo.Version}\n{exception}\n");
            foreach (var (key, value) in keys)
                report.Append($"{key} = {value}\n");
            while (notes.TryDequeue(out var note))
                report.Append($"> {note}\n");
            Append(Encoding.UTF8.GetBytes(report.ToString(0, Math.Min(report.Length, LongestReport))));
        }
    }

    /// <summary>A full file loses its older half.</summary>
    static void Append(byte[] report)
    {
        var path = Storage.PathOf(FileName);
        try
        {
            if (File.Exists(path) && new FileInfo(path).Length + report.Length > LargestFile)
                File.WriteAllBytes(path, File.ReadAllBytes(path)[^(LargestFile / 2)..]);
            File.AppendAllBytes(path, report);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Not logged: the log's errors come here.
        }
    }
}

using System.Security.Cryptography;
using System.Text;

namespace ZelqPlatform.Sorvanic;

/// <summary>
/// Marks of all that the server's copy can hold as long as only this device writes to it: of each record the text that is known to be
/// there, and those that were sent since and not answered. A device that was itself set back has no mark of what it sent later.
/// </summary>
static class SentRecords
{
    const string Key = "SORVANIC_SENT";

    /// <summary>Before they leave: the reply may be lost.</summary>
    public static void Note(IReadOnlyDictionary<string, string> records) => Change(records, static (marks, mark) => [.. marks, mark]);

    /// <summary>The server has these or later ones.</summary>
    public static void Confirm(IReadOnlyDictionary<string, string> records) =>
        Change(records, static (marks, mark) => marks[Math.Max(0, Array.LastIndexOf(marks, mark))..]);

    /// <summary>The server's copy and the device's are the same now.</summary>
    public static void Take(IReadOnlyDictionary<string, string> copy) => Change(copy, static (_, mark) => [mark]);

    /// <summary>Nobody else has written to this copy of the server's, and this device knows all that it has sent.</summary>
    public static bool MakeUp(IReadOnlyDictionary<string, string> copy)
    {
        var known = Read();
        return copy.All(record => known.GetValueOrDefault(record.Key, []).Contains(MarkOf(record.Value)));
    }

    /// <summary>The reply to a request was lost, or the game ended before it came.</summary>
    public static bool AnyUnanswered => Read().Values.Any(static marks => marks.Length > 1);

    static void Change(IReadOnlyDictionary<string, string> records, Func<string[], string, string[]> change)
    {
        var known = Read();
        foreach (var (key, text) in records)
            known[key] = change(known.GetValueOrDefault(key, []), MarkOf(text));
        Preferences.SetText(Key, Json.Default.Write(known));
        Preferences.Save();
    }

    static Dictionary<string, string[]> Read() =>
        Json.Default.TryRead<Dictionary<string, string[]>>(Preferences.GetText(Key), out var known) && known is not null ? known : [];

    static string MarkOf(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)), 0, 4);
}

using System.Globalization;
using System.Text.Json;

namespace Orbolo.Life;

/// <summary>What a life's processes hand on from one to the next, beside the player's own files.</summary>
sealed class LifeNotes
{
    public int Day { get; set; } = 1;

    /// <summary>By the clock on his wall; null on the first day.</summary>
    public string? Date { get; set; }

    /// <summary>By the real clock.</summary>
    public DateTime Began { get; init; } = DateTime.UtcNow;

    public Diary Diary { get; init; } = new();

    public HashSet<string> SeenTemplates { get; init; } = [];

    public Dictionary<string, int> Tried { get; init; } = [];

    public Dictionary<string, int> Faults { get; init; } = [];

    internal static LifeNotes Read(string folder) =>
        File.Exists(FileIn(folder)) ? JsonSerializer.Deserialize<LifeNotes>(File.ReadAllText(FileIn(folder)))! : new();

    internal void Write(string folder, int day, DateTime date)
    {
        Day = day;
        Date = date.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        File.WriteAllText(FileIn(folder), JsonSerializer.Serialize(this));
    }

    static string FileIn(string folder) => Path.Combine(folder, "notes.json");
}

using System.Text;

namespace Orbolo.Engine;

/// <summary>The JSON tables of <c>content/data</c>, read by name and without their ending.</summary>
public static class DataFile
{
    /// <summary>The text of a table, or null when there is none.</summary>
    public static string? Load(string name) =>
        Storage.Read(Path.Combine(Storage.ContentFolder, "data", name + ".json")) is { } bytes
        ? Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF')
        : null;
}

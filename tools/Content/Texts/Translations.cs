using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Orbolo.Content;

/// <summary>
/// Knows which translations are missing, and which are stale: the content build warns of them, and the tests refuse them. The
/// <c>Translated.json</c> of a folder keeps a hash of each English text as it was when its translations were last looked at.
/// </summary>
static class Translations
{
    const string Hashes = "Translated";

    public static IEnumerable<ContentException> Faults(string folder)
    {
        var hashes = Texts.Read(folder, Hashes);
        var tables = Texts.Languages.Where(language => language != Texts.English)
            .ToDictionary(language => language, language => Texts.Read(folder, language));
        foreach (var line in Texts.Read(folder, Texts.English).Values)
        {
            var lacking = tables.Where(table => !table.Value.ContainsKey(line.Key)).Select(table => table.Key).ToList();
            if (lacking.Count > 0)
                yield return line.Fault(
                    $"this text is missing in {(lacking.Count == tables.Count ? "all other languages" : string.Join(", ", lacking))}");
            else if (hashes.GetValueOrDefault(line.Key)?.Text != HashOf(line.Text))
                yield return line.Fault(
                    "this text has changed: bring its translations up to date, then run the content build with \"translated\"");
        }
    }

    /// <summary>Notes that all translations fit the English as it is now.</summary>
    public static void MarkCurrent(string folder)
    {
        var form = new JsonSerializerOptions { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
        foreach (var file in Texts.Read(folder, Texts.English).Values.GroupBy(line => line.File))
        {
            var hashes = file.ToDictionary(line => line.Key, line => HashOf(line.Text));
            File.WriteAllText(Path.Combine(Path.GetDirectoryName(file.Key)!, Hashes + ".json"),
                JsonSerializer.Serialize(hashes, form) + "\n");
        }
    }

    static string HashOf(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)).AsSpan(..3));
}

using System.Text;
using System.Text.Json;

namespace Orbolo.Content;

/// <summary>
/// Turns <c>texts/English.json</c>, one object of keys and texts, into the resource that the game loads:
/// <c>texts/Localization/English/Orbolo_Localization_English.json</c> with the lists <c>keys</c> and <c>values</c>.
/// </summary>
static class Texts
{
    public static Step ToStep(string file)
    {
        var language = Path.GetFileNameWithoutExtension(file);
        return new Step($"texts {language}", [file], folder =>
        {
            var pairs = Read(file);
            var target = Directory.CreateDirectory(Path.Combine(folder, "texts", "Localization", language)).FullName;
            using var json = File.Create(Path.Combine(target, $"Orbolo_Localization_{language}.json"));
            JsonSerializer.Serialize(json, new { keys = pairs.Select(pair => pair.Key), values = pairs.Select(pair => pair.Text) });
        });
    }

    static List<(string Key, string Text)> Read(string file)
    {
        var bytes = File.ReadAllBytes(file);
        var reader = new Utf8JsonReader(bytes, new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        var pairs = new List<(string, string)>();
        var seen = new HashSet<string>();
        try
        {
            if (!reader.Read() || reader.TokenType != JsonTokenType.StartObject) throw Fault(ref reader, "a text file is one object of keys and texts");
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var key = reader.GetString()!;
                if (!seen.Add(key)) throw Fault(ref reader, $"the key \"{key}\" stands here a second time");
                reader.Read();
                if (reader.TokenType != JsonTokenType.String) throw Fault(ref reader, $"the text of \"{key}\" must be in quotes");
                pairs.Add((key, reader.GetString()!));
            }
            while (reader.Read()) { } // what follows must be valid too
        }
        catch (JsonException fault) { throw new ContentException(file, (fault.LineNumber ?? 0) + 1, fault.Message); }
        return pairs;

        ContentException Fault(ref Utf8JsonReader at, string message) =>
            new(file, 1 + Encoding.UTF8.GetString(bytes, 0, (int)at.TokenStartIndex).Count(sign => sign == '\n'), message);
    }
}

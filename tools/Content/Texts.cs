/*
 * Turns one flat JSON file a language into a step that writes the language's table. The step's
 * action reads the English pairs, lays the translation over them if there is one, and writes keys
 * and texts as two lists. English sets which keys there are and their order. Faults in a file come
 * out as ContentException, with the line where it is known.
 */
using System.Text;
using System.Text.Json;
using ZelqModule.Localization;

namespace Orbolo.Content;

/// <summary>
/// Makes a table for each language that the game speaks, such as
/// <c>texts/Localization/Korean/Orbolo_Localization_Korean.json</c> with the lists <c>keys</c> and <c>values</c>.
/// <c>texts/English.json</c>, one object of keys and texts, has every key. What <c>texts/Korean.json</c> lacks stays English.
/// </summary>
static class Texts
{
    const string Complete = "English";

    /// <summary>
    /// For English both paths are the same, by which ToStep knows that there is nothing to
    /// translate.
    /// </summary>
    public static IEnumerable<Step> ToSteps(string folder) =>
        CustomLocalizationManager.LanguageInfos.Keys.Select(ReservedLanguage.GetName).Select(language => ToStep(Path.Combine(folder, Complete + ".json"), Path.Combine(folder, language + ".json")));

    public static Step ToStep(string english, string translation)
    {
        var language = Path.GetFileNameWithoutExtension(translation);
        // Whether a translation exists is settled here, when the step is made; the action goes by
        // the number of sources, one or two.
        string[] sources = english == translation || !File.Exists(translation) ? [english] : [english, translation];
        return new Step($"texts {language}", sources, folder =>
        {
            var pairs = Read(english);
            if (sources is [_, var translated])
                pairs = Translate(pairs, translated);
            var target = Directory.CreateDirectory(Path.Combine(folder, "texts", "Localization", language)).FullName;
            using var json = File.Create(Path.Combine(target, $"Orbolo_Localization_{language}.json"));
            // The text at an index belongs to the key at the same index, so both lists must come
            // from the same pairs in the same order.
            JsonSerializer.Serialize(json, new { keys = pairs.Select(pair => pair.Key), values = pairs.Select(pair => pair.Text) });
        });
    }

    static List<(string Key, string Text)> Translate(List<(string Key, string Text)> pairs, string file)
    {
        // ToDictionary would throw on a key that comes twice, but Read has refused those already.
        var texts = Read(file).ToDictionary();
        if (texts.Keys.Except(pairs.Select(pair => pair.Key)).FirstOrDefault() is { } unknown)
            throw new ContentException(file, 1, $"{Complete}.json has no key \"{unknown}\"");
        // With a and b in English and only b translated, this gives the English a, then the
        // translated b. An empty translation counts as one and doesn't fall back.
        return [.. pairs.Select(pair => (pair.Key, texts.GetValueOrDefault(pair.Key, pair.Text)))];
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
                // Without this check a repeated key would get into the English table twice, as
                // pairs is a list.
                if (!seen.Add(key)) throw Fault(ref reader, $"the key \"{key}\" stands here a second time");
                reader.Read();
                if (reader.TokenType != JsonTokenType.String) throw Fault(ref reader, $"the text of \"{key}\" must be in quotes");
                pairs.Add((key, reader.GetString()!));
            }
            while (reader.Read()) { } // what follows must be valid too
        }
        catch (JsonException fault) { throw new ContentException(file, (fault.LineNumber ?? 0) + 1, fault.Message); }
        catch (InvalidOperationException) { throw Fault(ref reader, "this is no UTF-8 text"); }
        return pairs;

        ContentException Fault(ref Utf8JsonReader at, string message) =>
            new(file, 1 + Encoding.UTF8.GetString(bytes, 0, (int)at.TokenStartIndex).Count(sign => sign == '\n'), message);
    }
}

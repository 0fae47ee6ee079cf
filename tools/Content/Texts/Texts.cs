using System.Text.Json;
using ZelqModule.Localization;

namespace Orbolo.Content;

/// <summary>
/// Joins the folders of <c>content/texts</c>, one a feature, into a table for each language that the game speaks, such as
/// <c>texts/Localization/Korean/Orbolo_Localization_Korean.json</c> with the lists <c>keys</c> and <c>values</c>.
/// The <c>English.json</c> of the folders have every key. What a language lacks stays English.
/// </summary>
static class Texts
{
    public const string English = "English";

    public static IEnumerable<string> Languages => CustomLocalizationManager.LanguageInfos.Keys.Select(ReservedLanguage.GetName);

    public static IEnumerable<Step> ToSteps(string folder, string fonts) =>
        Languages.Select(language => ToStep(folder, language, LanguageFonts.GlyphsOf(language, fonts)));

    public static Step ToStep(string folder, string language, Func<int, bool>? hasGlyph = null) =>
        new($"texts {language}", [.. FilesOf(folder, English).Union(FilesOf(folder, language))], output =>
        {
            var english = Read(folder, English);
            var own = language == English ? english : Read(folder, language);
            var checks = new TextChecks(language, hasGlyph ?? (_ => true));
            var faults = own.Values.SelectMany(line => checks.Faults(line, english.GetValueOrDefault(line.Key))).ToList();
            if (faults.Count > 0)
                throw new AggregateException(faults);
            var lines = english.Values.Select(line => own.GetValueOrDefault(line.Key, line)).ToArray();
            var target = Directory.CreateDirectory(Path.Combine(output, "texts", "Localization", language)).FullName;
            using var json = File.Create(Path.Combine(target, $"Orbolo_Localization_{language}.json"));
            JsonSerializer.Serialize(json, new { keys = lines.Select(line => line.Key), values = lines.Select(line => line.Text) });
        })
        {
            Recipe = Code.RecipeOf("Texts/Texts.cs"),
        };

    /// <summary>All lines of a language, by key.</summary>
    public static OrderedDictionary<string, TextLine> Read(string folder, string language)
    {
        var lines = new OrderedDictionary<string, TextLine>();
        foreach (var line in FilesOf(folder, language).SelectMany(TextLine.ReadAll))
            if (!lines.TryAdd(line.Key, line))
                throw line.Fault($"the key \"{line.Key}\" stands in {lines[line.Key].File}({lines[line.Key].Number}) already");
        return lines;
    }

    static IEnumerable<string> FilesOf(string folder, string language) =>
        Directory.GetDirectories(folder).Order(StringComparer.Ordinal).Select(feature => Path.Combine(feature, language + ".json"))
            .Where(File.Exists);
}

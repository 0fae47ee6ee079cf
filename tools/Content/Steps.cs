using System.Text.Json;
using ZelqModule.Core;

namespace Orbolo.Content;

/// <summary>All that the content build makes. A feature's own steps, such as the checks of its tables, are found by their mark.</summary>
static class Steps
{
    /// <summary>Letters, digits and signs of the languages written in Latin script.</summary>
    static readonly string Latin = string.Concat(
        Enumerable.Range(0x20, 0x17F - 0x20).Where(code => code is < 0x7F or > 0xA0).Select(code => (char)code)) + "ȘșȚțẞ–—‘’‚“”„†•…‹›€™−×";

    public static IEnumerable<Step> All(string root)
    {
        foreach (var atlas in AtlasSteps.All(root))
            yield return atlas;
        foreach (var font in Fonts(Path.Combine(root, "fonts"), Path.Combine(root, "texts")))
            yield return FontBaker.ToStep(font);
        yield return LanguageFonts.ToStep(otherScripts);
        yield return Step.Copy("shaders", root, Files(root, "shaders", "*.glsl"));
        yield return Step.Copy("licenses", root, Files(root, "licenses", "*"));
        yield return Step.Copy("pages", root, Files(root, "pages", "*.md"));
        yield return Sounds.ToStep(Path.Combine(root, "sounds"), Path.Combine(root, "music"));
        foreach (var language in Texts.ToSteps(Path.Combine(root, "texts"), Path.Combine(root, "fonts")))
            yield return language;
        yield return Step.Copy("text tables", root, Files(root, "texts", "*.csv"), CheckTable);
        yield return Step.Copy("data", root, Files(root, "data", "*.json"), CheckJson);
        foreach (var step in Directory.GetDirectories(Path.Combine(root, "levels")).SelectMany(Levels.ToSteps))
            yield return step;
        yield return BoardTables.ToStep(Path.Combine(root, "data"));
        foreach (var (step, _) in FoundAttribute.All<Step>(root))
            yield return step;
    }

    /// <summary>
    /// Helpers for what Baloo 2 lacks: Japanese, Cyrillic, Greek and Hebrew; Korean, twice; Arabic; Thai; Chinese. Glyphs beyond
    /// our own texts are drawn when needed.
    /// </summary>
    static readonly string[] otherScripts =
    [
        "MPlusRounded1c-ExtraBold", "Jua-Regular", "GothicA1-ExtraBold",
        "BalooBhaijaan2-ExtraBold", "Mitr-Bold", "NotoSansSC-ExtraBold", "NotoSansTC-ExtraBold",
    ];

    static IEnumerable<FontSource> Fonts(string folder, string texts) =>
    [
        new("Baloo2-ExtraBold", Path.Combine(folder, "Baloo2-ExtraBold.ttf"), Latin, otherScripts),
        new("Baloo2-Bold", Path.Combine(folder, "Baloo2-Bold.ttf"), Latin, otherScripts),
        .. otherScripts.Select(name => new FontSource(name, Path.Combine(folder, name + ".ttf"), SignsOf(name, texts))),
    ];

    /// <summary>All that the languages of a typeface write.</summary>
    static string SignsOf(string face, string texts) =>
        string.Concat(Texts.Languages.Where(language => LanguageFonts.FaceOf(language) == face)
        .SelectMany(language => Texts.Read(texts, language).Values).SelectMany(line => line.Text.EnumerateRunes()).Distinct().Order());

    static IEnumerable<string> Files(string root, string folder, string pattern)
    {
        var path = Path.Combine(root, folder);
        return Directory.Exists(path) ? Directory.EnumerateFiles(path, pattern, SearchOption.AllDirectories) : [];
    }

    static void CheckJson(string path)
    {
        try
        {
            using var _ = JsonDocument.Parse(File.ReadAllBytes(path));
        }
        catch (JsonException fault)
        {
            throw new ContentException(path, (fault.LineNumber ?? 0) + 1, fault.Message);
        }
    }

    /// <summary>One row a line, as the game reads it; with a field too few it would show the wrong words.</summary>
    static void CheckTable(string path)
    {
        using var reader = new CsvFileReader(path);
        CsvRow header = [], row = [];
        reader.ReadRow(header);
        for (var line = 2; line <= File.ReadLines(path).Count(); line++)
            if (!reader.ReadRow(row) || row.Count != header.Count)
                throw new ContentException(path, line, $"expected {header.Count} fields, as in the first line");
    }
}

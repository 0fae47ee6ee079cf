/*
 * Compares the sound names in the game's code with the .ogg files in the content folder, in both
 * directions. Names are gathered from calls by a pattern over the source text, from string
 * constants by reflection, and from a short list of numbered names. The sound table then turns its
 * keys into file names before the files are looked up. The other test starts from the files and
 * searches the code and the data for each name.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Orbolo.Merge;

namespace Orbolo.Tests.Core;

/// <summary>A sound is found by its name only when it is played. The content build checks the files' peaks and loudness.</summary>
public class SoundNameTests : GameTest
{
    /// <summary>
    /// The first argument of what plays, with its alternatives; a popup's or a race's own sound; lists, settings and cues.
    /// </summary>
    const string Uses = @"(SoundWrapper\.\w+|PlaySound(Delayed)?)\([^,;)$]*|(PopupSound\w+|\wSoundName) =>[^;]*"
        + @"|[sS]ounds? = \[[^\]]*|Sound[AB]? = ""[^""]*"""
        + @"|\.Sound\([^,]*, [^,)]*";

    [Fact]
    public void Every_sound_that_the_code_names_exists()
    {
        // These names carry a number, so neither the source text nor the constants hold them
        // whole. The second range starts at tier 2 and takes one less than the highest tier: with
        // a highest tier of 5 it gives 2, 3, 4 and 5.
        var counted = Enumerable.Range(1, 3).SelectMany(star => new[] { $"play_star{star}", $"clear_star{star}" })
            .Concat(Enumerable.Range(2, Math.Max(MergeConfig.MaxTierA, MergeConfig.MaxTierB) - 1).Select(MergeTheme.DefaultMergeSound));
        var table = File.ReadAllText(Path.Combine(ContentSources.Folder, "data", "QNSoundSettings.json"));
        // The spaces inside the raw string keep the pattern's own quotes apart from the
        // delimiters, and Trim takes them off again. A key that appears twice in the table would
        // make ToDictionary throw.
        var ofTable = Regex.Matches(table, """ "([^"]+)": "Sound/([^"]+)" """.Trim())
            .ToDictionary(row => row.Groups[1].Value, row => row.Groups[2].Value);

        // If a pattern stopped matching, its list would be empty and the check below would pass
        // without testing anything. These two lines prevent that.
        Assert.NotEmpty(WrittenInCalls());
        Assert.NotEmpty(Constants());
        // A name that is no key of the table is kept as it is and taken for the file's own name.
        var named = WrittenInCalls().Concat(Constants()).Concat(counted).Select(name => ofTable.GetValueOrDefault(name, name));
        Assert.Empty(named.Where(name => name != "" && !Exists("sounds", name) && !Exists("music", name)).Distinct());

        static bool Exists(string folder, string name) => File.Exists(Path.Combine(ContentSources.Folder, folder, name + ".ogg"));
    }

    /// <summary>A name that ends with a number may be put together.</summary>
    [Fact]
    public void Every_sound_is_named_somewhere()
    {
        var folders = ((string[])["../src/Game", "data"]).Select(static name => Path.Combine(ContentSources.Folder, name));
        var files = folders.SelectMany(static folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories));
        var all = string.Concat(files.Select(File.ReadAllText));
        var sounds = ((string[])["sounds", "music"]).SelectMany(static name =>
            Directory.EnumerateFiles(Path.Combine(ContentSources.Folder, name), "*.ogg", SearchOption.AllDirectories));
        // For play_star3 the search is for play_star, which is what the code holds when it adds
        // the number at run time.
        var unnamed = sounds.Select(Path.GetFileNameWithoutExtension)
            .Where(name => !all.Contains(name!.TrimEnd([.. "0123456789"]), StringComparison.Ordinal));
        Assert.Empty(unnamed);
    }

    /// <summary>
    /// Works in two steps: Uses finds the stretch of code, then each quoted text inside it is
    /// taken, so both sides of a condition count. In calls the pattern stops at a dollar sign,
    /// which leaves interpolated names out.
    /// </summary>
    static IEnumerable<string> WrittenInCalls() =>
        from file in Directory.EnumerateFiles(Path.Combine(ContentSources.Folder, "..", "src", "Game"), "*.cs", SearchOption.AllDirectories)
        from use in Regex.Matches(File.ReadAllText(file), Uses)
        from text in Regex.Matches(use.Value, "\"([^\"]*)\"")
        select text.Groups[1].Value;

    /// <summary>
    /// Takes constants alone, since GetRawConstantValue needs a literal field. In a type called
    /// Sound each string constant counts, elsewhere the constant's own name has to point to a sound
    /// or to music. Names that end with Folder are left out in both cases.
    /// </summary>
    static IEnumerable<string> Constants() =>
        from type in typeof(SoundWrapper).Assembly.GetTypes()
        from constant in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        where constant.IsLiteral && constant.FieldType == typeof(string) && !constant.Name.EndsWith("Folder", StringComparison.Ordinal)
        where type.Name == "Sound" || Regex.IsMatch(constant.Name, "[sS]ound|^Sfx|^Bgm$|^MainTheme$")
        select (string)constant.GetRawConstantValue()!;
}

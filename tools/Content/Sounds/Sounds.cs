/*
 * Makes one step of the .ogg files under two folders: its action checks each of them, then copies
 * them to the places in a sorted map filled beforehand, so nothing is copied if a check fails.
 */
namespace Orbolo.Content;

/// <summary>Puts the effects under "Sound" and the music under "Sound/BGM", where the game looks for them.</summary>
static class Sounds
{
    public static Step ToStep(string effects, string music)
    {
        var places = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var file in In(effects))
            places[file] = Path.Combine("Sound", Path.GetRelativePath(effects, file));
        foreach (var file in In(music))
            places[file] = Path.Combine("Sound", "BGM", Path.GetRelativePath(music, file));
        return new Step("sounds", [.. places.Keys], folder =>
        {
            // EnumerateFiles begins each path with the folder it was given, so this start tells
            // music from effects; the effects' folder must not begin with the same text.
            places.Keys.AsParallel().ForAll(file => SoundCheck.Check(file, isMusic: file.StartsWith(music, StringComparison.Ordinal)));
            foreach (var (source, place) in places)
            {
                var target = Path.Combine(folder, place);
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                // Copy throws if the target exists, so the folder must not hold these files yet.
                File.Copy(source, target);
            }
        })
        {
            Recipe = Code.RecipeOf("Sounds/Sounds.cs"),
        };
    }

    static IEnumerable<string> In(string folder) =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.ogg", SearchOption.AllDirectories) : [];
}

using System.Diagnostics;
using Orbolo.Sounds.Effects;

namespace Orbolo.Sounds;

/// <summary>
/// Makes the effects under content/sounds from their recipes: all of them, or those whose names hold one of the given words.
/// Needs oggenc (Debian: vorbis-tools); with --wav it only writes plain files to listen to, into the named folder.
/// </summary>
static class Program
{
    static readonly Recipe[] recipes = [.. Bubbles.Recipes, .. Obstacles.Recipes, .. Boosters.Recipes, .. Screens.Recipes];

    static int Main(string[] words)
    {
        var wavFolder = words is ["--wav", var folder, ..] ? folder : null;
        if (wavFolder is not null) words = words[2..];
        var chosen = recipes.Where(recipe => words.Length == 0 || words.Any(recipe.Name.Contains)).ToList();
        foreach (var recipe in chosen)
        {
            Instruments.Chance = new Random(recipe.Name.Aggregate(17, (sum, letter) => unchecked(sum * 31 + letter)));
            var wave = Mastering.Finish(recipe.Make(), recipe.Softer);
            var wav = Path.Combine(wavFolder ?? Path.GetTempPath(), recipe.Name + ".wav");
            Directory.CreateDirectory(Path.GetDirectoryName(wav)!);
            WavFile.Write(wav, wave);
            if (wavFolder is null)
            {
                var ogg = Path.Combine("content", "sounds", recipe.Name + ".ogg");
                if (!Encode(wav, ogg)) return 1;
                File.Delete(wav);
            }
            Console.WriteLine($"{recipe.Name}: {wave.Seconds:0.00} s");
        }
        return chosen.Count > 0 ? 0 : 1;
    }

    static bool Encode(string wav, string ogg)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(ogg)!);
        using var encoder = Process.Start("oggenc", ["--quiet", "--quality", "5", "--serial", "1", "--output", ogg, wav]);
        encoder.WaitForExit();
        return encoder.ExitCode == 0;
    }
}

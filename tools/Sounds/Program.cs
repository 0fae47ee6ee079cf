using Orbolo.Sounds;
using Orbolo.Sounds.Music;

// sounds [--wav FOLDER] [WORD...]   makes the effects and the music under content/ anew: all, or those whose names hold one
//                                   of the words. With --wav it writes plain files to listen to into FOLDER instead.
// Run it from the top of the repository: dotnet run --project tools/Sounds -- bubble_pop

var folder = args is ["--wav", var named, ..] ? named : null;
var words = folder is null ? args : args[2..];
var isAnyMade = false;
bool IsChosen(string name) => words.Length == 0 || words.Any(name.Contains);

try
{
    MakeChosen();
}
catch (IOException fault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}
if (isAnyMade)
    return 0;
Console.Error.WriteLine($"No sound is called {string.Join(" or ", words)}.");
return 2;

void MakeChosen()
{
    foreach (var recipe in Recipe.FindAll())
    {
        if (!IsChosen(recipe.Name))
            continue;
        // Chance begins from the name, so that each sound always comes out the same.
        Instruments.Chance = new Random(recipe.Name.Aggregate(17, (sum, letter) => unchecked(sum * 31 + letter)));
        Save("sounds", recipe.Name, Mastering.Finish(recipe.Make(), recipe.Softer).Samples, channels: 1);
    }
    foreach (var score in Directory.EnumerateFiles(Path.Combine("tools", "Sounds", "Music"), "*.score"))
        if (Path.GetFileNameWithoutExtension(score) is var name && IsChosen(name))
            Save("music", name, MusicMaker.Make(score), channels: 2);
}

void Save(string kind, string name, float[] samples, int channels)
{
    if (folder is not null)
        WavFile.Write(Path.Combine(folder, name + ".wav"), samples, channels);
    else
        Tool.Encode(samples, channels, quality: channels == 1 ? 5 : 4, Path.Combine("content", kind, name + ".ogg"));
    isAnyMade = true;
    Console.WriteLine($"{name}: {(float)samples.Length / channels / Wave.Rate:0.00} s");
}

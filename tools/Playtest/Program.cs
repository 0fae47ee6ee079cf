using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;
using Orbolo;
using Orbolo.Playtest;
using Orbolo.Tests;

// playtest [--plays N] [--processes N] [--tune] [LEVEL or FIRST-LAST...]   plays levels and brings the table content/levels/MASTER.md up to date
// playtest run|tune PLAYS LEVEL...                                         plays in this process and prints a line for each level
var folder = Path.Combine(ContentSources.Folder, "levels", "MASTER");
if (args is ["run" or "tune", var count, .. var levels])
{
    Run(int.Parse(count, CultureInfo.InvariantCulture), levels, isTuning: args[0] == "tune");
    return 0;
}

var (plays, processes, isTuning, wanted) = (200, 2, false, new List<int>());
for (var i = 0; i < args.Length; i++)
{
    if (args[i] is "--plays")
        plays = int.Parse(args[++i], CultureInfo.InvariantCulture);
    else if (args[i] is "--processes")
        processes = int.Parse(args[++i], CultureInfo.InvariantCulture);
    else if (args[i] is "--tune")
        isTuning = true;
    else if (args[i].Split('-') is [var first, .. var rest] && int.TryParse(first, out var from))
        wanted.AddRange(Enumerable.Range(from, rest is [var last] ? int.Parse(last, CultureInfo.InvariantCulture) - from + 1 : 1));
    else
    {
        Console.Error.WriteLine("usage: playtest [--plays N] [--processes N] [--tune] [LEVEL or FIRST-LAST...]");
        return 2;
    }
}
if (wanted.Count == 0)
    wanted.AddRange(Enumerable.Range(1, Directory.GetFiles(folder, "*.txt").Length));

var table = new PlayTable(folder + ".md");
var runs = Enumerable.Range(0, processes).Select(part => wanted.Where((_, i) => i % processes == part).ToList()).Where(part => part.Count > 0).Select(Start).ToList();
foreach (var run in runs)
    run.WaitForExit();
table.Write();
if (isTuning)
    foreach (var number in wanted)
        SetMoves(number, table.MovesOf(number));
return runs.TrueForAll(run => run.ExitCode == 0) ? 0 : 1;

void SetMoves(int number, string moves)
{
    var file = Path.Combine(folder, number + ".txt");
    File.WriteAllText(file, Regex.Replace(File.ReadAllText(file), @"(?<=^moves )\d+", moves, RegexOptions.Multiline));
}

// The game keeps static state, so each game at the same time needs a process of its own.
Process Start(List<int> part)
{
    var start = new ProcessStartInfo("dotnet", [typeof(Game).Assembly.Location, isTuning ? "tune" : "run", $"{plays}", .. part.Select(level => $"{level}")]) { RedirectStandardOutput = true };
    var run = Process.Start(start)!;
    run.OutputDataReceived += (_, line) =>
    {
        if (line.Data is null)
            return;
        Console.WriteLine(line.Data);
        lock (table)
            table.Add(line.Data);
    };
    run.BeginOutputReadLine();
    return run;
}

void Run(int plays, string[] levels, bool isTuning)
{
    var data = Directory.CreateTempSubdirectory("orbolo-playtest-");
    try
    {
        var game = new Game(data.FullName);
        foreach (var number in levels)
        {
            var level = LevelText.Read(File.ReadAllText(Path.Combine(folder, number + ".txt")), int.Parse(number, CultureInfo.InvariantCulture));
            int? moves = isTuning ? null : level.boardCondition.moveCount;
            Console.WriteLine(PlayTable.ToRow(level, moves, [.. Enumerable.Range(1, plays).Select(seed => game.Play(level, seed))]));
        }
    }
    finally
    {
        data.Delete(recursive: true);
    }
}

using System.Diagnostics;
using System.Globalization;
using Orbolo;
using Orbolo.Playtest;
using Orbolo.Tests;

const string Usage = """
    usage: playtest [--plays N] [--processes N] [--tune | --compose SEED] [LEVEL or FIRST-LAST...]
             plays levels and brings the table content/levels/MASTER.md up to date
             --tune     gives each level the moves that meet the aim
             --compose  makes the levels anew from the plan and the pieces; those drawn by hand are only tuned
           playtest sameness
             prints how much the levels differ
           playtest mine
             prints how many rounds of Blast Mine the automatic player wins in each stage
           playtest collect LAST
             prints how many levels the ladders of the collect event take, from the levels up to LAST
    """;

var folder = Path.Combine(ContentSources.Folder, "levels", "MASTER");
var design = Path.Combine(ContentSources.Folder, "..", "tools", "Playtest", "Design");
var shelf = new Shelf(folder);
if (args is ["collect", var lastLevel])
{
    CollectLadders.Print(shelf, Number(lastLevel));
    return 0;
}
if (args is ["sameness"])
{
    Sameness.Print(shelf);
    return 0;
}

if (args is ["mine"])
{
    var scratch = Directory.CreateTempSubdirectory("orbolo-playtest-");
    MineRace.Print(new(scratch.FullName), shelf);
    scratch.Delete(recursive: true);
    return 0;
}

var (plays, processes, isTuning, isWorker) = (100, 2, false, false);
int? seed = null;
var wanted = new List<int>();
for (var i = 0; i < args.Length; i++)
{
    if (args[i] is "--plays")
        plays = Number(args[++i]);
    else if (args[i] is "--processes")
        processes = Number(args[++i]);
    else if (args[i] is "--compose")
        (seed, isTuning) = (Number(args[++i]), true);
    else if (args[i] is "--tune")
        isTuning = true;
    else if (args[i] is "--worker")
        isWorker = true;
    else if (args[i].Split('-') is [var first, .. var rest] && int.TryParse(first, out var from))
        wanted.AddRange(Enumerable.Range(from, rest is [var last] ? Number(last) - from + 1 : 1));
    else
    {
        Console.Error.WriteLine(Usage);
        return 2;
    }
}
if (isWorker)
    return Work();
if (wanted.Count == 0)
    wanted.AddRange(Enumerable.Range(1, Directory.GetFiles(folder, "*.txt").Length));

// The game keeps static state, so each game at the same time needs a process of its own. Each takes a run of neighbouring levels.
var table = new PlayTable(folder + ".md");
var runs = wanted.Chunk((wanted.Count + processes - 1) / processes).Select(Start).ToList();
foreach (var run in runs)
    run.WaitForExit();
return runs.TrueForAll(run => run.ExitCode == 0) ? 0 : 1;

static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

Process Start(int[] levels)
{
    string[] task = seed != null ? ["--compose", $"{seed}"] : isTuning ? ["--tune"] : [];
    string[] arguments = [typeof(Game).Assembly.Location, "--worker", "--plays", $"{plays}", .. task,
        .. levels.Select(level => $"{level}")];
    var run = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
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

int Work()
{
    var data = Directory.CreateTempSubdirectory("orbolo-playtest-");
    var game = new Game(data.FullName);
    var plans = LevelPlan.ReadAll(Path.Combine(design, "plan.txt"));
    var composer = new Composer(shelf, Piece.ReadAll(Path.Combine(design, "pieces")), game);
    var code = 0;
    foreach (var number in wanted)
    {
        try
        {
            Console.WriteLine(seed != null && plans.TryGetValue(number, out var plan)
                ? composer.Compose(plan, seed.Value, plays)
                : Play(game, number));
        }
        catch (InvalidOperationException fault)
        {
            Console.Error.WriteLine(fault.Message);
            code = 1;
        }
    }
    data.Delete(recursive: true);
    return code;
}

string Play(Game game, int number)
{
    var text = File.ReadAllText(shelf.PathOf(number));
    var level = LevelText.Read(text, number);
    var given = level.boardCondition.moveCount;
    var tries = game.Try(level, plays);
    if (isTuning)
        Storage.Write(shelf.PathOf(number), System.Text.Encoding.UTF8.GetBytes(Tries.WithMoves(text, tries.Aim)));
    return PlayTable.ToRow(tries, isTuning ? tries.Aim : given);
}

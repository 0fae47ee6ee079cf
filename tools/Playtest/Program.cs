/*
 * Runs the playtest from the command line. The words collect, sameness and mine each print a
 * report and end; otherwise the arguments name levels to play, tune, compose or draw. The process
 * then starts itself again as several workers, each with a run of levels. A worker prints a row
 * for each level it plays, and the parent echoes the rows and puts them into the table. The exit
 * code is 0 when all went well, 1 when a worker failed and 2 for wrong arguments.
 */
using System.Diagnostics;
using System.Globalization;
using Orbolo;
using Orbolo.Playtest;
using Orbolo.Tests;

const string Usage = """
    usage: playtest [--plays N] [--processes N] [--tune | --compose SEED | --draw SEED] [LEVEL or FIRST-LAST...]
             plays levels and brings the table content/levels/MASTER.md up to date
             --tune     gives each level the moves that meet the aim
             --compose  makes the levels of the plan anew; those drawn by hand are only tuned
             --draw     makes the boards of the plan without playing them, to look at them first
           playtest sameness
             prints how much the levels differ
           playtest mine
             prints how many rounds of Blast Mine the automatic player wins in each stage
           playtest collect LAST
             prints how many levels the ladders of the collect event take, from the levels up to LAST
    """;

// The table lies beside this folder, under the same name with .md.
var folder = Path.Combine(ContentSources.Folder, "levels", "MASTER");
var design = Path.Combine(ContentSources.Folder, "..", "tools", "Playtest", "Design");
var shelf = new Shelf(folder);
if (args is ["collect", var limit] && IsNumber(limit, out var lastLevel))
{
    CollectLadders.Print(shelf, lastLevel);
    return 0;
}

if (args is ["sameness"])
{
    Sameness.Print(shelf);
    return 0;
}

if (args is ["mine"])
{
    using var scratch = new ScratchFolder();
    MineRace.Print(new(scratch.Path), shelf);
    return 0;
}

var plays = 100;
var processes = 2;
var isTuning = false;
var isWorker = false;
var isDrawing = false;
int? seed = null;
var wanted = new List<int>();
for (var i = 0; i < args.Length; i++)
{
    // Null after the last argument, which IsNumber refuses. An option without its number then
    // falls through to the usage text.
    var next = args.ElementAtOrDefault(i + 1);
    if (args[i] is "--plays" && IsNumber(next, out plays) || args[i] is "--processes" && IsNumber(next, out processes))
        i++;
    else if (args[i] is "--compose" or "--draw" && IsNumber(next, out var chosen))
    {
        // Composing includes tuning, so a level without a plan still gets its moves set. Drawing
        // does neither.
        seed = chosen;
        isDrawing = args[i] is "--draw";
        isTuning = !isDrawing;
        i++;
    }
    else if (args[i] is "--tune")
        isTuning = true;
    else if (args[i] is "--worker")
        isWorker = true;
    else if (AreLevels(args[i], out var first, out var last))
        wanted.AddRange(Enumerable.Range(first, last - first + 1));
    else
    {
        Console.Error.WriteLine(Usage);
        return 2;
    }
}
if (isWorker)
    return Work();
// Counts the files and takes them as levels 1 to that count. The check below finds a gap in the
// numbers.
if (wanted.Count == 0)
    wanted.AddRange(Enumerable.Range(1, Directory.GetFiles(folder, "*.txt").Length));
// Find gives 0 when nothing is missing, hence the test for more than 0. With a seed, levels may be
// missing, since they are about to be made.
if (seed is null && wanted.Find(level => !File.Exists(shelf.PathOf(level))) is > 0 and var missing)
{
    Console.Error.WriteLine($"There is no level {missing}.");
    return 2;
}

// The game keeps static state, so each game at the same time needs a process of its own. Each takes a run of neighbouring levels.
var table = new PlayTable(folder + ".md");
// Rounded up, so there are never more runs than processes: 5 levels for 2 processes make runs of 3
// and 2. ToList starts them all before the first is waited for.
var runs = wanted.Chunk((wanted.Count + processes - 1) / processes).Select(Start).ToList();
// Without a time limit, this also waits until the redirected output has been handled, so the last
// rows are in the table.
foreach (var run in runs)
    run.WaitForExit();
return runs.TrueForAll(run => run.ExitCode == 0) ? 0 : 1;

// Only plain digits pass: no sign, no spaces, and not 0.
static bool IsNumber(string? text, out int number) =>
    int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number) && number > 0;

// A single "7" is split into one piece, which is both first and last, so it gives 7 to 7. "9-3"
// and "1-2-3" are refused.
static bool AreLevels(string text, out int first, out int last)
{
    var ends = text.Split('-');
    last = 0;
    return IsNumber(ends[0], out first) && ends.Length <= 2 && IsNumber(ends[^1], out last) && first <= last;
}

Process Start(int[] levels)
{
    string[] task = seed != null ? [isDrawing ? "--draw" : "--compose", $"{seed}"] : isTuning ? ["--tune"] : [];
    // A worker gets its levels one by one and the same task and seed, so it decides nothing by
    // itself.
    string[] arguments = [typeof(Game).Assembly.Location, "--worker", "--plays", $"{plays}", .. task,
        .. levels.Select(level => $"{level}")];
    var run = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
    run.OutputDataReceived += (_, line) =>
    {
        // Null marks the end of the output.
        if (line.Data is null)
            return;
        Console.WriteLine(line.Data);
        // Each worker's lines come on threads of their own, and Add changes the shared rows and
        // writes the file.
        lock (table)
            table.Add(line.Data);
    };
    run.BeginOutputReadLine();
    return run;
}

// The worker's part. Its standard output belongs to the table rows, so faults go to the error
// output. A level that fails sets the code to 1, and the others are still played.
int Work()
{
    using var scratch = new ScratchFolder();
    var game = new Game(scratch.Path);
    var plans = LevelPlan.ReadAll(Path.Combine(design, "plan.txt"));
    var composer = new Composer(shelf, Picture.ReadAll(Path.Combine(design, "pictures.txt")), game);
    var code = 0;
    foreach (var number in wanted)
    {
        try
        {
            // Without a seed no plan is used and the level is played as it stands. With one, a
            // level that has no plan is tuned when composing and skipped when drawing.
            var plan = seed != null ? plans.GetValueOrDefault(number) : null;
            if (!isDrawing)
                Console.WriteLine(plan != null ? composer.Compose(plan, seed!.Value, plays) : Play(game, number));
            else if (plan != null)
                composer.Draw(plan, seed!.Value);
        }
        catch (InvalidOperationException fault)
        {
            Console.Error.WriteLine(fault.Message);
            code = 1;
        }
    }
    return code;
}

string Play(Game game, int number)
{
    var text = File.ReadAllText(shelf.PathOf(number));
    var level = LevelText.Read(text, number);
    // Read before the tries, because Game sets the level's move count to 80 for each of them.
    var given = level.boardCondition.moveCount;
    var tries = game.Try(level, plays);
    if (isTuning)
        Storage.Write(shelf.PathOf(number), System.Text.Encoding.UTF8.GetBytes(Tries.WithMoves(text, tries.Aim)));
    // After tuning, the row tells how the level plays with its new moves, as now written in its
    // file.
    return PlayTable.ToRow(tries, isTuning ? tries.Aim : given);
}

/*
 * Starts the real game as a child process over and over on one data folder, kills it, and follows
 * its player by the lines it prints. Kill runs the rounds, Live draws how and when one ends, and
 * Hear, called by the process's output events, feeds the ledger and kills when the time is up. A
 * round has to be heard to its end before ledger.Kill closes it; the next Arrived line then brings
 * the comparison. Start resets age and isKilled before the first line can come.
 */
using System.Diagnostics;
using System.Globalization;

namespace Orbolo.Life;

/// <summary>
/// The regular player in the real game with its own server, whose process is killed again and again: while it starts, at a random
/// moment, or just when something has come into the wallet. Its life is measured in the game's seconds, as a busy machine plays slowly.
/// </summary>
sealed class ProcessKills
{
    const int LongestLife = 10, LongestWaitForGain = 10;

    readonly Ledger ledger;
    readonly Random dice;
    readonly string data;
    int faults, levels, cleared, age, lifetime;
    bool isFault, diesOfGain, isKilled;

    ProcessKills(int seed, string data)
    {
        dice = new(seed);
        this.data = data;
        ledger = new(Fault);
    }

    internal static bool Run(Options options)
    {
        var folder = Directory.CreateTempSubdirectory("orbolo-kills-").FullName;
        var data = Path.Combine(folder, "data");
        if (options.Player.Level > 1)
            GameProcess.MakePlayer(data, cleared: options.Player.Level - 1);
        var faults = new ProcessKills(options.Seed, data).Kill(options.Count ?? 100, options);
        Directory.Delete(folder, recursive: true);
        return faults == 0;
    }

    /// <summary>Answers with the number of faults.</summary>
    int Kill(int count, Options options)
    {
        const int KillsALine = 10;
        var kills = 0;
        while (kills < count && !options.IsStopped)
        {
            Live();
            ledger.Kill();
            if (++kills % KillsALine == 0)
                Print(kills);
        }
        Print(kills);
        // Hear may add LongestWaitForGain to this. From int.MaxValue itself the sum would wrap to
        // a negative number and kill the last start at its first Lived line.
        lifetime = int.MaxValue - LongestWaitForGain;
        var (last, errors) = Start("--seconds", "5");
        last.WaitForExit();
        if (last.ExitCode != 0)
            Fault($"the last start ended with {last.ExitCode}: {errors.Result}");
        last.Dispose();
        return faults;
    }

    void Print(int kills) =>
        Console.WriteLine($"{kills} kills: {levels} levels played, {cleared} cleared, {ledger.Purchases} bought goods, "
            + $"{ledger.KeptRewards} rewards watched over a kill, {ledger.ReturnedBoosters} boosters came back, {faults} faults");

    void Live()
    {
        const int EarlyDeaths = 6, LongestStart = 4000, LongestSilence = 1_800_000;
        lifetime = dice.Next(LongestLife);
        diesOfGain = dice.Next(2) == 0;
        var (game, errors) = Start();
        using var _ = game;
        // One start in six is killed by the clock within four seconds. The others wait for Hear to
        // do it, and half an hour without an end is a fault.
        if (dice.Next(EarlyDeaths) == 0)
        {
            game.WaitForExit(dice.Next(LongestStart));
            Kill(game);
        }
        else if (!game.WaitForExit(LongestSilence))
        {
            Fault("the game stands still");
            Kill(game);
        }
        // Only the wait without a limit also waits until the output events are through, so no line
        // of this round reaches the ledger after its Kill.
        game.WaitForExit();
        if (!isKilled && game.ExitCode != 0)
            Fault($"the game ended by itself with {game.ExitCode}: {errors.Result}");
    }

    void Kill(Process game)
    {
        isKilled = true;
        game.Kill();
    }

    (Process Game, Task<string> Errors) Start(params string[] arguments)
    {
        var start = GameProcess.Prepare(["--size", "180x320", "--data", data, .. arguments]);
        age = 0;
        isKilled = false;
        start.RedirectStandardOutput = true;
        // The runtime loads the assembly named here and runs its startup hook before the game's
        // Main.
        start.Environment["DOTNET_STARTUP_HOOKS"] = typeof(ProcessKills).Assembly.Location;
        var game = Process.Start(start)!;
        game.OutputDataReceived += (_, line) => Hear(line.Data ?? "", game);
        game.BeginOutputReadLine();
        return (game, game.StandardError.ReadToEndAsync());
    }

    void Hear(string line, Process game)
    {
        var words = line.Split(ProcessPlayer.Separator);
        switch (words[0])
        {
            case ProcessPlayer.Arrived:
                // The items come as "fire=3,beam=1"; one that isn't listed counts as 0 in the
                // comparison.
                var items = words[2].Split(',')
                    .Select(static item => item.Split('='))
                    .ToDictionary(static item => item[0], static item => Number(item[1]));
                cleared = Number(words[1]);
                ledger.Compare(cleared, item => items.GetValueOrDefault(item));
                break;
            case ProcessPlayer.Rested:
                ledger.Rest(words[1]);
                break;
            case ProcessPlayer.Began:
                levels++;
                ledger.BeginLevel();
                break;
            case ProcessPlayer.Cleared:
                ledger.Clear(Number(words[1]));
                break;
            case ProcessPlayer.Lived:
                // With a lifetime of 4 the game dies at the fifth of these lines, or at the
                // fifteenth if it waits for a gain that doesn't come.
                if (++age > lifetime + (diesOfGain ? LongestWaitForGain : 0))
                    Kill(game);
                break;
            case ProcessPlayer.Booked:
                // Any booking past the lifetime will do, also a use. The kill goes out before the
                // bookkeeping, so that the game gets no extra time, but the booking still counts.
                if (diesOfGain && age > lifetime)
                    Kill(game);
                ledger.Book(new(words[1], Number(words[2]), words[3], words[4]), Number(words[5]));
                break;
            default:
                HearFault(line);
                break;
        }
    }

    /// <summary>The player tells of one in several lines, the last of them empty. What else the game says is its own affair.</summary>
    void HearFault(string line)
    {
        var begins = line.StartsWith(Wanderer.FaultMark, StringComparison.Ordinal);
        faults += begins ? 1 : 0;
        // An empty line closes a fault; what follows is dropped until the mark comes again.
        isFault = begins || isFault && line != "";
        if (isFault)
            Console.WriteLine(line);
    }

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);

    void Fault(string fault)
    {
        Console.WriteLine($"{Wanderer.FaultMark} {fault}");
        faults++;
    }
}

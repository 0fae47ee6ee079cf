/*
 * Runs the game as a process of its own and ends it by signals or by a crash. Start prepares the
 * command, has the runtime load this assembly into the game through a startup hook, and returns
 * once Saboteur has printed its ready line. Inside the game Saboteur either stops there or breaks
 * things step by step, as an environment variable tells it. The tests then judge the exit code,
 * the error output and the data folder that both processes use.
 */
using System.Diagnostics;

namespace Orbolo.Tests;

/// <summary>The real program, when it isn't the player who ends it.</summary>
public sealed class ProgramEndTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("orbolo-end-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Answers when the first scene stands.</summary>
    Process Start(string breaks = "")
    {
        var start = GameProcess.Prepare("--size", "180x320", "--data", folder, "--server", "none");
        // Tests that are started by nohup, or behind a shell, pass on that some signals are ignored.
        start.ArgumentList.Insert(0, start.FileName);
        // Both insertions go to the front, so the command becomes env --default-signal=HUP,TERM,
        // then the program, then its own arguments. The program's name has to be inserted before
        // FileName is overwritten.
        start.ArgumentList.Insert(0, "--default-signal=HUP,TERM");
        start.FileName = "env";
        start.RedirectStandardOutput = true;
        start.Environment["DOTNET_STARTUP_HOOKS"] = typeof(ProgramEndTests).Assembly.Location;
        start.Environment[Saboteur.Wish] = breaks;
        var game = Process.Start(start)!;
        // ReadLine gives null when the game closes its output, so a game that dies early ends the
        // loop too instead of hanging the test.
        while (game.StandardOutput.ReadLine() is { } line && line != Saboteur.Ready)
        {
        }
        return game;
    }

    [Theory]
    [InlineData("TERM")]
    [InlineData("HUP", "HUP")] // as from a terminal that closes
    public void A_signal_ends_it_in_good_order(params string[] signals)
    {
        using var game = Start();
        using var kill = Process.Start("sh", ["-c", string.Join(';', signals.Select(signal => $"kill -{signal} {game.Id}"))]);
        // Reading to the end comes before WaitForExit: a game that fills the pipe while nobody
        // reads would never exit.
        var errors = game.StandardError.ReadToEnd();
        game.WaitForExit();
        Assert.Equal((0, ""), (game.ExitCode, errors));
    }

    [Fact]
    public void A_crash_is_printed_and_noted_and_only_whole_frames_are_saved()
    {
        using var game = Start(breaks: "yes");
        var errors = game.StandardError.ReadToEnd();
        game.WaitForExit();
        Assert.Equal(1, game.ExitCode);
        Assert.Contains(nameof(NullReferenceException), errors);

        // Opens the same folder in the test's process to read what the dead game left there.
        GameLoop.Begin(new() { DataFolder = folder });
        Assert.Equal(Saboteur.Saved, Preferences.GetText(Saboteur.Wish));
        var crashes = File.ReadAllText(Path.Combine(folder, Crashlytics.FileName));
        Assert.Contains(nameof(NullReferenceException), crashes);
        // Split gives one part more than there are matches, and the first is the text before them.
        // One part left means that the fault of every frame was noted once.
        Assert.Single(crashes.Split(Saboteur.Fault)[1..]);
    }
}

/// <summary>Works inside the program.</summary>
static class Saboteur
{
    internal const string Wish = "ORBOLO_BREAKS", Ready = "> ready", Saved = "saved", Fault = "in every frame";

    internal static void Begin() => WorkAsync().Forget();

    static async Task WorkAsync()
    {
        await Wait.NextFrame();
        Console.WriteLine(Ready);
        if (Environment.GetEnvironmentVariable(Wish) is not { Length: > 0 })
            return;
        new GameObject("Faulty").Add<Faulty>();
        await Wait.Frames(3);
        Preferences.SetText(Wish, Saved);
        Preferences.Save();
        await Wait.NextFrame();
        // Set in memory after the last Save. The test finds "saved" afterwards, so a crash must
        // not write this value out.
        GameLoop.Quitting += static () => Preferences.SetText(Wish, "too late");
        InputQueue.Pad(null!);
    }

    /// <summary>
    /// Throws in each update, yet WorkAsync needs further frames after it, so the game has to
    /// outlive these exceptions.
    /// </summary>
    sealed class Faulty : Component
    {
        protected internal override void OnUpdate() => throw new InvalidOperationException(Fault);
    }
}

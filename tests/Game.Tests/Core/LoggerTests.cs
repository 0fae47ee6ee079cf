/*
 * Checks the two loggers, ZelqLogger and Debugger, along with the checks, the assertions and the
 * frame clock that stand beside them. The constructor leads the forwarding events of both loggers
 * into one list and the lines of the engine's log into another, so a test can tell a line that was
 * passed on from one that was written. By default nothing is written, while warnings and errors
 * are still passed on.
 */
namespace Orbolo.Tests;

public class LoggerTests : GameTest
{
    readonly List<(LogLevel Level, string Text)> forwarded = [];
    readonly List<string> written = [];

    sealed class Gate(bool isBlocked) : IDebuggerInitializer
    {
        public bool IsDebuggerBlocked() => isBlocked;
    }

    public LoggerTests()
    {
        ZelqLogger.OnSendAllowedLog += (level, text) => forwarded.Add((level, text));
        Debugger.OnSendAllowedLog += (level, text) => forwarded.Add((level, text));
        EngineLog.Received += (_, text, _) => written.Add(text);
        // Both loggers get a gate that lets everything through; a test that wants them blocked
        // puts in another one.
        ZelqLogger.DebuggerInitializer = Debugger.DebuggerInitializer = new Gate(false);
        // Lines from the set-up would otherwise count in the tests that expect an empty list or a
        // single line.
        written.Clear();
    }

    [Fact]
    public void A_silent_log_call_formats_and_allocates_nothing()
    {
        // Loud throws as soon as it is turned into text, so these two calls pass only if no text
        // is built. They also run both paths once before the count, which keeps one-time costs out
        // of it.
        ZelqLogger.Log($"{new Loud()} {1}");
        Debugger.Verbose($"{new Loud()}");

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
        {
            ZelqLogger.Log($"level {i} took {i * 2}s");
            Debugger.Verbose($"level {i}");
        }
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Empty(written);
    }

    sealed class Loud
    {
        public override string ToString() => throw new InvalidOperationException("formatted");
    }

    [Fact]
    public void Warnings_and_errors_reach_the_listeners_whatever_the_level()
    {
        var thread = Environment.CurrentManagedThreadId;
        ZelqLogger.LogWarning("x");
        // Before this call a line is marked with T and the number of its thread, afterwards the
        // same thread is marked M with the frame. That is why the warning is logged before it and
        // the error after it.
        LogLine.CaptureMainThread();
        Frame();
        ZelqLogger.LogError("y");
        Debugger.Warning("bare");

        Assert.Empty(written);
        Assert.Equal((LogLevel.Warning, $"T{thread}|[WARNING]_x\n"), forwarded[0]);
        Assert.StartsWith($"M|{Time.Frame}|[ERROR]_y\n", forwarded[1].Text);
        // An error carries its call stack from the second line on, and the stack begins with the
        // method that logged it.
        Assert.Contains(nameof(Warnings_and_errors_reach_the_listeners_whatever_the_level), forwarded[1].Text.Split('\n')[1]);
        Assert.Equal((LogLevel.Warning, "bare"), forwarded[2]);

        ZelqLogger.DebuggerInitializer = new Gate(true);
        ZelqLogger.LogWarning("blocked");
        Assert.Equal(3, forwarded.Count);
    }

    [Fact]
    public void Local_logging_writes_to_the_console()
    {
        ZelqLogger.EnableLocalLog = true;
        ZelqLogger.Log($"number {1}");
        Assert.EndsWith("|number 1", Assert.Single(written));
    }

    [Fact]
    public void A_failed_check_is_an_error_and_an_old_assertion_a_line_without_blanks()
    {
        // The check that holds forwards nothing, so the broken one is the first entry of the list.
        Assert.Equal(ZelqConstants.Success, Assertion.Check(true, "fine"));
        Assert.Equal(ZelqConstants.Fail, Assertion.Check(false, "broken"));
        // The place is given by hand here: the path shrinks to Board, which makes
        // Board.Move(L:12). The text says WARNING although the level is Assert.
        Debugger.Assert("word", "Move", "/src/deep/Board.cs", 12);

        Assert.Contains("|[ERROR]_broken\n", forwarded[0].Text);
        Assert.StartsWith("[WARNING]_Board.Move(L:12)_word\n", forwarded[1].Text);
        Assert.Equal(LogLevel.Assert, forwarded[1].Level);
    }

    [Fact]
    public void The_clock_stands_still_within_a_frame_and_while_paused()
    {
        LogLine.CaptureMainThread();
        ZelqTime.Create();
        Frame();
        var start = ZelqTime.UnscaledTime;
        Clock.Advance(5);
        // Time is taken once per frame, so the five seconds show only after the next Frame.
        Assert.Equal(start, ZelqTime.UnscaledTime);
        Frame();
        Assert.Equal(start + 5, ZelqTime.UnscaledTime, 0.1f);

        // The 100 seconds between pause and return are left out of the count. The tolerance of 0.1
        // covers the length of the frames themselves.
        GameLoop.TellPause(true);
        Clock.Advance(100);
        GameLoop.TellPause(false);
        Frame();
        Assert.Equal(start + 5, ZelqTime.UnscaledTime, 0.1f);
    }
}

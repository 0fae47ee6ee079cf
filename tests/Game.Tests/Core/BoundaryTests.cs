/*
 * Checks what becomes of an exception in the methods of Kinds, Package, Lines and Slow: it is
 * swallowed, reported and replaced by a failure value, or it passes to the caller. The methods of
 * Kinds take the exception to throw, or null to run normally, and some leave marks in Trace. Async
 * methods and routines finish only as frames run or MoveNext is called, so the order of those
 * calls matters. Boundary.Swallowed and Boundary.Clock are static hooks through which tests watch
 * the exceptions and set the time.
 */
using System.Diagnostics;
using Orbolo.Woven;
using ZelqModule.Woven;

namespace Orbolo.Tests.Core;

public class BoundaryTests : GameTest
{
    static readonly Exception fault = new InvalidDataException("the fault");
    static readonly Exception cancellation = new OperationCanceledException();
    readonly Kinds kinds = new();

    /// <summary>
    /// Each row holds a label, a call and the value expected when it fails. The calls return
    /// object, so the span row reports its length, as a span can't be boxed. The expected value
    /// must have the exact type, hence -1f beside -1. In the "finally" row the tuple is evaluated
    /// from left to right, so Closing has run before Trace is read.
    /// </summary>
    public static TheoryData<string, Func<Kinds, Exception, object?>, object?> Failures => new()
    {
        { "int", (kinds, fault) => kinds.Number(fault), -1 },
        { "float", (kinds, fault) => kinds.Fraction(fault), -1f },
        { "bool", (kinds, fault) => kinds.Flag(fault), false },
        { "text", (kinds, fault) => kinds.Text(fault), null },
        { "result", (kinds, fault) => kinds.Result(fault).HasError(), true },
        { "result with data", (kinds, fault) => kinds.ResultWithData(fault).HasError(), true },
        { "open type", (kinds, fault) => kinds.Open("value", fault), null },
        { "span", (kinds, fault) => kinds.Span(fault).Length, 0 },
        { "task handed on", (kinds, fault) => kinds.HandedOn(fault).Result, -1 },
        { "plain task handed on", (kinds, fault) => kinds.HandedOnPlain(fault).IsCompletedSuccessfully, true },
        { "value task handed on", (kinds, fault) => kinds.HandedOnValue(fault).Result, false },
        { "finally", (kinds, fault) => (kinds.Closing(fault), kinds.Trace.Single()), (-1, "closed") },
        { "error tracked", (kinds, fault) => kinds.Tracked(fault).HasError(), false },
        { "status", (kinds, fault) => kinds.Status(fault), -999999999 },
        { "per frame", (kinds, fault) => kinds.PerFrame(fault), -1 },
        { "own number", (kinds, fault) => kinds.Zero(fault), 0 },
        { "own enumeration value", (kinds, fault) => kinds.Day(fault), DayOfWeek.Friday },
        { "empty list", (kinds, fault) => kinds.None(fault)!.Count, 0 },
        { "its argument", (kinds, fault) => kinds.Unchanged("same", fault), "same" },
        { "a member", (kinds, fault) => kinds.Date(fault), DateTime.UnixEpoch },
        { "package", (_, _) => Package.Number(), -999999999 },
    };

    [Theory]
    [MemberData(nameof(Failures), DisableDiscoveryEnumeration = true)]
    public void A_failing_method_answers_with_its_failure_value(string kind, Func<Kinds, Exception, object?> call, object? expected)
    {
        Assert.Equal(expected, call(kinds, fault));
        // The package row ignores the fault it is given and fails with a FormatException of its
        // own.
        ExpectFailure(kind == "package" ? "FormatException" : "the fault");
    }

    [Fact]
    public void Without_a_fault_results_come_through()
    {
        var changed = 1;
        Assert.Equal((5, "value", 3), (kinds.Number(null), kinds.Open("value", null), kinds.Closing(null)));
        Assert.True(kinds.Out(null, ref changed, out var text));
        Assert.Equal((2, "set"), (changed, text));
        // A change made to a ref argument before the fault stays, so the count goes from 2 to 3,
        // while the out argument comes back as null.
        Assert.False(kinds.Out(fault, ref changed, out text));
        Assert.Equal((3, null), (changed, text));
        ExpectFailure("Kinds::Out");
    }

    [Fact]
    public void What_is_left_alone_fails_to_its_caller()
    {
        Assert.Same(fault, Record.Exception(() => kinds.Bare(fault)));
        Assert.Same(fault, Record.Exception(() => kinds.Inlined(fault)));
        // The body of a sequence runs only while it is enumerated, so Count is what brings the
        // fault out.
        Assert.Same(fault, Record.Exception(() => kinds.Sequence(fault).Count()));
        // Here the fault stays in the returned task, wrapped in an AggregateException.
        Assert.Same(fault, kinds.TaskLambda(fault)().Exception!.InnerException);
    }

    [Fact]
    public void Cancellation_passes_but_a_request_that_ran_out_of_time_is_a_failure()
    {
        // Cancellation isn't a failure: it is thrown on from a plain method and turns an async
        // method's task into a cancelled one.
        Assert.Same(cancellation, Record.Exception(() => kinds.Number(cancellation)));
        var task = kinds.AwaitedNumber(cancellation);
        Frame();
        Assert.True(task.IsCanceled);

        kinds.VoidLambda(cancellation)(); // has nobody to tell
        Frame();

        // HttpClient signals a timeout with a TaskCanceledException around a TimeoutException. The
        // inner exception tells it from real cancellation, so the method answers -1 and a failure
        // is reported.
        Assert.Equal(-1, kinds.Number(new TaskCanceledException("", new TimeoutException())));
        ExpectFailure("TimeoutException");
    }

    [Fact]
    public void A_failing_task_ends_with_its_failure_value()
    {
        var plain = kinds.Awaited(fault);
        var number = kinds.AwaitedNumber(fault);
        var result = kinds.AwaitedValue(fault).AsTask();
        var open = kinds.AwaitedOpen("value", fault);
        var half = kinds.Half(fault);
        var fine = kinds.AwaitedNumber(null);
        // All six calls are started before this frame, which lets their continuations run; reading
        // Result earlier could block.
        Frame();
        Assert.True(plain.IsCompletedSuccessfully);
        Assert.Equal((-1, true, null, 0.5f, 5), (number.Result, result.Result.HasError(), open.Result, half.Result, fine.Result));
        Assert.Empty(kinds.Trace);

        kinds.VoidLambda(fault)();
        Assert.Equal(["ran"], kinds.Trace);
        ExpectFailure("Kinds::VoidLambda");
    }

    [Fact]
    public void A_failing_routine_ends_and_closes()
    {
        var routine = kinds.Routine(fault);
        Assert.True(routine.MoveNext());
        // The first step succeeds and the second hits the fault, which ends the routine as if it
        // had finished. A further call must stay false and must not close it twice, so Trace has
        // one entry.
        Assert.False(routine.MoveNext());
        Assert.False(routine.MoveNext());
        Assert.Equal(["closed"], kinds.Trace);
        ExpectFailure("Kinds::Routine");
    }

    [Fact]
    public void Stack_traces_name_the_line_that_failed()
    {
        var lines = new List<int>();
        // The trace of a caught exception runs from the throw to the method that caught it, so the
        // last frame is the one in Lines and not the number parser inside the library. Its line
        // minus Lines.Noted is 0 when the trace points to the right place.
        Boundary.Swallowed = (_, exception) =>
            lines.Add(new StackTrace(exception, fNeedFileInfo: true).GetFrames().Last().GetFileLineNumber() - Lines.Noted);

        Lines.Plain("?");
        _ = Lines.Awaited("?");
        Frame();
        for (var routine = Lines.Routine("?"); routine.MoveNext();) { }
        ExpectFailure("FormatException");
        Assert.Equal([0, 0, 0], lines);
    }

    [Fact]
    public void A_method_can_word_its_failure_itself()
    {
        var log = new List<string>();
        ZelqLogger.DebuggerInitializer = new Open();
        ZelqLogger.OnSendAllowedLog += (_, text) => log.Add(text);

        // The braces in the message must come out as they are, which fails if the text is used as
        // a format string.
        kinds.Worded(new InvalidDataException("{0}"));
        _ = kinds.WordedTask(fault);
        kinds.Number(fault);
        Frame();
        ExpectFailure("Kinds::Worded");
        // WordedTask is called second but logs last, because its failure arrives with the frame;
        // Number logs directly and names the exception's type.
        Assert.Collection(log,
            static text => Assert.Contains("plain/{0}", text),
            static text => Assert.Contains(nameof(InvalidDataException), text),
            static text => Assert.Contains("task/the fault", text));
    }

    [Fact]
    public void Only_what_took_more_than_ten_seconds_is_reported_as_slow()
    {
        var log = new List<string>();
        void Listen(LogLevel level, string text) => log.Add(text);
        ZelqLogger.DebuggerInitializer = new Open();
        ZelqLogger.OnSendAllowedLog += Listen;

        var until = new Completion();
        var routine = Slow.Frames();
        var tasks = new Task[] { Slow.Wait(until.Task), Slow.WaitLong(until.Task) };
        // The routine and both tasks start at clock 0. Block then runs from 10 to 12.5, only 2.5
        // seconds, and isn't reported.
        routine.MoveNext();
        Boundary.Clock = 10;
        Assert.True(Slow.Block(() => Boundary.Clock = 12.5f));
        routine.MoveNext();
        until.SetResult();
        Frame();
        Assert.All(tasks, task => Assert.True(task.IsCompletedSuccessfully));
        // Both tasks end at 12.5, but only Wait is logged: WaitLong takes as long and stays
        // silent.
        Assert.Contains("Wait took 12.5s", Assert.Single(log));

        Assert.False(routine.MoveNext());
        Assert.Contains("Frames took 12.5s", log[1]);
    }

    sealed class Open : IDebuggerInitializer
    {
        public bool IsDebuggerBlocked() => false;
    }
}

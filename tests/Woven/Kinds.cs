/*
 * Gives a spread of methods, from plain returns to tasks, lambdas and iterators, that run to their
 * end or fail on demand. The caller passes an exception, and the method hands it to the private
 * Throw, which throws it or, on null, lets the method go on to its normal result. Where the method
 * sits in its work when Throw is called differs: at the start, after an await, or between two
 * yields. Some leave words in Trace, which shows how far they got.
 */
using System.Runtime.CompilerServices;

namespace Orbolo.Woven;

/// <summary>One method of each kind that the build treats differently. All fail with what they are given.</summary>
public class Kinds
{
    /// <summary>
    /// Belongs to the instance, so a new Kinds starts with an empty trace; the words stand in the
    /// order in which they were reached.
    /// </summary>
    public readonly List<string> Trace = [];

    public void Nothing(Exception fault) { Throw(fault); Trace.Add("end"); }
    public int Number(Exception? fault) { Throw(fault); return 5; }
    public float Fraction(Exception fault) { Throw(fault); return 5; }
    public bool Flag(Exception fault) { Throw(fault); return true; }
    public string? Text(Exception fault) { Throw(fault); return "text"; }
    public ZelqResult Result(Exception fault) { Throw(fault); return ZelqResult.Success; }
    public ZelqResult<int> ResultWithData(Exception fault) { Throw(fault); return new(5); }
    /// <summary>
    /// T has no constraint, so for a value type T? is plain T: the default of Open&lt;int&gt; is 0,
    /// not null.
    /// </summary>
    public T? Open<T>(T value, Exception? fault) { Throw(fault); return value; }
    /// <summary>
    /// Three zeros, so the normal result differs from a default span by its length of 3.
    /// </summary>
    public ReadOnlySpan<int> Span(Exception fault) { Throw(fault); return new int[3]; }
    /// <summary>
    /// Without async the body throws straight at the caller, before a task exists, whereas
    /// AwaitedNumber stores the fault in the task it returns.
    /// </summary>
    public Task<int> HandedOn(Exception fault) { Throw(fault); return Task.FromResult(5); }
    public Task HandedOnPlain(Exception fault) { Throw(fault); return Task.CompletedTask; }
    public ValueTask<bool> HandedOnValue(Exception fault) { Throw(fault); return new(true); }

    public bool Out(Exception? fault, ref int changed, out string? text)
    {
        // Both writes go straight to the caller's variables before the throw, so they stand even
        // when nothing is returned.
        changed++;
        text = "set";
        Throw(fault);
        return true;
    }

    public int Closing(Exception? fault)
    {
        try
        {
            // Without a fault the loop calls Throw four times, for i from 0 to 3, and returns 3;
            // the finally block adds "closed" once on either way out.
            for (var i = 0; ; i++)
            {
                Throw(fault);
                if (i == 3) return i;
            }
        }
        finally
        {
            Trace.Add("closed");
        }
    }

    public async Task Awaited(Exception fault) { await Task.Yield(); Throw(fault); Trace.Add("end"); }
    public async Task<int> AwaitedNumber(Exception? fault) { await Task.Yield(); Throw(fault); return 5; }
    public async ValueTask<ZelqResult> AwaitedValue(Exception? fault) { await Task.Yield(); Throw(fault); return ZelqResult.Success; }
    public async Task<T?> AwaitedOpen<T>(T value, Exception? fault) { await Task.Yield(); Throw(fault); return value; }

    /// <summary>
    /// As an Action the lambda is async void, so its caller gets no task that could carry the
    /// fault. The awaited task is already complete, so "ran" and the throw follow in one go.
    /// </summary>
    public Action VoidLambda(Exception fault) => async () => { Trace.Add("ran"); await Task.CompletedTask; Throw(fault); };
    public Func<Task> TaskLambda(Exception fault) => async () => { await Task.CompletedTask; Throw(fault); };

    /// <summary>
    /// Nothing runs until the first MoveNext, which gives 1. The second throws, and the finally
    /// block adds "closed" on the way out.
    /// </summary>
    public IEnumerator Routine(Exception fault)
    {
        try
        {
            yield return 1;
            Throw(fault);
            yield return 2;
        }
        finally
        {
            Trace.Add("closed");
        }
    }

    public IEnumerable<int> Sequence(Exception fault) { yield return 1; Throw(fault); }

    [ErrorTracked(FlagType.UIDraw)] public ZelqResult Tracked(Exception fault) { Throw(fault); return ZelqResult.Failure; }
    [ErrorCodeReturn] public int Status(Exception fault) { Throw(fault); return ZelqConstants.Success; }
    [CalledPerFrame] public int PerFrame(Exception fault) { Throw(fault); return 5; }
    [NonTryCatchable] public int Bare(Exception fault) { Throw(fault); return 5; }
    [MethodImpl(MethodImplOptions.AggressiveInlining)] public int Inlined(Exception fault) { Throw(fault); return 5; }

    [FailureText("plain/{1}")] public int Worded(Exception fault) { Throw(fault); return 5; }
    [FailureText("task/{1}")] public async Task WordedTask(Exception fault) { await Task.Yield(); Throw(fault); }

    [FailureValue(0)] public int Zero(Exception fault) { Throw(fault); return 5; }
    [FailureValue(DayOfWeek.Friday)] public DayOfWeek Day(Exception fault) { Throw(fault); return DayOfWeek.Monday; }
    [FailureValue(0.5)] public async Task<float> Half(Exception fault) { await Task.Yield(); Throw(fault); return 1; }
    [FailureValue(Neutral.Empty)] public IReadOnlyList<int>? None(Exception fault) { Throw(fault); return null; }
    [FailureValue(Member = nameof(text))] public string Unchanged(string text, Exception fault) { Throw(fault); return text + "!"; }
    /// <summary>
    /// A DateTime can't be an attribute argument, so the value is named through a static member
    /// instead; nameof keeps the two together when Epoch is renamed.
    /// </summary>
    [FailureValue(Member = nameof(Epoch))] public DateTime Date(Exception fault) { Throw(fault); return default; }
    public static DateTime Epoch => DateTime.UnixEpoch;

    /// <summary>A fault here reaches the caller: this helper exists to throw.</summary>
    [NonTryCatchable]
    static void Throw(Exception? fault)
    {
        if (fault is not null)
            throw fault;
    }
}

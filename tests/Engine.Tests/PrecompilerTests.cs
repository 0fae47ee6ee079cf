/*
 * Compiles chosen methods ahead through Precompiler and then counts what the runtime still has to
 * compile on this thread while they are called: nothing is expected.
 */
using System.Runtime;

namespace Orbolo.Tests;

public class PrecompilerTests
{
    static bool hasRunStatics;

    [Fact]
    public void It_compiles_what_is_listed_and_runs_nothing()
    {
        Precompiler.Compile([typeof(Caller).GetMethod(nameof(Caller.Ask))!, typeof(Seven).GetMethod(nameof(GetHashCode))!,
            typeof(Seven).GetConstructors()[0]]);
        // Has to be checked before Ask(2), which makes a Seven and so runs its static constructor.
        // That constructor is not listed, yet it must be compiled as well for the count to stay 0.
        Assert.False(hasRunStatics);

        var before = JitInfo.GetCompiledMethodCount(currentThread: true);
        var answer = Caller.Ask(2);
        var compiled = JitInfo.GetCompiledMethodCount(currentThread: true) - before;
        Assert.Equal((7, 0), (answer, compiled));
    }

    [Fact]
    public void It_compiles_the_libraries_code_around_our_types()
    {
        Precompiler.Compile([typeof(Search).GetMethod(nameof(Search.Has))!]);
        var pair = new KeyValuePair<Kind, Kind>(Kind.Near, Kind.Far);

        var before = JitInfo.GetCompiledMethodCount(currentThread: true);
        // Near is not the wanted Far, so both getters of KeyValuePair<Kind, Kind> run. Kind is a
        // value type, so they need machine code of their own.
        var found = Search.Has(pair, Kind.Far);
        var compiled = JitInfo.GetCompiledMethodCount(currentThread: true) - before;
        Assert.Equal((true, 0), (found, compiled));
    }

    enum Kind { Near, Far }

    static class Search
    {
        public static bool Has(KeyValuePair<Kind, Kind> pair, Kind wanted) => pair.Key == wanted || pair.Value == wanted;
    }

    static class Caller
    {
        public static int Ask(int which) => which switch { 0 => 1, 1 => 3, 2 => new Seven().GetHashCode(), _ => 0 };
    }

    sealed class Seven
    {
        static Seven() => hasRunStatics = true;

        public override int GetHashCode() => 7;
    }
}

using System.Runtime;

namespace Orbolo.Tests;

public class PrecompilerTests
{
    static bool hasRunStatics;

    [Fact]
    public void It_compiles_what_is_called_and_overridden_and_runs_nothing()
    {
        Precompiler.Compile([typeof(Caller)], limit: 100);
        Assert.False(hasRunStatics);

        var before = JitInfo.GetCompiledMethodCount(currentThread: true);
        var answer = Caller.Ask(2);
        var compiled = JitInfo.GetCompiledMethodCount(currentThread: true) - before;
        Assert.Equal((7, 0), (answer, compiled));
    }

    [Fact]
    public void It_compiles_the_libraries_code_around_our_types()
    {
        Precompiler.Compile([typeof(Search)], limit: 1000, isThorough: true);
        Kind[] kinds = [Kind.Near, Kind.Far];

        var before = JitInfo.GetCompiledMethodCount(currentThread: true);
        var found = Search.Has(kinds, Kind.Far);
        var compiled = JitInfo.GetCompiledMethodCount(currentThread: true) - before;
        Assert.Equal((true, 0), (found, compiled));
    }

    enum Kind { Near, Far }

    static class Search
    {
        public static bool Has(IEnumerable<Kind> kinds, Kind wanted)
        {
            var comparer = EqualityComparer<Kind>.Default;
            foreach (var kind in kinds)
            {
                if (comparer.Equals(kind, wanted))
                    return true;
            }
            return false;
        }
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

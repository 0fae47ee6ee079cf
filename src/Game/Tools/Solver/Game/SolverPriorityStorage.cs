/*
 * Looks up extra points for a shot from the table "Solver/priority". The table is read at start,
 * or on the first question if that comes earlier, and then stays in memory. Calling Initialize
 * again replaces it with a fresh reading.
 */
namespace Orbolo;

/// <summary>What a shot at each kind of bubble is worth to the solver beyond its usual score.</summary>
public sealed class SolverPriorityStorage : SingletonComponent<SolverPriorityStorage>
{
    public sealed class PriorityData
    {
        /// <summary>A <see cref="BubbleType"/>.</summary>
        public int Type;

        public int MatchScore;
        public int NoMatchScore;
    }

    public sealed class PriorityDataJsonClass
    {
        public List<PriorityData> data = [];
    }

    PriorityDataJsonClass? priorityData;

    protected override void OnStart() => Initialize();

    public ZelqResult Initialize()
    {
        priorityData = Json.Fields.Read<PriorityDataJsonClass>(DataFile.Load("Solver/priority")!);
        return ZelqResult.Success;
    }

    [FailureValue(0)]
    public int GetAdditionalPoint(BubbleType type, bool canMatch)
    {
        if (priorityData is null)
            Initialize();
        // The first entry for a type wins. A type without an entry gives null, which becomes 0 and
        // adds nothing.
        var entry = priorityData!.data.Find(priority => priority.Type == (int)type);
        return (canMatch ? entry?.MatchScore : entry?.NoMatchScore) ?? 0;
    }
}

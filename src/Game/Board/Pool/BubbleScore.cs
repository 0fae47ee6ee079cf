/*
 * Gives the score of a bubble by its type, 10 when matched and 20 when dropped, with one shared
 * list of types that score in neither case.
 */
namespace Orbolo;

/// <summary>What bubbles score.</summary>
public static class BubbleScore
{
    public const int DefaultMatchScore = 10;
    public const int DefaultDropScore = 20;

    /// <summary>
    /// A black hole scores nothing only here; dropped, it still gives 20.
    /// </summary>
    public static int GetMatchScore(BubbleType type) => type is BubbleType.BlackHole || ScoresNothing(type) ? 0 : DefaultMatchScore;

    public static int GetDropScore(BubbleType type) => type is BubbleType.MysteryHat || ScoresNothing(type) ? 0 : DefaultDropScore;

    static bool ScoresNothing(BubbleType type) => type is
        BubbleType.ShutterOpen or BubbleType.ShutterClose or BubbleType.Leaves or BubbleType.Wing or BubbleType.SpiderWeb or BubbleType.Mud
        or BubbleType.Fog or BubbleType.Spark or BubbleType.WolfNeighbor or BubbleType.Lock or BubbleType.LockPlate;
}

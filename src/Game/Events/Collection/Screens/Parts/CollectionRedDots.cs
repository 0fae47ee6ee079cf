/*
 * Binds red dots to the album's paths: two fixed ones, and one worked out from a set's index.
 */
namespace Orbolo;

public class CollectionBadgeInitializer() : RedDotInitializer(CollectionBadgePath.Tab);

public class CollectionStarRewardBadgeInitializer() : RedDotInitializer(CollectionBadgePath.StarRewards);

/// <summary>For one set of the album.</summary>
public class CollectionSetBadgeInitializer() : RedDotInitializer("", showsCount: true)
{
    [Bound(Optional = true)] internal int setIndex;

    public override string BadgePath => CollectionBadgePath.Set(setIndex);

    /// <summary>
    /// BadgePath is computed from setIndex, so the index is stored before Initialize runs.
    /// </summary>
    public void SetSetIndex(int value)
    {
        setIndex = value;
        Initialize();
    }
}

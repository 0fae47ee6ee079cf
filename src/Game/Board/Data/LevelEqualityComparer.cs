/*
 * Compares levels by content, with one comparer for the level and one each for its entries and its
 * board condition, to which it delegates. Lists are compared in order, so the same bubbles listed
 * differently make levels unequal. The hashes use only values that Equals also compares, so equal
 * objects get equal hashes.
 */
namespace Orbolo;

/// <summary>Whether two levels play the same: the same board, conditions and grade.</summary>
public class LevelEqualityComparer : IEqualityComparer<Data.Level>
{
    readonly BoardConditionEqualityComparer conditions = new();
    readonly BubbleEqualityComparer bubbles = new();

    public bool Equals(Data.Level? x, Data.Level? y) =>
        ReferenceEquals(x, y)
        || x is not null && y is not null && x.GetType() == y.GetType()
        && x.bubbles.SequenceEqual(y.bubbles, bubbles) && x.covers.SequenceEqual(y.covers, bubbles)
        && conditions.Equals(x.boardCondition, y.boardCondition)
        && x.difficultyType == y.difficultyType;

    /// <summary>
    /// Counts and grade are cheap to hash; different levels may share a hash, and Equals then
    /// decides.
    /// </summary>
    public int GetHashCode(Data.Level obj) => HashCode.Combine(obj.bubbles?.Count, obj.difficultyType);
}

public class BubbleEqualityComparer : IEqualityComparer<Data.Rizuzi>
{
    public bool Equals(Data.Rizuzi? x, Data.Rizuzi? y) =>
        ReferenceEquals(x, y)
        || x is not null && y is not null && x.GetType() == y.GetType() && (x.x, x.y, x.c, x.t) == (y.x, y.y, y.c, y.t);

    public int GetHashCode(Data.Rizuzi obj) => HashCode.Combine(obj.x, obj.y, obj.c, obj.t);
}

public class BoardConditionEqualityComparer : IEqualityComparer<Data.BoardCondition>
{
    public bool Equals(Data.BoardCondition? x, Data.BoardCondition? y) =>
        ReferenceEquals(x, y)
        || x is not null && y is not null && x.GetType() == y.GetType()
        && (x.startColor ?? []).SequenceEqual(y.startColor ?? [])
        && x.color.SequenceEqual(y.color) && x.starScore.SequenceEqual(y.starScore)
        && x.moveCount == y.moveCount;

    /// <summary>
    /// The start colours stay out of the hash, since Equals treats null and empty as the same.
    /// </summary>
    public int GetHashCode(Data.BoardCondition obj) => HashCode.Combine(obj.color?.Length, obj.moveCount);
}

namespace Orbolo;

/// <summary>What a board is coloured from, run by run.</summary>
public class BubbleGenerationContext
{
    /// <summary>The lowest line.</summary>
    public int StartHeight;

    /// <summary>The column that only even lines have.</summary>
    public int MaxX;

    /// <summary>The last line of the top part.</summary>
    public int Section1;

    /// <summary>The last line of the middle part.</summary>
    public int Section2;
    public List<int> OriginalColors = null!;
    public OrderedDictionary<int, Data.Rizuzi> DynamicCovers = null!;

    /// <summary>Copies, which may change.</summary>
    public Dictionary<Cell, Data.Rizuzi> BubblesOnLevel = null!;
    public RandomColorContext ColorContext = null!;
}

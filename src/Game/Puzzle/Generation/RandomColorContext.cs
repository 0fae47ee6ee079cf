namespace Orbolo;

/// <summary>The run of one colour that goes on while a board is coloured.</summary>
public class RandomColorContext
{
    /// <summary>-1 without a run.</summary>
    public int CurrentColor { get; set; } = -1;
    public int CurrentCount { get; set; }
    public Data.Rizuzi? PrevBubbleData { get; set; }

    /// <summary>The part of the board: 0 lower, 1 middle, 2 top.</summary>
    public int sectionId;

    public void Reset() => (CurrentColor, CurrentCount) = (-1, 0);
}

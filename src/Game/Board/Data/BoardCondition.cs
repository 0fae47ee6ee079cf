namespace Orbolo.Data;

public class BoardCondition : ZeroFormattableBase<BoardCondition, int[], int[], int[], int>
{
    /// <summary>The colours of the level, from which the board and the launcher draw.</summary>
    public int[] color { get => item0; set => item0 = value; }

    /// <summary>The colours of the first launcher bubbles, in order.</summary>
    public int[] startColor { get => item1; set => item1 = value; }

    /// <summary>The score that each star takes.</summary>
    public int[] starScore { get => item2; set => item2 = value; }

    public int moveCount { get => item3; set => item3 = value; }
}

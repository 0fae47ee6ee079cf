namespace Orbolo;

/// <summary>The score of a level, its combos, and what the running turn adds.</summary>
public class ScoreInfo
{
    public int score;

    /// <summary>Stars that the score has reached.</summary>
    public int star;

    /// <summary>Turns in a row that popped something, less one; -1 when the last one didn't.</summary>
    public int popCombo = -1;

    /// <summary>The same for the charge of the beam.</summary>
    public int boosterPopCombo = -1;

    public int dropCombo = -1;

    /// <summary>Dropped bubbles since the last fire ball, which they charge.</summary>
    public int dropCount;

    public int popScore;
    public int dropScore;
    public List<Vector3> popComboPositions = [];
    public List<Vector3> dropComboPositions = [];

    /// <summary>The bubbles of this turn that are still popping or falling.</summary>
    public HashSet<BubbleHandler> matchBubbles = [];

    /// <summary>What the score of dropped bubbles is multiplied by.</summary>
    public int GetPopComboForScore() => Math.Max(popCombo + 1, 1);
}

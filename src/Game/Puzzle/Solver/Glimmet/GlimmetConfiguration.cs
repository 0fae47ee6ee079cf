namespace ZelqModule.Glimmet;

/// <summary>What the aim solver thinks of each kind of bubble.</summary>
public class GlimmetConfiguration : SingletonDataAsset<GlimmetConfiguration>
{
    // Names for the editor of this table.
    public string[] bubbleColorNames = [];
    public string[] bubbleTypeNames = [];
    public int[] bubbleTypeInts = [];

    /// <summary>Automatic play aims beams at random.</summary>
    public bool rocketRandom;

    /// <summary>Automatic play aims fire balls at random.</summary>
    public bool bombRandom;

    public float dropBubbleWeightValue = 0.1f;
    public int bubbleScoreWithSameColorNonMatch = 1;

    /// <summary>So many falling bubbles earn a bonus.</summary>
    public int dropBubbleCount = 10;
    public float dropBubbleScore = 10;

    public List<Glimmet.BubblePriority> priorities = [];
    public List<Glimmet.BubbleOnMatchByShooter> bubbleOnMatchByShooters = [];
    public List<Glimmet.BubbleOnMatchByShooter> coverOnlyMatchByColor = [];

    internal readonly Dictionary<int, Glimmet.BubblePriority> priorityTable = [];
    internal readonly Dictionary<int, Glimmet.BubbleOnMatchByShooter> bubbleOnMatchByShootersTable = [];
    internal readonly Dictionary<int, Glimmet.BubbleOnMatchByShooter> coverOnlyMatchByColorTable = [];

    protected override string GetPathUnderResourcesFolder() => "Glimmet/Configuration";

    /// <summary>Fails on a type that is listed twice.</summary>
    public int Init()
    {
        priorityTable.Clear();
        foreach (var priority in priorities)
            priorityTable.Add(priority.type, priority);
        Fill(bubbleOnMatchByShootersTable, bubbleOnMatchByShooters);
        Fill(coverOnlyMatchByColorTable, coverOnlyMatchByColor);
        return ZelqConstants.Success;
    }

    static void Fill(Dictionary<int, Glimmet.BubbleOnMatchByShooter> table, List<Glimmet.BubbleOnMatchByShooter> rows)
    {
        table.Clear();
        foreach (var row in rows)
            table.TryAdd(row.bubbleType, row);
    }
}

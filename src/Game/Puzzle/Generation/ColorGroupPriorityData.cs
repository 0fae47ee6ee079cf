namespace Orbolo;

public enum ColorPriorityCategory
{
    ColorTypeCount = 0,
    LevelDifficultyType = 1,
    LevelHeight = 2,
    BubbleCount = 3,
    LevelNumber = 4,
    DifficultyIndex = 5,
}

/// <summary>How strongly the random colours of a board gather in clusters. A table of the designers.</summary>
public class ColorGroupPriorityData
{
    public const string ResourceName = "ColorGroupPriorityData";

    // Clusters of a band, the steps that they reach, and the chance of each bubble in reach in a thousand.
    public int minBubbleCount = 1;
    public int minArrange = 1;
    public float minChangeRate = 500;
    public int maxBubbleCount = 6;
    public int maxArrange = 2;
    public float maxChangeRate = 1000;

    /// <summary>A weight for each of the five bands, from the top.</summary>
    public List<ColorPriorityValue> areaPriorities = [];
    public List<DataCategory> categories = [];

    public class ColorPriorityValue
    {
        public int areaNumber;
        public float priorityValue;
    }

    public class DataCategory
    {
        public ColorPriorityCategory categoryName;
        public List<OptionData> options = [];
    }

    /// <summary>What one property of a level adds.</summary>
    public class OptionData
    {
        public string optionName = "";
        public int selectableBubbleCount;
        public int changeValue;
        public float changeProbability;
    }
}

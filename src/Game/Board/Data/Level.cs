namespace Orbolo.Data;

/// <summary>A level as its file holds it. The order of the members is the order in the file.</summary>
public class Level : ZeroFormattableCustom<Level,
    string?, int, List<Rizuzi>, List<Rizuzi>, BoardCondition, Common.DifficultyType, int, int, int, int, int, int,
    int, List<RandomAssistsInfo>, int, int>
{
    /// <summary>Who designed it.</summary>
    public string? author { get => item0; set => item0 = value; }

    /// <summary>From 1.</summary>
    public int levelNumber { get => item1; set => item1 = value; }

    public List<Rizuzi> bubbles { get => item2; set => item2 = value; }

    /// <summary>What lies over bubbles: leaves, webs, locks and their like.</summary>
    public List<Rizuzi> covers { get => item3; set => item3 = value; }

    public BoardCondition boardCondition { get => item4; set => item4 = value; }

    public Common.DifficultyType difficultyType { get => item5; set => item5 = value; }

    /// <summary>Spark covers are strewn over groups of so many lines,</summary>
    public int sparkLineGroupSize { get => item6; set => item6 = value; }

    /// <summary>and each group gets so many.</summary>
    public int sparksPerGroup { get => item7; set => item7 = value; }

    public int colorSplashLineGroupSize { get => item8; set => item8 = value; }

    public int colorSplashesPerGroup { get => item9; set => item9 = value; }

    /// <summary>0: clear every colour bubble. Above: collect so many butterflies.</summary>
    public int butterflyCount { get => item10; set => item10 = value; }

    /// <summary>A label of the level editor.</summary>
    public int levelType { get => item11; set => item11 = value; }

    /// <summary>A label of the level editor.</summary>
    public int levelTypeSub { get => item12; set => item12 = value; }

    /// <summary>What random-assist bubbles may become.</summary>
    public List<RandomAssistsInfo> randomAssistsInfo { get => item13; set => item13 = value; }

    public int butterflyLineGroupSize { get => item14; set => item14 = value; }

    public int butterfliesPerGroup { get => item15; set => item15 = value; }
}

namespace ZelqPlatform.VantrelRush.Template;

/// <summary>The table of themes.</summary>
public sealed class SeasonalRushThemeDataList
{
    public List<SeasonalRushThemeData?> allThemes = [];
}

/// <summary>How one season of the rush looks and speaks. Its sentences are keys of the texts; a table names only what differs.</summary>
public sealed class SeasonalRushThemeData
{
    static readonly KeyColour[] keyColours =
        [KeyColour.Leaf, KeyColour.Pink, KeyColour.Sky, KeyColour.Grape, KeyColour.Orange, KeyColour.Coral];

    public SeasonType seasonType = SeasonType.SaintPatrick;

    /// <summary>What the tokens are called, and one of them.</summary>
    public string seasonEventKey = "clovers", seasonSingularEventKey = "clover";

    public string eventTitle = "Clover Tournament";
    public string titleFontColor = "Blue";
    public string eventStartDesc1 = "{0} is open!";
    public string eventStartDesc2 = "Collect {0} and rank in top 3 players to win prizes!";
    public string tutorialPopupDesc1 = "Earn {0} in your 1st try of a level!";
    public string tutorialPopupDesc2 = "Collect more {0} than other players!";
    public string tutorialPopupDesc3 = "Rank in the top 3 to win prizes!";
    public string tutorialInfoInPlayScene = "Collect {0} on the bubbles\nby popping or dropping them!";
    public string failInfo = "You will lose your 1st try {0} forever!";
    public string roundInfo = "Round {0}";
    public string mainPopupDesc = "Collect {0} on your 1st try\nand win top 3 prizes!";

    /// <summary>These two are shown without arguments.</summary>
    public string mainPopupFinishRewardTitle = "Congratulations!", mainPopupFinishNoRewardTitle = "Well played!";

    public string waitNextRoundDesc = "Get ready for the next round!\nIt will start in";
    public string endEventTitle = "{0} is Over!";
    public string endEventDesc = "Great job, everyone!\nSee you in the next tournament!";
    public string eventTabProgress = "Collect {0} and rank in Top 3 to win rewards!";
    public string eventTabFinish1 = "Round 1 is Over! Check your rank now!";
    public string eventTabFinish2 = "Final Round is Over! Check your rank now!";
    public string eventTabFinishAll = "Get ready for the next round! It will start in";

    public string seasonAtlasName = "SeasonalRushCloverAtlas";

    /// <summary>The token's picture. The large one has "_l" after this name.</summary>
    public string seasonIcon = "icon_clover";

    public string ingameIconTemplate = "SeasonIcon";

    /// <summary>The ribbon's picture; without one the plain ribbon takes <see cref="ribbonColor"/>.</summary>
    public string titleSpriteName = "";

    public Tint ribbonColor = Tint.Hex(0x00BA1A);

    /// <summary>The token's name inside a sentence.</summary>
    public Tint seasonIconTextColor = Tint.Hex(0x017105);

    public float titleFontSize = 40, titleTextPosY = 48.5f, roundObjectPosY, imgGroupdPosY = 5;
    public Tint roundBGColor = Tint.Black;

    /// <summary>The scene of the start popup, and of the ranking.</summary>
    public string seasonBgMini = "img_clovertournament_open", seasonBgFull = "bg_clovertournament";

    /// <summary>The ranking is put together from the pictures below, instead of standing before one scene.</summary>
    public bool isPolishedSeason;

    public string polishedTopBg = "", polishedTopBgGroup = "", polishedTopBgBottom = "", polishedTimerBg = "";
    public Tint polishedBGColor = Tint.White;
    public string mainPopupLeaderboardBG = "img_clovertournament_open";

    // Templates.
    public string mainPopupRibbonDecoFront = "TitleDeco_SaintPatrick", mainPopupRibbonDecoBack = "";
    public string seasonalBannerIcon = "SeasonalRushBanner_SaintPatrick";
    public string mainPopupConfetti = "RushConfetti01";
    public string topBgObjectTemplate = "";

    /// <summary>Banner and bubble are recoloured by <see cref="hueValue"/>: hue, saturation and lightness.</summary>
    public bool isPolishedBannerWithHueShader;

    public Vector3 hueValue;

    /// <summary>The colour of its banner and letters, which is that of its ribbon.</summary>
    public KeyColour Key => Array.Find(keyColours, key => titleSpriteName == "ribbon_" + key.Name) ?? KeyColour.Leaf;

    public string TokenName => LocalizationHelper.GetString(seasonEventKey) ?? "";

    public void Recolour(HueSaturationController part)
    {
        if (isPolishedBannerWithHueShader)
            part.SetValues(hueValue.X, hueValue.Y, hueValue.Z);
    }
}

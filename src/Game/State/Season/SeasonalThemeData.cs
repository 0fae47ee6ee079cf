namespace Orbolo;

/// <summary>How the dash of a season looks: names of pictures and templates, and keys of texts.</summary>
public sealed class SeasonalThemeData
{
    public string titlePrefix = "";
    public Tint titleRibbonColor = Tint.White;

    /// <summary>Where the season's pictures are.</summary>
    public string? atlasName;
    public string startDescName = "";
    public bool isUsingTemplate;
    public string eventTabIcon = "";
    public Vector2 legacyIconPos;
    public float legacyIconScale = 1;
    public string descFontMaterialKey = "MikadoBold_Normal_White_Normal";
    public Tint progressDescColor = Tint.White;
    public string bgSpriteName = "";
    public string progressTemplateName = "";
    public string tutorialDesc = "";
    public string nextRewardPopupDesc = "";
    public string completeObjectDesc = "";
    public string levelDecoSpriteName = "";
    public string rewardBoxSpriteName = "";
    public string eventTabDesc = "";
    public string eventTabCompleteDesc = "";
}

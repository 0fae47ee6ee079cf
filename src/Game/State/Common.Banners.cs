namespace Orbolo;

partial class Common
{
    /// <summary>The events with a banner.</summary>
    public enum BadgeType
    {
        BandChest = 0,
        VantrelRace = 1,
        ToTheMoon = 2,
        SeasonPass = 3,
        PiggyBank = 4,
        ContinueBundle = 5,
        FreeCoin = 6,
        SeasonalDash = 7,
        StarRace = 8,
        League = 9,
        DailyQuest = 10,
        SeasonalRush = 11,
        GemDig = 12,
        LuckyBox = 13,
        CoinDash = 14,
        CarnivalMidway = 15,
        TidyMart = 16,
        Merge = 17,
    }

    /// <summary>The template of the event's banner; empty for an unknown one.</summary>
    [FailureValue("")]
    public static string GetBadgePrefabName(BadgeType type) => type switch
    {
        BadgeType.VantrelRace or BadgeType.StarRace => type + "SceneBanner",
        _ when Enum.IsDefined(type) => type + "Banner",
        _ => "",
    };
}

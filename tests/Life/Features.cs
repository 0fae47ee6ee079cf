/*
 * Maps names of popups and wallet sources to the feature names of the report, by looking for known
 * words in them. The order of the table matters twice: it settles which feature wins when several
 * match, and it is the order of the rows that Diary prints. Narrow words therefore have to stand
 * above broad ones, as "StarRace" does above "Race" and "TeamBattle" above "Team".
 */
namespace Orbolo.Life;

/// <summary>Which feature a popup, or a source in the wallet's books, belongs to.</summary>
static class Features
{
    /// <summary>The first that has a word in the name wins.</summary>
    static readonly (string Name, string[] Words)[] all =
    [
        ("Coin Fountain", ["CoinDash", "coin_dash"]),
        ("Seasonal Dash", ["SeasonalDash", "event_dash"]),
        ("Collect event", ["CollectEvent", "fillwithorange", "dozirazazev"]),
        ("Merge game", ["Merge"]),
        ("Badge album", ["Collection"]),
        ("Season pass", ["SeasonPass", "PremiumPass", "EndlessBonus"]),
        ("Quests", ["DailyQuest"]),
        ("Daily reward", ["DailyPopup", "attend"]),
        ("Lucky Box", ["LuckyBox", "lucky_box"]),
        ("Lucky Draw", ["LuckyDraw"]),
        ("Piggy Bank", ["Piggy"]),
        ("Store and offers", ["Store", "Bundle", "Deal", "iap"]),
        ("Videos", ["FreeCoins", "ads"]),
        ("Super Beam", ["SuperBooster"]),
        ("Team battle", ["TeamBattle", "team_battle", "teammatch", "cookoff"]),
        ("Team chest", ["BandChest", "TeamChest", "team_chest"]),
        ("Teams", ["Team", "band"]),
        ("Weekly Derby", ["Derby"]),
        ("Seasonal Rush", ["SeasonalRush", "seasonal_rush"]),
        ("League", ["League"]),
        ("Twinkle Trophy", ["StarRace"]),
        ("Sprint Cup", ["Race"]),
        ("Cloud Climb", ["ToTheMoon"]),
        ("Showdown Live", ["Showdown"]),
        ("Moonlit Harvest", ["Moonlit"]),
        ("Ancient Pulse", ["AncientPulse"]),
        ("Gem Dig", ["GemDig"]),
        ("Blast Mine", ["BlastMine"]),
        ("Wipe Up", ["WipeUp"]),
        ("Tidy Mart", ["TidyMart"]),
        ("Dart Fair", ["Carnival", "stage"]),
    ];

    internal static IEnumerable<string> Names => all.Select(static feature => feature.Name);

    /// <summary>
    /// Case is ignored and a word may sit anywhere in the name: "TeamChestPopup" gives "Team
    /// chest", as that entry comes before "Teams". Without a match, Find returns the default tuple,
    /// whose Name is null, and callers take that as no feature.
    /// </summary>
    internal static string? Of(string name) =>
        Array.Find(all, feature => feature.Words.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase))).Name;
}

/*
 * Holds the table of timed lobby features that lets the same tests run on each of them. A test
 * takes names from All for its rows, gets the record back through Named, starts a player at Level
 * and Date, and can then step over End and Next. Earn and IsPlaying are delegates, called only
 * when a test has the game running, since the managers they reach belong to that game. Missing
 * compares the table with the fields of the lobby's handler and so tells which banners have been
 * left out.
 */
using System.Reflection;
using Orbolo.AncientPulse;
using Orbolo.AncientPulse.UI;
using Orbolo.CarnivalMidway;
using Orbolo.CollectEvent;
using Orbolo.LuckyBox;
using Orbolo.Merge;
using Orbolo.TidyMart;
using Orbolo.UserSurvey;
using ZelqPlatform.BandChest;
using ZelqPlatform.VantrelRush.Template;
using ZelqPlatform.ZoziDedude.Template;

namespace Orbolo.Tests.Rounds;

/// <summary>Something in the lobby that runs in rounds. Each has its line in <see cref="All"/>; all are put to the same tests.</summary>
/// <param name="Banner">The class of its banner, behind which are all its pages.</param>
/// <param name="Level">That of a player for whom it runs.</param>
/// <param name="Date">Within one of its rounds.</param>
/// <param name="End">Of that round.</param>
/// <param name="Next">The start of the round after it.</param>
/// <param name="Earn">Brings the player who has joined something to claim.</param>
/// <param name="IsPlaying">For those that the player begins himself.</param>
sealed record TimedFeature(
    Type Banner, int Level, string Date, string End, string Next, Action? Earn = null, Func<bool>? IsPlaying = null)
{
    /// <summary>
    /// In each line Date lies before End, and End isn't after Next. Where the two differ there is a
    /// gap in which no round runs: the season pass ends at 23:00 and starts again at 00:00. Where
    /// they are equal, as for the daily quests at 08:00, one round follows straight on the other. A
    /// line without Earn has nothing prepared to claim, and one without IsPlaying has no state of
    /// its own to ask for. A new line needs a banner class not listed yet, because Named expects
    /// exactly one match.
    /// </summary>
    internal static readonly TimedFeature[] All =
    [
        new(typeof(SeasonPassBanner), 42, "2027-03-12 22:50", "2027-03-12 23:00", "2027-03-13 00:00",
            static () => SeasonPassManager.Instance.GainTierProgress(9, showBannerGainAnimation: false)),
        new(typeof(DailyQuestBanner), 110, "2027-03-12 07:50", "2027-03-12 08:00", "2027-03-12 08:00",
            static () => DailyQuestManager.CheatClearStage(0)),
        new(typeof(SeasonalDashBanner), 60, "2027-04-02 23:50", "2027-04-03 00:00", "2027-04-17 00:00",
            static () => SeasonalDash.ClearedLevelCount = 10),
        new(typeof(CollectEventBanner), 60, "2027-03-15 07:50", "2027-03-15 08:00", "2027-03-15 08:00"),
        new(typeof(LuckyBoxBanner), 55, "2027-03-10 23:50", "2027-03-11 00:00", "2027-03-11 00:00"),
        new(typeof(CoinDashBanner), 60, "2027-03-14 23:50", "2027-03-15 00:00", "2027-03-19 00:00", BuyTheFountain),
        new(typeof(LuckyDrawBanner), 95, "2027-02-26 23:50", "2027-02-27 00:00", "2027-05-01 00:00"),
        new(typeof(BundleButton), 95, "2027-03-14 23:50", "2027-03-15 00:00", "2027-03-19 00:00"),

        new(typeof(GemDigBanner), 42, "2027-03-12 07:50", "2027-03-12 08:00", "2027-03-22 08:00"),
        new(typeof(TidyMartBanner), 42, "2027-03-15 07:50", "2027-03-15 08:00", "2027-03-26 08:00"),
        new(typeof(MergeBanner), 90, "2027-03-16 07:50", "2027-03-22 08:00", "2027-03-29 08:00"),
        new(typeof(WipeUpBanner), 60, "2027-03-19 07:50", "2027-03-19 08:00", "2027-03-29 08:00",
            static () => WipeUpManager.Instance.CheatJumpToStep(10)),
        new(typeof(AncientPulseBanner), 90, "2027-03-23 23:50", "2027-03-24 00:00", "2027-04-12 00:00",
            static () => AncientPulseManager.Instance.CheatFillSlots(claimRewards: false)),

        new(typeof(ToTheMoonBanner), 72, "2027-03-15 07:50", "2027-03-15 08:00", "2027-03-19 08:00",
            IsPlaying: static () => ToTheMoonManager.isRunning),
        new(typeof(CarnivalMidwayBanner), 72, "2027-03-12 07:50", "2027-03-12 08:00", "2027-03-22 08:00",
            IsPlaying: static () => CarnivalMidwayManager.Instance.UserData.IsEventRunning),
        new(typeof(BlastMineBanner), 34, "2027-03-12 07:50", "2027-03-12 08:00", "2027-03-15 08:00",
            static () => BlastMineManager.Instance.AddScore(900), static () => BlastMineManager.Instance.HasJoinedRound),
        new(typeof(ShowdownLiveBanner), 57, "2027-03-14 12:00", "2027-03-15 08:00", "2027-03-26 08:00",
            static () => ShowdownLiveManager.Instance.CheatSetScore(100_000), static () => ShowdownLiveManager.Instance.HasJoinedSeason),
        new(typeof(MoonlitHarvestBanner), 62, "2027-03-20 12:00", "2027-03-22 08:00", "2027-04-02 08:00",
            static () => MoonlitHarvestManager.Instance.CheatSetScore(100_000),
            static () => MoonlitHarvestManager.Instance.HasJoinedSeason),

        new(typeof(VantrelRaceSceneBanner), 60, "2026-03-13 09:00", "2026-03-16 08:00", "2026-03-27 08:00"),
        new(typeof(StarRaceSceneBanner), 60, "2026-03-06 09:00", "2026-03-09 08:00", "2026-03-20 08:00"),
        new(typeof(SeasonalRushBanner), 200, "2027-03-20 12:00", "2027-03-21 12:00", "2027-03-22 00:00",
            static () => VantrelRushHelper.SubmitCheatAsync(9999).Forget()),
        new(typeof(LeagueBanner), 1001, "2027-03-10 12:00", "2027-03-22 00:00", "2027-03-22 00:00"),
        new(typeof(TeamBattleBanner), 31, "2027-03-13 12:00", "2027-03-15 00:00", "2027-03-19 00:00"),
        new(typeof(BandChestBanner), 31, "2027-03-10 12:00", "2027-03-12 00:00", "2027-03-15 00:00"),
    ];

    /// <summary>
    /// Banners left out of Missing on purpose. Missing goes by the type of the handler's non-public
    /// fields and by the ending of the type's name, so a new field of a type ending in Banner shows
    /// up there until that type is put either here or in All. BundleButton has another ending and
    /// wouldn't be noticed.
    /// </summary>
    static readonly Type[] untimed = [typeof(ProfileBanner), typeof(UserSurveyBanner), typeof(BundlePairDrawerBanner)];

    /// <summary>The lobby's banners that have no line here.</summary>
    internal static IEnumerable<Type> Missing => typeof(LevelSceneOverlayHandler)
        .GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
        .Select(static part => part.FieldType)
        .Where(static type => type.Name.EndsWith("Banner", StringComparison.Ordinal))
        .Except(untimed)
        .Except(All.Select(static feature => feature.Banner));

    /// <summary>For the rows of a theory.</summary>
    internal static TimedFeature Named(string name) => All.Single(feature => feature.Banner.Name == name);

    /// <summary>
    /// Stands in the table as what earns something in the coin dash: five cleared levels are added
    /// first, then the purchase is made.
    /// </summary>
    static void BuyTheFountain()
    {
        CoinDashManager.CheatAddCleared(5);
        CoinDashManager.CheatPurchase();
    }

    /// <summary>
    /// A record would print all its properties. The bare class name makes a readable row in a
    /// theory, and it is the very string that Named looks for.
    /// </summary>
    public override string ToString() => Banner.Name;
}

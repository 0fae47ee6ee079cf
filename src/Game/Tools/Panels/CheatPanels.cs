/*
 * Names the templates of the cheat tab's panels as strings. The panel classes register their Build
 * method under their own class name, so nameof yields the matching string here and a rename keeps
 * both in step.
 */
namespace Orbolo;

/// <summary>The panels of the second "Cheat" tab. Its list sorts them by their flags.</summary>
static class CheatPanels
{
    /// <summary>
    /// A new panel needs an entry here besides its Template method. The position in the array does
    /// not set the order on screen. "Guide" is a plain literal, so the compiler does not check it
    /// against any type.
    /// </summary>
    public static readonly string[] Names =
    [
        nameof(CommonCheatElement),
        nameof(LevelCheatElement),
        nameof(ItemCheatElement),
        nameof(ToTheMoonCheatElement),
        nameof(SeasonpassCheatElement),
        nameof(PiggyBankCheatElement),
        nameof(CoinDashCheatElement),
        nameof(GemDigCheatElement),
        nameof(LuckyBoxCheatElement),
        nameof(CarnivalMidwayCheatElement),
        nameof(CollectEventCheatElement),
        nameof(TidyMartCheatElement),
        nameof(QuestCheatElement),
        nameof(WeeklyDerbyCheatElement),
        nameof(ShowdownLiveCheatElement),
        nameof(MoonlitHarvestCheatElement),
        nameof(BlastMineCheatElement),
        nameof(WipeUpCheatElement),
        nameof(LiveOpsCheatElement),
        nameof(LuckyDrawCheatElement),
        nameof(BundleTestCheatElement),
        nameof(BubbleRecyclerCheatElement),
        nameof(MergeCheatElement),
        nameof(BandChestCheatElement),
        nameof(TeamBattleCheatElement),
        nameof(CollectionCheatElement),
        nameof(AncientPulseCheatElement),
        nameof(AncientPulseVfxCheatElement),
        "Guide",
    ];
}

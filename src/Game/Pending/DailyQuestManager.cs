/*
 * Stands in the place of the daily quests while none run. Progress, sync and seeding calls report
 * success and store nothing, and the yes-or-no questions answer false.
 */
namespace Orbolo;

/// <summary>There are no quests today.</summary>
public class DailyQuestManager : Singleton<DailyQuestManager>
{
    public static ZelqResult UpdateProgress(DailyQuestType type, int amount, string itemParam, bool saveImmediately) => ZelqResult.Success;
    public static ZelqResult SyncStageProgress(DailyQuestType type, int clearedStageCount, bool saveImmediately, bool suppressFloat) => ZelqResult.Success;
    public static ZelqResult UpdateClearLevelCount() => ZelqResult.Success;

    /// <summary>
    /// The save isn't read, so null and a filled one get the same answer.
    /// </summary>
    public static bool HasUnclaimedRewards(DailyQuestSaveData? saveData) => false;
    public static ZelqResult Init() => ZelqResult.Success;
    public static ZelqResult TrySeedEventBaseline(int gemDigClearedStage, int tidyMartClearedStage, int collectStep, DailyQuestType collectType) => ZelqResult.Success;
    public static void OnWalletCoinChanged(InventoryItem item, int change) { }

    public static void SetSuppressCoinFloatAutoShow(bool isSuppressed)
    {
    }
    /// <summary>
    /// An empty JSON object rather than an empty string, so that a reader can still parse it.
    /// </summary>
    public static string LoadForSync() => "{}";
    public static ZelqResult ClearForSync() => ZelqResult.Success;
    public static ZelqResult SaveFromSync(string json) => ZelqResult.Success;

    public bool CanOpenMainPopup => false;
    public bool SettleSeasonOnEntry() => false;
    public void LogJoinIfNew() { }
    /// <summary>
    /// Says Journey though no season runs, so the answer alone is no sign of an active one.
    /// </summary>
    public static DailyQuestSeasonType GetActiveSeasonType() => DailyQuestSeasonType.Journey;
    public static bool IsSeasonFullyClaimed() => false;
}

/// <summary>
/// The numbers are written out, so a member can be moved without changing its value.
/// </summary>
public enum DailyQuestType
{
    PopBubble = 0,
    DropBubble = 1,
    ClearHardLevel = 2,
    ClearFirstTry = 3,
    CollectOrangeBubble = 4,
    CollectSpark = 5,
    GemDigStage = 6,
    TidyMartStage = 7,
    EarnCoin = 8,
    UseBooster = 9,
}

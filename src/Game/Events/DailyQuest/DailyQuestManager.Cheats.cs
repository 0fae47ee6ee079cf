/*
 * Moves the live season record by hand. Adding progress takes the normal UpdateProgress path,
 * while the filling cheats write the progress directly and so raise no notice and send no
 * completion log.
 */
namespace Orbolo;

// For the developers' pad.
public static partial class DailyQuestManager
{
    public static void CheatAddProgress(int slotOrder, int amount)
    {
        // slotOrder is a position in the season's list, not a slotIndex. Other slots with the same
        // mission type can move too.
        if (GetActiveSeasonSO()?.slots.ElementAtOrDefault(slotOrder) is { } slot)
            UpdateProgress(slot.missionType, amount, slot.itemParameter ?? "", saveImmediately: true);
    }

    public static void CheatClearSlot(int slotOrder, int groupIndex)
    {
        CheatFillSlotToStage(GetActiveSeasonSO()?.slots.ElementAtOrDefault(slotOrder), groupIndex);
        ForceSave();
    }

    public static void CheatFillSlotToStage(DailyQuestSlotDef? slot, int groupIndex)
    {
        // Max keeps progress that is already past the target. Saving is left to the callers.
        if (slot?.stages.ElementAtOrDefault(groupIndex) is not null && FindSlotProgress(currentData?.slots, slot.slotIndex) is { } entry)
            entry.progress = Math.Max(entry.progress, GetStageTargetCount(slot, groupIndex));
    }

    public static void CheatClearStage(int groupIndex)
    {
        GetActiveSeasonSO()?.slots.ForEach(slot => CheatFillSlotToStage(slot, groupIndex));
        ForceSave();
    }

    public static void CheatResetAll()
    {
        currentData = CreateNewSeasonData();
        ClearPendingFloats();
        ForceSave();
    }

    public static void CheatToggleSlotLayout()
    {
        if (currentData is null)
            return;
        currentData.slotLayoutVersion = currentData.slotLayoutVersion == 1 ? 0 : 1;
        // Runs after the flip, because the layout version decides which table GetActiveSeasonSO
        // returns.
        NormalizeData(currentData, GetActiveSeasonSO());
        ForceSave();
    }

    public static void CheatResetTutorial(DailyQuestSeasonType seasonType)
    {
        if (currentData is null)
            return;
        TutorialFlag(currentData, seasonType) = false;
        ForceSave();
    }
}

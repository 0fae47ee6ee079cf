/*
 * Keeps the season record in memory as currentData and mirrors it as JSON in Preferences under
 * SAVE_KEY. Init flushes a requested save, reads the text, settles a changed season and only then
 * sets isInitialized, on which opening the main popup depends. Changes are saved at once through
 * SaveData or bundled through RequestSaveData, with an upload where asked for. The ForSync methods
 * hand out, replace or wipe the same record. Parsed text passes through NormalizeData, which fits
 * its lists to the season's asset.
 */
using static Orbolo.DailyQuestConstants;

namespace Orbolo;

/// <summary>The daily quests: five missions in four stages, whose tokens lead to three chests. Here is the record of the season.</summary>
public static partial class DailyQuestManager
{
    const int SAVE_DELAY_MILLISECONDS = 1000;
    const string ShownMainPopupKey = "SHOWN_DAILYQUEST_MAINPOPUP";

    static DailyQuestSaveData? currentData;
    static bool isInitialized;
    /// <summary>
    /// Non-null from RequestSaveData until CancelDelayedSave, even after the delayed write has run.
    /// </summary>
    static CancellationTokenSource? saveDataCts;

    public static bool IsInitialized => isInitialized;

    /// <summary>
    /// Setting it doesn't flush: MarkMainPopupShown calls Preferences.Save itself, while
    /// CreateNewSeasonData leaves that to a later save.
    /// </summary>
    public static bool ShownDailyQuestMainPopup
    {
        get => Preferences.GetInt(ShownMainPopupKey) == 1;
        set => Preferences.SetInt(ShownMainPopupKey, value ? 1 : 0);
    }

    public static string GetCurrentSeasonIconTemplate => QuestIconTemplate[GetCurrentSeasonType()];

    public static string GetActiveSeasonIconTemplate => QuestIconTemplate[GetActiveSeasonType()];

    /// <summary>Runs on every entry into the lobby, and reads the record anew.</summary>
    public static ZelqResult Init()
    {
        if (!IsAvailableLevel())
        {
            isInitialized = false;
            return ZelqResult.Success;
        }
        DeleteLegacyKeys();
        // LoadData replaces the record with the stored text, so changes made in memory since the
        // request must be written first.
        if (saveDataCts is not null)
            ForceSave();
        LoadData();
        SettleIfSeasonChanged();
        isInitialized = true;
        SetSeasonTimer();
        DailyQuestThemeHandler.EnsureThemeLoaded();
        return ZelqResult.Success;
    }

    public static ZelqResult LoadData()
    {
        var text = Preferences.GetText(SAVE_KEY);
        DailyQuestSaveData? saved;
        try
        {
            saved = Parse(text);
        }
        catch (Newtonsoft.Json.JsonException error)
        {
            DebugWrapper.LogError(error.ToString());
            // A record already in memory outlives unreadable text. Saving then puts readable text
            // in its place, without uploading it.
            currentData ??= CreateNewSeasonData();
            SaveData(upload: false);
            return ZelqResult.Failure;
        }
        currentData = saved ?? CreateNewSeasonData();
        return ZelqResult.Success;
    }

    /// <summary>
    /// Also resets the popup flag, so a new season counts as not yet shown. Tutorial flags carry
    /// over from the record in memory; without one, both begin as false.
    /// </summary>
    public static DailyQuestSaveData CreateNewSeasonData()
    {
        var now = DateTimeWrapper.NowUtc;
        var eventId = DailyQuestLiveOpsConfig.CurrentEventId(now);
        DailyQuestSaveData record = new()
        {
            seasonKey = BuildSeasonKey(),
            liveOpsRewards = LiveOpsRewardConfig.Capture(eventId),
            liveOpsGoals = LiveOpsGoalConfig.Capture(eventId),
            slotLayoutVersion = DailyQuestLiveOpsConfig.SlotLayoutVersion(now),
            lastCoinCount = Wallet.GetItemCount(Common.ITEM_COIN),
            didShowTutorialJourney = currentData?.didShowTutorialJourney == true,
            didShowTutorialRush = currentData?.didShowTutorialRush == true,
        };
        ShownDailyQuestMainPopup = false;
        NormalizeData(record, GetSeasonSOByData(record));
        return record;
    }

    /// <summary>Gives the record one entry for each slot, stage and milestone of the season.</summary>
    public static void NormalizeData(DailyQuestSaveData? record, DailyQuestSeasonSO? asset)
    {
        if (record is null || asset is null)
            return;
        // Progress is matched by slotIndex, not by position, and a slot that the asset lacks is
        // dropped. The lambda still sees the old list, because the assignment happens after
        // ConvertAll ends.
        record.slots = asset.slots.ConvertAll(slot =>
        {
            var old = FindSlotProgress(record.slots, slot.slotIndex);
            return new DailyQuestSlotProgress
            {
                slotIndex = slot.slotIndex, progress = old?.progress ?? 0, claimed = Resized(old?.claimed, slot.stages.Count),
            };
        });
        record.milestoneClaimed = Resized(record.milestoneClaimed, asset.milestones.Count);

        // Cuts, or pads with false: [true, false] for four stages becomes [true, false, false,
        // false].
        static List<bool> Resized(List<bool>? flags, int count) => [.. Enumerable.Range(0, count).Select(i => IsSet(flags, i))];
    }

    public static DailyQuestSlotProgress? FindSlotProgress(List<DailyQuestSlotProgress>? slots, int slotIndex) =>
        slots?.Find(entry => entry?.slotIndex == slotIndex);

    public static DailyQuestSaveData? GetSaveData() => currentData;

    public static int GetSlotProgress(int slotIndex) => FindSlotProgress(currentData?.slots, slotIndex)?.progress ?? 0;

    public static ZelqResult SaveData(bool upload)
    {
        // Without a record the upload is skipped too, and the result is still Success.
        if (currentData is null)
            return ZelqResult.Success;
        KeepRecord();
        Preferences.Save();
        if (upload)
            SorvanicWrapper.UploadClientData(SORVANIC_KEY);
        return ZelqResult.Success;
    }

    public static ZelqResult SaveDataImmediately(bool upload)
    {
        CancelDelayedSave();
        return SaveData(upload);
    }

    /// <summary>Many requests within a second end in one write. Whatever is saved before takes the record along.</summary>
    public static ZelqResult RequestSaveData()
    {
        KeepRecord();
        // Each request starts the wait again: requests at 0, 0.6 and 1.2 s lead to one write at
        // about 2.2 s.
        CancelDelayedSave();
        saveDataCts = new();
        SaveLaterAsync(saveDataCts.Token).Forget();
        return ZelqResult.Success;
    }

    public static void ForceSave() => SaveDataImmediately(upload: true);

    /// <summary>
    /// The record in memory comes first, since it may hold changes that Preferences doesn't have
    /// yet.
    /// </summary>
    public static string LoadForSync() => currentData is null ? Preferences.GetText(SAVE_KEY) : Json.Fields.Write(currentData);

    public static ZelqResult SaveFromSync(string json)
    {
        // Empty text gives no record and leaves the current one in place.
        if (Parse(json) is not { } record)
            return ZelqResult.Success;
        currentData = record;
        return SaveDataImmediately(upload: false);
    }

    public static ZelqResult ClearForSync()
    {
        Preferences.Delete(SAVE_KEY);
        Preferences.Delete(PENDING_SETTLE_KEY);
        ClearSettledNotice();
        // While this is null, a delayed save that is still waiting has nothing to write.
        currentData = null;
        isInitialized = false;
        ClearPendingFloats();
        firstAchievedSeasonKey = firstAchievementShownSeasonKey = null;
        return ZelqResult.Success;
    }

    public static bool CanOpenMainPopup() => isInitialized && currentData is not null && IsAvailableLevel();

    public static bool ShouldForceShowMainPopup() =>
        CanOpenMainPopup() && !ShownDailyQuestMainPopup && ForcePopupManager.LevelSceneEnterCountToday > 1;

    public static void MarkMainPopupShown()
    {
        MarkFirstAchievementShown();
        if (currentData is null || ShownDailyQuestMainPopup)
            return;
        ShownDailyQuestMainPopup = true;
        Preferences.Save();
    }

    /// <summary>
    /// True without a record, so MarkTutorialSeen returns before it touches currentData.
    /// </summary>
    public static bool HasSeenTutorial(DailyQuestSeasonType seasonType) => currentData is null || TutorialFlag(currentData, seasonType);

    public static void MarkTutorialSeen(DailyQuestSeasonType seasonType)
    {
        if (HasSeenTutorial(seasonType))
            return;
        TutorialFlag(currentData!, seasonType) = true;
        ForceSave();
    }

    public static bool NeedsRedDot() =>
        CanOpenMainPopup() && (!ShownDailyQuestMainPopup || IsCurrentSeasonExpired() || HasPendingSettlement() || HasAnyClaimableReward());

    /// <summary>
    /// Returns a reference, so that MarkTutorialSeen can set the flag through the call.
    /// </summary>
    [NonTryCatchable]
    static ref bool TutorialFlag(DailyQuestSaveData record, DailyQuestSeasonType seasonType) =>
        ref seasonType == DailyQuestSeasonType.Rush ? ref record.didShowTutorialRush : ref record.didShowTutorialJourney;

    static bool IsSet(List<bool>? flags, int index) => flags?.ElementAtOrDefault(index) == true;

    [NonTryCatchable]
    static DailyQuestSaveData? Parse(string? json)
    {
        var record = string.IsNullOrEmpty(json) ? null : Json.Fields.Read<DailyQuestSaveData>(json);
        NormalizeData(record, GetSeasonSOByData(record));
        return record;
    }

    [SkipExecTimeCheck]
    static async Task SaveLaterAsync(CancellationToken token)
    {
        await Wait.UnscaledSeconds(SAVE_DELAY_MILLISECONDS / 1000f, token);
        // Writes the record as it stands after the wait, including changes made since the request.
        SaveData(upload: true);
    }

    static void KeepRecord()
    {
        if (currentData is not null)
            Preferences.SetText(SAVE_KEY, Json.Fields.Write(currentData));
    }

    static void CancelDelayedSave()
    {
        saveDataCts?.Cancel();
        saveDataCts?.Dispose();
        saveDataCts = null;
    }

    static void DeleteLegacyKeys()
    {
        // An app version that is too low or can't be parsed leaves the flag unset, so a later call
        // tries again.
        if (Preferences.GetInt(MIGRATION_FLAG_KEY) == 1
            || !Version.TryParse(AppInfo.Version, out var version) || version < Version.Parse(MIGRATION_TARGET_VERSION))
            return;
        foreach (var key in LegacyDeleteKeys)
            Preferences.Delete(key);
        Preferences.SetInt(MIGRATION_FLAG_KEY, 1);
        Preferences.Save();
    }
}

/*
 * Leads one ClearInfoData through its phases and keeps a copy on the device while the game is
 * paused. Making a logger first sends what an earlier run left behind. StartProcessWith then
 * registers it for pauses, the setters note details in the record, and FinishProcessWith sends the
 * record and unregisters. A pause saves the play and a return deletes the copy, so a copy that is
 * still there at the next making belongs to a play that never came back.
 */
using static ZelqModule.CommonLog.Sending.LogHelper;

namespace ZelqModule.CommonLog;

public enum ClearTimeStamp { PENDING = 0, PLAYING = 1, FINISHING = 2, DONE = 3 }

/// <summary>Follows one play of a level. A play that ended with the game is sent when the next one begins.</summary>
public sealed class ClearInfoLogger : ICommonLogger
{
    public ClearInfoLogger() => SendSavedLog();

    public ClearInfoData ClearInfoData { get; } = new();

    public ClearTimeStamp CurrentPhaseOn { get; private set; }

    /// <summary>
    /// True before the start as well, since PENDING isn't DONE.
    /// </summary>
    public bool IsProcessing => CurrentPhaseOn != ClearTimeStamp.DONE;

    public int StartProcessWith(int previousStar, bool isFirstTryLevel, int givenMove, ClearMissionInfo[]? startMissionInfos)
    {
        CurrentPhaseOn = ClearTimeStamp.PLAYING;
        // The session id has to be there before the play begins to spend items, because
        // TillowStage adds it to the stage name in the item records.
        TillowStage.Session = Guid.NewGuid().ToString();
        ClearInfoData.StartProcessWith(previousStar, isFirstTryLevel, givenMove, startMissionInfos);
        // Pauses reach this logger from here on. The sender's list takes duplicates, so a second
        // start without a finish would deliver each pause twice.
        return CommonLogEventSender.Register(this);
    }

    public int StartProcessWith(
        string levelInfo, int previousStar, bool isFirstTryLevel, int givenMove, ClearMissionInfo[]? startMissionInfos) =>
        StartProcessWith(previousStar, isFirstTryLevel, givenMove, startMissionInfos);

    public int SetFailReason(string text) => Note(main => main.failReason = text);

    /// <summary>
    /// Kept as text with two decimals, so 0.456 is recorded as "0.46".
    /// </summary>
    public int SetNarrowness(float narrowness) => Note(main => main.narrowness = narrowness.Text("0.00"));

    public int SetDynamicDifficulty(string text) => Note(main => main.dynamicDifficulty = text);

    public int SetPaidItemUsed(bool isUsed) => Note(main => main.isPaidItemUsed = isUsed ? 1 : 0);

    public int SetIsRetry(bool isRetry) => Note(main => main.isRetry = isRetry ? 1 : 0);

    public int AddUsedItem(string itemId) => Note(main => main.usedItems.Add(itemId));

    public int AddInventoryItem(string itemId) => Note(main => main.inventoryItems.Add(itemId));

    public int OnEarnMoveCount(int count) => Note(main => main.earnMoveCount += count);

    public int OnContinue() => Note(main => main.continueCount++);

    public int SendNarrowness(WinInfo winInfo, float narrowness)
    {
        SetNarrowness(narrowness);
        return ClearInfoData.SendNarrownessLog(winInfo);
    }

    public int PauseProcessWith(int currentStar, int leftMove, ClearMissionInfo[]? currentMissionInfos, int endScore)
    {
        // A play that is done has already sent its record; saving it now would send it again at
        // the next making of a logger.
        if (!IsProcessing)
            return ZelqConstants.Success;
        ClearInfoData.PauseProcessWith(currentStar, leftMove, currentMissionInfos, endScore);
        return ClearInfoDataSerializer.SaveLog(ClearInfoData);
    }

    public int FinishProcessWith(WinInfo winInfo, int currentStar, int leftMove, ClearMissionInfo[]? finishMissionInfos, int endScore)
    {
        CurrentPhaseOn = ClearTimeStamp.FINISHING;
        ClearInfoData.FinishProcessWith(winInfo, currentStar, leftMove, finishMissionInfos, endScore);
        ClearInfoData.SendLog();
        // DONE comes after the sending and makes later pause calls do nothing.
        CurrentPhaseOn = ClearTimeStamp.DONE;
        TillowStage.Session = null;
        return CommonLogEventSender.Unregister(this);
    }

    public void OnApplicationPause(bool isPaused)
    {
        if (!IsProcessing)
            return;
        if (!isPaused)
        {
            // The game came back and the play goes on in memory, so the saved copy must go or it
            // would be sent as a second play.
            ClearInfoDataSerializer.RemoveSavedLog();
            return;
        }
        ClearInfoData.PauseProcessWith();
        ClearInfoDataSerializer.SaveLog(ClearInfoData);
    }

    static void SendSavedLog()
    {
        if (!ClearInfoDataSerializer.HasSavedLog())
            return;
        Debugger.Verbose("SendSavedLog Start");
        if (ClearInfoDataSerializer.LoadSavedLog() is { } saved)
            saved.SendLog();
        else
            Debugger.Warning("SendSavedLog: Cannot Load!!!");
        // Runs after a failed load too, so that an unreadable copy isn't tried again with each new
        // logger.
        ClearInfoDataSerializer.RemoveSavedLog();
    }

    /// <summary>
    /// The setters share this way into Main. It doesn't look at the phase, so details can be noted
    /// before the start.
    /// </summary>
    int Note(Action<ClearInfoDataMain> change)
    {
        change(ClearInfoData.Main);
        return ZelqConstants.Success;
    }
}

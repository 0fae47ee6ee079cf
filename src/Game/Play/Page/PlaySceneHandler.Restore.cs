/*
 * Brings a saved level back in two passes. PrepareRestore puts the snapshot into two fields:
 * restoreContext serves the loading and ends with EndRestoreEntry, gameStartRestoreContext lasts
 * until ApplyRestoreAfterGameStart, which GameStart calls. The first pass returns the board, the
 * move count and the page's own fields; the second returns the fail prompt, the sparks, the event
 * counters and the super booster chance. Without a snapshot both fields are null and the level
 * starts in the ordinary way.
 */
using System.Globalization;

namespace Orbolo;

// Takes up a level where the last run of the program left it: while it loads, and once more after its start.
partial class PlaySceneHandler
{
    PlaySessionSnapshot? restoreContext, gameStartRestoreContext;

    /// <summary>It waited for the player to go on or give up.</summary>
    bool isRestoredFailFlow;
    bool restoredContinueWasFree;

    /// <summary>This visit of the page began so.</summary>
    bool isRestoredSession;

    public bool IsRestoringEntry => restoreContext is not null;

    public void PrepareRestore(object? paramValue)
    {
        // A null or a parameter of another type empties both fields, so a snapshot from an earlier
        // entry can't leak into this one.
        restoreContext = gameStartRestoreContext = paramValue as PlaySessionSnapshot;
        if (restoreContext is not { } snapshot)
            return;
        isRestoredSession = true;
        puzzleCtrl.RestoreContext = snapshot;
        ZelqLogger.Log(string.Create(CultureInfo.InvariantCulture,
            $"PlaySceneHandler.PrepareRestore::level={snapshot.levelNumber}/state={snapshot.lifecycle}"));
    }

    /// <summary>
    /// Reads restoreContext without a check, so it has to run after PrepareRestore found a snapshot
    /// and before EndRestoreEntry.
    /// </summary>
    public void RestoreDoubleTicketBuff() =>
        DoubleTicketBuffManager.Instance.ApplyRestored(restoreContext!.doubleTicketBuffActive, restoreContext.doubleTicketDeducted);

    public void ApplyRestoreAfterInit()
    {
        var snapshot = restoreContext!;
        puzzleCtrl.ApplyRestoredState(snapshot);
        // Shows the count that the restored puzzle holds, so it has to follow ApplyRestoredState.
        OnRemainCount(puzzleCtrl.remainCount);
        hasEarnedAddMove = snapshot.hasEarnedAddMove;
        firstContinuePopupLevel = snapshot.firstContinuePopupLevel;
        premiumPassBuyBonusContinueLevel = snapshot.premiumPassBuyBonusContinueLevel;
        ballChangeCount = snapshot.ballChangeCount;
        ZelqLogger.Log("[PlaySession] 복원 " + Describe(snapshot));
    }

    /// <summary>The first shot won't come again.</summary>
    public void RestoreFirstShootMark()
    {
        // A Prepared snapshot was taken before any shot, so its first shot is still to come and
        // will reach the events by itself.
        if (gameStartRestoreContext is not { lifecycle: PlaySessionLifecycle.InProgress or PlaySessionLifecycle.FailPending })
            return;
        var isHighestLevel = IsNewOrLeague;
        ShowdownLiveManager.Instance.OnFirstShoot(isHighestLevel);
        MoonlitHarvestManager.Instance.OnFirstShoot(isHighestLevel);
        WipeUpManager.Instance.OnFirstShoot(isHighestLevel);
    }

    public void EndRestoreEntry()
    {
        restoreContext = null;
        puzzleCtrl.RestoreContext = null;
    }

    public void ApplyRestoreAfterGameStart()
    {
        if (gameStartRestoreContext is not { } snapshot)
            return;
        try
        {
            RestoreFirstShootMark();
            RestoreFailPending(snapshot);
            puzzleCtrl.RestoreSparks();
            CollectEventManager.Instance.CollectCountInGame = snapshot.collectEventCountInGame;
            SeasonPassManager.Instance.ApplyRestored(snapshot.seasonPassCountInGame);
            SuperBoosterManager.Instance.ApplyRestored(snapshot.superBoosterRestoreChance);
            RefreshAddMoveAd(puzzleCtrl.remainCount);
            // Reached only if no step above has thrown out of the block; otherwise the attempts
            // stay counted.
            PlaySessionRestoreManager.ClearRestoreAttempts();
            SendRestoreLog();
            ZelqLogger.Log(string.Create(CultureInfo.InvariantCulture,
                $"[PlaySession] 복원(판시작 후) collect={snapshot.collectEventCountInGame} pass={snapshot.seasonPassCountInGame} "
                    + $"sbRestore={snapshot.superBoosterRestoreChance}"));
        }
        finally
        {
            // Dropped even after an exception. While it is set, CapturePage saves its counters in
            // place of the live ones, so keeping it would freeze them in later saves.
            gameStartRestoreContext = null;
        }
    }

    /// <summary>The moves had run out: the player is asked again whether to go on.</summary>
    public void RestoreFailPending(PlaySessionSnapshot snapshot)
    {
        if (snapshot.lifecycle != PlaySessionLifecycle.FailPending)
            return;
        // Both fields are set before the fail state is entered, and the flag is taken back if that
        // fails. Once gameStartRestoreContext is gone, CapturePage takes the free mark from here.
        isRestoredFailFlow = true;
        restoredContinueWasFree = snapshot.continueWasFree;
        if (puzzleCtrl.EnterFailPending().HasError())
        {
            isRestoredFailFlow = false;
            DebugWrapper.LogError("[PlaySession] FailPending 재현 실패 — 실패 펌프를 걸지 못했다");
        }
        else
            ZelqLogger.Log($"[PlaySession] 복원(실패대기) free={snapshot.continueWasFree}");
    }

    public void SendRestoreLog()
    {
        var grid = puzzleCtrl.grid;
        // The level's own butterfly count decides what is counted: butterflies still on the grid
        // if it has one or more, coloured bubbles otherwise.
        var missionsLeft = currentlevel!.butterflyCount >= 1
            ? grid.GetBubbles(BubbleType.Butterfly).Count
            : grid.GetRemainColorBubbleCount();
        PlaySessionLogger.SendRestore(
            currentlevel.levelNumber, (int)gameMode, grid.GetRemainCount(), missionsLeft,
            puzzleCtrl.remainCount, SuperBoosterManager.Instance.SuperBoosterGauge);
    }
}

/*
 * Saves the level in progress at its turning points. BeginPlaySession opens a session if the level
 * qualifies and stores the first snapshot, OnSessionCheckpoint and CapturePlaySession store later
 * ones, and EndPlaySession closes it. A snapshot has two halves, the board from
 * puzzleCtrl.CaptureInto and the values of page and events from CapturePage, and one object is
 * reused for them. At the first shot the halves are taken apart in time: OnFirstShot takes the
 * board, KeepFirstShot adds the rest and saves.
 */
using System.Globalization;

namespace Orbolo;

// Keeps the level in progress, so that it survives the end of the program.
partial class PlaySceneHandler
{
    /// <summary>Filled anew for every save.</summary>
    PlaySessionSnapshot? sessionSnapshot;

    /// <summary>While the first shot flies.</summary>
    PlaySessionSnapshot? boardAtFirstShot;

    /// <summary>Of the last save in this level.</summary>
    PlaySessionLifecycle sessionLifecycle;

    public void BeginPlaySession()
    {
        sessionLifecycle = PlaySessionLifecycle.None;
        Device.Outside.HoldsAnnouncements = true;
        // CapturePage prefers this snapshot to the live counters, so one left from an earlier
        // entry would put old numbers into the saves of a fresh level.
        if (!IsRestoringEntry)
            gameStartRestoreContext = null;
        if (PuzzleCtrl.isSolverRunning || isEdit)
        {
            LogSkip(PuzzleCtrl.isSolverRunning ? "솔버" : "에디터");
            PlaySessionRestoreManager.SuspendSession();
        }
        else if (CanCaptureSession())
        {
            // A restored level goes on under its old session id; a fresh one passes null.
            PlaySessionRestoreManager.BeginSession(restoreContext?.sessionId);
            // The lifecycle is written back as it was. With Prepared instead, a second restore
            // would skip both the first shot mark and the fail prompt.
            if (restoreContext is { } restored)
                CapturePlaySession(restored.lifecycle, "판시작(복구)");
            else
            {
                LevelNotes.Forget();
                CapturePlaySession(PlaySessionLifecycle.Prepared, "판시작");
            }
        }
        else
            PlaySessionRestoreManager.EndSession();
    }

    public bool CanCaptureSession()
    {
        if (currentlevel is null)
            return LogSkip("레벨 없음");
        return IsNewOrLeague
            || LogSkip(string.Create(CultureInfo.InvariantCulture,
                $"저장 대상 아님(이미 깬 레벨) lv={currentlevel.levelNumber}/highest={PlayerInfo.HighestClearedLevelNumber}"));
    }

    /// <summary>
    /// Returns false so that a caller can log the reason and refuse in one expression.
    /// </summary>
    public static bool LogSkip(string reason)
    {
        ZelqLogger.Log("[PlaySession] 저장하지 않음 — " + reason);
        return false;
    }

    /// <summary>Until a win is recorded, the turn before it stays on the disk: a kill during the clear show costs one shot.</summary>
    public void OnSessionCheckpoint(PlaySessionLifecycle lifecycle)
    {
        if (lifecycle != PlaySessionLifecycle.Completed)
            CapturePlaySession(lifecycle, "턴경계");
    }

    /// <param name="comingMoves">Moves that the player has, though the level doesn't count them yet.</param>
    public void CapturePlaySession(PlaySessionLifecycle lifecycle, string reason, int comingMoves = 0)
    {
        if (!PlaySessionRestoreManager.HasActiveSession)
            return;
        // On an error nothing is saved, and sessionLifecycle keeps the value of the last good
        // save. The half-filled object does no harm there, as the next capture fills it again.
        if (puzzleCtrl.CaptureInto(sessionSnapshot ??= new()).HasError())
            return;
        CapturePage(sessionSnapshot);
        // Raised in the snapshot only, not in the puzzle. With 0 moves left, 10 earned so far and
        // 5 coming, the save holds 5 left and 15 earned.
        sessionSnapshot.remainCount += comingMoves;
        sessionSnapshot.earnMoveCount += comingMoves;
        SavePlaySession(sessionSnapshot, lifecycle, reason);
    }

    [NonTryCatchable]
    void SavePlaySession(PlaySessionSnapshot snapshot, PlaySessionLifecycle lifecycle, string reason)
    {
        // A refused save leaves sessionLifecycle alone, since FlushPlaySession takes it as the
        // sign that this level has something saved.
        if (!PlaySessionRestoreManager.Save(snapshot, lifecycle))
            return;
        sessionLifecycle = lifecycle;
        ZelqLogger.Log($"[PlaySession] 저장({reason}) {Describe(snapshot)}");
    }

    /// <summary>Its turn may be long. Who ends the game meanwhile finds the board from before, with his bubble in the launcher.</summary>
    void OnFirstShot()
    {
        var isCaptured = PlaySessionRestoreManager.HasActiveSession && !puzzleCtrl.CaptureInto(sessionSnapshot ??= new()).HasError();
        // This is sessionSnapshot itself, not a copy: a CapturePlaySession before KeepFirstShot
        // would replace the board held here with a newer one.
        boardAtFirstShot = isCaptured ? sessionSnapshot : null;
        PlaySessionRestoreManager.IsNextSaveOlder = isCaptured;
    }

    /// <summary>The events have heard of the shot by now.</summary>
    void KeepFirstShot()
    {
        if (boardAtFirstShot is not { } snapshot)
            return;
        // Emptied before saving, so a second call finds nothing and can't save the old board over
        // a later turn.
        boardAtFirstShot = null;
        CapturePage(snapshot);
        SavePlaySession(snapshot, PlaySessionLifecycle.InProgress, "첫발사");
    }

    [NonTryCatchable]
    void CapturePage(PlaySessionSnapshot into)
    {
        into.originMissionBubble = originMissionBubble;
        into.hasEarnedAddMove = hasEarnedAddMove;
        into.firstContinuePopupLevel = firstContinuePopupLevel;
        into.premiumPassBuyBonusContinueLevel = premiumPassBuyBonusContinueLevel;
        into.ballChangeCount = ballChangeCount;
        into.doubleTicketBuffActive = DoubleTicketBuffManager.Instance.IsBuffActive;
        into.doubleTicketDeducted = DoubleTicketBuffManager.Instance.HasDeductedToken;
        into.earnMoveCount = earnedMoveTotal;
        into.isRetryAfterFail = isRetryEntry;
        into.coinContinueCount = coinContinueCount;
        into.rewardContinueCount = rewardContinueCount;
        into.isLeagueFirstTryEntry = isLeagueFirstTryEntry;
        // Hundredths of a second, cut to a whole number: a start at 20.0 and a present time of
        // 32.5 give 1250. PlurrinStart moves the start back by the same amount, so the sittings
        // add up.
        into.playTimeCentiseconds = (int)(((float)Time.Now - clearInfoPlayStart) * 100);

        // What the events have counted comes back only after the start of the game.
        var kept = gameStartRestoreContext;
        into.collectEventCountInGame = kept?.collectEventCountInGame ?? CollectEventManager.Instance.CollectCountInGame;
        into.seasonPassCountInGame = kept?.seasonPassCountInGame ?? SeasonPassManager.Instance.CollectCountInGame;
        into.superBoosterRestoreChance = kept?.superBoosterRestoreChance ?? SuperBoosterManager.Instance.HasProcessRestoreChance;
        // The first source that has a value wins: the snapshot still waiting, then
        // isOpenOfferFree, then the mark of a restored fail prompt, and last a fresh answer from
        // IsContinuePopupFree. A restored prompt thus keeps the terms it was saved with.
        into.continueWasFree = kept?.continueWasFree ?? isOpenOfferFree
            ?? (isRestoredFailFlow ? restoredContinueWasFree : IsContinuePopupFree());
    }

    public void FlushPlaySession()
    {
        // None means that nothing was saved yet in this level or that its session is over, so
        // there is nothing to flush.
        if (sessionLifecycle != PlaySessionLifecycle.None)
            PlaySessionRestoreManager.FlushLastSaved();
    }

    public void EndPlaySession()
    {
        // From here on a late FlushPlaySession does nothing.
        sessionLifecycle = PlaySessionLifecycle.None;
        Device.Outside.HoldsAnnouncements = false;
        PlaySessionRestoreManager.EndSession();
    }

    /// <summary>
    /// One line for the log, in the invariant culture so that it reads the same on every device. A
    /// play time of 1250 prints as pt=12.50, and a fire bubble without a beam as booster=F-.
    /// </summary>
    public static string Describe(PlaySessionSnapshot s) => string.Create(CultureInfo.InvariantCulture,
        $"rev={s.revision} {s.lifecycle} moves={s.remainCount}/used={s.usedMoveCount} "
        + $"score={s.score} star={s.star} pt={s.playTimeCentiseconds * 0.01:0.00} bubbles={s.bubbles.Count} "
        + $"combo={s.popCombo}/{s.boosterPopCombo}/{s.dropCount} booster={(s.hasFireBubble ? 'F' : '-')}{(s.hasBeamBubble ? 'B' : '-')} "
        + $"icons={s.seasonalIcons.Count} collect={s.collectEventCountInGame}/{s.seasonPassCountInGame} "
        + $"free={(s.continueWasFree ? 'O' : '-')} "
        + $"shooters={Describe(s.shooter)},{Describe(s.nextShooter)},{Describe(s.thirdShooter)}");

    public static string Describe(SnapshotShooter shooter) =>
        string.Create(CultureInfo.InvariantCulture, $"{shooter.bubbleType}:{shooter.color}");
}

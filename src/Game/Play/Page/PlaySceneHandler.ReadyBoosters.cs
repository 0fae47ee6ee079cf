/*
 * Finds the chosen boosters, settles who pays for them and brings them to the board.
 * TakeTripleSwap runs inside LoadLevel and pays at once. PlayReadyBooster waits for the board to
 * rest, then places the magic bomb and the water balloon or leaves them pending, and
 * OnReadyBoosterApplied takes them from the wallet once they are placed. IsUsedForNothing does not
 * only answer but also logs the use, so it may be asked just once for each use.
 */
namespace Orbolo;

// The boosters that the player took along.
partial class PlaySceneHandler
{
    const string Place = "playscene";
    const float LongestBoardMove = 5;

    /// <summary>
    /// Indexed by the number of a BoosterType, so the order here must match that enum.
    /// </summary>
    static readonly string[] readyBoosterIds = ["tripleswap", "magicbomb", "waterballoon"];

    /// <summary>
    /// The first cell with this type wins; null means that none was chosen.
    /// </summary>
    [NonTryCatchable]
    ReadyBooster.Choice? Selected(ReadyBooster.BoosterType type) =>
        readyBoosters.Select(cell => cell.Chosen).FirstOrDefault(choice => choice?.boosterType == type);

    /// <summary>The triple swap is paid when a level loads. A level that is taken up again has paid already.</summary>
    [NonTryCatchable]
    bool TakeTripleSwap(out bool isPaid)
    {
        isPaid = false;
        // isPaid stays false here, so LoadLevel neither notes nor reports a second payment.
        if (restoreContext is { } restored)
            return restored.isTripleSwap;
        if (isEdit || Selected(ReadyBooster.BoosterType.tripleswap) is not { } booster)
            return false;

        ZelqLogger.Log("Called LoadLevel isTripleSwapUsed true");
        // The swap is used but not paid: the answer is true while isPaid stays false.
        if (IsUsedForNothing(booster))
            return true;
        isPaid = Wallet.Use("tripleswap", 1);
        Wallet.Save();
        CountUse("tripleswap");
        return true;
    }

    /// <summary>Notes the use of one that costs nothing: an unlimited one, or a present.</summary>
    [NonTryCatchable]
    static bool IsUsedForNothing(ReadyBooster.Choice booster)
    {
        var id = readyBoosterIds[(int)booster.boosterType];
        // Unlimited is checked first, so a booster that is both unlimited and a present is logged
        // as unlimited only.
        if (booster.isInfinite)
        {
            new TillowTransactionLogger().SendLog(
                TillowStatus.USE, Place, "inf_" + id, 1, TillowContext.Instance?.GetInventoryItemByID(id)?.unitPrice
                    ?? 0, LocalTimerManager.GetInfiniteItemTimerMin(id));
            WinStreakLogger.RecordInfinityItemActivate("inf_" + id);
            return true;
        }
        if (!booster.isFreeBooster)
            return false;
        // A present is recorded as one gained and one used, which evens out.
        WinStreakLogger.RecordItemGain(id, 1);
        WinStreakLogger.RecordItemUsage(id, 1);
        return true;
    }

    [NonTryCatchable]
    void NotePresents()
    {
        // Needs a running session, which is why LoadLevel calls this after BeginPlaySession.
        if (!PlaySessionRestoreManager.HasActiveSession)
            return;
        foreach (var booster in readyBoosters.Select(static cell => cell.Chosen))
            if (booster is { isFreeBooster: true })
                PlaySessionRestoreManager.NotePresent(readyBoosterIds[(int)booster.boosterType]);
    }

    [NonTryCatchable]
    static void CountUse(string id)
    {
        TillowLogger.InventoryLog(TillowStatus.USE, Place, id, 1);
        WinStreakLogger.RecordItemUsage(id, 1);
        ActionEventManager.AddValue("AEO_USE_ITEM", 1);
    }

    /// <summary>Puts the magic bomb and the water balloon on the board, and shows the triple swap.</summary>
    public async Task<ZelqResult> PlayReadyBooster()
    {
        // In the editor the boosters are played only if its own switch asks for them.
        if (isEdit && !isEditReadyBooster)
            return ZelqResult.Success;
        await WaitForBoard();

        var magicBomb = Selected(ReadyBooster.BoosterType.magicbomb);
        var waterBalloon = Selected(ReadyBooster.BoosterType.waterballoon);
        // Asked before the placing, because a free use is logged by the question itself. The
        // answers travel along until OnReadyBoosterApplied.
        var paysMagicBomb = IsToPay(magicBomb, "Called PlayReadyBooster isReadyMagicBomb true");
        var paysWaterBalloon = IsToPay(waterBalloon, "Called PlayReadyBooster isReadyWaterBalloon true");
        // Started but not awaited yet, so the animation runs while the other boosters are placed.
        // The method still returns only when both are done.
        var tripleSwap = Selected(ReadyBooster.BoosterType.tripleswap) is null ? null : puzzleCtrl.ShowTripleSwapAnimation();

        var result = await PlaceReadyBoosters(magicBomb is not null, waterBalloon is not null, paysMagicBomb, paysWaterBalloon);
        if (tripleSwap is not null)
            await tripleSwap;
        return result;
    }

    /// <summary>
    /// Waits for the board frame by frame, but no longer than LongestBoardMove. After that the
    /// movement is cut off and the boosters are placed all the same, so a stuck tween cannot hold
    /// up the level.
    /// </summary>
    [NonTryCatchable]
    async Task WaitForBoard()
    {
        var end = Time.Now + LongestBoardMove;
        while (!puzzleCtrl.IsBoardMoveEnd)
        {
            if (Time.Now >= end)
            {
                DebugWrapper.LogError(
                    "PlaySceneHandler.PlayReadyBooster::TimeOutException occured while wait until puzzleCtrl.IsBoardMoveEnd");
                puzzleCtrl.ForceClearBoardTween();
                return;
            }
            await Wait.NextFrame(Alive);
        }
    }

    [NonTryCatchable]
    static bool IsToPay(ReadyBooster.Choice? booster, string log)
    {
        if (booster is null)
            return false;
        ZelqLogger.Log(log);
        return !IsUsedForNothing(booster);
    }

    [NonTryCatchable]
    async Task<ZelqResult> PlaceReadyBoosters(bool isMagicBomb, bool isWaterBalloon, bool paysMagicBomb, bool paysWaterBalloon)
    {
        var count = (isMagicBomb ? 1 : 0) + (isWaterBalloon ? 1 : 0);
        if (count == 0)
            return ZelqResult.Success;
        // Room is asked for all of them together: if it is refused for 2, both become pending and
        // neither is placed alone.
        if (puzzleCtrl.CanReadyBooster(count, out var bottom, out var others))
            return await puzzleCtrl.ShowReadyBooster(isMagicBomb, isWaterBalloon, bottom!, others!, paysMagicBomb, paysWaterBalloon);
        // They come to the board as soon as it has room.
        puzzleCtrl.SetPendingReadyBooster(isMagicBomb, isWaterBalloon, paysMagicBomb, paysWaterBalloon);
        return ZelqResult.Success;
    }

    /// <summary>They stand on the board, and are paid only now.</summary>
    public void OnReadyBoosterApplied(bool isMagicBomb, bool isWaterBalloon, bool consumeMagicBomb, bool consumeWaterBalloon)
    {
        if (isMagicBomb)
            ReportGameStatsBoosterUsed("magicbomb", ConsumePlacedReadyBooster("magicbomb", consumeMagicBomb));
        if (isWaterBalloon)
            ReportGameStatsBoosterUsed("waterballoon", ConsumePlacedReadyBooster("waterballoon", consumeWaterBalloon));
    }

    /// <summary>
    /// True only if an item really left the wallet; free boosters come with shouldConsume false and
    /// answer false.
    /// </summary>
    public bool ConsumePlacedReadyBooster(string itemId, bool shouldConsume)
    {
        if (!shouldConsume)
            return false;
        // Held to the end of the method, so it spans the payment, the save and the session note.
        using var step = Preferences.Together();
        var before = Wallet.GetItemCount(itemId);
        // The wallet's answer is checked against the count. With 3 before, 2 after is a payment;
        // still 3 is logged as an error and nothing is noted.
        if (!Wallet.Use(itemId, 1) || Wallet.GetItemCount(itemId) >= before)
        {
            DebugWrapper.LogError("Ready booster inventory was not consumed: " + itemId);
            return false;
        }
        // A failed save is only logged, since the item has already been taken from the count.
        if (!Wallet.Save(false))
            DebugWrapper.LogError("Failed to save ready booster inventory: " + itemId);
        PlaySessionRestoreManager.Note(itemId);
        CountUse(itemId);
        return true;
    }

    /// <summary>A triple swap that was chosen after the level had loaded.</summary>
    public ZelqResult PrepareReadyBoosters()
    {
        if (Selected(ReadyBooster.BoosterType.tripleswap) is null)
            return ZelqResult.Success;
        // Remembered so that the use is reported only when this very call switched the swap on; a
        // repeated call reports nothing.
        var hadTripleSwap = puzzleCtrl.isTripleSwap;
        if (!puzzleCtrl.PrepareTripleSwap().HasError() && !hadTripleSwap && puzzleCtrl.isTripleSwap)
            ReportGameStatsBoosterUsed("tripleswap", isPaid: false);
        return ZelqResult.Success;
    }

    /// <summary>Only unlimited ones stay chosen.</summary>
    public ZelqResult ResetReadyBooster()
    {
        foreach (var booster in readyBoosters)
            booster.RefreshSelectedByInfinite();
        return ZelqResult.Success;
    }
}

/*
 * Takes a lost level further once the player has accepted an offer. ContinueGame books the
 * continue and passes the offer to TakeOffer, where the reason decides the log name and how the
 * offer splits into moves and items. ContinueAsync then hands out the moves or boosters, sets the
 * board going and keeps the session. Moves of a bundle come through the callback
 * GrantMovesOfBundle instead of a direct call. What the player gains has to be followed by
 * KeepContinue, or a restored session would lack it.
 */
namespace Orbolo;

// Going on after the moves ran out.
partial class PlaySceneHandler
{
    const string BundleReason = "BUYDONTGIVEUP";

    /// <summary>The player earned moves from a video in this level.</summary>
    bool hasEarnedAddMove;

    /// <summary>A free continue was offered; all further ones of this try count one less.</summary>
    bool firstContinuePopupLevel;

    /// <summary>One continue came with the premium pass.</summary>
    bool premiumPassBuyBonusContinueLevel;

    int coinContinueCount, rewardContinueCount;

    public ZelqResult ContinueGame(ContinuePopupHandler.ContinuePopupResultParam continueResult)
    {
        ZelqLogger.Log($"PlaySceneHandler.ContinueGame::continueResult={continueResult}");
        ActionEventManager.AddValue("AEO_CONT", 1);
        puzzleCtrl.ClearShooter();
        // BookFail counts a failed try while this is 0, so raising it here keeps the next fail of
        // the same try from being counted again.
        puzzleCtrl.tryCount++;
        RecordWinStreakContinue(continueResult);
        AnalyticsHelper.LogEvent("tos_continue_clicked", ANALYTICS_TYPE.APPSFLYER,
            new Dictionary<string, string> { ["tos_continue_clicked"] = "1" });
        // Coins count for the two events on a level not cleared before, or on any level once the
        // player has reached the last one.
        if ((currentlevel!.levelNumber > PlayerInfo.HighestClearedLevelNumber || PlayerInfo.IsMaxLevel) && continueResult.UsedCoin != 0)
        {
            ToTheMoonManager.Instance.UpdateToTheMoonDataContinue(continueResult.UsedCoin);
            CarnivalMidwayManager.Instance.UpdateUsedCoin(continueResult.UsedCoin);
        }
        TakeOffer(continueResult);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void TakeOffer(ContinuePopupHandler.ContinuePopupResultParam offer)
    {
        var moves = offer.AddMove;
        var txId = offer.TXId;
        switch (offer.Reason)
        {
            case "ADDFIVEMOVE_FREE":
                Go("continue_free", moves);
                break;
            case "ADDFIVEMOVE":
                Go("continue_1", moves);
                break;
            case "ADDFIVEMOVE_BOMB":
                // One of the offered moves comes as an item instead: an AddMove of 6 gives 5 moves
                // here and one item below.
                Go("continue_2", moves - 1);
                AddItems(1, "continue_2");
                break;
            case "ADDFIVEMOVE_BOMB_BEAM":
                Go("continue_3", moves - 2);
                AddItems(2, "continue_3");
                break;
            case "ADDFIVEMOVE_BUYPREMIUMPASS":
                premiumPassBuyBonusContinueLevel = true;
                ContinueAsync(moves, withReadyBooster: true).Forget();
                Log(TillowStatus.USE, "continue_1", txId);
                break;
            // The pattern splits off the last character: "BUYDONTGIVEUP2" gives the start
            // "BUYDONTGIVEUP" and the number '2', logged as "iap_dontgiveup2". Just one character
            // may follow the prefix; with "12" the start would end in 1, and the offer would fall
            // to the default.
            case [.. var start, var number] when start == BundleReason:
                Go("iap_dontgiveup" + number, moves, isBuyBundle: true);
                break;
            default:
                // Reasons without a case of their own land here, ADDMOVE_WATCH among them. The log
                // gets a fresh id instead of the offer's, and no EARN entry.
                puzzleCtrl.levelInfo = LevelPath;
                ContinueAsync(moves, withReadyBooster: false).Forget();
                Log(TillowStatus.USE, "continue_1", Guid.NewGuid().ToString());
                break;
        }

        void Go(string where, int addMoveCount, bool isBuyBundle = false)
        {
            Log(TillowStatus.EARN, where, txId);
            ContinueAsync(addMoveCount, withReadyBooster: false, isBuyBundle).Forget();
            Log(TillowStatus.USE, where, txId);
        }

        // The level has just been kept without them.
        void AddItems(int count, string where)
        {
            puzzleCtrl.ContinueAddItem(count, txId, where, isSuperBooster);
            KeepContinue();
        }

        // The log always counts what the offer said, items included.
        void Log(TillowStatus status, string where, string id) =>
            LogHelper.SendCustomContinue(id, status, where, "move", moves, LevelPath, isInst: true);
    }

    public void RecordWinStreakContinue(ContinuePopupHandler.ContinuePopupResultParam result)
    {
        if (result.UsedCoin > 0)
            coinContinueCount++;
        else if (result.Reason == "ADDMOVE_WATCH")
            rewardContinueCount++;
    }

    /// <summary>Without a bundle and boosters everything has happened when this call returns.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> ContinueAsync(int addMoveCount, bool withReadyBooster, bool isBuyBundle = false)
    {
        // FailAsync stopped the music before the offer was shown.
        Director.BGMSetting();
        if (isBuyBundle)
        {
            ContinueAnimationByBundle(addMoveCount);
            KeepContinue(addMoveCount); // they are paid, and still fly
            await PlayWelcomeBack(buyBundle: true);
        }
        else
        {
            puzzleCtrl.AddMove(addMoveCount, isContinue: true);
            RecordEarnMove(addMoveCount);
            clearInfoLogger?.OnContinue();
        }
        if (withReadyBooster)
        {
            // Kept before the boosters play, because that is awaited and the app may be closed
            // meanwhile.
            KeepContinue();
            ResetReadyBooster();
            PrepareReadyBoosters();
            await PlayReadyBooster();
        }
        puzzleCtrl.ContinueGame();
        KeepContinue();
        return ZelqResult.Success;
    }

    /// <summary>
    /// comingMoves are moves the player has a right to but the board doesn't hold yet; leave it at
    /// 0 once AddMove has run, or they would be stated twice.
    /// </summary>
    [NonTryCatchable]
    void KeepContinue(int comingMoves = 0) =>
        CapturePlaySession(PlaySessionRestore.PlaySessionLifecycle.InProgress, "이어하기", comingMoves);

    public ZelqResult ContinueAnimationByBundle(int addMoves) =>
        CreateWelcomeBonus().Initialize(aniRemainCount, remainCount, null, GrantMovesOfBundle,
            new(WelcomeBonus.MoveBonusType.BuyBundleWithMove, addMoves));

    void GrantMovesOfBundle(int count)
    {
        puzzleCtrl.AddMove(count, isContinue: true);
        // Other modes get the moves, but no entry in the total or in the clear log.
        if (gameMode != GameMode.Normal)
            return;
        earnedMoveTotal += count;
        clearInfoLogger?.OnEarnMoveCount(count);
        clearInfoLogger?.OnContinue();
    }
}

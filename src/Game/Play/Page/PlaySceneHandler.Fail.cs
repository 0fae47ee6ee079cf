namespace Orbolo;

// Out of moves.
partial class PlaySceneHandler
{
    const float SettleSeconds = 0.7f, LongestButterflyFlight = 5;

    /// <summary>Whether the offer that stands open is the free one. The level may be saved after it has used up that right.</summary>
    bool? isOpenOfferFree;

    /// <summary>What was paid for in the offer that still stands open.</summary>
    ContinuePopupHandler.ContinuePopupResultParam? paidContinue;

    public void OnFail() => FailAsync().Forget();

    [SkipExecTimeCheck]
    async Task<ZelqResult> FailAsync()
    {
        ZelqLogger.Log("PlaySceneHandler.OnFail");
        await Wait.Seconds(SettleSeconds, Alive);
        var end = Time.Unscaled + LongestButterflyFlight;
        while (puzzleCtrl.IsButterflyAnimationPending && Time.Unscaled < end)
            await Wait.NextFrame(Alive);
        SoundWrapper.StopBGM();
        if (!isRestoredFailFlow)
            BookFail();
        return ShowContinuePopup();
    }

    /// <summary>A try counts once as failed, however often it goes on.</summary>
    [NonTryCatchable]
    void BookFail()
    {
        if (puzzleCtrl.tryCount == 0)
            UserLevelData.AddReTryCount(currentlevel!.levelNumber);
        if (UpdatesDifficulty && !DefersDifficultyFail)
            DynamicDifficultyManager.UpdateOnLevelFail(currentlevel!);
        ReduceWelcomeBonus();
    }

    /// <summary>With the super booster a normal level gets easier only when the try is over.</summary>
    public bool DefersDifficultyFail => isSuperBooster && currentlevel!.difficultyType < Common.DifficultyType.Hard;

    public void ApplyDeferredDifficultyFail(bool hadMoveOut)
    {
        if (hadMoveOut && DefersDifficultyFail && UpdatesDifficulty)
            DynamicDifficultyManager.UpdateOnLevelFail(currentlevel!);
    }

    public ZelqResult ShowContinuePopup()
    {
        ZelqLogger.Log("PlaySceneHandler.ShowContinuePopup");
        if (PuzzleCtrl.isSolverRunning)
            return NoContinue();

        clearInfoLogger?.SendNarrowness(WinInfo.FAIL, GetNarrowness(WinInfo.FAIL));
        var tryCount = puzzleCtrl.tryCount;
        if (IsContinueFree())
        {
            firstContinuePopupLevel = true;
            tryCount--;
        }
        if (premiumPassBuyBonusContinueLevel)
            tryCount--;
        var wasRestored = isRestoredFailFlow;
        isRestoredFailFlow = false;
        isOpenOfferFree = wasRestored ? restoredContinueWasFree : IsContinuePopupFree();

        var offer = new ContinuePopupHandler.Parameter(
            currentlevel!, tryCount, originMissionBubble, puzzleCtrl.grid.GetRemainColorBubbleCount(),
            LevelPath, gameMode, wasRestored, restoredContinueWasFree);
        overlayHandler.topMissionUI.SetActive(false); // the coins stand over it
        return Scene.ShowPopup("ContinuePopup", offer, OnCloseContinuePopup);
    }

    [NonTryCatchable]
    bool IsContinueFree() => firstContinuePopupLevel || (isRestoredFailFlow ? restoredContinueWasFree : IsContinuePopupFree());

    public static bool IsContinuePopupFree() => ContinueBannerHelper.IsFreeContinueBanner();

    void OnCloseContinuePopup(object? result)
    {
        isOpenOfferFree = null;
        paidContinue = null;
        overlayHandler.topMissionUI.SetActive(true);
        if (result is ContinuePopupHandler.ContinuePopupResultParam { Reason: not "STOP" } taken)
        {
            ContinueGame(taken);
            return;
        }
        ConnectionStepLogHelper.SendFailLevel(currentlevel!.levelNumber);
        NoContinue(WinInfo.FAIL, isRetryAfterFail: true);
    }

    /// <summary>The level gets it when the offer has closed, or when the window is closed before.</summary>
    internal void NotePaidContinue(ContinuePopupHandler.ContinuePopupResultParam paid)
    {
        paidContinue = paid;
        // A kill finds the moves in the kept level. Coins come back instead.
        if (paid.UsedCoin == 0)
            KeepContinue(paid.AddMove);
    }

    /// <summary>Near the end of the moves a video is offered for more, when it is worth it.</summary>
    public void RefreshAddMoveAd(int count)
    {
        if (count == 0)
            overlayHandler.HideAddMove();
        if (count is < 1 or > 4 || !IsMuchLeft() || hasEarnedAddMove || !MayShowAds()
            || Preferences.GetInt("PromotionGuidelines_ContinueVideoGuide_LastLevelContinueWithCoin", -1) == currentlevel!.levelNumber)
            return;
        overlayHandler.ShowAddMove(remainCount.transform.Position.Y, puzzleCtrl.IsRecyclerActive && puzzleCtrl.RecyclerView != null);
    }

    [NonTryCatchable]
    bool IsMuchLeft()
    {
        var level = currentlevel!;
        var (left, all) = level.butterflyCount >= 1
            ? (puzzleCtrl.grid.GetBubbles(BubbleType.Butterfly).Count, level.butterflyCount)
            : (puzzleCtrl.grid.GetRemainColorBubbleCount(), level.bubbles.Count);
        return left / (float)all >= 0.25f;
    }

    [NonTryCatchable]
    static bool MayShowAds() =>
        RewardVideoAd.HasReachedUnlockAdLevel && !PlayerInfo.IsRichAtLeast(new("25.0828.00"))
            && (Define.IsEngineEditor || RewardVideoAd.IsPossibleToShowVideo(isContinueVideo: false));
}

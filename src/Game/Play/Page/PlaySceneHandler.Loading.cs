using System.Globalization;

namespace Orbolo;

// From a level's record to its board.
partial class PlaySceneHandler
{
    public ZelqResult Init(bool isFreeBooster, Data.Level level)
    {
        currentlevel = level;
        LoadLevel(isFreeBooster, isRetry: false, isRetryAfterFail: false);
        SetBoardPivot();
        ShowLevelMoves();
        return ChangeStyles(gameMode <= GameMode.League ? level.difficultyType : Common.DifficultyType.Normal);
    }

    void ShowLevelMoves()
    {
        var moves = currentlevel!.boardCondition.moveCount;
        remainCount.Text = (gameMode == GameMode.League ? PuzzleCtrl.GetLeagueTotalMoveCount(moves) : moves).ToString(CultureInfo.InvariantCulture);
    }

    public bool LoadLevel(bool isFreeBooster, bool isRetry, bool isRetryAfterFail)
    {
        isFreeBoosterLevel = isFreeBooster;
        Director.BGMSetting();
        foreach (var id in (string[])["fire", "beam", "lightning", "rainbow"])
            overlayHandler.GetItemButtonByItemId(id).SetSprite(id);
        overlayHandler.GetItemButtonByItemId("beam").SetFillSprite("btn_booster_bomb");
        var isLoaded = puzzleCtrl.LoadLevel(currentlevel, isFreeBooster, isTripleSwap: false, gameMode, _isInstant, isRetry, 1);
        moveLeftText.gameObject.SetActive(false);
        bombAnimator.gameObject.SetActive(false);
        beamShotAnimator.Live()?.gameObject.SetActive(false);
        clearAnimator.gameObject.SetActive(false);
        firework.SetActive(false);
        overlayHandler.OnLoadLevel();
        CheckUnlockItem();
        SetItemActive();
        return isLoaded;
    }

    public void OnPuzzleReady() => ShowStartPopupsAndStartGame().Forget();

    public async Task<ZelqResult> ShowStartPopupsAndStartGame()
    {
        await Scene.QueueAsync("ReadyRibbonPopup", null);
        return GameStart();
    }

    public ZelqResult GameStart()
    {
        puzzleCtrl.GameStart();
        return ZelqResult.Success;
    }
}

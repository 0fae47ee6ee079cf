namespace Orbolo;

// Out of moves.
partial class PlaySceneHandler
{
    public void OnFail() => FailAsync().Forget();

    async Task<ZelqResult> FailAsync()
    {
        await Wait.Seconds(0.7f, Alive);
        SoundWrapper.StopBGM();
        return NoContinue();
    }

    public ZelqResult NoContinue()
    {
        puzzleCtrl.State = GAMESTATE.OVER;
        SoundWrapper.Play("play_fail");
        return Scene.ShowPopup("FailPopup", currentlevel, result =>
        {
            if (result is Dictionary<string, object> map && map.GetValueOrDefault("failResult") is FAILPOPUP_RESULT.RETRY)
                RePlay(isFreeBooster: false);
            else
                Scene.ChangeTo("LevelScene", new LevelSceneHandler.Param("PlayScene", SceneParamLevelNumber, false, true));
        });
    }

    public ZelqResult RePlay(bool isFreeBooster, bool isRetryAfterFail = false)
    {
        LoadLevel(isFreeBooster, isRetry: true, isRetryAfterFail);
        ShowLevelMoves();
        ApplyRemainCountMaterial(false);
        return ZelqResult.Success;
    }
}

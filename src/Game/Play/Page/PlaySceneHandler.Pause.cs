namespace Orbolo;

// The pause menu.
partial class PlaySceneHandler
{
    public ZelqResult ShowPausePopup()
    {
        ZelqLogger.Log("PlaySceneHandler.ShowPausePopup");
        return Scene.QueuePopup("PausePopup", "Pause", result =>
        {
            if (result is PausePopupHandler.PAUSE_RESULT choice)
                NormalModePauseAction(choice);
        });
    }

    public ZelqResult NormalModePauseAction(PausePopupHandler.PAUSE_RESULT exitResult)
    {
        ZelqLogger.Log("PlaySceneHandler.NormalModePauseAction");
        if (exitResult == PausePopupHandler.PAUSE_RESULT.RETRY)
            return RePlay(isFreeBooster: false);
        if (exitResult == PausePopupHandler.PAUSE_RESULT.QUIT)
            return Scene.ChangeTo("LevelScene", new LevelSceneHandler.Param("PlayScene", SceneParamLevelNumber, false, false));
        return ZelqResult.Success;
    }
}

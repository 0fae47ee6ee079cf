namespace Orbolo;

// A cleared level.
partial class PlaySceneHandler
{
    static readonly int PlayState = Animator.Hash("play");

    public void OnClearAnimation() => StartRoutine(CoClearAnimation());

    public IEnumerator CoClearAnimation()
    {
        bombAnimator.gameObject.SetActive(false);
        beamShotAnimator.Live()?.gameObject.SetActive(false);
        clearAnimator.gameObject.SetActive(true);
        clearAnimator.Play(PlayState);
        yield return YieldInstructionContainer.GetWaitForSeconds(0.4f);
        firework.SetActive(true);
        if ((gameMode == GameMode.League || currentlevel!.levelNumber > 1) && Scene.CurrentPopup == null)
            overlayHandler.ShowTapToSkip(boxTutorialPosition.transform.Position);
    }

    public void OnClear(ScoreInfo scoreInfo)
    {
        overlayHandler.OnClear();
        SoundWrapper.StopBGM();
        SoundWrapper.Play("play_clear");
        LevelDataManager.Instance.OnStageClear(currentlevel!.levelNumber, scoreInfo.star, out _, uploadData: true);
        Scene.QueuePopup("ClearPopup", (currentlevel, scoreInfo), result => OnCloseClearPopupAsync(result as ClearType? ?? ClearType.Close).Forget());
    }

    public async Task<ZelqResult> OnCloseClearPopupAsync(ClearType type)
    {
        return Scene.ChangeTo("LevelScene", new LevelSceneHandler.Param("PlayScene", SceneParamNextLevelNumber, true, type != ClearType.Close));
    }
}

/*
 * Moves the map between the normal levels and the league's stage. Both directions refuse a
 * duration outside 0 to 5, do nothing unless the lobby is the settled page, and share
 * ScrollMapAsync for the locked scroll. The stage is loaded before the map scrolls to it and
 * unloaded only after the map has left it, so it is there for as long as it can be seen.
 */
namespace Orbolo;

// Beyond the last level the map leads to the league's stage.
partial class LevelSceneHandler
{
    const float LongestMove = 5;

    /// <summary>The map goes there when the popups are through.</summary>
    public bool NeedToMoveToLeagueScene { get; set; }

    /// <param name="duration">Seconds, from 0 to 5.</param>
    public async Task<ZelqResult> MoveToLeagueScene(float duration, bool showTutorial)
    {
        if (DebugWrapper.CheckAssert(
            duration is >= 0 and <= LongestMove, () => $"LevelSceneHandler.MoveToLeagueScene::invalid parameter {duration}"))
            return ZelqResult.Failure;
        if (!IsOnStage)
            return ZelqResult.Success;
        levelScrollView.IsActiveLeagueScene = true;
        // A failed load ends the move before the table, the banner or the scroll is touched, and
        // its error goes to the caller.
        if (levelScrollView.TryLoadLeagueScene() is var loaded && loaded.HasError())
            return loaded;

        levelScrollView.RefreshTableView();
        overlayHandler.UpdateLeagueBanner(needHandlingToLoadScene: false);
        // A duration of 0 is a jump, which makes no sound.
        if (duration != 0)
            SoundWrapper.Play("league_enter", minimumInterval: 3);
        await ScrollMapAsync(levelScrollView.ScrollToLeagueScene, duration);
        if (showTutorial)
            ShowLeagueTutorial().Forget();
        return ZelqResult.Success;
    }

    /// <param name="duration">Seconds, from 0 to 5.</param>
    public async Task<ZelqResult> MoveToNormalScene(float duration)
    {
        if (DebugWrapper.CheckAssert(
            duration is >= 0 and <= LongestMove, () => $"LevelSceneHandler.MoveToNormalScene::invalid parameter {duration}"))
            return ZelqResult.Failure;
        if (!IsOnStage)
            return ZelqResult.Success;

        await ScrollMapAsync(levelScrollView.ScrollToNormalScene, duration);
        // These steps wait for the scroll. Done earlier, they would take the stage away while it
        // is still in view.
        levelScrollView.IsActiveLeagueScene = false;
        levelScrollView.TryUnloadLeagueScene();
        levelScrollView.RefreshTableView();
        overlayHandler.UpdateLeagueBanner(needHandlingToLoadScene: false);
        return ZelqResult.Success;
    }

    /// <summary>The screen is locked meanwhile, and the whole overlay gives way.</summary>
    [NonTryCatchable]
    async Task ScrollMapAsync(Func<float, ZelqResult> scroll, float duration)
    {
        levelScrollView.AddLeagueScrollListener();
        try
        {
            scroll(duration);
            // Holds the lock a fifth longer than the scroll was given: 2 seconds make 2400 ms, and
            // 0 makes no wait.
            using (new ScreenMultiLock())
                await TaskSelector.Delay((int)(duration * 1200));
        }
        finally
        {
            // Removed even if the scroll throws, so listeners don't pile up. The view may be gone
            // after the wait, hence Live.
            levelScrollView.Live()?.RemoveLeagueScrollListener();
        }
    }
}

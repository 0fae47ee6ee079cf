/*
 * Opens the real play page at a level and brings it into a state worth a picture. Begin resets
 * static state, runs the startup hooks and starts OpenAsync without waiting for it, so a screen
 * method returns before the page exists. What a screen wants to do to the page therefore goes into
 * its callback, which runs once the first shot may be fired. A null callback keeps the level's own
 * lessons on the screen. TwoLevels lets a robot play instead, alongside the opening.
 */
namespace Orbolo.Screens;

/// <summary>The page around a level in each of its states.</summary>
static class PlayScreens
{
    const int Level = 17;

    /// <summary>
    /// An empty callback is not the same as null: OpenAsync still waits for the first shot and
    /// clicks lessons away.
    /// </summary>
    [Screen("play-start", Seconds = 3)]
    internal static void Start() => Open(Level, static _ => { });

    // What the first levels teach

    [Screen("tutorial-aim", Seconds = 6)]
    internal static void TeachAiming() => Begin(1, whenReady: null);

    [Screen("tutorial-swap", Seconds = 6)]
    internal static void TeachSwapping() => Begin(3, whenReady: null);

    [Screen("tutorial-booster", Seconds = 6)]
    internal static void TeachBooster() => Begin(4, whenReady: null);

    [Screen("tutorial-bubble", Seconds = 6)]
    internal static void TeachBubble() => Begin(6, whenReady: null);

    /// <summary>As the first tokens of an event are explained.</summary>
    [Screen("play-token-lesson", Seconds = 5)]
    internal static void TeachTokens() => Open(Level, static page =>
    {
        var message = LocalizedStringFormatter.Format("Collect {0} on the bubbles\nby popping or dropping them!", "bells");
        var lesson = page.BuildPlayTutorialParam([], message, isOutSideClose: true, showTapToContinue: true, tutorialIndicatorLocalY: 200);
        lesson.isUseRibbon = true;
        lesson.isUseBgScaleUp = true;
        lesson.isUseLocalization = false;
        Scene.ShowPopup("PlayTutorialPopup", lesson);
    });

    [Screen("play-hard", Seconds = 4)]
    internal static void Hard() => Open(24, static _ => { });

    [Screen("play-super-hard", Seconds = 4)]
    internal static void SuperHard() => Open(39, static _ => { });

    [Screen("play-aiming", Seconds = 4)]
    internal static void Aiming() => Open(Level, static page => InputQueue.Press(Screen.Size * new Vector2(.95f, .45f)));

    [Screen("play-booster", Seconds = 4)]
    internal static void Booster() => Open(Level, static page =>
    {
        // Gained before the booster is clicked, so there is one to use. The press follows .6
        // seconds later, when the click has taken effect.
        foreach (var (item, count) in ((string, int)[])[("fire", 3), ("beam", 1), ("lightning", 12)]) Wallet.Gain(item, count);
        page.OnClickFire();
        Tween.Call(.6f, static () => InputQueue.Press(Screen.Size * new Vector2(.5f, .5f)));
    });

    [Screen("play-triple-swap", Seconds = 4)]
    internal static void TripleSwap() => Open(Level, static page =>
    {
        page.puzzleCtrl.PrepareTripleSwap();
        page.puzzleCtrl.ShowTripleSwapAnimation().Forget();
    });

    [Screen("play-free-booster", Seconds = 2.6f)]
    internal static void FreeBooster() => Open(Level, static page =>
    {
        page.isFreeBoosterLevel = true;
        page.ShowFreeBooster();
    });

    [Screen("play-news", Seconds = 4)]
    internal static void News() => Open(Level, static _ => Scene.ShowPopup("TutorialUpdatePopup", new TutorialInfo.UpdateTutorial(
        "New Update!", "Meet the Rizuzi UFO!", "Charge the UFO with 3 bubbles to get a Mini Lightning booster!",
        "BubbleRecyclerUpdateTutorial", "Continue", 820)));

    [Screen("play-few-moves", Seconds = 4.2f)]
    internal static void FewMoves() => Open(Level, static page =>
    {
        // The count is set in the puzzle and announced to the page separately, since setting the
        // field alone doesn't call the page. The warning follows a second later.
        page.puzzleCtrl.remainCount = 5;
        page.OnRemainCount(5);
        Tween.Call(1, () => page.OnMoveLeft(5));
    });

    [Screen("play-offer", Seconds = 4)]
    internal static void MovesForVideo() =>
        Open(Level, static page => page.overlayHandler.ShowAddMove(page.remainCount.transform.Position.Y, isRecyclerLevel: false));

    [Screen("play-paused", Seconds = 4)]
    internal static void Paused() => Open(Level, static page => page.ShowPausePopup());

    [Screen("play-cleared", Seconds = 12)]
    internal static void Cleared() => Open(Level, static page =>
    {
        // Set before the clear, so the end of the level counts from this score.
        page.puzzleCtrl.scoreInfo.score = 24_680;
        page.CheatClear();
    });

    [Screen("play-failed", Seconds = 12)]
    internal static void Failed() => Open(Level, static page =>
    {
        Root.Data.userdata.record.isFirstShowContinuePopup = false;
        page.CheatFail().Forget();
    });

    /// <summary>Plays two levels from the first shot to the last, through the real page, and shows both ends.</summary>
    [Screen("play-two-levels", Seconds = 240)]
    internal static void TwoLevels()
    {
        // Returns while the page is still opening, so the robot may take its first steps before
        // there is a level to play.
        Begin(1, static _ => { });
        Play(new() { Levels = 2 }).Forget();
    }

    static async Task Play(LevelRobot robot)
    {
        // One step for each frame. The robot can be done right after a step that clears a level,
        // but the picture is still taken, as the condition is tested only after the body.
        for (var shown = 0; !robot.IsDone; await Wait.NextFrame())
        {
            robot.Step();
            // The count of pictures trails the count of cleared levels, so each clear is kept
            // once, as play-level-1 and then play-level-2.
            if (shown < robot.Cleared)
            {
                await Wait.Seconds(1); // the popup comes in
                ScreenDrawer.AlsoKeep($"play-level-{++shown}");
            }
            // One second less than the 240 the screen runs, so a robot that gets stuck throws with
            // its counts while the screen is still going.
            if (Time.Now > 239) throw new TimeoutException(
                $"Only {robot.Cleared} levels were cleared, after {robot.Shots} shots and {robot.Failed} fails.");
        }
    }

    /// <summary>
    /// Takes no null, so screens that come through here never keep a level's lessons.
    /// </summary>
    static void Open(int level, Action<PlaySceneHandler> whenReady) => Begin(level, whenReady);

    /// <summary>Opens the page as the game does.</summary>
    /// <param name="whenReady">Called when the first shot may be fired. Null leaves what the level teaches on the screen.</param>
    internal static void Begin(int level, Action<PlaySceneHandler>? whenReady)
    {
        // State goes first and the hooks after it, so that what the hooks set up isn't wiped again
        // and nothing stays from an earlier screen.
        StaticState.StartOver();
        StartupHooks.Run(StartupPhase.SubsystemRegistration);
        OpenAsync(level, whenReady).Forget();
    }

    static async Task OpenAsync(int level, Action<PlaySceneHandler>? whenReady)
    {
        await QuickStart.Prepare();
        Templates.Create("GameScene");
        SharedSideBackground.EnsureExists();
        // Has to stand between Prepare and Play, so that the level counts as the next one when it
        // opens. Level 1 gives 0.
        PlayerInfo.HighestClearedLevelNumber = level - 1;
        await QuickStart.Play(level);
        if (whenReady is null) return;
        // The check also acts: each time it finds a lesson open it clicks outside it, so several
        // lessons in a row are closed one by one. It ends when the current scene is the play page
        // and its puzzle takes a shot.
        await Wait.Until(static () =>
        {
            if (Scene.CurrentPopup is TutorialPopupHandler lesson) lesson.OnClickOutside();
            return Scene.CurrentScene() is PlaySceneHandler { puzzleCtrl.IsReadyForNextShot: true };
        });
        whenReady((PlaySceneHandler)Scene.CurrentScene()!);
    }
}

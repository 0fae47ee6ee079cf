namespace Orbolo.Journeys;

// Into a level, and out of it again.
partial class Journey
{
    /// <summary>The page of the level that is played.</summary>
    protected static PlaySceneHandler PlayPage => (PlaySceneHandler)Scene.CurrentScene()!;

    protected static bool MayShoot => Scene.CurrentPopup == null && Scene.CurrentScene() is PlaySceneHandler { puzzleCtrl.IsReadyForNextShot: true };

    /// <summary>Goes from the lobby into the next level, if he isn't in one, and waits for the first shot.</summary>
    protected void StartLevel()
    {
        if (!Scene.IsInPlayScene)
            Dismiss();
        if (!Scene.IsInPlayScene)
            Tap("Play");
        DismissUntil(() =>
        {
            if (Scene.IsInLevelScene && Scene.CurrentPopup.Live()?.GetName() is { } name && name.Contains("Ready"))
            {
                Tap("Play");
                Settle();
            }
            return MayShoot;
        }, "the level doesn't begin");
    }

    /// <summary>Wins the next level without shots, through the real clear, and stops at the clear popup.</summary>
    protected ClearPopupHandler ClearLevel()
    {
        StartLevel();
        PlayPage.puzzleCtrl.scoreInfo.score = PlayPage.Currentlevel.boardCondition.starScore.Max();
        PlayPage.CheatClear();
        return DismissUntil<ClearPopupHandler>();
    }

    /// <summary>Wins the next level and goes back to the lobby. What opens there stays open: see <see cref="Dismiss"/>.</summary>
    protected void WinLevel()
    {
        ClearLevel();
        LeaveLevel();
    }

    /// <summary>Spends all moves of the next level, and stops at the question whether to go on.</summary>
    protected void RunOutOfMoves()
    {
        StartLevel();
        PlayPage.CheatFail().Forget();
        DismissUntil(static () => Scene.CurrentPopup.Live() is ContinuePopupHandler or FailPopupHandler, "the level doesn't fail");
    }

    /// <summary>Loses the next level, doesn't go on, and goes back to the lobby.</summary>
    protected void LoseLevel()
    {
        RunOutOfMoves();
        LeaveLevel();
    }

    /// <summary>Aims well and shoots, so many times or until the level ends.</summary>
    protected void Shoot(int shots = int.MaxValue)
    {
        const int LongestLevel = 600;
        StartLevel();
        var puzzle = PlayPage.puzzleCtrl;
        var robot = new LevelRobot();
        WaitUntil(() =>
        {
            if (puzzle.State is GAMESTATE.FINAL or GAMESTATE.OVER || robot.Shots >= shots && MayShoot && robot.IsIdle)
                return true;
            robot.Step();
            return false;
        }, "the level doesn't end", LongestLevel);
    }

    /// <summary>Closes the popups at the end of a level until its page is gone.</summary>
    protected void LeaveLevel()
    {
        var page = PlayPage;
        DismissUntil(() => !ReferenceEquals(Scene.CurrentScene(), page), "the level's page stays");
    }
}

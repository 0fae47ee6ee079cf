namespace Orbolo.Journeys;

// Into a level, and out of it again.
partial class Journey
{
    /// <summary>The page of the level that is played.</summary>
    protected static PlaySceneHandler PlayPage => (PlaySceneHandler)Scene.CurrentScene()!;

    protected static bool MayShoot =>
        Scene.CurrentPopup == null && Scene.CurrentScene() is PlaySceneHandler { puzzleCtrl.IsReadyForNextShot: true };

    /// <summary>What a level waits for, for who can't go on in it. Its board comes last.</summary>
    static string DescribeLevel(PuzzleCtrl puzzle)
    {
        static string Ball(BubbleHandler? slot) => slot.Live() is { bubbleInfo: { } info } ball
            ? $"{info.Kind}/{info.c}{(ball.gameObject.ActiveSelf ? "" : " (hidden)")}"
            : "none";
        return $"""
            Level {puzzle.currentLevel.levelNumber}: {puzzle.State}, turn {puzzle.Pump?.State}
            Launcher: {puzzle.GetShooterState()}, {puzzle.ballChangeState}
            Moves left: {puzzle.remainCount}, made: {puzzle.moveCount}, shots: {puzzle.commonShootCount}, continues: {puzzle.tryCount}
            Balls: {Ball(puzzle.shooter)}, {Ball(puzzle.nextShooter)}, {Ball(puzzle.thirdShooter)}
            Item: {Ball(puzzle.itemShooter)}, shot: {Ball(puzzle.moveShooter)}
            Ready for a shot: {puzzle.IsReadyForNextShot}, aiming: {puzzle.IsAiming}, the board stands: {puzzle.IsBoardMoveEnd}
            Bubbles to wait for: {puzzle.scoreInfo.matchBubbles.Count}
            Sparks: {puzzle.butterflySparkCount}, lit {puzzle._activeSparkDotCount}
            Butterflies on their way: {puzzle._pendingNestAnimCount} + {puzzle._pendingIconAnimCount}
            Boosters to come: {puzzle.needToPlaceReadyBooster}, recycler at work: {puzzle.recyclerState.IsBusy}
            {BoardText.Write(puzzle.grid)}
            """;
    }

    /// <summary>Goes from the lobby into the next level, if he isn't in one, and waits for the first shot.</summary>
    protected void StartLevel()
    {
        if (!Scene.IsInPlayScene)
            Dismiss();
        DismissUntil(() =>
        {
            // What the lobby opens just then may have taken the place of the level's own popup.
            if (Scene.IsInLevelScene && Scene.CurrentPopup == null && !IsLobbyBusy)
            {
                Tap("Play");
                Settle();
            }
            if (Scene.IsInLevelScene && Scene.CurrentPopup.Live() is ReadyPopup)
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

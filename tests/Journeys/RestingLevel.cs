namespace Orbolo.Journeys;

/// <summary>The level between two turns.</summary>
static class RestingLevel
{
    /// <summary>Where a turn begins or has ended. An item ball that is armed isn't used yet.</summary>
    internal static bool IsAtRest => Scene.CurrentScene() is PlaySceneHandler { puzzleCtrl: { } puzzle }
        && (puzzle.Pump?.State == PUMP_STATE.FAIL
            || puzzle is { State: GAMESTATE.PLAY, Pump.State: PUMP_STATE.IDLE } && puzzle.itemShooter == null
                && puzzle.GetShooterState() == ShooterState.Stay);

    /// <summary>Null while a turn goes on, and empty without a level that outlasts a restart.</summary>
    internal static string? Moment => !PlaySessionRestore.PlaySessionRestoreManager.HasActiveSession ? "" : IsAtRest ? Describe() : null;

    /// <summary>Moves, charges, launcher and board.</summary>
    internal static string Describe()
    {
        if (Scene.CurrentScene() is not PlaySceneHandler { puzzleCtrl: { } puzzle })
            return "no level";
        var launcher = new[] { puzzle.shooter, puzzle.nextShooter, puzzle.thirdShooter }.Take(puzzle.remainCount)
            .Select(static slot => slot.Live() is { gameObject.ActiveSelf: true, bubbleInfo: { } info } ? $"{info.t}/{info.c}" : "none");
        return $"""
            Level {puzzle.currentLevel.levelNumber}, {puzzle.remainCount} moves left after {puzzle.tryCount} continues
            Bomb {puzzle.hasFireBubble}, beam {puzzle.hasBeamBubble}, launcher {string.Join(' ', launcher)}
            {BoardText.Write(puzzle.grid)}
            """;
    }
}

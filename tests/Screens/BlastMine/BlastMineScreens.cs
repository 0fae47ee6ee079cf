/*
 * Pictures the mine event from its first popup to the end of its day by driving the real game.
 * Lobby starts a player, Race puts a running round on top of that, and Open, End and Go each carry
 * the round one step further. Every screen method picks a stage, a score and a button, and leaves
 * the game standing at the moment to be pictured.
 */
namespace Orbolo.Screens;

sealed class BlastMineScreens : Journey
{
    /// <summary>
    /// Looked up at each use, so no manager from before Begin is held on to.
    /// </summary>
    static BlastMineManager Mine => BlastMineManager.Instance;

    [Screen("mine-start")]
    internal void RoundStart()
    {
        Lobby();
        Show(nameof(BlastMineStartPopup));
    }

    [Screen("mine-help")]
    internal void Help()
    {
        Lobby();
        Show(nameof(BlastMineTutorialPopup));
    }

    [Screen("mine-strip-invitation")]
    internal void Invitation()
    {
        Lobby();
        Tap("Play");
        Seconds(2);
    }

    [Screen("mine-strip-round")]
    internal void Strip()
    {
        Race(2);
        Tap("Play");
        Seconds(2);
    }

    [Screen("mine-stage-1")]
    internal void Stage1() => Open(1);

    [Screen("mine-stage-2", InAllShapes = true)]
    internal void Stage2() => Open(2);

    [Screen("mine-stage-3")]
    internal void Stage3() => Open(3);

    [Screen("mine-offline")]
    internal void Offline()
    {
        Race(1);
        // The connection drops only after the round has begun and before the popup opens, so the
        // popup is built while offline.
        Reachability.Tell(NetworkKind.None);
        Show(nameof(BlastMineMainPopup));
    }

    [Screen("mine-ended")]
    internal void Ended() => End(1, score: 900);

    [Screen("mine-next-stage")]
    internal void NextStage() => Go(1, score: 900, "Claim");

    [Screen("mine-reward")]
    internal void Reward()
    {
        End(1, score: 900);
        Tap("Claim");
        WaitFor<RewardChestNewPopup>();
        Seconds(3);
    }

    [Screen("mine-retry")]
    internal void Retry() => Go(2, score: 0, "Continue");

    [Screen("mine-day-done")]
    internal void DayDone() => Go(3, score: 900, "Claim");

    void Lobby() => Begin(new() { Level = 34, Date = "2027-03-09 12:00:20" });

    void Show(string popup)
    {
        Scene.ShowPopup(popup);
        Seconds(2.5f);
    }

    /// <summary>
    /// Writes the saved stage first and then starts the round, since the round is to begin from
    /// that stage. The day key must name the same day as the date in Lobby.
    /// </summary>
    void Race(int stage, int score = 30)
    {
        Lobby();
        var today = BlastMineSchedule.DayKey(new(2027, 3, 9, 12, 0, 0, DateTimeKind.Utc));
        Mine.ImportUserDataJson(JsonWrapper.Serialize(
            new BlastMineUserData { currentStage = stage, lastActiveDateUtc = today, hasSeenMainTutorial = true }));
        Mine.StartRound(isFromForcePopup: false, isNewJoin: true);
        Mine.AddScore(score);
        Pass(minutes: 12);
    }

    void Open(int stage)
    {
        Race(stage);
        Show(nameof(BlastMineMainPopup));
    }

    /// <summary>
    /// Nine minutes on top of the twelve in Race make 21 since the start of the round. The banner
    /// is tapped only when no popup has come up by itself.
    /// </summary>
    void End(int stage, int score)
    {
        Race(stage, score);
        Pass(minutes: 9);
        Seconds(2);
        if (Scene.CurrentPopup == null)
            Tap<BlastMineBanner>();
        DismissUntil<BlastMineMainPopup>();
        Seconds(2);
    }

    /// <summary>
    /// The button has to match the score: 900 is used with Claim and 0 with Continue.
    /// </summary>
    void Go(int stage, int score, string button)
    {
        End(stage, score);
        Tap(button);
        Seconds(2);
        DismissUntil<BlastMineTransitionPopup>();
        Seconds(1.5f);
    }
}

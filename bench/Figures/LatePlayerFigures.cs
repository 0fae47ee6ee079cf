using Orbolo.Life;

namespace Orbolo.Bench;

/// <summary>A late player with every event open plays for some days. Every frame of the game's own code is timed.</summary>
sealed class LatePlayerFigures(int days) : Regular(Options.Read(["life", "--level", "600", "--date", "2027-03-09 09:00"])!)
{
    FrameTimes times = new("late player");
    long aimingBytes;
    double longestPause;
    bool isMeasured;

    internal static void Print(int days)
    {
        using var player = new LatePlayerFigures(days);
        if (!player.Run())
            throw new InvalidOperationException("The late player met faults.");
    }

    protected override void Wander()
    {
        FrameSeconds = GameLoop.FixedSeconds;
        var start = ThreadClock.Seconds;
        FirstCalls.Asked?.IsNoting = true;
        if (FirstCalls.Asked is null)
        {
            WarmUp.Run(); // as the game does behind its first page
            GC.Collect(1); // as the idle collector does meanwhile, bit by bit
        }
        Measure.Print("late player, compiling the screens on a worker", ThreadClock.Seconds - start, "s");
        for (var day = 0; day < days; day++)
        {
            isMeasured = true;
            for (var level = 0; level < LevelsADay / 2; level++)
                Survive(PlayLevel);
            isMeasured = false;
            Sleep();
        }
        if (FirstCalls.Asked is not null)
            return;
        Measure.Print("late player, longest pause of the collector", longestPause, "ms");
        times.Print();
        PrintLobby();
        PrintAiming();
    }

    protected override void BeforeStart()
    {
        Server.DelaySeconds = GameLoop.FixedSeconds; // no server answers inside the frame that asks
        World.AnswersLater = true; // nor does a player
        IdleCollector.RunAsync().Forget();
    }

    void PrintLobby()
    {
        AnswerPopups();
        if (!IsInLobby) // the day has begun in the level that was left
        {
            Shoot();
            LeaveLevel();
            AnswerPopups();
        }
        var lobby = (LevelSceneHandler)Scene.CurrentScene()!;
        Measure.Time("late player, the rows of the lobby's popups", () => lobby.BuildExposureRegistry());
        times = new("flung map");
        isMeasured = true;
        for (var fling = 0; fling < 20; fling++)
        {
            Drag(Screen.Size * new Vector2(.5f, .75f), Screen.Size * new Vector2(.5f, .25f));
            Seconds(.5f);
        }
        isMeasured = false;
        Measure.Print("late player, slowest frame of a flung map", times.Slowest, "ms");
    }

    protected override void RunFrame()
    {
        var time = new OwnTime(Server);
        var collected = GC.GetTotalPauseDuration();
        FrameCauses.Asked?.Begin();
        base.RunFrame();
        aimingBytes += time.Bytes;
        var pause = (GC.GetTotalPauseDuration() - collected).TotalMilliseconds;
        var milliseconds = time.Milliseconds;
        if (!isMeasured)
            return;
        longestPause = Math.Max(longestPause, pause);
        times.Add(milliseconds);
    }

    void PrintAiming()
    {
        const int Frames = 600;
        AnswerPopups();
        StartLevel();
        InputQueue.Press(Screen.Size * new Vector2(.4f, .6f));
        Seconds(15); // until the reports of the start have gone out
        aimingBytes = 0;
        Frame(Frames);
        Measure.Print("late player, garbage of a frame of steady aiming", aimingBytes / (double)Frames, "bytes");
    }
}

namespace Orbolo.Journeys;

// What fails a journey.
partial class Journey
{
    /// <summary>Lines that the game only mentions, and that a player would see as a hole.</summary>
    static readonly string[] holes = ["There is no picture", "CANNOT FIND SPRITE"];

    readonly List<string> failures = [];
    readonly List<string> warnings = [];
    bool isWatching, hasGivenUp;

    /// <summary>What the game has warned of so far.</summary>
    protected IReadOnlyList<string> Warnings
    {
        get
        {
            lock (failures)
                return [.. warnings];
        }
    }

    /// <summary>Says that failures with this text are what the journey wants. There has to be one.</summary>
    protected void ExpectFailure(string part)
    {
        if (Forgive(part) == 0)
            throw GiveUp($"nothing failed with \"{part}\"");
    }

    /// <summary>Takes back the failures so far that hold this text, and answers how many there were.</summary>
    protected int Forgive(string part)
    {
        lock (failures)
            return failures.RemoveAll(failure => failure.Contains(part));
    }

    /// <summary>For who notes what fails and goes on: all failures since the last call.</summary>
    protected List<string> TakeFailures()
    {
        lock (failures)
        {
            List<string> taken = [.. failures];
            failures.Clear();
            warnings.Clear();
            return taken;
        }
    }

    void Watch()
    {
        isWatching = true;
        Boundary.Swallowed = (operation, exception) => Note(LogKind.Exception, $"{operation}: {exception}");
        EngineLog.Received += (kind, message, _) => Note(kind, message);
        HearLoggers();
        HearLocks();
    }

    /// <summary>The game silences its loggers for players.</summary>
    static void HearLoggers()
    {
        if (ZelqLogger.CurrentLogLevel > LogLevel.Warning)
            ZelqLogger.SetCurrentLogLevel(LogLevel.Warning);
        if (Debugger.CurrentLogLevel > LogLevel.Warning)
            Debugger.SetCurrentLogLevel(LogLevel.Warning);
    }

    void Note(LogKind kind, string message)
    {
        if (!isWatching)
            return;
        lock (failures)
        {
            if (kind >= LogKind.Error || holes.Any(message.Contains))
                failures.Add(message);
            else if (kind == LogKind.Warning)
                warnings.Add(message);
        }
    }

    void CheckEnd()
    {
        if (GameLoop.IsRunning && !GameLoop.QuitRequested)
            WaitUntil(static () => !IsLocked, "the screen stays locked");
        if (Failures() is { Length: > 0 } all)
            throw new JourneyException(all);
    }

    string Failures()
    {
        const int Longest = 1500;
        lock (failures)
            return string.Join(Environment.NewLine, failures.Distinct()
                .Select(failure => failure[..Math.Min(failure.Length, Longest)].TrimEnd()));
    }

    /// <summary>Says what was wanted, what was on the screen, and what failed before.</summary>
    protected JourneyException GiveUp(string reason)
    {
        hasGivenUp = true;
        Picture("failed");
        return new(string.Join(Environment.NewLine, $"The journey ends: {reason}.", DescribeScreen(), DescribeLocks(), Failures()));
    }

    static string DescribeScreen()
    {
        var popups = PopupUtility.GetPopupStack().Select(static popup => popup.GetName());
        var front = Scene.CurrentPopup.Live()?.gameObject;
        var texts = (front?.AllInChildren<Label>() ?? Active<Label>()).Where(IsVisible).Select(static label => $"\"{label.Text}\"");
        var controls = (front?.AllInChildren<Selectable>() ?? Active<Selectable>()).Select(static control => control.gameObject.Name);
        return $"""
            Page: {Scene.CurrentSceneName ?? "none"}{(Scene.IsChanging ? " (changing)" : "")}{(IsLocked ? " (locked)" : "")}
            Popups, the front one first: {string.Join(", ", popups)}
            Texts: {string.Join(", ", texts.Distinct())}
            Controls: {string.Join(", ", controls.Distinct())}
            {(Scene.CurrentScene() is PlaySceneHandler { puzzleCtrl: { currentLevel: not null } puzzle } ? DescribeLevel(puzzle) : "")}
            """;
    }
}

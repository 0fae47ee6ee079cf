namespace Orbolo.Engine;

/// <summary>What an engine starts with. A test brings its own clock, seed and folder.</summary>
public sealed record EngineSettings
{
    /// <summary>Where preferences and saved files live; null for the player's own folder.</summary>
    public string? DataFolder { get; init; }

    /// <summary>No other copy of the game may use the data folder while this one runs.</summary>
    public bool IsOnlyCopy { get; init; }

    /// <summary>What the content build made; null to look for it beside the program.</summary>
    public string? ContentFolder { get; init; }

    public IClock? Clock { get; init; }

    public int? Seed { get; init; }

    /// <summary>The program was built with the developer's tools.</summary>
    public bool IsDeveloperBuild { get; init; }

    /// <summary>What the command line holds for the game.</summary>
    public IReadOnlyList<string> Arguments { get; init; } = [];

    /// <summary>The link that the program was opened by.</summary>
    public string? Link { get; init; }
}

/// <summary>One frame of the game, always in the same order.</summary>
public static class GameLoop
{
    public const float FixedSeconds = 1f / 60;

    static double fixedDebt;
    static int pauses;
    static IDisposable? folderLock;

    /// <summary>There are frames to wait for: the game runs, and this is not a tool that only uses its classes.</summary>
    public static bool IsRunning { get; private set; }

    /// <inheritdoc cref="EngineSettings.IsDeveloperBuild"/>
    public static bool IsDeveloperBuild { get; private set; }

    /// <inheritdoc cref="EngineSettings.Arguments"/>
    public static IReadOnlyList<string> Arguments { get; private set; } = [];

    /// <inheritdoc cref="EngineSettings.Link"/>
    public static string? Link { get; private set; }

    public static bool QuitRequested { get; private set; }

    /// <summary>What the program ends with.</summary>
    public static int ExitCode { get; private set; }

    /// <summary>The program is about to end.</summary>
    public static event Action? Quitting;

    /// <summary>The system says that memory runs low.</summary>
    public static event Action? LowMemory;

    /// <summary>While the game is paused there are no frames.</summary>
    public static bool IsPaused { get; private set; }

    /// <summary>Starts the engine, or starts it over with nothing left of the run before but its files.</summary>
    /// <exception cref="IOException">Another copy of the game uses the data folder, and this was to be the only one.</exception>
    public static void Begin(EngineSettings settings)
    {
        SceneTree.Reset();
        PreferencesFile.Finish();
        Routines.Reset();
        FrameWait.Reset();
        Lifecycle.Reset();
        RectChanges.Reset();
        InputRunner.Reset();
        TweenRunner.Reset();
        AnimatorRunner.Reset();
        PhysicsBody.Reset();
        EventSystem.Reset();
        Canvas.Reset();
        LayoutRunner.Reset();
        DrawRunner.Reset();
        SoundOutput.Reset();
        EngineLog.Reset();
        EngineObject.ResetIds();
        IsDeveloperBuild = settings.IsDeveloperBuild;
        Arguments = settings.Arguments;
        Link = settings.Link;
        Time.Reset(settings.Clock ?? new SystemClock());
        Rng.Seed(settings.Seed ?? Environment.TickCount ^ (int)Time.UtcNow.Ticks);
        Storage.Begin(settings.DataFolder, settings.ContentFolder);
        folderLock?.Dispose();
        // Before anything is read: a copy that is closing still saves.
        folderLock = settings.IsOnlyCopy ? FolderLock.Take(Storage.DataFolder) : null;
        GlyphAtlas.Reset();
        FontAsset.Reset();
        Label.Reset();
        Preferences.Load();
        fixedDebt = pauses = 0;
        QuitRequested = IsPaused = false;
        ExitCode = 0;
        Quitting = null;
        LowMemory = null;
        MainThread.Claim();
        IsRunning = true;
    }

    /// <summary>When it throws, nothing that it has changed is saved: it may have done half a step.</summary>
    public static void Frame(float seconds)
    {
        Preferences.BeginFrame();
        Step(seconds);
        Preferences.EndFrame();
    }

    static void Step(float seconds)
    {
        Time.Advance(seconds);
        InputRunner.Step();
        Lifecycle.Start();
        EventSystem.Step();
        FixedSteps();
        Lifecycle.Update();
        TweenRunner.Step();
        AnimatorRunner.Step();
        MainThread.RunTasks();
        Lifecycle.LateUpdate();
        LayoutRunner.Step();
        DrawRunner.Step();
        SoundOutput.Step(seconds);
        Routines.Step(FrameStep.EndOfFrame);
        FrameWait.StepAwaited(FrameStep.EndOfFrame);
        Lifecycle.DestroyDoomed();
    }

    static void FixedSteps()
    {
        for (fixedDebt += Time.Delta; fixedDebt >= FixedSeconds - 1e-6; fixedDebt -= FixedSeconds)
        {
            Lifecycle.FixedUpdate();
            Routines.Step(FrameStep.Fixed);
            FrameWait.StepAwaited(FrameStep.Fixed);
        }
    }

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit(int exitCode = 0) => (QuitRequested, ExitCode) = (true, exitCode);

    public static void TellLowMemory() => LowMemory?.Invoke();

    /// <summary>Tells every active component, as the window gains or loses the player's attention.</summary>
    public static void TellFocus(bool hasFocus) => Tell(c => c.OnApplicationFocus(hasFocus));

    /// <summary>Pauses are counted: a window that comes back under a sheet of the device doesn't resume the game.</summary>
    public static void TellPause(bool isPaused)
    {
        pauses = Math.Max(0, pauses + (isPaused ? 1 : -1));
        if (pauses == (isPaused ? 1 : 0))
        {
            IsPaused = isPaused;
            using (Preferences.Together())
                Tell(c => c.OnApplicationPause(isPaused));
        }
        if (isPaused)
            Preferences.Save();
    }

    /// <summary>The last call to the game: it tells every component and saves the preferences.</summary>
    public static void End()
    {
        Quitting?.Invoke();
        Tell(static c => c.OnApplicationQuit());
        Preferences.SaveNow();
        IsRunning = false;
    }

    static void Tell(Action<Component> hook)
    {
        var components = new List<Component>();
        foreach (var root in SceneTree.AllRoots())
            root.AllInChildren(components);
        foreach (var component in components)
            if (component.IsOn)
                Lifecycle.Guarded(component, hook);
    }
}

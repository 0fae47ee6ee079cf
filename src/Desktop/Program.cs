using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

if (args is ["--help" or "-h", ..])
{
    Console.Write(Options.Usage);
    return 0;
}
if (Options.Read(args) is not { } options)
    return 2;
try
{
    // The game's tables of templates and start-up hooks are filled when its assembly is first used.
    RuntimeHelpers.RunModuleConstructor(typeof(Orbolo.Define).Module.ModuleHandle);
    GameLoop.Begin(new()
    {
        DataFolder = options.DataFolder,
        IsOnlyCopy = true,
        Arguments = options.GameArguments,
        Link = options.Link,
#if DEVELOPER
        IsDeveloperBuild = true,
#endif
    });
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, QuitInOrder);
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, QuitInOrder);
    using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, QuitInOrder);
    EngineLog.Received += ReportCrash;
    if (Orbolo.Define.IsDeployBuild)
        EngineLog.Least = LogKind.Error; // a player's terminal stays quiet
    var contentFault = Task.Run(static () => ContentFolder.Fault(Storage.ContentFolder));
    if (options.Script is { } script)
        InputScript.Load(script);
    var firstPicture = FirstPicture();
    var serverStart = Task.Run(() => ServerStart.Begin(options, firstPicture));
    using var window = new GameWindow(new() { Size = options.Size, Icon = "WindowIcon" });
    if (contentFault.Result is { } fault)
        throw new InvalidDataException(fault);
    using var server = serverStart.Result; // its address is known before any client asks for it
    Outside.World = new Desk();
    window.WantsAttention = Orbolo.Device.Notifications.LocalNotification.TakeDue;
    Sprites.Find("bg_title"); // a worker unpacks it while the start-up hooks run
    GameStart.Run("Splash").Forget();
    Orbolo.WarmUp.RunAfterStartAsync().Forget();
    var arrival = options.LastPage is { } page ? QuitOn(page, firstPicture) : Task.CompletedTask;
    try
    {
        window.Run(options.Seconds);
    }
    catch (Exception crash)
    {
        return EndAfter(crash);
    }
    var hasArrived = arrival.IsCompletedSuccessfully;
    if (!hasArrived)
        Console.Error.WriteLine($"The page {options.LastPage} didn't come.");
    var isSaved = options.Picture is not { } picture || Snapshot.Save(picture);
    GameLoop.TellPause(true); // much is stored only at a pause
    GameLoop.End();
    return isSaved && hasArrived ? GameLoop.ExitCode : 1;
}
catch (Exception exception) when (exception is WindowException or IOException or UnauthorizedAccessException or InvalidDataException)
{
    Console.Error.WriteLine(exception.Message);
    GameWindow.ShowMessage(exception.Message);
    return 1;
}

static async Task FirstPicture()
{
    await Wait.NextFrame();
    await Wait.NextFrame(); // the window shows a frame when it has ended
}

// While the page changes, the screen is locked.
static async Task QuitOn(string page, Task firstPicture)
{
    await firstPicture;
    var picture = SinceStart();
    await Wait.Until(() => Orbolo.Scene.CurrentSceneName == page && !Orbolo.Scene.IsChanging);
    await Wait.Frames(2); // until one can see it
    Console.WriteLine($"picture {picture:0} ms, {page} {SinceStart():0} ms");
    GameLoop.Quit();
}

static double SinceStart()
{
    using var game = System.Diagnostics.Process.GetCurrentProcess();
    return (DateTime.Now - game.StartTime).TotalMilliseconds;
}

// Nothing more is saved: the broken frame may have done half a step.
static int EndAfter(Exception crash)
{
    EngineLog.Exception(crash, null);
    Workers.Finish(); // they still write what earlier frames have saved
    GameWindow.ShowMessage("Sorry, the game had to stop because of an error."
        + (Preferences.CantBeSaved ? "" : " Your progress up to the last turn is saved."));
    return 1;
}

static void ReportCrash(LogKind kind, string message, Exception? exception)
{
    if (exception is not null)
        Crashlytics.LogException(exception);
}

static void QuitInOrder(PosixSignalContext signal)
{
    // A second one ends the game at once. A terminal that closes always sends two.
    signal.Cancel = !GameLoop.QuitRequested || signal.Signal == PosixSignal.SIGHUP;
    GameLoop.Quit();
}

using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Orbolo.Journeys;

/// <summary>
/// Plays the real application from its first scene, with the real tables, texts and levels, through the real input.
/// <code>
/// Begin(new() { Level = 30, Coins = 500, Date = "2027-03-10 12:00" });
/// WinLevel();
/// Dismiss();
/// Tap&lt;SeasonPassBanner>();
/// Picture("season-pass");
/// Tap("Claim");
/// Restart();
/// </code>
/// It fails on a swallowed exception, an error in the log, a missing text, picture, sound or template, a lock that stays,
/// and a popup that can't be left.
/// </summary>
public abstract partial class Journey : IDisposable
{
    readonly CultureInfo cultureBefore = DeviceInfo.Culture;
    int folderCount, startCount;

    /// <summary>Holds a folder for each device. Who only joins a game needs none.</summary>
    string? folders;

    TestServer? server;

    protected MadePlayer Player { get; set; } = new();

    /// <summary>A developer's folder for the level editor's files and the server's sheets.</summary>
    protected string Project { get; private set; } = "";

    protected StepClock Clock { get; private set; } = null!;

    /// <summary>The data folder of the device that is played on. Set it to one of <see cref="NewFolder"/> to change devices.</summary>
    protected string Folder { get; set; } = "";

    protected OutsideWorld World { get; } = new();

    /// <summary>The real back end, there once the player is made. It outlives restarts and serves every device.</summary>
    protected TestServer Server => server ?? throw new JourneyException("This player has no server.");

    /// <summary>Makes the player, starts the game and waits for its first page.</summary>
    protected void Begin(MadePlayer? player = null)
    {
        Make(player ?? new());
        StartMadePlayer();
    }

    /// <summary>Quits, and begins as a player of another installation. The clock and the server stay.</summary>
    protected void BeginOnAnotherDevice(MadePlayer? player = null)
    {
        Quit();
        Install(player ?? new());
        StartMadePlayer();
    }

    /// <summary>Goes on in a game that somebody else has started, in its own time.</summary>
    protected void Join(MadePlayer player)
    {
        Player = player;
        Outside.World = World;
        Watch();
    }

    /// <summary>Quits the game in good order and starts it again.</summary>
    protected virtual void Restart()
    {
        Quit();
        Start();
    }

    /// <summary>Stops between two frames with nothing flushed, and starts again from what is on the disk.</summary>
    protected void Kill()
    {
        Workers.Finish();
        Folder = CopyOf(Folder);
        Start();
    }

    /// <summary>As closing the window does.</summary>
    protected void Quit()
    {
        GameLoop.TellPause(true);
        GameLoop.End();
        Workers.Finish();
    }

    /// <summary>Starts the game on what <see cref="Folder"/> holds, and waits for its first page.</summary>
    protected void Start()
    {
        Launch();
        Arrive();
    }

    protected string BackUp()
    {
        var file = Path.Combine(NewFolder(), "backup");
        Server.BackUp(file);
        return file;
    }

    /// <summary>Where an operator has put this backup back, or a friend's.</summary>
    protected void GoToServer(string backup)
    {
        Quit();
        Server.PutBack(backup, NewFolder());
        Start();
        Restart(); // the first login is refused
    }

    /// <summary>Only writes the player's files; <see cref="Launch"/> or <see cref="Start"/> follows.</summary>
    protected void Make(MadePlayer player)
    {
        var offset = TimeSpan.FromHours(player.Zone);
        var zone = TimeZoneInfo.CreateCustomTimeZone("Journey", offset, "Journey", "Journey");
        Clock = new(DateTime.Parse(player.Date, CultureInfo.InvariantCulture) - offset, zone);
        OpenWindow();
        server?.Dispose();
        Project = player.IsDeveloper ? NewFolder() : "";
        var seed = 1;
        if (player.Home is not null) // who goes on in another process doesn't throw the same dice again
            seed = startCount = (int)(Clock.UtcNow.Ticks / TimeSpan.TicksPerMinute);
        server = player.HasServer
            ? new TestServer(
                Clock, ContentFolder.Find() ?? "", fault => Note(LogKind.Error, fault), player.Residents,
                project: player.IsDeveloper ? Project : null,
                folder: player.Home is { } home ? Path.Combine(home, "server") : null, seed: seed)
            : null;
        Install(player);
    }

    /// <summary>Starts the game without stepping a frame, for who watches the start itself.</summary>
    /// <param name="saved">Changes the preferences first.</param>
    protected void Launch(Action? saved = null)
    {
        if (saved is not null)
        {
            BeginEngine();
            saved();
            Preferences.SaveNow();
        }
        BeginEngine();
        if (Preferences.Has("ACCOUNT_DELETED"))
        {
            // A real process first uses its classes after the wipe; here they have just started over, and may have read the old values.
            StartupHooks.Run(StartupPhase.SubsystemRegistration);
            BeginEngine();
        }
        GameStart.Run(Common.SplashSceneName).Forget();
    }

    protected string NewFolder()
    {
        folders ??= Directory.CreateTempSubdirectory("orbolo-journey-").FullName;
        return Directory.CreateDirectory(Path.Combine(folders, $"device{++folderCount}")).FullName;
    }

    protected string CopyOf(string folder)
    {
        var made = NewFolder();
        foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(made, Path.GetRelativePath(folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        return made;
    }

    /// <summary>Called before each start, when all static state is as at first use.</summary>
    protected virtual void BeforeStart()
    {
    }

    void Install(MadePlayer player)
    {
        Player = player;
        Folder = player.Home is { } home ? Path.Combine(home, "device") : NewFolder();
        var goesOn = player.Home is not null && Directory.Exists(Folder);
        DeviceInfo.Culture = new(player.Language);
        BeginEngine();
        if (goesOn)
            return;
        if (player.Level > 1)
            ClearEarlierLevels(player);
        player.Saved?.Invoke();
        Preferences.SaveNow();
    }

    /// <summary>His wallet is full before the first page sees it.</summary>
    void StartMadePlayer()
    {
        Launch();
        WaitUntil(static () => Director.IsDirectorInit, "the director doesn't start");
        FillWallet();
        Arrive();
    }

    void BeginEngine()
    {
        RuntimeHelpers.RunModuleConstructor(typeof(Define).Module.ModuleHandle);
        // What the run before does while it is taken down is nothing that a real game ever does.
        isWatching = false;
        EngineLog.Output = null;
        Boundary.Clock = 0;
        GameLoop.Begin(new()
        {
            DataFolder = Folder,
            Clock = Clock,
            Seed = ++startCount,
            IsDeveloperBuild = Player.IsDeveloper,
            Arguments = Player.Arguments,
            Link = Player.Link,
        });
        Workers.Finish();
        if (ContentFolder.Fault(Storage.ContentFolder) is { } fault)
            throw new JourneyException(fault);
        StaticState.StartOver();
        Screen.Resize(WindowSize.Width, WindowSize.Height);
        DeviceInfo.Culture = new(Player.Language);
        Reachability.Tell(NetworkKind.Local);
        Outside.World = World;
        Watch();
        BeforeStart();
    }

    static void ClearEarlierLevels(MadePlayer player)
    {
        const int Stars = 3;
        var cleared = player.Level - 1;
        PlayerInfo.HighestClearedLevelNumber = cleared;
        PlayerInfo.TotalStarCount = cleared * Stars;
        PlayerInfo.LastPlayedTime = Time.UtcNow;
        Preferences.SetText(UserLevelData.KEY_ALL_STARS, string.Concat(Enumerable.Repeat(Stars, cleared)));
        if (!player.HasSeenEarlier)
            return;
        const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        var notes = typeof(Journey).Assembly.GetTypes()
            .SelectMany(static type => type.GetMethods(Static))
            .Where(static method => method.IsDefined(typeof(SeenBeforeAttribute)));
        foreach (var note in notes)
            note.CreateDelegate<Action<MadePlayer>>()(player);
    }

    void FillWallet()
    {
        var wanted = new Dictionary<string, int>(Player.Items);
        if (Player.Coins is { } coins)
            wanted[Common.ITEM_COIN] = coins;
        foreach (var (item, count) in wanted)
        {
            var lacking = count - Wallet.GetItemCount(item);
            if (lacking > 0)
                Wallet.Gain(item, lacking, "journey");
            else if (lacking < 0)
                Wallet.Use(item, -lacking, "journey");
        }
        Wallet.Save();
    }

    void Arrive()
    {
        WaitUntil(static () => Scene.CurrentScene() != null && !Scene.IsChanging, "the first page doesn't come");
        if (Scene.IsInLevelScene && !Player.KeepsPopups)
            Dismiss();
    }

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        try
        {
            if (isWatching && !hasGivenUp)
                CheckEnd();
        }
        finally
        {
            isWatching = false;
            Boundary.Swallowed = null;
            Outside.World = null;
            DeviceInfo.Culture = cultureBefore;
            Reachability.Tell(null);
            DestroyAll();
            Preferences.SaveNow();
            Workers.Finish();
            server?.Dispose();
            CloseWindow();
            DeleteFolders();
        }
    }

    /// <summary>What objects save as they go would otherwise come with the next journey, and bring the deleted folder back.</summary>
    static void DestroyAll()
    {
        foreach (var root in SceneTree.AllRoots())
            EngineObject.DestroyNow(root);
    }

    /// <summary>What is still held open may stay; the system clears temporary files.</summary>
    void DeleteFolders()
    {
        if (folders is null)
            return;
        try
        {
            Directory.Delete(folders, recursive: true);
        }
        catch (IOException)
        {
        }
    }
}

/// <summary>A journey can't go on, or something went wrong on its way.</summary>
public sealed class JourneyException(string message) : Exception(message);

namespace ZelqPlatform.Core;

/// <summary>
/// The platform's own part in the start-up: what the build is made for, when the game was installed and last played, and
/// the return from a pause.
/// </summary>
public sealed partial class PlatformContext : IModuleContext, IApplicationEventListener, IGuiDrawListener
{
    const string LastPlayedKey = "lastPlayed";
    const string InstalledKey = "installed";
    const string CompletedMigrationKey = "PC_DATETIME_COMPLETED_MIGRATION";

    /// <summary>Null until the start-up has come to it.</summary>
    public static PlatformContext? Instance { get; private set; }

    /// <summary>The game runs for the first time since it was installed.</summary>
    public bool isFirstRun;

    /// <summary>The end of the run before this one.</summary>
    public DateTime lastPlayed;

    public DateTime installed;

    /// <summary>The screen outside the game that the game itself has opened last; null when there is none.</summary>
    public string? recoverPoint;

    public string revision = "", sharedRevision = "";

    public int callbackOrder => 0;

    public string appDisplayName => AppInfo.ProductName;

    static bool IsCompletedMigration
    {
        get => PlayerPrefsUtil.GetBool(CompletedMigrationKey, false);
        set
        {
            PlayerPrefsUtil.SetBool(CompletedMigrationKey, value);
            Preferences.Save();
        }
    }

    [MustBeVoid]
    public void Initialize()
    {
        ZelqLogger.Log("ZelqPlatform.Core :: PlatformContext :: Initialize :: Start");
        Instance = this;
        ReadDates();
        ZelqLogger.Log("Initialize Debugger");
        ZelqLogger.Log($"ZelqLogger.EnableLocalLog:{ZelqLogger.EnableLocalLog}");
        ZelqLogger.Log(Banner());

        if (Profile.IsEchoInput)
        {
            ZelqLogger.Log("IsEchoInput");
            EchoInputAsync().Forget();
        }
        RecordFpsAsync().Forget();

        ApplicationEventHelper.AddListener(this);
        ApplicationEventHelper.AddGuiListener(this);
        ZelqLogger.Log("ZelqPlatform.Core :: PlatformContext :: Initialize :: End");
    }

    void ReadDates()
    {
        isFirstRun = !Preferences.Has(LastPlayedKey);
        if (!isFirstRun && !IsCompletedMigration)
        {
            MigrationDateTime(LastPlayedKey);
            MigrationDateTime(InstalledKey);
            IsCompletedMigration = true;
        }

        lastPlayed = PlayerPrefsUtil.GetDateTime(LastPlayedKey, Time.UtcNow);
        if (Preferences.Has(InstalledKey))
        {
            installed = PlayerPrefsUtil.GetDateTime(InstalledKey);
            return;
        }
        installed = Time.UtcNow;
        PlayerPrefsUtil.SetDateTime(InstalledKey, installed);
        Preferences.Save();
    }

    /// <summary>Older versions kept dates as the device's culture writes them. One that can't be read is dropped.</summary>
    static int MigrationDateTime(string key)
    {
        ZelqLogger.Log($"MigrationDateTime::{key}");
        if (!Preferences.Has(key))
        {
            ZelqLogger.Log($"MigrationDateTime::{key} not found");
            return ZelqConstants.Fail;
        }
        if (!DateTime.TryParse(Preferences.GetText(key), out var date))
        {
            ZelqLogger.Log($"MigrationDateTime::{key} migration parse fail");
            Preferences.Delete(key);
            return ZelqConstants.Fail;
        }
        PlayerPrefsUtil.SetDateTime(key, date);
        Preferences.Save();
        return ZelqConstants.Success;
    }

    string Banner()
    {
        var line = new string('=', 60);
        var vid = ZelqLogger.EnableLocalLog ? $"\tVID: {Profile.VID}\n" : "";
        return $"{line}\n    {appID} ({NativeInterface.GetBundleIdentifier()}) Version: {NativeInterface.GetBundleVersion()}[r{revision}/"
            + $"{sharedRevision}]\n"
            + $"{vid}\tScreen - Width: {Screen.Width}, Height: {Screen.Height}\n{line}";
    }

    public void HandleGuiDraw()
    {
    }

    /// <summary>Back from a screen that the game itself had opened, the player hasn't really been away.</summary>
    [MustBeVoid]
    public void HandleAppPause(bool paused)
    {
        ZelqLogger.Log($"PlatformContext.HandleAppPause {paused} recoverPoint: {recoverPoint}");
        if (paused)
        {
            KeepLastPlayed();
            return;
        }

        if (recoverPoint is null)
            Platform.InvokeOnEnterFromApplicationPause();
        recoverPoint = null;
        Profile.UpdateSessionStartTime();
    }

    [MustBeVoid]
    public void HandleAppQuit()
    {
        ZelqLogger.Log($"PlatformContext.HandleAppQuit recoverPoint:{recoverPoint}");
        KeepLastPlayed();
    }

    static void KeepLastPlayed()
    {
        PlayerPrefsUtil.SetDateTime(LastPlayedKey, Time.UtcNow);
        Preferences.Save();
    }
}

/*
 * Stands between the game and the backup provider, and decides when a login, upload or restore may
 * reach it. Login comes first, because the transfers are refused while LoggedIn is false. A
 * successful StartSyncGameDataAsync then sets _synced, which lets the changes announced by
 * SorvanicExtern.OnUploadClientData follow. Full upload, restore and upload of changes have a busy
 * flag each, and a second call of the same kind is turned away, not queued. The flags are static
 * and last for the run; the opt-out is kept in Preferences.
 */
using ZelqPlatform.AutoSync.Utils;
using ZelqPlatform.Sorvanic.Extern;

namespace ZelqPlatform.AutoSync;

/// <summary>A backup for players who never signed in; it comes back when the game is installed again on the same device.</summary>
public static class AutoSyncHelper
{
    public const string AutoSyncLoginDisabledKey = "ZelqAutoSyncLoginDisabled";
    const float UploadSeconds = 10;

    static bool _syncing, _loading, _uploading;

    /// <summary>The last full upload of this run succeeded; only then do single records follow.</summary>
    static bool _synced;

    static IAutoSync? _instance;

    /// <summary>
    /// Runs once, at the first use of the class; changes announced before that aren't heard.
    /// </summary>
    static AutoSyncHelper() => SorvanicExtern.OnUploadClientData += OnSorvanic_UploadClientData;

    public static IAutoSync Instance => _instance ??= AutoSyncFactory.CreateInstance();
    /// <summary>
    /// The opt-out counts even while the provider itself stays authorized.
    /// </summary>
    public static bool LoggedIn => Instance.Authorized && !AutoLoginDisabled;

    /// <summary>The player has opted out.</summary>
    public static bool AutoLoginDisabled
    {
        get => Preferences.GetInt(AutoSyncLoginDisabledKey) == 1;
        set
        {
            Preferences.SetInt(AutoSyncLoginDisabledKey, value ? 1 : 0);
            Preferences.Save();
        }
    }

    public static int EnableLocalLog(bool enable)
    {
        ASLogger.EnableLogLocal = enable;
        return ZelqConstants.Success;
    }

    public static bool Login(CancellationToken token = default, IAutoSync? customProvider = null)
    {
        // Each call replaces the provider. With null, Instance asks the factory again on its next
        // use.
        _instance = customProvider;
        ASLogger.Log("AutoSyncHelper.LoginAsync::Called");
        if (AutoLoginDisabled)
            return ASLogger.Answer(false, "AutoSyncHelper.LoginAsync::Return/AutoLoginDisabled");
        if (LoggedIn)
            return ASLogger.Answer(true, "AutoSyncHelper.LoginAsync::Return/AlreadyLoggedIn");
        Instance.Login(manual: false, token);
        // LoggedIn is read again because the code that Login returns doesn't tell the state:
        // AutoSyncMock returns Success and stays unauthorized.
        return ASLogger.Answer(LoggedIn, $"AutoSyncHelper.LoginAsync::Return/LoggedIn:{LoggedIn}");
    }

    [NonTryCatchable]
    public static Task<bool> LoginAsync(CancellationToken token = default) =>
        Task.FromException<bool>(new NotImplementedException("이 메서드는 구현되지 않았습니다."));

    public static Task<bool> ManuallyLoginAsync(CancellationToken token = default)
    {
        ASLogger.Log("AutoSyncHelper.ManuallyLoginAsync::Called");
        // Has to come before the test of LoggedIn, which is false as long as the opt-out is set.
        AutoLoginDisabled = false;
        if (LoggedIn)
            return Task.FromResult(ASLogger.Answer(true, "AutoSyncHelper.ManuallyLoginAsync::Return/AlreadyLoggedIn"));
        Instance.Login(manual: true, token);
        return Task.FromResult(ASLogger.Answer(LoggedIn, $"AutoSyncHelper.ManuallyLoginAsync::Return/Authorized:{LoggedIn}"));
    }

    public static bool ManuallyLogout()
    {
        ASLogger.Log("AutoSyncHelper.ManuallyLogout::Called");
        // Set whatever Logout answers, so transfers are refused from here on.
        AutoLoginDisabled = true;
        var result = Instance.Logout();
        return ASLogger.Answer(result, $"AutoSyncHelper.ManuallyLogout::Return/Result:{result}");
    }

    /// <summary>Uploads every record when the condition holds.</summary>
    public static async Task<bool> StartSyncGameDataAsync(Func<bool> condition, CancellationToken token = default)
    {
        ASLogger.Log("AutoSyncHelper.StartSyncGameDataAsync::Called");
        if (!LoggedIn)
            return ASLogger.Answer(false, "AutoSyncHelper.StartSyncGameDataAsync::Return/NotLoggedIn");
        if (_syncing)
            return ASLogger.Answer(false, "AutoSyncHelper.StartSyncGameDataAsync::Return/AlreadySaving");
        // A false condition also clears _synced, which stops the upload of changes until a full
        // upload succeeds again. The two returns above leave it as it was.
        if (!condition())
            return _synced = ASLogger.Answer(false, "Condition is false");

        // Null asks the provider for all records. The using clears _syncing even if the save
        // throws; _synced then keeps its former value.
        using (new DisposeGuard(static () => _syncing = true, static () => _syncing = false))
            _synced = await Instance.SaveGameDataAsync(null, token);
        return ASLogger.Answer(_synced, $"AutoSyncHelper.StartSyncGameDataAsync::Return/Result:{_synced}");
    }

    public static async Task<bool> RestoreGameDataAsync(CancellationToken token = default)
    {
        ASLogger.Log("AutoSyncHelper.RestoreGameDataAsync::Called");
        if (!LoggedIn)
            return ASLogger.Answer(false, "AutoSyncHelper.RestoreGameDataAsync::Return/NotLoggedIn");
        if (_loading)
            return ASLogger.Answer(false, "AutoSyncHelper.RestoreGameDataAsync::Return/AlreadyLoading");

        using var busy = new DisposeGuard(static () => _loading = true, static () => _loading = false);
        var result = await Instance.LoadGameDataAsync(token);
        return ASLogger.Answer(result, $"AutoSyncHelper.RestoreGameDataAsync::Return/Result:{result}");
    }

    static void OnSorvanic_UploadClientData(IReadOnlyDictionary<string, string>? updatedData)
    {
        ASLogger.Log("AutoSyncHelper.UploadClientData::Called");
        // The first test that applies names the refusal: null data before any full upload is
        // logged as NoData, not as NotSynced.
        var refusal =
            updatedData is null ? "AutoSyncHelper.UploadClientData::Return/NoData"
            : !_synced ? "AutoSyncHelper.UploadClientData::Return/NotSynced"
            : !LoggedIn ? "AutoSyncHelper.UploadClientData::Return/NotLoggedIn"
            : _uploading ? "AutoSyncHelper.UploadClientData::Return/AutoUploadDing"
            : null;
        ASLogger.Log(refusal ?? "AutoSyncHelper.UploadClientData::Uploading");
        if (refusal is null)
            UploadInTime(updatedData).Forget();
    }

    [SkipExecTimeCheck]
    static async Task UploadInTime(IReadOnlyDictionary<string, string>? updatedData)
    {
        using (new DisposeGuard(static () => _uploading = true, static () => _uploading = false))
        {
            using var giveUp = new CancellationTokenSource();
            var deadline = Time.Now + UploadSeconds;
            var save = Instance.SaveGameDataAsync(updatedData, giveUp.Token);
            // Waits for the save or the deadline, whichever comes first: begun at 100, it ends by
            // 110 even if the save is slow to heed its token. A finished save is awaited
            // afterwards so that its exception surfaces; an unfinished one is cancelled.
            await Wait.Until(() => save.IsCompleted || Time.Now >= deadline);
            if (save.IsCompleted)
                await save;
            else
                giveUp.Cancel();
        }
        ASLogger.Log("AutoSyncHelper.UploadClientData::Uploading_Done");
    }
}

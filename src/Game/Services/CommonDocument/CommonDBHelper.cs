using ZelqPlatform.CommonDB.DTO;
using ZelqPlatform.KestromConfig;

namespace ZelqPlatform.CommonDB;

/// <summary>
/// Keeps the common document and the server's in step: as a whole once a start, as the cloud save decided, then key by key.
/// </summary>
public static class CommonDBHelper
{
    static bool HasService => !string.IsNullOrEmpty(CommonDBConfig.Url);

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void AfterAssembliesLoaded()
    {
        TrovaneHelper.OnCompleteInit += static (_, _) => OnCompleteInitTrovane().Forget();
        SorvanicHelper.OnCompleteDataSync += static (result, choice) => OnCompleteDataSync(result, choice).Forget();
        CommonDBPrefs.OnSave += static request => OnSaveCommonDBPrefs(request).Forget();
    }

    static async Task OnCompleteInitTrovane()
    {
        if (!HasService)
            return;
        CommonDBPrefs.Init(ConfigManager.TargetEnvironment);
        if (SorvanicHelper.IsAllowedDataSync)
            return;

        ZelqLogger.Log("CommonDBHelper :: not allowed sorvanic sync. upload local data");
        await UploadLocalData();
        CommonDBPrefs.SetReady();
    }

    static async Task OnCompleteDataSync(SyncResult syncResult, ResolveDataConflictResult resolveDataConflictResult)
    {
        if (!HasService)
            return;
        ZelqLogger.Log($"CommonDBHelper :: {SyncWording.Describe(syncResult, resolveDataConflictResult)}");
        if (syncResult == SyncResult.Success && resolveDataConflictResult == ResolveDataConflictResult.SelectClient)
            await UploadLocalData();
        else if (syncResult == SyncResult.Success && resolveDataConflictResult != ResolveDataConflictResult.Error)
            await DownloadServerData();
        CommonDBPrefs.SetReady();
    }

    static async Task<int> DownloadServerData()
    {
        if (await Ask("Read(DownloadServerData)", static () => Backend.Read(TrovaneHelper.AccessToken)) is not { } reply)
            return ZelqConstants.Fail;
        return CommonDBPrefs.ReplaceDataSet(reply.common);
    }

    static async Task<int> UploadLocalData()
    {
        if (CommonDBPrefs.IsIncomplete)
            return await DownloadServerData();
        var reply = await Ask(
            "Replace(UploadLocalData)", static () => Backend.Replace(TrovaneHelper.AccessToken, CommonDBPrefs.ToReplaceRequest()));
        return reply is null ? ZelqConstants.Fail : ZelqConstants.Success;
    }

    static Task OnSaveCommonDBPrefs(UpdateRequest request) =>
        Ask("Update", () => Backend.Update(TrovaneHelper.AccessToken, request), onRefused: () => CommonDBPrefs.RestoreDirty(request));

    /// <summary>The reply of a call that succeeded, once the account is ready.</summary>
    [SkipExecTimeCheck]
    static async Task<T?> Ask<T>(string name, Func<Task<T?>> call, Action? onRefused = null) where T : CommonResponse
    {
        if (!await TrovaneHelper.WaitReady())
        {
            ZelqLogger.Log($"CommonDBHelper :: {name} fail. because Trovane is not ready");
            return null;
        }
        var reply = await call();
        if (reply?.result == ServiceReply.Success)
            return reply;
        ZelqLogger.Log($"CommonDBHelper :: {name} fail. result : {reply?.result ?? "response is null"}");
        onRefused?.Invoke();
        return null;
    }
}

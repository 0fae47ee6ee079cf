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
        var isDeviceChosen =
            resolveDataConflictResult == ResolveDataConflictResult.SelectClient && DataConflictResolver.HasUserResolvedConflict;
        if (syncResult == SyncResult.Success && isDeviceChosen)
            await UploadLocalData();
        else if (syncResult == SyncResult.Success && resolveDataConflictResult != ResolveDataConflictResult.Error)
        {
            if (resolveDataConflictResult == ResolveDataConflictResult.SelectServer)
                CommonDBPrefs.ClearDirty();
            await DownloadServerData();
        }
        CommonDBPrefs.SetReady();
    }

    static async Task<int> DownloadServerData()
    {
        if (await Ask("Read(DownloadServerData)", static () => Backend.Read(TrovaneHelper.AccessToken)) is not { } reply)
            return ZelqConstants.Fail;
        CommonDBPrefs.TakeServerCopy(reply.common);
        return ZelqConstants.Success;
    }

    static async Task<int> UploadLocalData()
    {
        if (CommonDBPrefs.IsIncomplete)
            return await DownloadServerData();
        var changes = CommonDBPrefs.GetUpdateRequestFromDirty();
        var reply = await Ask(
            "Replace(UploadLocalData)", static () => Backend.Replace(TrovaneHelper.AccessToken, CommonDBPrefs.ToReplaceRequest()));
        if (reply is null)
            return ZelqConstants.Fail;
        CommonDBPrefs.Confirm(changes);
        return ZelqConstants.Success;
    }

    /// <summary>Without an answer the changes go out with the next ones.</summary>
    static async Task OnSaveCommonDBPrefs(UpdateRequest request)
    {
        if (await Ask("Update", () => Backend.Update(TrovaneHelper.AccessToken, request)) is not null)
            CommonDBPrefs.Confirm(request);
    }

    /// <summary>The reply of a call that succeeded, once the account is ready.</summary>
    [SkipExecTimeCheck]
    static async Task<T?> Ask<T>(string name, Func<Task<T?>> call) where T : CommonResponse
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
        return null;
    }
}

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
        ReplacedSave.Forgetting += CommonDBPrefs.Drop;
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
        Finish();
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
            await DownloadServerData();
        Finish();
    }

    /// <summary>A document that is still missing is asked for again, and the game uses its own notes until it comes.</summary>
    static void Finish()
    {
        CommonDBPrefs.SetReady();
        if (!CommonDBPrefs.IsReady)
            Retries.GoOnAsync(nameof(CommonDB), static async () =>
            {
                await DownloadServerData();
                CommonDBPrefs.SetReady();
                return CommonDBPrefs.IsReady;
            }).Forget();
    }

    static async Task<int> DownloadServerData()
    {
        var reply = await Ask("Read(DownloadServerData)", static () => Backend.Read(TrovaneHelper.AccessToken));
        // He is new to this server, and others there are to see him as he is.
        if (reply?.reason == "not found" && !CommonDBPrefs.IsIncomplete)
            return await UploadLocalData();
        // Who has never published anything has no document yet, so an empty one is complete.
        if (reply is null || !HasSucceeded(reply) && !CommonDBPrefs.IsIncomplete)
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
        if (!HasSucceeded(reply))
            return ZelqConstants.Fail;
        CommonDBPrefs.Confirm(changes);
        return ZelqConstants.Success;
    }

    /// <summary>Without an answer the changes go out with the next ones.</summary>
    static async Task OnSaveCommonDBPrefs(UpdateRequest request)
    {
        if (HasSucceeded(await Ask("Update", () => Backend.Update(TrovaneHelper.AccessToken, request))))
            CommonDBPrefs.Confirm(request);
    }

    static bool HasSucceeded(CommonResponse? reply) => reply?.result == ServiceReply.Success;

    /// <summary>
    /// The reply, once the account is ready. What was asked for a document that another has replaced is neither sent nor heard.
    /// </summary>
    [SkipExecTimeCheck]
    static async Task<T?> Ask<T>(string name, Func<Task<T?>> call) where T : CommonResponse
    {
        var document = CommonDBPrefs.DataSet;
        if (!await TrovaneHelper.WaitReady())
        {
            ZelqLogger.Log($"CommonDBHelper :: {name} fail. because Trovane is not ready");
            return null;
        }
        var reply = document == CommonDBPrefs.DataSet ? await call() : null;
        if (!HasSucceeded(reply))
            ZelqLogger.Log($"CommonDBHelper :: {name} fail. result : {reply?.result ?? "response is null"}");
        return document == CommonDBPrefs.DataSet ? reply : null;
    }
}

/*
 * Takes the player from a link to the ready popup of its level. Without a level parameter nothing
 * happens; otherwise the level is fetched under a screen lock, and the outcome is an error popup,
 * the usual entry events if the level may not be played yet, or the ready popup. The fetch hands
 * back either a level or, where it knows one, the text of the fault.
 */
namespace Orbolo;

// A link that names a level leads straight to its ready popup, past all other popups.
partial class LevelSceneHandler
{
    const float DeepLinkSeconds = 10;

    [SkipExecTimeCheck]
    public async Task<ZelqResult> HandleDeepLinkAsync()
    {
        ZelqLogger.Log("LevelSceneHandler.HandleDeepLinkAsync");
        if (!DeepLinkLevelHelper.HasLevelParam())
            return ZelqResult.Success;

        var (level, fault) = await FetchLinkedLevelAsync();
        if (level is null)
        {
            HandleError(fault ?? "Load level failure");
            return ZelqResult.Success;
        }
        if (!DeepLinkLevelHelper.MayPlay(level.levelNumber))
            return await DoEnterSceneEvent();
        OpenReadyPopupInternal(level, GameMode.Normal, needQueue: false).Forget();
        AnalyticsHelper.LogEvent("use_deeplink", level.levelNumber, PlayerInfo.HighestClearedLevelNumber);
        return ZelqResult.Success;

        static void HandleError(string msg)
        {
            EngineLog.Error("LevelSceneHandler.MoveByDeepLinkAsync::" + msg);
            CommonOneButtonPopup.Show("DeepLink", "We're sorry,\nPlease try again.", "OK", handleClickOutside: true, needLocalize: true);
        }
    }

    [NonTryCatchable]
    static async Task<(Data.Level? Level, string? Fault)> FetchLinkedLevelAsync()
    {
        using var screenLock = new ScreenMultiLock("Initializing DeepLinkLevelHelper");
        Task fetching = DeepLinkLevelHelper.Initialize();
        // Marked before the wait, so the link counts as used even when the fetch runs out of time.
        DeepLinkLevelHelper.MarkUsed();
        var deadline = Time.Unscaled + DeepLinkSeconds;
        // The deadline ends only the waiting. The fetch isn't cancelled and may still finish
        // later, without its result being used here.
        await Wait.Until(() => fetching.IsCompleted || Time.Unscaled >= deadline);
        if (!fetching.IsCompleted)
            return (null, "TimeoutException::DeepLinkLevelHelper.Initialize");

        EngineLog.Info($"DeepLinkLevelHelper.IsCurrentVersion::{DeepLinkLevelHelper.IsCurrentVersion}");
        // With the current version the level is loaded by its number; otherwise it is read from
        // the data fetched for the link and checked before use.
        if (DeepLinkLevelHelper.IsCurrentVersion)
            return (await LevelDataManager.Instance.LoadLevelAsync(DeepLinkLevelHelper.Level, needMasterSet: false), null);
        try
        {
            var level = LevelDataManager.LevelSerializerSettings.Read<Data.Level>(DeepLinkLevelHelper.LevelData);
            // Data that reads as null has no fault text, so the caller falls back on its general
            // message.
            var fault = level is null ? null : LevelCheck.FindFault(level);
            return (fault is null ? level : null, fault);
        }
        catch (Exception exception)
        {
            return (null, exception.ToString());
        }
    }
}

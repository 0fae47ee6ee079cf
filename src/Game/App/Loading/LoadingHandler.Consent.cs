/*
 * Puts the questions to the player that must be answered before the loading body begins: the age
 * check first, then three consent steps, each awaited before the next. StartInternalAsync starts
 * StartGameAsync without awaiting it. When the asking is over, EndConsent is queued for the main
 * thread, and it starts LoadingStart.
 */
namespace Orbolo;

// What the player is asked before any service starts.
partial class LoadingHandler
{
    /// <summary>The loading goes on whatever he answers, and also when the asking fails.</summary>
    [SkipExecTimeCheck]
    async Task<ZelqResult> StartGameAsync()
    {
        var result = await AskForConsentAsync();
        await Wait.NextFrame();
        ZelqLogger.Log("LoadingHandler.StartGameAsync::Call TaskManager.ExecuteOnMainThread(EndConsent)");
        TaskManager.ExecuteOnMainThread(() => EndConsent());
        return result;
    }

    [SkipExecTimeCheck]
    static async Task<ZelqResult> AskForConsentAsync()
    {
        ZelqLogger.Log("LoadingHandler.StartGameAsync");
        // The game loads its texts later, and only a first start asks something.
        var texts = new Lazy<CustomLocalizationManager>(static () =>
        {
            // Runs at the first text lookup. A language that LanguageInfos doesn't know gets a
            // manager without a loaded text asset.
            var manager = new CustomLocalizationManager();
            if (CustomLocalizationManager.LanguageInfos.ContainsKey(manager.GetLanguage()))
                manager.LoadTextAsset(manager.GetLanguage());
            return manager;
        });
        // Serves the texts of the questions. LoadTexts later puts its own manager's Find in this
        // place.
        SheetTexts.Table = words => texts.Value.Find(words);

        ZelqLogger.Log("await AgeSignals.Controllers.CheckAgeAsync Start");
        await Controllers.CheckAgeAsync();
        ZelqLogger.Log("await AgeSignals.Controllers.CheckAgeAsync Done");
        TaskManager.DoNextFrame(static () => { });

        ConnectionStepLogHelper.SendTosAgreeStart();
        ZelqLogger.Log("LoadingHandler.StartGameAsync::BeginAsyncWithSystemAlert");
        await QNConsentHelper.BeginAsyncWithSystemAlert();
        // Sent after the await, so the log shows how far a player got if he leaves during a
        // question.
        ConnectionStepLogHelper.SendTosAgreeEnd();

        ZelqLogger.Log("LoadingHandler.StartGameAsync::BeginCmpAsync");
        await QNConsentHelper.BeginCmpAsync();
        ZelqLogger.Log("LoadingHandler.StartGameAsync::EndCmpAsync");
        ConnectionStepLogHelper.SendCmpEnd();

        ZelqLogger.Log("LoadingHandler.StartGameAsync::BeginATTAsync");
        await QNConsentHelper.BeginATTAsync();
        ConnectionStepLogHelper.SendAttEnd();
        return ZelqResult.Success;
    }
}

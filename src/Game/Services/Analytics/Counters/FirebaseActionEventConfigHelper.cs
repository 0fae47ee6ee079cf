/*
 * Loads the boundary configs from Firebase Remote Config and announces them through
 * OnFetchComplete. Init waits for Firebase and starts Fetch, which goes on to TakeFetched or
 * TakeStored depending on the status of the last fetch. Both set the configs before raising the
 * event, because the listener reads Configs from the helper it is given. A fetched text is also
 * stored in the preferences, for a later run whose fetch fails.
 */
using Orbolo.Device.Cloud;
using FetchFailureReason = Orbolo.Device.Cloud.FetchFailureReason;
using LastFetchStatus = Orbolo.Device.Cloud.LastFetchStatus;

namespace ZelqPlatform.AnalyticsFirebase;

/// <summary>Fetches the counters' boundaries once in a run. When that fails, those of the last time hold.</summary>
public sealed class FirebaseActionEventConfigHelper : ActionEventConfigHelper
{
    const string CONFIG_DATASET_KEY = "ActionEventConfigDataSet";

    ActionEventConfig[] configs = [];

    public override event Action<ActionEventConfigHelper>? OnFetchComplete;

    public override ActionEventConfig[] Configs => configs;

    public override void Init()
    {
        ZelqLogger.Log("FirebaseActionEventConfigHelper Init!");
        FirebaseInitializer.InvokeWithInitSafety(() => Fetch().Forget());
    }

    [SkipExecTimeCheck]
    async Task Fetch()
    {
        // The default is an empty JSON array, so the text still parses when the remote side has no
        // such value.
        await FirebaseRemoteConfig.SetDefaultsAsync(new() { [CONFIG_DATASET_KEY] = "[]" });
        ZelqLogger.Log("Fetching data...");
        // WhenAny hands back the finished task without throwing, so a failed or canceled fetch
        // gets as far as the status check below.
        var fetch = await Task.WhenAny(FirebaseRemoteConfig.FetchAsync(TimeSpan.Zero));
        ZelqLogger.Log(fetch.IsCanceled
            ? "Fetch canceled."
            : fetch.Exception is not null ? "Fetch encountered an error." : "Fetch completed successfully!");

        // This status, not the task above, decides what is loaded. While it is pending the event
        // isn't raised and the counters keep their own boundaries.
        var info = FirebaseRemoteConfig.Info;
        if (info.LastFetchStatus == LastFetchStatus.Success)
            await TakeFetched();
        else if (info.LastFetchStatus == LastFetchStatus.Failure)
            TakeStored(info);
        else
            ZelqLogger.Log("Latest Fetch call still pending.");
    }

    async Task TakeFetched()
    {
        // Fetched values can be read only after activation, so this must come before GetText.
        await FirebaseRemoteConfig.ActivateAsync();
        var text = FirebaseRemoteConfig.GetText(CONFIG_DATASET_KEY);
        ZelqLogger.Log($"Remote data loaded : {text}");
        configs = SafeDeserialize(text);
        Preferences.SetText(CONFIG_DATASET_KEY, text);
        Platform.SafeCallback(OnFetchComplete, this);
    }

    void TakeStored(FetchInfo info)
    {
        // With nothing stored the configs stay empty, but the event is raised all the same.
        if (Preferences.Has(CONFIG_DATASET_KEY))
        {
            var text = Preferences.GetText(CONFIG_DATASET_KEY);
            ZelqLogger.Log($"playerPrefs data loaded : {text}");
            configs = SafeDeserialize(text);
        }
        Platform.SafeCallback(OnFetchComplete, this);
        if (info.LastFetchFailureReason == FetchFailureReason.Throttled)
            ZelqLogger.Log($"Fetch throttled until {info.ThrottledEndTime}");
        else if (info.LastFetchFailureReason == FetchFailureReason.Error)
            ZelqLogger.Log("Fetch failed for unknown reason");
    }

    /// <summary>
    /// Invalid text, a null result or an exception gives an empty array. Entries without a key are
    /// dropped, since the key is later looked up in a dictionary, which throws on null.
    /// </summary>
    static ActionEventConfig[] SafeDeserialize(string text)
    {
        try
        {
            var read = JsonValidator.Validate(text) ? SimpleJsonConverter.Deserialize<ActionEventConfig[]>(text) : null;
            return [.. (read ?? []).Where(config => config?.key is not null)];
        }
        catch (Exception exception)
        {
            EngineLog.Error("fail deserialize config : " + exception.Message);
            return [];
        }
    }
}

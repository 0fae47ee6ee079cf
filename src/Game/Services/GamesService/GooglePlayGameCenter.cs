/*
 * Carries sign-in, achievements and statistics to Google Play Games. Statistics events are
 * recorded at once when the player is signed in; before that they wait in a queue. Both ways to
 * sign in, Authenticate and the one that ShowAchievements starts, empty the queue when they
 * succeed, and so does the next event recorded after a sign-in. Events are translated into the
 * SDK's own type just before they are handed over.
 */
using Orbolo.Device.Games;

namespace ZelqPlatform.GameCenter;

/// <summary>Events from before the sign-in wait in memory, as many as fit into one batch.</summary>
public sealed class GooglePlayGameCenter : IGameCenter, IGameStats
{
    const int MaxGameStatsEventBatchSize = 30;

    /// <summary>
    /// Has no lock of its own; RecordGameStatsEvent moves calls from other threads to the game
    /// thread before it touches the queue.
    /// </summary>
    readonly Queue<GameStatsEvent> _pendingGameStatsEvents = [];

    static PlayGamesPlatform Service => PlayGamesPlatform.Instance;

    [FailureText("Google Play Games authentication failed: {0}")]
    public void Authenticate()
    {
        ZelqLogger.Log("Google Play Games authentication started.");
        Service.Authenticate(ProcessAuthentication);
    }

    public void ReportAchievementProgress(string achievementId, double progress, Action<bool>? callback)
    {
        // An exception from the service would otherwise leave the caller waiting for its callback;
        // here it hears false instead.
        try
        {
            Service.ReportProgress(achievementId, progress, isSuccess => ProcessAchievementProgress(isSuccess, callback));
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning($"Google Play Games achievement progress failed: {exception}");
            ProcessAchievementProgress(isSuccess: false, callback);
        }
    }

    /// <summary>A second chance to sign in.</summary>
    [FailureText("Google Play Games achievements UI failed: {0}")]
    public void ShowAchievements()
    {
        // Without a sign-in the list can't be shown yet, so ProcessAchievementsAuthentication
        // opens it once the sign-in has succeeded.
        if (Service.IsAuthenticated())
        {
            Service.ShowAchievementsUI(ProcessAchievementsUI);
            return;
        }
        ZelqLogger.Log("Google Play Games manual authentication started for achievements UI.");
        Service.ManuallyAuthenticate(ProcessAchievementsAuthentication);
    }

    [FailureValue(GameStatsRecordResult.FailedToRecord), FailureText("Google Play Games event recording failed: {0}")]
    public GameStatsRecordResult RecordGameStatsEvent(GameStatsEvent gameStatsEvent)
    {
        // While mainThreadId is -1 the threads aren't compared and the call goes on where it is.
        // Otherwise a call from another thread is repeated on the game thread, and the result of
        // that second run is dropped.
        if (ZelqLogger.mainThreadId != -1 && ZelqLogger.mainThreadId != Environment.CurrentManagedThreadId)
        {
            PlayGamesHelperObject.RunOnGameThread(() => RecordGameStatsEvent(gameStatsEvent));
            return GameStatsRecordResult.QueuedToMainThread;
        }
        if (Service.IsAuthenticated())
        {
            // The waiting events go first, so that older ones reach the SDK before this one.
            SendPendingGameStatsEvents();
            return RecordGameStatsEventToSdk(gameStatsEvent);
        }
        // The event that comes too late is the one refused: the 30th still finds room, the 31st
        // doesn't, and the older ones stay.
        if (_pendingGameStatsEvents.Count >= MaxGameStatsEventBatchSize)
        {
            ZelqLogger.LogWarning("Google Play Games event queue is full");
            return GameStatsRecordResult.QueueFull;
        }
        _pendingGameStatsEvents.Enqueue(gameStatsEvent);
        ZelqLogger.Log("Google Play Games event queued until authentication: " + gameStatsEvent.EventName);
        return GameStatsRecordResult.QueuedUntilAuthenticated;
    }

    [FailureValue(GameStatsRecordResult.FailedToRecord), FailureText("Google Play Games progress recording failed: {0}")]
    public GameStatsRecordResult RecordGameStatsProgress(long currentProgress)
    {
        // Built as an ordinary event, so that progress follows the same rules for threads, sign-in
        // and queue.
        var builder = new GameStatsEvent.Builder(GameStatsEvent.ProgressUpdateEventName);
        return builder.AddProperty(GameStatsEvent.CurrentProgressPropertyName, currentProgress).Build() is { } progress
            ? RecordGameStatsEvent(progress)
            : GameStatsRecordResult.InvalidEvent;
    }

    [FailureValue(GameStatsRecordResult.FailedToRecord), FailureText("Google Play Games SDK event recording failed: {0}")]
    static GameStatsRecordResult RecordGameStatsEventToSdk(GameStatsEvent gameStatsEvent)
    {
        // Recording comes before the request for the upload, so that the request can cover this
        // event.
        Service.RecordEvent(CreateSdkGameStatsEvent(gameStatsEvent));
        Service.RequestEventsUpload();
        ZelqLogger.Log("Google Play Games event recorded to SDK: " + gameStatsEvent.EventName);
        return GameStatsRecordResult.RecordedToSdk;
    }

    /// <summary>
    /// Names this service, so that a failing callback is logged under it and not under the default
    /// name.
    /// </summary>
    static void ProcessAchievementProgress(bool isSuccess, Action<bool>? callback) =>
        Client.CompleteAchievement(callback, isSuccess, "Google Play Games");

    [FailureText("Google Play Games authentication callback failed: {0}")]
    void ProcessAuthentication(SignInStatus status)
    {
        // After a failure the queue is left as it is, and its events wait for a later sign-in.
        if (status != SignInStatus.Success)
        {
            ZelqLogger.LogWarning($"Google Play Games authentication failed: {status}");
            return;
        }
        ZelqLogger.Log("Google Play Games authentication succeeded.");
        SendPendingGameStatsEvents();
    }

    [FailureText("Google Play Games achievements authentication callback failed: {0}")]
    void ProcessAchievementsAuthentication(SignInStatus status)
    {
        if (status != SignInStatus.Success)
        {
            ZelqLogger.LogWarning($"Google Play Games manual authentication failed: {status}");
            return;
        }
        // This sign-in doesn't pass through ProcessAuthentication, so the waiting events have to
        // be sent from here too.
        SendPendingGameStatsEvents();
        Service.ShowAchievementsUI(ProcessAchievementsUI);
    }

    static void ProcessAchievementsUI(UIStatus status)
    {
        // A player who closes the list has ended it normally; other statuses are logged.
        if (status is not (UIStatus.Valid or UIStatus.UserClosedUI))
            ZelqLogger.LogWarning($"Google Play Games achievements UI closed with status: {status}");
    }

    [FailureText("Queued Google Play Games event flush failed: {0}")]
    void SendPendingGameStatsEvents()
    {
        if (_pendingGameStatsEvents.Count == 0)
            return;
        // ToList translates the events now; a lazy Select would run after Clear and find nothing.
        // If a translation throws, the queue is still whole. It is emptied before the sending, so
        // no event is handed over twice.
        var batch = _pendingGameStatsEvents.Select(CreateSdkGameStatsEvent).ToList();
        _pendingGameStatsEvents.Clear();
        SendGameStatsEventBatch(batch);
    }

    [FailureText("Google Play Games event batch recording failed: {0}")]
    static void SendGameStatsEventBatch(List<PlayerGameEvent> batch)
    {
        Service.RecordEvents(batch);
        Service.RequestEventsUpload();
        ZelqLogger.Log($"Google Play Games event batch recorded to SDK: {batch.Count}");
    }

    [NonTryCatchable]
    static PlayerGameEvent CreateSdkGameStatsEvent(GameStatsEvent gameStatsEvent)
    {
        var builder = new PlayerGameEvent.Builder(gameStatsEvent.EventName);
        foreach (var (name, value) in gameStatsEvent.Properties)
        {
            // The type of the value picks the overload. The last arm may cast to string because
            // the event's builder lets in only long, double, bool and string. The results are
            // dropped, as the builder gathers the properties itself.
            _ = value switch
            {
                long whole => builder.AddProperty(name, whole),
                double fraction => builder.AddProperty(name, fraction),
                bool flag => builder.AddProperty(name, flag),
                _ => builder.AddProperty(name, (string)value),
            };
        }
        return builder.Build();
    }
}

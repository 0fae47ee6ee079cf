/*
 * Connects the game to the help desk's client: it collects facts about the player, opens the help
 * pages and passes on push tokens and pushes. The constructor subscribes to the events, while
 * Initialize fetches the client and must run before a page can open. A token that comes in between
 * waits in receivedToken. The unread count travels from the client through HSEventsListener's
 * static event into UnreadMessageCount.
 */
using Orbolo.Device.HelpDesk;

namespace ZelqPlatform.HelpDesk;

/// <summary>The help desk's pages and push messages. Where its client is missing, nothing is shown.</summary>
public sealed class HelpShiftManager : IHelpable
{
    const string helpshiftStr = "helpshift";

    /// <summary>Facts that were set before there was a manager.</summary>
    static readonly List<Action> SetCustomMetaDataAfterInit = [];

    /// <summary>
    /// The config map of each opened page refers to this same dictionary, so facts pile up over the
    /// manager's life and setting a key again replaces its value.
    /// </summary>
    readonly Dictionary<string, string> customMetaData = [];
    HelpshiftSdk? helpshiftSdk;

    /// <summary>A push token that came before the client.</summary>
    string? receivedToken;

    public HelpShiftManager()
    {
        // Subscribed here and not in Initialize, so that a token which arrives before the client
        // exists is caught and kept.
        FirebaseInitializer.OnTokenReceived += (_, token) => RegisterToken(token);
        FirebaseInitializer.OnMessageReceived += OnMessageReceived;
        HSEventsListener.OnUnreadMessageCountReceived += count => UnreadMessageCount = count;
    }

    /// <summary>The one that was initialised last.</summary>
    public static HelpShiftManager? Instance { get; private set; }

    public string UnreadMessageCount { get; private set; } = "0";

    /// <summary>Now, or as soon as a manager is initialised.</summary>
    public static int SetCustomMetaDataWithInitSafety(string metaKey, string metaValue)
    {
        if (Instance is { } manager)
            return manager.SetCustomMetaData(metaKey, metaValue);
        // The lambda reads Instance when it runs, not when it is queued, so it finds the manager
        // that Initialize has just set.
        SetCustomMetaDataAfterInit.Add(() => Instance!.SetCustomMetaData(metaKey, metaValue));
        return ZelqConstants.Success;
    }

    public int Initialize()
    {
        ZelqLogger.Log("zelqplatform.helpshift :: HelpShift.Initialize Start");
        // Must come before the queued facts run, because they dereference Instance.
        Instance = this;
        SetCustomMetaDataAfterInit.ForEach(static set => set());
        helpshiftSdk = HelpshiftSdk.GetInstance();
        if (helpshiftSdk is null)
            ZelqLogger.LogWarning("zelqplatform.helpshift :: helpshiftSdk is not initialized");
        var table = PlatformContext.ConfigurationTable;
        helpshiftSdk?.Install(table.helpshift_appid, table.helpshift_domain, new() { ["enableLogging"] = "YES" });
        // The listener is set before the unread count is requested below, so that the answer finds
        // someone to hear it.
        helpshiftSdk?.SetHelpshiftEventsListener(new HSEventsListener());
        // By now helpshiftSdk is set if there is a client, so RegisterToken hands the kept token
        // over; without a client it merely stores it again.
        if (!string.IsNullOrWhiteSpace(receivedToken))
            RegisterToken(receivedToken);
        helpshiftSdk?.RequestUnreadMessageCount(shouldFetchFromServer: true);
        ZelqLogger.Log("zelqplatform.helpshift :: HelpShift.Initialize End");
        return ZelqConstants.Success;
    }

    public int ShowHelp() => Show(config => helpshiftSdk?.ShowFAQs(config));

    public int ShowContact() => Show(config => helpshiftSdk?.ShowConversation(config));

    public int SetCustomMetaData(string metaKey, string metaValue)
    {
        ZelqLogger.Log($"{(customMetaData.ContainsKey(metaKey) ? "edit" : "add")} {metaKey}'s Value -> {metaValue}");
        customMetaData[metaKey] = metaValue;
        return ZelqConstants.Success;
    }

    int Show(Action<Dictionary<string, object>> openPage)
    {
        Platform.SetRecoverPoint(helpshiftStr);
        openPage(CreateConfigMap());
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Renews the two facts at each opening, so the page gets their present values and not those of
    /// the last visit.
    /// </summary>
    [NonTryCatchable]
    Dictionary<string, object> CreateConfigMap()
    {
        SetCustomMetaData("vid", Profile.VID);
        SetCustomMetaData("agreed_ad_targeting_time", Platform.GetTargetingAdsAgreedTime());
        return new() { ["customMetadata"] = customMetaData };
    }

    void RegisterToken(string token)
    {
        if (helpshiftSdk is null)
            receivedToken = token;
        else
            helpshiftSdk.RegisterPushToken(token);
    }

    static void OnMessageReceived(object? sender, FirebaseMessageArgs push)
    {
        // A push without an "origin" entry yields null here and is ignored, as is one with another
        // origin.
        if (push.Data.GetValueOrDefault("origin") == helpshiftStr)
            HelpshiftSdk.GetInstance()?.HandlePushNotification(
                push.Data.ToDictionary(static entry => entry.Key, static object (entry) => entry.Value));
    }
}

/// <summary>Hears what the help desk's client reports.</summary>
public sealed class HSEventsListener : IHelpshiftEventsListener
{
    public static event Action<string>? OnUnreadMessageCountReceived;

    public void HandleHelpshiftEvent(string eventName, Dictionary<string, object> eventData)
    {
        if (eventName != "receivedUnreadMessageCount")
            return;
        // Read only after the name check, since the indexer throws when an event has no such key.
        var count = $"{eventData["count"]}";
        // Raised before "fromCache" is read, so the count gets through even if that entry is
        // missing.
        OnUnreadMessageCountReceived?.Invoke(count);
        ZelqLogger.Log("Unread count: " + count);
        ZelqLogger.Log("Is Unread count from cache: " + eventData["fromCache"]);
    }

    public void AuthenticationFailedForUser(HelpshiftAuthenticationFailureReason reason) =>
        ZelqLogger.Log($"Helpshift - Authentication Failed for reason {reason}");
}

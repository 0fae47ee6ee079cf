using Orbolo.Device.HelpDesk;

namespace ZelqPlatform.HelpDesk;

/// <summary>The help desk's pages and push messages. Where its client is missing, nothing is shown.</summary>
public sealed class HelpShiftManager : IHelpable, IHelpshiftEventsListener
{
    const string helpshiftStr = "helpshift";

    readonly Dictionary<string, string> customMetaData = [];
    HelpshiftSdk? helpshiftSdk;

    /// <summary>A push token that came before the client.</summary>
    string? receivedToken;

    public HelpShiftManager()
    {
        FirebaseInitializer.OnTokenReceived += (_, token) => RegisterToken(token);
        FirebaseInitializer.OnMessageReceived += OnMessageReceived;
    }

    public string UnreadMessageCount { get; private set; } = "0";

    public int Initialize()
    {
        ZelqLogger.Log("zelqplatform.helpshift :: HelpShift.Initialize Start");
        helpshiftSdk = HelpshiftSdk.GetInstance();
        if (helpshiftSdk is null)
            ZelqLogger.LogWarning("zelqplatform.helpshift :: helpshiftSdk is not initialized");
        var table = PlatformContext.ConfigurationTable;
        helpshiftSdk?.Install(table.helpshift_appid, table.helpshift_domain, new() { ["enableLogging"] = "YES" });
        helpshiftSdk?.SetHelpshiftEventsListener(this);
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

    public void HandleHelpshiftEvent(string eventName, Dictionary<string, object> eventData)
    {
        if (eventName != "receivedUnreadMessageCount")
            return;
        UnreadMessageCount = $"{eventData["count"]}";
        ZelqLogger.Log("Unread count: " + UnreadMessageCount);
        ZelqLogger.Log("Is Unread count from cache: " + eventData["fromCache"]);
    }

    public void AuthenticationFailedForUser(HelpshiftAuthenticationFailureReason reason) =>
        ZelqLogger.Log($"Helpshift - Authentication Failed for reason {reason}");

    int Show(Action<Dictionary<string, object>> openPage)
    {
        Platform.SetRecoverPoint(helpshiftStr);
        SetCustomMetaData("vid", Profile.VID);
        SetCustomMetaData("agreed_ad_targeting_time", Platform.GetTargetingAdsAgreedTime());
        openPage(new() { ["customMetadata"] = customMetaData });
        return ZelqConstants.Success;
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
        if (push.Data.GetValueOrDefault("origin") == helpshiftStr)
            HelpshiftSdk.GetInstance()?.HandlePushNotification(push.Data.ToDictionary(static entry => entry.Key, static object (entry) => entry.Value));
    }
}

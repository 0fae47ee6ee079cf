/*
 * Handles push messages: it registers for them, asks for Android's permission, and passes tokens
 * and messages on to subscribers. Registration is reached from the successful start in
 * FirebaseInitializer or from the platform's push permission event. Tokens arrive by the
 * TokenReceived event or by the daily request, and both ways end in ReportToken. That method
 * stores the date which the daily request reads to decide whether it has anything to do.
 */
using Orbolo.Device.Cloud;
using Orbolo.Device.Notifications;

namespace ZelqPlatform.Core;

/// <summary>A push message; what it lacks is empty.</summary>
public sealed class FirebaseMessageArgs(PushMessage message)
{
    public readonly string NotificationTitle = message.Notification?.Title ?? "";
    public readonly string NotificationBody = message.Notification?.Body ?? "";
    /// <summary>
    /// Copied into a new dictionary, so a subscriber that changes it leaves the message as it was.
    /// </summary>
    public readonly Dictionary<string, string> Data = message.Data is null ? [] : new(message.Data);
}

public static partial class FirebaseInitializer
{
    const string REGISTERED_FBM_TOKEN = "registered_fbm_token", DEVICE_TOKEN_SENDDATE = "firebase_devicetoken_senddate";
    const string AskedPermissionKey = "checked_noti_permission", PostPermission = "android.permission.POST_NOTIFICATIONS";
    const string DayFormat = "yyyy-MM-dd HH:mm:ss";
    const int FirstApiLevelThatAsks = 33, TokenPartLength = 64;

    /// <summary>
    /// These are delegate fields and not events, so subscribers must join with +=; a plain
    /// assignment would drop those already there.
    /// </summary>
    public static EventHandler<string>? OnTokenReceived;
    public static EventHandler<FirebaseMessageArgs>? OnMessageReceived;

    /// <summary>
    /// Registration can run both at the start and on the permission event. Without this flag the
    /// handlers would be added twice and each token reported twice.
    /// </summary>
    static bool isListening;

    public static string? FirebaseDeviceToken { get; private set; }

    public static void OnFIRTokenReceived(object? sender, TokenReceivedEventArgs e)
    {
        ZelqLogger.Log("FirebaseInitializer.OnFIRTokenReceived::devicetoken:" + Secrets.Mask);
        FirebaseDeviceToken = e.Token;
        ReportToken(sender, e.Token);
    }

    static void Platform_OnShowPushPermission()
    {
        // The flag is set only by a successful start. A request that comes earlier is logged and
        // not kept for later.
        if (CheckAndFixedFirebase)
            RegisterFirebaseMessagingTokenReceive();
        else
            ZelqLogger.LogError("파이어베이스 초기화 전에 이 로직이 실행된 상황입니다. 함수 실행 타이밍을 체크해주세요");
    }

    /// <summary>False in a store without push messages.</summary>
    static bool RegisterFirebaseMessagingTokenReceive()
    {
        if (!ApplicationUtil.IsGoogleStore && !ApplicationUtil.IsAppleStore)
            return false;
        if (!isListening)
        {
            isListening = true;
            FirebaseMessaging.TokenReceived += OnFIRTokenReceived;
            FirebaseMessaging.MessageReceived += OnFIRMessageReceived;
        }
        if (ApplicationUtil.IsGoogleStore)
            AskPermissionOnce();
        RegisterTokenIfNotExists();
        return true;
    }

    static void RegisterTokenIfNotExists()
    {
        if (Preferences.Has(REGISTERED_FBM_TOKEN))
            return;
        // The key is set the first time, so automatic token registration is switched on once for
        // each installation.
        Preferences.SetInt(REGISTERED_FBM_TOKEN, 1);
        FirebaseMessaging.TokenRegistrationOnInitEnabled = true;
        Preferences.Save();
    }

    static void AskPermissionOnce()
    {
        if (NotificationCenter.HasPermission(PostPermission) || Preferences.Has(AskedPermissionKey))
            return;
        // Leaves without storing the key, so a device at level 32 that is later upgraded to 33 is
        // still asked. Once the request has been made the key is stored whatever the player
        // answers.
        if (NativeInterface.GetAndroidAPILevel() < FirstApiLevelThatAsks)
            return;
        NotificationCenter.RequestPermission(PostPermission);
        Preferences.SetInt(AskedPermissionKey, 1);
    }

    static async Task SendDeviceTokenDaily()
    {
        if (Type == FirebaseType.Mock || ApplicationUtil.IsAmazonStore)
            return;
        if (Preferences.Has(DEVICE_TOKEN_SENDDATE))
        {
            var sent = SafeConvertUtil.StringToDateTime(Preferences.GetText(DEVICE_TOKEN_SENDDATE), DayFormat);
            ZelqLogger.Log($"FirebaseInitializer.SendDeviceTokenDaily: senddate: {sent}");
            // Days drops the fraction, so a gap of less than 24 hours gives 0 and ends here. A gap
            // of one day gives 1 and sends again, and so does -1 after the clock was set back.
            if ((DateTimeWrapper.Today - sent).Days == 0)
                return;
        }
        try
        {
            ZelqLogger.Log("FirebaseInitializer.SendDeviceTokenDaily: GetTokenAsync");
            var token = await FirebaseMessaging.GetTokenAsync();
            ZelqLogger.Log("FirebaseInitializer.SendDeviceTokenDaily: GetTokenAsync complete");
            if (string.IsNullOrEmpty(token))
                ZelqLogger.LogWarning("FirebaseInitializer.SendDeviceTokenDaily.GetTokenAsync failed result null");
            else
                ReportToken(null, token);
        }
        catch (Exception error)
        {
            ZelqLogger.LogWarning($"FirebaseInitializer.SendDeviceTokenDaily.GetTokenAsync failed {error}");
        }
    }

    /// <summary>
    /// The date is stored last: if the logging or a subscriber throws, the day isn't marked as done
    /// and a later start tries again. The sender is null when the daily request calls.
    /// </summary>
    static void ReportToken(object? sender, string token)
    {
        object[] parts = [.. AnalyticsHelper.SplitStrByPartLen(token, TokenPartLength)];
        AnalyticsHelper.LogEvent("devicetoken", ANALYTICS_TYPE.QUILLON | ANALYTICS_TYPE.FIREBASE, parts);
        OnTokenReceived?.Invoke(sender, token);
        Preferences.SetText(DEVICE_TOKEN_SENDDATE, SafeConvertUtil.DateTimeToString(DateTimeWrapper.Today, DayFormat));
    }

    static void OnFIRMessageReceived(object? sender, MessageReceivedEventArgs e)
    {
        ZelqLogger.Log("FirebaseInitializer.OnFIRMessageReceived::");
        OnMessageReceived?.Invoke(sender, new(e.Message));
    }
}

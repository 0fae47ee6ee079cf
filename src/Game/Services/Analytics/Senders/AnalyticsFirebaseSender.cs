/*
 * Passes known events and user properties on to Firebase, and shuts Firebase down when the game
 * quits. SendLog looks the event name up in a fixed set, turns the values into Firebase parameters
 * and hands the call to FirebaseInitializer, which user properties go through as well. The
 * constructor registers the sender as an application listener, which ties HandleAppQuit to the end
 * of the game.
 */
using System.Globalization;
using Orbolo.Device.Cloud;
using static ZelqPlatform.AnalyticsBase.Constants;

namespace ZelqPlatform.AnalyticsFirebase;

/// <summary>The way to the statistics service, which gets only the events that it knows.</summary>
public sealed class AnalyticsFirebaseSender : IAnalyticsSender, IUserPropertyListener, IApplicationEventListener
{
    const int LongestText = 100, QuotedLetters = 10;

    /// <summary>
    /// Works as a gate: SendLog refuses a name that is missing here, so a new event for this
    /// destination has to be added to the set. The comparison is ordinal and so depends on case.
    /// </summary>
    readonly HashSet<string> recommendedEvents =
    [
        AEO_Events.FIRSTDAY_PLAY_TIME, AEO_Events.PLAY_TIME, AEO_Events.SESSION, AEO_Events.CLEAR_LEVEL, AEO_Events.CONTINUE,
        AEO_Events.INTERSTITIAL, AEO_Events.VIDEO, AEO_Events.PURCHASE, AEO_Events.GAIN_COIN_PRICE, AEO_Events.USE_COIN_PRICE,
        AEO_Events.USE_ITEM,
        AEO_CV30_Events.PLAY_TIME, AEO_CV30_Events.SESSION, AEO_CV30_Events.CLEAR_LEVEL, AEO_CV30_Events.CONTINUE,
        AEO_CV30_Events.INTERSTITIAL, AEO_CV30_Events.VIDEO, AEO_CV30_Events.PURCHASE, AEO_CV30_Events.GAIN_COIN_PRICE,
        AEO_CV30_Events.USE_COIN_PRICE,
        "AEO_LEVEL_10", "AEO_LEVEL_30", "AEO_LEVEL_50", "AEO_LEVEL_100", "AEO_PTIME_10", "AEO_PTIME_40", "AEO_PTIME_60",
        "AEO_RVADS_1", "AEO_RVADS_3", "AEO_RVADS_5", "AEO_CONT_1", "AEO_CONT_3", "AEO_CONT_5",
        "AEO_USE_ITEM_5", "AEO_USE_ITEM_10", "AEO_USE_ITEM_15",
        "ad_impression", "earn_virtual_currency", "join_group", "login", "purchase", "refund", "search", "select_content", "share",
        "sign_up", "spend_virtual_currency", "tutorial_begin", "tutorial_complete", "level_end", "level_start", "level_up",
        "post_score", "unlock_achievement",
    ];

    public AnalyticsFirebaseSender() => ApplicationEventHelper.AddListener(this);

    public ANALYTICS_TYPE AnalyticsType => ANALYTICS_TYPE.FIREBASE;

    public int callbackOrder => 32;

    public EventParameters MakeParamsFromValues(object?[] paramValues) => EventParameters.CreateDictFromValues(paramValues);

    public int SendLog(string eventName, EventParameters eventParameters, ANALYTICS_TYPE analyticsType = ANALYTICS_TYPE.NONE)
    {
        if (!recommendedEvents.Contains(eventName))
            return ZelqConstants.Fail;

        // Converted before the callback is handed over, so the values sent are those at the time
        // of the call, even if the callback runs later.
        AnalyticsParameter[] parameters =
        [
            .. eventParameters.dict.Select(entry => ToParameter(eventName, entry.Key, entry.Value)).OfType<AnalyticsParameter>(),
        ];
        FirebaseInitializer.InvokeWithInitSafety(() =>
        {
            ZelqLogger.Log($"AnalyticsFirebaseSender.SendLog::eventName: {eventName}, data: {eventParameters.ToJson()}");
            FirebaseAnalytics.LogEvent(eventName, parameters);
        });
        return ZelqConstants.Success;
    }

    public void OnSetUserProperty(string key, string? value)
    {
        ZelqLogger.Log($"AnalyticsFirebaseSender.SetUserProperty::key: {key}, value: {value}");
        FirebaseInitializer.SetUserPropertyWithInitSafety(key, value!);
    }

    public void HandleAppQuit()
    {
        // Without a usable Firebase there is no handler to detach and no app to dispose of, and
        // touching DefaultInstance would be pointless.
        if (!FirebaseInitializer.CheckAndFixedFirebase)
            return;
        // Detached before the app is disposed of, so that no token reaches the handler during the
        // shutdown.
        FirebaseMessaging.TokenReceived -= FirebaseInitializer.OnFIRTokenReceived;
        FirebaseApp.DefaultInstance.Dispose();
    }

    /// <summary>Doubles stay numbers; all else goes as text.</summary>
    static AnalyticsParameter? ToParameter(string eventName, string name, object? value)
    {
        ArgumentNullException.ThrowIfNull(value, name);
        // Text of exactly 100 characters passes unchanged, and 101 is the first length to be cut.
        // An int 3 goes as the text "3" and a float 1.5 as "1.5" whatever the device's culture,
        // while a double 1.5 stays a number.
        if (value is not string { Length: > LongestText } text)
            return new(name, value is double ? value : Convert.ToString(value, CultureInfo.InvariantCulture)!);

        // Quotes just the first letters of the text. The slice can't run past the end, because the
        // text is known here to be longer than LongestText.
        ZelqLogger.LogWarning(
            $"String parameter values can be up to {LongestText} characters long.: ({eventName}, {name}, {text[..QuotedLetters]})");
        return new(name, AnalyticsUtils.TruncateText(text, LongestText));
    }
}

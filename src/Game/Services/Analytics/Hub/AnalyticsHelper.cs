/*
 * Forwards the game's analytics calls to the one AnalyticsManager that it creates and keeps. The
 * LogEvent overloads differ in how the values are given: they pack them into EventParameters and
 * end in the overload that calls the manager. BindEvents has to run before the platform and
 * profile events are raised, because a handler hears nothing of earlier ones. Methods that answer
 * bool pass on the manager's answer, while those that go through Done answer Success whatever it
 * said.
 */
namespace ZelqPlatform.AnalyticsBase;

/// <summary>The one door for analytics: <c>AnalyticsHelper.LogEvent("purchase", "try", productId)</c>.</summary>
public static class AnalyticsHelper
{
    /// <summary>
    /// The manager's constructor registers it for pause and quit callbacks, so a second instance
    /// would count each session twice.
    /// </summary>
    static readonly AnalyticsManager analyticsManager = new();

    public static int SenderCount => analyticsManager.SenderCount;

    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void BindEvents()
    {
        BackupHandler.BindEvents();
        Platform.InitBAAS += analyticsManager.InitUserProperty;
        Platform.OnChangeConsentAgree += analyticsManager.OnChangeConsentAgreeEvent;
        Platform.OnCompleteInitialize += analyticsManager.OnCompleteInitializeEvent;
        Profile.OnSetPrefix += analyticsManager.OnProfileSetPrefix;
    }

    /// <summary>False when there is one of its kind already.</summary>
    public static bool AddSender(IAnalyticsSender sender) => analyticsManager.AddSender(sender);

    public static bool RemoveSender(IAnalyticsSender sender) => analyticsManager.RemoveSender(sender);

    public static int SetLogInterval(int millisecond) => Done(analyticsManager.SetLogInterval(millisecond));

    public static int SetLogCountAtOnce(int count) => Done(analyticsManager.SetLogCountAtOnce(count));

    /// <summary>False when the event is refused, as it is without the player's consent.</summary>
    public static bool LogEvent(string eventName, ANALYTICS_TYPE analyticsType, EventParameters? eventParameters) =>
        analyticsManager.LogEvent(eventName, analyticsType, eventParameters);

    /// <summary>
    /// The values stay positional here. Each sender names them later, in EventParameters.Build, so
    /// their order is part of the event's meaning.
    /// </summary>
    public static bool LogEvent(string eventName, ANALYTICS_TYPE analyticsType, params object?[] ps) =>
        LogEvent(eventName, analyticsType, new EventParameters().SetValues(ps));

    public static bool LogEvent(string eventName, ANALYTICS_TYPE analyticsType, IReadOnlyDictionary<string, string> ps) =>
        LogEvent(eventName, analyticsType, EventParameters.CreateFromStringDict(ps));

    /// <summary>
    /// Chosen when the second argument is no ANALYTICS_TYPE: the 1 in LogEvent(prefix + level, 1)
    /// is a value, and the default type is filled in.
    /// </summary>
    public static bool LogEvent(string eventName, params object?[] ps) => LogEvent(eventName, Constants.DEFAULT_ANALYTICS_TYPE, ps);

    public static bool LogItemUse(string item, int count, int total, string? where, float unitPrice) =>
        analyticsManager.LogItemUse(item, count, total, where, unitPrice);

    public static bool LogItemBuy(string item, int count, int total, string? where, float unitPrice) =>
        analyticsManager.LogItemBuy(item, count, total, where, unitPrice);

    public static bool LogItemEarn(string item, int count, int total, string? where, float unitPrice) =>
        analyticsManager.LogItemEarn(item, count, total, where, unitPrice);

    /// <summary>
    /// Leaving out the level gives int.MaxValue, which the manager treats as "no level":
    /// EndStageEvent then compares nothing.
    /// </summary>
    public static bool StartStageEvent(string? stage, int level = int.MaxValue) => analyticsManager.StartStageEvent(stage, level);

    /// <param name="state">The stage was cleared.</param>
    public static bool EndStageEvent(bool state, int starCount = -1, float narrowness = 0, int level = int.MaxValue) =>
        analyticsManager.EndStageEvent(state, level);

    /// <summary>The token is never sent.</summary>
    public static bool LogAccountDeleteSucceed(string? loginBridgeToken) =>
        analyticsManager.LogAccountDeletionWithTokens(Constants.Success, []);

    /// <summary>
    /// The reason is cut into parts of 64 characters, of which the manager sends three, so at most
    /// 192 characters go out. A reason of 130 characters gives 130 / 64 + 1 = 3 parts of 64, 64 and
    /// 2. Null gives one empty part.
    /// </summary>
    public static bool LogAccountDeleteFailed(string? reason) =>
        analyticsManager.LogAccountDeletionWithTokens(Constants.Fail, SplitStrByPartLen(reason ?? ""));

    public static int SetUserProperty(string key, string? value) => Done(analyticsManager.SetUserProperty(key, value));

    /// <summary>
    /// Looks the key up as given, while SetUserProperty stores under the cleaned name: after
    /// setting "my key", ask for "my_key". An unknown key gives null.
    /// </summary>
    public static string? GetUserProperty(string key) => IUserPropertyHolder.UserProperty.GetValueOrDefault(key);

    public static int SendAdEventRequest(AdEventSchema adEventSchema)
    {
        // Writing the schema to JSON and reading it back turns its members into named values.
        // FromJson answers null on failure instead of throwing, hence the check.
        var parameters = EventParameters.FromJson(Json.Default.Write(adEventSchema));
        Assertion.Check(parameters is not null, "AnalyticsManager.SendAdEventRequest :: Ad event param is null");
        return SendAdEventRequest(parameters);
    }

    public static int SendAdEventRequest(EventParameters? adEventParam) => Done(analyticsManager.SendAdEventRequest(adEventParam));

    public static int SendPurchaseEventRequest(Dictionary<string, object> purchaseDict)
    {
        var parameters = EventParameters.FromJson(Json.Default.Write(purchaseDict));
        Assertion.Check(parameters is not null, "AnalyticsManager.SendPurchaseEventRequest :: purchase event param is null");
        return SendPurchaseEventRequest(parameters);
    }

    public static int SendPurchaseEventRequest(EventParameters? purchaseEventParam) =>
        Done(analyticsManager.SendPurchaseEventRequest(purchaseEventParam));

    /// <summary>A text whose length is a multiple of the part's ends with an empty part.</summary>
    internal static string[] SplitStrByPartLen(string str, int partLen = 64) =>
        [.. Enumerable.Range(0, str.Length / partLen + 1)
            .Select(i => str.Substring(i * partLen, Math.Min(partLen, str.Length - i * partLen)))];

    /// <summary>Callers don't learn of the manager's refusals.</summary>
    static int Done(int managersAnswer) => ZelqConstants.Success;
}

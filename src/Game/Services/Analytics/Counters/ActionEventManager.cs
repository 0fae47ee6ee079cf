/*
 * Holds the counters in a static dictionary and passes values, configs and the daily reset on to
 * them. Counters are registered through SetActionEvent; BeforeSceneLoad then hooks up the resets,
 * starts the counters and sets the timer going. After that AddValue and SetValue feed a counter by
 * its key, and a config helper hands out boundaries when its fetch is complete.
 */
namespace ZelqPlatform.AnalyticsBase;

/// <summary>The counters by key: <c>ActionEventManager.AddValue("AEO_CONT", 1)</c>.</summary>
public static class ActionEventManager
{
    static readonly OrderedDictionary<string, ActionEventBase> allActionEvent = [];

    /// <summary>The item of the wallet whose gains and uses are counted by their worth.</summary>
    public static string CoinInventoryId { get; private set; } = "coin";

    public static int SetCoinInventoryId(string inventoryId)
    {
        CoinInventoryId = inventoryId;
        return ZelqConstants.Success;
    }

    public static void SetActionEvent(ActionEventBase actionEvent)
    {
        ZelqLogger.Log($"call SetActionEvent !! :: add ActionEvent to allActionEvent (dict) : {Time.Real}");
        // Add throws on a key that is already present, so a key can be registered just once.
        allActionEvent.Add(actionEvent.Key, actionEvent);
    }

    public static void SetActionEventConfigHelper(ActionEventConfigHelper helper)
    {
        ZelqLogger.Log("call SetActionEventConfigHelper !! :: will ActionEventConfigHelper.Init()");
        helper.Init();
        helper.OnFetchComplete += OnReadyActionEventConfig;
    }

    public static int Start()
    {
        foreach (var counter in allActionEvent.Values)
            counter.Start();
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The counter refuses a value that isn't above its own, so a delta of zero or less changes
    /// nothing.
    /// </summary>
    public static int AddValue(string key, int delta) => Feed(key, counter => counter.SetValue(counter.Value + delta));

    public static int SetValue(string key, int value) => Feed(key, counter => counter.SetValue(value));

    /// <summary>Where no start-up has registered any, as in tools, a missing one is no error.</summary>
    public static ActionEventBase? GetActionEvent(string key)
    {
        if (!allActionEvent.TryGetValue(key, out var counter) && allActionEvent.Count > 0)
            EngineLog.Error("not contains ActionEvent Key : " + key);
        return counter;
    }

    /// <summary>The counters have to be registered in an earlier phase.</summary>
    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void BeforeSceneLoad()
    {
        ZelqLogger.Log("ActionEventManager::BeforeSceneLoad");
        // Resets are added before PeriodicTimer.Start, because that makes its first check at once
        // and a reset added later would miss it.
        foreach (var counter in allActionEvent.Values.Where(counter => counter.Type == ActionEventType.DAILY))
            PeriodicTimer.Add(TimeSpan.FromDays(1), () => counter.Reset());
        Start();
        PeriodicTimer.Start();
    }

    /// <summary>
    /// Success means that the counter was found, not that its value rose: the result of the change
    /// is discarded.
    /// </summary>
    static int Feed(string key, Action<ActionEventBase> change)
    {
        if (GetActionEvent(key) is not { } counter)
            return ZelqConstants.Fail;
        change(counter);
        return ZelqConstants.Success;
    }

    static void OnReadyActionEventConfig(ActionEventConfigHelper helper)
    {
        ZelqLogger.Log("OnReadyActionEventConfig !!");
        foreach (var config in helper.Configs)
        {
            ZelqLogger.Log($"{config.key} : cv30BoundaryValue : {config.cv30BoundaryValue}");
            // A config for an unknown key is skipped, and of two with the same key the later one
            // holds.
            GetActionEvent(config.key)?.Config = config;
        }
    }
}

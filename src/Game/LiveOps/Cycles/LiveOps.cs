using System.Diagnostics.CodeAnalysis;

namespace ZelqModule.LiveOps;

/// <summary>
/// Tells every timed event whether it is on, which cycle runs and how it is tuned. The document is read once for each run, and a cycle
/// keeps the configuration that it began with. An event that the document lacks is on, with its own defaults.
/// </summary>
public static partial class LiveOps
{
    public const string SourceRemote = "remote", SourceCache = "cache", SourceLocal = "local", SourceDefault = "default";

    static LiveOpsOptions? _options;
    static Dictionary<string, LiveOpsEventModel>? _events;

    public static event Action? OnConfigApplied;

    /// <summary>Where the adopted document came from.</summary>
    public static string Source { get; private set; } = SourceDefault;

    /// <summary>What caches of the configuration compare. It stands still, as the document does.</summary>
    public static int ConfigStamp => 0;

    public static bool IsInitialized => _events is not null;

    public static DateTime UtcNow => _options?.UtcTimeProvider?.Invoke() ?? Time.UtcNow;

    public static Func<string, string, bool>? SchemaSupport =>
        _options?.SchemaSupport ?? (_options?.ConfigSource is ILiveOpsSchemaConfigSource source ? source.SupportsSchema : null);

    /// <summary>Null when every item is.</summary>
    public static IReadOnlyCollection<string>? GrantableItems => AskGrantableItems();

    static IReadOnlyCollection<string>? AskGrantableItems() => _options?.GrantableItems?.Invoke();

    public static void Initialize(LiveOpsOptions? options)
    {
        _options = options ?? new();
        _events = [];
        Source = SourceDefault;

        var result = LiveOpsConfigParser.Parse(_options.ConfigSource?.LoadRawJson(), SchemaSupport);
        foreach (var reason in result.DroppedEventErrors)
            ZelqLogger.LogError("LiveOps::Initialize event dropped: " + reason);
        if (!result.Success)
        {
            ZelqLogger.LogError("LiveOps::Initialize parse failed, fallback to defaults. reason: " + result.RootError);
            return;
        }

        Source = (_options.ConfigSource as ILiveOpsOriginConfigSource)?.Origin ?? SourceLocal;
        _events = result.Events.ToDictionary(model => model.EventId);
        ZelqLogger.Log($"LiveOps::Initialize success. source={Source}, events={_events.Count}");
    }

    /// <summary>The event as today's document has it; see also <see cref="TryGetEventForCycle"/>.</summary>
    public static bool TryGetEvent(string? eventId, [NotNullWhen(true)] out LiveOpsEventModel? model)
    {
        model = eventId is null ? null : _events?.GetValueOrDefault(eventId);
        return model is not null;
    }

    public static bool TryGetEventParams<T>(LiveOpsEventModel? model, [NotNullWhen(true)] out T? @params)
    {
        @params = default;
        if (model?.Params is null)
            return false;
        try
        {
            @params = Json.Default.Convert<T>(model.Params);
            return @params is not null;
        }
        catch (Exception exception)
        {
            ZelqLogger.LogError($"LiveOps::TryGetEventParams deserialize failed. eventId:{model.EventId}, error:{exception.Message}");
            return false;
        }
    }

    /// <param name="defaultUnlockLevel">Holds unless the document names a level.</param>
    public static LiveOpsGateValue Gate(string eventId, int defaultUnlockLevel) => LiveOpsGate.Resolve(eventId, defaultUnlockLevel);

    public static bool StateAllowsActive(LiveOpsEventState state) => state == LiveOpsEventState.Active;

    public static bool IsEventActive(string eventId) =>
        TryGetEventForCycle(eventId, out var model) && StateAllowsActive(model.State) && IsOpen(model);

    public static LiveOpsScheduleView Schedule(string eventId) =>
        new(TryGetEventForCycle(eventId, out var pinned) ? pinned.Schedule : null,
            TryGetEvent(eventId, out var live) ? live.Schedule : null, NowFor);

    /// <summary>Now, by the clock of a schedule.</summary>
    [NonTryCatchable]
    public static DateTime NowFor(LiveOpsSchedule? schedule) =>
        schedule?.TimeMode == LiveOpsTimeMode.Utc ? UtcNow : _options?.TimeProvider?.Invoke() ?? Time.LocalNow;

    internal static DateTime ToUtc(DateTime t, LiveOpsTimeMode mode) => mode == LiveOpsTimeMode.Utc
        ? DateTime.SpecifyKind(t, DateTimeKind.Utc)
        : DateTimeWrapper.ToUtc(DateTime.SpecifyKind(t, DateTimeKind.Local), latest: true);

    internal static DateTime FromUtc(DateTime t, LiveOpsTimeMode mode)
    {
        var utc = DateTime.SpecifyKind(t, DateTimeKind.Utc);
        return mode == LiveOpsTimeMode.Utc ? utc : DateTimeWrapper.ToLocal(utc);
    }

    public static void NotifyConfigApplied() => OnConfigApplied?.Invoke();

    public static void ResetForTest()
    {
        _options = null;
        _events = null;
        _snapshots.Clear();
        _unsupportedSnapshots.Clear();
        Source = SourceDefault;
        OnConfigApplied = null;
    }

    [NonTryCatchable]
    static bool IsOpen(LiveOpsEventModel model) => LiveOpsScheduleMath.IsActivePeriod(model.Schedule, NowFor(model.Schedule));
}

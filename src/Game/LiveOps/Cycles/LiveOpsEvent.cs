/*
 * Gives one feature its settings, worked out from the event's configuration and kept until that
 * configuration or the event's cycle changes. Reading Value runs Resolve when the cache is stale:
 * it makes defaults, finds the event model through TryGetModel, turns it into a LiveOpsSnapshot
 * and hands both to the feature's resolver. The adoption policy decides which model is read and
 * whether a cycle token takes part in the cache check. A missing event, or a resolver that throws
 * or answers null, ends in the defaults.
 */
using System.Diagnostics.CodeAnalysis;

namespace ZelqModule.LiveOps;

public enum LiveOpsAdoptionPolicy
{
    /// <summary>As the adopted document has it.</summary>
    Session = 0,

    /// <summary>As it was when the running cycle began.</summary>
    NextCycle = 1,
}

public enum LiveOpsParamsStatus { NotProvided = 0, DeserializeFailed = 1, Deserialized = 2 }

/// <summary>An event's configuration, with its params in the feature's own type.</summary>
public class LiveOpsSnapshot<TParams>
{
    public bool IsAvailable { get; init; }
    public bool StateAllowsActive { get; init; }
    public bool HasUnlockLevel { get; init; }
    public int UnlockLevel { get; init; }
    public LiveOpsSchedule? Schedule { get; init; }
    public TParams? Params { get; init; }
    public LiveOpsParamsStatus ParamsStatus { get; init; }

    /// <summary>
    /// UnlockLevel holds the raw number even when it is unusable, so features should read it
    /// through here: with a minLevel of 0 and an adapter default of 12, HasUnlockLevel is false and
    /// the answer is 12.
    /// </summary>
    public int UnlockLevelOr(int adapterDefault) => HasUnlockLevel ? UnlockLevel : adapterDefault;
}

/// <summary>Turns an event's configuration into a feature's settings, once for each cycle. Every failure gives the defaults.</summary>
public class LiveOpsEvent<TParams, TSettings> where TSettings : class
{
    readonly string _eventId;
    readonly LiveOpsAdoptionPolicy _policy;
    readonly Func<TSettings> _createDefault;
    readonly Func<LiveOpsSnapshot<TParams>, TSettings, TSettings?> _resolve;
    TSettings? _cached;
    int _cachedConfigStamp = -1;
    string? _cachedCycleToken;
    bool _hasCache;

    /// <param name="resolve">Gets the configuration and fresh defaults.</param>
    public LiveOpsEvent(
        string eventId, LiveOpsAdoptionPolicy policy, Func<TSettings> createDefault,
        Func<LiveOpsSnapshot<TParams>, TSettings, TSettings?> resolve)
    {
        _eventId = string.IsNullOrEmpty(eventId) ? throw new ArgumentException("eventId is null or empty", nameof(eventId)) : eventId;
        _policy = policy;
        _createDefault = createDefault ?? throw new ArgumentNullException(nameof(createDefault));
        _resolve = resolve ?? throw new ArgumentNullException(nameof(resolve));
    }

    public TSettings Value
    {
        get
        {
            // Under Session the token is a constant, so only a new ConfigStamp makes the settings
            // stale; under NextCycle a change of cycle does so too.
            if (_hasCache && _cachedConfigStamp == LiveOps.ConfigStamp && _cachedCycleToken == CurrentCycleToken())
                return _cached!;
            _cached = Resolve();
            _cachedConfigStamp = LiveOps.ConfigStamp;
            _cachedCycleToken = CurrentCycleToken();
            // Settings resolved before LiveOps is initialized are handed out but not kept, so the
            // next read resolves again.
            _hasCache = LiveOps.IsInitialized;
            return _cached!;
        }
    }

    public LiveOpsScheduleView Schedule =>
        new(TryGetModel(out var pinned) ? pinned.Schedule : null, LiveOps.TryGetEvent(_eventId, out var live) ? live.Schedule : null,
            LiveOps.NowFor);

    public string CurrentCycleToken() => _policy == LiveOpsAdoptionPolicy.NextCycle ? LiveOps.GetCurrentCycleToken(_eventId) : "";

    public bool TryGetModel([NotNullWhen(true)] out LiveOpsEventModel? model) =>
        _policy == LiveOpsAdoptionPolicy.NextCycle
            ? LiveOps.TryGetEventForCycle(_eventId, out model)
            : LiveOps.TryGetEvent(_eventId, out model);

    public void ResetCacheForTest()
    {
        _cached = null;
        _cachedConfigStamp = -1;
        _hasCache = false;
    }

    TSettings? Resolve()
    {
        if (_createDefault() is not { } defaults)
        {
            ZelqLogger.LogError("LiveOpsEvent::Resolve createDefault returned null. eventId:" + _eventId);
            return null;
        }
        // With no model, an unsupported cycle snapshot gives a switched-off configuration that
        // still goes through the resolver; otherwise null skips the resolver and the defaults are
        // used as they are.
        var snapshot = TryGetModel(out var model)
            ? BuildSnapshot(model)
            : LiveOps.HasUnsupportedCycleSnapshot(_eventId) ? SwitchedOff() : null;
        if (snapshot is null)
            return defaults;

        try
        {
            if (_resolve(snapshot, defaults) is { } settings)
                return settings;
            ZelqLogger.LogError("LiveOpsEvent::Resolve resolve returned null, using default. eventId:" + _eventId);
        }
        catch (Exception exception)
        {
            ZelqLogger.LogError($"LiveOpsEvent::Resolve threw, using default. eventId:{_eventId}, error:{exception}");
        }
        // The resolver may have changed the first defaults before it failed, so a fresh set is
        // made.
        return _createDefault();
    }

    LiveOpsSnapshot<TParams> BuildSnapshot(LiveOpsEventModel model)
    {
        var level = model.Eligibility.minLevel;
        if (level < 1)
            ZelqLogger.LogError($"LiveOpsEvent invalid eligibility.minLevel:{level}, adapter default applies. eventId:{_eventId}");
        // A failed read has two causes, told apart below: the model has no params, or it has some
        // that could not be read as TParams.
        var isRead = LiveOps.TryGetEventParams<TParams>(model, out var @params);
        return new()
        {
            IsAvailable = true,
            StateAllowsActive = LiveOps.StateAllowsActive(model.State),
            HasUnlockLevel = level >= 1,
            UnlockLevel = level,
            Schedule = model.Schedule,
            Params = @params,
            ParamsStatus = isRead ? LiveOpsParamsStatus.Deserialized
                : model.Params is null ? LiveOpsParamsStatus.NotProvided : LiveOpsParamsStatus.DeserializeFailed,
        };
    }

    /// <summary>
    /// StateAllowsActive stays false and the start is the last moment a DateTime can hold, so a
    /// resolver sees a closed event whether it takes the state or the schedule. HasUnlockLevel is
    /// false too, which leaves the feature its own level.
    /// </summary>
    static LiveOpsSnapshot<TParams> SwitchedOff() =>
        new() { IsAvailable = true, Schedule = new() { Type = LiveOpsScheduleType.Absolute, Anchor = DateTime.MaxValue } };
}

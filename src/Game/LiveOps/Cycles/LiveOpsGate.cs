namespace ZelqModule.LiveOps;

/// <summary>Whether an event is switched on and open now, and from which cleared level.</summary>
public readonly record struct LiveOpsGateValue(int UnlockLevel, bool StateAllowsActive, bool ScheduleAllowsActive)
{
    public bool IsEnabled => StateAllowsActive && ScheduleAllowsActive;

    public bool IsAvailable(int playerLevel) => IsEnabled && playerLevel >= UnlockLevel;
}

/// <summary>Works out gates. State and level are looked up once for each cycle, the schedule every time.</summary>
public static class LiveOpsGate
{
    static readonly Dictionary<string, Resolved> _cache = [];
    static int _cacheStamp = -1;

    /// <param name="RemoteUnlockLevel">0 when the event names no usable level.</param>
    readonly record struct Resolved(bool StateAllowsActive, string CycleToken, int RemoteUnlockLevel);

    public static LiveOpsGateValue Resolve(string eventId, int defaultUnlockLevel)
    {
        if (LiveOps.HasUnsupportedCycleSnapshot(eventId))
            return new(defaultUnlockLevel, false, false);
        return TryResolve(eventId, defaultUnlockLevel) ?? new(defaultUnlockLevel, true, true);
    }

    /// <summary>Null after an error.</summary>
    static LiveOpsGateValue? TryResolve(string eventId, int defaultUnlockLevel)
    {
        var resolved = ResolveFromConfig(eventId);
        var level = resolved.RemoteUnlockLevel >= 1 ? resolved.RemoteUnlockLevel : defaultUnlockLevel;
        return new(level, resolved.StateAllowsActive, LiveOps.IsScheduleAvailable(eventId));
    }

    [NonTryCatchable]
    static Resolved ResolveFromConfig(string eventId)
    {
        if (_cacheStamp != LiveOps.ConfigStamp)
        {
            _cache.Clear();
            _cacheStamp = LiveOps.ConfigStamp;
        }
        var token = LiveOps.GetCurrentCycleToken(eventId);
        if (_cache.TryGetValue(eventId, out var resolved) && resolved.CycleToken == token)
            return resolved;

        resolved = new(true, token, 0);
        if (LiveOps.TryGetEventForCycle(eventId, out var model))
        {
            var level = model.Eligibility.minLevel;
            if (level < 1)
                ZelqLogger.LogError($"LiveOpsGate::Resolve invalid eligibility.minLevel:{level}, using caller default. eventId:{eventId}");
            resolved = new(LiveOps.StateAllowsActive(model.State), LiveOps.GetCurrentCycleToken(eventId), Math.Max(level, 0));
        }
        // An answer from before the start must not outlive it.
        if (LiveOps.IsInitialized)
            _cache[eventId] = resolved;
        return resolved;
    }
}

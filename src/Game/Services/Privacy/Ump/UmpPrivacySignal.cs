/*
 * Turns a privacy string into an opt-out state and passes such a state on to subscribers.
 * GppUsNatReader compares the whole string with the ones it knows. UmpPrivacySignal keeps the last
 * known state and its handlers in static members, and does not call the reader itself.
 */
namespace ZelqPlatform.Ump;

public enum UsOptOutState { Unknown = 0, NotOptedOut = 1, OptedOut = 2 }

/// <summary>Knows the few privacy strings that the form writes; it decodes none.</summary>
public static class GppUsNatReader
{
    const string OptedOutGpp = "DBABL~BVQVAAAAAg", NotOptedOutGpp = "DBABL~BVQqAAAAAg", NotSelectedGpp = "DBABL~BAAAAAAAAg";
    const string UsNatHeaderPrefix = "DBABL~";

    public static bool TryReadUsOptOut(string? gppString, out UsOptOutState state)
    {
        state = gppString switch
        {
            OptedOutGpp => UsOptOutState.OptedOut,
            NotOptedOutGpp => UsOptOutState.NotOptedOut,
            _ => UsOptOutState.Unknown,
        };
        // Null and NotSelectedGpp are expected and stay quiet; the warning is for any other
        // unknown string that begins with the prefix.
        if (state == UsOptOutState.Unknown && gppString is not (null or NotSelectedGpp)
            && gppString.StartsWith(UsNatHeaderPrefix, StringComparison.Ordinal))
            ZelqLogger.LogWarning($"GppUsNatReader :: UnknownGpp=[{gppString}]");
        return state != UsOptOutState.Unknown;
    }
}

/// <summary>Whether a player in the US has opted out. Who subscribes hears it at once, if it is known.</summary>
public static class UmpPrivacySignal
{
    static readonly List<Action<UsOptOutState>> handlers = [];

    public static event Action<UsOptOutState>? OnUsOptOutChanged
    {
        add
        {
            if (value is null)
                return;
            handlers.Add(value);
            if (UsOptOut != UsOptOutState.Unknown)
                Tell(value);
        }
        remove => handlers.Remove(value!);
    }

    public static UsOptOutState UsOptOut { get; private set; }

    public static void Publish(UsOptOutState state)
    {
        // Unknown never replaces a known state, and a repeated state is not told again.
        if (state == UsOptOutState.Unknown || state == UsOptOut)
            return;
        // Set before the loop, because Tell reads UsOptOut and not the argument.
        UsOptOut = state;
        ZelqLogger.Log($"UmpPrivacySignal :: UsOptOut = {state}");
        // The copy lets a handler subscribe or unsubscribe while it is being told; changing the
        // list itself would break the foreach.
        foreach (var handler in handlers.ToArray())
            Tell(handler);
    }

    static void Tell(Action<UsOptOutState> handler) => Guarded.Run("", () => handler(UsOptOut));
}

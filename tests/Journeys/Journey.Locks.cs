using System.Diagnostics;

namespace Orbolo.Journeys;

// Who holds the screen, for a journey that waits for it in vain.
partial class Journey
{
    /// <summary>One for each lock: the operations that led to it, the innermost first.</summary>
    readonly List<string[]> lockHolders = [];

    (string[] Holder, double Time) lastRelease = ([], 0);

    void HearLocks()
    {
        lockHolders.Clear();
        lastRelease = ([], 0);
        LockTrace.Changed = (isTaken, trace) =>
        {
            // One release of the single lock ends all that were taken.
            if (!IsLocked)
                lockHolders.Clear();
            var callers = CallersOf(trace);
            if (isTaken)
                lockHolders.Add(callers);
            else if (lockHolders.Count > 0)
                Release(Math.Max(lockHolders.FindLastIndex(holder => holder.Intersect(callers).Any()), 0));
        };
    }

    void Release(int index)
    {
        lastRelease = (lockHolders[index], Time.Unscaled);
        lockHolders.RemoveAt(index);
    }

    static string[] CallersOf(StackTrace trace) =>
    [
        .. trace.GetFrames().Select(static frame => frame.GetMethod())
            .Select(static method => method?.DeclaringType is { } type ? NameOf(type, method.Name) : "")
            .Where(static name => name.Length > 0).Distinct().Take(4),
    ];

    /// <summary>An operation that waits is a class of its own to the runtime, such as "Shop+&lt;BuyAsync>d__7".</summary>
    static string NameOf(Type type, string method)
    {
        if (type.Assembly != typeof(ScreenLock).Assembly || type.Name.StartsWith("Screen", StringComparison.Ordinal))
            return "";
        return type is { DeclaringType: { } outer } && type.Name.Split('<', '>') is [_, { Length: > 0 } operation, ..]
            ? $"{outer.Name}.{operation}"
            : $"{type.Name}.{method}";
    }

    string DescribeLocks()
    {
        if (IsLocked)
            return "Locked by: " + string.Join("; ", lockHolders.Select(Tell));
        return lastRelease.Holder.Length > 0
            ? $"Last locked by: {Tell(lastRelease.Holder)}, until {Time.Unscaled - lastRelease.Time:0.0} s ago"
            : "";

        static string Tell(string[] callers) => string.Join(" for ", callers);
    }
}

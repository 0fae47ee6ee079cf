namespace Orbolo.Engine;

/// <summary>A class whose static state stays when the application starts over inside its process.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class OutlivesRestartAttribute : Attribute;

/// <summary>
/// Puts the static state of all game classes back to how it was before their first use. The build makes each such class
/// register here when it is first used.
/// </summary>
public static class StaticState
{
    static readonly List<(Action Clear, Action? Initialise)> classes = [];
    static int insertAt = -1;

    public static void Add(Action clear, Action? initialise)
    {
        lock (classes)
        {
            // A class first used by an initialiser that runs again belongs before that one.
            if (insertAt < 0)
                classes.Add((clear, initialise));
            else
                classes.Insert(insertAt++, (clear, initialise));
        }
    }

    /// <summary>Clears all static fields, then runs the initialisers again in the order in which they first ended.</summary>
    public static void StartOver()
    {
        var failures = new List<Exception>();
        lock (classes)
            foreach (var (clear, _) in classes)
                clear();
        while (Next() is { } initialise)
        {
            // Without the lock: another thread may hold a class that this needs, and wait to add it.
            try
            {
                initialise();
            }
            catch (Exception exception)
            {
                failures.Add(new TypeInitializationException(initialise.Method.DeclaringType?.FullName, exception));
            }
        }
        if (failures.Count > 0)
            throw new AggregateException("Static initialisers must not need what the running game has made.", failures);
    }

    static Action? Next()
    {
        lock (classes)
        {
            while (++insertAt < classes.Count)
                if (classes[insertAt].Initialise is { } initialise)
                    return initialise;
            insertAt = -1;
            return null;
        }
    }
}

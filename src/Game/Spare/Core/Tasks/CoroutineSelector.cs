/*
 * Starts and stops the routines of a component whether or not the game loop runs. With the loop,
 * calls go on to the component. Without it, a routine handed over as an enumerator is walked to
 * its end before the call returns, and the stopping methods do nothing.
 */
using System.Reflection;

namespace Orbolo;

/// <summary>Routines of a component. Where no game runs, as in tools, they go through to their end at once.</summary>
public static class CoroutineSelector
{
    public static Routine? StartTestableCoroutine(Component behaviour, IEnumerator routine)
    {
        if (GameLoop.IsRunning)
            return behaviour.StartRoutine(routine);
        RunToEnd(routine);
        return null;
    }

    /// <param name="methodName">A method of the component that makes a routine.</param>
    public static Routine? StartTestableCoroutine(Component behaviour, string methodName, object? value = null)
    {
        if (!GameLoop.IsRunning)
            return null;
        // Finds private methods of the component's own class too, but not those private to a base
        // class. The name must not be overloaded.
        var method = behaviour.GetType().GetMethod(methodName, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!;
        return behaviour.StartRoutine((IEnumerator)method.Invoke(behaviour, value is null ? [] : [value])!);
    }

    public static void StopTestableCoroutine(Component behaviour, Routine? routine)
    {
        if (GameLoop.IsRunning)
            routine?.Stop();
    }

    public static void StopTestableCoroutine(Component behaviour, string methodName)
    {
        if (GameLoop.IsRunning && !string.IsNullOrEmpty(methodName))
            behaviour.StopRoutine(methodName);
    }

    public static void SafeStopAllCoroutines(Component behaviour)
    {
        if (GameLoop.IsRunning)
            behaviour.StopAllRoutines();
    }

    /// <summary>
    /// An inner enumerator is finished before the outer one goes on. Anything else that is yielded,
    /// such as a wait, is passed over at once, so a routine that loops for ever would never return
    /// from here.
    /// </summary>
    static void RunToEnd(IEnumerator routine)
    {
        while (routine.MoveNext())
            if (routine.Current is IEnumerator inner)
                RunToEnd(inner);
    }
}

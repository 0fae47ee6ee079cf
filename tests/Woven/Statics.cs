/*
 * Holds static state of several sorts, such as initialised fields, an event, a generic class and
 * start-up hooks, whose values show whether it was set up, changed or run.
 */
namespace Orbolo.Woven;

public static class Counter
{
    /// <summary>
    /// Must stay above Count: static initialisers run from top to bottom, and Count starts as 1 +
    /// 41 = 42.
    /// </summary>
    public static readonly List<string> Names = ["first"];
    public static int Count = Names.Count + Source.Number;
    public static volatile string? Late;
    public static event Action? Changed;
    public static bool IsHeard => Changed is not null;
}

public static class Source
{
    public static int Number = 41;
}

public static class Generic<T>
{
    public static readonly List<T> Items = [];
    /// <summary>
    /// Each closed type has its own copy, so Generic&lt;int&gt;.Uses and Generic&lt;string&gt;.Uses
    /// count apart.
    /// </summary>
    public static int Uses;
}

[OutlivesRestart]
public static class Cache
{
    public static int Kept;
}

public static class Tables
{
    public static readonly List<string> Ran = [];

    [Template("WovenThing")]
    static GameObject Thing() => new("Thing");

    [Startup(StartupPhase.AfterFirstScene)]
    static void Last() => Ran.Add("last");

    [Startup(StartupPhase.SubsystemRegistration)]
    static void First() => Ran.Add("first");
}

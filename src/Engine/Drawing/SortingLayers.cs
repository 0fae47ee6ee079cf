namespace Orbolo.Engine;

/// <summary>The names of the sorting layers, from the back to the front. The game lists its own at the start.</summary>
public static class SortingLayers
{
    static string[] names = ["Default"];

    public static IReadOnlyList<string> Names => names;

    internal static int Default { get; private set; }

    /// <summary>From the back to the front. "Default" is among them.</summary>
    public static void Set(params string[] backToFront)
    {
        if (!backToFront.Contains("Default"))
            throw new ArgumentException("One of the sorting layers has to be \"Default\".");
        names = backToFront;
        Default = Array.IndexOf(names, "Default");
    }

    public static int IndexOf(string name)
    {
        var index = Array.IndexOf(names, name);
        if (index >= 0)
            return index;
        EngineLog.Warning($"There is no sorting layer \"{name}\".");
        return Default;
    }

    public static string NameOf(int index) => names[index];
}

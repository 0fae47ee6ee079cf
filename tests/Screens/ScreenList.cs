using System.Reflection;

namespace Orbolo.Screens;

sealed record ScreenEntry(string Name, float Seconds, Action Build);

static class ScreenList
{
    internal static readonly IReadOnlyList<ScreenEntry> All = [.. Find().OrderBy(screen => screen.Name, StringComparer.Ordinal)];

    static IEnumerable<ScreenEntry> Find()
    {
        foreach (var type in typeof(ScreenList).Assembly.GetTypes())
            foreach (var method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
                if (method.GetCustomAttribute<ScreenAttribute>() is { } mark)
                    yield return new(mark.Name, mark.Seconds, method.CreateDelegate<Action>());
    }
}

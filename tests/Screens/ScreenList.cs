/*
 * Finds what can be drawn by looking through this assembly for methods marked with
 * ScreenAttribute. All holds them sorted by name, and Get looks there first and then among the
 * game's templates, for which it makes up an entry on the spot. ScreenDrawer plays the entry it is
 * given.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Orbolo.Screens;

/// <summary>
/// Either Build or Way is set: Build for a static method that is run for Seconds, Way for a Journey
/// method that keeps its own time and so has 0 here.
/// </summary>
sealed record ScreenEntry(string Name, float Seconds, Action? Build, MethodInfo? Way = null, (int Width, int Height)? Size = null);

static class ScreenList
{
    internal static readonly IReadOnlyList<ScreenEntry> All = [.. Find().OrderBy(screen => screen.Name, StringComparer.Ordinal)];

    internal static IReadOnlyCollection<Template> GameTemplates
    {
        get
        {
            // Runs the game module's initialiser, if that hasn't happened yet, before the
            // templates are read.
            RuntimeHelpers.RunModuleConstructor(typeof(Define).Module.ModuleHandle);
            return Templates.All;
        }
    }

    /// <summary>A screen of this name, or a template of the game, alone in the middle.</summary>
    internal static ScreenEntry? Get(string name) =>
        All.FirstOrDefault(screen => screen.Name == name)
        ?? (GameTemplates.Any(template => template.Name == name) ? new(name, .5f, () => ShowTemplate(name)) : null);

    static void ShowTemplate(string name)
    {
        StaticState.StartOver();
        new TillowInstance().OpenWallet();
        StartupHooks.Run(StartupPhase.SubsystemRegistration);
        LoadingHandler.LoadTexts();
        SpriteScreens.World(0xF6E7CF);
        var made = Templates.Create(name)!;
        // A UI template without a canvas of its own is put under a new one; others stay in the
        // world as they are.
        if (made.transform is RectTransform && made.Get<Canvas>() is null)
            made.transform.SetParent(GameObject.Rect("Canvas").Add<Canvas>().transform, keepWorld: false);
    }

    static IEnumerable<ScreenEntry> Find()
    {
        foreach (var type in typeof(ScreenList).Assembly.GetTypes())
            foreach (var method in type.GetMethods(
                BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                if (method.GetCustomAttribute<ScreenAttribute>() is { } mark)
                {
                    // An instance method needs a new Journey for each drawing, so only its
                    // MethodInfo is kept.
                    ScreenEntry screen = method.IsStatic
                        ? new(mark.Name, mark.Seconds, method.CreateDelegate<Action>())
                        : new(mark.Name, 0, null, method);
                    yield return screen;
                    if (!mark.InAllShapes)
                        continue;
                    // The copies share the method and differ in name and size only: "pass" also
                    // gives "pass-tall" at 720 by 1600.
                    yield return screen with { Name = mark.Name + "-tall", Size = (720, 1600) };
                    yield return screen with { Name = mark.Name + "-square", Size = (1100, 1100) };
                    yield return screen with { Name = mark.Name + "-wide", Size = (1600, 900) };
                }
    }
}

using System.Globalization;

namespace Orbolo.Screens;

/// <summary>Plays a screen in a fresh engine for its seconds and draws what is then to be seen.</summary>
static class ScreenDrawer
{
    /// <summary>Pictures from before a screen's end.</summary>
    internal static readonly List<(string Name, uint[] Pixels)> Others = [];

    internal static void AlsoKeep(string name) => Others.Add((name, Take(Screen.Width, Screen.Height)));

    internal static uint[] Draw(ScreenEntry screen, int width, int height, List<string> failures)
    {
        // Nobody sees the frames on the way.
        DrawRunner.IsSkipped = true;
        if (screen.Way is { } way)
            return Travel(way, width, height, failures);
        var clock = new StepClock(new DateTime(2026, 3, 1, 12, 0, 0));
        var folder = Directory.CreateTempSubdirectory("orbolo-screen-").FullName;
        try
        {
            // A screen starts the static state over, and the device then asks the system for its language again.
            DeviceInfo.Culture = CultureInfo.CurrentUICulture = new(Journey.UsualLanguage);
            GameLoop.Begin(new() { DataFolder = folder, Clock = clock, Seed = 1 });
            EngineLog.Received += (level, message, _) => { if (level >= LogKind.Error) failures.Add(message); };
            Screen.Resize(width, height);
            SceneTree.Begin(screen.Name);
            screen.Build!();
            for (var at = 0f; at < screen.Seconds; at += GameLoop.FixedSeconds)
            {
                clock.Advance(GameLoop.FixedSeconds);
                GameLoop.Frame(GameLoop.FixedSeconds);
            }
            return Take(width, height);
        }
        finally
        {
            Preferences.SaveNow();
            Workers.Finish();
            DeleteFolder(folder);
        }
    }

    /// <summary>Some parts find their places only when their texts have been drawn once.</summary>
    static uint[] Take(int width, int height)
    {
        DrawRunner.IsSkipped = false;
        DrawRunner.Step();
        LayoutRunner.Step();
        DrawRunner.IsSkipped = true;
        return Snapshot.TakePixels(width, height)!;
    }

    static uint[] Travel(System.Reflection.MethodInfo way, int width, int height, List<string> failures)
    {
        Journey.Painter = AlsoKeep;
        Journey.WindowSize = (width, height);
        uint[]? pixels = null;
        try
        {
            using var journey = (Journey)Activator.CreateInstance(way.DeclaringType!)!;
            way.CreateDelegate<Action>(journey)();
            pixels = Take(width, height);
        }
        catch (JourneyException exception)
        {
            failures.Add(exception.Message);
        }
        return pixels ?? Take(width, height);
    }

    /// <summary>What a worker still writes while the folder goes may stay; the system clears temporary files.</summary>
    static void DeleteFolder(string folder)
    {
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (IOException) { }
    }
}

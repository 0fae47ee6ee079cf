using System.Runtime.CompilerServices;

namespace Orbolo.Life;

/// <summary>Finds pages and popups that are gone from the screen, but not from memory.</summary>
sealed class Leftovers
{
    readonly ConditionalWeakTable<Component, Type> shown = [];

    /// <summary>A new start is the end of all.</summary>
    internal void Forget() => shown.Clear();

    /// <summary>Once a frame.</summary>
    internal void Look()
    {
        Note(Scene.CurrentScene());
        Note(Scene.CurrentPopup);
    }

    /// <summary>Right after the garbage was collected.</summary>
    internal void Print(Action<string> noteFault)
    {
        foreach (var (name, count) in shown.Where(static screen => screen.Key.IsDestroyed).CountBy(static screen => screen.Value.Name))
            noteFault($"{count} of {name} are left in memory.");
    }

    void Note(object? screen)
    {
        if (screen is Component { IsDestroyed: false } live)
            shown.TryAdd(live, live.GetType());
    }
}

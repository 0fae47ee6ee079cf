using System.Text.RegularExpressions;

namespace Orbolo.Life;

/// <summary>A journey without a script. It notes what fails, each fault once, and goes on.</summary>
abstract partial class Wanderer(Options options) : Journey
{
    /// <summary>What the lines that tell of one begin with.</summary>
    internal const string FaultMark = "FAULT";

    readonly Queue<string> lastSteps = new();

    protected Options Options => options;

    protected Random Dice { get; init; } = new(options.Seed);

    /// <summary>How often each was found.</summary>
    protected Dictionary<string, int> Faults { get; init; } = [];

    protected virtual MadePlayer Beginner => options.Player;

    protected static BasePopupHandler? Front => Scene.CurrentPopup.Live();

    protected static bool IsInLobby => Scene.CurrentScene().Live() is LevelSceneHandler;

    /// <summary>Where on its way it is, for the note of a fault.</summary>
    protected abstract string Whereabouts { get; }

    /// <summary>False when anything failed.</summary>
    internal bool Run()
    {
        FrameSeconds = 1f / 20;
        Begin(Beginner);
        Wander();
        NoteFailures();
        Console.WriteLine($"\n{Faults.Count} faults");
        foreach (var (fault, times) in Faults)
            Console.WriteLine($"{times,6} x {fault}");
        return Faults.Count == 0;
    }

    protected abstract void Wander();

    protected bool Chance(double share) => Dice.NextDouble() < share;

    protected T OneOf<T>(IReadOnlyList<T> choices) => choices[Dice.Next(choices.Count)];

    protected void Trace(string step)
    {
        const int Kept = 8;
        lastSteps.Enqueue(step);
        if (lastSteps.Count > Kept)
            lastSteps.Dequeue();
        if (options.IsTraced)
            Console.WriteLine($"{Whereabouts}: {step}");
    }

    /// <summary>Who gets stuck notes it, and starts the game anew.</summary>
    protected void Survive(Action way)
    {
        try
        {
            way();
        }
        catch (JourneyException stuck)
        {
            NoteFault(stuck.Message);
            Restart();
        }
        NoteFailures();
    }

    protected void NoteFault(string fault)
    {
        const int Longest = 4000, KindLength = 200;
        var kind = Digits().Replace(string.Join(" | ", fault.Split('\n').Take(3).Select(static line => line.Trim())), "#");
        kind = kind[..Math.Min(kind.Length, KindLength)];
        if (Faults.TryAdd(kind, 0))
            Console.WriteLine(
                $"{FaultMark} {Whereabouts}: {fault[..Math.Min(fault.Length, Longest)]}\nBefore: {string.Join("; ", lastSteps)}\n");
        Faults[kind]++;
    }

    /// <summary>Everything that a finger could use now.</summary>
    protected static List<Component> Controls() => [.. AllControls().Where(IsFree)];

    /// <summary>Also what is covered or out of sight.</summary>
    /// <param name="part">Null for the whole screen.</param>
    protected static IEnumerable<Component> AllControls(Component? part = null)
    {
        var clicked = part.Live()?.AllInChildren<IPointerClick>() ?? Active<IPointerClick>();
        var pressed = part.Live()?.AllInChildren<IPointerDown>() ?? Active<IPointerDown>();
        return clicked.Cast<Component>().Concat(pressed.Cast<Component>()).DistinctBy(static control => control.gameObject);
    }

    protected static bool IsFree(Component control) => Hindrance(control.transform) is null;

    protected static bool IsCloseButton(Component control) => control.Get<PopupCloseButton>() != null || control.gameObject.Name == "Close";

    /// <summary>The league lets nobody go who has none.</summary>
    protected void ReplaceName()
    {
        Tap<TextField>();
        for (var letter = 0; letter < 20; letter++)
            Key(KeyCode.Backspace);
        Type("Robin");
        Tap("OK");
    }

    void NoteFailures()
    {
        TakeFailures().ForEach(NoteFault);
        foreach (var item in Wallet.inventory?.Where(static item => item is { consumable: true, count: < 0 }) ?? [])
            NoteFault($"The count of {item.id} is {item.count}.");
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();
}

using System.Diagnostics.Tracing;
using System.Text.RegularExpressions;

namespace Orbolo.Bench;

/// <summary>
/// Notes which methods a beginner's game calls only after its first page has come, and a late player's only after the lobby. The game
/// prepares them beside its first page. Works with the published bench only.
/// </summary>
sealed partial class FirstCalls : EventListener
{
    const string Runtime = "Microsoft-Windows-DotNETRuntime";
    const EventKeywords Compiler = (EventKeywords)0x10, EntryPoints = (EventKeywords)0x2000000000;
    const int MethodLoaded = 143, EntryPointFound = 159;

    readonly SortedDictionary<string, SortedSet<string>> methodsOf = new(StringComparer.Ordinal);

    /// <summary>Null unless the list is being written. The game then prepares nothing.</summary>
    internal static FirstCalls? Asked { get; private set; }

    internal bool IsNoting { get; set; }

    /// <summary>
    /// A beginner's first page is a level, which a late player opens only from the lobby, and the other way round. So each plays in a
    /// process of his own: what his start calls is new to the other.
    /// </summary>
    internal static void Write(string file)
    {
        File.WriteAllText(file, "");
        OwnProcess.Run("first-calls", file, "beginner");
        OwnProcess.Run("first-calls", file, "late");
    }

    /// <summary>What the file doesn't name yet.</summary>
    internal static void Add(string file, string player)
    {
        using var calls = Asked = new();
        if (player == "beginner")
        {
            PlayFigures.Print(minutes: 30);
            calls.AddTo(file);
            return;
        }
        // A player may open the popups of the lobby's buttons at once.
        OpeningFigures.OpenAll();
        calls.AddTo(file);
        LatePlayerFigures.Print(days: 1);
        calls.AddTo(file);
    }

    /// <summary>A class and its methods in each line.</summary>
    void AddTo(string file)
    {
        Thread.Sleep(1000); // the runtime tells with a delay
        var known = File.ReadLines(file).Select(static line => line.Split(' ')).ToLookup(static words => words[0]);
        lock (methodsOf)
        {
            foreach (var (owner, methods) in methodsOf)
                methods.ExceptWith(known[owner].SelectMany(static words => words.Skip(1)));
            string[] lines =
            [
                .. methodsOf.Where(static one => one.Value.Count > 0 && WarmUp.FindClass(one.Key) is not null)
                    .Select(static one => $"{one.Key} {string.Join(' ', one.Value)}"),
            ];
            methodsOf.Clear();
            File.AppendAllLines(file, lines);
        }
    }

    protected override void OnEventSourceCreated(EventSource source)
    {
        if (source.Name == Runtime)
            EnableEvents(source, EventLevel.Verbose, Compiler | EntryPoints);
    }

    protected override void OnEventWritten(EventWrittenEventArgs happened)
    {
        // The runtime may tell before the constructor has run.
        if (methodsOf is null || !IsNoting)
            return;
        var name = happened.EventId switch { MethodLoaded => 6, EntryPointFound => 1, _ => -1 };
        if (name < 0 || happened.Payload is not { } told || told[name] is not string { Length: > 0 } owner
            || told[name + 1] is not string method)
            return;
        // An async method may have begun before the lobby came, and wait for something only now. Its name brings all its steps.
        if (AsyncMethod().Match(owner) is { Success: true } waiting && IsOfGame(waiting.Groups["owner"].Value))
        {
            owner = waiting.Groups["owner"].Value;
            method = waiting.Groups["method"].Value;
        }
        if (!IsOfGame(owner) || method.StartsWith('<') && !owner.StartsWith("System", StringComparison.Ordinal))
            return;
        lock (methodsOf)
        {
            if (!methodsOf.TryGetValue(owner, out var methods))
                methodsOf[owner] = methods = new(StringComparer.Ordinal);
            methods.Add(method);
        }
    }

    /// <summary>How the compiler calls the steps of an async method, also of one without a name inside another method.</summary>
    [GeneratedRegex(@"(?<owner>[\w.+]+?)(\+<>c\w*)?\+<+(?<method>\w+)>")]
    private static partial Regex AsyncMethod();

    /// <summary>Also the libraries' generic code around its classes. What the compiler has numbered is found from what calls it.</summary>
    static bool IsOfGame(string owner)
    {
        string[] others = ["Orbolo.Bench", "Orbolo.Journeys", "Orbolo.Life", "Orbolo.Server", "Microsoft", "Newtonsoft",
            "SQLite", "Harf", "Skia"];
        if (others.Any(owner.Contains))
            return false;
        if (!owner.StartsWith("System", StringComparison.Ordinal))
            return owner.Contains('.') && !owner.Contains('<');
        var arguments = owner.IndexOf('[');
        return arguments > 0 && !owner.AsSpan(arguments).Contains('<');
    }
}

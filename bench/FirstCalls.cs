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
    /// The first evening is played before the rest, because it begins without the lobby. The popups of the lobby's buttons follow in the
    /// file, because a player may open them at once.
    /// </summary>
    internal static void Write(string file)
    {
        using var calls = Asked = new();
        PlayFigures.Print(minutes: 30);
        string[] early = calls.Take();
        OpeningFigures.OpenAll();
        early = [.. early, .. calls.Take()];
        calls.IsNoting = true;
        LatePlayerFigures.Print(days: 1);
        File.WriteAllLines(file, early.Concat(calls.Take()));
    }

    /// <summary>A class and its methods in each line.</summary>
    string[] Take()
    {
        Thread.Sleep(1000); // the runtime tells with a delay
        lock (methodsOf)
        {
            string[] lines =
            [
                .. methodsOf.Where(static one => WarmUp.FindClass(one.Key) is not null)
                    .Select(static one => $"{one.Key} {string.Join(' ', one.Value)}"),
            ];
            methodsOf.Clear();
            return lines;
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

using System.Reflection;
using Orbolo.PlaySessionRestore;

namespace Orbolo;

/// <summary>
/// Prepares the code of popups, pages and levels on another thread, so that their first opening is as quick as the later ones.
/// The file first-calls.txt names it: a class and its methods in each line. A method that it lacks is prepared when it is first called.
/// </summary>
public static class WarmUp
{
    const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    const int Workers = 2;

    static readonly Assembly[] assemblies =
    [
        typeof(WarmUp).Assembly, typeof(GameObject).Assembly, typeof(Desk).Assembly, typeof(object).Assembly, typeof(Enumerable).Assembly,
        typeof(Stack<>).Assembly,
    ];

    /// <summary>Waits for the first page, so that the start has all cores.</summary>
    [SkipExecTimeCheck]
    public static async Task RunAfterStartAsync()
    {
        await Wait.Until(static () => Scene.IsInLevelScene || Scene.IsInPlayScene);
        SimpleSound.OpenEffectsAsync("Sound").Forget();
        IdleCollector.RunAsync().Forget();
        await Task.Run(Run);
    }

    [SkipExecTimeCheck, NonTryCatchable]
    public static void Run()
    {
        UseVectors();
        // Its lists are written by generic code behind an interface, which no method names.
        PlaySessionSnapshotCodec.Encode(new());
        Parallel.For(0, Workers, static worker => Precompiler.Compile(FirstCalls(worker), LearnRecord));
    }

    /// <summary>The framework's code for vectors is compiled for the processor it runs on, and only when it is called.</summary>
    [NonTryCatchable]
    static void UseVectors()
    {
        int[] numbers = [.. Enumerable.Range(0, 64)];
        _ = numbers.Contains(-1) | numbers.Max() > numbers.Sum();
        _ = new Queue<float>([1]).Average();
    }

    /// <summary>One line in so many is for this worker.</summary>
    [NonTryCatchable]
    static IEnumerable<MethodBase> FirstCalls(int worker)
    {
        using var file = new StreamReader(typeof(WarmUp).Assembly.GetManifestResourceStream("first-calls.txt")!);
        for (var number = 0; file.ReadLine() is { } line; number++)
        {
            if (number % Workers != worker)
                continue;
            var words = line.Split(' ');
            if (FindClass(words[0]) is not { } owner)
                continue;
            foreach (var name in words.Skip(1))
            {
                foreach (var method in owner.GetMember(name, MemberTypes.Method | MemberTypes.Constructor, Declared))
                    yield return (MethodBase)method;
            }
        }
    }

    /// <summary>Null for a class that is no more, or no longer takes these type arguments.</summary>
    [NonTryCatchable]
    internal static Type? FindClass(string name)
    {
        try
        {
            return Type.GetType(name, assemblyResolver: null, Find);
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    [NonTryCatchable]
    static Type? Find(Assembly? assembly, string name, bool ignoresCase)
    {
        // All classes share one form of generic code, which has this name.
        if (name == "System.__Canon")
            return typeof(object);
        foreach (var known in assemblies)
        {
            if (known.GetType(name) is { } type)
                return type;
        }
        return null;
    }

    /// <summary>Who reads a record finds its class known.</summary>
    [NonTryCatchable]
    static void LearnRecord(MethodBase method)
    {
        if (method.DeclaringType == typeof(Json) && method.IsGenericMethod)
            Json.Learn(method.GetGenericArguments()[0]);
    }
}

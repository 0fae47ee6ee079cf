using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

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

    [NonTryCatchable]
    public static void Run()
    {
        UseFramework();
        // Its lists are written by generic code behind an interface, which no method names.
        PlaySessionSnapshotCodec.Encode(new());
        Json.Learn(typeof(LevelNotes));
        ReadTables();
        Parallel.For(0, Workers, static worker => Precompiler.Compile(FirstCalls(worker), Learn));
    }

    /// <summary>Some of the framework's code can't be named, such as that for vectors, and is compiled only when it is called.</summary>
    [NonTryCatchable]
    static void UseFramework()
    {
        int[] numbers = [.. Enumerable.Range(0, 64)];
        float[] parts = [.. numbers];
        _ = numbers.Contains(-1) | numbers.Max() > numbers.Sum() | parts.Max() > parts.Min();
        _ = new Queue<float>([1]).Average();
        _ = new string('a', 64).IndexOfAny([.. ".,:;!?-+é"]) + new[] { "" }.Max(static text => text.Length);
        var table = new string[1, 1];
        table[0, 0] = "";
        _ = System.Text.Json.JsonSerializer.SerializeToUtf8Bytes<List<string>>([""]); // as the device's stand-ins keep their lists
    }

    /// <summary>The first level, lobby and race and the first typed letter would read them in the middle of a frame.</summary>
    [NonTryCatchable]
    static void ReadTables()
    {
        _ = BubbleRecyclerVfxTuning.Instance;
        _ = TutorialLevelSettings.Instance;
        _ = DailyQuestManager.GetSeasonSO(DailyQuestSeasonType.Journey);
        _ = AncientPulseVfxTuning.Instance;
        _ = LuckyDrawData.Current;
        _ = LocalDummyNicknamePool.Count;
        _ = BadWordFilter.IsContainBadWord("w0rd");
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

    /// <summary>Who reads a record finds its class known, and who walks through an array as a sequence finds the way compiled.</summary>
    [NonTryCatchable]
    static void Learn(MethodBase method)
    {
        var owner = method.DeclaringType!;
        if (method.IsGenericMethod && (owner == typeof(Json) || owner == typeof(JsonConvert) || owner == typeof(JToken)))
            Json.Learn(method.GetGenericArguments()[0]);
        else if (owner.IsAssignableTo(typeof(ITokenRoundRecord)))
            Json.Learn(owner);
        else if (owner is { IsGenericType: true, Name: "SZGenericArrayEnumerator`1" })
            WalkThroughArray(owner.GenericTypeArguments[0]);
    }

    /// <summary>The runtime makes the sequence's first step for each kind of item, and no name leads to it.</summary>
    [NonTryCatchable]
    static void WalkThroughArray(Type item) =>
        typeof(IEnumerable<>).MakeGenericType(item).GetMethod("GetEnumerator")!.Invoke(Array.CreateInstance(item, 1), null);
}

namespace ZelqPlatform.Core;

/// <summary>How a package takes part in the start-up. What it starts in the background isn't waited for.</summary>
public interface IModuleContext
{
    void Initialize();
}

/// <summary>The packages that the start-up initialises, in the order in which they were added.</summary>
public static class Module
{
    static readonly List<IModuleContext> contexts = [];

    [MustBeVoid]
    public static void AddModuleContext(IModuleContext context) => contexts.Add(context);

    /// <summary>A context that fails ends it: those after it aren't initialised.</summary>
    public static async Task InitAsync(IProgress<float>? progress)
    {
        if (contexts.Count == 0)
            await AsyncUtility.RunActions("Module.InitAsync Empty", 1, _ => Done(() => progress?.Report(1)), Platform.LongTaskTime);

        var count = contexts.Count;
        await AsyncUtility.RunActions("Module.InitAsync", count, k => Done(() =>
        {
            ZelqLogger.Log($"RunActions: Module.InitAsync: Called {k}: {contexts[k].GetType().FullName}");
            contexts[k].Initialize();
            progress?.Report((k + 1f) / count);
        }), Platform.LongTaskTime);
    }

    /// <summary>A step that is over when it returns.</summary>
    [NonTryCatchable]
    internal static Task Done(Action step)
    {
        step();
        return Task.CompletedTask;
    }
}

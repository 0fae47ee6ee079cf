/*
 * Keeps the command line as a table and offers it to registered handlers. Arguments are parsed
 * before the first scene, handlers join through AddHandler, and ActivateHandler runs those that
 * accept the table, so a handler has to be added before that call. Both collections are static and
 * only grow: a later parse adds keys or overwrites equal ones.
 */
namespace ZelqModule.CheatPad;

/// <summary>A tool that takes over the start when the command line asks for it.</summary>
public interface IEnvironmentArgumentHandler
{
    bool IsValidArgument(Dictionary<string, string> arguments);

    void Activate(Dictionary<string, string> arguments);
}

/// <summary>The command line as keys in lower case with their values, and the tools that listen to it.</summary>
public static class EnvironmentArgumentHelper
{
    static readonly Dictionary<string, string> environmentArguments = [];
    static readonly List<IEnvironmentArgumentHandler> handlers = [];

    public static bool HasValidHandler
    {
        [NonTryCatchable]
        get => handlers.Exists(static handler => handler.IsValidArgument(environmentArguments));
    }

    public static bool HasArgument => environmentArguments.Count > 0;

    [Startup(StartupPhase.BeforeFirstScene)]
    static void StartApplication() => ParseArguments(GameLoop.Arguments);

    public static int SetEditorDebugArgument(IEnumerable<string> arguments) =>
        Orbolo.Define.IsEngineEditor ? ParseArguments(arguments) : ZelqConstants.Success;

    public static int ParseArguments(IEnumerable<string> arguments)
    {
        foreach (var argument in arguments)
        {
            // "Level=Ab" becomes level with the value Ab, and "-quiet" becomes -quiet with an
            // empty value. Only the key is lowered, so handlers must look it up in lower case.
            var parts = argument.Split('=');
            environmentArguments[parts[0].ToLowerInvariant()] = parts.Length > 1 ? parts[1] : "";
        }
        return ZelqConstants.Success;
    }

    public static int AddHandler(IEnvironmentArgumentHandler handler)
    {
        handlers.Add(handler);
        return ZelqConstants.Success;
    }

    public static int ActivateHandler()
    {
        // Every handler that accepts is run, in the order of adding, not just the first.
        foreach (var handler in handlers)
            if (handler.IsValidArgument(environmentArguments))
                handler.Activate(environmentArguments);
        return ZelqConstants.Success;
    }
}

namespace ZelqModule.CheatPad;

/// <summary>Answers to "LevelEditor" on the command line.</summary>
public abstract class LevelEditorEnvironmentArgumentHandler : IEnvironmentArgumentHandler
{
    public bool IsValidArgument(Dictionary<string, string> arguments) => arguments.ContainsKey("LevelEditor".ToLowerInvariant());

    public abstract void Activate(Dictionary<string, string> arguments);
}

/// <summary>Answers to "MLAgent" on the command line.</summary>
public abstract class MLAgentEnvironmentArgumentHandler : IEnvironmentArgumentHandler
{
    public bool IsValidArgument(Dictionary<string, string> arguments) => arguments.ContainsKey("MLAgent".ToLowerInvariant());

    public abstract void Activate(Dictionary<string, string> arguments);
}

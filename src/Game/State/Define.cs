namespace Orbolo;

/// <summary>The build flags. They are properties, so that both sides of an <c>if</c> stay compiled.</summary>
public static class Define
{
    public static bool IsEngineEditor => false;
    public static bool IsAndroid => true;
    public static bool IsIOS => false;

    /// <summary>A desk that runs the remote solver, which takes the place of the lobby: only where the command line asks for it.</summary>
    public static bool IsMacOSStandalone => IsTesting && GameLoop.Arguments.Any(static argument =>
        argument == "--upload-results" || argument.StartsWith("RepoId=", StringComparison.OrdinalIgnoreCase));

    /// <summary>A player build, not the editor.</summary>
    public static bool IsBuild => true;

    /// <summary>A release build for the store.</summary>
    public static bool IsDeployBuild => !GameLoop.IsDeveloperBuild;

    public static bool IsStagingBuild => false;
    public static bool IsTestAutomator => false;
    public static bool IsCheatBuild => GameLoop.IsDeveloperBuild;

    /// <summary>Developer test options are honoured.</summary>
    public static bool IsTesting => GameLoop.IsDeveloperBuild;

    /// <summary>Cheats or the solver could have produced a result: it stays off the servers.</summary>
    public static bool IsServerContentRestricted => Profile.IsEnableCheat || SolverManager.Instance.IsActive;

    /// <summary>Extra log figures in some code of the play board.</summary>
    public static bool IsShowFairyRate { get; set; }
}

namespace Orbolo;

/// <summary>The build flags. They are properties, so that both sides of an <c>if</c> stay compiled.</summary>
public static class Define
{
    public static bool IsEngineEditor => false;
    public static bool IsAndroid => true;
    public static bool IsIOS => false;
    public static bool IsMacOSStandalone => false;

    /// <summary>A player build, not the editor.</summary>
    public static bool IsBuild => true;

    /// <summary>A release build for the store.</summary>
    public static bool IsDeployBuild => true;

    public static bool IsStagingBuild => false;
    public static bool IsTestAutomator => false;
    public static bool IsCheatBuild => false;

    /// <summary>Developer test options are honoured.</summary>
    public static bool IsTesting => false;

    /// <summary>Cheats or the solver could have produced a result: it stays off the servers.</summary>
    public static bool IsServerContentRestricted => Profile.IsEnableCheat || SolverManager.Instance.IsActive;

    /// <summary>Extra log figures in some code of the play board.</summary>
    public static bool IsShowFairyRate { get; set; }
}

/*
 * Answers that no event has a loss to show: each need is false, and CanShowFailInfo refuses at
 * every depth.
 */
namespace Orbolo;

/// <summary>What giving up costs; nothing while no event runs.</summary>
public static class FailInfoHandler
{
    public static bool ForceHideSuperBooster;
    public static bool ForceHideToTheMoon;
    public static bool ForceHideCarnivalMidway;
    public static bool ForceHideWipeUp;

    public static bool NeedToShowSuperBooster => false;
    public static bool NeedToShowToTheMoon => false;
    public static bool NeedToShowCarnivalMidway => false;

    public static bool CanShowFailInfo(int depth) => false;
}

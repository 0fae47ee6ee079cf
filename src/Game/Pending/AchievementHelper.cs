/*
 * Accepts the game's achievement reports and drops them; each hook reports success, so the callers
 * carry on as usual.
 */
namespace Orbolo;

/// <summary>The platform keeps no achievements.</summary>
public static class AchievementHelper
{
    public static void Sync()
    {
    }

    public static ZelqResult OnBeamFired(bool isSuperBeam) => ZelqResult.Success;
    public static ZelqResult OnButterflyStageCleared() => ZelqResult.Success;

    public static ZelqResult OnNicknameSet() => ZelqResult.Success;
}

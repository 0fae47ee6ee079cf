/*
 * Stores 1 under the rank tutorial's key of each team battle theme, at any level.
 */
using ZelqPlatform.ZoziDedude.Template;

namespace Orbolo.Journeys;

static class SeenTeamBattle
{
    /// <summary>The standings don't explain themselves.</summary>
    [SeenBefore]
    internal static void RankTutorials(MadePlayer player)
    {
        // Going through the enum covers a new theme without a change here.
        foreach (var theme in Enum.GetValues<TeamBattleTheme>())
            Preferences.SetInt(TeamBattleRankTutorial.ShownKeyPrefix + TeamBattleHelper.ResourceSuffixOf(theme), 1);
    }
}

/*
 * Draws the team badges with indexes 0 to 93 in one grid, eight to a row, so the twelfth row holds
 * the last six.
 */
using Orbolo.Leaderboard;

namespace Orbolo.Screens;

static class TeamBadgeScreens
{
    const int Badges = 94;

    [Screen("team-badges")]
    internal static void Sheet()
    {
        var grid = UiScreens.Begin().Panel(700, 1130).Grid(columns: 8, 80, 84, spacing: 4, width: 680, height: 1080);
        for (var index = 0; index < Badges; index++)
            grid.Icon("img_teamBadge_empty").Sprite = ExternalFunctionsDelegate.GetTeamBadgeSprite(index);
    }
}

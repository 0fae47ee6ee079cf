using ZelqPlatform.Marquel;

namespace Orbolo.Leaderboard;

/// <summary>The bubble of the leaderboard: it leads to a player's profile, or to a team.</summary>
public class HoverBubble : RowBubble
{
    protected override void OnChosen(object? data)
    {
        if (data is MarquelUserItemDataBase user)
            ShowProfile(user.Common, user.Name, user.TeamId, user.TeamName, user.TeamBadgeIndex, user.Score1);
        else if (data is MarquelTeamItemData team)
            transform.GetComponentInParentRecursive<LeaderboardRoot>().Live()?.OnClickShowTeamBubble(team.TeamId!);
    }
}

namespace Orbolo.Rankings;

/// <summary>The bubble beside a row of the rush, the league or the derby. It leads to that player's profile.</summary>
public class HoverBubble : RowBubble
{
    protected override void OnChosen(object? data)
    {
        if (data is VantrelItemData { TeamInfo: var team } entry)
            ShowProfile(entry.Common, entry.Name, team?.teamId ?? "", team?.teamName ?? "", team?.teamBadge ?? -1);
        else if (data is MarquelPlayerItemData player)
            ShowProfile(player.Common, player.Name, player.TeamId, player.TeamName, player.TeamBadgeIndex);
    }
}

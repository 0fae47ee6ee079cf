/*
 * Turns a list of Team into ranked TeamInfo objects.
 */
using System.Globalization;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>A team of the player's group.</summary>
public sealed class TeamInfo
{
    public string? teamId, name;
    public int point, badgeIndex, rank;
    public List<RewardInfo>? rankRewards;

    /// <summary>
    /// The list must come in ranking order: the first team gets rank 1 and that rank's rewards, or
    /// null where there are none. A badgeIndex that isn't a number throws.
    /// </summary>
    public static List<TeamInfo>? ConvertFrom(List<Team>? teams, Dictionary<int, List<RewardInfo>>? rewardInfo) =>
    [
        .. teams!.Select((team, index) => new TeamInfo
        {
            teamId = team.teamId,
            name = team.name,
            point = team.point,
            badgeIndex = int.Parse($"{team.metaData!["badgeIndex"]}", CultureInfo.InvariantCulture),
            rank = index + 1,
            rankRewards = rewardInfo!.GetValueOrDefault(index + 1),
        }),
    ];
}

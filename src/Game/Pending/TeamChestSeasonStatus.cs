/*
 * Shares one status object for the team chest; BeginRewardQuery starts nothing.
 */
namespace Orbolo;

public class TeamChestSeasonStatus : AbsentSeasonStatus
{
    public static TeamChestSeasonStatus Instance { get; } = new();

    public void BeginRewardQuery() { }
}

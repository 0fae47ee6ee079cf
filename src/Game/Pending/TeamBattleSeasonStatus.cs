/*
 * Shares one status object for the battle; its behaviour is inherited from AbsentSeasonStatus.
 */
namespace Orbolo;

public class TeamBattleSeasonStatus : AbsentSeasonStatus
{
    public static TeamBattleSeasonStatus Instance { get; } = new();
}

/*
 * Shares one status object for the rush; its behaviour is inherited from AbsentSeasonStatus.
 */
namespace Orbolo;

public class SeasonalRushSeasonStatus : AbsentSeasonStatus
{
    public static SeasonalRushSeasonStatus Instance { get; } = new();
}

/*
 * Shares one instance, whose answers come from AbsentSeasonStatus.
 */
namespace Orbolo;

public class MoonlitHarvestSeasonStatus : AbsentSeasonStatus
{
    public static MoonlitHarvestSeasonStatus Instance { get; } = new();
}

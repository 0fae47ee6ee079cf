/*
 * Shares one season status that adds nothing to what AbsentSeasonStatus gives.
 */
namespace Orbolo;

public class BlastMineSeasonStatus : AbsentSeasonStatus
{
    public static BlastMineSeasonStatus Instance { get; } = new();
}

/*
 * Offers one shared status with the inactive answers of AbsentSeasonStatus.
 */
namespace Orbolo;

public class AncientPulseSeasonStatus : AbsentSeasonStatus
{
    public static AncientPulseSeasonStatus Instance { get; } = new();
}

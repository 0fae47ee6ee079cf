/*
 * Shares one status object whose behaviour is all inherited from AbsentSeasonStatus.
 */
namespace Orbolo;

public class GemDigSeasonStatus : AbsentSeasonStatus
{
    public static GemDigSeasonStatus Instance { get; } = new();
}

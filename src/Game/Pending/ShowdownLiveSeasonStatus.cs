/*
 * Shares one status object for the showdown; its behaviour is inherited from AbsentSeasonStatus.
 */
namespace Orbolo;

public class ShowdownLiveSeasonStatus : AbsentSeasonStatus
{
    public static ShowdownLiveSeasonStatus Instance { get; } = new();
}

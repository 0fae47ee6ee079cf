/*
 * Registers the team battle's banner under its class name; the collect effect returns Done.
 */
namespace Orbolo;

public class TeamBattleBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect(int multiplier) => Done;

    [Template(nameof(TeamBattleBanner))]
    static GameObject Build() => Build<TeamBattleBanner>();
}

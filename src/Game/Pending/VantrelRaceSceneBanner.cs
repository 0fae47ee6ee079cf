/*
 * Registers the race banner as a template under its own class name.
 */
namespace Orbolo;

public class VantrelRaceSceneBanner : BaseRaceSceneBanner
{
    [Template(nameof(VantrelRaceSceneBanner))]
    static GameObject Build() => Build<VantrelRaceSceneBanner>();
}

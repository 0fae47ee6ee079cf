/*
 * Registers the star race's banner under its class name; its behaviour comes from
 * BaseRaceSceneBanner.
 */
namespace Orbolo;

public class StarRaceSceneBanner : BaseRaceSceneBanner
{
    [Template(nameof(StarRaceSceneBanner))]
    static GameObject Build() => Build<StarRaceSceneBanner>();
}

/*
 * Holds two separate status objects, each created once for the type.
 */
namespace Orbolo;

public class RaceSeasonStatus : AbsentSeasonStatus
{
    public static RaceSeasonStatus Vantrel { get; } = new();
    public static RaceSeasonStatus Star { get; } = new();
}

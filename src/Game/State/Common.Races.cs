namespace Orbolo;

partial class Common
{
    /// <summary>Races that the lobby may tell about.</summary>
    public enum EventType { None = 0, WeekendRace = 1, StarRace = 2 }
}

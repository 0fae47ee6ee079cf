/*
 * Defines what the rush popup takes and returns; Param compares by value.
 */
namespace Orbolo;

public static class SeasonalRushPopup
{
    public enum State { Start, End }
    public enum ReturnValue { None, End }
    public sealed record Param(DateTime EndTime, State State, string Round);
}

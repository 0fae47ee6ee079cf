namespace Orbolo;

/// <summary>The saved run of the cloud climb; there is none.</summary>
public sealed record ToTheMoonUserData(bool isFinishEvent, bool isFailEvent, long failStartTime, long sessionEndTime, int winingCount)
{
    public static ToTheMoonUserData? Load() => null;
}

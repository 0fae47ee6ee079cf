namespace Orbolo;

/// <summary>The saved run of the dart fair; there is none.</summary>
public sealed record CarnivalMidwayUserData(bool IsEventRunning, bool HasPendingReward, long eventParticipationStartTime, long sessionEndTime)
{
    public static CarnivalMidwayUserData? Load() => null;
}

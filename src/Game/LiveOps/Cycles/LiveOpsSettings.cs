namespace ZelqModule.LiveOps;

/// <summary>What the live-ops document may set for every feature: from which level on it is open, and whether it runs at all.</summary>
public abstract class LiveOpsSettings(int unlockLevel)
{
    public int UnlockLevel = unlockLevel;
    public bool StateAllowsActive = true;

    public void TakeGate<TParams>(LiveOpsSnapshot<TParams> snapshot)
    {
        StateAllowsActive = snapshot.StateAllowsActive;
        UnlockLevel = snapshot.UnlockLevelOr(UnlockLevel);
    }
}

/// <summary>The same with the days on which an event runs.</summary>
public abstract class LiveOpsRoundSettings(int unlockLevel, LiveOpsSchedule schedule) : LiveOpsSettings(unlockLevel)
{
    public LiveOpsSchedule Schedule = schedule;

    public void TakeGateAndSchedule<TParams>(LiveOpsSnapshot<TParams> snapshot)
    {
        TakeGate(snapshot);
        Schedule = snapshot.Schedule ?? Schedule;
    }
}

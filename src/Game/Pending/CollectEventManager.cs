/*
 * Keeps the collect event shut: it is not running, not in its period and not cleared, and loading,
 * restoring or joining succeeds without touching anything. Other code reaches it through the
 * shared Instance. The counts, points, stored theme and flags with a setter still keep what is
 * written to them.
 */
namespace Orbolo;

/// <summary>The event that collects bubbles; closed.</summary>
public class CollectEventManager : BaseEventManager
{
    public override int UnlockLevel => int.MaxValue;
    public static CollectEventManager Instance { get; } = new();

    /// <summary>
    /// Can only be written, and the value is dropped.
    /// </summary>
    public static int CollectLastClearLevel { set { } }

    public int CollectCountInGame { get; set; }
    public CollectEventTheme CurrentTheme => CollectEventTheme.FillWithOrange;
    public int CurrentStepForLog => 1;
    public bool ShouldCountSparkBubble => false;
    public bool ShouldCountOrangeBubble => false;

    public bool IsRunning() => false;

    public bool IsAllStepClear() => false;

    public ZelqResult OnClearStage() => ZelqResult.Success;

    /// <summary>
    /// Static, so the count outlasts a level unless somebody sets it back; GetOrangeBubbleCount
    /// doesn't read it.
    /// </summary>
    public static int orangeBubbleAnimCount { get; set; }
    public static int GetOrangeBubbleCount => 0;
    public bool IsNeedToUpdate { get; set; }
    public bool IsCollectEventTime() => false;
    public bool IsInPeriod() => false;
    public bool NeedToShowSeasonOpenBadge() => false;
    public int CollectPoint { get; set; }
    /// <summary>
    /// Starts as FillWithOrange, the zero value. CurrentTheme does not follow it.
    /// </summary>
    public CollectEventTheme StoredTheme { get; set; }
    public bool HasSeenMainPopup { get; set; }
    public int GetSeasonNumber() => 0;
    public ZelqResult ResetData() => ZelqResult.Success;
    public ZelqResult RestoreGoalSnapshot(string? json) => ZelqResult.Success;
    public ZelqResult CollectDataLoad() => ZelqResult.Success;
    public ZelqResult TryRegisterTimer() => ZelqResult.Success;

    public ZelqResult AutoJoin(bool isUnlockQueued) => ZelqResult.Success;
}

public enum CollectEventTheme { FillWithOrange = 0, DozirAzazev = 1 }

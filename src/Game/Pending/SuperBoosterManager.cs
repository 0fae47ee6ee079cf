/*
 * Acts as a booster that can't be reached: the stage and restore calls report success without
 * touching the state. The settable properties and HasProcessRestoreChance keep what callers write,
 * so a value set on the shared Instance is seen by all who use it until it is written again.
 */
namespace Orbolo;

/// <summary>The player has no super booster.</summary>
public class SuperBoosterManager : BaseEventManager
{
    public override int UnlockLevel => int.MaxValue;
    public static SuperBoosterManager Instance { get; } = new();

    public enum SuperBoosterType { None = 0, SuperBeam = 1 }

    public bool HasProcessRestoreChance;

    public static bool IsFreeInContinuePopup => false;

    public bool SuperBoosterActive { get; set; }
    public SuperBoosterType SuperBooster { get; set; }
    public int SuperBoosterGauge { get; set; }
    public bool FirstActivate { get; set; }
    public bool NeedShowRestorePopup { get; set; }

    public ZelqResult OnFirstActivate() => ZelqResult.Success;
    public ZelqResult OnClearStage(string levelInfo) => ZelqResult.Success;
    public ZelqResult OnFailStage(int result, string level) => ZelqResult.Success;
    public ZelqResult RestoreSuperBeamActive(string levelInfo) => ZelqResult.Success;
    public ZelqResult ResetSuperBoosterRestoreChance() => ZelqResult.Success;
    public ZelqResult ApplyRestored(bool hasProcessRestoreChance) => ZelqResult.Success;

    /// <summary>
    /// SuperBoosterGauge isn't clamped to this: a caller that writes 12 reads 12 back.
    /// </summary>
    public int MaxGauge => 10;
    public ZelqResult ResetData() => ZelqResult.Success;

    /// <summary>
    /// Fixed, not derived from the gauge, so it is false even at 10.
    /// </summary>
    public bool IsBoosterFull => false;
    public int LastShownSuperBoosterGauge { get; set; }

    public bool IsNeedToUpdate { get; set; }
}

/*
 * Plays the snapping and the return of the ropes, and gives callers the waits that fit them. The
 * methods share brokenRopeCount, which counts lost ropes in the order of RopeBreakStates, so a
 * count of n goes with state n - 1. SetRopeCount jumps to the outcome, BreakRope plays one snap,
 * and RestoreRopesAsync brings the ropes back after a fall.
 */
using static Orbolo.WipeUpConfig;
using static Orbolo.WipeUpMotion;

namespace Orbolo;

// The three ropes: the left one snaps first, then the right one, then the middle one.
public partial class WipeUpLiftView
{
    const string RopeBreakSound = "Rope_break", RopeNewSound = "Rope_new", RopeIdleState = "idle", RopeSpawnState = "spawn";

    static readonly string[] RopeBreakStates = ["break_l", "break_r", "break_c"];

    [Bound] internal Animator ropeAnimator = null!;

    int brokenRopeCount;

    bool IsRopePlaying => ropeAnimator.Current() is { Name: not (RopeIdleState or ""), IsDone: false };

    /// <summary>
    /// The clip's length at the speed it plays: .36 s at a scale of 2 takes .18 s.
    /// </summary>
    float RopeStateSeconds => ropeAnimator.Current().Length / RopeSpeedScale;

    /// <summary>
    /// With 3 ropes left the next to snap is index 0, the left one; with 1 left it is 2, the middle
    /// one.
    /// </summary>
    public static int GetBreakIndex(int remainingRope) => MaxLifeRope - remainingRope;

    [NonTryCatchable]
    public static Task WaitFallStartAsync(CancellationToken token) => WaitAsync(FallStartDelay, token);

    [NonTryCatchable]
    public static Task WaitFallSettleAsync(CancellationToken token) => WaitAsync(FallSettleDelay, token);

    /// <summary>A snap or a new rope that leads to this count plays on.</summary>
    public void SetRopeCount(int count)
    {
        // Cleared first, because UpdateHoistRopeLength does nothing while the hoist is detached.
        hoistDetached = false;
        UpdateHoistRopeLength();
        var broken = Math.Clamp(MaxLifeRope - count, 0, MaxLifeRope);
        if (broken == brokenRopeCount && IsRopePlaying)
            return;
        brokenRopeCount = broken;
        // Time 1 is the end of the clip, so the ropes are torn already, with no snap to see.
        PlayRopeState(broken == 0 ? RopeIdleState : RopeBreakStates[broken - 1], 1);
    }

    public void BreakRope(int index)
    {
        // A rope that is already broken doesn't snap twice.
        if (index < brokenRopeCount || index >= MaxLifeRope)
            return;
        brokenRopeCount = index + 1;
        HapticHelper.TryPlayHaptic(HapticType.Medium);
        SoundWrapper.Play(RopeBreakSound);
        PlayRopeState(RopeBreakStates[index], 0);
    }

    public void ShowAllRopes()
    {
        SoundWrapper.Play(RopeNewSound);
        brokenRopeCount = 0;
        PlayRopeState(RopeSpawnState, 0);
    }

    [NonTryCatchable]
    public async Task RestoreRopesAsync(CancellationToken token)
    {
        // The hook must be back above the cradle before ropes hang from it. The wait for the spawn
        // comes last because it measures the clip then playing.
        await LowerHoistAsync(token);
        await Wait.Seconds(RopeAttachDelay, token);
        ShowAllRopes();
        await WaitRopeSpawnAsync(token);
    }

    [NonTryCatchable]
    public Task WaitBreakIntervalAsync(CancellationToken token) => WaitAsync(Math.Max(RopeBreakInterval, RopeStateSeconds), token);

    [NonTryCatchable]
    public Task WaitBreakHoldAsync(CancellationToken token) => WaitAsync(Math.Max(RopeBreakHoldDelay, RopeStateSeconds), token);

    [NonTryCatchable]
    static async Task WaitAsync(float seconds, CancellationToken token) => await Wait.Seconds(seconds, token);

    [NonTryCatchable]
    Task WaitRopeSpawnAsync(CancellationToken token) => WaitAsync(RopeStateSeconds, token);

    void PlayRopeState(string state, float normalizedTime)
    {
        ropeAnimator.Speed = RopeSpeedScale;
        ropeAnimator.Play(state, normalizedTime);
    }
}

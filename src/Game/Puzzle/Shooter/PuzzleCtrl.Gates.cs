/*
 * Setters replace the slot references, and the read-only queries combine phase fields into gates.
 * IsShooterIdle is the base: the gates for operating a slot and for the next shot each add
 * conditions to it, so a change there reaches both. The setters don't move, show or release a
 * bubble; the caller has to deal with the one that was in the slot.
 */
namespace Orbolo;

// What others ask about the launcher and may set in it.
partial class PuzzleCtrl
{
    public ZelqResult SetShooter(BubbleHandler? bubble) => Done(shooter = bubble);
    public ZelqResult SetNextShooter(BubbleHandler? bubble) => Done(nextShooter = bubble);
    public ZelqResult SetThirdShooter(BubbleHandler? bubble) => Done(thirdShooter = bubble);
    public ZelqResult SetMoveShooter(BubbleHandler? bubble) => Done(moveShooter = bubble);

    public ZelqResult SetItemShooter(BubbleHandler? bubble)
    {
        // ItemCancel compares this record by reference with what the view shows then, and gives
        // the view back only if they are the same.
        armedItem = bubble.Live()?.bubbleInfo;
        return Done(itemShooter = bubble);
    }

    /// <summary>
    /// Answers with the value just set. No third bubble is made or hidden here; that waits for the
    /// next refill.
    /// </summary>
    public bool SetTripleSwap(bool isOn) => isTripleSwap = isOn;

    /// <summary>
    /// Lets a setter be one expression: the assignment runs as the argument and its value is
    /// dropped.
    /// </summary>
    static ZelqResult Done(BubbleHandler? _) => ZelqResult.Success;

    public static bool IsItemBubble(BubbleType type) => type is BubbleType.Lightning or BubbleType.Rainbow;
    public static bool IsBeamBubble(BubbleType type) => type is BubbleType.Beam;
    public static bool IsColorSparkBall(BubbleType type) =>
        type is BubbleType.ColorSparkBall1 or BubbleType.ColorSparkBall2 or BubbleType.ColorSparkBall3;
    public static bool IsRecyclableShooter(BubbleType type) => type is BubbleType.Normal || IsColorSparkBall(type);
    public static bool IsChargeableShooter(BubbleHandler? bubble) =>
        bubble.Live()?.bubbleInfo is { } info && IsRecyclableShooter(info.Kind);

    /// <summary>
    /// Fire and Beam count here but not in IsItemBubble, so the two can't stand in for each other.
    /// </summary>
    static bool IsItemBall(BubbleType type) => type is BubbleType.Lightning or BubbleType.Fire or BubbleType.Rainbow or BubbleType.Beam;

    public int? NextShooterColor => nextShooter.Live()?.bubbleInfo?.c;
    public int? ThirdShooterColor => thirdShooter.Live()?.bubbleInfo?.c;

    /// <summary>
    /// A null pump fails the pattern too, so the launcher doesn't count as idle without one.
    /// </summary>
    public bool IsShooterIdle() =>
        state == GAMESTATE.PLAY && !IsButterflySuppressing && shooterState == ShooterState.Stay
        && ballChangeState == BallChangeState.None && pump is { State: PUMP_STATE.IDLE };

    /// <summary>The bubbles of the launcher may be swapped or taken.</summary>
    public bool CanOperateShooterSlot() => itemShooter == null && IsShooterIdle() && !recyclerState.IsBusy;

    /// <summary>
    /// Doesn't ask about itemShooter: an armed item ball blocks swapping but not the shot.
    /// </summary>
    public bool IsReadyForNextShot => IsShooterIdle() && !ScreenMultiLock.IsLock && Scene.CurrentPopup == null;

    /// <summary>Butterflies or their sparks are on their way.</summary>
    public bool IsButterflySuppressing => _pendingNestAnimCount > 0 || _activeSparkDotCount > 0;

    public bool IsShotFlying => shooterState == ShooterState.Move;
}

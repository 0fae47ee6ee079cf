namespace Orbolo;

// The launcher and its three slots.
partial class PuzzleCtrl
{
    internal ShooterState shooterState = ShooterState.Stay;
    internal BallChangeState ballChangeState = BallChangeState.None;

    /// <summary>The bubble in the launcher.</summary>
    public BubbleHandler? shooter { get; internal set; }

    /// <summary>The bubble in flight, or the one that just landed.</summary>
    public BubbleHandler? moveShooter { get; internal set; }

    /// <summary>The item ball that stands in the launcher instead of the bubble.</summary>
    internal BubbleHandler? itemShooter;
    internal BubbleHandler? nextShooter;
    internal BubbleHandler? thirdShooter;

    internal Data.Rizuzi? shooterBubble;
    internal Data.Rizuzi? nextShooterBubble;
    internal Data.Rizuzi? thirdShooterBubble;

    internal int shooterBubbleCreateCount;
    internal float thirdScale = 0.8f;
    internal float nextScale = 0.8f;

    [Bound] internal Transform currentPosition = null!;
    [Bound] internal Transform nextPosition = null!;
    [Bound] internal Transform thirdPosition = null!;
    [Bound] internal Transform shooterContainer = null!;
    [Bound] internal GameObject btnCancel = null!;
    [Bound] internal GameObject itemForm = null!;

    /// <summary>Holds the third bubble of the triple swap.</summary>
    [Bound(Optional = true)] internal GameObject? thirdSeat;
    [Bound] internal ChangeShine changeShine = null!;

    /// <summary>Launcher bubbles that were already reported as invisible.</summary>
    internal readonly HashSet<BubbleHandler> invisibleShooterLogged = [];

    /// <summary>Lines that the choice of the next colour looks at.</summary>
    internal int calculateColorLineCount = 9;

    public ShooterState GetShooterState() => shooterState;

    /// <summary>For tutorials, which hold the launcher and let it go. A launcher that takes items stays locked.</summary>
    public ZelqResult ExternalSetShooterState(ShooterState state)
    {
        if (shooterState != ShooterState.Wait)
            shooterState = state;
        return ZelqResult.Success;
    }
}

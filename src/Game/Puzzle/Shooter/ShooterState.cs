namespace Orbolo;

public enum ShooterState
{
    /// <summary>Locked while the items of a continue are pushed in.</summary>
    Wait = 0,

    /// <summary>A bubble waits in the launcher and the player may aim.</summary>
    Stay = 1,

    /// <summary>The player let go; the shot is to be fired.</summary>
    Move = 2,

    /// <summary>The flight ended; the shot is to be parked on the board.</summary>
    Park = 3,

    /// <summary>A shot is in flight, or its turn goes on.</summary>
    None = 4,
}

public enum BallChangeState
{
    None = 0,
    Change = 1,
}

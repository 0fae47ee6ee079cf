namespace Orbolo;

// The phases of a turn.
partial class PuzzleCtrl
{
    /// <summary>The level solver plays by itself.</summary>
    public static bool isSolverRunning;

    internal GAMESTATE state = GAMESTATE.PENDING;
    internal GamePump? pump;

    internal readonly IdlePump idlePump = new();
    internal readonly MatchPump matchPump = new();
    internal readonly FairyPump fairyPump = new();
    internal readonly DropPump dropPump = new();
    internal readonly OrbPump orbPump = new();
    internal readonly CloudPump cloudPump = new();
    internal readonly KeyLockPump keyLockPump = new();
    internal readonly WingPump wingPump = new();
    internal readonly LavaPump lavaPump = new();
    internal readonly GeneratePump generatePump = new();
    internal readonly EndPump endPump = new();
    internal readonly ClearPump clearPump = new();
    internal readonly FailPump failPump = new();

    /// <summary>The routine that steps the phases is running.</summary>
    internal bool enabledPump;
    internal Routine? pumpRoutine;

    internal readonly KeyLockController keyLockController = new();

    /// <summary>From the start of a level until its board has moved into view.</summary>
    public bool IsStart { get; internal set; }

    public GAMESTATE State { get => state; set => state = value; }

    public GamePump? Pump
    {
        get => pump;
        set
        {
            if (value is not null && value != pump)
                ZelqLogger.Log($"PuzzleCtrl.Pump.setter::{pump?.GetType().Name} -> {value.GetType().Name}");
            pump = value;
        }
    }
}

namespace Orbolo;

/// <summary>Opens locks whose keys were matched.</summary>
public partial class KeyLockPump : GamePump
{
    public override PUMP_STATE State => PUMP_STATE.KEY_LOCK;

    public override GamePump Next() => this;
}

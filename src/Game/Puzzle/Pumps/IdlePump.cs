namespace Orbolo;

/// <summary>Waits for the player.</summary>
public partial class IdlePump : GamePump
{
    public override PUMP_STATE State => PUMP_STATE.IDLE;

    public override GamePump Next() => this;
}

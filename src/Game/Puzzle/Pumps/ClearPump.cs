namespace Orbolo;

/// <summary>Waits before the clear bonus.</summary>
public partial class ClearPump : GamePump
{
    public override PUMP_STATE State => PUMP_STATE.CLEAR;

    public override GamePump Next() => this;
}

namespace Orbolo;

/// <summary>Flies winged bubbles to their new places.</summary>
public partial class WingPump : GamePump
{
    public override PUMP_STATE State => PUMP_STATE.WING;

    public override GamePump Next() => this;
}

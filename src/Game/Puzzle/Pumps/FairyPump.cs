namespace Orbolo;

/// <summary>Lets fairies fly to their targets.</summary>
public partial class FairyPump : GamePump
{
    public override PUMP_STATE State => PUMP_STATE.FAIRY;

    public override GamePump Next() => this;
}

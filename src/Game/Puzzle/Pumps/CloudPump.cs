namespace Orbolo;

/// <summary>Dissolves clouds that hold nothing.</summary>
public partial class CloudPump : GamePump
{
    public override PUMP_STATE State => PUMP_STATE.CLOUD;

    public override GamePump Next() => this;
}

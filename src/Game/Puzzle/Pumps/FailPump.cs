namespace Orbolo;

/// <summary>Ends a level without moves.</summary>
public partial class FailPump : GamePump
{
    public override PUMP_STATE State => PUMP_STATE.FAIL;

    public override GamePump Next() => this;
}

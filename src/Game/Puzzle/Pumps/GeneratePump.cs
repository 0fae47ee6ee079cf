namespace Orbolo;

/// <summary>Lets mystery hats throw their helpers.</summary>
public partial class GeneratePump : GamePump
{
    public override PUMP_STATE State => PUMP_STATE.GENERATE;

    public override GamePump Next() => this;
}

namespace Orbolo;

/// <summary>Moves the board and ends the turn.</summary>
public partial class EndPump : GamePump
{
    public override PUMP_STATE State => PUMP_STATE.END;

    public override GamePump Next() => this;
}

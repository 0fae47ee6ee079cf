namespace Orbolo;

/// <summary>Pops what the shot matched.</summary>
public partial class MatchPump : GamePump
{
    public override PUMP_STATE State => PUMP_STATE.MATCH;

    public override GamePump Next() => this;
}

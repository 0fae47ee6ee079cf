/*
 * Keeps activatedLava, which the end phase reads before it starts lava.
 */
namespace Orbolo;

/// <summary>Lets lava melt downward.</summary>
public partial class LavaPump : GamePump
{
    internal bool activatedLava;

    public override PUMP_STATE State => PUMP_STATE.LAVA;

    public override GamePump Next() => this;
}

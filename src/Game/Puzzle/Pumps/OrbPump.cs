/*
 * Stands for the ORB phase, begun when bubbles wait in dropPump.orbBubbles.
 */
namespace Orbolo;

/// <summary>Lets orbs strike.</summary>
public partial class OrbPump : GamePump
{
    public override PUMP_STATE State => PUMP_STATE.ORB;

    public override GamePump Next() => this;
}

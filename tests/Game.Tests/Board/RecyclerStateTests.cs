/*
 * Follows the recycler from charging to firing: inserted bubbles add charge, a tap equips the full
 * charge or cancels it, and firing uses it up. The second test covers the mode that also charges
 * by matches.
 */
using static Orbolo.BubbleRecyclerState;

namespace Orbolo.Tests;

public class RecyclerStateTests
{
    [Fact]
    public void Three_bubbles_charge_a_lightning()
    {
        var state = new BubbleRecyclerState();
        // Only the charge that fills it returns true; a fourth changes nothing.
        Assert.Equal([false, false, true, false], Enumerable.Range(0, 4).Select(_ => state.AddCharge()));
        Assert.Equal(TapAction.Equip, state.RouteTap(canInteract: true));
        Assert.True(state.Equip());
        Assert.Equal(TapAction.Cancel, state.RouteTap(canInteract: false));
        Assert.False(state.IsStored);
        state.ConsumeOnFire();
        Assert.Equal(TapAction.Insert, state.RouteTap(canInteract: true));
        Assert.Equal(TapAction.Denied, state.RouteTap(canInteract: false));

        state.Restore(2700);
        // Of 2.7 charges 2 are spent, and the remaining 700 units are dropped too.
        state.SpendForClearBonus(2);
        Assert.Equal(0, state.ChargeUnits);
        state.Restore(int.MaxValue);
        Assert.Equal(3, state.Charge);
    }

    [Fact]
    public void In_percent_a_match_of_enough_bubbles_fills_it()
    {
        Assert.Equal((1000, 0), (BubbleRecyclerNewMode.InsertUnits, BubbleRecyclerNewMode.GetMatchUnits(30, 100)));
        BubbleRecyclerNewMode.IsOn = true;
        Assert.Equal((750, 3000, 1000),
            (BubbleRecyclerNewMode.InsertUnits, BubbleRecyclerNewMode.GetMatchUnits(30, 100),
                BubbleRecyclerNewMode.GetMatchUnits(10, 100)));
        // The mode is static and would otherwise leak into other tests.
        BubbleRecyclerNewMode.ResetToDefaults();
    }
}

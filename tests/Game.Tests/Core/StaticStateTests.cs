/*
 * Checks that a restart inside one process puts static fields, collections, events and the statics
 * of generic types back to their first values, while preferences and Cache.Kept live on. Each
 * round compares the state, changes it and restarts, so the second and third rounds do the real
 * checking.
 */
using Orbolo.Woven;

namespace Orbolo.Tests.Core;

public class StaticStateTests : GameTest
{
    [Fact]
    public void A_restart_puts_static_state_back_and_keeps_preferences()
    {
        for (var round = 0; round < 3; round++)
        {
            Assert.Equal((42, null, false, 0), (Counter.Count, Counter.Late, Counter.IsHeard, Generic<int>.Uses));
            Assert.Equal(["first"], Counter.Names);
            Assert.Empty(Generic<string>.Items);
            Assert.Equal((round, round), (Cache.Kept, Preferences.GetInt("round", 0)));

            Counter.Names.Add("second");
            Counter.Count = Source.Number = Generic<int>.Uses = 3;
            Counter.Late = "late";
            Counter.Changed += () => { };
            Generic<string>.Items.Add("item");
            Cache.Kept = round + 1;
            Preferences.SetInt("round", round + 1);
            Restart();
        }
        // A restart leaves this value alone, so the test has to put it back itself, or round 0
        // would find 3 in a later run.
        Cache.Kept = 0;
    }

    [Fact]
    public void Templates_and_startup_hooks_are_found_without_a_search()
    {
        Assert.Equal("WovenThing", Templates.Create("WovenThing")!.Name);
        // Keeps to the hooks that Tables declares, so that the game's other startup work does not
        // run here. They are called phase by phase, and that order is what Tables.Ran shows.
        foreach (var hook in Enum.GetValues<StartupPhase>()
            .SelectMany(StartupHooks.In)
            .Where(hook => hook.Method.DeclaringType == typeof(Tables)))
            hook();
        Assert.Equal(["first", "last"], Tables.Ran);
    }
}

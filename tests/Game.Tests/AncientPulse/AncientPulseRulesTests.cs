/*
 * Checks the event's rules without the popup: how a partner's points grow, how a season's record
 * is packed and repaired, and when seasons open. The partner tests take a slot from ShotInto and
 * call UpdateDummy with chosen times, so the result depends on the seed and those times and not on
 * a running clock.
 */
using Orbolo.AncientPulse;
using Orbolo.Tests.State;
using static Orbolo.AncientPulse.Define;

namespace Orbolo.Tests.AncientPulse;

public sealed class AncientPulseRulesTests : ClockTest
{
    /// <summary>
    /// End is worked out from Matched and must stay behind it in the declaration. It falls on 24
    /// March.
    /// </summary>
    static readonly DateTime Matched = new(2027, 3, 13, 0, 0, 0, DateTimeKind.Utc), End = Matched.AddDays(11);

    /// <summary>
    /// The rows fit steps of 15: 44 shows 30 and 989 shows 975. From 990, the last such step below
    /// the cap of 1003, 1000 is shown instead.
    /// </summary>
    [Theory]
    [InlineData(14, 1003, 0)]
    [InlineData(44, 1003, 30)]
    [InlineData(989, 1003, 975)]
    [InlineData(990, 1003, 1000)]
    [InlineData(1003, 1003, 1000)]
    [InlineData(50, 0, 0)]
    public void A_partners_own_points_show_in_steps_that_shots_could_make(int raw, int cap, int shown) =>
        Assert.Equal(shown, DummyScoreUpdater.ReflectPassive(raw, cap));

    [Fact]
    public void A_partner_ends_alike_however_often_he_is_looked_at()
    {
        for (var seed = 1; seed < 40; seed++)
        {
            var watched = ShotInto(seed);
            var left = ShotInto(seed);
            var last = 0;
            // Eleven days are 264 hours, which three divides, so the last look falls exactly on
            // End. With another step the two slots would be compared at different times.
            for (var now = Matched; now <= End; now = now.AddHours(3))
            {
                watched.UpdateDummy(1, End, now);
                // Points may neither fall between two looks nor pass the goal.
                Assert.InRange(watched.RawDummyEP, last, watched.GetGoal(1));
                last = watched.RawDummyEP;
            }
            left.UpdateDummy(1, End, End);
            Assert.True(last > 0);
            Assert.Equal(last, left.RawDummyEP);
        }
    }

    [Fact]
    public void A_clock_set_back_takes_nothing_from_the_partner()
    {
        var slot = ShotInto(7);
        slot.UpdateDummy(1, End, End);
        var reached = slot.RawDummyEP;
        slot.UpdateDummy(1, End, Matched);
        Assert.Equal(reached, slot.RawDummyEP);
    }

    /// <summary>
    /// The order follows from the saved seed, so a changed shuffle would give partners in running
    /// seasons other speeds.
    /// </summary>
    [Theory]
    [InlineData(1, "Sync Burst Sporadic Steady")]
    [InlineData(2, "Sporadic Burst Steady Sync")]
    public void A_saved_seed_gives_the_partners_the_same_speeds(long seed, string order) =>
        Assert.Equal(order, string.Join(' ', AncientPulseConfig.GetSpeedOrder(seed)));

    [Fact]
    public void The_record_comes_back_whole_from_its_compact_form()
    {
        var data = new AncientPulseUserData { SeasonTier = 3, isTutorialDone = true, isFrameClaimed = true };
        data.Season.StartTimeTicks = Matched.Ticks;
        data.Season.EndTimeTicks = End.Ticks;
        data.Season.SlotData[0] = ShotInto(5);
        data.Season.SlotData[0].UpdateDummy(3, End, Matched.AddHours(5));
        data.Season.SlotData[0].MarkStepClaimed(1);

        var sent = JsonWrapper.Serialize(AncientPulseCompactData.FromUserData(data));
        var back = JsonWrapper.Deserialize<AncientPulseCompactData>(sent)!.ToUserData();
        // Comparing the JSON of both covers the nested slots as well.
        Assert.Equal(JsonWrapper.Serialize(data), JsonWrapper.Serialize(back));
    }

    [Theory]
    [InlineData("""{"tr":99,"se":null}""")]
    [InlineData("""{"tr":-1,"se":{"st":-5,"sl":[null]}}""")]
    [InlineData("""{"se":{"st":9223372036854775807,"sl":[{"my":null,"dm":null},{},{},{},{}]}}""")]
    public void A_damaged_record_is_repaired(string json)
    {
        // The rows hold tiers out of range, impossible start times, a missing season, and lists of
        // one and of five slots.
        var data = JsonWrapper.Deserialize<AncientPulseUserData>(json)!;
        data.Validate();
        Assert.Equal(SlotCount, data.Season.SlotData.Length);
        Assert.InRange(data.SeasonTier, 1, 6);
        Assert.False(data.Season.HasValidStart);
        Assert.All(data.Season.SlotData, slot => Assert.Equal(0, slot.GetCombinedEP(data.SeasonTier)));
    }

    [Theory]
    [InlineData("2027-01-01 00:00")]
    [InlineData("2030-06-17 09:00")]
    [InlineData("2040-12-31 23:00")]
    public void A_season_opens_within_thirty_days(string date)
    {
        Now(date);
        Assert.Contains(Enumerable.Range(0, 31), day => AncientPulseManager.IsInSeasonPeriod(Date(date).AddDays(day)));
        Assert.Contains(Enumerable.Range(0, 31), day => !AncientPulseManager.IsInSeasonPeriod(Date(date).AddDays(day)));
    }

    /// <summary>
    /// Returns a new slot on each call, so two calls with one seed start alike.
    /// </summary>
    static SlotData ShotInto(int seed)
    {
        var slot = new SlotData();
        slot.Match(seed, Matched);
        slot.AddMyEP(2500);
        return slot;
    }
}

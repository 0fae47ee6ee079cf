/*
 * Checks two rules of the mine event without a running game: how a round's key is read, and how
 * much a rival scores in one slot of time. Both are called with fixed times counted from Start, so
 * the results don't depend on a clock.
 */
namespace Orbolo.Tests.BlastMine;

public class BlastMineRulesTests
{
    /// <summary>
    /// The same moment as the digits 202611031405 in the keys below.
    /// </summary>
    static readonly DateTime Start = new(2026, 11, 3, 14, 5, 0, DateTimeKind.Utc);

    /// <summary>
    /// A key that can't be read must leave all four results at their defaults. The one in the year
    /// 9999 is well formed, but twenty minutes later lies beyond what DateTime can hold.
    /// </summary>
    [Theory]
    [InlineData("BlastMine_202611031405_S2_A3", true)]
    [InlineData("BlastMine_202611031405_S_A3", false)]
    [InlineData("BlastMine_202611031405_S2", false)]
    [InlineData("BlastMine_202611031405_S2_A3_x", false)]
    [InlineData("BlastMine_999912312359_S2_A3", false)]
    [InlineData("Mine_202611031405_S2_A3", false)]
    public void A_round_key_is_read_whole_or_not_at_all(string key, bool isReadable)
    {
        Assert.Equal(isReadable, BlastMineSchedule.TryParseKey(key, out var start, out var end, out var stage, out var attempt));
        Assert.Equal(isReadable ? (Start, Start.AddMinutes(20), 2, 3) : default, (start, end, stage, attempt));
    }

    [Theory]
    [InlineData(DummyType.ACE, 29, 10)]
    [InlineData(DummyType.ACE, 30, 0)]
    [InlineData(DummyType.LEADER, 30, 10)]
    public void Only_an_ace_far_ahead_rests_in_the_last_minutes(DummyType type, int lead, int gain)
    {
        var model = new BlastMineScoreModel(new() { levelTypes = [] });
        var kind = new DummyTypeConfig { scoreRange = (5, 3), clearIntervalSecondsRange = (30, 30) };
        int GainIn(int minute, int ahead) => model.GetSlotDelta(new(
            1, 0, type, kind, 2, 1, 100 + ahead, 100, 2, minute, 1,
            Start.AddMinutes(minute), Start.AddMinutes(minute + 1), Start, Start.AddMinutes(20), Offline: false, PreJoin: false));

        // Minute 15 still pays an ace in full. From minute 16 of 20 a lead of 30 or more over the
        // other score of 100 pays nothing, while a leader goes on scoring.
        Assert.Equal(10, GainIn(15, lead));
        Assert.Equal(gain, GainIn(16, lead));
        Assert.Equal(gain, GainIn(17, 99));
    }
}

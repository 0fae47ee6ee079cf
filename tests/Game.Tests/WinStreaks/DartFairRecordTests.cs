/*
 * Checks how the fair's saved record is read, repaired and written back, and how the coins spent
 * choose a tier.
 */
using Orbolo.CarnivalMidway;

namespace Orbolo.Tests.WinStreaks;

public class DartFairRecordTests : GameTest
{
    [Fact]
    public void An_old_record_reads_as_a_legacy_round_and_is_written_with_its_short_arrays()
    {
        // The space after the opening quotes keeps the JSON's own quote apart from them; Trim
        // removes it before the comparison. The empty stages must be written back as null too.
        const string results = """ "minigameResults":[null,{"rd":[5,56]},null] """;
        var data = CarnivalMidwayUserData.FromJson($$"""{"eventState":3,"currentStage":3,{{results}}}""")!;
        Assert.Equal((0, 56), (data.eventInfoRoundVersion, data.minigameResults[1]!.coinEarned));
        Assert.Contains(results.Trim(), JsonWrapper.Serialize(data));
    }

    [Fact]
    public void A_stage_that_there_is_not_and_a_board_of_another_size_leave_a_record_that_can_be_played()
    {
        // Stage 9 is brought down to 3, a board of one balloon is dropped with its game, and the
        // missing results become an array of three.
        var data = CarnivalMidwayUserData.FromJson(
            """{"eventState":6,"currentStage":9,"minigameMidState":{"balloonLayout":[{"bd":[0,1,5]}],"dartsRemaining":1}}""")!;
        Assert.Equal((3, false, 3), (data.currentStage, data.HasMinigameInProgress, data.minigameResults.Length));
    }

    [Theory]
    [InlineData(199, 1)]
    [InlineData(200, 2)]
    [InlineData(599, 2)]
    [InlineData(600, 3)]
    public void Coins_spent_pick_the_tier(int spent, int tier)
    {
        var fair = new CarnivalMidwayManager();
        fair.UserData.usedCoin = spent;
        Assert.Equal(tier, fair.CurrentTier);
    }
}

/*
 * Checks which bubble an effect strikes. The choice is random by weight, so preferences are tested
 * by counting many draws, and single draws are compared only where one answer is possible.
 */
namespace Orbolo.Tests;

public class StrikeTests : BoardTest
{
    static BubbleHandler? Strike(TestLevel level, BubbleType type,
        Func<BubbleHandler, List<List<BubbleHandler>>, bool>? isTaken = null, params BubbleHandler[] popping) =>
        BubbleStrikeInfo.GetStrikeBubble(type, level.Bubbles, [[.. popping]], level.Grid, 0, isTaken);

    /// <summary>How often each bubble is struck, by its cell.</summary>
    static Dictionary<Cell, int> Strikes(TestLevel level, BubbleType type) => Enumerable.Range(0, 3000)
        .Select(_ => Strike(level, type)!.bubbleInfo).CountBy(bubble => new Cell(bubble.x, bubble.y)).ToDictionary();

    [Fact]
    public void A_spark_likes_groups_and_high_places_and_butterflies_most()
    {
        using var level = TestLevel.Of("""
            R R R . G . bfB . me
             R .
            . V
            """);
        level.Grid.SetCurHighY(null);
        var strikes = Strikes(level, BubbleType.Spark);
        Assert.False(strikes.ContainsKey((8, 0))); // metal has no weight
        Assert.True(strikes[(1, 0)] > strikes[(4, 0)], "a red one among red ones is worth more than a lone green one");
        Assert.True(strikes[(4, 0)] > strikes[(1, 2)], "higher is better");
        Assert.True(strikes[(6, 0)] > strikes[(1, 0)]);
    }

    [Fact]
    public void What_pops_anyway_isn_t_struck()
    {
        using var level = TestLevel.Of("R G B");
        // One neighbour is taken and the other is popping already, which leaves only the middle
        // bubble, whatever the draw.
        Assert.Same(level[1, 0], Strike(level, BubbleType.Spark, (bubble, _) => bubble == level[0, 0], level[2, 0]!));
        Assert.Null(Strike(level, BubbleType.Fireball, (_, _) => true));
        Assert.Null(Strike(level, BubbleType.Spark, null, [.. level.Bubbles]));
        Assert.Null(Strike(level, BubbleType.Normal));
        ExpectFailure("BubbleStrikeInfo.GetStrikeBubble::invalid type:Normal)");
    }

    [Fact]
    public void Without_weights_a_hat_finds_nothing_and_others_the_first_one()
    {
        using var level = TestLevel.Of("bh bh");
        // Neither hat has any weight. A hat then strikes nothing, while a spark still takes the
        // first bubble.
        Assert.Null(Strike(level, BubbleType.MysteryHat));
        Assert.Same(level[0, 0], Strike(level, BubbleType.Spark));
    }

    [Fact]
    public void A_view_that_shows_another_bubble_is_weighed_anew()
    {
        using var level = TestLevel.Of("me R");
        Assert.Same(level[1, 0], Strike(level, BubbleType.Spark));
        // The same view turns from metal, which the draw above left out, into a butterfly. Its
        // weight must be worked out again: it should now get more than half of the 3000 strikes.
        level[0, 0]!.SetData(new((int)BubbleType.Butterfly, 0, 0, 0), BubbleState.Stay, false, false);
        Assert.True(Strikes(level, BubbleType.Spark)[(0, 0)] > 1500);
    }
}

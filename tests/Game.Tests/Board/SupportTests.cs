/*
 * Checks what the grid reports as no longer held: bubbles that have lost their chain to the top,
 * and groups of clouds with no settled bubble beside them. The queries only name them; a bubble's
 * state stays as it was.
 */
namespace Orbolo.Tests;

/// <summary>Which bubbles fall. The cells with a capital G are those that do.</summary>
public class SupportTests : BoardTest
{
    [Theory]
    [InlineData("a chain holds", """
        R R . B
         . R .
        . R .
        """)]
    [InlineData("a gap lets fall", """
        R . . B
         . G .
        . G G
        """)]
    [InlineData("a cloud holds, but nothing holds on to its side of a gap", """
        R .  . .
         . . .
        . . cl R . G
         . . R .
        """)]
    public void What_nothing_holds_falls(string why, string board)
    {
        using var level = TestLevel.Of(board);
        var falling = level.Grid.GetUnLinkBubble(0);
        // Compares the order as well: the falling bubbles must come in the order in which the
        // level lists them.
        Assert.True(level.Bubbles.FindAll(bubble => bubble.bubbleInfo is { t: 0, c: (int)BubbleColor.Green }).SequenceEqual(falling), why);
        Assert.All(level.Bubbles, bubble => Assert.Equal(BubbleState.Stay, bubble.state));
    }

    [Theory]
    [InlineData(BubbleState.Match)]
    [InlineData(BubbleState.OrbReady)]
    public void A_bubble_that_goes_off_holds_nothing_and_does_not_fall(BubbleState state)
    {
        using var level = TestLevel.Of("""
            R
             B
            . G
            """);
        level[0, 1]!.state = state;
        // The bubble at (0, 1) is the only link to the green one, which therefore falls, but it
        // isn't reported itself.
        Assert.Equal([level[1, 2]!], level.Grid.GetUnLinkBubble(0));
    }

    [Fact]
    public void A_group_of_clouds_vanishes_when_it_touches_no_settled_bubble()
    {
        using var level = TestLevel.Of("""
            R .  .  .  .
             cl . .  .
            . .  .  cl cl
            """);
        Assert.Equal([level[3, 2]!, level[4, 2]!], level.Grid.GetUnLinkCloud().OrderBy(cloud => cloud.bubbleInfo.x));
        // The red bubble was all that kept the cloud below it. Once it is matching it no longer
        // counts as settled, so all three clouds go.
        level[0, 0]!.state = BubbleState.Match;
        Assert.Equal(3, level.Grid.GetUnLinkCloud().Count);
    }
}

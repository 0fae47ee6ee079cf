/*
 * Reads a level written as text: properties first, then the line "board" and its rows. One test
 * checks what each property becomes, the other swaps a piece of the same text for a wrong one and
 * expects the line and the fault.
 */
namespace Orbolo.Tests;

public class LevelTextTests
{
    const string Text = """
        # a comment
        author Mo
        moves 25
        colours B P Y
        start B Y
        goal butterflies
        grade superhard
        sparks 6/1
        butterflies 2/3
        assists li 1 mb 2
        board
        ? ? ? ? ? ? ? ? ? bfB ?
         ? ? B B ? ? ? ? ? ?
        . . P . . . . . . . ja
        """;

    [Fact]
    public void A_text_becomes_a_level()
    {
        var level = LevelText.Read(Text, 12);
        Assert.Null(LevelCheck.FindFault(level, 12));
        Assert.Equal(
            "2 4 6 | 2 6", $"{string.Join(' ', level.boardCondition.color)} | {string.Join(' ', level.boardCondition.startColor)}");
        Assert.Equal((12, 25, Common.DifficultyType.SuperHard, 6, 1),
            (level.levelNumber, level.boardCondition.moveCount, level.difficultyType, level.sparkLineGroupSize, level.sparksPerGroup));
        Assert.Equal([230, 3230, 10230], level.boardCondition.starScore);
        // One stands there, three come on the lowest two lines, three on the one that is left.
        Assert.Equal(7, level.butterflyCount);
        Assert.Equal(
            [(BubbleType.Lightning, 1), (BubbleType.MiniBomb, 2)],
            level.randomAssistsInfo.Select(assist => (assist.type, assist.probability)));
    }

    [Theory]
    [InlineData("moves 25", "moves many", 3, "expected a number after \"moves\"")]
    [InlineData("colours B P Y", "", 11, "expected a line \"colours\" before the board")]
    [InlineData("grade superhard", "grades superhard", 7, "there is no property \"grades\"")]
    [InlineData("P . . .", "R . . .", 14, "cell (2, 2) is Red, which isn't among the level's colours")]
    [InlineData("P . . .", "P . .", 14, "expected 11 cells, found 10")]
    public void A_fault_has_its_line(string right, string wrong, int line, string message)
    {
        var fault = Assert.Throws<BoardTextException>(() => LevelText.Read(Text.Replace(right, wrong), 1));
        Assert.Equal((line, message), (fault.Line, fault.Fault));
    }
}

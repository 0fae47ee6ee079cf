/*
 * Reads the game's own level texts and checks promises that hold across the whole set: where a
 * kind of bubble first appears, how often it returns, and whether neighbouring levels hold enough
 * for the collect event. ReadAll returns the levels in order of number, so level n is at index n -
 * 1, and the tests count on that.
 */
using Orbolo.CollectEvent;

namespace Orbolo.Tests;

/// <summary>The game's own levels, as they are written.</summary>
public class LevelSetTests : GameTest
{
    protected override string Content => ContentSources.Folder;

    /// <summary>
    /// The number of files decides which names are read: with 300 files, 1.txt to 300.txt must
    /// exist. A gap or a stray file makes the reading fail.
    /// </summary>
    static List<Data.Level> ReadAll()
    {
        var folder = Path.Combine(ContentSources.Folder, "levels", "MASTER");
        return
        [
            .. Enumerable.Range(1, Directory.GetFiles(folder).Length)
                .Select(number => LevelText.Read(File.ReadAllText(Path.Combine(folder, $"{number}.txt")), number)),
        ];
    }

    /// <summary>
    /// Kinds of the same blocker group count as one. Colour splashes and sparks can also come from
    /// the settings per group, without standing on the board, so those are checked too.
    /// </summary>
    static bool Holds(Data.Level level, BubbleType kind) =>
        level.bubbles.Concat(level.covers)
            .Any(bubble => LevelValidator.GetBlockerGroup(bubble.Kind) == LevelValidator.GetBlockerGroup(kind))
        || kind == BubbleType.ColorSplash && level.colorSplashesPerGroup > 0
        || kind == BubbleType.Spark && level.sparksPerGroup > 0;

    [Fact]
    public void Every_kind_first_appears_in_its_lesson_and_is_met_often()
    {
        var levels = ReadAll();
        Assert.All(TutorialLevelSettings.Instance!.bubbleTutorialInfos.Where(static lesson => lesson.levelIndex > 0), lesson =>
        {
            var holding = levels.FindAll(level => Holds(level, lesson.bubbleType));
            Assert.Equal(lesson.levelIndex, holding[0].levelNumber);
            Assert.InRange(holding.Count, lesson.bubbleType == BubbleType.MysteryHat ? 8 : 12, levels.Count);
        });
    }

    /// <summary>Its lesson says so.</summary>
    [Fact]
    public void Every_bulb_breaks_at_the_second_hit()
    {
        var bulbs = ReadAll().SelectMany(static level => level.bubbles).Where(static bubble => bubble.Kind == BubbleType.Bulb);
        Assert.All(bulbs, static bulb => Assert.Equal(1, bulb.c));
    }

    /// <summary>
    /// Else the first step of the event, 10 orange bubbles or one spark, would often take a player more than two levels:
    /// he strikes about half of what there is.
    /// </summary>
    [Theory]
    [InlineData(CollectEventTheme.FillWithOrange, 20)]
    [InlineData(CollectEventTheme.DozirAzazev, 3)]
    public void Any_two_neighbours_hold_enough_for_the_collect_event(CollectEventTheme theme, int least)
    {
        var levels = ReadAll();
        var puzzle = TestBoard.Create();
        var counts = levels.ConvertAll(level => theme == CollectEventTheme.FillWithOrange ? OrangeBubbles(level, puzzle) : Sparks(level));
        var first = CollectEventLegacyDefaults.UnlockLevel + 1;
        // Index number - 1 is the level itself and index number the next one. The range ends at
        // the last level but one, so that each level in it has a neighbour.
        Assert.All(
            Enumerable.Range(first, levels.Count - first),
            number => Assert.InRange(counts[number - 1] + counts[number], least, int.MaxValue));
    }

    /// <summary>
    /// Those that are surely there: the random ones of the lowest lines lose a colour that the launcher doesn't start with.
    /// </summary>
    static double OrangeBubbles(Data.Level level, PuzzleCtrl puzzle)
    {
        const int orange = (int)BubbleColor.Orange;
        var condition = level.boardCondition;
        if (!condition.color.Contains(orange))
            return 0;

        // Must be set before the next call, which works on the puzzle's current level.
        puzzle.currentLevel = level;
        var (reducedColors, applyY) = puzzle.GetDynamicDifficultyInfo();
        var isKept = reducedColors.Count == condition.color.Length || condition.startColor.Take(2).Contains(orange);
        // Adds up an expected number, hence the fractions. With five colours, a random bubble down
        // to line applyY counts 1/5. Below it, with four colours left, it counts 1/4 if orange is
        // kept and 0 if not. A fixed orange bubble counts 1.
        return level.bubbles.Where(bubble => bubble.Kind == BubbleType.Normal).Sum(bubble => bubble.c switch
        {
            orange => 1,
            not BubbleHandler.RandomColor => 0,
            _ when bubble.y <= applyY => 1d / condition.color.Length,
            _ => isKept ? 1d / reducedColors.Count : 0,
        });
    }

    static double Sparks(Data.Level level)
    {
        // The division drops the remainder: if the lowest line is 13 and a group has 6 lines, 13 /
        // 6 + 1 gives 3 groups. A level without sparks skips it, so its group size may be 0.
        var groups = level.sparksPerGroup == 0 ? 0 : level.bubbles.Max(bubble => bubble.y) / level.sparkLineGroupSize + 1;
        return groups * level.sparksPerGroup
            + level.bubbles.Concat(level.covers)
                .Count(bubble => bubble.Kind is BubbleType.Spark or BubbleType.SparkBall or BubbleType.Capsule);
    }
}

using Orbolo.CollectEvent;

namespace Orbolo.Tests;

/// <summary>The game's own levels, as they are written.</summary>
public class LevelSetTests : GameTest
{
    protected override string Content => ContentSources.Folder;

    static List<Data.Level> ReadAll()
    {
        var folder = Path.Combine(ContentSources.Folder, "levels", "MASTER");
        return
        [
            .. Enumerable.Range(1, Directory.GetFiles(folder).Length)
                .Select(number => LevelText.Read(File.ReadAllText(Path.Combine(folder, $"{number}.txt")), number)),
        ];
    }

    static bool Holds(Data.Level level, BubbleType kind) =>
        level.bubbles.Concat(level.covers).Any(bubble => LevelValidator.GetBlockerGroup((BubbleType)bubble.t) == LevelValidator.GetBlockerGroup(kind))
        || kind == BubbleType.ColorSplash && level.colorSplashesPerGroup > 0
        || kind == BubbleType.Spark && level.sparksPerGroup > 0;

    [Fact]
    public void Every_kind_first_appears_in_its_lesson_and_is_met_often()
    {
        var levels = ReadAll();
        Assert.All(TutorialLevelSettings.Instance!.bubbleTutorialInfos, lesson =>
        {
            var holding = levels.FindAll(level => Holds(level, lesson.bubbleType));
            Assert.Equal(lesson.levelIndex, holding[0].levelNumber);
            Assert.InRange(holding.Count, lesson.bubbleType == BubbleType.MysteryHat ? 8 : 12, levels.Count);
        });
    }

    /// <summary>Else the first steps of the event would take a player too many levels.</summary>
    [Theory]
    [InlineData(CollectEventTheme.FillWithOrange)]
    [InlineData(CollectEventTheme.DozirAzazev)]
    public void The_collect_event_finds_its_bubbles_in_one_of_any_two_neighbours(CollectEventTheme theme)
    {
        var levels = ReadAll();
        var isFound = levels.ConvertAll(level => theme == CollectEventTheme.FillWithOrange
            ? level.boardCondition.color.Contains((int)BubbleColor.Orange)
            : Holds(level, BubbleType.Spark) || Holds(level, BubbleType.SparkBall) || Holds(level, BubbleType.Capsule));
        var missed = levels.FindAll(level =>
            level.levelNumber > CollectEventLegacyDefaults.UnlockLevel && !isFound[level.levelNumber - 1] && !isFound[level.levelNumber - 2]);
        Assert.Empty(missed.Select(level => level.levelNumber));
    }
}

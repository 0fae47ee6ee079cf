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
}

/*
 * Plays lessons through the real page, from the tap on Play to the popup that follows a win. The
 * theory starts right at each listed level, while the two spark tests use level 18, where the
 * lesson waits for a spark to reach the launcher and not for the start of the level. HasServer is
 * false throughout, so no test needs a server.
 */
namespace Orbolo.Tests;

/// <summary>Each kind of bubble is met in its own level, through the real page.</summary>
public class LessonJourney : Journey
{
    public static TheoryData<int> Lessons =>
        [121, 131, 141, 161, 221, 231, 281, 291, 301, 361, 381, 401, 411, 441, 481, 491, 501, 521, 561, 601, 611, 641,
            651, 711, 781, 841, 901, 941];

    [Theory]
    [MemberData(nameof(Lessons))]
    public void A_new_kind_is_explained_and_its_level_can_be_won(int level)
    {
        Begin(new() { Level = level, HasServer = false });
        Tap("Play");
        DismissUntil<ReadyPopup>();
        Tap("Play");
        DismissUntil<TutorialPopupHandler>();
        Picture($"lesson-{level}");
        StartLevel();
        PlayPage.puzzleCtrl.remainCount = 60;
        Shoot();
        DismissUntil<ClearPopupHandler>();
        Assert.Equal(level, PlayerInfo.HighestClearedLevelNumber);
    }

    [Fact]
    public void The_first_spark_in_the_launcher_is_explained()
    {
        Begin(new() { Level = 18, HasServer = false });
        StartLevel();
        var robot = new LevelRobot();
        WaitUntil(() =>
        {
            robot.Step();
            return Scene.CurrentPopup != null;
        }, "no lesson comes", seconds: 60);
        See("Each butterfly charges your bubble");
        Picture("lesson-spark");
        Dismiss();
        Shoot();
        DismissUntil<ClearPopupHandler>();
    }

    [Fact]
    public void A_spark_that_comes_behind_the_pause_menu_leaves_its_lesson_to_the_next()
    {
        Begin(new() { Level = 18, HasServer = false });
        StartLevel();
        Tap("Pause");
        // Called by hand to let a spark arrive while the pause menu is open. The second call, made
        // with no popup open, must still bring the lesson, so the first arrival may not mark it as
        // seen.
        PlayPage.puzzleCtrl.OnNestAnimationComplete();
        Seconds(1);
        Leave();
        Seconds(1);
        Assert.Null(Scene.CurrentPopup);
        PlayPage.puzzleCtrl.OnNestAnimationComplete();
        See("Each butterfly charges your bubble");
    }
}

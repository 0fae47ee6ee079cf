/*
 * Checks when TutorialInfo offers a tutorial, by level number, by the bubbles on the board and by
 * how far the player had come at the update. The boards are only records from TestLevel.Record; no
 * board is set up or played.
 */
namespace Orbolo.Tests;

public class TutorialTests : BoardTest
{
    static Data.Level Level(int number, string board) => TestLevel.Record(board, number: number);

    [Fact]
    public void A_level_introduces_its_bubble_every_time()
    {
        // The board holds one plain bubble, so it is the number 11 that brings up Metal, and
        // asking again below still gives it.
        Assert.Equal(11, TutorialInfo.GetBubbleTutorial(Level(11, "R"), out var type)!.num);
        Assert.Equal(BubbleType.Metal, type);
        Assert.NotNull(TutorialInfo.GetBubbleTutorial(Level(11, "R")));
        Assert.Contains("<color=#F74600>Metal Bubbles</color> can't", TutorialInfo.BubbleTutorials[BubbleType.Metal].message);
        Assert.Equal("Tap here to use the Bomb!", TutorialInfo.GetTutorial(4, 2)!.message);
        Assert.Null(TutorialInfo.GetTutorial(4, 1));
        Assert.Superset(new HashSet<int> { 1, 2, 3, 4, 6, 8, 10, 11, 12, 16, 18 }, TutorialInfo.GetAllTutorialLevels());
    }

    [Fact]
    public void Who_was_already_past_it_learns_of_a_new_bubble_when_it_comes_up()
    {
        PlayerInfo.LastClearedLevelOnUpdate = 700;
        var level = Level(702, "R jaG B+wi mn");
        // Each question uses up one new bubble: Wing, then Jar, then None, though the jar is
        // written first on the board.
        Assert.Equal(BubbleType.Wing, Found(level));
        Assert.Equal(BubbleType.Jar, Found(level));
        Assert.Equal(BubbleType.None, Found(level));

        Assert.NotNull(TutorialInfo.GetUpdateTutorial(level));
        Assert.Null(TutorialInfo.GetUpdateTutorial(level));
    }

    static BubbleType Found(Data.Level level)
    {
        TutorialInfo.GetBubbleTutorial(level, out var type);
        return type;
    }

    [Fact]
    public void A_new_player_is_told_nothing_of_the_kind()
    {
        Assert.Null(TutorialInfo.PeekBubbleTutorial(Level(702, "R jaG B+wi mn")));
        PlayerInfo.LastClearedLevelOnUpdate = 700; // too late: it was decided at the first question
        Assert.Null(TutorialInfo.PeekBubbleTutorial(Level(702, "R jaG B+wi")));
    }
}

namespace Orbolo.Tests;

/// <summary>Who is told what about the bubble recycler.</summary>
public class RecyclerLessonTests : PlayPageTest
{
    [Fact]
    public void Who_meets_it_in_its_own_level_is_never_taken_for_somebody_past_it()
    {
        Preferences.SetText("InstallVersion", "1.0.0");
        Restart();
        Prepare();
        PlayerInfo.HighestClearedLevelNumber = 340;
        var page = Open(TestLevel.Record(". . . . R R", "R", number: 341, moves: 5));
        BubbleRecyclerView.RegisterMaterials();
        Puzzle.IsRecyclerActive = true;
        Puzzle.RecyclerView = BubbleRecyclerView.Create(Puzzle, Puzzle.currentPosition);
        page.SetupRecyclerTutorialForLevel();

        PlayerInfo.HighestClearedLevelNumber = 341;
        Assert.False(PlaySceneHandler.PeekRecyclerLegacyUser());
    }
}

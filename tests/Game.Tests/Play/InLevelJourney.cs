/*
 * Checks taps and announcements around a shot, in a level opened by Begin and StartLevel. The
 * tests drive the real page with taps and passing time, then read the puzzle's shooters, the
 * current popup or the recorded announcements.
 */
using Orbolo.Device.Games;

namespace Orbolo.Tests;

/// <summary>What stands between the player and his next shot.</summary>
public class InLevelJourney : Journey
{
    [Fact]
    public void A_tap_that_was_meant_for_the_next_bubble_does_not_use_up_the_lesson_of_the_beam()
    {
        Begin(new() { Level = 8 });
        StartLevel();
        PlayPage.puzzleCtrl.hasBeamBubble = true;
        PlayPage.ShowTutorial(4);
        WaitUntil(static () => Scene.CurrentPopup is TutorialPopupHandler, "the lesson doesn't come");
        // The first tap comes 0.3 seconds after the lesson and must change nothing; the second, a
        // good second later, must take the beam.
        Seconds(.3f);
        TapAt(Screen.Size / 2);
        Seconds(1);
        Assert.IsType<TutorialPopupHandler>(Scene.CurrentPopup);
        Assert.Null(PlayPage.puzzleCtrl.itemShooter);
        TapAt(Screen.Size / 2);
        WaitUntil(static () => PlayPage.puzzleCtrl.itemShooter is not null, "the beam isn't taken");
    }

    [Fact]
    public void A_tap_on_the_third_bubble_of_the_triple_swap_moves_all_three_on()
    {
        Begin(new() { Level = 17 });
        StartLevel();
        var puzzle = PlayPage.puzzleCtrl;
        puzzle.PrepareTripleSwap();
        Await(puzzle.ShowTripleSwapAnimation());
        Picture("triple-swap");
        var (first, second, third) = (puzzle.shooter, puzzle.nextShooter, puzzle.thirdShooter);
        TapAt(PlaceOf(third!.transform));
        // All move up one place and the first goes to the back: (1, 2, 3) becomes (2, 3, 1).
        Assert.Equal((second, third, first), (puzzle.shooter, puzzle.nextShooter, puzzle.thirdShooter));
    }

    [Fact]
    public void An_achievement_is_reported_at_once_and_announced_after_the_level()
    {
        Begin(new() { Level = 17 });
        StartLevel();
        AchievementHelper.OnBeamFired(isSuperBeam: false);
        // Ten seconds give a premature announcement time to show up before its absence is checked.
        Seconds(10);
        Assert.Contains("first-beam", PlayGamesPlatform.Instance.Earned);
        Assert.DoesNotContain("First Beam", World.Announced);
        ClearLevel();
        WaitUntil(() => World.Announced.Contains("First Beam"), "nobody hears of it");
    }
}

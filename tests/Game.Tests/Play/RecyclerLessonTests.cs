/*
 * Collects the lesson texts that a player sees while tapping the recycler and compares them, in
 * order, with the localized messages expected. Which lessons come depends on the level being
 * played and the highest one cleared, so each test enters the game anew with both set.
 */
namespace Orbolo.Tests;

/// <summary>Who is told what about the bubble recycler. All of them began with a version that didn't have it.</summary>
public class RecyclerLessonTests : PlayPageTest
{
    const int OwnLevel = 341;

    void Open(int level, int highestCleared)
    {
        // The version has to be stored before the restart, so that the game starts with it.
        // Progress is set after Prepare and before the level is entered.
        Preferences.SetText("InstallVersion", "1.0.0");
        Restart();
        Prepare();
        PlayerInfo.HighestClearedLevelNumber = highestCleared;
        Enter(TestLevel.Record("R G B R G B R G B R G", "RGB", level, moves: 25));
    }

    [Fact]
    public void Its_own_level_teaches_it_step_by_step()
    {
        Assert.Equal(
            Shown("No match for this color? Send it to the UFO!", "Fill 3 slots to get a reward. Each send uses 1 move.",
                "Tap the UFO to use the Mini Lightning!", PlaySceneHandler.RecyclerPowerTipMessage),
            Lessons(OwnLevel));
        PlayerInfo.HighestClearedLevelNumber = OwnLevel;
        Assert.False(PlaySceneHandler.PeekRecyclerLegacyUser());
    }

    /// <summary>
    /// Plays level 341 + 64 = 405 with 404 cleared.
    /// </summary>
    [Fact]
    public void Who_was_past_that_level_gets_two_bubbles_for_it() => Assert.Equal(
        Shown("2 Gift Bubbles!", "Tap the UFO to send your bubble!", "Tap the UFO to use the bubble!",
            PlaySceneHandler.RecyclerPowerTipMessage),
        Lessons(OwnLevel + 64));

    static IEnumerable<string?> Shown(params string[] keys) => keys.Select(static key => LocalizationHelper.GetString(key));

    /// <summary>The player taps the machine all the time.</summary>
    List<string> Lessons(int level)
    {
        Open(level, highestCleared: level - 1);
        var told = new List<string>();
        // Stops at four texts, or after 1800 frames with whatever was told by then.
        for (var i = 0; i < 60 * 30 && told.Count < 4; i++)
        {
            Frame();
            // A text stands for many frames, so it is added only when it differs from the last
            // one.
            if (Scene.CurrentPopup is TutorialPopupHandler { smallMessage.Text: { Length: > 0 } text } && told.LastOrDefault() != text)
                told.Add(text);
            // A tap in every 30th frame leaves the lessons time to move on in between.
            if (i % 30 != 0)
                continue;
            (Scene.CurrentPopup as TutorialUpdatePopup)?.OnClickClose();
            var machine = Puzzle.viewCamera!.WorldToScreen(Puzzle.RecyclerView!.transform.ToWorld(new(0, -0.6f, 0)));
            InputQueue.Click(new(machine.X, machine.Y));
        }
        return told;
    }
}

/*
 * Plays whole levels through the real page, with the popups, scene changes and input around it,
 * and checks what is kept at the end: moves, tries, records and where the game goes next. The two
 * recorded boards decide the outcome, since one shot of red clears Easy while Hopeless has no red
 * and a single move. Most tests open a level, shoot or tap, and step frames until the awaited
 * popup or scene is there. The page and puzzle are looked up anew on each use, so these lookups
 * work only while the play scene is the current one.
 */
namespace Orbolo.Tests;

/// <summary>From the first shot through the end of a level to the next.</summary>
public class LevelFlowTests : PlayPageTest
{
    /// <summary>One shot clears it.</summary>
    static Data.Level Easy(int number = 1) => TestLevel.Record("""
        . . . . R R . . . . .
        """, "R", number, moves: 5);

    /// <summary>The shots don't fit.</summary>
    static Data.Level Hopeless(int number = 1) => TestLevel.Record("""
        G G B B G G B B G G B
         G G B B G G B B G G
        """, "R", number, moves: 1);

    /// <summary>
    /// The red ball at (6, 0) joins the two at (4, 0) and (5, 0), which makes three and empties the
    /// board with moves to spare. The level then has to be recorded with three stars before the
    /// popup leads on.
    /// </summary>
    [Fact]
    public void A_cleared_level_is_recorded_and_the_next_one_follows()
    {
        Open(Easy());
        Page.overlayHandler.ShowAddMove(0, isRecyclerLevel: false);
        Shoot((6, 0));
        Assert.False(Page.overlayHandler.btnRewardAd.gameObject.ActiveSelf);
        var popup = StepTo<ClearPopupHandler>();
        Assert.Equal((1, 3), (PlayerInfo.HighestClearedLevelNumber, UserLevelData.GetStarCount(1)));
        popup.OnClickNext();
        // The cast below needs the lobby to be the current scene, so the wait also covers the end
        // of the change.
        StepUntil(static () => Scene.IsInLevelScene && !Scene.IsChanging, "the lobby doesn't come");
        Assert.Equal(
            new(Scene.PlaySceneName, 2, IsForcedSceneTransition: true, DidWin: true),
            ((LevelSceneHandler)Scene.CurrentScene()!).SceneParam);
    }

    [Fact]
    public void Moves_that_lava_sets_free_are_counted_at_once()
    {
        Open(TestLevel.Record("""
            G G la G G B B G G B B
             G bm bm G G B B G G B
            """, "R", moves: 9));
        Shoot((8, 2));
        Frame(30);
        // The shot itself costs a move, so from 9 a count above 9 means that at least two were set
        // free.
        Assert.True(Puzzle.remainCount > 9);
        Assert.Equal($"{Puzzle.remainCount}", Page.remainCount.Text);
    }

    [Fact]
    public void Out_of_moves_the_first_continue_is_free_and_then_the_level_can_be_tried_again()
    {
        // The only move is spent here without a match, which brings up the offer to continue.
        // Taking it gives five moves and counts as the first further try.
        Open(Hopeless());
        Shoot((5, 2));
        StepTo<ContinuePopupHandler>().OnClickPlayOnFree();
        StepToTurn();
        Assert.Equal((5, 5, 1), (Puzzle.remainCount, Page.earnedMoveTotal, Puzzle.tryCount));

        // The aims are at x = 0, 2, 4, 6 and 8, one for each of the five moves gained.
        for (var i = 0; i < 5; i++)
            Shoot((i * 2, 3));
        // Declining may take more than one click, so the loop goes on only while the same offer
        // stands, and at most three times.
        var offer = StepTo<ContinuePopupHandler>();
        for (var clicks = 0; clicks < 3 && Scene.CurrentPopup == offer; clicks++)
            offer.OnClickClose();
        StepTo<FailPopupHandler>().OnClickRetry();
        // Waiting for the loading state first makes sure that the turn awaited next belongs to the
        // reloaded level.
        StepUntil(static () => Puzzle.State == GAMESTATE.PENDING, "the level doesn't load again");
        StepToTurn();
        // Back to the start: one move, the 11 + 10 = 21 bubbles of the board, and no continue
        // used.
        Assert.Equal((1, 21, 0), (Puzzle.remainCount, Puzzle.grid.GetRemainCount(), Puzzle.tryCount));
        Assert.Equal(1, UserLevelData.GetReTryCount(1));
    }

    [Fact]
    public void The_tap_that_the_first_lesson_asks_for_shoots()
    {
        QuickStart.Play(1).Forget();
        // StepUntil would tap the lesson away, and here it has to stay, so the frames are stepped
        // by hand.
        for (var i = 0; i < 1200 && Scene.CurrentPopup is not TutorialPopupHandler; i++)
            Frame();
        Frame(90);
        var moves = Puzzle.remainCount;
        // The press is held for ten frames and let go at the same place, as a finger would do, and
        // must reach the launcher although the lesson is showing.
        InputQueue.Press(new(270, 540));
        Frame(10);
        InputQueue.Release(new(270, 540));
        Frame(60);
        Assert.Equal(moves - 1, Puzzle.remainCount);
    }

    [Theory]
    [InlineData("PausePopup", "Pause")]
    [InlineData("ItemStorePopup", "rainbow")]
    [InlineData(nameof(PlayTutorialPopup), "Tap to continue")]
    public void Two_taps_beside_a_popup_close_it_and_fire_nothing(string popup, string about)
    {
        const int LongestPause = 24;
        Open(Hopeless());
        object param = popup == nameof(PlayTutorialPopup)
            ? new PlayTutorialPopup.Param { type = PlayTutorialPopup.TutorialType.InGame, message = about }
            : about;
        // The second tap comes 1 to 24 frames after the first, so it meets the popup at different
        // moments of its going. The level has one move, and a single stray shot at any pause would
        // show in the count.
        for (var pause = 1; pause <= LongestPause; pause++)
        {
            Scene.ShowPopup(popup, param);
            StepTo<BasePopupHandler>();
            TapBesidePopups();
            Frame(pause);
            Assert.Null(Scene.CurrentPopup);
            TapBesidePopups();
            Frame(60);
            Assert.True(Puzzle.remainCount == 1, $"A shot was fired after a pause of {pause} frames.");
        }
        // With no popup about, the same tap does shoot. This proves that the taps above were held
        // back and didn't just miss the board.
        TapBesidePopups();
        Frame(60);
        Assert.Equal(0, Puzzle.remainCount);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_touches_the_screen_as_the_ribbon_goes_aims_the_first_shot(bool isStillFading)
    {
        // Enter is used because Open would step on until a shot may be fired, and the ribbon would
        // be gone by then.
        Enter(Hopeless(30));
        StepUntil(static () => Scene.CurrentPopup is ReadyRibbonPopupHandler, "the ribbon doesn't come");
        if (isStillFading)
            StepUntil(static () => PopupUtility.IsClosingPopup, "the ribbon stays");
        else
            StepToTurn();
        // The finger stays down for 30 frames, so a touch that begins during the fade can still
        // become an aim before it is let go.
        TapBesidePopups(frames: 30);
        Frame(60);
        Assert.Equal(0, Puzzle.remainCount);
    }

    /// <summary>
    /// No frame is stepped after the release, so the caller decides how long to wait before it
    /// looks or taps again.
    /// </summary>
    void TapBesidePopups(int frames = 8)
    {
        Vector2 place = new(700, 400);
        InputQueue.Press(place);
        Frame(frames);
        InputQueue.Release(place);
    }

    [Theory]
    [InlineData(PausePopupHandler.PAUSE_RESULT.RETRY)]
    [InlineData(PausePopupHandler.PAUSE_RESULT.QUIT)]
    public void The_pause_menu_leads_out_of_the_level(PausePopupHandler.PAUSE_RESULT choice)
    {
        var page = Open(Hopeless());
        page.HandleEscapeKey();
        StepTo<PausePopupHandler>();
        page.HandleEscapeKey();
        StepToTurn(); // the back key closes the menu, and doesn't open it again

        page.ShowPausePopup();
        StepTo<PausePopupHandler>();
        // Closes the menu with the result that its button would give, which the page then acts on.
        Scene.CloseImmediate(choice);
        if (choice == PausePopupHandler.PAUSE_RESULT.RETRY)
        {
            StepTo<FailPopupHandler>().OnClickRetry();
            StepUntil(static () => Puzzle.State == GAMESTATE.PENDING, "the level doesn't start over");
            StepToTurn();
        }
        else
        {
            StepUntil(static () => Scene.IsInLevelScene, "the lobby doesn't come");
            Assert.False(PlaySessionRestore.PlaySessionRestoreManager.HasSnapshotFile());
        }
        // Neither way out through the menu counts as a retry, whereas a retry after running out of
        // moves counts one.
        Assert.Equal(0, UserLevelData.GetReTryCount(1));
    }

    [Fact]
    public void The_back_key_opens_no_second_menu_while_the_first_one_leads_out()
    {
        Open(Hopeless()).ShowPausePopup();
        StepTo<PausePopupHandler>().OnClickQuit();
        // No frame lies between the click and the key, so the key arrives while the page is still
        // on its way out.
        InputQueue.KeyDown(KeyCode.Escape);
        InputQueue.KeyUp(KeyCode.Escape);
        StepUntil(static () => Scene.IsInLevelScene && !Scene.IsChanging, "the lobby doesn't come");
        Assert.Null(Scene.CurrentPopup);
    }

    [Fact]
    public void A_present_flies_to_the_launcher_and_is_the_next_shot()
    {
        Enter(Easy(3), ("freeBooster", true));
        StepUntil(static () => Scene.CurrentPopup is FreeBoosterAnimationPopupHandler, "no present comes");
        var show = (FreeBoosterAnimationPopupHandler)Scene.CurrentPopup!;
        // The launcher must hold nothing while the present is still flying. Once it arrives, the
        // flying picture has to be hidden, or the booster would be seen twice.
        Assert.Null(Puzzle.itemShooter);
        StepUntil(static () => Puzzle.itemShooter is not null, "it doesn't arrive");
        Assert.False(show.item.gameObject.ActiveSelf);
        StepToTurn();
        Assert.Null(Scene.CurrentPopup);
    }
}

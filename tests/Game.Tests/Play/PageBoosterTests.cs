/*
 * Checks the boosters as the page offers them: bought ones from the stock, charged ones from play,
 * presents by chance, and the super beam. Stock tests tap the real buttons and compare the wallet
 * before and after the shot. Charging tests first set a gauge just short of full and then drop one
 * bubble, so that the next shot charges the booster and may start its lesson.
 */
using Orbolo.SuperBooster;

namespace Orbolo.Tests;

/// <summary>What the booster buttons of the page do.</summary>
public class PageBoosterTests : PlayPageTest
{
    /// <summary>A shot to here makes a bubble fall.</summary>
    static readonly Cell falls = (6, 0);

    /// <summary>
    /// There is no red here, so a red ball can't make a match.
    /// </summary>
    static Data.Level Board() => TestLevel.Record("""
        G G B B G G B B G G B
         G G B B G G B B G G
        G G B B G G B B G G B
        """, "R", number: 17, moves: 9);

    /// <summary>
    /// Goes through the input queue at the button's centre on the screen, so a button that is
    /// covered or misplaced would fail the test.
    /// </summary>
    void Tap(CustomButton button)
    {
        InputQueue.Click(CanvasPoint.ToScreen(button.RectTf, button.RectTf.Rect.Centre));
        Frame(30);
    }

    [Theory]
    [InlineData("fire", BubbleType.Fire)]
    [InlineData("beam", BubbleType.Beam)]
    [InlineData("rainbow", BubbleType.Rainbow)]
    [InlineData("lightning", BubbleType.Lightning)]
    public void One_of_the_stock_is_taken_when_it_is_shot_and_not_when_it_is_put_back(string id, BubbleType type)
    {
        Wallet.Gain(id, 1);
        var page = Open(Board());
        var button = page.overlayHandler.GetItemButtonByItemId(id).btn;
        Tap(button);
        // Arming leaves the stock at one. Putting the booster back therefore has nothing to
        // return, and only the shot further down brings the stock to zero.
        Assert.Equal((type, 1), (Puzzle.CurrentItemType(), Wallet.GetItemCount(id)));
        Tap(page.overlayHandler.btnItemCancel);
        StepToTurn();
        Assert.Equal((null, 1), (Puzzle.itemShooter, Wallet.GetItemCount(id)));

        Tap(button);
        StepToTurn();
        Shoot((5, 3));
        Assert.Equal(0, Wallet.GetItemCount(id));
    }

    [Fact]
    public void A_stock_of_thousands_is_written_out()
    {
        Wallet.Gain("fire", 1234);
        Assert.Equal(4, Open(Board()).overlayHandler.GetItemButtonByItemId("fire").itemCount.LetterCount);
    }

    [Fact]
    public void Without_any_left_a_tap_leads_to_the_store()
    {
        Tap(Open(Board()).overlayHandler.GetItemButtonByItemId("rainbow").btn);
        StepTo<ItemStorePopupHandler>().OnClickClose();
        StepToTurn();
        Assert.Null(Puzzle.itemShooter);
    }

    [Fact]
    public void A_super_beam_that_is_lost_with_a_level_doesnt_show_in_the_next_try()
    {
        // The level is loaded again before each look, once before the loss and once after it. The
        // first look shows that reloading alone doesn't remove the beam, so its absence later is
        // due to SuperBoosterFail.
        var page = Open(Board());
        page.isEditSuperBooster = true;
        page.TrySetSuperBooster();
        Assert.True(ShowsSuperBeam());
        page.SuperBoosterFail(0);
        Assert.False(ShowsSuperBeam());

        bool ShowsSuperBeam()
        {
            page.LoadLevel(isFreeBooster: false, isRetry: true, isRetryAfterFail: true);
            StepToTurn();
            return page.Beam.GetInChildren<SuperBoosterIcon>() != null;
        }
    }

    [Fact]
    public void Being_told_of_a_new_one_does_not_use_it()
    {
        Wallet.Gain("fire", 1);
        // Opening the level steps through the notice and taps it away. The one in stock must not
        // have been put into the launcher by that.
        Open(TestLevel.Record("G B . . R R . . . B G", "R", number: 4));
        Assert.Equal(BubbleType.Normal, Puzzle.CurrentItemType());
    }

    [Theory]
    [InlineData(4, BubbleType.Fire)]
    [InlineData(8, BubbleType.Beam)]
    public void The_first_charged_one_is_explained_and_then_has_to_be_shot(int level, BubbleType type)
    {
        // The green bubble at (4, 1) hangs only from the two reds. A red at (6, 0) pops all three,
        // and the green one falls.
        var page = Open(TestLevel.Record("""
            G B . . R R . . . B G
             . . . . G . . . . .
            """, "R", level, moves: 9));
        ShootAndCharge(type);
        StepUntil(() => Puzzle.CurrentItemType() == type, "nothing is explained");
        StepToTurn();
        // The input lock of the lesson has to be gone by now, and without a cancel button the
        // booster can't be put back.
        Assert.False(ScreenMultiLock.IsLock || page.overlayHandler.btnItemCancel.gameObject.ActiveInHierarchy);
        Shoot((5, 3));
        // Two of the nine moves are used, one to charge the booster and one to shoot it.
        Assert.Equal((7, false, false), (Puzzle.remainCount, Puzzle.hasFireBubble, Puzzle.hasBeamBubble));
    }

    [Theory]
    [InlineData(4, BubbleType.Fire)]
    [InlineData(8, BubbleType.Beam)]
    public void Who_leaves_while_the_first_one_is_charged_finds_no_lock_in_the_lobby(int level, BubbleType type)
    {
        Open(TestLevel.Record("""
            G B . . R R . . . B G
             . . . . G . . . . .
            """, "R", level, moves: 9));
        FillGauge(type);
        // Launch is used because Shoot would wait for the end of the turn, and the scene has to
        // change while the lock is held.
        Launch(falls);
        StepUntil(static () => ScreenMultiLock.IsLock, "no lesson is due");

        Scene.ChangeTo(Scene.LevelSceneName);

        StepUntil(static () => Scene.IsInLevelScene && !Scene.IsChanging && !ScreenMultiLock.IsLock, "the lobby stays locked");
    }

    [Theory]
    [InlineData(4, BubbleType.Fire, '.', 9, "ClearPopup")]
    [InlineData(4, BubbleType.Fire, 'B', 1, "ContinuePopup")]
    [InlineData(8, BubbleType.Beam, '.', 9, "ClearPopup")]
    [InlineData(8, BubbleType.Beam, 'B', 1, "ContinuePopup")]
    public void One_charged_by_the_last_shot_is_not_explained_and_keeps_nobody_waiting(
        int level, BubbleType type, char left, int moves, string popup)
    {
        // With '.' the shot clears the board and the level is won. With 'B' a bubble at (0, 0)
        // stays behind after the only move, and the offer to continue comes.
        Open(TestLevel.Record($"""
            {left} . . . R R . . . . .
             . . . . G . . . . .
            """, "R", level, moves));
        ShootAndCharge(type);
        // Stepped by hand, since StepUntil would tap a lesson away. Here one that came up in place
        // of the expected popup must stay and fail the check.
        for (var i = 0; i < 300 && Scene.CurrentPopup == null; i++)
            Frame();
        Frame(30);
        Assert.Equal((popup, false), (Scene.CurrentPopup.Live()?.Name, ScreenMultiLock.IsLock));
    }

    /// <summary>Lets a bubble fall, which fills the booster's gauge.</summary>
    void ShootAndCharge(BubbleType type)
    {
        FillGauge(type);
        Shoot(falls);
    }

    /// <summary>It lacks one.</summary>
    static void FillGauge(BubbleType type)
    {
        // Fire counts fallen bubbles and beam counts pops in a row. The beam's counter is set to
        // the count itself and not to one below it, and in both cases the next shot that pops and
        // drops completes the charge.
        if (type == BubbleType.Fire)
            Puzzle.scoreInfo.dropCount = PuzzleCtrl.boosterDropCount - 1;
        else
            Puzzle.scoreInfo.boosterPopCombo = PuzzleCtrl.boosterComboCount;
    }

    /// <summary>
    /// The cases are the edges of each range: 0 to 42 gives fire, 43 to 76 beam and 77 to 99
    /// rainbow, which is 43, 34 and 23 in a hundred.
    /// </summary>
    [Theory]
    [InlineData(0, BubbleItems.Fire)]
    [InlineData(42, BubbleItems.Fire)]
    [InlineData(43, BubbleItems.Beam)]
    [InlineData(76, BubbleItems.Beam)]
    [InlineData(77, BubbleItems.Rainbow)]
    [InlineData(99, BubbleItems.Rainbow)]
    public void A_present_is_drawn_by_its_chance(int drawn, BubbleItems item) =>
        Assert.Equal(item, PlaySceneHandler.DrawFreeBooster(drawn));

    [Fact]
    public void A_notice_over_the_board_fades_while_the_player_aims()
    {
        var page = Open(Board());
        Frame(120); // what greets the player has gone
        page.bombAnimator.gameObject.SetActive(true);
        var seen = page.bombAnimator.GetInChildren<CanvasGroup>()!;
        InputQueue.Press(Screen.Size / 2);
        // Holding the press is what keeps the notice faint. The release alone has to bring it back
        // to full.
        Frame(45);
        Assert.Equal(0.2f, seen.Alpha, 0.01f);
        InputQueue.Release(Screen.Size / 2);
        Frame(45);
        Assert.Equal(1, seen.Alpha, 0.01f);
    }
}

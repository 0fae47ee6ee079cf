/*
 * Plays the mart event through its real popups, from the first lesson to the final chest, with
 * kills, round ends and missing gloves on the way. OpenAt jumps to a stage and opens the board,
 * LeaveOneMove shortens the stage to a single match, and Move plays one good and compares the
 * shelves with the record. Tests change the record before the board is opened, because the page
 * shows what it finds there. Gloves are the record's tokens, and a move costs one.
 */
using Orbolo.TidyMart;

namespace Orbolo.Tests.Mart;

public class TidyMartJourney : Journey
{
    const string RoundDay = "2027-03-13 12:00";

    /// <summary>
    /// The fixed seed makes the chosen moves the same in each run.
    /// </summary>
    readonly Random chance = new(3);

    static TidyMartManager Mart => TidyMartManager.Instance;

    /// <summary>
    /// Read through the manager each time, so after a kill the tests see the loaded record and not
    /// one from before.
    /// </summary>
    static TidyMartUserData Record => Mart.UserData;

    [Fact]
    public void Both_lessons_and_all_ten_stages_lead_to_the_final_chest()
    {
        Begin(new() { Level = 40, Date = RoundDay });
        WinLevel();
        DismissUntil<TidyMartStartPopup>();
        Assert.Equal(2, Record.tokens);
        Tap("Play");
        var page = WaitFor<TidyMartPopup>();
        See("Place goods in empty slots");
        var (source, gap) = TidyMartPopup.FindTutorialDragTargets(Record.board!)!.Value;
        MoveGood(page, source, gap);
        // The guided match costs one of the two gloves and leaves six goods.
        Assert.Equal((1, 6), (Record.tokens, Record.board!.CountRemainingObjects()));
        Tap("Tap anywhere");
        See("Complete the stages");
        Tap("Tap anywhere");

        // Enough gloves for all the stages, so that the loop below never ends in the popup for
        // missing ones.
        Mart.CheatAddTokens(2000);
        var rainbows = Wallet.GetItemCount("rainbow");
        for (var stage = 1; stage <= 10; stage++)
        {
            if (stage == 3)
            {
                See("Peek-a-boo");
                Tap("Tap anywhere");
            }
            // Stage 10 has no successor, so the loop also ends when the stage is clear. The limit
            // of 120 moves turns a board that can't be solved into a failure instead of an endless
            // loop.
            for (var moves = 0; Record.currentStage == stage && !Record.IsCurrentStageClear(); moves++)
            {
                Assert.InRange(moves, 0, 120);
                Move(page);
            }
        }
        WaitFor<RewardChestNewPopup>();
        See("You've tidied up");
        Picture("mart-final");
        Dismiss();
        Assert.Equal((true, rainbows + 1), (Record.isFinished, Wallet.GetItemCount("rainbow")));
        Assert.Empty(Active<TidyMartBanner>());
    }

    [Fact]
    public void A_stuck_board_is_rescued_and_without_gloves_the_way_leads_to_a_level()
    {
        var page = OpenAt(stage: 7, static () => Mart.CheatMakeBoardStuck());
        See("No More Space!");
        WaitUntil(() => !page.isBusy, "the rescue doesn't end");
        // The rescue took three goods but no glove: the player still has the two he began with.
        Assert.Equal((45, 2), (Record.board!.CountRemainingObjects(), Record.tokens));

        // Two moves use up the gloves. The third only brings the hint, and the fourth opens the
        // popup that leads to a level.
        Move(page);
        Move(page);
        Move(page);
        See("Clear new levels to earn gloves!");
        Move(page);
        WaitFor<TidyMartNoTokenPopup>();
        Tap("Play");
        WaitFor<ReadyPopup>();
    }

    [Fact]
    public void A_quest_leads_to_the_board_and_the_board_to_a_level()
    {
        Begin(new() { Level = 42, Date = RoundDay });
        Record.tutorialCompleted = true;
        var lobby = (LevelSceneHandler)Scene.CurrentScene()!;
        // Not awaited, because the call goes on through popups that the test itself has to tap.
        lobby.HandleDailyQuestMainPopupResultAsync(DailyQuestMainPopup.ReturnValue.ShowTidyMart).Forget();
        WaitFor<TidyMartStartPopup>();
        Tap("Play");
        var page = WaitFor<TidyMartPopup>();
        while (Record.tokens > 0)
            Move(page);
        Move(page);
        See("Clear new levels to earn gloves!");
        Move(page);
        WaitFor<TidyMartNoTokenPopup>();
        Tap("Play");
        WaitFor<ReadyPopup>();
    }

    [Fact]
    public void Play_on_the_board_comes_after_the_chest_of_the_level_before()
    {
        Begin(new() { Level = 40, Date = RoundDay });
        WinLevel();
        DismissUntil<TidyMartStartPopup>();
        Tap("Play");
        WaitFor<TidyMartPopup>();
        // Closes the board with the result true, as its way to a level does. The chest still owed
        // for the level won before has to come ahead of the next level's popup.
        Scene.CloseByNamePopup(nameof(TidyMartPopup), true);
        WaitFor<RewardChestNewPopup>();
        DismissUntil<ReadyPopup>();
    }

    [Fact]
    public void A_drag_ends_outside_the_window_with_the_focus_and_by_gamepad()
    {
        var page = OpenAt(stage: 5);
        var (from, _) = BestMove(Record.board!, chance);
        var slot = page.GetCellView(from.CellIndex)!.Slots[from.SlotIndex];
        // Dropped outside the window, the good has to be back in its slot.
        Drag(PlaceOf(slot.Anchor), new(-300, -300));
        Assert.NotNull(slot.Good.Live());

        InputQueue.Press(PlaceOf(slot.Anchor));
        Frame(2);
        // While it is held, the good is gone from its slot; losing the focus must put it back
        // without waiting for the release.
        Assert.Null(slot.Good.Live());
        GameLoop.TellFocus(false);
        Assert.NotNull(slot.Good.Live());
        GameLoop.TellFocus(true);
        // The release comes late, when the drag is already over, and must not count as a drop.
        InputQueue.Release(PlaceOf(slot.Anchor));
        Seconds(.2f);

        ByGamepad = true;
        Move(page);
        // Of the two gloves only the gamepad's move took one, so neither broken drag was charged.
        Assert.Equal(1, Record.tokens);
    }

    [Fact]
    public void The_final_reward_outlives_a_kill_and_is_paid_once()
    {
        var page = OpenAt(stage: 10, LeaveOneMove);
        Move(page);
        // Killed after the last match but before the chest is claimed: the record has to remember
        // that the reward is still owed.
        Kill();
        Assert.True(Mart.IsFinalRewardPending);
        var coins = Wallet.GetItemCount("coin");
        Tap<TidyMartBanner>();
        WaitFor<RewardChestNewPopup>();
        // The second kill comes while the reward is on screen. The 300 coins must be there once,
        // neither lost nor paid again.
        Kill();
        Assert.Equal((true, coins + 300), (Record.isFinished, Wallet.GetItemCount("coin")));
    }

    [Fact]
    public void Left_over_gloves_hold_the_slot_until_their_last_chance_is_given_up()
    {
        OpenAt(stage: 2);
        Dismiss();
        // The round is over by then, but its unused gloves keep the other event from starting.
        Pass(days: 10);
        Mart.CheckTimer();
        var dig = GemDigManager.Instance;
        dig.CheckTimer();
        dig.OnLevelCleared(isHard: true, isSuperHard: false, levelNumber: 45, rewardMultiplier: 2);
        // The dig's prize for the level goes to its bank, since its timer doesn't run while the
        // leftovers hold the slot.
        Assert.Equal((false, 0, 6), (dig.IsTimerRunning, dig.UserData.pickaxes, dig.UserData.bankPickaxes));

        WinLevel();
        Dismiss();
        WinLevel();
        DismissUntil<TidyMartPopup>();
        See("Last chance to use your gloves!");
        Seconds(.5f);
        Picture("mart-last-chance");
        Back();
        Tap("Quit");
        Dismiss();
        Assert.Equal((0, 1, false), (Record.tokens, Record.currentStage, Mart.HasLeftoverRound));
        // Giving up the last chance frees the slot. The dig starts, and with the levels won
        // meanwhile it has more than the 6 pickaxes from the bank.
        Assert.True(dig.IsTimerRunning && dig.UserData.pickaxes > 6);
    }

    /// <summary>
    /// The drop spends the only glove and the stage pays 3. After 10 days they go to the wallet.
    /// After 364 days a new round is already waiting, so they join its 2 starting gloves in the
    /// bank: 2 + 3 = 5.
    /// </summary>
    [Theory]
    [InlineData(10, 3, 0)]
    [InlineData(364, 0, 5)]
    public void The_last_glove_of_a_last_chance_clears_its_stage_and_the_prize_is_kept(double days, int inWallet, int inBank)
    {
        OpenAt(stage: 3, LeaveOneMove);
        Dismiss();
        Record.tokens = 1;
        Mart.Save();
        Pass(days: days);
        Mart.CheckTimer();
        Assert.True(Mart.HasLeftoverRound);
        // Dropped straight through the manager, with no board open: the 4 from cell 1 fills the
        // gap that LeaveOneMove left in cell 0.
        Mart.OnDrop(1, 0, 0, 2);
        Assert.Equal((4, inWallet, inBank), (Record.currentStage, Record.tokens, Record.bankTokens));
    }

    [Fact]
    public void A_year_later_the_leftovers_come_once_and_the_new_round_pays_its_start_once()
    {
        OpenAt(stage: 2, static () => Mart.CheatAddTokens(5));
        Dismiss();
        Pass(days: 364);
        Mart.CheckTimer();
        // The old round keeps its 2 + 5 = 7 gloves while the new one's start of 2 waits in the
        // bank.
        Assert.Equal((true, true, 7, 2), (Mart.HasLeftoverRound, Mart.IsTimerRunning, Record.tokens, Record.bankTokens));
        Mart.CloseRound();
        Mart.CheckTimer();
        // Closing the round drops the 7 old gloves and moves the bank's 2 over. The second check
        // must not pay the start again, which would make 4.
        Assert.Equal((false, 2, 1), (Mart.HasLeftoverRound, Record.tokens, Record.currentStage));
    }

    [Fact]
    public void A_lesson_can_be_left_when_its_round_ends()
    {
        Begin(new() { Level = 42, Date = RoundDay });
        Tap<TidyMartBanner>();
        WaitFor<TidyMartStartPopup>();
        Tap("Play");
        See("Place goods in empty slots");
        Pass(days: 3);
        // The round ends in the middle of the lesson, which otherwise guides each tap; the close
        // button has to work all the same.
        Tap(Find<TidyMartPopup>().btnClose);
        Tap("Quit");
        Dismiss();
        Assert.Equal((true, 0), (Record.tutorialCompleted, Record.tokens));
    }

    [Fact]
    public void The_board_cannot_be_closed_over_its_last_match()
    {
        var page = OpenAt(stage: 10, LeaveOneMove);
        page.HandleDrop(page.GetCellView(1)!.Slots[0], page.GetCellView(0)!.Slots[2]);
        // Called right after the drop with no frame between, so the close meets a match that is
        // still playing out.
        page.OnClickClose();
        WaitFor<RewardChestNewPopup>();
        Assert.True(Record.isFinished);
    }

    [Fact]
    public void The_pack_of_a_stage_opens_over_the_board_and_play_goes_on()
    {
        Begin(AlbumPlayer.With(static _ => 0) with { Date = RoundDay });
        Record.tutorialCompleted = Record.stage3TutorialShown = Record.isIntroShown = true;
        Mart.CheatJumpToStage(3, grantRewards: false);
        // Comes after the jump, which sets up the stage's own board.
        LeaveOneMove();
        var gloves = Record.tokens;
        Tap<TidyMartBanner>();
        var page = WaitFor<TidyMartPopup>();
        MoveGood(page, new(1, 0), new(0, 2));
        DismissUntil<CollectionPackRewardPopup>();
        DismissUntil<TidyMartPopup>();
        WaitUntil(() => !page.isBusy, "the board stays busy");
        // One glove spent and three won must also show in the page's own counter, not only in the
        // record.
        Assert.Equal((2, $"{gloves - 1 + 3}"), (CollectionManager.Data.CollectedKinds, page.txtTokenCount.Text));
        Move(page);
    }

    static void LeaveOneMove()
    {
        // Only the layers are cleared and the shelves stay, so the page still has a cell for each
        // view. The one match left is from cell 1, slot 0 to cell 0, slot 2.
        var shelves = Record.board!.cells;
        shelves.ForEach(shelf => shelf.layers.Clear());
        shelves[0].layers.Add(TidyMartLayer.Of([4, 4]));
        shelves[1].layers.Add(TidyMartLayer.Of([4]));
    }

    TidyMartPopup OpenAt(int stage, Action? prepare = null)
    {
        Begin(new() { Level = 42, Date = RoundDay });
        // Marks the lessons and the intro as seen, or they would cover the board and catch the
        // taps.
        Record.tutorialCompleted = Record.stage3TutorialShown = Record.isIntroShown = true;
        Mart.CheatJumpToStage(stage, grantRewards: false);
        prepare?.Invoke();
        Tap<TidyMartBanner>();
        return WaitFor<TidyMartPopup>();
    }

    /// <summary>One move, after which the shelves show what the record holds.</summary>
    void Move(TidyMartPopup page)
    {
        var (from, to) = BestMove(Record.board!, chance);
        var gloves = Record.tokens;
        var stage = Record.currentStage;
        var goods = Record.board!.CountRemainingObjects();
        var rows = Record.board.cells.Sum(cell => cell.layers.Count);
        MoveGood(page, from, to);
        // Without gloves nothing moves, and after the last match of the final stage the reward
        // takes over, so in both cases there are no shelves to compare.
        if (gloves == 0 || Record.IsCurrentStageClear())
            return;
        // A cleared stage may pay gloves, so the count has to drop by exactly one only within the
        // same stage.
        Assert.True(Record.currentStage > stage || Record.tokens == gloves - 1);
        // Time is given only when goods vanished, a row was uncovered or the page is still busy; a
        // plain move shows at once.
        if (Record.board!.CountRemainingObjects() != goods || Record.board.cells.Sum(cell => cell.layers.Count) != rows || page.isBusy)
            Seconds(.6f);
        WaitUntil(() => !page.isBusy, "the board stays busy");
        if (Record.currentStage > stage)
            DismissUntil<TidyMartPopup>();
        // A shelf without rows has no front and counts as three empty slots. Live turns a
        // destroyed good into null, and so into -1.
        foreach (var (i, cell) in Record.board!.cells.Index())
            Assert.Equal(cell.Front?.slots ?? [-1, -1, -1], page.GetCellView(i)!.Slots.Select(slot => slot.Good.Live()?.ObjectId ?? -1));
    }
}

/*
 * Plays levels and checks that a restart brings back what was there before it. A typical test
 * starts the game, shoots, and either writes the kept level out with FlushLastSaved or ends the
 * loop with GameLoop.End. StartAgain then restarts, prepares and opens the level again, and the
 * result is compared with values read earlier. StartGame serves both the first start and the later
 * ones: whether a kept level was found decides how the play scene opens.
 */
namespace Orbolo.Tests;

/// <summary>A level outlives the program.</summary>
public class GoingOnTests : PlayPageTest
{
    [Fact]
    public void After_a_restart_the_level_stands_as_after_its_last_turn()
    {
        StartGame();
        StepToTurn();
        Shoot((5, 9));
        Shoot((4, 9));
        var puzzle = Puzzle;
        // The turn has to be kept before the flush; with a checkpoint still pending, the file
        // could hold an earlier turn than the one read into before.
        StepUntil(() => puzzle.pendingCheckpoint == PlaySessionLifecycle.None, "nothing is kept");
        Assert.True(PlaySessionRestoreManager.FlushLastSaved());
        var before = Seen(puzzle);

        StartAgain();
        // StartGame waits just for the scene. Seen also needs both shooters, so the puzzle must be
        // ready for a shot first.
        StepUntil(static () => Scene.IsInPlayScene && !Scene.IsChanging && Puzzle.IsReadyForNextShot, "the level doesn't go on");
        Assert.Equal(before, Seen(Puzzle));
        Assert.Equal(Page.remainCount.Text, $"{Puzzle.remainCount}");
    }

    [Fact]
    public void A_level_that_ends_the_game_twice_before_it_begins_is_dropped_at_the_third_start()
    {
        StartGame();
        StepToTurn();
        Shoot((5, 9));
        Frame(60);
        var before = Seen(Puzzle);
        // No turn is played between these starts, so starts one and two still bring the level
        // back. The third, below, runs Restart and Prepare without StartGame, because by then
        // there must be nothing left to open.
        for (var start = 1; start <= 2; start++)
        {
            Assert.True(PlaySessionRestoreManager.FlushLastSaved());
            StartAgain();
            Assert.Equal(before, Seen(Puzzle));
        }
        Assert.True(PlaySessionRestoreManager.FlushLastSaved());
        Restart();
        Prepare();
        Assert.False(PlaySessionRestoreManager.TryPeekTarget(out _, out _));
        Assert.False(PlaySessionRestoreManager.HasSnapshotFile() || Preferences.Has(PlaySessionRestoreManager.AttemptCountKey));
    }

    [Fact]
    public void Out_of_moves_the_same_offer_stands_again_after_a_restart()
    {
        StartGame();
        StepToTurn();
        Puzzle.remainCount = 1;
        Shoot((5, 9));
        StepTo<ContinuePopupHandler>();
        Assert.True(PlaySessionRestoreManager.FlushLastSaved());

        StartAgain();
        // No shot is fired after the restart, so the offer can come only from what was kept.
        // Accepting it turns 0 moves into 5.
        StepTo<ContinuePopupHandler>().OnClickPlayOnFree();
        StepToTurn();
        Assert.Equal(5, Puzzle.remainCount);
    }

    [Fact]
    public void Moves_taken_while_the_last_bubbles_still_fall_are_there_after_a_restart()
    {
        StartGame();
        StepToTurn();
        Puzzle.remainCount = 1;
        Shoot((5, 9));
        StepTo<ContinuePopupHandler>().OnClickPlayOnFree();
        // The mark is set again before each frame until play goes on, so the bought moves arrive
        // while the failed state still waits to be kept.
        for (; Puzzle.State != GAMESTATE.PLAY; Frame())
            Puzzle.pendingCheckpoint = PlaySessionLifecycle.FailPending; // what falls keeps it waiting
        StepToTurn();
        Frame(60);
        Assert.True(PlaySessionRestoreManager.FlushLastSaved());

        StartAgain();
        StepToTurn();
        Assert.Equal(5, Puzzle.remainCount);
    }

    /// <summary>
    /// The reason decides which bubbles come with the five moves: the first puts a beam in the
    /// shooter and a fire bubble next, the second leaves both normal.
    /// </summary>
    [Theory]
    [InlineData("ADDFIVEMOVE_BOMB_BEAM", BubbleType.Beam, BubbleType.Fire)]
    [InlineData("BUYDONTGIVEUP1", BubbleType.Normal, BubbleType.Normal)] // its moves still fly to the counter
    public void What_was_just_bought_with_more_moves_is_there_after_a_restart(string reason, BubbleType shot, BubbleType next)
    {
        PlayerInfo.HighestClearedLevelNumber = 60;
        Root.Data.userdata.record.isFirstShowContinuePopup = false;
        var loading = LevelDataManager.Instance.LoadLevelAsync(61, needMasterSet: false);
        StepUntil(() => loading.IsCompleted, "no level is read");
        Open(loading.Result!);
        Puzzle.remainCount = 1;
        Shoot((5, Puzzle.grid.GetHighY() + 1));
        StepTo<ContinuePopupHandler>();
        // Closing the popup with a ready-made result skips the purchase itself and tests just what
        // follows from it.
        Scene.CloseByNamePopup("ContinuePopup", new ContinuePopupHandler.ContinuePopupResultParam(5, reason));
        Frame(60);
        Assert.True(PlaySessionRestoreManager.FlushLastSaved());

        StartAgain();
        StepToTurn();
        Assert.Equal((5, shot, next),
            (Puzzle.remainCount, Puzzle.shooter!.bubbleInfo.Kind, Puzzle.nextShooter!.bubbleInfo.Kind));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Closing_the_window_right_after_paying_for_more_moves_keeps_them(bool isBundle)
    {
        PlayerInfo.HighestClearedLevelNumber = 60;
        Root.Data.userdata.record.isFirstShowContinuePopup = false;
        // Exactly the price of the moves: paying with coins leaves 0, while the bundle leaves
        // these 100 untouched.
        Wallet.Gain(Common.ITEM_COIN, 100);
        Wallet.Save();
        var loading = LevelDataManager.Instance.LoadLevelAsync(61, needMasterSet: false);
        StepUntil(() => loading.IsCompleted, "no level is read");
        Open(loading.Result!);
        Puzzle.remainCount = 1;
        Shoot((5, Puzzle.grid.GetHighY() + 1));
        var offer = StepTo<ContinuePopupHandler>();
        if (isBundle)
            offer.OnBuyItem("");
        else
            offer.OnClickPlayOn();
        // No frame runs between the purchase and the end, and nothing is flushed by hand, so
        // closing has to keep the moves itself.
        GameLoop.End();

        StartAgain();
        StepToTurn();
        Assert.Equal((5, isBundle ? 100 : 0), (Puzzle.remainCount, Wallet.GetItemCount(Common.ITEM_COIN)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(70)]
    public void Closing_the_window_during_the_clear_show_keeps_the_win(int frames)
    {
        StartGame();
        StepToTurn();
        // The checkpoint and the switch to clearPump start the clear show without the level being
        // played out.
        Puzzle.RaiseSessionCheckpoint(PlaySessionLifecycle.Completed);
        Puzzle.Pump = Puzzle.clearPump;
        Frame(frames);
        // The win isn't recorded yet, even 70 frames into the show, so the 1 found below comes
        // from GameLoop.End.
        Assert.Equal(0, PlayerInfo.HighestClearedLevelNumber);

        GameLoop.End();
        Assert.Equal(1, PlayerInfo.HighestClearedLevelNumber);
        Assert.False(PlaySessionRestoreManager.HasSnapshotFile());
    }

    [Fact]
    public void Closing_the_window_during_the_clear_show_keeps_the_chest_of_the_level()
    {
        PlayerInfo.HighestClearedLevelNumber = 19;
        var loading = LevelDataManager.Instance.LoadLevelAsync(20, needMasterSet: false);
        StepUntil(() => loading.IsCompleted, "no level is read");
        Open(loading.Result!);
        Puzzle.RaiseSessionCheckpoint(PlaySessionLifecycle.Completed);
        Puzzle.Pump = Puzzle.clearPump;
        Frame(70);
        GameLoop.End();
        // The amounts must match exactly, so a chest that is paid twice fails as well as one that
        // is lost.
        Assert.All(EpisodeRewardManager.Instance.TryGetRewards(20)!,
            static reward => Assert.Equal(reward.Count, Wallet.GetItemCount(reward.ItemId)));
    }

    void StartAgain()
    {
        Restart();
        Prepare();
        StartGame();
    }

    /// <summary>
    /// Reads plain values, with the board as text, so that tuples taken from two different puzzles
    /// can be compared by value.
    /// </summary>
    static (int Moves, int Score, string Board, int Color, int Next) Seen(PuzzleCtrl puzzle) =>
        (puzzle.remainCount, puzzle.scoreInfo.score, BoardText.Write(puzzle.grid), puzzle.shooter!.bubbleInfo.c,
            puzzle.nextShooter!.bubbleInfo.c);

    void StartGame()
    {
        // One result feeds both flags: true means a level to restore, false means the first play
        // ever. The task is awaited by running frames.
        var isKept = LoadingHandler.TryPrepareRestoreLevelAsync();
        StepUntil(() => isKept.IsCompleted, "the kept level isn't read");
        Director.MoveToPlayScene(isFirstPlayEver: !isKept.Result, hasRestoreTarget: isKept.Result).Forget();
        StepUntil(static () => Scene.IsInPlayScene && !Scene.IsChanging, "no level opens");
    }
}

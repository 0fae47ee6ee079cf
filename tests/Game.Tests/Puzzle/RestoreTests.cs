/*
 * Plays random boards, keeps a snapshot at each turn's checkpoint and then restores every one of
 * them to see whether the game goes on the same way. Open starts a level afresh or from a
 * snapshot, Play makes one turn that depends on its number alone, and Describe puts the state into
 * text for comparison. Both runs have to use the same record and the same turn numbers, or they
 * would differ for reasons that have nothing to do with restoring.
 */
namespace Orbolo.Tests;

/// <summary>A level that was kept goes on as if nothing had happened.</summary>
public class RestoreTests : PuzzleTest
{
    const int Turns = 8;

    /// <summary>Turns that a restored level is compared for.</summary>
    const int TurnsAfter = 3;

    /// <summary>Frames for which a lock may still open after a turn.</summary>
    const int LockOpening = 150;

    /// <summary>Everything that the player sees or that the next turns depend on.</summary>
    static string Describe(TestLevel level)
    {
        var puzzle = level.Puzzle;
        // An empty slot and a hidden bubble both count as "-", since the player sees neither.
        var launcher = new[] { puzzle.shooter, puzzle.nextShooter }.Select(slot =>
            slot.Live() is { gameObject.ActiveSelf: true } shown ? BubbleTokens.Write(shown.bubbleInfo) : "-");
        var score = puzzle.scoreInfo;
        return $"{level}\n{string.Join(' ', launcher)}, {puzzle.remainCount} moves, {score.score} points, "
            + $"{score.star} stars, combos {score.popCombo} {score.boosterPopCombo} {score.dropCombo}"
            + $", fire {score.dropCount} {puzzle.hasFireBubble}, beam {puzzle.hasBeamBubble}";
    }

    /// <summary>
    /// The unlocks and the kept state are applied before Start, so the level begins with them.
    /// </summary>
    TestLevel Open(Data.Level record, PlaySessionSnapshot? kept)
    {
        var level = TestLevel.Of(record, kept);
        level.Puzzle.isUnlockFire = true;
        level.Puzzle.isUnlockBeam = true;
        if (kept is not null)
            Assert.False(level.Puzzle.ApplyRestoredState(kept).HasError());
        Start(level);
        return level;
    }

    /// <summary>Each turn begins with its own seed and aims its own way. False when the level is over.</summary>
    bool Play(TestLevel level, int turn)
    {
        // Seeding for each turn makes its chances independent of how many numbers were drawn
        // before, which a restored level can't know.
        Rng.Seed(turn);
        // Steps of seven spread the shots over the board: with a width of 11, turns 0 to 3 aim at
        // columns 0, 7, 3 and 10.
        Shoot(level, (turn * 7 % Coordinate.width, level.Grid.GetHighY() + 1));
        // Waits until the checkpoint has been made and the board is at rest; otherwise Describe
        // would catch it in motion.
        for (var i = 0; i < 600 && (level.Puzzle.pendingCheckpoint != PlaySessionLifecycle.None || !level.Puzzle.IsBoardMoveEnd); i++)
            Frame();
        return level.Puzzle.State == GAMESTATE.PLAY && level.Puzzle.shooter != null;
    }

    /// <summary>
    /// Goes through the bytes of the file instead of handing on the object, so a value that the
    /// codec loses shows up as well.
    /// </summary>
    static PlaySessionSnapshot Keep(TestLevel level)
    {
        var snapshot = new PlaySessionSnapshot { lifecycle = PlaySessionLifecycle.InProgress };
        Assert.False(level.Puzzle.CaptureInto(snapshot).HasError());
        Assert.True(
            PlaySessionSnapshotCodec.TryDecode(PlaySessionSnapshotCodec.Encode(snapshot), out var read, out var reason), $"{reason}");
        return read!;
    }

    [Fact]
    public void From_every_turn_the_game_goes_on_as_without_a_restart()
    {
        for (var seed = 1; seed <= 8; seed++)
        {
            var record = RandomBoardTests.MakeLevel(new(seed));
            var kept = new List<PlaySessionSnapshot>();
            var played = new List<string>();
            using (var level = Open(record, null))
            {
                PlaySessionSnapshot? last = null;
                // Called while Play runs. With several checkpoints in a turn the latest counts,
                // and one that isn't in progress clears it.
                level.Puzzle.onSessionCheckpoint += lifecycle => last = lifecycle == PlaySessionLifecycle.InProgress ? Keep(level) : null;
                for (var turn = 0; turn < Turns && Play(level, turn); turn++)
                {
                    Assert.True(last is not null, $"seed {seed}: no checkpoint in turn {turn}");
                    kept.Add(last);
                    played.Add(Describe(level));
                    // Without this the snapshot of one turn could pass for that of the next.
                    last = null;
                }
                Frame(LockOpening);
            }
            // kept and played run side by side: the same index is the snapshot and the text of the
            // same turn.
            for (var from = 0; from < kept.Count; from++)
            {
                using var level = Open(record, kept[from]);
                Assert.True(
                    played[from] == Describe(level), $"seed {seed}, restored after turn {from}:\n{played[from]}\n----\n{Describe(level)}");
                // At most three turns, and none beyond those recorded: after turn 2 of eight these
                // are 3, 4 and 5, and after turn 6 just 7.
                for (var turn = from + 1; turn < Math.Min(from + 1 + TurnsAfter, played.Count); turn++)
                {
                    Play(level, turn);
                    Assert.True(played[turn] == Describe(level),
                        $"seed {seed}, restored after turn {from}, turn {turn}:\n{played[from]}\n---- "
                            + $"became\n{played[turn]}\n---- and after a restart\n{Describe(level)}");
                }
                Frame(LockOpening);
            }
        }
    }
}

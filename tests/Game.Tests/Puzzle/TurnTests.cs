/*
 * Follows whole turns through the pump, the state machine that runs a shot's phases. The tests
 * fire or simulate a shot, step frame by frame, and sample the pump state, the parts on the board
 * or the launcher state as they go. The last test plays entire generated levels and compares their
 * shot logs, which holds only if random numbers and loaded tables start out the same each time.
 */
namespace Orbolo.Tests;

/// <summary>The order of a turn: which phases a shot leads through.</summary>
public class TurnTests : PuzzleTest
{
    /// <summary>
    /// FAIRY and LAVA come after the first END and lead into a second round from DROP to END,
    /// because what they remove can leave other bubbles hanging.
    /// </summary>
    [Theory]
    [InlineData("a plain match", "MATCH DROP CLOUD WING END IDLE", """
        V R R .
        """)]
    [InlineData("an orb strikes before anything falls", "MATCH ORB DROP CLOUD WING END IDLE", """
        V R R orR
        . .
        """)]
    [InlineData("a fireball flies while the board moves, and what it hits falls",
        "MATCH DROP CLOUD WING END FAIRY DROP CLOUD WING END IDLE", """
        V R R fbR V V V V V V V
        """)]
    [InlineData("lava melts once, after all else", "MATCH DROP CLOUD WING END LAVA DROP CLOUD WING END IDLE", """
        V R R . la V
        """)]
    [InlineData("a mystery hat throws before clouds vanish", "MATCH DROP GENERATE CLOUD WING END IDLE", """
        V R R+mh V V
        """)]
    [InlineData("the last bubble clears the level", "MATCH DROP CLOUD WING END CLEAR IDLE", """
        . R R .
        """)]
    public void A_turn_has_its_phases(string why, string phases, string board)
    {
        using var level = TestLevel.Of(board, shots: "R");
        Start(level);
        var passed = new List<PUMP_STATE>();
        // The list starts with the state at landing, so the IDLE during the flight isn't taken for
        // the end of the turn.
        level.Puzzle.onParkBubble += _ => passed.Add(level.Puzzle.Pump!.State);
        Aim(level, (2, 1));
        // Stops at the first IDLE after landing, or after 1200 frames if the turn hangs; the
        // message then shows how far it got.
        for (var i = 0; i < 1200 && (passed.Count < 2 || passed[^1] != PUMP_STATE.IDLE); i++)
        {
            Frame();
            if (passed.Count > 0 && passed[^1] != level.Puzzle.Pump!.State)
                passed.Add(level.Puzzle.Pump.State);
        }
        Assert.True(phases == string.Join(' ', passed), $"{why}: {string.Join(' ', passed)}\n{level}");
    }

    [Fact]
    public void Light_has_flown_to_all_that_an_orb_strikes_before_it_pops()
    {
        using var level = TestLevel.Of("""
            V R R orR V R V R
            """, shots: "R");
        Start(level);
        Aim(level, (2, 1));
        var hits = 0;
        for (var i = 0; i < 600 && level.Grid.Get(5, 0) != null; i++)
        {
            Frame();
            // Hits are counted every frame and the peak is kept, since the light may be gone once
            // the bubbles pop. The orb has two reds left to strike, at columns 5 and 7.
            hits = Math.Max(hits, level.Puzzle.AllInChildren<Transform>().Count(static part => part.Name == "OrbHit"));
        }
        Assert.Equal(2, hits);
    }

    /// <summary>A shot could otherwise be fired again in its flight.</summary>
    [Fact]
    public void When_the_board_moves_twice_in_a_turn_only_the_later_move_opens_the_launcher()
    {
        using var level = TestLevel.Of("V R R .", shots: "R");
        Start(level);
        MoveBoard(from: -40);
        MoveBoard(from: 0);
        Frame();
        Assert.Equal(ShooterState.Stay, level.Puzzle.GetShooterState());

        // The later move has opened the launcher, and None now stands in for a ball in flight. If
        // the first move, which had farther to go, still ran to its end, it would set Stay again
        // within these 600 frames.
        level.Puzzle.ExternalSetShooterState(ShooterState.None);
        for (var i = 0; i < 600; i++)
            Frame();
        Assert.Equal(ShooterState.None, level.Puzzle.GetShooterState());

        void MoveBoard(float from)
        {
            level.Grid.transform.LocalPosition = new(0, from, 0);
            // The pump is reset so that it can run a second time while the first board move is
            // under way.
            level.Puzzle.endPump.ResetPump();
            level.Puzzle.endPump.Next();
        }
    }

    /// <summary>The same level, seed and player give the same game to the last point.</summary>
    [Fact]
    public void A_seed_repeats_its_game()
    {
        for (var seed = 12; seed < 15; seed++)
        {
            var first = Play(seed);
            // Clears what the first game left behind; the tables then have to be loaded again
            // before the second game.
            Restart();
            LoadTables();
            Assert.Equal(first, Play(seed));
        }
    }

    string Play(int seed)
    {
        // Seeded before the level is made, so that all later draws follow from the seed. The
        // result holds every logged shot as well as the score, so two games that part ways differ
        // even when their scores agree.
        Rng.Seed(seed);
        using var level = TestLevel.Of(RandomLevel.Create(seed));
        Start(level);
        PlayByItself(level);
        return string.Join(' ', [.. level.Puzzle.ShotLogEntries, level.Puzzle.scoreInfo.score]);
    }
}

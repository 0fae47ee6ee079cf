/*
 * Builds boards from level records under many random seeds and checks what each of them must
 * fulfil. Level makes a record of bubbles with random colours, and ForEachBoard seeds Rng before
 * each GenerateBoard and hands the board to the check. Some tests collect values over the seeds
 * and judge them at the end, to show that chance really varies. Settings such as the difficulty
 * coefficient and the player's Prefix are static and have to be set before the boards are built.
 */
namespace Orbolo.Tests;

/// <summary>What holds for every board, whatever chance does.</summary>
public class GenerationTests : BoardTest
{
    const int Seeds = 2000;

    /// <summary>Random bubbles with holes, so that some hang on few others.</summary>
    static Data.Level Level(int number, int lines, Action<Data.Level>? change = null)
    {
        var bubbles = new List<Data.Rizuzi>();
        for (var y = 0; y < lines; y++)
            for (var x = 0; x < 11 - y % 2; x++)
                if ((x + y) % 4 != 3 || y == 0)
                    bubbles.Add(new(0, x, y, 99));
        var level = new Data.Level
        {
            levelNumber = number,
            bubbles = bubbles,
            covers = [],
            boardCondition = new() { color = [0, 1, 2, 5], startColor = [2, 0], starScore = [1, 2, 3], moveCount = 20 },
            randomAssistsInfo = [],
        };
        // Comes last, so a test can replace anything set above, even the bubbles.
        change?.Invoke(level);
        return level;
    }

    /// <summary>Builds the same level with many seeds.</summary>
    static void ForEachBoard(Data.Level record, int seeds, Action<TestLevel> check)
    {
        // One level serves for all seeds, so GenerateBoard must be able to run again on the same
        // record.
        using var level = TestLevel.Of(record);
        for (var seed = 0; seed < seeds; seed++)
        {
            Rng.Seed(seed);
            Assert.True(level.Puzzle.GenerateBoard());
            check(level);
        }
    }

    [Fact]
    public void Random_colours_are_the_level_s_and_the_lowest_lines_lack_one_that_the_launcher_doesn_t_start_with()
    {
        var missing = new HashSet<int>();
        ForEachBoard(Level(150, 16), Seeds, level =>
        {
            // 16 lines give four, and 132 random bubbles thirteen more, of which thirteen count.
            var lower = level.Bubbles.Where(bubble => bubble.bubbleInfo.y > 2).Select(bubble => bubble.bubbleInfo.c).ToHashSet();
            Assert.All(level.Bubbles, bubble => Assert.Contains(bubble.bubbleInfo.c, new[] { 0, 1, 2, 5 }));
            missing.Add(Assert.Single(new[] { 0, 1, 2, 5 }.Except(lower)));
        });
        // Over all seeds both 1 and 5 are the missing one at some time, but never 2 or 0, the
        // launcher's start colours.
        Assert.Equal([1, 5], missing.Order());
    }

    [Fact]
    public void Colours_gather_in_clusters_and_more_so_for_who_keeps_losing()
    {
        float[] shares = [.. Enumerable.Range(DynamicDifficultyManager.MinCoefficient, DynamicDifficultyManager.MaxCoefficient)
            .Select(coefficient =>
            {
                // Has to be set before the boards are generated, since the share is measured on
                // boards built under it.
                DynamicDifficultyManager.NormalCoefficient = coefficient;
                return ShareOfAlikeNeighbours(Level(50, 20));
            })];
        // Distinct drops equal shares, so the lists match only if the share falls with each step
        // of the coefficient.
        Assert.Equal(shares.Distinct().OrderDescending(), shares);
        // By chance alone it would be a quarter.
        Assert.All(shares, share => Assert.InRange(share, 0.35f, 0.8f));
    }

    /// <summary>
    /// Over 60 boards, the part of neighbouring pairs that have the same colour. Each pair is met
    /// from both sides, which leaves the ratio as it is.
    /// </summary>
    static float ShareOfAlikeNeighbours(Data.Level record)
    {
        var alike = 0;
        var neighbours = 0;
        ForEachBoard(record, 60, level =>
        {
            foreach (var bubble in level.Bubbles)
                foreach (var neighbour in level.Grid.GetNeighborBubbles(bubble))
                {
                    neighbours++;
                    if (neighbour.bubbleInfo.c == bubble.bubbleInfo.c)
                        alike++;
                }
        });
        return alike / (float)neighbours;
    }

    [Fact]
    public void Butterflies_sparks_and_splashes_come_in_their_numbers_and_never_on_top_of_each_other()
    {
        var record = Level(10, 11, level =>
        {
            level.butterflyLineGroupSize = 3;
            level.butterfliesPerGroup = 2;
            level.sparkLineGroupSize = 5;
            level.sparksPerGroup = 3;
            level.colorSplashLineGroupSize = 11;
            level.colorSplashesPerGroup = 4;
            // The locked bubble in the lowest line tests that a cell with a cover is passed over
            // when butterflies are placed.
            level.covers = [new((int)BubbleType.Lock, 4, 10, 0)];
        });
        ForEachBoard(record, Seeds, level =>
        {
            var butterflies = level.Grid.GetBubbles(BubbleType.Butterfly);
            Assert.Equal([2, 2, 2, 2], butterflies.CountBy(bubble => (10 - bubble.bubbleInfo.y) / 3)
                .OrderBy(group => group.Key)
                .Select(group => group.Value));
            Assert.Equal([3, 3, 3], level.Grid.GetCovers(BubbleType.Spark)
                .CountBy(cover => (10 - cover.bubbleInfo.y) / 5)
                .Select(group => group.Value));
            Assert.Equal(4, level.Grid.GetCovers(BubbleType.ColorSplash).Count);
            // Shows at once that no butterfly took the locked cell and that no spark or splash was
            // laid on a butterfly.
            Assert.All(butterflies, bubble => Assert.Null(level.Grid.GetCover(bubble.bubbleInfo.x, bubble.bubbleInfo.y)));
        });
    }

    [Fact]
    public void Nothing_hangs_on_nothing()
    {
        ForEachBoard(Level(300, 30), 300, level =>
        {
            // Generating must neither add nor lose a bubble; otherwise hanging ones could simply
            // have been removed.
            Assert.Equal(level.Puzzle.currentLevel.bubbles.Count, level.Bubbles.Count);
            Assert.Empty(level.Grid.GetUnLinkBubble(0));
        });
    }

    [Fact]
    public void Special_entries_turn_into_what_they_stand_for()
    {
        var drawn = new HashSet<int>();
        // The last three cells are entries to be replaced: a duo at x = 3, an assist at 4 and a
        // morph at 5.
        var record = TestLevel.Record("R G B du as mo", number: 5);
        record.randomAssistsInfo = [new(BubbleType.Lightning, 1), new(BubbleType.MiniBomb, 3)];
        ForEachBoard(record, 500, level =>
        {
            var duo = level[3, 0]!.bubbleInfo;
            var assist = level[4, 0]!.bubbleInfo;
            var morph = level[5, 0]!.bubbleInfo;
            Assert.Equal(0, duo.t);
            // A bubble of two colours holds both as digits, the larger first: 21 is 2 and 1.
            Assert.Contains(duo.c, new[] { 10, 20, 21 });
            Assert.InRange(morph.c, 0, 2);
            drawn.Add(assist.t);
        });
        // Both assists have to turn up within the 500 boards, whatever their weights.
        Assert.Equal([(int)BubbleType.Lightning, (int)BubbleType.MiniBomb], drawn.Order());
        Assert.Equal([1, 3], record.randomAssistsInfo.Select(assist => assist.probability)); // the weights stay for the next start
    }

    [Fact]
    public void The_other_way_to_colour_makes_runs_of_three_and_more()
    {
        // This prefix switches generation to the other way of colouring, so it must be set before
        // the first board.
        PlayerInfo.Prefix = DataSetHelper.ExpandSet;
        var changes = 0;
        List<Data.Rizuzi> bubbles =
            [.. from y in Enumerable.Range(0, 30) from x in Enumerable.Range(0, 11 - y % 2) select new Data.Rizuzi(0, x, y, 99)];
        ForEachBoard(Level(50, 30, level => level.bubbles = bubbles), 300, level =>
        {
            var column = Enumerable.Range(18, 12).Select(y => level[4, y]!.bubbleInfo.c).Reverse().ToList();
            var runs = new List<int>();
            for (var i = 0; i < column.Count; i++)
                if (i == 0 || column[i] != column[i - 1])
                    runs.Add(1);
                else
                    runs[^1]++;
            Assert.All(runs.SkipLast(1), run => Assert.True(run >= 3));
            changes += runs.Count - 1;
        });
        // More than one change per board on average is needed, or the rule about runs would have
        // had little to check.
        Assert.True(changes > 300, "Columns of one colour show nothing.");
    }

    [Fact]
    public void A_retry_takes_everything_back()
    {
        using var level = TestLevel.Of("R G B+lv", moves: 13);
        level.Puzzle.scoreInfo.score = 50;
        level.Puzzle.remainCount = 1;
        // Reloading in league mode clears the score and restores the three bubbles. The moves
        // start at 11 there, not at the level's 13.
        Assert.True(level.Puzzle.LoadLevel(level.Puzzle.currentLevel, false, false, GameMode.League, true, true, 1));
        Assert.Equal((0, 11, 3), (level.Puzzle.scoreInfo.score, level.Puzzle.remainCount, level.Bubbles.Count));
        Assert.Equal(12, PuzzleCtrl.GetLeagueTotalMoveCount(12));
        // Without a level the call returns false and reports a failure, which ExpectFailure then
        // accounts for.
        Assert.False(level.Puzzle.LoadLevel(null, false, false, GameMode.Normal, true, true, 1));
        ExpectFailure("PuzzleCtrl.LoadLevel::level is null");
    }

    /// <summary>
    /// The aim is kept between 10 and 170 degrees. A touch below the horizon still gives an upward
    /// shot: -175 ends at the left limit, and straight down at -90 becomes straight up.
    /// </summary>
    [Theory]
    [InlineData(-5, 10)]
    [InlineData(175, 170)]
    [InlineData(-175, 170)]
    [InlineData(-90, 90)]
    [InlineData(45, 45)]
    public void The_aim_stays_above_the_horizon(float touch, float aim)
    {
        using var level = TestLevel.Of("R G B");
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(touch));
        level.Puzzle.SetShooterDirection(new(cos, sin, 0), default);
        Assert.Equal(aim, float.RadiansToDegrees(MathF.Atan2(level.Puzzle.shooterDirection.Y, level.Puzzle.shooterDirection.X)), 3);
    }
}

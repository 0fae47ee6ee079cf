/*
 * Makes up a whole level from a seed: its colours, its size, a few special kinds and covers, and
 * on some seeds a lock or butterflies. Create fills the rows from top to bottom and then adds the
 * extras to the finished board. All chance comes from one Random in a fixed order, so a new draw
 * in the middle gives every later choice of that seed another result. A plain level skips the
 * special kinds, covers, locks and butterflies.
 */
namespace Orbolo.Tests;

/// <summary>Levels that nobody designed, with bubbles of all kinds. The same seed gives the same level.</summary>
static class RandomLevel
{
    static readonly BubbleType[] kinds =
    [
        BubbleType.Metal, BubbleType.Ice, BubbleType.Morph, BubbleType.Cloud, BubbleType.Wood, BubbleType.Duo, BubbleType.Chain,
        BubbleType.MiniBomb,
        BubbleType.Balloon, BubbleType.Bulb, BubbleType.GhostEnable, BubbleType.GhostDisable, BubbleType.MagicBomb, BubbleType.LuckyPouch,
        BubbleType.BlackHoleEnable, BubbleType.BlackHoleDisable, BubbleType.WaterBalloon, BubbleType.Jar, BubbleType.Fog, BubbleType.Orb,
        BubbleType.Fireball,
        BubbleType.Mirror, BubbleType.SparkBall, BubbleType.Plus, BubbleType.Minus, BubbleType.Paint, BubbleType.BonusMove,
        BubbleType.ColorPinWheel,
        BubbleType.RubberDuck, BubbleType.Lava, BubbleType.ArrowLeftRight, BubbleType.ArrowLeftUp, BubbleType.ArrowRightUp,
        BubbleType.Capsule,
    ];

    static readonly BubbleType[] covers =
    [
        BubbleType.ShutterOpen, BubbleType.ShutterClose, BubbleType.Leaves, BubbleType.Wing, BubbleType.SpiderWeb, BubbleType.MysteryHat,
        BubbleType.Mud,
        BubbleType.ColorSplash, BubbleType.Spark,
    ];

    public static Data.Level Create(int seed, bool isPlain = false)
    {
        var random = new Random(seed);
        // Twelve draws from eight colours, without the duplicates, of which the first three to
        // five are kept. A poor draw can leave fewer than asked for.
        var colors = random.GetItems([0, 1, 2, 3, 4, 5, 6, 7], 12).Distinct().Take(random.Next(3, 6)).ToArray();
        var lines = random.Next(4, 22);
        // Few levels have many kinds, as in the game.
        var own = isPlain ? [] : random.GetItems(kinds, random.Next(4));
        // Up to two covers. GetItems may draw the same one twice, which then simply turns up more
        // often.
        var ownCovers = isPlain ? [] : random.GetItems(covers, random.Next(3));
        var level = new Data.Level
        {
            author = "chance",
            levelNumber = 1000 + seed,
            bubbles = [],
            covers = [],
            boardCondition = new()
            {
                color = colors,
                startColor = [],
                starScore = [10_000, 20_000, 30_000],
                moveCount = random.Next(8, 45),
            },
            randomAssistsInfo = [],
        };
        for (var y = 0; y < lines; y++)
        {
            // Odd rows are shifted by half a bubble and hold one cell less.
            for (var x = 0; x < Coordinate.width - (y & 1); x++)
            {
                if (random.Next(12) == 0)
                    continue;
                // Repeats the last bubble's colour two times in three, so that colours come in
                // runs that can be popped. With three colours the next bubble matches with a
                // chance of 2/3 + 1/3 * 1/3 = 7/9.
                var color = random.Next(3) > 0 && level.bubbles.Count > 0 && level.bubbles[^1].c < 8
                    ? level.bubbles[^1].c
                    : colors[random.Next(colors.Length)];
                var type = own.Length > 0 && random.Next(7) == 0 ? own[random.Next(own.Length)] : BubbleType.Normal;
                level.bubbles.Add(new(
                    (int)type, x, y, type is BubbleType.Wood or BubbleType.Bulb or BubbleType.LuckyPouch ? random.Next(3) : color));
                // Covers go on plain bubbles only, one in nine.
                if (type == BubbleType.Normal && ownCovers.Length > 0 && random.Next(9) == 0)
                    level.covers.Add(new((int)ownCovers[random.Next(ownCovers.Length)], x, y, 1));
            }
        }
        // The seed itself decides about the extras, not a draw: 10 has a lock, 14 has butterflies
        // and 35 has both.
        if (!isPlain && seed % 5 == 0)
            AddLock(level, random);
        if (!isPlain && seed % 7 == 0)
        {
            level.butterflyLineGroupSize = random.Next(2, 6);
            level.butterfliesPerGroup = random.Next(1, 3);
            // Counted from the level, so it comes after the rows and the two group numbers.
            level.butterflyCount = PuzzleCtrl.CountGeneratedButterflies(level);
        }
        return level;
    }

    /// <summary>A lock with its plates around it, and the key somewhere.</summary>
    static void AddLock(Data.Level level, Random random)
    {
        var place = level.bubbles[random.Next(level.bubbles.Count)];
        // Clears two cells to each side, plates included, so that no cell gets a second cover. For
        // a lock at (5, 4) that is x from 3 to 7 and y from 2 to 6.
        level.covers.RemoveAll(cover => Math.Abs(cover.x - place.x) < 3 && Math.Abs(cover.y - place.y) < 3);
        level.covers.Add(new((int)BubbleType.Lock, place.x, place.y, 0));
        foreach (var (x, y) in Coordinate.GetNeighborPoints(place.x, place.y))
            if (level.bubbles.Exists(bubble => (bubble.x, bubble.y) == (x, y)))
                level.covers.Add(new((int)BubbleType.LockPlate, x, y, 0));
        // Only a bubble without a cover becomes the key, which rules out the lock's own cell and
        // those of its plates.
        var key = level.bubbles[random.Next(level.bubbles.Count)];
        if (!level.covers.Exists(cover => (cover.x, cover.y) == (key.x, key.y)))
        {
            key.Kind = BubbleType.Key;
            key.c = 0;
        }
    }
}

/*
 * Plays random levels to their end and checks after each turn that the board, the launcher and the
 * view pool agree. Each seed makes one level and also chooses which options are on. The automatic
 * player calls Check, which looks for floating bubbles, gathers the views in use through FindViews
 * and compares them with those the pool has handed out. A last check follows once the animations
 * have had time to end, since only then can a view count as lost.
 */
using System.Diagnostics;

namespace Orbolo.Tests;

/// <summary>Levels played by the automatic player, from the first shot to clear or fail.</summary>
public class WholeLevelTests : PuzzleTest
{
    // A few levels each time, thousands on request.
    static readonly int count = int.Parse(Environment.GetEnvironmentVariable("ORBOLO_RANDOM_LEVELS") ?? "8");
    /// <summary>
    /// A failure names its seed. With that seed here and a count of 1, the level is played alone.
    /// </summary>
    static readonly int first = int.Parse(Environment.GetEnvironmentVariable("ORBOLO_FIRST_LEVEL") ?? "1");

    /// <summary>
    /// The score at the last check. It is set to 0 for each level, or the low start of the next one
    /// would count as a fall.
    /// </summary>
    int lastScore;

    [Fact]
    public void After_every_turn_of_random_levels_the_board_is_sound()
    {
        var clock = Stopwatch.StartNew();
        var cleared = 0;
        var kinds = new SortedDictionary<char, int>();
        for (var seed = first; seed < first + count; seed++)
        {
            using var level = TestLevel.Of(RandomLevel.Create(seed));
            // The remainders mix the options: seed 1 plays with none, seed 6 with the unlocked
            // boosters and the recycler, seed 12 with the triple swap as well. They are set before
            // Start.
            level.Puzzle.isUnlockFire = level.Puzzle.isUnlockBeam = seed % 2 == 0;
            level.Puzzle.IsRecyclerActive = seed % 3 == 0;
            if (seed % 4 == 0)
                level.Puzzle.PrepareTripleSwap();
            Start(level);
            lastScore = 0;
            cleared += PlayByItself(level, () => Check(level, seed)) ? 1 : 0;
            // The last character but one of a log entry tells the kind of shot; these are counted
            // for the summary.
            foreach (var entry in level.Puzzle.ShotLogEntries)
                kinds[entry[^2]] = kinds.GetValueOrDefault(entry[^2]) + 1;
            Frame(60 * 6); // what still falls or pops comes to its end
            Check(level, seed, isOver: true);
        }
        if (count > 8)
            Console.Error.WriteLine(
                $"{count} levels, {cleared} cleared, {clock.Elapsed.TotalSeconds:0.0} s, shots {string.Join(", ", kinds)}");
    }

    void Check(TestLevel level, int seed, bool isOver = false)
    {
        // Puts seed, move and a picture of the level into the message, which is what is needed to
        // play the failure again.
        string Where(string fault) => $"seed {seed}, move {level.Puzzle.MoveCount}: {fault}\n{level}";
        Assert.True(level.Grid.GetUnLinkBubble(0).Count == 0, Where("something floats"));
        var used = FindViews(level, Where);
        // A view in use that the pool doesn't list as out could be handed to a second bubble. The
        // opposite, out but not in use, is normal while something still falls or pops, so it is
        // checked only when the level is over.
        var early = used.Except(BubblePoolManager.Instance.Out).Count();
        Assert.True(early == 0, Where($"{early} views were given back too early"));
        if (isOver)
        {
            var lost = BubblePoolManager.Instance.Out.Except(used).ToList();
            Assert.True(lost.Count == 0, Where($"{lost.Count} views are lost: {string.Join("; ", lost.Select(Describe).Distinct())}"));
        }
        Assert.True(level.Puzzle.scoreInfo.score >= lastScore, Where("the score fell"));
        lastScore = level.Puzzle.scoreInfo.score;
    }

    /// <summary>The views on the board and in the launcher. Each has one place, and knows it.</summary>
    static HashSet<BubbleHandler> FindViews(TestLevel level, Func<string, string> where)
    {
        var found = new HashSet<BubbleHandler>();
        foreach (var layer in new[] { level.Grid.Grid, level.Grid.GridCover })
            for (var y = 0; y < layer.GetLength(1); y++)
                for (var x = 0; x < layer.GetLength(0); x++)
                {
                    if (layer[x, y] is not { } view)
                        continue;
                    // The set covers both layers and the launcher, so a view that sits in two
                    // places fails at the second, wherever that is. A bubble and its cover share a
                    // cell but are two views.
                    Assert.True(found.Add(view), where($"the view at ({x}, {y}) is used twice"));
                    var told = (view.bubbleInfo.x, view.bubbleInfo.y);
                    Assert.True(told == (x, y), where($"the bubble at ({x}, {y}) says that it is at {told}"));
                }
        // A slot of the launcher may be empty; only a filled one has to be new to the set.
        foreach (var slot in new[] { level.Puzzle.shooter, level.Puzzle.nextShooter, level.Puzzle.thirdShooter })
            Assert.True(slot == null || found.Add(slot), where("a bubble of the launcher is used twice"));
        return found;
    }

    static string Describe(BubbleHandler view) =>
        $"{view.Name}, {view.bubbleInfo.Kind}, {view.state}, "
        + $"{(view.gameObject.ActiveSelf ? "shown" : "hidden")} at {view.transform.Position}";
}

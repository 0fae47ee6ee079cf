/*
 * Makes a season's level order from a seed, for which the caller passes the start date.
 * GetShuffledLevelIndicesAsync reads the pool's difficulties, splits the levels into one list per
 * difficulty, shuffles each list and merges them. Changing the number or sequence of random draws
 * changes the resulting order.
 */
namespace ZelqPlatform.VantrelRush.Template.League;

// An order is short runs of normal levels, each followed by a hard one. The work is spread over frames.
partial class VantrelLeagueLevelHandler
{
    const int StartLevelNumber = 301, EndLevelNumber = 6000, TempStartLevelNumber = 2000;

    /// <summary>With fewer levels than this from <see cref="StartLevelNumber"/> on, the pool begins earlier.</summary>
    const int SmallestPool = 50, EarlyStartLevelNumber = 21;

    const int DelayCount = 200, CyclesInAFrame = 50;
    /// <summary>
    /// These values index both the class lists and the taken counters, so they must match the
    /// difficulties that the pool carries.
    /// </summary>
    const int Normal = 0, Hard = 1, SuperHard = 2, DifficultyCount = 3;

    /// <summary>The first and the last level of the pool, in a game of so many levels.</summary>
    internal static (int First, int Last) PoolRange(int maxLevel)
    {
        // A game of 350 levels has exactly 50 from 301 on and keeps that start; with 340 there are
        // only 40, and the pool begins at 21.
        var last = Math.Min(EndLevelNumber, maxLevel);
        return (last - StartLevelNumber + 1 < SmallestPool ? EarlyStartLevelNumber : StartLevelNumber, last);
    }

    /// <summary>
    /// On null the caller stores an empty text, and stages then get a random level of the pool.
    /// </summary>
    internal static async Task<List<int>?> GetShuffledLevelIndicesAsync(int seed)
    {
        ZelqLogger.Log("VantrelLeagueLevelHandler.GetShuffledLevelIndicesAsync");
        var levels = LevelDataManager.Instance;
        var lessons = TutorialInfo.GetAllTutorialLevels();
        await TaskSelector.Yield();
        var (first, last) = PoolRange(levels.MaxLevel);
        var pool = await levels.GetMasterSetDifficultiesAsync(first, last, lessons);
        await TaskSelector.Yield();

        var classes = await SeparateLevelsByDifficultyAsync(pool);
        if (classes is not { Count: DifficultyCount })
            return null;
        foreach (var list in classes)
        {
            await TaskSelector.Yield();
            await ShuffleListAsync(list, seed);
        }
        await TaskSelector.Yield();
        return await MergeLevelsAsync(classes, seed);
    }

    internal static async Task<List<List<int>>?> SeparateLevelsByDifficultyAsync(List<(int LevelNumber, int Difficulty)> pool)
    {
        ZelqLogger.Log("VantrelLeagueLevelHandler.SeparateLevelsByDifficultyAsync");
        List<List<int>> classes = [[], [], []];
        for (var i = 0; i < pool.Count; i++)
        {
            classes[pool[i].Difficulty].Add(pool[i].LevelNumber);
            if (i % DelayCount == 0)
                await TaskSelector.Yield();
        }
        return classes;
    }

    /// <summary>Not the textbook shuffle: stored orders and other devices rely on these very steps.</summary>
    internal static async Task<ZelqResult> ShuffleListAsync(List<int> list, int seed)
    {
        ZelqLogger.Log("VantrelLeagueLevelHandler.ShuffleListAsync");
        var random = new SeededRandom(seed);
        // Walks from the middle down to 0, swapping with any place in the list: 7 entries take
        // four draws, for k = 3, 2, 1 and 0. The count check keeps an empty list from a remainder
        // by zero.
        for (var k = list.Count / 2; k >= 0 && list.Count > 0; k--)
        {
            var other = random.Draw() % list.Count;
            (list[k], list[other]) = (list[other], list[k]);
            if (k % DelayCount == 0)
                await TaskSelector.Yield();
        }
        return ZelqResult.Success;
    }

    internal static async Task<List<int>?> MergeLevelsAsync(List<List<int>> classes, int seed)
    {
        ZelqLogger.Log("VantrelLeagueLevelHandler.MergeLevelsAsync");
        var random = new SeededRandom(seed);
        var order = new List<int>(classes.Sum(static list => list.Count));
        var taken = new int[DifficultyCount];
        // Ends because each cycle takes at least one level while any is left, so the whole pool
        // lands in the order.
        for (var cycle = 0; IsAnyLevelsLeft(classes, taken); cycle++)
        {
            SetNormal(random, classes, taken, order);
            SetHard(classes, taken, order);
            if (cycle % CyclesInAFrame == 0)
                await TaskSelector.Yield();
        }
        return order;
    }

    /// <summary>Three to five normal levels; the bound is drawn anew before each.</summary>
    static void SetNormal(SeededRandom random, List<List<int>> classes, int[] taken, List<int> order)
    {
        var length = 0;
        // Each check uses up a draw, also the one that ends the run. At length 3, a remainder of 2
        // gives the bound 5 and a fourth level; a remainder of 0 then gives 3 and stops.
        while (length < 3 + random.Draw() % 3 && TryTake(Normal, classes, taken, order))
            length++;
    }

    /// <summary>Every fourth is super hard, while both kinds last.</summary>
    static void SetHard(List<List<int>> classes, int[] taken, List<int> order)
    {
        // With three taken from the two kinds together, the next makes four and is super hard. A
        // substitute from the other kind counts as well.
        var (wanted, other) = (taken[Hard] + taken[SuperHard] + 1) % 4 == 0 ? (SuperHard, Hard) : (Hard, SuperHard);
        if (!TryTake(wanted, classes, taken, order))
            TryTake(other, classes, taken, order);
    }

    static bool IsAnyLevelsLeft(List<List<int>> classes, int[] taken) => classes.Where((list, kind) => taken[kind] < list.Count).Any();

    static bool TryTake(int kind, List<List<int>> classes, int[] taken, List<int> order)
    {
        if (taken[kind] >= classes[kind].Count)
            return false;
        order.Add(classes[kind][taken[kind]++]);
        return true;
    }
}

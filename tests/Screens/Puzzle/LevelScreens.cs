/*
 * Draws a hundred levels as small boards on one sheet under a single camera. Hundred first has
 * Generate load each level into a test board and take over the bubbles that come out, then starts
 * the scene afresh and picks the number of columns that shows the boards largest. The rows are
 * placed downwards from y = 0, and the camera is set last, when the full height is known.
 * HalfHeight and HeightOf serve both the choice of columns and the placing, so the two agree.
 */
namespace Orbolo.Screens;

/// <summary>The boards of the game, a hundred on a sheet, to see the set at a glance. `--size 1200x2600` shows them well.</summary>
static class LevelScreens
{
    /// <summary>
    /// World units: the width of a board's column, and the space above each board, where its label
    /// goes.
    /// </summary>
    const float BoardWidth = 12.5f, Gap = 3;

    [Screen("levels-1", Seconds = 0.1f)]
    internal static void From1() => Hundred(1);

    [Screen("levels-101", Seconds = 0.1f)]
    internal static void From101() => Hundred(101);

    [Screen("levels-201", Seconds = 0.1f)]
    internal static void From201() => Hundred(201);

    [Screen("levels-301", Seconds = 0.1f)]
    internal static void From301() => Hundred(301);

    [Screen("levels-401", Seconds = 0.1f)]
    internal static void From401() => Hundred(401);

    [Screen("levels-501", Seconds = 0.1f)]
    internal static void From501() => Hundred(501);

    [Screen("levels-601", Seconds = 0.1f)]
    internal static void From601() => Hundred(601);

    [Screen("levels-701", Seconds = 0.1f)]
    internal static void From701() => Hundred(701);

    [Screen("levels-801", Seconds = 0.1f)]
    internal static void From801() => Hundred(801);

    [Screen("levels-901", Seconds = 0.1f)]
    internal static void From901() => Hundred(901);

    static void Hundred(int first)
    {
        var levels = Generate(first);
        // Begins again, because Generate has used a scene of its own and emptied it. The camera is
        // needed at once for its aspect.
        var camera = Puzzle.Begin();
        // As many beside each other as show the boards largest. What the sheet is too high for lies between the rows.
        var columns = Enumerable.Range(5, 10).MinBy(count => HalfHeight(levels, count, camera.Aspect));
        var halfHeight = HalfHeight(levels, columns, camera.Aspect);
        var rows = levels.Chunk(columns).ToList();
        // HalfHeight takes the larger of the two needs, so this is not negative. With 10 columns
        // at an aspect of 0.5 the sheet is 250 high; if the ten rows take 200, each gets (250 - 1
        // - 200) / 10 = 4.9 more.
        var spare = (2 * halfHeight - 1 - rows.Sum(HeightOf)) / rows.Count;
        var top = 0f;
        foreach (var row in rows)
        {
            // Centred by the number of columns and not by the row's length, so a short last row
            // starts at the left.
            for (var i = 0; i < row.Length; i++)
                Show(row[i], new((i - (columns - 1) / 2f) * BoardWidth, -top - Gap, 0));
            top += HeightOf(row) + spare;
        }
        camera.HalfHeight = halfHeight;
        // By now top is the sheet's height less 1, so the centre lies at -halfHeight and the view
        // reaches from y = 0 down to the end of the last row.
        camera.transform.Position = camera.transform.Position with { Y = -top / 2 - 0.5f };
    }

    /// <summary>
    /// Half of what the camera must show: the rows with a margin of 1, or the height at which all
    /// columns fit the width, whichever is larger.
    /// </summary>
    static float HalfHeight(List<Data.Level> levels, int columns, float aspect) =>
        Math.Max(levels.Chunk(columns).Sum(HeightOf) + 1, columns * BoardWidth / aspect) / 2;

    /// <summary>
    /// The tallest board sets the row's height. Rows count from 0, hence the + 1; covers are not
    /// looked at, and each level needs at least one bubble, or Max throws.
    /// </summary>
    static float HeightOf(Data.Level[] row) =>
        Gap + row.Max(level => level.bubbles.Max(static bubble => bubble.y) + 1) * Coordinate.sizeY;

    /// <summary>The boards as a player may meet them: what the levels leave to chance is drawn.</summary>
    static List<Data.Level> Generate(int first)
    {
        Puzzle.Begin();
        LevelFormatterInitializer.Init();
        BubbleStrikeInfo.Initialize();
        var puzzle = Tests.TestBoard.Create();
        // Read is lazy. Without the list each pass would read the files again, and the bubbles set
        // below would be lost.
        var levels = Read(first).ToList();
        foreach (var level in levels)
        {
            puzzle.LoadLevel(
                level, isFreeBooster: false, isTripleSwap: false, GameMode.Normal, instant: true, isRetry: false, curRewardMultiplier: 1);
            // Collected at once, before the next LoadLevel uses the same board. Only the bubbles
            // are replaced; the covers stay as the level was read.
            level.bubbles = [.. puzzle.grid.AllBubbles(isInScreen: false).Select(static bubble => bubble.bubbleInfo)
                .Select(static info => new Data.Rizuzi(info.t, info.x, info.y, info.c))];
        }
        BubblePoolManager.Instance.ClearBubblePool();
        // The copy of the roots keeps the loop sound while objects are destroyed.
        foreach (var root in SceneTree.Active!.Roots.ToList())
            EngineObject.DestroyNow(root);
        return levels;
    }

    /// <summary>
    /// Needs a file for each of the hundred numbers from first on.
    /// </summary>
    static IEnumerable<Data.Level> Read(int first) =>
        Enumerable.Range(first, 100).Select(number => LevelDataManager.ReadLevel(Storage.Read(PathOf(number))!)!);

    static string PathOf(int number) =>
        Path.Combine(
            Storage.ContentFolder, AssetCatalogue.Folder, LevelDataManager.GetAddressableLevelKey(DataSetHelper.MasterSet, number));

    static void Show(Data.Level level, Vector3 place)
    {
        var board = new GameObject($"Level {level.levelNumber}").transform;
        board.LocalPosition = place;
        foreach (var info in level.bubbles.Concat(level.covers))
            Puzzle.Bubble(info, board);
        var label = Puzzle.Label($"{level.levelNumber}", place + new Vector3(-4.8f, 1.4f, 0));
        label.transform.LocalScale = new(9, 9, 1);
    }
}

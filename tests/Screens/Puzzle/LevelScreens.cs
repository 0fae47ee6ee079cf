using LevelDataScripts;

namespace Orbolo.Screens;

/// <summary>All boards of the game beside each other, to see the set at a glance. `--size 1000x1800` shows them well.</summary>
static class LevelScreens
{
    const int Columns = 10;
    const float BoardWidth = 12.5f, Gap = 3;

    [Screen("levels", Seconds = 0.1f)]
    internal static void Levels()
    {
        var camera = Puzzle.Begin();
        LevelFormatterInitializer.Init();
        var top = 0f;
        foreach (var row in ReadAll().Chunk(Columns))
        {
            for (var i = 0; i < row.Length; i++)
                Show(row[i], new((i - (Columns - 1) / 2f) * BoardWidth, -top - Gap, 0));
            top += Gap + row.Max(level => level.bubbles[^1].y + 1) * Coordinate.sizeY;
        }
        camera.HalfHeight = Math.Max(top + 1, Columns * BoardWidth / camera.Aspect) / 2;
        camera.transform.Position = camera.transform.Position with { Y = -top / 2 - 0.5f };
    }

    static IEnumerable<Data.Level> ReadAll()
    {
        for (var number = 1; Storage.Read(PathOf(number)) is { } file; number++)
            yield return LevelDataManager.ReadLevel(file)!;
    }

    static string PathOf(int number) =>
        Path.Combine(Storage.ContentFolder, AssetCatalogue.Folder, LevelDataManager.GetAddressableLevelKey(DataSetHelper.MasterSet, number));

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

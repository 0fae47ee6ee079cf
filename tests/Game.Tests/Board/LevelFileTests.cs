/*
 * Checks how levels and their metadata are written, found, cached and refused. A test writes its
 * files into its own folder with Store and StoreMetadata, then loads them through LevelDataManager
 * or LevelCachingManager. The metadata must be stored and read first, since it tells how many
 * levels there are. Loading runs over several frames, so the tests pass its tasks to Await. A
 * refused file gives null and a reported failure, which ExpectFailure checks after the call.
 */
using System.Text;

namespace Orbolo.Tests;

public class LevelFileTests : GameTest
{
    /// <summary>
    /// The hex form of the level that Record builds; the spaces only part the values and are
    /// removed before conversion. The two must change together.
    /// </summary>
    const string Example =
        "d2000000 02000000 4d6f 12000000 03000000 " +
        "14000000 02000000 00000000 00000000 00000000 14000000 03000000 00000000 63000000 00000000 " +
        "14000000 04000000 01000000 01000000 e8030000 01000000 14000000 03000000 00000000 00000000 13000000 " +
        "34000000 03000000 00000000 01000000 02000000 02000000 00000000 01000000 03000000 14000000 cc0b0000 24270000 19000000 " +
        "01000000 06000000 01000000 00000000 00000000 01000000 00000000 00000000 01000000 0c000000 0e000000 03000000 00000000 00000000";

    protected override string Content => Folder;

    public LevelFileTests()
    {
        Directory.CreateDirectory(Path.Combine(Folder, "data"));
        foreach (var name in new[] { "datasetmanager.json", "zelqplatform.configuration.json" })
            File.Copy(Path.Combine(ContentSources.Folder, "data", name), Path.Combine(Folder, "data", name));
        LevelFormatterInitializer.Init();
    }

    /// <summary>
    /// Builds a new level at each call, so a test may damage its copy without touching another's.
    /// The texts in Damages rest on this board: R stands on cell (2, 0), and cell (5, 5) is empty.
    /// </summary>
    static Data.Level Record()
    {
        var level = TestLevel.Record("""
            . . R ?+lv
             . . . . bfG
            """, number: 18, moves: 25);
        level.author = "Mo";
        // This replaces the whole condition that TestLevel.Record made, so the 25 moves have to be
        // given again.
        level.boardCondition = new() { color = [0, 1, 2], startColor = [0, 1], starScore = [20, 3020, 10020], moveCount = 25 };
        level.difficultyType = Common.DifficultyType.Hard;
        level.sparkLineGroupSize = 6;
        level.sparksPerGroup = 1;
        level.butterflyCount = 1;
        level.randomAssistsInfo = [new(BubbleType.MiniBomb, 3)];
        return level;
    }

    [Fact]
    public void The_bytes_of_a_level_are_fixed()
    {
        var bytes = Convert.FromHexString(Example.Replace(" ", ""));
        Assert.Equal(bytes, BinaryRecord.Serialize(Record()));
        // Both sides are compared as JSON, which sets their contents against each other and not
        // their references.
        Assert.Equal(Json.Levels.Write(Record()), Json.Levels.Write(LevelDataManager.ReadLevel(bytes)));
    }

    [Fact]
    public void The_json_of_a_level_has_names()
    {
        var text = Json.Levels.WritePretty(Record());
        Assert.DoesNotContain("item", text);
        // An unknown property, item1, is slipped in before the author. Reading must skip it, so
        // that writing the level again gives the same text.
        Assert.Equal(text, Json.Levels.WritePretty(Json.Levels.Read<Data.Level>(text.Replace("\"author\"", "\"item1\": 7, \"author\""))));
        Assert.True(new LevelEqualityComparer().Equals(Record(), Json.Levels.Read<Data.Level>(text)));
    }

    void Store(string set, int number, byte[] bytes) =>
        File.WriteAllBytes(PathOf(LevelDataManager.GetAddressableLevelKey(set, number)), bytes);

    /// <summary>
    /// Creates the directory as well, because a key can contain folders and the callers write to
    /// the path at once.
    /// </summary>
    string PathOf(string key)
    {
        var path = Path.Combine(Folder, AssetCatalogue.Folder, key);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return path;
    }

    /// <summary>Four levels: normal, hard, super hard, normal.</summary>
    void StoreMetadata() => File.WriteAllText(
        PathOf(LevelDataManager.GetAddressableMetaDataKey("MASTER")),
        LevelsMetadata.Serialize(
            [Common.DifficultyType.Normal, Common.DifficultyType.Hard, Common.DifficultyType.SuperHard, Common.DifficultyType.Normal]));

    /// <summary>
    /// Runs frames until the task is complete, for at most 1000 rounds, each with a sleep of a
    /// millisecond that gives the reading thread time. A task that is already complete, such as one
    /// for a cached level, costs no frame. Result throws if the task has failed.
    /// </summary>
    T Await<T>(Task<T> task)
    {
        for (var i = 0; !task.IsCompleted && i < 1000; i++)
        {
            Thread.Sleep(1); // files are read on another thread
            Frame();
        }
        return task.Result;
    }

    [Fact]
    public void The_grades_of_all_levels_stand_in_two_bits_each()
    {
        StoreMetadata();
        Assert.Contains("\"GA==\"", File.ReadAllText(PathOf(LevelDataManager.GetAddressableMetaDataKey("MASTER"))));
        Assert.False(Await(LevelDataManager.Instance.SetMetaDataAsync()).HasError());
        Assert.Equal(4, LevelDataManager.Instance.MaxLevel);
        Assert.Equal([0, 1, 2, 0], Enumerable.Range(1, 4).Select(LevelDataManager.Instance.GetDifficulty));
        // Asks for levels 2 to 4 without level 3, and gets pairs of number and grade: level 2 is
        // hard (1), level 4 normal (0).
        Assert.Equal([(2, 1), (4, 0)], Await(LevelDataManager.Instance.GetMasterSetDifficultiesAsync(2, 4, [3])));
    }

    [Fact]
    public void A_level_comes_from_the_player_s_set_or_else_from_the_main_one()
    {
        PlayerInfo.Prefix = "B";
        StoreMetadata();
        Await(LevelDataManager.Instance.SetMetaDataAsync());
        byte[] Level(int number, int moves) => BinaryRecord.Serialize(TestLevel.Record("R G B", number: number, moves: moves));
        Store("MASTER", 1, Level(1, 11));
        Store("MASTER", 2, Level(2, 12));
        Store("B", 2, Level(2, 22));
        int Moves(int number, bool needMasterSet = false) =>
            Await(LevelDataManager.Instance.LoadLevelAsync(number, needMasterSet))!.boardCondition.moveCount;
        // Level 1 exists only in MASTER, so the player of set B gets its 11 moves. Level 2 is in
        // both: B's copy with 22 moves wins, unless the main set is asked for, which gives 12.
        Assert.Equal((11, 22, 12), (Moves(1), Moves(2), Moves(2, needMasterSet: true)));
        // Only MASTER has metadata here. That B has none is reported, yet its levels are still
        // found.
        ExpectFailure("Failed to load B Set MetaData");
    }

    [Fact]
    public void Tools_read_one_set_without_frames_but_not_inside_a_running_game()
    {
        StoreMetadata();
        Store("MASTER", 2, BinaryRecord.Serialize(TestLevel.Record("R G B", number: 2)));
        var levels = LevelDataManager.Instance;
        Assert.Null(levels.LoadLevelForTest(2, "MASTER"));
        ExpectFailure(nameof(InvalidCallInPlayModeException));

        // The calls for tools work only once the game loop has ended; before that, the same call
        // gave null and a failure.
        GameLoop.End();
        Assert.False(levels.SetMetaDataForTest().HasError());
        Assert.Equal(2, levels.LoadLevelForTest(2, "MASTER")!.levelNumber);
        // Here the set is taken literally: level 2 is in MASTER, but there is no falling back to
        // it from B.
        Assert.Null(levels.LoadLevelForTest(2, "B"));
    }

    [Fact]
    public void The_next_level_is_loaded_ahead()
    {
        StoreMetadata();
        Await(LevelDataManager.Instance.SetMetaDataAsync());
        PlayerInfo.HighestClearedLevelNumber = 1;
        Store("MASTER", 2, BinaryRecord.Serialize(TestLevel.Record("R G B", number: 2)));
        Store("MASTER", 3, BinaryRecord.Serialize(TestLevel.Record("R G B", number: 3)));
        var caching = LevelCachingManager.Instance;
        // Level 1 is the highest one cleared, so level 2 is loaded ahead. The task isn't awaited
        // here: the request for level 2 must join it, and by the time that is answered, this task
        // is complete too.
        var ahead = caching.CachingNextLevelAsync(isLeague: false);
        Assert.Equal(2, Await(caching.GetOrLoadLevelAsync(2, false))!.levelNumber);
        Assert.True(ahead.IsCompletedSuccessfully);
        Assert.Same(caching.CachedLevel, Await(caching.GetOrLoadLevelAsync(2, false)));
        Assert.Equal(3, Await(caching.GetOrLoadLevelAsync(3, false))!.levelNumber);
        // The metadata counts four levels, but level 4 has no file. The failed load must leave the
        // cache in state None and not in the middle of loading.
        Assert.Null(Await(caching.GetOrLoadLevelAsync(4, false)));
        ExpectFailure("LoadLevelBytes returns null");
        Assert.Equal(CachingState.None, caching.State);
    }

    /// <summary>
    /// Pairs the expected fault with the change that causes it. The arguments of a new bubble are
    /// type, x, y and colour, so new(0, 2, 0, 1) lands on the R at (2, 0). Row 5 is one of the
    /// shorter rows, with cells 0 to 9, hence no cell (10, 5).
    /// </summary>
    public static TheoryData<string, Action<Data.Level>> Damages => new()
    {
        { "it has no bubble", level => level.bubbles = [] },
        { "two bubbles stand on cell (2, 0)", level => level.bubbles.Add(new(0, 2, 0, 1)) },
        { "cell (5, 5) has the unknown type 34", level => level.bubbles.Add(new(34, 5, 5, 1)) },
        { "the cover on cell (5, 5) has no bubble of its own", level => level.covers.Add(new(19, 5, 5, 1)) },
        { "Leaves on cell (5, 5) is a cover", level => level.bubbles.Add(new(19, 5, 5, 1)) },
        { "there is no cell (10, 5)", level => level.bubbles.Add(new(0, 10, 5, 1)) },
        { "there is no cell (0, 110)", level => level.bubbles.Add(new(0, 0, 110, 1)) },
        { "it has no colours", level => level.boardCondition.color = [] },
        { "it says that it is level 7", level => level.levelNumber = 7 },
    };

    [Theory, MemberData(nameof(Damages))]
    public void A_damaged_level_is_refused_and_changes_nothing(string fault, Action<Data.Level> damage)
    {
        StoreMetadata();
        Await(LevelDataManager.Instance.SetMetaDataAsync());
        var level = Record();
        // Record says level 18, but the file is stored as level 3. The number must be put right
        // before the damage, or each case would have a second fault and the last one couldn't set
        // its 7.
        level.levelNumber = 3;
        damage(level);
        Store("MASTER", 3, BinaryRecord.Serialize(level));
        Assert.Null(Await(LevelDataManager.Instance.LoadLevelAsync(3, false)));
        ExpectFailure("Level 3 is damaged: " + fault);
    }

    [Fact]
    public void A_file_that_is_cut_short_is_refused()
    {
        StoreMetadata();
        Await(LevelDataManager.Instance.SetMetaDataAsync());
        // Only the first 150 bytes are kept, so reading itself breaks off. That is reported
        // differently from a level that can be read but is damaged.
        Store("MASTER", 3, BinaryRecord.Serialize(Record())[..150]);
        Assert.Null(Await(LevelDataManager.Instance.LoadLevelAsync(3, false)));
        ExpectFailure("The file of level 3 can't be read");
    }

    /// <summary>
    /// Four levels are stored, so 0 and 5 are the nearest numbers outside the range.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void There_is_no_level_beyond_the_last_one(int number)
    {
        StoreMetadata();
        Await(LevelDataManager.Instance.SetMetaDataAsync());
        Assert.Null(Await(LevelDataManager.Instance.LoadLevelAsync(number, false)));
        ExpectFailure($"Invalid Argument levelNumber:{number}");
    }

    [Fact]
    public void Without_metadata_the_copy_of_the_application_serves()
    {
        Directory.CreateDirectory(Path.Combine(Folder, "data", "Backup"));
        File.WriteAllText(Path.Combine(Folder, "data", "Backup", "LevelsMetadata.json"),
            LevelsMetadata.Serialize([Common.DifficultyType.SuperHard]), Encoding.UTF8);
        // The missing MASTER metadata is still an error for the caller, but the backup is in force
        // afterwards: one level, of grade 2.
        Assert.True(Await(LevelDataManager.Instance.SetMetaDataAsync()).HasError());
        ExpectFailure("Failed to load MASTER Set MetaData");
        Assert.Equal((1, 2), (LevelDataManager.Instance.MaxLevel, LevelDataManager.Instance.GetDifficulty(1)));
    }
}

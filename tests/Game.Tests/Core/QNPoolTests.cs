/*
 * Checks the static Pool of ZelqModule.QNPool, which finds objects by the name of their template.
 * The static constructor registers two templates, and the instance constructor writes the settings
 * that the pool reads from the test's own folder: where templates lie and how many cells to make
 * beforehand. The tests then take, return, warm up, clear and record objects, and compare the
 * number that lies ready.
 */
using ZelqModule.QNPool;

namespace Orbolo.Tests.Core;

public class QNPoolTests : GameTest
{
    protected override string Content => Folder;

    /// <summary>
    /// Templates are registered once for the class, whereas the settings file is written anew for
    /// each test. Cell lies in the folder that the settings name and Row outside of it, so both
    /// ways of finding a template are covered.
    /// </summary>
    static QNPoolTests()
    {
        Templates.Register("Cells/Cell", MakeCell);
        Templates.Register("Row", MakeRow);
    }

    /// <summary>
    /// The made object has no name, so the name Cell that a test expects is given by the pool.
    /// </summary>
    static GameObject MakeCell() => new("");
    static GameObject MakeRow() => new("");

    public QNPoolTests()
    {
        Directory.CreateDirectory(Path.Combine(Folder, "data"));
        File.WriteAllText(
            Path.Combine(Folder, "data", "QNPoolSetting.json"),
            """{"templatePath":"Cells","warmUpInfos":[{"itemName":"Cell","count":4}]}""");
    }

    [Fact]
    public void A_pool_is_found_by_its_template_in_any_letter_case()
    {
        var cell = Pool.GetObject("Cell")!;
        // The count of 4 in the settings isn't made on its own: one cell was asked for and none
        // lies ready.
        Assert.Equal(("Cell", true, 0), (cell.Name, cell.ActiveInHierarchy, Pool.GetPreparedObjectCount("CELL")));
        Assert.Equal(ZelqConstants.Success, Pool.ReturnObject(cell));
        // A second return is answered with success but doesn't put the object in twice; the count
        // stays 1.
        Assert.Equal(ZelqConstants.Success, Pool.ReturnObject(cell));
        Assert.Equal((false, 1), (cell.ActiveInHierarchy, Pool.GetPreparedObjectCount("Cell")));
        Assert.Same(cell, Pool.GetObject("CELL"));
        Assert.NotNull(Pool.GetObject("Row"));
    }

    [Fact]
    public void Two_that_wait_for_one_template_both_get_an_object()
    {
        // Both requests are made before a frame has passed, so the second comes while the first
        // may still wait for the template. Neither may be lost, and they mustn't share an object.
        var takes = new[] { Pool.GetObjectAsync("Cell"), Pool.GetObjectAsync("Cell") };
        Frame(3);
        Assert.NotSame(takes[0].Result, takes[1].Result);
        Assert.All(takes, take => Assert.NotNull(take.Result));
    }

    [Fact]
    public void What_isnt_there_is_logged_and_answered_with_nothing()
    {
        Assert.Null(Pool.GetObject("Nothing"));
        ExpectFailure("PoolObjectManager.Get : CheckPoolInfo is false(itemName: Nothing)");
        var stranger = new GameObject("Stranger");
        // An object without a pool can't be kept, so the pool destroys it and reports Fail.
        Assert.Equal(ZelqConstants.Fail, Pool.ReturnObject(stranger));
        Assert.True(stranger.IsDestroyed);
        ExpectFailure("Stranger");
    }

    [Fact]
    public void Clearing_can_be_forbidden_and_can_spare_what_was_made_beforehand()
    {
        // Ten are made and one is taken, which leaves 9. The flag then stops an ordinary clearing.
        Pool.WarmUpObject("Cell", 10);
        var taken = Pool.GetObject("Cell");
        Pool.ClearFlag = Pool.ClearFlagTypes.DontClear;
        Pool.ClearAllPoolObject();
        Assert.Equal(9, Pool.GetPreparedObjectCount("Cell"));

        // Force overrides the flag. What is spared is the count of 4 from the settings, not the
        // ten made above.
        Pool.ClearAllPoolObject(force: true, withoutWarmUpObjects: true);
        Assert.Equal((4, true), (Pool.GetPreparedObjectCount("Cell"), Pool.ContainsObject("Cell")));
        // A name on the ignore list is kept even when clearing is forced, and it is matched in any
        // letter case.
        Pool.AddIgnoreClearPoolObject("CELL");
        Pool.ClearAllPoolObject(force: true);
        Assert.Equal(4, Pool.GetPreparedObjectCount("Cell"));
        Pool.RemoveIgnoreClearPoolObject("cell");
        Pool.ClearTargetPoolObject("Cell", force: true);
        Assert.False(Pool.ContainsObject("Cell"));

        Frame();
        // The taken cell wasn't in the pool when it was cleared, so it is still alive and can be
        // returned.
        Pool.ReturnObject(taken); // and the pool is there again
        Assert.Equal(1, Pool.GetPreparedObjectCount("Cell"));
    }

    /// <summary>
    /// The deep profile has a line for each change, as active and inactive objects: the first cell
    /// is made (0,1) and taken (1,0), the second is made (1,1), taken (2,0) and returned (1,1). The
    /// simple one keeps the lowest and highest total, 0 and 2.
    /// </summary>
    [Theory]
    [InlineData(false, "pool_deep_profile",
        "date,itemName,activeCount,inactiveCount\n"
            + "12:00:00,Cell,0,1\n12:00:00,Cell,1,0\n12:00:00,Cell,1,1\n12:00:00,Cell,2,0\n12:00:00,Cell,1,1\n")]
    [InlineData(true, "pool_simple_profile", "itemName,minTotal,maxTotal\nCell,0,2\n")]
    public void A_recorder_tells_how_many_objects_are_needed(bool isSimple, string file, string profile)
    {
        // Both switches are set before the first object is taken, so that the recording begins
        // with it.
        Configuration.Set(Pool.RecordModeToDeviceKey, true);
        Configuration.Set(Pool.RecordSimpleModeKey, isSimple);
        Pool.GetObject("Cell");
        Pool.ReturnObject(Pool.GetObject("Cell"));

        Pool.GetRecorder()!.WriteProfile();
        // Writing again on the same day doesn't replace the files; the new ones get _1 after the
        // date.
        Pool.GetRecorder()!.WriteProfile();
        Assert.Equal(profile, Read(file + "_20260301.csv"));
        Assert.Equal(Read("pool_warmup_info_20260301.csv"), Read("pool_warmup_info_20260301_1.csv"));
        // Two cells existed at the same time at most, so 2 is the number to warm up. The file
        // holds JSON despite its ending.
        Assert.Equal(2, Json.Default.Read<List<PoolSetting.WarmUpInfo>>(Read("pool_warmup_info_20260301.csv"))!.Single().count);
    }

    [Fact]
    public void Objects_of_a_list_are_made_with_progress()
    {
        var told = new List<(int, int)>();
        // One row lies ready beforehand. The count of a list is added to the stock and doesn't
        // fill it up, so there are two rows in the end.
        Pool.WarmUpObject("Row", 1);
        var warmUp = Pool.WarmUpObjectByRecordAsync(
            [new() { itemName = "Cell", count = 2 }, new() { itemName = "Row", count = 1 }], new Telling(told));
        Frame(10);
        Assert.Equal(ZelqConstants.Success, warmUp.Result);
        Assert.Equal([(0, 3), (1, 3), (2, 3), (3, 3)], told);
        Assert.Equal((2, 2), (Pool.GetPreparedObjectCount("Cell"), Pool.GetPreparedObjectCount("Row")));
    }

    string Read(string file) => File.ReadAllText(Path.Combine(Folder, file)).ReplaceLineEndings("\n");

    /// <summary>
    /// Progress&lt;T&gt; would post its reports to be handled later; this one notes them within the
    /// call, so their order can be compared.
    /// </summary>
    sealed class Telling(List<(int, int)> told) : IProgress<(int completed, int total)>
    {
        public void Report((int completed, int total) value) => told.Add(value);
    }
}

namespace Orbolo.Tests;

public class DataSetTests : GameTest
{
    protected override string Content => Folder;

    public DataSetTests() => WriteData("zelqplatform.configuration", "{}");

    void WriteData(string name, string json) =>
        Storage.Write(Path.Combine(Folder, "data", name + ".json"), System.Text.Encoding.UTF8.GetBytes(json));

    sealed class Loader(DataSetInfo info) : DataSetLoader
    {
        /// <summary>
        /// Assigns and tests in one step, so a null info would count as a failed load.
        /// </summary>
        protected override bool TryLoad(out DataSetInfo? loaded) => (loaded = info) is not null;
    }

    sealed class Players(bool isNew) : NewUserChecker
    {
        public override bool IsNewUser() => isNew;
    }

    sealed class Listener : IDataSetChanged
    {
        public readonly List<string> Changes = [];

        public void OnDataSetChanged(DataSet dataSet) => Changes.Add(dataSet.postfix);
    }

    static DataSetHandler Handler(bool isNew, UpdateOption option = UpdateOption.MaintainDataSet) =>
        new(loader: new Loader(new()
        {
            updateOption = option,
            dataSets = [Set("A", true), Set("B", true), Set("MASTER", false)],
        }), newUserChecker: new Players(isNew));

    /// <summary>
    /// Each set has portion 50, so indexes from 0 to 149 fall into A, B and MASTER in bands of 50.
    /// </summary>
    static DataSet Set(string name, bool isLevelSet) => new() { postfix = name, portion = 50, isLevelSet = isLevelSet };

    [Fact]
    public void A_new_player_draws_the_same_set_again_and_keeps_it_after_an_update()
    {
        var handler = Handler(isNew: true);
        handler.CalculateManually();
        var drawn = handler.GetPostfix();
        // The player's index out of 150 decides the set: 70, for instance, falls in the second
        // band and gives B. The same player gets the same index again, which makes the draw
        // repeatable.
        var index = UserUniqueIndex.GetUniqueIndex(150);
        Assert.Equal(index < 50 ? "A" : index < 100 ? "B" : "MASTER", drawn);
        Assert.Equal("." + drawn, Profile.Prefix);

        Preferences.SetText("LastDataSet", "B");
        // A new player's draw ignores the stored set, while a known player keeps it. MergeToMaster
        // overrides it, and a stored name that no longer exists falls back to MASTER.
        Assert.Equal(drawn, Handler(isNew: true).GetPostfix());
        Assert.Equal("B", Handler(isNew: false).GetPostfix());
        Assert.Equal("MASTER", Handler(isNew: false, UpdateOption.MergeToMaster).GetPostfix());
        Preferences.SetText("LastDataSet", "Gone");
        Assert.Equal("MASTER", Handler(isNew: false).GetPostfix());
    }

    [Fact]
    public void Stepping_by_hand_tells_who_listens()
    {
        var handler = Handler(isNew: false);
        var listener = new Listener();
        handler.Subject.SubscribeSubjects(listener);
        Preferences.SetText("LastDataSet", "B");

        // With onlyLevelSet the step from B passes over MASTER and wraps round to A, and the next
        // one reaches B again. The third step takes any set and so gets to MASTER, after the
        // listener has left.
        handler.ChangeToNextDataSet(onlyLevelSet: true);
        handler.ChangeToNextDataSet(onlyLevelSet: true);
        handler.Subject.UnsubscribeSubjects(listener);
        handler.ChangeToNextDataSet();
        Assert.Equal(["A", "B"], listener.Changes);
        Assert.Equal(("MASTER", "MASTER"), (handler.GetPostfix(), handler.ManualPostfix));
    }

    [Fact]
    public void Without_a_file_everyone_gets_the_master_set()
    {
        DataSetManager.InitDataSet();
        ExpectFailure("datasetmanager.json");
        // The fallback set counts as a level set, unlike the MASTER set built in Handler.
        Assert.Equal(("MASTER", true), (DataSetManager.GetPostfix(), DataSetManager.GetCurrentSetInfo().isLevelSet));
    }

    [Fact]
    public void Settings_convert_to_the_kind_asked_for_and_remember_the_first_default()
    {
        WriteData(Configuration.FileName, """{"one":1,"nested":{},"text":"7"}""");
        Assert.Equal((true, 1f, "1"), (Configuration.Get("one", false), Configuration.Get("one", 0f), Configuration.Get("one", "")));
        // An object can't become a number, so the given default of 3 is returned, while the text
        // "7" is parsed.
        Assert.Equal((3, 7), (Configuration.Get("nested", 3), Configuration.Get("text", 0)));
        Assert.False(Configuration.Get("new", false));
        // The first default given for a missing key is kept, so the later default of true has no
        // effect.
        Assert.False(Configuration.Get("new", true));
    }
}

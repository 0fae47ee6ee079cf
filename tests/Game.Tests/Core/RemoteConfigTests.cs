/*
 * Checks the remote configuration and the question for a store update that is built on it.
 * ServerTest plays the server: Answer decides what it says and Asked keeps the requests. The
 * constructor writes the configuration tables, gets the instance, sets defaults and counts
 * updates; a test then fetches and compares values, source and number of requests. A fetch takes
 * frames to finish, so tests have to turn them, directly or through Result and Until.
 */
using System.Globalization;
using Orbolo.Tests.Services;
using ZelqPlatform.RemoteConfig;

namespace Orbolo.Tests.Core;

public class RemoteConfigTests : ServerTest
{
    protected override string Content => Folder;

    readonly KestromRemoteConfig config;
    int updates;

    public RemoteConfigTests()
    {
        // Both tables are written before the instance is asked for, as they tell it the address,
        // the time-out of 2 seconds and the shortest interval of 3 seconds.
        Table("zelqplatform.configuration", """{"bundle":"a.b.c","storeType":2}""");
        Table("kestrom.configuration",
            """
            {"TargetEnv":"production","configs":{"production":{"remoteconfig":{
                "url":"https://config.test","fetchTimeoutInMilliseconds":2000,"minimumFetchIntervalInMilliseconds":3000}}}}
            """);
        config = KestromRemoteConfig.GetInstance;
        config.SetDefaults(new() { ["maxLevel"] = "100", ["kept"] = "yes" });
        config.OnConfigUpdateListener += (_, _) => updates++;
    }

    void Table(string name, string json)
    {
        Directory.CreateDirectory(Path.Combine(Folder, "data"));
        File.WriteAllText(Path.Combine(Folder, "data", name + ".json"), json);
    }

    [Fact]
    public void Fetched_values_take_the_place_of_defaults_until_the_cache_is_old()
    {
        Answer = _ => Says("""{"result":"success","data":[{"name":"maxLevel","value":"250"}]}""");
        Assert.True(Result(config.FetchAndActivateAsync()));
        // Defaults set later replace neither the fetched 250 nor the earlier default "yes".
        config.SetDefaults(new() { ["maxLevel"] = "1", ["kept"] = "no" });

        Assert.Equal((250, "yes", ValueSource.DefaultValue),
            (config.GetValue("maxLevel").LongValue, config.GetValue("kept").StringValue, config.GetValue("kept").Source));
        Assert.Equal(("POST https://config.test/getConfig {\"platform\":\"android\"}", 1), (Asked.Single(), updates));

        // The last fetch is younger than the interval, so the answer is false and no request goes
        // out.
        Assert.False(Result(config.FetchAndActivateAsync()));
        Clock.Advance(120);
        // After 120 seconds the values are older than the minute allowed here, so the server is
        // asked again. It counts as an update even though the values are the same.
        Assert.True(Result(config.FetchAndActivateAsync(TimeSpan.FromMinutes(1))));
        Assert.Equal((2, 2), (Asked.Count, updates));
    }

    /// <summary>
    /// The rows are an empty text, a page instead of JSON, a reported failure, a success without
    /// data, a name given twice and a result of the wrong kind. None of them may throw, touch the
    /// defaults or tell the listener.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("<html>busy</html>")]
    [InlineData("""{"result":"failure","reason":"closed"}""")]
    [InlineData("""{"result":"success"}""")]
    [InlineData("""{"result":"success","data":[{"name":"a","value":"1"},{"name":"a","value":"2"}]}""")]
    [InlineData("""{"result":{"data":7}}""")]
    public void A_bad_answer_changes_nothing(string answer)
    {
        Answer = _ => Says(answer);
        Assert.False(Result(config.FetchAndActivateAsync()));
        Assert.Equal(
            (100, FetchFailureReason.Error, 0), (config.GetValue("maxLevel").LongValue, config.Info.LastFetchFailureReason, updates));
    }

    [Fact]
    public void A_dead_server_costs_its_time_out_and_others_dont_wait_longer()
    {
        // No answer stands for a server that never replies.
        Answer = _ => null;
        var fetch = config.FetchAndActivateAsync();
        var second = config.FetchAndActivateAsync();
        var update = StoreUpdateHelper.CheckForStoreUpdateAsync("1.0.0");
        // The second fetch is refused at once, before a frame has passed, instead of waiting
        // beside the first. The update check does wait for it.
        Assert.False(second.Result);

        // The time-out of 2 seconds is 120 frames; ten more leave room for what follows it.
        Frame(130);
        Assert.False(fetch.Result);
        Assert.Equal((false, null), update.Result);
        ExpectFailure("isn't there yet");
    }

    [Fact]
    public void Who_comes_second_waits_for_the_values_of_the_first()
    {
        Answer = _ => Says("""{"result":"success","data":[{"name":"maxLevel","value":"250"}]}""");
        config.FetchAndActivateAsync().Forget();
        var joined = config.FetchOrJoinAsync();
        Until(() => joined.IsCompleted);
        // The second caller gets the fetched value although one request and one update were made
        // for both.
        Assert.Equal((250, 1, 1), (config.GetValue("maxLevel").LongValue, Asked.Count, updates));
    }

    /// <summary>
    /// A part that is left out counts as less than zero: 2.5.0 is newer than 2.5, but not the other
    /// way round. A version with a suffix can't be read and asks for nothing. The skipped 2.6.0 is
    /// passed over only if the update is optional.
    /// </summary>
    [Theory]
    [InlineData("2.5.0", false, "2.4.9", true)]
    [InlineData("2.5.0", false, "2.5", true)]
    [InlineData("2.5", false, "2.5.0", false)]
    [InlineData("2.5.0-rc1", false, "1.0.0", false)]
    [InlineData("2.6.0", true, "2.4.9", false)]
    [InlineData("2.6.0", false, "2.4.9", true)]
    public void Players_are_asked_to_update(string offered, bool isOptional, string own, bool isNeeded)
    {
        StoreUpdateHelper.LastSkippedVersion = "2.6.0";
        var optional = isOptional ? "true" : "false";
        var record = $$"""{"version":"{{offered}}","isOptionalUpdate":{{optional}},"title":"English:New|Klingon:x|French:a:b\\nc"}""";
        // The record is itself JSON within a string value, so the writer escapes it once more.
        Answer = _ => Says(Json.Default.Write(new { result = "success", data = new[] { new { name = "StoreUpdate", value = record } } }));
        Result(config.FetchAndActivateAsync());

        var (isUpdateNeeded, update) = Result(StoreUpdateHelper.CheckForStoreUpdateAsync(own));
        Assert.Equal(isNeeded, isUpdateNeeded);
        // The record comes back even if no update is needed. Its title is split at the bars and
        // then at the first colon, so "a:b" stays whole. Klingon is no known language and is
        // dropped, and a written \n becomes a line break.
        Assert.Equal(
            new() { [SystemLanguage.English] = "New", [SystemLanguage.French] = "a:b\nc" },
            StoreUpdateHelper.ParseLocalizedText(update!.Title)!);
    }

    [Fact]
    public void A_number_means_the_same_on_every_device()
    {
        var before = CultureInfo.CurrentCulture;
        // German writes a comma before decimals and a dot between thousands, so reading by the
        // device's culture would make 15 out of "1.5".
        CultureInfo.CurrentCulture = new("de-DE");
        var value = new ConfigValue("1.5", ValueSource.RemoteValue).DoubleValue;
        // The culture is put back before the check, so a failure doesn't carry it into other
        // tests.
        CultureInfo.CurrentCulture = before;
        Assert.Equal(1.5, value);
    }
}

/*
 * Checks the small services around the platform: consent, change of publisher, the player's
 * profile, JSON validation, dates in words, saved preferences and the configuration by
 * environment. Most tests set preferences or the test clock, call one service and compare the
 * answer with what was stored. The clock starts at noon on 1 March 2026 and moves only when a test
 * advances it or turns frames, so exact times can be expected.
 */
using ZelqPlatform.KestromConfig;

namespace Orbolo.Tests.Core;

public class PlatformTests : GameTest
{
    [Fact]
    public void The_first_consent_to_targeted_ads_keeps_its_time()
    {
        Assert.Equal((false, false, ""), (Platform.IsTOSAgreed, Platform.IsShownTargetingAdsAgreed, Platform.GetTargetingAdsAgreedTime()));
        Platform.IsTargetingAdsAgreed = true;
        Clock.Advance(3600);
        // Agreeing again an hour later doesn't move the time: it stays at 12:00:00 instead of
        // 13:00:00.
        Platform.IsTargetingAdsAgreed = true;
        Assert.Equal("03/01/2026 12:00:00", Platform.GetTargetingAdsAgreedTime());
        // Taking the consent back erases its time, but the question still counts as shown, so the
        // player isn't asked as if for the first time.
        Platform.IsTargetingAdsAgreed = false;
        Assert.Equal((true, ""), (Platform.IsShownTargetingAdsAgreed, Platform.GetTargetingAdsAgreedTime()));
    }

    [Fact]
    public void Who_agreed_under_the_older_scheme_has_agreed()
    {
        Preferences.SetInt("GDPR_Agreed", 1);
        // The older key outweighs the refusal that is set here, and the newer key ends up at 1 as
        // well.
        Platform.IsTOSAgreed = false;
        Assert.True(Platform.IsTOSAgreed);
        Assert.Equal(1, Preferences.GetInt("QN_TermsAgree"));
    }

    [Theory]
    [InlineData("", "", "orbolo", true)] // first run
    [InlineData("orbolo", "", "orbolo", true)] // as before
    [InlineData("ORBOLO", "", "orbolo", false)] // another publisher
    [InlineData(" ", "orbolo", "orbolo", false)] // first run under the partner
    public void A_new_publisher_has_to_ask_again(string before, string partner, string after, bool isAgreed)
    {
        Configuration.Set("PartnerPublisherId", partner);
        Preferences.SetText("publishertransfer_before_publisher_key", before);
        Preferences.SetInt("QN_TermsAgree", 1);
        Platform.IsTOSAgreed = true;

        // The agreement given above lasts if no publisher was stored or if the stored one is the
        // same. Names are compared with their letter case, so ORBOLO counts as another publisher
        // and the agreement is lost. The current name is stored in all four cases.
        PublisherTransfer.Init();
        Assert.Equal((after, isAgreed), (Preferences.GetText("publishertransfer_before_publisher_key"), Platform.IsTOSAgreed));
    }

    [Theory]
    [InlineData(0, 1024, 1f, "SU(False) LL(False) LR(False) EC(False) AT(False) DA(False) EI(False) IW(False) FQ(1)")]
    [InlineData(-5, 1024, 1f, null)]
    [InlineData(0x200 | 1 << 14, 0x200 | 1 << 14, 0.5f,
        "SU(False) LL(False) LR(False) EC(False) AT(False) DA(False) EI(False) IW(True) FQ(0.5)")]
    [InlineData(0xC00, 0xC00, 3f, null)]
    public void The_flag_word_switches_single_players(int given, int kept, float adFrequency, string? text)
    {
        // Zero and negative words are replaced by 1024, which gives an ad frequency of 1; the two
        // other words are kept as given. 0x200 together with bit 14 gives 0.5, and 0xC00 gives 3.
        // The profile and the preferences must hold the same word.
        Profile.SetUserLv(given);
        Assert.Equal((kept, kept, adFrequency), (Profile.UserLv, Preferences.GetInt("Profile.userLv"), Profile.AdFrequency));
        // A row without a text compares the profile with itself, so it checks just the numbers.
        Assert.Equal(text ?? Profile.ToString(), Profile.ToString());
    }

    [Fact]
    public void Play_time_is_counted_once_and_starts_over_each_day()
    {
        // The time is encoded for a web address: a blank becomes + and a colon %3a.
        Assert.Equal("2026-03-01+12%3a00%3a00+GMT", Profile.InstallTimeStr);
        // Sixty frames make one second.
        Frame(60);
        Assert.Equal(1, Profile.DailySessionTime, 0.01f);
        Frame(60);
        Assert.Equal(2, Profile.DailySessionTime, 0.01f);
        // Reading adds the time since the last reading, so a second look in the same frame must
        // add nothing.
        Assert.Equal(2, Profile.DailySessionTime, 0.01f);

        Restart();
        // 86400 seconds are one day: the daily time starts again at zero and the install is a day
        // old, but its time stays as it was.
        Clock.Advance(86400);
        Assert.Equal(0, Profile.DailySessionTime, 0.01f);
        Assert.Equal((1, "2026-03-01+12%3a00%3a00+GMT"), (Profile.DaysAfterInstall, Profile.InstallTimeStr));
    }

    /// <summary>
    /// Blanks at both ends are ignored, then brackets of the outer kind are counted outside of
    /// strings. They have to reach zero exactly at the last character: "{}}" gets there too early
    /// and "{{}" never does. A bracket within quotes doesn't count, an escaped quote doesn't end a
    /// string, and a quote after an escaped backslash does.
    /// </summary>
    [Theory]
    [InlineData(null, false)]
    [InlineData("  ", false)]
    [InlineData("{", false)]
    [InlineData("word", false)]
    [InlineData(" {\"a\":\"}\"} ", true)]
    [InlineData("[1,2", false)]
    [InlineData("[{]", true)] // only the outer kind of bracket counts
    [InlineData("{}}", false)]
    [InlineData("{{}", false)]
    [InlineData("[{\"name\":\"C:\\\\\"},{\"name\":\"\\\"\"}]", true)]
    public void Texts_are_looked_at_before_the_json_reader_gets_them(string? json, bool isShaped) =>
        Assert.Equal(isShaped, JsonValidator.Validate(json));

    /// <summary>
    /// Seconds below zero lie in the past. The rows sit close to the limits: 89 minutes are still
    /// "An Hour Ago", while 90 minutes are counted in hours and cut down from 1.5 to 1.
    /// </summary>
    [Theory]
    [InlineData(0, "Right Now!")]
    [InlineData(-1, "One Second Ago")]
    [InlineData(30, "in 30 seconds")]
    [InlineData(-89 * 60, "An Hour Ago")]
    [InlineData(-90 * 60, "1 Hours Ago")]
    [InlineData(-36 * 3600, "Yesterday")]
    [InlineData(2 * 86400, "In 2 Days")]
    [InlineData(-75 * 86400, "2 Months Ago")]
    [InlineData(-362 * 86400, "One Year Ago")]
    [InlineData(-800 * 86400, "2 Years Ago")]
    public void Dates_are_told_in_words(int secondsFromNow, string words) =>
        Assert.Equal(words, DateTimeHelper.GetFriendlyRelativeTime(Clock.UtcNow.AddSeconds(secondsFromNow)));

    [Fact]
    public void Preferences_keep_dates_to_the_second_and_objects_as_json()
    {
        // The 750 milliseconds are cut off and not rounded, so the second stays 9.
        PlayerPrefsUtil.SetDateTime("date", new(2024, 3, 5, 7, 8, 9, 750));
        Assert.Equal(
            ("2024-03-05 07:08:09", new DateTime(2024, 3, 5, 7, 8, 9)), (Preferences.GetText("date"), PlayerPrefsUtil.GetDateTime("date")));
        Preferences.SetText("date", "05.03.24");
        // A text in another form isn't guessed at; the caller's default is the answer.
        Assert.Equal(Clock.UtcNow, PlayerPrefsUtil.GetDateTime("date", Clock.UtcNow));
        PlayerPrefsUtil.SetObject("list", new[] { 1, 2 });
        Assert.Equal([1, 2], PlayerPrefsUtil.GetObject<int[]>("list")!);
        Assert.Equal([3], PlayerPrefsUtil.GetObject("none", new[] { 3 })!);
    }

    [Fact]
    public void A_service_takes_its_entry_of_the_environment()
    {
        // An entry may be an object or a string that holds JSON itself, which is then read a
        // second time. The string "hello" is no JSON and gives null, as does an entry that is
        // null.
        var config = Json.Default.Read<Config>(
            """{"TargetEnv":"dev","configs":{"dev":{"band":{"bandUrl":"u"},"text":"{\"bandUrl\":\"v\"}","word":"hello","none":null}}}""")!;
        var dev = EnvironmentsString.ToEnv(config.TargetEnv);
        Assert.Equal(["band", "text", "word", "none"], config.GetConfigKeys(dev)!);
        Assert.Equal(("u", 3), (config.GetConfig<Entry>(dev, "band")!.bandUrl, config.GetConfig<Entry>(dev, "band")!.timeOutSec));
        Assert.Equal("v", config.GetConfig<Entry>(dev, "text")!.bandUrl);
        Assert.Null(config.GetConfig<Entry>(dev, "word"));
        // Keys are compared with their letter case, so "Band" isn't "band".
        Assert.Null(config.GetConfig<Entry>(dev, "Band"));
        Assert.Null(config.GetConfig<Entry>(dev, "none"));
        ExpectFailure("fail load config // env : dev, key : none");
        // An environment that the configuration doesn't list gives null and a line in the log
        // instead of an exception.
        Assert.Null(config.GetConfig<Entry>(ZelqPlatform.KestromConfig.Environment.Production, "band"));
        ExpectFailure("------- envConfig is null production");
    }

    sealed class Entry
    {
        public string? bandUrl = null;
        /// <summary>
        /// The JSON of "band" has no timeOutSec, so this initial value must outlast the reading.
        /// </summary>
        public int timeOutSec = 3;
    }
}

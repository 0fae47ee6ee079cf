/*
 * Plays the game in many system cultures and checks what the player reads and what his save holds.
 * RunFrame looks at the visible labels while a test drives the game, and gathers into the shared
 * set english the texts that EnglishWord matches. The first test plays five levels and visits
 * store and settings before it demands that the set is empty. The others compare the language
 * chosen for a culture, and the state of one save under two cultures.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Orbolo.Tests;

public partial class LanguageJourney : Journey
{
    /// <summary>
    /// Filled by RunFrame during play and read once at the end. xUnit makes a new instance for each
    /// case, so no language inherits the sentences of another.
    /// </summary>
    readonly HashSet<string> english = [];

    [Theory]
    [InlineData("de-DE", "German")]
    [InlineData("ru-RU", "Russian")]
    [InlineData("ja-JP", "Japanese")]
    [InlineData("th-TH", "Thai")]
    [InlineData("ar-SA", "Arabic")]
    public void A_new_player_reads_no_English_from_the_terms_to_the_store_and_the_settings(string culture, string language)
    {
        Begin(new() { Language = culture, KeepsPopups = true });
        Assert.Equal(language, ReservedLanguage.GetName(LocalizationHelper.GetLanguage()));
        while (PlayerInfo.HighestClearedLevelNumber < 5)
            WinLevel();
        Dismiss();
        Picture($"{language}-lobby");
        Tap(Find<LevelSceneMenu>().Shop);
        Seconds(1);
        Picture($"{language}-store");
        Tap("Settings");
        See("Music");
        Seconds(1);
        Picture($"{language}-settings");
        Assert.Empty(english);
    }

    [Theory]
    [InlineData("zh-CN", "ChineseSimplified")]
    [InlineData("zh-TW", "ChineseTraditional")]
    [InlineData("zh-HK", "ChineseTraditional")]
    [InlineData("nb-NO", "Norwegian")]
    [InlineData("nn-NO", "Norwegian")]
    [InlineData("hr-HR", "SerboCroatian")]
    [InlineData("sr-Latn-RS", "SerboCroatian")]
    [InlineData("bs-Latn-BA", "SerboCroatian")]
    [InlineData("ms-MY", "Malay")]
    [InlineData("fo-FO", "English")]
    [InlineData("sw-KE", "English")]
    public void The_game_starts_in_the_language_of_the_system(string culture, string language)
    {
        Begin(new() { Level = 12, Language = culture, HasServer = false });
        Assert.Equal(language, ReservedLanguage.GetName(LocalizationHelper.GetLanguage()));
    }

    /// <summary>
    /// Thai and Saudi cultures bring calendars other than the Gregorian, and Turkish has its own
    /// casing of i. Each is tried both as the culture that writes the save and as the one that
    /// reads it.
    /// </summary>
    [Theory]
    [InlineData("th-TH", "en-US")]
    [InlineData("ar-SA", "en-US")]
    [InlineData("tr-TR", "en-US")]
    [InlineData("en-US", "th-TH")]
    [InlineData("en-US", "ar-SA")]
    [InlineData("en-US", "tr-TR")]
    public void A_save_goes_on_in_another_culture(string first, string second)
    {
        var infinite = LocalTimerManager.GetInfiniteKey("magicbomb");
        // Reads the values of the public fields of TimerKeys by reflection, so a key added there
        // is compared without a change here. GetValue(null) works for static and constant fields;
        // OfType drops values that aren't strings.
        string[] timers = [infinite, .. typeof(TimerKeys).GetFields().Select(static key => key.GetValue(null)).OfType<string>()];
        var before = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = new(first);
            Begin(new() { Level = 130, Language = first, Date = "2027-03-09 12:00" });
            WinLevel();
            Dismiss();
            Wallet.Gain("coin", 1234, "journey");
            LocalTimerManager.SetInfiniteItemTimerMin(infinite, 90);
            Restart();
            var state = State();

            CultureInfo.CurrentCulture = new(second);
            Player = Player with { Language = second };
            Restart();
            Assert.Equal(state, State());
        }
        finally
        {
            // The culture belongs to the thread, which later tests may use, so it is put back even
            // when an assertion fails.
            CultureInfo.CurrentCulture = before;
        }

        // Gives one string for wallet, banners, both events and timer ends, so a single comparison
        // covers them and a failure shows where they part.
        string State() => JsonWrapper.Serialize(new
        {
            Wallet = Wallet.inventory!.Select(static item => (item.id, item.count)),
            Banners = Active<BannerView>().Select(static banner => banner.transform.Parent!.Name),
            Dig = GemDigManager.Instance.UserData,
            Lift = WipeUpManager.Instance.UserData,
            Timers = timers.Select(LocalTimerManager.GetEndTime),
        })!;
    }

    /// <summary>Notes every sentence on the screen that is made of English words.</summary>
    protected override void RunFrame()
    {
        base.RunFrame();
        // Every twentieth frame is enough for texts that stay on the screen, and spares the search
        // through the labels in the others.
        if (Time.Frame % 20 == 0)
            english.UnionWith(Active<Label>().Where(IsVisible)
                .Select(static label => label.Text)
                .Where(static text => EnglishWord().IsMatch(text)));
    }

    /// <summary>
    /// Matches whole words and respects case: "Tap to play" matches by "Tap" and "to", while
    /// "Display" doesn't match by "play".
    /// </summary>
    [GeneratedRegex(@"\b(the|your?|and|to|of|with|Tap|Play|Claim)\b")]
    private static partial Regex EnglishWord();
}

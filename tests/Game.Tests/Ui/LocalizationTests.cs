/*
 * Checks the game's texts from the files up to the labels. Each test writes small text tables and
 * fonts into its own folder, sets the culture of the device, and starts LocalizationHelper with a
 * manager, which then picks the language and tells its listeners about changes. Other tests try
 * the parts that stand alone: Korean particles, the direction of a text, and the tables that hold
 * several languages. Since the device's culture is static, it is put back after each test.
 */
using System.Globalization;
using Newtonsoft.Json;
using ZelqModule.RtlText;

namespace Orbolo.Tests;

public class LocalizationTests : GameTest
{
    /// <summary>
    /// Read when the test object is created, before a test can change it, so that Dispose can
    /// restore it.
    /// </summary>
    readonly CultureInfo deviceCulture = DeviceInfo.Culture;

    /// <summary>
    /// Points the game's content at the test's own folder, where Write puts its files.
    /// </summary>
    protected override string Content => Folder;

    public override void Dispose()
    {
        DeviceInfo.Culture = deviceCulture;
        base.Dispose();
    }

    void Write(string path, object content) =>
        Storage.Write(Path.Combine(Folder, path), System.Text.Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(content)));

    /// <summary>
    /// Keys and texts go into two lists side by side: the text at one place belongs to the key at
    /// the same place.
    /// </summary>
    void WriteTexts(string language, params (string Key, string Text)[] texts) =>
        Write($"texts/Localization/{language}/Orbolo_Localization_{language}.json", new
        {
            keys = texts.Select(text => text.Key),
            values = texts.Select(text => text.Text),
        });

    /// <summary>
    /// A font without glyphs or pages is enough here, as the tests look at names and fallbacks.
    /// </summary>
    void WriteFont(string path) => Write($"fonts/{path}.font.json", new
    {
        name = Path.GetFileName(path),
        face = "Face",
        fallbacks = Array.Empty<string>(),
        pages = Array.Empty<int>(),
        glyphs = Array.Empty<int>(),
    });

    /// <summary>Starts the game's texts as the loading screen does, on a device of this culture.</summary>
    static void Start(string culture)
    {
        // The culture has to be set first, because Initialize chooses the language by it.
        DeviceInfo.Culture = CultureInfo.GetCultureInfo(culture);
        LocalizationHelper.SetManager(new CustomLocalizationManager());
        LocalizationHelper.Initialize(LocalizationGlobalSetting.CreateForWordsOnly());
    }

    void WriteAll()
    {
        // The doubled backslash puts a backslash and an n into key and text, not a line break.
        // "Buy" is there with an empty text, for the test of missing texts.
        WriteTexts("English", ("Play", "Play"), ("two\\nlines", "two\\nlines"), ("Buy", ""));
        WriteTexts("French", ("Play", "Jouer"), ("two\\nlines", "deux\\nlignes"));
        WriteTexts("Malay", ("Play", "Main"));
        WriteTexts("Arabic", ("Play", "العب"));
        foreach (var font in (string[])
        [
            "Localization/MikadoBold_Normal", "Localization/MikadoBold_Normal_French",
            "Localization/NotoSansArabic", "Localization/NotoSans_Malay", "DefaultFallback/Signs",
        ])
            WriteFont(font);
    }

    [Theory]
    [InlineData("fr-FR", SystemLanguage.French, "Jouer")]
    [InlineData("ms-MY", ReservedLanguage.Malay, "Main")]
    [InlineData("el-GR", SystemLanguage.English, "Play")] // has no Greek
    public void The_game_starts_in_the_language_of_the_device(string culture, SystemLanguage language, string play)
    {
        WriteAll();
        Start(culture);
        Assert.Equal((language, play), (LocalizationHelper.GetLanguage(), LocalizationHelper.GetString("Play")));
    }

    [Fact]
    public void A_text_follows_the_language_and_what_was_off_catches_up()
    {
        WriteAll();
        Start("en-US");
        Label Make(string key)
        {
            var label = GameObject.Rect("Text").Add<Label>();
            label.Align = TextAlign.Left;
            // Switched off while the component gets its key and settings, so that it first wakes
            // with all of them in place.
            label.gameObject.SetActive(false);
            var localized = label.Add<LocalizationText>();
            localized.textKey = key;
            localized.overrideAlignment = true;
            label.gameObject.SetActive(true);
            return label;
        }
        // In a component's key "[newline]" stands for the backslash and n of the table. The key
        // None leaves the label's text to others, so "4.2" survives each change.
        Label play = Make("Play"), lines = Make("two[newline]lines"), sleeping = Make("Play"), fixedText = Make(LocalizationText.None);
        fixedText.Text = "4.2";
        sleeping.gameObject.SetActive(false);

        LocalizationHelper.ChangeLanguage(SystemLanguage.French);
        // The sleeping label still shows the old language. It catches up as soon as it is switched
        // on.
        Assert.Equal(("Jouer", "deux\nlignes", "Play", "4.2"), (play.Text, lines.Text, sleeping.Text, fixedText.Text));
        sleeping.gameObject.SetActive(true);
        Assert.Equal("Jouer", sleeping.Text);

        // The Arabic table has no entry for this key, so an active label would ask for a missing
        // text.
        lines.gameObject.SetActive(false);
        LocalizationHelper.ChangeLanguage(SystemLanguage.Arabic);
        // Arabic turns the text around and swaps left for right. The change to English must undo
        // both.
        Assert.Equal((true, TextAlign.Right), (play.IsRightToLeft, play.Align));
        LocalizationHelper.ChangeLanguage(SystemLanguage.English);
        Assert.Equal((false, TextAlign.Left, "Play"), (play.IsRightToLeft, play.Align, play.Text));
    }

    [Fact]
    public void The_default_font_gets_the_help_that_the_language_needs()
    {
        WriteAll();
        Start("en-US");
        var standard = Assets.Load<FontAsset>("Localization/MikadoBold_Normal")!;
        string[] Helpers() => [.. standard.Fallbacks.Select(font => font.Name)];

        Assert.Equal(["Signs"], Helpers());
        Assert.Same(standard, CustomLocalizationManager.LocalizedFontAsset);
        var universal = DynamicFontHelper.GetOrCreate();
        Assert.Same(universal, DynamicFontHelper.GetOrCreate());

        LocalizationHelper.ChangeLanguage(SystemLanguage.French);
        // French adds its own font behind the signs that are there in each language.
        Assert.Equal(["Signs", "MikadoBold_Normal_French"], Helpers());
        Assert.Equal("MikadoBold_Normal_French", CustomLocalizationManager.LocalizedFontAsset!.Name);
        // A change of language renews the universal font, which was the same object while the
        // language stayed.
        Assert.Equal(["MikadoBold_Normal_French", "NotoSansArabic"], DynamicFontHelper.GetOrCreate()!.Fallbacks.Select(font => font.Name));
    }

    [Theory]
    [InlineData("en-US", "مريم", false)]
    [InlineData("en-US", "Max", false)]
    [InlineData("ar-EG", "مريم", true)]
    [InlineData("ar-EG", "Max", true)]
    public void A_name_at_its_beginning_doesnt_turn_a_sentence_around(string culture, string name, bool isRtl)
    {
        WriteAll();
        // Replaces the whole file that WriteAll wrote, so this sentence is now the table's one
        // entry.
        WriteTexts("English", ("{0} joined!", "{0} joined!"));
        WriteTexts("Arabic", ("{0} joined!", "{0} انضم!"));
        Start(culture);
        var label = GameObject.Rect("Text").Add<Label>();
        RtlTextHelper.SetText(label, LocalizedStringFormatter.Format("{0} joined!", name));
        // The direction follows the language of the sentence. Judged by its first letter, the
        // English one would turn around for an Arabic name, and the Arabic one wouldn't for "Max".
        Assert.Equal(isRtl, label.IsRightToLeft);
    }

    [Fact]
    public void A_missing_text_shows_its_key_and_is_reported()
    {
        WriteAll();
        Start("en-US");
        // An empty text counts as missing, so the key is shown in its place.
        Assert.Equal("Buy", LocalizationHelper.GetString("Buy"));
        ExpectFailure("Not found key : Buy");
    }

    [Fact]
    public void Another_manager_takes_over_the_listeners_and_a_listener_may_leave_while_it_hears()
    {
        var heard = new List<string>();
        var leaving = new Listener("leaving", heard) { Leaves = true };
        LocalizationHelper.AddListener(leaving);
        LocalizationHelper.AddListener(new Listener("staying", heard));
        // The listeners were added before this manager was set, and they must move over to it
        // without hearing of a change.
        LocalizationHelper.SetManager(new LoadSingleLocalizationManager { ignoreLoadAllResources = true, ignoreChangeLanguage = true });
        Assert.Empty(heard);
        LocalizationHelper.ChangeLanguage(SystemLanguage.Korean);
        // Choosing the current language again is no change and tells nobody.
        LocalizationHelper.ChangeLanguage(SystemLanguage.Korean);
        LocalizationHelper.ChangeLanguage(SystemLanguage.Thai);
        // The first listener removes itself during its call. The second must neither be skipped
        // for that nor lose the later change.
        Assert.Equal(["leaving Korean", "staying Korean", "staying Thai"], heard);
        Assert.Equal((int)SystemLanguage.Thai, Preferences.GetInt("ZELQMODULE_LOCALIZATION_LANGUAGE"));
    }

    sealed class Listener(string name, List<string> heard) : ILocalizationListener
    {
        internal bool Leaves;

        public void OnChangeLanguage(SystemLanguage oldLanguage, SystemLanguage newLanguage)
        {
            heard.Add($"{name} {newLanguage}");
            if (Leaves)
                LocalizationHelper.RemoveListener(this);
        }
    }

    [Fact]
    public void The_table_of_all_languages_falls_back_on_English()
    {
        var table = new LocalizationString();
        // The "Language" row names the columns. Korean lacks a text for "Play", and the key
        // appears twice: the repeat is reported and the first row stays.
        table.LoadStringInfosFromJson("""
            [ { "key": "Language", "values": ["English", "Korean", "Klingon"] },
              { "key": "Play", "values": ["Play", "", "Quj"] }, { "key": "Play", "values": ["Again"] } ]
            """);
        ExpectFailure("stringKey: '[English, Play]'");
        Assert.Equal("Play", table.GetString(SystemLanguage.Korean, "Play", "?"));
        // "Klingon" is no known language, so its column is found under Unknown.
        Assert.Equal("Quj", table.GetString(SystemLanguage.Unknown, "Play", "?"));
        Assert.Equal("?", table.GetString(SystemLanguage.Korean, "Stop", "?"));
        ExpectFailure("Not Found: Stop");
    }

    /// <summary>
    /// The particle depends on whether the last syllable ends in a consonant: 물 does and takes 을,
    /// 사과 doesn't and takes 를. For (으)로 a final ㄹ counts as a vowel, hence 서울로 but 집으로. Digits go
    /// by their Korean reading, so 1, read 일, takes 로. Colour tags, quotes and spaces are looked
    /// through, but after Latin letters, a sprite or nothing both forms stay.
    /// </summary>
    [Theory]
    [InlineData("{0}을(를) 받았습니다", "사과", "사과를 받았습니다")]
    [InlineData("{0}을(를) 받았습니다", "물", "물을 받았습니다")]
    [InlineData("{0}(으)로", "서울", "서울로")]
    [InlineData("{0}(으)로", "집", "집으로")]
    [InlineData("{0}이(가) {0}은(는)", "10", "10이 10은")]
    [InlineData("{0}(으)로", "1", "1로")]
    [InlineData("{0}을(를)", "ABC", "ABC을(를)")]
    [InlineData("<color=#FFFFFF>{0}</color>을(를)", "사과", "<color=#FFFFFF>사과</color>를")]
    [InlineData("사과<sprite=0>을(를)", "", "사과<sprite=0>을(를)")]
    [InlineData("'{0}' 을(를)", "사과", "'사과' 를")]
    [InlineData("을(를)", "", "을(를)")]
    public void Korean_particles_fit_the_word_before_them(string format, string argument, string expected) =>
        Assert.Equal(expected, LocalizedStringFormatter.Format(format, argument));

    [Fact]
    public void A_format_that_asks_for_too_much_is_shown_as_it_is()
    {
        // One argument can't fill two places. The format comes back unfilled and the mismatch is
        // reported, instead of an exception reaching the caller.
        Assert.Equal("{0} and {1}", LocalizedStringFormatter.Format("{0} and {1}", 1));
        ExpectFailure("mismatch for key: {0} and {1}");
    }

    /// <summary>
    /// Digits don't decide: "12 العب" runs right to left although it begins with a number. A text
    /// without letters runs left to right.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("<b>Play</b> العب", false)]
    [InlineData("<color=#FFF>12 العب</color> Play", true)]
    public void The_first_letter_outside_of_tags_says_which_way_a_text_runs(string text, bool isRtl) =>
        Assert.Equal(isRtl, RtlTextHelper.IsRtl(text));

    [Fact]
    public void The_fixed_tables_are_read_in_the_language_of_the_device()
    {
        DeviceInfo.Culture = CultureInfo.GetCultureInfo("nb-NO");
        // Here each row is a language and each column a key. The quotes keep the comma inside one
        // cell, and "Maybe", which has no column, comes back as its own key.
        Storage.Write(Path.Combine(Folder, "texts/StringTable.csv"), "key,Yes,No\nEN,Yes,No\nNO,\"Ja, da\",Nei\n"u8);
        Assert.Equal(("Ja, da", "Nei", "Maybe"), (Locale.GetString("Yes"), Locale.GetString("No"), Locale.GetString("Maybe")));
        // Used as a string, a LocaleString gives the text for the device's language, here the
        // Norwegian one.
        Assert.Equal("bra", new LocaleString { EN = "good", NO = "bra" });
    }
}

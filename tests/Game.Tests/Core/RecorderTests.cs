/*
 * Checks the ways to keep values in the preferences: recorders that store by kind, with or without
 * a cache, documents that remember their own keys, and typed preferences for dates and JSON
 * objects. Most tests write through one of them and look at the raw text or number in Preferences,
 * because data saved by an earlier run must stay readable. The last tests feed the JSON reader
 * with text that it has to refuse.
 */
namespace Orbolo.Tests;

public class RecorderTests : GameTest
{
    readonly PlayerPrefsRecorder recorder = new();

    [Fact]
    public void Values_are_stored_by_their_own_kind()
    {
        var date = new DateTime(2024, 3, 5, 7, 8, 9, 250);
        recorder.Set("flag", true);
        recorder.Set("date", date);
        recorder.Set("list", new List<int> { 1, 2 });
        recorder.Set("long", 5L);
        // Null is stored as the JSON word null. Read as a string it comes back as the text "null"
        // and not as the default.
        recorder.Set<string>("none", null);

        Assert.Equal((1, true), (Preferences.GetInt("flag"), recorder.Get("flag", false)));
        Assert.Equal("2024-03-05 07:08:09", Preferences.GetText("date"));
        // Dates are kept to the second, so the 250 milliseconds are gone.
        Assert.Equal(date.AddMilliseconds(-250), recorder.Get("date", DateTime.MinValue));
        Assert.Equal("[1,2]", Preferences.GetText("list"));
        Assert.Equal([1, 2], recorder.Get<List<int>>("list", null));
        Assert.Equal(5, recorder.Get("long", 0L));
        Assert.Equal("null", recorder.Get("none", ""));

        Preferences.SetText("date", "5 March");
        // A text that is neither a date nor JSON gives the default for both kinds and throws
        // nothing.
        Assert.Equal(date, recorder.Get("date", date));
        Assert.Null(recorder.Get<object>("date", null));
    }

    [Fact]
    public void A_list_with_a_default_doesnt_grow_when_it_is_read()
    {
        recorder.Set("bag", new Bag { items = [7] });
        new JsonPlayerPrefs<Bag>("own").Set(new() { items = [8] });
        // Bag starts with the items 1 and 2. Json.NET by default adds to a list that is already
        // there, which would give 1, 2, 7; the list has to be replaced instead.
        Assert.Equal([7], recorder.Get<Bag>("bag", null)!.items);
        Assert.Equal([8], new JsonPlayerPrefs<Bag>("own").Get()!.items);
    }

    sealed class Bag
    {
        public List<int> items = [1, 2];
    }

    [Fact]
    public void What_was_saved_outlives_the_run()
    {
        var document = new PlayerPrefsDocument("Event_");
        document.Set("score", 7);
        document.SaveAll();
        // A new run begins here, so the values below must come from what was saved.
        Restart();

        document = new PlayerPrefsDocument("Event_");
        Assert.Equal((1, 7), (document.Version, document.Get("score", 0)));
        // The prefix goes to the two keys in which the document keeps its own records, while
        // "score" is stored under its plain name. Sorting makes the check independent of the order
        // in which keys are kept.
        Assert.Equal(["Event_PlayerPrefsDocument_Keys", "Event_PlayerPrefsDocument_Version", "score"], document.GetKeys()
            .Order(StringComparer.Ordinal));

        Preferences.SetInt("other", 1);
        // The document deletes the keys it knows as its own. "other" was set past it and stays.
        document.DeleteAll();
        Assert.False(Preferences.Has("score"));
        Assert.True(Preferences.Has("other"));
    }

    [Fact]
    public void A_cached_value_is_read_once()
    {
        Preferences.SetInt("lives", 3);
        var cached = new PlayerPrefsCacheRecorder();
        Assert.Equal(3, cached.Get("lives", 0));
        // This changes the preference behind the cache, and the cache keeps answering 3. Whoever
        // mixes both ways reads old values.
        Preferences.SetInt("lives", 4);
        Assert.Equal(3, cached.Get("lives", 0));
        cached.DeleteKey("lives");
        // Deleting, in contrast, goes through to the preferences.
        Assert.False(Preferences.Has("lives"));

        Assert.Equal(5, PlayerPrefsCacher.GetInt("coins", 5));
        // The default of the first reading is kept too, so a later caller with another default
        // still gets 5.
        Assert.Equal(5, PlayerPrefsCacher.GetInt("coins", 7));
        PlayerPrefsCacher.SetInt("coins", 9);
        Assert.Equal((9, 9), (PlayerPrefsCacher.GetInt("coins"), Preferences.GetInt("coins")));
    }

    [Fact]
    public void A_document_in_memory_survives_json()
    {
        var document = new MemoryDocument();
        document.Set("count", 3);
        document.Set("name", "x");
        document.SaveAll();

        var copy = DocumentJsonSerializer.Deserialize<MemoryDocument>(DocumentJsonSerializer.Serialize(document))!;
        Assert.Equal((1, 3, "x"), (copy.Version, copy.Get("count", 0), copy.Get("name", "")));
        // A value asked for as another kind gives the default, not the number as text.
        Assert.Equal("", copy.Get("count", ""));
        Assert.Null(DocumentJsonSerializer.Deserialize<MemoryDocument>("null"));
        // The word null and broken JSON both give null, and the broken text also leaves a line in
        // the log.
        Assert.Null(DocumentJsonSerializer.Deserialize<MemoryDocument>("[1"));
        ExpectFailure("DocumentJsonSerializer::Deserialize");
    }

    /// <summary>
    /// Shows which members are saved: public fields and the private field marked with Stored, but
    /// not the property. Hide and Revealed let the test reach the private one.
    /// </summary>
    sealed class Settings
    {
        public int level = 1;
        [Stored] int secret;
        public int Property { get; set; }
        public void Hide(int value) => secret = value;
        public int Revealed() => secret;
    }

    [Fact]
    public void Typed_preferences_keep_their_form()
    {
        var date = new DateTimePlayerPrefs("sent", new DateTime(2020, 1, 1));
        Assert.Equal(2020, date.Get().Year);
        // This kind writes the month first and with slashes, unlike the recorder above, so the two
        // can't read each other's dates.
        date.Set(new DateTime(2024, 3, 7, 18, 5, 9, 500));
        Assert.Equal("03/07/2024 18:05:09", Preferences.GetText("sent"));
        Assert.Equal(new DateTime(2024, 3, 7, 18, 5, 9), date.Get());
        Preferences.SetText("sent", "soon");
        // An unreadable text leads back to the default given in the constructor.
        Assert.Equal(2020, date.Get().Year);

        var settings = new Settings { level = 4, Property = 9 };
        settings.Hide(8);
        new JsonPlayerPrefs<Settings>("settings").Set(settings);
        Assert.Equal("""{"level":4,"secret":8}""", Preferences.GetText("settings"));
        // A new instance has nothing in memory, so its first Get must read the stored text. Later
        // calls return that same object, so a change to it is seen by all who hold it.
        var json = new JsonPlayerPrefs<Settings>("settings");
        Assert.Equal((4, 8), (json.Get()!.level, json.Get()!.Revealed()));
        Assert.Same(json.Get(), json.Get());
    }

    /// <summary>
    /// Refused are an empty text, one that breaks off, a word where a number belongs and a number
    /// beyond int, whose highest value is 2147483647.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("[")]
    [InlineData("{\"level\":\"high\"}")]
    [InlineData("{\"level\":99999999999}")]
    public void Json_from_outside_that_does_not_fit_is_refused(string text) => Assert.False(Json.Default.TryRead<Settings>(text, out _));

    [Fact]
    public void Json_never_makes_types_that_the_text_names_and_never_goes_too_deep()
    {
        var text = $$"""{"$type":"{{typeof(Settings).AssemblyQualifiedName}}","level":2}""";
        // The text names a type that exists and could be loaded, so this holds only if the reader
        // ignores the name.
        Assert.IsNotType<Settings>(Json.Default.Read<object>(text));
        // Ten thousand levels must end in an exception that can be caught; a stack overflow would
        // end the process.
        Assert.Throws<Newtonsoft.Json.JsonReaderException>(() => Json.Default.Read<object>(new string('[', 10_000)));
    }
}

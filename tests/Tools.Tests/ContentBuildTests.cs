/*
 * Exercises the content build from end to end in a temporary folder: sources lie in content,
 * results in out, and remembered results in cache. Most tests write sources, run a ContentBuild
 * over steps and then look at the output files or at the faults that come back as an
 * AggregateException. The incremental tests also keep a list of the files that the copy step
 * really made, which tells work done afresh from results taken out of the cache. The sound,
 * translation and atlas tests call their checkers or baker directly and need no build.
 */
using Orbolo.Content;
using Orbolo.Engine;

namespace Orbolo.Tests;

public sealed class ContentBuildTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("orbolo-content-").FullName;
    /// <summary>
    /// The copy callbacks add names under a lock on this list, so steps may run on several threads.
    /// Made reads it without the lock, which holds only because Run has returned by then.
    /// </summary>
    readonly List<string> made = [];

    string Root => Path.Combine(folder, "content");
    string Output => Path.Combine(folder, "out");

    /// <summary>
    /// xUnit creates a new instance for each test and each row of data, so every case starts with
    /// an empty folder and cache.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Writes or overwrites a source below the content root, creating its folders, and returns the
    /// full path, which the fault tests expect to find at the start of the message.
    /// </summary>
    string Source(string name, string text)
    {
        var path = Path.Combine(Root, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return path;
    }

    /// <summary>
    /// Each call sets up a new ContentBuild and StepCache over the same folders, so whatever one
    /// build knows of an earlier one has come from disk. The result is the number that Run returns,
    /// which the tests compare with how many steps had work to do.
    /// </summary>
    int Build(params string[] sources) => new ContentBuild(Root, Output, new StepCache(Path.Combine(folder, "cache")))
        .Run([.. sources.Select(source => Step.Copy(Path.GetFileName(source), Root, [source],
            name => { lock (made) made.Add(Path.GetFileName(name)); }))]);

    /// <summary>
    /// Empties the list as it reads it, so each call tells only what was made since the last one.
    /// Sorting makes the answer independent of the order in which steps finished.
    /// </summary>
    string[] Made()
    {
        string[] names = [.. made.Order()];
        made.Clear();
        return names;
    }

    [Fact]
    public void Only_what_changed_is_made_again()
    {
        string a = Source("a.txt", "one"), b = Source("b.txt", "two");
        Assert.Equal(2, Build(a, b));
        Assert.Equal(["a.txt", "b.txt"], Made());
        Assert.Equal(0, Build(a, b));

        // "new" is as long as "one", so a comparison of file sizes alone would miss this change.
        Source("a.txt", "new");
        Assert.Equal(1, Build(a, b));
        Assert.Equal(["a.txt"], Made());
        Assert.Equal("new", File.ReadAllText(Path.Combine(Output, "a.txt")));

        Source("a.txt", "one"); // known from before: taken from the cache
        File.Delete(Path.Combine(Output, "b.txt"));
        // Both outputs have to be put right here, a.txt because its source went back to "one" and
        // b.txt because it was deleted, yet no callback may run: the cache has both.
        Build(a, b);
        Assert.Empty(Made());
        Assert.Equal("onetwo", File.ReadAllText(Path.Combine(Output, "a.txt")) + File.ReadAllText(Path.Combine(Output, "b.txt")));

        File.WriteAllText(Path.Combine(Output, "b.txt"), "t"); // damaged since
        Build(a, b);
        Assert.Equal("two", File.ReadAllText(Path.Combine(Output, "b.txt")));

        // With only b among the steps, a.txt belongs to no step any more, and the build has to
        // remove it from the output.
        Build(b);
        Assert.False(File.Exists(Path.Combine(Output, "a.txt")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_damaged_in_the_cache_is_made_again(bool isLost)
    {
        var a = Source("a.txt", "one");
        Build(a);
        // Without the output folder, the next build can't keep what is there and has to turn to
        // the cached copy, which is then deleted or overwritten.
        Directory.Delete(Output, recursive: true);
        // Searches all subfolders, so the test doesn't depend on how the cache lays out its
        // entries, only on the kept file bearing its output's name and existing once.
        var kept = Assert.Single(Directory.GetFiles(Path.Combine(folder, "cache"), "a.txt", SearchOption.AllDirectories));
        if (isLost)
            File.Delete(kept);
        else
            File.WriteAllText(kept, "o");
        Build(a);
        Assert.Equal("one", File.ReadAllText(Path.Combine(Output, "a.txt")));
    }

    [Fact]
    public void Music_is_measured_to_its_end_though_the_game_never_holds_all_of_it()
    {
        // Needs a content folder with at least one piece of music; without it the test fails here
        // rather than being skipped. Any piece will do, as the order of GetFiles isn't guaranteed.
        var music = Directory.GetFiles(Path.Combine(ContentFolder.Find()!, "Sound", "BGM"), "*.ogg")[0];
        SoundCheck.Check(music, isMusic: true);
        Assert.Throws<ContentException>(() => SoundCheck.Check(music, isMusic: false));
    }

    [Fact]
    public void A_damaged_sound_is_refused()
    {
        var sound = File.ReadAllBytes(Directory.GetFiles(Path.Combine(ContentFolder.Find()!, "Sound"), "*.ogg")[0]);
        // The whole file has to pass first, or the two refusals below would prove nothing about
        // the damage done to it.
        Assert.Null(OggPages.FindFault(sound));
        Assert.NotNull(OggPages.FindFault(sound.AsSpan(..^100)));
        // Flips one bit in place, a hundred bytes before the end. The length stays right, so only
        // the checksum that each Ogg page carries can give this away.
        sound[^100] ^= 1;
        Assert.NotNull(OggPages.FindFault(sound));
    }

    [Theory]
    [InlineData("{\n \"a\": \"x\",\n \"a\": \"y\"\n}", 3)]
    [InlineData("{\n \"a\": 5\n}", 2)]
    [InlineData("{\n\n \"a\": \"x\",\n \"b\" \"y\"\n}", 4)]
    [InlineData("{\n \"a\": \"x\"\n} {", 3)]
    [InlineData("{\n \"a\": \"\\uD800\"\n}", 2)]
    public void A_fault_names_its_file_and_line(string json, int line)
    {
        var file = Source("texts/Common/English.json", json);
        var faults = Assert.Throws<AggregateException>(() =>
            new ContentBuild(Root, Output, new StepCache(Path.Combine(folder, "cache")))
                .Run([Texts.ToStep(Path.Combine(Root, "texts"), "English")]));
        Assert.StartsWith($"{file}({line}): error: ", Assert.Single(faults.InnerExceptions).ToString());
    }

    /// <summary>
    /// The check for drawable characters accepts code points below U+1000 here. So U+884C is
    /// refused, while the emoji passes although it lies far above that limit. The Thai letters are
    /// below it and drawable; their fault is a long run without a zero-width space, U+200B, where a
    /// line could break.
    /// </summary>
    [Theory]
    [InlineData("Wins: {0}", "Siege: {0}", null)]
    [InlineData("Wins: {0}", "Siege: {1}", "placeholders")]
    [InlineData("Wins: {0}", "Siege: {0}}", "brace")]
    [InlineData("<b>Go</b>", "Los", "tags")]
    [InlineData("<b>Go</b>", "<b>Los", "no partner")]
    [InlineData("<i>Go</i>", "<i>Los</i>", "doesn't draw")]
    [InlineData("Bubble", "Rizuzi", "don't read")]
    [InlineData("Go 🎉", "Los 🎉", null)]
    [InlineData("Go", "行", "U+884C")]
    [InlineData("Go", "กกกกกกกกกกกกกกกกกกกกกกกกก", "U+200B")]
    [InlineData("Pop all bubbles", "Pop all bubbles", "still English")]
    public void A_translation_is_held_against_its_English(string english, string translation, string? fault)
    {
        var file = Source("texts/Common/German.json", "{}");
        var faults = new TextChecks("German", code => code < 0x1000).Faults(new("key", translation, file, 1), new("key", english, file, 1));
        if (fault == null)
            Assert.Empty(faults);
        else
            Assert.Contains(faults, found => found.Message.Contains(fault));
    }

    [Fact]
    public void What_a_language_lacks_stays_English_and_it_has_no_keys_of_its_own()
    {
        Source("texts/Common/English.json", """{ "Play": "Play" }""");
        Source("texts/Common/German.json", """{ "Play": "Spielen" }""");
        // Race has no German file at all, so "Stop" must fall back to its English text, while
        // "Play" from Common is translated. Both folders end up in a single output, with keys and
        // values matched by position.
        Source("texts/Race/English.json", """{ "Stop": "Stop" }""");
        var build = new ContentBuild(Root, Output, new StepCache(Path.Combine(folder, "cache")));
        build.Run([Texts.ToStep(Path.Combine(Root, "texts"), "German")]);
        Assert.Equal("""{"keys":["Play","Stop"],"values":["Spielen","Stop"]}""",
            File.ReadAllText(Path.Combine(Output, "texts/Localization/German/Orbolo_Localization_German.json")));
        // The same build object runs again over the changed source. "Plya" has no English
        // counterpart, so it must be refused by name instead of being dropped silently.
        Source("texts/Common/German.json", """{ "Plya": "Spielen" }""");
        Assert.Contains("Plya", Assert.Throws<AggregateException>(
            () => build.Run([Texts.ToStep(Path.Combine(Root, "texts"), "German")])).Message);
    }

    [Fact]
    public void A_level_that_breaks_a_rule_names_the_cell()
    {
        Source("data/Tutorial/tutorial_MASTER.json", "{}");
        // Builds eight rows that alternate between 11 and 10 cells, as 11 - y % 2 gives 11 for y =
        // 0 and 10 for y = 1.
        var rows = Enumerable.Range(0, 8).Select(y => string.Join(' ', Enumerable.Repeat("R", 11 - y % 2))).ToArray();
        rows[3] = rows[3].Replace("R R R R R R", "R R ba+sp R R R");
        var file = Source("levels/MASTER/1.txt", $"moves 9\ncolours R\nstart R\nboard\n{string.Join('\n', rows)}");
        var faults = Assert.Throws<AggregateException>(() =>
            new ContentBuild(Root, Output, new StepCache(Path.Combine(folder, "cache")))
                .Run([.. Levels.ToSteps(Path.Combine(Root, "levels", "MASTER"))]));
        // Flatten unwraps nested AggregateExceptions, so the test doesn't depend on how deep a
        // step's faults are wrapped.
        Assert.StartsWith($"{file}(8): error: column 5: CRIT_LEVEL_INVALID_COVER_BOARD_SPARK: ",
            Assert.Single(faults.Flatten().InnerExceptions).ToString());
    }

    [Fact]
    public void Baked_pictures_keep_their_pixels_and_their_distance()
    {
        // Gives varied but repeatable sizes, from 3 to 92 wide and from 2 to 71 high. For i = 13,
        // that is 3 + 91 % 90 = 4 by 2 + 169 % 70 = 31.
        var sizes = Enumerable.Range(0, 60).Select(i => (Width: 3 + i * 7 % 90, Height: 2 + i * 13 % 70)).ToArray();
        // Each picture is filled with a red value of its own, i * 4 + 1. At i = 59 that is 237, so
        // it fits into a byte and no two pictures share a colour.
        var atlas = new Atlas("Test", sizes.Select((size, i) =>
            new Picture($"p{i}", size.Width, size.Height, canvas => canvas.Clear(new((byte)(i * 4 + 1), 0, 90)))
            {
                Density = 1,
                Overhang = 0,
            }));
        AtlasBaker.Bake(atlas, lobby: new HashSet<string> { "p4", "p17" }, folder);

        AtlasFile file;
        using (var json = File.OpenRead(Path.Combine(folder, "Test.atlas.json")))
            file = AtlasFile.Read(json);
        Assert.Equal(2, file.Pages.Length);
        // The two lobby pictures must have a page to themselves. Finding it through Pictures[4]
        // relies on the file keeping the pictures in the order they were given, as does the loop
        // below.
        Assert.Equal(["p4", "p17"], file.Pictures.Where(picture => picture.Page == file.Pictures[4].Page).Select(picture => picture.Name));
        var pages = file.Pages.Select(page => new uint[page.Width * page.Height]).ToArray();
        for (var i = 0; i < pages.Length; i++)
            Qoi.Decode(File.ReadAllBytes(Path.Combine(folder, file.Pages[i].File)), pages[i]);
        for (int i = 0; i < sizes.Length; i++)
        {
            var picture = file.Pictures[i];
            Assert.Equal(sizes[i], (picture.Width, picture.Height));
            // Red is the lowest byte, then green, blue and alpha: blue 90 is 0x5A, so picture 4
            // with red 17 must read 0xFF5A0011.
            uint color = 0xFF5A0000 | (uint)(i * 4 + 1);
            for (int y = -2; y < picture.Height + 2; y++) // half the gutter repeats the edge
                for (int x = -2; x < picture.Width + 2; x++)
                    Assert.Equal(color, pages[picture.Page][(picture.Y + y) * file.Pages[picture.Page].Width + picture.X + x]);
        }
    }
}

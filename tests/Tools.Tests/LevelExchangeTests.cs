/*
 * Tests the way of levels out of the project and back: Export writes them in a form to edit, one
 * file for each episode and level, and Import brings edits back into the text files. Every test
 * works on a temporary copy of the real levels, made and exported by the constructor. The texts
 * from before the export are kept, so a test can tell which levels an import touched.
 */
using Orbolo.Content;

namespace Orbolo.Tests;

public sealed class LevelExchangeTests : IDisposable
{
    readonly string project = Directory.CreateTempSubdirectory("orbolo-levels").FullName;
    readonly string[] before;

    /// <summary>A copy of the game's own levels.</summary>
    public LevelExchangeTests()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(root.FullName, "Orbolo.slnx")))
            root = root.Parent!;
        foreach (var folder in (string[])["content/levels/MASTER", "content/patterns", "content/data"])
        {
            Directory.CreateDirectory(Path.Combine(project, folder));
            foreach (var file in Directory.GetFiles(Path.Combine(root.FullName, folder)))
                File.Copy(file, Path.Combine(project, folder, Path.GetFileName(file)));
        }
        // Has to come before the export, so that the comparison also catches an export that alters
        // the level texts.
        before = Texts();
        Exchange.Export(force: false);
    }

    /// <summary>
    /// A new exchange for each use, so export and import share nothing but the files on disk.
    /// </summary>
    LevelExchange Exchange => new(project);

    string[] Texts() => [.. LevelFiles.LevelsIn(Path.Combine(project, "content/levels/MASTER")).Select(File.ReadAllText)];

    string Edited(int episode, int level) => Path.Combine(project, LevelFiles.PathOf("MASTER", episode, level));

    [Fact]
    public void Export_then_import_changes_no_byte_and_the_text_form_loses_nothing()
    {
        Assert.Equal(0, Exchange.Import());
        Assert.Equal(before, Texts());
        // Compares through JSON, which shows a level's content as one string and reveals any field
        // that the text form dropped.
        foreach (var level in before.Select(text => LevelText.Read(text, 1)))
            Assert.Equal(Json.Levels.Write(level), Json.Levels.Write(LevelText.Read(LevelText.Write(level), 1)));
    }

    [Fact]
    public void An_edited_level_keeps_its_comments_and_a_twenty_first_moves_the_later_ones_back()
    {
        var level = LevelFiles.Read(Edited(1, 1));
        level.levelType = 0b10010;
        level.levelTypeSub = 1;
        level.boardCondition.moveCount = 77;
        LevelFiles.Write(Edited(1, 1), level);
        // Changes the same object only after episode 1, level 1 has been written, so the author
        // appears in the added level 21 alone.
        level.author = "Vic";
        LevelFiles.Write(Edited(1, 21), level);
        // Without force, an export must refuse to run over edits that haven't been imported yet.
        Assert.Throws<ContentException>(() => Exchange.Export(force: false));

        Exchange.Import();
        var after = Texts();
        Assert.Equal(before[0].Split('\n')[0], after[0].Split('\n')[0]);
        Assert.StartsWith("author Vic", after[20]);
        Assert.Equal(Json.Levels.Write(level), Json.Levels.Write(LevelText.Read(after[20], 1)));
        // The new level sits at index 20. Old levels 2 to 20 keep their places at indices 1 to 19,
        // and everything from the old index 20 on is found one further back, with its text
        // unchanged.
        Assert.Equal(before[1..], after[1..20].Concat(after[21..]));
    }

    [Fact]
    public void A_damaged_file_stops_the_import_before_anything_is_written()
    {
        File.Delete(Edited(1, 1));
        // The broken file belongs to a later episode than the missing one, so an import that wrote
        // as it read could already have touched episode 1 before failing.
        File.WriteAllText(Edited(2, 1), "{");
        Assert.Throws<ContentException>(() => Exchange.Import());
        Assert.Equal(before, Texts());
    }

    public void Dispose() => Directory.Delete(project, recursive: true);
}

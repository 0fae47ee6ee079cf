/*
 * Checks how assets are loaded from files, kept, released and listed, and how the catalogue
 * reports failure. The constructor registers a loader that turns .txt files below "notes" into
 * Note objects, and Put writes the files that a test needs. Loads that finish later need frames to
 * go by, so those tests call Settle before they look at a result.
 */
namespace Orbolo.Tests;

public sealed class AssetTests : EngineTest
{
    sealed record Note(string Path, string Text);

    /// <summary>
    /// Throws on an empty file, which gives the tests an asset that exists but cannot be read.
    /// </summary>
    public AssetTests() => Assets.AddFiles("notes", ".txt", (path, bytes) =>
        new Note(path, bytes.Length == 0 ? throw new InvalidDataException("It is empty.") : System.Text.Encoding.UTF8.GetString(bytes)));

    void Put(string path, string text)
    {
        var full = Path.Combine(Folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text);
    }

    [Fact]
    public void An_asset_is_read_once_and_again_after_its_release()
    {
        Put("notes/a.txt", "one");
        var first = Assets.Load<Note>("a");
        // The file changes while the asset is held, so the same object shows that it was not read
        // again; after the release the new text shows that it was.
        Put("notes/a.txt", "two");
        Assert.Same(first, Assets.Load<Note>("a"));
        Assets.Release<Note>("a");
        Assert.Equal("two", Assets.Load<Note>("a")!.Text);
    }

    [Fact]
    public void Calls_that_overlap_get_one_object()
    {
        Put("notes/a.txt", "one");
        var first = Assets.LoadAsync<Note>("a");
        var second = Assets.LoadAsync<Note>("a");
        // A direct load between the two others must hand out the object that they end up with too.
        var meanwhile = Assets.Load<Note>("a");
        Settle(first, second);
        Assert.Same(meanwhile, first.Result);
        Assert.Same(meanwhile, second.Result);
    }

    /// <summary>
    /// "../secret" does exist as a file next to the folder, so null there means that the path was
    /// not followed. Of the three, only the damaged file is expected to report a failure.
    /// </summary>
    [Theory]
    [InlineData("missing", null)]
    [InlineData("../secret", null)]
    [InlineData("broken", "broken.txt is damaged: It is empty.")]
    public void What_cannot_be_loaded_is_null(string path, string? failure)
    {
        Put("notes/broken.txt", "");
        Put("secret.txt", "not among the notes");
        Assert.Null(Assets.Load<Note>(path));
        if (failure is not null)
            ExpectFailure(failure);
    }

    [Fact]
    public void A_folder_lists_what_is_in_it_and_below()
    {
        // Written out of order, so that the sorted list below is not just the order of creation.
        foreach (var name in (string[])["b/2", "b/1", "b/c/3", "a"])
            Put($"notes/{name}.txt", name);
        Assert.Equal(["b/1", "b/2", "b/c/3"], Assets.LoadFolder<Note>("b").Select(note => note.Path));
    }

    [Fact]
    public void The_catalogue_answers_with_a_status_and_never_throws()
    {
        Put("catalogue/Levels/1.bytes", "abc");
        var good = AssetCatalogue.Load("Levels/1.bytes");
        var bad = AssetCatalogue.Load("Levels/2.bytes");
        var outside = AssetCatalogue.Load("../notes/a.txt");
        var odd = AssetCatalogue.Load("\0");
        // Settle demands that the tasks succeed, for failed loads too: a failure shows in Status
        // and Error, not as a faulted task.
        Settle(good.Done, bad.Done, outside.Done, odd.Done);
        Assert.Equal((AssetStatus.Succeeded, AssetStatus.Failed, AssetStatus.Failed, AssetStatus.Failed),
            (good.Status, bad.Status, outside.Status, odd.Status));
        Assert.Equal("abc"u8.ToArray(), good.Result);
        Assert.Contains("Levels/2.bytes", bad.Error!.Message);
        good.Release();
        Assert.Null(good.Result);
    }

    /// <summary>
    /// Runs frames until the tasks are done, with a short sleep to let other threads work. The
    /// limit on rounds turns a load that never ends into a failed assertion instead of a test that
    /// hangs.
    /// </summary>
    void Settle(params Task[] tasks)
    {
        for (var i = 0; i < 2000 && !tasks.All(task => task.IsCompleted); i++)
        {
            Frame();
            Thread.Sleep(1);
        }
        Assert.All(tasks, task => Assert.True(task.IsCompletedSuccessfully));
    }
}

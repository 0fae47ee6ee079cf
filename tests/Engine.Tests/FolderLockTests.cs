/*
 * Checks that the lock on a data folder lets in one copy at a time, and that a copy which has to
 * wait reads the preferences only once it holds the lock.
 */
namespace Orbolo.Tests;

public class FolderLockTests
{
    [Fact]
    public async Task A_second_copy_waits_for_one_that_is_closing_and_not_for_one_that_stays()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var first = FolderLock.Take(folder)!;
        Assert.Throws<IOException>(() => FolderLock.Take(folder, patienceMs: 0));

        var second = Task.Run(() => FolderLock.Take(folder, patienceMs: 60_000), TestContext.Current.CancellationToken);
        first.Dispose();
        using var taken = await second;
        Assert.NotNull(taken);
        Assert.Throws<IOException>(() => FolderLock.Take(folder, patienceMs: 0));
    }

    [Fact]
    public void A_copy_that_starts_while_another_closes_reads_what_that_one_saves_last()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        GameLoop.Begin(new() { DataFolder = folder });
        Preferences.SetInt("level", 2);
        Preferences.SaveNow();
        var file = Path.Combine(folder, "preferences");
        File.Move(file, file + ".late");

        var closing = FolderLock.Take(folder)!;
        var start = Task.Run(() => GameLoop.Begin(new() { DataFolder = folder, IsOnlyCopy = true }));
        // Gives a Begin that didn't wait the time to read the folder while the file is away; it
        // would find no level. The file is back before the lock goes, as with a copy that saves
        // last.
        Thread.Sleep(300);
        File.Move(file + ".late", file);
        closing.Dispose();
        start.Wait();
        Assert.Equal(2, Preferences.GetInt("level"));
    }
}

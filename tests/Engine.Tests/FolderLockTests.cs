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
}

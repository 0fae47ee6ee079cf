/*
 * Puts the saved game through restarts, broken writes, changed accounts and repeated crashes,
 * using real files. Save begins a session and writes a snapshot out; Restart then stands for a new
 * start of the game, and CanRestore goes through both steps of a restore: peeking at the target
 * and checking it against the level. The session manager is static, so its state carries on
 * between the calls within a test. Two tests use a store of their own to look at order and failure
 * on disk.
 */
using ZelqPlatform.Trovane;
using static Orbolo.PlaySessionRestore.SnapshotRejectReason;

namespace Orbolo.Tests;

/// <summary>Files on a real disk, where games are killed and accounts change.</summary>
public class SnapshotStoreTests : GameTest
{
    static readonly Data.Level level = TestLevel.Record("R G B", moves: 12);

    static PlaySessionSnapshot Snapshot()
    {
        var snapshot = new PlaySessionSnapshot { levelNumber = level.levelNumber, remainCount = 5 };
        // Marks the snapshot with the traits of its level, by which a changed level is recognised
        // later.
        snapshot.DescribeLevel(level);
        return snapshot;
    }

    static PlaySessionSnapshotStore Store => PlaySessionRestoreManager.Store;
    static string Temp => Store.FilePath + ".tmp";

    /// <summary>
    /// The flush is needed because saving alone may leave the write to the background, while the
    /// tests look at the file right away.
    /// </summary>
    static void Save(PlaySessionLifecycle lifecycle = PlaySessionLifecycle.InProgress)
    {
        PlaySessionRestoreManager.BeginSession();
        Assert.True(PlaySessionRestoreManager.Save(Snapshot(), lifecycle) && PlaySessionRestoreManager.FlushLastSaved());
    }

    /// <summary>
    /// The order matters: the target is peeked at first, and only then is it checked against the
    /// level.
    /// </summary>
    static bool CanRestore() =>
        PlaySessionRestoreManager.TryPeekTarget(out _, out _) && PlaySessionRestoreManager.TryLoadValidated(level, out _);

    [Fact]
    public void A_saved_level_is_there_after_a_restart()
    {
        Save();
        Restart();
        Assert.True(PlaySessionRestoreManager.TryPeekTarget(out var number, out var mode));
        Assert.Equal((level.levelNumber, 0), (number, mode));
        Assert.True(PlaySessionRestoreManager.TryLoadValidated(level, out var snapshot));
        // 5 is the snapshot's own number of moves, not the 12 of the level, and the first save of
        // a session has revision 1.
        Assert.Equal((5, 1), (snapshot!.remainCount, snapshot.revision));
        // Ending the session takes the save away, so the next start finds nothing to restore.
        PlaySessionRestoreManager.EndSession();
        Restart();
        Assert.False(CanRestore());
    }

    [Fact]
    public void A_game_that_is_killed_while_it_writes_finds_the_file_before()
    {
        Save();
        var whole = File.ReadAllBytes(Store.FilePath);
        // 50 bytes are less than the header alone. The whole file beside it must win.
        File.WriteAllBytes(Temp, whole[..50]);
        Restart();
        Assert.True(CanRestore());

        // Killed between taking the old file away and putting the new one there.
        File.Move(Store.FilePath, Temp, overwrite: true);
        // Here the temporary file is whole and the only one, so it is used, and it doesn't stay
        // behind under its old name.
        Assert.True(CanRestore());
        Assert.False(File.Exists(Temp));

        // The very first file, cut short: the game starts as if there were none.
        File.Delete(Store.FilePath);
        File.WriteAllBytes(Temp, whole[..^3]);
        Assert.False(CanRestore());
        // Neither the broken file nor an empty successor may be left for the next start.
        Assert.False(File.Exists(Store.FilePath) || File.Exists(Temp));
    }

    /// <summary>
    /// A save that can't fit any more is deleted. If the level merely fails to load, nothing is
    /// proved against the save, so the file stays.
    /// </summary>
    [Theory]
    [InlineData("another account", false)]
    [InlineData("another level", false)]
    [InlineData("a level that has ended", false)]
    [InlineData("a level that can't be loaded", true)]
    public void What_does_not_fit_is_not_restored(string now, bool isKept)
    {
        // Set before saving, so that the snapshot belongs to this account.
        TrovaneHelper.Info = new() { userId = "me", password = "secret" };
        Save(now == "a level that has ended" ? PlaySessionLifecycle.Completed : PlaySessionLifecycle.InProgress);
        if (now == "another account")
            TrovaneHelper.Info = new() { userId = "somebody", password = "secret" };
        var fresh = now switch { "another level" => TestLevel.Record("R G", moves: 12), "a level that can't be loaded" => null, _ =>
            level };
        // Either step may refuse, depending on the case; what counts is that they don't both
        // succeed.
        Assert.False(PlaySessionRestoreManager.TryPeekTarget(out _, out _) && PlaySessionRestoreManager.TryLoadValidated(fresh, out _));
        Assert.Equal(isKept, Store.Exists());
    }

    [Fact]
    public void A_level_begun_before_the_first_login_goes_on_after_it()
    {
        // Saved without an account. Such a save fits the account that logs in later, unlike one
        // that already belongs to somebody else.
        Save();
        TrovaneHelper.Info = new() { userId = "me", password = "secret" };
        Assert.True(CanRestore());
    }

    [Fact]
    public void A_snapshot_that_ends_the_game_twice_is_dropped_at_the_third_start()
    {
        Save();
        for (var start = 0; start < 2; start++)
        {
            Assert.True(CanRestore());
            // Noted before the restart, as in a game that dies while it restores. The count is
            // kept in the preferences and so outlives the restart; after two such attempts both
            // the file and the count are gone.
            PlaySessionRestoreManager.NoteRestoreAttempt(PlaySessionRestoreManager.PendingSnapshot!.sessionId);
            Restart();
        }
        Assert.False(CanRestore());
        Assert.False(Store.Exists() || Preferences.Has(PlaySessionRestoreManager.AttemptCountKey));
    }

    [Fact]
    public void An_older_save_never_replaces_a_newer_one_and_a_delete_takes_back_what_waits()
    {
        var store = new PlaySessionSnapshotStore(Path.Combine(Folder, "store"));
        // The older write also reports success, though it leaves the newer content in place.
        Assert.True(store.Write([2], 2) && store.Write([1], 1));
        Assert.True(store.TryRead(out var payload, out _) && payload is [2]);
        // Queues 197 writes, so that some are likely to be still waiting when the delete comes.
        for (var revision = 3; revision < 200; revision++)
            store.WriteLater([(byte)revision], revision);
        store.Delete();
        // Gives a late write the time to show itself.
        Thread.Sleep(50);
        Assert.False(store.Exists());

        // Revision 1 is accepted again: a delete also forgets which revision was the newest. The
        // write happens in the background, hence the wait of up to five seconds.
        store.WriteLater([7], 1);
        Assert.True(SpinWait.SpinUntil(store.Exists, 5000));
    }

    [Fact]
    public void A_level_without_moves_is_kept_only_for_its_continue()
    {
        PlaySessionRestoreManager.BeginSession();
        var snapshot = Snapshot();
        snapshot.remainCount = 0;
        // With no moves left there is nothing to go on with in a running level, but a failed one
        // may still be continued.
        Assert.False(PlaySessionRestoreManager.Save(snapshot, PlaySessionLifecycle.InProgress));
        Assert.True(PlaySessionRestoreManager.Save(snapshot, PlaySessionLifecycle.FailPending));
        PlaySessionRestoreManager.EndSession();
    }

    [Fact]
    public void A_folder_that_cannot_be_written_costs_only_the_save()
    {
        // A file where the folder should be makes the write fail.
        File.WriteAllText(Path.Combine(Folder, "file"), "");
        var store = new PlaySessionSnapshotStore(Path.Combine(Folder, "file"));
        Assert.False(store.Write([1], 1));
        ExpectFailure("");
        Assert.False(store.TryRead(out _, out var reason));
        Assert.Equal(NoFile, reason);
    }
}

namespace Orbolo.PlaySessionRestore;

// The wallet is saved at once, the level when its turn has ended. What the player uses is noted in one step with the wallet, and when the
// game ends before the level is kept with it, the next start gives it back.
partial class PlaySessionRestoreManager
{
    /// <summary>Takes something for the level from the wallet. False when there is none.</summary>
    public static bool Spend(string item, int count = 1)
    {
        using var step = Preferences.Together();
        if (!Wallet.Use(item, count))
            return false;
        Wallet.Save();
        Note(item, count);
        return true;
    }

    public static void Note(string what, int count = 1)
    {
        if (!HasActiveSession)
            return;
        var notes = LevelNotes.Load();
        notes.SessionId = sessionId;
        notes.Notes.RemoveAll(static note => note.IsTaken && note.Since < Store.LastWrittenRevision);
        notes.Notes.Add(new() { What = what, Count = count, Since = IsNextSaveOlder ? revision + 1 : revision });
        notes.Save();
    }

    /// <summary>A present for the next try. If the game ends before its first shot, it comes to the wallet.</summary>
    public static void NotePresent(string item)
    {
        var notes = LevelNotes.Load();
        notes.SessionId = sessionId;
        notes.Notes.Add(new() { What = item, Count = 1, Since = revision, IsPresent = true });
        notes.Save();
    }

    public static int CountNoted(string what) => LevelNotes.Load().Notes.Where(note => note.What == what).Sum(static note => note.Count);

    /// <summary>At the start of the game, while the file of the last level is still there.</summary>
    public static void SettleNotes()
    {
        if (!Preferences.Has(LevelNotes.Key))
            return;
        using var step = Preferences.Together();
        var notes = LevelNotes.Load();
        var kept = GetKeptRevision(notes.SessionId);
        foreach (var note in notes.Notes)
            if (note.IsTaken && note.Since >= kept)
                GiveBack(note);
        Wallet.Save();

        notes.Notes.RemoveAll(note => note.IsTaken || note.Since >= kept);
        notes.Notes.ForEach(static note => note.Since = 0);
        if (notes.Notes.Count > 0)
            notes.Save();
        else
            LevelNotes.Forget();
    }

    /// <summary>A level that was taken up is in the file of its last session until it is kept anew.</summary>
    [NonTryCatchable]
    static int GetKeptRevision(long session) =>
        !Store.TryRead(out var payload, out _) || !PlaySessionSnapshotCodec.TryReadHeader(payload, out var header, out _) ? 0
        : header.sessionId == session ? header.revision
        : 1;

    [NonTryCatchable]
    static void GiveBack(LevelNote taken)
    {
        if (taken.What == LevelNote.FirstSuperBeam)
            SuperBoosterManager.Instance.ForgetFirstActivate();
        else if (taken.What == LevelNote.QuestBooster)
            DailyQuestManager.TakeBack(DailyQuestType.UseBooster, taken.Count);
        else if (Wallet.Get(taken.What) is not null) // an earlier version may have noted what nobody knows any more
            Wallet.Gain(taken.What, taken.Count, taken.IsPresent ? LevelNote.Present : LevelNote.Returned);
    }
}

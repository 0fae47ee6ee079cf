/*
 * Keeps the queue of unopened badge packs in the player's record. Enqueue adds packs, and Grant
 * and SweepWallet also save them; openReserved and ConsumeWithoutPresentation take a pack out,
 * open it, and put it back if that fails. Packs are told apart by object, not by content, both in
 * the queue and in the set of reserved ones, which lives only in memory. A reload replaces the
 * record and its packs, so code that holds either compares it with CollectionManager.Data first or
 * finds that it no longer matches.
 */
namespace Orbolo;

/// <summary>
/// Packs aren't opened where they are won. They wait in the player's record, and leave it in the same save that puts their
/// badges into the album.
/// </summary>
public static partial class CollectionPackInbox
{
    public const string DefaultPlace = "reward", SweepWhere = "collection_sweep";

    /// <summary>Promised to a presentation that runs.</summary>
    static readonly HashSet<CollectionPendingPack> reservedPacks = [];

    /// <summary>Saves nothing.</summary>
    public static bool Enqueue(CollectionUserData? data, string? itemId, int count, string? place)
    {
        if (data is null || count < 1 || !CollectionPackItem.TryParse(itemId, out var grade))
            return false;
        // Each pack gets an object of its own, so that one can be reserved or removed without
        // touching its equals.
        for (var i = 0; i < count; i++)
            (data.pendingPackQueue ??= []).Add(new() { grade = (int)grade, place = place ?? "" });
        return true;
    }

    /// <summary>The packs that the grant puts into the queue; null without an album.</summary>
    public static IReadOnlyList<CollectionPendingPack>? PacksOf(Action grant)
    {
        var album = CollectionManager.Data;
        // Remembers the pack objects that were there before, so packs of the same grade and place
        // can still be told from new ones.
        var waitingBefore = album?.pendingPackQueue.ToHashSet();
        grant();
        if (album is null)
            return null;
        // If the grant caused a reload, all objects are new and the comparison would report old
        // packs too, so the list is empty instead.
        return album == CollectionManager.Data ? album.pendingPackQueue.FindAll(pack => !waitingBefore!.Contains(pack)) : [];
    }

    [FailureValue(0)]
    public static int PendingCount(CollectionUserData? data) => data?.pendingPackQueue?.Count ?? 0;

    public static bool TryPeekLowest(CollectionUserData? data, out CollectionPackGrade grade) => TryPeekLowest(data, out grade, out _);

    public static bool TryPeekLowest(CollectionUserData? data, out CollectionPackGrade grade, out string place)
    {
        // Of several packs with the lowest grade the first in the queue is taken: grades 3, 1, 1
        // give the second entry. With no pack the grade is 0, which is also a possible grade
        // value, so rely on the return value.
        var lowest = data?.pendingPackQueue?.MinBy(static pack => pack.grade);
        grade = (CollectionPackGrade)(lowest?.grade ?? 0);
        place = lowest?.place ?? "";
        return lowest is not null;
    }

    public static bool Remove(CollectionUserData? data, CollectionPackGrade grade, string? place = null) =>
        Matching(data, grade, place).FirstOrDefault() is { } pack && data!.pendingPackQueue.Remove(pack);

    /// <summary>The pack stays in the queue, but nobody else gets it.</summary>
    public static CollectionPendingPack? Reserve(CollectionUserData? data, CollectionPackGrade grade, string? place = null) =>
        Matching(data, grade, place).FirstOrDefault(reservedPacks.Add);

    /// <summary>Puts a pack that was taken out back at the head, unless the record has been reloaded since.</summary>
    public static void Release(CollectionUserData data, CollectionPendingPack? pack)
    {
        // The removal was never saved, so a record loaded since then still holds the pack, and
        // inserting it would make two.
        if (pack is not null && data == CollectionManager.Data)
            (data.pendingPackQueue ??= []).Insert(0, pack);
    }

    /// <summary>
    /// An empty text counts as missing, which covers packs from the older list.
    /// </summary>
    public static string Place(string? queued, string? fallback) =>
        !string.IsNullOrEmpty(queued) ? queued : !string.IsNullOrEmpty(fallback) ? fallback : DefaultPlace;

    /// <summary>Queues and saves the packs; they open when the lobby is free.</summary>
    public static bool Grant(string? itemId, int count, string place)
    {
        if (!Enqueue(CollectionManager.Data, itemId, count, place))
            return false;
        if (!CollectionManager.SaveOrReload())
        {
            DebugWrapper.LogError($"CollectionPackInbox::배지팩 저장 실패 item={itemId} count={count} place={place}");
            return false;
        }
        // Not awaited: true means that the packs are queued and saved, not that they have been
        // opened.
        OpenPendingAfterExposureFlowAsync(place).Forget();
        return true;
    }

    /// <summary>Moves packs that have reached the wallet as plain items into the queue.</summary>
    [FailureValue(0)]
    public static int SweepWallet()
    {
        if (!CollectionRewardGate.IsPackUsable())
            return 0;
        using var _ = Preferences.Together();
        List<RewardInfo> taken = [];
        // Take notes each withdrawal, so that it can be undone below if the album can't be saved.
        var moved = SweepWallet(CollectionManager.Data, static itemId => Wallet.GetItemCount(itemId), Take);
        if (moved == 0)
            return 0;
        var isSaved = CollectionManager.SaveOrReload();
        // The packs didn't reach the saved queue, so the same counts go back to the wallet.
        if (!isSaved)
            taken.ForEach(static packs => Wallet.Gain(packs.ItemId, packs.Count, SweepWhere));
        // Saved only now, when it is settled whether the packs stay out of the wallet or return to
        // it.
        Wallet.Save(false);
        if (isSaved)
            ZelqLogger.Log($"CollectionPackInbox.SweepWallet moved={moved}");
        else
            DebugWrapper.LogError($"CollectionPackInbox::지갑 배지팩 회수 저장 실패 moved={moved}");
        return isSaved ? moved : 0;

        bool Take(string itemId, int count)
        {
            if (!Wallet.Use(itemId, count, SweepWhere))
                return false;
            taken.Add(new(itemId, count));
            return true;
        }
    }

    /// <summary>
    /// For each grade the items are taken first and queued only if that worked, so no pack exists
    /// twice. Three packs of one grade and two of another give 5.
    /// </summary>
    [NonTryCatchable]
    internal static int SweepWallet(CollectionUserData data, Func<string, int> countOf, Func<string, int, bool> take)
    {
        var moved = 0;
        foreach (var itemId in Enum.GetValues<CollectionPackGrade>().Select(CollectionPackItem.ItemIdOf))
            if (countOf(itemId) is > 0 and var count && take(itemId, count) && Enqueue(data, itemId, count, SweepWhere))
                moved += count;
        return moved;
    }

    [NonTryCatchable]
    internal static CollectionPackOutcome openReserved(
        CollectionUserData data, CollectionPendingPack pack, Func<CollectionPackOutcome> open)
    {
        CollectionPackOutcome outcome = default;
        // The order matters. A reloaded record is refused first, and removing the reservation
        // means that a second call for the same pack opens nothing. The pack leaves the queue
        // before the opening, so that the save inside it stores the removal together with the
        // badges.
        if (data == CollectionManager.Data && reservedPacks.Remove(pack) && data.pendingPackQueue.Remove(pack))
            OpenOrRelease(data, pack, () => (outcome = open()).Success);
        return outcome;
    }

    /// <summary>Opens up to so many of these packs, as far as they are still queued.</summary>
    [NonTryCatchable]
    public static int ConsumeWithoutPresentation(
        CollectionPackGrade grade, int count, IReadOnlyList<CollectionPendingPack?> packs, Func<CollectionPackGrade, string, bool> open)
    {
        var opened = 0;
        // The condition is checked before each pack, so with a count of 2 and five packs it stops
        // after two openings; skipped packs don't count. The copy protects the loop from changes
        // to the list.
        foreach (var pack in packs.ToArray().TakeWhile(_ => opened < count))
        {
            // Read anew for each pack, because an opening can replace the record.
            var data = CollectionManager.Data;
            // A null entry fails the comparison and is skipped before Remove. So is a pack that
            // has left the queue.
            if (pack?.grade != (int)grade || !data.pendingPackQueue.Remove(pack))
                continue;
            if (!OpenOrRelease(data, pack, () => open(grade, Place(pack.place, null))))
                break;
            opened++;
        }
        return opened;
    }

    [NonTryCatchable]
    static bool OpenOrRelease(CollectionUserData data, CollectionPendingPack pack, Func<bool> open)
    {
        var isOpened = false;
        try
        {
            // The result is noted on the way out, so the finally block can tell success from both
            // a refusal and an exception, and put the pack back in either case.
            return isOpened = open();
        }
        finally
        {
            if (!isOpened)
                Release(data, pack);
        }
    }

    /// <summary>
    /// Without a place any pack of the grade matches; an empty place matches only an empty one. The
    /// query is lazy, and Reserve relies on that: it passes the set's Add as the test, so the walk
    /// stops at the first pack not yet reserved and reserves only that one.
    /// </summary>
    [NonTryCatchable]
    static IEnumerable<CollectionPendingPack> Matching(CollectionUserData? data, CollectionPackGrade grade, string? place) =>
        data?.pendingPackQueue?.Where(pack => pack.grade == (int)grade && (place is null || pack.place == place)) ?? [];
}

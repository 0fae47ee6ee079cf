/*
 * Opens a badge pack into the album and records the result. Apply draws the badges and works them
 * into the records it is given; Open does this on the live records, saves them, and only then
 * writes logs and marks the gains. The start pack sets its flags first and goes through Open, so
 * that flags and badges are stored by the same save.
 */
namespace Orbolo;

/// <param name="ProgressChanged">The pack held a new badge.</param>
public readonly record struct CollectionPackOutcome(bool Success, CollectionGainResult Gain, bool ProgressChanged);

/// <summary>Opens one pack into the album.</summary>
public static class CollectionPackFlow
{
    /// <summary>Saves nothing.</summary>
    [NonTryCatchable]
    public static CollectionPackOutcome Apply(
        CollectionUserData data, CollectionProfileData? profile, CollectionTable table, CollectionPackGrade grade, ICollectionRandom random)
    {
        var (badges, missStreak) = CollectionPackOpener.Open(table, grade, data.ToOwnedCounts(), data.deluxeMissStreak, random);
        // Counted before the badges are added, so the comparison below tells whether the album has
        // grown.
        var kindsBefore = data.CollectedKinds;
        var gain = CollectionProgress.Apply(data, table, badges);
        data.deluxeMissStreak = missStreak;
        profile?.AddCompletedSets(gain.CompletedSets.Length);
        return new(true, gain, data.CollectedKinds > kindsBefore);
    }

    [FailureValue(Neutral.Zero)]
    public static CollectionPackOutcome Open(CollectionPackGrade grade, string place, ICollectionRandom? random = null)
    {
        CollectionPackOutcome outcome;
        try
        {
            outcome = Apply(
                CollectionManager.Data, CollectionManager.Profile, CollectionManager.Table, grade, random ?? new CollectionRandom());
        }
        catch
        {
            // Apply works on the live record itself, so an error midway could leave it half
            // changed. Reloading drops that state before the error goes on.
            CollectionManager.Reload();
            throw;
        }
        // A failed save gives the default outcome, whose Success is false, and nothing is logged.
        if (!CollectionManager.SaveOrReload())
            return default;
        WriteLogs(CollectionManager.Data, place, grade, outcome);
        CollectionBadgeMark.MarkGains(outcome.Gain);
        return outcome;
    }

    public static void WriteLogs(CollectionUserData data, string place, CollectionPackGrade grade, CollectionPackOutcome outcome)
    {
        CollectionLog.SendPack(data, place, grade);
        CollectionLog.SendGain(data, outcome.Gain, outcome.ProgressChanged);
    }
}

/// <summary>The pack with which each round begins.</summary>
public static class CollectionStartPack
{
    public const string Place = "collection_start";

    public static bool IsPending(CollectionUserData? data) => data is { startPackPending: true };

    public static bool TryOpen(ICollectionRandom random, out CollectionPackOutcome outcome)
    {
        outcome = default;
        var data = CollectionManager.Data;
        if (!IsPending(data))
            return false;
        // Read before the flag is set below, or no join would ever be logged.
        var isFirstJoin = !data.joinLogged;
        data.startPackPending = false;
        data.joinLogged = true;
        // Without a start grade only the flags are saved. The join can still be logged, but the
        // method returns false because no pack was opened.
        var isSaved = CollectionLiveOps.StartPackGrade is { } grade
            ? (outcome = CollectionPackFlow.Open(grade, Place, random)).Success
            : CollectionManager.SaveOrReload();
        if (isSaved && isFirstJoin)
            CollectionLog.SendJoin(data, forced: false);
        return outcome.Success;
    }
}

/*
 * Converts the player's event record to a compact form for storage and back. FromUserData packs
 * the flags into one number and each slot into a row through Write; ToUserData reverses this
 * through Read and then validates the result. The flag and field constants are the contract
 * between the two directions, so a stored value keeps its meaning only while its number stays the
 * same.
 */
namespace Orbolo.AncientPulse;

/// <summary>The record as the cloud keeps it: its flags as bits, each slot as a row of numbers.</summary>
public sealed class AncientPulseCompactData
{
    /// <summary>
    /// Each flag is its own power of two, so they add up without clashing. Tutorial done and join
    /// logged give 1 + 4 = 5, and 5 &amp; 4 is not zero, so the join flag reads back as set.
    /// </summary>
    public const int FlagTutorialDone = 1, FlagStartTokenGranted = 2, FlagJoinLogged = 4, FlagResultSeen = 8;
    public const int FlagStartPopupShown = 16, FlagGrandPrizeClaimed = 32, FlagFrameClaimed = 64;

    /// <summary>
    /// Must stay one above the highest field position, or Write would run past its row. A new field
    /// takes position 12 and raises this to 13.
    /// </summary>
    public const int SlotFieldCount = 12;
    /// <summary>
    /// These positions are saved with the data. Renumbering one would make stored rows read back
    /// into the wrong fields.
    /// </summary>
    public const int FieldClaimedMask = 0, FieldMyEP = 1, FieldSeed = 2, FieldCreatedTicks = 3, FieldFollowEP = 4, FieldLastSyncTicks = 5;
    public const int FieldSyncCount = 6, FieldLastSeenEP = 7, FieldReportedMask = 8;
    public const int FieldFollowBase = 9, FieldFollowPending = 10, FieldFollowCarry = 11;

    const int Version = 1;

    // Version, tier, flags; the others are named as in the season's own JSON.
    public int v, tr, f;
    public long et;
    public string? fr;
    public LiveOpsRewardConfig.SavedRewards? lr;
    public LiveOpsGoalConfig.SavedGoals? lg;
    public long st;
    /// <summary>
    /// The array and each row may be null in stored data; ToUserData treats a null array as no
    /// slots and a null row as an empty one.
    /// </summary>
    public long[]?[]? sl;
    public int us;

    public static AncientPulseCompactData FromUserData(AncientPulseUserData? data)
    {
        data ??= new();
        var season = data.Season ?? new();
        // Writes exactly Define.SlotCount rows. A missing slot becomes a default one, and slots
        // beyond that count are left out.
        return new()
        {
            v = Version,
            tr = data.SeasonTier,
            f = Bit(data.isTutorialDone, FlagTutorialDone) | Bit(data.isStartTokenGranted, FlagStartTokenGranted)
                | Bit(data.isJoinLogged, FlagJoinLogged) | Bit(data.isResultSeen, FlagResultSeen)
                | Bit(data.isStartPopupShown, FlagStartPopupShown) | Bit(data.isGrandPrizeClaimed, FlagGrandPrizeClaimed)
                | Bit(data.isFrameClaimed, FlagFrameClaimed),
            et = season.EndTimeTicks,
            fr = season.FrameItemId,
            lr = season.LiveOpsRewards,
            lg = season.LiveOpsGoals,
            st = season.StartTimeTicks,
            sl = [.. Enumerable.Range(0, Define.SlotCount).Select(index => Write(season.SlotData?.ElementAtOrDefault(index) ?? new()))],
            us = season.UserSeed,
        };

        static int Bit(bool isSet, int flag) => isSet ? flag : 0;
    }

    public AncientPulseUserData ToUserData()
    {
        var data = new AncientPulseUserData
        {
            SeasonTier = tr,
            isTutorialDone = Has(FlagTutorialDone),
            isStartTokenGranted = Has(FlagStartTokenGranted),
            isJoinLogged = Has(FlagJoinLogged),
            isResultSeen = Has(FlagResultSeen),
            isStartPopupShown = Has(FlagStartPopupShown),
            isGrandPrizeClaimed = Has(FlagGrandPrizeClaimed),
            isFrameClaimed = Has(FlagFrameClaimed),
            Season = new()
            {
                FrameItemId = fr,
                StartTimeTicks = st,
                EndTimeTicks = et,
                LiveOpsRewards = lr,
                LiveOpsGoals = lg,
                UserSeed = us,
                SlotData = [.. (sl ?? []).Select(static row => Read(row ?? []))],
            },
        };
        // Runs last so that it sees the whole record. The code above adds no missing slots and
        // checks no ranges.
        data.Validate();
        return data;

        bool Has(int flag) => (f & flag) != 0;
    }

    static long[] Write(SlotData slot)
    {
        var row = new long[SlotFieldCount];
        row[FieldClaimedMask] = slot.ClaimedStepMask;
        // Read puts this number back into MySlotData.ContributionPoint.
        row[FieldMyEP] = slot.MyEP;
        row[FieldSeed] = slot.Dummy.Seed;
        row[FieldCreatedTicks] = slot.Dummy.CreatedTimeUtcTicks;
        row[FieldFollowEP] = slot.Progress.DummyFollowEP;
        row[FieldLastSyncTicks] = slot.Progress.LastFollowSyncUtcTicks;
        row[FieldSyncCount] = slot.Progress.FollowSyncCount;
        row[FieldLastSeenEP] = slot.Progress.LastSeenDummyEP;
        row[FieldReportedMask] = slot.ReportedStepMask;
        row[FieldFollowBase] = slot.Progress.FollowBaseEP;
        row[FieldFollowPending] = slot.Progress.FollowPendingEP;
        row[FieldFollowCarry] = slot.Progress.FollowCarryEP;
        return row;
    }

    /// <summary>
    /// Rows may be shorter than SlotFieldCount, since a missing position reads as zero. A row of 9
    /// numbers gives zero for the three follow fields at 9 to 11.
    /// </summary>
    static SlotData Read(long[] row)
    {
        return new()
        {
            ClaimedStepMask = Int(FieldClaimedMask),
            ReportedStepMask = Int(FieldReportedMask),
            MySlotData = new() { ContributionPoint = Int(FieldMyEP) },
            Dummy = new() { Seed = Int(FieldSeed), CreatedTimeUtcTicks = row.ElementAtOrDefault(FieldCreatedTicks) },
            Progress = new()
            {
                DummyFollowEP = Int(FieldFollowEP),
                LastFollowSyncUtcTicks = row.ElementAtOrDefault(FieldLastSyncTicks),
                FollowSyncCount = Int(FieldSyncCount),
                LastSeenDummyEP = Int(FieldLastSeenEP),
                FollowBaseEP = Int(FieldFollowBase),
                FollowPendingEP = Int(FieldFollowPending),
                FollowCarryEP = Int(FieldFollowCarry),
            },
        };

        // For the small numbers only. The two tick values are read as long above, because
        // present-day ticks don't fit in an int.
        int Int(int position) => (int)row.ElementAtOrDefault(position);
    }
}

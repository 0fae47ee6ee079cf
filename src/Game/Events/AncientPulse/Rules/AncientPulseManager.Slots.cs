namespace Orbolo.AncientPulse;

// The slots and their partners.
public sealed partial class AncientPulseManager
{
    /// <summary>The latest time for which the partners' points were counted in this season.</summary>
    const string PartnersCountedKey = "AncientPulsePartnersCounted";

    public SlotData? GetSlot(int slotIndex) => Season.SlotData.ElementAtOrDefault(slotIndex);

    public void LoadSeasonData()
    {
        UserData.Validate();
        RefreshDummies(applyUpdate: true);
    }

    /// <param name="applyUpdate">The partners play on; otherwise only their points are counted anew.</param>
    public void RefreshDummies(bool applyUpdate, DateTime? nowUtcOverride = null)
    {
        var end = SeasonEndUtc;
        var now = nowUtcOverride ?? TimeHelper.NowUtc;

        // Their own points aren't saved: a clock that is set back while the game is closed must not lower them.
        var counted = AncientPulseSeason.UtcOf(PlayerPrefsHelper.GetLong(PartnersCountedKey, 0));
        if (now > counted && counted < end && Season.MatchedSlotCount > 0)
            PlayerPrefsHelper.SetLong(PartnersCountedKey, now.Ticks);
        foreach (var slot in Season.SlotData)
        {
            if (applyUpdate)
                slot.UpdateDummy(Tier, end, now);
            slot.RefreshPartner(Tier, end, now > counted ? now : counted);
        }
    }

    /// <returns>The slot that the partner took: the first empty one when the preferred one isn't; -1 when none is.</returns>
    public int AcceptInvite(int seed, int preferredSlotIndex)
    {
        var index = GetSlot(preferredSlotIndex) is { IsMatched: false } ? preferredSlotIndex : Season.GetFirstEmptySlotIndex();
        if (GetSlot(index) is not { } slot)
            return -1;
        slot.Match(seed, TimeHelper.NowUtc);
        Save();
        AncientPulseLogHelper.SendMatchPartnerLog(SeasonStartUtc, Tier, index + 1, slot.SpeedType, Season.MatchedSlotCount);
        RefreshBadge();
        return index;
    }

    public DummyProfile GetProfile(int seed) => AncientPulseDummyProfileProvider.Resolve(seed);

    public DummyProfile ResolveUniqueProfile(ref int seed, ISet<int>? usedNicknames) =>
        AncientPulseDummyProfileProvider.ResolveUnique(ref seed, usedNicknames);

    public DummyProfile GetSlotProfile(int slotIndex) =>
        GetSlot(slotIndex) is { IsMatched: true } slot ? GetProfile(slot.Dummy.Seed) : default;

    public (int Mine, int Follow, int Passive)[] CollectSlotEndEP()
    {
        var end = SeasonEndUtc;
        return [.. Season.SlotData.Select(slot => (
            slot.MyEP,
            slot.IsMatched ? slot.Progress.DummyFollowEP : 0,
            DummyScoreUpdater.CalcReflectedPassiveEP(slot.Dummy, slot.Index, slot.GetGoal(Tier), end, end)))];
    }

    /// <summary>If the player shoots no more.</summary>
    public bool HasUnfilledSlotAt(DateTime atUtc) =>
        Season.HasValidStart && Season.SlotData.Any(slot => Project(slot, atUtc) < slot.GetGoal(Tier));

    /// <inheritdoc cref="HasUnfilledSlotAt"/>
    public bool HasUnclaimedStepAtSeasonEnd() => Season.HasValidStart && Season.SlotData.Any(slot =>
    {
        var points = Project(slot, Season.EndTime);
        return Enumerable.Range(0, AncientPulseConfig.StepCount)
            .Any(step => points >= slot.GetStepPoint(Tier, step) && !slot.IsStepClaimed(step));
    });

    int Project(SlotData slot, DateTime atUtc) =>
        DummyScoreUpdater.ProjectCombinedEP(slot.Dummy, slot.Progress, slot.Index, slot.MyEP, slot.GetGoal(Tier), Season.EndTime, atUtc);
}

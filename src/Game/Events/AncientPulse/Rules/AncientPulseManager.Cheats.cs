/*
 * Writes event states into the record by hand, such as full slots, a chosen tier or a reward that
 * waits. The methods that change points or the tier go through RefreshAndSave, so that the
 * partners' points are counted anew before the save. Token changes go through the wallet, and
 * CheatReset goes through the normal reset and start of a season.
 */
using static Orbolo.AncientPulse.AncientPulseConfig;

namespace Orbolo.AncientPulse;

// For the developers' panel.
public sealed partial class AncientPulseManager
{
    const int FirstCheatSeed = 13;

    public void CheatReset()
    {
        AncientPulseLogHelper.ClearEndLogDedupe();
        // StartSeason resets too, but only when the event is enabled and a season runs. This call
        // empties the record in the other cases as well.
        ResetEvent(Tier, dataSync: true);
        StartSeason();
    }

    public void CheatAddTokens(int count)
    {
        if (count == 0)
            return;
        // Use gets the amount as a positive number: a count of -5 takes 5 away.
        if (count < 0)
            Wallet.Use(TokenItemId, -count, RewardWalletWhereStep);
        else
            Wallet.Gain(TokenItemId, count, RewardWalletWhereStep);
        Wallet.Save();
        RefreshBadge();
    }

    public void CheatClearTokens() => CheatAddTokens(-UserData.TokenCount);

    public void CheatAddSlotEP(int slotIndex, int amount)
    {
        GetSlot(slotIndex)?.AddMyEP(amount);
        RefreshAndSave();
    }

    public void CheatFillSlots(bool claimRewards)
    {
        foreach (var slot in Season.SlotData)
        {
            if (!slot.IsMatched)
                slot.Match(FirstCheatSeed + slot.Index * AncientPulseDummyProfileProvider.SeedStep, TimeHelper.NowUtc);
            // The player's own points alone reach the goal, whatever the partner has added.
            slot.MySlotData.ContributionPoint = slot.GetGoal(Tier);
            // Sets the lowest StepCount bits, one for each step: three steps would give binary
            // 111.
            if (claimRewards)
                slot.ClaimedStepMask = (1 << StepCount) - 1;
        }
        RefreshAndSave();
    }

    public void CheatMakePendingReward(bool grandPrizeClaimed)
    {
        CheatFillSlots(claimRewards: true);
        // The frame is owed only after the grand prize, so true leaves the frame to be claimed and
        // false leaves the grand prize.
        UserData.isGrandPrizeClaimed = grandPrizeClaimed;
        UserData.isFrameClaimed = false;
        RefreshBadge();
        Save();
    }

    public void CheatSetTier(int tier)
    {
        UserData.SeasonTier = ClampTier(tier);
        RefreshAndSave();
    }

    public void CheatResetTutorial()
    {
        UserData.isTutorialDone = false;
        Save();
    }

    public void CheatResetStartPopup()
    {
        UserData.isStartPopupShown = false;
        Save();
    }

    /// <summary>The partner gives his next step now.</summary>
    public void CheatForceFollowSync(int slotIndex)
    {
        if (GetSlot(slotIndex) is not { IsMatched: true } slot)
            return;
        if (slot.Progress.NextFollowSyncDelayMinutes(slot.Dummy, slotIndex) is > 0 and var minutes)
        {
            var now = TimeHelper.NowUtc;
            // Moves the last sync back by the whole delay, so that it has just run out for
            // UpdateDummy: with 30 minutes at 12:00 it becomes 11:30.
            slot.Progress.LastFollowSyncTimeUtc = now - TimeSpan.FromMinutes(minutes);
            slot.UpdateDummy(Tier, SeasonEndUtc, now);
        }
        RefreshBadge();
        Save();
    }

    void RefreshAndSave()
    {
        RefreshDummies(applyUpdate: false);
        Save();
    }
}

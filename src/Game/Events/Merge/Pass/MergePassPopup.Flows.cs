/*
 * Runs the popup's three longer flows: buying the pass, claiming one reward, and revealing newly
 * reached tiers one by one. Each changes the record or shownTier first and redraws the visible
 * rows afterwards, so the rows follow the state. The popup may be gone after an await, hence the
 * null tests on this and the Alive token.
 */
namespace Orbolo.Merge;

// Buying, claiming, and presenting the tiers that were reached since the last look.
public partial class MergePassPopup
{
    const float TierUpDelay = .4f, TierUpStep = .15f, ShortestScroll = .6f;

    [SkipExecTimeCheck]
    async Task BuyAsync()
    {
        // Blocks closing, claiming and a second purchase until the finally block clears it, on the
        // early returns too.
        busy = true;
        try
        {
            if (!await MergeBundleOffer.PurchaseAsync(MergeBundleOffer.GetPassOffer(), "merge_pass"))
                return;
            MergeLogHelper.SendPurchase(MergeBundleOffer.PassProductId);
            // Granted before the null test, so the pass arrives even if the popup has gone.
            MergeBundleOffer.GrantPass();
            if (this == null)
                return;
            RefreshBuy();
            _ = activatedRoot.transform.PopIn(MergeMotion.Pass.PopDuration);
            SoundWrapper.Play("reward_get");
            await Wait.All(cells.Values.Select(row => row.PlayUnlock().Await(Alive)));
            if (this != null)
                PopClaims();
        }
        finally
        {
            busy = false;
        }
    }

    [SkipExecTimeCheck]
    async Task ClaimAsync(int tier, bool paid)
    {
        var rewards = Manager.ClaimPass(tier, paid);
        if (rewards.Length == 0)
            return;
        MergeLogHelper.SendClaim(tier, paid, rewards);
        var slot = cells.GetValueOrDefault(MergeUserData.PassIndex(tier)).Live()?.GetSlot(paid);
        // Started here but awaited last: its first part takes the floating copies before
        // RefreshCells hides the slot's content. Without a live row only the packs open.
        var gain = slot != null ? slot.PlayGainAsync(Alive) : OpenPacksAsync(rewards);
        RefreshCells(popClaim: false);
        slot.Live()?.PlayClaimedPop();
        await gain;
    }

    [NonTryCatchable]
    async Task OpenPacksAsync(RewardInfo[] rewards)
    {
        foreach (var pack in rewards.Where(reward => this != null && CollectionPackItem.IsPack(reward.ItemId)))
            await MergeKit.OpenPackAsync(pack.ItemId);
    }

    async Task PlayTierUpAsync()
    {
        using var _ = new ScreenMultiLock(enableCurtain: false);
        SoundWrapper.Play("merge/merge_pass_unlocked");
        await Wait.Seconds(TierUpDelay, Alive);
        // With shownTier 2 and a highest tier of 5, both within the pass, first is 3 and last is
        // 5. Two steps take .3 s, so another .3 s is waited below to cover the .6 s scroll.
        var last = Math.Min(Record.highestATier, MergeConfig.PassLastTier);
        var first = Math.Max(shownTier + 1, MergeConfig.PassFirstTier);
        var stepsSeconds = Math.Max(last - first, 0) * TierUpStep;
        if (last >= first)
            tableView.FocusItem(MergeUserData.PassIndex(last), posRate: .5f, Math.Max(ShortestScroll, stepsSeconds));
        for (var tier = first; tier <= last; tier++)
        {
            shownTier = tier;
            PopClaims();
            if (tier < last)
                await Wait.Seconds(TierUpStep, Alive);
        }
        if (stepsSeconds < ShortestScroll)
            await Wait.Seconds(ShortestScroll - stepsSeconds, Alive);
        MarkSeen();
    }

    void PopClaims()
    {
        // One sound plays, however many buttons pop up.
        if (RefreshCells(popClaim: true))
            SoundWrapper.Play("common_button");
    }
}

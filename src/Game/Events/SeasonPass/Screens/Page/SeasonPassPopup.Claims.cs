/*
 * Pays out a tapped reward, sells the premium pass and plays what follows each. A claim is marked,
 * granted and saved first, and its animation runs afterwards without being awaited, so closing the
 * popup costs the player nothing. A purchase goes through BuyPremiumPassPopup and comes back in
 * OnPurchaseEnded, which redraws the popup and starts the unlock animation. The chance logger
 * spans one offer: it is ended with the outcome and then replaced.
 */
namespace Orbolo;

// Claiming a tier, and buying the pass.
public partial class SeasonPassPopup
{
    /// <summary>The mark and the rewards are saved as one; then they are shown.</summary>
    public void OnClickClaim(SeasonPassRewardHolder? view)
    {
        if (!Validator.Validate(view != null, "SeasonPassPopup.OnClickClaim :: view is null"))
            return;
        var data = Manager.UserData;
        var tier = view.RewardData;
        // The same resolved list is granted and later animated, so what is shown is what was paid.
        var rewards = CollectionRewardGate.ResolveForGrant(tier.RewardsOf(view.IsPremium));
        var status = view.IsPremium ? TillowStatus.EARN_IAP : TillowStatus.EARN;
        // On the premium track any frame counts, on the free track only a frame that is the sole
        // reward. A free tier with a frame and coins therefore goes through GiveRewards.
        var hasFrame = rewards.Any(static reward => reward.IsProfileFrame) && (view.IsPremium || rewards.Count == 1);
        using (Preferences.Together())
        {
            if (view.IsPremium)
                data.SetPremiumReward(tier.Index, true);
            else
                data.SetFreeReward(tier.Index, true);
            if (hasFrame)
                RewardManager.GiveProfileRewards(
                    status, nameof(SeasonPassPopup), SeasonPassManager.EventIdPrefix, data.seasonNumber, [.. rewards]);
            else if (rewards.Count > 0)
                RewardManager.GiveRewards(status, nameof(SeasonPassPopup), SeasonPassManager.EventIdPrefix, [.. rewards]);
            data.Save(dataSync: true);
        }
        // Follows the using block, so that whatever reacts finds the mark set and the rewards
        // given.
        Manager.OnStateChanged();
        CoinStatusBarHandler.UpdateAll();
        AnimateReward(view, rewards, hasFrame).Forget();
    }

    public void OnClickBuy() => OnBuyPremiumPass("");

    public void OnBuyPremiumPass(string txId)
    {
        if (Manager.IsPremium)
            return;
        buyPremiumChanceLogger?.ChanceClassfication(Classification.IAP, "premiumpass");
        // Live guards the callback against a popup that is gone by the time the offer closes.
        BuyPremiumPassPopup.Offer(new(nameof(SeasonPassPopup), OnPurchaseEnded), _ => this.Live()?.UpdateSaleTag());
    }

    /// <summary>
    /// Reads popupParam, so that must be set first. Owners of the pass get no logger, which is why
    /// its users call it with a null check.
    /// </summary>
    public ZelqResult RefreshChanceLogger()
    {
        buyPremiumChanceLogger = Manager.IsPremium
            ? null
            : new($"{popupParam.from}/seasonpasspopup", popupParam.how) { CustomContent = $"premiumpass_{Manager.GetTier()}" };
        return ZelqResult.Success;
    }

    /// <summary>
    /// Runs after a purchase made here, or on entry when the pass was bought elsewhere. The lock
    /// lasts until the method returns, so it also covers the animation popup.
    /// </summary>
    [SkipExecTimeCheck]
    public async Task AnimUnlockPremiumPassAndGiveBonusReward()
    {
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        await Scene.ShowAsync(nameof(SeasonPassAnimationPopup), SeasonPassAnimationPopup.Premium);
        foreach (var row in Rows)
            row.AnimateUnlockPremiumPass();
        Manager.OnStateChanged();
    }

    [SkipExecTimeCheck]
    static Task ShowProfileRewardAsync(IEnumerable<RewardInfo> rewards) =>
        Scene.ShowAsync(nameof(RewardChestNewPopup), SeasonPassManager.RewardsParam(
            [.. rewards.Where(static reward => reward.IsProfileFrame || reward.IsProfileAvatar)],
            "You've unlocked\na new profile reward!", Manager.Table!.seasonDisplayName));

    [SkipExecTimeCheck]
    async Task AnimateReward(SeasonPassRewardHolder holder, IReadOnlyList<RewardInfo> rewards, bool hasFrame)
    {
        // Kept because the waits below can outlast the cell's binding to this tier.
        var tier = holder.RewardData;
        if (hasFrame)
        {
            if (rewards.Count > 1)
            {
                // Not awaited: the gain plays on while the profile popup opens .4 units later.
                holder.SimplifyAnimGain().Forget();
                await Hold(.4f);
            }
            await ShowProfileRewardAsync(rewards);
            await Pause(.2f);
        }
        else if (rewards.Count > 1)
        {
            await holder.SimplifyMultiAnimGain(Alive);
        }
        else if (rewards.Count == 1)
        {
            holder.SimplifyAnimGain().Forget();
        }
        // The list may have given the cell to another tier meanwhile.
        if (holder != null && holder.RewardData == tier)
            holder.SetCheckOn();
    }

    void OnPurchaseEnded(PurchaseOutput? output)
    {
        // The old logger must be ended before RefreshChanceLogger replaces it. A missing output is
        // logged as an empty one.
        buyPremiumChanceLogger?.EndProcessWith(output ?? new());
        RefreshChanceLogger();
        // A null output fails this pattern too and is treated as a failed purchase.
        if (output is not { ok: true })
        {
            PurchaseHelper.ShowPurchaseFailPopup(output);
            return;
        }
        passInfoHolder.Refresh();
        UpdatePremiumPassBuyButton();
        AnimUnlockPremiumPassAndGiveBonusReward().Forget();
    }
}

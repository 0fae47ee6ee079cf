/*
 * Carries out claims and the purchase of the premium pass inside the pass popup. A claim stores
 * the mark and the rewards in one batch, then updates the cell and plays the rewards, with profile
 * rewards in a popup of their own. A purchase goes through BuyPremiumPassPopup, whose callback
 * OnPurchaseEnded closes the chance log and then shows either the failure or the unlock animation.
 */
namespace Orbolo;

// Claiming a tier, and buying the pass.
public partial class SeasonPassPopup
{
    /// <summary>The mark and the rewards are saved as one; then they are shown.</summary>
    public void OnClickClaim(SeasonPassRewardHolder view)
    {
        var (data, tier) = (Manager.UserData, view.RewardData);
        var rewards = CollectionRewardGate.ResolveForGrant(tier.RewardsOf(view.IsPremium))!;
        var status = view.IsPremium ? TillowStatus.EARN_IAP : TillowStatus.EARN;
        // True holds profile frames and avatars, which are granted with the season number; false
        // holds the rest. A lookup gives an empty sequence for a missing key.
        var kinds = rewards.ToLookup(static reward => reward.IsProfileFrame || reward.IsProfileAvatar);
        using (Preferences.Together())
        {
            if (view.IsPremium)
                data.SetPremiumReward(tier.Index, true);
            else
                data.SetFreeReward(tier.Index, true);
            RewardManager.GiveRewards(status, nameof(SeasonPassPopup), SeasonPassManager.EventIdPrefix, [.. kinds[false]]);
            if (kinds[true].Any())
                RewardManager.GiveProfileRewards(status, nameof(SeasonPassPopup), SeasonPassManager.EventIdPrefix, data.seasonNumber, [.. kinds[true]]);
            data.Save(dataSync: true);
        }
        Manager.OnStateChanged();
        // Redraws from the stored mark, so it has to come after the batch.
        view.SetCheckOn();
        view.AnimGain([.. kinds[false]]);
        if (kinds[true].Any())
            ShowProfileRewardAsync([.. kinds[true]]).Forget();
    }

    public void OnClickBuy() => OnBuyPremiumPass("");

    public void OnBuyPremiumPass(string txId)
    {
        if (Manager.IsPremium)
            return;
        buyPremiumChanceLogger?.ChanceClassfication(Classification.IAP, "premiumpass");
        var param = new BuyPremiumPassPopup.Param(nameof(SeasonPassPopup), OnPurchaseEnded);
        Scene.ShowPopup(nameof(BuyPremiumPassPopup), param, _ => this.Live()?.UpdatePremiumPassBuyButton());
    }

    public ZelqResult RefreshChanceLogger()
    {
        // An owner of the pass has no logger, which is why its callers use ?. on it.
        buyPremiumChanceLogger = Manager.IsPremium
            ? null
            : new($"{popupParam.from}/seasonpasspopup", popupParam.how) { CustomContent = $"premiumpass_{Manager.GetTier()}" };
        return ZelqResult.Success;
    }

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
    async Task ShowProfileRewardAsync(RewardInfo[] rewards)
    {
        // The lock covers just the wait and is released before the popup opens.
        using (new ScreenMultiLock(enableCurtain: false))
            await Wait.Seconds(.4f, Alive);
        var param = SeasonPassManager.RewardsParam(rewards, "You've unlocked\na new profile reward!", Manager.Table!.seasonDisplayName);
        Scene.ShowPopup(nameof(RewardChestNewPopup), param);
    }

    void OnPurchaseEnded(PurchaseOutput? output)
    {
        // Must come before RefreshChanceLogger, which replaces this logger. A null output is
        // logged as an empty one and counts as a failure below.
        buyPremiumChanceLogger?.EndProcessWith(output ?? new());
        RefreshChanceLogger();
        if (output is not { ok: true })
        {
            PurchaseHelper.ShowPurchaseFailPopup(output);
            return;
        }
        UpdatePremiumPassBuyButton();
        AnimUnlockPremiumPassAndGiveBonusReward().Forget();
    }
}

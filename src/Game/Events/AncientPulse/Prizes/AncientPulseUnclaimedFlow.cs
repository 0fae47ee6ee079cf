namespace Orbolo.AncientPulse.UI;

/// <summary>Pays all that the player has left in an ended season, shows it, and settles the season.</summary>
public static class AncientPulseUnclaimedFlow
{
    /// <returns>Null when there is nothing to show. Balls are paid but not shown: they go with the season.</returns>
    public static AncientPulseUnclaimedPopup.Param? GrantAll()
    {
        var coins = Wallet.GetItemCount(Common.ITEM_COIN);
        var rewards = AncientPulseManager.Instance.CollectAllPendingRewards(out var frame);
        rewards.RemoveAll(static reward => reward.ItemId == AncientPulseConfig.TokenItemId);
        return rewards.Count > 0 ? new(rewards, coins, frame) : null;
    }

    /// <summary>However the popup ends, the player wears the frame afterwards.</summary>
    [NonTryCatchable]
    public static async Task<PopupResult> QueuePopupAsync(AncientPulseUnclaimedPopup.Param payout, Action? onShown)
    {
        var isFrameEquipped = false;
        var param = AncientPulseRewardParams.BuildUnclaimed(payout, () => isFrameEquipped = true);
        var result = await Scene.QueueWithOutcomeAsync(nameof(RewardChestNewPopup), param, onShown);
        if (!isFrameEquipped)
            AncientPulseFrameClaimPresentation.Equip(payout.GrantedFrame, null);
        return result;
    }

    [SkipExecTimeCheck]
    public static async Task ShowAsync(AncientPulseUnclaimedPopup.Param? payout)
    {
        if (payout is not null)
            await QueuePopupAsync(payout, null);
        SettleSeason();
    }

    public static void SettleSeason()
    {
        AncientPulseManager.Instance.CheckTimer();
        RewardLobby.Page.Live()?.OverlayHandler.RedrawAncientPulseBanner();
    }
}

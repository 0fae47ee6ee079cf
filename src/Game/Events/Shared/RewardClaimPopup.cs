/*
 * Carries a reward popup from the click on its button to its closing. A subclass calls BuildClaim
 * to make the button, counter and flight, and HideCoins to set the counter's first amount unseen.
 * OnClickClaim then runs the subclass's ClaimAsync once, which can send its cells off with
 * FlyAsync, and the popup closes afterwards.
 */
namespace Orbolo;

/// <summary>What an event's own reward popups share: one claim, after which the rewards fly and the popup closes with true.</summary>
public abstract class RewardClaimPopup : BasePopupHandler
{
    [Bound] internal CustomButton btnClaim = null!;
    [Bound] internal RewardAnimator rewardAnimator = null!;
    [Bound] internal CoinStatusBarHandler coinStatusBarHandler = null!;

    protected bool isClaimed;

    public override bool HandleClickOutside => false;
    public override bool HandleEscapeKey => false;

    public override ZelqResult OnWillLeave()
    {
        rewardAnimator.ResetSpeed();
        return base.OnWillLeave();
    }

    public void OnClickClaim()
    {
        if (isClaimed)
            return;
        isClaimed = true;
        ClaimAndCloseAsync().Forget();
    }

    protected static bool HasCoin(IEnumerable<RewardInfo> rewards) => rewards.Any(static reward => reward.ItemId == Common.ITEM_COIN);

    protected abstract Task ClaimAsync();

    /// <param name="coinsBefore">Negative for what the wallet holds.</param>
    protected void HideCoins(int coinsBefore) =>
        coinStatusBarHandler.Off().SetCoinText(coinsBefore < 0 ? Wallet.GetItemCount(Common.ITEM_COIN) : coinsBefore);

    /// <summary>These come last on the popup.</summary>
    protected void BuildClaim(RectTransform root)
    {
        btnClaim = root.ClaimButton().OnClick(OnClickClaim);
        coinStatusBarHandler = root.CoinCounter().OverPageCoins().Off();
        rewardAnimator = root.RewardFlight();
    }

    [NonTryCatchable]
    protected async Task FlyAsync(List<RewardDrawer> cells)
    {
        // With no cells there is nothing to fly, and the claim goes straight on to closing.
        if (cells.Count > 0)
            await rewardAnimator.FlyHomeAsync(cells, btnClaim, coinStatusBarHandler).Until(Alive);
    }

    [SkipExecTimeCheck]
    async Task ClaimAndCloseAsync()
    {
        // The popup closes even when ClaimAsync throws; otherwise the player would be stuck, since
        // neither escape nor a click outside closes it.
        try
        {
            await ClaimAsync();
        }
        finally
        {
            // The popup may have been destroyed during the wait, and then there is nothing left to
            // close.
            if (this != null)
                Scene.CloseByNamePopup(GetType().Name, true);
        }
    }
}

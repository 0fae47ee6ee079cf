namespace Orbolo.AncientPulse.UI;

/// <summary>What the event's own reward popups share: one claim, after which the rewards fly and the popup closes with true.</summary>
public abstract class AncientPulseClaimPopup : BasePopupHandler
{
    [Bound] internal GameObject btnClaim = null!;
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

    protected static Label Line(Component parent, float y, int lines = 1) => parent.Label("", new(32, Pal.Cream), 660, lines).At(0, y);

    protected static Label Heading(Component parent, float y) => parent.Words("", 50, KeyColour.Honey, 660).At(0, y);

    protected abstract Task ClaimAsync();

    protected ZelqResult Refuse()
    {
        DebugWrapper.LogError($"{GetType().Name}.OnWillEnter::invalid param");
        Scene.CloseByNamePopup(GetType().Name);
        return ZelqResult.Failure;
    }

    /// <summary>These come last on the popup.</summary>
    protected void BuildClaim(RectTransform root)
    {
        btnClaim = root.ClaimButton().OnClick(OnClickClaim).gameObject;
        coinStatusBarHandler = root.CoinCounter().OverPageCoins().Off();
        rewardAnimator = root.RewardFlight();
    }

    [NonTryCatchable]
    protected async Task FlyAsync(List<RewardDrawer> cells)
    {
        if (cells.Count > 0)
            await rewardAnimator.FlyHomeAsync(cells, btnClaim.transform, coinStatusBarHandler).Until(Alive);
    }

    /// <summary>Flies all but the badge packs, which are opened afterwards.</summary>
    [NonTryCatchable]
    protected async Task HandOutAsync(List<RewardDrawer> cells, Action? afterFlight = null)
    {
        var packDrawers = cells.FindAll(static cell => CollectionPackItem.IsPack(cell.ItemId));
        await FlyAsync([.. cells.Except(packDrawers)]);
        Tweens.Kill(btnClaim.transform);
        btnClaim.transform.Scaled(1).Off();
        afterFlight?.Invoke();
        if (packDrawers.Count > 0)
            await CollectionPackPresentation.FocusAndOpenRewardsAsync(packDrawers).Until(Alive);
    }

    [SkipExecTimeCheck]
    async Task ClaimAndCloseAsync()
    {
        try
        {
            await ClaimAsync();
        }
        finally
        {
            if (this != null)
                Scene.CloseByNamePopup(GetType().Name, true);
        }
    }
}

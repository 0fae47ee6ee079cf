/*
 * Holds the course that reward popups share, from drawing the cells to flying them home. A
 * subclass calls Draw in its OnWillEnter, and OnDidEnter then connects the button. A claim, by
 * button or by escape, runs ClaimAnimationAsync, which lets the subclass place the cells through
 * PrepareFlight, awaits the flight and closes the popup. OnWillLeave returns the cells and turns
 * the row layout on again for the next showing.
 */
using GameReward = Orbolo.RewardInfo;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>Shows rewards that are granted already. Claim sends them flying, and closes it.</summary>
public abstract class TeamBattleRewardPopupBase : BasePopupHandler
{
    protected const float DisplayScale = 1.3f;

    [Bound] internal Transform rewardContentRoot = null!;
    [Bound] internal CustomButton btnClaim = null!;
    [Bound] internal CoinStatusBarHandler coinStatusBarHandler = null!;
    [Bound] internal RewardAnimator rewardAnimator = null!;

    [NotCopied] protected readonly List<RewardDrawer> drawers = [];
    bool isClaiming, hasCoinReward;

    public override bool HandleClickOutside => false;

    public override ZelqResult OnDidEnter(object? param)
    {
        // Removing first keeps a single subscription when the popup is entered again.
        btnClaim.Clicked.Remove(OnClickClaim);
        btnClaim.Clicked.Add(OnClickClaim);
        return base.OnDidEnter(param);
    }

    public override ZelqResult OnWillLeave()
    {
        foreach (var drawer in drawers.Where(static drawer => drawer != null))
        {
            // Tweens are completed before the cell goes back to the pool, or they would go on
            // changing it for its next user.
            Tweens.Complete(drawer.transform);
            PoolWrapper.Abandon(drawer.gameObject);
        }
        drawers.Clear();
        SetContentLayoutEnabled(true);
        return base.OnWillLeave();
    }

    public override void OnClickEscape()
    {
        if (CanEscape())
            OnClickClaim();
    }

    public void OnClickClaim() => ClaimAnimationAsync().Forget();

    /// <summary>Puts the cells where they fly from. What it answers is held during the flight.</summary>
    protected abstract IDisposable? PrepareFlight();

    /// <summary>The coin bar begins with what the player had before.</summary>
    protected void Draw(IReadOnlyList<GameReward> rewards, bool showsCells)
    {
        var coins = rewards.Where(static reward => reward.ItemId == Common.ITEM_COIN).Sum(static reward => reward.Count);
        isClaiming = false;
        hasCoinReward = coins > 0;
        // The wallet already contains the reward: with 500 coins now and 100 of them granted, the
        // bar starts at 400.
        coinStatusBarHandler.Off().SetCoinText(Wallet.GetItemCount(Common.ITEM_COIN) - coins);
        foreach (var reward in rewards)
        {
            // A reward that gets no cell from the pool is skipped, so there may be fewer drawers
            // than rewards.
            if (PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, rewardContentRoot).Data.Live() is not { } drawer)
                continue;
            drawer.DrawNewReward(reward, glow: true);
            drawer.Scaled(DisplayScale).SetShown(showsCells);
            drawers.Add(drawer);
        }
    }

    [SkipExecTimeCheck]
    async Task ClaimAnimationAsync()
    {
        // This return stands outside the try, so a second tap doesn't close the popup under a
        // running flight. Draw clears the flag.
        if (isClaiming)
            return;
        isClaiming = true;
        try
        {
            if (drawers.Count == 0)
                return;
            coinStatusBarHandler.SetShown(hasCoinReward);
            // The layout must be off before the cells are moved, or it could pull them back into
            // the row.
            SetContentLayoutEnabled(false);
            using var held = PrepareFlight();
            await rewardAnimator.FlyHomeAsync(drawers, btnClaim, coinStatusBarHandler);
        }
        finally
        {
            // Runs after a failed flight and with no cells too, so the player isn't left in the
            // popup.
            CloseItself();
        }
    }

    void SetContentLayoutEnabled(bool value) => rewardContentRoot.Get<RowLayout>().Live()?.Enabled = value;

    protected void BuildParts(RectTransform root)
    {
        root.RewardLight(0);
        rewardContentRoot = root.Row(90, 640, 200).transform;
        btnClaim = root.ClaimButton();
        coinStatusBarHandler = root.CoinCounter();
        rewardAnimator = root.RewardFlight();
    }
}

/*
 * Plays the show of a grand prize from entry to closing. OnWillEnter checks the parameter and
 * keeps the claim hidden, OnDidEnter lets the rewards pop up and then offers the claim, and the
 * click flies them off and closes the popup. Nothing is granted here; the coin counter only starts
 * from the older amount. Subclasses supply the sound and call Build, which fills the bound fields
 * that the other methods use.
 */
namespace Orbolo;

/// <summary>Shows rewards that are paid already in a row, and flies them home when they are claimed.</summary>
public abstract class GrandPrizePopup : BasePopupHandler
{
    const float RewardDisplayScale = 2, RewardFlyScale = 1.3f, RewardPopDuration = .4f;

    [Bound] internal CoinStatusBarHandler coinStatusBarHandler = null!;
    [Bound] internal RectTransform rewardObjRoot = null!;
    [Bound] internal CustomButton btnClaim = null!;
    [Bound] internal RewardAnimator rewardAnimator = null!;
    [Bound] internal GameObject claimDesc = null!;
    [Bound] internal RewardTitle rewardTitle = null!;

    /// <summary>
    /// The cells borrowed from the pool, in the order shown; GainAsync flies them and then gives
    /// them back.
    /// </summary>
    readonly List<RewardDrawer> displayDrawers = [];

    IReadOnlyList<RewardInfo> rewards = [];
    bool isExistCoinInReward, isClaim;
    int coinsAtFirst;

    /// <param name="initCoinAmount">The coins before the grant; negative for what the wallet holds.</param>
    public sealed record Param(IReadOnlyList<RewardInfo>? rewards, int initCoinAmount);

    public override bool HandleClickOutside => false;

    public override bool HandleEscapeKey => false;

    protected abstract string ShowSound { get; }

    public override ZelqResult OnWillEnter(object? param)
    {
        // Takes only a Param with at least one reward. Anything else is logged and closes the
        // popup before a field is set.
        if (param is not Param { rewards: [_, ..] given, initCoinAmount: var initCoinAmount })
        {
            DebugWrapper.LogError($"{GetType().Name}.OnWillEnter::invalid param");
            Scene.CloseByNamePopup(GetType().Name);
            return ZelqResult.Failure;
        }
        base.OnWillEnter(param);
        rewards = CollectionRewardGate.Resolve(given);
        rewardTitle.Init("Grand Prize");
        OfferClaim(false);
        coinStatusBarHandler.gameObject.SetActive(false);
        isExistCoinInReward = rewards.Any(reward => reward.ItemId == Common.ITEM_COIN);
        // Zero is a real amount and is shown as 0; only a negative one, such as -1, makes the
        // wallet answer.
        coinsAtFirst = initCoinAmount < 0 ? Wallet.GetItemCount(Common.ITEM_COIN) : initCoinAmount;
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        ShowRewardsAsync().Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        // The time scale is shared by the tweens, so a changed speed must not outlast the popup.
        Tweens.TimeScale = 1;
        return base.OnWillLeave();
    }

    protected static GameObject Build<T>() where T : GrandPrizePopup, new() => PopupFrame.BuildBare<T>((popup, root) =>
    {
        root.RewardLight(0);
        popup.rewardTitle = root.RewardTitle().At(0, 400);
        popup.rewardObjRoot = root.Rect("Rewards", 0, 0);
        popup.btnClaim = root.ClaimButton().OnClick(popup.OnClickClaim);
        // Taken from the title, so the title has to be built before it.
        popup.claimDesc = popup.rewardTitle.descText!.gameObject;
        popup.coinStatusBarHandler = root.CoinCounter().OverPageCoins();
        popup.rewardAnimator = root.RewardFlight();
    });

    void OfferClaim(bool isOffered)
    {
        btnClaim.gameObject.SetActive(isOffered);
        claimDesc.SetActive(isOffered);
    }

    [SkipExecTimeCheck]
    async Task ShowRewardsAsync()
    {
        // Held until the method ends, so through the pop and until the claim is offered.
        using var held = new ScreenMultiLock();
        foreach (var (reward, x) in rewards.Zip(TokenBoardPopup.GetSpreadPositions(rewards.Count)))
        {
            // A cell that the pool can't give is left out, and its place in the row stays empty.
            if (PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, rewardObjRoot).Data.Live() is not { } cell)
                continue;
            cell.DrawNewReward(reward, true);
            // The places are those of cells in their own size.
            cell.transform.LocalPosition = new(x * RewardDisplayScale, 0, 0);
            cell.SetActiveGainParticle(true);
            _ = Tween.Scale(cell.transform, 0, RewardDisplayScale, RewardPopDuration).Ease(Ease.OutBack);
            displayDrawers.Add(cell);
        }
        SoundWrapper.Play(ShowSound);
        // The loop doesn't wait between cells, so they grow together, and one duration covers them
        // all.
        await Wait.Seconds(RewardPopDuration, Alive);
        OfferClaim(true);
    }

    void OnClickClaim()
    {
        // Nothing sets the flag back, so a second click can't start another flight.
        if (isClaim)
            return;
        isClaim = true;
        OfferClaim(false);
        coinStatusBarHandler.gameObject.SetActive(isExistCoinInReward);
        coinStatusBarHandler.SetCoinText(coinsAtFirst);
        GainAsync().Forget();
    }

    [SkipExecTimeCheck]
    async Task GainAsync()
    {
        displayDrawers.ForEach(cell => cell.Scaled(RewardFlyScale));
        await rewardAnimator.FlyHomeAsync(displayDrawers, btnClaim, coinStatusBarHandler);
        foreach (var cell in displayDrawers.Where(cell => cell != null))
        {
            // A tween still running would go on moving the cell after its return to the pool, so
            // it is brought to its end first.
            Tweens.Complete(cell.transform);
            PoolWrapper.Abandon(cell.gameObject);
        }
        displayDrawers.Clear();
        Scene.CloseByNamePopup(GetType().Name);
    }
}

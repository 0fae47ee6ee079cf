namespace Orbolo;

/// <summary>
/// Flies rewards to where they belong: coins to the coin bar, frames to the profile, the rest to a target. It grants
/// nothing. The screen is locked meanwhile, and a tap doubles the speed of all motion. Templates make one with
/// <c>parent.RewardFlight()</c>.
/// </summary>
public partial class RewardAnimator : Component, IRewardStage
{
    /// <summary>Milliseconds between two cells, after the last one, and for the last sparks.</summary>
    const int DelayInterval = 100, TrailingInterval = 70, ParticleInterval = 1300;
    const int MaxCoinObjectCount = 5;
    const float AnimationItemScale = 1.3f, AnimationItemFrameScale = 1;
    const float ScaleAnimationTime = .5f, MoveAnimationTime = .7f;
    const int MoveMilliseconds = 700;
    const float FastSpeed = 2;

    [Bound] internal Label coinText = null!;
    [Bound] internal Transform rewardObjRoot = null!;
    internal bool useSpeedUp = true;

    /// <summary>Items swell from the size that they have, not from their usual one.</summary>
    internal bool overrideStartScale;

    bool isSpedUp, isPlayAnim;
    Func<string, Transform?>? itemEndOf;
    Action<string>? onItemArrived;
    Transform? itemOriginTr;

    /// <summary>How long the last coin still flies when the coins' step is over.</summary>
    public static int LastCoinRemainingFlightMs => MoveMilliseconds - DelayInterval - TrailingInterval;

    public Transform RewardObjRoot => rewardObjRoot;

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (isPlayAnim && !isSpedUp && useSpeedUp && GamepadInput.PointerDown
            && ScreenContentArea.ContainsScreenPoint(GamepadInput.PointerPosition))
            ApplyFastSpeed();
    }

    protected override void OnDestroy() => ResetSpeed();

    public ZelqResult ApplyFastSpeed()
    {
        isSpedUp = true;
        Tweens.TimeScale = FastSpeed;
        return ZelqResult.Success;
    }

    public ZelqResult ResetSpeed()
    {
        isSpedUp = false;
        isPlayAnim = false;
        Tweens.TimeScale = 1;
        return ZelqResult.Success;
    }

    /// <summary>A wait that is hurried together with the tweens. A cancelled one just ends.</summary>
    [SkipExecTimeCheck]
    public static async Task<ZelqResult> ControllableDelay(int milliseconds, CancellationToken cancellation = default)
    {
        for (var elapsed = 0f;
            elapsed < milliseconds / 1000f && !cancellation.IsCancellationRequested;
            elapsed += Time.Delta * Tweens.TimeScale)
            await Wait.NextFrame();
        return ZelqResult.Success;
    }

    /// <summary>
    /// The flight of most claims: coins go to the bar, which counts up to what
    /// the wallet holds, the rest into the claim button.
    /// </summary>
    public Task<ZelqResult> FlyHomeAsync(List<RewardDrawer> cells, Component claimButton, CoinStatusBarHandler bar) =>
        PlayAnimationAsync(new(
            cells, claimButton.transform, bar.GetIconTransform(), profileEndTr: null, bar,
            endCallback: () => bar.AnimateText(Wallet.GetItemCount(Common.ITEM_COIN)), stayInterval: 0, useGlow: true));

    /// <summary>One whole flight; it ends when everything has landed.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> PlayAnimationAsync(Param param)
    {
        try
        {
            ResetSpeed();
            if (param.InitialSpeedUp)
                ApplyFastSpeed();
            isPlayAnim = true;
            itemEndOf = param.ItemEndOf;
            onItemArrived = param.OnItemArrived;
            itemOriginTr = param.ItemOriginTr;

            List<RewardDrawer> packs;
            using (new ScreenMultiLock(enableCurtain: false))
                packs = await FlyAsync(param);
            if (packs.Count == 0)
                return ZelqResult.Success;

            // The packs wait for the player, who can't answer while the caller keeps the screen locked for this call.
            var isLocked = ScreenMultiLock.IsLock;
            var presentation = PlayPackRewardsAsync(packs, releaseDrawers: param.ExistingDrawers is null);
            if (isLocked)
                presentation.Forget();
            else
                await presentation;
            return ZelqResult.Success;
        }
        finally
        {
            ResetSpeed();
        }
    }

    /// <returns>The cells of badge packs that stayed behind.</returns>
    [NonTryCatchable]
    async Task<List<RewardDrawer>> FlyAsync(Param param)
    {
        var areExisting = param.ExistingDrawers is not null;
        var (coins, items) = areExisting
            ? (param.ExistingDrawers!.Where(IsCoin).ToList(), param.ExistingDrawers!.Where(cell => !IsCoin(cell)).ToList())
            : await ShowAsync(param);
        await ControllableDelay(param.StayInterval);

        var copies = areExisting ? MultiplyCoins(coins) : null;
        param.OnMoveStart?.Invoke();
        await MoveCoinObjectsAsync(
            coins, param.CoinEndTr, param.CoinStatusBarHandler, param.EndCallback, areExisting, param.CoinEndScaleFactor);
        if (param.PackDelayAfterCoins >= 0 && coins.Count > 0 && items.Exists(IsPack))
            await ControllableDelay(param.PackDelayAfterCoins + LastCoinRemainingFlightMs);
        await MoveItemObjectsAsync(
            items, param.ItemEndTr, param.ProfileEndTr, param.ProfileEndCallback, areExisting, param.CollectionPacks);

        var packs = param.CollectionPacks is null ? items.FindAll(static cell => IsPack(cell) && cell.Count > 0) : [];
        if (packs.Count == 0)
            await ControllableDelay(ParticleInterval);
        if (areExisting)
            DestroyCopies(copies);
        else
            KillAndAbandon([.. coins, .. items.Except(packs)]);
        return packs;
    }

    /// <summary>A heap becomes a handful of single coins, which join the list.</summary>
    [NonTryCatchable]
    List<RewardDrawer>? MultiplyCoins(List<RewardDrawer> coins)
    {
        foreach (var coin in coins)
        {
            coin.ToggleCountText(false);
            coin.ApplyFlyingSprite();
        }
        var copies = SpawnCoinCopies(coins);
        coins.AddRange(copies ?? []);
        return copies;
    }

    List<RewardDrawer>? SpawnCoinCopies(IReadOnlyList<RewardDrawer>? existingCoins)
    {
        if (existingCoins is not [var model, ..] || model == null)
            return null;
        List<RewardDrawer> copies = [];
        for (var i = existingCoins.Count; i < MaxCoinObjectCount; i++)
        {
            var copy = model.gameObject.Copy(model.transform.Parent).Get<RewardDrawer>()!;
            // In a row or a grid the copies would push the other cells aside.
            copy.gameObject.GetOrAdd<LayoutElement>().IgnoresLayout = true;
            copy.transform.Position = model.transform.Position;
            copy.transform.LocalScale = model.transform.LocalScale;
            copy.ToggleCountText(false);
            copy.SetActiveGlow(false);
            copies.Add(copy);
        }
        return copies;
    }

    [NonTryCatchable]
    async Task PlayPackRewardsAsync(IReadOnlyList<RewardDrawer> drawers, bool releaseDrawers)
    {
        try
        {
            await CollectionPackPresentation.FocusAndOpenRewardsAsync(drawers);
        }
        finally
        {
            if (releaseDrawers)
                KillAndAbandon(drawers);
        }
    }

    static ZelqResult DestroyCopies(IReadOnlyList<RewardDrawer>? copies) => Finish(copies, static cell => Destroy(cell));

    static ZelqResult KillAndAbandon(IReadOnlyList<RewardDrawer>? rewardDrawers) => Finish(rewardDrawers, PoolWrapper.Abandon);

    static ZelqResult Finish(IReadOnlyList<RewardDrawer>? cells, Action<GameObject> end)
    {
        foreach (var cell in cells ?? [])
        {
            if (cell == null)
                continue;
            Tweens.Complete(cell.transform, withCallbacks: false);
            end(cell.gameObject);
        }
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static bool IsCoin(RewardDrawer cell) => cell != null && cell.ItemId == Common.ITEM_COIN;

    [NonTryCatchable]
    static bool IsPack(RewardDrawer cell) => cell != null && CollectionPackItem.IsPack(cell.ItemId);
}

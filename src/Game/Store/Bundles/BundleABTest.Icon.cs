/*
 * Shows the bundle's icon and runs a purchase made through it. OpenHardLevelBundleAsync notes the
 * opening, pauses the boosters' timer texts and waits for ShowAndAnimateAsync, which opens the
 * popup and, after a purchase, lets the rewards fly. Each item that arrives refreshes its booster,
 * and the last one decides anew whether the icon shows.
 */
namespace Orbolo;

// The icon, and the flight of what is bought through it to the boosters of the popup behind.
public static partial class BundleABTest
{
    const float RewardCurtainAlpha = 150 / 255f;

    public static ZelqResult ShowHardLevelBundleIcon(Transform icon, Data.Level? level)
    {
        icon.gameObject.SetActive(ShowsHardLevelBundleIcon(level));
        if (!icon.gameObject.ActiveSelf)
            return ZelqResult.Success;

        // Finishes a running tween before the scale is read. Otherwise an icon caught at .4 would
        // take .4 as its full size.
        Tweens.Kill(icon, complete: true);
        var scale = icon.LocalScale;
        icon.LocalScale = Vector3.Zero;
        Tween.Scale(icon, scale, .35f).Ease(Ease.OutBack).Delay(.3f).OnStart(() => OfferEffects.Tick(icon.Parent, icon.Position));
        return ZelqResult.Success;
    }

    /// <param name="playTr">Where items go that have no booster on the popup.</param>
    /// <param name="originTr">Where they come from.</param>
    [SkipExecTimeCheck]
    public static async Task<ZelqResult> OpenHardLevelBundleAsync(
        Data.Level? level, IReadOnlyList<ReadyBooster?>? boosters, Transform? playTr, Transform? originTr, Transform? icon, string from)
    {
        if (OfferFor(level) is not { } offer)
            return ZelqResult.Success;

        // OfferFor gives no offer for a null level, so level is set here. The opening is noted
        // before the popup shows, so it counts even when nothing is bought.
        MarkHardLevelBundleOpened(level!.levelNumber, FailStreak);
        SetTimerTextPaused(boosters, true);
        try
        {
            await ShowAndAnimateAsync(offer, level, boosters, playTr, originTr, icon, from);
        }
        finally
        {
            // Also reached when the popup is closed without a purchase or something throws, so no
            // booster's text stays paused.
            SetTimerTextPaused(boosters, false);
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// True for the item and for its infinite form. A type without an item id matches nothing, not
    /// even an empty itemId.
    /// </summary>
    public static bool IsBoosterItem(ReadyBooster.BoosterType type, string itemId) =>
        ReadyBooster.GetItemId(type) is { Length: > 0 } id && (itemId == id || itemId == RewardInfo.InfinitePrefix + id);

    [SkipExecTimeCheck]
    static async Task ShowAndAnimateAsync(
        FinalOffer offer, Data.Level level, IReadOnlyList<ReadyBooster?>? boosters, Transform? playTr, Transform? originTr, Transform? icon,
        string from)
    {
        var opening = new BundlePopup.Param(offer, How.ICON_TOUCH, from, level.difficultyType) { skipGainAnimation = true };
        if (await Scene.ShowAsync(nameof(BundlePopup), opening) is not true)
            return;

        // Noted with the current fail streak, from which HidesHardLevelBundleIcon works out how
        // long the icon stays away.
        MarkHardLevelBundlePurchased(level.levelNumber);
        var rewards = offer.Rewards.ConvertAll(static item => new RewardInfo(item.ItemId, item.ItemCount));
        // The others wait for their item.
        SetTimerTextPaused(
            Present(boosters).Where(booster => !rewards.Any(reward => IsBoosterItem(booster.boosterType, reward.ItemId))), false);
        var coins = rewards.Where(static reward => reward.ItemId == Common.ITEM_COIN).Sum(static reward => reward.Count);
        // Counts rewards, not amounts: three of one item are one arrival. Coins are left out, as
        // they have no booster to refresh.
        var itemsLeft = rewards.Count(static reward => reward.ItemId != Common.ITEM_COIN);
        // The wallet is taken to hold the new coins already: with 1500 in it and 500 bought, the
        // count starts at 1000.
        await Scene.ShowAsync(nameof(RewardAnimationPopup), new RewardAnimationPopup.Param(
            rewards, playTr, coinStartOverride: Wallet.GetItemCount(Common.ITEM_COIN) - coins, curtainAlpha: RewardCurtainAlpha,
            itemOriginTr: originTr, itemEndOf: id => BoosterOf(boosters, id).Live()?.transform, onItemArrived: OnItemArrived));

        void OnItemArrived(string itemId)
        {
            RefreshKeepingSelection(BoosterOf(boosters, itemId));
            if (--itemsLeft == 0)
                icon.Live()?.gameObject.SetActive(ShowsHardLevelBundleIcon(level));
        }
    }

    static IEnumerable<ReadyBooster> Present(IEnumerable<ReadyBooster?>? boosters) =>
        (boosters ?? []).Where(static booster => booster != null)!;

    static void SetTimerTextPaused(IEnumerable<ReadyBooster?>? boosters, bool paused)
    {
        foreach (var booster in Present(boosters))
            booster.SetTimerTextPaused(paused);
    }

    /// <summary>
    /// Hidden boosters are passed over, so their items fly to playTr instead.
    /// </summary>
    static ReadyBooster? BoosterOf(IEnumerable<ReadyBooster?>? boosters, string itemId) =>
        Present(boosters).FirstOrDefault(booster => IsBoosterItem(booster.boosterType, itemId) && booster.gameObject.ActiveInHierarchy);

    static void RefreshKeepingSelection(ReadyBooster? booster)
    {
        if (booster == null)
            return;

        // Read before Initialize, which may drop the selection; Select then runs only if it was
        // lost.
        var wasSelected = booster.IsSelected;
        booster.SetTimerTextPaused(false);
        booster.Initialize();
        if (wasSelected && !booster.IsSelected)
            booster.Select();
    }
}

/*
 * Handles the presses that draw, pay and claim, and shows what came of them. Each handler starts
 * only from the idle state and passes Run a state and a task. The manager returns a finished
 * result first, and the animation only presents it, so a cancelled show doesn't undo a draw. A
 * paid draw is prepared, bought, then committed or cancelled. Free and paid draws meet in
 * PresentDrawAsync, which goes through sweep, roulette, highlight and reward screen, and on to the
 * bingo show if lines are complete.
 */
using static Orbolo.LuckyDrawConfig;
using static Orbolo.LuckyDrawFxSettings;

namespace Orbolo;

// Draws and claims. Each is decided and saved before anything moves.
public partial class LuckyDrawPopup
{
    void OnClickPlay()
    {
        if (!IsIdle || !CanPlay)
            return;

        HapticHelper.TryPlayHaptic(Haptic.Default);
        // Blocked at once, before the task gets going. A free draw goes before a paid one and
        // skips the check.
        playButton.Interactable = false;
        (Manager.IsFreeDrawAvailable ? Run(PopupState.Drawing, DrawFreeAsync) : Run(PopupState.Checking, PurchaseAsync)).Forget();
    }

    void OnClickInfo() => Scene.ShowPopup(nameof(LuckyDrawProbabilityPopup), season);

    void OnClickBadge() => bonusProgress.Toggle();

    void OnClickClaim(int bonusIndex)
    {
        // A null result means that nothing was claimed, and the run ends without a show.
        if (IsIdle)
            Run(PopupState.Claiming,
                () => Manager.ClaimBonus(bonusIndex) is { } result ? PlayClaimAsync(result) : Task.CompletedTask).Forget();
    }

    [SkipExecTimeCheck]
    async Task DrawFreeAsync()
    {
        if (Manager.DrawFree() is not { } result)
            return;

        badgeRevealPending = true;
        await PresentDrawAsync(result);
        // Stops here if the popup was cancelled during the show, before the badge is touched.
        Token.ThrowIfCancellationRequested();
        await RevealBadgeAsync();
    }

    async Task RevealBadgeAsync()
    {
        RedrawAll();
        await DelayAsync(Fx.badgeRevealDelaySeconds, Token);
        badge.gameObject.SetActive(true);
        var sparks = PlayFx(Fx.badgeReveal, ProgressFxTarget);
        await Wait.All(sparks, Tween.Scale(badge, 0, 1, Fx.badgePopSeconds).Ease(Ease.OutBack).Await(Token));
    }

    /// <summary>
    /// The tile is chosen before the payment, by PreparePaidDraw. A failed purchase drops that
    /// choice, a paid one is committed and shown, and a paid one that can't be committed is logged
    /// with its shop ID.
    /// </summary>
    [SkipExecTimeCheck]
    async Task PurchaseAsync()
    {
        // Read before anything is committed, so that the logs and the product name the step that
        // is being paid for.
        var step = Manager.NextStep;
        var block = Manager.CheckNextPurchase(out var offer, out var banExpiry);
        // Preparing happens only when nothing blocks the purchase, because || stops at the first
        // true side.
        if (block != LuckyDrawPurchaseBlock.None || Manager.PreparePaidDraw() is not { } prepared)
        {
            LuckyDrawLogger.PurchaseFailed(season.Key, step);
            ShowPurchaseBlocked(block, banExpiry, step);
            return;
        }
        SetState(PopupState.Purchasing);
        chanceLogger?.ChanceClassfication(Classification.IAP, ProductIdOf(season.Table, step) ?? ChanceInfoName);
        var output = await PurchaseHelper.Purchase(offer!, LogWhereOf(season.Tiles[prepared.Slot]), nameof(LuckyDrawPopup));
        chanceLogger?.EndPurchase(output);
        // One logger covers one purchase attempt. The next attempt gets a new one, marked as a
        // repeat, whatever the outcome of this one.
        chanceLogger = new(opening.Where, opening.How, isRepeat: true);
        // A null output counts as a failure too.
        if (output is not { ok: true })
        {
            Manager.CancelPreparedDraw();
            LuckyDrawLogger.PurchaseFailed(season.Key, step);
            PurchaseHelper.ShowPurchaseFailPopup(output);
        }
        else if (Manager.CommitPrepared(prepared) is { } result)
            await PresentDrawAsync(result);
        else
            DebugWrapper.LogError(
                $"LuckyDrawPopup.PurchaseAsync::paid but not committed (CS)/season:{season.Key}/step:{step}/shopId:{offer!.ShopId}");
    }

    void ShowPurchaseBlocked(LuckyDrawPurchaseBlock block, string? banExpiry, int step)
    {
        // No block means that the check passed but PreparePaidDraw returned null.
        if (block == LuckyDrawPurchaseBlock.None)
            DebugWrapper.LogError($"LuckyDrawPopup.PurchaseAsync::cannot prepare/season:{season.Key}/step:{step}");
        else if (block is LuckyDrawPurchaseBlock.NoOffer or LuckyDrawPurchaseBlock.NoShopItem)
            DebugWrapper.LogError($"LuckyDrawPopup.ShowPurchaseBlocked::{block}/step:{step}/product:{ProductIdOf(season.Table, step)}");

        if (AlertPopupHandler.CheckOnline())
            PurchaseHelper.ShowPurchaseFailPopup(block switch
            {
                LuckyDrawPurchaseBlock.IapBanned => new() { reason = Reason.IAPBanUser, detailReason = banExpiry ?? "" },
                LuckyDrawPurchaseBlock.AgeRestricted => new() { reason = Reason.AgeRestricted },
                _ => null,
            });
    }

    [SkipExecTimeCheck]
    async Task PresentDrawAsync(LuckyDrawResult result)
    {
        // After a purchase the popup may have been cancelled. The draw is committed by now, so
        // only its show is dropped.
        Token.ThrowIfCancellationRequested();
        SetState(PopupState.Drawing);
        // The board already owns the drawn tile, so it has to be let in by name. If 0 and 4 were
        // owned and 7 is drawn, only 0 and 4 are left out.
        var candidates = LuckyDrawBoard.Slots.Where(slot => slot == result.Slot || !Board.Owns(slot)).ToList();
        foreach (var slot in candidates)
        {
            // Not awaited: the next tile starts after sweepInterval, even while this one is still
            // lit.
            FlashTileAsync(slot, Fx.sweepFlashSeconds).Forget();
            await DelayAsync(Fx.sweepInterval, Token);
        }
        await PlayRouletteAsync(candidates, result.Slot);
        var tile = slots[result.Slot];
        tile.SetState(LuckyDrawSlotState.Highlight);
        Announce(Sound.BingoReward);
        await PlayTileFx(Fx.highlight, tile);
        RestoreTileOrder();
        await DelayAsync(Fx.rewardScreenDelaySeconds, Token);
        await ShowRewardScreenAsync(tile, LuckyDrawManager.VisibleRewardsOf(result.Tile.Items, result.PackUsable));
        if (result.CompletedLines.Count > 0)
            await PlayBingoAsync(result.CompletedLines, result.Slot);
    }

    async Task PlayRouletteAsync(List<int> candidates, int resultSlot)
    {
        // Each owned tile takes a flash from the sweep and adds a hop here, so sweep and roulette
        // together always aim for rouletteHops + SlotCount flashes.
        var hops = RouletteHops(candidates, resultSlot, Fx.rouletteHops - candidates.Count + LuckyDrawBoard.SlotCount);
        foreach (var (hop, slot) in hops.Index())
        {
            // Runs from 0 at the first hop to 1 at the last. With 11 hops and a power of 2, hop 5
            // gives .5 * .5 = .25, so most of the slowing comes late. A single hop takes 1, which
            // avoids dividing by zero.
            var slowdown = MathF.Pow(hops.Count < 2 ? 1 : hop / (hops.Count - 1f), Fx.rouletteSlowdownPower);
            await FlashTileAsync(slot, float.Lerp(Fx.rouletteStartInterval, Fx.rouletteEndInterval, slowdown));
        }
    }

    /// <summary>The light never stays on a tile, and its last hop is never the one that was drawn. A last tile needs no roulette.</summary>
    internal static List<int> RouletteHops(IReadOnlyList<int> candidates, int resultSlot, int count)
    {
        // Chosen from the end, where the drawn tile follows.
        var hops = new List<int>();
        // Each pick leaves out the tile that follows it. With candidates 2, 5 and 7 and 5 drawn,
        // the last hop is 2 or 7; if it is 7, the one before is 2 or 5. resultSlot must be among
        // the candidates, since the range counts on one being left out.
        for (var next = resultSlot; candidates.Count > 1 && hops.Count < count; hops.Insert(0, next))
            next = candidates.Except([next]).ElementAt(Rng.Range(0, candidates.Count - 1));
        return hops;
    }

    async Task FlashTileAsync(int slot, float seconds)
    {
        Announce(Sound.BoardLight, Haptic.TileLight);
        slots[slot].PushPreviewHighlight();
        await DelayAsync(seconds, Token);
        slots[slot].PopPreviewHighlight();
    }

    [SkipExecTimeCheck]
    async Task ShowRewardScreenAsync(LuckyDrawSlot tile, IReadOnlyList<RewardInfo> rewards)
    {
        SetState(PopupState.RewardScreen);
        RedrawPlayButton();
        if (rewards.Count > 0)
        {
            // The rewards fly from where they lie on the tile, so their places are collected
            // before the popup opens, and the callback hides the tile's own copies. With no
            // visible rewards the popup is skipped and the tile is still marked as owned.
            var sources = tile.CollectRewardAnchors()
                .ConvertAll(static at => new RewardChestNewPopup.FlySource(at.ItemId, at.Position, at.LossyScale));
            await Scene.ShowAsync(nameof(RewardChestNewPopup), RewardPopupParam(rewards, null, sources, () => tile.SetRewardsHidden(true)));
            // The tile may have been destroyed while the popup was up.
            tile.Live()?.SetRewardsHidden(false);
        }
        await DelayAsync(Fx.checkMarkDelaySeconds, Token);
        tile.SetState(LuckyDrawSlotState.Owned);
        HapticHelper.TryPlayHaptic(Haptic.Default);
        await Wait.All(PlayTileFx(Fx.rewardZoom, tile), PlayFx(Fx.checkMark, tile.CheckMark));
        RestoreTileOrder();
    }

    [SkipExecTimeCheck]
    async Task PlayClaimAsync(LuckyDrawClaimResult result)
    {
        HapticHelper.TryPlayHaptic(Haptic.Default);
        var chest = bonusProgress.OpenChest(result.BonusIndex);
        // Runs alongside the reward popup and is awaited only at the end, so the claim doesn't
        // finish before the chest effect does.
        var opened = PlayFx(Fx.chestOpen, chest);
        // The wallet already holds the claimed coins, so the bar has to start lower: with 500 now
        // and 100 claimed, it counts up from 400.
        var coins = result.Rewards.Where(static reward => reward.ItemId == Common.ITEM_COIN).Sum(static reward => reward.Count);
        if (result.Rewards.Count > 0)
            await Scene.ShowAsync(nameof(RewardAnimationPopup), new RewardAnimationPopup.Param(
                result.Rewards, startTr: chest, useGlow: true,
                coinStartOverride: Math.Max(0, Wallet.GetItemCount(Common.ITEM_COIN) - coins),
                useOwnCoinBar: true, packDelayAfterCoins: Fx.rewardPackDelaySeconds.ToMilliseconds(), spreadSpacing: Fx.claimRewardSpacing,
                spreadRise: Fx.claimRewardRise, muteEnterSound: true));
        await opened;
    }

    Task PlayTvAsync(LuckyDrawFxSlot effect, string sound)
    {
        SoundWrapper.Play(sound);
        // The order is set in the callback because the effect's object exists only once it is
        // spawned.
        return effect.PlayAsync(boardRoot, Token, Fx.motion, onSpawned: noise => SetFxCanvasOrder(noise, GlitchOrder));
    }

    static void Announce(string sound, HapticType haptic = Haptic.Default)
    {
        SoundWrapper.Play(sound);
        HapticHelper.TryPlayHaptic(haptic);
    }
}

/*
 * Shows the round's collection in two sets of slots and pays out what the player has earned there.
 * Opening draws everything from the manager's user data; after that a tap on a slot claims its
 * coin, flies it to the coin bar and redraws. Once the manager reports the collection prize as
 * pending, ClaimCompleteAsync waits for the coins in flight, claims the prize and presents a
 * floating copy of it. Two fields tie these tasks together: coinFlightsPending holds back the
 * prize and the hiding of the bar, and claiming blocks taps, closing and a second prize claim.
 */
using static Orbolo.Merge.MergeMotion.Collection;

namespace Orbolo.Merge;

/// <summary>Every crop and bird of the round. Each one found pays a coin, and all of them together a prize.</summary>
public partial class MergeCollectionPopup : BasePopupHandler
{
    [Bound] internal Image collectionIcon = null!;
    [Bound] internal Label txtProgress = null!, txtSetTitleA = null!, txtSetTitleB = null!;
    [Bound] internal MaskedGauge progressGauge = null!;
    [Bound] internal RewardDrawer completeRewardDrawer = null!, setRewardDrawerA = null!, setRewardDrawerB = null!;
    [Bound] internal GameObject completeRewardClaimedMark = null!, setRewardClaimedMarkA = null!, setRewardClaimedMarkB = null!;
    [Bound] internal MergeCollectionSlotView[] slotsA = null!, slotsB = null!;
    [Bound] internal MergeCoinBar coins = null!;
    [Bound] internal RectTransform effectRoot = null!;
    [Bound] internal MergeTutorialArea hintArea = null!;

    /// <summary>
    /// claiming spans the whole prize sequence, its waits and animations included, and is cleared
    /// in a finally. hintShown is set with the first hint and not cleared here, so one popup
    /// instance gives one hint.
    /// </summary>
    bool claiming, hintShown;
    float gaugeRatio, hintIdleTimer;
    int shownCount, coinFlightsPending;
    double coinBarHideAt;

    static MergeManager Manager => MergeManager.Instance;

    /// <summary>
    /// Set A comes first and set B goes on counting. A slot's place in this sequence is its
    /// collection index, which also addresses discovered and coinClaimed, so reordering the arrays
    /// would tie slots to other items.
    /// </summary>
    IEnumerable<MergeCollectionSlotView> Slots => slotsA.Concat(slotsB);

    public override bool CanEscape() => base.CanEscape() && !claiming;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var theme = MergeTheme.Current;
        collectionIcon.Sprite = theme.collectionIcon ?? collectionIcon.Sprite;
        txtSetTitleA.Write(theme.collectionTitleA);
        txtSetTitleB.Write(theme.collectionTitleB);
        completeRewardDrawer.DrawNewReward(MergeConfig.CollectionCompleteReward);
        setRewardDrawerA.DrawNewReward(MergeConfig.FinalRewardA);
        setRewardDrawerB.DrawNewReward(MergeConfig.FinalRewardB);
        foreach (var (index, slot) in Slots.Index())
            slot.Setup(index, OnClickSlot);
        coins.ResetCoinBar();
        RefreshAll(animated: false);
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        // A prize can already be due when the popup opens, with no coin left to tap, so the check
        // runs here as well as after a coin claim.
        ClaimCompleteAsync().Forget();
        return base.OnDidEnter(param);
    }

    public override void OnClickClose()
    {
        if (!claiming)
            Scene.CloseByNamePopup(nameof(MergeCollectionPopup));
    }

    /// <summary>Points at a waiting coin, once.</summary>
    [CalledPerFrame]
    protected override void OnUpdate()
    {
        base.OnUpdate();
        var isIdle = !hintShown && !claiming && Scene.CurrentPopup == this && !MergePopup.IsPointerHeld;
        // Any interruption, such as a held pointer or another popup on top, sets the idle time
        // back to zero, so the delay has to pass in one piece.
        hintIdleTimer = isIdle ? hintIdleTimer + Time.Delta : 0;
        if (hintIdleTimer < MergeMotion.Main.HintIdleDelay)
            return;
        // Restarting the count before the search means that, with nothing to claim, the slots are
        // searched once per delay and not in every frame.
        hintIdleTimer = 0;
        if (FindFirstClaimableSlot().Live() is not { } slot)
            return;
        hintArea.ShowHandOnly(slot.transform.Position);
        hintShown = true;
    }

    static void SetRewardClaimed(RewardDrawer drawer, GameObject mark, bool claimed)
    {
        drawer.Shown(!claimed);
        mark.SetActive(claimed);
    }

    /// <summary>
    /// Goes through set A before set B and gives null when no coin is waiting.
    /// </summary>
    MergeCollectionSlotView? FindFirstClaimableSlot() => Slots.FirstOrDefault(static slot => Manager.CanClaimCoin(slot.CollectionIndex));

    void RefreshAll(bool animated)
    {
        var record = Manager.UserData;
        foreach (var (index, slot) in Slots.Index())
            slot.Refresh(
                MergeTheme.Current.GetSprite(MergeUserData.CollectionId(index)), record.discovered[index], record.coinClaimed[index]);
        // The gauge counts claimed coins, not discovered items: an item that is found but not yet
        // tapped doesn't move it.
        RefreshProgress(Manager.ClaimedCoinCount, animated);
        SetRewardClaimed(completeRewardDrawer, completeRewardClaimedMark, record.collectionCompleteClaimed);
        SetRewardClaimed(setRewardDrawerA, setRewardClaimedMarkA, record.finalRewardAClaimed);
        SetRewardClaimed(setRewardDrawerB, setRewardClaimedMarkB, record.finalRewardBClaimed);
    }

    void RefreshProgress(int count, bool animated)
    {
        var ratio = (float)count / MergeConfig.CollectionSlotCount;
        // The tween carries the gauge as its id, so a quick second claim stops the running one
        // here. Otherwise both would write the gauge in turn.
        Tweens.Kill(progressGauge);
        if (animated)
            Tween.Value(gaugeRatio, ratio, ProgressDuration, DrawProgress).Ease(Ease.OutQuad).Id(progressGauge).LinkTo(this);
        else
            DrawProgress(ratio);
    }

    /// <summary>
    /// Stores the drawn ratio so that the next tween starts from what is on screen, even halfway
    /// through. The number is rounded back from the ratio: with 10 slots, .46 gives 4.6 and reads
    /// 5/10.
    /// </summary>
    void DrawProgress(float ratio)
    {
        gaugeRatio = ratio;
        shownCount = (int)MathF.Round(ratio * MergeConfig.CollectionSlotCount);
        progressGauge.SetRatio(ratio);
        txtProgress.Text = string.Format("{0}/{1}", shownCount, MergeConfig.CollectionSlotCount);
    }

    void OnClickSlot(MergeCollectionSlotView slot)
    {
        // Read before the claim, so that the bar starts from the old balance and the flying coin
        // brings the difference.
        var coinBefore = Wallet.GetItemCount(Common.ITEM_COIN);
        if (claiming || !Manager.ClaimCoin(slot.CollectionIndex))
            return;
        hintArea.Hide();
        SoundWrapper.Play("toast_reward", volume: CoinTapVolume);
        // This runs up to its first await at once, so the flight is already counted when
        // ClaimCompleteAsync below looks at coinFlightsPending. In the other order the prize might
        // not wait for the last coin.
        PlayCoinFlyAsync(slot.CoinIcon.transform.Position, coinBefore, MergeConfig.GetCollectionCoin(slot.CollectionIndex)).Forget();
        RefreshAll(animated: true);
        ClaimCompleteAsync().Forget();
    }

    async Task PlayCoinFlyAsync(Vector3 from, int coinBefore, int amount)
    {
        var isCounted = false;
        coins.ShowCoinBar(coinBefore);
        coinFlightsPending++;
        try
        {
            coins.ShowCoinToast(from, amount);
            // CountOnce is handed over as a callback and also called after the timed wait.
            // Whichever comes first adds the amount: a coin worth 5 takes the bar from 100 to 105,
            // not to 110.
            coins.SpawnFlyingCoin(effectRoot, from, amount, new(CoinFlyScale, 0, CoinFlyDuration, CoinFlyEase), CountOnce);
            await Wait.UnscaledSeconds(MergeMotion.Main.ConsumeCoinAppearDuration + CoinFlyDuration, Alive);
            CountOnce();
        }
        finally
        {
            // Lowered in a finally because a count left above zero would keep ClaimCompleteAsync
            // waiting and the bar on screen. It must also come before HideCoinBarLaterAsync, which
            // hides only at zero.
            coinFlightsPending--;
        }
        await HideCoinBarLaterAsync();

        void CountOnce()
        {
            if (!isCounted)
                coins.AddCoinBarCount(amount);
            isCounted = true;
        }
    }

    /// <summary>The bar stays while coins keep coming.</summary>
    async Task HideCoinBarLaterAsync()
    {
        // Each finished flight moves the shared deadline. If a second one ends .3 seconds after
        // the first, the first wait wakes .3 seconds too early and leaves the bar to the second.
        // The .05 allows for waking slightly ahead of time.
        coinBarHideAt = Time.Unscaled + CoinBarShowSeconds;
        await Wait.UnscaledSeconds(CoinBarShowSeconds, Alive);
        if (coins.IsShown && coinFlightsPending == 0 && Time.Unscaled >= coinBarHideAt - .05)
            coins.HideCoinBar();
    }

    /// <summary>Claims the prize for the whole collection, if it is due.</summary>
    [SkipExecTimeCheck]
    async Task ClaimCompleteAsync()
    {
        if (claiming || !Manager.IsCollectionCompletePending)
            return;
        claiming = true;
        RewardDrawer? floating = null;
        try
        {
            using (new ScreenMultiLock(enableCurtain: false))
            {
                // The flag is already set, so no new coin can be claimed during this wait and the
                // count can only fall.
                await Wait.Until(() => coinFlightsPending == 0, Alive);
                await Wait.Seconds(FinalRewardDelay, Alive);
            }
            var shown = CollectionRewardGate.ResolveOne(MergeConfig.CollectionCompleteReward);
            // The copy appears only if the claim succeeds and there is a reward to show. It is
            // made before RefreshAll replaces the cell with the claimed mark, so the prize seems
            // to lift off its cell.
            if (Manager.ClaimCollectionComplete() != null && shown != null)
                floating = SpawnFloatingCompleteReward(shown);
            RefreshAll(animated: true);
            if (floating == null)
                return;
            PlayCompleteCheckPop();
            await PresentAsync(floating, shown!);
        }
        finally
        {
            // Runs after a failure too: the copy is removed if it still exists, and the popup can
            // be closed again.
            Destroy(floating.Live()?.gameObject);
            claiming = false;
        }
    }

    /// <summary>
    /// A pack pops up and is opened once the motion reaches the handoff time, or earlier if the
    /// motion has ended. Any other reward floats and fades. In both cases the motion is awaited
    /// last, because the caller destroys the copy on return.
    /// </summary>
    [NonTryCatchable]
    async Task PresentAsync(RewardDrawer floating, RewardInfo shown)
    {
        var isPack = CollectionPackItem.IsPack(shown.ItemId);
        var motion = isPack ? floating.transform.DoRewardPop(new(0, 60, 0)) : floating.transform.DoFloatAndFadeOut();
        if (isPack)
        {
            await Wait.Until(() => !motion.IsActive || motion.Elapsed >= FinalRewardPackHandoff, Alive);
            await MergeKit.OpenPackAsync(shown.ItemId, floating);
        }
        await motion.Await(Alive);
    }

    RewardDrawer? SpawnFloatingCompleteReward(RewardInfo shown)
    {
        var cell = completeRewardDrawer.transform;
        // The offset is added in the cell's parent space and then turned into a world position,
        // since the copy lives under effectRoot. ScaleIn does the same for its size.
        var above = cell.Parent!.ToWorld(cell.LocalPosition + new Vector3(0, FinalRewardFloatStartOffsetY, 0));
        return effectRoot.TakeCell(shown, above, cell.ScaleIn(effectRoot));
    }

    /// <summary>
    /// Needs the claimed mark to be active already, which RefreshAll has seen to by the time this
    /// is called.
    /// </summary>
    void PlayCompleteCheckPop()
    {
        var mark = completeRewardClaimedMark.transform;
        effectRoot.EffectAt(MergeKit.EffectCheck, mark.Position, FinalRewardCheckEffectScale * mark.ScaleIn(effectRoot));
        mark.PopIn(FinalRewardPopDuration);
    }
}

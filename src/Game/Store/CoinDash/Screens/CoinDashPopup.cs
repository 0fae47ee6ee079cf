/*
 * Runs the ladder from opening to closing. OnWillEnter picks the running or the held cycle, keeps
 * its side and ladder in fields, and RefreshAll draws everything from these. Purchases and claims
 * first call FollowCycle, as the cycle can end while the popup is open. A purchase then plays the
 * unlock and redraws, while a claim moves only its own row. On leaving, the wins are remembered
 * for the next opening, and a held cycle is settled.
 */
namespace Orbolo;

/// <summary>The ladder of the Coin Fountain: it sells the cycle's product and pays the steps that are reached.</summary>
public partial class CoinDashPopup : BasePopupHandler
{
    public sealed class Param
    {
        /// <summary>Shows the cycle that has just ended.</summary>
        public bool isLastChance;

        /// <summary>The step to scroll to; -1 for none.</summary>
        public int focusStep = -1;
    }

    [Bound] internal TimerHolder timer = null!;
    [Bound] internal Label descText = null!, priceText = null!, discountText = null!;
    [Bound] internal GameObject purchaseRoot = null!;
    [Bound] internal ScrollView questScrollRect = null!;
    [Bound] internal CoinStatusBarHandler coinBar = null!;

    /// <summary>As many as the ladder needs.</summary>
    readonly List<CoinDashQuestStep> questSteps = [];

    /// <summary>The wins when the popup was last closed; -1 before that.</summary>
    static int lastShownClearedCount = -1;

    /// <summary>
    /// The cycle that the popup reads and pays. It must change together with currentConfig, or the
    /// progress of one cycle would be shown on the ladder of another.
    /// </summary>
    CoinDashSide side = new(IsLastChance: false);
    CoinDashTierConfig currentConfig = null!;
    /// <summary>
    /// The season at opening. FollowCycle compares it with the current one to notice that the cycle
    /// has changed.
    /// </summary>
    string cycle = "";

    /// <summary>
    /// Null when the product has no offer; the price is then left empty and a purchase is refused.
    /// </summary>
    FinalOffer? Offer => OfferService.Instance.GetOfferByProductId(currentConfig.productId);

    IEnumerable<int> Steps => Enumerable.Range(0, currentConfig.steps.Length);

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        coinBar.Refresh();
        var opening = param as Param ?? new();
        side = new(opening.isLastChance);
        // Without a ladder there is nothing to draw, so the popup closes before currentConfig is
        // needed.
        if (side.Config is not { } config)
            return this.CloseUnseen();

        currentConfig = config;
        cycle = CoinDashManager.CurrentSeasonId;
        if (side.IsLastChance)
            timer.SetTimerFinished();
        else
            timer.SetTimer(TimerKeys.CoinDash, CoinDashManager.GetCurrentSeasonEnd());
        RefreshAll();
        // New wins go before focusStep, since both would scroll the list. The first opening has -1
        // and animates nothing; nor does a new cycle with fewer wins than were last shown.
        if (lastShownClearedCount >= 0 && side.Cleared > lastShownClearedCount)
            AnimateProgressOnOpenAsync(lastShownClearedCount).Forget();
        else if (opening.focusStep >= 0)
            FocusStepOnOpenAsync(opening.focusStep).Forget();
        CoinDashManager.LogImpression(config.tier, side.ProgressStep, side.IsLastChance);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        lastShownClearedCount = side.Cleared;
        if (side.IsLastChance && CoinDashManager.HasPendingReset)
            EndHeldCycle();
        return base.OnWillLeave();
    }

    public ZelqResult RefreshAll()
    {
        RtlTextHelper.SetText(discountText, OfferValueBadge.PercentText(currentConfig.discountRate, "Off!"));
        RefreshPurchaseButton();
        RefreshDescText();
        RefreshQuestSteps();
        return ZelqResult.Success;
    }

    public void OnClickPurchase() => PurchaseAsync().Forget();

    public void CheatSimulatePurchase()
    {
        CoinDashManager.CheatPurchase();
        PlayUnlockAndRefreshAsync().Forget();
    }

    /// <summary>
    /// The answer doesn't matter here; FollowCycle has already redrawn or closed the popup.
    /// </summary>
    void OnCycleEnd() => FollowCycle();

    /// <summary>A page whose cycle has ended becomes the last chance for what was earned in it. With nothing earned it closes.</summary>
    /// <returns>Whether it still shows what it did.</returns>
    bool FollowCycle()
    {
        // A last chance stays as it is until the popup closes.
        if (side.IsLastChance)
            return true;
        // Must run before the comparison, which relies on the manager's season being up to date.
        CoinDashManager.Initialize();
        if (CoinDashManager.CurrentSeasonId == cycle)
            return true;
        if (CoinDashManager.HasPendingReset && CoinDashManager.GetLastSeasonTierConfig() is { } config)
        {
            side = new(IsLastChance: true);
            currentConfig = config;
            timer.SetTimerFinished();
            RefreshAll();
        }
        else
            Scene.CloseByNamePopup(nameof(CoinDashPopup));
        // False also when the popup lives on as a last chance, so that a tap made for the old page
        // buys nothing.
        return false;
    }

    /// <summary>What was bought and not claimed is paid by the lobby; anything else is over.</summary>
    void EndHeldCycle()
    {
        // Three outcomes: unbought or fully claimed data is cleared; bought coins still owed are
        // shown in the lobby; outside the lobby the data is left for later.
        if (!side.IsBought || !side.HasUnclaimedStep)
            CoinDashManager.ClearLastSeasonData();
        else if (Scene.CurrentScene() is LevelSceneHandler lobby)
            lobby.ShowCoinDashUnclaimedPopup(isFirst: false).Forget();
    }

    /// <summary>Once it is gone the ladder takes its room.</summary>
    void RefreshPurchaseButton()
    {
        purchaseRoot.SetActive(!side.IsBought);
        // The list fills this frame, so it grows along with it.
        var well = (RectTransform)questScrollRect.transform.Parent!;
        well.SetHeight(side.IsBought ? ListHeight + ButtonRoom : ListHeight);
        RtlTextHelper.SetText(priceText, Offer?.Price ?? "");
    }

    void RefreshDescText()
    {
        // The first case that fits wins. A bought ladder never speaks of a last chance, and an
        // unbought one does so only if a step was reached. Otherwise the text names the whole sum,
        // which is 1000 for the first default ladder.
        var isOver = side.IsLastChance || !LocalTimerManager.IsRunning(TimerKeys.CoinDash);
        RtlTextHelper.SetText(descText, (side.IsBought, isOver) switch
        {
            (true, _) when Steps.All(side.IsAchieved) => Text("All steps complete! Claim your rewards now!"),
            (true, _) => Text("Rewards unlocked! Enjoy your amazing benefits!"),
            (_, true) when Steps.Any(side.IsAchieved) =>
                $"<color=#C22F3C>{Text("Last Chance!")}</color> {Text("Buy now to claim your rewards!")}",
            _ => LocalizedStringFormatter.Format("Unlock rewards and earn up to {0} Coins", currentConfig.TotalCoins),
        });

        static string? Text(string key) => LocalizationHelper.GetString(key);
    }

    /// <summary>Claimed steps come last.</summary>
    void RefreshQuestSteps()
    {
        // Rows are kept and set up anew at each refresh. The handlers are added only on creation,
        // so one tap isn't answered twice.
        while (questSteps.Count < currentConfig.steps.Length)
        {
            var row = Templates.Get(nameof(CoinDashQuestStep))!.Create<CoinDashQuestStep>(questScrollRect.Content);
            row.OnClaim += OnClaimStep;
            row.OnBannerTap += OnBannerTapped;
            questSteps.Add(row);
        }
        // The sort is stable and puts false before true: with steps 0 and 1 of four claimed, the
        // order is 2, 3, 0, 1. A row's place is therefore not its step, and GetQuestStep has to
        // search by StepIndex.
        foreach (var (place, step) in Steps.OrderBy(side.IsClaimed).Index())
        {
            questSteps[place].Setup(step, currentConfig.steps[step], side.Cleared, side.IsBought, side.IsClaimed(step));
            questSteps[place].transform.SiblingIndex = place;
        }
        Layout.Rebuild(questScrollRect.Content!);
    }

    CoinDashQuestStep? GetQuestStep(int configIndex) => questSteps.Find(row => row.StepIndex == configIndex);

    void OnClaimStep(int stepIndex) => ClaimStepAsync(stepIndex).Forget();

    void OnBannerTapped(int stepIndex)
    {
        // A reached step lacks only the purchase, so that is offered; for any other step the row
        // says how many wins are missing.
        if (side.IsAchieved(stepIndex))
            ShowRewardLockedPopup();
        else if (GetQuestStep(stepIndex).Live() is { } row)
        {
            row.ShakeLock();
            ToastPopup2.Instance.Live()?.Show(LocalizedStringFormatter.Format("Win {0} more levels to complete!", row.GetRemainingCount()),
                needLocalize: false);
        }
    }

    void ShowRewardLockedPopup() => Scene.ShowPopup(
        nameof(CoinDashRewardLockedPopup),
        new CoinDashRewardLockedPopup.Param(Offer?.Price ?? "", PurchaseProductAsync, () => PlayUnlockAndRefreshAsync().Forget()));

    [SkipExecTimeCheck]
    async Task PurchaseAsync()
    {
        if (await PurchaseProductAsync())
            await PlayUnlockAndRefreshAsync();
    }

    [SkipExecTimeCheck]
    async Task<bool> PurchaseProductAsync()
    {
        // FollowCycle comes first because it can exchange the side and the ladder that the next
        // two checks read.
        if (!FollowCycle() || side.IsBought || Offer is not { } offer || !AlertPopupHandler.CheckOnline())
            return false;

        // Taken before the wait, so OnBought learns when the purchase began, however long the
        // store takes.
        var begun = DateTimeWrapper.NowUtc;
        var output = await PurchaseHelper.Purchase(offer, side.LogWhere);
        // No output at all counts as a failure too.
        if (output is { ok: true })
            side.OnBought(offer, begun);
        else
            PurchaseHelper.ShowPurchaseFailPopup(output);
        return output is { ok: true };
    }
}

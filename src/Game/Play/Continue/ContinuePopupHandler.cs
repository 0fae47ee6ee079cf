/*
 * Runs the popup that sells a continue: OnWillEnter takes the Parameter, decides between the free
 * and the paid offer, fixes the extra moves and the price tier, then draws the offer with its
 * video and banner additions. Paid paths build a ContinuePopupResultParam, report it to the play
 * scene through Paid, and hand it to Answer, which closes the popup with it once. Closing leads
 * through up to two pages of losses to a last offer, and ends in a STOP result if nothing is
 * bought there. Wallet and network callbacks are attached on entering and detached on leaving or
 * destruction.
 */
namespace Orbolo;

/// <summary>A screen that hears of a premium pass bought in one of its banners.</summary>
public interface IPremiumPassBuyListener
{
    void OnBuyPremiumPass(string txId);
}

/// <summary>
/// Offers more moves when the last one is made: for coins, once for nothing, for videos or with a bundle. Closing it first shows what
/// would be lost. It ends with a <see cref="ContinuePopupResultParam"/>.
/// </summary>
public partial class ContinuePopupHandler : BasePopupHandler, IPremiumPassBuyListener, IPathProvider, ContinueBannerBuyListener
{
    /// <param name="tryCount">The continues taken in this attempt; -1 with the free one.</param>
    /// <param name="wasFreeContinue">For a level that is taken up again: the offer was the free one.</param>
    public sealed record Parameter(
        Data.Level level, int tryCount, int originMissionBubble, int currentMissionBubble,
        string levelInfo, GameMode mode, bool isRestored, bool wasFreeContinue);

    /// <summary>
    /// Giving up is AddMove 0 with the reason STOP. A coin continue fills UsedCoin, while
    /// OnBuyPremiumPass and OnBuyItem fill TXId.
    /// </summary>
    public sealed record ContinuePopupResultParam(int AddMove, string Reason, int UsedCoin = 0, string TXId = "");

    /// <summary>What coins buy, from the first continue of an attempt to the third and all after it.</summary>
    sealed record Tier(int Price, string Reason, Common.TILLOW_WHERE Where, string[] Boosters);

    const string PopupName = "ContinuePopup";
    const int BaseMoves = 5, AdditionalMoveIncrement = 10, MaxAdditionalMoveCount = 200, FirstLevelWithTiers = 7;

    /// <summary>
    /// Indexed by the continues already taken: 0 costs 100 coins, 1 costs 200 and adds one booster,
    /// 2 or more costs 300 and adds two. The order of the entries is therefore the order of the
    /// prices.
    /// </summary>
    static readonly Tier[] tiers =
    [
        new(100, "ADDFIVEMOVE", Common.TILLOW_WHERE.continue_1, []),
        new(200, "ADDFIVEMOVE_BOMB", Common.TILLOW_WHERE.continue_2, ["Bomb"]),
        new(300, "ADDFIVEMOVE_BOMB_BEAM", Common.TILLOW_WHERE.continue_3, ["Bomb", "Beamshot"]),
    ];

    [Bound] internal GameObject window = null!, continueInfoRoot = null!;
    [Bound] internal CustomButton playOn = null!, playOnFree = null!;
    [Bound] internal Label description = null!;
    [Bound(Optional = true)] internal Label? freeContinuePriceText;
    [Bound] internal FailInfoHandler failInfoHandler = null!;
    [Bound] internal TitleHolder titleHolder = null!;
    [Bound] internal CoinStatusBarHandler coinStatusBar = null!;

    Parameter popupParam = null!;
    /// <summary>
    /// Stays null when SetUpBanners shows no banner, so readers have to allow for that.
    /// </summary>
    ContinueBannerHandler? continueBannerHandler;

    /// <summary>The moves on top of the five, for who has tried the level again and again.</summary>
    int addMoveCount;

    int index, quitClickCount;
    /// <summary>
    /// isAnswered is never taken back, so the first result wins; isFinishing holds only while the
    /// last offer is open and blocks further clicks on close.
    /// </summary>
    bool isFree, isAnswered, isFinishing;

    public override bool HandleClickOutside => false;
    public override bool HandleEscapeKey => !windowContinue.ActiveSelf;
    public override string? PopupSoundEnter => "popup_outofmoves";

    /// <summary>
    /// The banner's reward animation takes its targets and its starting point from these three.
    /// </summary>
    public Transform PlayOnTransform => playOn.transform;
    public Transform CoinBarTransform => coinStatusBar.transform;
    public Transform RewardOriginTransform => description.transform;

    Tier Offer => tiers[index];
    int Moves => BaseMoves + addMoveCount;
    /// <summary>
    /// Having exactly the price is enough.
    /// </summary>
    bool LacksCoins => Wallet.GetItemCount(Common.ITEM_COIN) < Offer.Price;

    public string GetPath() => PopupName;

    /// <summary>
    /// The first try earns nothing and each further one 10 moves, up to 200: 1 gives 0, 2 gives 10,
    /// 21 gives 200, and so does 22. A count of 0 would give -10, which the clamp lifts to 0.
    /// </summary>
    internal static int BonusMovesAfter(int retries) => Math.Clamp((retries - 1) * AdditionalMoveIncrement, 0, MaxAdditionalMoveCount);

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Refused before anything is subscribed or drawn, as the rest of the popup relies on
        // popupParam.
        if (param is not Parameter given)
            return Refuse(ZelqResult.Failure);
        ContinueVideoGuide.OnEnterContinuePopup();
        popupParam = given;
        coinStatusBar.SetInteractable(true);
        ChangeStyles(given.level.difficultyType);

        var retries = UserLevelData.GetReTryCount(given.level.levelNumber);
        // isFree has to be known first, since both the bonus moves and the tier depend on it;
        // ShowOffer then reads all three.
        isFree = IsFreeContinue(given);
        addMoveCount = isFree ? 0 : BonusMovesAfter(retries);
        // Free offers and levels below 7 stay on the first tier. Elsewhere tryCount is clamped to
        // 0..2, so -1 after a free continue gives the 100 coin tier and a fifth continue still the
        // 300 coin one.
        index = isFree || given.level.levelNumber < FirstLevelWithTiers ? 0 : Math.Clamp(given.tryCount, 0, tiers.Length - 1);
        ShowOffer();
        RefreshPopup();
        // Pops in for the free offer, or when the retry count is 1 and no continue has been taken
        // yet.
        PlayMovesAsync(popsIn: isFree || retries == 1 && given.tryCount == 0).Forget();
        SetIconWithDelay();
        // Comes before SetUpBanners, which reads whether watchAndPlay is active to decide on a
        // banner and its height.
        SetUpVideoOffer();
        if (SetUpBanners().HasError())
            DebugWrapper.LogError("canShowBundleBanner error");
        PlaySubAreaEnter(afterAddMoves: addMoveCount > 0).Forget();

        Wallet.itemChangedCallback += OnWalletChanged;
        GlobalNetworkChecker.OnNetworkStateChanged += OnNetworkChanged;
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        Tweens.Complete(this);
        SetSubAreasVisible(true);
        StopListening();
        return ChangeChance("", next: null);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        StopListening();
    }

    /// <summary>A level that is taken up again gets the offer that it had.</summary>
    static bool IsFreeContinue(Parameter param) => param.isRestored ? param.wasFreeContinue : ContinueBannerHelper.IsFreeContinueBanner();

    /// <summary>
    /// Also runs from OnDestroy, for a popup destroyed without being left. Removing a handler that
    /// isn't attached does nothing, so running it twice does no harm.
    /// </summary>
    void StopListening()
    {
        Wallet.itemChangedCallback -= OnWalletChanged;
        GlobalNetworkChecker.OnNetworkStateChanged -= OnNetworkChanged;
    }

    void OnWalletChanged(InventoryItem item, int count) => coinStatusBar.Refresh();

    void ShowOffer()
    {
        playOnFree.Shown(isFree);
        playOn.Shown(!isFree).UpdateText($"{LocalizationHelper.GetString("Play on")} <sprite=0>{Offer.Price}", needLocalize: false);
        var text = LocalizedStringFormatter.Format("Add {0} Moves", Moves);
        if (Offer.Boosters.Length > 0)
            text += $"\n+ {string.Join(" + ", Offer.Boosters.Select(LocalizationHelper.GetString))}!";
        RtlTextHelper.SetText(description, text);
        if (!isFree)
            return;

        // The free offer sits on tier 0, so the price shown here is 100 coins, though nothing is
        // charged.
        if (freeContinuePriceText != null)
            freeContinuePriceText.Text = $"<sprite=0><size=40>{Offer.Price}</size>";
        // Both first-show marks are cleared together, and the save and upload happen only if one
        // of them was still set.
        var record = Root.Data.userdata.record;
        if (!record.isFirstShowContinuePopup && !record.isFirstShowSuperBeamActiveContinuePopup)
            return;
        record.isFirstShowContinuePopup = record.isFirstShowSuperBeamActiveContinuePopup = false;
        Root.Data.userdata.SaveContext();
        SorvanicWrapper.UploadClientData(SorvanicWrapper.UserDataKey);
    }

    /// <summary>The offer, or after a click on close a page of losses.</summary>
    ZelqResult RefreshPopup()
    {
        coinStatusBar.Refresh();
        failInfoHandler.Shown(quitClickCount > 0);
        if (quitClickCount == 0)
            return titleHolder.SetTitle("Out of Bubbles!");
        // SetData precedes the reads of the current description and title below, because drawing a
        // loss can replace the static title.
        failInfoHandler.SetData(quitClickCount, Coordinate.PC.IsHardMode, Coordinate.PC.CurRewardMultiplier);
        // Only the first page fades the loss panel in and then removes the offer's info; on the
        // second page that has already happened.
        if (quitClickCount == 1)
            Tween.Alpha(failInfoHandler, 0, 1, FailInfoHandler.FadeSeconds).OnComplete(() => continueInfoRoot.SetActive(false));
        RtlTextHelper.SetText(description.Tinted(FailInfoHandler.Words.Colour), FailInfoHandler.CurrentDescription);
        Tween.Alpha(description, 0, 1, FailInfoHandler.FadeSeconds);
        return titleHolder.SetTitle(FailInfoHandler.CurrentLocalizedTitle, needLocalize: false);
    }

    ZelqResult SetUpBanners()
    {
        // No banner beside the free offer or offline. Beside an active video button it depends on
        // the A/B test, and the banner then sits lower, at -462 instead of -370.
        if (isFree || !Reachability.IsOnline || watchAndPlay.ActiveSelf && !BundleABTest.ShowsContinueBannerWithAd)
            return ZelqResult.Success;
        continueBannerHandler = Templates.Get(ContinueBannerHandler.TemplateName)!.Create<ContinueBannerHandler>(window.transform.Parent);
        continueBannerHandler.At(0, watchAndPlay.ActiveSelf ? -462 : -370);
        continueBannerHandler.Initialize(popupParam.levelInfo, Moves, BundleABTest.ShowsDontGiveUpBanner(LacksCoins, popupParam.tryCount));
        return continueBannerHandler.Refresh();
    }

    /// <summary>
    /// Ignores clicks while another popup lies on top, and after an answer, so coins can't be spent
    /// twice for one continue.
    /// </summary>
    public void OnClickPlayOn()
    {
        if (isAnswered || Scene.CurrentPopup != this)
            return;
        // With too few coins the store opens for the price, and this popup stays open and
        // unanswered.
        if (LacksCoins)
        {
            coinStatusBar.OpenStore($"{PopupName}/BtnPlayOn", "continue", Offer.Price);
            return;
        }
        PlaySessionRestoreManager.Spend(Common.ITEM_COIN, Offer.Price);
        ContinueVideoGuide.OnContinueWithCoin();
        Log(Guid.NewGuid().ToString(), TillowStatus.USE, Offer.Where, Common.ITEM_COIN, Offer.Price, isInst: false);
        Answer(Paid(new(Moves, Offer.Reason, Offer.Price)));
    }

    /// <summary>
    /// Uses BaseMoves directly, as the free offer has no bonus moves, and skips Paid because
    /// nothing was bought.
    /// </summary>
    public void OnClickPlayOnFree() => Answer(new(BaseMoves, "ADDFIVEMOVE_FREE"));

    public void OnBuyPremiumPass(string txId)
    {
        // The purchase is reported to the play scene before the animation starts; the popup closes
        // with the same result when the animation popup has closed.
        var bought = Bought(txId);
        Scene.ShowPopup(nameof(SeasonPassAnimationPopup), SeasonPassAnimationPopup.Premium, _ =>
        {
            Log(txId, TillowStatus.EARN_IAP, Common.TILLOW_WHERE.premiumpassbanner, "move", BaseMoves, isInst: true);
            Answer(bought);
        });
    }

    /// <summary>
    /// Reports the purchase without answering, so the popup stays open until a later call closes
    /// it.
    /// </summary>
    public void NotePurchase() => Bought(txId: "");

    public void OnBuyItem(string txId)
    {
        var bought = Bought(txId);
        Scene.ShowPopup(
            nameof(CommonOneButtonPopup), CommonOneButtonPopup.Success("Thank you for your purchase!"), _ => Answer(bought));
    }

    ContinuePopupResultParam Bought(string txId) => Paid(new(Moves, "ADDFIVEMOVE_BUYPREMIUMPASS", TXId: txId));

    /// <summary>
    /// Hands the result back unchanged so that it can be wrapped around one; outside a play scene
    /// there is nothing to notify.
    /// </summary>
    static ContinuePopupResultParam Paid(ContinuePopupResultParam result)
    {
        if (Scene.CurrentScene() is PlaySceneHandler page)
            page.NotePaidContinue(result);
        return result;
    }

    public override void OnClickEscape()
    {
        // Only its buttons end it.
    }

    public override void OnClickClose()
    {
        // A click during the move animation or the last offer isn't counted, so it can't skip a
        // page of losses.
        if (isAddMoveAnim || isFinishing)
            return;
        quitClickCount++;
        // Clicks one and two show a page if there are losses for it. With two pages the third
        // click reaches the last offer; with none the first does.
        if (quitClickCount <= 2 && FailInfoHandler.CanShowFailInfo(quitClickCount))
            RefreshPopup();
        else
            FinishAsync().Forget();
    }

    /// <summary>A last offer; who buys it stays, and can go on with what he bought.</summary>
    [SkipExecTimeCheck]
    async Task FinishAsync()
    {
        isFinishing = true;
        // A banner that is missing or gone counts as not having sold its bundle, so that bundle
        // may still be offered.
        var isBought = await OutOfMovesOffer.ShowAsync(excludeDontGiveUp: continueBannerHandler.Live()?.PurchasedDontGiveUp == true);
        isFinishing = false;
        // The popup may have been closed while the offer was awaited, and then there is nothing
        // left to answer.
        if (!isBought && PopupUtility.GetPopupStack().Contains(this))
            Answer(new(0, "STOP"));
    }

    /// <summary>
    /// Several paths can end here, such as a purchase callback and a button; later ones are dropped
    /// so that the popup closes with one result.
    /// </summary>
    void Answer(ContinuePopupResultParam result)
    {
        if (isAnswered)
            return;
        isAnswered = true;
        Scene.CloseByNamePopup(PopupName, result);
    }

    void Log(string txId, TillowStatus status, Common.TILLOW_WHERE where, string id, int count, bool isInst) =>
        LogHelper.SendCustomContinue(txId, status, where.ToString(), id, count, popupParam.levelInfo, isInst);
}

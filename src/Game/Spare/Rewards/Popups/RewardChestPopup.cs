/*
 * Shows a chest of rewards and offers a claim button. OnWillEnter checks the request, creates the
 * chest from the template of its event type and sets the texts. OnDidEnter then opens the chest at
 * once or, with openOnClaim, only lets it appear closed, and OnClickClaim takes over from there.
 * The two stages share the fields that entry fills in, such as request, frameRewardInfo and
 * collectionFinal. The request is stored last, so a refused entry leaves it null and OnDidEnter
 * starts nothing.
 */
using Skin = Orbolo.RewardChestBase.EventType;

namespace Orbolo;

/// <summary>
/// The plainer of the two chest popups: the chest brings its own cells, and may stay closed until the claim. It grants
/// nothing but a frame's place on the profile and a round's emblem.
/// </summary>
public partial class RewardChestPopup : BasePopupHandler
{
    const float AppearSeconds = .4f, ConfettiAfterSeconds = 1.05f, AfterOpeningSeconds = .5f;

    /// <param name="initCoinAmount">The coins before the claim; negative for what the wallet holds.</param>
    /// <param name="titleDecoName">A template in place of the title.</param>
    /// <param name="presentPack">Shows one badge pack; false stops those after it.</param>
    /// <param name="claimReward">False refuses the claim.</param>
    public sealed record Param(
        IReadOnlyList<RewardInfo> rewards, Skin eventType = Skin.None, int rank = 1, StringWrapper? title = null,
        StringWrapper? description = null, int initCoinAmount = -1, bool useRewardTitleDesc = true, string? titleDecoName = null,
        Action<GameObject>? configureTitleDeco = null, bool openOnClaim = false, Func<RewardInfo, Task<bool>>? presentPack = null,
        Func<bool>? claimReward = null);

    [Bound] internal CoinStatusBarHandler coinStatusBarHandler = null!;
    [Bound] internal TitleHolder chestTitleHolder = null!;
    [Bound] internal Label descriptionText = null!;
    /// <summary>
    /// The normal limit; SetupDescription works out the smaller one for milestones from it.
    /// </summary>
    internal float descTextMaxFont = 34;
    [Bound] internal Transform rewardChestRoot = null!;

    /// <summary>Where the chest of a thousandth level stands.</summary>
    internal Vector3 rewardChestMovePos = new(0, -20, 0);
    [Bound] internal GameObject btnClaim = null!, confetti = null!, claimDesc = null!;
    [Bound] internal RewardAnimator rewardAnimator = null!;
    [Bound] internal ProfileBanner profileBanner = null!;
    [Bound] internal RewardTitle rewardTitle = null!;

    Param? request;
    RewardChestBase rewardChest = null!;
    Tween chestAppear;

    /// <summary>The first frame or emblem.</summary>
    RewardInfo? frameRewardInfo;
    bool collectionFinal, isExistCoinInReward;

    public override bool HandleClickOutside => false;
    public override bool HandleEscapeKey => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        // The pattern also demands at least one reward, so null, another type and an empty list
        // are all refused before the base class is entered.
        if (param is not Param { rewards.Count: > 0 } wish)
            return Refuse("RewardChestPopup.OnWillEnter::invalid param");
        if (!Validator.ValidateSerializeFields(this))
            return Refuse(ZelqResult.Failure);
        base.OnWillEnter(param);
        collectionFinal = wish.eventType == Skin.CollectionFinal;
        // Null if there is no such reward, and then the claim neither shows the profile nor
        // changes it.
        frameRewardInfo =
            wish.rewards.FirstOrDefault(static reward => reward.IsProfileFrame || CollectionEmblemItem.IsEmblem(reward.ItemId));
        // Each of these has its own moment: the button and its description come with the chest,
        // the profile and the coin bar with the claim.
        foreach (var part in (GameObject[])[btnClaim, claimDesc, profileBanner.gameObject, coinStatusBarHandler.gameObject])
            part.SetActive(false);
        SetupCoinStatusBar(wish);

        var name = RewardChestBase.GetTemplateName(wish.eventType);
        // The template depends on the event type, so an unknown name is logged and the popup
        // closes without a chest.
        if (Templates.Get(name) is not { } template)
            return Refuse("RewardChestPopup.OnWillEnter::can not find " + name);
        var isMilestone = wish.eventType is Skin.MilestoneReward or Skin.MilestoneReward10000;
        rewardChest = template.Create<RewardChestBase>(rewardChestRoot);
        if (isMilestone)
            rewardChest.transform.LocalPosition = rewardChestMovePos;
        rewardChest.Initialize(wish.rewards, wish.eventType, wish.rank);
        // Only a TreasureChest can stand closed. For another kind the cast gives null, the whole
        // chain gives null, and null differs from false, so the popup is refused just as when
        // ShowClosed reports an error.
        if (wish.openOnClaim && (rewardChest as TreasureChest).Live()?.ShowClosed().HasError() != false)
            return Refuse(ZelqResult.Failure);
        // In these two cases Appear scales the chest up from nothing later; without this it would
        // stand there in full size until then.
        if (wish.openOnClaim || collectionFinal)
            rewardChestRoot.LocalScale = Vector3.Zero;

        rewardTitle.Init(wish.useRewardTitleDesc);
        SetupTitle(wish, isMilestone);
        SetupDescription(wish, isMilestone);
        request = wish;
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        // Neither show is awaited, so entry ends at once and the chest plays on by itself.
        if (request is not null)
            (request.openOnClaim ? ShowClosedChestAsync() : OpenChestAsync()).Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        // The time scale belongs to all tweens, not to this popup, so it is back at 1 for whatever
        // comes next.
        Tweens.TimeScale = 1;
        chestAppear.Kill();
        collectionMotion.Kill();
        return base.OnWillLeave();
    }

    /// <summary>
    /// Gives a failing entry its way out in one call: it logs the error if there is one, closes the
    /// popup and returns Failure for the caller to pass on.
    /// </summary>
    ZelqResult Refuse(string? error = null)
    {
        if (error is not null)
            DebugWrapper.LogError(error);
        CloseItself();
        return ZelqResult.Failure;
    }

    void SetupCoinStatusBar(Param popupParam)
    {
        isExistCoinInReward = popupParam.rewards.Any(static reward => reward.ItemId == Common.ITEM_COIN);
        // The text is set while the bar is still hidden, ready for the claim. The default of -1
        // means the wallet's count, while 0 is a real amount and is shown as 0. A caller that has
        // already granted the coins can pass the earlier count.
        if (isExistCoinInReward)
            coinStatusBarHandler.SetCoinText(popupParam.initCoinAmount < 0
                ? Wallet.GetItemCount(Common.ITEM_COIN)
                : popupParam.initCoinAmount);
    }

    void SetupTitle(Param popupParam, bool isMilestoneType)
    {
        // Exactly one of the two title objects is on. A decoration, a milestone, a final
        // collection round or the Google Play reward uses the chest's title holder; the rest use
        // the common reward title.
        var hasDeco = !string.IsNullOrEmpty(popupParam.titleDecoName);
        var hasOwnTitle = hasDeco || isMilestoneType || collectionFinal || popupParam.eventType == Skin.GooglePlayReward;
        rewardTitle.gameObject.SetActive(!hasOwnTitle);
        chestTitleHolder.gameObject.SetActive(hasOwnTitle);
        if (hasDeco)
        {
            // The text is blanked so that it doesn't show together with the decoration.
            chestTitleHolder.SetTitle("", needLocalize: false);
            LoadTitleDeco(popupParam.titleDecoName!, popupParam.configureTitleDeco);
        }
        else if (hasOwnTitle)
        {
            // A missing or empty title falls back to a plain one, so the holder is not left blank.
            var title = popupParam.title is { Value.Length: > 0 } given ? given : new("Reward");
            chestTitleHolder.SetTitle(title.Value, needLocalize: !title.IsLocalized);
        }
        if (collectionFinal)
        {
            var label = chestTitleHolder.titleText.Scaled(1).Sized(640, 170);
            label.FontSize = label.FontSizeMax = 78;
        }
    }

    void SetupDescription(Param popupParam, bool isMilestoneType)
    {
        var text = popupParam.description?.Value;
        descriptionText.gameObject.SetActive(!string.IsNullOrEmpty(text));
        // Worked out from the fixed limit and not from the label's present one, so repeated calls
        // don't shrink it further: 34 normally, 29 for a milestone.
        descriptionText.FontSizeMax = descTextMaxFont - (isMilestoneType ? 5 : 0);
        RtlTextHelper.SetText(descriptionText, text);
    }

    ZelqResult LoadTitleDeco(string decoName, Action<GameObject>? configureTitleDeco = null)
    {
        // A missing decoration is logged, but SetupTitle ignores the result, so the popup opens
        // without it.
        if (Templates.Get(decoName) is not { } template)
        {
            DebugWrapper.LogError("RewardChestPopup.LoadTitleDeco::can not find " + decoName);
            return ZelqResult.Failure;
        }
        var deco = template.Create(chestTitleHolder.transform);
        (deco.transform as RectTransform).Live()?.AnchoredPosition = Vector2.Zero;
        deco.transform.LocalScale = Vector3.One;
        // A decoration with a canvas of its own is drawn one step below the popup's.
        deco.GetInChildren<Canvas>().Live()?.Order = Canvas!.Order - 1;
        // Runs last, so the caller's changes win over the placement above.
        configureTitleDeco?.Invoke(deco);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> ShowClosedChestAsync()
    {
        // Held until the method ends, so the button is already there when input comes back.
        using var locked = new ScreenMultiLock(enableCurtain: false);
        await Appear(EaseExtensions.StandardOvershoot);
        btnClaim.SetActive(true);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> OpenChestAsync()
    {
        using var locked = new ScreenMultiLock(enableCurtain: false);
        // Not awaited, because the confetti has its own delay and falls while the chest opens. A
        // plain MilestoneReward gets none.
        if (collectionFinal || request!.eventType == Skin.MilestoneReward10000)
            ShowMileStone10000Confetti().Forget();
        if (collectionFinal)
        {
            CollectionFeedback.CollectionComplete();
            // The final round's chest was scaled to nothing on entry and has to grow before it can
            // be seen to open.
            await Appear(overshoot: 1.2f);
        }
        await rewardChest.OpenChest().Until(Alive);
        btnClaim.SetActive(true);
        claimDesc.SetActive(request!.useRewardTitleDesc);
        // The lock is still held here, so the button is visible for half a second before it can be
        // pressed, except in the final round.
        if (!collectionFinal)
            await Wait.Seconds(AfterOpeningSeconds);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> ShowMileStone10000Confetti()
    {
        await Wait.Seconds(ConfettiAfterSeconds, Alive);
        confetti.SetActive(true);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    Task Appear(float overshoot)
    {
        // Stored before it is awaited, so that OnWillLeave can stop it if the popup goes away in
        // the middle.
        chestAppear = Tween.Scale(rewardChestRoot, 0, 1, AppearSeconds).Ease(Ease.OutBack, overshoot);
        return chestAppear.Await(Alive);
    }

    [Template(nameof(RewardChestPopup))]
    static GameObject Build() => PopupFrame.BuildBare<RewardChestPopup>((popup, root) =>
    {
        root.RewardLight(-200);
        popup.confetti = root.ConfettiShower().Off().gameObject;
        popup.rewardTitle = root.RewardTitle().At(0, 460);
        // The description is part of the reward title, so the title has to be built first.
        popup.claimDesc = popup.rewardTitle.descText!.gameObject;
        popup.chestTitleHolder = root.Rect("Title", 640, 170).At(0, 500).Add<TitleHolder>();
        popup.chestTitleHolder.titleText = popup.chestTitleHolder.Label("", new(60, Pal.White, Outline: Tone.Yellow), 640);
        popup.descriptionText = root.Label("", new(popup.descTextMaxFont, Pal.Cream), 640).At(0, 362);
        popup.btnClaim = root.ClaimButton().OnClick(popup.OnClickClaim).gameObject;
        popup.coinStatusBarHandler = root.CoinCounter().OverPageCoins();
        popup.profileBanner = root.ProfileCorner();
        // A point without size; the chest is created under it, and Appear scales the chest by
        // scaling this point.
        popup.rewardChestRoot = root.Rect("Chest", 0, 0).At(0, -270);
        popup.rewardAnimator = root.RewardFlight();
    });
}

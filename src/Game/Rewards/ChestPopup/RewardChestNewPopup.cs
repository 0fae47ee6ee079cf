namespace Orbolo;

/// <summary>
/// The popup in which the player gets rewards: a title, a chest or a gift box that opens, the rewards, and a button that
/// flies them away. It grants nothing; the caller does so before, or in <see cref="ClaimOptions"/>. It closes with true,
/// or with false when the caller refused to pay.
/// </summary>
public partial class RewardChestNewPopup : BasePopupHandler
{
    /// <summary>With more of them the rewards pop in place.</summary>
    const int FlyInMaxRewards = 3;

    [Bound] internal RewardPopupTuning tuning = null!;
    [Bound] internal CoinStatusBarHandler coinStatusBarHandler = null!;
    [Bound] internal ProfileBanner profileBanner = null!;
    [Bound] internal RewardAnimator rewardAnimator = null!;

    /// <summary>Holds the chest. Its parent holds the cells, and all places are counted in it.</summary>
    [Bound] internal Transform rewardChestRoot = null!;
    [Bound(Optional = true)] internal RectTransform? treasureChestPos, giftBoxPos;

    /// <summary>Above a treasure chest the rewards don't reach lower than this.</summary>
    [Bound(Optional = true)] internal RectTransform? rewardsBottomLimit;
    [Bound] internal Transform confettiParent = null!;
    [Bound] internal GameObject confettiTemplate = null!;
    [Bound] internal GameObject btnClaim = null!;

    /// <summary>The light behind everything; it comes with the curtain.</summary>
    [Bound] internal GameObject backLight = null!;

    /// <summary>Under a single reward.</summary>
    [Bound] internal GameObject plate = null!;

    Param popupParam = null!;
    List<RewardInfo> rewards = [];
    RewardChestBase? chest;
    Tween chestExit, rewardsEmerge;
    bool isClaiming;

    /// <summary>The caller's screen is still to be seen while its chest is handed over.</summary>
    bool isCurtainDeferred;

    /// <summary>The button serves a later step of the claim.</summary>
    bool isWaitingButton;

    public override bool HandleClickOutside => false;
    public override bool HandleEscapeKey => btnClaim != null && btnClaim.ActiveSelf && !isClaiming;
    public override float CurtainAlpha => isCurtainDeferred ? 0 : base.CurtainAlpha;
    public override string? PopupSoundEnter => isCurtainDeferred ? null : base.PopupSoundEnter;

    bool HasChestBody => popupParam.body is Body.Chest or Body.GiftBox;
    bool IsFlyInMode => popupParam is { body: Body.FlyIn, flyFrom.Count: > 0 } && rewards.Count <= FlyInMaxRewards;

    public override ZelqResult OnWillEnter(object? param)
    {
        popupParam = (param as Param)!;
        rewards = EventRewardChestPreview.ResolveRewards(popupParam?.rewards);
        if (rewards.Count == 0 || !Validator.ValidateSerializeFields(this))
            return Refuse(ZelqResult.Failure);

        isCurtainDeferred = popupParam!.handoff is not null && HasChestBody;
        base.OnWillEnter(param);
        backLight.SetActive(!isCurtainDeferred);
        if (isCurtainDeferred)
            popupParam.handoff!.onSortingOrder?.Invoke(Canvas!.Order);
        else if (UIBlocker.GetUIBlocker(InstanceId).Live() is { } curtain)
        {
            curtain.KillIfTweening();
            curtain.UIImage.Alpha = CurtainAlpha;
        }
        coinStatusBarHandler.gameObject.SetActive(false);
        profileBanner.gameObject.SetActive(false);
        btnClaim.SetActive(false);

        Canvas.UpdateAll();
        SetupTitleArea();
        if (isCurtainDeferred || IsFlyInMode)
            TitleArea.SetActive(false);
        else
            PlayTitleAppearAsync().Forget();
        if (popupParam.useConfetti && !IsFlyInMode)
            PlayConfettiAsync(TitleLead).Forget();

        if (CreateRewardDrawers().HasError() || (HasChestBody && CreateChest().HasError()))
        {
            CloseItself();
            return ZelqResult.Failure;
        }
        PresentAsync(!HasChestBody ? PlayInPlaceAsync : isCurtainDeferred ? PlayHandoffChestAsync : PlayChestAsync).Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        chestExit.Kill();
        rewardsEmerge.Kill();
        isCurtainDeferred = false;
        return base.OnWillLeave();
    }

    /// <summary>Its parts appear one by one instead.</summary>
    public override Task<ZelqResult> AnimationIn() => Task.FromResult(ZelqResult.Success);

    public override void OnClickEscape()
    {
        if (HandleEscapeKey && CanEscape())
            OnClickClaim();
    }

    public void OnClickClaim()
    {
        if (isWaitingButton)
        {
            isWaitingButton = false;
            btnClaim.SetActive(false);
        }
        else if (!isClaiming)
        {
            isClaiming = true;
            ClaimAsync().Forget();
        }
    }
}

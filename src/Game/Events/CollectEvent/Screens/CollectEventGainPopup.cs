/*
 * Plays the gain over the screen: the token pops up with its count, flies to the banner, and the
 * banner's steps fill. OnWillEnter draws the state before the gain and starts WillEnterAsync,
 * which runs the stages in order and closes the popup at the end. For the steps it hands the
 * banner two callbacks, one that flies a double ticket to its target and one that opens a pack.
 * When the last step is cleared, the reward left standing by the banner flies into a chest popup.
 * Since objects can be destroyed during a wait, the stages check for that before they go on.
 */
namespace Orbolo.CollectEvent;

/// <summary>
/// Shows what the last levels collected: it flies into the banner, whose steps fill. All is paid already. It closes itself.
/// </summary>
public class CollectEventGainPopup : BasePopupHandler
{
    public class Param
    {
        /// <summary>Where the token flies; the icon of the popup's own banner without one.</summary>
        public Transform? orangeIconTf;

        /// <summary>
        /// The popup's banner is laid over bannerTf, which also shakes when the token lands.
        /// Without doubleTicketTargetTf, tickets float away like other rewards.
        /// </summary>
        public Transform? bannerTf, doubleTicketTargetTf;
        public int multiplier = 1;
        /// <summary>
        /// When false, only the token flies; the steps don't fill and the popup closes after the
        /// landing.
        /// </summary>
        public bool updateGaugeInternally;
        public bool playBannerMoveAnimation = true, showGrandReward = true, showCollectDimCurtain = true;
        public Action? onBeforeClose, onDoubleTicketArrived;
    }

    /// <summary>
    /// The banner starts 600 above its place, drops to 10 below it in .3 s and settles in another
    /// .1 s.
    /// </summary>
    const float bannerMoveDuration = .3f, bannerBounceDuration = .1f, bannerStartOffset = 600, bannerBounceOffset = -10;

    [Bound] internal CollectEventBanner collectEventBanner = null!;
    [Bound] internal RectTransform gainOrangeBubbleTf = null!, gainOrangeBubbleScaleTf = null!, rewardObjectRoot = null!;
    [Bound] internal GameObject rewardEffect = null!, bannerArriveEffect = null!;
    [Bound] internal DoubleTagText doubleTagText = null!;

    Image? uiBlockerImage;
    bool isAnimating, showCollectDimCurtain = true;

    /// <summary>
    /// Neither a click outside nor escape may close the popup, as WillEnterAsync closes it when the
    /// stages are over.
    /// </summary>
    public override bool HandleClickOutside => false;
    public override bool HandleEscapeKey => false;
    public override float CurtainAlpha => showCollectDimCurtain ? base.CurtainAlpha : 0;
    public override string? PopupSoundEnter => "";
    public override string? PopupSoundLeave => "";

    static CollectEventManager Manager => CollectEventManager.Instance;

    public override ZelqResult OnWillEnter(object? param)
    {
        // Set before the base call, because CurtainAlpha depends on it.
        showCollectDimCurtain = (param as Param)?.showCollectDimCurtain ?? true;
        base.OnWillEnter(param);
        Validator.Validate(param is Param, "CollectEventGainPopup.OnWillEnter :: param is invalid");
        // Without a valid param or a drawable banner there is nothing to play, so the popup closes
        // at once.
        if (param is not Param given || collectEventBanner.BriefDraw().HasError())
            return Scene.CloseByNamePopup(nameof(CollectEventGainPopup));

        collectEventBanner.ShowSeason();
        // Takes the place of the banner below but keeps the popup's own depth.
        if (given.bannerTf != null)
            collectEventBanner.transform.Position = given.bannerTf.Position with { Z = transform.Position.Z };
        uiBlockerImage = UIBlocker.GetUIBlocker(InstanceId).Live()?.UIImage;
        // The curtain starts clear; FadeCurtain darkens it when the token appears.
        uiBlockerImage.Live()?.Alpha = 0;
        isAnimating = true;
        // Not awaited, so that entering finishes at once while the stages play on.
        WillEnterAsync(given).Forget();
        return ZelqResult.Success;
    }

    /// <summary>No bounce: it would move the banner off the one below it.</summary>
    public override Task<ZelqResult> AnimationIn() => Task.FromResult(ZelqResult.Success);

    public override void OnClickEscape()
    {
        if (isAnimating)
            ZelqLogger.Log("OnClickEscape called during animation.");
    }

    static RewardChestNewPopup.TitleSpec FinalRewardTitle() => RewardChestNewPopup.TitleSpec.WithBanner(
        CollectEventLook.Shown.TitleTemplate, main: new("You've completed\nall the collection goals!"),
        bannerText: new(CollectEventLook.Shown.Event.Title));

    /// <summary>
    /// The width in world units: 110 wide at world scale 1.2 gives 132. A transform without a rect
    /// counts as 1 wide.
    /// </summary>
    static float RenderedWidth(Transform part) => (part is RectTransform rect ? rect.Size.X : 1) * part.WorldScale.X;

    static void PlayAdded() => SoundWrapper.Play("bonusbubble_add", playHaptic: true);

    [Template(nameof(CollectEventGainPopup))]
    static GameObject Build() => PopupFrame.BuildBare<CollectEventGainPopup>((popup, root) =>
    {
        popup.collectEventBanner = CollectEventBanner.Furnish(root.Rect("Banner").At(0, -152, ChildAlign.UpperCentre));
        popup.collectEventBanner.Add<CanvasGroup>().BlocksInput = false;
        popup.bannerArriveEffect = popup.collectEventBanner.iconTf.Rect("Arrival").Off().Add<Particles>().Sparks(70).gameObject;
        var gain = popup.gainOrangeBubbleTf = root.Rect("Gain").Off();
        popup.rewardEffect = gain.Rays(460, KeyColour.Honey.Light).gameObject;
        var token = gain.Icon(CollectEventLook.Orange.Token, 110);
        popup.gainOrangeBubbleScaleTf = token.Rect;
        popup.doubleTagText = gain.MultipliedCount(56).At(0, -140);
        popup.rewardObjectRoot = root.Rect("Rewards");
        popup.Add<CollectEventThemeApplier>().Swap(token, look => look.Token);
    }, fades: false);

    /// <summary>
    /// The running fade is stopped first, or two tweens would pull at the same alpha. With the dim
    /// curtain turned off, the goal is 0 whatever is asked for.
    /// </summary>
    Task FadeCurtain(float alpha, float seconds)
    {
        if (uiBlockerImage == null)
            return Task.CompletedTask;
        Tweens.Kill(uiBlockerImage);
        return Tween.Alpha(uiBlockerImage, showCollectDimCurtain ? alpha : 0, seconds).LinkTo(this).Await();
    }

    [SkipExecTimeCheck]
    async Task WillEnterAsync(Param param)
    {
        // The banner slides in only when its steps are going to fill and the caller hasn't turned
        // the move off.
        if (param is { updateGaugeInternally: true, playBannerMoveAnimation: true })
            await PlayAppearBanner();
        await ShowCollectOrangeBubble(param);
        if (this != null && param.updateGaugeInternally)
        {
            // A null ticket callback is what makes the banner let tickets float. The call returns
            // after the last step has filled, so the check for a finished ladder comes after it.
            await collectEventBanner.PlayGainAfterBubbleArrival(param.showGrandReward,
                param.doubleTicketTargetTf == null ? null : (place, count) => OnDoubleTicketRewarded(place, count, param), OnPackRewarded);
            if (this != null && Manager.IsAllStepClear())
                await OnAllStepCleared();
            else if (this != null)
                await FadeAway(param.playBannerMoveAnimation);
        }
        if (this == null)
            return;
        isAnimating = false;
        // Runs while the popup still covers the screen, so the lobby banner is already redrawn
        // when it is uncovered.
        param.onBeforeClose?.Invoke();
        Scene.CloseByNamePopup(nameof(CollectEventGainPopup));
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> ShowCollectOrangeBubble(Param param)
    {
        var gain = gainOrangeBubbleTf;
        gain.gameObject.SetActive(true);
        // The count has to be read here, before the banner takes the gain and clears it.
        doubleTagText.SetData(CollectEventManager.GetOrangeBubbleCount, param.multiplier);
        FadeCurtain(.8f, .3f).Forget();
        _ = Tween.Scale(gainOrangeBubbleScaleTf, 0, Manager.ShouldCountOrangeBubble ? 1.8f : 1.2f, .3f)
            .Ease(Ease.OutBack).OnComplete(PlayAdded);
        _ = Tween.Scale(doubleTagText, 0, 1.2f, .3f).Ease(Ease.OutBack);
        // Leaves time to read the count after the pop of .3 s. A multiplier of 2 or more adds a
        // jump and another .75 s, 1.5 s in all.
        await Wait.Seconds(.75f);
        if (this != null && param.multiplier >= 2)
        {
            doubleTagText.StartJumpAnimation(null, false, Alive).Forget();
            await Wait.Seconds(.75f);
        }
        if (this == null)
            return ZelqResult.Success;

        var target = param.orangeIconTf.Live() ?? collectEventBanner.IconTf;
        // Shrinks the token to the width of its target. A target 40 wide and a token 132 wide give
        // 40 / 132, about .3 of the present scale. The pop must be over by now, because its scale
        // is part of the token's width.
        var endScale = gain.LocalScale.X * RenderedWidth(target) / RenderedWidth(gainOrangeBubbleScaleTf);
        rewardEffect.SetActive(false);
        // Not awaited: the curtain takes 1 s to clear, longer than the flight of .7 s, and goes on
        // clearing while the steps begin to fill.
        FadeCurtain(0, 1).Forget();
        await Tween.Sequence().LinkTo(this)
            .Append(Tween.Move(gain, target.Position, .7f).Ease(Ease.InBack))
            .Join(Tween.Scale(gain, endScale, .7f).Ease(Ease.InCubic))
            .OnComplete(() =>
            {
                bannerArriveEffect.SetActive(true);
                gain.gameObject.SetActive(false);
                PlayAdded();
                Tween.PunchScale(collectEventBanner, .01f, .3f);
                // The banner below shakes along with the one on top, so the two stay aligned.
                if (param.bannerTf != null)
                    Tween.PunchScale(param.bannerTf, .01f, .3f);
            });
        return ZelqResult.Success;
    }

    Task PlayAppearBanner()
    {
        var banner = collectEventBanner.RectTf;
        // The resting place is noted before the banner is moved off, since the tweens have to end
        // there.
        var home = banner.AnchoredPosition;
        banner.AnchoredPosition = home + new Vector2(0, bannerStartOffset);
        return Tween.Sequence().LinkTo(this)
            .Append(Tween.MoveAnchoredY(banner, home.Y + bannerBounceOffset, bannerMoveDuration).Ease(Ease.InOutSine))
            .Append(Tween.MoveAnchoredY(banner, home.Y, bannerBounceDuration).Ease(Ease.OutSine))
            .Await();
    }

    [SkipExecTimeCheck]
    async Task FadeAway(bool movesBanner)
    {
        // The fade starts first and is awaited last, so curtain and banner leave together in .3 s,
        // not one after the other.
        var fading = FadeCurtain(0, .3f);
        if (movesBanner)
            await PlayDisappearBanner();
        await fading;
    }

    Task PlayDisappearBanner()
    {
        var banner = collectEventBanner.RectTf;
        return Tween.MoveAnchoredY(banner, banner.AnchoredPosition.Y + bannerStartOffset, bannerMoveDuration).Ease(Ease.InSine).Await();
    }

    /// <summary>
    /// Puts a reward cell where the banner's icon stands. The callers own the cell and destroy it
    /// when their animation is over.
    /// </summary>
    RewardDrawer ShowCell(RewardInfo reward, Vector3 place)
    {
        var cell = rewardObjectRoot.RewardCell();
        cell.DrawNewReward(reward, glow: true);
        cell.transform.Position = place;
        return cell;
    }

    [SkipExecTimeCheck]
    async Task OnDoubleTicketRewarded(Vector3 startPos, int count, Param param)
    {
        // The cell grows to double size on its way to the middle for .5 s, waits .3 s and flies
        // for .6 s. It arrives 1.4 s after the start, when the icon gives way to particles and the
        // caller is told. The last .6 s let the particles play before the cell is destroyed. The
        // target can't have been null at the start, as this callback is only handed over with one.
        var cell = ShowCell(RewardInfo.DoubleTicket(count), startPos);
        await Tween.Sequence().LinkTo(cell)
            .Append(Tween.MoveLocal(cell, Vector3.Zero, .5f).Ease(Ease.InOutQuad))
            .Join(Tween.Scale(cell, 2, .5f).Ease(Ease.InOutQuad))
            .Wait(.3f)
            .Append(Tween.Move(cell, param.doubleTicketTargetTf!.Position, .6f).Ease(Ease.InBack))
            .Join(Tween.Scale(cell, 1, .6f).Ease(Ease.InCubic))
            .Call(() =>
            {
                cell.SetActiveIcon(false);
                cell.SetActiveGainParticle(true);
                SoundWrapper.Play("common_getitem", .04f, playHaptic: true);
                param.onDoubleTicketArrived?.Invoke();
            })
            .Wait(.6f);
        Destroy(cell.Live()?.gameObject);
    }

    [SkipExecTimeCheck]
    async Task<bool> OnPackRewarded(Vector3 startPos, RewardInfo pack)
    {
        var cell = ShowCell(pack, startPos);
        // Matches the size of the reward in the banner, so the pack seems to come out of it.
        cell.transform.LocalScale = collectEventBanner.rewardInfo.cell.transform.LocalScale;
        await cell.transform.DoRewardPop(new(0, 60, 0));
        // The cell may be gone after the pop. The answer is then false, and the banner lets the
        // pack float away instead.
        var isOpened = cell != null && await CollectionPackPresentation.FocusAndOpenRewardsAsync([cell]);
        Destroy(cell.Live()?.gameObject);
        return isOpened;
    }

    [SkipExecTimeCheck]
    async Task OnAllStepCleared()
    {
        // The banner leaves a reward here only if the grand reward was asked for and the last step
        // has one. Without it no chest is shown, and curtain and banner simply leave.
        if (collectEventBanner.PendingLastStepRewardEffect.Live() is not { } pending)
        {
            await FadeAway(movesBanner: true);
            return;
        }
        var rewards = EventRewardChestPreview.ResolveRewards(Manager.collectEventData.stepInfos[^1].ToRewardInfos());
        if (rewards.Count > 0)
        {
            // The rewards take off from the icon left in the banner. That copy and the banner's
            // own reward are hidden as the flight starts, or the same reward would be seen twice.
            await Scene.ShowAsync(nameof(RewardChestNewPopup), new RewardChestNewPopup.Param(
                rewards, FinalRewardTitle(), RewardChestNewPopup.Body.FlyIn, rank: 1, useConfetti: false,
                flyFrom: RewardChestNewPopup.FlySource.AllFrom(rewards, pending.RewardImageTf),
                onFlyStart: () =>
                {
                    pending.gameObject.SetActive(false);
                    collectEventBanner.HideRewardInfo();
                }));
        }
        await FadeCurtain(0, .3f);
    }
}

/*
 * Celebrates a completed set and pays its reward. After the banner has grown in, PlayAsync fills
 * the gauge, swaps the card's reward for a check, reveals the reward and only then shows the claim
 * button. A click claims through CollectionSetRewardFlow, and the close button appears once the
 * reward animation is over. The stages share the completion tween and the token, so Cancel can
 * stop whichever one is running.
 */
namespace Orbolo;

/// <summary>A set's gauge runs full, and the player claims its reward. Then he can close it.</summary>
public class CollectionSetCompletePopup : CollectionShowPopup
{
    /// <summary>In place of a plain index: a reward that can't be paid stays due.</summary>
    public readonly record struct KeepPendingParam(int SetIndex);

    const string CheckEffectName = "CheckEffect";

    [Bound] internal Label ribbon = null!, headline = null!;
    [Bound] internal GameObject rewardLine = null!;
    [Bound] internal RewardDrawer rewardDrawer = null!;
    [Bound] internal RectTransform checkImage = null!, cardHolder = null!;
    [Bound] internal CustomButton claimButton = null!, closeButton = null!;

    internal Vector2 cardPosition = new(0, 40);
    internal float cardScale = 1.5f, gaugeStartRatio = .5f, gaugeDelay = .18f, gaugeDuration = .8f;
    internal float shrinkDuration = .28f, checkDelay = .06f, checkDuration = .32f;
    internal float rewardRevealDuration = .18f, rewardSettleDuration = .12f, rewardStagger = .12f, rewardPeakScale = 1.12f;

    int setIndex = -1;
    bool keepPendingOnFailure, claiming;
    CollectionSetItemView card = null!;
    Tween completion;

    public override float CurtainAlpha => .88f;

    Transform Banner => ribbon.transform.Parent!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        CollectionKit.Renew(ref cts);
        // The type of the parameter picks the mode: KeepPendingParam leads to TryClaim, a plain
        // index to Claim. Anything else falls back to set 0.
        keepPendingOnFailure = param is KeepPendingParam;
        setIndex = (param as KeepPendingParam?)?.SetIndex ?? param as int? ?? 0;
        rewardDrawer.DrawSetReward(setIndex, glow: true);
        // Hidden until RevealRewardAsync, though its drawer is already filled.
        rewardLine.SetActive(false);
        Banner.Scaled(0);
        BuildCard();
        return ZelqResult.Success;
    }

    public override async Task<ZelqResult> AnimationIn()
    {
        // Taken before the frame passes, so a cancel during the wait is seen on this run's own
        // token.
        var token = Token;
        await Wait.NextFrame();
        if (token.IsCancellationRequested)
            return ZelqResult.Failure;
        CollectionFeedback.SetComplete();
        return await (completion = Tween.Scale(Banner, 1, .4f).Ease(Ease.OutBack)).Played(token) ? ZelqResult.Success : ZelqResult.Failure;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        PlayAsync(Token).Forget();
        return base.OnDidEnter(param);
    }

    public void OnClickClaim()
    {
        // A second tap must not claim again while the first is being paid or animated.
        if (claiming)
            return;
        claiming = true;
        // Read before the claim, which pays at once; the animation needs the old amount to count
        // up from.
        var coinBeforeGrant = Wallet.GetItemCount(Common.ITEM_COIN);
        if (keepPendingOnFailure ? CollectionSetRewardFlow.TryClaim(setIndex) : CollectionSetRewardFlow.Claim(setIndex))
        {
            ClaimAsync(coinBeforeGrant).Forget();
            return;
        }
        DebugWrapper.LogError($"CollectionSetCompletePopup::the reward of set {setIndex} can't be claimed; it stays due");
        // The close button is still hidden here, so the popup has to close itself.
        Scene.CloseImmediate();
    }

    private protected override void Cancel()
    {
        base.Cancel();
        completion.Kill();
    }

    /// <summary>
    /// The card gets a full set of badges, then its gauge is set back to gaugeStartRatio so that
    /// the filling can be played. Its button is off, as the card is only for show.
    /// </summary>
    void BuildCard()
    {
        card = cardHolder.Part<CollectionSetItemView>().At(cardPosition.X, cardPosition.Y).Scaled(cardScale);
        card.button.Enabled = false;
        card.SetData(setIndex, CollectionUserData.BadgesPerSet, showNewBadge: false);
        card.OverrideProgress(gaugeStartRatio, complete: false);
    }

    async Task PlayAsync(CancellationToken token)
    {
        // Each stage gives false when it is cut short, and the claim button then stays hidden.
        if (await FillGaugeAsync(token) && await RevealRewardAsync(token))
            claimButton.Shown(true).Interactable = true;
    }

    /// <summary>Where the filling touches the reward, that shrinks and a check takes its place.</summary>
    Task<bool> FillGaugeAsync(CancellationToken token)
    {
        var cell = card.RewardDrawer;
        PrepareCheck(cell.transform);
        // The share of the gauge's run that is done when it reaches the reward: from .5 with
        // contact at .9 it is .4 / .5 = .8. A start of 1 would divide by zero, and the clamp keeps
        // Acos within its range.
        var way = gaugeStartRatio < 1 ? Math.Clamp((card.GetRewardContactRatio() - gaugeStartRatio) / (1 - gaugeStartRatio), 0, 1) : 0;
        // Inverts the InOutSine ease, (1 - cos(pi * t)) / 2, to turn that share into a time. For
        // .8, acos(-.6) / pi is about .705, so contact comes at .18 + .705 * .8, about .744. It
        // holds only while the gauge tween uses that ease.
        var contact = gaugeDelay + MathF.Acos(1 - 2 * way) / MathF.PI * gaugeDuration;
        // With contact at .744 the cell is gone at 1.024, the check starts at .804 and the cheer
        // comes at .964, halfway through its growth.
        completion = Tween.Sequence().LinkTo(this)
            .Insert(gaugeDelay, Tween.Value(gaugeStartRatio, 1, gaugeDuration, ratio => card.OverrideProgress(ratio, false))
                .Ease(Ease.InOutSine))
            .Insert(contact, Tween.Scale(cell, 0, shrinkDuration).Ease(Ease.InQuad))
            .InsertCall(contact + shrinkDuration, () => cell.Off())
            .Insert(contact + checkDelay, Tween.Scale(checkImage, cardScale, checkDuration).Ease(Ease.OutCubic))
            .InsertCall(contact + checkDelay + checkDuration / 2, Cheer)
            .Wait(.1f);
        return completion.Played(token);

        void Cheer()
        {
            CollectionFeedback.StarArrive();
            EffectHandler.CreateEffect(CheckEffectName, checkImage);
        }
    }

    void PrepareCheck(Transform rewardTr)
    {
        checkImage.Position = rewardTr.Position;
        // The card is added to the holder after the check was built, so the check has to move last
        // to be drawn on top.
        checkImage.Scaled(0).Shown(true).SetAsLastSibling();
    }

    Task<bool> RevealRewardAsync(CancellationToken token)
    {
        // Assigned before the Pop calls, which add their tweens to it.
        completion = Tween.Sequence().LinkTo(this);
        Pop(headline.transform, 0);
        Pop(rewardDrawer.transform, rewardStagger);
        // Shown only after both parts are at scale 0, so neither flashes at full size.
        rewardLine.SetActive(true);
        CollectionFeedback.EmblemEquip();
        return completion.Played(token);

        void Pop(Transform part, float at)
        {
            // The scale at rest is noted before it is zeroed. A drawer resting at 1.9 peaks at 1.9
            // * 1.12 = 2.128 and settles back to 1.9.
            var rest = part.LocalScale;
            part.Scaled(0);
            completion
                .Insert(at, Tween.Scale(part, rest * rewardPeakScale, rewardRevealDuration).Ease(Ease.OutCubic))
                .Insert(at + rewardRevealDuration, Tween.Scale(part, rest, rewardSettleDuration).Ease(Ease.InOutSine));
        }
    }

    [SkipExecTimeCheck]
    async Task ClaimAsync(int coinBeforeGrant)
    {
        // Held until the method ends, whichever way it ends.
        using var _ = new ScreenMultiLock();
        try
        {
            // The reward is already paid by now; this looks it up again only to animate it, and
            // without one the finally block still shows the close button.
            if (CollectionRewardTable.SetReward(setIndex) is not { } reward)
                return;
            await Scene.ShowAsync(nameof(RewardAnimationPopup), new RewardAnimationPopup.Param(
                [reward], endTr: claimButton.transform, startTr: rewardDrawer.transform, useGlow: true, coinStartOverride: coinBeforeGrant,
                useOwnCoinBar: true, existingDrawers: [rewardDrawer]));
            // Live guards these parts, as the popup may be gone once the animation ends.
            claimButton.Live()?.Interactable = false;
            headline.Live()?.Off();
        }
        finally
        {
            // The coin bar stands in its place until then.
            closeButton.Live()?.Shown(true);
        }
    }

    [Template(nameof(CollectionSetCompletePopup))]
    static GameObject Build() => PopupFrame.BuildBare<CollectionSetCompletePopup>((popup, root) =>
    {
        root.RewardLight(170);
        root.ConfettiShower();
        popup.ribbon = root.Ribbon(CollectionSetRewardFlow.TitleKey, width: 520).At(0, 440).titleText;
        popup.cardHolder = root.Rect("Card").At(0, 130);
        // Built in the holder and not in the card, so it doesn't get the card's scale and is grown
        // to cardScale by its own tween.
        popup.checkImage = popup.cardHolder.Icon("seal_chosen", 52).Off().Rect;

        var line = root.Rect("Reward").At(0, -180);
        popup.rewardLine = line.gameObject;
        popup.headline = line.Words(CollectionSetRewardFlow.RewardKey, 42, KeyColour.Navy).At(0, 100);
        popup.rewardDrawer = line.RewardCell().At(0, -50).Scaled(1.9f);
        // Starts hidden, and PlayAsync shows it when both stages have run through.
        popup.claimButton = root.ClaimButton().OnClick(popup.OnClickClaim).Off();
        popup.closeButton = root.RoundButton("close", size: 72).At(300, 520).Named("Close").Off();
        popup.closeButton.Add<PopupCloseButton>();
    });
}

/*
 * Shows the grand prize: OnWillEnter fills the popup, OnDidEnter starts the opening of the chest,
 * and only then does the claim button appear, which leads to ClaimAsync. Without a Param the popup
 * opens a chest of its own in the middle. With one it first keeps its curtain, sound and entrance
 * back, takes the place of the caller's chest, and brings the curtain in on cue. The flag
 * isShowing tells the waiting steps whether the popup has been left meanwhile.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;
using static AncientPulseMotion;

/// <summary>
/// The grand prize in a popup of its own, which can take over a chest from the
/// screen below. The event's page uses the shared one.
/// </summary>
public sealed class AncientPulseRewardPopup : AncientPulseClaimPopup
{
    /// <summary>
    /// Puts the curtain behind the chest as well as the popup: with a canvas order of 100 the
    /// curtain gets 95, while the chest is created with 99.
    /// </summary>
    const int CurtainSortingOffset = -5;

    [Bound] internal Label congratsText = null!, descText = null!, claimDescText = null!;
    [Bound] internal ProfileBanner profileBanner = null!;
    [Bound] internal AncientPulseChestPresenter chest = null!;
    [Bound] internal Transform frameCenterAnchor = null!;
    [Bound] internal GameObject chestLight = null!;
    [Bound] internal GameObject[] showWithCurtain = null!;

    AncientPulseGrandPrize prize = null!;
    Param? handoff;
    /// <summary>
    /// Null until the chest is open, and afterwards still null if the prize has no frame or no cell
    /// shows it.
    /// </summary>
    RewardDrawer? frameDrawer;

    /// <summary>The screen below is still to be seen while its chest is handed over.</summary>
    bool isCurtainDeferred;
    bool isShowing, hasCoin;
    int shownRewardCount;

    /// <summary>How the caller's chest turns into the popup's. Places and scales are those of the world.</summary>
    /// <param name="OnSortingOrder">Hears the popup's order.</param>
    /// <param name="WaitSource">The popup's chest appears after it.</param>
    /// <param name="ReleaseSource">Now the caller hides his chest.</param>
    public sealed record Param(
        Action<int>? OnSortingOrder = null, Func<Task>? WaitSource = null, Action? ReleaseSource = null,
        Vector3[]? SourceBodyCorners = null, Vector3? SourceLightPosition = null, Vector3? SourceLightScale = null);

    /// <summary>
    /// These three overrides hold the usual entrance back. ShowDeferredCurtain reads the first two
    /// again once the flag is cleared and then gets the values of the base class.
    /// </summary>
    public override float CurtainAlpha => isCurtainDeferred ? 0 : base.CurtainAlpha;
    public override string? PopupSoundEnter => isCurtainDeferred ? null : base.PopupSoundEnter;

    public override Task<ZelqResult> AnimationIn() => isCurtainDeferred ? Task.FromResult(ZelqResult.Success) : base.AnimationIn();

    public override ZelqResult OnWillEnter(object? param)
    {
        handoff = param as Param;
        isShowing = true;
        // Has to be set before the base call, so that whatever asks for the curtain or the sound
        // in there gets the deferred answer.
        isCurtainDeferred = handoff is not null;
        base.OnWillEnter(param);
        handoff?.OnSortingOrder?.Invoke(Canvas!.Order);
        Array.ForEach(showWithCurtain, part => part.SetActive(!isCurtainDeferred));
        chestLight.SetActive(false);

        prize = AncientPulseGrandPrize.Owed();
        frameDrawer = null;
        isClaimed = false;
        congratsText.Write("Congratulations!");
        descText.Write("You've collected all the Runes!\nThe Ancient Treasure is yours!");
        claimDescText.Off().Write("Claim your rewards");
        btnClaim.Off();
        profileBanner.Off();

        var rewards = prize.Shown;
        hasCoin = HasCoin(rewards);
        coinStatusBarHandler.Off().SetCoinText(Wallet.GetItemCount(Common.ITEM_COIN));
        shownRewardCount = CollectionRewardGate.Resolve(rewards).Count;
        chest.Create(rewards, Canvas!.Order - 1);
        foreach (var cell in chest.GetAllDrawers())
            AncientPulseFrameClaimPresentation.ShowMyAvatarInFrame(cell, prize.Frame);
        // During a handover the popup's chest stays hidden until WaitSource is done, or two chests
        // would be seen.
        chest.chestRoot!.gameObject.SetActive(handoff is null);
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        // Not awaited, so entering finishes at once while the chest opens under the input lock.
        ShowAsync().Forget();
        return base.OnDidEnter(param);
    }

    public override ZelqResult OnWillLeave()
    {
        // Cues that are still waiting see isShowing false and do nothing, so neither light nor
        // curtain turns up after the popup is left.
        isCurtainDeferred = isShowing = false;
        return base.OnWillLeave();
    }

    [NonTryCatchable]
    protected override async Task ClaimAsync()
    {
        claimDescText.Off();
        congratsText.Off();
        descText.Off();
        coinStatusBarHandler.gameObject.SetActive(hasCoin);
        // When only the frame is still owed, the grand prize isn't claimed a second time; the
        // frame has its own claim below.
        if (!prize.IsFrameOnlyRecovery)
            AncientPulseManager.Instance.ClaimGrandPrize();

        chest.Freeze();
        // The frame's cell stays out of the common flight, because it gets a presentation of its
        // own afterwards.
        var cells = chest.GetActiveDrawers().FindAll(cell => cell != frameDrawer);
        chest.ReverseItemDrawOrder();
        await HandOutAsync(cells, chest.HideBody);
        // With no cell to present, the frame is claimed straight away. Otherwise the claim is
        // handed to the presentation as a callback.
        if (frameDrawer == null)
        {
            AncientPulseRewardParams.ClaimFrame();
            return;
        }
        await AncientPulseFrameClaimPresentation.PlayAsync(frameDrawer, prize.Frame!, profileBanner, Canvas, frameCenterAnchor.Position,
            GrandFrameCenterScale, descText, AncientPulseRewardParams.ClaimFrame, Alive);
    }

    [Template(nameof(AncientPulseRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<AncientPulseRewardPopup>((popup, root) =>
    {
        var stage = root.Rect("Stage").Fill();
        stage.RewardLight(-120);
        stage.Wordmark(AncientPulseLook.Look.Title, AncientPulseLook.Look.Key).At(0, 540);
        popup.congratsText = Heading(stage, 450);
        popup.descText = Line(stage, 372, lines: 2);
        // The light, the title and the two upper texts are children of the stage, so they come and
        // go together with the curtain.
        popup.showWithCurtain = [stage.gameObject];

        // A child of the root and not of the stage, so the chest can be seen while the stage is
        // still hidden.
        var chestPlace = root.Rect("Chest place", 0, 0).At(0, -270);
        popup.chestLight = chestPlace.Rect("Light", 0, 0).Off().Light().gameObject;
        popup.chest = new()
        {
            templateName = TreasureChest.FrontTemplateName,
            chestRoot = chestPlace.Rect("Chest", 0, 0).Scaled(.9f),
            capOpenSprite = GrandChestCapOpen,
            capCloseSprite = GrandChestCapClose,
            bodySprite = GrandChestBody,
        };
        popup.frameCenterAnchor = root.Rect("Frame place", 0, 0).At(0, 60);
        popup.claimDescText = Line(root, -446);
        popup.profileBanner = root.ProfileCorner();
        popup.BuildClaim(root);
    });

    async Task ShowAsync()
    {
        // The lock is released on each way out of the method, also when the takeover breaks off.
        using var _ = LockInput();
        if (handoff is null)
        {
            chest.PlaceAtCenter();
            SoundWrapper.Play(Sound.RewardChestOpenStart);
            await chest.OpenFromOpeningAsync(shownRewardCount, moveToCenter: false).Until(Alive);
        }
        else if (!await TakeOverChestAsync(handoff))
        {
            return;
        }
        SoundWrapper.Play(Sound.RewardChestOpenEnd);
        // Looked up only now, among the cells that the opened chest shows. The button comes on
        // after it, so a claim finds the field settled.
        frameDrawer = prize.HasFrame ? chest.GetActiveDrawers().Find(cell => cell.ItemId == prize.Frame!.ItemId) : null;
        btnClaim.gameObject.SetActive(true);
        claimDescText.gameObject.SetActive(true);
    }

    /// <returns>Whether the chest was opened.</returns>
    [NonTryCatchable]
    async Task<bool> TakeOverChestAsync(Param source)
    {
        if (source.WaitSource is { } waitSource)
            await waitSource().Until(Alive);
        // The order matters: the popup's chest is shown and posed on the caller's corners before
        // the caller is told to hide his, so there is no moment without a chest.
        chest.chestRoot!.gameObject.SetActive(true);
        chest.PoseAtOpening(shownRewardCount, source.SourceBodyCorners);
        source.ReleaseSource?.Invoke();
        PlaceChestLight(source);

        // A light that belongs before the pose comes at once, and the chest waits for it.
        var start = GrandChestOpenStartSeconds;
        // Say the opening is set at 0.5, the light at 0.2 and the curtain at 0.8: the lead-in is
        // 0.3, the light comes after 0 and the curtain after 0.6. With the light at 0.9 the
        // lead-in is 0 and the light comes after 0.4.
        var leadIn = Math.Max(0, start - GrandChestLightSeconds);
        var light = CueAsync(leadIn + GrandChestLightSeconds - start, PlayChestLight);
        var curtain = CueAsync(leadIn + GrandCurtainSeconds - start, ShowDeferredCurtain);
        // Both cues were started before this wait, so all three delays count from the same moment.
        await Pause(leadIn, Alive);
        if (!isShowing)
            return false;
        SoundWrapper.Play(Sound.RewardChestOpenStart);
        await Wait.All(chest.OpenFromOpeningAsync(shownRewardCount, moveToCenter: true), light, curtain);
        return true;
    }

    async Task CueAsync(float delay, Action cue)
    {
        await Pause(delay, Alive);
        if (isShowing)
            cue();
    }

    void PlaceChestLight(Param source)
    {
        // Without a place from the caller the light stays where the template put it, and a scale
        // given alone is ignored.
        if (source.SourceLightPosition is not { } place)
            return;
        var light = chestLight.transform;
        // Only X and Y are taken over; the light keeps its own depth.
        light.Position = place with { Z = light.Position.Z };
        if (source.SourceLightScale is { } scale)
            light.LocalScale = IconFlyAnimator.LocalScaleFor(light.Parent!, scale);
    }

    void PlayChestLight()
    {
        chestLight.SetActive(true);
        SoundWrapper.Play(Sound.RewardChestLight);
    }

    void ShowDeferredCurtain()
    {
        if (!isCurtainDeferred)
            return;
        // Cleared before the curtain and the sound are read below, which would otherwise still
        // give 0 and null.
        isCurtainDeferred = false;
        if (UseBlocker)
        {
            var order = Canvas!.Order + CurtainSortingOffset;
            UIBlocker.Setup(InstanceId, OnClickOutside, Canvas.SortingLayer, order, CurtainAlpha, IsPointerDownHandler, show: true);
        }
        Array.ForEach(showWithCurtain, static part => part.SetActive(true));
        if (PopupSoundEnter is { Length: > 0 } sound)
            SoundWrapper.Play(sound);
    }
}

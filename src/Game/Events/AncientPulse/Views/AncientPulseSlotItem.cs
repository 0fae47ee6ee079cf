/*
 * Builds and draws one slot of the board as two sibling trees, an empty one that offers the
 * invitation and a matched one with the guardian and the partner's card. Build creates both trees
 * and wires the buttons, then Bind gives the index and the handlers that the clicks call with it.
 * Redraw pulls the slot from the manager and sets what is shown, so it needs Bind first, or it
 * draws slot 0. The hidden-card and blocked-input flags outlive a redraw, which applies them
 * again. PlayJoin and PlaySummonAsync animate on top of that state.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

public class AncientPulseInviteBadgeInitializer() : RedDotInitializer(InviteBadgePath);

/// <summary>
/// One slot of the board: empty with its invitation, or with guardian, partner and progress. It draws what the manager has.
/// </summary>
public sealed partial class AncientPulseSlotItem : Component
{
    [Bound] internal GameObject matchedRoot = null!, emptyRoot = null!;
    [Bound] internal RectTransform stageRoot = null!, emptyStageRoot = null!;
    [Bound] internal AncientPulseGuardian guardian = null!;
    [Bound] internal AncientPulseProgressBar progress = null!;

    /// <summary>The card below the guardian, with all that is on it.</summary>
    [Bound] internal GameObject profileRoot = null!;
    [Bound] internal ProfileCard partnerProfile = null!;
    [Bound] internal Label partnerNameText = null!;
    [Bound] internal CustomButton btnEnter = null!, btnInvite = null!, btnProgress = null!, claimButton = null!;
    [Bound] internal GameObject summonLightEffect = null!, completeIcon = null!;

    Action<int>? onEnter, onInvite, onClaim, onProgress;
    /// <summary>
    /// Each stage's resting place, taken at its first slide and then kept, so that a slide begun in
    /// the middle of another does not take a shifted place for home.
    /// </summary>
    Vector2? stageHomePosition, emptyStageHomePosition;
    /// <summary>
    /// Raised by each summon, so that a delayed hide can tell whether its light is still the latest
    /// one.
    /// </summary>
    int summonLightId;
    bool isProfileHidden, isInputBlocked;

    public int Index { get; private set; }
    public AncientPulseGuardian Guardian => guardian;
    public AncientPulseProgressBar Progress => progress;
    public Transform MatchedRoot => matchedRoot.transform;
    public Transform ZoomRoot => stageRoot;
    public Transform InviteButtonTransform => btnInvite.transform;
    public Transform ProgressAnchor => btnProgress.transform;
    public bool IsEmptyShown => emptyRoot.ActiveSelf;

    static AncientPulseManager Manager => AncientPulseManager.Instance;

    /// <summary>
    /// Inactive particles count too, so the length can be read while the effect is switched off.
    /// </summary>
    float SummonLightSeconds => AncientPulseMotion.SecondsOf(summonLightEffect.AllInChildren<Particles>(includeInactive: true));

    /// <summary>The guardian's look: the number of claimed steps.</summary>
    public static int GetAppearanceStage(SlotData? slot) => slot is null ? 0 : Enumerable.Range(0, StepCount).Count(slot.IsStepClaimed);

    /// <summary>
    /// Replaces the handlers instead of adding to them, so binding again does not make one click
    /// call twice.
    /// </summary>
    public void Bind(int index, Action<int> enterHandler, Action<int> inviteHandler, Action<int> claimHandler, Action<int> progressHandler)
    {
        Index = index;
        onEnter = enterHandler;
        onInvite = inviteHandler;
        onClaim = claimHandler;
        onProgress = progressHandler;
        progress.LayoutStepRewards();
    }

    /// <summary>
    /// Without a slot everything stays as it was last drawn. An unmatched slot only switches the
    /// two roots, and the matched tree keeps its old values out of sight.
    /// </summary>
    public void Redraw()
    {
        if (Manager.GetSlot(Index) is not { } slot)
            return;
        matchedRoot.SetActive(slot.IsMatched);
        emptyRoot.SetActive(!slot.IsMatched);
        if (!slot.IsMatched)
            return;

        var tier = Manager.Tier;
        var stage = GetAppearanceStage(slot);
        partnerProfile.Show(partnerNameText, Manager.GetSlotProfile(Index));
        guardian.SetStage(stage);
        guardian.SetGemRatio(slot.GetProgressRatio(tier));
        progress.SetStageValue(slot, tier);

        // The bar gives way both to the claim button and to the completion mark, so it shows only
        // while nothing can be claimed and some step is still unclaimed.
        var isClaimable = slot.HasClaimableStep(tier);
        var isComplete = stage >= StepCount;
        progress.gameObject.SetActive(!isClaimable && !isComplete);
        claimButtonRoot.gameObject.SetActive(isClaimable);
        // "Open" is for the last step alone: the slot must be full and that step unclaimed. Any
        // other claim reads "Claim".
        claimButton.UpdateText(slot.IsFull(tier) && !slot.IsStepClaimed(LastStep) ? "Open" : "Claim");
        completeIcon.SetActive(isComplete);
        SetChangedArrow(slot.GetPendingVisibleEP(tier) > 0);
        // Both flags go through their setters again, so a redraw in the middle of an animation
        // does not bring back a hidden card or blocked buttons.
        SetProfileVisible(!isProfileHidden);
        SetInputBlocked(isInputBlocked);
    }

    /// <summary>
    /// Moves only the bar. The claim button, the guardian's stage and the completion mark wait for
    /// the next Redraw.
    /// </summary>
    public void SyncProgress()
    {
        if (Manager.GetSlot(Index) is { IsMatched: true } slot)
            progress.SetStageValue(slot, Manager.Tier);
    }

    /// <summary>
    /// Kept inverted, so that the default of the flag means a visible card.
    /// </summary>
    public void SetProfileVisible(bool visible)
    {
        isProfileHidden = !visible;
        profileRoot.SetActive(visible);
    }

    /// <summary>
    /// Switches off the enter and invite buttons only. The claim and progress buttons keep their
    /// state.
    /// </summary>
    public void SetInputBlocked(bool blocked)
    {
        isInputBlocked = blocked;
        btnEnter.gameObject.SetActive(!blocked);
        btnInvite.gameObject.SetActive(!blocked);
    }

    /// <summary>Slides in from the side.</summary>
    public void PlayJoin(float offsetX, float duration, Ease ease, float overshoot)
    {
        // The active root decides which stage slides, so the slot must be drawn in its new state
        // before this is called.
        var stage = IsEmptyShown ? emptyStageRoot : stageRoot;
        var home = IsEmptyShown ? emptyStageHomePosition ??= stage.AnchoredPosition : stageHomePosition ??= stage.AnchoredPosition;
        // An older slide still running would go on writing the same position against the new one.
        Tweens.Kill(stage);
        Tween.MoveAnchored(stage, home + new Vector2(offsetX, 0), home, duration).Ease(ease, overshoot);
    }

    /// <summary>
    /// Settles both stages, since the slot may have changed from empty to matched during a slide. A
    /// stage that has never slid has no home yet and stays where it is.
    /// </summary>
    public void StopJoin()
    {
        Stop(stageRoot, stageHomePosition);
        Stop(emptyStageRoot, emptyStageHomePosition);

        static void Stop(RectTransform stage, Vector2? home)
        {
            Tweens.Kill(stage);
            if (stage != null && home is { } place)
                stage.AnchoredPosition = place;
        }
    }

    /// <summary>A partner has come, and the guardian with him.</summary>
    [NonTryCatchable]
    public async Task PlaySummonAsync()
    {
        // Comes first because it activates the matched root, under which the guardian and the
        // light are.
        Redraw();
        // Started but not yet awaited, so that the light can be timed to the landing while the
        // guardian is still appearing.
        var summon = guardian.PlaySummonAsync();
        if (guardian.HasAppearClip)
            await Wait.Seconds(AncientPulseGuardian.AppearLandTime, Alive);
        AncientPulseMotion.Replay(summonLightEffect);
        var lightId = ++summonLightId;
        var endAt = Time.Now + SummonLightSeconds;
        try
        {
            await summon;
        }
        finally
        {
            // Runs even when the summon fails or is cancelled, so the light does not stay on. It
            // is not awaited, so the caller goes on when the guardian is done.
            HideSummonLightAsync(lightId, endAt).Forget();
        }
    }

    public void OnClickEnter() => onEnter?.Invoke(Index);

    public void OnClickInvite() => onInvite?.Invoke(Index);

    public void OnClickClaim() => onClaim?.Invoke(Index);

    public void OnClickProgress() => onProgress?.Invoke(Index);

    /// <summary>Its origin is where the guardian stands.</summary>
    internal static AncientPulseSlotItem Build(Component parent, int index)
    {
        const float cardY = -86;
        var item = parent.Rect($"Slot {index + 1}", 0, 0).Add<AncientPulseSlotItem>();

        var empty = item.Rect("Empty", 0, 0);
        item.emptyRoot = empty.gameObject;
        item.emptyStageRoot = empty.Rect("Stage", 0, 0);
        item.emptyStageRoot.Halo(300, Pal.Mint with { A = .4f }).At(0, 106);
        item.emptyStageRoot.Picture("pulse_plinth");
        item.emptyStageRoot.Picture($"pulse_ghost_{index}").Scaled(.92f);
        // Hangs on the empty root and not on its stage, so the button keeps its place while the
        // stage slides in.
        item.btnInvite = empty.Button("Invite", Tone.Green, 216, 76).At(0, cardY).OnClick(item.OnClickInvite);
        item.btnInvite.RedDotFor<AncientPulseInviteBadgeInitializer>();

        // Starts off, and the empty tree starts on, until Redraw chooses between them.
        var matched = item.Rect("Matched", 0, 0).Off();
        item.matchedRoot = matched.gameObject;
        item.stageRoot = matched.Rect("Stage", 0, 0);
        item.stageRoot.Picture("pulse_plinth");
        item.guardian = AncientPulseGuardian.Build(item.stageRoot.Rect("Statue", 0, 0).Scaled(.92f), index);
        item.summonLightEffect = item.stageRoot.Burst("Summon", 200, AncientPulseLook.Sunlight).At(0, 70).gameObject;
        // A sibling of the stage, so the tap area does not move with the slide.
        item.btnEnter = matched.TapArea("Enter", 220, 310).At(0, 110).OnClick(item.OnClickEnter);
        item.BuildCard(matched.Rect("Partner", 0, 0).At(0, cardY));
        return item;
    }

    /// <summary>
    /// The completion mark, the claim button and the arrow start off, and Redraw decides which of
    /// them appear.
    /// </summary>
    void BuildCard(RectTransform card)
    {
        profileRoot = card.gameObject;
        card.Card(250, 80).At(12, -2).Tinted(Pal.Cream);
        partnerProfile = card.PlayerPicture(78).At(-106, 0);
        partnerNameText = card.Label("", new(22, Pal.Ink), 124).At(2, 18).Aligned(TextAlign.Left);
        progress = AncientPulseProgressBar.BuildStage(card, 128).At(2, -14);
        btnProgress = progress.TapArea("Next reward", 196, 76).At(28, 14).OnClick(OnClickProgress);

        var done = card.Rect("Complete", 0, 0).Off();
        done.Box("gauge_honey", 130, 20).At(4, -14);
        done.Icon("seal_chosen", 54).At(102, 0);
        completeIcon = done.gameObject;

        claimButtonRoot = card.Rect("Claim room", 0, 0).At(38, -28).Off();
        claimButton = claimButtonRoot.Button("Claim", Tone.Green, 172, 56).OnClick(OnClickClaim);
        changedArrow = card.Rect("Changed", 0, 0).At(-78, 38).Off();
        changedArrow.Icon("pulse_arrow_up", 44);
    }

    async Task HideSummonLightAsync(int lightId, double endAt)
    {
        // Waits only for what is left of the light: if it lasts 2 seconds and the summon ended
        // after 1.5, the pause is 0.5.
        await AncientPulseMotion.Pause((float)(endAt - Time.Now), Alive);
        // A newer summon has raised the id and replayed the same effect, so an older wait must not
        // switch it off.
        if (lightId == summonLightId)
            summonLightEffect.Live()?.SetActive(false);
    }
}

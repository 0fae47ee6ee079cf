/*
 * Draws one floor of the building and moves it between locked, claimable and claimed. SetState
 * compares the new state with the last one: a floor claimed just now gets its window cleaned and
 * keeps its gift, while one that was claimed before is shown finished at once. The caller then
 * uses ShowClaimedCheck to swap the gift for the check. PlayClaimReveal and PlayClaimNudge both
 * scale the claim button, so the nudge waits for the reveal to end. Clicks go to the listeners
 * with the floor's step number.
 */
using static Orbolo.WipeUpMotion;

namespace Orbolo;

/// <summary>
/// Locked is 0, so a floor that has had no state set yet counts as locked.
/// </summary>
public enum WipeUpFloorState { Locked = 0, Claimable = 1, Claimed = 2 }

/// <summary>One floor: its goal, its window and its gift.</summary>
public class WipeUpFloorArea : Component
{
    internal const float Height = 330, GoalLineOffset = 50, WindowX = -34, PinX = -295;

    const string CheckEffectSound = "complete";
    const float OneFrame = .01f;

    [Bound] internal WipeUpMudSlideWipe dirtyWindow = null!;
    [Bound] internal Animator windowAnimator = null!;
    [Bound] internal Image wall = null!, boxIcon = null!, claimedCheck = null!, sectionIcon = null!, seasonDeco = null!,
        seasonWindow = null!;
    [Bound] internal CustomButton boxButton = null!, claimButton = null!;
    [Bound] internal RectTransform claimRoot = null!;
    [Bound] internal Label goalText = null!;
    [Bound] internal int StepNumber;

    Tween claimRevealTween, claimNudgeTween;
    /// <summary>
    /// checkSwapPending keeps the gift in view after a claim until the check replaces it, and
    /// claimNudgeQueued remembers a nudge that was asked for during the reveal.
    /// </summary>
    bool claimHidden, checkSwapPending, skipNextWipe, claimNudgeQueued;
    Action<int>? onBoxClicked, onClaimClicked;

    public WipeUpFloorState State { get; private set; }

    public Transform BubbleAnchor => boxIcon.transform;

    public bool IsClaimButtonShown => claimRoot.gameObject.ActiveSelf;

    public void Bind(int goal, WipeUpFloorState state)
    {
        goalText.SetNumber(goal);
        SetState(state);
    }

    /// <summary>A floor that has just been claimed is cleaned, and keeps its gift until <see cref="ShowClaimedCheck"/>.</summary>
    public void SetState(WipeUpFloorState state)
    {
        var claimed = state == WipeUpFloorState.Claimed;
        // Has to be read before State is overwritten, because the later steps need it to tell a
        // fresh claim from a redraw.
        var wasClaimable = State == WipeUpFloorState.Claimable;
        State = state;
        ApplyMudState(claimed, wasClaimable);
        ApplyBoxState(claimed, wasClaimable);
        boxButton.Enabled = !claimed;
        RefreshClaimButton();
        RefreshSectionPin();
    }

    public void ApplySeasonSkin(WipeUpSeasonSkin? skin, Tint tint)
    {
        wall.Color = tint;
        SetSeasonPart(seasonWindow, skin?.seasonWindow);
        SetSeasonPart(seasonDeco, skin?.windowDeco);
    }

    public void SetBoxClickListener(Action<int>? onClick) => onBoxClicked = onClick;

    public void SetClaimClickListener(Action<int>? onClick) => onClaimClicked = onClick;

    /// <summary>
    /// Holds for the next SetState alone, which clears it whether or not a wipe was due.
    /// </summary>
    public void SetSkipNextWipe(bool skip) => skipNextWipe = skip;

    public void SetClaimHidden(bool hidden)
    {
        claimHidden = hidden;
        RefreshClaimButton();
        RefreshSectionPin();
    }

    /// <summary>The lift has come up to the goal.</summary>
    public void PlayClaimReveal()
    {
        if (!IsClaimButtonShown)
            return;
        // The nudge and any earlier reveal are stopped first and the scale is put back to 1, as
        // they would pull at the same button.
        StopClaimNudge();
        KillClaimRevealTween();
        Pop(claimRoot);
        // Waits out the pop, which scales the same button, and a further pause before the first
        // pulse.
        var pulses = AppendClaimPulses(Tween.Sequence().Wait(CheckPopDuration + ClaimRevealRepeatInterval));
        claimRevealTween = pulses.LinkTo(this).OnComplete(() =>
        {
            // Cleared first, so PlayClaimNudge sees no active reveal and doesn't queue itself
            // again.
            claimRevealTween = default;
            if (claimNudgeQueued)
                PlayClaimNudge();
        });
    }

    /// <summary>During the reveal it waits, and then begins with its pause.</summary>
    public void PlayClaimNudge()
    {
        if (!IsClaimButtonShown || claimNudgeTween.IsActive)
            return;
        // A call during the reveal sets the flag and returns. The call when the reveal ends finds
        // it set, clears it and starts with the pause, so the new pulses don't run straight on
        // from the old ones.
        var wasQueued = claimNudgeQueued;
        claimNudgeQueued = claimRevealTween.IsActive;
        if (claimNudgeQueued)
            return;
        var round = wasQueued
            ? AppendClaimPulses(Tween.Sequence().Wait(ClaimNudgeInterval))
            : AppendClaimPulses(Tween.Sequence()).Wait(ClaimNudgeInterval);
        claimNudgeTween = round.Loops(-1).LinkTo(this);
    }

    public void StopClaimNudge()
    {
        // Also drops a nudge that is still waiting for the reveal.
        claimNudgeQueued = false;
        if (!claimNudgeTween.IsActive)
            return;
        claimNudgeTween.Kill();
        // A tween killed in mid-pulse leaves the button enlarged, so its size is restored.
        claimRoot.Scaled(1);
    }

    public void ShowClaimedCheck()
    {
        // Does nothing without a fresh claim, so calling it on an older claimed floor doesn't
        // replay the check.
        if (!checkSwapPending)
            return;
        Tween.Scale(boxIcon, 0, BoxShrinkDuration).Ease(Ease.InBack).OnComplete(() =>
        {
            // Stays set until the gift has shrunk, so a SetState to claimed in the meantime
            // doesn't cut the animation short.
            checkSwapPending = false;
            // Also puts the gift's scale back from 0 to 1, ready for a later run in which the
            // floor is locked again.
            SetBoxVisible(false);
            PopClaimedCheck();
        });
    }

    public void PlayRewardFloat(IReadOnlyList<RewardInfo> rewards)
    {
        if (rewards.Count == 0)
            return;
        SoundWrapper.Play("bonusbubble_add");
        // False sorts before true, so packs come last, and rewards of the same sort keep their
        // order.
        foreach (var (i, reward) in rewards.OrderBy(reward => CollectionPackItem.IsPack(reward.ItemId)).Index())
        {
            // If the pool gives no cell, this reward is passed over and the others still float.
            if (PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, transform).Data.Live() is not { } cell)
                continue;
            cell.DrawNewReward(reward, glow: true);
            cell.Scaled(1).transform.Position = claimedCheck.transform.Position;
            // Centres the row on the check: three rewards are shifted by -1, 0 and 1 times the
            // spacing, two by -0.5 and 0.5. The cell is destroyed when it has faded.
            cell.transform.DoFloatAndFadeOut(popOffset: new((i - (rewards.Count - 1) / 2f) * RewardSpacing, 0, 0))
                .OnComplete(() => Destroy(cell.gameObject));
        }
    }

    internal static WipeUpFloorArea Build(RectTransform building, int step, float foot)
    {
        // Placed by its centre, so a floor whose foot is at 0 has its centre at 165.
        var floor = building.Rect($"Floor {step}", EventPage.Width, Height).At(0, foot + Height / 2, ChildAlign.LowerCentre)
            .Add<WipeUpFloorArea>();
        floor.StepNumber = step;
        floor.wall = floor.Picture("wipeup_wall").At(34, 0);
        var window = floor.Picture($"wipeup_window_{step % 3}").At(WindowX, 6);
        floor.seasonWindow = window.Picture("wipeup_snow").Off();
        floor.dirtyWindow = WipeUpMudSlideWipe.Build(window, step % 2);
        floor.windowAnimator = WipeUpWindowEffect.Build(window);
        floor.seasonDeco = window.Picture("wipeup_snow").At(0, 116).Off();

        floor.boxIcon = floor.Picture($"wipeup_box_{WipeUpConfig.GetBoxType(step)}").At(220, 34).Named($"Gift {step}");
        floor.boxButton = floor.boxIcon.AsButton().OnClick(floor.OnClickBox);
        floor.claimedCheck = floor.Picture("wipeup_check").At(220, 14).Off();
        floor.claimRoot = floor.Rect("Claim room", 136, 68).At(220, -70).Off();
        floor.claimButton = floor.claimRoot.Button("Claim", Tone.Green, 136, 68).OnClick(floor.OnClickClaim);
        // Lies GoalLineOffset above the foot: 50 - 165 puts the pin 115 below the centre.
        floor.sectionIcon = floor.Picture("wipeup_pin_locked").At(PinX, GoalLineOffset - Height / 2);
        floor.goalText = floor.sectionIcon.Words("", 28, KeyColour.Navy, 56).At(0, 2);
        return floor;
    }

    /// <summary>
    /// Hidden when the skin has no such picture or it can't be shown.
    /// </summary>
    static void SetSeasonPart(Image target, string? picture) =>
        target.gameObject.SetActive(!string.IsNullOrEmpty(picture) && target.TryShow(picture));

    static void Pop(Transform part)
    {
        Tween.Scale(part, 0, 1, CheckPopDuration).Ease(Ease.OutBack);
        SoundWrapper.Play(CheckEffectSound, OneFrame);
        if (EffectHandler.CreateEffect("CheckEffect", part.Parent).Live() is { } effect)
            effect.Scaled(CheckEffectScale).transform.Position = part.Position;
    }

    Tween AppendClaimPulses(Tween sequence)
    {
        // Each pulse spends half its time growing and half shrinking, and so ends at scale 1,
        // where the next one or a loop can begin.
        for (var i = 0; i < ClaimNudgePulseCount; i++)
        {
            sequence.Append(Tween.Scale(claimRoot, ClaimNudgeScale, ClaimNudgeDuration / 2));
            sequence.Append(Tween.Scale(claimRoot, 1, ClaimNudgeDuration / 2).Ease(Ease.InQuad));
        }
        return sequence;
    }

    void KillClaimRevealTween()
    {
        claimRevealTween.Kill();
        claimRoot.Scaled(1);
    }

    void PopClaimedCheck() => Pop(claimedCheck.transform);

    void ApplyMudState(bool claimed, bool wasClaimable)
    {
        // A floor not yet claimed gets its mud back. A fresh claim plays the wipe, or just the
        // shine if the wipe is to be skipped. A floor that was already claimed loses its mud at
        // once, unless a wipe is still playing.
        if (!claimed)
            ResetWindowClean();
        else if (wasClaimable && skipNextWipe)
            PlayWindowShine();
        else if (wasClaimable)
            PlayWindowClean();
        else if (!IsPlayingWindowClean())
            HideMudImmediate();
        skipNextWipe = false;
    }

    void ResetWindowClean()
    {
        windowAnimator.Play(WipeUpWindowEffect.IdleState);
        dirtyWindow.Wipe = 0;
        dirtyWindow.gameObject.SetActive(true);
    }

    /// <summary>
    /// A redraw soon after a claim no longer counts as fresh; without this check it would hide the
    /// mud in the middle of the wipe.
    /// </summary>
    bool IsPlayingWindowClean() => windowAnimator.Current() is { Name: WipeUpWindowEffect.CleanState, IsDone: false };

    void PlayWindowClean() => windowAnimator.Play(WipeUpWindowEffect.CleanState);

    void PlayWindowShine()
    {
        HideMudImmediate();
        windowAnimator.Get<WipeUpWindowEffect>()!.PlayShineEffect();
    }

    void HideMudImmediate() => dirtyWindow.gameObject.SetActive(false);

    void ApplyBoxState(bool claimed, bool wasClaimable)
    {
        // Claimable to claimed sets it, and a repeated claimed state keeps it. Locked straight to
        // claimed leaves it false, so the check shows at once, and any other state clears it and
        // brings the gift back.
        checkSwapPending = claimed && (wasClaimable || checkSwapPending);
        if (!checkSwapPending)
            SetBoxVisible(!claimed);
    }

    void SetBoxVisible(bool visible)
    {
        boxIcon.Scaled(1).gameObject.SetActive(visible);
        claimedCheck.gameObject.SetActive(!visible);
    }

    void RefreshClaimButton()
    {
        claimRoot.gameObject.SetActive(!claimHidden && State == WipeUpFloorState.Claimable);
        if (IsClaimButtonShown)
            return;
        // A hidden button must not keep pulsing, and must be at full size when it is shown again.
        StopClaimNudge();
        KillClaimRevealTween();
    }

    void RefreshSectionPin()
    {
        // While the claim is hidden the pin stays locked, even if the state is already claimable,
        // so the floor doesn't give away its goal as reached.
        var isPassed = !claimHidden && State != WipeUpFloorState.Locked;
        sectionIcon.Sprite = Sprites.Get(isPassed ? "wipeup_pin_passed" : "wipeup_pin_locked");
        goalText.Material = (isPassed ? KeyColour.Honey : KeyColour.Navy).Letters;
    }

    void OnClickBox() => onBoxClicked?.Invoke(StepNumber);

    void OnClickClaim() => onClaimClicked?.Invoke(StepNumber);
}

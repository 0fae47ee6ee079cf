using static Orbolo.WipeUpMotion;

namespace Orbolo;

public enum WipeUpFloorState { Locked = 0, Claimable = 1, Claimed = 2 }

/// <summary>One floor: its goal, its window and its gift.</summary>
public class WipeUpFloorArea : Component
{
    internal const float Height = 330, GoalLineOffset = 50, WindowX = -34, PinX = -295;

    const string CheckEffectSound = "complete";
    const float OneFrame = .01f;

    [Bound] internal WipeUpMudSlideWipe dirtyWindow = null!;
    [Bound] internal Animator windowAnimator = null!;
    [Bound] internal Image wall = null!, boxIcon = null!, claimedCheck = null!, sectionIcon = null!, seasonDeco = null!, seasonWindow = null!;
    [Bound] internal CustomButton boxButton = null!, claimButton = null!;
    [Bound] internal RectTransform claimRoot = null!;
    [Bound] internal Label goalText = null!;
    [Bound] internal int StepNumber;

    Tween claimRevealTween, claimNudgeTween;
    bool claimHidden;

    public WipeUpFloorState State { get; private set; }

    /// <summary>A floor that has just been claimed keeps its mud and its gift until they are animated away.</summary>
    public void Bind(int goal, WipeUpFloorState state)
    {
        if (State == WipeUpFloorState.Locked && state == WipeUpFloorState.Claimed)
        {
            dirtyWindow.gameObject.SetActive(false);
            ShowCheck();
        }
        State = state;
        goalText.SetNumber(goal);
        boxButton.Enabled = state != WipeUpFloorState.Claimed;
        SetClaimHidden(false);
    }

    public void ApplySeasonSkin(WipeUpSeasonSkin? skin, Tint tint)
    {
        wall.Color = tint;
        foreach (var (image, name) in (ReadOnlySpan<(Image, string?)>)[(seasonDeco, skin?.windowDeco), (seasonWindow, skin?.seasonWindow)])
            image.gameObject.SetActive(!string.IsNullOrEmpty(name) && image.TryShow(name));
    }

    public void SetClaimHidden(bool hidden)
    {
        claimHidden = hidden;
        var isPassed = !hidden && State != WipeUpFloorState.Locked;
        claimRoot.gameObject.SetActive(isPassed && State == WipeUpFloorState.Claimable);
        sectionIcon.Sprite = Sprites.Get(isPassed ? "wipeup_pin_passed" : "wipeup_pin_locked");
        goalText.Material = (isPassed ? KeyColour.Honey : KeyColour.Navy).Letters;
    }

    /// <summary>The lift has come up to the goal.</summary>
    public void PlayClaimReveal()
    {
        if (!claimHidden)
            return;
        SetClaimHidden(false);
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (State != WipeUpFloorState.Claimable)
            return;
        StopClaimNudge();
        Pop(claimRoot);
        claimRevealTween = AppendClaimPulses(Tween.Sequence().Wait(CheckPopDuration + ClaimRevealRepeatInterval)).LinkTo(this);
    }

    public void PlayClaimNudge()
    {
        if (claimRoot.gameObject.ActiveSelf && !claimNudgeTween.IsActive && !claimRevealTween.IsActive)
            claimNudgeTween = AppendClaimPulses(Tween.Sequence()).Wait(ClaimNudgeInterval).Loops(-1).LinkTo(this);
    }

    public void StopClaimNudge()
    {
        if (!claimNudgeTween.IsActive)
            return;
        claimNudgeTween.Kill();
        claimRoot.Scaled(1);
    }

    public void PlayWindowClean() => windowAnimator.Play(WipeUpWindowEffect.CleanState);

    public void PlayWindowShine()
    {
        dirtyWindow.gameObject.SetActive(false);
        windowAnimator.Get<WipeUpWindowEffect>()!.PlayShineEffect();
    }

    public void ShowClaimedCheck() => Tween.Scale(boxIcon, 0, BoxShrinkDuration).Ease(Ease.InBack).OnComplete(() =>
    {
        ShowCheck();
        Pop(claimedCheck.transform);
    });

    public void PlayRewardFloat(IReadOnlyList<RewardInfo> rewards)
    {
        SoundWrapper.Play("bonusbubble_add");
        foreach (var (i, reward) in rewards.OrderBy(reward => CollectionPackItem.IsPack(reward.ItemId)).Index())
        {
            if (PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, transform).Data.Live() is not { } cell)
                continue;
            cell.DrawNewReward(reward, glow: true);
            cell.Scaled(1).transform.Position = claimedCheck.transform.Position;
            cell.transform.DoFloatAndFadeOut(popOffset: new((i - (rewards.Count - 1) / 2f) * RewardSpacing, 0, 0))
                .OnComplete(() => Destroy(cell.gameObject));
        }
    }

    internal static WipeUpFloorArea Build(RectTransform building, int step, float foot)
    {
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
        floor.sectionIcon = floor.Picture("wipeup_pin_locked").At(PinX, GoalLineOffset - Height / 2);
        floor.goalText = floor.sectionIcon.Words("", 28, KeyColour.Navy, 56).At(0, 2);
        return floor;
    }

    static void Pop(Transform part)
    {
        Tween.Scale(part, 0, 1, CheckPopDuration).Ease(Ease.OutBack);
        SoundWrapper.Play(CheckEffectSound, OneFrame);
        if (EffectHandler.CreateEffect("CheckEffect", part.Parent).Live() is { } effect)
            effect.Scaled(CheckEffectScale).transform.Position = part.Position;
    }

    Tween AppendClaimPulses(Tween sequence)
    {
        for (var i = 0; i < ClaimNudgePulseCount; i++)
        {
            sequence.Append(Tween.Scale(claimRoot, ClaimNudgeScale, ClaimNudgeDuration / 2));
            sequence.Append(Tween.Scale(claimRoot, 1, ClaimNudgeDuration / 2).Ease(Ease.InQuad));
        }
        return sequence;
    }

    void ShowCheck()
    {
        boxIcon.gameObject.SetActive(false);
        claimedCheck.gameObject.SetActive(true);
    }

    void OnClickBox() => GetInParents<WipeUpMainPopup>()!.OnClickStepBox(StepNumber);

    void OnClickClaim() => GetInParents<WipeUpMainPopup>()!.OnClickStepClaim(StepNumber);
}

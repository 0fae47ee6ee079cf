/*
 * Shows the state of a win streak in a bubble beside the banner, either as a multiplier or as a
 * fail mark. ShowProgress and ShowFail choose which of the two is visible and then open the
 * bubble; SetMultiplier can change the number later, with a punch and a sound if it differs from
 * the last one set.
 */
namespace Orbolo;

/// <summary>Slides out of the banner, and says the multiplier or that the streak broke.</summary>
public class ShowdownLiveStreakTextBubble : Component
{
    const string ChangeSound = "bonusbubble_add";
    const float PunchScale = 1.2f, PunchDuration = .15f;

    [Bound] internal BannerTextBubble bubble = null!;
    [Bound] internal Label multiplierText = null!;
    [Bound] internal GameObject failMark = null!;
    internal string multiplierPrefix = "x", changeEffectName = "CheckEffect";
    internal Vector3 changeEffectOffset = new(-15, 0, 0);

    /// <summary>
    /// Starts at a value no real multiplier has, so the first SetMultiplier counts as a change.
    /// </summary>
    int shownMultiplier = int.MinValue;

    public ZelqResult ShowProgress(int multiplier, float hideDelay, Action? onOpened)
    {
        SetState(showMultiplier: true);
        // The number is remembered without an effect; a later SetMultiplier with the same value
        // therefore stays quiet, and a different one can play.
        SetMultiplier(multiplier, playEffect: false);
        return ShowBubble(hideDelay, onOpened);
    }

    public ZelqResult ShowFail(float hideDelay, Action? onOpened)
    {
        SetState(showMultiplier: false);
        return ShowBubble(hideDelay, onOpened);
    }

    public ZelqResult SetMultiplier(int multiplier, bool playEffect)
    {
        var hasChanged = multiplier != shownMultiplier;
        shownMultiplier = multiplier;
        multiplierText.Text = $"{multiplierPrefix}{multiplier}";
        if (hasChanged && playEffect)
            PlayChangeEffect();
        return ZelqResult.Success;
    }

    void SetState(bool showMultiplier)
    {
        multiplierText.gameObject.SetActive(showMultiplier);
        failMark.SetActive(!showMultiplier);
    }

    ZelqResult ShowBubble(float hideDelay, Action? onOpened) =>
        DebugWrapper.CheckAssert(bubble != null, static () => "ShowdownLiveStreakTextBubble::BannerTextBubble is null")
            ? ZelqResult.Failure
            : bubble.Show(hideDelay, onOpened, holdsPopups: true);

    void PlayChangeEffect()
    {
        // Nothing plays while the number is hidden, as it is behind the fail mark.
        if (!multiplierText.gameObject.ActiveInHierarchy)
            return;
        SoundWrapper.Play(ChangeSound);
        if (changeEffectName != "" && EffectHandler.CreateEffect(changeEffectName, multiplierText.transform).Live() is { } effect)
            effect.transform.LocalPosition = changeEffectOffset;
        // The punch carries the label as its id, so a quick second change ends the first punch
        // before both pull at the same scale.
        Tweens.Kill(multiplierText);
        Tween.Sequence().Id(multiplierText).LinkTo(multiplierText)
            .Append(Tween.Scale(multiplierText, 1, PunchScale, PunchDuration))
            .Append(Tween.Scale(multiplierText, 1, PunchDuration));
    }
}

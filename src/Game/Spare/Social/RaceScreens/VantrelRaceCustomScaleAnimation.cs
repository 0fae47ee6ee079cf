/*
 * Opens and closes a popup by tweening the curtain's colour and the root's scale in one sequence.
 * AnimationIn and AnimationOut both go through PlayFadeAnim, whose flag selects the delays and the
 * two tweens. The bubble at the end is separate and opens a team's popup.
 */
namespace ZelqPlatform.VantrelRace.Template;

/// <summary>A popup that springs open before a darkening curtain.</summary>
public class VantrelRaceCustomScaleAnimation : Component, IPopupAnimation
{
    [Bound] internal Image _curtain = null!;
    [Bound] internal RectTransform _root = null!;
    /// <summary>
    /// Both tweens are placed from the start of the sequence, so inAfterCurtainDelay doesn't wait
    /// for the curtain's end. By default they start together, and the curtain is done at .2 and the
    /// root at .25.
    /// </summary>
    [Bound] internal float inCurtainAlpha = .75f, inCurtainDuration = .2f, inAfterCurtainDelay, inDuration = .25f, inAmplitude = 10;
    [Bound] internal float outCurtainDuration, outBeforeCurtainDelay, outDuration, outAmplitude = 1;
    [Bound] internal Vector3 inStartScale = new(.98f);
    [Bound] internal Ease inEaseType = Ease.OutBack, outEaseType = Ease.InBack;

    [ErrorCodeReturn]
    public async Task<int> AnimationIn()
    {
        // A tiny root and a clear curtain keep the popup out of sight during the one frame of
        // waiting.
        _root.LocalScale = new(.001f);
        _curtain.Color = Tint.Clear;
        await TaskSelector.NextFrame();
        // The popup may have been destroyed during that frame.
        if (this != null)
            await PlayFadeAnim(inAnim: true);
        return ZelqConstants.Success;
    }

    [ErrorCodeReturn]
    public async Task<int> AnimationOut()
    {
        await PlayFadeAnim(inAnim: false);
        return ZelqConstants.Success;
    }

    async Task<ZelqResult> PlayFadeAnim(bool inAnim)
    {
        await Tween.Sequence().LinkTo(this)
            .Insert(inAnim ? 0 : outBeforeCurtainDelay, GetCurtainTween(inAnim))
            .Insert(inAnim ? inAfterCurtainDelay : 0, GetRootTween(inAnim));
        // The exit leaves the root at .01, so the full scale is put back here. Live skips a root
        // that is gone by now.
        _root.Live()?.LocalScale = Vector3.One;
        return ZelqResult.Success;
    }

    Tween GetCurtainTween(bool inAnim) => inAnim
        ? Tween.Color(_curtain, Tint.Clear, Tint.Black with { A = inCurtainAlpha }, inCurtainDuration)
        : Tween.Color(_curtain, Tint.Clear, outCurtainDuration);

    Tween GetRootTween(bool inAnim) => inAnim
        ? Tween.Scale(_root, inStartScale, Vector3.One, inDuration).Ease(inEaseType, inAmplitude)
        : Tween.Scale(_root, .01f, outDuration).Ease(outEaseType, outAmplitude);
}

/// <summary>A bubble that is given the id of a team, and leads to it.</summary>
public class VantrelRaceHoverBubble : RowBubble
{
    protected override void OnChosen(object? data)
    {
        if (data is string teamId)
            TeamInfoPopup.OpenPopup(teamId, "ByLeaderboard", null).Forget();
    }
}

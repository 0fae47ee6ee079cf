/*
 * Takes over a chest that the caller already shows, and plays the rest of its opening from the
 * caller's pose. PlayHandoffChestAsync waits for the caller, poses the popup's chest, releases the
 * caller's, and then runs the clip, the light, the curtain and the way home on one clock, counted
 * from the start of the opening state. The isCurtainDeferred flag is shared with PresentAsync,
 * which shows the curtain itself if this sequence stops early.
 */
namespace Orbolo;

// The caller's chest becomes the popup's: it is taken over where it stands, and moves home while it opens.
public partial class RewardChestNewPopup
{
    /// <summary>
    /// Keeps the move from collapsing to no time when arriveRatio is zero or negative.
    /// </summary>
    const float ShortestWayHome = .05f;
    /// <summary>
    /// Below the popup's canvas, and below the confetti at -2.
    /// </summary>
    const int CurtainSortingOffset = -5;

    [NonTryCatchable]
    async Task PlayHandoffChestAsync(CancellationToken ct)
    {
        var handoff = popupParam.handoff!;
        var look = popupParam.chestLook ?? new() { clipState = ChestClipState, openSeconds = tuning.chestOpenSeconds };
        chest!.gameObject.SetActive(false);
        if (handoff.waitSource is { } waitSource)
            await waitSource().Until(ct);
        ct.ThrowIfCancellationRequested();

        chest.gameObject.SetActive(true);
        if (handoff.sourceBodyCorners is { } corners)
        {
            // Only a treasure chest is aligned. It is matched to the corners in the first pose of
            // the state, and PoseAtClipTime then sets the pose in which the clip really starts.
            chest.PoseAtClipStart(look.clipState);
            (chest as TreasureChest).Live()?.AlignBodyTo(corners, rewardChestRoot);
        }
        var from = chest.PoseAtClipTime(look.clipState, look.clipStartSeconds, out var length);
        var startSeconds = from * length;
        // The popup's chest is active and posed by now, so the caller can hide its own without a
        // gap.
        handoff.releaseSource?.Invoke();

        // A light that belongs before the pose comes at once, and the clip waits for it.
        var light = CreateHandoffLight(handoff);
        // With the pose at 0.4 s, the light at 0.1 and the curtain at 0.6, lead is 0.3: the light
        // comes at once, the clip after 0.3 s and the curtain after 0.5 s. A light later than the
        // pose gives a lead of 0.
        var lead = Math.Max(0, startSeconds - handoff.lightSeconds);
        var lightCue = AfterAsync(lead + handoff.lightSeconds - startSeconds, ShowLight, ct);
        var curtainCue = AfterAsync(lead + handoff.curtainSeconds - startSeconds, ShowDeferredCurtain, ct);
        await Pause(lead, ct);

        PlayLidSound(look, startSeconds);
        var opening = OpenCustomChest(look, from, startSeconds, ct);
        // A move due before the pose starts with the clip, and one due after the end is held to
        // length. With length 2, a move at 0.5 and a ratio of 0.35, the way home takes 0.525 s.
        var moveStart = startSeconds <= handoff.moveStartSeconds ? Math.Min(handoff.moveStartSeconds, length) : startSeconds;
        var moveSeconds = (length - moveStart) * Math.Clamp(handoff.arriveRatio, ShortestWayHome, 1);
        await Wait.All([.. opening, MoveChestHomeAsync(moveStart - startSeconds, moveSeconds, handoff.moveEase, ct), lightCue, curtainCue]);
        PlaySoundIfAny(look.openEndSound);

        void ShowLight()
        {
            light.Live()?.SetActive(true);
            PlaySoundIfAny(handoff.lightSound);
        }
    }

    GameObject? CreateHandoffLight(ChestHandoff handoff)
    {
        if (handoff.lightTemplate == null)
            return null;
        var light = handoff.lightTemplate.Copy(rewardChestRoot, active: false).transform;
        light.SetAsFirstSibling();
        if (handoff.lightPosition is { } place)
            light.Position = place with { Z = light.Position.Z };
        if (handoff.lightScale is { } scale)
            light.LocalScale = IconFlyAnimator.LocalScaleFor(rewardChestRoot, scale);
        return light.gameObject;
    }

    [NonTryCatchable]
    async Task MoveChestHomeAsync(float delay, float duration, Ease ease, CancellationToken ct)
    {
        Tweens.Kill(rewardChestRoot);
        if (delay <= 0 && duration <= 0)
        {
            rewardChestRoot.LocalPosition = chestHomeLocalPosition;
            rewardChestRoot.LocalScale = chestHomeScale;
            return;
        }
        chestExit = Tween.Sequence().LinkTo(this)
            .Wait(Math.Max(0, delay))
            .Append(Tween.MoveLocal(rewardChestRoot, chestHomeLocalPosition, duration).Ease(ease))
            .Join(Tween.Scale(rewardChestRoot, chestHomeScale, duration).Ease(ease));
        await chestExit.Await(ct);
    }

    void ShowDeferredCurtain()
    {
        // The curtain cue and the end of PresentAsync both come here; the flag lets only the first
        // through, so the title and its sound don't start twice.
        if (!isCurtainDeferred)
            return;
        isCurtainDeferred = false;
        if (UseBlocker)
            UIBlocker.Setup(InstanceId, OnClickOutside, Canvas!.SortingLayer,
                Canvas.Order + CurtainSortingOffset, CurtainAlpha, IsPointerDownHandler, show: true);
        backLight.SetActive(true);
        ShowTitle();
        PlaySoundIfAny(PopupSoundEnter);
    }

    [NonTryCatchable]
    static async Task AfterAsync(float delaySeconds, Action cue, CancellationToken ct)
    {
        // With a delay of zero or less the cue runs before the caller gets its task back.
        await Pause(delaySeconds, ct);
        cue();
    }
}

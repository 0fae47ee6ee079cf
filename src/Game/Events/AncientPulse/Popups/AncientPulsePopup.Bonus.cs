/*
 * Plays the two gauge exchanges of a bonus round. On the way in, a title pops, holds and is drawn
 * into the shoot button, and the swap effect and RefreshShootButton follow. On the way out, a
 * bonus gauge that shows shrinks first, then the normal gauge pops up to its full size. Poses and
 * scales are taken from the home fields and not from the current transforms, so an interrupted
 * tween can't become the new rest size.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;
using static AncientPulseMotion;

// The gauges change places when a bonus round opens and after its shot.
public sealed partial class AncientPulsePopup
{
    const float MegaBonusAbsorbPunchScale = 1.2f, MegaBonusAbsorbPunchDuration = .2f;

    [Bound] internal RectTransform megaBonusText = null!;
    [Bound] internal GameObject bonusAbsorbEffect = null!, gaugeSwapEffect = null!;

    Vector3 megaBonusHome;
    Vector3 megaBonusHomeScale = Vector3.One, gaugeNormalHomeScale = Vector3.One, gaugeBonusHomeScale = Vector3.One;

    /// <summary>The title pops up and is drawn into the shoot button.</summary>
    async Task PlayMegaBonusAsync()
    {
        SoundWrapper.Play(Sound.MegaBonus);
        var title = megaBonusText;
        var scale = megaBonusHomeScale;
        Tweens.Kill(title);
        // The last run left the title at the shoot button, so it starts from home again.
        title.LocalPosition = megaBonusHome;
        title.Scaled(0).gameObject.SetActive(true);
        await Pop(title, scale, MegaBonusPopOvershoot, MegaBonusPopDuration, MegaBonusPopSettleDuration).Await(Alive);
        await Pause(MegaBonusHoldDuration, Alive);

        SoundWrapper.Play(Sound.MegaBonusAbsorb);
        // The punch takes at most the whole move, so the time left for the second scale can't be
        // negative. A move of .5 s gives .2 and .3; a move of .15 s gives .15 and 0.
        var punch = Math.Min(MegaBonusAbsorbDuration, MegaBonusAbsorbPunchDuration);
        await Tween.Sequence().Id(title).LinkTo(title)
            .Append(Tween.Move(title, ShooterAnchor.Position, MegaBonusAbsorbDuration).Ease(MegaBonusAbsorbEase))
            .Insert(0, Tween.Scale(title, scale * MegaBonusAbsorbPunchScale, punch).Ease(Ease.OutQuad))
            .Insert(punch, Tween.Scale(title, scale * MegaBonusAbsorbEndScale, MegaBonusAbsorbDuration - punch).Ease(Ease.OutQuad))
            .Await(Alive);
        title.Off();

        // A punch that still runs is completed first, or its passing scale would be read as
        // LocalScale and size the new one.
        Tweens.Complete(ShooterAnchor);
        _ = Tween.PunchScale(ShooterAnchor, ShooterAnchor.LocalScale * MegaBonusButtonPunchStrength, MegaBonusButtonPunchDuration);
        ReplayEffect(bonusAbsorbEffect);
        HapticHelper.TryPlayHaptic(Haptic.MegaBonusArrive);

        SoundWrapper.Play(Sound.GaugeSwapToBonus);
        ReplayEffect(gaugeSwapEffect);
        RefreshShootButton();
    }

    async Task PlayNormalGaugeAppearAsync()
    {
        var normal = gaugeNormal.transform;
        var bonus = gaugeBonus.transform;
        try
        {
            if (bonus.gameObject.ActiveInHierarchy)
            {
                Tweens.Kill(bonus);
                await Tween.Scale(bonus, gaugeBonusHomeScale * GaugeReturnStartScale, GaugeReturnShrinkDuration)
                    .Ease(Ease.InQuad).Await(Alive);
            }
            Tweens.Kill(normal);
            normal.LocalScale = gaugeNormalHomeScale * GaugeReturnStartScale;
            SoundWrapper.Play(Sound.GaugeSwapToNormal);
            HapticHelper.TryPlayHaptic(Haptic.GaugeSwapToNormal);
            RefreshShootButton();
            bonus.LocalScale = gaugeBonusHomeScale;
            await Pop(normal, gaugeNormalHomeScale, GaugeReturnOvershoot, GaugeReturnPopDuration, GaugeReturnSettleDuration).Await(Alive);
        }
        finally
        {
            // Runs on a normal end and on an exception alike, but is skipped when the popup itself
            // is gone.
            this.Live()?.RestoreGaugeHomeScales();
        }
    }

    void RestoreGaugeHomeScales()
    {
        // The tweens go first, or a running one would write over the scales set here.
        Tweens.Kill(gaugeNormal.transform);
        Tweens.Kill(gaugeBonus.transform);
        gaugeNormal.transform.LocalScale = gaugeNormalHomeScale;
        gaugeBonus.transform.LocalScale = gaugeBonusHomeScale;
    }
}

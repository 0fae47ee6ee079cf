/*
 * Moves the lightning between the beam and the launcher, and answers taps with a shake or a pop.
 * PlayEquip sends it out and PlayCancel brings it back; both change beam, spot and neon loop along
 * with it. While isOrbFlying is set, OnUpdate keeps its hands off the lightning's position.
 */
namespace Orbolo;

// The lightning goes to the launcher and comes back; what a tap looks like.
partial class BubbleRecyclerView
{
    Tween shake;
    bool isOrbFlying;

    /// <param name="onArrive">Also called when the flight is stopped.</param>
    public void PlayEquip(Action? onArrive)
    {
        SoundWrapper.Play("item_lightning");
        HapticHelper.TryPlayHaptic(HapticType.Light);
        FadeBeam(false);
        UpdateNeonLoop();
        ShowSpot(isEquipped: true);
        // Nothing can fly without a goal or a visible lightning, so the caller goes on at once.
        if (shooterAnchor == null || !orb.Renderer.gameObject.ActiveInHierarchy)
        {
            orb.Show(false);
            onArrive?.Invoke();
            return;
        }
        isOrbFlying = true;
        Tween.Jump(orb.Renderer, shooterAnchor.Position, tuning.equipJumpPower, 1, tuning.equipFlightDuration).Ease(tuning.equipEase).LinkTo(this)
            .OnComplete(() =>
            {
                // A flight that is stopped skips this, so code that stops it has to put the
                // lightning to rest and clear isOrbFlying itself, as PlayCancel does.
                orb.Show(false);
                PutOrbToRest();
                isOrbFlying = false;
            })
            .OnKill(() => onArrive?.Invoke());
    }

    public void PlayCancel()
    {
        spot.Show(false);
        FadeBeam(true);
        UpdateNeonLoop();
        var flying = orb.Renderer.transform;
        Tweens.Kill(flying);
        PutOrbToRest();
        orb.Show(true);
        if (shooterAnchor == null || !gameObject.ActiveInHierarchy)
            return;
        isOrbFlying = true;
        flying.Position = shooterAnchor.Position;
        // The goal is given in local space, so the lightning lands in its place although the
        // machine bobs meanwhile.
        Tween.Jump(flying, orbRest, tuning.equipJumpPower, 1, tuning.equipFlightDuration, local: true).Ease(tuning.cancelEase).LinkTo(this).OnComplete(() => isOrbFlying = false);
    }

    public void PlayCancelSound() => SoundWrapper.Play("common_button");

    /// <summary>The machine can't be used now.</summary>
    public void PlayDenied()
    {
        SoundWrapper.Play("BubbleRecycler/ufo_denied");
        // A shake still running is brought to its end first, or the new one would start from a
        // shifted place.
        shake.Complete();
        shake = Tween.PunchPosition(this, new(tuning.deniedShakeDistance, 0, 0), tuning.deniedShakeDuration, tuning.deniedShakeVibrato, tuning.deniedShakeElasticity);
    }

    public void PlayTapPop()
    {
        Tweens.Kill(body);
        body.LocalScale = Vector3.One;
        // The sequence carries body as its id, so that Tweens.Kill(body) here and in StopAll finds
        // it.
        Tween.Sequence().Id(body).LinkTo(this).Append(Tween.Scale(body, tuning.tapPopScale, tuning.tapPopDuration)).Append(Tween.Scale(body, 1, tuning.tapPopDuration));
    }
}

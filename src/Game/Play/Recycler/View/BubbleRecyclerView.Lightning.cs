/*
 * Moves the lightning orb between the machine and the launcher, and plays the entrance, the shake
 * and the tap pop. PlayEquip and PlayCancel are each other's reverse: one fades the beam out and
 * sends the orb to shooterAnchor, the other fades it in and brings the orb back to orbRest. Both
 * keep isOrbFlying up to date, and both skip the flight when it can't be shown.
 */
using static Orbolo.BubbleConstants.BubbleRecycler;

namespace Orbolo;

// The lightning moves to the launcher and back. Entrance and taps.
partial class BubbleRecyclerView
{
    Tween beamFade;
    bool isOrbFlying;

    public void PrepareEntrance()
    {
        if (gameObject.ActiveSelf)
            body.LocalScale = default;
    }

    public void PlayEntrance(Action? onDone)
    {
        // An inactive machine has nothing to show, but the caller waits for onDone, so it is
        // called at once.
        if (!gameObject.ActiveInHierarchy)
        {
            onDone?.Invoke();
            return;
        }
        StopAll();
        body.LocalScale = default;
        SoundWrapper.Play(SfxAppear);
        timeline = Tween.Sequence().Append(Tween.Scale(body, 1, tuning.entranceDuration).Ease(tuning.entranceEase))
            .OnComplete(() => onDone?.Invoke());
    }

    public void PlayEquip(Action? onArrive)
    {
        SoundWrapper.Play(SfxEquip);
        HapticHelper.TryPlayHaptic(HapticType.Light);
        FadeBeam(false);
        UpdateNeonLoop();
        ShowSpot(true);
        if (shooterAnchor == null || !orb.Renderer.gameObject.ActiveInHierarchy)
        {
            orb.Show(false);
            onArrive?.Invoke();
            return;
        }
        isOrbFlying = true;
        // The arrival is reported from OnKill, so a flight cut short, as by PlayCancel, still
        // answers. OnComplete is for a flight that ran to its end; whoever kills one must set the
        // orb's place and isOrbFlying.
        Tween.Jump(orb.Place, shooterAnchor.Position, tuning.equipJumpPower, 1, tuning.equipFlightDuration).Ease(tuning.equipEase)
            .OnComplete(() =>
            {
                orb.Show(false);
                orb.Place.LocalPosition = orbRest;
                isOrbFlying = false;
            })
            .OnKill(() => onArrive?.Invoke());
    }

    public void PlayCancel()
    {
        ShowSpot(false);
        FadeBeam(true);
        UpdateNeonLoop();
        // This ends an equip flight that is still under way; otherwise two tweens would move the
        // orb.
        Tweens.Kill(orb.Place);
        orb.Place.LocalScale = Vector3.One;
        orb.Show(true);
        isOrbFlying = shooterAnchor != null && gameObject.ActiveInHierarchy;
        if (!isOrbFlying)
        {
            orb.Place.LocalPosition = orbRest;
            return;
        }
        // It starts at the launcher in world space but lands in local space, so it meets its rest
        // place even while the machine moves.
        orb.Place.Position = shooterAnchor!.Position;
        Tween.Jump(orb.Place, orbRest, tuning.equipJumpPower, 1, tuning.equipFlightDuration, local: true).Ease(tuning.cancelEase)
            .OnComplete(() => isOrbFlying = false);
    }

    public void PlayCancelSound() => SoundWrapper.Play(SfxCancel);

    public void PlayFired() => Refresh(puzzle.Live()?.RecyclerState);

    void FadeBeam(bool isOn)
    {
        beamFade.Kill();
        if (!isOn && !beam.IsShown)
            return;
        if (!beam.IsShown)
            beam.Show(true, 0);
        var seconds = isOn ? tuning.beamFadeInDuration : tuning.beamFadeOutDuration;
        // Starting from the present alpha lets a fade be reversed halfway without a jump in
        // brightness.
        beamFade = Tween.Value(beam.Alpha, isOn ? 1 : 0, seconds, value => beam.Alpha = value).Ease(Ease.Linear)
            .OnComplete(() => beam.Show(isOn));
    }

    public void PlayDenied()
    {
        SoundWrapper.Play(SfxDenied);
        // The last shake is completed first, so that the new one starts from the rest position and
        // not from an offset.
        shake.Complete();
        shake = Tween.PunchPosition(transform, new(tuning.deniedShakeDistance, 0, 0),
            tuning.deniedShakeDuration, tuning.deniedShakeVibrato, tuning.deniedShakeElasticity);
    }

    public void PlayTapPop()
    {
        // The yoyo ends at the scale it started from, so quick taps would leave the body too large
        // without this reset.
        Tweens.Kill(body);
        body.LocalScale = Vector3.One;
        Tween.Scale(body, tuning.tapPopScale, tuning.tapPopDuration).Loops(2, LoopMode.Yoyo);
    }
}

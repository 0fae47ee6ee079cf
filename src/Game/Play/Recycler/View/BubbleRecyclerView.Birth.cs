/*
 * Plays the birth of the lightning: power on, beam, lightning, end. The animator's events call the
 * OnBirth methods, each of which works once per birth and only while isBirthPlaying is set. A
 * repeated check watches for an end event that never comes, and EndBirth makes up the missing
 * steps and calls back, so the caller is not left waiting.
 */
using static Orbolo.BubbleConstants.BubbleRecycler;

namespace Orbolo;

// The machine is full: its beam comes down, and a lightning appears in it. The animation says when.
partial class BubbleRecyclerView
{
    const string BirthState = "Birth";

    Tween birthCheck, beamReveal;
    Action? onBorn;
    double birthStart;
    bool isBirthPlaying, isBirthPowerOn, isBirthBeamShown, isBirthOrbShown, isGlowFlashDue;

    void PlayBirth(Action? onDone)
    {
        isBirthPowerOn = isBirthBeamShown = isBirthOrbShown = false;
        isBirthPlaying = true;
        onBorn = onDone;
        // Without an animator the birth is finished at once: the lightning still appears and
        // onDone is still called.
        if (birthAnimator == null)
        {
            EndBirth();
            return;
        }
        Restart(birthAnimator.gameObject);
        birthAnimator.Play(BirthState, 0, 0);
        birthStart = Time.Now;
        CheckBirthLater();
    }

    void CheckBirthLater() => birthCheck = Tween.Call(tuning.birthCheckInterval, CheckBirth).LinkTo(this);

    void CheckBirth()
    {
        // True while the animation has time left. If it is done or has passed birthMaxSeconds and
        // this check still runs, OnEnd was missed.
        var isRunning = birthAnimator != null && (birthAnimator.IsInTransition() || !birthAnimator.Current().IsDone);
        if (isRunning && Time.Now - birthStart < tuning.birthMaxSeconds)
        {
            CheckBirthLater();
            return;
        }
        DebugWrapper.LogError("BubbleRecyclerView :: 미니 번개 탄생 애니메이션의 끝 이벤트(OnEnd)가 오지 않아 코드가 끝냈다");
        EndBirth();
    }

    public void OnBirthPowerOn()
    {
        if (!isBirthPlaying || isBirthPowerOn)
            return;
        isBirthPowerOn = true;
        SoundWrapper.Play(SfxPowerOn);
        SetNeonLevel(MaxCharge, isAnimated: true);
    }

    public void OnBirthBeamStart(float duration)
    {
        if (!isBirthPlaying || isBirthBeamShown)
            return;
        OnBirthPowerOn();
        // Has to come before UpdateNeonLoop, which keeps the loop dark during a birth until the
        // beam is shown.
        isBirthBeamShown = true;
        UpdateNeonLoop();
        beam.Show(true);
        beamFlash?.Play();
        if (BeamReveal is not { } material)
            return;
        var from = tuning.portPosition.Y;
        // The lower end of the beam: its full scaled height below beamRoot.
        var to = beamRoot.LocalPosition.Y - 2 * tuning.beamHalfHeight * beamRoot.LocalScale.Y;
        material.Set(RevealSoftness, tuning.beamRevealSoftness * art.WorldScale.Y);
        DrawLine(from);
        beam.Renderer.Material = material;
        beamReveal = Tween.Value(from, to, Math.Max(duration, 0), DrawLine).Ease(tuning.beamRevealEase).OnComplete(RestBeam);

        // The material wants a world height, so the line is converted at each step; the machine
        // bobs meanwhile.
        void DrawLine(float y) => material.Set(RevealY, art.ToWorld(new(0, y, 0)).Y);
    }

    void RestBeam() => beam.Renderer.Material = RestMaterial(beam);

    void EndBeamReveal()
    {
        beamReveal.Kill();
        RestBeam();
    }

    public void OnBirthOrb()
    {
        if (!isBirthPlaying || isBirthOrbShown)
            return;
        // The glow flash is only noted here. UpdateGlow plays it when the lightning has come to
        // rest.
        isBirthOrbShown = isGlowFlashDue = true;
        SoundWrapper.Play(SfxMiniLightningAppear);
        orbTime = 0;
        orb.Place.LocalPosition = orbRest;
        orb.Place.LocalScale = new(tuning.birthStartScale);
        orb.Show(true);
        Tween.Scale(orb.Place, 1, tuning.birthPopDuration).Ease(tuning.birthPopEase);
    }

    public void OnBirthEnd()
    {
        if (isBirthPlaying)
            EndBirth();
    }

    /// <summary>Makes up for steps that the animation left out.</summary>
    void EndBirth()
    {
        // The steps ignore calls once isBirthPlaying is false, so they must be made up before it
        // is cleared.
        OnBirthPowerOn();
        if (!isBirthBeamShown)
            beam.Show(true);
        OnBirthOrb();
        EndBeamReveal();
        birthCheck.Kill();
        isBirthPlaying = false;
        UpdateNeonLoop();
        var onDone = onBorn;
        // Cleared before the call, so that a birth started by the callback keeps its own onDone.
        onBorn = null;
        onDone?.Invoke();
    }
}

/*
 * Plays the birth of the lightning in steps that the animation triggers: power on, beam, orb and
 * end. BubbleRecyclerBirthEvents passes the calls on, and the flags let a step happen once, and
 * only while a birth is playing. EndBirth is the common finish for the last call, for CheckBirth
 * and for a missing animator; it makes up for skipped steps and then calls whenBorn.
 */
namespace Orbolo;

// All slots are full: a lightning is born in the beam. The steps are called by the birth's animation.
partial class BubbleRecyclerView
{
    const string BirthState = "Birth";

    Tween birthCheck;
    Action? whenBorn;
    float birthSeconds;
    bool isBirthPlaying, isPowerOn, isBeamShown, isOrbShown, isGlowFlashDue;

    void PlayBirth(Action? onDone)
    {
        (isPowerOn, isBeamShown, isOrbShown, isBirthPlaying, whenBorn) = (false, false, false, true, onDone);
        // Without an animator the end state is shown at once, and onDone still runs.
        if (birthAnimator.Live() is not { } birth)
        {
            EndBirth();
            return;
        }
        Restart(birth.gameObject);
        birth.Play(BirthState);
        birthSeconds = 0;
        CheckBirthLater();
    }

    void CheckBirthLater() => birthCheck = Tween.Call(tuning.birthCheckInterval, CheckBirth).LinkTo(this);

    /// <summary>Should the animation's last call not come, the level goes on all the same.</summary>
    void CheckBirth()
    {
        // Counts in whole intervals, so the limit takes effect at the first check on or past
        // birthMaxSeconds. An animation that is done, or an animator that is gone, ends the wait
        // earlier.
        birthSeconds += tuning.birthCheckInterval;
        if (birthSeconds < tuning.birthMaxSeconds && birthAnimator.Live() is { } birth && (birth.IsInTransition() || !birth.Current().IsDone))
        {
            CheckBirthLater();
            return;
        }
        DebugWrapper.LogError("BubbleRecyclerView :: 미니 번개 탄생 애니메이션의 끝 이벤트(OnEnd)가 오지 않아 코드가 끝냈다");
        EndBirth();
    }

    public void OnBirthPowerOn()
    {
        if (!isBirthPlaying || isPowerOn)
            return;
        isPowerOn = true;
        SoundWrapper.Play("BubbleRecycler/ufo_power_on");
        SetNeonLevel(Slots, isAnimated: true);
    }

    public void OnBirthBeamStart(float duration)
    {
        if (!isBirthPlaying || isBeamShown)
            return;
        // Makes up for a power call that hasn't come; isPowerOn keeps it from running twice.
        OnBirthPowerOn();
        isBeamShown = true;
        UpdateNeonLoop();
        beam.Show(true);
        beamOn?.Play();
        RevealBeam(duration);
    }

    public void OnBirthOrb()
    {
        if (!isBirthPlaying || isOrbShown)
            return;
        isOrbShown = isGlowFlashDue = true;
        SoundWrapper.Play("BubbleRecycler/minilightning_appear");
        PutOrbToRest();
        orbTime = 0;
        orb.Show(true);
        Tween.Scale(orb.Renderer, tuning.birthStartScale, 1, tuning.birthPopDuration).Ease(tuning.birthPopEase).LinkTo(this);
    }

    public void OnBirthEnd()
    {
        if (isBirthPlaying)
            EndBirth();
    }

    void EndBirth()
    {
        // The missing steps come before isBirthPlaying is cleared, because their guards turn them
        // away once it is false.
        OnBirthPowerOn();
        if (!isBeamShown)
            beam.Show(true);
        OnBirthOrb();
        EndBeamReveal();
        birthCheck.Kill();
        isBirthPlaying = false;
        UpdateNeonLoop();
        // Copied and cleared before the call, so a callback that starts a new birth doesn't lose
        // its own whenBorn.
        var call = whenBorn;
        whenBorn = null;
        call?.Invoke();
    }
}

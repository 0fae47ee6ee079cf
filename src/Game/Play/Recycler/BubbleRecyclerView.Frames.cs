/*
 * Runs what goes on frame by frame, beside the shows. OnUpdate moves the body and the resting
 * lightning and blinks the next slot; OnLateUpdate then works out whether the machine is dimmed
 * and writes the layers' colours, after shows and OnUpdate have set their alpha. Both do nothing
 * without a puzzleCtrl. The neon level is kept here too, and is changed by the charging and
 * refresh code through SetNeonLevel.
 */
namespace Orbolo;

// What it does all the time: it hovers, glows, and dims while it can't be used.
partial class BubbleRecyclerView
{
    List<GameObject> effects = [];
    List<OneShot> neonSteps = [];
    List<Graphic> neonGraphics = [];
    OneShot? beamOn, glowFlash;
    float bobTime, orbTime;
    int neonLevel;
    bool isSorted, isShotHeld, isNeonHidden;

    BubbleRecyclerState? State => puzzleCtrl.Live()?.RecyclerState;

    /// <summary>The lightning waits in the beam.</summary>
    bool IsHoldingOrb => !isOrbFlying && State is { IsStored: true, IsBusy: false };

    void SetNeonLevel(int level, bool isAnimated)
    {
        if (level == neonLevel)
            return;
        // On a rise just the step of the new level plays, and the others stop: from 0 to 2 plays
        // index 1 alone. A fall or a change without animation stops them all.
        for (var i = 0; i < neonSteps.Count; i++)
        {
            if (isAnimated && level > neonLevel && i == level - 1)
                neonSteps[i].Play();
            else
                neonSteps[i].Stop();
        }
        neonLevel = level;
        UpdateNeonLoop();
    }

    /// <summary>
    /// SetNeonLevel returns early when the level is unchanged, so code that changes one of the
    /// other conditions has to call this itself.
    /// </summary>
    void UpdateNeonLoop() => fxNeonLevel3Loop.Live()?.SetActive(State?.IsEquipped != true && (!isBirthPlaying || isBeamShown) && neonLevel >= Slots);

    protected override void OnUpdate()
    {
        if (puzzleCtrl == null)
            return;
        if (!isSorted && puzzleCtrl!.shooter.Live()?.sprite.Live() is { } bubble)
            SortWith(bubble);
        // The clock stands still while aiming, so the bobbing later goes on from the same height
        // without a jump.
        if (!(tuning.stopBobbingWhileAiming && puzzleCtrl!.IsAiming))
            bobTime += Time.Delta;
        body.LocalPosition = new(0, tuning.bobAmplitude * Wave(bobTime, tuning.bobPeriod), 0);
        // During a flight the tween owns the lightning's position; writing it here as well would
        // fight with it.
        if (IsHoldingOrb)
        {
            orbTime += Time.Delta;
            orb.Renderer.transform.LocalPosition = orbRest + new Vector3(0, tuning.orbBobAmplitude * Wave(orbTime, tuning.bobPeriod), 0);
            var pulse = Math.Clamp(0.5f + 0.5f * Wave(orbTime, tuning.orbPulsePeriod), 0, 1);
            orb.Brightness = tuning.pulseStoredOrb ? float.Lerp(tuning.orbPulseMin, 1, pulse) : 1;
        }
        if (tuning.showDottedHints && State is { IsCharging: true, IsBusy: false } state && !IsDimmed)
            BlinkSlot(state.Charge);
    }

    /// <summary>
    /// A sine with one full wave per period: 0 at time 0, 1 after a quarter, -1 after three
    /// quarters.
    /// </summary>
    [NonTryCatchable]
    static float Wave(float time, float period) => MathF.Sin(MathF.Tau * time / period);

    /// <summary>It lies in front of and behind the same things as the launcher's bubble.</summary>
    void SortWith(SpriteView bubble)
    {
        // The bubble's order is added to the machine's own, so a second run would add it twice.
        isSorted = true;
        foreach (var graphic in AllInChildren<Graphic>(includeInactive: true))
            (graphic.SortingLayer, graphic.Order) = (bubble.SortingLayer, graphic.Order + bubble.Order);
    }

    void BlinkSlot(int index)
    {
        var most = tuning.blinkMaxAlpha;
        // The alpha goes up and down in a straight line. With a most of 0.6 the remainder runs
        // from 0 to 1.2: 0 gives 0, 0.6 gives 0.6, 0.9 gives 0.3.
        slots[index].Show(true, most - Math.Abs((float)(Time.Now * tuning.blinkSpeed % (2 * most)) - most));
    }

    bool IsDimmed => isShotHeld || puzzleCtrl!.IsRecyclerDimmed || puzzleCtrl.IsTouchAiming;

    protected override void OnLateUpdate()
    {
        if (puzzleCtrl == null)
            return;
        SetGray(tuning.useGrayWhenInsertBlocked && puzzleCtrl!.IsRecyclerDimmed);
        // Has to come before IsDimmed is read, which depends on isShotHeld.
        HoldShot(puzzleCtrl!);
        var isDimmed = IsDimmed;
        foreach (var layer in layers)
            layer.Apply(isDimmed ? tuning.dimAlpha : 1);
        // The fill line is given in world space and the body has just bobbed, so it is set anew in
        // each late update.
        DrawPartialSlot();
        // A blinking or partly filled slot gets no occluder.
        for (var i = 0; i < Math.Min(slotOccluders.Length, Slots); i++)
            slotOccluders[i].Live()?.SetActive(slots[i].Alpha >= 1 && partialSlot != i);
        ShowStoredGlow(IsHoldingOrb && !isDimmed);
        if (isDimmed != isNeonHidden)
        {
            isNeonHidden = isDimmed;
            foreach (var graphic in neonGraphics)
                graphic.Enabled = !isDimmed;
        }
        foreach (var step in neonSteps)
            step.TurnOffWhenDone();
        beamOn?.TurnOffWhenDone();
        glowFlash?.TurnOffWhenDone();
    }

    /// <summary>From a shot on until the launcher can be used again.</summary>
    void HoldShot(PuzzleCtrl puzzle)
    {
        // The flag stays set after the shot has landed, until the recycler can be used, is busy or
        // equipped, or the game reaches its end.
        if (puzzle.IsShotFlying)
            isShotHeld = true;
        else if (isShotHeld)
            isShotHeld = !(puzzle.CanUseRecycler() || State is { IsBusy: true } or { IsEquipped: true } || puzzle.State is GAMESTATE.FINAL or GAMESTATE.OVER);
    }

    void ShowStoredGlow(bool isOn)
    {
        if (fxStoredGlow == null || fxStoredGlow!.ActiveSelf == isOn)
            return;
        fxStoredGlow.SetActive(isOn);
        if (!isOn)
            return;
        // The flash is spent by the first glow after it fell due; a glow that returns after
        // dimming comes without it.
        fxStoredGlowFlash.Live()?.SetActive(isGlowFlashDue);
        isGlowFlashDue = false;
    }
}

/*
 * Keeps the machine in step with the game. OnUpdate moves the body and the stored lightning and
 * blinks the slot that is next to be filled. OnLateUpdate then works out whether the machine is
 * dimmed, and applies that to layers, hull, glow and neon. OnUpdate therefore sees the dimming of
 * the frame before. Both do nothing while puzzle is null.
 */
using static Orbolo.BubbleConstants.BubbleRecycler;

namespace Orbolo;

// What follows the game in every frame.
partial class BubbleRecyclerView
{
    readonly List<GameObject> effects = [];
    readonly List<OneShot> neonFlashes = [];
    readonly List<Graphic> neonLights = [];
    OneShot? beamFlash, glowFlash;

    float bobTime, orbTime;
    bool isSorted, isShotHeld, isDimmed, isNeonHidden;

    void PrepareEffects()
    {
        GameObject?[] neon = [.. fxNeonLevels, fxNeonLevel3Loop];
        foreach (var effect in (GameObject?[])[fxInsert, fxSlotFill, birthAnimator.Live()?.gameObject, fxStoredGlow, fxBeamOn, .. neon])
            if (effect != null)
                effects.Add(effect);
        foreach (var effect in fxNeonLevels)
            if (effect != null)
                neonFlashes.Add(new(effect));
        beamFlash = fxBeamOn != null ? new(fxBeamOn) : null;
        glowFlash = fxStoredGlowFlash != null ? new(fxStoredGlowFlash) : null;
        // Takes only the lights that are enabled in the template. OnLateUpdate turns the whole
        // list on again after dimming, and would otherwise light parts that are meant to stay off.
        foreach (var effect in neon)
            if (effect != null)
                neonLights.AddRange(effect.AllInChildren<Graphic>(includeInactive: true).Where(static light => light.Enabled));

        if (birthAnimator == null)
            return;
        if (birthAnimator.Get<BubbleRecyclerBirthEvents>().Live() is { } events)
            events.Bind(this);
        else
            DebugWrapper.LogError("BubbleRecyclerView :: FX_MiniLightningBirth 에 BubbleRecyclerBirthEvents 가 없다");
    }

    protected override void OnUpdate()
    {
        if (puzzle == null)
            return;
        // Tried in each frame until the shooter has a live sprite to sort by.
        if (!isSorted && puzzle.shooter.Live()?.sprite.Live() is { } shown)
            SortWith(shown);
        // The bob's own clock stands still while the player aims, so the movement later goes on
        // from where it stopped, without a jump.
        if (!(tuning.stopBobbingWhileAiming && puzzle.IsAiming))
            bobTime += Time.Delta;
        body.LocalPosition = new(0, tuning.bobAmplitude * Wave(bobTime, tuning.bobPeriod), 0);

        if (IsStoredAtRest)
        {
            orbTime += Time.Delta;
            orb.Place.LocalPosition = orbRest + new Vector3(0, tuning.orbBobAmplitude * Wave(orbTime, tuning.bobPeriod), 0);
            // The sine is brought from -1..1 to 0..1, so the brightness swings between orbPulseMin
            // and 1.
            orb.Brightness = tuning.pulseStoredOrb
                ? float.Lerp(tuning.orbPulseMin, 1, Math.Clamp(0.5f + 0.5f * Wave(orbTime, tuning.orbPulsePeriod), 0, 1))
                : 1;
        }
        if (tuning.showDottedHints && puzzle.RecyclerState is { IsCharging: true, IsBusy: false } state && !isDimmed)
        {
            var most = tuning.blinkMaxAlpha;
            // A triangle wave from 0 to most and back. With most at 0.5 the running value 0 gives
            // 0, 0.5 gives 0.5 and 1 gives 0 again.
            slots[state.Charge].Show(true, most - (float)Math.Abs(Time.Now * tuning.blinkSpeed % (2 * most) - most));
        }

        static float Wave(float time, float period) => MathF.Sin(MathF.Tau * time / period);
    }

    /// <summary>
    /// Needs a puzzle; OnUpdate and OnLateUpdate return before asking when it is null.
    /// </summary>
    bool IsStoredAtRest => !isOrbFlying && puzzle!.RecyclerState is { IsStored: true, IsBusy: false };

    void SortWith(SpriteView shown)
    {
        // The orders below are added to, not set, so a second run would shift them twice. With a
        // shooter at order 10 the beam at -1 comes to 9 and the hull at 1 to 11.
        isSorted = true;
        foreach (var graphic in gameObject.AllInChildren<Graphic>(includeInactive: true))
        {
            graphic.SortingLayer = shown.SortingLayer;
            graphic.Order += shown.Order;
        }
    }

    protected override void OnLateUpdate()
    {
        if (puzzle == null)
            return;
        SetGray(tuning.useGrayWhenInsertBlocked && puzzle.IsRecyclerDimmed);
        // Once a shot has flown, the machine stays dimmed after the landing too, until it can be
        // used, is busy or equipped, or the game is ending. This avoids a flicker between the
        // landing and the next turn.
        if (puzzle.IsShotFlying)
            isShotHeld = true;
        else if (isShotHeld)
            isShotHeld = !(puzzle.CanUseRecycler() || puzzle.RecyclerState is { IsBusy: true } or { IsEquipped: true }
                || puzzle.State is GAMESTATE.FINAL or GAMESTATE.OVER);
        isDimmed = isShotHeld || puzzle.IsRecyclerDimmed || puzzle.IsTouchAiming;
        foreach (var layer in layers)
            layer.Apply(isDimmed ? tuning.dimAlpha : 1);

        DrawPartialSlot();
        // Only a whole, opaque slot may cut the hull. A blinking or partly filled one would leave
        // a hole around its faint part.
        for (var i = 0; i < Math.Min(slotOccluders.Length, MaxCharge); i++)
            Switch(slotOccluders[i], slots[i].IsShown && slots[i].Alpha >= 1 && i != partialSlot);
        // A solid slot hides the hull by itself, and a cut costs a layer.
        var cut = isDimmed && Array.Exists(slotOccluders, static occluder => occluder.ActiveSelf) ? Masking.VisibleOutside : Masking.None;
        if (hullRenderer.Masking != cut)
            hullRenderer.Masking = cut;
        UpdateGlow(IsStoredAtRest && !isDimmed);
        // The lights are touched only when the dimming changes, not in each frame.
        if (isNeonHidden != isDimmed)
        {
            isNeonHidden = isDimmed;
            foreach (var light in neonLights)
                light.Enabled = !isDimmed;
        }
        foreach (var flash in neonFlashes)
            flash.TurnOffWhenDone();
        beamFlash?.TurnOffWhenDone();
        glowFlash?.TurnOffWhenDone();
    }

    void UpdateGlow(bool isOn)
    {
        if (fxStoredGlow == null || fxStoredGlow.ActiveSelf == isOn)
            return;
        fxStoredGlow.SetActive(isOn);
        if (!isOn)
            return;
        // The flash belongs to the first glow after a birth. When the glow returns after dimming,
        // the flag is already cleared and the flash stays off.
        Switch(fxStoredGlowFlash, isGlowFlashDue);
        isGlowFlashDue = false;
    }
}

/*
 * Shows the charge as filled slots and as the level of the neon light. ShowGauge sets a state at
 * once, while AddGaugeFill puts the same change into a tween, slot by slot, with sound, sparks and
 * flash. One slot at most is partly filled; partialSlot and partialFill hold it, and
 * DrawPartialSlot turns them into a fill line in its material.
 */
using static Orbolo.BubbleConstants.BubbleRecycler;

namespace Orbolo;

// The slots, and the neon light that tells how many are full.
partial class BubbleRecyclerView
{
    /// <summary>The slot that is filled in part; -1 for none.</summary>
    int partialSlot = -1;
    float partialFill;

    int neonLevel;

    void ShowGauge(int units)
    {
        // If a slot took 2 units, 3 units would give one whole slot and a rest of 1, so slot 1 is
        // drawn half full. At full charge partialSlot becomes -1.
        var whole = Math.Clamp(units / ChargeUnitsPerSlot, 0, MaxCharge);
        var rest = units - whole * ChargeUnitsPerSlot;
        partialSlot = rest > 0 && whole < MaxCharge ? whole : -1;
        partialFill = rest / (float)ChargeUnitsPerSlot;
        for (var i = 0; i < MaxCharge; i++)
        {
            slots[i].Renderer.Material = RestMaterial(slots[i]);
            slots[i].Show(i < whole || i == partialSlot);
            slotLights[i].Show(false);
        }
        DrawPartialSlot();
    }

    void FillSlot(int slot, float part)
    {
        partialSlot = slot;
        partialFill = part;
        DrawPartialSlot();
    }

    /// <summary>The line of the filling lies in the world, so it has to follow the machine.</summary>
    void DrawPartialSlot()
    {
        if (partialSlot < 0 || SlotFill is not { } material || slots[partialSlot].Renderer.Live() is not { Sprite: { } sprite } renderer)
            return;
        var bottom = sprite.Area.Min.Y;
        var top = sprite.Area.Max.Y;
        var softness = tuning.slotFillSoftness;
        // At 0 the line lies on the lower edge, at 1 it lies one softness above the top. Without
        // that extra the soft edge would still fade the top of a full slot.
        var line = bottom + Math.Clamp(partialFill, 0, 1) * (top + softness - bottom);
        renderer.Material = material
            .Set(RevealY, renderer.transform.ToWorld(new(0, line, 0)).Y)
            .Set(RevealSoftness, softness * renderer.transform.WorldScale.Y);
    }

    void EndSlotFill(Layer slot)
    {
        // Puts the resting material back only if the slot still wears the fill material, so
        // another one set meanwhile is kept.
        if (slotFillMaterial is not null && slot.Renderer.Material == slotFillMaterial)
            slot.Renderer.Material = RestMaterial(slot);
    }

    /// <summary>The slot is full: sparks, the neon light and a flash.</summary>
    void FinishSlot(int slot, bool raisesNeon)
    {
        partialSlot = -1;
        EndSlotFill(slots[slot]);
        if (fxSlotFill != null)
        {
            var place = fxSlotFill.transform;
            var light = slotLights[slot].Place.LocalPosition;
            place.LocalPosition = new(light.X, light.Y, place.LocalPosition.Z);
            Restart(fxSlotFill);
        }
        if (raisesNeon)
            SetNeonLevel(slot + 1, isAnimated: true);
        // Shown with alpha 0, so that the tweens of AddFlash can raise it from there.
        slotLights[slot].Show(true, 0);
    }

    /// <summary>
    /// Brightens the slot's light for half of slotFlashDuration, fades it for the other half and
    /// then hides it.
    /// </summary>
    void AddFlash(Tween to, int slot, float at)
    {
        var light = slotLights[slot];
        var half = tuning.slotFlashDuration / 2;
        to.Insert(at, Tween.Value(0, 1, half, value => light.Alpha = value).Ease(Ease.Linear));
        to.Insert(at + half, Tween.Value(1, 0, half, value => light.Alpha = value).Ease(Ease.Linear));
        to.InsertCall(at + half * 2, () => light.Show(false));
    }

    /// <summary>Fills one slot after the other.</summary>
    void AddGaugeFill(Tween to, int before, int after, bool becameFull, float at)
    {
        // Starts at the slot that before has reached. With 2 units per slot, going from 1 to 4
        // fills slot 0 from 0.5 to 1 and then slot 1 from 0 to 1.
        for (var i = Math.Max(before / ChargeUnitsPerSlot, 0); i < MaxCharge && i * ChargeUnitsPerSlot < after; i++)
        {
            // The callbacks run after the loop has moved on, so they need a copy; i itself would
            // have changed by then.
            var slot = i;
            var from = PartOf(i, before);
            var until = PartOf(i, after);
            if (from >= until)
                continue;
            to.InsertCall(at, () =>
            {
                slots[slot].Show(true);
                FillSlot(slot, from);
                if (until >= 1)
                    PlayCharge(slot);
            });
            to.Insert(at, Tween.Value(from, until, tuning.slotFillDuration, part => FillSlot(slot, part)).Ease(tuning.slotFillEase));
            at += tuning.slotFillDuration;
            if (until < 1)
                continue;
            // When the last slot makes the machine full, the neon is left to OnBirthPowerOn, which
            // raises it together with its sound.
            to.InsertCall(at, () => FinishSlot(slot, raisesNeon: !(becameFull && slot == MaxCharge - 1)));
            AddFlash(to, slot, at);
            at += tuning.slotFlashDuration;
        }

        static float PartOf(int slot, int units) => Math.Clamp((units - slot * ChargeUnitsPerSlot) / (float)ChargeUnitsPerSlot, 0, 1);
    }

    static void PlayCharge(int slot) => SoundWrapper.Play(SfxCharge[slot]);

    void SetNeonLevel(int level, bool isAnimated)
    {
        // An equal level returns early, so a repeated call does not cut off a flash that is still
        // playing.
        if (level == neonLevel)
            return;
        // Only a rise flashes, and only the new level's tube: going from 1 to 3 plays index 2. A
        // fall or a change without animation stops them all.
        var flashing = isAnimated && level > neonLevel ? level - 1 : -1;
        neonLevel = level;
        for (var i = 0; i < neonFlashes.Count; i++)
        {
            if (i == flashing)
                neonFlashes[i].Play();
            else
                neonFlashes[i].Stop();
        }
        UpdateNeonLoop();
    }

    /// <summary>
    /// The lasting shine needs a full gauge and a lightning that is not equipped, and during a
    /// birth it waits for the beam. Callers run this again after changing the birth flags.
    /// </summary>
    void UpdateNeonLoop() =>
        Switch(fxNeonLevel3Loop, neonLevel >= MaxCharge && puzzle.Live()?.RecyclerState.IsEquipped != true
            && (!isBirthPlaying || isBirthBeamShown));
}

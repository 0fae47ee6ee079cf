/*
 * Holds the drawing tools that the shows share: layers, one-shot effects, the beam and the slot
 * gauge. Shows change a layer's Alpha and Brightness, and OnLateUpdate turns them into a colour
 * through Apply, so fading and dimming don't overwrite one another. Beam and slots can be cut at a
 * line by a reveal material; when the cut ends they go back to RestMaterial, which depends on
 * whether the machine is gray. The gauge keeps at most one partly filled slot, in partialSlot.
 */
namespace Orbolo;

partial class BubbleRecyclerView
{
    /// <summary>One of its pictures. While the machine can't be used, all are dim.</summary>
    internal sealed class Layer(SpriteView renderer)
    {
        Tint? last;

        internal SpriteView Renderer => renderer;

        internal float Alpha = 1, Brightness = 1;

        internal void Show(bool isShown, float alpha = 1)
        {
            // A hidden layer also has alpha 0, which FadeBeam relies on to tell that it must start
            // from nothing.
            Alpha = isShown ? alpha : 0;
            renderer.gameObject.SetActive(isShown);
        }

        internal void Apply(float dim)
        {
            var color = new Tint(Brightness, Brightness, Brightness, Alpha * dim);
            // Nearly equal colours aren't written again. The comparison is with the last colour
            // set here, not with what the renderer shows now.
            if (last is { } before && (before.AsVector() - color.AsVector()).LengthSquared() < 1e-10f)
                return;
            last = renderer.Color = color;
        }
    }

    /// <summary>An effect that plays once, and is switched off when nothing of it is left.</summary>
    internal sealed class OneShot(GameObject effect)
    {
        readonly List<Particles> particles = effect.AllInChildren<Particles>(includeInactive: true);
        /// <summary>
        /// Tells an effect that has finished from one whose particles haven't appeared yet; both
        /// have nothing alive.
        /// </summary>
        bool wasAlive;

        internal static OneShot? Of(GameObject? effect) => effect == null ? null : new(effect!);

        internal bool IsAlive => particles.Exists(static part => part.IsAlive);

        internal void Play()
        {
            wasAlive = false;
            Restart(effect);
        }

        internal void Stop()
        {
            wasAlive = false;
            effect.SetActive(false);
        }

        internal void TurnOffWhenDone()
        {
            if (!effect.ActiveSelf)
                wasAlive = false;
            else if (!effect.ActiveInHierarchy)
                Stop();
            else if (IsAlive)
                wasAlive = true;
            else if (wasAlive)
                Stop(); // one that hasn't begun yet is left alone
        }
    }

    static Material? revealMaterial, grayMaterial;
    /// <summary>
    /// Remembers a failed load, so that the material is looked for and reported once.
    /// </summary>
    static bool isRevealMissing;
    Material? beamRevealMaterial, slotFillMaterial;
    Tween beamReveal, beamFade;
    /// <summary>
    /// The slot that is being filled or stays partly filled, or -1 for none.
    /// </summary>
    int partialSlot = -1;
    float partialFill;
    bool isGray;

    /// <summary>Shows a picture only on one side of a line in the world.</summary>
    /// <param name="direction">1 for what is above it, -1 for what is below.</param>
    [NonTryCatchable]
    static Material? NewReveal(float direction)
    {
        if (revealMaterial is null && !isRevealMissing)
        {
            revealMaterial = Assets.Load<Material>("BubbleRecyclerBeamReveal");
            isRevealMissing = revealMaterial is null;
            if (isRevealMissing)
                DebugWrapper.LogError("BubbleRecyclerView :: the material \"BubbleRecyclerBeamReveal\" is missing.");
        }
        // Beam and slot each need a line of their own, so they get copies; null leaves the picture
        // uncut.
        return revealMaterial?.Copy().Set("_RevealDir", direction);
    }

    Material? RestMaterial => isGray ? grayMaterial : defaultMaterial;

    void SetGray(bool isOn)
    {
        if (isOn == isGray)
            return;
        if (isOn && (grayMaterial ??= Assets.Load<Material>("GrayscaleSprite")) is null)
        {
            DebugWrapper.LogError("BubbleRecyclerView :: the material \"GrayscaleSprite\" is missing.");
            return;
        }
        isGray = isOn;
        // This also takes the cutting material off a partly filled slot; DrawPartialSlot puts it
        // back later in the same late update.
        foreach (var layer in layers)
            layer.Renderer.Material = RestMaterial;
    }

    static void Restart(GameObject? effect)
    {
        // Switching it off first makes an effect that is already on begin anew.
        effect.Live()?.SetActive(false);
        effect.Live()?.SetActive(true);
    }

    void FadeBeam(bool isShown)
    {
        beamFade.Kill();
        // A beam that is still partly visible keeps its alpha, so a fade that turns round midway
        // doesn't jump.
        if (isShown && beam.Alpha <= 0)
            beam.Show(true, 0);
        if (isShown || beam.Renderer.gameObject.ActiveSelf)
            beamFade = Fade(beam, isShown ? 1 : 0, isShown ? tuning.beamFadeInDuration : tuning.beamFadeOutDuration).OnComplete(() => beam.Show(isShown));
    }

    /// <summary>
    /// Changes the number alone. The layer must have been shown before, and Apply brings the alpha
    /// to the screen.
    /// </summary>
    Tween Fade(Layer layer, float to, float seconds) => Tween.Value(() => layer.Alpha, to, seconds, alpha => layer.Alpha = alpha).LinkTo(this);

    /// <summary>The beam grows out of the machine.</summary>
    void RevealBeam(float seconds)
    {
        if ((beamRevealMaterial ??= NewReveal(1)) is not { } material)
            return;
        // The line runs from the port down to the beam's lower end. With beamRoot at Y 1, a half
        // height of 2 and a scale of 0.5, the end is 1 - 2 * 2 * 0.5 = -1.
        var (port, end) = (tuning.portPosition.Y, beamRoot.LocalPosition.Y - 2 * tuning.beamHalfHeight * beamRoot.LocalScale.Y);
        material.Set("_RevealSoftness", tuning.beamRevealSoftness * art.WorldScale.Y);
        // The material is reused, so its line is set before the beam wears it; otherwise the last
        // run's line would show.
        SetLine(port);
        beam.Renderer.Material = material;
        beamReveal = Tween.Value(port, end, Math.Max(seconds, 0), SetLine).Ease(tuning.beamRevealEase).LinkTo(this).OnComplete(EndBeamReveal);

        void SetLine(float y) => material.Set("_RevealY", art.ToWorld(new Vector3(0, y, 0)).Y);
    }

    void EndBeamReveal()
    {
        beamReveal.Kill();
        // The beam may have been given another material meanwhile, which then stays.
        if (beamRevealMaterial is not null && beam.Renderer.Material == beamRevealMaterial)
            beam.Renderer.Material = RestMaterial;
    }

    /// <summary>Full slots, and then perhaps one in part.</summary>
    void ShowGauge(int units)
    {
        const int perSlot = BubbleConstants.BubbleRecycler.ChargeUnitsPerSlot;
        // With 4 units per slot, 6 units give one whole slot and slot 1 at 0.5; 12 or more give
        // three whole slots and no partial one.
        var whole = Math.Clamp(units / perSlot, 0, Slots);
        var rest = units - whole * perSlot;
        partialSlot = rest > 0 && whole < Slots ? whole : -1;
        partialFill = rest / (float)perSlot;
        for (var i = 0; i < Slots; i++)
        {
            // Takes the cut off all slots first; DrawPartialSlot below puts it back on the one
            // that needs it.
            slots[i].Renderer.Material = RestMaterial;
            slots[i].Show(i < whole || i == partialSlot);
            slotLights[i].Show(false);
        }
        DrawPartialSlot();
    }

    void DrawPartialSlot()
    {
        if (partialSlot >= 0)
            FillSlot(partialSlot, partialFill);
    }

    void FillSlot(int index, float fill)
    {
        var slot = slots[index].Renderer;
        // The slots share this one material and its line, so no two can be partly filled at once.
        // Without the material the slot is shown whole.
        if (slot.Sprite is not { } sprite || (slotFillMaterial ??= NewReveal(-1)) is not { } material)
            return;
        slot.Material = material;
        var (bottom, top) = (sprite.Area.Min.Y, sprite.Area.Max.Y);
        // At fill 1 the line lies the softness above the sprite's top. With a bottom of -1, a top
        // of 1 and a softness of 0.2, half a fill puts it at 0.1 and a whole one at 1.2.
        material.Set("_RevealY", slot.transform.ToWorld(new Vector3(0, bottom + Math.Clamp(fill, 0, 1) * (top + tuning.slotFillSoftness - bottom), 0)).Y);
        material.Set("_RevealSoftness", tuning.slotFillSoftness * slot.transform.WorldScale.Y);
    }

    void EndSlotFill(int index)
    {
        if (slotFillMaterial is not null && slots[index].Renderer.Material == slotFillMaterial)
            slots[index].Renderer.Material = RestMaterial;
    }
}

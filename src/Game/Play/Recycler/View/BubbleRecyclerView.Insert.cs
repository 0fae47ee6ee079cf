/*
 * Builds the timelines that show charge coming into the machine, from a thrown bubble or as bare
 * gauge units. The public methods call StopAll and then put a new sequence in the shared timeline
 * field, so that order matters: a sequence made before StopAll would be killed by it. The Add
 * helpers insert at absolute seconds, and the second at which the bubble is inside is handed from
 * throw to suck to fill. Finish closes the sequence and either starts the birth or reports back.
 */
using static Orbolo.BubbleConstants.BubbleRecycler;

namespace Orbolo;

// A bubble is thrown below the machine, sucked up, and fills a slot.
partial class BubbleRecyclerView
{
    public void PlayInsert(BubbleHandler? sent, int chargeAfter, bool becameFull, Action? onDone)
    {
        StopAll();
        timeline = Tween.Sequence();
        var sucked = AddThrow(sent);
        AddSlotFill(chargeAfter, becameFull, sucked);
        timeline.OnComplete(() => Finish(becameFull, onDone));
    }

    public void PlayGaugeInsert(BubbleHandler? sent, int unitsBefore, int unitsAfter, bool becameFull, Action? onDone)
    {
        // StopAll leaves the picture as it was, so the gauge is redrawn at unitsBefore to give the
        // fill its starting point.
        StopAll();
        RedrawGauge(unitsBefore);
        timeline = Tween.Sequence();
        var sucked = AddThrow(sent);
        AddGaugeFill(timeline, unitsBefore, unitsAfter, becameFull, sucked);
        // AddSlotFill fades and hides the beam for a slot; it isn't used here, so both steps are
        // inserted by hand.
        AddBeamOff(sucked);
        timeline.InsertCall(sucked + tuning.beamFadeOutDuration, () => beam.Show(false));
        timeline.OnComplete(() => Finish(becameFull, onDone));
    }

    public void PlayGaugeCharge(int unitsBefore, int unitsAfter, bool becameFull, Action? onDone)
    {
        StopAll();
        RedrawGauge(unitsBefore);
        timeline = Tween.Sequence();
        AddGaugeFill(timeline, unitsBefore, unitsAfter, becameFull, at: 0);
        timeline.OnComplete(() => Finish(becameFull, onDone));
    }

    /// <summary>
    /// When the machine became full, onDone is handed to PlayBirth and not called here, so the
    /// caller goes on later.
    /// </summary>
    void Finish(bool becameFull, Action? onDone)
    {
        if (becameFull)
            PlayBirth(onDone);
        else
            onDone?.Invoke();
    }

    /// <summary>Answers when the bubble is inside.</summary>
    float AddThrow(BubbleHandler? sent)
    {
        // Without a bubble the beam still shines; the scale passed is never read then.
        if (sent == null)
            return AddSuck(null, default, 0);
        var place = sent.transform;
        var scale = sent.transform.LocalScale;
        var seconds = tuning.insertJumpDuration;
        timeline.Insert(0, Tween.Jump(place, art.ToWorld(orbRest), tuning.insertJumpPower, 1, seconds).Ease(tuning.insertJumpEase));
        timeline.Insert(0, Tween.Scale(place, scale * tuning.insertFlyScale, seconds).Ease(tuning.insertJumpEase));
        return AddSuck(sent, scale, seconds);
    }

    /// <param name="scale">What the bubble gets back in the end, for its next use.</param>
    /// <param name="arrival">When the bubble is below the machine.</param>
    /// <returns>When it is inside.</returns>
    float AddSuck(BubbleHandler? bubble, Vector3 scale, float arrival)
    {
        // The beam starts early enough to be bright on arrival: with an arrival at 0.5 and a
        // fade-in of 0.2 it starts at 0.3. With an arrival at 0.1 it can't start before 0, so it
        // is still brightening when the suck begins.
        var beamAt = bubble == null ? 0 : Math.Max(arrival - tuning.beamFadeInDuration, 0);
        timeline.InsertCall(beamAt, () =>
        {
            SoundWrapper.Play(SfxBeamOn);
            SoundWrapper.Play(SfxSuck);
            beam.Show(true, 0);
            beamFlash?.Play();
            Restart(fxInsert);
        });
        timeline.Insert(beamAt, Tween.Value(0, 1, tuning.beamFadeInDuration, value => beam.Alpha = value).Ease(Ease.Linear));
        if (bubble == null)
            return tuning.beamFadeInDuration;

        var inside = arrival + tuning.suckDuration;
        timeline.Insert(arrival, Tween.Move(bubble.transform, art.ToWorld(new(tuning.portPosition, orbRest.Z)), tuning.suckDuration)
            .Ease(tuning.suckEase));
        timeline.Insert(arrival, Tween.Scale(bubble.transform, 0, tuning.suckDuration).Ease(tuning.suckEase));
        timeline.InsertCall(inside, () =>
        {
            // This runs later than the check above, and the bubble may have been destroyed in
            // between.
            if (bubble == null)
                return;
            bubble.transform.LocalScale = scale;
            bubble.gameObject.SetActive(false);
        });
        return inside;
    }

    void AddBeamOff(float at) =>
        timeline.Insert(at, Tween.Value(1, 0, tuning.beamFadeOutDuration, value => beam.Alpha = value).Ease(Ease.Linear));

    void AddSlotFill(int chargeAfter, bool becameFull, float at)
    {
        // The charge counts from 1 and the slots from 0: charge 1 fills slot 0. Charge 0 also
        // gives slot 0, and a charge above MaxCharge gives the last slot.
        var slot = Math.Clamp(chargeAfter - 1, 0, MaxCharge - 1);
        timeline.InsertCall(at, () =>
        {
            slots[slot].Show(true);
            FillSlot(slot, 0);
            slotLights[slot].Show(true, 0);
            PlayCharge(slot);
        });
        timeline.Insert(at, Tween.Value(0, 1, tuning.slotFillDuration, part => FillSlot(slot, part)).Ease(tuning.slotFillEase));
        AddBeamOff(at);

        // The slot counts as full when the longer of fill and beam fade is over: at 1, with 0.3
        // and 0.2, that is 1.3. SecondsUntilNext adds up these same durations for gifts, so a
        // change of the order here must be made there too.
        var full = at + Math.Max(tuning.slotFillDuration, tuning.beamFadeOutDuration);
        timeline.InsertCall(full, () => FinishSlot(slot, raisesNeon: !becameFull));
        AddFlash(timeline, slot, full);
        timeline.InsertCall(full + tuning.slotFlashDuration, () => beam.Show(false));
    }
}

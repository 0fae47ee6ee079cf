/*
 * Plays the shows in which the machine takes in a bubble or bare charge and its slots fill up.
 * Such a show stops what runs, opens a new sequence in timeline and lets helpers lay their tweens
 * on it at given times; JumpIn and Suck answer the time at which the next part may begin. End then
 * either starts the lightning's birth or calls onDone. A gift's flight runs in giftFlight instead,
 * so it can overlap the previous gift's show. The slot being filled is shared with the frame code
 * through partialSlot and partialFill.
 */
using static Orbolo.BubbleConstants.BubbleRecycler;

namespace Orbolo;

// Bubbles go in, and the slots fill.
partial class BubbleRecyclerView
{
    Tween timeline, giftFlight;

    public void PrepareEntrance()
    {
        if (gameObject.ActiveSelf)
            body.LocalScale = Vector3.Zero;
    }

    public void PlayEntrance(Action? onDone)
    {
        // A hidden machine has no entrance to show, so a waiting caller is released at once.
        if (!gameObject.ActiveInHierarchy)
        {
            onDone?.Invoke();
            return;
        }
        // StopAll kills the tweens on body, so it has to run before the new scale tween is made.
        StopAll();
        body.LocalScale = Vector3.Zero;
        SoundWrapper.Play("bonusbubble_appear");
        Tween.Scale(body, 1, tuning.entranceDuration).Ease(tuning.entranceEase).LinkTo(this).OnComplete(() => onDone?.Invoke());
    }

    /// <summary>A bubble fills a whole slot.</summary>
    public void PlayInsert(BubbleHandler? inserted, int chargeAfter, bool becameFull, Action? onDone)
    {
        StopAll();
        var show = timeline = Tween.Sequence().LinkTo(this);
        var scale = ScaleOf(inserted);
        // JumpIn runs first, as an argument, and its answer is the moment at which Suck turns the
        // beam on. The scale was read before the jump changes it, because Suck gives it back at
        // the end.
        var at = Suck(show, inserted, scale, JumpIn(show, inserted, scale));
        FillWholeSlot(show, at, chargeAfter, becameFull);
        End(show, becameFull, onDone);
    }

    /// <summary>A bubble fills parts of slots.</summary>
    public void PlayGaugeInsert(BubbleHandler? inserted, int unitsBefore, int unitsAfter, bool becameFull, Action? onDone)
    {
        StopAll();
        var show = timeline = Tween.Sequence().LinkTo(this);
        var scale = ScaleOf(inserted);
        var beamAt = JumpIn(show, inserted, scale);
        // An earlier fill may have been cut short by StopAll, so the gauge is set to the charge
        // from which this fill starts.
        RedrawGauge(unitsBefore);
        var at = Suck(show, inserted, scale, beamAt);
        // FillGauge doesn't touch the beam, unlike FillWholeSlot, so it is faded out and hidden
        // here.
        show.Insert(at, Fade(beam, 0, tuning.beamFadeOutDuration)).InsertCall(at + tuning.beamFadeOutDuration, () => beam.Show(false));
        FillGauge(show, at, unitsBefore, unitsAfter, becameFull);
        End(show, becameFull, onDone);
    }

    /// <summary>A shot that pops bubbles charges it too.</summary>
    public void PlayGaugeCharge(int unitsBefore, int unitsAfter, bool becameFull, Action? onDone)
    {
        StopAll();
        RedrawGauge(unitsBefore);
        var show = timeline = Tween.Sequence().LinkTo(this);
        FillGauge(show, 0, unitsBefore, unitsAfter, becameFull);
        End(show, becameFull, onDone);
    }

    /// <summary>A bubble as a present. The next one may start before this one's slot is full.</summary>
    public void PlayGiftInsert(BubbleHandler? gift, int chargeAfter, bool becameFull, float arriveScale, Action? onReadyForNext, Action? onDone)
    {
        StopGift();
        // When this gift fills the machine, the next one must wait for the birth. Both callbacks
        // are joined, onReadyForNext first, and go through End; the early call in TakeGift then
        // finds null.
        if (becameFull)
            (onDone, onReadyForNext) = (onReadyForNext + onDone, null); // after the lightning's birth
        if (gift == null)
        {
            // Without a bubble there is no flight: beam and slot play at once, and the scale goes
            // unused.
            TakeGift(null, 1);
            return;
        }
        var (bubble, scale) = (gift.transform, ScaleOf(gift));
        Vector3 from = bubble.Position, to = art.ToWorld(orbRest);
        var bend = BendOf(from, to);
        // The position follows a quadratic curve from start to goal, pulled towards bend. Beam and
        // slot start from inside this flight, at GiftUfoLead, while the bubble is still on its
        // way.
        giftFlight = Tween.Sequence().LinkTo(this)
            .Insert(0, Tween.Value(0, 1, tuning.giftFlightDuration, t => bubble.Position = (1 - t) * (1 - t) * from + 2 * t * (1 - t) * bend + t * t * to).Ease(tuning.giftFlightEase))
            .Insert(0, Tween.Scale(bubble, arriveScale, tuning.giftFlightDuration).Ease(tuning.giftFlightEase))
            .InsertCall(GiftUfoLead, () => TakeGift(gift, scale));

        void TakeGift(BubbleHandler? taken, float scaleBefore)
        {
            // The previous gift's show may still be running. It is completed rather than killed,
            // so that its callbacks still run; StopAll afterwards clears what is left. StopAll
            // leaves giftFlight alone, which matters because this code is called from that flight.
            timeline.Complete();
            StopAll();
            var show = timeline = Tween.Sequence().LinkTo(this);
            var at = Suck(show, taken, scaleBefore, 0);
            FillWholeSlot(show, at, chargeAfter, becameFull);
            // The next gift needs GiftUfoLead before its own TakeGift, so it is let go that much
            // before this slot's flash ends. With a flash of 0.2, a fill of 0.3, a beam fade of
            // 0.1 and a lead of 0.4, left is 0.1: the next gift is taken at 0.5, just as the flash
            // ends. A negative rest becomes 0.
            var left = tuning.slotFlashDuration + Math.Max(tuning.slotFillDuration, tuning.beamFadeOutDuration) - GiftUfoLead;
            show.InsertCall(at + Math.Max(left, 0), () => onReadyForNext?.Invoke());
            End(show, becameFull, onDone);
        }
    }

    /// <summary>The flight swings out to the side on which the machine isn't.</summary>
    Vector3 BendOf(Vector3 from, Vector3 to)
    {
        var (middle, way) = ((from + to) / 2, new Vector2(to.X - from.X, to.Y - from.Y));
        // A vector at right angles to the way, twice the arc long, because a quadratic curve
        // passes its control point at half the distance: with an arc of 1 the control point lies 2
        // off the middle and the curve swings out by 1. Start and goal in the same place give no
        // side, which avoids a division by zero.
        var side = way.Length() < 0.00001f ? default : new Vector3(way.Y, -way.X, 0) / way.Length() * 2 * tuning.giftFlightArc;
        // A positive product means that side points towards the body, so the other side is taken.
        return Vector3.Dot(side, body.Position - middle) > 0 ? middle - side : middle + side;
    }

    void StopGift() => giftFlight.Kill();

    [NonTryCatchable]
    static float ScaleOf(BubbleHandler? bubble) => bubble == null ? 1 : bubble!.transform.LocalScale.X;

    /// <summary>Answers when the beam has to come on.</summary>
    float JumpIn(Tween show, BubbleHandler? bubble, float scale)
    {
        if (bubble == null)
            return 0;
        show.Insert(0, Tween.Jump(bubble, art.ToWorld(orbRest), tuning.insertJumpPower, 1, tuning.insertJumpDuration).Ease(tuning.insertJumpEase))
            .Insert(0, Tween.Scale(bubble, scale * tuning.insertFlyScale, tuning.insertJumpDuration).Ease(tuning.insertJumpEase));
        // The fade-in ends as the jump lands: a jump of 0.5 and a fade of 0.2 give 0.3. A fade
        // longer than the jump starts at 0.
        return Math.Max(tuning.insertJumpDuration - tuning.beamFadeInDuration, 0);
    }

    /// <summary>The beam comes on and pulls the bubble up. Answers when that is over.</summary>
    float Suck(Tween show, BubbleHandler? bubble, float scale, float beamAt)
    {
        show.InsertCall(beamAt, () =>
        {
            SoundWrapper.Play("BubbleRecycler/ufo_beam_on");
            SoundWrapper.Play("BubbleRecycler/ufo_suck");
            beam.Show(true, 0);
            beamOn?.Play();
            Restart(fxInsert);
        });
        show.Insert(beamAt, Fade(beam, 1, tuning.beamFadeInDuration));
        var at = beamAt + tuning.beamFadeInDuration;
        // Without a bubble the beam still comes on, and the slot can fill as soon as the fade-in
        // is over.
        if (bubble == null)
            return at;
        show.Insert(at, Tween.Move(bubble, art.ToWorld(new Vector3(tuning.portPosition, 0)), tuning.suckDuration).Ease(tuning.suckEase))
            .Insert(at, Tween.Scale(bubble, 0, tuning.suckDuration).Ease(tuning.suckEase));
        at += tuning.suckDuration;
        // The bubble was shrunk to 0, so it gets its old scale back as it is switched off; whoever
        // shows it again finds it in its usual size.
        show.InsertCall(at, () =>
        {
            bubble!.transform.LocalScale = new(scale);
            bubble.gameObject.SetActive(false);
        });
        return at;
    }

    void FillWholeSlot(Tween show, float at, int chargeAfter, bool becameFull)
    {
        // Charge 1 to 3 means slot 0 to 2; values outside are held to the first or last slot.
        var index = Math.Clamp(chargeAfter - 1, 0, Slots - 1);
        show.InsertCall(at, () => BeginSlot(index, 0, isWhole: true))
            .Insert(at, Tween.Value(0, 1, tuning.slotFillDuration, SetPartialFill).Ease(tuning.slotFillEase))
            .Insert(at, Fade(beam, 0, tuning.beamFadeOutDuration));
        // The slot is complete when both fill and beam fade are over, whichever takes longer.
        at += Math.Max(tuning.slotFillDuration, tuning.beamFadeOutDuration);
        show.InsertCall(at, () =>
        {
            CompleteSlot(index);
            if (!becameFull)
                SetNeonLevel(chargeAfter, isAnimated: true);
        });
        Flash(show, at, index);
        show.InsertCall(at + tuning.slotFlashDuration, () => beam.Show(false));
    }

    void FillGauge(Tween show, float at, int before, int after, bool becameFull)
    {
        // Slots are filled one after another, at moving on each time. With 4 units per slot, going
        // from 3 to 9 fills slot 0 from 0.75 to 1, slot 1 from 0 to 1 and slot 2 from 0 to 0.25.
        for (var i = Math.Max(before / ChargeUnitsPerSlot, 0); i < Slots && i * ChargeUnitsPerSlot < after; i++)
        {
            // The callbacks run later and share one i, which has moved on by then, so index keeps
            // this round's value.
            var (index, from, to) = (i, PartOf(before, i), PartOf(after, i));
            if (from >= to)
                continue;
            show.InsertCall(at, () => BeginSlot(index, from, to >= 1))
                .Insert(at, Tween.Value(from, to, tuning.slotFillDuration, SetPartialFill).Ease(tuning.slotFillEase));
            at += tuning.slotFillDuration;
            // A slot that stays partly filled gets no light, flash or neon step, and partialSlot
            // keeps pointing at it.
            if (to < 1)
                continue;
            show.InsertCall(at, () =>
            {
                CompleteSlot(index);
                if (!becameFull || index < Slots - 1)
                    SetNeonLevel(index + 1, isAnimated: true); // the last one is raised by the lightning's birth
            });
            Flash(show, at, index);
            at += tuning.slotFlashDuration;
        }

        static float PartOf(int units, int slot) => Math.Clamp((units - ChargeUnitsPerSlot * slot) / (float)ChargeUnitsPerSlot, 0, 1);
    }

    /// <summary>
    /// The charge sound belongs to slots that this fill completes, so a partial fill is silent.
    /// </summary>
    void BeginSlot(int index, float from, bool isWhole)
    {
        slots[index].Show(true);
        partialSlot = index;
        SetPartialFill(from);
        if (isWhole)
            SoundWrapper.Play(index switch { 0 => "BubbleRecycler/ufo_charge_1", 1 => "BubbleRecycler/ufo_charge_2", _ => "BubbleRecycler/ufo_charge_3" });
    }

    void SetPartialFill(float fill)
    {
        partialFill = fill;
        DrawPartialSlot();
    }

    void CompleteSlot(int index)
    {
        // With partialSlot still set, the next late update would put the cutting material back on
        // the full slot.
        partialSlot = -1;
        EndSlotFill(index);
        slotLights[index].Show(true, 0);
        // The effect moves to this slot's light but keeps its own Z, and so its depth.
        if (fxSlotFill != null)
            fxSlotFill!.transform.LocalPosition = slotLights[index].Renderer.transform.LocalPosition with { Z = fxSlotFill.transform.LocalPosition.Z };
        Restart(fxSlotFill);
    }

    void Flash(Tween show, float at, int index)
    {
        var (light, half) = (slotLights[index], tuning.slotFlashDuration / 2);
        show.Insert(at, Fade(light, 1, half)).Insert(at + half, Fade(light, 0, half)).InsertCall(at + 2 * half, () => light.Show(false));
    }

    /// <summary>
    /// When the machine is full, onDone is handed to the birth instead of being called here.
    /// </summary>
    void End(Tween show, bool becameFull, Action? onDone) => show.OnComplete(() =>
    {
        if (becameFull)
            PlayBirth(onDone);
        else
            onDone?.Invoke();
    });
}

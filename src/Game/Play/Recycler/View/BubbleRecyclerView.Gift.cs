namespace Orbolo;

// Bubbles that the player gets for the machine fly to it in a bow. The next one starts while this one still fills its slot.
partial class BubbleRecyclerView
{
    const float NoWay = 0.00001f;

    /// <summary>How long a gift flies before the machine's part begins.</summary>
    public float GiftUfoLead => Math.Max(tuning.giftFlightDuration - tuning.beamFadeInDuration, 0);

    public void PlayGiftInsert(BubbleHandler? gift, int chargeAfter, bool becameFull, float arriveScale,
        Action? onReadyForNext, Action? onDone)
    {
        giftFlight.Kill();
        if (becameFull)
            // Nothing may arrive during a birth.
            (onReadyForNext, onDone) = (null, onReadyForNext + onDone);

        var scale = gift == null ? Vector3.One : gift.transform.LocalScale;
        var lead = gift == null ? 0 : GiftUfoLead;
        giftFlight = Tween.Sequence();
        if (gift != null)
            AddFlight(gift.transform, arriveScale);
        giftFlight.InsertCall(lead, () => TakeGift(gift, scale, chargeAfter, becameFull, onDone));
        if (onReadyForNext is not null)
            giftFlight.InsertCall(lead + SecondsUntilNext(gift != null), onReadyForNext);
    }

    void AddFlight(Transform gift, float arriveScale)
    {
        var from = gift.Position;
        var to = art.ToWorld(orbRest);
        var bend = (from + to) / 2 + Sideways(from, to) * (2 * tuning.giftFlightArc);
        giftFlight.Insert(0, Tween.Value(0, 1, tuning.giftFlightDuration, part =>
        {
            if (gift != null)
                gift.Position = Vector3.Lerp(Vector3.Lerp(from, bend, part), Vector3.Lerp(bend, to, part), part);
        }).Ease(tuning.giftFlightEase));
        giftFlight.Insert(0, Tween.Scale(gift, arriveScale, tuning.giftFlightDuration).Ease(tuning.giftFlightEase));
    }

    /// <summary>Across the way, to the side on which the machine isn't.</summary>
    Vector3 Sideways(Vector3 from, Vector3 to)
    {
        var way = new Vector2(to.X - from.X, to.Y - from.Y);
        if (way.Length() < NoWay)
            return default;
        way = Vector2.Normalize(way);
        var side = new Vector3(way.Y, -way.X, 0);
        return Vector3.Dot(side, body.Position - (from + to) / 2) > 0 ? -side : side;
    }

    float SecondsUntilNext(bool hasBubble) =>
        tuning.beamFadeInDuration + (hasBubble ? tuning.suckDuration : 0)
        + Math.Max(tuning.slotFlashDuration + Math.Max(tuning.slotFillDuration, tuning.beamFadeOutDuration) - GiftUfoLead, 0);

    void TakeGift(BubbleHandler? gift, Vector3 scale, int chargeAfter, bool becameFull, Action? onDone)
    {
        timeline.Complete();
        StopAll();
        timeline = Tween.Sequence();
        AddSlotFill(chargeAfter, becameFull, AddSuck(gift, scale, tuning.beamFadeInDuration));
        timeline.OnComplete(() => Finish(becameFull, onDone));
    }
}

/*
 * Flies a fallen bubble to the gauge and charges the fire booster when it arrives. CoChargeBooster
 * moves the view, calls ChargeBomb and then gives the bubble back to its pool. ChargeBomb sets the
 * gauge from the drop count of the turn's score info, and at boosterDropCount it marks the fire
 * ball as present and tells the listeners.
 */
namespace Orbolo;

// Bubbles that fell charge the fire booster.
partial class PuzzleCtrl
{
    /// <summary>The view flies to the gauge.</summary>
    public IEnumerator CoChargeBooster(BubbleHandler bubble)
    {
        bubble.sprite.gameObject.SetActive(true);
        var view = bubble.transform;
        view.SetParent(dropBubbleContainer);
        view.Position -= 20 * Vector3.UnitZ;
        bubble.StartDropTailEffect();
        Tween.MoveLocalY(view, view.LocalPosition.Y + 1.2f, 0.3f).Ease(Ease.OutCubic);
        yield return YieldInstructionContainer.GetWaitForSeconds(0.1f);

        // Read after the short rise, so the path begins where the view is now.
        var start = view.Position;
        var gauge = fireComboProgress.transform.Position - 20 * Vector3.UnitZ;
        var duration = Rng.Range(0.4f, 0.8f);
        // The path bows away from x = 0: from x = 2 it passes 3 and 2.5 before it turns to the
        // gauge.
        Tween.Path(view, [new(1.5f * start.X, start.Y + 0.5f, start.Z), new(1.25f * start.X, start.Y - 1, start.Z), gauge],
            duration).Ease(Ease.InQuad);
        Tween.Scale(bubble.CenterTf, 0.6f, 0.4f);
        yield return Wait.Seconds(duration);

        ChargeBomb();
        // The colour is read before the bubble goes back to the pool, where its data may be
        // replaced.
        var color = GetDropTailColor(bubble.bubbleInfo);
        bubble.ReleaseDropTail();
        BubblePoolManager.Instance.Abandon(bubble);
        bubble.ResetCenterTfScale();
        if (CrashEffectManager.Instance.GetEffectHandler<DropTailArrivalHandler>("DropTailArrival", dropBubbleContainer)
            .Live() is { } arrival)
        {
            arrival.Initialize(color);
            arrival.Play(gauge);
        }
    }

    public static int GetDropTailColor(Data.Rizuzi bubble) => IsColorType(bubble.t, ignoreMirror: false)
        ? bubble.c
        : BubbleHandler.RandomColor;

    /// <summary>Fills the gauge up to what has fallen. A full one makes a fire ball.</summary>
    public ZelqResult ChargeBomb()
    {
        // While a fire ball is there, further arrivals change neither gauge nor counters.
        if (hasFireBubble)
            return ZelqResult.Success;

        var before = fireComboProgress.GetGauge();
        var after = fireComboProgress.SetGauge(boosterDropCount, scoreInfo.dropCount, null, true);
        // The first charge forces the hint and leaves the counter at 1, which keeps the threshold
        // check below from asking for it again in the same call.
        if (increaseBombGaugeCount++ == 0)
            fireComboProgress.ForceShowBombHintBubble();
        if (scoreInfo.dropCount < boosterDropCount)
        {
            // True only for the call that crosses the threshold, not for those that start above
            // it.
            if (before < HintBubbleStartGauge && after >= HintBubbleStartGauge && increaseBombGaugeCount != 1)
                fireComboProgress.TryShowBombHintBubble();
            return ZelqResult.Success;
        }

        hasFireBubble = true;
        bombChargeCount++;
        FireChargedRemainCount = Math.Max(remainCount, 0);
        if (state == GAMESTATE.PLAY)
            onBoosterFire?.Invoke(bombChargeCount);
        onItemReset?.Invoke();
        return fireComboProgress.HideHintBubble();
    }
}

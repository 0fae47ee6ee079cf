/*
 * Carries ready boosters from their start point onto chosen bubbles of the board. CreateBoosters
 * makes them, FlyBoosters runs one tween sequence for each and waits for them, and LandBoosters
 * tidies up afterwards. Within a sequence, Arrive hides the target on contact, and SwapIn later
 * gives the booster its place in the grid. The list of placed boosters links the steps: SwapIn's
 * callback fills it, and LandBoosters returns to the pool whatever isn't in it.
 */
namespace Orbolo;

// How ready boosters come onto the board.
partial class PuzzleCtrl
{
    /// <summary>Added to the drawing order, so that they fly above the board.</summary>
    const int FlyingOrder = 10;

    [NonTryCatchable]
    ZelqResult ShineForBoosters(bool isBoth)
    {
        SoundWrapper.Play("bonusbubble_appear");
        var shine = PoolWrapper.GetItem<Shine>("Shine", transform);
        return shine.HasError() ? ZelqResult.Failure : shine.Data.Play(ReadyBoosterStartPos, isBoth ? 4 : 3, 0.5f, 0.35f, true);
    }

    [NonTryCatchable]
    List<BubbleHandler> CreateBoosters(bool isMagicBomb, bool isWaterBalloon)
    {
        // Either kind alone stands in one row at the start point; both together need the shifted
        // rows.
        var isBoth = isMagicBomb && isWaterBalloon;
        var boosters = new List<BubbleHandler>();
        if (isMagicBomb)
            boosters.AddRange(CreateReadyBoosterBubbles(BubbleType.MagicBomb, isBoth));
        if (isWaterBalloon)
            boosters.AddRange(CreateReadyBoosterBubbles(BubbleType.WaterBalloon, isBoth));
        return boosters;
    }

    /// <param name="isPosChange">Two pairs stand one above the other.</param>
    [FailureValue(Neutral.Empty)]
    List<BubbleHandler> CreateReadyBoosterBubbles(BubbleType type, bool isPosChange)
    {
        // From a start at (0, -2), bombs stand at x 0.3 and -0.7 with y -1.4, and balloons at x
        // 0.7 and -0.3 with y -2.6.
        var shift = !isPosChange ? default : type == BubbleType.MagicBomb ? new Vector3(-0.2f, 0.6f, 0) : new Vector3(0.2f, -0.6f, 0);
        var pair = new List<BubbleHandler>();
        foreach (var side in new[] { 0.5f, -0.5f })
        {
            // A booster that the pool can't give is left out. The pair is then short, and the
            // count in IsReadyBoosterPlacementComplete fails.
            if (BubblePoolManager.Instance.GetItem(effectContainer).Live() is not { } booster)
                continue;
            booster.Name = "bubble";
            booster.SetData(new() { t = (int)type }, BubbleState.Stay, isSuper: false, isShooter: false);
            booster.transform.Position = ReadyBoosterStartPos + shift + new Vector3(side, 0, 0);
            // Invisible at first; the flight's first tween makes it grow.
            booster.transform.LocalScale = Vector3.Zero;
            pair.Add(booster);
        }
        return pair;
    }

    /// <summary>Lets them fly all at once. The first tap doubles their speed.</summary>
    [NonTryCatchable]
    async Task FlyBoosters(List<BubbleHandler> flying, List<BubbleHandler> targets, List<BubbleHandler> placed)
    {
        // Boosters and targets are paired by index, so unequal lists stop here, before any tween
        // is built.
        if (flying.Count < targets.Count || targets.Count < flying.Count)
            throw new InvalidOperationException($"{flying.Count} boosters for {targets.Count} places");
        // The watcher for taps ends with Alive or, through the Cancel below, with the flight,
        // whichever comes first.
        using var flight = CancellationTokenSource.CreateLinkedTokenSource(Alive);
        var sequences = new List<Tween>();
        for (var i = 0; i < flying.Count; i++)
        {
            var booster = flying[i];
            Extensions.ApplyRelativeOrder(booster.gameObject, FlyingOrder);
            sequences.Add(MoveBoosterSequence(booster, targets[i], () => placed.Add(booster)));
        }
        WaitForTouchAsync(flight.Token, sequences).Forget();
        // One after another: a task for all of them would end on another thread, some frames later.
        foreach (var landing in sequences.ConvertAll(sequence => sequence.Await(flight.Token)))
            await landing;
        // Without a tap the watcher would still be waiting, frame after frame, for a flight that
        // is over.
        flight.Cancel();
    }

    [NonTryCatchable]
    Tween MoveBoosterSequence(BubbleHandler readyBooster, BubbleHandler targetBubble, Action onPlaced)
    {
        // Remembered now, so that the callbacks of an attempt that has been given up change
        // nothing on the board. With the set durations a booster grows until 0.5 s, flies from 1
        // to 1.5, calls Arrive, bounces until 1.8 and then calls SwapIn.
        var version = readyBoosterAttemptVersion;
        return Tween.Sequence()
            .Insert(0, Tween.Scale(readyBooster, 1.3f, ScaleAnimationSpeed).Ease(Ease.OutBack))
            .Insert(1, Tween.Move(readyBooster, targetBubble.transform.Position, MoveAnimationSpeed).Ease(Ease.InQuart))
            .Insert(1, Tween.Scale(readyBooster, 1, MoveAnimationSpeed))
            .InsertCall(1 + MoveAnimationSpeed, () => { if (version == readyBoosterAttemptVersion) Arrive(readyBooster, targetBubble); })
            .Insert(1 + MoveAnimationSpeed, Tween.PunchScale(readyBooster, -0.2f, BounceAnimationSpeed))
            .OnComplete(() => { if (version == readyBoosterAttemptVersion) SwapIn(readyBooster, targetBubble, onPlaced); });
    }

    ZelqResult Arrive(BubbleHandler booster, BubbleHandler target)
    {
        // Just hidden: the grid keeps the target until SwapIn, while the booster bounces in its
        // place.
        target.gameObject.SetActive(false);
        PlayOn(booster, "ShineEffect", 0.5f);
        HapticHelper.TryPlayHaptic(HapticType.Light);
        return ZelqResult.Success;
    }

    ZelqResult SwapIn(BubbleHandler booster, BubbleHandler target, Action onPlaced)
    {
        target.gameObject.SetActive(true);
        // Read before the exchange, which may change the target; the check for the icon then uses
        // the booster's transform.
        var hadToken = target.HasSeasonalIcon;
        if (grid.SetReadyBoosterBubble(booster, target).HasError())
            return ZelqResult.Failure;
        // Comes after the grid has accepted the booster. One that it refused stays unlisted and
        // goes back to the pool.
        onPlaced();
        return hadToken ? CheckToGetSeasonlIcon(booster.transform) : ZelqResult.Success;
    }

    /// <summary>An effect of two seconds at a bubble's centre.</summary>
    static void PlayOn(BubbleHandler bubble, string effectName, float scale)
    {
        var effect = PoolWrapper.GetItem<CommonEffectHandler>(effectName, bubble.CenterTf);
        // An effect that can't be had is skipped, and the placement goes on without it.
        if (effect.HasError())
            return;
        effect.Data.transform.LocalPosition = Vector3.Zero;
        effect.Data.transform.LocalScale = new(scale);
        effect.Data.PlayAndAbandon(2);
    }

    /// <summary>Back to the board's order. Who found no place goes back to the pool.</summary>
    void LandBoosters(List<BubbleHandler> flying, List<BubbleHandler> placed)
    {
        foreach (var booster in flying)
        {
            if (booster == null)
                continue;
            // Takes off what FlyBoosters added. The change is relative, so the order the booster
            // had before comes back.
            Extensions.ApplyRelativeOrder(booster.gameObject, -FlyingOrder);
            if (!placed.Contains(booster))
                BubblePoolManager.Instance.Abandon(booster);
        }
    }

    async Task<ZelqResult> WaitForTouchAsync(CancellationToken alive, List<Tween> sequences)
    {
        // A mouse press or a finger counts, but outside the content area it is passed over and the
        // wait goes on.
        while (!Pointer.Down && Pointer.Fingers.Count == 0
            || !ScreenContentArea.ContainsScreenPoint(Pointer.Position.X, Pointer.Position.Y))
            await Wait.NextFrame(alive);
        foreach (var sequence in sequences)
            _ = sequence.Speed(2);
        return ZelqResult.Success;
    }
}

/*
 * Breaks a capsule and sends its spark to a random ordinary bubble. MatchCapsule takes the capsule
 * off the grid and starts CoFlyCapsuleSpark, which shows the spark, waits until the match and wing
 * pumps are done and only then asks FindCapsuleTarget for a bubble. The choice is kept in
 * reservedCapsuleTargets, so that sparks in flight don't share a target. On landing the target is
 * checked once more before ApplySparkEffect changes the board.
 */
namespace Orbolo;

// A capsule frees a spark, which flies to another bubble and settles over it.
partial class PuzzleCtrl
{
    static readonly Vector3 sparkStart = new(0, 0, -2);

    public ZelqResult MatchCapsule(BubbleHandler capsule)
    {
        // Taken first, because the spark has to start here after the capsule has left the board.
        var start = capsule.transform.Position;
        DestroyCapsuleBubble(capsule);
        StartRoutine(CoForgetCapsule(capsule));
        StartChange(CoFlyCapsuleSpark(start));
        return ZelqResult.Success;
    }

    /// <summary>It leaves the board before it has broken, since the drop phase doesn't wait for that.</summary>
    public ZelqResult DestroyCapsuleBubble(BubbleHandler capsule)
    {
        grid.Destroy(CellOf(capsule));
        StartRoutine(capsule.CoAnimationCapsule(capsule.effectTime, effectContainer, ScoreCover));
        return ZelqResult.Success;
    }

    /// <summary>
    /// For 0.1 seconds more the capsule still counts as matched for code that reads matchBubbles.
    /// </summary>
    IEnumerator CoForgetCapsule(BubbleHandler capsule)
    {
        yield return YieldInstructionContainer.GetWaitForSeconds(0.1f);
        scoreInfo.matchBubbles.Remove(capsule);
    }

    /// <summary>The target is chosen on the board that the match leaves, and not while bubbles fly over it.</summary>
    IEnumerator CoFlyCapsuleSpark(Vector3 start)
    {
        var creation = AnimateCapsuleSparkCreationAsync(start);
        yield return creation;
        // Without a spark from the pool there is no flight, and the board stays as it is.
        if (creation.Result.Live() is not { } spark)
            yield break;
        // Looks again on each frame, since a target chosen earlier could still be popped or cut
        // loose.
        while (Pump == matchPump || Pump == wingPump)
            yield return null;
        if (FindCapsuleTarget().Live() is not { } target)
        {
            // No bubble qualifies, so the spark goes back to the pool unused.
            PoolWrapper.Abandon(spark);
            yield break;
        }
        AnimateCapsuleSparkToTarget(spark, target, null);
        // Longer than the flight of 0.4 seconds, so this routine ends after the landing.
        yield return Wait.Seconds(0.5f); // until it has settled
    }

    public async Task<GameObject?> AnimateCapsuleSparkCreationAsync(Vector3 startPosition)
    {
        var taken = PoolWrapper.GetItem("CapsuleSpark", effectContainer);
        if (taken.HasError())
            return null;
        SoundWrapper.Play("bubble_spark");
        var spark = taken.Data.transform;
        spark.Position = startPosition + sparkStart;
        spark.LocalScale = new(0.3f);
        await Tween.Sequence().LinkTo(spark)
            .Append(Tween.Scale(spark, 1.2f, 0.4f).Ease(Ease.OutBack, 3))
            .Join(Tween.MoveLocalY(spark, 0.5f, 0.4f).Relative().Ease(Ease.OutBack, 2))
            .Await(Alive);
        return spark.gameObject;
    }

    /// <summary>No two sparks of a turn get the same one.</summary>
    public BubbleHandler? FindCapsuleTarget()
    {
        // Bubbles with no hold are about to fall and would take the spark along.
        var falling = GetUnlinkBubbles();
        var candidates = FindCapsuleTargets(isInScreen: true, falling);
        // Bubbles off screen are considered only when none on screen qualifies.
        if (candidates.Count == 0)
            candidates = FindCapsuleTargets(isInScreen: false, falling);
        if (candidates.Count == 0)
            return null;
        var target = candidates[Rng.Range(0, candidates.Count)];
        reservedCapsuleTargets.Add(target);
        return target;
    }

    /// <summary>
    /// A target is an ordinary bubble that has no cover, isn't a duo, isn't reserved and is neither
    /// falling nor matched.
    /// </summary>
    [NonTryCatchable]
    List<BubbleHandler> FindCapsuleTargets(bool isInScreen, List<BubbleHandler> falling) =>
        grid.GetBubbles(isInScreen, BubbleType.Normal).FindAll(bubble =>
        grid.GetCover(CellOf(bubble)) == null && !IsDuoBubble(bubble.bubbleInfo)
        && !reservedCapsuleTargets.Contains(bubble) && !falling.Contains(bubble) && !scoreInfo.matchBubbles.Contains(bubble));

    public ZelqResult AnimateCapsuleSparkToTarget(GameObject spark, BubbleHandler target, Action? onComplete)
    {
        // As a child of the target the spark follows it if the board moves, and the local goal
        // stays right.
        spark.transform.SetParent(target.transform);
        Tween.Sequence().LinkTo(spark)
            .Append(Tween.MoveLocal(spark, -Vector3.UnitZ, 0.4f).Ease(Ease.InOutSine))
            .Join(Tween.Sequence().Append(Tween.Scale(spark, 1.6f, 0.2f).Ease(Ease.OutQuad))
                .Append(Tween.Scale(spark, 1.2f, 0.2f).Ease(Ease.InQuad)))
            .OnComplete(() =>
            {
                // The callback runs and the spark returns to the pool even when the landing then
                // comes to nothing.
                onComplete?.Invoke();
                PoolWrapper.Abandon(spark);
                // A spark of the turn before may have settled there first.
                if (!ReferenceEquals(grid.Get(CellOf(target)), target) || grid.GetCover(CellOf(target)) != null)
                    return;
                ApplySparkEffect(target);
                HapticHelper.TryPlayHaptic(HapticType.Light);
            });
        return ZelqResult.Success;
    }

    public void ApplySparkEffect(BubbleHandler target)
    {
        target.AnimationCapsuleToSpark(effectContainer);
        // A copy, so nothing done to this list can alter the colours of the level.
        List<int> colors = [.. currentLevel.boardCondition.color];
        grid.Create(new((int)BubbleType.Spark, target.bubbleInfo.x, target.bubbleInfo.y, 2), colors, colors, null,
            isReadyRandBubble: false);
    }
}

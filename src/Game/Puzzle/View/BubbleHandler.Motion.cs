/*
 * Answers the calls made on a bubble with only the effects that the game's course depends on.
 * Plain methods return success and leave the bubble as it is, and most change routines end at
 * once. Those that matter to the rules still act: flights and jumps settle position and state,
 * pops and falls hand the bubble back through returnPoint, and a few calls switch values in
 * bubbleInfo. Pop routines lead to Later, which waits and then returns the bubble with matchScore
 * or 0. As the routines are iterators, none of this happens until they are run.
 */
namespace Orbolo;

// Everything that a bubble can be asked to show. Each call answers at once until its animation is here.
partial class BubbleHandler
{
    /// <summary>
    /// These calls have nothing to do and can't fail, so a caller that checks the result simply
    /// goes on, in whatever order it makes them.
    /// </summary>
    public ZelqResult Initialize() => ZelqResult.Success;
    public ZelqResult RegisterEventHandler() => ZelqResult.Success;
    public ZelqResult UnregisterEventHandler() => ZelqResult.Success;
    public ZelqResult InitBubble() => ZelqResult.Success;
    public ZelqResult Release() => ZelqResult.Success;
    public ZelqResult SetShake(bool active) => ZelqResult.Success;
    public ZelqResult ResetCenterTfScale() => ZelqResult.Success;
    public ZelqResult InitSeasonIconObj() => ZelqResult.Success;
    public ZelqResult AddSeasonalIcon() => ZelqResult.Success;
    public ZelqResult UpdateShooterGuideState(bool aiming, Vector3 direction) => ZelqResult.Success;
    public ZelqResult ReleaseShooterGuide() => ZelqResult.Success;

    // Flight and tails
    public IEnumerator CoFly(Vector3[] path, BubbleHandler? cover)
    {
        // The place comes from the record and not from the last point of the path, so x and y must
        // already name the new cell when the routine runs.
        transform.LocalPosition = Coordinate.PuzzleToWorld(bubbleInfo.x, bubbleInfo.y);
        // A bubble left in another state would still count as moving, so both it and its cover are
        // set to Stay, even though no time passes.
        state = BubbleState.Stay;
        if (cover != null) cover!.state = BubbleState.Stay;
        yield break;
    }
    public ZelqResult FlyStart() => ZelqResult.Success;
    public ZelqResult FlyEnd() => ZelqResult.Success;
    /// <summary>
    /// Settles the jump one frame later. The order counts: the bubble takes the target's position
    /// first, is at rest when endCallback runs, and only then do the target and its cover go back
    /// to the pool.
    /// </summary>
    public async Task<ZelqResult> JumpToAsync(BubbleHandler target, BubbleHandler? targetCover, float duration, Action? endCallback)
    {
        // The task is still pending when the caller gets it, so endCallback never runs inside the
        // call itself.
        await Wait.NextFrame();
        // Read before the target is abandoned, while its transform still stands at the cell.
        transform.Position = target.transform.Position;
        state = BubbleState.Stay;
        endCallback?.Invoke();
        // A bubble may be its own target; giving it back then would pool the very bubble that has
        // just landed. The cover is abandoned in either case.
        if (target != this) BubblePoolManager.Instance.Abandon(target);
        BubblePoolManager.Instance.Abandon(targetCover);
        return ZelqResult.Success;
    }
    /// <summary>
    /// Ends at its first step, so a caller that waits for it isn't held up, and the cover isn't
    /// moved.
    /// </summary>
    public IEnumerator CoMoveWith(BubbleHandler target) { yield break; }
    public ZelqResult StartTail(BubbleType type) => ZelqResult.Success;
    /// <summary>
    /// Looks at the field itself. StartTail and StopTail leave that field alone, so calling them
    /// doesn't change the answer.
    /// </summary>
    public bool HasTail() => tailParticle != null;
    public ZelqResult StopTail() => ZelqResult.Success;
    public ZelqResult PlaySmoke() => ZelqResult.Success;
    public ZelqResult StartDropTailEffect() => ZelqResult.Success;
    public ZelqResult ReleaseDropTail() => ZelqResult.Success;

    // Fairies, covers and changes
    public ZelqResult SetNewChild() => ZelqResult.Success;
    /// <summary>
    /// Agrees with GetFairy, which returns null: a loop over the count runs zero times and doesn't
    /// touch the array.
    /// </summary>
    public int GetFairyCount() => 0;
    public ZelqResult DestroyFairyChild(int index) => ZelqResult.Success;
    public ZelqResult DestroyFairy() => ZelqResult.Success;
    /// <summary>
    /// Null stands for no fairies at all, so callers have to check the array as well as its
    /// entries.
    /// </summary>
    public FairyPlayHandler?[]? GetFairy() => null;
    /// <summary>
    /// A duration of 0 lets a caller that waits for the flight go on without delay. The list of hit
    /// bubbles isn't changed.
    /// </summary>
    public float PlayFairyAndGetDuration(List<BubbleHandler> hitBubbles, float offset) => 0;
    public ZelqResult SetThunder() => ZelqResult.Success;
    public ZelqResult PlayAnimator(string stateName) => ZelqResult.Success;
    /// <summary>
    /// Callers must be ready for null and can't take an animator for granted, even on a bubble that
    /// is shown.
    /// </summary>
    public Animator? GetAnimator() => null;
    public IEnumerator CoChangeMetalBubble(bool withAnimation)
    {
        // Switches the kind in the record, with or without animation: ShutterOpen becomes
        // ShutterClose, and any other kind becomes ShutterOpen. Running the routine twice on a
        // shutter brings back the first kind.
        bubbleInfo.t = (int)(bubbleInfo.t == (int)BubbleType.ShutterOpen ? BubbleType.ShutterClose : BubbleType.ShutterOpen);
        yield break;
    }
    /// <summary>
    /// The record keeps its direction, as the routine ends without a change or a wait for the
    /// offset. The same holds for the other change routines below that consist of a bare yield
    /// break.
    /// </summary>
    public IEnumerator CoChangeArrowBubble(float offset) { yield break; }
    public ZelqResult SetArrowDirection() => ZelqResult.Success;
    public float GetArrowDirection() => 0;
    public IEnumerator CoChangePlusMinusBubble(float offset) { yield break; }
    public IEnumerator CoChangeBonusMoveBubble(float offset) { yield break; }
    public IEnumerator CoChangePaintBubble(float offset, List<int> colors, Transform effectContainer) { yield break; }
    public IEnumerator CoChangeSpikeBubble(float offset) { yield break; }
    public IEnumerator CoChangeGhostBubble(float offset) { yield break; }
    public IEnumerator CoChangeLavaBubble(int down, bool fade) { yield break; }
    public IEnumerator CoChangeColorPinWheelBubble(Transform effectContainer, float offset, int color) { yield break; }
    /// <summary>
    /// The colour isn't written to bubbleInfo here, so a caller that needs the new colour in the
    /// record has to set it there.
    /// </summary>
    public ZelqResult ChangeMorphBubble(float offset, int color) => ZelqResult.Success;
    public ZelqResult ChangeWaterballoonBubble(int color, Transform effectContainer) => ZelqResult.Success;
    public ZelqResult ChangeColorSplash(Transform effectContainer) => ZelqResult.Success;
    public ZelqResult PrepareButterflyForReveal() => ZelqResult.Success;
    /// <summary>
    /// Ends without waiting for the delay, so a caller that runs several reveals in a row passes
    /// through them at once.
    /// </summary>
    public IEnumerator RevealButterfly(float delay) { yield break; }
    public ZelqResult OnCoverStateChanged(bool hasCover) => ZelqResult.Success;
    public ZelqResult ReleaseCsbFairyHandler() => ZelqResult.Success;
    public ZelqResult ChangeColorSparkBallCount(int count) => ZelqResult.Success;
    public ZelqResult ChangeMirror(Data.Rizuzi? record) => ZelqResult.Success;
    public ZelqResult PlayAnimation(string clipName, bool isFairyAnim) => ZelqResult.Success;

    // Pops: each gives itself and its score back
    public IEnumerator CoAnimationMatch(AnimationMatchParams matchParams)
    {
        // The wait comes before anything else, so bubbles given growing offsets return one after
        // another.
        yield return Wait.Seconds(matchParams.OffsetTime);
        // The bubble is returned even when it doesn't count; only its score drops to 0. IsHitBeam
        // goes through unchanged, which is why this can't use Later, whose returnPoint takes just
        // two arguments.
        matchParams.ReturnPoint?.Invoke(this, matchParams.IsScore ? matchScore : 0, matchParams.IsHitBeam);
    }
    public IEnumerator CoAnimationSpecialMatch(float offsetTime, Cell point, bool isScore, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint, Func<BoardShaker.ShakeType, bool>? shakeBoard) => Later(offsetTime, isScore, returnPoint);
    public IEnumerator CoAnimationCoverMatch(float offsetTime, bool isScore, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, isScore, returnPoint);
    /// <summary>
    /// The answer is no for any hit, and the colour in the record stays, so a bubble of two colours
    /// is treated like one that goes away.
    /// </summary>
    public bool IsDuoMatch(BubbleType hitType, int matchColor) => false;
    public bool IsShakeBoardHeavyType(int bubbleType) => false;

    /// <summary>
    /// Like the pops below, this only builds the routine. The bubble isn't returned and nothing is
    /// scored until the caller runs it.
    /// </summary>
    public IEnumerator CoAnimationCloud(float offsetTime, Cell point, int soundIndex, bool isScore, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, isScore, returnPoint);
    public IEnumerator CoAnimationWood(float offsetTime, Cell point, int soundIndex, bool isScore, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, isScore, returnPoint);
    public IEnumerator CoAnimationLuckyPouch(float offsetTime, Cell point, int soundIndex, bool isScore, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, isScore, returnPoint);
    public IEnumerator CoAnimationBalloon(float offsetTime, Cell point, int soundIndex, bool isScore, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, isScore, returnPoint);
    /// <summary>
    /// There is no isScore to ask, so a capsule counts with its full matchScore.
    /// </summary>
    public IEnumerator CoAnimationCapsule(float offsetTime, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, true, returnPoint);
    public IEnumerator CoAnimationBulb(float offsetTime, Cell point, int soundIndex, bool isScore, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, isScore, returnPoint);
    public IEnumerator CoAnimationBonusMove(float offsetTime, Cell point, int soundIndex, bool isScore, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, isScore, returnPoint);
    public IEnumerator CoAnimationChain(float offsetTime, Cell point, int soundIndex, bool isScore, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, isScore, returnPoint);
    /// <summary>
    /// Leaves and spider webs pass false: they come back after the offset like the others, but with
    /// a score of 0.
    /// </summary>
    public IEnumerator CoAnimationLeaves(float offsetTime, int soundIndex, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, false, returnPoint);
    public IEnumerator CoAnimationSpiderWeb(float offsetTime, int soundIndex, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, false, returnPoint);
    /// <summary>
    /// Counts in full, since the caller has no way to say otherwise; mud does the same.
    /// </summary>
    public IEnumerator CoAnimationMysteryHat(float offsetTime, int soundIndex, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, true, returnPoint);
    public IEnumerator CoAnimationOrb(float offsetTime, int soundIndex, bool isScore, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, isScore, returnPoint);
    public IEnumerator CoAnimationFireball(float offsetTime, int soundIndex, bool isScore, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, isScore, returnPoint);
    public IEnumerator CoAnimationColorPinWheel(Cell point, float offsetTime, int soundIndex, bool isScore, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, isScore, returnPoint);
    public IEnumerator CoAnimationMud(float offsetTime, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, true, returnPoint);
    public IEnumerator CoAnimationSparkBall(float offsetTime, int soundIndex, bool isScore, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, isScore, returnPoint);
    public IEnumerator CoAnimationWaterBalloon(float offsetTime, Cell point, bool isScore, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint) => Later(offsetTime, isScore, returnPoint);

    /// <summary>
    /// The shared end of the pops. It waits for the offset, then hands over the bubble exactly
    /// once. With a matchScore of 30, for example, returnPoint gets 30 if isScore is true and 0 if
    /// not; with no returnPoint the wait still happens and the score goes nowhere.
    /// </summary>
    IEnumerator Later(float offsetTime, bool isScore, Func<BubbleHandler, int, ZelqResult>? returnPoint)
    {
        yield return Wait.Seconds(offsetTime);
        returnPoint?.Invoke(this, isScore ? matchScore : 0);
    }

    /// <summary>
    /// The crash calls down to the rubber duck's leave the record and the bubble's objects
    /// untouched, so they can be called in any state.
    /// </summary>
    public ZelqResult AnimationIceCrash(Transform effectContainer) => ZelqResult.Success;
    public ZelqResult AnimationCapsuleCrash(Transform effectContainer) => ZelqResult.Success;
    public ZelqResult AnimationCapsuleToSpark(Transform effectContainer) => ZelqResult.Success;
    public ZelqResult AnimationWoodCrash(Transform effectContainer) => ZelqResult.Success;
    public ZelqResult AnimationLuckyPouchCrash(Transform effectContainer) => ZelqResult.Success;
    public ZelqResult AnimationBalloonCrash(Transform effectContainer) => ZelqResult.Success;
    public ZelqResult AnimationBulbCrash(Transform effectContainer, int life) => ZelqResult.Success;
    public ZelqResult AnimationLavaCrash(Transform effectContainer) => ZelqResult.Success;
    public ZelqResult AnimationIron(Transform effectContainer) => ZelqResult.Success;
    public ZelqResult AnimationJarCrash() => ZelqResult.Success;
    public ZelqResult AnimationRubberDuckCrash() => ZelqResult.Success;
    public ZelqResult AnimationRubberDuck()
    {
        // The one animation call in this group that changes the record. It flips c between two
        // values: 0 becomes 1, and 1 or any other value becomes 0.
        bubbleInfo.c = bubbleInfo.c != 0 ? 0 : 1;
        return ZelqResult.Success;
    }
    public ZelqResult AnimationFireball(Transform effectContainer) => ZelqResult.Success;
    public ZelqResult AnimationColorPinWheel(Transform effectContainer) => ZelqResult.Success;
    public ZelqResult AnimationSparkball(Transform effectContainer) => ZelqResult.Success;

    // Falls, the clear bonus, appearing and fading
    public IEnumerator CoAnimationDrop(BubbleHandler? cover, float offsetTime, Vector3 destPos, float distance, Func<BubbleHandler, ZelqResult>? returnPoint)
    {
        // Both bubbles wait for the one offset, so a cover falls together with what it covers.
        yield return Wait.Seconds(offsetTime);
        // The cover is handed back before the bubble under it, each in a call of its own. This
        // returnPoint takes no score.
        if (cover != null) returnPoint?.Invoke(cover!);
        returnPoint?.Invoke(this);
    }
    /// <summary>
    /// Has no returnPoint, so the caller keeps the bubble and must deal with it when the routine
    /// ends.
    /// </summary>
    public IEnumerator CoAnimationDropOnly(float dropPositionY, float distance) { yield break; }
    public IEnumerator CoClearAnimation(int soundIndex, int clearIndex, Transform effectContainer, Func<BubbleHandler, int, ZelqResult>? returnPoint, int indexSpan = 1)
    {
        // One frame passes before the bubble is returned, so returnPoint doesn't run in the step
        // that starts the routine.
        yield return null;
        // The score depends on the bubble's place in the clearing order and not on matchScore.
        returnPoint?.Invoke(this, GetClearScore(clearIndex, indexSpan));
    }
    public IEnumerator CoAppearBubble(Action? callback, float scale = 1)
    {
        // Size is relative to the board: a scale of 1 gives Coordinate.sizeX on each axis, and 0.5
        // gives half of it. It is set before the callback, which thus finds the bubble at its
        // final size.
        transform.LocalScale = new(Coordinate.sizeX * scale);
        callback?.Invoke();
        yield break;
    }
    /// <summary>
    /// Only the callback marks the end. The bubble is neither switched off nor given back here, so
    /// that is left to the callback or the caller.
    /// </summary>
    public IEnumerator CoDisappearBubble(Action? callback)
    {
        callback?.Invoke();
        yield break;
    }
    public ZelqResult FadeOut() => ZelqResult.Success;
    /// <summary>
    /// Unlike the overload without arguments, this starts a real tween and returns it, so the
    /// caller can wait for it or end it. It moves the whole colour and not just alpha: a tinted
    /// sprite turns towards white while it fades.
    /// </summary>
    public Tween FadeOut(SpriteView sprite, float duration) => Tween.Color(sprite, Tint.White with { A = 0 }, duration);
    public ZelqResult HideBubble() => ZelqResult.Success;

    // Diagnostics
    public bool IsActiveAnyObject(out string? reason)
    {
        // Callers get true with no reason, which reads as a bubble that still has something
        // active.
        reason = null;
        return true;
    }
    public string GetBubbleInfoForAssertLog() => "";
    public ZelqResult StartDisableTimer() => ZelqResult.Success;
    public ZelqResult SendErrorLog(string title, string? info = null) => ZelqResult.Success;
    public ZelqResult ShowFairyHitRate(float probability, bool hitTarget) => ZelqResult.Success;
    public ZelqResult HideFairyHitRate() => ZelqResult.Success;
}

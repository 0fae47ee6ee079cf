/*
 * Plays out, as coroutines, what happens to keys, locks and plates once they are hit: a key flies
 * to its lock and opens it, a lock or plate falls off the board, and a key without a lock shrinks
 * away. Each routine owns the view it was given until its finally block hands it back to the pool,
 * which also happens when the routine is cut short by an exception. Views are marked as matched
 * before any wait, because the searches for locks, keys and plates take only those at rest. Score
 * and effects read the view, so they come before it is handed back.
 */
namespace Orbolo;

// What the player sees of keys and locks. It goes on when the turn does.
partial class KeyLockController
{
    const float DESTROY_KEY_SECOND = 0.3f;
    const float LOCK_EFFECT_AFTER_DELAY = 2;

    static readonly int OpenState = Animator.Hash("open");

    /// <summary>Frees a key of its cover and of the bubble around it.</summary>
    ZelqResult DestroyKeyBubble(PuzzleCtrl pc, BubbleHandler key, BubbleHandler? coverOnKey)
    {
        var x = key.bubbleInfo.x;
        var y = key.bubbleInfo.y;
        // A key that fell no longer stands in its cell, and a cover found there now would not be
        // its own; then the one that the caller remembered counts.
        var cover = ReferenceEquals(pc.grid.Get(x, y), key) ? pc.grid.GetCover(x, y) : coverOnKey;
        if (cover != null)
        {
            pc.TakeOffBoard(cover);
            // Locks and plates fall without a score; other covers play their own match and get
            // ScoreAndAbandon as the callback.
            pc.StartRoutine(cover.bubbleInfo.Kind switch
            {
                BubbleType.Lock => CoAnimateDestroyLock(pc, cover, 0),
                BubbleType.LockPlate => CoAnimateDestroyChain(pc, cover, 0),
                _ => cover.CoAnimationCoverMatch(0, false, pc.ScoreAndAbandon),
            });
        }
        SoundWrapper.Play("bubble_key");
        // Only the second sprite is hidden, as the callers go on to animate the key itself.
        key.sprite2.gameObject.SetActive(false);
        CrashEffectManager.Instance.Play("EmptyCrash", pc.effectContainer, Before(key, 20));
        return ZelqResult.Success;
    }

    /// <summary>Keys look to the side on which their lock is.</summary>
    [NonTryCatchable]
    static Vector3 GetDirectionScale(BubbleHandler key, BubbleHandler? lockBubble) =>
        new(lockBubble != null && key.transform.Position.X > lockBubble.transform.Position.X ? -1 : 1, 1, 1);

    /// <summary>Its place, but so much nearer to the viewer.</summary>
    [NonTryCatchable]
    static Vector3 Before(BubbleHandler view, float distance) => view.transform.Position - new Vector3(0, 0, distance);

    /// <summary>
    /// DestroyLockByGroup queues the lock with the same delay plus CHASE_LOCK_SECOND, so its plates
    /// start to fall when the key arrives. With a delay of 0.6 the key takes off at 0.6, and both
    /// happen at 1.6.
    /// </summary>
    IEnumerator CoAnimateMoveKeyToLock(PuzzleCtrl pc, BubbleHandler key, BubbleHandler lockBubble, float delay)
    {
        GameObject? tail = null;
        Animator? opening = null;
        var hasArrived = false;
        var isDone = false;
        try
        {
            yield return Wait.Seconds(delay);
            tail = PoolWrapper.GetItem("KeyTail", key.transform).Data;
            tail.transform.LocalPosition = new(0, 0, -1.1f);
            tail.transform.LocalScale = Vector3.One;
            FlyToLock(key, lockBubble);
            yield return Wait.Seconds(CHASE_LOCK_SECOND);

            // Set before the key and tail are handed back. From here on the finally block must
            // leave them alone, or they would go to the pool twice.
            hasArrived = true;
            HapticHelper.TryPlayHaptic(HapticType.Light);
            // The tail hangs on the key, so it goes back first and doesn't stay attached to a
            // pooled bubble.
            PoolWrapper.Abandon(tail);
            ScoreKey(pc, key);
            BubblePoolManager.Instance.Abandon(key);

            // A pooled animator plays the opening in place of the lock's own, so the lock's view
            // can fall and go back to the pool while the opening is still on show.
            lockBubble.animator.Live()?.gameObject.SetActive(false);
            opening = PoolWrapper.GetItem<Animator>("LockBubble", pc.dropBubbleContainer).Data;
            opening.transform.Position = lockBubble.transform.Position;
            opening.transform.LocalScale = Vector3.One;
            opening.Play(OpenState);
            CrashEffectManager.Instance.Play("CrashBoardRing", pc.effectContainer, Before(lockBubble, 51));
            // Not waited for: the fall runs beside the opening, and this routine only stays on to
            // return the opening after LOCK_EFFECT_AFTER_DELAY.
            pc.StartRoutine(CoAnimateDestroyLock(pc, lockBubble, 0));
            yield return Wait.Seconds(LOCK_EFFECT_AFTER_DELAY);
            isDone = true;
        }
        finally
        {
            var hasOpening = opening != null;
            if (hasOpening)
                PoolWrapper.Abandon(opening!.gameObject);
            if (!hasArrived)
            {
                PoolWrapper.Abandon(tail);
                BubblePoolManager.Instance.Abandon(key);
            }
            // Reports a routine that ended before its last step, by an exception or by being
            // disposed.
            DebugWrapper.CheckAssert(isDone, () =>
                $"[Coroutine]KeyLockController.CoAnimateMoveKeyToLock::ExceptionOccured/{hasOpening}/"
                    + $"{GetInfoForAssertLog(pc, key, lockBubble)}");
        }
    }

    /// <summary>In a bow.</summary>
    [NonTryCatchable]
    static void FlyToLock(BubbleHandler key, BubbleHandler lockBubble)
    {
        var from = key.transform.Position;
        var to = lockBubble.transform.Position;
        var way = new Vector2(to.X - from.X, to.Y - from.Y);
        // The bow is one unit to the side of the midpoint. From (0, 0) to (3, 4) the side is
        // (-0.8, 0.6), so the path bends through (0.7, 2.6). When key and lock share a place the
        // side is zero, which avoids dividing by zero.
        var side = way.Length() > 1e-5f ? new Vector3(-way.Y, way.X, 0) / way.Length() : default;
        Tween.Path(key, [(from + to) / 2 + side, to], CHASE_LOCK_SECOND);
        var scale = GetDirectionScale(key, lockBubble);
        Tween.Scale(key.sprite, scale, CHASE_LOCK_SECOND);
        // Also brings a key that AnimateMatchKey enlarged back to its normal size on the way.
        Tween.Scale(key.animator, scale, CHASE_LOCK_SECOND);
    }

    [NonTryCatchable]
    static void ScoreKey(PuzzleCtrl pc, BubbleHandler key)
    {
        pc.TakeOffBoard(key);
        var score = BubbleScore.GetMatchScore(BubbleType.Key);
        key.CreateBubbleScore(score);
        pc.AddScore(score);
    }

    IEnumerator CoAnimateDestroyLock(PuzzleCtrl pc, BubbleHandler lockBubble, float delay)
    {
        var isDone = false;
        try
        {
            yield return CoFall(pc, lockBubble, delay, "layer_lock");
            isDone = true;
        }
        finally
        {
            BubblePoolManager.Instance.Abandon(lockBubble);
            DebugWrapper.CheckAssert(isDone,
                () => $"[Coroutine]KeyLockController.CoAnimateDestroyLock::ExceptionOccured/{GetInfoForAssertLog(pc, null, lockBubble)}");
        }
    }

    IEnumerator CoAnimateDestroyChain(PuzzleCtrl pc, BubbleHandler chain, float delay)
    {
        try
        {
            yield return CoFall(pc, chain, delay, "layer_board");
        }
        finally
        {
            BubblePoolManager.Instance.Abandon(chain);
        }
    }

    /// <summary>Lets a cover fall off the board.</summary>
    static IEnumerator CoFall(PuzzleCtrl pc, BubbleHandler cover, float delay, string sound)
    {
        // Marked before the wait, so that DestroyChainByGroup passes over a plate that hangs on
        // two locks and is already due to fall.
        cover.state = BubbleState.Match;
        yield return Wait.Seconds(delay);
        pc.TakeOffBoard(cover);
        SoundWrapper.Play(sound);
        CrashEffectManager.Instance.Play("CrashBoard", pc.effectContainer, Before(cover, 50));
        yield return cover.CoAnimationDropOnly(pc.dropPosition.Position.Y, pc.grid.CurHighY - cover.bubbleInfo.y);
    }

    /// <summary>For a key without a lock.</summary>
    IEnumerator CoAnimateDestroyKey(PuzzleCtrl pc, BubbleHandler key, float delay, BubbleHandler? coverOnKey)
    {
        try
        {
            // Takes the key out of FindByColumn's search, so another lock of the group doesn't
            // pick it during the wait.
            key.state = BubbleState.Match;
            yield return Wait.Seconds(delay);
            DestroyKeyBubble(pc, key, coverOnKey);
            pc.TakeOffBoard(key);
            Tween.Scale(key.animator, 0, DESTROY_KEY_SECOND);
            yield return Wait.Seconds(DESTROY_KEY_SECOND);
            // Only after the shrinking, but before the finally block gives the view away.
            ScoreKey(pc, key);
        }
        finally
        {
            BubblePoolManager.Instance.Abandon(key);
        }
    }

    /// <summary>
    /// Catches everything because it runs inside finally blocks, where a second exception would
    /// replace the one being reported.
    /// </summary>
    static string GetInfoForAssertLog(PuzzleCtrl pc, BubbleHandler? key, BubbleHandler? lockBubble)
    {
        try
        {
            return $"{pc.currentLevel.levelNumber}/{HitBy(key)}/{HitBy(lockBubble)}/{Scene.IsInPlayScene}";
        }
        catch (Exception exception)
        {
            return $"Error occured while get bubble info string:{exception}";
        }
    }

    [NonTryCatchable]
    static string HitBy(BubbleHandler? view) => view.Live()?.hitBubble.Live()?.bubbleInfo is { } info
        ? info.Kind.ToString()
        : "null";
}

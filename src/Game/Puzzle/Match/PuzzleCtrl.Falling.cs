namespace Orbolo;

// Bubbles that fall off the board.
partial class PuzzleCtrl
{
    /// <summary>Between the starts of two falls.</summary>
    const float FallInterval = 0.01f;

    /// <summary>How far to each side a bubble may come down.</summary>
    const float FallSpread = 3;

    public ZelqResult Drop(List<BubbleSet> dropBubbleSets, List<BubbleSet> wingBubbleSets)
    {
        if (wingBubbleSets.Count > 0 && IsClear())
        {
            // Nothing has to fly back to a board that is cleared.
            dropBubbleSets.AddRange(wingBubbleSets);
            wingBubbleSets.Clear();
        }
        StartRoutine(CoDropBubble(dropBubbleSets, static _ => { }, restricted: false));

        var charge = scoreInfo.dropCount + dropBubbleSets.Count;
        if (charge >= boosterDropCount && NeedChargeBooster(IsChargeableShooter(moveShooter)))
        {
            onWillChargeBomb?.Invoke(charge, bombChargeCount);
            BlockComboText();
        }
        return ZelqResult.Success;
    }

    /// <summary>Whether a bubble that fell charges the fire booster.</summary>
    /// <param name="isNormalBubble">A plain shot let it fall.</param>
    public bool NeedChargeBooster(bool isNormalBubble) =>
        state is GAMESTATE.PLAY or GAMESTATE.OVER && isUnlockFire && !hasFireBubble && isNormalBubble
        && scoreInfo.dropCount < boosterDropCount + 1;

    /// <summary>Starts all falls in the frame in which it is started.</summary>
    /// <param name="returnTime">Gets the seconds until the last one has landed, about.</param>
    /// <param name="restricted">At the end of a level: nothing counts but the score.</param>
    public IEnumerator CoDropBubble(List<BubbleSet>? dropBubbleSets, Action<float> returnTime, bool restricted)
    {
        if (dropBubbleSets is not { Count: > 0 })
        {
            returnTime(0);
            yield break;
        }

        var dropBubbles = dropBubbleSets.ConvertAll(static set => set.Rizuzi);
        var (orangeCount, createsObject) = CheckDropCountAndCreateObj(restricted, dropBubbles);
        var tokenCount = restricted ? 0 : GetCollectSeasonalDropCount(dropBubbles);
        var fall = new Fall(this, IsChargeableShooter(moveShooter), createsObject ? orangeCount : 0, tokenCount);
        if (!restricted)
            sessionDroppedBubbles += dropBubbleSets.Count;

        var distance = grid.CurHighY - grid.GetHighY(dropBubbles);
        float delay = 0, longest = 0;
        foreach (var (bubble, cover) in dropBubbleSets)
        {
            AddToScore(bubble);
            AddToScore(cover);
            if (bubble.bubbleInfo.Kind == BubbleType.Key)
            {
                keyLockController.AnimateMatchKey(this, bubble, cover);
                continue;
            }
            var destination = LetGo(bubble, cover);
            longest = Math.Max(longest,
                delay + Math.Clamp((bubble.transform.Position.Y - destination.Y) * 0.04f, 0.7f, 1) + Rng.Range(-0.05f, 0.05f) + 0.3f);
            scoreInfo.dropComboPositions.Add(destination);
            StartRoutine(CoDropRoutine(
                StartRoutine(bubble.CoAnimationDrop(cover, delay, destination, distance, fall.Land)), bubble, cover));
            delay += FallInterval;
        }
        returnTime(longest);
    }

    /// <summary>Answers with where the bubble will land.</summary>
    [NonTryCatchable]
    Vector3 LetGo(BubbleHandler bubble, BubbleHandler? cover)
    {
        if (bubble.bubbleInfo.Kind == BubbleType.RubberDuck)
            bubble.RubberDuckHandler.Live()?.PlayCrashAnimation(isOn: bubble.bubbleInfo.c == 1, isPlayAnim: true);
        bubble.transform.SetParent(dropBubbleContainer);
        if (cover != null)
        {
            cover.transform.SetParent(dropBubbleContainer);
            cover.transform.LocalPosition = bubble.transform.LocalPosition;
            if (cover.bubbleInfo.Kind == BubbleType.Lock)
                keyLockController.AddMatched(cover, 0, null);
        }
        var x = bubble.transform.Position.X;
        return dropPosition.Position
            + new Vector3(0, Rng.Range(0f, 0.5f), 0) with { X = Math.Clamp(Rng.Range(x - FallSpread, x + FallSpread), minX, maxX) };
    }

    /// <summary>Keeps a fall where a skip finds it.</summary>
    public IEnumerator CoDropRoutine(Routine dropRoutine, BubbleHandler bubble, BubbleHandler? cover)
    {
        dropRoutines.Add(dropRoutine, new(bubble, cover));
        yield return dropRoutine;
        dropRoutines.Remove(dropRoutine);
    }

    /// <summary>What bubbles that fall together share.</summary>
    /// <param name="orangeCount">Orange ones that an event collects.</param>
    /// <param name="tokenCount">Tokens of the seasonal rush on them.</param>
    sealed class Fall(PuzzleCtrl puzzle, bool isNormalBubble, int orangeCount, int tokenCount)
    {
        bool hasLanded;
        int orangeToShow = orangeCount, tokensToShow = tokenCount;

        /// <summary>A cover lands by itself.</summary>
        public ZelqResult Land(BubbleHandler view)
        {
            if (!hasLanded)
            {
                hasLanded = true;
                puzzle.SetDropCombo();
            }
            if (orangeToShow > 0 || tokensToShow > 0)
            {
                puzzle.ShowDropCollectObject(orangeToShow, tokensToShow, view.transform.Position);
                orangeToShow = tokensToShow = 0;
            }

            var score = view.GetDropScore() * puzzle.scoreInfo.GetPopComboForScore();
            if (score > 0)
                puzzle.ShowBubbleScore(score, view);
            puzzle.AddScore(score);

            if (puzzle.NeedChargeBooster(isNormalBubble))
            {
                puzzle.scoreInfo.dropCount++;
                puzzle.StartRoutine(puzzle.CoChargeBooster(view));
                return ZelqResult.Success;
            }
            view.FadeOut();
            puzzle.StartRoutine(CoAbandonFaded(view));
            return ZelqResult.Success;
        }

        static IEnumerator CoAbandonFaded(BubbleHandler view)
        {
            yield return YieldInstructionContainer.GetWaitForSeconds(0.4f);
            BubblePoolManager.Instance.Abandon(view);
        }
    }
}

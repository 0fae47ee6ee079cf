/*
 * Empties the list of opened hats and throws the bubble of each one onto another cell.
 * ShootGenerators picks the targets one after the other, and JumpOnto replaces what stands there.
 * The longest flight is reported through returnTime, so that the turn goes on after the last
 * landing.
 */
namespace Orbolo;

// Mystery hats throw what they covered onto other bubbles.
partial class PuzzleCtrl
{
    public ZelqResult ActivateGenerators(Action<float> returnTime)
    {
        // Passed by ref, so the flights measured before a failure still count.
        var longest = 0f;
        var result = ShootGenerators(ref longest);
        returnTime(longest); // also after a failure: the phase waits for it
        return result;
    }

    ZelqResult ShootGenerators(ref float longest)
    {
        // Copied and cleared first, so that no set is thrown twice.
        BubbleSet[] sets = [.. dropPump.generatorSets];
        dropPump.generatorSets.Clear();
        if (DebugWrapper.CheckAssert(sets.Length > 0, () => "PuzzleCtrl.ActivateGenerators::generatorSets size must be grater than zero"))
            return ZelqResult.Success;

        var top = grid.GetLowYInScreen();
        var candidates = grid.GetBubbles(BubbleState.Stay, top == 0 ? 0 : top + 1);
        candidates.RemoveAll(static bubble => bubble.bubbleInfo.Kind == BubbleType.Cloud); // what took its place would hang on nothing
        var chosen = new List<BubbleHandler>();
        foreach (var (bubble, hat) in sets)
        {
            StartRoutine(CoShowShot(hat!));
            if (ChooseGeneratorTarget(bubble, candidates, chosen).Live() is not { } target)
            {
                BubblePoolManager.Instance.Abandon(bubble);
                continue;
            }
            // Later throws get this list too, which keeps them from choosing the same target.
            chosen.Add(target);
            longest = Math.Max(longest, JumpOnto(bubble, target));
        }
        return SoundWrapper.Play("MysteryHat_fly");
    }

    /// <summary>The hat goes when it has thrown.</summary>
    IEnumerator CoShowShot(BubbleHandler hat)
    {
        hat.PlayAnimator("shoot");
        hat.gameObject.ApplyRelativeOrder(50);
        yield return YieldInstructionContainer.GetWaitForSeconds(1);
        // Undoes the 50 from above before the view goes back to its pool.
        hat.gameObject.ApplyRelativeOrder(-50);
        BubblePoolManager.Instance.Abandon(hat);
    }

    /// <summary>Without another one a bubble lands where it was, unless nothing would hold it there.</summary>
    [NonTryCatchable]
    BubbleHandler? ChooseGeneratorTarget(BubbleHandler bubble, List<BubbleHandler> candidates, List<BubbleHandler> chosen)
    {
        var x = bubble.bubbleInfo.x;
        var y = bubble.bubbleInfo.y;
        if (BubbleStrikeInfo.GetStrikeBubble(BubbleType.MysteryHat, candidates, [chosen], grid, y, CheckAlreadyContain)
            .Live() is { } target)
            return target;
        // The top line holds a bubble by itself; elsewhere a neighbour at rest is needed. On null
        // the caller gives the bubble up.
        return y == 0 || grid.GetNeighborBubblesByState(x, y, BubbleState.Stay).Count > 0 ? bubble : null;
    }

    /// <summary>Answers with the seconds that it takes.</summary>
    [NonTryCatchable]
    float JumpOnto(BubbleHandler bubble, BubbleHandler target)
    {
        // Cell, position and cover are read before the grid lets go of them. The cell then stays
        // empty until the landing callback fills it.
        var cell = CellOf(target);
        var position = target.transform.Position;
        var cover = grid.GetCover(cell);
        grid.Destroy(cell);
        grid.DestroyCover(cell);
        // Distances up to 4.8 take 0.4 seconds, 5.4 takes 0.45, and 6 or more takes 0.5. A bubble
        // that lands where it was takes 0.4.
        var time = Math.Clamp(Vector3.Distance(bubble.transform.Position, position) / 12, 0.4f, 0.5f);
        bubble.JumpToAsync(target, cover, time, () =>
        {
            grid.Set(cell, bubble, isMoveShooter: false);
            CrashEffectManager.Instance.Play("BubbleArrival", effectContainer, position);
        }).Forget();
        return time;
    }
}

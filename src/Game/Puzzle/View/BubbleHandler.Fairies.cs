/*
 * Passes calls on to the part that sends fairies, and to the animator and the renderer controller.
 * Where a part is optional, its absence gives Success, zero or null; flights, thunder and
 * DestroyFairyChild need a fairyHandler that is there. Letting go of the part goes through
 * InitFairyHandler.
 */
namespace Orbolo;

// The part that sends fairies, and covers.
partial class BubbleHandler
{
    public ZelqResult SetNewChild() => fairyHandler.Live()?.SetNewChild() ?? ZelqResult.Success;

    public int GetFairyCount() => fairyHandler.Live()?.GetFairyCount() ?? 0;

    public FairyPlayHandler?[]? GetFairy() => fairyHandler.Live()?.GetFairy();

    /// <summary>With its last fairy goes the part that sends them.</summary>
    public ZelqResult DestroyFairyChild(int index)
    {
        fairyHandler!.DestroyFairyChild(index);
        // Emptied slots stay in the array as null, so its length doesn't tell how many are left.
        // Of three fairies, the first two leave the part in place and the third takes it along.
        return Array.TrueForAll(fairyHandler.GetFairy(), static fairy => fairy == null) ? DestroyFairy() : ZelqResult.Success;
    }

    public ZelqResult DestroyFairy() => InitFairyHandler();

    /// <summary>Answers how many seconds the flight takes.</summary>
    [FailureValue(0f)]
    public float PlayFairyAndGetDuration(List<BubbleHandler> hitBubbles, float offset) =>
        fairyHandler!.FairyPlayAndGetDuration(hitBubbles, offset);

    public ZelqResult SetThunder() => fairyHandler!.SetThunder();

    public ZelqResult ReleaseCsbFairyHandler()
    {
        // Another kind of fairy part stays where it is.
        if (fairyHandler.Live() is ColorSparkBallHandler)
            InitFairyHandler();
        return ZelqResult.Success;
    }

    public ZelqResult ChangeColorSparkBallCount(int count)
    {
        // The type changes along with the sparks, so painting the bubble again shows the same
        // number. Any count but 1 or 2 becomes the type for three.
        bubbleInfo.t = (int)(count switch
        {
            1 => BubbleType.ColorSparkBall1,
            2 => BubbleType.ColorSparkBall2,
            _ => BubbleType.ColorSparkBall3,
        });
        return fairyHandler.Live() is ColorSparkBallHandler spark ? spark.SetSparkCount(count) : ZelqResult.Success;
    }

    public ZelqResult OnCoverStateChanged(bool hasCover) => rendererController.Live()?.SetCoveredState(hasCover) ?? ZelqResult.Success;

    public ZelqResult PlayAnimator(string stateName)
    {
        // Needs an animator, unlike PlayAnimation, which skips a missing one.
        animator!.Play(stateName);
        return ZelqResult.Success;
    }

    /// <summary>From now on it belongs to the caller.</summary>
    public Animator? GetAnimator()
    {
        var given = animator;
        // Cleared so that the bubble no longer plays or tidies away a part that now has another
        // owner.
        animator = null;
        return given;
    }
}

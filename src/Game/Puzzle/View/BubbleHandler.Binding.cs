namespace Orbolo;

// Showing a record.
partial class BubbleHandler
{
    /// <param name="state">Not kept: a bubble that is bound anew is at rest.</param>
    public ZelqResult SetData(Data.Rizuzi bubble, BubbleState state, bool isSuper, bool isShooter)
    {
        if (IsDestroyed)
            return ZelqResult.Success;

        bubbleInfo = bubble;
        this.state = BubbleState.Stay;
        isHiding = false;
        ForceDestroy = false;
        return DoDataExchange(isSuper, isShooter);
    }

    ZelqResult DoDataExchange(bool isSuper, bool isShooter)
    {
        matchScore = BubbleScore.GetMatchScore((BubbleType)bubbleInfo.t);
        dropScore = BubbleScore.GetDropScore((BubbleType)bubbleInfo.t);
        effectTime = 0;
        matchedColor = bubbleInfo.c < 10 ? bubbleInfo.c : -1;
        return ZelqResult.Success;
    }
}

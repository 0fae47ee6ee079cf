namespace Orbolo;

/// <summary>A small object that flies from a special bubble to its target.</summary>
public abstract partial class FairyPlayHandler : Component
{
    protected const float MoveDuration = 0.7f;

    /// <summary>Shines while it flies.</summary>
    [Bound(Optional = true)] internal GameObject? flare;

    /// <summary>Answers how many seconds the flight takes, with the wait before it.</summary>
    public abstract float PlayAndGetDuration(BubbleHandler hitBubbles, float offset, bool isSpecialBubble);

    /// <summary>From now on it moves with the board.</summary>
    protected ZelqResult Prepare(BubbleHandler target, bool isSpecialBubble)
    {
        gameObject.SetActive(false);
        transform.SetParent(Coordinate.PC.grid.transform);
        gameObject.SetActive(true);
        flare.Live()?.SetActive(!isSpecialBubble);
        return ZelqResult.Success;
    }

    public ZelqResult FinishAndRecycle()
    {
        if (gameObject.ActiveSelf)
            PoolWrapper.Abandon(gameObject);
        return ZelqResult.Success;
    }
}

namespace Orbolo;

/// <summary>An effect for callers that take it from its pool themselves and let it go back after a while.</summary>
public class CommonEffectHandler : Component
{
    /// <summary>A timer runs.</summary>
    internal bool isTriggered;

    /// <summary>A second call while the time runs fails, and changes nothing.</summary>
    public ZelqResult PlayAndAbandon(float delayTime)
    {
        if (isTriggered)
            return ZelqResult.Failure;
        isTriggered = true;
        StartTimer(delayTime).Forget();
        return ZelqResult.Success;
    }

    async Task<ZelqResult> StartTimer(float delayTime)
    {
        try
        {
            await Wait.Seconds(delayTime);
        }
        finally
        {
            isTriggered = false;
            if (this != null)
                PoolWrapper.Abandon(gameObject);
        }
        return ZelqResult.Success;
    }
}

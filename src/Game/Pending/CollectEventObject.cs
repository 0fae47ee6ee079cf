/*
 * Gives itself back to the pool as soon as it is played, without showing the count.
 */
namespace Orbolo;

/// <summary>A collected token with its number.</summary>
public class CollectEventObject : Component
{
    public ZelqResult SpriteChange(int color, int blockNumber) => ZelqResult.Success;

    public ZelqResult SpriteChangeWithSeason() => ZelqResult.Success;

    /// <summary>
    /// The task is already complete on return and trigger is not invoked, so nothing may depend on
    /// that callback.
    /// </summary>
    public Task<ZelqResult> Play(int count, float spriteScale, Action? trigger)
    {
        PoolWrapper.Abandon(gameObject);
        return Task.FromResult(ZelqResult.Success);
    }

    [Template("CollectEventObject")]
    static GameObject Build()
    {
        var token = new GameObject("CollectEventObject");
        token.Add<CollectEventObject>();
        return token;
    }
}

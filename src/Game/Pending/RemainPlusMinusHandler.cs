/*
 * Gives its object back to the pool as soon as it gets a count.
 */
namespace Orbolo;

/// <summary>Moves that a bubble added or took.</summary>
public class RemainPlusMinusHandler : Component
{
    public ZelqResult SetData(int count)
    {
        // The object belongs to the pool from here on, so a caller shouldn't use it after SetData.
        PoolWrapper.Abandon(gameObject);
        return ZelqResult.Success;
    }

    [Template("RemainPlusMinus")]
    static GameObject Build()
    {
        var shown = new GameObject("RemainPlusMinus");
        shown.Add<RemainPlusMinusHandler>();
        return shown;
    }
}

/*
 * Carries a praise word that goes back to the pool as soon as it gets its key, so no text is set.
 */
namespace Orbolo;

/// <summary>A word of praise.</summary>
public class BubbleComboScoreHandler : Component
{
    public ZelqResult SetData(string key)
    {
        PoolWrapper.Abandon(gameObject);
        return ZelqResult.Success;
    }

    [Template("BubbleComboScore")]
    static GameObject Build()
    {
        var word = new GameObject("BubbleComboScore");
        word.Add<BubbleComboScoreHandler>();
        return word;
    }
}

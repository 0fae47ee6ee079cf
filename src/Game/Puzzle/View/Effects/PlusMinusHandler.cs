namespace Orbolo;

/// <summary>The sign that floats up from a plus or minus bubble.</summary>
public class PlusMinusHandler : Component
{
    [Bound] internal SpriteView sprite = null!;

    public ZelqResult SetData(BubbleType type)
    {
        sprite.Sprite = SpriteCacheWrapper.Get(type == BubbleType.Minus ? "bbl_minus_2" : "bbl_plus_2").Data;
        return DoDataExchange();
    }

    public ZelqResult DoDataExchange()
    {
        FloatUp.Play(this, sprite).OnComplete(() => Destroy(gameObject));
        return ZelqResult.Success;
    }
}

/*
 * Picks between two sprites by the premium state, each time the component is enabled or
 * ChangeSprite is called.
 */
namespace Orbolo;

/// <summary>Lets a picture tell whether the player has the premium pass.</summary>
public class PremiumPassSpriteChanger : Component
{
    [Bound(Optional = true)] internal Sprite? normalSprite, premiumSprite;
    internal bool setNativeSize;

    public ZelqResult ChangeSprite()
    {
        if (Get<Image>().Live() is not { } image)
            return ZelqResult.Success;
        // If the chosen sprite is not bound, the picture keeps the one it has.
        image.Sprite = (SeasonPassManager.Instance.IsPremium ? premiumSprite : normalSprite) ?? image.Sprite;
        if (setNativeSize)
            image.SetNativeSize();
        return ZelqResult.Success;
    }

    protected override void OnEnable() => ChangeSprite();
}

/*
 * Puts the theme's currency sprite on an image, on sprite views or on both when it is enabled, and
 * takes it off when disabled.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>Shows the currency of the current theme while it is on.</summary>
public class TeamBattleCollectIcon : Component
{
    [Bound(Optional = true)] internal Image? targetImage;
    [Bound(Optional = true)] internal SpriteView?[] targetRenderers = [];

    protected override void OnEnable()
    {
        var hasTargets = targetImage != null || targetRenderers.Length > 0;
        if (hasTargets && TeamEventThemeResource.GetSprite(TeamBattleHelper.CurrentThemeConfig.currencySpritePath) is { } sprite)
            SetSprite(sprite);
        else
            gameObject.SetActive(false);
    }

    protected override void OnDisable() => SetSprite(null);

    public void SetSprite(Sprite? sprite)
    {
        targetImage.Live()?.Sprite = sprite;
        // Clearing the sprite leaves the size alone.
        if (sprite is not null)
            targetImage.Live()?.SetNativeSize();
        foreach (var view in targetRenderers)
            view.Live()?.Sprite = sprite;
    }
}

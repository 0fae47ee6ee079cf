/*
 * Swaps a component's picture for the one that the current language has under a fixed key. The
 * base class handles the key, the listening and the reloading; the subclasses only say which
 * component holds the picture.
 */
namespace ZelqModule.Localization;

/// <summary>Shows the picture that the player's language has under a key. Without a key, the name of its own picture is the key.</summary>
public abstract class LocalizedPicture : Component, ILocalizationListener
{
    [Bound(Optional = true)] internal string spriteKey = "";

    protected abstract Sprite? Shown { get; set; }

    protected override void OnCreate()
    {
        // Must happen before the first reload: afterwards the shown picture may be a translated
        // one with another name.
        if (string.IsNullOrEmpty(spriteKey))
            spriteKey = Shown?.Name ?? "";
    }

    protected override void OnEnable()
    {
        // Language changes aren't heard while disabled, so the picture is brought up to date here.
        ReloadSprite();
        LocalizationHelper.AddListener(this);
    }

    protected override void OnDisable() => LocalizationHelper.RemoveListener(this);

    public void OnChangeLanguage(SystemLanguage oldLanguage, SystemLanguage newLanguage) => ReloadSprite();

    public int ReloadSprite()
    {
        // If nothing is found for the key, the present picture stays.
        if (LocalizationHelper.GetOrAddSprite(spriteKey) is { } sprite && !ReferenceEquals(sprite, Shown))
            Shown = sprite;
        return ZelqConstants.Success;
    }
}

public class LocalizationImage : LocalizedPicture
{
    protected override Sprite? Shown { get => Get<Image>()!.Sprite; set => Get<Image>()!.Sprite = value; }
}

public class LocalizationSpriteRenderer : LocalizedPicture
{
    protected override Sprite? Shown { get => Get<SpriteView>()!.Sprite; set => Get<SpriteView>()!.Sprite = value; }
}

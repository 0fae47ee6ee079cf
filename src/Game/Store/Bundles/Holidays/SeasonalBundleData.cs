namespace Orbolo;

/// <summary>How the bundle of one holiday looks. Pictures and templates are given by name.</summary>
public sealed class SeasonalBundleData
{
    public enum AvatarType
    {
        None = 0,
        Christmas = 1,
        NewYear = 2,
        Valentine1 = 3,
        PATRICK1 = 4,
        Easter1 = 5,
        Spring1 = 6,
        Western1 = 7,
        Independence = 8,
        Summer1 = 9,
        Music1 = 10,
        Football = 11,
        Halloween2026_1 = 12,
        Thanksgiving2026_1 = 13,
    }

    static readonly Tint holderColor = Tint.Bytes(116, 172, 224), innerColor = Tint.Bytes(167, 206, 246);

    /// <summary>It has a whole scene, and decorations for its title.</summary>
    public bool isPolished;

    public string? titleDecoBack;
    public string? titleDecoFront;

    /// <summary>The picture of the classic popup.</summary>
    public string? treasureSpriteName;

    // The icon in the lobby
    public bool isScaleUp;
    public float isScaleUpOffset = .5f;
    public string? bundleBannerSprite;
    public string? bundleBannerSpriteB;
    public string? bundleBannerSpriteBHand;
    public Vector2 bundleBannerHandOffset;

    // The tag that shows the avatar
    public string? bonusTagDecoSprite;
    public Vector2 bonusTagDecoOffset;

    // The classic popup
    public Tint titleColor = Tint.Bytes(0, 155, 232);
    public Tint itemHolderColor = holderColor;
    public Tint innerBgColor = innerColor;

    /// <summary>Of the icon in the lobby.</summary>
    public Vector2 offset = new(0, 4);

    // The row in the store
    public string? storeTitle;
    public string? treasureSpriteNameInStore;
    public string? bgSprite;
    public string? titleRibbonHeaderSprite;
    public string? timerSprite;
    public Tint storeTitleColor = Tint.Bytes(0, 0, 0, 200);

    /// <summary>Comes with the bundle.</summary>
    public AvatarType avatarType;

    /// <summary>A key of the texts.</summary>
    public string? bundleName;

    public bool useBundleNameAsTitle;

    // The polished popup. Its ribbon and timer are recoloured by hue, saturation and lightness.
    public bool isUsePolishedPopup = true;
    public string titleFontColor = "Blue";
    public string? treasureFullSpriteName;
    public Vector3 titleRibbonHueValue;
    public Vector3 timerHueValue;
    public Tint itemHolderColor2 = Pal.White;
    public Tint innerBgColor2 = Pal.Sand;

    public string? BannerHandSprite => bundleBannerSpriteBHand;

    /// <summary>In the player's language.</summary>
    public string? BundleTitle
    {
        get
        {
            if (string.IsNullOrEmpty(bundleName))
                return null;
            var name = LocalizationHelper.GetString(bundleName);
            return useBundleNameAsTitle ? name : LocalizedStringFormatter.Format("{0} Bundle", name);
        }
    }

    public string? GetBannerSprite(bool isMaster) =>
        isMaster || string.IsNullOrEmpty(bundleBannerSpriteB) ? bundleBannerSprite : bundleBannerSpriteB;
}

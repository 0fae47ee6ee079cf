/*
 * Builds the title, confetti, ribbon decorations and banner icons of the rush as templates,
 * registered under the names that a theme's fields refer to, such as TitleDeco_SaintPatrick.
 * Decorations and banner icons each name a fixed token picture, because the theme chooses between
 * them by template name. The confetti and the pictures passed to AsToken carry a
 * SeasonalTokenImage instead, which looks up the valid theme's token whenever it is enabled.
 */
namespace ZelqPlatform.VantrelRush.Template;

/// <summary>The look that the templates of the rush are built in, and the parts that its themes name.</summary>
static class SeasonalRushLook
{
    public const string Token = "rush_token_clover";

    public static readonly EventLook Look = new("Clover Tournament", KeyColour.Leaf, "bg_clovertournament", Token + "_l");

    /// <summary>Makes a picture follow the season's token.</summary>
    public static Image AsToken(this Image image, bool isLarge = false)
    {
        // The picture that the image already has stays in place when enabling finds no valid theme
        // or no sprite.
        image.With<SeasonalTokenImage>(token => token.isLarge = isLarge);
        return image;
    }

    /// <summary>Makes the token in the hollow of a score follow the season.</summary>
    public static Label WithSeasonToken(this Label score)
    {
        // The token is a sibling of the score, so the label must already have a parent with a
        // child named "Token" that holds an Image.
        score.transform.Parent!.FindChild("Token")!.Get<Image>()!.AsToken();
        return score;
    }

    [Template("SeasonalRushTitle")]
    static GameObject Title() =>
        SeasonalRushRibbon.AddTo(ContestKit.ChestTitle(Look).At(0, 24), hasRound: true).transform.Parent!.gameObject;

    [Template("RushConfetti01")]
    static GameObject Confetti()
    {
        var fall = GameObject.Rect("Tokens").Add<Particles>().Stream(1.2f).Local()
            .From(Emitter.Line(ScreenContentArea.MaximumWidth / 2, -90, 30)).Speed(60, 110)
                .Life(8, 10)
                .Size(34, 58)
                .Tumble(50)
                .Fade(.05f, .85f);
        // The same component serves pictures and particles, so the confetti needs no sprite of its
        // own here.
        fall.Add<SeasonalTokenImage>();
        return fall.gameObject;
    }

    [Template("TitleDeco_SaintPatrick")]
    static GameObject CloverDeco() => TitleDeco("clover");

    [Template("TitleDeco_Spring")]
    static GameObject BlossomDeco() => TitleDeco("blossom");

    [Template("TitleDeco_Summer")]
    static GameObject ShellDeco() => TitleDeco("shell");

    [Template("TitleDeco_Music")]
    static GameObject NoteDeco() => TitleDeco("note");

    [Template("TitleDeco_Halloween")]
    static GameObject PumpkinDeco() => TitleDeco("pumpkin");

    [Template("TitleDeco_Christmas")]
    static GameObject BellDeco() => TitleDeco("bell");

    [Template("SeasonalRushBanner_SaintPatrick")]
    static GameObject CloverIcon() => BannerIcon("clover");

    [Template("SeasonalRushBanner_Spring")]
    static GameObject BlossomIcon() => BannerIcon("blossom");

    [Template("SeasonalRushBanner_Summer")]
    static GameObject ShellIcon() => BannerIcon("shell");

    [Template("SeasonalRushBanner_Music")]
    static GameObject NoteIcon() => BannerIcon("note");

    [Template("SeasonalRushBanner_Halloween")]
    static GameObject PumpkinIcon() => BannerIcon("pumpkin");

    [Template("SeasonalRushBanner_Christmas")]
    static GameObject BellIcon() => BannerIcon("bell");

    /// <summary>A token on each lower corner of the ribbon.</summary>
    static GameObject TitleDeco(string token)
    {
        var deco = GameObject.Rect("Title decoration").rect;
        // The sign mirrors both place and tilt: -1 gives x -226 and angle 16, 1 gives x 226 and
        // angle -16.
        foreach (var side in (int[])[-1, 1])
            deco.Icon("rush_token_" + token, 50).At(side * 226, -34).Rect.LocalAngle = side * -16;
        return deco.gameObject;
    }

    /// <summary>
    /// The icon is a child of the "Token" rect, so its parent is handed back as the root of the
    /// template.
    /// </summary>
    static GameObject BannerIcon(string token) =>
        GameObject.Rect("Token").rect.Icon("rush_token_" + token, 62).transform.Parent!.gameObject;
}

/// <summary>Gives the picture or the particles on its object the token of the season, whenever they come on.</summary>
sealed class SeasonalTokenImage : Component
{
    /// <summary>
    /// Read in OnEnable alone, so a change made later shows at the next enabling.
    /// </summary>
    internal bool isLarge;

    protected override void OnEnable()
    {
        // Reading ValidTheme also makes the theme current and loads its atlas, so it has to come
        // before the sprite lookup. A seasonIcon of "icon_clover" becomes "icon_clover_l" for the
        // large token.
        if (SeasonalRushThemeHandler.ValidTheme is not { } theme
            || SpriteCacheHelper.Get(theme.seasonIcon + (isLarge ? "_l" : "")) is not { } token)
            return;
        Get<Image>().Live()?.Sprite = token;
        Get<Particles>().Live()?.Look(token);
    }
}

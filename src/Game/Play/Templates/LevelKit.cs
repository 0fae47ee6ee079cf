namespace Orbolo;

/// <summary>What the popups before and after a level share.</summary>
public static class LevelKit
{
    /// <summary>A window with round corners on a picture. What is put in it is cut too.</summary>
    public static RectTransform PaperWindow(this Component parent, string picture, float width, float height)
    {
        var shape = parent.Box("window_shape", width, height).Named("Window");
        shape.Add<Mask>().ShowsShape = false;
        shape.Backdrop(picture);
        return shape.Rect;
    }

    /// <summary>A window on a bright morning.</summary>
    public static RectTransform SkyWindow(this Component parent, float width, float height)
    {
        var window = parent.PaperWindow("window_morning", width, height);
        window.Rays(width * 1.3f, Pal.White with { A = .55f }).At(0, -20);
        window.Picture("window_meadow").Pivot(.5f, 0).At(0, 0, ChildAlign.LowerCentre);
        window.Twinkles(width - 40, height - 60, perSecond: 3);
        return window;
    }

    /// <summary>A blue orb with a number of moves. The orb is the parent of the answer.</summary>
    public static Label MovesOrb(this Component parent, float size, string text) =>
        parent.Icon("moves_orb", size).Named("Moves")
            .Label(text, new(size * .46f, Pal.White, Outline: Tone.Blue), size * .86f).Named("Text");

    /// <summary>The player's coins at the top of the screen on which a part of a popup stands.</summary>
    public static CoinStatusBarHandler CornerCoins(this Component part) =>
        part.transform.TraverseParents().First(above => above.Name == "PopupCommon").CoinBar().OverPageCoins();

    /// <summary>
    /// Makes a popup's frame follow the difficulty: hard levels get a coral rim and flames, super hard ones grape and crowns.
    /// </summary>
    public static void FollowDifficulty(this RectTransform body)
    {
        var title = body.FrameTitle();
        var panel = body.Parent!;
        var coral = Sprites.Get("ribbon_coral");
        var grape = Sprites.Get("ribbon_grape");
        title.With<SpriteChanger>(ribbon => (ribbon.normalSprite, ribbon.hardSprite, ribbon.superHardSprite) = (coral, coral, grape));
        title.titleText.With<TextMaterialChanger>(letters =>
            (letters.normalTextMaterial, letters.hardTextMaterial, letters.superHardTextMaterial) =
                (Tone.Red.Letters(), Tone.Red.Letters(), Tone.Purple.Letters()));
        Dress(Common.DifficultyType.Hard, "panel_rim_hard", "icon_hardlevel_l");
        Dress(Common.DifficultyType.SuperHard, "panel_rim_superhard", "icon_superhardlevel_l");

        void Dress(Common.DifficultyType difficulty, string frame, string emblem)
        {
            var rim = panel.Box(frame, 0, 0).Fill(-10, -10, -10, -10).Named(difficulty.ToString()).Off();
            rim.IsRaycastTarget = false;
            rim.transform.SetAsFirstSibling();
            rim.Icon(emblem, 84).At(18, 26, ChildAlign.LowerLeft).transform.LocalAngle = 14;
            rim.Icon(emblem, 84).At(-18, 26, ChildAlign.LowerRight).transform.LocalAngle = -14;
            panel.Rect("Style", 0, 0).With<ActivationChanger>(shown =>
                (shown.targetObject, shown.activationStyle, shown.includeLowerDifficulty) = (rim.gameObject, difficulty, false));
        }
    }

    /// <summary>A picture that isn't found leaves the one before.</summary>
    public static bool TrySprite(this Image image, string picture)
    {
        var found = SpriteCacheWrapper.Get(picture);
        if (!found.HasError())
            image.Sprite = found.Data;
        return !found.HasError();
    }

    /// <summary>"Level 12", or in the league "Stage 3".</summary>
    public static string TitleOf(int levelNumber, GameMode mode, int stagesBack = 0) => mode == GameMode.League
        ? LocalizedStringFormatter.Format("Stage {0}", VantrelLeagueHelper.CurStageNumber - stagesBack)
        : LocalizedStringFormatter.Format("Level {0}", levelNumber);

    internal static ZelqResult PlayCheckEffect(Transform parent, Vector3 place)
    {
        if (EffectHandler.CreateEffect("CheckEffect", parent).Live() is { } effect)
        {
            effect.transform.LocalPosition = place;
            effect.transform.LocalScale = Vector3.One;
        }
        return ZelqResult.Success;
    }
}

/*
 * Builds the object trees of the splash, loading and page scenes in code, along with the switching
 * text of the loading screen. Each method marked with Template returns a finished root under the
 * name given there. Splash and Loading put their title together from the same helpers, so that the
 * picture doesn't change when one scene takes over from the other. The handlers do no searching
 * for most of their parts: Loading sets the fields of LoadingHandler and LoadingThemeHandler here,
 * and a part that is left out stays unset.
 */
namespace Orbolo;

/// <summary>The three scenes that the engine loads in turn.</summary>
static class SceneTemplates
{
    /// <summary>Above the pages, below the popups.</summary>
    const int TitleOrder = 500;

    const string PagesName = "GameScene";

    [Template(Common.SplashSceneName)]
    static GameObject Splash()
    {
        var splash = new GameObject(Common.SplashSceneName).Add<SplashHandler>();
        // It leaves the scene as soon as it lives.
        var director = new GameObject(nameof(Director), splash.transform);
        director.Add<TextMeshEx>();
        director.Add<Director>();
        MainCamera(splash);
        var title = Title(splash);
        // The landscape has to come before the logo. SplashHandler takes the first Image it finds
        // among its children for the landscape, and TitleCover does the same with its copy of the
        // loading title.
        Landscape(title);
        Logo(title);
        return splash.gameObject;
    }

    [Template(Common.LoadingSceneName)]
    static GameObject Loading()
    {
        var loading = new GameObject(Common.LoadingSceneName).Add<LoadingHandler>();
        loading.camera = MainCamera(loading);
        loading.title = Title(loading);

        var theme = loading.themeHandler = loading.Add<LoadingThemeHandler>();
        theme.bg = Landscape(loading.title);
        // The pivots match the corners that the pieces are aligned to: (0, 1) is the upper left,
        // (1, 1) the upper right and (.5, 0) the middle of the foot. A picture of any size then
        // grows inward from its edge.
        theme.centerIcon = Decoration(loading.title, "Centre", new(.5f, .5f)).Sized(440, 400).At(0, -250);
        theme.decoTop1 = Decoration(loading.title, "Upper left", new(0, 1)).At(0, 0, ChildAlign.UpperLeft);
        theme.decoTop2 = Decoration(loading.title, "Upper right", new(1, 1)).At(0, 0, ChildAlign.UpperRight);
        theme.decoBottom1 = Decoration(loading.title, "Foot", new(.5f, 0)).At(0, 0, ChildAlign.LowerCentre);
        Logo(loading.title);
        // The size is the same as that of the LoadingText template, 660 by 70, so a text placed in
        // here fits exactly.
        theme.loadingTextParent = loading.title.Rect("Text", 660, 70).At(0, 146, ChildAlign.LowerCentre);
        theme.normalSeasonData = LoadingSeasonalData.Load(LoadingSeasonalData.NormalPath);
        theme.loadingSeasonList = LoadingSeasonList.Load();

        var frame = loading.title.Box("gauge_dark", 380, 34).At(0, 88, ChildAlign.LowerCentre).Named("Progress");
        loading.progressBg = frame.gameObject;
        // The bar is as large as its frame less the margins. Progress shows through FillAmount,
        // from 0 to 1, and not through the width, so the bar must stay in Filled mode.
        loading.progress = frame.Box("gauge_honey", 0, 0).Fill(4, 4, 4, 4);
        loading.progress.Mode = ImageMode.Filled;
        loading.progress.FillAmount = 0;
        return loading.gameObject;
    }

    [Template("LoadingText")]
    static GameObject LoadingText()
    {
        var root = GameObject.Rect("LoadingText");
        var text = root.rect.Sized(660, 70).Add<TextSwitchHandler>();
        // The label starts empty because the texts arrive later, through SetTextData. Each stays
        // for the two seconds set below.
        text.textComponent = root.rect.Label("", new(27, Pal.White, Outline: Tone.Blue), 660, lines: 2);
        text.duration = 2;
        return root;
    }

    /// <summary>
    /// The play scene has the same content as the pages, and its root is named PagesName, not
    /// Common.PlaySceneName.
    /// </summary>
    [Template(Common.PlaySceneName)]
    static GameObject Play() => Pages();

    /// <summary>What all pages stand in.</summary>
    [Template(PagesName)]
    static GameObject Pages()
    {
        var pages = new GameObject(PagesName);
        MainCamera(pages.transform);
        return pages;
    }

    static Camera MainCamera(Component parent)
    {
        var camera = new GameObject("Main Camera", parent.transform).Add<Camera>();
        camera.Background = Pal.LagoonDark;
        return camera;
    }

    static Canvas Title(Component parent)
    {
        var title = parent.CanvasBelow("Title");
        title.Order = TitleOrder;
        return title;
    }

    /// <summary>In a wide window it covers the column in the middle, not the whole window.</summary>
    static Image Landscape(Canvas title) => title.Rect("Landscape").Fill().Backdrop("bg_title");

    static void Logo(Canvas title) => title.Picture("logo").Pivot(.5f, .5f).At(0, 196);

    /// <summary>It shows once a season gives it a picture.</summary>
    static Image Decoration(Canvas title, string name, Vector2 pivot)
    {
        // The image starts switched off, so a season without a picture for this place shows no
        // blank box. It also lets clicks through to what lies below.
        var image = title.Rect(name).Pivot(pivot.X, pivot.Y).Add<Image>().Off();
        image.IsRaycastTarget = false;
        image.KeepsAspect = true;
        return image;
    }
}

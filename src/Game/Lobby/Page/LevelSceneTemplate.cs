/*
 * Builds the lobby's object tree and fills the bound fields of the page, the overlay handler, the
 * player plate and the layer manager. Build makes the canvas, the pager, the tabs, the overlay
 * handler and four layers first, and only then calls the Add methods, which put their parts into
 * those. Two layers belong to the home tab and travel with it; the top bar and the tab bar hang on
 * the column outside the pager and stay in place.
 */
namespace Orbolo;

/// <summary>Builds the lobby. Tabs and banners are templates of their features, which it asks for by name.</summary>
static partial class LevelSceneTemplate
{
    /// <summary>What the bars cover of every tab.</summary>
    public const float TopBarHeight = 99, TabBarHeight = 112;

    [Template("Scenes/LevelScene")]
    static GameObject Build()
    {
        var page = new GameObject(Scene.LevelSceneName).Add<LevelSceneHandler>();
        page.Add<ForcePopupManager>();
        page.subCamera = new GameObject("Sub Camera", page.transform).Add<Camera>().Off();
        page.subCamera.Background = Pal.LagoonDark;
        page.canvas = page.CanvasBelow();
        page.rootCanvasRaycaster = page.canvas.Get<UiRaycaster>()!;

        var column = page.canvas.Rect("Column").Fill();
        column.Add<ClipBox>();
        page.scrollPage = ScrollPage.Below(column);
        // The tabs are made in the order of LevelSceneMenu.TYPE, store 0 to collection 4. The page
        // compares the pager's index with those numbers, so another order here would make it take
        // one tab for another.
        page.storeTab = Part<StorePopupHandler>("StoreTab", Tab(page, "Store")).Fill();
        page.leaderboardRoot = Part<LeaderboardRoot>("LeaderboardTab", Tab(page, "Leaderboard")).Fill();
        var home = Tab(page, "Home");
        page.teamRoot = Part<TeamRoot>("TeamTab", Tab(page, "Team")).Fill();
        page.collectionTab = Part<CollectionTabView>("CollectionTab", Tab(page, "Collection")).Fill();
        page.levelScrollView = LevelMapTemplates.MapBelow(home);

        // Must come before the Add calls: AddPlayArea and AddTopBar read it from the page.
        var overlay = page.overlayHandler = column.Add<LevelSceneOverlayHandler>();
        overlay.bottomShadow = home.Picture("lobby_foot_shade").Pivot(.5f, 0).At(0, TabBarHeight, ChildAlign.LowerCentre).Rect;
        page.playAreaRaycaster = Layer(home, "Play area");
        page.bannerIconRaycaster = Layer(home, "Banners");
        page.currencyRaycaster = Layer(column, "Top bar");
        page.bottomTabRaycaster = Layer(column, "Tab bar");
        // Two points outside the column, 220 left of its left edge and 160 above its top edge.
        overlay.leftHidePos = column.Rect("Left hide").At(-220, 0, ChildAlign.MiddleLeft);
        overlay.topHidePos = column.Rect("Top hide").At(0, 160, ChildAlign.UpperCentre);

        AddPlayArea(page, page.playAreaRaycaster);
        AddBanners(overlay, page.bannerIconRaycaster);
        AddTopBar(page, page.currencyRaycaster);
        page.bottomMenu = LevelSceneMenu.Below(page.bottomTabRaycaster);
        overlay.bottomTabUI = page.bottomMenu.RectTf;

        // Here the canvases are only put into groups; InitializeLayers gives the groups their
        // orders. The play area and the top bar share a group, and so an order.
        var layers = page.Add<LevelSceneLayerManager>();
        layers.overlayLayers = [page.playAreaRaycaster.Get<Canvas>(), page.currencyRaycaster.Get<Canvas>()];
        layers.bottomOverlayLayers = [page.bottomTabRaycaster.Get<Canvas>()];
        layers.bannerLayers = [page.bannerIconRaycaster.Get<Canvas>()];
        return page.gameObject;
    }

    /// <summary>
    /// Creates the template below the parent and returns its component. An unknown name throws at
    /// once with that name in the message, where a null would only show up later in some field.
    /// </summary>
    [NonTryCatchable]
    static T Part<T>(string template, Component parent) where T : Component =>
        (Templates.Get(template)
            ?? throw new InvalidOperationException($"The lobby lacks the template \"{template}\".")).Create<T>(parent.transform);

    /// <summary>
    /// Appends a page to the pager's content, so the order of the calls is the order of the tabs.
    /// </summary>
    static RectTransform Tab(LevelSceneHandler page, string name)
    {
        var tab = page.scrollPage.Content.Rect(name);
        tab.Add<Image>().Color = Pal.Cream;
        tab.Add<ClipBox>();
        return tab;
    }

    /// <summary>A part of the page with an order and an input of its own.</summary>
    static UiRaycaster Layer(Component parent, string name) => parent.CanvasBelow(name).Fill().Get<UiRaycaster>()!;

    static void AddTopBar(LevelSceneHandler page, Component layer)
    {
        // The row that the bar's items share, 48 below the top edge and so about the middle of the
        // 99 that the bar covers.
        const float Line = -48;
        var overlay = page.overlayHandler;
        // The picture takes taps itself, so a tap between the buttons does not fall through to
        // what lies below the bar.
        layer.Picture("bar_top").At(0, 0, ChildAlign.UpperCentre).IsRaycastTarget = true;
        var bar = overlay.upInfoTr = layer.Rect("Info").Fill();

        overlay.topLeftRt = bar.Rect("Player", 264, 80).At(148, Line, ChildAlign.UpperLeft);
        var plate = overlay.topLeftRt.Box("pill_well", 230, 54).At(17, 0).Add<PlayerPlate>();
        // The width and place are only a start; PlayerPlate.Redraw widens the name by what the
        // star count leaves. If a count needs 20 of its 54, then 54 - 20 - 4 = 30 is spare: the
        // name becomes 84 + 30 = 114 wide and its middle moves by 15, from -22 to -7.
        plate.nameText = plate.Label("", new(24, Pal.White), PlayerPlate.NameWidth).Aligned(TextAlign.Left).At(PlayerPlate.NameX, 0);
        plate.nameText.FontSizeMin = PlayerPlate.SmallestName;
        plate.stars = plate.Add<StarStatusBarHandler>();
        // Without a size of its own, it only joins icon and count, so that Redraw moves both with
        // one position.
        plate.starPlace = plate.Rect("Stars", 0, 0);
        plate.starPlace.Icon("star", 30).At(40, 1);
        plate.stars.countText = plate.starPlace.Label("", new(22, Pal.White), 54).Aligned(TextAlign.Left).At(84, 0);
        overlay.playerPlate = plate;
        overlay.profileBanner = Part<ProfileBanner>(nameof(ProfileBanner), overlay.topLeftRt).At(-92, 0);

        overlay.coin = bar.CoinBar().At(-296, Line, ChildAlign.UpperRight);
        var dictionary = bar.RoundButton("info", size: 60).Named("Dictionary").At(-120, Line, ChildAlign.UpperRight);
        // The face's first child goes off, and the book takes its place.
        dictionary.face!.GetChild(0).Off();
        dictionary.face.Picture("lobby_book");
        // RedDotFor returns the dot, so the scale shrinks the dot and not the button.
        dictionary.OnClick(page.OnClickDictionaryButton).RedDotFor<BubbleRecyclerGuideBadgeInitializer>().Scaled(.75f);
        var settings = bar.RoundButton("gear", size: 60).Named("Settings").At(-48, Line, ChildAlign.UpperRight);
        settings.OnClick(page.OnClickSettingButton).RedDotFor<SnsBadgeInitializer>().Scaled(.75f);
        overlay.dictionaryButton = dictionary.gameObject;
        overlay.dictionaryButtonTf = dictionary.RectTf;
        overlay.settingButton = settings.gameObject;
        overlay.settingButtonTf = settings.RectTf;
    }

    static void AddPlayArea(LevelSceneHandler page, Component layer)
    {
        var overlay = page.overlayHandler;
        page.playButton = Part<PlayButton>(nameof(PlayButton), layer).At(0, 210, ChildAlign.LowerCentre);
        overlay.playButton = (RectTransform)page.playButton.transform;

        overlay.welcomebackBubbleStart = layer.Rect("Welcome start").At(0, 60);
        overlay.welcomebackBubblePoint = layer.Rect("Welcome point").At(-108, 272, ChildAlign.LowerCentre);
        var bubble = layer.Picture("lobby_welcome_bubble").Named("Welcome back").Off();
        // Gets order 31, one more than the banner layer's 30. The bubble's canvas is in none of
        // the layer manager's lists, so its order is set here.
        bubble.Add<Canvas>().Order = LevelSceneLayerManager.BannerLayer + 1;
        overlay.welcomebackBubble = bubble.gameObject;
        overlay.welcomebackBubbleCount = bubble.Label("", new(28, Pal.White, Outline: Tone.Blue), 60);
    }
}

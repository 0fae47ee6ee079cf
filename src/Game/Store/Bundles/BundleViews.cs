/*
 * Builds the templates that BundlePopup creates by product. Each template method calls Frame for
 * the scene, ribbon, timer and buttons, adds a shelf for coins and boosters, and ends with either
 * a badge or the seals. The helpers write the parts they make into the fields of the
 * StoreItemBundle and its layout handler, and some find earlier parts by list position or by
 * component, so the order of calls matters. The holiday views go through Dress; the hard level
 * view uses HardShelf, once alone and once beside a video.
 */
using static Orbolo.OfferKit;

namespace Popup.StorePopup;

/// <summary>The views of <see cref="BundlePopup"/>: one frame, and for each bundle a scene, a hero and a colour.</summary>
static class BundleViews
{
    const float Width = 648, Height = 1040, ShelfWidth = 592, ShelfHeight = 290, ShelfY = 704, ButtonY = 936, HeroY = -36;
    const float LargestItem = 1.8f;

    [Template("WeekendSaleBundlePopup")]
    static GameObject Weekend()
    {
        var view = Frame<StoreItemBundle>("offer_scene_weekend", "offer_hero_weekend", KeyColour.Coral).View;
        BeforeCoins(view, Shelf<BundleItemLayoutHandler>(view));
        return WithSeals(view);
    }

    [Template("LevelClearBundlePopup")]
    static GameObject LevelClear()
    {
        var view = Frame<StoreItemBundle>("offer_scene_party", "offer_hero_clear", KeyColour.Grape).View;
        BeforeCoins(view, Shelf<BundleItemLayoutHandler>(view));
        WithBadge(view, "img_badge_red_l");
        return view.gameObject;
    }

    [Template("DontGiveUpBundlePopup")]
    static GameObject DontGiveUp()
    {
        var (view, _, hero, _) = Frame<StoreItemBundle>("offer_scene_sea", "img_dontgiveup", KeyColour.Sky);
        view.itemImg = hero;
        view.bSetImgOffset = Vector2.Zero;
        Shelf<BundleItemLayoutHandler>(view);
        return WithSeals(view);
    }

    [Template(nameof(MegaSaleBundlePopup))]
    static GameObject MegaSale()
    {
        var view = Frame<MegaSaleBundlePopup>("offer_scene_vault", "offer_hero_mega", KeyColour.Honey).View;
        Shelf<BundleItemLayoutHandler>(view);
        WithBadge(view, "img_badge_megasale");
        var button = view.btnBuy!.Sized(360, 112).At(90, 0);
        view.discountPrice = button.GetInChildren<Label>(includeInactive: true)!;
        // The old price is added to the button's parent, so it stands beside the button and not on
        // it: the button's 360 around 90 spans -90 to 270, and the label's 160 around -196 spans
        // -276 to -116.
        view.prevPrice = button.transform.Parent!.Label("", TextLook.Heading with { Colour = Pal.InkSoft, Size = 40 }, 160).At(-196, 4);
        view.prevPriceLine = view.prevPrice.StrikeLine(150, 6);
        return view.gameObject;
    }

    [Template("HolidayBundleNewPopup")]
    static GameObject Holiday()
    {
        var (view, scene, _, ribbon) = Frame<StoreItemBundle>("offer_scene_party", hero: null, KeyColour.Coral);
        Dress(view, scene, ribbon).timerHue = view.timerHolder!.Add<HueSaturationController>();
        return WithSeals(view);
    }

    [Template("HolidayBundlePopup")]
    static GameObject ClassicHoliday()
    {
        var (view, scene, hero, ribbon) = Frame<StoreItemBundle>("offer_scene_party", "bundle_holiday", KeyColour.Coral);
        var changer = Dress(view, scene, ribbon);
        changer.LegacyBg = hero!.transform.Parent!.gameObject;
        changer.LegacyTreasureImage = hero.Scaled(1.8f);
        changer.ribbons = [ribbon.Get<Image>()!];
        changer.ribbons[0].Sprite = Sprites.Get("ribbon_plain");
        return WithSeals(view);
    }

    [Template("HardLevelBundlePopup")]
    static GameObject HardLevel()
    {
        var (view, scene, hero, ribbon) = Frame<StoreItemBundle>("offer_scene_hard", "offer_hero_hard", KeyColour.Coral);
        Restyled(scene, "offer_scene_superhard");
        Restyled(hero!, "offer_hero_superhard");
        Restyled(ribbon.Get<Image>()!, "ribbon_grape");
        // No material is given for Normal, since BundlePopup raises this bundle to Hard at least.
        // Coral matches the key that Frame was given, and grape the ribbon_grape sprite.
        var letters = ribbon.titleText.Add<TextMaterialChanger>();
        letters.hardTextMaterial = KeyColour.Coral.Letters;
        letters.superHardTextMaterial = KeyColour.Grape.Letters;

        view.itemCountsHolder = HardShelf(view, ShelfWidth, isBesideVideo: false).FromTop(0, ShelfY);
        Video(view);
        return WithSeals(view);
    }

    static (T View, Image Scene, Image? Hero, TitleHolder Ribbon) Frame<T>(string picture, string? hero, KeyColour key)
        where T : StoreItemBundle, new()
    {
        var view = GameObject.Rect(typeof(T).Name).rect.Sized(Width, Height).At(0, -40).Add<T>();
        view.Panel(Width, Height);
        var scene = view.OfferScene(picture);
        // Without a hero, as in Holiday, the rays are left out too and Hero in the result is null;
        // callers that use it with ! must pass a picture name.
        if (hero is not null)
            scene.Rays(820, Pal.White with { A = .4f }).At(0, HeroY);
        var heroImage = hero is null ? null : scene.Rect("Hero").At(0, HeroY).Bobbing(4).Picture(hero);
        scene.Twinkles(420, 320).At(0, HeroY);
        var ribbon = view.OfferRibbon("", key);
        view.titleText = ribbon.titleText;
        view.timerHolder = view.TimerPill().FromTop(0, 514);
        view.btnBuy = view.Rect("Price").FromTop(0, ButtonY).MainButton("").Named("Buy");
        view.btnClose = view.OfferClose();
        return (view, scene, heroImage, ribbon);
    }

    static T Shelf<T>(StoreItemBundle view) where T : BundleItemLayoutHandler, new()
    {
        var shelf = view.Shelf(ShelfWidth, ShelfHeight, spacing: 5).FromTop(0, ShelfY);
        var back = shelf.Add<Image>();
        back.Sprite = Sprites.Get("well");
        back.Mode = ImageMode.Sliced;
        shelf.Padding = Padding.All(8);
        view.itemCountsHolder = shelf.Add<ItemCountsHolder>();
        var layout = shelf.Add<T>();
        layout.storeItemBundle = view;
        layout.itemLayout = shelf;
        layout.defaultHolderBg = Sprites.Get("well");
        layout.withCoinHolderBg = Sprites.Get("well_white");

        // The coins must come first. Holder adds to itemRoots and itemScaleTargets, so the coins
        // are index 0 there and the boosters 1 to 3, and BeforeCoins relies on itemRoots[0].
        // itemHolderBgs gets the boosters alone, so its indexes run one lower.
        var (coinHolder, coins) = Holder();
        view.coinLayout = layout.coinItemBg = Coins(coinHolder, coins);
        view.playerboosterLayout = Boosters(PlayBoosters);
        view.readyboosterLayout = Boosters(ReadyBoosters);
        view.readyinfinityboosterLayout = Boosters(EndlessBoosters);
        return layout;

        GameObject Boosters(ItemCountHandler.Type[] kinds)
        {
            var (holder, room) = Holder();
            // The == compares array references, so the smaller 58 is for the very EndlessBoosters
            // array, not for a copy with the same kinds.
            room.ItemGrid(kinds == OfferKit.EndlessBoosters ? 58 : 66, kinds).GrowingIn(FitOf(holder), LargestItem);
            layout.itemHolderBgs.Add(holder);
            return holder.gameObject;
        }

        (Image, RectTransform) Holder()
        {
            // Nested rects give each effect a transform of its own: Room for the fit, Scale for
            // itemScaleTargets, Pop for itemRoots. On a single transform they could overwrite each
            // other's scale.
            var holder = shelf.Box("well_white", 0, 0).Share();
            var scaled = Fitted(holder).Rect("Scale").Fill();
            var room = scaled.Rect("Pop").Fill();
            layout.itemScaleTargets.Add(scaled);
            layout.itemRoots.Add(room);
            return (holder, room);
        }
    }

    /// <summary>
    /// Puts the content in a rect that declares 164 by 212 as needed. If the four holders of Shelf
    /// share its width equally, each gets (592 - 2 * 8 - 3 * 5) / 4 = 140.25, less than that 164,
    /// so the content has to be fitted.
    /// </summary>
    static RectTransform Fitted(Component holder)
    {
        var room = holder.Rect("Room").Fill();
        room.Add<FitsParent>().needed = new(164, 212);
        return room;
    }

    static FitsParent FitOf(Component holder) => holder.GetInChildren<FitsParent>(includeInactive: true)!;

    static GameObject Coins(Component holder, Component room) =>
        holder.AsCoinCount(room.CoinNumber(46, 140).At(0, -60), room.Picture("offer_coins").At(0, 20));

    /// <summary>What the price would bring without the sale, struck through.</summary>
    static void BeforeCoins(StoreItemBundle view, BundleItemLayoutHandler shelf)
    {
        view.beforeCoinText = shelf.itemRoots[0].Label("", TextLook.Label with { IsHeavy = true }, 100).At(0, -98);
        view.beforeCoinText.StrikeLine(52, 3);
    }

    static HolidayBundlePopupChanger Dress(StoreItemBundle view, Image scene, TitleHolder ribbon)
    {
        var changer = Shelf<HolidayBundlePopupChanger>(view);
        changer.bg = scene;
        changer.innerBg = changer.Get<Image>()!;
        changer.ribbon = HolidayRibbon.Around(view, ribbon);
        // The right-hand side runs first: withCoinHolderBg is well_white from Shelf, and it
        // replaces well both as the default holder and as the sprite of the shelf itself.
        changer.innerBg.Sprite = changer.defaultHolderBg = changer.withCoinHolderBg;
        view.bonusRewardTag = Templates.Get(nameof(BonusRewardTag))!.Create<BonusRewardTag>(view.transform, active: false)
            .FromTop(236, 226);
        // The scale stays 0 until .3, then grows past 1 and settles there at .6.
        view.bonusRewardTag.Add<Animator>().State("on", new Clip(.6f).Scale((0, 0), (.3f, 0), (.6f, 1, Ease.OutBack)));
        return changer;
    }

    /// <summary>
    /// HardLevel uses it twice: wide in the view, and at 406 inside the video set, with the coins
    /// at .82. Unlike in Shelf, the coins stay out of itemRoots, so the play boosters come first
    /// there.
    /// </summary>
    static ItemCountsHolder HardShelf(StoreItemBundle view, float width, bool isBesideVideo, Component? parent = null)
    {
        var shelf = (parent.Live() ?? view).Shelf(width, ShelfHeight, spacing: 8);
        var layout = shelf.Add<HardLevelBundleDynamicLayoutHandler>();
        layout.storeItemBundle = view;
        layout.isNonPuLayout = isBesideVideo;
        var coins = shelf.Well(0, 0).Share();
        Coins(coins, Fitted(coins).Rect("Pop").Scaled(isBesideVideo ? .82f : 1));
        layout.playboosterLayout = Boosters(PlayBoosters);
        layout.readyboosterInfinityLayout = Boosters(EndlessBoosters);
        return shelf.Add<ItemCountsHolder>();

        GameObject Boosters(ItemCountHandler.Type[] kinds)
        {
            var holder = shelf.Well(0, 0).Share().Add<HardLevelBundleItemHolder>();
            var room = Fitted(holder).Rect("Pop").Fill();
            holder.layoutGroup = room.ItemGrid(66, kinds).GrowingIn(FitOf(holder), LargestItem);
            holder.itemCount = holder.Label("", new(32, Pal.White), 124).InkOutlined();
            layout.itemHolders.Add(holder);
            layout.itemRoots.Add(room);
            return holder.gameObject;
        }
    }

    /// <summary>The bundle moves to the left, and leaves room for a bomb that a video pays.</summary>
    static void Video(StoreItemBundle view)
    {
        // Each x is the centre of its part: -93 with half of 406 spans -296 to 110, and 209 with
        // half of 174 spans 122 to 296. Together that is the 592 of ShelfWidth with a gap of 12,
        // so a change to one number needs the others.
        const float bundleWidth = 406, videoWidth = 174, bundleX = -93, videoX = 209;
        // Off at first, so the view starts in its plain layout; bSetObjects hands the set over for
        // switching. It fills the view, so ShelfY and ButtonY mean the same places inside it.
        var set = view.Rect("With video").Fill().Off();
        view.bSetObjects = [set.gameObject];
        view.bSetItemCountsHolder = HardShelf(view, bundleWidth, isBesideVideo: true, set).FromTop(bundleX, ShelfY);
        view.bSetBuyBtn = set.Button("", Tone.Green, bundleWidth, 104).FromTop(bundleX, ButtonY).Named("Buy");

        var card = set.Box("card_grape", videoWidth, ShelfHeight).FromTop(videoX, ShelfY);
        card.Words("Free", 36, KeyColour.Grape, 150).At(0, 104);
        view.bSetAdRewardIcon = card.Icon("icon_bomb_l", 116).transform;
        card.Words("1", 40, KeyColour.Grape, 100).At(0, -92);
        // The watch button, its disabled twin and the claimed mark lie in one place. The first
        // alone starts on, and whoever shows another must hide it.
        view.bSetWatchAdsBtn = set.VideoButton(videoWidth, 88).FromTop(videoX, ButtonY);
        view.bSetWatchAdsDisableBtn = set.NoVideoButton(videoWidth, 88).FromTop(videoX, ButtonY).Off();
        view.bSetWatchAdsClaimed = set.Icon("seal_chosen", 76).FromTop(videoX, ButtonY).Named("Claimed").Off().gameObject;
    }

    static void Restyled(Image image, string superHard)
    {
        // Takes the sprite that the image has now for both normal and hard, so the picture must be
        // set before this call.
        var changer = image.Add<SpriteChanger>();
        changer.normalSprite = image.Sprite;
        changer.hardSprite = image.Sprite;
        changer.superHardSprite = Sprites.Get(superHard);
    }

    static void WithBadge(StoreItemBundle view, string picture)
    {
        var badge = view.Seal("", picture).FromTop(-240, 250);
        view.badgeRoot = badge.gameObject;
        view.badgeImage = badge.GetInChildren<Image>(includeInactive: true);
        view.badgeText = badge.GetInChildren<Label>(includeInactive: true);
        view.bundlePopupAnimation = view.Add<BundlePopupAnimation>();
        // When on, the badge swells to 1.14 by .2, is back at 1 by .5 and rests until the loop
        // restarts at 1.6; off holds it at 1.
        view.bundlePopupAnimation.saleTags.Add(badge.Add<Animator>()
            .TriggerState("off", new Clip().Scale((0, 1)))
            .TriggerState("on", Clip.Loop(1.6f).Scale((0, 1), (.2f, 1.14f), (.5f, 1), (1.6f, 1))));
    }

    /// <summary>
    /// The value badge sits where WithBadge puts its own, so a view gets one or the other. The
    /// discount seal starts hidden.
    /// </summary>
    static GameObject WithSeals(StoreItemBundle view)
    {
        view.valueBadges = [view.ValueSeal(OfferValueBadge.Kind.Efficiency, "img_badge_megasale").FromTop(-240, 250)];
        view.discountBadgeRoot = view.Seal("Price Drop!").FromTop(250, 450).Off().gameObject;
        return view.gameObject;
    }
}

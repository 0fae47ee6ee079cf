/*
 * Fills the lobby's banner layer and stores the banners in the overlay handler's fields. Build
 * calls AddBanners once the handler and the layer exist. Children are made in the order in which
 * they stand in their column, so moving a line moves a banner. Banner makes those known by their
 * class, AddEventBanners those that the events describe; both go through Part, which throws if a
 * template is missing.
 */
using Orbolo.UserSurvey;

namespace Orbolo;

// The banners, from the top of each column to its foot.
static partial class LevelSceneTemplate
{
    const float BesidePlayScale = 1.2f;

    static void AddBanners(LevelSceneOverlayHandler overlay, Component layer)
    {
        // The room ends 109 below the top edge, the bar's 99 and a gap of 10, and 241 above the
        // bottom edge. Both columns hang in it.
        overlay.sideRootTf = layer.Rect("Room").Fill(bottom: 241, top: TopBarHeight + 10).Rect("Sides").Fill();

        var left = overlay.leftBannerTf = BannerColumn(overlay.sideRootTf, "Left", 60, ChildAlign.UpperLeft);
        overlay.seasonalRushBanner = Banner<SeasonalRushBanner>(left, overlay.OnClickSeasonalRushBanner);
        overlay.teamBattleBanner = Banner<TeamBattleBanner>(left);
        overlay.bandChestBanner = Banner<BandChestBanner>(left, overlay.OnClickBandChestBanner);
        overlay.vantrelRaceBanner = Banner<VantrelRaceSceneBanner>(left, overlay.OnClickVantrelRaceBanner);
        overlay.starRaceBanner = Banner<StarRaceSceneBanner>(left, overlay.OnClickStarRaceBanner);
        overlay.blastMineBanner = Banner<BlastMineBanner>(left);
        overlay.showdownLiveBanner = Banner<ShowdownLiveBanner>(left);
        overlay.moonlitHarvestBanner = Banner<MoonlitHarvestBanner>(left);
        overlay.toTheMoonBanner = Banner<ToTheMoonBanner>(left);
        overlay.carnivalMidwayBanner = Banner<CarnivalMidwayBanner>(left);
        overlay.wipeUpBanner = Banner<WipeUpBanner>(left);
        overlay.ancientPulseBanner = Banner<AncientPulseBanner>(left);
        overlay.userSurveyBanner = Banner<UserSurveyBanner>(left);
        AddEventBanners(overlay, left, BannerSide.Left);
        // A copy of the children at this moment, event banners included. A banner added to the
        // column after this line would be missing from the list.
        overlay.leftBannerList = [.. left.Children.Select(child => child.gameObject)];

        var right = overlay.rightBannerTf = BannerColumn(overlay.sideRootTf, "Right", -60, ChildAlign.UpperRight);
        overlay.dailyQuestBanner = Banner<DailyQuestBanner>(right);
        overlay.gemDigBanner = Banner<GemDigBanner>(right);
        overlay.tidyMartBanner = Banner<TidyMartBanner>(right);
        overlay.mergeBanner = Banner<MergeBanner>(right);
        overlay.seasonalDashBanner = Banner<SeasonalDashBanner>(right);
        overlay.luckyBoxBanner = Banner<LuckyBoxBanner>(right);
        AddEventBanners(overlay, right, BannerSide.Right);
        // Made after the event banners, so the drawers stand at the column's foot.
        overlay.goldenPiggyGroup = Part<BundlePairDrawerBanner>("GoldenPiggyDrawer", right);
        overlay.seasonWeekendGroup = Part<BundlePairDrawerBanner>("SeasonWeekendDrawer", right);
        overlay.levelClearThreeChoiceGroup = Part<BundlePairDrawerBanner>("LevelClearThreeChoiceDrawer", right);
        overlay.rightBannerList = [.. right.Children.Select(child => child.gameObject)];
        // Both sit inside the first drawer, which must therefore exist by now. The search includes
        // inactive children, so a banner that is switched off is found too.
        overlay.coinDashBanner = overlay.goldenPiggyGroup.GetInChildren<CoinDashBanner>(includeInactive: true)!;
        overlay.piggyBankBanner = overlay.goldenPiggyGroup.GetInChildren<PiggyBankIcon>(includeInactive: true)!;

        // This one and the two beside the play button hang outside the columns, so neither side
        // list holds them.
        overlay.collectEventBanner = Banner<CollectEventBanner>(layer, overlay.OnClickCollectEventBanner)
            .At(0, -152, ChildAlign.UpperCentre);
        overlay.leagueBanner = Banner<LeagueBanner>(BesidePlay(layer, -1), overlay.OnClickLeagueBanner);
        overlay.seasonPassBanner = Banner<SeasonPassBanner>(BesidePlay(layer, 1), overlay.OnClickSeasonPassBanner);
    }

    /// <summary>Makes the banners that the events name themselves.</summary>
    [NonTryCatchable]
    static void AddEventBanners(LevelSceneOverlayHandler overlay, Component column, BannerSide side)
    {
        // Runs once for each column. A manager with no banner, or with one for the other side, is
        // passed over. Both runs add to the same list, the left side first.
        foreach (var manager in Director.ManagedEvents)
            if (manager.Banner is { } banner && banner.Side == side)
                overlay.eventBanners.Add(Part<BaseOverlayPack>(banner.Template, column));
    }

    /// <summary>Makes the template that is named like the class.</summary>
    /// <param name="onClick">For those whose taps go through the overlay: it listens to the banner's first button.</param>
    [NonTryCatchable]
    static T Banner<T>(Component parent, Action? onClick = null) where T : Component
    {
        var banner = Part<T>(typeof(T).Name, parent);
        // An inactive button counts too; a banner without one gets no listener.
        if (onClick is not null)
            banner.GetInChildren<CustomButton>(includeInactive: true).Live()?.OnClick(onClick);
        return banner;
    }

    static RectTransform BannerColumn(Component parent, string name, float x, ChildAlign corner)
    {
        // The pivot is the top centre, so x runs from the corner to the column's middle: 60 on the
        // left, -60 on the right.
        var column = parent.Rect(name, BannerKit.Width, BannerKit.Height).Pivot(.5f, 1).At(x, 0, corner);
        // By their outer edges: a drawer grows towards the map.
        column.Add<ColumnLayout>().Align = corner;
        return column;
    }

    /// <summary>
    /// The side is -1 or 1, which puts the holder at x = -280 or 280 from the bottom centre. The
    /// holder carries the scale, so the banner inside grows with it.
    /// </summary>
    static RectTransform BesidePlay(Component layer, int side) =>
        layer.Rect("Beside play", BannerKit.Width, BannerKit.Height).Scaled(BesidePlayScale).At(side * 280, 204, ChildAlign.LowerCentre);
}

namespace Orbolo;

// In each column results come first and locked previews last; seven show at most.
partial class LevelSceneOverlayHandler
{
    public const int MostBanners = 7;

    /// <summary>Stays free below a full column.</summary>
    const float ColumnFoot = 150;

    /// <summary>They found no room in a full column since all were last redrawn.</summary>
    internal readonly List<GameObject> crowdedOut = [];

    Vector3 leftBannerBaseScale, rightBannerBaseScale;
    bool bannerBaseScaleCached;

    public void CheckShowBannersCount()
    {
        if (leftBannerTf == null || rightBannerTf == null)
            return;
        if (!bannerBaseScaleCached)
        {
            leftBannerBaseScale = leftBannerTf.LocalScale;
            rightBannerBaseScale = rightBannerTf.LocalScale;
            bannerBaseScaleCached = true;
        }

        var left = ArrangeColumn(leftBannerList);
        var right = ArrangeColumn(rightBannerList);
        var scale = left == MostBanners || right == MostBanners
            ? Math.Min(CalcFitScale(leftBannerTf, leftBannerBaseScale.Y, left), CalcFitScale(rightBannerTf, rightBannerBaseScale.Y, right))
            : 1;
        leftBannerTf.LocalScale = leftBannerBaseScale * scale;
        rightBannerTf.LocalScale = rightBannerBaseScale * scale;
    }

    /// <returns>How many show.</returns>
    int ArrangeColumn(List<GameObject> bannerList)
    {
        var shown = 0;
        foreach (var (index, banner) in OrderBannersByLockState(bannerList).Index())
        {
            banner.transform.SiblingIndex = index;
            if (!banner.ActiveSelf)
                continue;
            if (shown < MostBanners)
            {
                shown++;
                continue;
            }
            banner.SetActive(false);
            crowdedOut.Add(banner);
        }
        return shown;
    }

    /// <summary>Once a banner has left a full column, those that it kept out are due again.</summary>
    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (crowdedOut.Count > 0 && Scene.CurrentPopup == null && (HasRoomAgain(leftBannerList) || HasRoomAgain(rightBannerList)))
            RefreshAllBanners();
    }

    bool HasRoomAgain(List<GameObject> column) =>
        crowdedOut.Exists(column.Contains) && column.Count(static banner => banner != null && banner.ActiveSelf) < MostBanners;

    List<GameObject> OrderBannersByLockState(List<GameObject>? bannerList) =>
        [.. (bannerList ?? []).Where(root => root != null).OrderBy(root => IsEndedBanner(root) ? 0 : IsBannerLocked(root) ? 2 : 1)];

    static float CalcFitScale(RectTransform bannerTf, float baseScaleY, int shownCount)
    {
        if (shownCount <= 0 || bannerTf.ChildCount == 0 || bannerTf.Parent is not RectTransform room
            || bannerTf.GetChild(0) is not RectTransform first)
            return 1;
        var layout = bannerTf.Get<ColumnLayout>();
        var gaps = layout == null ? 0 : layout.Spacing * (shownCount - 1) + layout.Padding.Top + layout.Padding.Bottom;
        var needed = (gaps + first.Size.Y * shownCount) * baseScaleY;
        var available = room.Size.Y - ColumnFoot;
        return needed <= 0 || available <= 0 ? 1 : Math.Min(1, available / needed);
    }

    /// <summary>It has a result that the player hasn't seen.</summary>
    bool IsEndedBanner(GameObject bannerRoot) =>
        bannerRoot.ActiveSelf && EndedBannerStatusOf(bannerRoot) is { } status && BannerModeResolver.Resolve(status) == BannerMode.Ended;

    IEventSeasonStatus? EndedBannerStatusOf(GameObject bannerRoot) =>
        Holds(bannerRoot, gemDigBanner) ? GemDigSeasonStatus.Instance
        : Holds(bannerRoot, tidyMartBanner) ? TidyMartSeasonStatus.Instance
        : Holds(bannerRoot, showdownLiveBanner) ? ShowdownLiveSeasonStatus.Instance
        : Holds(bannerRoot, blastMineBanner) ? BlastMineSeasonStatus.Instance
        : Holds(bannerRoot, ancientPulseBanner) ? AncientPulseSeasonStatus.Instance
        : Holds(bannerRoot, moonlitHarvestBanner) ? MoonlitHarvestSeasonStatus.Instance
        : Holds(bannerRoot, bandChestBanner) ? TeamChestSeasonStatus.Instance
        : Holds(bannerRoot, teamBattleBanner) ? TeamBattleSeasonStatus.Instance
        : Holds(bannerRoot, vantrelRaceBanner) ? RaceSeasonStatus.Vantrel
        : Holds(bannerRoot, starRaceBanner) ? RaceSeasonStatus.Star
        : Holds(bannerRoot, seasonalRushBanner) ? SeasonalRushSeasonStatus.Instance
        : null;

    bool IsBannerLocked(GameObject bannerRoot) => IsEventBannerLocked(bannerRoot) || IsCompetitionBannerLocked(bannerRoot);

    bool IsEventBannerLocked(GameObject bannerRoot) =>
        Holds(bannerRoot, toTheMoonBanner) && toTheMoonBanner.IsLockedPreview
        || Holds(bannerRoot, luckyBoxBanner) && luckyBoxBanner.IsLockedPreview
        || Holds(bannerRoot, seasonalDashBanner) && seasonalDashBanner.IsLockedPreview
        || Holds(bannerRoot, gemDigBanner) && gemDigBanner.IsLockedPreview
        || Holds(bannerRoot, tidyMartBanner) && tidyMartBanner.IsLockedPreview
        || Holds(bannerRoot, mergeBanner) && mergeBanner.IsLockedPreview
        || Holds(bannerRoot, wipeUpBanner) && wipeUpBanner.IsLockedPreview
        || Holds(bannerRoot, dailyQuestBanner) && dailyQuestBanner.IsLockedPreview
        || Holds(bannerRoot, carnivalMidwayBanner) && carnivalMidwayBanner.IsLockedPreview
        || Holds(bannerRoot, collectEventBanner) && collectEventBanner.IsLockedPreview
        || Holds(bannerRoot, ancientPulseBanner) && ancientPulseBanner.IsLockedPreview;

    bool IsCompetitionBannerLocked(GameObject bannerRoot) =>
        Holds(bannerRoot, showdownLiveBanner) && showdownLiveBanner.IsLockedPreview
        || Holds(bannerRoot, moonlitHarvestBanner) && moonlitHarvestBanner.IsLockedPreview
        || Holds(bannerRoot, bandChestBanner) && bandChestBanner.IsLockedPreview
        || Holds(bannerRoot, teamBattleBanner) && teamBattleBanner.IsLockedPreview
        || Holds(bannerRoot, vantrelRaceBanner) && vantrelRaceBanner.IsLockedPreview
        || Holds(bannerRoot, starRaceBanner) && starRaceBanner.IsLockedPreview
        || Holds(bannerRoot, seasonalRushBanner) && seasonalRushBanner.IsLockedPreview
        || Holds(bannerRoot, blastMineBanner) && blastMineBanner.IsLockedPreview;

    static bool Holds(GameObject bannerRoot, Component? banner) => banner != null && banner.gameObject == bannerRoot;
}

/*
 * Orders the two banner columns, caps how many show in each and shrinks both when one is full.
 * CheckShowBannersCount is the entry point and has to run after banners have been switched on or
 * off, since it counts the active ones. Banners over the cap are switched off and remembered in
 * crowdedOut, and OnUpdate watches that list to redraw everything once a place is free.
 */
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
        // The scales are read once, before the first shrink. Reading them later would take a
        // shrunken scale for the base, and the columns would get smaller with each call.
        if (!bannerBaseScaleCached)
        {
            leftBannerBaseScale = leftBannerTf.LocalScale;
            rightBannerBaseScale = rightBannerTf.LocalScale;
            bannerBaseScaleCached = true;
        }

        var left = ArrangeColumn(leftBannerList);
        var right = ArrangeColumn(rightBannerList);
        // Both columns take the smaller of the two fits, so they stay equal in size even when only
        // one is full. Below seven on both sides they keep their base scale.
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
        // The order is built as a list before the loop, so switching a banner off can't change it
        // midway. Inactive banners get a place too but don't count: with nine active, seven stay
        // and the last two are crowded out.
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
        // The refresh empties crowdedOut and fills it anew, so this doesn't fire again every
        // frame. It holds back while a popup is open.
        if (crowdedOut.Count > 0 && Scene.CurrentPopup == null && (HasRoomAgain(leftBannerList) || HasRoomAgain(rightBannerList)))
            RefreshAllBanners();
    }

    /// <summary>
    /// Only a column that lost a banner counts. If one of its seven goes, six are left and the
    /// crowded one gets its chance.
    /// </summary>
    bool HasRoomAgain(List<GameObject> column) =>
        crowdedOut.Exists(column.Contains) && column.Count(static banner => banner != null && banner.ActiveSelf) < MostBanners;

    /// <summary>
    /// Destroyed banners drop out. The sort is stable, so banners of equal rank keep the order of
    /// their list, and a result outranks a lock.
    /// </summary>
    static List<GameObject> OrderBannersByLockState(List<GameObject>? bannerList) =>
        [.. (bannerList ?? []).Where(root => root != null).OrderBy(root => IsEndedBanner(root) ? 0 : IsBannerLocked(root) ? 2 : 1)];

    static float CalcFitScale(RectTransform bannerTf, float baseScaleY, int shownCount)
    {
        if (shownCount <= 0 || bannerTf.ChildCount == 0 || bannerTf.Parent is not RectTransform room
            || bannerTf.GetChild(0) is not RectTransform first)
            return 1;
        var layout = bannerTf.Get<ColumnLayout>();
        var gaps = layout == null ? 0 : layout.Spacing * (shownCount - 1) + layout.Padding.Top + layout.Padding.Bottom;
        // The first child's height stands for every banner. Seven of 200 with a spacing of 10 and
        // no padding need 1460 at base scale 1; a room of 1310 leaves 1160 above the foot, which
        // gives a scale of about 0.79.
        var needed = (gaps + first.Size.Y * shownCount) * baseScaleY;
        var available = room.Size.Y - ColumnFoot;
        // A column is never enlarged, and sizes of zero or less, as before a layout, leave the
        // scale at 1.
        return needed <= 0 || available <= 0 ? 1 : Math.Min(1, available / needed);
    }

    /// <summary>It has a result that the player hasn't seen.</summary>
    static bool IsEndedBanner(GameObject bannerRoot) =>
        bannerRoot.ActiveSelf && BannerModeResolver.Resolve(EndedBannerStatusOf(bannerRoot)) == BannerMode.Ended;

    static IEventSeasonStatus? EndedBannerStatusOf(GameObject bannerRoot) => bannerRoot.Get<ILobbyBanner>()?.SeasonStatus;

    static bool IsBannerLocked(GameObject bannerRoot) => IsEventBannerLocked(bannerRoot) || IsCompetitionBannerLocked(bannerRoot);

    static bool IsEventBannerLocked(GameObject bannerRoot) =>
        bannerRoot.Get<ILobbyBanner>() is { IsLockedPreview: true } and not IContestBanner;

    static bool IsCompetitionBannerLocked(GameObject bannerRoot) => bannerRoot.Get<IContestBanner>() is { IsLockedPreview: true };
}

/*
 * Grants the rewards of its Param on entry, shows them as pooled cells in a grid, and on leaving
 * hands them to RewardAnimationPopup for the flight. OnWillEnter sets the texts, grants, and then
 * draws the cells in display order. Grant also notes the coin count and the badge packs in fields,
 * which OnWillLeave reads much later. QueueAsync wraps its arguments in a Param and queues the
 * popup.
 */
namespace Orbolo;

/// <summary>Grants a list of rewards itself, shows them in a grid, and lets them fly when it closes.</summary>
public class CommonGridRewardPopup : BasePopupHandler
{
    const float CellScale = 1.15f;

    /// <param name="zone">The place in the store's log.</param>
    /// <param name="reason">The place that the wallet records.</param>
    /// <param name="titleText">A key, in whose text {0} is the season's number.</param>
    /// <param name="skipPackPresentation">Badge packs fly to the album and open without a show.</param>
    public class Param(
        string zone, string reason, TillowStatus status, List<RewardInfo> rewards, int seasonNumber, string? titleText = null,
        string? descText = null, bool skipPackPresentation = false, Action? onGranted = null)
    {
        public string zone = zone, reason = reason;
        public TillowStatus status = status;
        public List<RewardInfo> rewards { get; set; } = rewards;
        public string? titleText = titleText, descText = descText;
        public int seasonNumber = seasonNumber;
        public bool skipPackPresentation = skipPackPresentation;
        public Action? onGranted = onGranted;
    }

    [Bound] internal Label titleText = null!, descText = null!;
    [Bound] internal Transform rewardContentRoot = null!;
    [Bound] internal CustomButton btnClaim = null!;

    /// <summary>
    /// Empty until the cells are drawn, so a popup that was refused on entry leaves without a
    /// flight.
    /// </summary>
    List<RewardInfo> unClaimedrewardList = [];
    int animStartCoinValue = -1;
    IReadOnlyList<CollectionPendingPack>? collectionPacks;

    public List<RewardDrawer> RewardDrawers { get; } = [];
    public Param? popupParam { get; set; }

    /// <summary>Ends when the popup has closed; the rewards may still be flying.</summary>
    public static Task QueueAsync(
        string zone, string reason, string? title, string? description, int seasonNumber,
        TillowStatus status, params RewardInfo[] rewardInfos) =>
        Scene.QueueAsync(
            nameof(CommonGridRewardPopup), new Param(zone, reason, status, [.. rewardInfos], seasonNumber, title, description));

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Anything but a Param is refused before a text is set or a reward granted.
        if (param is not Param request)
            return Refuse(ZelqResult.Failure);
        popupParam = request;
        ShowLine(titleText, request.titleText, key => LocalizedStringFormatter.Format(key, request.seasonNumber));
        ShowLine(descText, request.descText, LocalizationHelper.GetString);
        Grant(request);

        unClaimedrewardList = RewardDrawerHolder.InDisplayOrder(CollectionRewardGate.Resolve(request.rewards));
        foreach (var reward in unClaimedrewardList)
        {
            var cell = PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, rewardContentRoot).Data;
            cell.DrawNewReward(reward, glow: true);
            // The scale is set for each cell taken from the pool, as the grid shows its cells
            // larger than their normal size.
            cell.transform.LocalScale = new(CellScale);
            RewardDrawers.Add(cell);
        }
        ArrangeInReadingOrder();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        if (unClaimedrewardList.Count == 0)
            return ZelqResult.Success;
        // The wallet already holds the new coins, so the count from before the grant goes along as
        // the start: with 500 coins and a reward of 100, the flight is given 500 and not 600.
        var flight = new RewardAnimationPopup.Param(
            unClaimedrewardList, coinStartOverride: animStartCoinValue, collectionPacks: collectionPacks);
        return Scene.ShowPopup(nameof(RewardAnimationPopup), flight);
    }

    /// <summary>The grid fills from below, so that its short row is the top one; the rows go in last to first.</summary>
    public void ArrangeInReadingOrder()
    {
        // Without a grid that is limited by columns there are no rows to reorder, and the cells
        // stay as they were added.
        if (rewardContentRoot.Get<GridLayout>().Live() is not { Limit: GridLimit.Columns, LimitCount: >= 1 and var columns })
            return;
        // Walks back in blocks of one row. Seven cells in three columns go in as 4 5 6, then 1 2
        // 3, then 0; filled from the lower left, cell 0 stands alone on top and 4 5 6 at the
        // bottom. RewardDrawers itself keeps its order.
        for (var end = RewardDrawers.Count; end > 0; end -= columns)
            foreach (var cell in RewardDrawers[Math.Max(0, end - columns)..end])
                cell.transform.SetAsLastSibling();
    }

    static void ShowLine(Label label, string? key, Func<string, string?> textOf)
    {
        // A line without a key is switched off instead of showing an empty label.
        label.gameObject.SetActive(!string.IsNullOrEmpty(key));
        if (!string.IsNullOrEmpty(key))
            RtlTextHelper.SetText(label, textOf(key));
    }

    void Grant(Param request)
    {
        // Must be read before the grant below, or the flight would start from the new balance.
        animStartCoinValue = Wallet.GetItemCount(Common.ITEM_COIN);
        var packs = CollectionPackInbox.PacksOf(() =>
        {
            // The callback runs only if the rewards were really given.
            if (RewardManager.TryGiveRewards(request.status, request.zone, request.reason, [.. request.rewards]))
                Platform.SafeCallback(request.onGranted);
        });
        // Otherwise the field stays null, and the flight gets no list of packs.
        if (request.skipPackPresentation)
            collectionPacks = packs;
    }

    [Template(nameof(CommonGridRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<CommonGridRewardPopup>((popup, root) =>
    {
        root.RewardLight(0);
        popup.titleText = root.Label("", new(56, Pal.White, Outline: Tone.Yellow), 660, lines: 2).At(0, 480);
        popup.descText = root.Label("", new(30, Pal.Cream), 620, lines: 2).At(0, 365);
        var grid = root.Rect("Rewards", 640, 720).At(0, -60).Add<CenterGridLayoutGroup>();
        grid.CellSize = new(RewardKit.CellSize);
        grid.Spacing = new(44, 24);
        grid.Align = ChildAlign.Middle;
        grid.Limit = GridLimit.Columns;
        grid.LimitCount = RewardRowLayout.MaxColumns;
        // ArrangeInReadingOrder counts on this corner; starting at the top would turn its rows
        // upside down.
        grid.StartCorner = GridCorner.LowerLeft;
        popup.rewardContentRoot = grid.transform;
        // There is no claim handler, since the rewards were granted on entry; the button just
        // closes the popup.
        popup.btnClaim = root.ClaimButton();
        popup.btnClaim.Add<PopupCloseButton>();
    });
}

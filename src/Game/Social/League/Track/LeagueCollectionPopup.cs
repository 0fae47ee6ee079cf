/*
 * Draws the league's reward track and answers whether the player wants to play. On entry the total
 * points in LeagueCollectionManager select one tier, which sets both the gauge and the scroll
 * position of the list, while the timer and play button follow the VantrelLeagueData passed in.
 * Rows come from a pool that is registered while drawing and cleared after leaving.
 */
namespace ZelqPlatform.VantrelRush.Template.League;

/// <summary>The whole track of the league, climbing upwards. It closes with true when the player wants to play.</summary>
public class LeagueCollectionPopup : BasePopupHandler
{
    /// <summary>The size of the last tier's reward in the gauge, where that is a single thing.</summary>
    const float FrameRewardSizeFactor = .7f;

    const string RowPool = nameof(LeagueCollectionItem);

    [Bound] internal ScrollView scrollRect = null!;
    [Bound] internal LeagueCollectionItem scrollItem = null!;
    [Bound] internal MaxAnchorGauge maxAnchorGauge = null!;
    [Bound] internal RewardDrawer gaugeRewardDrawer = null!;
    [Bound] internal VantrelTimer timerHolder = null!;
    [Bound] internal CustomButton infoButton = null!, playButton = null!, closeButton = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        infoButton.OnClick(OnClickInfo);
        playButton.OnClick(OnClickPlay);
        closeButton.OnClick(OnClickClose);
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var track = LeagueCollectionManager.Instance;
        var tiers = track.Initializer.Tiers;
        // Needs at least one tier. onTier is measured against this tier's own collectCount, so
        // when the two are equal the tier is full.
        var tier = tiers[track.GetTierIndex(track.GetTotalCollectCount(), out var onTier)];
        DrawGauge(tier, onTier, isLast: tier == tiers[^1]);
        DrawList(tiers, tier, isClear: onTier == tier.collectCount);
        if (param is not VantrelLeagueData { myData: { } myData })
            return timerHolder.SetTimerText("Finished");
        // Covers a season that ends while the popup is open; the check below covers one already
        // over on entry, or a league that isn't enabled.
        timerHolder.OnTimerFinished = ShowOver;
        if (!VantrelRushHelper.IsRankingAliveIn(myData))
            ShowOver();
        return timerHolder.SetFinishTime(myData);
    }

    public override ZelqResult OnDidLeave()
    {
        base.OnDidLeave();
        return PoolWrapper.ClearPool(RowPool);
    }

    public override void OnClickClose() => Scene.CloseByNamePopup(nameof(LeagueCollectionPopup), false);

    /// <summary>
    /// The play button is handed the close handler, so after the season it answers false instead of
    /// true.
    /// </summary>
    void ShowOver() => playButton.OnlyCloses(OnClickClose);

    void OnClickPlay() => Scene.CloseByNamePopup(nameof(LeagueCollectionPopup), true);

    void OnClickInfo() => Scene.ShowPopup(LeagueLook.TrackRulesPopup);

    void DrawGauge(LeaguePersonalTier tier, int onTier, bool isLast)
    {
        maxAnchorGauge.UpdateGaugeImmediate(onTier, tier.collectCount);
        var isChest = gaugeRewardDrawer.DrawTierReward(tier.Rewards);
        gaugeRewardDrawer.Scaled(isLast && !isChest ? FrameRewardSizeFactor : 1);
        if (isLast && onTier >= tier.collectCount)
            maxAnchorGauge.ActiveCheckImage(true, 0);
    }

    /// <summary>The tier in progress stands at the top of the window, as far as the list is long enough.</summary>
    void DrawList(List<LeaguePersonalTier> tiers, LeaguePersonalTier current, bool isClear)
    {
        var content = scrollRect.Content!;
        var last = tiers.Count - 1;
        PoolWrapper.RegisterObject(RowPool, scrollItem.gameObject);
        // Runs backwards so that the last tier becomes the top row.
        for (var index = last; index >= 0; index--)
        {
            var row = PoolWrapper.GetItem<LeagueCollectionItem>(RowPool, content).Data;
            row.Live()?.Scaled(1).SetData(tiers[index], index, current.Index, last, isClear && index == current.Index);
        }

        // The new rows must be laid out before the content's height is read below.
        Layout.Flush();
        var pitch = scrollItem.RectTf.Size.Y + content.Get<ColumnLayout>()!.Spacing;
        var furthest = Math.Max(0, content.Size.Y - scrollRect.Window.Size.Y);
        // The rows above the current one belong to later tiers. With 10 tiers, a pitch of 100 and
        // a window of 500, index 6 scrolls 3 rows to 300, while index 1 would need 800 and is held
        // at 500, the end of the list.
        content.AnchoredPosition = content.AnchoredPosition with { Y = Math.Min(pitch * (last - current.Index), furthest) };
    }

    [Template(nameof(LeagueCollectionPopup))]
    static GameObject Build() => EventFrame.Page<LeagueCollectionPopup>(LeagueLook.Look, (popup, page) =>
    {
        page.Hero(y: 280, size: 220);
        popup.timerHolder = page.Timer().AsContestTimer();
        popup.infoButton = page.Info();
        popup.closeButton = page.TakeClose();
        popup.playButton = page.PlayBar();

        var sheet = page.Sheet(top: 390);
        (popup.maxAnchorGauge, popup.gaugeRewardDrawer) = sheet.Rect("Track", EventPage.Width, 100).FromTop(0, 62).TrackGauge();
        popup.scrollRect = sheet.List(0, 0, spacing: 0).Fill(top: 116);
        popup.scrollRect.Content!.SetWidth(EventPage.Width);
        // Stays inactive, as the pattern for the pooled rows and the measure of their height.
        popup.scrollItem = Templates.Get(RowPool)!.Create<LeagueCollectionItem>(sheet, active: false);
    });
}

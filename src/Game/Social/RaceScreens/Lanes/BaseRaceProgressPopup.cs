/*
 * Shows the lanes of a race in a popup that opens in two stages. OnWillEnter lays out either the
 * offline notice or, through SetData, the lanes as last seen; OnDidEnter then calls UpdateData,
 * which moves the racers who have changed. itemDataList and cacheItemDataList share one order with
 * the lanes and boxes, so an index means the same racer in all four. cts lives from OnWillEnter to
 * OnWillLeave, and its token limits the animations. The closing buttons go through CloseProgress,
 * which turns into a claim while isReward is set.
 */
namespace ZelqPlatform.VantrelRace.Template;

/// <summary>The lanes of a race. They open as the player last saw them, and then move to where the racers are.</summary>
public abstract partial class BaseRaceProgressPopup : BasePopupHandler
{
    /// <summary>What it closes with, unless its data or its claim failed.</summary>
    public sealed record ReturnParam(bool clickedPlayButton, bool rewardClaimed);

    /// <summary>The player comes first; the others keep their lanes, whatever their scores.</summary>
    public sealed class RaceItemSort : IComparer<VantrelRaceItemData?>
    {
        /// <summary>
        /// A null counts as equal to everything, which gives a reliable order only among non-null
        /// racers; SetData drops nulls with OfType before it sorts.
        /// </summary>
        public int Compare(VantrelRaceItemData? a, VantrelRaceItemData? b) => a is null || b is null ? 0 : PlaceOf(a).CompareTo(PlaceOf(b));

        /// <summary>
        /// The -1 comes before lane numbers from 0 up. Lanes 0, 1 and 2 with the player on 1 are
        /// sorted as 1, 0, 2.
        /// </summary>
        static int PlaceOf(VantrelRaceItemData racer) => VantrelRaceDataHelper.IsMyItemData(racer) ? -1 : racer.LaneNumber;
    }

    [Bound] internal VantrelTimer timer = null!;
    [Bound] internal List<BaseRaceLine> raceLineList = [];

    /// <summary>One for each lane.</summary>
    [Bound] internal List<BaseRaceRewardBox> rewardBoxList = [];

    [Bound] internal Button quitButton = null!, continueButton = null!, claimButton = null!, playButton = null!;

    /// <summary>The lane of a racer who has finished lies in front of it.</summary>
    [Bound] internal Transform GoalLine = null!;

    /// <summary>Tells what wins the race, as long as it can be won.</summary>
    [Bound] internal Label goalText = null!;

    [Bound(Optional = true)] internal GameObject? noConnectObj;
    [Bound(Optional = true)] internal Label? noConnectText;

    /// <summary>
    /// Taken once in OnWillEnter. OnDidEnter goes by the same answer, so it won't look for racers
    /// after an offline layout even if the service has come back in between.
    /// </summary>
    bool isConnected = true;

    /// <summary>A reward waits to be claimed.</summary>
    bool isReward;

    bool rewardClaimed;
    /// <summary>
    /// Set by SetData; it ties the reward bubble and the owed prize to one group.
    /// </summary>
    string? currentGroupId;
    [NotCopied] CancellationTokenSource? cts;

    /// <summary>The racers now, and as they were last seen. Both are in the order of the lanes.</summary>
    [NotCopied] List<VantrelRaceItemData> itemDataList = [], cacheItemDataList = [];

    protected abstract string TutorialPopupName { get; }
    protected abstract RewardChestBase.EventType EventType { get; }
    protected abstract string PopupName { get; }
    protected abstract IRaceHelper RaceHelper { get; }

    bool IsStarRace => EventType == RewardChestBase.EventType.StarRace;

    public static bool CanConfirmWithoutClaim(ReceiveRewardResult? result) => VantrelRaceDataHelper.CanConfirmWithoutClaim(result);

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        CtsHelper.ReAllocate(ref cts);
        // When time runs out in an open popup, ShowEnd goes by isReward as it stands and doesn't
        // ask the helper again.
        timer.OnTimerFinished = ShowEnd;
        InitBeforeSetData();
        isConnected = !TrovaneHelper.IsServiceUnavailable;
        if (!isConnected)
            return ApplyOfflineLayout();

        // A param of another type becomes null here, which SetData reports as a failure, and the
        // popup closes.
        var result = SetData(param as VantrelRaceData);
        RaceHelper.DismissOpenBadge();
        if (result.HasError())
            Scene.CloseByNamePopup(PopupName);
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        // cts is null once OnWillLeave has released it, and then there is no token left to animate
        // with.
        if (!isConnected || cts is null)
            return ZelqResult.Success;
        if (UpdateData().HasError())
            Scene.CloseByNamePopup(PopupName);
        else
            ShowFirstRankRewardBubbleAsync(cts.Token).Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        // A looping sound would outlast the popup if the animation that should stop it is cut
        // short.
        if (RaceHelper.IsMaxMoveDurationSound)
            SoundWrapper.StopLooping(RaceHelper.ProgressSoundName);
        return CtsHelper.TryRelease(ref cts);
    }

    public void OnClickContinue() => CloseProgress(clickedPlayButton: false);

    public void OnClickQuit() => CloseProgress(clickedPlayButton: false);

    public void OnClickPlay() => CloseProgress(clickedPlayButton: true);

    public void OnClickTutorialPopup() => Scene.ShowPopup(TutorialPopupName);

    public override void OnClickOutside()
    {
        if (CanEscape())
            OnClickQuit();
    }

    /// <summary>
    /// Escape obeys the same CanEscape check as a tap outside, and leads to the same claim or
    /// close.
    /// </summary>
    public override void OnClickEscape() => OnClickOutside();

    protected virtual ZelqResult InitBeforeSetData() => ZelqResult.Success;

    /// <summary>
    /// The order matters: the racers are sorted first, the cache is matched to them, and only then
    /// are the lanes drawn from the cache and given their current ranks. A failure makes
    /// OnWillEnter close the popup.
    /// </summary>
    protected virtual ZelqResult SetData(VantrelRaceData? data)
    {
        if (DebugWrapper.CheckAssert(data is not null, static () => "Invalid VantrelRaceData provided."))
            return ZelqResult.Failure;
        if (data.RankingDocument is { } ranking)
            timer.SetFinishTime(ranking.endTime);
        if (!VantrelRaceDataHelper.IsValidLeaderBoard(data.LeaderboardData))
        {
            DebugWrapper.LogWarning($"{PopupName} :: SetData : LeaderboardData is invalid. Closing popup.");
            return ZelqResult.Failure;
        }

        currentGroupId = data.LeaderboardData.groupId;
        itemDataList = SortItemList(data.LeaderboardData.itemDatas.OfType<VantrelRaceItemData>());
        var cache = RaceHelper.PopupCachedData;
        cache.LoadCacheLeaderBoardData();
        // Without a cache both names refer to the same list, so no score differs, nothing moves
        // and the lanes open at the current scores.
        cacheItemDataList = cache.CachedLeaderboardData is { Length: > 0 } seen ? [.. itemDataList.Select(LastSeen)] : itemDataList;
        cache.SetCacheLeaderBoardData([.. cacheItemDataList]);
        InitializeToCachedData();
        return UpdateToCurrentData();

        // A racer who has joined since starts from nothing. Who had more points before was seen in another race.
        VantrelRaceItemData LastSeen(VantrelRaceItemData racer)
        {
            var before = cache.CachedLeaderboardData.FirstOrDefault(old => old.UserId == racer.UserId);
            // Changed on a copy, because the original stays in itemDataList as the racer's current
            // state.
            var copy = new VantrelRaceItemData(racer);
            // Seen with 7 and now at 12, a racer starts at 7 and moves on. Seen with 14 and now at
            // 3, he starts at 3 and stays. Unknown until now and at 5, he starts at 0.
            copy.SetScore(Math.Min(before?.Score ?? 0, racer.Score));
            copy.SetRank(before?.Rank ?? racer.Rank);
            return copy;
        }
    }

    /// <summary>For templates: all but the lanes and the goal.</summary>
    protected void AddControls(EventPage page)
    {
        timer = page.Timer().AsContestTimer();
        page.Info().OnClick(OnClickTutorialPopup);
        quitButton = page.TakeClose().OnClick(OnClickQuit);
        var bar = page.Bar();
        playButton = bar.PlayButton().OnClick(OnClickPlay);
        // Claim and continue start switched off; ShowOnly later decides which one of the three
        // shows.
        claimButton = bar.PlayButton("Claim").OnClick(OnClickClaim).Off();
        continueButton = bar.PlayButton("Continue").OnClick(OnClickContinue).Off();
        var card = page.Body.Card(640, 320).FromTop(0, 740).Off();
        noConnectObj = card.gameObject;
        noConnectText = card.OfflineNotice().Text;
    }

    static List<VantrelRaceItemData> SortItemList(IEnumerable<VantrelRaceItemData> racers) => [.. racers.Order(new RaceItemSort())];

    ZelqResult ApplyOfflineLayout()
    {
        noConnectObj.Live()?.SetActive(true);
        RtlTextHelper.SetText(noConnectText, ServerUnavailableNotice.GetOfflineMessage("Please check your internet connection."));
        raceLineList.ForEach(static lane => lane.SetShown(false));
        rewardBoxList.ForEach(static box => box.SetShown(false));
        GoalLine.SetShown(false);
        ShowOnly(playButton);
        if (RaceHelper.CachedRankingDocument is { } ranking)
            timer.SetFinishTime(ranking.endTime);
        // The end time comes from the cached ranking, so the end can be shown without the service;
        // ShowEnd then replaces the play button.
        if (timer.FinishDateTime <= ClientTime.GetClientTime())
            ShowEnd();
        return ZelqResult.Success;
    }

    void InitializeToCachedData()
    {
        // The star race fills its boxes at once from the current racers. The other race fills only
        // those of prize winners already seen at the goal; OnArrived fills the rest as their
        // racers come in.
        foreach (var (box, racer) in rewardBoxList.Zip(IsStarRace ? itemDataList : cacheItemDataList))
            if (IsStarRace || racer.Rank <= RaceHelper.MaxRewardRank && racer.Score >= RaceHelper.MaxLevel)
                box.SetData(racer);

        // A lane without a racer, or whose data is refused, falls back to its waiting look.
        foreach (var (i, lane) in raceLineList.Index())
            if (i >= cacheItemDataList.Count || lane.SetData(cacheItemDataList[i]).HasError())
                lane.SetDefault();
    }

    ZelqResult UpdateToCurrentData()
    {
        // -1 lies outside the prize ranks, so it hides the mark. This also reaches the lanes
        // without a racer, which the Zip below leaves out.
        raceLineList.ForEach(static lane => lane.SetRank(-1));
        foreach (var (lane, now, before) in raceLineList.Zip(itemDataList, cacheItemDataList))
        {
            // Judged by the score last seen, not the current one: a racer who has finished since
            // must still start in his lane and be moved.
            var hadFinished = before.Score >= RaceHelper.MaxLevel;
            if (IsStarRace || !hadFinished)
                lane.SetRank(now.Rank);
            lane.SetActiveProgressLevel(true);
            lane.SetActiveProgressLine(true);
            if (hadFinished)
                ShowAtGoal(lane, now);
        }
        return ZelqResult.Success;
    }

    void ShowAtGoal(BaseRaceLine lane, VantrelRaceItemData racer)
    {
        lane.SetActiveProgressLevel(false);
        lane.SetClearImage(racer.IsMe);
        // keepWorld leaves the lane where it stands on screen; only its parent changes.
        lane.transform.SetParent(GoalLine, keepWorld: true);
    }

    /// <summary>
    /// quitButton isn't among the three and keeps its state.
    /// </summary>
    void ShowOnly(Button shown)
    {
        foreach (var button in (Button[])[playButton, claimButton, continueButton])
            button.SetShown(button == shown);
    }

    /// <summary>Nobody leaves a reward behind: every way out claims it first.</summary>
    void CloseProgress(bool clickedPlayButton)
    {
        RaceHelper.PlayButtonSound();
        // While a reward waits, the press claims it instead of closing, and the choice of button
        // is lost. Play, then a granted claim, then Continue closes with (false, true).
        if (isReward)
            OnClickClaimAsync().Forget();
        else
            Scene.CloseByNamePopup(PopupName, new ReturnParam(clickedPlayButton, rewardClaimed));
    }
}

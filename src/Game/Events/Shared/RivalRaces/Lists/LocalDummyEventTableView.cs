/*
 * Connects a race's content to the scrolling leaderboard of its base class, with rows drawn from a
 * pool named after the content. Bind comes before loading: it sets the source of the entries and
 * empties the reward caches that the rows share. CreateItem hands each row the content and the
 * prize cache, and ReleaseItem puts it back. A single reward bubble is lent to the row whose chest
 * was tapped and returned when the player drags, the row leaves or the list is cleared.
 */
namespace LocalDummyCommon;

/// <summary>
/// The board of a race as a list: it feeds the rows, owns the tooltip of their
/// chests, and lets a change of rank be heard and felt.
/// </summary>
public class LocalDummyEventTableView : LocalDummyLeaderboardView
{
    const string DefaultPoolName = nameof(LocalDummyEventUserItem);
    const string ArriveEffectName = "BoxCheckEffect", TravelSound = "ranking_slide", ArriveSound = "ranking_result";
    const float TravelSoundMinInterval = .06f;

    [Bound] internal LocalDummyEventUserItem itemTemplate = null!;

    /// <summary>A line above the first player without points.</summary>
    [Bound(Optional = true)] internal RectTransform? scoreDivider;
    internal bool useScoreDivider = true;

    /// <summary>Asked once for each rank, so that scrolling needs no memory for them.</summary>
    readonly Dictionary<int, IReadOnlyList<LocalDummyRewardInfo>> rankRewards = [];

    /// <inheritdoc cref="rankRewards"/>
    readonly Dictionary<int, RewardInfo?> shownPrizes = [];

    ILocalDummyEventContent? content;
    RewardBubble? rewardBubble;
    /// <summary>
    /// In unscaled time, so a slowed or paused game clock doesn't change the spacing of the
    /// haptics.
    /// </summary>
    double lastTravelHapticTime;

    public string PoolName { get; protected set; } = DefaultPoolName;

    public RectTransform? Viewport => tableView.Live()?.Window;

    /// <summary>A list that fills its parent.</summary>
    /// <param name="chest">Names the picture of a rank's chest.</param>
    public static LocalDummyEventTableView Build(Component parent, string token, Func<int, string> chest)
    {
        var view = parent.RivalList<LocalDummyEventTableView>();
        view.itemTemplate = LocalDummyEventUserItem.Build(view, token, chest);
        var divider = view.tableView.Content!.Rect("Divider", 620, 4).Off().Add<RoundBox>().Tinted(Pal.Clay);
        divider.IsRaycastTarget = false;
        view.scoreDivider = divider.Rect;
        return view;
    }

    public void Bind(ILocalDummyEventContent? value)
    {
        var name = value is null ? DefaultPoolName : $"{value.PoolKey}.{DefaultPoolName}";
        // Done while PoolName still holds the old name, since DropPool clears the pool by that
        // name.
        if (name != PoolName && PoolWrapper.HasPool(PoolName))
            Clear();
        content = value;
        PoolName = name;
        // Answers for the former content would be wrong for the new one. The caches are emptied in
        // place, so rows that hold shownPrizes see it too.
        rankRewards.Clear();
        shownPrizes.Clear();
    }

    /// <summary>
    /// Takes at most three rows and skips those the list has no live object for, so the result can
    /// be shorter than three, or empty.
    /// </summary>
    [FailureValue(Neutral.Empty)]
    public GameObject[] GetTopRankTutorialTargets() =>
        [.. Enumerable.Range(0, Math.Min(3, Entries.Count))
            .Select(index => tableView.GetListItem(index).Live()?.gameObject)
            .OfType<GameObject>()];

    public RewardBubble? GetRewardBubble()
    {
        // A live bubble is used again, so a tap on another chest moves the one bubble instead of
        // taking a second from the pool.
        rewardBubble = rewardBubble.Live() ?? PoolWrapper.GetItem<RewardBubble>(RewardBubble.TemplateName).Data;
        if (rewardBubble == null)
            return null;
        rewardBubble.gameObject.SetActive(true);
        // Removed before it is added, so repeated calls leave one subscription.
        tableView.OnScrolling -= ReturnBubbleOnDrag;
        tableView.OnScrolling += ReturnBubbleOnDrag;
        return rewardBubble;
    }

    public ZelqResult ReturnRewardBubble()
    {
        if (tableView != null)
            tableView.OnScrolling -= ReturnBubbleOnDrag;
        if (rewardBubble != null)
            PoolWrapper.Abandon(rewardBubble.gameObject);
        // Forgotten once it is back in the pool, so the next request asks the pool again.
        rewardBubble = null;
        return ZelqResult.Success;
    }

    public ZelqResult PlaceScoreDivider()
    {
        if (scoreDivider == null)
            return ZelqResult.Success;
        // An index of -1, from a switched-off divider or a board where all have points, hides the
        // line.
        var index = useScoreDivider ? FindFirstZeroScoreIndex() : -1;
        scoreDivider.gameObject.SetActive(index >= 0);
        if (index >= 0)
            scoreDivider.Pivot(.5f, .5f).At(0, tableView.GetGroupRect(index).Y + tableView.Spacing.Y / 2, ChildAlign.UpperCentre);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Scores of 40, 15, 0, 0 give 2. The divider parts the board properly as long as the entries
    /// come with the highest score first.
    /// </summary>
    public int FindFirstZeroScoreIndex()
    {
        for (var i = 0; i < Entries.Count; i++)
            if (Entries[i].Score <= 0)
                return i;
        return -1;
    }

    /// <summary>The pool copies a row of this list, and can't outlive it.</summary>
    protected override void OnDestroy() => DropPool();

    protected override LocalDummyLeaderboardItem? CreateItem(RectTransform parent)
    {
        // Registered on demand, because clearing the list drops the pool and the next row needs it
        // again.
        if (!PoolWrapper.HasPool(PoolName))
            PoolWrapper.RegisterObject(PoolName, itemTemplate.gameObject);
        var item = PoolWrapper.GetItem<LocalDummyEventUserItem>(PoolName, parent).Data.Live();
        item.Live()?.Bind(content, shownPrizes);
        return item;
    }

    protected override void ReleaseItem(GameObject item)
    {
        // An open bubble is a child of the row's anchor. It has to leave before the row goes back,
        // or it would go into the pool along with it.
        if (rewardBubble != null && rewardBubble.transform.IsInside(item.transform))
            ReturnRewardBubble();
        PoolWrapper.Abandon(item);
    }

    protected override IReadOnlyList<LeaderboardEntry>? LoadEntries() => content?.GetLeaderboard() ?? [];

    /// <summary>
    /// An empty answer is stored like any other, so a rank without rewards isn't asked about again.
    /// </summary>
    protected override IReadOnlyList<LocalDummyRewardInfo>? GetRankRewards(int rank) =>
        rankRewards.TryGetValue(rank, out var known) ? known : rankRewards[rank] = content?.GetRankRewards(rank) ?? [];

    protected override void OnClearItems()
    {
        ReturnRewardBubble();
        DropPool();
    }

    protected override void OnRefreshed()
    {
        // Fills the cache for every listed rank now, so that rows scrolled in later find their
        // rewards ready.
        foreach (var entry in Entries)
            GetRankRewards(entry.Rank);
        PlaceScoreDivider();
    }

    protected override void OnRankChangeStepped(int displayRank)
    {
        SoundWrapper.Play(TravelSound, TravelSoundMinInterval);
        // The sound's interval also limits the haptics: after one at 0, a step at .03 s is skipped
        // and one at .07 s is felt.
        if (Time.Unscaled - lastTravelHapticTime < TravelSoundMinInterval)
            return;
        lastTravelHapticTime = Time.Unscaled;
        HapticHelper.TryPlayHaptic(HapticType.Light);
    }

    protected override void OnRankChangeArrived(Vector3 worldPosition, Vector2 cellSize, bool isRankUp)
    {
        HapticHelper.TryPlayHaptic(HapticType.Heavy);
        // A fall in rank is felt but gets neither the sound nor the effect.
        if (!isRankUp)
            return;
        SoundWrapper.Play(ArriveSound);
        // The effect is placed inside the viewport; without one, or without a live effect from the
        // pool, the arrival ends with the sound.
        if (Viewport == null || PoolWrapper.GetItem<CommonEffectHandler>(ArriveEffectName, Viewport).Data.Live() is not { } effect)
            return;
        effect.Sized(cellSize.X, cellSize.Y).transform.Position = worldPosition;
        effect.PlayAndAbandon(2);
    }

    void DropPool()
    {
        if (PoolWrapper.HasPool(PoolName))
            PoolWrapper.ClearPool(PoolName);
    }

    void ReturnBubbleOnDrag(Vector2 position)
    {
        // Scrolling also happens without a finger, as when the list is moved by code; the bubble
        // stays open then.
        if (GamepadInput.PointerHeld)
            ReturnRewardBubble();
    }
}

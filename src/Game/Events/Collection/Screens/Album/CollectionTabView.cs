/*
 * Runs the album page through its visits. OnEnterTab syncs the season and shows either the lock or
 * the album with its remembered progress, and OnExitTab stops what the visit started and stores
 * the progress. Outside of that, OnEnable and each save of the album set framesToDraw, which
 * OnLateUpdate counts down to a Redraw. The page can thus be drawn before the player arrives;
 * isOnTab marks a real visit, and only then do the gauges grow and get stored.
 */
namespace Orbolo;

/// <summary>The lobby's fifth page: the album with its fifteen sets and its grand prize, or why there is none.</summary>
public partial class CollectionTabView : CustomUIBehaviour
{
    public const string GrandPrizeHintKey = "Collect all badges and get Grand Prize!", CompletedKey = "Completed!";
    public const string TabGuideKey = "Check out the Collection Tab!";

    const float StarBoxEntranceLeadDistance = 50;

    static readonly string[] boosters = [Common.ITEM_BOMB, Common.ITEM_BEAM, Common.ITEM_RAINBOW, Common.ITEM_LIGHTNING];

    [Bound] internal RectTransform setContent = null!;
    [Bound] internal ScrollView setScroll = null!;
    [Bound] internal Button progressBadgeButton = null!, emblemButton = null!, starBoxButton = null!;
    [Bound] internal Label starCountText = null!, titleText = null!, titleDeluxeText = null!, deluxeText = null!, grandPrizeText = null!;
    [Bound] internal GameObject title = null!, titleDeluxe = null!, emblemGlow = null!, lockUI = null!;

    /// <summary>Stands in the emblem's place in a round that has none.</summary>
    [Bound] internal GameObject trophy = null!;

    [Bound] internal List<GameObject> unLockUI = null!;
    [Bound] internal CollectionEmblemView emblemView = null!;
    [Bound] internal TimerHolder seasonTimer = null!;
    [Bound] internal RewardDrawer finalCoinDrawer = null!;
    [Bound] internal Label finalBoosterCountText = null!;
    [Bound] internal CustomButton infoButton = null!;

    readonly List<CollectionSetItemView> items = [];
    /// <summary>
    /// Null until first measured. Later moves start from these homes and not from a place already
    /// shifted.
    /// </summary>
    Vector2? starBoxHome, finalCoinPosition, finalBoosterPosition;
    Tween starBoxEntrance;
    ScrollPage? starBoxNavigation;
    TextBubble? hintBubble;
    bool isOnTab;
    /// <summary>
    /// Zero means that no redraw is pending.
    /// </summary>
    int framesToDraw;

    static CollectionUserData Album => CollectionManager.Data;

    protected override void OnCreate() => ScrollPageChildRouter.Attach(setScroll);

    protected override void OnEnable()
    {
        CollectionManager.Saved += RedrawSoon;
        CollectionBadgeMark.SyncRewardMark(Album);
        framesToDraw = 5;
    }

    protected override void OnDisable()
    {
        CollectionManager.Saved -= RedrawSoon;
        // Disabling the page in the middle of a visit counts as leaving it, so the progress is
        // stored here too.
        OnExitTab();
    }

    /// <summary>
    /// The album is drawn beside the lobby once that stands and has looked for its popups, and not in the same frame. The star
    /// box slides in as the page is about to arrive.
    /// </summary>
    [CalledPerFrame]
    protected override void OnLateUpdate()
    {
        // The count stands still while the scene changes, because the decrement is the last
        // condition to be read.
        if (framesToDraw > 0 && !Scene.IsChanging && --framesToDraw == 0)
            Redraw();
        if (starBoxNavigation == null || !starBoxNavigation.IsAtDestination(StarBoxEntranceLeadDistance))
            return;
        starBoxNavigation = null;
        starBoxEntrance.Play();
    }

    public void OnEnterTab(ScrollPage? navigation)
    {
        var state = CollectionSeasonFlow.SyncState(out _);
        // Every other state ends here with the lock: no progress is loaded, no entrance is played
        // and isOnTab isn't set.
        if (state is not (CollectionSeasonState.Active or CollectionSeasonState.Completed))
        {
            ShowLock(state == CollectionSeasonState.Locked);
            return;
        }
        ActiveOneOfLockUIAndUnlockUI(isLock: false);
        // This and LoadProgressMemory come before Redraw, since UpdateProgress needs both to
        // decide whether the gauges grow from the stored counts.
        isOnTab = true;
        LoadProgressMemory();
        Redraw();
        ResetScroll();
        // Comes after Redraw, which decides whether the star box is shown at all.
        PlayStarBoxEntrance(navigation);
        if (state == CollectionSeasonState.Active)
            ShowTutorialAfterDelayAsync(CollectionKit.Renew(ref tutorialCts)).Forget();
    }

    public void OnExitTab()
    {
        // These steps run even when no visit was begun, as OnDisable comes here as well. The
        // progress below is stored only for a real visit.
        ResetStarBoxEntrance();
        emblemView.StopIdle();
        CollectionKit.ReleaseHint(ref hintBubble);
        CtsHelper.TryRelease(ref tutorialCts);
        CollectionTabGuide.HideFor(infoButton);
        if (!isOnTab)
            return;
        // Stopped in the middle of its growth, the gauge keeps the counts reached so far, and the
        // next visit goes on from them.
        progressTween.Kill();
        SaveProgressMemory();
        isOnTab = false;
    }

    /// <summary>Who saves the album has filled this frame.</summary>
    void RedrawSoon() => framesToDraw = Math.Max(framesToDraw, 2);

    public void Redraw()
    {
        // Cancels a pending countdown, so that the page isn't drawn a second time a few frames
        // later.
        framesToDraw = 0;
        var data = Album;
        CollectionBadgeMark.SyncRewardMark(data);
        // False means that there is no season or that its art isn't loaded. The page's contents
        // then stay as they are, and the star mark is synced as unavailable.
        if (!DrawSeasonArtOrShowComingSoon())
        {
            CollectionBadgeMark.SyncStarRewardMark(data, available: false);
            return;
        }
        RefreshStarBoxAvailability();
        // Has to come before UpdateProgress, whose Draw reaches into items for every set.
        BuildItems();
        foreach (var (set, tile) in items.Index())
            tile.SetData(set, data.GetSetProgress(set), showNewBadge: true);
        // Runs after SetData because it lays the growing progress over the final one that the
        // tiles have just been given.
        UpdateProgress(data);
        starCountText.Text = $"{data.starCount}";
        DrawTitle(data);
        DrawEmblem(CollectionEmblem.ForRound(data.round));
        DrawGrandPrize(data.round);
    }

    /// <summary>
    /// The view may be gone when the callback comes, and Live then drops the hint.
    /// </summary>
    public void OnClickInfo() => Scene.ShowPopup(nameof(CollectionTutorialPopup), null, _ => this.Live()?.ShowProgressHint());

    public void OnClickEmblem() => Scene.ShowPopup(nameof(CollectionEmblemDetailPopup), CollectionEmblem.ForRound(Album.round));

    public void OnClickStarBox()
    {
        // Asked again on the tap, since availability may have changed after the button was drawn.
        if (CollectionStarBoxFlow.ShouldShowBanner(Album, CollectionStarBoxFlow.IsAvailable()))
            Scene.ShowPopup(nameof(CollectionStarRewardsPopup));
    }

    public void ShowProgressHint()
    {
        if (isOnTab && progressBadgeButton.gameObject.ActiveInHierarchy)
            CollectionKit.ShowHint(
                ref hintBubble, transform, progressBadgeButton.transform, 36, GrandPrizeHintKey, TextBubble.Side.Right, seconds: 3);
    }

    static void OpenSet(int setIndex) => Scene.ShowPopup(nameof(CollectionSetPopup), setIndex);

    void ActiveOneOfLockUIAndUnlockUI(bool isLock)
    {
        lockUI.SetActive(isLock);
        unLockUI.ForEach(part => part.SetActive(!isLock));
    }

    void ShowLock(bool isBelowLevel)
    {
        ActiveOneOfLockUIAndUnlockUI(isLock: true);
        // The lock level shows the padlock; every other reason shows the text about a coming
        // collection.
        lockUI.Get<CollectionLockView>()!.Show(isBelowLevel ? CollectionLockView.Face.Locked : CollectionLockView.Face.ComingSoon);
    }

    /// <returns>Whether there is an album to draw.</returns>
    bool DrawSeasonArtOrShowComingSoon()
    {
        // With a season set, the answer depends only on its art being loaded, and the lock isn't
        // touched.
        if (!string.IsNullOrEmpty(Album.seasonId))
            return CollectionArtAtlas.IsLoaded(CollectionArtAtlas.ThemeAtlasOf(Album.seasonId));
        ShowLock(!CollectionSeason.IsUnlocked(PlayerInfo.HighestClearedLevelNumber));
        return false;
    }

    void RefreshStarBoxAvailability()
    {
        var available = CollectionStarBoxFlow.IsAvailable();
        // Who drags the page in sees it before he has arrived.
        if (available)
            ActiveOneOfLockUIAndUnlockUI(isLock: false);
        var show = CollectionStarBoxFlow.ShouldShowBanner(Album, available);
        // A box hidden in the middle of its entrance goes home, so it doesn't reappear at a
        // shifted place.
        if (!show)
            ResetStarBoxEntrance();
        starBoxButton.Shown(show).Interactable = show;
        seasonTimer.Shown(available);
        // The timer gets an end only if the album's season is open at the current UTC time.
        if (available && CollectionSeason.TryGetOpenSeason(CollectionLiveOps.Seasons, TimeHelper.NowUtc, Album.seasonId, out var season))
            seasonTimer.SetTimer(season.SeasonId, season.EndUtc);
    }

    void BuildItems()
    {
        // Tiles are made once and reused by later redraws, so OpenSet is added to each only once.
        while (items.Count < CollectionUserData.SetCount)
        {
            items.Add(setContent.Part<CollectionSetItemView>());
            items[^1].OnClick += OpenSet;
        }
    }

    void DrawTitle(CollectionUserData data)
    {
        title.SetActive(data.round < 2);
        titleDeluxe.SetActive(data.round > 1);
        // The name is asked for round 1 in every round, because the round has a line of its own in
        // deluxeText.
        var name = CollectionOpenPopup.TitleOf(CollectionSeasonSchedule.ThemeNameOf(data.seasonId), round: 1);
        RtlTextHelper.SetText(titleText, name);
        RtlTextHelper.SetText(titleDeluxeText, name);
        deluxeText.Write(CollectionOpenPopup.RoundNameKey(data.round));
    }

    void DrawEmblem(CollectionEmblemGrade grade)
    {
        var hasEmblem = grade != CollectionEmblemGrade.None;
        emblemButton.Shown(hasEmblem);
        emblemGlow.SetActive(hasEmblem);
        trophy.SetActive(!hasEmblem);
        emblemView.Shown(hasEmblem).SetGrade(grade);
        if (hasEmblem)
            emblemView.PlayIdle();
    }

    void DrawGrandPrize(int round)
    {
        var rewards = CollectionRewardTable.RoundRewards(round);
        var coins = rewards.Find(static reward => reward.ItemId == Common.ITEM_COIN);
        // Above round 2 the group is moved towards the middle. The same test is used for the
        // boosters below, so both groups move together.
        positionFinalReward((RectTransform)finalCoinDrawer.transform.Parent!, ref finalCoinPosition, ultra: round > 2);
        finalCoinDrawer.Shown(coins is not null);
        if (coins is not null)
            finalCoinDrawer.DrawNewReward(coins);

        var count = CollectionRewardTable.RoundBoosterCount(round);
        var group = (RectTransform)finalBoosterCountText.transform.Parent!.Shown(count > 0);
        positionFinalReward(group, ref finalBoosterPosition, ultra: round > 2);
        // Every icon keeps its place whether shown or not, and one count stands for all of them.
        foreach (var booster in boosters)
            group.FindChild(IconOf(booster))!.Shown(rewards.Exists(reward => reward.ItemId == booster));
        finalBoosterCountText.Text = "x" + count;
    }

    /// <summary>
    /// The bomb's sprite isn't named after its item. Building and drawing both take the name from
    /// here, which is how FindChild finds the icons.
    /// </summary>
    static string IconOf(string booster) => booster == Common.ITEM_BOMB ? "icon_bomb" : "icon_" + booster;

    /// <summary>Without an emblem beside them the rewards move halfway to the middle.</summary>
    static void positionFinalReward(RectTransform group, ref Vector2? stored, bool ultra)
    {
        // The home is stored on the first call, so a home X of 20 gives 10 however often this runs
        // and never 5.
        var home = stored ??= group.AnchoredPosition;
        group.AnchoredPosition = home with { X = ultra ? home.X / 2 : home.X };
    }

    void ResetScroll()
    {
        // Leftover momentum would carry the list away from the top again. The layout is rebuilt
        // before the position is set because that is a fraction of the content's height.
        setScroll.StopMovement();
        Layout.Rebuild(setScroll.Content!);
        setScroll.VerticalPosition = 1;
    }

    void PlayStarBoxEntrance(ScrollPage? navigation)
    {
        if (!starBoxButton.gameObject.ActiveInHierarchy)
            return;
        var box = starBoxButton.gameObject.rect;
        // Taken before the box is first shifted. The reset that follows puts the box there, so the
        // lead is measured from its home.
        var home = starBoxHome ??= box.AnchoredPosition;
        ResetStarBoxEntrance();
        var edge = box.Parent!.ToLocal(RectTf.ToWorld(new(RectTf.Rect.Max, 0))).X;
        // The way from the box's left side to the page's right edge, and 16 more. With the edge at
        // 360, a local X of 288 and a Rect.X of -48, it is 360 - 240 + 16 = 136.
        var lead = Math.Max(0, edge - (box.LocalPosition.X + box.Rect.X) + 16);
        box.AnchoredPosition = home + new Vector2(lead, 0);
        starBoxEntrance = Tween.MoveAnchored(box, home, .5f).Ease(Ease.OutBack, 1.1f);
        // Without a navigation, or with the page almost there, the tween just runs. Otherwise it
        // waits, paused, for OnLateUpdate to play it.
        if (navigation == null || navigation.IsAtDestination(StarBoxEntranceLeadDistance))
            return;
        starBoxEntrance.Pause();
        starBoxNavigation = navigation;
    }

    void ResetStarBoxEntrance()
    {
        starBoxNavigation = null;
        starBoxEntrance.Kill();
        // Killing the tween leaves the box wherever it was. Without a home it has never been
        // moved.
        if (starBoxHome is { } home)
            starBoxButton.gameObject.rect.AnchoredPosition = home;
    }
}

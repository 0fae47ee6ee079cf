/*
 * Opens on a set and lets the player flip through the sets by arrow or drag. OnWillEnter draws the
 * pages and centres the row, and AnimationIn brings the popup in with input held back. A flip goes
 * through StartSettle to SettleAsync, which waits for the row to come to rest, lets ApplyPage
 * redraw around the new set and then starts the next queued flip. The flags entering and settling
 * decide whether a tap is ignored, queued or run at once; Stop ends whatever is still under way.
 */
namespace Orbolo;

/// <summary>
/// The sets, page by page without end. There are three pages: after each flip the middle one is drawn for the new set, and
/// the row jumps back to it.
/// </summary>
public partial class CollectionSetPopup : BasePopupHandler
{
    const int PageCount = 3, CenterPage = 1, MaxPendingSteps = 3;
    const float FlipSpeedGain = .5f, HintBubbleOffsetY = 45, LongestSettle = 2;

    [Bound] internal Label setIndexText = null!;
    [Bound] internal Button prevButton = null!, nextButton = null!;
    [Bound] internal GameObject closeButton = null!;
    internal float enterDuration = .35f, enterFromBelow = 900;

    int setIndex;
    bool entering, settling;
    Tween entrance;
    CancellationTokenSource? settleCts;
    TextBubble? hintBubble;

    /// <summary>Flips that were asked for during one; negative go back.</summary>
    int pendingSteps;

    public int SetIndex => setIndex;

    public static Sprite? BackgroundFor(int setIndex, Sprite[] sprites)
    {
        var name = CollectionBadgeArt.SetPopupBackgroundSpriteName(setIndex);
        return Array.Find(sprites, sprite => sprite.Name == name);
    }

    /// <summary>
    /// Direction does not matter: nothing waiting gives 1, and three steps either way give 2.5.
    /// </summary>
    public static float SpeedScaleFor(int pending) => 1 + FlipSpeedGain * Math.Abs(pending);

    /// <summary>
    /// Page 0 is the set before the current one, page 1 the current set and page 2 the one after.
    /// </summary>
    public static int SetOfPage(int currentSet, int pageIndex) => CollectionProgress.CycleSet(currentSet, pageIndex - CenterPage);

    /// <summary>
    /// Where the content rests when a page is centred. With three pages of width 720, pages 0, 1
    /// and 2 give 720, 0 and -720.
    /// </summary>
    public static float PageDestinationX(float canvasWidth, int pageCount, int pageIndex) =>
        ((pageCount - 1) / 2 - pageIndex) * canvasWidth;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Anything but an int opens the first set.
        setIndex = param as int? ?? 0;
        Subscribe();
        DrawAll();
        return scrollPage.MoveInstant(CenterPage);
    }

    /// <summary>It rises from below.</summary>
    public override async Task<ZelqResult> AnimationIn()
    {
        entering = true;
        closeButton.SetActive(false);
        scrollPage.Lock();
        try
        {
            var home = popupContent.AnchoredPosition;
            popupContent.AnchoredPosition = home - new Vector2(0, enterFromBelow);
            entrance = Tween.Sequence().LinkTo(this)
                .Append(Tween.MoveAnchored(popupContent, home + new Vector2(0, 24), enterDuration).Ease(Ease.OutCubic))
                .Append(Tween.MoveAnchored(popupContent, home, .12f).Ease(Ease.OutSine));
            // The slots begin to hop at .35 * .6 = .21 s, while the popup is still rising.
            pages[CenterPage].AddEntranceBounce(entrance, enterDuration * .6f);
            if (await entrance.Played(Alive))
            {
                popupContent.AnchoredPosition = home;
                closeButton.SetActive(true);
            }
            return ZelqResult.Success;
        }
        finally
        {
            // In finally, so that an entrance cut short still puts the slots back and lifts the
            // block on input.
            pages.ForEach(static page => page.RestoreEntrance());
            entering = false;
            scrollPage.Live()?.Unlock();
        }
    }

    public override ZelqResult OnWillLeave()
    {
        Stop();
        pages.ForEach(static page => page.RestoreEntrance());
        return base.OnWillLeave();
    }

    protected override void OnDestroy()
    {
        Stop();
        base.OnDestroy();
    }

    public void OnClickPrev() => GoToPage(CenterPage - 1);

    public void OnClickNext() => GoToPage(CenterPage + 1);

    void Stop()
    {
        entrance.Kill();
        CancelSettle();
        CollectionKit.ReleaseHint(ref hintBubble);
    }

    void Subscribe()
    {
        scrollPage.onEndDrag += OnPageDragEnd;
        foreach (var page in pages)
        {
            page.OnBadgeClick += OnClickBadge;
            page.OnSetIconClick += anchor => ShowHint(anchor, "Collect all badges to complete this set!");
            page.OnRewardClick += anchor => ShowHint(anchor, "Complete this set to claim this reward!");
        }
    }

    /// <summary>What is new shows its tag during this visit, and counts as seen.</summary>
    void DrawAll()
    {
        foreach (var (index, page) in pages.Index())
            page.Draw(SetOfPage(setIndex, index), CollectionManager.Data);
        // After drawing, because Draw reads the new marks. Only the middle set is cleared; the
        // neighbours stay new until they are flipped to.
        CollectionBadgeMark.ClearSet(setIndex);
        DrawSetIndex(setIndex);
    }

    void DrawSetIndex(int set) => setIndexText.Text = $"{set + 1} / {CollectionUserData.SetCount}";

    void GoToPage(int target)
    {
        if (entering)
            return;
        if (settling)
        {
            // Opposite taps cancel out and the queue stops at three: 3 and another next stays 3, 2
            // and a previous becomes 1.
            QueueSteps(Math.Clamp(pendingSteps + Math.Sign(target - CenterPage), -MaxPendingSteps, MaxPendingSteps));
            return;
        }
        scrollPage.MoveTo(target, isOnMoveToAction: true);
        StartSettle(target);
    }

    void OnPageDragEnd(int target)
    {
        if (!settling)
            StartSettle(target);
    }

    /// <summary>The more wait, the faster they go.</summary>
    void QueueSteps(int steps) => scrollPage.moveSpeedScale = SpeedScaleFor(pendingSteps = steps);

    void StartSettle(int target)
    {
        // The number changes as the flip starts, before setIndex does.
        DrawSetIndex(SetOfPage(setIndex, target));
        SettleAsync(target, CollectionKit.Renew(ref settleCts)).Forget();
    }

    async Task SettleAsync(int target, CancellationToken ct)
    {
        // Set before the first await, so a tap right after StartSettle is queued and does not
        // start a second move.
        settling = true;
        // Waits for the row to come within one unit of its destination with no drag going on, but
        // for two seconds at the longest, so that a flip cannot hang.
        for (float waited = 0; waited < LongestSettle && !HasArrived(); waited += Time.Delta)
            await Wait.NextFrame(ct);
        ApplyPage(target);
        // Cleared before GoToPage below, which would otherwise queue the step again. With 2
        // waiting, one is taken, the speed falls to 1.5 for the remaining 1, and the flip to page
        // 2 begins.
        settling = false;
        var step = Math.Sign(pendingSteps);
        QueueSteps(pendingSteps - step);
        if (step != 0)
            GoToPage(CenterPage + step);

        bool HasArrived() =>
            !scrollPage.Dragging
                && Math.Abs(pagesContent.AnchoredPosition.X - PageDestinationX(scrollPage.PageWidth, PageCount, target)) < 1;
    }

    void ApplyPage(int target)
    {
        // A drag that fell back to the middle changes nothing.
        if (target == CenterPage)
            return;
        setIndex = SetOfPage(setIndex, target);
        // Drawn before the jump, so the middle page already shows the set the player is looking
        // at. From set 4, flipping to page 2 makes 5 the middle set.
        DrawAll();
        scrollPage.MoveInstant(CenterPage);
    }

    void CancelSettle()
    {
        CtsHelper.TryRelease(ref settleCts);
        // Reset here, without relying on a cancelled SettleAsync to reach its own reset.
        settling = false;
        QueueSteps(0);
    }

    void ShowHint(Transform anchor, string messageKey)
    {
        if (!entering)
            CollectionKit.ShowHint(
                ref hintBubble, AnimationRoot!, anchor, HintBubbleOffsetY, messageKey, TextBubble.Side.Middle, seconds: 2);
    }

    static void OnClickBadge(int badgeIndex, RectTransform slot) =>
        Scene.ShowPopup(nameof(CollectionBadgeDetailPopup), CollectionBadgeDetailParam.From(badgeIndex, slot));
}

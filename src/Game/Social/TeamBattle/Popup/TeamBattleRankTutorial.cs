/*
 * Plays a tutorial of one or two steps on a dark curtain, with copies of the real rows and title
 * laid over it. TryPlay starts the rank step, and OnTapScreen then either moves on to the
 * milestone step or ends the tutorial. The flags playing, touchLocked and milestoneStepDone decide
 * what a tap does. Each copy is listed in clones so that a step change or Reset can destroy it.
 * The rank step runs on the caller's token, the milestone step on stepCts.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>Explains the standings over a curtain, once in each theme: first the ranks, then the milestones where there are some.</summary>
public class TeamBattleRankTutorial : Component
{
    public const string ShownKeyPrefix = "TEAM_BATTLE_TUTORIAL_SHOWN_";
    const int HighlightCount = 3, WaitTopItemsMaxFrames = 10;
    const float RankStepDelay = 1, MilestoneStepBgOffsetY = 220, TapToContinueGapFromList = 70;

    [Bound] internal GameObject root = null!;
    [Bound] internal RectTransform cloneRoot = null!, milestoneStepBg = null!;
    [Bound] internal Label bubbleText = null!, tapToContinueText = null!;

    internal float milestoneScrollSeconds = 1.6f, stepGapSeconds = .5f;

    [NotCopied] readonly List<GameObject> clones = [];
    [NotCopied] CancellationTokenSource? stepCts;
    Transform? titleHolder;
    bool playing, touchLocked, milestoneStepDone, bgRaised;

    public static string ShownKey => ShownKeyPrefix + TeamBattleHelper.ThemeResourceSuffix;
    public static bool AlreadyShown => Preferences.GetInt(ShownKey) != 0;

    /// <summary>
    /// Depends on titleHolder, so TryPlay has to store the title before PlayAsync asks.
    /// </summary>
    public bool HasMilestoneStep => TeamBattleMilestone.IsEnabled && titleHolder != null;

    protected override void OnDisable() => Reset();

    public static void MarkShown() => Preferences.SetInt(ShownKey, 1);

    public static void ResetShown()
    {
        // Goes through each theme, because the key carries the theme's suffix and ShownKey covers
        // just the current one.
        foreach (var theme in Enum.GetValues<TeamBattleTheme>())
            Preferences.Delete(ShownKeyPrefix + TeamBattleHelper.ResourceSuffixOf(theme));
        Preferences.Save();
    }

    public void TryPlay(TeamBattleLeaderboardHolder holder, Transform? title, CancellationToken cancellation)
    {
        if (playing || AlreadyShown || !TeamBattleHelper.CurrentThemeConfig.hasRankTutorial)
            return;
        titleHolder = title;
        PlayAsync(holder, cancellation).Forget();
    }

    /// <summary>
    /// With a milestone step the first tap starts it and the next one, after the lock is lifted,
    /// closes the curtain. Without it the first tap closes.
    /// </summary>
    public void OnTapScreen()
    {
        if (!playing || touchLocked)
            return;
        if (!milestoneStepDone)
        {
            PlayMilestoneStepAsync().Forget();
            return;
        }
        Reset();
        root.SetActive(false);
    }

    [SkipExecTimeCheck]
    async Task PlayAsync(TeamBattleLeaderboardHolder holder, CancellationToken cancellation)
    {
        // Set before the first wait, so another refresh during the delay of 1 second can't start a
        // second run.
        playing = true;
        touchLocked = false;
        milestoneStepDone = !HasMilestoneStep;
        // Marked before anything is visible, so leaving during the delay counts as shown.
        MarkShown();
        await Wait.Seconds(RankStepDelay, cancellation);

        // As a tap would, so that the rank and the Claim button follow the tab.
        holder.SelectTab(TeamBattleTabNodeType.Team);
        holder.OnClickTabNode?.Invoke(TeamBattleTabNodeType.Team);
        bubbleText.Write($"Win levels to collect {TeamBattleHelper.ThemeCurrencyName}\nand boost your team's rank!");
        // Put back at the bottom, because the milestone step moves this text under its list.
        tapToContinueText.At(0, 60, ChildAlign.LowerCentre);
        root.SetActive(true);

        List<RectTransform> rows = [];
        // Waits at least one frame and at most 10 for the list to place its cells, and stops at
        // the first frame that yields a row.
        for (var frame = 0; frame < WaitTopItemsMaxFrames && rows.Count == 0; frame++)
        {
            await Wait.NextFrame(cancellation);
            rows = holder.GetTopItems(HighlightCount);
        }
        // The step goes on without highlighted rows; the bubble and the tap still work.
        if (rows.Count == 0)
            ZelqLogger.LogWarning("TeamBattleRankTutorial :: no row was found, the list hasn't placed its cells");
        rows.ForEach(CloneToOverlay);
    }

    [SkipExecTimeCheck]
    async Task PlayMilestoneStepAsync()
    {
        CtsHelper.ReAllocate(ref stepCts);
        var cancellation = stepCts!.Token;
        // Set before the first wait, so a tap during the gap or the scroll can neither repeat the
        // step nor close it.
        touchLocked = milestoneStepDone = true;
        try
        {
            DestroyClones();
            root.SetActive(false);
            if (stepGapSeconds > 0)
                await Wait.Seconds(stepGapSeconds, cancellation);
            root.SetActive(true);
            RaiseBubble(true);
            bubbleText.Write("Claim bonus rewards\nas you progress!");
            tapToContinueText.SetShown(false);
            // The title was not null when PlayAsync chose to have this step.
            CloneToOverlay(titleHolder!);
            // Without a list the step keeps the title and the bubble, and the finally block still
            // unlocks the tap.
            if (TeamBattleMilestoneListView.Load(cloneRoot).Live() is not { } view)
                return;

            // The bubble stands between the title and the list.
            var list = view.gameObject.rect;
            // Listed with the copies so that Reset destroys the view too.
            clones.Add(view.gameObject);
            TeamBattleMilestoneListView.PlaceByAnchor(list, titleHolder!.Position, view.GapFromAnchor + milestoneStepBg.Size.Y + 50);
            // Takes the point 70 under the list's lower edge to world space. Only its height is
            // used, so the text keeps its horizontal place.
            var below = list.ToWorld(new(0, list.Rect.Min.Y - TapToContinueGapFromList, 0));
            tapToContinueText.transform.Position = tapToContinueText.transform.Position with { Y = below.Y };
            await view.PlayTutorialScrollAsync(milestoneScrollSeconds, cancellation);
        }
        finally
        {
            // Also reached on cancellation or an early return; otherwise the curtain would stay up
            // and ignore taps.
            touchLocked = false;
            tapToContinueText.SetShown(true);
        }
    }

    void CloneToOverlay(Transform source)
    {
        // Copied beside the source first and then moved with its world placement kept, so the copy
        // lies exactly over the original.
        var copy = source.gameObject.Copy(source.Parent);
        copy.transform.SetParent(cloneRoot, keepWorld: true);
        copy.IgnoreTaps();
        // Pairs the timers by their order in the two hierarchies and gives each copy the finish
        // time of its original.
        foreach (var (original, timer) in source.AllInChildren<VantrelTimer>(true).Zip(copy.AllInChildren<VantrelTimer>(true)))
            timer.SetFinishTime(original.FinishDateTime);
        clones.Add(copy);
    }

    void RaiseBubble(bool isRaised)
    {
        // Shifts only on a change, so raising twice moves the bubble by 220 once, and the Reset of
        // an unraised bubble moves nothing.
        if (bgRaised != isRaised)
            milestoneStepBg.AnchoredPosition += new Vector2(0, isRaised ? MilestoneStepBgOffsetY : -MilestoneStepBgOffsetY);
        bgRaised = isRaised;
    }

    void DestroyClones()
    {
        clones.ForEach(static clone => Destroy(clone));
        clones.Clear();
    }

    void Reset()
    {
        playing = touchLocked = false;
        // Ends a milestone step that is still waiting or scrolling before its copies are
        // destroyed.
        CtsHelper.TryRelease(ref stepCts);
        DestroyClones();
        RaiseBubble(false);
    }

    internal static TeamBattleRankTutorial Build(Component parent)
    {
        var tutorial = parent.Rect("Rank tutorial").Fill().Add<TeamBattleRankTutorial>();
        // The curtain is a child and the component sits on its parent. Hiding the curtain between
        // the steps therefore doesn't disable the component, whose OnDisable would reset the run.
        var curtain = tutorial.Rect("Curtain").Fill().Off().Add<Image>().Tinted(Pal.LagoonDark with { A = .86f });
        curtain.Add<CustomButtonNoTween>().OnClick(tutorial.OnTapScreen).Look = ControlLook.None;
        tutorial.root = curtain.gameObject;
        tutorial.cloneRoot = curtain.Rect("Copies").Fill();
        tutorial.milestoneStepBg = curtain.Card(600, 130).FromTop(0, 490).Rect;
        tutorial.bubbleText = tutorial.milestoneStepBg.Label("", TextLook.Body with { Size = 30 }, 560, lines: 3).At(0, 2);
        tutorial.tapToContinueText = curtain.Label("Tap to Continue", TextLook.Body with { Colour = Pal.Mint }, 600);
        return tutorial;
    }
}

/*
 * Shows the battle's stages in a popup that hangs from a given place. Show passes the anchor to
 * OnWillEnter, which loads the themed list view under listRoot, lets it fill its rows, places the
 * root and plays the opening tween. The view copies one row per stage from a template that is
 * switched off, then scrolls to the stage in progress. Each row reads reward, claim and lock from
 * the imported milestone statics at the time of SetStage, so a later change shows only when
 * BuildItems or SetStage runs again.
 */
using static ZelqPlatform.ZoziDedude.Template.TeamBattleMilestone;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>The list of all stages, hanging below the title of the battle's popup.</summary>
public class TeamBattleMilestoneListPopup : BasePopupHandler
{
    public sealed record Param(Vector3 AnchorWorldPosition);

    [Bound] internal RectTransform listRoot = null!;

    GameObject? listInstance;

    public override float CurtainAlpha => 0;

    public static void Show(Vector3 anchorWorldPosition) =>
        Scene.ShowPopup(nameof(TeamBattleMilestoneListPopup), new Param(anchorWorldPosition));

    /// <summary>
    /// Reports success on each path. With milestones off the popup closes itself by name; if no
    /// view can be loaded it stays open without a list.
    /// </summary>
    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (!IsEnabled)
        {
            Scene.CloseByNamePopup(nameof(TeamBattleMilestoneListPopup));
            return ZelqResult.Success;
        }
        // Clears the list of an earlier entry, so that entering again doesn't stack two under the
        // root.
        Destroy(listInstance);
        if (TeamBattleMilestoneListView.Load(listRoot).Live() is not { } view)
            return ZelqResult.Success;
        listInstance = view.At(0, 0).gameObject;
        view.Show();
        // The root is moved, not the list in it, and the gap comes from the view, so this has to
        // follow the loading. Without a Param the root stays where it is.
        if (param is Param wish)
            TeamBattleMilestoneListView.PlaceByAnchor(listRoot, wish.AnchorWorldPosition, view.GapFromAnchor);

        // A list without a size would lose its place.
        view.scrollRect.Enabled = false;
        // Scrolling comes back only when the tween completes, and the tween is linked to the view
        // because its callback touches the view's scrollRect.
        listRoot.CustomEnlarge(1).LinkTo(view).OnComplete(() => view.scrollRect.Enabled = true);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public override async Task<ZelqResult> AnimationOut()
    {
        await listRoot.CustomShrink();
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidLeave()
    {
        Destroy(listInstance);
        listInstance = null;
        return base.OnDidLeave();
    }

    [Template(nameof(TeamBattleMilestoneListPopup))]
    static GameObject Build() => PopupFrame.BuildBare<TeamBattleMilestoneListPopup>((popup, root) =>
    {
        // An invisible button fills the popup, so a tap beside the list closes it.
        var close = root.Rect("Close").Fill().Add<Image>().Tinted(Tint.Clear).Add<CustomButtonNoTween>();
        close.Look = ControlLook.None;
        close.Add<PopupCloseButton>();
        popup.listRoot = root.Rect("List", 0, 0).FromTop(0, 200);
    });
}

/// <summary>The ten stages, the last on top.</summary>
public class TeamBattleMilestoneListView : Component
{
    const int MaxStage = TeamBattleMilestoneConfig.MaxStage;

    [Bound] internal ScrollView scrollRect = null!;
    [Bound] internal TeamBattleMilestoneItem itemTemplate = null!;

    internal float gapFromAnchor = 120;

    /// <summary>
    /// Row 0 is the top one. The rows are kept between calls and filled again rather than made
    /// anew.
    /// </summary>
    [NotCopied] readonly List<TeamBattleMilestoneItem> items = [];

    public float GapFromAnchor => gapFromAnchor;

    /// <summary>The list of the current theme.</summary>
    public static TeamBattleMilestoneListView? Load(Transform parent)
    {
        if (TeamBattleHelper.InstantiateThemedChild(TeamBattleHelper.MilestoneListResourceName, parent, null).Live() is not { } list)
            return null;
        if (list.Get<TeamBattleMilestoneListView>().Live() is { } view)
            return view;
        // An instance without the view is of no use to the caller, so it is destroyed here instead
        // of staying under the parent.
        ZelqLogger.LogWarning($"TeamBattleMilestoneListView :: {list} has no list view");
        Destroy(list);
        return null;
    }

    /// <summary>Hangs the target below a place. It doesn't move sideways.</summary>
    public static void PlaceByAnchor(RectTransform? target, Vector3 anchorWorldPosition, float gap)
    {
        if (target == null || anchorWorldPosition.IsNowhere())
            return;
        // Setting the world position changes both axes, so the old X is kept and put back. With X
        // 0, a Y of -300 after the move and a gap of 120, the target ends at (0, -420).
        var x = target.AnchoredPosition.X;
        target.Position = anchorWorldPosition;
        target.AnchoredPosition = new(x, target.AnchoredPosition.Y - gap);
    }

    public void Show(bool scrollToCurrentStage = true)
    {
        gameObject.SetActive(true);
        BuildItems();
        if (scrollToCurrentStage)
            ScrollToCurrentStage();
    }

    public void BuildItems()
    {
        while (items.Count < MaxStage)
            items.Add(itemTemplate.gameObject.Copy(scrollRect.Content).Get<TeamBattleMilestoneItem>()!);
        // The order is turned round: with ten stages, row 0 shows stage 10 and row 9 shows stage
        // 1.
        foreach (var (i, item) in items.Index())
            item.SetStage(MaxStage - i);
    }

    /// <summary>
    /// Position 0 is the bottom and 1 the top. Stage 1 gives 0, stage 4 gives 3 / 9 = .33 and stage
    /// 10 gives 1; the 1f keeps the division from being one of integers.
    /// </summary>
    public void ScrollToCurrentStage() => ScrollTo((DisplayStage - 1f) / (MaxStage - 1));

    /// <summary>Once from top to bottom, and not to be touched.</summary>
    [SkipExecTimeCheck]
    public async Task PlayTutorialScrollAsync(float duration, CancellationToken cancellationToken)
    {
        // The rows are filled and taps are switched off before the duration is checked, so a
        // duration of 0 still leaves a visible list, only without the scroll.
        Show(scrollToCurrentStage: false);
        gameObject.IgnoreTaps();
        if (duration <= 0)
            return;
        ScrollTo(1);
        await Tween.Value(1, 0, duration, position => scrollRect.VerticalPosition = position)
            .Ease(Ease.InOutSine).Unscaled().LinkTo(this).Await(cancellationToken);
    }

    void ScrollTo(float position)
    {
        // Rows may just have been added, and a relative position means something only once the
        // content has its new height.
        Layout.Rebuild(scrollRect.Content!);
        scrollRect.VerticalPosition = position;
    }

    /// <summary>Both themes have the same list, for one that is given milestones.</summary>
    [Template("MilestoneList_teammatch")]
    static GameObject BuildMatch() => Build(TeamBattleKit.Match);

    [Template("MilestoneList_cookoff")]
    static GameObject BuildCookoff() => Build(TeamBattleKit.Cookoff);

    static GameObject Build(TeamBattleKit.Look look)
    {
        const float width = 460, height = 640;
        var view = GameObject.Rect("Stages").rect.Sized(width, height).Pivot(.5f, 1).Add<TeamBattleMilestoneListView>();
        view.Panel(width, height);
        view.scrollRect = view.List(width - 40, height - 52, spacing: 0).At(0, 4);
        // The template stays off; a copy is switched on by SetStage.
        view.itemTemplate = TeamBattleMilestoneItem.Build(view, look.Event.Key).Off();
        return view.gameObject;
    }
}

/// <summary>A stage on the line of all: its number, and its reward or a check.</summary>
public class TeamBattleMilestoneItem : Component
{
    [Bound] internal TeamBattleRewardHolder rewardHolder = null!;
    [Bound] internal GameObject lockRoot = null!, checkRoot = null!, lineUpper = null!, lineLower = null!, shineGo = null!;

    /// <summary>The disc of a stage that is reached or in progress, and of a later one.</summary>
    [Bound] internal GameObject claimedImg = null!, unclaimedImg = null!;

    [Bound] internal Label rankText = null!;

    public void SetStage(int stage)
    {
        // A stage outside 1 to 10 hides the row and leaves its other parts as they were.
        gameObject.SetActive(stage is >= 1 and <= TeamBattleMilestoneConfig.MaxStage);
        if (!gameObject.ActiveSelf)
            return;
        // Shows the first reward alone. With no reward the holder keeps what it showed before.
        if (GetStageRewards(stage) is [var reward, ..])
            rewardHolder.SetReward(reward.ItemId, reward.Count);
        var isClaimed = IsClaimed(stage);
        // With 25 points and thresholds of 10, 20 and 40, two stages are reached and stage 3 is in
        // progress: it is open and shines, while stage 4 is locked.
        var isLocked = DisplayStage < stage;
        checkRoot.SetActive(isClaimed);
        rewardHolder.SetShown(!isClaimed);
        lockRoot.SetActive(isLocked);
        claimedImg.SetActive(!isLocked);
        unclaimedImg.SetActive(isLocked);
        shineGo.SetActive(stage == UnlockedStage + 1);
        lineLower.SetActive(stage > 1);
        lineUpper.SetActive(stage < TeamBattleMilestoneConfig.MaxStage);
        rankText.SetNumber(stage);
    }

    internal static TeamBattleMilestoneItem Build(Component parent, KeyColour key)
    {
        const float height = 116, lineX = -140;
        var row = parent.Rect("Stage", 400, height).Add<TeamBattleMilestoneItem>();
        row.lineUpper = Line(1);
        row.lineLower = Line(-1);
        row.shineGo = row.Halo(170, KeyColour.Honey.Base).At(lineX, 0).gameObject;
        row.claimedImg = row.Icon("teambattle_stage", 68).Tinted(key.Base).At(lineX, 0).gameObject;
        row.unclaimedImg = row.Icon("teambattle_stage", 68).Tinted(Pal.InkSoft).At(lineX, 0).gameObject;
        row.rankText = row.Label("", new(30, Pal.White), 56).At(lineX, 1);
        var card = row.Card(260, 104).At(54, 0);
        row.rewardHolder = TeamBattleRewardHolder.Build(card, 80).At(0, 4);
        row.checkRoot = card.Icon("seal_chosen", 80).gameObject;
        row.lockRoot = card.Icon("icon_lock_l", 48).At(-34, 2, ChildAlign.MiddleRight).gameObject;
        return row;

        // Each line is half a row, 58 high, and centred 29 above or below the middle. The two meet
        // behind the disc, and rows without spacing join into one line.
        GameObject Line(int side) => row.Rect("Line", 10, height / 2).At(lineX, side * height / 4).Add<Image>().Tinted(key.Light).gameObject;
    }
}

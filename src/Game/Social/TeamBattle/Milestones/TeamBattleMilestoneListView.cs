/*
 * Lists the stages from the last down to the first in a scroll view. Load makes the instance for
 * the theme, and Show fills its rows and then scrolls, since the scroll position depends on a
 * finished layout. PlayTutorialScrollAsync uses the same rows but runs the position from top to
 * bottom itself. The two templates differ only in the look they hand to Build.
 */
using static ZelqPlatform.ZoziDedude.Template.TeamBattleMilestone;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>The ten stages, the last on top.</summary>
public class TeamBattleMilestoneListView : Component
{
    const int MaxStage = TeamBattleMilestoneConfig.MaxStage;

    [Bound] internal ScrollView scrollRect = null!;
    [Bound] internal TeamBattleMilestoneItem itemTemplate = null!;

    internal float gapFromAnchor = 120;

    /// <summary>
    /// Grows to MaxStage on the first BuildItems and keeps that length, so later calls only set the
    /// stages again.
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
        ZelqLogger.LogWarning($"TeamBattleMilestoneListView :: {list} has no list view");
        Destroy(list);
        return null;
    }

    /// <summary>Hangs the target below a place. It doesn't move sideways.</summary>
    public static void PlaceByAnchor(RectTransform? target, Vector3 anchorWorldPosition, float gap)
    {
        // Without a target or a real anchor position nothing moves, and the target keeps its
        // earlier place.
        if (target == null || anchorWorldPosition.IsNowhere())
            return;
        var x = target.AnchoredPosition.X;
        target.Position = anchorWorldPosition;
        // The gap is taken from Y after the move, so it counts from the anchor and not from the
        // old place.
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
        foreach (var (i, item) in items.Index())
            item.SetStage(MaxStage - i);
    }

    /// <summary>
    /// DisplayStage stops at the last stage, so the result stays within 0 to 1 even when all are
    /// reached.
    /// </summary>
    public void ScrollToCurrentStage() => ScrollTo((DisplayStage - 1f) / (MaxStage - 1));

    /// <summary>Once from top to bottom, and not to be touched.</summary>
    [SkipExecTimeCheck]
    public async Task PlayTutorialScrollAsync(float duration, CancellationToken cancellationToken)
    {
        Show(scrollToCurrentStage: false);
        // Taps are not switched on again here, so this instance stays deaf to them after the
        // scroll.
        gameObject.IgnoreTaps();
        if (duration <= 0)
            return;
        ScrollTo(1);
        // Runs on unscaled time, so a changed time scale doesn't slow it; the token lets the
        // caller end the wait.
        await Tween.Value(1, 0, duration, position => scrollRect.VerticalPosition = position)
            .Ease(Ease.InOutSine).Unscaled().LinkTo(this).Await(cancellationToken);
    }

    void ScrollTo(float position)
    {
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
        // The pivot is at the middle of the top edge, so the list extends downwards from where it
        // is placed.
        var view = GameObject.Rect("Stages").rect.Sized(width, height).Pivot(.5f, 1).Add<TeamBattleMilestoneListView>();
        view.Panel(width, height);
        view.scrollRect = view.List(width - 40, height - 52, spacing: 0).At(0, 4);
        view.itemTemplate = TeamBattleMilestoneItem.Build(view, look.Event.Key).Off();
        return view.gameObject;
    }
}

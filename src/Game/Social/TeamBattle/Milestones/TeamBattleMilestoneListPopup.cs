/*
 * Opens the stage list under an anchor that the caller passes in world coordinates. OnWillEnter
 * loads the view, fills it, moves listRoot and enlarges it, in that order, because the placing
 * needs the view's gap and the tween needs the view. AnimationOut shrinks the same root, and
 * OnDidLeave destroys the list, so each entry loads one for the theme of that moment.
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

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (!IsEnabled)
        {
            Scene.CloseByNamePopup(nameof(TeamBattleMilestoneListPopup));
            return ZelqResult.Success;
        }
        Destroy(listInstance);
        // A missing view isn't an error here: the popup stays open and can still be closed by its
        // button.
        if (TeamBattleMilestoneListView.Load(listRoot).Live() is not { } view)
            return ZelqResult.Success;
        listInstance = view.At(0, 0).gameObject;
        view.Show();
        if (param is Param wish)
            TeamBattleMilestoneListView.PlaceByAnchor(listRoot, wish.AnchorWorldPosition, view.GapFromAnchor);

        // A list without a size would lose its place.
        view.scrollRect.Enabled = false;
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
        // The field is emptied too, so that it doesn't keep a destroyed object until the next
        // entry.
        listInstance = null;
        return base.OnDidLeave();
    }

    [Template(nameof(TeamBattleMilestoneListPopup))]
    static GameObject Build() => PopupFrame.BuildBare<TeamBattleMilestoneListPopup>((popup, root) =>
    {
        var close = root.Rect("Close").Fill().Add<Image>().Tinted(Tint.Clear).Add<CustomButtonNoTween>();
        close.Look = ControlLook.None;
        close.Add<PopupCloseButton>();
        // The root has no size of its own; it is the point that the list hangs from and that the
        // tweens scale.
        popup.listRoot = root.Rect("List", 0, 0).FromTop(0, 200);
    }, fades: false);
}

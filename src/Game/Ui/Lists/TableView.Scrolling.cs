/*
 * Decides which groups of cells have objects while the list moves, and moves it on request.
 * UpdateVisible hears each scroll and calls FillVisible, which compares every group with the
 * visible band and fills or releases those whose state changed. A list that is appearing takes the
 * same path, but OnLateUpdate grants it a budget of groups a frame. FocusItem jumps or starts a
 * glide, which the wheel or a new drag stops; a drag across the list goes to the parents.
 */
using System.Runtime.InteropServices;

namespace ZelqModule.Utility;

public partial class TableView
{
    protected override void OnResized()
    {
        if (isInitialized)
            FillVisible();
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (!isAppearing)
            return;
        if (groupsLeft > 0)
            FillVisible();
        // Budget left over means that no group in view is waiting any more, so the appearance
        // ends. RefreshAll sets 0, so the first pass only grants the budget: with 3 a frame and 7
        // groups in view, the next frames fill 3, 3 and 1.
        isAppearing = groupsLeft <= 0;
        groupsLeft = groupsAFrame;
    }

    void FillRest()
    {
        // Cleared first, so that FillVisible ignores the budget and FillGroup puts cells straight
        // in place instead of letting them rise.
        isAppearing = false;
        FillVisible();
    }

    void UpdateVisible(Vector2 normalizedPosition)
    {
        OnScrolling?.Invoke(Content!.AnchoredPosition);
        FillVisible();
    }

    /// <summary>Fills the groups that came into view and gives back those that left it.</summary>
    void FillVisible()
    {
        var along = Axis;
        var (near, far) = VisibleBand();
        for (var i = 0; i < groups.Count; i++)
        {
            ref var group = ref CollectionsMarshal.AsSpan(groups)[i];
            var begin = group.position[along] * Direction;
            // Spacing widens a group on both sides: with rows of 96 and a spacing of 10, the row
            // that begins at 318 is released once near reaches 424.
            var isInView = begin - spacing[along] < far && begin + group.size[along] + spacing[along] > near;
            if (isInView == group.isShown)
                continue;
            if (!isInView)
                ReleaseGroup(i);
            else if (!isAppearing || groupsLeft-- > 0)
                FillGroup(i);
        }
    }

    /// <summary>What can be seen, measured from the begin of the list.</summary>
    (float Near, float Far) VisibleBand()
    {
        var margin = (Vertical, itemAlign) switch
        {
            (true, ItemAlign.LeftOrTop) => viewportMargin.Z,
            (true, _) => viewportMargin.W,
            (_, ItemAlign.LeftOrTop) => viewportMargin.X,
            _ => viewportMargin.Y,
        };
        // The view's own edges count, not its window's: a top list scrolled by 200, with a margin
        // of 20 and a height of 800, sees 180 to 980.
        var near = -Content!.AnchoredPosition[Axis] * Direction - margin;
        return (near, near + rectTr.Size[Axis]);
    }

    /// <summary>Scrolls to the group of a cell, at once or gliding.</summary>
    /// <param name="posRate">0 for the edge at which the list begins, 1 for the other one.</param>
    public virtual int FocusItem(int index, float posRate = 0, float duration = 0)
    {
        if (Initialize() != ZelqConstants.Success)
            throw new InvalidOperationException("The table view isn't set up as it has to be.");
        if (groups.Count == 0)
            return ZelqConstants.Success;

        var along = Axis;
        var group = groups[GroupOf(index)];
        var target = Vector2.Zero;
        var hidden = Content!.Size[along] - Window.Size[along];
        if (hidden > 0)
        {
            // With posRate .5, a window of 600 and a row of 96 that begins at 960, the offset is
            // 960 - .5 * 504 = 708. The clamp below keeps the content from scrolling past either
            // end.
            var offset = group.position[along] * Direction - Math.Clamp(posRate, 0, 1) * (Window.Size[along] - group.size[along]);
            target[along] = Math.Clamp(offset, 0, hidden) * -Direction;
        }

        StopMovement();
        StopGlide();
        if (duration < 1e-5f)
        {
            Content.AnchoredPosition = target;
            UpdateVisible(default);
        }
        else
            glide = StartRoutine(Glide(target, duration));
        return ZelqConstants.Success;
    }

    void StopGlide()
    {
        glide?.Stop();
        glide = null;
    }

    IEnumerator Glide(Vector2 target, float duration)
    {
        var start = Content!.AnchoredPosition;
        for (var elapsed = 0f; elapsed <= duration;)
        {
            elapsed += Time.Delta;
            // The last frame usually overshoots the duration; the clamp makes it land on the
            // target.
            var t = Math.Clamp(elapsed / duration, 0, 1);
            Content.AnchoredPosition = Vector2.Lerp(start, target, t * t * (3 - 2 * t));
            yield return null;
        }
        glide = null;
    }

    public override void OnScroll(PointerEvent e)
    {
        StopGlide();
        base.OnScroll(e);
    }

    // A drag across the list belongs to the views around it.

    public override void OnPotentialDrag(PointerEvent e)
    {
        StopGlide();
        DoForParents<IPotentialDrag>(e, static (above, e) => above.OnPotentialDrag(e));
        base.OnPotentialDrag(e);
    }

    public override void OnBeginDrag(PointerEvent e)
    {
        var way = Vector2.Abs(e.Delta);
        // A vertical list passes on a delta of (12, 5) but keeps (5, 5), as a tie stays here. The
        // choice holds until OnEndDrag.
        routeToParent = !Horizontal && way.X > way.Y || !Vertical && way.X < way.Y;
        if (routeToParent)
            DoForParents<IBeginDrag>(e, static (above, e) => above.OnBeginDrag(e));
        else
            base.OnBeginDrag(e);
    }

    public override void OnDrag(PointerEvent e)
    {
        if (routeToParent)
            DoForParents<IDrag>(e, static (above, e) => above.OnDrag(e));
        else
            base.OnDrag(e);
    }

    public override void OnEndDrag(PointerEvent e)
    {
        if (routeToParent)
            DoForParents<IEndDrag>(e, static (above, e) => above.OnEndDrag(e));
        else
            base.OnEndDrag(e);
        routeToParent = false;
    }

    void DoForParents<T>(PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        // Handlers on all ancestors hear the call, not just the nearest one.
        for (var above = transform.Parent; above != null; above = above.Parent)
            for (var i = 0; i < above.gameObject.Components.Count; i++)
                if (above.gameObject.Components[i] is T handler)
                    call(handler, e);
    }
}

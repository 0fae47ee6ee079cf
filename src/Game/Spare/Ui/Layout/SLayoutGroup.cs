/*
 * Lets the base layout place the children at once, then puts each one back and tweens it to its
 * new place. The layout works one axis at a time, and so do the glides. A layout that comes in the
 * middle of a glide starts the next one from where the child is then.
 */
namespace Orbolo;

/// <summary>A row or column in which children glide to their new places instead of jumping there.</summary>
public abstract class SLayoutGroup : LinearLayout
{
    internal float moveDuration = 1;

    /// <summary>
    /// One table for each axis, so that stopping a child's horizontal move leaves its vertical one
    /// running.
    /// </summary>
    readonly Dictionary<RectTransform, Tween>[] moves = [[], []];
    readonly List<Vector2> before = [];

    protected SLayoutGroup(int line) : base(line) => SetsWidths = SetsHeights = ExpandsWidths = ExpandsHeights = true;

    public ZelqResult ForceUpdate()
    {
        SetDirty();
        return ZelqResult.Success;
    }

    public void SetDirty() => Mark();

    protected override void ArrangeChildren(int axis)
    {
        before.Clear();
        foreach (var child in Children)
            before.Add(child.AnchoredPosition);
        base.ArrangeChildren(axis);
        for (var i = 0; i < Children.Count; i++)
            Glide(Children[i], axis, before[i][axis]);
    }

    /// <summary>Puts a child back to where it was and sends it to where it belongs.</summary>
    void Glide(RectTransform child, int axis, float from)
    {
        var running = moves[axis];
        var place = child.AnchoredPosition;
        var to = place[axis];
        // The old move goes even if the child is already in place; otherwise it would carry the
        // child on to its former goal.
        if (running.Remove(child, out var old))
            old.Kill();
        if (from.Approximately(to))
            return;
        place[axis] = from;
        child.AnchoredPosition = place;
        var move = axis == 0 ? Tween.MoveAnchoredX(child, to, moveDuration) : Tween.MoveAnchoredY(child, to, moveDuration);
        running[child] = move;
        move.OnComplete(() =>
        {
            // Only the move that is still listed may clear the entry, so an older one can't remove
            // its successor.
            if (running.TryGetValue(child, out var last) && last == move)
                running.Remove(child);
        });
    }
}

public class SHorizontalLayoutGroup() : SLayoutGroup(0);

public class SVerticalLayoutGroup() : SLayoutGroup(1);

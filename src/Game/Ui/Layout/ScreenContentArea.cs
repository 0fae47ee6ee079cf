namespace Orbolo;

/// <summary>
/// The column in the middle of a wide screen in which the game takes place. One stands on every root canvas and keeps the
/// canvas's direct children inside: it moves their horizontal anchors, and gives them back when it is switched off or a
/// child leaves.
/// </summary>
public partial class ScreenContentArea : Component
{
    /// <summary>In units of the layout.</summary>
    public const float MaximumWidth = 1186;

    public static readonly Vector2 ReferenceResolution = new(720, 1280);

    static readonly HashSet<ScreenContentArea> areas = [];

    /// <summary>Left and right anchor of each child, as they were before.</summary>
    readonly Dictionary<RectTransform, Vector2> originalAnchors = [];
    readonly List<RectTransform> removedChildren = [];
    [NotCopied] Canvas? owner;
    [NotCopied] bool refreshing, pendingChildren;

    public void RefreshLayout()
    {
        if (refreshing || !IsActiveAndEnabled)
            return;
        owner = owner.Live() ?? Get<Canvas>();
        if (!Qualifies(owner))
            return;
        var pixels = owner!.PixelRect.Size;
        int width = (int)MathF.Round(pixels.X), height = (int)MathF.Round(pixels.Y);
        if (width < 1 || height < 1)
            return;

        refreshing = true;
        try
        {
            var column = GetScreenRect(width, height);
            ForgetRemovedChildren();
            KeepInside(column.X / width, column.Width / width);
        }
        finally
        {
            refreshing = false;
        }
    }

    void ForgetRemovedChildren()
    {
        removedChildren.Clear();
        foreach (var child in originalAnchors.Keys)
            if (!child.IsAlive() || !ReferenceEquals(child.Parent, transform))
                removedChildren.Add(child);
        foreach (var child in removedChildren)
        {
            var own = originalAnchors[child];
            if (child.IsAlive())
                SetHorizontalAnchors(child, own.X, own.Y);
            originalAnchors.Remove(child);
        }
    }

    void KeepInside(float offset, float span)
    {
        for (var i = 0; i < transform.ChildCount; i++)
        {
            if (transform.GetChild(i) is not RectTransform child)
                continue;
            if (!originalAnchors.TryGetValue(child, out var own))
            {
                if (pendingChildren)
                    continue;
                originalAnchors[child] = own = new(child.AnchorMin.X, child.AnchorMax.X);
            }
            SetHorizontalAnchors(child, offset + span * own.X, offset + span * own.Y);
        }
    }

    void RestoreAnchors()
    {
        foreach (var (child, own) in originalAnchors)
            if (child.IsAlive())
                SetHorizontalAnchors(child, own.X, own.Y);
    }

    /// <summary>Writes only what changes, since each change makes layouts run.</summary>
    static void SetHorizontalAnchors(RectTransform child, float min, float max)
    {
        const float near = 1e-5f;
        if (MathF.Abs(child.AnchorMin.X - min) >= near)
            child.AnchorMin = child.AnchorMin with { X = min };
        if (MathF.Abs(child.AnchorMax.X - max) >= near)
            child.AnchorMax = child.AnchorMax with { X = max };
    }

    void ApplyPendingChildren()
    {
        CancelPendingChildren();
        RefreshLayout();
    }

    void CancelPendingChildren()
    {
        if (!pendingChildren)
            return;
        Canvas.BeforeDraw -= ApplyPendingChildren;
        pendingChildren = false;
    }

    protected override void OnEnable()
    {
        CancelPendingChildren();
        owner = Get<Canvas>();
        areas.Add(this);
        RefreshLayout();
    }

    protected override void OnDisable()
    {
        CancelPendingChildren();
        areas.Remove(this);
        RestoreAnchors();
    }

    protected override void OnResized() => RefreshLayout();

    /// <summary>New children are looked at once, when all of this frame are there and placed.</summary>
    protected override void OnChildrenChanged()
    {
        if (pendingChildren || !IsActiveAndEnabled)
            return;
        pendingChildren = true;
        Canvas.BeforeDraw += ApplyPendingChildren;
    }
}

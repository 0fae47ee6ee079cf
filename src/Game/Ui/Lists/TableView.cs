using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace ZelqModule.Utility;

/// <summary>Where a list begins.</summary>
public enum ItemAlign
{
    LeftOrTop = 0,
    RightOrBottom = 1,
}

/// <summary>
/// A list that keeps objects only for the cells in view, however long it is. Its owner answers how many cells there are, how
/// large each is, and hands out and takes back their objects, best from a pool:
/// <code>
/// table.Attach(() => friends.Count, _ => new(560, 96), Row, pool.Push);
/// table.RefreshAll();
/// </code>
/// Cells stand in groups: the rows of a vertical list, the columns of a horizontal one.
/// </summary>
public partial class TableView : ScrollView
{
    /// <summary>Some cells beside one another, from the first index to the last.</summary>
    struct CellGroup
    {
        /// <summary>The edge at which the list begins, and the size.</summary>
        public Vector2 position, size;
        public int startIdx, endIdx;
        public bool isShown;
    }

    public event Func<int>? OnGetTotalCellItemCount;
    public event Func<int, Vector2>? OnGetCellItemSize;

    /// <summary>Answers an object that is a child of the content already, or none: the place then stays free.</summary>
    public event Func<int, GameObject?>? OnGetCellItem;

    public event Action<GameObject>? OnReleaseCellItem;

    /// <summary>Hears where the content stands, whenever it moves.</summary>
    public event Action<Vector2>? OnScrolling;

    [Bound] internal ItemAlign itemAlign;
    [Bound] internal Vector2 spacing;

    /// <summary>A list of large rows that has just appeared fills over the next frames, with so many groups in each.</summary>
    [Bound] internal int groupsAFrame = int.MaxValue;

    RectTransform rectTr = null!;

    /// <summary>Between the view's own edges and those of its window: left, right, top, bottom.</summary>
    Vector4 viewportMargin;

    [NotCopied] Vector2[] itemSizes = [];
    [NotCopied] RectTransform?[] items = [];
    [NotCopied] readonly List<CellGroup> groups = [];
    [NotCopied] bool isInitialized, routeToParent, isAppearing;
    [NotCopied] int groupsLeft;
    [NotCopied] double risesUntil;
    [NotCopied] Routine? glide;

    public ItemAlign Align => itemAlign;

    public Vector2 Spacing => spacing;

    int Axis => Vertical ? 1 : 0;

    /// <summary>The way in which the list runs on: a list from the top runs down.</summary>
    int Direction => Vertical == (itemAlign == ItemAlign.LeftOrTop) ? -1 : 1;

    /// <summary>Gives the list all four answers of its owner.</summary>
    public void Attach(Func<int> count, Func<int, Vector2> sizeOf, Func<int, GameObject?> take, Action<GameObject> release)
    {
        OnGetTotalCellItemCount += count;
        OnGetCellItemSize += sizeOf;
        OnGetCellItem += take;
        OnReleaseCellItem += release;
    }

    /// <summary>Takes all four answers back.</summary>
    public void Detach() =>
        (OnGetTotalCellItemCount, OnGetCellItemSize, OnGetCellItem, OnReleaseCellItem) = (null, null, null, null);

    protected override void OnCreate()
    {
        // Code that builds a screen piece by piece sets it up only now; the first refresh looks again.
        if (Content != null)
            Initialize();
    }

    /// <summary>Logs what is wrong with the template, and leaves the view unusable.</summary>
    [ErrorCodeReturn]
    int Initialize()
    {
        if (isInitialized)
            return ZelqConstants.Success;
        if (Horizontal == Vertical)
        {
            EngineLog.Error("Table view must have only one scroll direction!");
            return ZelqConstants.Fail;
        }
        var (anchor, complaint) = (Vertical, itemAlign) switch
        {
            (true, ItemAlign.LeftOrTop) => (new Vector2(.5f, 1), "Vertical-Top must content set center-top anchored!"),
            (true, _) => (new Vector2(.5f, 0), "Vertical-Bottom must content set center-bottom anchored!"),
            (_, ItemAlign.LeftOrTop) => (new Vector2(0, .5f), "Horizontal-Left must content set left-center anchored!"),
            _ => (new Vector2(1, .5f), "Horizontal-Right must content set right-center anchored!"),
        };
        if (!IsNear(Content!.AnchorMin, anchor) || !IsNear(Content.AnchorMax, anchor) || !IsNear(Content.Pivot, anchor))
        {
            EngineLog.Error(complaint);
            return ZelqConstants.Fail;
        }

        rectTr = (RectTransform)transform;
        if (Viewport != null)
        {
            var toOwn = rectTr.World.Inverse();
            Vector2 lower = toOwn.Apply(Viewport.World.Apply(Viewport.Rect.Min)) - rectTr.Rect.Min,
                upper = rectTr.Rect.Max - toOwn.Apply(Viewport.World.Apply(Viewport.Rect.Max));
            viewportMargin = new(lower.X, upper.X, upper.Y, lower.Y);
        }
        Scrolled.Add(UpdateVisible);
        isInitialized = true;
        return ZelqConstants.Success;
    }

    static bool IsNear(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < 1e-10f;

    /// <summary>Asks for everything anew.</summary>
    /// <param name="resetPos">Goes to a cell, as <see cref="FocusItem"/> does, instead of staying where it is.</param>
    public virtual int RefreshAll(bool resetPos = false, int focusIdx = 0, float focusPosRate = 0, float focusDuration = 0)
    {
        isAppearing = groupsAFrame < int.MaxValue && !groups.Exists(static group => group.isShown);
        groupsLeft = 0;
        ClearAllCells();
        var count = OnGetTotalCellItemCount?.Invoke() ?? 0;
        itemSizes = new Vector2[count];
        items = new RectTransform?[count];
        for (var i = 0; i < count; i++)
            itemSizes[i] = OnGetCellItemSize?.Invoke(i) ?? Vector2.Zero;
        MakeGroups();
        if (resetPos)
            FocusItem(focusIdx, focusPosRate, focusDuration);
        else
            FillVisible();
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Puts as many cells beside one another as there is room for. The map's thousands of rows would otherwise have the loop compiled
    /// anew while it runs, in the middle of a frame.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void MakeGroups()
    {
        var along = Axis;
        var across = 1 - Axis;
        var room = rectTr.Size[across];
        var total = Vector2.Zero;
        for (var i = 0; i < itemSizes.Length;)
        {
            var group = new CellGroup { startIdx = i, size = itemSizes[i] };
            group.position[along] = total[along] * Direction;
            for (i++; i < itemSizes.Length && group.size[across] + spacing[across] + itemSizes[i][across] <= room; i++)
            {
                group.size[across] += spacing[across] + itemSizes[i][across];
                group.size[along] = Math.Max(group.size[along], itemSizes[i][along]);
            }
            group.endIdx = i - 1;
            groups.Add(group);
            total[across] = Math.Max(total[across], group.size[across]);
            total[along] += group.size[along] + spacing[along];
        }
        if (groups.Count > 0)
            total[along] -= spacing[along];
        Content!.SetSize(total);
    }

    /// <summary>Gives all cells back.</summary>
    public virtual int ClearAllCells()
    {
        if (Initialize() != ZelqConstants.Success)
            throw new InvalidOperationException("The table view isn't set up as it has to be.");
        for (var i = 0; i < groups.Count; i++)
            ReleaseGroup(i);
        groups.Clear();
        return ZelqConstants.Success;
    }

    public virtual int FillGroup(int groupIdx)
    {
        ReleaseGroup(groupIdx);
        ref var group = ref CollectionsMarshal.AsSpan(groups)[groupIdx];
        var along = Axis;
        var across = 1 - Axis;
        var isLeftOrTop = itemAlign == ItemAlign.LeftOrTop;
        var corner = Vertical ? new Vector2(0, isLeftOrTop ? 1 : 0) : new Vector2(isLeftOrTop ? 0 : 1, 1);
        var place = Vector2.Zero;
        place[along] = group.position[along] + group.size[along] / 2 * Direction;
        for (var i = group.startIdx; i <= group.endIdx; i++)
        {
            var size = itemSizes[i];
            if (OnGetCellItem?.Invoke(i).Live() is { } cell)
            {
                var item = items[i] = cell.rect;
                item.AnchorMin = corner;
                item.AnchorMax = corner;
                item.Pivot = Vertical ? new(0, .5f) : new(.5f, 1);
                item.AnchoredPosition = place;
                if (isAppearing)
                    Rise(item, place);
                size = item.Size;
            }
            place[across] += (size[across] + spacing[across]) * (Vertical ? 1 : -1);
        }
        group.isShown = true;
        return ZelqConstants.Success;
    }

    /// <summary>The cells of a list that has just appeared slide to their places, each a moment after the one before.</summary>
    [NonTryCatchable]
    void Rise(RectTransform item, Vector2 place, float delay = 0)
    {
        const float way = 70, seconds = .28f;
        var from = place;
        from[Axis] += way * Direction;
        item.AnchoredPosition = from;
        Tween.MoveAnchored(item, from, place, seconds).Ease(Ease.OutCubic).Unscaled().Delay(delay);
        risesUntil = Time.Unscaled + delay + seconds + .1f;
    }

    /// <summary>Lets the cells in view slide to their places once more, one after another.</summary>
    public void RiseInTurn(float secondsBetween)
    {
        var delay = 0f;
        foreach (var item in items)
        {
            if (item.Live() is not { } cell)
                continue;
            Rise(cell, cell.AnchoredPosition, delay);
            delay += secondsBetween;
        }
    }

    public virtual int ReleaseGroup(int groupIdx)
    {
        ref var group = ref CollectionsMarshal.AsSpan(groups)[groupIdx];
        for (var i = group.startIdx; i <= group.endIdx; i++)
        {
            if (items[i].Live() is { } item)
            {
                if (Time.Unscaled < risesUntil)
                    Tweens.Kill(item);
                OnReleaseCellItem?.Invoke(item.gameObject);
            }
            items[i] = null;
        }
        group.isShown = false;
        return ZelqConstants.Success;
    }

    /// <summary>The group with this cell, or the last one.</summary>
    int GroupOf(int index)
    {
        var shown = CollectionsMarshal.AsSpan(groups);
        for (var i = 0; i < shown.Length; i++)
            if (shown[i].startIdx <= index && index <= shown[i].endIdx)
                return i;
        return shown.Length - 1;
    }

    /// <summary>The place of a cell's group in the content: the edge at which the list begins, and the size.</summary>
    public Box GetGroupRect(int index) => groups.Count == 0 ? default : new(groups[GroupOf(index)].position, groups[GroupOf(index)].size);

    /// <summary>The object of a cell, while it is in view.</summary>
    public RectTransform? GetListItem(int index)
    {
        if (isAppearing)
            FillRest();
        return (uint)index < (uint)items.Length ? items[index] : null;
    }
}

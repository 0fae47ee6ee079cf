namespace Orbolo;

/// <summary>The board of the level editor: two layers of bubble views, which mouse and keys paint on.</summary>
public partial class EditCtrl : Component
{
    /// <summary>Which part of the brush a record fills.</summary>
    public enum LayerType { NONE = 0, PIECE = 1, COVER = 2, SET = 3 }

    /// <summary>What the right button erases: pieces, covers, or both.</summary>
    [Flags]
    public enum Mouse1OptionType { NONE = 0, PIECE = 1, OTHERS = 2 }

    /// <summary>One part of the brush.</summary>
    public sealed class BubbleWrapper
    {
        public bool IsActive;
        public readonly Data.Rizuzi Rizuzi = CreateBubble(0, 0, None, None);

        public bool IsValid => Rizuzi.t != None && Rizuzi.c != None;

        public static BubbleWrapper Create(int x, int y, int t, int c)
        {
            var wrapper = new BubbleWrapper();
            wrapper.Set(x, y, t, c);
            return wrapper;
        }

        public void Set(int x, int y, int t, int c) => (Rizuzi.x, Rizuzi.y, Rizuzi.t, Rizuzi.c) = (x, y, t, c);

        public void Reset()
        {
            IsActive = false;
            Set(0, 0, None, None);
        }
    }

    /// <summary>No type, or no colour.</summary>
    internal const int None = -1;

    internal const int PieceDepth = 0, CoverDepth = -1;

    /// <summary>Markers, the selection and the wheel reach only so many lines.</summary>
    const int MarkedLines = 100;

    /// <summary>Everything on the board is its child; it is scrolled and zoomed as a whole.</summary>
    [Bound] internal Transform board = null!;

    public BubbleWrapper currentBubble = new(), currentBubbleCover = new();
    public Data.Level? currentLevel;

    BubbleHandler?[,] grid = NewLayer(), gridCover = NewLayer();

    /// <summary>All views are pale while cells are selected.</summary>
    bool isDimmed;

    public Mouse1OptionType Mouse1Option { get; set; }
    public Camera? ViewCamera => CameraController.MainCamera;

    static EditSceneHandler? Page => EditSceneHandler.Current;

    static BubbleHandler?[,] NewLayer() => new BubbleHandler?[Coordinate.width, Coordinate.MaxHeight];

    public void AddMouse1Option(Mouse1OptionType type) => Mouse1Option |= type;

    public void RemoveMouse1Option(Mouse1OptionType type) => Mouse1Option &= ~type;

    public void SetMouse1Option(Mouse1OptionType type) => Mouse1Option = type;

    public ZelqResult OnEnterScene()
    {
        DefaultBoardMake();
        return MakePointGuide();
    }

    public ZelqResult ClearScene()
    {
        ClearGrid(keepSelection: false);
        GiveBack(defaultBoards);
        return ZelqResult.Success;
    }

    /// <summary>The history and the selected cells go with the bubbles that they belong to.</summary>
    /// <param name="keepSelection">Keeps the brush.</param>
    public ZelqResult ClearGrid(bool keepSelection)
    {
        ClearMarks();
        commandStack.Clear();
        commandRedoStack.Clear();
        foreach (var view in grid.Cast<BubbleHandler?>().Concat(gridCover.Cast<BubbleHandler?>()))
            GiveBack(view);
        grid = NewLayer();
        gridCover = NewLayer();
        if (keepSelection)
            return ZelqResult.Success;

        currentBubble = BubbleWrapper.Create(0, 0, (int)BubbleType.Normal, (int)BubbleColor.Red);
        currentBubble.IsActive = true;
        currentBubbleCover = new();
        return ZelqResult.Success;
    }

    /// <summary>Into empty grids. The views share their records with the level.</summary>
    public ZelqResult LevelLoad(Data.Level level)
    {
        currentLevel = level;
        foreach (var bubble in level.bubbles.Where(static bubble => IsInGrid((bubble.x, bubble.y))))
        {
            if (grid[bubble.x, bubble.y] != null)
                DebugWrapper.LogError($"already exist: {bubble.x}, {bubble.y}");
            else
                Put(grid, bubble);
        }
        foreach (var cover in (level.covers ?? []).Where(static cover => IsInGrid((cover.x, cover.y))))
            Put(gridCover, cover);
        return ZelqResult.Success;
    }

    /// <summary>Covers without a bubble beneath are left out.</summary>
    public ZelqResult BuildLevel(Data.Level level)
    {
        level.bubbles = GetBubbles().ConvertAll(static view => view.bubbleInfo);
        level.covers = GetCovers().ConvertAll(static view => view.bubbleInfo);
        return ZelqResult.Success;
    }

    /// <summary>Line by line.</summary>
    public List<BubbleHandler> GetBubbles() => ViewsOnBubbles(grid);

    /// <summary>Those that lie on a bubble, line by line.</summary>
    public List<BubbleHandler> GetCovers() => ViewsOnBubbles(gridCover);

    List<BubbleHandler> ViewsOnBubbles(BubbleHandler?[,] layer) =>
        [.. AllCells.Where(cell => grid[cell.X, cell.Y] != null).Select(cell => layer[cell.X, cell.Y]).OfType<BubbleHandler>()];

    /// <summary>Shows a record in its cell, in place of what is there. No rule applies and nothing is recorded.</summary>
    [NonTryCatchable]
    void Put(BubbleHandler?[,] layer, Data.Rizuzi bubble)
    {
        Take(layer, (bubble.x, bubble.y));
        var view = NewView(bubble, DepthOf(layer));
        layer[bubble.x, bubble.y] = view;
        if (isDimmed)
            SetAlpha(view, Pale);
    }

    [NonTryCatchable]
    void Take(BubbleHandler?[,] layer, Cell point)
    {
        GiveBack(layer[point.X, point.Y]);
        layer[point.X, point.Y] = null;
    }

    [NonTryCatchable]
    BubbleHandler NewView(Data.Rizuzi bubble, float z)
    {
        var view = BubblePoolManager.Instance.GetItem(board)!;
        Place(view.transform, (bubble.x, bubble.y), z);
        view.ShowResting(bubble);
        return view;
    }

    [NonTryCatchable]
    void GiveBack(BubbleHandler? view)
    {
        if (view == null)
            return;
        if (isDimmed)
            SetAlpha(view, Opaque);
        BubblePoolManager.Instance.Abandon(view);
    }

    [NonTryCatchable]
    static void Place(Transform part, Cell point, float z)
    {
        part.LocalPosition = Coordinate.PuzzleToWorld(point) with { Z = z };
        part.LocalScale = new(Coordinate.sizeX);
    }

    [NonTryCatchable]
    int DepthOf(BubbleHandler?[,] layer) => layer == gridCover ? CoverDepth : PieceDepth;

    /// <summary>Null for an empty cell, and for one outside the grid.</summary>
    [NonTryCatchable]
    static Data.Rizuzi? RecordAt(BubbleHandler?[,] layer, Cell point) =>
        IsInGrid(point) ? layer[point.X, point.Y].Live()?.bubbleInfo : null;

    public static Data.Rizuzi CreateBubble(int x, int y, int t, int c) => new(t, x, y, c);

    public static bool IsEmpty(Data.Rizuzi? bubble) => bubble is null or { t: < 0, c: < 0 };

    /// <summary>The cell holds this type in this colour.</summary>
    public static bool IsEquals(Data.Rizuzi bubble, BubbleHandler?[,] target, Cell point) =>
        RecordAt(target, point) is { } there && there.t == bubble.t && there.c == bubble.c;
}

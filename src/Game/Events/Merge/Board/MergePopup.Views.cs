/*
 * Dresses the popup in the current theme, fits the board to the window and keeps the object views
 * in step with Board.slots. Cells, object views and board slots share one index, the one
 * MergeBoard.Index gives for a position. EnsureSlots has to run before RebuildBoard, which hangs
 * each object view on its cell's anchor. A view that no longer matches its slot goes to a pool,
 * and TakeView draws from there before it builds a new one.
 */
using static Orbolo.Merge.MergeMotion.Main;

namespace Orbolo.Merge;

// The season's look, and the views of cells and objects.
public partial class MergePopup
{
    [Bound] internal RectTransform boardRoot = null!, objectRoot = null!, topSlot = null!;
    [Bound] internal Image background = null!, boardBgImage = null!, bottomBarImage = null!, progressBgImage = null!;
    [Bound] internal Image collectionIconImage = null!, passIconImage = null!, bundleIconImage = null!;
    [Bound] internal HueSaturationController timerBgHue = null!;
    [Bound] internal MergeTitle title = null!;

    /// <summary>The pictures of objects are 100 across, and a cell 98.</summary>
    internal float objectSizeRatioAB = .83f, objectSizeRatioA1 = .76f, objectSizeRatioCD = .85f;

    readonly MergeSlotView[] slotViews = new MergeSlotView[MergeBoard.SlotCount];
    /// <summary>
    /// A null entry means that no object is drawn on that cell.
    /// </summary>
    readonly MergeObjectView?[] objectViews = new MergeObjectView?[MergeBoard.SlotCount];
    readonly Stack<MergeObjectView> viewPool = [];

    Transform? viewPoolRoot;
    GameObject? top;
    Image? topBgImage;
    /// <summary>
    /// Where the area stood before the first fit. It is taken once, so that later fits don't start
    /// from a place that an earlier one had moved.
    /// </summary>
    Vector2? boardAreaHomePos;
    float boardScale = 1;

    /// <summary>
    /// Null for a position outside the board, and for each cell until EnsureSlots has run.
    /// </summary>
    public MergeSlotView? GetSlotView(MergePos pos) => MergeBoard.IsInside(pos) ? slotViews[MergeBoard.Index(pos)] : null;

    public MergeObjectView? GetObjectView(MergePos pos) => MergeBoard.IsInside(pos) ? objectViews[MergeBoard.Index(pos)].Live() : null;

    /// <summary>
    /// The view takes on the anchor's space, and its offset and scale are then reset, so nothing is
    /// left of where it stood or how large it was before.
    /// </summary>
    static void Seat(MergeObjectView view, MergeSlotView slot)
    {
        view.transform.SetParent(slot.Anchor, keepWorld: false);
        view.At(0, 0).transform.LocalScale = Vector3.One;
        view.Group.BlocksInput = true;
    }

    /// <summary>The middle of a cell, in the world.</summary>
    Vector3 PointOf(MergePos pos) => GetSlotView(pos)!.Anchor.Position;

    float ObjectSizeRatio(MergeObjectId id) =>
        id.kind is MergeKind.C or MergeKind.D ? objectSizeRatioCD : id == MergeConfig.A(1) ? objectSizeRatioA1 : objectSizeRatioAB;

    void ApplySeasonVisuals()
    {
        var theme = Theme;
        background.Color = theme.backgroundColor;
        title.Apply(null);
        timerBgHue.SetValues(theme.timerHueValue.X, theme.timerHueValue.Y, theme.timerHueValue.Z);
        timer.SetFontMaterial(MergeKit.Letters(theme.timerFontColor, isThick: false));
        boardBgImage.SetSprite(theme.boardBgSprite);
        bottomBarImage.SetSprite(theme.bottomBarSprite);
        progressBgImage.SetSprite(theme.progressBgSprite);
        collectionIconImage.SetSprite(theme.collectionIcon);
        passIconImage.SetNative(theme.passIcon);
        bundleIconImage.SetSprite(theme.bundleIcon);
        top = MergeSeasonAssets.AttachTemplate(topSlot, theme.topTemplate, top);
        // Searched for after the attach, since it lies inside the new top. It stays null when
        // there is no top or no such child.
        topBgImage = top.Live()?.transform.FindDeep("BG").Live()?.Get<Image>();
        MergeSeasonAssets.ApplyImage(topBgImage, theme.topBgImage);
    }

    void ReleaseSeasonVisuals()
    {
        // The picture is released while its template still exists; the fields are then cleared so
        // that they don't point at what was given back.
        MergeSeasonAssets.ReleaseImage(topBgImage);
        MergeSeasonAssets.ReleaseTemplate(top);
        title.Release();
        topBgImage = null;
        top = null;
    }

    /// <summary>In a tall window the board grows, and stands midway between the crops' row and the bar.</summary>
    void FitBoardToScreen()
    {
        var area = (RectTransform)boardRoot.Parent!;
        var reference = (RectTransform)area.Parent!;
        boardAreaHomePos ??= area.AnchoredPosition;
        // Back to the home place and size first: the early return below then leaves no enlargement
        // from an earlier fit.
        area.AnchoredPosition = boardAreaHomePos.Value;
        area.LocalScale = Vector3.One;
        // The corners read below are only right once the layout is up to date.
        Engine.Canvas.UpdateAll();

        var ceiling = HeightOf(progressBar, static box => box.Min);
        var floor = Math.Max(HeightOf(bottomBarImage, static box => box.Max), HeightOf(btnGenerator, static box => box.Max));
        // The margin comes off on both sides. If 720 by 910 is left for a board of 600 by 700, the
        // ratios are 1.2 and 1.3, and the smaller one is used so that both directions fit. The
        // clamp keeps the board from shrinking below its own size.
        var ratio = (new Vector2(reference.Size.X, ceiling - floor) - new Vector2(2 * BoardFitMargin)) / boardBgImage.Rect.Size;
        boardScale = Math.Clamp(Math.Min(ratio.X, ratio.Y), 1, MaxBoardScale);
        if (boardScale <= 1)
            return;
        area.LocalScale = new(boardScale);
        // Only the height changes. With the ceiling at 400 and the floor at -300, the area moves
        // to 50 in the reference's space.
        area.Position = area.Position with { Y = reference.ToWorld(new(0, (ceiling + floor) / 2, 0)).Y };

        // Goes through world space, because the measured parts may have different parents; in the
        // reference's space their heights can be compared.
        float HeightOf(Component part, Func<Box, Vector2> corner) =>
            reference.ToLocal(part.transform.ToWorld(new(corner(part.gameObject.rect.Rect), 0))).Y;
    }

    void EnsureSlots()
    {
        // The loop fills the whole array in one go, so the first entry answers for the rest.
        if (slotViews[0] != null)
            return;
        for (var index = 0; index < slotViews.Length; index++)
        {
            var pos = MergeBoard.PosOf(index);
            slotViews[index] = MergeSlotView.Build(boardRoot);
            // The object anchors lie under objectRoot, apart from the tiles under boardRoot. The
            // cell at 2, 3 gets "Cell_2_3".
            slotViews[index].Setup(pos, Theme, objectRoot.Rect(string.Format("Cell_{0}_{1}", pos.x, pos.y)));
        }
    }

    /// <summary>
    /// An empty cell fits only a missing view. Otherwise both id and state must agree, so a change
    /// of state alone also calls for a new setup.
    /// </summary>
    static bool Fits(MergeObjectView? view, MergeSlot slot) =>
        view == null ? !slot.HasObject : view.Id == slot.obj?.id && view.State == slot.state;

    bool ViewsFitBoard() => objectViews.Zip(Board.slots, Fits).All(static fits => fits);

    /// <summary>Brings the views in line with the board; those that still fit are left alone.</summary>
    void RebuildBoard()
    {
        HideRewardBubble();
        var theme = Theme;
        for (var index = 0; index < slotViews.Length; index++)
        {
            var slot = Board.slots[index];
            if (objectViews[index].Live() is { } shown)
            {
                if (Fits(shown, slot))
                    continue;
                // Released before TakeView is called below, so the same view can come straight
                // back for this cell's new object.
                ReleaseView(shown);
            }
            objectViews[index] = null;
            if (slot.obj is not { id: var id })
                continue;
            var view = TakeView(slotViews[index].Anchor).At(0, 0);
            view.Initialize(id, slot.state, slotViews[index], theme, this, ObjectSizeRatio(id));
            objectViews[index] = view;
        }
        // Comes after the loop, as the view on the selected cell may just have been replaced.
        ApplySelection();
    }

    /// <summary>
    /// Pooled views that have been destroyed meanwhile are dropped on the way. The caller still has
    /// to initialize the view it gets.
    /// </summary>
    MergeObjectView TakeView(Transform parent)
    {
        while (viewPool.TryPop(out var view))
        {
            if (view == null)
                continue;
            view.transform.SetParent(parent, keepWorld: false);
            return view;
        }
        return MergeObjectView.Build(parent, CellSize);
    }

    /// <summary>
    /// Doesn't touch objectViews; the caller must clear or refill the entry. The pool's root is
    /// switched off, which hides the views below it, and is made again if it has gone.
    /// </summary>
    void ReleaseView(MergeObjectView view)
    {
        view.ResetForReuse();
        viewPoolRoot = viewPoolRoot.Live() ?? this.Rect("ObjectViewPool").Off();
        view.transform.SetParent(viewPoolRoot, keepWorld: false);
        viewPool.Push(view);
    }
}

/*
 * Builds the current case on screen from the saved record. RefreshBoard clears the old views,
 * makes the tiles and the suitcase slots, sets the scale, and places the gems last, because they
 * take their positions from the tiles. Gem views, slots and saved gems share one index, that of
 * the case's list. Where the first tap is guaranteed, the gem views wait for
 * PlaceMineralViewsOnBoard until a tile has been uncovered.
 */
using static Orbolo.BoardLessonArea;

namespace Orbolo;

// Builds a case: its tiles, the gems under them, and their hollows in the suitcase.
public partial class GemDigPopup
{
    const float BoardRim = 20;

    /// <summary>
    /// Width comes first. A shape that isn't listed gives -1, and ShapeSprite then returns null.
    /// </summary>
    static readonly (int Width, int Height)[] Shapes = [(1, 2), (1, 3), (1, 4), (2, 1), (2, 2), (2, 3), (2, 4), (3, 1), (3, 3), (4, 4)];

    readonly List<GemDigTileView> tileViews = [];
    readonly List<GemDigMineralView> mineralViews = [];
    readonly List<RectTransform> mineralSlotViews = [];

    /// <summary>
    /// Lines up with Record.minerals; null for a gem that was found before the board was built or
    /// has no view yet.
    /// </summary>
    GemDigMineralView?[] mineralViewByIndex = [];
    bool mineralViewsReady;

    internal IReadOnlyList<GemDigTileView> Tiles => tileViews;

    public static int GetMineralSpriteIndex(int width, int height) => Array.IndexOf(Shapes, (width, height));

    static Sprite? GetMineralSprite(GemDigMineralData mineral) => ShapeSprite("gem", mineral);

    static Sprite? GetMineralShadowSprite(GemDigMineralData mineral) => ShapeSprite("hollow", mineral);

    static Sprite? ShapeSprite(string kind, GemDigMineralData mineral) =>
        GetMineralSpriteIndex(mineral.width, mineral.height) < 0 ? null : Sprites.Get($"dig_{kind}_{mineral.width}x{mineral.height}");

    internal void RefreshBoard()
    {
        ClearBoard();
        var caseData = Manager.CurrentCase;
        SetupGridLayout(caseData);
        BuildMineralSlots(caseData);
        UpdateBoardScale(caseData);
        SetupMineralViews(caseData);
    }

    void ClearBoard()
    {
        foreach (var view in tileViews.Concat<Component>(mineralViews))
        {
            // Switched off first, so that the old tiles leave the grid's layout even if Destroy
            // acts later.
            view.gameObject.SetActive(false);
            Destroy(view.gameObject);
        }
        tileViews.Clear();
        mineralViews.Clear();
        mineralViewByIndex = [];
        mineralViewsReady = false;
    }

    void SetupGridLayout(CaseData caseData)
    {
        tileGrid.LimitCount = caseData.BoardCols;
        for (var i = 0; i < caseData.TileCount; i++)
        {
            var tile = tileTemplate.gameObject.Copy(tileGrid.transform).Get<GemDigTileView>()!;
            tile.gameObject.SetActive(true);
            // Tile 7 on 5 columns is row 1, column 2. A missing or short tileRevealed counts as
            // covered.
            tile.Initialize(
                i / caseData.BoardCols, i % caseData.BoardCols, Record.tileRevealed?.ElementAtOrDefault(i) == true, OnTileTapped);
            tileViews.Add(tile);
        }
    }

    void BuildMineralSlots(CaseData caseData)
    {
        foreach (var slot in mineralSlotViews)
            Destroy(slot.gameObject);
        mineralSlotViews.Clear();
        foreach (var (i, spec) in caseData.Minerals.Index())
        {
            var slot = mineralSlotRoot.Picture($"dig_hollow_{spec.Width}x{spec.Height}").Named($"slot_{i}")
                .At(spec.SlotPos.X, spec.SlotPos.Y);
            // Has to be child 0 of its slot, where FillMineralSlot looks for it.
            slot.Picture($"dig_gem_{spec.Width}x{spec.Height}").Named("mineral").At(0, 3).Off();
            mineralSlotViews.Add(slot.Rect);
        }
        mineralSlotRoot.Scaled(Record.currentStageCase > 7 ? .43f : .5f);
    }

    void UpdateBoardScale(CaseData caseData)
    {
        const float roomyScale = 1.15f, tallScale = 1.08f, tallScreen = 1.8f;
        var grid = tileGrid.gameObject.rect;
        grid.SetSize(
            new Vector2(caseData.BoardCols, caseData.BoardRows) * GemDigTileView.Pitch
                + new Vector2(GemDigTileView.Overlap + 2 * BoardRim));
        // ShowMineralView reads the tiles' positions later, so the layout has to be settled by
        // then.
        Layout.Rebuild(grid);
        var fit = boardArea.Size / grid.Size;
        var isTall = (float)Screen.Height / Screen.Width > tallScreen;
        // A fit of 1.2 both ways gives 1.15. With 1.1 across and 1.02 down, a tall screen gets
        // 1.08, so the board may pass its area's height by up to 8 percent, and another screen
        // gets 1.
        grid.Scaled(Math.Min(fit.X, fit.Y) >= roomyScale ? roomyScale
            : isTall ? Math.Min(Math.Min(fit.X, fit.Y * tallScale), tallScale)
            : Math.Min(Math.Min(fit.X, fit.Y), 1));
    }

    void SetupMineralViews(CaseData caseData)
    {
        var minerals = Record.minerals ?? [];
        mineralViewByIndex = new GemDigMineralView?[minerals.Length];
        foreach (var (i, _) in minerals.Index().Where(entry => entry.Item.isDiscovered))
            FillMineralSlot(i);
        // With a guaranteed first tap, PlaceMineralsWithGuarantee moves the gems to suit that tap,
        // so views made sooner would stand in the wrong places.
        if (!caseData.GuaranteeFirstTap || Record.HasAnyRevealedTile())
            PlaceMineralViewsOnBoard(caseData);
    }

    void PlaceMineralViewsOnBoard(CaseData caseData)
    {
        mineralViewsReady = true;
        // A view that is still alive is kept, so a second call makes no doubles.
        foreach (var (i, mineral) in (Record.minerals ?? []).Index().Where(entry => !entry.Item.isDiscovered))
            mineralViewByIndex[i] = mineralViewByIndex[i].Live() ?? ShowMineralView(mineral, i, caseData, animated: false);
    }

    GemDigMineralView ShowMineralView(GemDigMineralData mineral, int mineralIndex, CaseData caseData, bool animated)
    {
        var view = mineralViewTemplate.gameObject.Copy(mineralLayer).Get<GemDigMineralView>()!;
        view.gameObject.SetActive(true);
        view.gameObject.rect.SetSize(new Vector2(mineral.width, mineral.height) * GemDigTileView.Pitch);
        var tiles = mineral.Tiles(caseData.BoardCols).ToList();
        // The first and last tiles are opposite corners, so their midpoint is the gem's centre:
        // 2x2 from row 1, column 3 on 5 columns has tiles 8, 9, 13 and 14, and the centre lies
        // between 8 and 14.
        view.transform.Position = (tileViews[tiles[0]].transform.Position + tileViews[tiles[^1]].transform.Position) / 2;
        view.Initialize(GetMineralSprite(mineral), animated, GetMineralShadowSprite(mineral), ShapeSprite("shade", mineral));
        mineralViews.Add(view);
        if (mineralIndex == 0 && IsTutorialDigging)
            Raise(view, RaisedOrder - 1);
        return view;
    }

    void FillMineralSlot(int index) => mineralSlotViews.ElementAtOrDefault(index).Live()?.GetChild(0).gameObject.SetActive(true);
}

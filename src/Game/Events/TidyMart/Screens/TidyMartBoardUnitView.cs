namespace Orbolo.TidyMart;

/// <summary>A piece of furniture: rows of shelves under one top. A small one may stand on a larger one.</summary>
public class TidyMartBoardUnitView : Component
{
    [Bound] internal RectTransform cellsRoot = null!, pattern = null!;
    [Bound] internal GameObject feet = null!;

    public RectTransform CellsRoot => cellsRoot;

    public RectTransform Rect => gameObject.rect;

    /// <param name="patternBottomTrim">Lets the top of the unit below show through.</param>
    public void Setup(float width, float height, float patternBottomTrim)
    {
        Rect.SetSize(new(width, height));
        pattern.Fill(left: 8, right: 8, bottom: patternBottomTrim);
        feet.SetActive(patternBottomTrim <= 0);
    }

    [Template(nameof(TidyMartBoardUnitView))]
    static GameObject Build()
    {
        var unit = GameObject.Rect(nameof(TidyMartBoardUnitView)).Add<TidyMartBoardUnitView>();
        unit.feet = Across(unit.Box("mart_feet", 0, 0), y: 0, from: -34, to: 6, overhang: 0).gameObject;
        unit.pattern = unit.Box("mart_back", 0, 0).Named("img_board_pattern").Fill().Rect;
        unit.cellsRoot = unit.Rect("Cells").Fill();
        Across(unit.Box("mart_top", 0, 0), y: 1, from: -8, to: 38, overhang: 6);
        return unit.gameObject;
    }

    /// <summary>Lays a bar along the unit's foot (0) or top (1).</summary>
    static RectTransform Across(Image bar, float y, float from, float to, float overhang)
    {
        bar.Rect.AnchorMin = new(0, y);
        bar.Rect.AnchorMax = new(1, y);
        bar.Rect.OffsetMin = new(-overhang, from);
        bar.Rect.OffsetMax = new(overhang, to);
        return bar.Rect;
    }
}

/*
 * Builds the tab bar's objects and fills the menu's bound fields. The other half of the class
 * finds cells, buttons and lines by the names given here, so a name can only change in both
 * places. Cells start at equal width and lines at the left edge; the first Slide puts them in
 * place.
 */
namespace Orbolo;

partial class LevelSceneMenu
{
    /// <summary>
    /// Room for four normal tabs and the chosen one: 4 * 132 + 188 = 716.
    /// </summary>
    const float Width = 4 * ReferenceTabWidthNormal + ReferenceTabWidthSelected, Height = LevelSceneTemplate.TabBarHeight;

    /// <summary>Makes the bar at the foot of a layer.</summary>
    internal static LevelSceneMenu Below(Component layer)
    {
        var menu = layer.Rect("Menu", Width, Height).Pivot(.5f, 0).At(0, 0, ChildAlign.LowerCentre).Add<LevelSceneMenu>();
        menu.Picture("bar_tabs").At(0, 0, ChildAlign.LowerCentre).IsRaycastTarget = true;

        var row = menu.Row(spacing: 0).Named("contents");
        // The row takes each cell's width from its LayoutElement, which is what Slide animates.
        row.SetsWidths = true;
        Cell(row, TYPE.STORE).RedDotFor<StoreFreeCoinIconBadgeInitializer>();
        Cell(row, TYPE.LEADERBOARD).RedDotFor<WeeklyDerbyBadgeInitializer>();
        Cell(row, TYPE.HOME);
        var team = Cell(row, TYPE.TEAM);
        team.RedDotFor<BandTutorialBadgeInitializer>();
        team.RedDotFor<BandGiftBadgeInitializer>();
        Cell(row, TYPE.COLLECTION).RedDotFor<CollectionBadgeInitializer>();

        var lines = menu.Rect("Lines").Fill();
        menu.linesParent = lines;
        foreach (var type in Enum.GetValues<TYPE>())
        {
            // The first stands at the edge, where it parts nothing.
            var colour = Pal.LagoonDeep with { A = type == TYPE.STORE ? 0 : .6f };
            // Named from 1 to 5, as LinesRT looks them up. The first is made too, though
            // transparent, so that a line's index matches its tab.
            lines.Picture("white").Sized(3, 62).Tinted(colour).Named($"{(int)type + 1}").At(0, 0, ChildAlign.MiddleLeft);
        }

        // With the pivot at the lower left, its x is its left edge, as Slide reckons.
        var raised = menu.selectedTf = menu.Rect("Selected", ReferenceTabWidthSelected, Height).Pivot(0, 0).At(0, 0, ChildAlign.LowerLeft);
        raised.Picture("lobby_tab").At(0, 0, ChildAlign.LowerCentre);
        menu.selectedIcon = raised.Picture(OnIconNames[TYPE.HOME]).At(0, 26);
        menu.selectedText = raised.Label("", new(26, Pal.Ink), ReferenceTabWidthSelected - 24).At(0, -34);
        menu.badgePos = raised.Rect("Badges", 104, 84).At(0, 26);
        menu.bandGiftBadge = menu.badgePos.RedDotFor<BandGiftBadgeInitializer>().Off();
        menu.collectionTabBadge = menu.badgePos.RedDotFor<CollectionBadgeInitializer>().Off();
        return menu;
    }

    /// <returns>Its icon.</returns>
    static Image Cell(Component row, TYPE type)
    {
        var cell = row.Rect(Path.GetFileName(cellPaths[(int)type]), ReferenceTabWidthNormal, Height);
        cell.Add<LayoutElement>().PreferredWidth = ReferenceTabWidthNormal;
        var button = cell.Rect("btn").Fill().AsTapArea();
        return button.Icon(OnIconNames[type], 74);
    }
}

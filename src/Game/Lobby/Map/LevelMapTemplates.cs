/*
 * Lays out the map page, its rows, and the two things that can end the road: clouds or the league.
 * MapBelow builds the scenery, the table and its window, and hands the table a row as its pattern
 * and the clouds for its end. The rows use one set of measures, so that levels, marker places and
 * road pieces meet across row borders. A change to RowHeight, Sway or RoadX has to fit the road
 * picture too.
 */
namespace Orbolo;

/// <summary>The map and its rows. Two levels stand in a row: one in the middle, one out in the bend of the road.</summary>
static partial class LevelMapTemplates
{
    public const float RowWidth = 720, RowHeight = 212, Sway = 112, RoadX = 72;

    /// <summary>The first level stands clear of the play button.</summary>
    public const float WindowFoot = 300;

    /// <summary>The marker's tip above the middle of a level.</summary>
    public const float PinHeight = 48;

    /// <summary>The marker's tip on the plate that an opened chest leaves, from the middle of its place.</summary>
    public const float PinHeightOnPlate = -18;

    public static LevelScrollView MapBelow(RectTransform page)
    {
        // Made before the map, so it lies behind the rows.
        var scenery = page.Rect("Scenery").Fill().Add<MapScenery>();
        scenery.hillsRoot = scenery.Rect("Hills", 0, 0).At(0, 0, ChildAlign.LowerCentre);

        var area = page.Rect("Map").Fill();
        // Invisible, but it gives the area something to be touched where no row or button is.
        area.Add<Image>().Color = Tint.Clear;
        var table = area.Add<TableView>();
        table.Horizontal = false;
        table.itemAlign = ItemAlign.RightOrBottom;
        // One notch of the wheel moves 106 units, the height from one level to the next.
        table.WheelStep = RowHeight / 2;
        table.Viewport = area.Rect("Window").Fill(bottom: WindowFoot, top: LevelSceneTemplate.TopBarHeight);
        // The pivot at the foot lets the rows grow upwards from the first level. The scenery
        // follows the same content.
        table.Content = scenery.follows = table.Viewport.Rect("Rows").Pivot(.5f, 0).At(0, 0, ChildAlign.LowerCentre);

        var map = area.Add<LevelScrollView>();
        map.tableView = table;
        // The row is kept inactive, since it serves the table only as a pattern.
        map.tableViewElement = Templates.Create(nameof(LevelScrollViewItem), area, active: false)!.Get<LevelScrollViewItem>()!;
        map.comingSoonClouds = Clouds(table.Content);
        return map;
    }

    [Template(nameof(LevelScrollViewItem))]
    static GameObject Row()
    {
        var row = GameObject.Rect(nameof(LevelScrollViewItem)).rect.Sized(RowWidth, RowHeight).Pivot(0, .5f).Add<LevelScrollViewItem>();
        var center = row.Rect("Center", 0, 0);
        row.center = center;
        // A piece of road runs from the row's first level to that of the next row.
        row.firstRoad = center.Rect("First road", 0, 0).Off().gameObject;
        // These two pieces lead up to the row from below, at heights -371 and -159. They start
        // switched off along with their parent.
        Road(row.firstRoad.transform, -2);
        Road(row.firstRoad.transform, -1);
        row.road = Road(center, 0);
        row.dummyRoad = Road(center, 1).Off().gameObject;

        // The places are (0, -53) and (112, 53), 106 apart in height. The next row's first level
        // stands at 212 - 53 = 159, again 106 higher, so the spacing is even across rows.
        Vector2[] places = [new(0, -RowHeight / 4), new(Sway, RowHeight / 4)];
        row.buttonPositions = [.. places.Select(place => center.Rect("Level", 0, 0).At(place.X, place.Y))];
        // In the same order as the buttons, so one index serves both arrays. The marker heights
        // are -5 and 101.
        row.navigatorPositions = [.. places.Select(place => center.Rect("Marker", 0, 0).At(place.X, place.Y + PinHeight))];
        return row.gameObject;
    }

    /// <param name="rowsUp">Every second piece is mirrored.</param>
    static RectTransform Road(Component parent, int rowsUp)
    {
        // In C# -1 % 2 is -1 and not 1, so the test against 0 is right for pieces below the row as
        // well. For rowsUp 1 the piece is mirrored and lies at (-72, 265).
        var side = rowsUp % 2 == 0 ? 1 : -1;
        var road = parent.Picture("map_road").At(side * RoadX, RowHeight / 4 + rowsUp * RowHeight).Rect;
        road.transform.LocalScale = new(side, 1, 1);
        return road;
    }

    static ComingSoonClouds Clouds(RectTransform content)
    {
        var clouds = content.Rect("Clouds", RowWidth, 520).Off().Add<ComingSoonClouds>();
        clouds.thisRect = (RectTransform)clouds.transform;
        clouds.center = clouds.Rect("Center", RowWidth, 520);
        Sky(clouds.center, "map_sky", -250, Tint.Hex(0x9ADDF2));
        clouds.center.DriftingCloud(1.2f).At(-190, 130);
        clouds.center.DriftingCloud(.9f, 14).At(200, 70);
        clouds.center.Icon("icon_balloon", 96).At(212, 6).Bobbing(10, 3);
        // Drawn after the sky, so the bank covers the sky's lower edge at -250.
        clouds.center.Picture("map_cloud_bank").At(0, -270);
        clouds.text = clouds.center.Label("New levels are on their way!", TextLook.Title with { Size = 40, Outline = Tone.Blue }, 340, lines: 2).At(0, -40);
        return clouds;
    }

    /// <summary>From a height upwards, further than the map can be pulled.</summary>
    static void Sky(RectTransform parent, string picture, float foot, Tint above)
    {
        var sky = parent.Picture(picture).Pivot(.5f, 0).At(0, foot);
        // The plain colour starts 2 units below the picture's top edge, so no gap shows between
        // them.
        var rest = sky.Rect("Above", sky.Rect.SizeDelta.X, 2000).Pivot(.5f, 0).At(0, -2, ChildAlign.UpperCentre).Add<Image>();
        rest.Color = above;
        // A tall plain area would otherwise catch touches.
        rest.IsRaycastTarget = false;
    }

    /// <summary>
    /// LevelScrollView asks for the template by this very name.
    /// </summary>
    [Template("Scenes/LeagueScene")]
    static GameObject League()
    {
        var scene = GameObject.Rect(nameof(LeagueScene)).rect.Sized(RowWidth, 1200).Add<LeagueScene>();
        Sky(scene.RectTf, "map_league_sky", -560, Tint.Hex(0x431880));
        var inner = scene.inner = scene.Rect("Inner", RowWidth, 800);
        inner.Rays(900, Pal.White with { A = .3f }).At(0, -40);
        inner.Picture("map_league_stage").At(0, -210);
        inner.Halo(420, Tint.Hex(0xFFE9A8, .7f)).At(0, -40);
        inner.Picture("league_hero").Pivot(.5f, 0).At(0, -222).Bobbing(5, 3);
        inner.Twinkles(420, 360).At(0, -40);
        inner.Wordmark("League", KeyColour.Grape, 64, 420).At(0, 160);
        inner.Picture("map_cloud_bank").At(0, -560);
        inner.Picture("map_cloud_bank").Scaled(1.06f).At(20, -640);
        // Made after the inner part, so these clouds pass in front of the stage.
        scene.cloudsRoot = scene.Rect("Clouds", RowWidth, 300).At(0, -560);
        scene.cloudsRoot.Picture("map_cloud_bank").Scaled(1.12f).At(0, 60);
        scene.cloudsRoot.Picture("map_cloud_bank").Scaled(1.12f).At(0, -20);
        return scene.gameObject;
    }
}

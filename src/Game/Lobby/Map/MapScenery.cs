namespace Orbolo;

/// <summary>
/// The land behind the road: one hill for each row of the map, with trees and the like on it. Every hundred levels it is another
/// landscape. What stands on a hill follows from its number, so a place always looks the same.
/// </summary>
public class MapScenery : Component
{
    public const int LevelsPerChapter = 100;

    const float RowHeight = LevelMapTemplates.RowHeight;
    const int HillShapes = 4;

    /// <summary>
    /// A landscape of the table "Lobby/MapChapters". Its pictures are map_NAME_0 and _1, which are tall, _2 and the speck _3.
    /// </summary>
    internal sealed class Chapter
    {
        public string name = "";

        /// <summary>The colours of the hills, in turn.</summary>
        public Tint[] land = [];

        Sprite[]? props;

        public Sprite Prop(int kind) => (props ??= [.. Enumerable.Range(0, 4).Select(i => Sprites.Get($"map_{name}_{i}"))])[kind];
    }

    /// <summary>The places on a hill whose road bends to the right. Of Kinds pictures from First on one is chosen, or none.</summary>
    static readonly (Vector2 At, Vector2 Spread, int First, int Kinds)[] places =
    [
        (new(-520, 130), new(50, 24), 0, 2),
        (new(500, 120), new(60, 24), 0, 3),
        (new(330, 110), new(24, 30), 1, 2),
        (new(-380, 70), new(30, 16), 0, 3),
        (new(-190, 92), new(16, 20), 0, 2),
        (new(-118, 84), new(8, 6), 2, 1),
        (new(215, 60), new(14, 16), 2, 1),
        (new(130, 50), new(30, 14), 3, 1),
        (new(-270, 60), new(24, 20), 3, 1),
        (new(-62, 160), new(16, 10), 3, 1),
        (new(420, 50), new(40, 14), 3, 1),
    ];

    /// <summary>What scrolls.</summary>
    [Bound] internal RectTransform follows = null!;

    [Bound] internal RectTransform hillsRoot = null!;

    readonly List<(Image Hill, Image[] Props)> hills = [];
    Chapter[] chapters = [];
    Sprite[] hillPictures = [];
    int topRow = int.MinValue;

    internal static Chapter ChapterOf(int level, Chapter[] all) => all[Math.Max(level - 1, 0) / LevelsPerChapter % all.Length];

    /// <summary>Read once: the lobby is built after every level.</summary>
    internal static Chapter[] Chapters => field ??= Json.Default.Read<Chapter[]>(DataFile.Load("Lobby/MapChapters")!)!;

    protected override void OnCreate()
    {
        chapters = Chapters;
        hillPictures = [.. Enumerable.Range(0, HillShapes).Select(i => Sprites.Get($"map_hill_{i}"))];
    }

    // After the table has moved in this frame, whoever moved it.
    protected override void OnEnable() => Canvas.BeforeDraw += Follow;

    protected override void OnDisable() => Canvas.BeforeDraw -= Follow;

    [CalledPerFrame]
    void Follow()
    {
        var height = ((RectTransform)transform).Size.Y;
        var foot = LevelMapTemplates.WindowFoot + follows.AnchoredPosition.Y;
        // One more above for its crest, and one more below for its treetops.
        var top = (int)MathF.Floor((height - foot) / RowHeight) + 1;
        var count = (int)(height / RowHeight) + 4;
        if (top != topRow || count > hills.Count)
        {
            topRow = top;
            while (hills.Count < count)
                AddHill();
            for (var i = 0; i < hills.Count; i++)
                Draw(hills[i].Hill, hills[i].Props, top - i);
        }
        var place = new Vector2(0, foot + top * RowHeight);
        if (hillsRoot.AnchoredPosition != place)
            hillsRoot.AnchoredPosition = place;
    }

    /// <summary>Below the others, and so in front of them.</summary>
    void AddHill()
    {
        var band = hillsRoot.Rect("Hill", 0, 0).At(0, -hills.Count * RowHeight);
        hills.Add((band.Picture("map_hill_0").At(0, RowHeight), [.. places.Select(_ => band.Picture("map_hill_0"))]));
    }

    [CalledPerFrame]
    void Draw(Image hill, Image[] props, int row)
    {
        var rows = LevelScrollView.GroupDataList;
        var level = rows.Count == 0 ? 1 : rows[Math.Clamp(row, 0, rows.Count - 1)].startLevelNumber;
        var chapter = ChapterOf(level, chapters);
        var side = LevelScrollView.SideOf(row) == LevelScrollViewItem.Side.Right ? 1 : -1;
        hill.Sprite = hillPictures[(int)(Chance(row, 0) * 2) * 2 + (row & 1)];
        hill.Color = chapter.land[(row % chapter.land.Length + chapter.land.Length) % chapter.land.Length];

        for (var i = 0; i < props.Length; i++)
        {
            var (at, spread, first, kinds) = places[i];
            var seed = 5 * i + 1;
            var prop = props[i];
            prop.Enabled = Chance(row, seed) < .78f;
            prop.Sprite = chapter.Prop(first + (int)(Chance(row, seed + 1) * kinds));
            prop.SetNativeSize();
            prop.Rect.Pivot = prop.Sprite.Pivot;
            at += spread * new Vector2(Chance(row, seed + 2) * 2 - 1, Chance(row, seed + 3) * 2 - 1);
            prop.Rect.AnchoredPosition = at with { X = at.X * side };
            prop.transform.LocalScale = new(.78f + .26f * Chance(row, seed + 4));
        }
    }

    /// <summary>From 0 to just below 1, and the same for the same numbers.</summary>
    [NonTryCatchable]
    static float Chance(int row, int seed)
    {
        var mixed = (uint)row * 0x9E3779B1 + (uint)seed * 0x85EBCA77;
        mixed = (mixed ^ mixed >> 15) * 0x2C1B3C6D;
        mixed = (mixed ^ mixed >> 12) * 0x297A2D39;
        return (mixed >> 16) / 65536f;
    }
}

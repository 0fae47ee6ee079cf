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
    /// A landscape of the table "Lobby/MapChapters". Its pictures are map_NAME_0 and so on, in the order of <see cref="Kind"/>.
    /// </summary>
    internal sealed class Chapter
    {
        public string name = "";

        /// <summary>The colours of the hills, in turn.</summary>
        public Tint[] land = [];

        Sprite[]? props;

        public Sprite Prop(Kind kind) => (props ??= [.. Enum.GetValues<Kind>().Select(Picture)])[(int)kind];

        Sprite Picture(Kind kind) => Sprites.Get(kind switch
        {
            Kind.Pond => "map_pond",
            Kind.Tuft => "map_tuft",
            _ => $"map_{name}_{(int)kind}",
        });
    }

    /// <summary>What stands on the hills. Ponds and grass are alike in all landscapes.</summary>
    internal enum Kind { Tall, Slim, Small, Speck, Landmark, Animal, Pond, Tuft }

    /// <summary>
    /// In the bend of the road they take turns, so that no two neighbours are alike. An odd number changes the sides as well.
    /// </summary>
    static readonly Kind[] beside = [Kind.Tall, Kind.Landmark, Kind.Slim, Kind.Tall, Kind.Pond];

    /// <summary>The places on a hill whose road bends to the right, from far to near. One of the kinds is chosen, or none.</summary>
    static readonly (Vector2 At, Vector2 Spread, Kind[] Kinds)[] places =
    [
        (new(-62, 164), new(16, 10), [Kind.Speck, Kind.Tuft]),
        (new(-240, 150), new(30, 10), [Kind.Tuft]),
        (new(-520, 130), new(50, 24), [Kind.Tall, Kind.Slim, Kind.Landmark]),
        (new(500, 120), new(60, 24), [Kind.Tall, Kind.Slim, Kind.Small]),
        (new(330, 110), new(24, 30), [Kind.Slim, Kind.Small]),
        (new(-196, 88), new(14, 18), beside),
        (new(-118, 74), new(8, 6), [Kind.Small, Kind.Tuft, Kind.Small]),
        (new(-380, 70), new(30, 16), [Kind.Tall, Kind.Slim, Kind.Small]),
        (new(-270, 60), new(24, 20), [Kind.Speck, Kind.Tuft]),
        (new(208, 58), new(14, 14), [Kind.Animal, Kind.Small, Kind.Slim]),
        (new(130, 46), new(30, 12), [Kind.Speck, Kind.Tuft]),
        (new(420, 50), new(40, 14), [Kind.Speck, Kind.Tuft]),
        (new(-140, 26), new(30, 8), [Kind.Tuft, Kind.Speck]),
        (new(262, 22), new(30, 8), [Kind.Tuft]),
    ];

    /// <param name="Swings">How far each prop sways in the wind, in degrees.</param>
    sealed record Hill(Image Land, Image[] Props, float[] Swings);

    /// <summary>What scrolls.</summary>
    [Bound] internal RectTransform follows = null!;

    [Bound] internal RectTransform hillsRoot = null!;

    readonly List<Hill> hills = [];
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
                Draw(hills[i], top - i);
        }
        var place = new Vector2(0, foot + top * RowHeight);
        if (hillsRoot.AnchoredPosition != place)
            hillsRoot.AnchoredPosition = place;
        Sway();
    }

    /// <summary>Trees sway in the wind, which comes from the left, and animals nod.</summary>
    [CalledPerFrame]
    void Sway()
    {
        var now = (float)(Time.Now % 1000);
        for (var row = 0; row < hills.Count; row++)
        {
            var (_, props, swings) = hills[row];
            for (var i = 0; i < props.Length; i++)
                if (swings[i] > 0 && props[i].Enabled)
                    props[i].transform.LocalAngle = swings[i] * MathF.Sin(now * 1.3f - i * .8f - (topRow - row) * 1.7f);
        }
    }

    /// <summary>Below the others, and so in front of them.</summary>
    void AddHill()
    {
        var band = hillsRoot.Rect("Hill", 0, 0).At(0, -hills.Count * RowHeight);
        hills.Add(new(band.Picture("map_hill_0").At(0, RowHeight), [.. places.Select(_ => band.Picture("map_hill_0"))],
            new float[places.Length]));
    }

    [CalledPerFrame]
    void Draw(Hill hill, int row)
    {
        var (land, props, swings) = hill;
        var rows = LevelScrollView.GroupDataList;
        var level = rows.Count == 0 ? 1 : rows[Math.Clamp(row, 0, rows.Count - 1)].startLevelNumber;
        var chapter = ChapterOf(level, chapters);
        var side = LevelScrollView.SideOf(row) == LevelScrollViewItem.Side.Right ? 1 : -1;
        land.Sprite = hillPictures[(int)(Chance(row, 0) * 2) * 2 + (row & 1)];
        land.Color = chapter.land[(row % chapter.land.Length + chapter.land.Length) % chapter.land.Length];

        for (var i = 0; i < props.Length; i++)
        {
            var (at, spread, kinds) = places[i];
            var seed = 5 * i + 1;
            var prop = props[i];
            var takesTurns = kinds == beside;
            prop.Enabled = takesTurns || Chance(row, seed) < .78f;
            var kind = kinds[takesTurns ? Math.Max(row, 0) % kinds.Length : (int)(Chance(row, seed + 1) * kinds.Length)];
            swings[i] = kind is Kind.Tall or Kind.Slim ? 1.1f : kind == Kind.Animal ? 2.5f : 0;
            prop.transform.LocalAngle = 0;
            prop.Sprite = chapter.Prop(kind);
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

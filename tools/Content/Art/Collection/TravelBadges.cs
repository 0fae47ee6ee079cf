/*
 * Turns a table of fifteen sets into the badge faces of one season and the icons of its sets. Each
 * row holds a background tone, a set icon and a string of things, and CollectionBadgeCatalog
 * supplies the sprite names by position. Faces fills an atlas of its own, while TravelTheme puts
 * the pictures from SetIcons into its atlas. Icons and hand-drawn things on a face both go through
 * TravelThings.Draw.
 */
using static Orbolo.Content.Art.Glazes;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>The faces of the 135 travel badges, in the order of their catalogue.</summary>
static class TravelBadges
{
    /// <param name="Things">For each badge a code point or one of <see cref="TravelThings"/>; after a plus, a smaller one in front.</param>
    sealed record Set(Tone Tone, string Icon, string Things);

    /// <summary>
    /// Position is the only link to the catalogue, so rows and entries must keep its order. The
    /// first row has nine entries, so the third thing of the second row is badge 9 + 2 = 11,
    /// counted from zero. An extra space would make an empty entry, move later badges along by one
    /// and fail in TravelThings.Draw.
    /// </summary>
    static readonly Set[] sets =
    [
        new(Grape, "1f9f3", "1f9e6 1f452 1f576 1f3a7 1f4d8+1f310 2602 1f4f7 1f392 1f9f3"),
        new(Sky, "2708", "1f3ab 1f695 1f6f5 1f687 26f4 1f68c 1f684 2708 1f681"),
        new(Coral, "1f9f8", "1f511+1f9f8 1f9f2 1f3de+1f48c 1f3f5 2615+2764 1f4d5+1f3f7 1f39f 1f4d4+1f4f8 1f52e+26c4"),
        new(Leaf, "26fa", "1f4e6+1f525 1f375+1f332 1f6cc+1f4a4 1fa91+1f332 hammock lantern 1f3b8 26fa 1f525+1fab5"),
        new(Honey, "1f335", "1f335 1f9ed 1f3fa+1f4a7 1faa7 1f426+1f4a8 1f699 1f5fa+1f48e 1f334+1f42a arch"),
        new(Navy, "1f34d", "1f45c 1f45b 1f34d+1f34a 1f35c 1fad9+1f336 1f490 1f69a+1f32d 1f3ea 1f303+1f378"),
        new(Sky, "1f93f", "fins 1f93f tank 1f9ba 1f41a 1f422 1fab8 submarine trunk+1f9aa"),
        new(Coral, "1f6f3", "1f6df 1f4ba+2600 1f9e2+2693 1f42c porthole 1f37d+1f99e 1f6f3 2693 wheel"),
        new(Grape, "1f3a1", "1f5fa+1f4cd 1f4b3+1f687 2615 1f3a1 1f3eb 1f307 1f68d 1f309 1f3db"),
        new(Leaf, "1f97e", "1f97e 1f5fa+1f463 1f9af 1f3e0+1f332 1f410 1f9ed+1f339 1f6a9 1f3d4+1f985 cairn"),
        new(Honey, "1f3dd", "1fa74 26f1 sandcastle 1f9a9+1f6df 1f9aa+1f41a surfboard 1f6d6+1f334 1f3dd gazebo"),
        new(Navy, "1f682", "1f682+1f319 1f4dc+1f31f 1fa9f 1f3ee+1f3ee 1f683+1f4a4 1f69e arch+1f686 1f570 1f52d"),
        new(Coral, "1f363", "1f4cb+1f374 1fad5 1f371 1f32e 1f6f6+1f363 1f950+1f9c1 1f9c0 26f2+1f36b 1f349+1f347"),
        new(Honey, "1f33d", "1f34e+1f34f 1f6d2+pumpkin 1f56f+1f341 1f69c+1f33e 1f33d+2753 1f967 scarecrow windmill pumpkin+pumpkin"),
        new(Grape, "1f3e1", "wreath 1f6aa+1f5dd trunk 1f5bc 1f4da+1fab4 1f3e0+lantern 1f3e1 1f9f3+2708 1f30d"),
    ];

    [Found]
    public static Atlas Faces(Icons icons) => new("CachedCollectionBadgeAtlas_S1", AllFaces(icons));

    public static IEnumerable<Picture> SetIcons(Icons icons)
    {
        var catalog = CollectionBadgeCatalog.CreateS1();
        return sets.Select((set, index) =>
            new Picture("icon_" + catalog.SetToken(index), 116, 116, canvas => icons.Draw(canvas, set.Icon, 58, 58, 116)));
    }

    static IEnumerable<Picture> AllFaces(Icons icons)
    {
        var catalog = CollectionBadgeCatalog.CreateS1();
        return sets.SelectMany(set => set.Things.Split(' ').Select(things => (set.Tone, Things: things.Split('+'))))
            .Select((badge, index) => new Picture(catalog.Get(index).SpriteName, 156, 156,
                canvas => canvas.In(() => Face(canvas, icons, badge.Tone, badge.Things), 78, 78)) { Density = 1.25f, Overhang = 0 });
    }

    static void Face(SKCanvas canvas, Icons icons, Tone tone, string[] things)
    {
        // The radius of 77 matches the badge backs in AlbumArt, which are also 156 wide.
        var disc = Shape.Circle(0, 0, 77);
        canvas.Clipped(disc, () =>
        {
            canvas.Fill(disc, Ink.Out(0, -6, 92, (0, White), (.5f, tone.Light.To(White, .45f)), (1, tone.Light)));
            canvas.Fill(Shape.Oval(0, 96, 120, 56), tone.Base.Fade(.45f));
            canvas.InnerShadow(disc, 4, 8, .35f);
        });
        // In a pair the first thing shrinks and moves left to make room, and the second is painted
        // over it, smaller and to the lower right. Both are outside the clip, so they may cross
        // the disc's edge. Anything after a second plus is ignored.
        var isPair = things.Length > 1;
        TravelThings.Draw(canvas, icons, things[0], isPair ? -8 : 0, -4, isPair ? 108 : 120);
        if (isPair)
            TravelThings.Draw(canvas, icons, things[1], 36, 28, 68);
    }
}

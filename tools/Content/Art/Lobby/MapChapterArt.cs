/*
 * Builds the MapChapters atlas: six pictures for each chapter, plus a pond and a tuft that belong
 * to none. Standing puts the origin and the pivot at the bottom middle, so each prop is drawn
 * upwards from the ground, in negative y.
 */
namespace Orbolo.Content.Art;

/// <summary>What stands beside the map's road.</summary>
static class MapChapterArt
{
    [Found]
    public static Atlas Make(Icons icons) =>
        new("MapChapters", [.. ChapterProps.All(icons).SelectMany(Pictures), .. Everywhere()]) { Sources = icons.Files };

    /// <summary>Numbered as the map asks for them.</summary>
    static IEnumerable<Picture> Pictures(ChapterProps chapter)
    {
        (float Height, ChapterProps.Prop Prop)[] props =
        [
            (136, chapter.Tall), (112, chapter.Slim), (44, chapter.Small), (16, chapter.Speck),
            (132, chapter.Landmark), (62, chapter.Animal),
        ];
        // The place in the array becomes the number in the name, so the landmark is always 4.
        // Reordering or inserting entries would give the map other pictures.
        return props.Select((one, kind) =>
            Standing($"map_{chapter.Name}_{kind}", one.Height, one.Height, canvas => one.Prop(canvas, one.Height)));
    }

    static IEnumerable<Picture> Everywhere() =>
    [
        Standing("map_pond", 150, 70, canvas => MapLandmarks.Pond(canvas, 140)),
        Standing("map_tuft", 32, 22, MapLandmarks.Tuft),
    ];

    static Picture Standing(string name, float width, float height, Action<SKCanvas> draw) =>
        new(name, width, height, canvas => canvas.In(() => draw(canvas), width / 2, height)) { Pivot = new(.5f, 0), Density = 1.5f };
}

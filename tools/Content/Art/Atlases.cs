namespace Orbolo.Content.Art;

/// <summary>All atlases of the game.</summary>
static class Atlases
{
    public static IEnumerable<Atlas> All(string contentRoot)
    {
        yield return new Atlas("Bubbles", ColourPictures());
        yield return new Atlas("Kit", Keys.Pictures(), Surfaces.Pictures(), SmallParts.Pictures(), Ribbons.Pictures(), Rewards.Pictures(), Marks.Pictures());
        yield return new Atlas("ColorBlindBubbleAtlas", ColourBlindPictures());
    }

    static IEnumerable<Picture> ColourPictures() => Palette.Glasses.SelectMany(glass => new[]
    {
        Bubble.Picture($"bbl_{glass.Name}", canvas => GlassArt.Orb(canvas, glass)),
        Bubble.Picture($"bbl_{glass.Name}_duo", canvas => GlassArt.Half(canvas, glass, marked: false)),
    });

    static IEnumerable<Picture> ColourBlindPictures() => Palette.Glasses.SelectMany(glass => new[]
    {
        Bubble.Picture($"bbl_{glass.Name}_blind", canvas => GlassArt.MarkedOrb(canvas, glass)),
        Bubble.Picture($"bbl_{glass.Name}_duo_blind", canvas => GlassArt.Half(canvas, glass, marked: true)),
    });
}

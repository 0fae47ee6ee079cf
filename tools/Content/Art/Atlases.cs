namespace Orbolo.Content.Art;

/// <summary>All atlases of the game.</summary>
static class Atlases
{
    public static IEnumerable<Atlas> All(string contentRoot)
    {
        var icons = new Icons(contentRoot);
        yield return new Atlas("Bubbles", ColourPictures());
        yield return new Atlas("Kit", Keys.Pictures(), Surfaces.Pictures(), SmallParts.Pictures(), Rewards.Pictures());
        yield return new Atlas("Hud", Frames.PlayPictures());
        yield return new Atlas("Lobby", Frames.LobbyPictures());
        yield return new Atlas("Popups", Surfaces.PopupPictures(), Ribbons.Pictures(), Rewards.PopupPictures());
        yield return new Atlas("Icons", icons.Pictures("icons", "icon_"), Marks.Pictures()) { Sources = icons.Files };
        yield return new Atlas("Faces", icons.Pictures("faces", "face_")) { Sources = icons.Files };
        yield return new Atlas("Scenery", Scenery.Pictures());
        yield return new Atlas("PlayBackground", [Backgrounds.Play()]);
        yield return new Atlas("MapBackground", [Backgrounds.Map()]);
        yield return new Atlas("TitleBackground", [Backgrounds.Title()]);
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

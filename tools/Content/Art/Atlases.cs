/*
 * Lists the game's atlases, each put together from the picture lists of the art classes. All is an
 * iterator, so nothing is built, not even the icons and the logo, until a caller starts to
 * enumerate, and a second enumeration builds everything anew.
 */
namespace Orbolo.Content.Art;

/// <summary>All atlases of the game.</summary>
static class Atlases
{
    public static IEnumerable<Atlas> All(string contentRoot)
    {
        // One set of icons serves all atlases below. An atlas that gets pictures made from it also
        // names icons.Files as its Sources; keep the two together when adding one.
        var icons = new Icons(contentRoot);
        var logo = new Logo(contentRoot);
        yield return new Atlas("Bubbles", GlassArt.Plain(), Helpers.Pictures(icons), Obstacles.Pictures(icons), Covers.Pictures(), Overlays.Pictures(), Jars.Plain(), Butterflies.Plain(), HelperParts.Pictures(), ObstacleParts.Pictures()) { Sources = icons.Files };
        yield return new Atlas("Kit", Keys.Pictures(), Surfaces.Pictures(), SmallParts.Pictures(), Rewards.Pictures());
        yield return new Atlas("Play", Effects.Pictures(), AimDots.Pictures(), Goals.Pictures(icons), Frames.PlayPictures()) { Sources = icons.Files };
        yield return new Atlas("Lobby", Frames.LobbyPictures());
        yield return new Atlas("Popups", Surfaces.PopupPictures(), Ribbons.Pictures(), Rewards.PopupPictures());
        yield return new Atlas("Rewards", RewardIcons.Pictures(icons)) { Sources = icons.Files };
        yield return new Atlas("Icons", icons.Pictures("icons", "icon_"), Marks.Pictures()) { Sources = icons.Files };
        yield return new Atlas("Faces", icons.Pictures("faces", "face_")) { Sources = icons.Files };
        yield return new Atlas("Scenery", Scenery.Pictures());
        yield return new Atlas("PlayBackground", [Backgrounds.Play()]);
        yield return new Atlas("MapBackground", [Backgrounds.Map()]);
        // The logo depends on a font file instead of icons, so that path is the source here.
        yield return new Atlas("Title", [logo.Picture()], [Backgrounds.Title()]) { Sources = [logo.FontPath] };
        yield return new Atlas("ColorBlindBubbleAtlas", GlassArt.Marked(), Jars.Marked(), Butterflies.Marked());
    }
}

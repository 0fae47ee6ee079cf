/*
 * Yields the base atlases one by one, with the files they are drawn from and notes for those who
 * use the pictures. The icons come from the caller, while the logo is made here when enumeration
 * starts. The atlases are built only as the caller asks for them, and one of them is derived from
 * another, so their order matters.
 */
namespace Orbolo.Content.Art;

/// <summary>The atlases of the level and of the kit. Every other feature has its own, in its folder.</summary>
static class BaseAtlases
{
    [Found]
    public static IEnumerable<Atlas> All(string contentRoot, Icons icons)
    {
        var logo = new Logo(contentRoot);
        // Kept in a variable because the next atlas is made from its pictures. The note's half
        // scale matches Bubble.Picture, which imports at 64 instead of true size.
        var bubbles = new Atlas("Bubbles", GlassArt.Plain(), Helpers.Pictures(icons), Obstacles.Pictures(icons),
            Covers.Pictures(), Overlays.Pictures(), Jars.Plain(), Butterflies.Plain(), HelperParts.Pictures(), ObstacleParts.Pictures())
        {
            Sources = icons.Files,
            Note =
                "Pictures of 128 x 128 are drawn at half scale by the bubble view and fill a cell then; all others are layers of animated "
                    + "parts in their true size. `bb_butterfly_...` is the right wing: mirror it for the left one. "
                    + "The same goes for `wing_...` and `shutter_half`.",
        };
        yield return bubbles;
        // Must come after the bubbles, whose finished picture list it takes as its input. A
        // picture added to that atlas therefore reaches WholeBubbles.Pictures too.
        yield return new Atlas("WholeBubbles", WholeBubbles.Pictures(bubbles.Pictures));
        yield return new Atlas("Play", Effects.Pictures(), AimDots.Pictures(), Goals.Pictures(icons), RecyclerParts.Pictures(),
            Frames.PlayPictures())
        {
            Sources = icons.Files,
            Note =
                "`fx_...` are white, for effects to tint. `hud_top` hangs from the page's upper edge, `hud_deck` stands on its lower edge; "
                    + "on the deck the loaded bubble sits 280 above the page's foot, the next one 187. "
                    + "`bubble_shadow` lies below all bubbles of the board.",
        };
        yield return new Atlas("Kit", Keys.Pictures(), Surfaces.Pictures(), SmallParts.Pictures(), Rewards.Pictures())
        {
            Note =
                "`button_TONE_HEIGHT`: take the nearest height above yours, the corners shrink along. "
                    + "A gauge's filling lies 4 inside its track. `tests/Screens/Art/KitScreens.cs` shows what goes together.",
        };
        yield return new Atlas("Popups", Surfaces.PopupPictures(), Ribbons.Pictures(), Rewards.PopupPictures())
        {
            Note = "A ribbon's tails hang over its size by 57 on each side.",
        };
        // The filter compares the full name with its prefix, so one icon of the folder stays out
        // of this atlas. Renaming that icon would let it back in without any error.
        yield return new Atlas("Icons", icons.Pictures("icons", "icon_").Where(icon => icon.Name != "icon_pickaxe"), Marks.Pictures())
        {
            Sources = icons.Files,
            Note =
                "`mark_...` are white: tint them with Ink on a plain button. "
                    + "On a coloured one put `mark_..._rim` below, tinted with the tone's line colour.",
        };
        yield return new Atlas("Rewards", RewardIcons.Pictures(icons)) { Sources = icons.Files };
        yield return new Atlas("Faces", icons.Pictures("faces", "face_")) { Sources = icons.Files };
        yield return new Atlas("Lobby", Frames.LobbyPictures());
        yield return new Atlas("Scenery", Scenery.Pictures())
        {
            Note = "`side_...` are for the strips beside the content column: mirror them on the right side.",
        };
        // The background takes the first entry of the chapter props, so the order of that list
        // decides what stands in it. The props are made from icons, hence the Sources.
        yield return new Atlas("PlayBackground", [Backgrounds.Play("bg_play", Chapter.Orchard, ChapterProps.All(icons)[0])])
        {
            Sources = icons.Files,
        };
        yield return new Atlas("Title", [logo.Picture()], [Backgrounds.Title()]) { Sources = [logo.FontPath] };
        yield return new Atlas("WindowIcon", [Logo.WindowIcon()]);
        yield return new Atlas("ColorBlindBubbleAtlas", GlassArt.Marked(), Jars.Marked(), Butterflies.Marked()) { RepeatsNames = true };
    }
}

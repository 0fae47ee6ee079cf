/*
 * Keeps what the two races share in looks: the number of lanes, their event styles and the trophy
 * pictures. It also registers the templates for their help popups and chest titles, which are
 * found by name.
 */
namespace ZelqPlatform.VantrelRace.Template;

/// <summary>How the two races look, their help, and the banners of their chests.</summary>
static class RaceLook
{
    /// <summary>
    /// Both popups loop up to this number. Kart and balloon pictures and the trail colours are
    /// chosen by lane index, so more lanes need more of those.
    /// </summary>
    public const int Lanes = 5;

    public static readonly EventLook
        Sprint = new("Sprint Cup", KeyColour.Coral, "race_scene_track", "race_hero_kart"),
        Stars = new("Twinkle Trophy", KeyColour.Navy, "race_scene_dusk", "race_hero_balloon");

    public static Sprite Trophy(int rank) => Sprites.Get($"race_trophy_{rank}");

    /// <summary>
    /// Must match TutorialPopupName in VantrelRaceProgressPopup.
    /// </summary>
    [Template("VantrelRaceTutorialPopup")]
    static GameObject BuildSprintHelp() => EventFrame.Help<SimpleTutorialPopup>(Sprint,
    [
        new("icon_bubblecount_L", "Win levels to move ahead!"),
        new(Sprint.Hero, "Win 15 levels before your rivals do!"),
        new("race_box_1", "The first 3 at the finish win prizes!"),
    ]);

    [Template("StarRaceTutorialPopup")]
    static GameObject BuildStarHelp() => EventFrame.Help<SimpleTutorialPopup>(Stars,
    [
        new("race_star", "Win levels to collect stars!"),
        new(Stars.Hero, "Collect 15 stars before your rivals do!"),
        new("race_box_1", "The first 3 at the finish win prizes!"),
    ]);

    /// <summary>
    /// ChestTitle returns an inner part, while the template needs the object around it, so a parent
    /// must exist.
    /// </summary>
    [Template("VantrelRaceTitle")]
    static GameObject BuildSprintTitle() => ContestKit.ChestTitle(Sprint).transform.Parent!.gameObject;

    [Template("StarRaceTitle")]
    static GameObject BuildStarTitle() => ContestKit.ChestTitle(Stars).transform.Parent!.gameObject;
}

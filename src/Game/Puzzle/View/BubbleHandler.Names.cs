/*
 * Maps bubble types, colours and item names to the names of pictures; it loads none itself. Plain,
 * two-coloured, ghost and jar bubbles have one name per colour, built once from colorNames and
 * picked by colour index, and the colour-blind setting chooses between two sets where both exist.
 * Special bubbles go through GetObjSpriteName, which settles a few types itself and leaves the
 * others to the _bubbleName table. The painters of this class pass such names on to PictureOf or
 * to a part's handler.
 */
namespace Orbolo;

// The names of pictures.
partial class BubbleHandler
{
    /// <summary>By <see cref="BubbleColor"/>.</summary>
    internal static readonly string[] colorNames = ["red", "green", "blue", "orange", "pink", "sky", "yellow", "purple"];

    /// <summary>
    /// The arrays built here must stay below colorNames: static fields are initialised in the order
    /// of the text, and ForEachColor would otherwise convert a null array and throw. Index 2 gives
    /// "bbl_blue".
    /// </summary>
    static readonly string[] bubbleNormalName = ForEachColor("bbl_", "");
    static readonly string[] bubbleNormalColorblindName = ForEachColor("bbl_", "_blind");

    /// <summary>The second half of a bubble with two colours.</summary>
    static readonly string[] bubbleDuoNormalName = ForEachColor("bbl_", "_duo");
    static readonly string[] bubbleDuoColorblindName = ForEachColor("bbl_", "_duo_blind");
    static readonly string[] bubbleGhostName = ForEachColor("bbl_ghost_", "");
    static readonly string[] bubbleMaskName = ForEachColor("bbl_jar_", "");
    static readonly string[] bubbleMaskBlindName = ForEachColor("bbl_jar_", "_color_blind");

    /// <summary>
    /// GetObjSpriteName throws a KeyNotFoundException for a type that has neither an entry here nor
    /// a case of its own. Types with the same picture, such as the three arrows, have to be told
    /// apart when they are drawn.
    /// </summary>
    static readonly Dictionary<BubbleType, string> _bubbleName = new()
    {
        [BubbleType.Carrot] = "bbl_carrot",
        [BubbleType.Metal] = "bbl_metal",
        [BubbleType.MiniBomb] = "bbl_minibomb",
        [BubbleType.Ice] = "bbl_ice",
        [BubbleType.BlackHole] = "bbl_spike",
        [BubbleType.Morph] = "bbl_morph",
        [BubbleType.Lightning] = "icon_lightning",
        [BubbleType.MiniLightning] = "bbl_minilightning",
        [BubbleType.Fire] = "booster_bomb",
        [BubbleType.Rainbow] = "icon_rainbow",
        [BubbleType.Beam] = "icon_beam",
        [BubbleType.Chain] = "bbl_chain",
        [BubbleType.Cloud] = "bbl_cloud",
        [BubbleType.BlackHoleEnable] = "bbl_switchspike",
        [BubbleType.BlackHoleDisable] = "bbl_switchspike",
        [BubbleType.Plus] = "bbl_plus",
        [BubbleType.Minus] = "bbl_minus",
        [BubbleType.Paint] = "bbl_paint",
        [BubbleType.MagicBomb] = "bbl_magic",
        [BubbleType.WaterBalloon] = "bbl_waterballoon",
        [BubbleType.ArrowLeftRight] = "bbl_lightningarrow",
        [BubbleType.ArrowLeftUp] = "bbl_lightningarrow",
        [BubbleType.ArrowRightUp] = "bbl_lightningarrow",
        [BubbleType.Balloon] = "bbl_balloon",
        [BubbleType.Leaves] = "bbl_leaves",
        [BubbleType.SpiderWeb] = "bbl_wep",
        [BubbleType.Key] = "bbl_key",
        [BubbleType.Lock] = "bbl_lock",
        [BubbleType.LockPlate] = "bbl_plate",
        [BubbleType.Wood] = "bbl_wood",
        [BubbleType.Mud] = "bbl_mud",
        [BubbleType.RubberDuck] = "bbl_rubberduck_duck",
    };

    /// <summary>Plain bubbles by colour, with symbols in colour-blind mode.</summary>
    public static string[] bubbleName => PlayerInfo.EnableColorBlind ? bubbleNormalColorblindName : bubbleNormalName;
    /// <summary>
    /// Chosen anew at each read, so a caller that keeps the array misses a later change of the
    /// setting.
    /// </summary>
    public static string[] bubbleDuoName => PlayerInfo.EnableColorBlind ? bubbleDuoColorblindName : bubbleDuoNormalName;
    public static string[] bubbleJarName => PlayerInfo.EnableColorBlind ? bubbleMaskBlindName : bubbleMaskName;

    static string[] ForEachColor(string start, string end) => Array.ConvertAll(colorNames, color => start + color + end);

    /// <summary>The picture of a special bubble. Balls look different in the launcher.</summary>
    public static string? GetObjSpriteName(BubbleType bubbleType, bool isShooter) => bubbleType switch
    {
        BubbleType.Lightning => "icon_lightning_bbl",
        BubbleType.Fire => "booster_bomb_ingame",
        BubbleType.Rainbow => isShooter ? "icon_rainbow_ingame" : "icon_rainbow_bbl",
        BubbleType.Beam => "icon_beam_ingame",
        _ => _bubbleName[bubbleType],
    };

    /// <summary>The picture of an item on its button in a level.</summary>
    public static string? GetItemSpriteName(string itemName)
    {
        var name = RewardDrawer.GetRewardSpriteName(itemName);
        // The && binds tighter than the ||, so the super booster matters to "beam" alone: while it
        // is active, beam keeps its plain name, whereas the other three get the suffix regardless.
        return itemName is "fire" or "rainbow" or "lightning" || itemName == "beam" && !SuperBoosterManager.Instance.SuperBoosterActive
            ? name + "_ingame"
            : name;
    }
}

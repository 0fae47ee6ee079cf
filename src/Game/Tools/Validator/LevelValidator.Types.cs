/*
 * Sorts bubble kinds into sets that are tested for membership. GetBlockerGroup goes through the
 * public sets to give related kinds one name, and several private sets take the public ones in by
 * spreading them. Static fields are set from top to bottom, so a set moved above one that it
 * spreads would find null there, and the whole class would fail to initialise.
 */
namespace Orbolo;

// Kinds that belong together. They stand in one file, since each set may use those before it.
partial class LevelValidator
{
    public static readonly HashSet<BubbleType> ArrowTypes = [BubbleType.ArrowLeftRight, BubbleType.ArrowLeftUp, BubbleType.ArrowRightUp];
    public static readonly HashSet<BubbleType> GhostTypes = [BubbleType.GhostEnable, BubbleType.GhostDisable];
    public static readonly HashSet<BubbleType> SwitchBlackHoleTypes = [BubbleType.BlackHoleEnable, BubbleType.BlackHoleDisable];
    public static readonly HashSet<BubbleType> PlusMinusTypes = [BubbleType.Plus, BubbleType.Minus];
    public static readonly HashSet<BubbleType> ShutterTypes = [BubbleType.ShutterOpen, BubbleType.ShutterClose];
    /// <summary>
    /// GetBlockerGroup answers "Key" for all three, so a level with a Lock and a Key has one
    /// blocker group, not two.
    /// </summary>
    public static readonly HashSet<BubbleType> KeyTypes = [BubbleType.Lock, BubbleType.LockPlate, BubbleType.Key];

    /// <summary>
    /// Wider than SwitchBlackHoleTypes by the plain BlackHole, which GetBlockerGroup keeps apart
    /// under its own name.
    /// </summary>
    static readonly HashSet<BubbleType> holes = [BubbleType.BlackHole, BubbleType.BlackHoleEnable, BubbleType.BlackHoleDisable];

    /// <summary>Nothing can be matched under a cover here.</summary>
    static readonly HashSet<BubbleType> unmatched = [BubbleType.Metal, .. GhostTypes, .. holes, BubbleType.Bulb, BubbleType.Wood,
        BubbleType.RubberDuck];

    static readonly HashSet<BubbleType> notUnderBats = [BubbleType.Metal, BubbleType.Cloud, .. holes, BubbleType.Key,
        BubbleType.RubberDuck];

    /// <summary>
    /// The spread copies the arrows once, at initialisation. A kind written into ArrowTypes above
    /// is a helper too, but one added at run time wouldn't be.
    /// </summary>
    static readonly HashSet<BubbleType> helpers =
    [
        BubbleType.Lightning, BubbleType.Fire, BubbleType.Rainbow, BubbleType.Beam, BubbleType.MiniBomb, BubbleType.MagicBomb,
        BubbleType.WaterBalloon,
        BubbleType.Spark, BubbleType.Orb, BubbleType.Fireball, BubbleType.Mirror, BubbleType.BonusMove,
        BubbleType.ColorPinWheel, .. ArrowTypes,
        BubbleType.Lava, BubbleType.Capsule, BubbleType.LuckyPouch, BubbleType.SparkBall,
    ];

    /// <summary>
    /// Of KeyTypes only Key is in here, so Lock and LockPlate don't count as obstacles.
    /// </summary>
    static readonly HashSet<BubbleType> obstacles =
    [
        BubbleType.Metal, BubbleType.Ice, BubbleType.BlackHole, BubbleType.Morph, BubbleType.Cloud, BubbleType.Wood,
        BubbleType.Duo, BubbleType.Balloon,
        BubbleType.Bulb, .. ShutterTypes, BubbleType.Leaves, .. GhostTypes, BubbleType.Wing, BubbleType.SpiderWeb, .. SwitchBlackHoleTypes,
        BubbleType.Mud, BubbleType.Jar, BubbleType.Fog, .. PlusMinusTypes, BubbleType.Paint, BubbleType.Key,
    ];

    /// <summary>What a hat may hide.</summary>
    static readonly HashSet<BubbleType> hatBubbles =
        [BubbleType.Lightning, BubbleType.Rainbow, BubbleType.MiniBomb, BubbleType.RandomAssists, BubbleType.Fireball,
            BubbleType.SparkBall];
}

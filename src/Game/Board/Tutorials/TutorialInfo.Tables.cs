/*
 * Holds the texts and layout of the tutorials, and the two helpers that build them. Tutorials is
 * searched by level and step through GetTutorial, and its levels are also gathered by
 * GetAllTutorialLevels. BubbleTutorials is looked up by kind, after FindBubbleTutorial has chosen
 * one from the settings or the player's legacy marks. Step fills in what the small popups share,
 * and New what the full ones share; the butterfly entry fits neither and calls the constructor
 * itself. The tables are shared and built once, so they should be treated as read-only.
 */
namespace Orbolo;

partial class TutorialInfo
{
    /// <summary>
    /// The steps below write their level as a plain number, here the 2 in the second entry. Nothing
    /// ties the two together, so a constant and its steps must be moved by hand at the same time.
    /// </summary>
    public const int BounceLevel = 2;

    /// <summary>Each booster is introduced in its level, and can be used from there on.</summary>
    public const int BombLevel = 4;
    /// <summary>
    /// Level 8 has a step 0 that tells about the booster and a step 4 that asks to use it.
    /// GetTutorial gives null for the steps between, so no popup belongs to them.
    /// </summary>
    public const int BeamShotLevel = 8;
    /// <summary>
    /// Level 12 has the steps 0, 5 and 6. Step 5 is about the bubble after the switch and names no
    /// item, while the steps around it name "rainbow".
    /// </summary>
    public const int RainbowLevel = 12;
    /// <summary>
    /// Level 16 follows the same steps as level 12. Its step 5 is the only one in the list with a
    /// title; the others leave it empty.
    /// </summary>
    public const int LightningLevel = 16;

    /// <summary>The height of the texts that ask to use a booster,</summary>
    public const float ItemUsePosY = -2;

    /// <summary>and of those that tell about one.</summary>
    public const float ItemInfoPosY = -2.5f;

    /// <summary>The steps of the first levels.</summary>
    public static readonly List<Tutorial> Tutorials =
    [
        Step(1, 0, "Tap to shoot the bubbles!", "guide", 5.5f, isFinger: true),
        Step(2, 0, "Bounce off walls to pop the bubbles!", "guide2", 5.5f, isFinger: true),
        Step(3, 0, "Tap here to switch bubbles!", "switch", 2, maskSize: 2.5f, arrow: ArrowDirection.Down),
        Step(4, 0, "New Booster, Bomb!\nDrop 25+ bubbles to activate it!", "fire", ItemInfoPosY, "fire"),
        Step(4, 2, "Tap here to use the Bomb!", "fire", ItemUsePosY, "fire"),
        Step(8, 0, "New Booster, Beam shot! Make 7 combos to activate it!", "beam", ItemInfoPosY, "beam"),
        Step(8, 4, "Tap here to use the Beam shot!", "beam", ItemUsePosY, "beam"),
        Step(12, 0, "New Booster, Rainbow! Unlimited use only in this level!", "rainbow", ItemUsePosY, "rainbow"),
        Step(12, 5, "Rainbow bubble can be matched with any color!", "rainbow_switch", ItemUsePosY),
        Step(12, 6, "Don't forget to use the item!", "rainbow", ItemUsePosY, "rainbow"),
        Step(16, 0, "New Booster, Lightning! Unlimited use only in this level!", "lightning", ItemUsePosY, "lightning"),
        Step(16, 5, "Lightning bubble remove one row of everything!", "lightning_switch", ItemUsePosY, title: "New item!"),
        Step(16, 6, "Don't forget to use the item!", "lightning", ItemUsePosY, "lightning"),
    ];

    /// <summary>The first time a bubble comes up. Its name stands between stars.</summary>
    public static readonly Dictionary<BubbleType, Tutorial> BubbleTutorials = new()
    {
        [BubbleType.MiniBomb] = New(6, "MinibombTutorial", "Hit a *Mini Bomb* to explode the surrounding bubbles!"),
        [BubbleType.Spark] = New(10, "SparkTutorial", "*Spark Bubbles* randomly remove bubbles to help you!"),
        [BubbleType.Metal] = New(11, "MetalTutorial", "*Metal Bubbles* can't be popped. Try to drop it!"),
        [BubbleType.Ice] = New(31, "IceTutorial", "*Frozen Bubbles* copy the color of nearby matches!"),
        [BubbleType.Lightning] = New(41, "LightningTutorial", "Hit a *Lightning Rizuzi* to remove a row of everything!"),
        [BubbleType.ArrowLeftRight] = New(51, "LightningArrowTutorial", "Hit the *Lightning Arrow* to blast in its way!"),
        [BubbleType.Wing] = New(61, "BatsTutorial", "When *Bats* dropped, they fly to another place. Try to pop them!"),
        [BubbleType.BlackHole] = New(71, "BlackHoleTutorial", "*Black Holes* suck in nearby unmatched bubbles!"),
        [BubbleType.Leaves] = New(71, "LeavesTutorial", "Hit or Match around *Leaves* to reveal what's behind!"),
        [BubbleType.Orb] = New(81, "OrbTutorial", "Hit the *Rainbow Orb* with a color bubble to clear all of that color on board!"),
        [BubbleType.BonusMove] = New(121, "BonusMoveTutorial",
            "Hit the *Bonus Move Rizuzi* before its countdown ends to gain extra moves!"),
        [BubbleType.Morph] = New(131, "MorphTutorial", "*Morph Bubbles* change color every move!"),
        [BubbleType.Balloon] = New(141, "BalloonTutorial", "Hit the *Balloon* to pop it!"),
        [BubbleType.ColorPinWheel] = New(161, "ColorPinwheelTutorial", "Hit the *Color Pinwheel* to change color of nearby bubbles!"),
        [BubbleType.ShutterOpen] = New(221, "ShutterTutorial", "Match the *Shutter Rizuzi* when it's open!"),
        [BubbleType.GhostEnable] = New(221, "GhostTutorial", "When the *ghosts* are transparent you can't match it!"),
        [BubbleType.Cloud] = New(281, "CloudTutorial", "*Clouds* hold bubbles! Hit to drop them all!"),
        [BubbleType.SpiderWeb] = New(281, "SpiderWebTutorial", "Remove the *Spider Web* by making matches on it!"),
        [BubbleType.ColorSplash] = New(301, "ColorSplashTutorial", "*Color splash* flies in to unify bubble colors in an area!"),
        [BubbleType.Bulb] = New(341, "LightBulbTutorial", "Hit the *Light Bulb* twice to break it!"),
        [BubbleType.RubberDuck] = New(381, "RubberDuckTutorial", "*Rubber duck* spews foam every turn, hiding nearby bubbles!"),
        [BubbleType.BlackHoleEnable] = New(401, "SwitchBlackHoleTutorial",
            "*Switch Black Hole* sucks in nearby unmatched shots when active!"),
        [BubbleType.Mirror] = New(401, "MirrorTutorial", "*Mirror* becomes the same color as the bubble you're shooting!"),
        [BubbleType.Wood] = New(441, "WoodTutorial", "Hit the *Wood Rizuzi* 3 times to break it!"),
        [BubbleType.Fireball] = New(481, "FireBallTutorial", "Hit the *Fireball* to pop any 3 bubbles!"),
        [BubbleType.SparkBall] = New(481, "SparkBallTutorial", "Hit the *Spark Ball* to release 3 Sparks Bubbles!"),
        [BubbleType.Minus] = New(521, "MinusTutorial", "Match *Plus & Minus bubbles* by color to gain or lose 2 bubbles!"),
        [BubbleType.Rainbow] = New(601, "RainbowTutorial", "Hit the *Rainbow* to remove all the color bubbles around it!"),
        [BubbleType.Duo] = New(611, "DuoTutorial", "*Duo Bubbles* must be matched twice."),
        [BubbleType.Paint] = New(641, "PaintTutorial", "*Paint Rizuzi* pops, changing nearby colors!"),
        [BubbleType.Jar] = New(641, "JarTutorial", "Hit the *Jar* with same color bubble to break it!"),
        [BubbleType.Fog] = New(781, "FoggyTutorial", "Shoot through the *Foggy Rizuzi* to pop it!"),
        [BubbleType.Capsule] = New(481, "CapsuleTutorial", "Hit the *Capsule* to add a Spark to bubbles!"),
        [BubbleType.Lava] = New(841, "LavaTutorial", "*Lava Rizuzi* melts bubbles below it with every move!"),
        [BubbleType.Mud] = New(901, "MudTutorial", "*Mud* blocks matches. Hit it once to clear it"),
        [BubbleType.Key] = New(1201, "KeyAndLockTutorial", "Hit the *Key Rizuzi* to unlock the locked area!"),
        [BubbleType.LuckyPouch] = New(1201, "LuckyPouchTutorial", "Hit the *Lucky Pouch* 3 times to release a powerful Firecracker!"),
        [BubbleType.MysteryHat] = New(1501, "MysteryHatTutorial", "Hit the *Mystery Hat* for special bubbles!"),
        [BubbleType.Butterfly] = new(
            18, 0, "small", "", "", "Match colors and\ncollect all butterflies!", "null", ArrowDirection.None, isFinger: false,
            [(2, 8), (5, 10), (8, 12)],
            isMask: true, 1.3f, isShowBg: true, ItemInfoPosY, "", TextSize),
    };

    /// <summary>
    /// What GetUpdateTutorial returns, once, to a legacy player who meets a Minus bubble. It uses
    /// the same prefab name as the Minus entry above, so renaming that prefab touches both.
    /// </summary>
    static readonly UpdateTutorial MinusUpdateTutorial = new(
        "New Update!", "Plus & Minus Rizuzi changed!", "Plus & Minus bubbles now switch with every move! Adapt your strategy to win!",
        "MinusTutorial", "", 0);

    /// <summary>
    /// Has to stay a constant: the tables above use it, and static fields are set from top to
    /// bottom. As a static readonly field down here it would still be 0 when they are built.
    /// </summary>
    const float TextSize = 30;

    /// <summary>The first ones point with a finger, the others cut what they are about out of a dark curtain.</summary>
    static Tutorial Step(
        int num, int step, string message, string arrowType, float posY, string itemId = "",
        string title = "", bool isFinger = false, float maskSize = 2, ArrowDirection arrow = ArrowDirection.None) =>
        new(num, step, "small", "", title, message, arrowType, arrow, isFinger, [], isMask: !isFinger, maskSize, isShowBg: !isFinger,
            posY, itemId, TextSize);

    /// <summary>
    /// Builds a full popup for a bubble that comes up for the first time. The level given here is
    /// only carried along in the record: FindBubbleTutorial picks the entry by its kind, and takes
    /// the kind's level from TutorialLevelSettings. Changing the number here therefore doesn't move
    /// the tutorial to another level.
    /// </summary>
    static Tutorial New(int num, string prefabName, string message)
    {
        // Splitting at the stars puts the text between them at the odd places. "Hit the *Jar*
        // with" gives "Hit the ", "Jar" and " with", and only place 1 is coloured. A message that
        // begins with a star works too, as place 0 is then empty. Stars must come in pairs, or the
        // rest of the message is coloured to its end.
        var parts = message.Split('*');
        for (var i = 1; i < parts.Length; i += 2)
            parts[i] = $"<color=#F74600>{parts[i]}</color>";
        // The stars are gone by now, so the parts are joined with nothing between them. These
        // popups have no finger, cells, mask or item, and a single step 0. The arrow type is the
        // word "null" as text, not a missing value.
        return new(
            num, 0, "full", prefabName, "Check It!", string.Concat(parts), "null", ArrowDirection.None,
            isFinger: false, [], isMask: false, 1, isShowBg: true, 0, "", TextSize);
    }
}

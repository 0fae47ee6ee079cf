/*
 * Keeps two marks in the preferences for each bubble kind: whether its tutorial was shown, and
 * whether the player had passed its level before it came. TutorialInfo asks for both to choose a
 * popup. The legacy mark is worked out from the player's progress when first asked and then
 * stored, so reading it can write. Minus has its own pair of keys and properties, since it
 * announces a changed rule instead of a new bubble.
 */
namespace Orbolo;

/// <summary>
/// Who had already passed the level that introduces a bubble, before that bubble came to the game, is told about it when it
/// first comes up.
/// </summary>
public static class LegacyUserTutorialManager
{
    /// <summary>
    /// Shown and Legacy are names of preferences, not values. Changing one loses what players have
    /// stored under it.
    /// </summary>
    internal sealed record Flags(BubbleType Kind, string Shown, string Legacy);

    /// <summary>The flags of each type, in the order in which tutorials are looked for.</summary>
    internal static readonly Flags[] Keys =
    [
        new(BubbleType.Wing, "IsShownWingTutorial", "IsLegacyWingUser"),
        new(BubbleType.Leaves, "IsShownLeavesTutorial", "IsLegacyLeavesUser"),
        new(BubbleType.Orb, "IsShownFirefliesTutorial", "IsLegacyFirefliesUser"),
        new(BubbleType.BonusMove, "IsShownBonusMoveTutorial", "IsLegacyBonusMoveUser"),
        new(BubbleType.Balloon, "IsShownBalloonTutorial", "IsLegacyBalloonUser"),
        new(BubbleType.ColorPinWheel, "IsShownColorPinWheelTutorial", "IsLegacyColorPinWheelUser"),
        new(BubbleType.ShutterOpen, "IsShownMetalOpenTutorial", "IsLegacyMetalOpenUser"),
        new(BubbleType.SpiderWeb, "IsShownSpiderWebTutorial", "IsLegacySpiderWebUser"),
        new(BubbleType.Mirror, "IsShownMirrorTutorial", "IsLegacyMirrorWebUser"),
        new(BubbleType.Bulb, "IsShownBulbTutorial", "IsLegacyBulbUser"),
        new(BubbleType.Fireball, "IsShownFireballTutorial", "IsLegacyFireballUser"),
        new(BubbleType.Rainbow, "IsShownRainbowTutorial", "IsLegacyRainbowUser"),
        new(BubbleType.Jar, "IsShownJarTutorial", "IsLegacyJarUser"),
        new(BubbleType.Fog, "IsShownFogTutorial", "IsLegacyFogUser"),
        new(BubbleType.Mud, "IsShownMudTutorial", "IsLegacyMudUser"),
        new(BubbleType.SparkBall, "IsShownSparkballTutorial", "IsLegacySparkballUser"),
        new(BubbleType.Capsule, "IsShownCapsuleTutorial", "IsLegacyCapsuleUser"),
        new(BubbleType.Key, "IsShownKeyTutorial", "IsLegacyKeyUser"),
        new(BubbleType.Lava, "IsShownLavaTutorial", "IsLegacyLavaUser"),
        new(BubbleType.LuckyPouch, "IsShownLuckyPouchTutorial", "IsLegacyLuckyPouchUser"),
        new(BubbleType.ColorSplash, "IsShownColorSplashTutorial", "IsLegacyColorSplashUser"),
        new(BubbleType.RubberDuck, "IsShownRubberDuckTutorial", "IsLegacyRubberDuckUser"),
        new(BubbleType.MysteryHat, "IsShownMysteryHatTutorial", "IsLegacyMysteryHatUser"),
        new(BubbleType.Butterfly, "IsShownNewButterflyTutorial", "IsLegacyNewButterflyUser"),
    ];

    const string MinusShownKey = "IsShownMinusTutorial";
    const string MinusLegacyKey = "IsLegacyMinusUser";

    /// <summary>
    /// Null for a kind that isn't in the table. The methods below then answer false or do nothing,
    /// so Minus must go through its own properties.
    /// </summary>
    [NonTryCatchable]
    static Flags? Find(BubbleType kind) => Array.Find(Keys, flags => flags.Kind == kind);

    [NonTryCatchable]
    public static bool IsShownBubbleTutorial(BubbleType kind) => Find(kind) is { } keys && Preferences.GetInt(keys.Shown) == 1;

    [NonTryCatchable]
    public static void SetShownBubbleTutorial(BubbleType kind, bool value)
    {
        if (Find(kind) is { } keys)
            Preferences.SetInt(keys.Shown, value ? 1 : 0);
    }

    /// <summary>Decided when it is first asked.</summary>
    [NonTryCatchable]
    public static bool IsLegacyBubbleUser(BubbleType kind)
    {
        if (Find(kind) is not { } keys)
            return false;

        var level = 0;
        // False without settings or without a level for this kind. Nothing is stored then, and the
        // question stays open for a later call.
        var isKnown = TutorialLevelSettings.Instance?.TryGetLevelIndex(kind, out level) == true;
        // Stored once and not worked out again. For a bubble of level 61, a player who stood at 80
        // at the update gets 1, one who stood at 40 gets 0 and keeps it however far they come.
        if (!Preferences.Has(keys.Legacy) && isKnown)
            Preferences.SetInt(keys.Legacy, PlayerInfo.LastClearedLevelOnUpdate >= level ? 1 : 0);
        var isLegacy = Preferences.GetInt(keys.Legacy) == 1;

        // Butterflies came again later, so who passes their level before seeing them counts too.
        if (isLegacy || kind != BubbleType.Butterfly || !isKnown || IsShownBubbleTutorial(kind)
            || Math.Max(PlayerInfo.LastClearedLevelOnUpdate, PlayerInfo.HighestClearedLevelNumber) < level)
            return isLegacy;
        // Raises a stored 0 to 1 for butterflies only, so later calls take the early return above.
        Preferences.SetInt(keys.Legacy, 1);
        return true;
    }

    /// <summary>
    /// Stored as 1 or 0, as preferences are kept here as whole numbers.
    /// </summary>
    public static bool IsShownMinusTutorial
    {
        get => Preferences.GetInt(MinusShownKey) == 1;
        set => Preferences.SetInt(MinusShownKey, value ? 1 : 0);
    }

    /// <summary>
    /// Like IsLegacyBubbleUser, the first read decides and stores, and later reads only look it up.
    /// </summary>
    public static bool IsLegacyMinusUser
    {
        get
        {
            if (!Preferences.Has(MinusLegacyKey))
            {
                var level = 0;
                TutorialLevelSettings.Instance?.TryGetLevelIndex(BubbleType.Minus, out level);
                // The level reached at the update is compared, not the present one, so progress
                // made since doesn't turn a new player into a legacy one.
                Preferences.SetInt(MinusLegacyKey, PlayerInfo.LastClearedLevelOnUpdate >= level ? 1 : 0);
            }
            return Preferences.GetInt(MinusLegacyKey) == 1;
        }
    }
}

namespace Orbolo;

/// <summary>
/// Who had already passed the level that introduces a bubble, before that bubble came to the game, is told about it when it
/// first comes up.
/// </summary>
public static class LegacyUserTutorialManager
{
    /// <summary>The flags of each type, in the order in which tutorials are looked for.</summary>
    internal static readonly OrderedDictionary<BubbleType, (string Shown, string Legacy)> Keys = new()
    {
        [BubbleType.Wing] = ("IsShownWingTutorial", "IsLegacyWingUser"),
        [BubbleType.Leaves] = ("IsShownLeavesTutorial", "IsLegacyLeavesUser"),
        [BubbleType.Orb] = ("IsShownFirefliesTutorial", "IsLegacyFirefliesUser"),
        [BubbleType.BonusMove] = ("IsShownBonusMoveTutorial", "IsLegacyBonusMoveUser"),
        [BubbleType.Balloon] = ("IsShownBalloonTutorial", "IsLegacyBalloonUser"),
        [BubbleType.ColorPinWheel] = ("IsShownColorPinWheelTutorial", "IsLegacyColorPinWheelUser"),
        [BubbleType.ShutterOpen] = ("IsShownMetalOpenTutorial", "IsLegacyMetalOpenUser"),
        [BubbleType.SpiderWeb] = ("IsShownSpiderWebTutorial", "IsLegacySpiderWebUser"),
        [BubbleType.Mirror] = ("IsShownMirrorTutorial", "IsLegacyMirrorWebUser"),
        [BubbleType.Bulb] = ("IsShownBulbTutorial", "IsLegacyBulbUser"),
        [BubbleType.Fireball] = ("IsShownFireballTutorial", "IsLegacyFireballUser"),
        [BubbleType.Rainbow] = ("IsShownRainbowTutorial", "IsLegacyRainbowUser"),
        [BubbleType.Jar] = ("IsShownJarTutorial", "IsLegacyJarUser"),
        [BubbleType.Fog] = ("IsShownFogTutorial", "IsLegacyFogUser"),
        [BubbleType.Mud] = ("IsShownMudTutorial", "IsLegacyMudUser"),
        [BubbleType.SparkBall] = ("IsShownSparkballTutorial", "IsLegacySparkballUser"),
        [BubbleType.Capsule] = ("IsShownCapsuleTutorial", "IsLegacyCapsuleUser"),
        [BubbleType.Key] = ("IsShownKeyTutorial", "IsLegacyKeyUser"),
        [BubbleType.Lava] = ("IsShownLavaTutorial", "IsLegacyLavaUser"),
        [BubbleType.LuckyPouch] = ("IsShownLuckyPouchTutorial", "IsLegacyLuckyPouchUser"),
        [BubbleType.ColorSplash] = ("IsShownColorSplashTutorial", "IsLegacyColorSplashUser"),
        [BubbleType.RubberDuck] = ("IsShownRubberDuckTutorial", "IsLegacyRubberDuckUser"),
        [BubbleType.MysteryHat] = ("IsShownMysteryHatTutorial", "IsLegacyMysteryHatUser"),
        [BubbleType.Butterfly] = ("IsShownNewButterflyTutorial", "IsLegacyNewButterflyUser"),
    };

    const string MinusShownKey = "IsShownMinusTutorial";
    const string MinusLegacyKey = "IsLegacyMinusUser";

    [NonTryCatchable]
    public static bool IsShownBubbleTutorial(BubbleType kind) => Keys.TryGetValue(kind, out var keys) && Preferences.GetInt(keys.Shown) == 1;

    [NonTryCatchable]
    public static void SetShownBubbleTutorial(BubbleType kind, bool value)
    {
        if (Keys.TryGetValue(kind, out var keys))
            Preferences.SetInt(keys.Shown, value ? 1 : 0);
    }

    /// <summary>Decided when it is first asked.</summary>
    [NonTryCatchable]
    public static bool IsLegacyBubbleUser(BubbleType kind)
    {
        if (!Keys.TryGetValue(kind, out var keys))
            return false;

        var level = 0;
        var isKnown = TutorialLevelSettings.Instance?.TryGetLevelIndex(kind, out level) == true;
        if (!Preferences.Has(keys.Legacy) && isKnown)
            Preferences.SetInt(keys.Legacy, PlayerInfo.LastClearedLevelOnUpdate >= level ? 1 : 0);
        var isLegacy = Preferences.GetInt(keys.Legacy) == 1;

        // Butterflies came again later, so who passes their level before seeing them counts too.
        if (isLegacy || kind != BubbleType.Butterfly || !isKnown || IsShownBubbleTutorial(kind)
            || Math.Max(PlayerInfo.LastClearedLevelOnUpdate, PlayerInfo.HighestClearedLevelNumber) < level)
            return isLegacy;
        Preferences.SetInt(keys.Legacy, 1);
        return true;
    }

    public static bool IsShownMinusTutorial
    {
        get => Preferences.GetInt(MinusShownKey) == 1;
        set => Preferences.SetInt(MinusShownKey, value ? 1 : 0);
    }

    public static bool IsLegacyMinusUser
    {
        get
        {
            if (!Preferences.Has(MinusLegacyKey))
            {
                var level = 0;
                TutorialLevelSettings.Instance?.TryGetLevelIndex(BubbleType.Minus, out level);
                Preferences.SetInt(MinusLegacyKey, PlayerInfo.LastClearedLevelOnUpdate >= level ? 1 : 0);
            }
            return Preferences.GetInt(MinusLegacyKey) == 1;
        }
    }
}

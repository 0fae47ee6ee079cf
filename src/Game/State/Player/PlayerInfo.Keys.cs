namespace Orbolo;

partial class PlayerInfo
{
    public const string LastPlayedTimeKey = "LastPlayedTime";
    public const string EnableHapticModePlayerPrefsKey = "ENABLE_HAPTIC_MODE";
    public const string BoosterHintsPlayerPrefsKey = "ENABLE_BOOSTER_HINTS";
    public const string LandingGuidePlayerPrefsKey = "ENABLE_LANDING_GUIDE";

    /// <summary>Who installed this version or a later one has the landing guide from the start.</summary>
    public const string LandingGuideFeatureVersion = "2616.1.0";

    /// <summary>Ads show from here on.</summary>
    public const int AdUnlockLevel = 101;
}

/*
 * Keeps the player's switches in the preferences and in memory. Haptics, booster hints and the
 * landing guide are each a BoolPref, written through Choose. The colour blind mode has its own
 * fields, because turning it on also needs an atlas, which the getter loads when it is first
 * needed.
 */
namespace Orbolo;

// What the player chose in the settings.
partial class PlayerInfo
{
    const string ColorBlindKey = "ENABLE_COLOR_BLIND_MODE";

    static readonly BoolPref enableHaptic = new(EnableHapticModePlayerPrefsKey, true);
    static readonly BoolPref enableBoosterHints = new(BoosterHintsPlayerPrefsKey, true);
    /// <summary>
    /// Made at first use, as its default depends on the installed version.
    /// </summary>
    static BoolPref? enableLandingGuide;
    static bool? enableColorBlind;
    static bool isColorBlindAtlasLoaded;

    public static event Action<bool>? onColorBlindValueChanged;

    /// <summary>Bubbles carry a symbol for their colour. Off for the rest of the run when the symbols can't be loaded.</summary>
    public static bool EnableColorBlind
    {
        get
        {
            enableColorBlind ??= PlayerPrefsHelper.GetBool(ColorBlindKey);
            // A failed load changes only the value in memory; the stored choice stays and is tried
            // again in the next run.
            if (enableColorBlind.Value && !isColorBlindAtlasLoaded && LoadColorBlindAtlas().HasError())
                enableColorBlind = false;
            return enableColorBlind.Value;
        }
        set
        {
            // Compared with the stored choice, not with the field, which may be off only because
            // the atlas failed to load.
            if (value == PlayerPrefsHelper.GetBool(ColorBlindKey))
                return;
            // Set before the event, so that a listener who reads the property gets the new choice.
            enableColorBlind = value;
            onColorBlindValueChanged?.Invoke(value);
            PlayerPrefsHelper.SetBool(ColorBlindKey, value);
        }
    }

    public static bool EnableHaptic { get => enableHaptic.Value; set => Choose(enableHaptic, value); }

    public static bool EnableBoosterHints { get => enableBoosterHints.Value; set => Choose(enableBoosterHints, value); }

    public static bool EnableLandingGuide { get => LandingGuide.Value; set => Choose(LandingGuide, value); }

    /// <summary>A default that is chosen isn't written.</summary>
    static void Choose(BoolPref option, bool value)
    {
        // Reading first fills the cache. Haptics never touched and set to true: the read gives
        // true, nothing is written, and the key stays absent.
        if (value != option.Value)
            option.Value = value;
    }

    static BoolPref LandingGuide => enableLandingGuide ??= new(LandingGuidePlayerPrefsKey, IsInstalledSince(LandingGuideFeatureVersion));

    /// <summary>An unreadable version counts as an old one.</summary>
    static bool IsInstalledSince(string version) =>
        Version.TryParse(Profile.InstallVersion, out var installed) && installed >= Version.Parse(version);

    public static ZelqResult LoadColorBlindAtlas()
    {
        if (Assets.Load<SpriteAtlas>("ColorBlindBubbleAtlas") is not { } atlas)
        {
            DebugWrapper.LogError("PlayerInfo.LoadColorBlindAtlas::there is no atlas \"ColorBlindBubbleAtlas\"");
            return ZelqResult.Failure;
        }
        SpriteCacheHelper.AddSpriteAtlasDynamically(atlas);
        // Reached only after a successful load; from then on the getter doesn't load again.
        isColorBlindAtlasLoaded = true;
        return ZelqResult.Success;
    }
}

/*
 * Holds the names, colours and effects that the event's views have in common, and registers the
 * material and templates that are made in code. Burst is the shared building block: the gauge's
 * sparkle, the guardian's change of stage and the chest light all use it. It returns its effect
 * switched off, and activating that effect plays it.
 */
namespace Orbolo.AncientPulse.UI;

/// <summary>What the screens of Ancient Pulse share.</summary>
static class AncientPulseLook
{
    internal const string Ball = "icon_energyball";

    /// <summary>It whitens a picture by "_WhiteAmount" and adds "_GlowColor" to it.</summary>
    internal const string WhiteMaterial = "AncientPulseStatueWhite";

    internal static readonly EventLook Look = new("Ancient Pulse", KeyColour.Honey, "pulse_scene", "pulse_hero", HasWordmark: true);

    internal static readonly Tint Sunlight = Tint.Hex(0xFFF6C0), BonusLight = Tint.Hex(0xFFB23A);

    /// <summary>By slot.</summary>
    internal static readonly Tint[] RuneLights = [Tint.Hex(0xFFE45A), Tint.Hex(0xFF8FC8), Tint.Hex(0xC98BFF), Tint.Hex(0x6FE6FF)];

    internal static string RuneOf(int slotIndex) => $"pulse_rune_{slotIndex}";

    internal static void Show(this ProfileCard card, Label name, DummyProfile partner)
    {
        card.SetData(partner.AvatarId, partner.FrameId);
        RtlTextHelper.SetText(name, partner.Nickname);
        LocalDummyEventUserItem.ApplyDummyNameDeco(name, partner.NameDeco, partner.IsGoldenName);
    }

    /// <summary>
    /// Does nothing when there is no live toast popup.
    /// </summary>
    internal static void ToastFinished() => ToastPopup2.Instance.Live()?.Show(AncientPulseConfig.SeasonFinishedMessage);

    /// <summary>A flash, a ring and sparks, each time that it is switched on.</summary>
    internal static RectTransform Burst(this Component parent, string name, float size, Tint colour)
    {
        var burst = parent.Rect(name, 0, 0).Off();
        Part("Flash").Flash(size).Colors(colour);
        Part("Wave").Wave(size).Colors(colour);
        Part("Sparks").Sparks(size * .7f, 18);
        // A very short duration, as the effect is meant for one burst each time it is shown.
        foreach (var part in burst.AllInChildren<Particles>(includeInactive: true))
            part.Duration = .05f;
        // Restarts the particles whenever the object is enabled. To play the effect again while it
        // is on, switch it off first.
        burst.Add<AncientPulseEffectReplayer>();
        return burst;

        Particles Part(string part) => burst.Rect(part).Add<Particles>().Local();
    }

    /// <summary>
    /// Defines the material at startup under the name by which BeginStatueWhite loads it. Without
    /// it the guardians change their look with no white.
    /// </summary>
    [Startup(StartupPhase.SubsystemRegistration)]
    internal static void Register() => Materials.Define(WhiteMaterial, static () => new(WhiteMaterial, Shader.Get("whiten")));

    [Template(AncientPulseRewardParams.TitleBannerName)]
    static GameObject RewardTitle()
    {
        var root = GameObject.Rect(AncientPulseRewardParams.TitleBannerName).rect.Sized(600, 130);
        root.Add<RewardTitle>().titleText = root.Wordmark(Look.Title, Look.Key, width: 580).titleText;
        return root.gameObject;
    }

    [Template("AncientPulseChestLight")]
    static GameObject ChestLight() => GameObject.Rect("Chest light").rect.Light().gameObject;

    /// <summary>The light of the four runes together.</summary>
    internal static RectTransform Light(this RectTransform root)
    {
        // A single particle, which grows from a fifth of 700 to its full size in the first quarter
        // of its life, then slowly to 805.
        root.Rect("Rays").Add<Particles>().Burst(1).Local().Speed(0).Life(1.3f).Size(700).Tumble(30)
            .SizeBy((0, .2f), (.25f, 1), (1, 1.15f)).Fade(.1f, .5f).Colors(Sunlight).Look(EffectPictures.Rays).Duration = .05f;
        // Burst comes back switched off, so it is turned on here to play together with the rays
        // when the root is shown.
        root.Burst("Burst", 260, Sunlight).gameObject.SetActive(true);
        return root;
    }
}

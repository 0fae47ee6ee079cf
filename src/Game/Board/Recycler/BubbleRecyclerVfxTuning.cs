/*
 * Holds the values that shape the recycler's motion, colours, places, tutorials and gifts as plain
 * public fields, whose initialisers are the defaults. The first read of Instance calls Load, which
 * fetches the text of the table and turns it into an object of this class. That object, or one
 * with the defaults when the read fails, is kept in a static field and handed to later readers. A
 * failed read is therefore not tried again on the next access.
 */
namespace Orbolo;

/// <summary>How the bubble recycler looks and moves: a table of the designers, with these values when there is none.</summary>
public class BubbleRecyclerVfxTuning
{
    /// <summary>
    /// The name that Load hands to DataFile, so the designers' table has to carry exactly this name
    /// to be found.
    /// </summary>
    public const string ResourceName = "BubbleRecyclerVfxTuning";

    /// <summary>
    /// Null until the first read of Instance; from then on the one shared object. Its fields can be
    /// written, so a change made through Instance is seen by the other readers too.
    /// </summary>
    static BubbleRecyclerVfxTuning? instance;
    /// <summary>
    /// Set once the table was missing or unreadable, so that the warning is logged a single time.
    /// </summary>
    static bool loadWarned;

    // A bubble is put in.
    public float insertJumpDuration = 0.26f;
    public float insertJumpPower = 0.8f;
    public Ease insertJumpEase = Ease.Linear;
    public float insertFlyScale = 0.85f;

    // The beam sucks it up.
    public float beamFadeInDuration = 0.08f;
    public float suckDuration = 0.19f;
    public Ease suckEase = Ease.Linear;
    public float beamFadeOutDuration = 0.19f;
    public Ease beamRevealEase = Ease.Linear;
    public float beamRevealSoftness = 0.35f;
    public float beamHalfHeight = 0.815f;

    // A slot fills.
    public float slotFillDuration = 0.17f;
    public Ease slotFillEase = Ease.OutQuad;
    public float slotFillSoftness = 0.04f;
    public float slotFlashDuration = 0.19f;

    // The lightning is born,
    public float birthStartScale = 0.5f;
    public float birthPopDuration = 0.23f;
    public Ease birthPopEase = Ease.OutBack;
    public float birthCheckInterval = 1;
    public float birthMaxSeconds = 10;

    // and moves to the launcher and back.
    public float equipFlightDuration = 0.19f;
    public float equipJumpPower = 0.6f;
    public Ease equipEase = Ease.InQuad;
    public Ease cancelEase = Ease.OutQuad;

    // The machine comes into view,
    public float entranceDuration = 0.38f;
    public Ease entranceEase = Ease.OutBack;

    // and hovers.
    public float bobAmplitude = 0.075f;
    public float bobPeriod = 2;
    public bool stopBobbingWhileAiming = true;
    public float orbBobAmplitude = 0.08f;
    /// <summary>
    /// Without an initialiser this is false when there is no table, so the stored orb doesn't pulse
    /// by default.
    /// </summary>
    public bool pulseStoredOrb;
    public float orbPulsePeriod = 1.6f;
    public float orbPulseMin = 0.8f;

    // It can't be used.
    public float dimAlpha = 0.35f;
    /// <summary>
    /// False by default, as it has no initialiser.
    /// </summary>
    public bool useGrayWhenInsertBlocked;
    public float deniedShakeDistance = 0.14f;
    public float deniedShakeDuration = 0.23f;
    public int deniedShakeVibrato = 12;
    public float deniedShakeElasticity = 0.5f;

    // Taps and hints.
    public float tapPopScale = 1.1f;
    public float tapPopDuration = 0.1f;
    /// <summary>
    /// Also false unless a table turns it on.
    /// </summary>
    public bool showDottedHints;
    public float blinkSpeed = 3;
    public float blinkMaxAlpha = 0.5f;
    public float spotAlpha = 0.35f;

    // Places.
    public Vector2 offsetFromShooter = new(-3.29f, 0.51f);
    public Vector2 portPosition = new(0, -0.68f);
    public Vector2 tapAreaCenter = new(0, -0.67f);
    public Vector2 tapAreaSize = new(1.9f, 2.55f);
    public Vector2 gamepadHintPosition = new(0, 0.6f);

    // Tutorials.
    public float tutorialMessagePosY = 2;
    public float tutorialMaskSize = 2.5f;
    public Vector2 introHandOffset = new(50, -25);
    public Vector2 updateIntroHandOffset = new(50, -25);
    public Vector2 storedHandOffset = new(50, -25);
    public float updatePopupWindowHeight = 820;

    // Gifts.
    public float giftBubbleScale = 1.6f;
    public float giftBubbleSpacing = 1.8f;
    public float giftAppearStartScale = 0.3f;
    public float giftAppearPeakScale = 1.2f;
    public float giftAppearGrowDuration = 0.15f;
    public float giftAppearSettleDuration = 0.1f;
    public Ease giftAppearEase = Ease.OutQuad;
    public float giftAppearLightScale = 0.8f;
    public float giftHoldDuration = 0.38f;
    public float giftFlightDuration = 0.45f;
    public float giftFlightArc = 1.5f;
    public Ease giftFlightEase = Ease.InOutSine;
    public float giftArriveScale = 0.5f;
    public float giftMessageOffsetY = 2.5f;

    /// <summary>
    /// Loads on demand, so nothing has to be called beforehand; the cost of reading the table falls
    /// on the first caller.
    /// </summary>
    public static BubbleRecyclerVfxTuning Instance => instance ??= Load();

    /// <summary>
    /// Gives back an object in either case, so callers of Instance needn't check for null. A
    /// successful read skips the warning; a failed one logs it and falls back to the initialisers
    /// above.
    /// </summary>
    static BubbleRecyclerVfxTuning Load()
    {
        if (Json.Fields.TryRead<BubbleRecyclerVfxTuning>(DataFile.Load(ResourceName), out var loaded))
            return loaded!;
        if (!loadWarned)
            DebugWrapper.LogWarning("BubbleRecyclerVfxTuning :: 연출 튜닝 에셋을 못 찾았다: Resources/BubbleRecyclerVfxTuning. 기본값으로 진행한다.");
        loadWarned = true;
        return new();
    }
}

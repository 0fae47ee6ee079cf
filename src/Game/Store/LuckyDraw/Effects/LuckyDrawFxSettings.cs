/*
 * Holds the default times, motions and effect slots of the popup, and builds the templates that
 * those slots name. A slot finds its template by name, so the constants below must serve both the
 * slots and the Template attributes. The fields can be set one by one, while a slot is a record
 * and is best replaced as a whole. How a slot's duration and motion are used is decided in
 * LuckyDrawFxSlot.
 */
using static Orbolo.LuckyDrawFxMotion;

namespace Orbolo;

public enum LuckyDrawTvOnTiming { EveryEntry = 0, FirstEntryOfSeason = 1 }

/// <summary>The times and effects of the popup. A theme may change them.</summary>
public sealed class LuckyDrawFxSettings
{
    const string Sparks = "LuckyDrawSparks", Glow = "LuckyDrawGlow", Noise = "LuckyDrawNoise", Light = "LuckyDrawLight",
        Finger = "LuckyDrawFinger";

    // The tube
    public LuckyDrawTvOnTiming tvOnTiming;
    public float entranceInputDelaySeconds, tvOnStartSeconds = .2f, idleHintSeconds = 3;
    public LuckyDrawFxMotionTuning motion = new();
    /// <summary>
    /// With the default ratios, tvOn takes .125 s to widen into a line and .375 s to open. tvOff
    /// takes .225 s to the line, .175 s to the dot and .1 s to vanish.
    /// </summary>
    public LuckyDrawFxSlot tvOn = new(Noise, .5f, UnsquashOnY), tvOff = new(Noise, .5f, SquashOffY), finger = new(Finger);

    // A draw
    public int rouletteHops = 14;
    public float sweepInterval = .1f, sweepFlashSeconds = .15f;
    public float rouletteStartInterval = .1f, rouletteEndInterval = .5f, rouletteSlowdownPower = 4;
    public float rewardScreenDelaySeconds = .5f, checkMarkDelaySeconds = .1f;
    /// <summary>
    /// PunchScale has its own step times, .15 + .1 + .08 + .08 = .41 s, so this slot rests for the
    /// last .04 s. A slot shorter than .41 s would have its punch cut short.
    /// </summary>
    public LuckyDrawFxSlot highlight = new(Sparks, .45f, PunchScale, LuckyDrawFxLayer.ScreenFront);
    /// <summary>
    /// The checkMark's PopIn uses .4 and .3 of its .4 s, so it is at rest after .28 s and holds for
    /// .12 s. Its effect keeps its own size, because the target itself starts from nothing.
    /// </summary>
    public LuckyDrawFxSlot rewardZoom = new(Glow, .3f, BounceUp, LuckyDrawFxLayer.BehindReward),
        checkMark = new(Sparks, .4f, PopIn, followTargetScale: false);

    // A bingo
    public float bingoStartDelaySeconds = .3f, bingoBounceInterval = .12f, bingoTextDelaySeconds = .4f, bingoFadeSeconds = .2f;
    public float bingoTextHoldSeconds = .5f, bingoGlitchGapSeconds = .2f, bingoGlitchSecondSeconds = .2f, bingoShrinkStartRatio = .9f;
    public float bingoTextGrowScale = 1.2f, bingoTextGrowSeconds = .15f, bingoTextOutSeconds = .3f, bingoFlyStartRatio = .5f;
    public Ease bingoTextGrowEase = Ease.OutCubic, bingoTextOutEase = Ease.InCubic;
    public bool bingoGlitchWhileShrinking;
    /// <summary>
    /// A slot given just a template, like lineGlow, has the default .3 s and leaves its target's
    /// scale alone.
    /// </summary>
    public LuckyDrawFxSlot lineGlow = new(Glow), lineFlash = new(Sparks, .36f, BounceUp);
    public LuckyDrawFxSlot bingoText = new(Sparks, .45f, PopIn, followTargetScale: false), bingoGlitch = new(Noise), bingoFly = new(Light);

    // The badge and its bonuses
    public float badgeRevealDelaySeconds = .4f, badgePopSeconds = .25f, countUpSecondsPerBingo = .375f, countUpPointHoldSeconds = .1f;
    public float chestSwapShrinkSeconds = .15f, chestSwapGrowSeconds = .25f, bubbleOpenDelaySeconds = .4f, bubbleFillSecondsPerBingo = .5f;
    public float claimSwapShrinkSeconds = .15f, claimSwapGrowSeconds = .25f, claimRewardSpacing = 75, claimRewardRise = 120,
        rewardPackDelaySeconds;
    public LuckyDrawFxSlot progressBurst = new(Sparks, .41f, PunchScale), badgeReveal = new(Sparks, followTargetScale: false);
    public LuckyDrawFxSlot chestOpen = new(Sparks, .41f, PunchScale), claimBurst = new(Sparks);
    public float rewardBubbleTailOverlap = 3;

    /// <summary>Unscaled; no time takes no frame.</summary>
    public static Task DelayAsync(float seconds, CancellationToken token) =>
        seconds > 0 ? Wait.UnscaledSeconds(seconds, token).AsTask() : Task.CompletedTask;

    [Template(Sparks)]
    static GameObject BuildSparks() => Effect(Sparks, static root => root.Add<Particles>().Sparks(110, 20));

    [Template(Glow)]
    static GameObject BuildGlow() => Effect(Glow, static root => root.Picture("luckydraw_tile_glow").Tinted(KeyColour.Honey.Light));

    [Template(Light)]
    static GameObject BuildLight() =>
        Effect(Light, static root => root.Halo(150, KeyColour.Honey.Light).Twinkles(50, 50, perSecond: 40).IsInWorld = true);

    [Template(Noise)]
    static GameObject BuildNoise() => Effect(Noise, static root =>
    {
        var noise = root.Fill().Box("luckydraw_noise", 0, 0).Fill();
        noise.Mode = ImageMode.Simple;
        // The noise is stretched over its parent, so it would otherwise catch the taps meant for
        // what lies below.
        noise.IsRaycastTarget = false;
        // Every .16 s the picture is turned upside down and slid from -8 to 8 and back, which
        // makes one still image flicker.
        noise.Add<Animator>()
            .State("flicker", Clip.Loop(.16f).ScaleY((0, 1), (.05f, 1), (.06f, -1), (.15f, -1)).MoveX((0, -8), (.08f, 8), (.16f, -8)));
    });

    [Template(Finger)]
    static GameObject BuildFinger() => Effect(Finger, static root => root.Icon("icon_tap", 110).At(110, -64).Bobbing(14, .9f));

    /// <summary>
    /// The root is named after its template and stays apart from what fill hangs on it. It is the
    /// root that a slot places, scales and destroys.
    /// </summary>
    static GameObject Effect(string name, Action<RectTransform> fill)
    {
        var root = GameObject.Rect(name).rect;
        fill(root);
        return root.gameObject;
    }
}

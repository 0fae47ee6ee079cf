/*
 * Builds the particle effects shown when coloured bubbles pop, get painted or go off as bombs.
 * Most methods pass layer builders to Crash or Timed, and a layer builder adds a particle system
 * below the root it is given. Where a handler must reach single layers, the method looks them up
 * by child name through PartOf and stores them in the handler's fields. The field glass must stay
 * declared above allColors: static fields are set in the order of the text, and allColors reads
 * glass.
 */
using static Orbolo.BurstKit;

namespace Orbolo;

/// <summary>The pop of coloured bubbles.</summary>
static class PopTemplates
{
    /// <summary>By the numbers of the colours.</summary>
    internal static readonly Tint[] glass =
    [
        Tint.Hex(0xE8243C), Tint.Hex(0x38BC3E), Tint.Hex(0x2670FA), Tint.Hex(0xFF8412),
        Tint.Hex(0xFF72B6), Tint.Hex(0x38CDF5), Tint.Hex(0xFFCF1F), Tint.Hex(0x9232D4),
    ];

    [Template("MatchAnimation")]
    internal static GameObject Match() => Match(drops: 7, glints: 3, reach: 1);

    /// <summary>For long rows of pops.</summary>
    [Template("MatchAnimationMega")]
    internal static GameObject MatchMega() => Match(drops: 11, glints: 6, reach: 1.35f);

    /// <summary>
    /// The reach widens the whole effect: at 1.35 the wave gets 1.55 * 1.35 = 2.0925. All three
    /// layers are built white.
    /// </summary>
    static GameObject Match(int drops, int glints, float reach)
    {
        var root = Crash<MatchAnimationHandler>(
            of => of.Wave(Tint.White, 1.55f * reach),
            of => of.Drops(drops, Tint.White, reach),
            of => of.Glints(glints, Tint.White, reach));
        var match = root.Get<MatchAnimationHandler>()!;
        // These names must match the ones the layers give their objects, since PartOf finds them
        // by nothing else.
        match.eff2Color = PartOf(root, "wave");
        match.matchEffect = PartOf(root, "drops");
        match.effByMaterial = PartOf(root, "glints");
        return root;
    }

    [NonTryCatchable]
    static Particles PartOf(GameObject root, string name) => root.transform.FindChild(name)!.Get<Particles>()!;

    [Template("JarCrash")]
    internal static GameObject Jar()
    {
        var root = Crash<JarCrashHandler>(of => of.Flare(Tint.White with { A = 0.8f }));
        var jar = root.Get<JarCrashHandler>()!;
        jar.glow = PartOf(root, "flare");
        // Keeps the order of glass, so colorPieces[2] is made of the blue glass[2]. A set mixes
        // the plain colour with one drawn 45% towards white.
        jar.colorPieces = Array.ConvertAll(glass,
            color => root.transform.Pieces("fx_shard", 11, (Tint.Lerp(color, Tint.White, 0.45f), color)).Manual());
        return root;
    }

    [Template("CrashConnectedColor")]
    internal static GameObject RainbowBall() => Crash(
        of => of.Wave(allColors, 3, 0.3f),
        of => of.Wave(allColors, 4.2f, 0.4f),
        of => of.Drops(26, allColors, 2.2f, 1.5f),
        of => of.Glints(12, allColors, 2));

    [Template("RainbowPang")]
    internal static GameObject ByRainbow() => Crash(
        of => of.Wave(allColors),
        of => of.Drops(9, allColors),
        of => of.Glints(3, allColors));

    /// <summary>
    /// The stops follow the rainbow, not the numbers of the colours: red, orange, yellow, green,
    /// light blue, blue, violet, pink. A change to the order of glass therefore needs new indices
    /// here.
    /// </summary>
    internal static readonly Gradient allColors = new(
        (0, glass[0]), (0.14f, glass[3]), (0.28f, glass[6]), (0.42f, glass[1]), (0.56f, glass[5]), (0.7f, glass[2]),
        (0.84f, glass[7]), (1, glass[4]));

    [Template("PaintChange")]
    internal static GameObject Paint() => Crash(of => of.Wave(Tint.White, 1.4f), Blots);

    [Template("ColorSplashHit")]
    internal static GameObject ColorSplashHit() => Timed(of => of.Wave(allColors, 1.4f), Blots);

    [Template("PaintMatchEffect")]
    internal static GameObject PaintMatch()
    {
        // Put together by hand, since this root gets its own handler. The clip calls
        // StartAnimation by name at time 0, and nameof keeps that name right when the method is
        // renamed.
        var root = new GameObject("paint");
        Blots(root.transform);
        root.Add<PaintMatchEffectHandler>();
        root.Add<Animator>().State("play", new Clip(0.1f).Call(0, nameof(PaintMatchEffectHandler.StartAnimation)));
        return root;
    }

    /// <summary>
    /// Has the shape of a layer builder, so it can be handed to Crash and Timed as it is, or be
    /// called directly as PaintMatch does.
    /// </summary>
    [NonTryCatchable]
    static Particles Blots(Transform of) => of.Effect("blots").Burst(8).From(Emitter.Rim(0.3f))
        .Speed(1.4f, 2.8f).Slow(4).Gravity(5).Life(0.3f, 0.5f).Size(0.16f, 0.34f).Shrink().Look(Sprites.Get("fx_drop")).Colors(allColors);

    [Template("ColorBomb")]
    internal static GameObject PinWheel() => Crash(
        of => of.Bang(Tint.White with { A = 0.85f }, 2.4f),
        of => of.Pieces("fx_confetti_strip", 18, allColors, 0.9f, 1.5f),
        of => of.Drops(14, allColors, 1.6f));

    [Template("ColorBombSmall")]
    internal static GameObject PinWheelHit() => Crash(
        of => of.Wave(Tint.White, 1.4f),
        of => of.Drops(8, allColors));

    /// <summary>An effect that plays when it is taken from its pool.</summary>
    internal static GameObject Timed(params ReadOnlySpan<Func<Transform, Particles>> layers)
    {
        var root = new GameObject("effect");
        foreach (var layer in layers)
            layer(root.transform);
        // Comes last, when all layers already stand below the root.
        root.Add<CommonEffectHandler>();
        return root;
    }
}

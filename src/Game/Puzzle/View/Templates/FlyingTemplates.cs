/*
 * Builds what crosses the board and the trails it draws. Flying makes a root with a handler of the
 * wanted type, a hidden flare and the picture, and passes out the body so that its caller can add
 * ribbon and sparkles. The tails in two tints share a private builder in the same way, while the
 * others are put together on their own. Handlers get their parts through fields that are set while
 * the object is built.
 */
namespace Orbolo;

/// <summary>What flies over the board, and the tails behind it.</summary>
static class FlyingTemplates
{
    static readonly Tint Volt = Tint.Hex(0x5AB4FF);

    /// <summary>
    /// T must be a FairyPlayHandler because its flare field is filled here. The flare starts
    /// hidden, and the handler gets its object to work with. "with" makes a copy, so Volt keeps its
    /// own alpha for the ribbon of the spark.
    /// </summary>
    static GameObject Flying<T>(string picture, float scale, out Transform body) where T : FairyPlayHandler, new()
    {
        var root = PartKit.Part(out body);
        var fairy = root.Add<T>();
        fairy.flare = body.Light("fx_glow", Volt with { A = 0.7f }, 0.5f, "flare").Hidden().gameObject;
        body.Picture(picture, scale: scale);
        return root;
    }

    [Template("SparkPlay")]
    internal static GameObject Spark()
    {
        var root = Flying<SparkPlayHandler>("bbl_sparkball", 1, out var body);
        body.Ribbon(Volt, Tint.Hex(0x2670FA), 0.34f, 0.2f);
        body.Sparkles((Tint.Hex(0xFFE45A), Tint.Hex(0xFFB020)));
        return root;
    }

    [Template("Fireball")]
    internal static GameObject Fireball()
    {
        var root = Flying<FireballPlayHandler>("fireball", 1.1f, out var body);
        body.Ribbon(Tint.Hex(0xFFC93A), Tint.Hex(0xF0481E), 0.4f, 0.22f);
        body.Sparkles((Tint.Hex(0xFFC93A), Tint.Hex(0xF0481E)), picture: "fx_flame");
        return root;
    }

    [Template("LuckyPouchBullet")]
    internal static GameObject LuckyCoin()
    {
        var root = Flying<LuckyPouchBulletPlayHandler>("pouch_bullet", 1.1f, out var body);
        body.Ribbon(Tint.Hex(0xFFD75A), Tint.Hex(0xF59A10), 0.34f, 0.2f);
        body.Sparkles((Tint.Hex(0xFFD75A), Tint.Hex(0xF59A10)));
        return root;
    }

    [Template("ColorSplashPlay")]
    internal static GameObject ColorSplash()
    {
        var root = Flying<ColorSplashPlayHandler>("splash", 0.62f, out var body);
        body.Sparkles(PopTemplates.allColors, picture: "fx_drop");
        return root;
    }

    [Template("OrbBall")]
    internal static GameObject OrbBall()
    {
        var root = PartKit.Part(out var body);
        // Ribbon and bolt hang in one group, so the handler reaches both through the single object
        // it gets as particle.
        var flying = body.Group("flying");
        flying.Ribbon(Tint.Hex(0x5CF0E4), Tint.Hex(0x1FB8C8), 0.34f, 0.16f);
        flying.Picture("orb_bolt", scale: 1.1f);
        root.Add<OrbPlayHandler>().particle = flying.gameObject;
        return root;
    }

    /// <summary>Marks a bubble that an orb has hit, until it pops.</summary>
    [Template("OrbHit")]
    internal static GameObject OrbMark()
    {
        var root = PartKit.Part(out var body);
        body.Light("fx_halo", Tint.Hex(0x5CF0E4), 0.68f, "ring");
        // The ring swells between 0.62 and 0.74 around its built size of 0.68. It turns a quarter
        // in each loop, which closes unseen only if the picture looks the same after 90 degrees.
        root.Add<Animator>()
            .State("play", Clip.Loop(0.4f).Part("ring").Scale((0, 0.62f), (0.2f, 0.74f), (0.4f, 0.62f))
                .Angle((0, 0, Ease.Linear), (0.4f, 90, Ease.Linear)));
        return root;
    }

    [Template("ColorSparkBallActive")]
    internal static GameObject ChargeTaken() => PopTemplates.Timed(
        of => of.Wave(Tint.Hex(0xBFE6FF), 1.4f),
        of => of.Glints(5, (Tint.White, Tint.Hex(0xFFE45A))));

    // Behind shots

    [Template("Tail")]
    internal static GameObject Tail()
    {
        var root = PartKit.Part(out var body);
        root.Add<TailParticleHandler>().tr = body.Ribbon(Tint.White with { A = 0.55f }, Tint.White, 0.72f, 0.16f);
        return root;
    }

    /// <summary>
    /// The alpha of 0.8 goes to the ribbon alone: "with" makes a copy, and the sparkles get start
    /// as it was passed in.
    /// </summary>
    static GameObject Tail(Tint start, Tint end, string picture)
    {
        var root = PartKit.Part(out var body);
        root.Add<TailParticleHandler>().tr = body.Ribbon(start with { A = 0.8f }, end, 0.8f, 0.2f);
        body.Sparkles((start, end), perSecond: 60, picture);
        return root;
    }

    [Template("TailBomb")]
    internal static GameObject BombTail() => Tail(Tint.Hex(0xFFB020), Tint.Hex(0xF0481E), "fx_flame");

    [Template("TailLightning")]
    internal static GameObject LightningTail() => Tail(Tint.Hex(0xFFD23A), Tint.Hex(0xFF9A1E), "fx_sparkle");

    [Template("TailLightningMini")]
    internal static GameObject MiniLightningTail() => Tail(Tint.Hex(0x5CE0F5), Tint.Hex(0x1A8CD8), "fx_sparkle");

    [Template("TailRainbow")]
    internal static GameObject RainbowTail()
    {
        var root = PartKit.Part(out var body);
        // Two tints cannot hold a rainbow, so the ribbon is made white and then given a gradient
        // of six colours, 0.2 apart. WithAlpha fades it from 0.85 to 0 over the same range.
        var ribbon = body.Ribbon(Tint.White, Tint.White, 0.85f, 0.28f);
        ribbon.Colors = new Gradient((0, Tint.Hex(0xFF5A5A)), (0.2f, Tint.Hex(0xFFB02E)), (0.4f, Tint.Hex(0xFFE45A)),
            (0.6f, Tint.Hex(0x62D26F)), (0.8f, Tint.Hex(0x4CB8FF)), (1, Tint.Hex(0xB06BFF))).WithAlpha((0, 0.85f), (1, 0));
        root.Add<TailParticleHandler>().tr = ribbon;
        body.Sparkles(PopTemplates.allColors, perSecond: 50, "fx_dot");
        return root;
    }

    // Behind dropped bubbles that charge the bomb

    [Template("DropTail")]
    internal static GameObject DropTail()
    {
        var root = PartKit.Part(out var body);
        var tail = root.Add<DropTailHandler>();
        // Slender: dozens of them may fly side by side, and each grows to twice its size.
        tail.tailEffect = body.Ribbon(Tint.White, Tint.White, 0.17f, 0.2f);
        tail.tailEffectSub = body.Sparkles(Tint.White, perSecond: 12);
        return root;
    }

    [Template("DropTailArrival")]
    internal static GameObject DropTailArrival()
    {
        // Crash adds the handler along with the two effects, and the handler is then fetched back
        // to be given them. FindChild relies on the objects made by Wave and Drops being called
        // "wave" and "drops". The ! marks check nothing at run time, so a name changed there must
        // be changed here too.
        var root = BurstKit.Crash<DropTailArrivalHandler>(of => of.Wave(Tint.White, 1.3f), of => of.Drops(8, Tint.White, 0.9f));
        var arrival = root.Get<DropTailArrivalHandler>()!;
        arrival.goalEffect = root.transform.FindChild("wave")!.Get<Particles>()!;
        arrival.goalEffectSub = root.transform.FindChild("drops")!.Get<Particles>()!;
        return root;
    }
}

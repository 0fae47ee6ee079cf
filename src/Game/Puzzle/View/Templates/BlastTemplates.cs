/*
 * Builds the effect objects for explosions, lightning and fire, each under the name in its
 * Template attribute. Most methods hand a list of layer functions to BurstKit's Crash, which makes
 * the root, runs each function on its transform, calls Manual on the particles and adds the
 * handler last. Blast scales one such list for three sizes of bomb, and Across and Bolts are
 * layers that the lightnings draw on. Arrow and LavaSplash use no particles: they hang lights
 * under a root of their own, and a clip in the Animator's state "play" moves them by name.
 */
using static Orbolo.BurstKit;

namespace Orbolo;

/// <summary>Bombs, lightnings and fire.</summary>
static class BlastTemplates
{
    static readonly Tint Hot = Tint.Hex(0xFFE27A), Orange = Tint.Hex(0xFF8A2E), Smoke = Tint.Hex(0x5A3A4A) with { A = 0.55f },
        Cyan = Tint.Hex(0x3CC8F0);

    /// <summary>
    /// The size sets every layer: 4.6 gives a wave 4.6 * 1.15 = 5.29 across, an orange bang of 3.45
    /// and a hot one of about 2.67. The puffs are counted by whole division, so 16 flames bring 16
    /// / 3 = 5 of them.
    /// </summary>
    [Template("BurningBig")]
    internal static GameObject Bomb() => Blast(4.6f, flames: 16, drops: 18);

    /// <summary>
    /// Here 10 / 3 leaves 3 puffs. A flame count below 3 would leave none.
    /// </summary>
    [Template("MinibombPang")]
    internal static GameObject MiniBomb() => Blast(2.9f, flames: 10, drops: 12);

    /// <summary>
    /// At size 2.2 the reach size / 2.2 is exactly 1, so puffs and drops keep the kit's plain
    /// distances; 7 / 3 gives 2 puffs.
    /// </summary>
    [Template("BurningMini")]
    internal static GameObject Butterfly() => Blast(2.2f, flames: 7, drops: 8);

    /// <param name="size">Cells across.</param>
    static GameObject Blast(float size, int flames, int drops) => Crash(
        of => of.Puffs(flames / 3, Smoke, size / 2.2f),
        of => of.Wave(Orange with { A = 0.7f }, size * 1.15f, 0.32f),
        of => of.Flames(flames, size / 2.4f),
        of => of.Bang(Orange, size * 0.75f, 0.2f),
        of => of.Bang(Hot, size * 0.58f, 0.18f),
        of => of.Drops(drops, (Hot, Orange), size / 2.2f, 1.2f));

    /// <summary>
    /// A layer takes its colours as a ColorRange, which a single tint or a pair converts to: the
    /// flare gets one, the drops two.
    /// </summary>
    [Template("BurningSmall")]
    internal static GameObject Burning() => Crash(
        of => of.Flare(Hot, 1.4f),
        of => of.Flames(6, 0.8f),
        of => of.Drops(5, (Hot, Orange)));

    /// <summary>
    /// The reach of 2.4 stretches where the pieces start and how fast they fly, from 1.4 * 2.4 =
    /// 3.36 up to 9.6, but not how big they are; that is the 1.1 before it.
    /// </summary>
    [Template("MagicPang")]
    internal static GameObject Magic() => Crash(
        of => of.Bang(Tint.Hex(0xC08BF5) with { A = 0.8f }, 3.6f),
        of => of.Wave(Tint.Hex(0x9A5CF0) with { A = 0.6f }, 4.8f, 0.34f),
        of => of.Pieces("fx_star", 14, (Tint.Hex(0xFFC93A), Tint.Hex(0xFF72B6)), 1.1f, 2.4f),
        of => of.Glints(14, (Tint.White, Tint.Hex(0x9A5CF0)), 2.4f));

    /// <summary>Across the whole board: whoever plays it moves it to the board's middle, and all of it goes along.</summary>
    [Template("LightningFull")]
    internal static GameObject Lightning() => Crash(
        of => of.Across("fx_beam", 1, 3.4f, 4).Colors(Hot with { A = 0.8f }),
        of => of.Across("fx_beam", 1, 1.4f, 9).Colors(Tint.White),
        of => of.Bolts(14, 4.2f, (82, 98), Orange).Local().From(Emitter.Line(4.6f)),
        of => of.Bolts(9, 3.6f, (84, 96), Tint.White).Local().From(Emitter.Line(4.8f)),
        of => of.Effect("sparks").Burst(34).Local().From(Emitter.Line(5.5f, 90, 360)).Speed(0.8f, 3).Slow(3).Life(0.2f, 0.5f)
            .Size(0.16f, 0.42f).Shrink().Look(Sprites.Get("fx_sparkle")).Colors(Tint.Hex(0xFFE27A), Tint.Hex(0xFF9A1E)));

    /// <summary>A streak of light from side to side.</summary>
    static Particles Across(this Transform of, string picture, int number, float size, float stretch) =>
        of.Effect("light").Burst(number).Local()
        .From(Emitter.Point(direction: 0, opening: 0)).Speed(0.001f).Stretch(stretch)
        .Life(0.3f).Size(size).SizeBy((0, 1), (1, 0.5f)).Fade(fadesAt: 0.3f).Look(Sprites.Get(picture));

    /// <summary>Flashes that flicker from one form to the next.</summary>
    static Particles Bolts(this Transform of, int number, float length, FloatRange angle, Tint color)
    {
        // The length is the particle's size, and each bolt gets an angle from the range:
        // Lightning's 82 to 98 keeps them within 8 degrees of one another's middle, while 0 to 360
        // scatters them all round. The second picture is named again at the end, so the forms run
        // 1, 2, 3, 2 and step back through the middle one.
        var bolts = of.Effect("bolts").Burst(number).Speed(0).Life(0.16f, 0.32f).Size(length).Angle(angle.Min, angle.Max)
            .Fade(fadesAt: 0.5f).Colors(color)
            .Look(Sprites.Get("fx_lightning_1"), Sprites.Get("fx_lightning_2"), Sprites.Get("fx_lightning_3"),
                Sprites.Get("fx_lightning_2"));
        // The pictures are to be played in turn within a bolt's life, which is what makes it
        // flicker.
        bolts.PlaysPictures = true;
        return bolts;
    }

    [Template("MiniLightningBurst")]
    internal static GameObject MiniLightning() => Crash(
        of => of.Flare(Cyan with { A = 0.6f }, 3.4f, 0.25f),
        of => of.Bolts(6, 3, (0, 360), Tint.Hex(0x18A8DC)),
        of => of.Bolts(3, 2.6f, (0, 360), Tint.White),
        of => of.Glints(12, (Tint.White, Tint.Hex(0x18A8DC)), 2));

    /// <summary>Two arrow heads rush apart along a line of light. It stands upright and is turned.</summary>
    [Template("LightningArrow")]
    internal static GameObject Arrow()
    {
        var root = new GameObject("arrow");
        root.Add<CommonEffectHandler>();
        // The clip below finds its parts by these names, so a name must be changed in both places.
        root.transform.Light("fx_beam", Hot with { A = 0.85f }, name: "line");
        root.transform.Light("fx_beam", Tint.White, name: "core");
        root.transform.Light("fx_flash", Hot, name: "flash");
        // The lights need no hiding afterwards: their width or scale reaches 0 at 0.45, 0.4 and
        // 0.3 seconds, before the clip ends at 0.5.
        var clip = new Clip(0.5f)
            .Part("line").ScaleX((0, 0.9f), (0.2f, 0.7f), (0.45f, 0)).ScaleY((0, 0), (0.25f, 14, Ease.OutQuad))
            .Part("core").ScaleX((0, 0.3f), (0.2f, 0.2f), (0.4f, 0)).ScaleY((0, 0), (0.25f, 14, Ease.OutQuad))
            .Part("flash").Scale((0, 0.5f), (0.08f, 0.95f), (0.3f, 0)).Angle((0, 0), (0.3f, 60));
        // The sign gives a head its name, its turn and its way: 1 is "up", unturned and bound for
        // y = 12, -1 is "down", turned by 180 and bound for -12.
        foreach (var side in (int[])[1, -1])
        {
            var name = side > 0 ? "up" : "down";
            // Both chevrons hang in one group, so a single track moves the coloured one and the
            // white one inside it together.
            var head = root.transform.Group(name);
            head.Light("fx_chevron", Tint.Hex(0xF9594F), 1.5f);
            head.Light("fx_chevron", Tint.White, 0.9f, "inside");
            head.LocalAngle = side > 0 ? 0 : 180;
            // The result is dropped, so this relies on Part and MoveY extending the clip itself.
            // The head's own turn does not affect its position under the root, hence the sign in
            // the distance.
            clip.Part(name).MoveY((0, 0), (0.4f, side * 12, Ease.InQuad));
        }
        root.Add<Animator>().State("play", clip);
        return root;
    }

    [Template("IronCrash")]
    internal static GameObject Iron() => Crash(
        of => of.Bang(Tint.Hex(0xFFF3B0), 1.5f),
        of => of.Pieces("fx_chip", 8, (Tint.Hex(0xD5DAE6), Tint.Hex(0x7C849E))),
        of => of.Glints(5, Hot));

    [Template("FireballCrash")]
    internal static GameObject Fireball() => Crash(
        of => of.Bang(Hot, 1.9f),
        of => of.Pieces("fx_shard", 9, (Tint.Hex(0xFFC23A), Tint.Hex(0x8A3226))),
        of => of.Flames(8));

    [Template("FireballHit")]
    internal static GameObject FireballHit() => Crash(
        of => of.Flare(Orange, 1.7f),
        of => of.Flames(7),
        of => of.Drops(6, (Hot, Orange)));

    /// <summary>
    /// The molten drops are a layer of their own because the kit's Drops brake and have no gravity,
    /// while these must fall.
    /// </summary>
    [Template("LavaCrash")]
    internal static GameObject Lava() => Crash(
        of => of.Flare(Orange, 2),
        of => of.Pieces("fx_chip", 8, (Tint.Hex(0x8A4A52), Tint.Hex(0x4A2330))),
        of => of.Effect("lava").Burst(11).From(Emitter.Circle(0.3f)).Speed(1.5f, 4).Gravity(12).Life(0.35f, 0.6f)
            .Size(0.18f, 0.36f).Shrink().Look(Sprites.Get("fx_drop")).Colors(Tint.Hex(0xFFE45A), Tint.Hex(0xE8401E)));

    [Template("LavaBulletHitEffect")]
    internal static GameObject LavaHit() => Crash(
        of => of.Wave(Orange, 1.3f),
        of => of.Drops(7, (Tint.Hex(0xFFE45A), Tint.Hex(0xE8401E))));

    /// <summary>Lies over the bubble that a drop of lava hits.</summary>
    [Template("LavaBulletHit")]
    internal static GameObject LavaSplash()
    {
        var root = new GameObject("splash");
        root.Add<CommonEffectHandler>();
        // The blot swells to 1.2 within 0.08 seconds, and its alpha reaches 0 just as the clip
        // ends at 0.35.
        root.transform.Light("fx_puff", Tint.Hex(0xFF6A2E), name: "blot");
        root.Add<Animator>()
            .State("play", new Clip(0.35f).Part("blot").Scale((0, 0.4f), (0.08f, 1.2f, Ease.OutQuad), (0.35f, 0.9f))
                .Alpha((0, 1), (0.12f, 0.9f), (0.35f, 0)));
        return root;
    }

    [Template("SparkballCrash")]
    internal static GameObject SparkBall() => Crash(
        of => of.Flare(Cyan, 1.8f),
        of => of.Pieces("fx_shard", 8, (Tint.Hex(0xFFC23A), Tint.Hex(0x3D5FB8))),
        of => of.Glints(9, (Tint.White, Cyan), 1.4f));

    [Template("SparkHit")]
    internal static GameObject SparkHit() => Crash(
        of => of.Flare(Tint.Hex(0x4AA2FF), 1.6f),
        of => of.Wave(Tint.Hex(0x4AA2FF), 1.4f),
        of => of.Glints(8, (Tint.Hex(0xFFE45A), Tint.Hex(0xFFB020))));

    [Template("OrbHitEffect")]
    internal static GameObject OrbHit() => Crash(
        of => of.Wave(Tint.Hex(0x35D6DE), 1.5f),
        of => of.Drops(7, (Tint.Hex(0x8CFFF0), Tint.Hex(0x1FB8C8))),
        of => of.Glints(5, Tint.Hex(0x1FB8C8)));
}

using static Orbolo.BurstKit;

namespace Orbolo;

/// <summary>Bombs, lightnings and fire.</summary>
static class BlastTemplates
{
    static readonly Tint Hot = Tint.Hex(0xFFE27A), Orange = Tint.Hex(0xFF8A2E), Smoke = Tint.Hex(0x5A3A4A) with { A = 0.55f }, Cyan = Tint.Hex(0x5CE0F5);

    [Template("BurningBig")]
    internal static GameObject Bomb() => Blast(4.6f, flames: 26, drops: 18);

    [Template("MinibombPang")]
    internal static GameObject MiniBomb() => Blast(2.9f, flames: 14, drops: 12);

    [Template("BurningMini")]
    internal static GameObject Butterfly() => Blast(2.2f, flames: 9, drops: 8);

    /// <param name="size">Cells across.</param>
    static GameObject Blast(float size, int flames, int drops) => Crash(
        of => of.Puffs(flames / 3, Smoke, size / 2.2f),
        of => of.Bang(Hot, size * 0.9f),
        of => of.Flames(flames, size / 2.2f),
        of => of.Wave(Tint.White with { A = 0.9f }, size * 1.15f, 0.32f),
        of => of.Drops(drops, (Hot, Orange), size / 2.2f));

    [Template("BurningSmall")]
    internal static GameObject Burning() => Crash(
        of => of.Flare(Hot, 1.4f),
        of => of.Flames(6, 0.8f),
        of => of.Drops(5, (Hot, Orange)));

    [Template("MagicPang")]
    internal static GameObject Magic() => Crash(
        of => of.Bang(Tint.Hex(0xD9B0FF), 4),
        of => of.Wave(Tint.Hex(0xB06BFF), 5, 0.36f),
        of => of.Pieces("fx_star", 14, (Tint.Hex(0xFFE27A), Tint.Hex(0xFF9AE0)), 1.1f, 2.4f),
        of => of.Glints(16, (Tint.White, Tint.Hex(0xC98BF5)), 2.4f));

    /// <summary>Across the whole board, wherever the lightning hit.</summary>
    [Template("LightningFull")]
    internal static GameObject Lightning() => Crash(
        of => of.Effect("light").Burst(1).Speed(0).Life(0.3f).Size(13).Angle(90).Fade(fadesAt: 0.3f).Look(Sprites.Get("fx_beam")).Colors(Tint.Hex(0xFFE45A) with { A = 0.55f }).Shining(0.7f),
        of => Flash(of, 4, 12.5f, 90),
        of => of.Effect("sparks").Burst(34).From(Emitter.Line(5.5f, 90, 360)).Speed(0.8f, 3).Slow(3).Life(0.2f, 0.5f).Size(0.16f, 0.42f).Shrink().Look(Sprites.Get("fx_sparkle")).Colors(Tint.White, Hot).Shining(0.6f));

    /// <summary>Bolts that follow one another.</summary>
    static Particles Flash(Transform of, int number, float length, float angle)
    {
        var flash = of.Effect("bolts").Burst(number).Speed(0).Life(0.14f, 0.34f).Size(length).Angle(angle).Fade(fadesAt: 0.5f).Shining(0.8f)
            .Look(Sprites.Get("fx_lightning_1"), Sprites.Get("fx_lightning_2"), Sprites.Get("fx_lightning_3"), Sprites.Get("fx_lightning_2"), Sprites.Get("fx_lightning_1"), Sprites.Get("fx_lightning_3"));
        flash.PlaysPictures = true;
        return flash;
    }

    [Template("MiniLightningBurst")]
    internal static GameObject MiniLightning() => Crash(
        of => of.Flare(Cyan with { A = 0.8f }, 4.2f, 0.25f),
        of => of.Effect("bolts").Burst(9).Speed(0).Life(0.12f, 0.3f).Size(3.4f, 4.4f).Angle(0, 360).Fade(fadesAt: 0.5f)
            .Look(Sprites.Get("fx_lightning_1"), Sprites.Get("fx_lightning_2"), Sprites.Get("fx_lightning_3")).Colors(Tint.White, Cyan).Shining(0.8f),
        of => of.Glints(12, (Tint.White, Cyan), 2));

    /// <summary>Two arrow heads rush apart along a line of light. It stands upright and is turned.</summary>
    [Template("LightningArrow")]
    internal static GameObject Arrow()
    {
        var root = new GameObject("arrow");
        root.Add<CommonEffectHandler>();
        var line = root.transform.Light("fx_beam", Hot with { A = 0.8f }, name: "line");
        line.transform.LocalScale = Vector3.Zero;
        var clip = new Clip(0.5f).Part("line").ScaleX((0, 0.7f), (0.2f, 0.5f), (0.45f, 0)).ScaleY((0, 0), (0.25f, 7, Ease.OutQuad));
        foreach (var side in (int[])[1, -1])
        {
            var name = side > 0 ? "up" : "down";
            var head = root.transform.Group(name);
            head.Light("fx_chevron", Tint.Hex(0xF9594F), 1.5f);
            head.Light("fx_chevron", Tint.White, 0.9f, "core");
            head.LocalAngle = side > 0 ? 0 : 180;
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

    [Template("LavaCrash")]
    internal static GameObject Lava() => Crash(
        of => of.Flare(Orange, 2),
        of => of.Pieces("fx_chip", 8, (Tint.Hex(0x8A4A52), Tint.Hex(0x4A2330))),
        of => of.Effect("lava").Burst(11).From(Emitter.Circle(0.3f)).Speed(1.5f, 4).Gravity(12).Life(0.35f, 0.6f).Size(0.18f, 0.36f).Shrink().Look(Sprites.Get("fx_drop")).Colors(Tint.Hex(0xFFE45A), Tint.Hex(0xE8401E)));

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
        root.transform.Light("fx_puff", Tint.Hex(0xFF6A2E), name: "blot");
        root.Add<Animator>().State("play", new Clip(0.35f).Part("blot").Scale((0, 0.4f), (0.08f, 1.2f, Ease.OutQuad), (0.35f, 0.9f)).Alpha((0, 1), (0.12f, 0.9f), (0.35f, 0)));
        return root;
    }

    [Template("SparkballCrash")]
    internal static GameObject SparkBall() => Crash(
        of => of.Flare(Cyan, 1.8f),
        of => of.Pieces("fx_shard", 8, (Tint.Hex(0xFFC23A), Tint.Hex(0x3D5FB8))),
        of => of.Glints(9, (Tint.White, Cyan), 1.4f));

    [Template("SparkHit")]
    internal static GameObject SparkHit() => Crash(
        of => of.Flare(Tint.Hex(0x7FC8FF), 1.6f),
        of => of.Wave(Tint.White, 1.3f),
        of => of.Glints(7, (Tint.White, Tint.Hex(0xFFE45A))));

    [Template("OrbHitEffect")]
    internal static GameObject OrbHit() => Crash(
        of => of.Wave(Tint.Hex(0x8CFFF0), 1.5f),
        of => of.Drops(7, (Tint.White, Tint.Hex(0x35D6DE))),
        of => of.Glints(5, Tint.Hex(0xB8FFF4)));
}

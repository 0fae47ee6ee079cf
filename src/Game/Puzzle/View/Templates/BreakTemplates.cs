/*
 * Builds the effects for obstacles and bubbles that break, each under its template name. Nearly
 * all are lists of BurstKit layers given to Crash, which calls Manual on each layer and adds the
 * handler; they differ in picture, number, colours and reach. Where the kit's layers move in the
 * wrong way, a method describes its own particles in place. LeafBurst is shared by a crash and by
 * LooseLeaves, which builds its root itself, and Web moves a single picture with a clip instead of
 * particles.
 */
using static Orbolo.BurstKit;

namespace Orbolo;

/// <summary>Things that break, each into what it is made of.</summary>
static class BreakTemplates
{
    /// <summary>
    /// The flare takes the kit's own size of 1.5 and its 0.18 seconds.
    /// </summary>
    [Template("IceCracker")]
    internal static GameObject Ice() => Crash(
        of => of.Flare(Tint.Hex(0xBFEFFF)),
        of => of.Pieces("fx_shard", 12, (Tint.White, Tint.Hex(0x8FD6F5))),
        of => of.Glints(5, Tint.White));

    /// <summary>
    /// The last number scales the pieces only, to between 0.22 and 0.462.
    /// </summary>
    [Template("CrystalMirrorCrash")]
    internal static GameObject Mirror() => Crash(
        of => of.Flare(Tint.White),
        of => of.Pieces("fx_shard", 14, (Tint.White, Tint.Hex(0x6FB6D6)), 1.1f),
        of => of.Glints(7, Tint.Hex(0xE6FAFF)));

    [Template("WoodCrash")]
    internal static GameObject Wood() => Crash(
        of => of.Puffs(4, Tint.Hex(0xE9C9A0) with { A = 0.6f }),
        of => of.Pieces("fx_chip", 12, (Tint.Hex(0xE0A868), Tint.Hex(0x8A5230)), 1.25f));

    /// <summary>
    /// The rings here are small tumbling pieces, though Wave uses the same picture for its one
    /// widening ring.
    /// </summary>
    [Template("ChainCracker")]
    internal static GameObject Chain() => Crash(
        of => of.Bang(Tint.Hex(0xFFF3B0) with { A = 0.8f }, 1.4f),
        of => of.Pieces("fx_ring", 9, (Tint.Hex(0x8C93AB), Tint.Hex(0x4A5270))));

    [Template("BalloonCrash")]
    internal static GameObject Balloon() => Crash(
        of => of.Bang(Tint.White with { A = 0.9f }, 1.5f),
        of => of.Pieces("fx_confetti_curl", 9, (Tint.Hex(0xFF9478), Tint.Hex(0xE8443C)), 1.1f));

    /// <summary>
    /// The water is its own layer because it has to fly far and then fall, at speeds up to 7 under
    /// a gravity of 10; the kit's Drops only brake.
    /// </summary>
    [Template("WaterBalloonPang")]
    internal static GameObject WaterBalloon() => Crash(
        of => of.Wave(Tint.Hex(0xBFF0FF), 3.2f, 0.34f),
        of => of.Effect("water").Burst(26).From(Emitter.Circle(0.4f)).Speed(2, 7).Slow(2).Gravity(10).Life(0.4f, 0.65f)
            .Size(0.18f, 0.42f).Shrink().Look(Sprites.Get("fx_drop")).Colors(Tint.Hex(0xD6FBFF), Tint.Hex(0x2E9BE6)),
        of => of.Glints(6, Tint.White, 1.6f));

    /// <summary>
    /// The bulb's end: 11 shards and a longer, wider flare, against 5 smaller shards when it only
    /// cracks.
    /// </summary>
    [Template("BulbCrash01")]
    internal static GameObject BulbOut() => Crash(
        of => of.Flare(Tint.Hex(0xFFE45A), 2.2f, 0.24f),
        of => of.Pieces("fx_shard", 11, (Tint.Hex(0xFFF6C8), Tint.Hex(0xFFC61A))),
        of => of.Glints(6, Tint.Hex(0xFFF3B0)));

    /// <summary>It only cracks.</summary>
    [Template("BulbCrash02")]
    internal static GameObject BulbCrack() => Crash(
        of => of.Flare(Tint.Hex(0xFFE45A), 1.4f),
        of => of.Pieces("fx_shard", 5, (Tint.White, Tint.Hex(0xFFE9A0)), 0.7f));

    [Template("CapsuleCrash")]
    internal static GameObject Capsule() => Crash(
        of => of.Pieces("fx_shard", 10, (Tint.Hex(0xE6F6FF), Tint.Hex(0x8D50DC))),
        of => of.Glints(6, Tint.Hex(0xD9F2FF)));

    [Template("CapsuleToSpark")]
    internal static GameObject CapsuleToSpark() => Crash(
        of => of.Flare(Tint.Hex(0x7FC8FF), 2),
        of => of.Wave(Tint.Hex(0xC08BF5), 1.8f),
        of => of.Glints(10, (Tint.White, Tint.Hex(0xFFE45A)), 1.3f));

    [Template("LuckyPouchCrash")]
    internal static GameObject LuckyPouch() => Crash(
        of => of.Flare(Tint.Hex(0xFFE27A), 1.7f),
        of => of.Pieces("pouch_bullet", 6, Tint.White, 0.8f),
        of => of.Glints(7, (Tint.White, Tint.Hex(0xFFD75A))));

    [Template("LuckyPouchBulletHit")]
    internal static GameObject LuckyHit() => Crash(
        of => of.Wave(Tint.Hex(0xFFD75A), 1.4f),
        of => of.Glints(8, (Tint.White, Tint.Hex(0xFFD75A))));

    /// <summary>
    /// LeafBurst already has the shape of a layer, so it is passed as it is, and Crash calls Manual
    /// on its result.
    /// </summary>
    [Template("LadybugBubbleCrash")]
    internal static GameObject Leaves() => Crash(LeafBurst);

    [Template("LeafEffect")]
    internal static GameObject LooseLeaves()
    {
        var root = new GameObject("leaves");
        // Without Crash, Manual has to be called here. The manager gets the particles through
        // masterParticle, so whatever starts them goes by that field.
        root.Add<LeafEffectManager>().masterParticle = LeafBurst(root.transform).Manual();
        return root;
    }

    /// <summary>
    /// Returns the particles before Manual is called on them; each user has to see to that. A
    /// change here shows in both leaf effects.
    /// </summary>
    [NonTryCatchable]
    static Particles LeafBurst(Transform of) => of.Effect("leaves").Burst(13)
        .From(Emitter.Circle(0.4f)).Speed(1, 3.2f).Slow(3).Gravity(5).Life(0.45f, 0.8f).Size(0.32f, 0.55f).Tumble(300).Fade(fadesAt: 0.6f)
        .Look(Sprites.Get("fx_leaf")).Colors(Tint.Hex(0x8ED957), Tint.Hex(0x2E7D4A));

    /// <summary>
    /// Threads are light: a gravity of 4 against the 11 of the kit's Pieces, and a stronger brake,
    /// let them drift down.
    /// </summary>
    [Template("WebCrashEffect")]
    internal static GameObject WebThreads() => Crash(of => of.Effect("threads").Burst(12)
        .From(Emitter.Circle(0.3f)).Speed(0.8f, 2.6f).Slow(2).Gravity(4).Life(0.4f, 0.7f).Size(0.25f, 0.45f).Tumble(240).Fade(fadesAt: 0.4f)
        .Look(Sprites.Get("fx_confetti_curl")).Colors(Tint.White with { A = 0.9f }, Tint.Hex(0xC9D2E4) with { A = 0.9f }));

    /// <summary>The web itself, torn apart.</summary>
    [Template("WebCrash")]
    internal static GameObject Web()
    {
        var root = new GameObject("web");
        root.Add<CommonEffectHandler>();
        // The scale equals the clip's first keys, so the web does not jump when "play" begins.
        root.transform.Picture("bbl_wep", scale: 0.33f, name: "web");
        // The web is stretched for 0.1 seconds, then sinks by 0.5 while its height shrinks from
        // 0.36 to 0.12, so it seems to go limp. Its alpha reaches 0 exactly at the clip's end.
        root.Add<Animator>().State("play", new Clip(0.5f)
            .Part("web").ScaleX((0, 0.33f), (0.1f, 0.4f), (0.5f, 0.3f)).ScaleY((0, 0.33f), (0.1f, 0.36f), (0.5f, 0.12f))
            .MoveY((0.1f, 0), (0.5f, -0.5f, Ease.InQuad)).Alpha((0, 1), (0.2f, 0.9f), (0.5f, 0)));
        return root;
    }

    /// <summary>
    /// The mud falls harder than the kit's pieces, with a gravity of 13 against 11.
    /// </summary>
    [Template("MudCrash")]
    internal static GameObject Mud() => Crash(
        of => of.Effect("mud").Burst(12).From(Emitter.Circle(0.35f)).Speed(1.4f, 3.8f).Gravity(13).Life(0.4f, 0.6f)
            .Size(0.2f, 0.42f).Shrink().Look(Sprites.Get("fx_drop")).Colors(Tint.Hex(0xA8703E), Tint.Hex(0x6A4024)),
        of => of.Puffs(3, Tint.Hex(0x8A5A34) with { A = 0.5f }));

    /// <summary>
    /// A reach of 1.2 also enlarges the puffs, to between 0.42 and 0.9, as Puffs scales start,
    /// speed and size alike.
    /// </summary>
    [Template("FoggyCrash")]
    internal static GameObject Fog() =>
        Crash(of => of.Puffs(9, (Tint.White with { A = 0.8f }, Tint.Hex(0xC9D2E4) with { A = 0.8f }), 1.2f));
}

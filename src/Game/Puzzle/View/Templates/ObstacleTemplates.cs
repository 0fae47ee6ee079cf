/*
 * Builds the obstacles from named parts, each in the way that its movement asks for. Some are
 * moved by looping clips alone. The black hole and the falling lava drop have no clip here and are
 * given a handler instead. The mirror and the duck have both: the handler's fields are set to the
 * parts it works on, while the Animator's states show those parts coming, staying and going.
 */
namespace Orbolo;

/// <summary>Obstacles that move.</summary>
static class ObstacleTemplates
{
    [Template("IceShine")]
    internal static GameObject IceShine()
    {
        var root = PartKit.Part(out var body);
        body.Picture("ice_shine", name: "shine");
        // One flash in the first second, then two seconds of rest at 0.25, the value the loop
        // starts from.
        root.Add<Animator>().State("idle", Clip.Loop(3).Part("shine").Alpha((0, 0.25f), (0.5f, 1), (1, 0.25f), (3, 0.25f)));
        return root.WhenCovered();
    }

    [Template("Blackhole")]
    internal static GameObject BlackHole()
    {
        var root = PartKit.Part(out var body, 0.5f * PartKit.Centre);
        // The handler gets the halo's group and the turning group apart, so that either can be
        // changed without the other. The spike lies inside the turning group and goes round with
        // it.
        var hole = root.Add<BlackholeHandler>();
        hole.effect = body.Group("effect").gameObject;
        hole.effect.transform.Light("fx_halo", Tint.Hex(0x9A5CF0) with { A = 0.55f }, 0.78f);
        hole.rotateTf = body.Group("turning");
        hole.sprite = hole.rotateTf.Picture("bbl_spike", scale: 0.5f);
        return root;
    }

    [Template("Cloud")]
    internal static GameObject Cloud()
    {
        var root = PartKit.Part(out var body);
        body.Picture("cloud_bubble", name: "cloud");
        root.Add<Animator>().State("idle", Clip.Loop(3).Part("cloud").MoveX((0, -0.03f), (1.5f, 0.03f), (3, -0.03f))
            .ScaleY((0, 1), (0.75f, 0.95f), (1.5f, 1), (2.25f, 0.95f), (3, 1)));
        return root;
    }

    [Template("FoggyBubble")]
    internal static GameObject Fog()
    {
        var root = PartKit.Part(out var body, 0.5f * PartKit.Centre);
        body.Picture("fog", scale: 0.95f, name: "fog");
        body.Picture("fog_wisp", -0.1f, 0.12f, name: "wisp1");
        body.Picture("fog_wisp", 0.1f, -0.16f, name: "wisp2");
        // The wisps' keys replace the x they were built with, so only their heights, 0.12 and
        // -0.16, still count. The two drift against each other, and the fog makes one full turn at
        // a steady speed, so the seam of the loop does not show.
        root.Add<Animator>().State("idle", Clip.Loop(5)
            .Part("fog").Angle((0, 0, Ease.Linear), (5, -360, Ease.Linear))
            .Part("wisp1").MoveX((0, -0.16f), (2.5f, 0.14f), (5, -0.16f))
            .Part("wisp2").MoveX((0, 0.14f), (2.5f, -0.14f), (5, 0.14f)));
        return root.WhenCovered();
    }

    [Template("CrystalMirror")]
    internal static GameObject Mirror()
    {
        var root = PartKit.Part(out var body);
        var mirror = root.Add<CrystalMirrorHandler>();
        body.Picture("mirror_glass");
        mirror.sprite = body.Group("copy").Add<SpriteView>();
        mirror.sprite.transform.LocalScale = Vector3.Zero;
        body.Picture("mirror_frame", name: "frame");
        mirror.maskObject = body.Picture("mirror_mask", name: "mask").Hidden().gameObject;
        // The size of the copy when it is seen. The clips that show or hide it start or end here,
        // so they fit together only while they share this number.
        const float Shown = 0.4f;
        // In "change" the copy has shrunk to 0 at 0.18 s, just when the mask is at full alpha, and
        // is back by 0.45 s; a picture swapped at that point is not seen to change. "idle" is
        // given no clip and so sets no size, while "emptyIdle" holds the copy at 0.
        mirror.animator = root.Add<Animator>()
            .State("idle")
            .State("emptyIdle", new Clip().Part("copy").Scale((0, 0)))
            .State("disappear", new Clip(0.3f).Part("copy").Scale((0, Shown), (0.3f, 0, Ease.InBack)).Part("frame")
                .Scale((0, 1), (0.1f, 1.08f), (0.3f, 1)))
            .State("emptyAppear", new Clip(0.5f).Part("copy").Scale((0.2f, 0), (0.45f, Shown, Ease.OutBack))
                .Part("frame").Scale((0, 1), (0.1f, 1.08f), (0.3f, 1)).Part("mask").Alpha((0, 0), (0.18f, 1), (0.5f, 0)))
            .State("change", new Clip(0.5f).Part("copy").Scale((0, Shown), (0.18f, 0, Ease.InQuad), (0.45f, Shown, Ease.OutBack))
                .Part("frame").Scale((0, 1), (0.1f, 1.08f), (0.3f, 1)).Part("mask").Alpha((0, 0), (0.18f, 1), (0.5f, 0)));
        return root;
    }

    [Template("LavaBubble")]
    internal static GameObject Lava()
    {
        var root = PartKit.Part(out var body, 0.5f * PartKit.Centre);
        body.Light("fx_glow", Tint.Hex(0xFF7A1E) with { A = 0.5f }, 0.75f, "glow");
        body.Picture("lava", name: "lava");
        body.Picture("lava_drop", 0, -0.36f, 0, "drop");
        // The drop is built at scale 0, so it is unseen until "drop" plays. There it grows to 1 by
        // 0.33 s while it sinks, and is gone again at 0.35 s, at -0.52. LavaBullet carries the
        // same picture as an object of its own.
        root.Add<Animator>()
            .State("idle", Clip.Loop(1.6f).Part("glow").Scale((0, 0.68f), (0.8f, 0.8f), (1.6f, 0.68f)).Part("lava")
                .Scale((0, 1), (0.8f, 0.97f), (1.6f, 1)))
            .State("drop", new Clip(0.6f)
                .Part("lava").ScaleY((0, 1), (0.2f, 0.86f), (0.35f, 1.1f), (0.6f, 1))
                .ScaleX((0, 1), (0.2f, 1.08f), (0.35f, 0.95f), (0.6f, 1))
                .Part("drop").Scale((0, 0), (0.33f, 1), (0.35f, 0)).MoveY((0, -0.3f), (0.35f, -0.52f)))
            .Then("drop", "idle");
        return root;
    }

    [Template("LavaBullet")]
    internal static GameObject LavaDrop()
    {
        var root = PartKit.Part(out var body);
        body.Picture("lava_drop");
        root.Add<LavaBulletHandler>();
        return root;
    }

    [Template("KeyBubble")]
    internal static GameObject Key()
    {
        var root = PartKit.Part(out var body, 0.98f);
        body.Picture("clear_bubble", name: "bubble");
        body.Picture("key_gold", scale: 0.82f, name: "key");
        body.Picture("clear_bubble_shine", name: "shine");
        // "fly" switches off bubble and shine and holds the key at 1, larger than the 0.82 it was
        // built with. "idle" has no keys that switch them on again.
        root.Add<Animator>()
            .State("idle", Clip.Loop(2.4f).Part("key").Angle((0, -8), (1.2f, 8), (2.4f, -8)))
            .State("fly", Clip.Loop(0.6f)
                .Part("bubble").Active((0, false)).Part("shine").Active((0, false))
                .Part("key").Scale((0, 1)).Angle((0, -14), (0.3f, 14), (0.6f, -14)));
        return root;
    }

    [Template("Capsule")]
    internal static GameObject Capsule()
    {
        var root = PartKit.Part(out var body, 0.55f * PartKit.Centre);
        body.Picture("bbl_sparkball", 0, 0.05f, 1.1f, "spark");
        body.Picture("capsule_bottom");
        body.Picture("capsule_top");
        // The spark pulses twice in a loop, 1.3 s each time, while the body rests for 2 s and then
        // shakes. A new loop length has to suit both.
        root.Add<Animator>().State("idle", Clip.Loop(2.6f)
            .Part("body").Angle((0, 0), (2, 0), (2.1f, -6), (2.3f, 6), (2.45f, -3), (2.6f, 0))
            .Part("spark").Scale((0, 1), (0.65f, 1.25f), (1.3f, 1), (1.95f, 1.25f), (2.6f, 1)));
        return root;
    }

    [Template("RubberDuck")]
    internal static GameObject Duck()
    {
        var line = Coordinate.sizeY;
        var root = PartKit.Part(out var body, PartKit.Centre);
        var duck = root.Add<RubberDuckHandler>();
        body.Picture("duck_ring", 0, -0.24f, 0.9f, "ring");
        duck.duck = body.Group("duck").gameObject;
        duck.duck.transform.Picture("bbl_rubberduck_duck", scale: 0.5f);
        duck.bubbles = body.Group("bubbles").gameObject;
        // Foam for the six neighbours in a grid of offset rows: two a whole step to the sides, and
        // four half a step aside and one row up or down. They share one name, so the clips scale
        // their group "bubbles" and not each foam. That group must be set first, since the
        // pictures are hung on it.
        duck.foams = Array.ConvertAll<(float X, float Y), GameObject>(
            [(-1, 0), (1, 0), (-0.5f, line), (0.5f, line), (-0.5f, -line), (0.5f, -line)],
            place => duck.bubbles.transform.Picture("duck_foam", place.X, place.Y, 0.96f, "foam").gameObject);

        // The prefix tells whether the foam is out: states with off_ hold "bubbles" at 0, those
        // with on_ start with it at full size. "on" and "off" lead from one to the other and then
        // go over to the idle state of their side. The crash and drop states lead nowhere, as the
        // foam is gone when they end.
        root.Add<Animator>()
            .State("off_idle", Sway().Part("bubbles").Scale((0, 0)))
            .State("on_idle", Sway().Part("bubbles").Scale((0, 1), (1, 1.03f), (2, 1)))
            .State("on", new Clip(0.45f).Part("bubbles").Scale((0, 0), (0.4f, 1, Ease.OutBack))
                .Part("duck").Scale((0, 1), (0.1f, 0.85f), (0.25f, 1.2f), (0.45f, 1)))
            .State("off", new Clip(0.3f).Part("bubbles").Scale((0, 1), (0.25f, 0, Ease.InBack)).Part("duck")
                .Scale((0, 1), (0.12f, 0.9f), (0.3f, 1)))
            .State("on_crash", Crash().Part("bubbles").Scale((0, 1), (0.25f, 1.15f, Ease.OutQuad), (0.4f, 0)))
            .State("off_crash", Crash().Part("bubbles").Scale((0, 0)))
            .State("on_drop", new Clip(0.3f).Part("bubbles").Scale((0, 1), (0.25f, 0, Ease.InBack)))
            .State("off_drop", new Clip().Part("bubbles").Scale((0, 0)))
            .Then("on", "on_idle").Then("off", "off_idle");
        return root;

        // Makes a new clip at each call, since the two idle states add different keys for the
        // bubbles to it.
        static Clip Sway() => Clip.Loop(2).Part("duck").Angle((0, -5), (1, 5), (2, -5));

        // It jumps up and is gone.
        static Clip Crash() => new Clip(0.9f)
            .Part("ring").Scale((0, 0.9f), (0.2f, 1.2f), (0.35f, 0))
            .Part("duck").MoveY((0, 0), (0.35f, 0.9f, Ease.OutQuad), (0.9f, -2, Ease.InQuad))
            .Angle((0, 0), (0.9f, -220, Ease.Linear)).Scale((0, 1), (0.15f, 1.25f), (0.9f, 0.7f));
    }
}

/*
 * Builds in code the things that cover a bubble, and the clips that move them. A method marked
 * with Template takes a root and a body from PartKit.Part, hangs pictures, groups or lights on the
 * body, gives the root an Animator or a handler where one is needed, and returns the root. Clips
 * find their parts by name, so a part and its clip must use the same one. Keys give a time and the
 * value to reach by then; swaying loops end on the value they began with and so close without a
 * jump.
 */
namespace Orbolo;

/// <summary>What lies over a bubble and moves.</summary>
static class CoverTemplates
{
    static readonly Clip flap = Clip.Loop(1.8f)
        .Part("left").Angle((0, 0), (0.9f, -9), (1.8f, 0))
        .Part("right").Angle((0, 0), (0.9f, 9), (1.8f, 0));
    /// <summary>
    /// Left and right mirror each other: halfway through the beat, at 0.12 s, the left wing has
    /// swung from 14 to -26 and the right from -14 to 26. Both wing colours use this one clip.
    /// </summary>
    static readonly Clip fly = Clip.Loop(0.24f)
        .Part("left").Angle((0, 14), (0.12f, -26), (0.24f, 14)).ScaleX((0, 1.1f), (0.12f, 0.8f), (0.24f, 1.1f))
        .Part("right").Angle((0, -14), (0.12f, 26), (0.24f, -14)).ScaleX((0, 1.1f), (0.12f, 0.8f), (0.24f, 1.1f));

    [Template("WingBubble")]
    internal static GameObject Wings() => Wings("wing_white");

    [Template("ReadyBoosterWing")]
    internal static GameObject GoldenWings() => Wings("wing_gold");

    static GameObject Wings(string picture)
    {
        var root = PartKit.Part(out var body);
        body.Group("left", -0.26f, 0.02f).Picture(picture, scale: 0.72f).FlipX = true;
        body.Group("right", 0.26f, 0.02f).Picture(picture, scale: 0.72f);
        root.Add<Animator>().State("idle", flap).State("fly", fly).When("fly", true, "fly").When("fly", false, "idle", from: "fly");
        return root;
    }

    /// <summary>The doors between closed, 0, and open, 1. Open ones stand folded behind the frame.</summary>
    static Clip Doors(float from, float to, float seconds = 0, Ease ease = Ease.Linear)
    {
        var clip = new Clip(seconds);
        // From 0 to 1 the left door slides from 0 to -0.41 and shrinks to 0.16 of its width and
        // half its height. With no seconds given, both keys fall on time 0; that makes a still
        // pose because from and to are then equal, as in Doors(1, 1).
        foreach (var (door, side) in ((string, float)[])[("left", -1), ("right", 1)])
            clip.Part(door)
                .MoveX((0, side * 0.41f * from), (seconds, side * 0.41f * to, ease))
                .ScaleX((0, 1 - 0.84f * from), (seconds, 1 - 0.84f * to, ease))
                .ScaleY((0, 1 - 0.5f * from), (seconds, 1 - 0.5f * to, ease));
        return clip;
    }

    [Template("IronSlider")]
    internal static GameObject Shutter()
    {
        var root = PartKit.Part(out var body);
        body.Group("left").Picture("shutter_half");
        body.Group("right").Picture("shutter_half").FlipX = true;
        body.Picture("shutter_frame");
        root.Add<Animator>()
            .State("closeIdle", Doors(0, 0)).State("openIdle", Doors(1, 1))
            .State("open", Doors(0, 1, 0.33f, Ease.OutCubic)).State("close", Doors(1, 0, 0.33f, Ease.OutBounce));
        return root;
    }

    [Template("LockBubble")]
    internal static GameObject Lock()
    {
        var root = PartKit.Part(out var body);
        body.Group("shackle").Picture("lock_shackle", y: 0.2f);
        body.Picture("lock_body", y: -0.1f, name: "lock");
        // The shackle's picture sits 0.2 up inside its group, so the group's own height starts at
        // 0 and it turns about the group's origin. In "open" the shackle has sprung up and tilted
        // by 0.5 s; then the whole body, lock and shackle together, shrinks to nothing at 1.1 s.
        root.Add<Animator>()
            .State("idle", Clip.Loop(4).Part("body").Angle((0, 0), (3.4f, 0), (3.5f, -5), (3.7f, 5), (3.85f, -3), (4, 0)))
            .State("open", new Clip(1.2f)
                .Part("body").Scale((0, 1), (0.12f, 1.25f), (0.3f, 1.1f), (0.75f, 1.1f), (1.1f, 0, Ease.InBack))
                .MoveY((0.6f, 0), (1.1f, -0.5f, Ease.InQuad))
                .Part("shackle").MoveY((0.1f, 0), (0.3f, 0.14f, Ease.OutBack)).Angle((0.3f, 0), (0.5f, -28, Ease.OutBack)));
        return root;
    }

    [Template("MysteryHat")]
    internal static GameObject Hat()
    {
        var root = PartKit.Part(out var body, 0.55f * PartKit.Centre);
        body.Picture("hat", name: "hat");
        body.Picture("hat_star", 0.3f, 0.32f, name: "star1");
        body.Picture("hat_star", -0.34f, 0.2f, 0.7f, "star2");
        // The stars' flight in "shoot" starts from the places where they were built, so change
        // both together. Only "shake" goes back to "idle"; "shoot" ends with hat and stars faded
        // out. A star turns 72 degrees in a loop, a fifth of a turn, which closes unseen only if
        // the picture has five equal points.
        root.Add<Animator>()
            .State("idle", Clip.Loop(2)
                .Part("hat").ScaleY((0, 1), (1, 0.96f), (2, 1))
                .Part("star1").Scale((0, 0.6f), (0.8f, 1.1f), (2, 0.6f)).Angle((0, 0), (2, 72))
                .Part("star2").Scale((0, 0.9f), (1, 0.4f), (2, 0.9f)).Angle((0, 0), (2, -72)))
            .State("shake", new Clip(0.3f).Part("hat").Angle((0, 0), (0.06f, 12), (0.14f, -12), (0.22f, 7), (0.3f, 0))
                .Scale((0, 1), (0.1f, 1.15f), (0.3f, 1)))
            .State("shoot", new Clip(1)
                .Part("hat").ScaleY((0, 1), (0.2f, 0.7f), (0.32f, 1.25f), (0.5f, 0.95f), (0.7f, 1))
                .ScaleX((0, 1), (0.2f, 1.2f), (0.32f, 0.9f), (0.5f, 1.03f), (0.7f, 1)).Alpha((0.8f, 1), (1, 0))
                .Part("star1").Move((0.3f, new Vector2(0.3f, 0.32f)), (0.8f, new Vector2(0.7f, 1), Ease.OutCubic))
                .Alpha((0.6f, 1), (0.9f, 0))
                .Part("star2").Move((0.3f, new Vector2(-0.34f, 0.2f)), (0.8f, new Vector2(-0.7f, 0.9f), Ease.OutCubic))
                .Alpha((0.6f, 1), (0.9f, 0)))
            .Then("shake", "idle");
        return root;
    }

    /// <summary>Flies along with a bubble that jumps out of a hat.</summary>
    [Template("MysteryHatItem")]
    internal static GameObject HatItem()
    {
        var root = PartKit.Part(out var body);
        body.Light("fx_glow", Tint.Hex(0xFFE27A) with { A = 0.7f }, 0.8f);
        body.Effect().Stream(30).From(Emitter.Circle(0.3f)).Speed(0.2f, 0.8f).Life(0.3f, 0.5f)
            .Size(0.15f, 0.35f).Tumble(200).Shrink().Look(Sprites.Get("hat_star"));
        return root;
    }

    [Template("ColorSplashBubble")]
    internal static GameObject ColorSplash()
    {
        var root = PartKit.Part(out var body);
        // Clip scales replace the built one and do not multiply it: 0.74 to 0.82 swings around
        // this 0.78.
        var splash = body.Picture("splash", scale: 0.78f, name: "idle");
        var fairy = root.Add<ColorSplashHandler>();
        fairy.fairyIdle = splash.gameObject;
        fairy.anim = root.Add<Animator>().State("idle", Clip.Loop(2.4f)
            .Part("idle").Scale((0, 0.74f), (0.6f, 0.82f), (1.2f, 0.74f), (1.8f, 0.82f), (2.4f, 0.74f))
            .Angle((0, -6), (1.2f, 6), (2.4f, -6)));
        return root.WhenCovered();
    }

    [Template("Spark")]
    internal static GameObject Spark()
    {
        var root = PartKit.Part(out var body);
        var idle = body.Group("idle");
        // The ring hangs beside the group "idle", not in it, so switching that group off leaves
        // the ring as it is.
        var circle = body.Light("fx_ring_thin", Tint.Hex(0x9FE0FF), 0.49f, "circle");
        var spark = root.Add<SparkHandler>();
        spark.thunder = idle.Picture("bbl_sparkball", scale: 1.3f, name: "thunder");
        spark.outCircle = circle.gameObject;
        spark.fairyIdle = idle.gameObject;
        spark.anim = root.Add<Animator>().State("idle", Clip.Loop(1.2f)
            .Part("thunder").Scale((0, 1.2f), (0.6f, 1.45f), (1.2f, 1.2f))
            .Part("circle").Scale((0, 0.47f), (0.6f, 0.5f), (1.2f, 0.47f)));
        return root;
    }
}

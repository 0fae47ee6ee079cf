/*
 * Builds the helper bubbles as trees of named parts, with an Animator whose states play clips on
 * those parts. The simpler ones are pictures and clips alone; the others also get a handler, and
 * where it has fields for parts or the animator, they are filled before the root is returned. On
 * ties a signal to a state, and Then leads from a state that has ended to the next. Part and the
 * key methods change the clip they are called on, so a helper or a loop can go on adding to it.
 */
namespace Orbolo;

/// <summary>Bubbles that help when they are hit.</summary>
static class HelperTemplates
{
    /// <summary>Its heart flares up when it is hit, until it has shot.</summary>
    [Template("OrbBubble")]
    internal static GameObject Orb()
    {
        var root = PartKit.Part(out var body, 0.9f * PartKit.Centre);
        body.Picture("orb_shell");
        body.Picture("orb_core", name: "core");
        body.Picture("orb_ring", scale: 0.9f, name: "ring");
        // Both states loop, so "hit" goes on until "off" brings back "idle". Core and ring end
        // each loop a quarter turn further on, which closes unseen only if their pictures look the
        // same after 90 degrees.
        root.Add<Animator>()
            .State("idle", Clip.Loop(4).Part("core").Scale((0, 0.9f), (1, 1.1f), (2, 0.9f), (3, 1.1f), (4, 0.9f))
                .Angle((0, 0, Ease.Linear), (4, 90, Ease.Linear)).Part("ring").Angle((0, 0), (4, -90, Ease.Linear)))
            .State("hit", Clip.Loop(0.3f).Part("core").Scale((0, 1.35f), (0.15f, 1.7f), (0.3f, 1.35f)).Part("ring")
                .Angle((0, 0), (0.3f, -90, Ease.Linear)))
            .On("hit", "hit", blend: 0.1f).On("off", "idle", blend: 0.2f);
        root.Add<OrbHandler>();
        return root.WhenCovered();
    }

    [Template("FireballBubble")]
    internal static GameObject Fireballs() => Carrier<FireballSparkHandler>("fireball_shell", "fireball", 0.62f);

    [Template("SparkballBubble")]
    internal static GameObject Sparks() => Carrier<SparkballHandler>("sparkball_shell", "bbl_sparkball", 0.68f);

    /// <summary>Three of a thing go round in a shell, until they burst out of it.</summary>
    static GameObject Carrier<T>(string shell, string load, float size) where T : FairyHandler, new()
    {
        var root = PartKit.Part(out var body, 0.85f);
        body.Picture(shell, name: "shell");
        var ring = body.Group("ring");
        (float X, float Y)[] places = [(0, 0.19f), (-0.17f, -0.1f), (0.17f, -0.1f)];
        for (var i = 0; i < places.Length; i++)
            ring.Picture(load, places[i].X, places[i].Y, size, $"load{i}");
        var fairy = root.Add<T>();
        fairy.fairyIdle = body.gameObject;
        fairy.anim = root.Add<Animator>()
            .State("idle", Upright(Clip.Loop(3).Part("ring").Angle((0, 0, Ease.Linear), (3, 360, Ease.Linear)), 3))
            .State("move", Upright(Clip.Loop(0.6f).Part("ring").Angle((0, 0, Ease.Linear), (0.6f, 360, Ease.Linear))
                .Scale((0, 1.3f), (0.3f, 1.45f), (0.6f, 1.3f)).Part("shell").Scale((0, 0)), 0.6f))
            .On("idle", "idle").On("move", "move");
        return root.WhenCovered();

        // Turns each load against the ring, so that it goes round without tipping over. A quarter
        // into the loop the ring stands at 90 and the load at -90, which adds up to 0. This holds
        // only while both run linearly over the same time, so seconds must be the length of the
        // clip passed in.
        Clip Upright(Clip clip, float seconds)
        {
            for (var i = 0; i < places.Length; i++)
                clip.Part($"load{i}").Angle((0, 0, Ease.Linear), (seconds, -360, Ease.Linear));
            return clip;
        }
    }

    [Template("ColorSparkBallBubble")]
    internal static GameObject ColorSparkBall()
    {
        var root = PartKit.Part(out var body);
        var ring = body.Group("ring");
        var fairy = root.Add<ColorSparkBallHandler>();
        // One stands in the middle, two side by side, three in a triangle.
        fairy.innerSparkObjs = [Charge("spark1"), Charge("spark2"), Charge("spark3")];
        fairy.fairyIdle = body.gameObject;
        (float X, float Y)[][] places = [[(0, 0)], [(-0.19f, 0), (0.19f, 0)], [(0, 0.19f), (-0.18f, -0.13f), (0.18f, -0.13f)]];
        fairy.anim = root.Add<Animator>();
        // Each count from 1 to 3 gets its own pair of states, such as "idle_2" and "hit_2". For
        // count 2 and i 1 the part is "spark2" and its place is places[1][1], which is (0.19, 0).
        // Clips for a lower count have no keys for the sparks left over; the handler holds all
        // three objects in innerSparkObjs.
        for (var count = 1; count <= 3; count++)
        {
            // The single scale key holds the ring at full size, which matters after a "hit", since
            // that shrinks it to 0.
            var idle = Clip.Loop(1.4f).Part("ring").Angle((0, -7), (0.7f, 7), (1.4f, -7)).Scale((0, 1));
            var hit = new Clip(0.35f).Part("ring").Angle((0, 0), (0.35f, 200, Ease.InQuad))
                .Scale((0, 1), (0.12f, 1.3f), (0.35f, 0, Ease.InQuad));
            for (var i = 0; i < count; i++)
            {
                var (x, y) = places[count - 1][i];
                // A lone spark is larger: it pulses between about 1.27 and 1.43, while sparks in
                // company go from 0.94 to 1.06.
                var size = count == 1 ? 1.35f : 1;
                idle.Part($"spark{i + 1}").Move((0, new Vector2(x, y)))
                    .Scale((0, size * 0.94f), (0.7f, size * 1.06f), (1.4f, size * 0.94f));
            }
            fairy.anim.State($"idle_{count}", idle).TriggerState($"hit_{count}", hit);
        }
        return root.WhenCovered();

        GameObject Charge(string name) => ring.Picture("bbl_sparkball", name: name).gameObject;
    }

    [Template("BonusMoveBubble")]
    internal static GameObject BonusMove()
    {
        var root = PartKit.Part(out var body, 0.8f * PartKit.Centre);
        var bonus = root.Add<BonusMoveBubbleHandler>();
        bonus.sprite = body.Picture("bonusmove", name: "ball");
        bonus.addMoveText = body.Text("number", 27, Tint.Hex(0x14602F));
        // In "count" the number is at size 0 at 0.1 s and back at 0.3 s, so a text changed at the
        // low point is not seen to change. Only "count" returns to "idle" by itself. "hit" ends
        // with ball and number both at 0, "off" with just the number gone and the ball's picture
        // swapped.
        bonus.anim = root.Add<Animator>()
            .State("idle", Clip.Loop(2.4f).Part("number").Scale((0, 1), (1.2f, 1.1f), (2.4f, 1)))
            .State("count", new Clip(0.3f).Part("number").Scale((0, 1), (0.1f, 0), (0.3f, 1, Ease.OutBack)).Part("ball")
                .Scale((0, 1), (0.1f, 1.1f), (0.3f, 1)))
            .State("hit", new Clip(0.5f).Part("ball").Scale((0, 1), (0.12f, 1.2f), (0.3f, 0, Ease.InBack))
                .Part("number").Scale((0, 1), (0.15f, 1.6f), (0.35f, 1.3f), (0.5f, 0)).MoveY((0.1f, 0), (0.5f, 0.4f)))
            .State("off", new Clip(0.4f).Part("ball").Sprite((0.12f, "bonusmove_off")).Part("number")
                .Scale((0, 1), (0.15f, 0)).Part("body").Angle((0, 0), (0.1f, -8), (0.2f, 8), (0.3f, 0)))
            .On("idle", "idle").On("count", "count").On("hit", "hit").On("off", "off").Then("count", "idle");
        return root.WhenCovered();
    }

    [Template("ColorPinWheel")]
    internal static GameObject PinWheel()
    {
        var root = PartKit.Part(out var body, 0.85f);
        body.Picture("pinwheel", scale: 0.93f, name: "wheel");
        body.Picture("pinwheel_hub");
        // The hub is a part of its own, so it stands still while the wheel turns. "hit" makes two
        // and a half turns and starts from 0.93, the wheel's built scale, so that the size does
        // not jump.
        root.Add<Animator>()
            .State("idle", Clip.Loop(6).Part("wheel").Angle((0, 0, Ease.Linear), (6, -360, Ease.Linear)))
            .State("hit", new Clip(0.5f).Part("wheel").Angle((0, 0), (0.5f, -900, Ease.InQuad)).Scale((0, 0.93f), (0.3f, 1.2f), (0.5f, 1)));
        return root.WhenCovered();
    }

    /// <summary>Upright here; the bubble turns it to where it will strike.</summary>
    [Template("ArrowBubble")]
    internal static GameObject Arrow()
    {
        var root = PartKit.Part(out var body);
        body.Picture("arrow_dial", name: "dial");
        root.Add<Animator>().State("idle", Clip.Loop(2).Part("dial").ScaleY((0, 1), (0.25f, 1.1f), (0.5f, 1), (2, 1)));
        return root.WhenCovered();
    }

    [Template("WaterBalloon")]
    internal static GameObject WaterBalloon()
    {
        var root = PartKit.Part(out var body, 0.5f * PartKit.Centre);
        body.Picture("water_balloon", name: "balloon");
        body.Picture("water_balloon_tie", y: 0.42f, name: "tie");
        // Width and height work against each other: at 0.4 s the balloon is at its widest, 1.03,
        // and its lowest, 0.95. The tie sinks from 0.43 to 0.4 at the same moments, so change the
        // times of all three together or it parts from the balloon.
        root.Add<Animator>().State("idle", Clip.Loop(1.6f)
            .Part("balloon").ScaleX((0, 0.97f), (0.4f, 1.03f), (0.8f, 0.97f), (1.2f, 1.03f), (1.6f, 0.97f))
            .ScaleY((0, 1.02f), (0.4f, 0.95f), (0.8f, 1.02f), (1.2f, 0.95f), (1.6f, 1.02f))
            .Part("tie").MoveY((0, 0.43f), (0.4f, 0.4f), (0.8f, 0.43f), (1.2f, 0.4f), (1.6f, 0.43f)));
        return root.WhenCovered();
    }

    /// <summary>A state for each number of hits to take: the fewer, the brighter.</summary>
    [Template("Bulb")]
    internal static GameObject Bulb()
    {
        var root = PartKit.Part(out var body, 0.85f);
        body.Light("fx_glow", Tint.Hex(0xFFD84A) with { A = 0 }, 0.7f, "glow");
        body.Picture("bulb_3", name: "bulb");
        root.Add<Animator>()
            .State("01", Glow("bulb_1", 0.75f)).State("02", Glow("bulb_2", 0.4f)).State("03", Glow("bulb_3", 0.12f));
        return root.WhenCovered();

        // The light dips twice in a loop. Given 0.75, it sinks slowly to 0.45 at 0.7 s, drops
        // briefly to 0.225 at 0.86 s and is steady from 0.92 s on. The glow is built with alpha 0,
        // so these keys are what makes it show.
        static Clip Glow(string picture, float light) => Clip.Loop(2).Part("bulb").Sprite((0, picture))
            .Part("glow").Alpha((0, light), (0.7f, light * 0.6f), (0.8f, light), (0.86f, light * 0.3f), (0.92f, light), (2, light));
    }

    [Template("LuckyPouchBubble")]
    internal static GameObject LuckyPouch()
    {
        var root = PartKit.Part(out var body);
        body.Picture("pouch_bullet", 0.02f, 0.1f, name: "coin");
        body.Picture("pouch", name: "pouch");
        var fairy = root.Add<LuckyPouchBulletHandler>();
        fairy.fairyIdle = body.gameObject;
        // Each state sets the pouch's picture at time 0, so it does not depend on the state
        // before. The coin's rise starts at 0.1, the height it was built at, and goes further in
        // "1_hit", where the pouch opens at 0.15 s.
        fairy.anim = root.Add<Animator>()
            .State("2_idle",
                Clip.Loop(2.4f).Part("pouch").Sprite((0, "pouch")).ScaleX((0, 1), (1.2f, 1.03f), (2.4f, 1))
                    .ScaleY((0, 1), (1.2f, 0.97f), (2.4f, 1)))
            .State("2_hit", Jolt().Sprite((0, "pouch")).Part("coin").MoveY((0.1f, 0.1f), (0.35f, 0.4f, Ease.OutBack)))
            .State("1_hit", Jolt().Sprite((0, "pouch"), (0.15f, "pouch_open")).Part("coin")
                .MoveY((0.1f, 0.1f), (0.35f, 0.46f, Ease.OutBack)))
            .State("1_idle", Clip.Loop(0.9f).Part("pouch").Sprite((0, "pouch_open"))
                .Angle((0, 0), (0.1f, -5), (0.25f, 5), (0.4f, -3), (0.5f, 0), (0.9f, 0)))
            .State("ready", new Clip(0.5f).Part("pouch").Sprite((0, "pouch_open"))
                .ScaleY((0, 1), (0.15f, 0.75f), (0.3f, 1.3f), (0.5f, 1)).ScaleX((0, 1), (0.15f, 1.2f), (0.3f, 0.85f), (0.5f, 1)))
            .Then("1_hit", "1_idle");
        return root.WhenCovered();

        // Makes a new clip for each hit, as the callers add different keys to it. It must end on
        // the part "pouch", because they go on with Sprite, which applies to the part named last.
        static Clip Jolt() => new Clip(0.35f).Part("pouch").Scale((0, 1), (0.1f, 1.2f), (0.35f, 1))
            .Angle((0, 0), (0.08f, -12), (0.2f, 10), (0.35f, 0));
    }

    [Template("RandomAssists")]
    internal static GameObject RandomAssist()
    {
        var root = PartKit.Part(out var body, 0.55f * PartKit.Centre);
        body.Picture("random_assist");
        return root;
    }
}

/*
 * Builds the butterfly for the board and for its flight to the goal, as well as a plain goal icon
 * and a ball. Beat writes one wing beat into a clip, and the static clips combine it with moves of
 * the parts "butterfly", "bubble" and "body". Clips find parts by name, so both butterflies must
 * call their wings "wing_right" and "wing_left". Both also use ButterflyHandler, but the board
 * fills its sprite fields and the icon its image fields.
 */
namespace Orbolo;

/// <summary>Butterflies in their clear bubbles, and on their way to the goal.</summary>
static class ButterflyTemplates
{
    /// <summary>
    /// Widths of a wing as a share of its full width, used as keys for ScaleX.
    /// </summary>
    const float Open = 1, Closed = 0.35f;

    /// <summary>Both pairs of wings beat together.</summary>
    static Clip Beat(Clip clip, float from, float seconds, float closed = Closed)
    {
        // Adds the keys to the clip it was given and returns that clip. From 0.3 over 0.5 seconds,
        // the wings are open at 0.3, closed at 0.55 and open again at 0.8.
        foreach (var side in (string[])["wing_right", "wing_left"])
            clip.Part(side).ScaleX((from, Open), (from + seconds / 2, closed), (from + seconds, Open));
        return clip;
    }

    /// <summary>
    /// One gentle beat, then the wings rest until the loop ends at 2.4 seconds.
    /// </summary>
    static readonly Clip idle = Beat(Clip.Loop(2.4f), 0.3f, 0.5f, closed: 0.6f).Part("butterfly").Angle((0, -4), (1.2f, 4), (2.4f, -4));
    /// <summary>
    /// The beat fills the whole loop, so the wings never rest. The single key for the angle levels
    /// the tilt that "idle" may have left.
    /// </summary>
    static readonly Clip fly = Beat(Clip.Loop(0.22f), 0, 0.22f).Part("butterfly").Scale((0, 1.15f)).Angle((0, 0))
        .Part("bubble").Alpha((0, 0.5f));
    static readonly Clip arrive = Beat(new Clip(0.4f), 0, 0.2f).Part("butterfly").Scale((0, 1.3f), (0.25f, 0.92f), (0.4f, 1))
        .Part("bubble").Scale((0, 0.6f), (0.25f, 1.1f), (0.4f, 1)).Alpha((0, 0.4f), (0.2f, 1));
    /// <summary>
    /// Only the body is switched off. The root with the Animator stays active, so "appear" can play
    /// later and switch the body on again with its first key.
    /// </summary>
    static readonly Clip off = new Clip().Part("body").Active((0, false));
    static readonly Clip appear = Beat(new Clip(0.4f), 0.1f, 0.2f).Part("body").Active((0, true))
        .Scale((0, 0.3f), (0.25f, 1.12f), (0.4f, 1));

    [Template("ButterFly")]
    internal static GameObject OnBoard()
    {
        var root = PartKit.Part(out var body);
        var bubble = body.Picture("clear_bubble", name: "bubble");
        var butterfly = body.Group("butterfly");
        butterfly.LocalScale = new(1.04f);
        var view = root.Add<ButterflyHandler>();
        var left = butterfly.Picture("bb_butterfly_yellow", name: "wing_left");
        left.FlipX = true;
        // The right wing comes first in the list, as it does in wingImg of the icon.
        view.wingSprite = [butterfly.Picture("bb_butterfly_yellow", name: "wing_right"), left];
        view.bodySprite = butterfly.Picture("bb_butterfly_body_yellow", name: "trunk");
        view.blindSprite = body.Group("symbol", 0.27f, -0.27f).Add<SpriteView>().Hidden();
        var shine = body.Picture("clear_bubble_shine");
        // "arrive" and "appear" go on to "idle" by themselves; "fly" and "off" have no follower
        // and last until another state is chosen.
        view.anim = root.Add<Animator>().State("idle", idle).State("fly", fly).State("arrive", arrive).State("off", off)
            .State("appear", appear)
            .Then("arrive", "idle").Then("appear", "idle");
        return root.WhenCovered([shine], [bubble, .. view.wingSprite, view.bodySprite, view.blindSprite]);
    }

    [Template("ButterflyMissionIcon")]
    internal static GameObject OnItsWay()
    {
        var root = GameObject.Rect("icon");
        var icon = root.Add<ButterflyMissionIconHandler>();
        var butterfly = GameObject.Rect("butterfly", root.transform);
        icon.butterfly = butterfly.Add<ButterflyHandler>();
        icon.butterfly.wingImg = [Wing("wing_right", mirrored: false), Wing("wing_left", mirrored: true)];
        icon.butterfly.bodyImg = Image("trunk", "bb_butterfly_body_yellow", new(24, 64));
        icon.butterfly.blindImg = Image("symbol", "bb_butterfly_body_yellow", new(32, 32));
        icon.butterfly.anim = butterfly.Add<Animator>().State("idle", Beat(Clip.Loop(1), 0, 0.5f))
            .TriggerState("fly", Beat(Clip.Loop(0.2f), 0, 0.2f));
        return root;

        Image Image(string name, string picture, Vector2 size)
        {
            var image = GameObject.Rect(name, butterfly.transform).Add<Image>();
            image.Sprite = Sprites.Get(picture);
            image.Rect.SizeDelta = size;
            image.IsRaycastTarget = false;
            return image;
        }

        // Each wing is a holder with the picture inside, and the holder bears the name that the
        // clips look for.
        Image Wing(string name, bool mirrored)
        {
            // The animator squeezes the holder, which leaves the mirrored side mirrored.
            var holder = GameObject.Rect(name, butterfly.transform);
            var image = Image("picture", "bb_butterfly_yellow", new(32, 64));
            // Image puts what it makes under the butterfly, so the picture has to be moved into
            // its holder.
            image.Rect.SetParent(holder.transform, keepWorld: false);
            // The pivot on the left edge is the hinge: a scale of -1 then throws the wing over to
            // the other side instead of mirroring it in place.
            image.Rect.Pivot = new(0, 0.5f);
            image.transform.LocalScale = new(mirrored ? -1 : 1, 1, 1);
            return image;
        }
    }

    [Template("MissionIcon")]
    internal static GameObject PlainIcon()
    {
        var root = GameObject.Rect("icon");
        var icon = root.Add<MissionIconHandler>();
        icon.img = root.Add<Image>();
        icon.img.Sprite = Sprites.Get("icon_bubblecount");
        // Takes the size from the sprite, so the sprite must be set first.
        icon.img.SetNativeSize();
        icon.img.IsRaycastTarget = false;
        return root;
    }

    [Template("ButterFlyBall")]
    internal static GameObject Ball()
    {
        var root = PartKit.Part(out var body);
        root.Add<ButterFlyBallHandler>();
        body.Light("fx_glow", Tint.Hex(0xFFE9A0), 0.5f);
        body.Picture("bbl_sparkball");
        // At 40 a second and 0.2 to 0.4 seconds of life, about 12 sparks are alive at once.
        body.Effect().Stream(40).Speed(0, 0.4f).Life(0.2f, 0.4f).Size(0.1f, 0.25f).Shrink()
            .Look(Sprites.Get("fx_sparkle")).Colors(Tint.Hex(0xFFF3B0)).Shining(0.6f);
        return root;
    }
}

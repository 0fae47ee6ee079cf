/*
 * Builds the bare object of a bubble and gives the BubbleHandler on its root the references to its
 * children. The faces and both particle bursts start inactive, while the shadow and the empty
 * centre group are active. Whoever turns the object into a certain bubble has to set the pictures
 * and switch on the parts it needs.
 */
namespace Orbolo;

/// <summary>The template that all bubbles of the board are made from.</summary>
static class RizuziTemplate
{
    /// <summary>A bubble without a type. The painters show what they need of it.</summary>
    [Template("Rizuzi")]
    internal static GameObject Build()
    {
        var root = new GameObject("Rizuzi");
        var bubble = root.Add<BubbleHandler>();
        var shadow = root.transform.Picture("bubble_shadow", name: "shadow");
        shadow.Order = PartKit.ShadowOrder;
        bubble.shadow = shadow.gameObject;
        bubble.bubbleIn = Face("bubbleIn");
        bubble.sprite = Face("sprite");
        bubble.sprite2 = Face("sprite2");
        bubble.centerTf = root.transform.Group("center");

        // Hidden returns the same Particles, so the settings can follow it in one chain.
        bubble.smokeParticle = root.transform.Effect("smoke").Hidden().Burst(8)
            .From(Emitter.Circle(0.2f)).Speed(0.4f, 1.2f).Slow(2).Life(0.3f, 0.6f).Size(0.4f, 0.7f).Tumble(60)
            .Grow(0.5f).Fade(fadesAt: 0.2f).Look(Sprites.Get("fx_puff")).Colors(Tint.White with { A = 0.6f });
        bubble.cloudDeathParticle = root.transform.Effect("cloudDeath").Hidden().Burst(12)
            .From(Emitter.Circle(0.35f)).Speed(0.8f, 2.2f).Slow(3).Life(0.35f, 0.6f).Size(0.35f, 0.7f).Tumble(60)
            .SizeBy((0, 0.6f), (0.4f, 1), (1, 0.7f)).Fade(fadesAt: 0.3f).Look(Sprites.Get("fx_puff"))
            .Colors(Tint.Hex(0xEAF0FC), Tint.Hex(0xC3D0EE));
        return root;

        // No picture is set here.
        SpriteView Face(string name) => root.transform.Group(name).Add<SpriteView>().Hidden();
    }
}

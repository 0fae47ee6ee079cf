/*
 * Lights up a point on the board until it is told to leave. Show places the glow and pops in its
 * three parts, and Hide shrinks the root and then hands the object to the pool. Both first kill
 * the root's tweens, so a glow that is shown again while shrinking stays in use.
 */
namespace Orbolo.Merge;

/// <summary>The light under a dragged object's match.</summary>
public class MergeDropGlow : Component
{
    public const string DropGlowPoolName = "M_BoardGlow";

    const string DropGlowLightPath = "root_glow/glow", DropGlowRingPath = "root_ring", DropGlowHaloPath = "root_glow/pivot";

    [Bound] internal Transform light = null!, ring = null!, halo = null!;

    /// <summary>Kept, as a drag passes many cells.</summary>
    [NotCopied] Action? leave;

    public void Show(Vector3 point, float scale)
    {
        Tweens.Kill(transform);
        transform.SetAsLastSibling();
        transform.Position = point;
        // Hide shrinks the root towards 0, so its scale has to be set again on each use.
        transform.LocalScale = new(scale);
        light.PopIn(.3f);
        ring.PopIn(.3f);
        // The halo waits .35 seconds, until the .3 second pops of the light and the ring are over.
        halo.PopIn(1).Ease(Ease.OutQuad).Delay(.35f);
    }

    /// <summary>Shrinks, and goes back to its pool.</summary>
    public void Hide()
    {
        Tweens.Kill(transform);
        // The parts are stopped too, or the delayed halo could still pop in while the root
        // shrinks.
        Tweens.Kill(light);
        Tweens.Kill(ring);
        Tweens.Kill(halo);
        Tween.Scale(this, 0, .15f).Ease(Ease.InBack).OnComplete(leave ??= Leave);
    }

    void Leave() => PoolWrapper.Abandon(gameObject);

    [Template(DropGlowPoolName)]
    static GameObject Build()
    {
        var root = GameObject.Rect(DropGlowPoolName).rect;
        var lights = root.Rect("root_glow");
        lights.Halo(190, KeyColour.Honey.Light with { A = .55f }).Named("glow");
        lights.Rect("pivot").Rays(190, Pal.White with { A = .45f });
        // The name has to equal the path constant, since FindChild looks the ring up by it below.
        root.Picture("merge_glow_ring").Named(DropGlowRingPath).Add<ShineRotate>().zSpeed = -60;
        var glow = root.Add<MergeDropGlow>();
        glow.light = root.FindChild(DropGlowLightPath)!;
        glow.ring = root.FindChild(DropGlowRingPath)!;
        glow.halo = root.FindChild(DropGlowHaloPath)!;
        return root.gameObject;
    }
}

/*
 * Builds the floating score, sign and move texts, and the rings that mark where a shot will land
 * or strike. The float-up templates hand their single text or picture to a handler on the root.
 * Aim marks start from PartKit.Part: Ring makes the still ones and binds the picture to the
 * component, while Target makes the beating ring that Bomb and Shock add particles to.
 */
namespace Orbolo;

/// <summary>Numbers and signs that float up, and the marks of the aim.</summary>
static class SignTemplates
{
    static readonly Tint Ink = Tint.Hex(0x0F3F49);

    [Template("BubbleScore")]
    internal static GameObject Score()
    {
        var root = new GameObject("score");
        root.Add<BubbleScoreHandler>().text = root.transform.Text("text", 32, Ink);
        return root;
    }

    [Template("PlusMinus")]
    internal static GameObject PlusMinus()
    {
        var root = new GameObject("sign");
        root.Add<PlusMinusHandler>().sprite = root.transform.Picture("bbl_plus_2");
        return root;
    }

    [Template("RemainPlusMinus")]
    internal static GameObject Moves()
    {
        var root = new GameObject("moves");
        root.Add<RemainPlusMinusHandler>().text = root.transform.Text("text", 44, Ink);
        return root;
    }

    [Template("GuideAreaNormal")]
    internal static GameObject OnBubble() => Ring<GuideAreaNormal>("match_ring", (area, ring) => area.guideSpriteRenderer = ring);

    [Template("GuideAreaEmpty")]
    internal static GameObject OnEmptyCell() => Ring<GuideAreaEmpty>("landing_ring", (area, ring) => area.emptyGuideSpriteRenderer = ring);

    /// <summary>
    /// The components keep the ring in differently named fields, so the caller passes the
    /// assignment as bind. It runs once, right after the component has been added.
    /// </summary>
    static GameObject Ring<T>(string picture, Action<T, SpriteView> bind) where T : GuideArea, new()
    {
        var root = PartKit.Part(out var body);
        bind(root.Add<T>(), body.Picture(picture, scale: 0.97f));
        return root;
    }

    [Template("GuideAreaSuperbeam")]
    internal static GameObject InSuperBeam()
    {
        var root = PartKit.Part(out var body);
        // The plain GuideArea gets no reference to its ring, unlike the areas made by Ring.
        root.Add<GuideArea>();
        body.Light("landing_ring", Tint.Hex(0xFF6A3C), 0.97f);
        return root;
    }

    [Template("GuideAreaBomb")]
    internal static GameObject Bomb()
    {
        var root = Target(Tint.Hex(0xFF8A2E), out var body);
        var area = root.Add<GuideAreaBomb>();
        // A ring lives 0.8 s and the next starts after 0.9 s, so two never overlap. SizeBy lets it
        // grow from a quarter of its size, 4.6 * 0.25 = 1.15, to the full 4.6.
        area.bombParticleMain = body.Effect("waves").Every(0.9f).Burst(1).Local().Speed(0)
            .Life(0.8f).Size(4.6f).SizeBy((0, 0.25f), (1, 1)).Fade(fullAt: 0.2f, fadesAt: 0.4f)
            .Look(Sprites.Get("fx_ring_thin")).Colors(Tint.Hex(0xFF8A2E) with { A = 0.7f });
        area.bombParticleSub = body.Effect("sparks").Stream(14).Local().From(Emitter.Rim(0.45f)).Speed(0.2f, 0.8f).Life(0.25f, 0.5f)
            .Size(0.12f, 0.28f).Shrink()
            .Look(Sprites.Get("fx_sparkle")).Colors(Tint.Hex(0xFFF3B0), Tint.Hex(0xFF8A2E)).Shining(0.5f);
        return root;
    }

    [Template("GuideAreaShock")]
    internal static GameObject Lightning() => Shock(Tint.Hex(0xFFC61A));

    [Template("GuideAreaShockMini")]
    internal static GameObject MiniLightning() => Shock(Tint.Hex(0x2CC4E8));

    static GameObject Shock(Tint color)
    {
        var root = Target(color, out var body);
        root.Add<GuideAreaShock>();
        // The flashes stay on the rim, as their speed is 0, and live at most 0.18 s, which makes
        // them flicker.
        body.Effect("flashes").Stream(8).Local().From(Emitter.Rim(0.42f)).Speed(0).Life(0.08f, 0.18f).Size(0.4f, 0.6f).Angle(0, 360)
            .Look(Sprites.Get("fx_lightning_1"), Sprites.Get("fx_lightning_3")).Colors(Tint.White, color).Shining(0.6f);
        return root;
    }

    /// <summary>A ring that beats.</summary>
    static GameObject Target(Tint color, out Transform body)
    {
        var root = PartKit.Part(out body);
        // The clip below finds this object by the name "ring"; change both together.
        body.Light("landing_ring", color, name: "ring");
        // Starts and ends at 0.92, so the loop closes without a jump; the peak of 1.04 lies half
        // way, at 0.35 s.
        root.Add<Animator>().State("idle", Clip.Loop(0.7f).Part("ring").Scale((0, 0.92f), (0.35f, 1.04f), (0.7f, 0.92f)));
        return root;
    }
}

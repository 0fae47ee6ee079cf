/*
 * Builds two templates from the same pictures: the recycler for the board, wired into
 * BubbleRecyclerView, and a still portrait in canvas units. Build gathers the machine's parts
 * under one art group and starts slots, lights, glows and bursts hidden or inactive, so the view's
 * holder decides when each appears. The birth clip drives BubbleRecyclerBirthEvents by calling its
 * methods by name. Both templates read the same slot places, so a change there moves the slots in
 * both.
 */
using static Orbolo.BurstKit;

namespace Orbolo;

/// <summary>The bubble recycler: a saucer with three slots above a beam of light. One unit is a cell.</summary>
static class RecyclerMachine
{
    static readonly Tint Cyan = Tint.Hex(0x7CF0E0), Gold = Tint.Hex(0xFFD75A);

    /// <summary>
    /// Left to right, in cells from the middle of the hull. The index carries over to the slot and
    /// light renderers.
    /// </summary>
    static readonly Vector2[] slots = [new(-0.56f, -0.12f), new(0, -0.2f), new(0.56f, -0.12f)];

    /// <summary>The beam comes out below the hull.</summary>
    const float BeamTop = -0.42f;

    /// <summary>
    /// The rays are largest at 0.5 s, just when OnBirth is called, and gone at 0.9 s with OnEnd.
    /// Methods are found by name, so their component must be on the animated object.
    /// </summary>
    static readonly Clip birth = new Clip(0.9f)
        .Part("rays").Scale((0, 0), (0.5f, 0.9f, Ease.OutQuad), (0.9f, 0)).Angle((0, 0), (0.9f, 120))
        .Part("").Call(0.05f, nameof(BubbleRecyclerBirthEvents.OnPowerOn)).Call(0.25f, nameof(BubbleRecyclerBirthEvents.OnBeamStart), 0.25f)
        .Call(0.5f, nameof(BubbleRecyclerBirthEvents.OnBirth)).Call(0.9f, nameof(BubbleRecyclerBirthEvents.OnEnd));

    /// <summary>
    /// The material is given as a function, so the shader is looked up only when that function
    /// runs.
    /// </summary>
    [Startup(StartupPhase.SubsystemRegistration)]
    internal static void DefineMaterial() => Materials.Define("BubbleRecyclerBeamReveal", static () => new("BubbleRecyclerBeamReveal", Shader.Get("reveal")));

    [Template("BubbleRecycler")]
    static GameObject Build()
    {
        var root = new GameObject("BubbleRecycler");
        var machine = root.Add<BubbleRecyclerView>();
        machine.body = root.transform.Group("body");
        var art = machine.art = machine.body.Group("art");
        machine.beamRoot = art.Group("beam", 0, BeamTop);
        // Scaling starts at the beam's top, so the beam stretches away from the hull. The picture
        // ends up at -0.42 - 0.815 × 0.9 = -1.15 in the art group.
        machine.beamRoot.LocalScale = new(0.85f, 0.9f, 1);
        machine.beamRenderer = machine.beamRoot.Picture("recycler_beam", y: -0.815f);
        machine.miniLightningSpotRenderer = art.Picture("fx_ring_thin", 0, -1.25f, 0.5f, "spot").Hidden();
        machine.fxStoredGlow = Glow(art, "storedGlow", 1.1f);
        machine.miniLightningRenderer = art.Picture("recycler_lightning", 0, -1.25f).Hidden();
        machine.fxNeonLevel3Loop = Glow(art, "neonLoop", 2.4f, y: 0);
        machine.hullRenderer = art.Picture("recycler_hull");
        machine.slotRenderers = [.. slots.Select(place => art.Picture("recycler_slot", place.X, place.Y).Hidden())];
        machine.slotLightRenderers = [.. slots.Select(place => Light(art, place))];

        machine.fxInsert = Burst(art, "insert", -1.25f, static of => of.Wave(Cyan, 1.3f));
        machine.fxSlotFill = Burst(art, "slotFill", 0, static of => of.Glints(8, (Tint.White, Gold), 0.7f));
        machine.fxBeamOn = Burst(art, "beamOn", BeamTop, static of => of.Flare(Cyan, 1.2f));
        machine.fxStoredGlowFlash = Burst(art, "storedFlash", -1.25f, static of => of.Wave(Gold, 1.8f, 0.4f));
        // Index 0 holds level 1. The levels bring 5, 10 and 15 glints, with 1.1, 1.4 and 1.7 as
        // the last argument.
        machine.fxNeonLevels = [.. Enumerable.Range(1, 3).Select(level => Burst(art, $"neon{level}", 0, of => of.Glints(5 * level, (Tint.White, Cyan), 0.8f + 0.3f * level)))];
        machine.birthAnimator = Birth(art);
        return root;
    }

    static SpriteView Light(Transform art, Vector2 place) => art.Picture("fx_glow", place.X, place.Y, 0.5f, "slotLight").Hidden();

    static GameObject Glow(Transform art, string name, float size, float y = -1.25f)
    {
        var glow = art.Group(name, 0, y);
        glow.Light("fx_halo", Cyan with { A = 0.6f }, size * 0.5f, "halo");
        // The pulse begins and ends at 0.35, so the loop has no jump.
        glow.Add<Animator>().State("idle", Clip.Loop(1.4f).Part("halo").Alpha((0, 0.35f), (0.7f, 0.75f), (1.4f, 0.35f)));
        glow.gameObject.SetActive(false);
        return glow.gameObject;
    }

    /// <summary>
    /// The function adds its particles to the new group, which is then switched off, so the burst
    /// waits until the group is activated.
    /// </summary>
    static GameObject Burst(Transform art, string name, float y, Func<Transform, Particles> layer)
    {
        var burst = art.Group(name, 0, y);
        layer(burst);
        burst.gameObject.SetActive(false);
        return burst.gameObject;
    }

    static Animator Birth(Transform art)
    {
        var place = art.Group("FX_MiniLightningBirth", 0, -1.25f);
        // Size 0 matches the clip's first scale, so no rays show before it plays.
        place.Light("fx_rays", Gold with { A = 0.8f }, 0, "rays");
        // Sits on the animator's own object, where the clip's calls need it.
        place.Add<BubbleRecyclerBirthEvents>();
        return place.Add<Animator>().State("Birth", birth).Hidden();
    }

    /// <summary>The machine as it is shown to players who don't know it yet.</summary>
    [Template(BubbleConstants.BubbleRecycler.UpdateGuidePictureName)]
    static GameObject Portrait()
    {
        var portrait = GameObject.Rect("Portrait");
        portrait.rect.Picture("recycler_beam").Pivot(.5f, .5f).At(0, -60).Scaled(1.3f);
        portrait.rect.Picture("recycler_lightning").Pivot(.5f, .5f).At(0, -70).Scaled(1.6f);
        portrait.rect.Picture("recycler_hull").Pivot(.5f, .5f).At(0, 50).Scaled(1.8f);
        // Turns cells into canvas units at 64 each, enlarged 1.8 times like the hull and measured
        // from its height of 50. The first slot lands at x -0.56 × 64 × 1.8 = -64.5 and y 50 -
        // 13.8 = 36.2.
        foreach (var slot in slots)
            portrait.rect.Picture("recycler_slot").Pivot(.5f, .5f).At(slot.X * 64 * 1.8f, 50 + slot.Y * 64 * 1.8f).Scaled(1.8f);
        return portrait;
    }
}

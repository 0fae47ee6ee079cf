/*
 * Builds two templates in code: the working machine for the play scene and a flat portrait of it
 * for the update popup. Build creates the pictures, masks and effects under one art group and
 * stores them in the fields of BubbleRecyclerView, which later shows and moves them. Nearly all
 * parts start hidden, since the view decides when each appears. The arrays for slots, lights and
 * occluders come from the same windows array, so one index means the same slot in each of them.
 */
namespace Orbolo;

/// <summary>The machine as it is drawn: the beam behind the hull, the slots in its windows, the lightning in the beam.</summary>
[NonTryCatchable]
static class BubbleRecyclerTemplate
{
    /// <summary>A bubble that comes in, at 0, flies before the beam and vanishes behind the hull.</summary>
    const int BeamOrder = -1, HullOrder = 1, NeonOrder = 2, SlotOrder = 3, LightOrder = 4, OrbOrder = 5, SparkOrder = 6;
    /// <summary>
    /// Shared by the hull and the occluders, so that the occluders cut the hull.
    /// </summary>
    const string SlotMasks = "recycler slots";
    /// <summary>
    /// Height of the lightning inside the art group. The insert, glow and birth effects use it too,
    /// so they stay centred on the lightning when it is changed.
    /// </summary>
    const float OrbY = -1.38f;

    static readonly Tint volt = Tint.Hex(0xFFE45A), mint = Tint.Hex(0x8CFFF0);

    /// <summary>The windows in the picture of the hull.</summary>
    static readonly Vector2[] windows = [new(-0.51f, -0.21f), new(0, -0.27f), new(0.51f, -0.21f)];

    [Template("BubbleRecycler")]
    internal static GameObject Build()
    {
        var root = new GameObject("BubbleRecycler");
        var view = root.Add<BubbleRecyclerView>();
        view.body = root.transform.Group("body");
        var art = view.art = view.body.Group("art");

        view.beamRoot = art.Group("beam", 0, -0.56f);
        view.beamRoot.LocalScale = new(0.9f, 0.9f, 1);
        // The picture hangs below beamRoot, whose scale counts as well: its centre lies at -0.56 -
        // 0.815 * 0.9, about -1.29 in the art group.
        view.beamRenderer = view.beamRoot.Picture("recycler_beam", y: -0.815f).At(BeamOrder).Hidden();
        view.hullRenderer = art.Picture("recycler_hull").At(HullOrder);
        view.slotRenderers = Array.ConvertAll(windows, at => art.Picture("recycler_slot", at.X, at.Y).At(SlotOrder).Hidden());
        view.slotLightRenderers = Array.ConvertAll(windows, at => art.Picture("fx_glow", at.X, at.Y, 0.5f, "light")
            .At(LightOrder).Hidden());
        // Made from the finished slot pictures, because each mask copies the sprite and the place
        // of its slot.
        view.slotOccluders = Array.ConvertAll(view.slotRenderers, slot => Occluder(art, slot));
        view.hullRenderer.MaskGroup = SlotMasks;
        view.miniLightningRenderer = art.Picture("recycler_lightning", y: OrbY).At(OrbOrder).Hidden();
        view.miniLightningSpotRenderer = art.Picture("recycler_spot", y: OrbY).At(OrbOrder).Hidden();

        AddEffects(view, art);
        return root;
    }

    static void AddEffects(BubbleRecyclerView view, Transform art)
    {
        view.fxInsert = Effect(art, "FX_Insert", OrbY, of => of.Effect().Burst(10).From(Emitter.Box(new(0.9f, 0.2f), 90)).Speed(1.2f, 2.6f)
            .Life(0.22f, 0.4f).Size(0.12f, 0.26f).Shrink().Look(Sprites.Get("fx_sparkle")).Colors(Tint.White, mint));
        view.fxSlotFill = Effect(art, "FX_SlotFill", 0, of => of.Wave(volt, 0.9f), of => of.Glints(5, (volt, Tint.White), 0.7f));
        view.fxBeamOn = Effect(art, "FX_BeamOn", -0.62f, of => of.Flare(mint, 1.5f, 0.25f));
        view.fxStoredGlow = Effect(art, "FX_StoredGlow", OrbY,
            of => of.Effect("halo").Stream(2).Speed(0).Life(1.1f).Size(1.7f).Local().Grow(0.5f)
                .Fade(0.3f, 0.4f).Look(Sprites.Get("fx_halo")).Colors(volt with { A = 0.7f }),
            of => of.Sparkles((volt, Tint.White), 7).From(Emitter.Circle(0.5f)));
        view.fxStoredGlowFlash = Effect(art, "FX_StoredGlowFlash", OrbY, of => of.Bang(volt, 1.9f), of => of.Wave(Tint.White, 2));

        // Index 0 holds level 1. SetNeonLevel relies on this order when it plays the flash at
        // level - 1.
        view.fxNeonLevels = [Neon(art, 1, mint), Neon(art, 2, Tint.Hex(0xB6FF7A)), Neon(art, 3, volt)];
        var loop = art.Picture("recycler_neon", name: "FX_NeonLevel3Loop").At(NeonOrder).Hidden();
        loop.Color = volt;
        // Alpha goes from 1 to 0.6 and back to 1 within 1.2 seconds. It ends where it began, so
        // the loop has no visible jump.
        loop.gameObject.Add<Animator>().State("Shine", Clip.Loop(1.2f).Alpha((0, 1), (0.6f, 0.6f), (1.2f, 1)));
        view.fxNeonLevel3Loop = loop.gameObject;

        // The negative speed draws the sparks from the rim inward. The fastest cover up to 2.2 *
        // 0.4 = 0.88, a little more than the radius of 0.8.
        var birth = Effect(art, "FX_MiniLightningBirth", OrbY,
            of => of.Effect("gather").Burst(14, 0.2f).From(Emitter.Rim(0.8f)).Speed(-2.2f, -1.4f).Life(0.3f, 0.4f)
                .Size(0.14f, 0.3f).Shrink().Look(Sprites.Get("fx_sparkle")).Colors(volt, Tint.White),
            of => of.Effect("rays").Burst(1, 0.5f).Speed(0).Life(0.6f).Size(2.4f).Grow(0.4f).Fade(0.1f, 0.4f)
                .Look(Sprites.Get("fx_rays")).Colors(volt));
        view.birthAnimator = AddBirth(birth);
    }

    /// <summary>
    /// The calls must keep this order and leave room for each other: the beam starts at 0.2 and
    /// takes 0.28, so it is down at 0.48, before the lightning appears at 0.52. OnEnd comes at
    /// 0.95, ahead of the clip's end at 1.05; without it the view's watchdog logs an error and
    /// finishes the birth itself.
    /// </summary>
    static Animator AddBirth(GameObject birth)
    {
        // Has to sit on the animator's own object, where PrepareEffects looks for it to bind the
        // view.
        birth.Add<BubbleRecyclerBirthEvents>();
        return birth.Add<Animator>().State("Birth", new Clip(1.05f)
            .Call(0, nameof(BubbleRecyclerBirthEvents.OnPowerOn))
            .Call(0.2f, nameof(BubbleRecyclerBirthEvents.OnBeamStart), 0.28f)
            .Call(0.52f, nameof(BubbleRecyclerBirthEvents.OnBirth))
            .Call(0.95f, nameof(BubbleRecyclerBirthEvents.OnEnd)));
    }

    /// <summary>
    /// A mask in the shape of one slot. It starts hidden, and the view switches it on only while
    /// its slot is fully opaque, so the hull doesn't shine through a dimmed slot.
    /// </summary>
    static GameObject Occluder(Transform art, SpriteView slot)
    {
        var occluder = art.Group("occluder", slot.transform.LocalPosition.X, slot.transform.LocalPosition.Y).Add<SpriteMask>();
        occluder.Sprite = slot.Sprite;
        occluder.Group = SlotMasks;
        return occluder.Hidden().gameObject;
    }

    /// <summary>The tube round the hull lights up once.</summary>
    static GameObject Neon(Transform art, int level, Tint color)
    {
        // Higher levels glow longer: 0.6, 0.7 and 0.8 seconds.
        var neon = Effect(art, $"FX_NeonLevel{level}", 0,
            of => of.Effect("tube").Burst(1).Speed(0).Life(0.5f + 0.1f * level).Size(2.1f).Local()
            .Fade(0.1f, 0.4f).Look(Sprites.Get("recycler_neon")).Colors(color));
        // Effect has put the layers at SparkOrder. They are moved down here, or the tube would be
        // drawn over the slots and the lightning.
        foreach (var part in neon.AllInChildren<Graphic>(includeInactive: true))
            part.Order = NeonOrder;
        return neon;
    }

    /// <summary>
    /// Each layer function adds its particles to the new group, and the whole group is then hidden
    /// until the view plays it.
    /// </summary>
    static GameObject Effect(Transform art, string name, float y, params ReadOnlySpan<Func<Transform, Particles>> layers)
    {
        var effect = art.Group(name, 0, y);
        foreach (var layer in layers)
            layer(effect).Order = SparkOrder;
        return effect.Hidden().gameObject;
    }

    static SpriteView At(this SpriteView view, int order)
    {
        view.Order = order;
        return view;
    }

    /// <summary>The machine as it is shown to players who don't know it yet.</summary>
    [Template(BubbleConstants.BubbleRecycler.UpdateGuidePictureName)]
    internal static GameObject Portrait()
    {
        // Turns the art group's units into popup units, 64 * 1.8 = 115.2 for each. With the shift
        // of 0.55 the hull at 0 comes to 63.36 and the beam at -1 to -51.84.
        const float unit = 64, size = 1.8f;
        var portrait = GameObject.Rect("Portrait");
        Show("recycler_beam", new(0, -1));
        Show("recycler_lightning", new(0, OrbY));
        Show("recycler_hull", default);
        foreach (var at in windows)
            Show("recycler_slot", at);
        return portrait;

        void Show(string picture, Vector2 at) =>
            portrait.rect.Picture(picture).Pivot(.5f, .5f).At(at.X * unit * size, (at.Y + .55f) * unit * size).Scaled(size);
    }
}

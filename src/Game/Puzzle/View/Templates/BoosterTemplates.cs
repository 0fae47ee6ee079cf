/*
 * Builds the lasting effects that sit on a booster, each under its template name. Glow makes the
 * root, the body and a halo, with an Animator that breathes the halo in both "idle" and "play";
 * the callers then add streams of particles to the body. WithGuide adds a hidden guide line and
 * its handler to the root, and WhenCovered closes each chain. BeamOf does without Glow, because
 * its "play" must swap the body for a beam.
 */
namespace Orbolo;

/// <summary>What glows around boosters. Those of the launcher also carry the guide line of the aim.</summary>
static class BoosterTemplates
{
    /// <summary>
    /// Shared tints; the methods write out those that only one of them needs.
    /// </summary>
    static readonly Tint Fire = Tint.Hex(0xFF9A2E), Gold = Tint.Hex(0xFFD75A),
        Volt = Tint.Hex(0xFFE45A), Violet = Tint.Hex(0xB06BFF), Cyan = Tint.Hex(0x5CE0F5);

    /// <summary>A ring of light that breathes, drawn behind the bubble's picture.</summary>
    static GameObject Glow(Tint color, float shownAt, out Transform body, float size = 1.35f)
    {
        var root = PartKit.Part(out body, shownAt);
        // Half the size is the halo's scale, so the default of 1.35 gives 0.675.
        body.Light("fx_halo", color with { A = 0.75f }, size * 0.5f, "halo").Order = -1;
        // Breathe sets the halo's scale outright instead of multiplying it, so it needs the same
        // half size as the light above, or the halo would jump once the clip runs.
        root.Add<Animator>().State("idle", Breathe(size * 0.5f)).State("play", Breathe(size * 0.5f));
        return root;
    }

    /// <summary>
    /// The first and last keys are equal, so the loop closes without a jump: a size of 0.675 goes
    /// from 0.6345 to 0.7155 and back in 1.2 seconds.
    /// </summary>
    static Clip Breathe(float size) =>
        Clip.Loop(1.2f).Part("halo").Scale((0, size * 0.94f), (0.6f, size * 1.06f), (1.2f, size * 0.94f))
            .Alpha((0, 0.6f), (0.6f, 0.95f), (1.2f, 0.6f));

    /// <summary>Glints that rise from the bubble.</summary>
    static Particles Glints(this Transform body, Tint color, float perSecond = 7) => body.Effect("glints").Stream(perSecond).Local()
        .From(Emitter.Circle(0.42f)).Speed(0.1f, 0.4f).Life(0.4f, 0.8f).Size(0.14f, 0.32f).SizeBy((0, 0), (0.3f, 1), (1, 0)).Tumble(60)
        .Look(Sprites.Get("fx_sparkle")).Colors(Tint.White, color).Shining(0.5f);

    /// <summary>The end of the fuse, which all bombs have at their upper right.</summary>
    static Particles Fuse(this Transform body, float x = 0.33f, float y = 0.37f)
    {
        // The group carries the offset, so the sparks start at the fuse's end and stay with the
        // body.
        var place = body.Group("fuse", x, y);
        return place.Effect("sparks").Stream(26).Local().From(Emitter.Point(60, 200)).Speed(0.5f, 1.3f).Life(0.12f, 0.3f)
            .Size(0.1f, 0.24f).Shrink()
            .Look(Sprites.Get("fx_sparkle")).Colors(Tint.Hex(0xFFF3B0), Fire).Shining(0.6f);
    }

    /// <summary>Arrow heads that run along the aim.</summary>
    static GameObject WithGuide(this GameObject root, Tint color)
    {
        // The handler sits on the root and only the group below it is switched, so it can still be
        // called while the line is hidden.
        var guide = root.Add<ShooterGuideEffectHandler>();
        guide.guideLineTr = root.transform.Group("guide");
        // The heads stand at 0.72, 0.96 and 1.2 above the centre with alphas of 0.9, 0.65 and 0.4,
        // so the line fades outward. As the offsets are local to the group, turning the group
        // swings them around the ball.
        for (var i = 0; i < 3; i++)
            guide.guideLineTr.Light("fx_chevron", color with { A = 0.9f - i * 0.25f },
                0.55f, $"head{i}").transform.LocalPosition = new(0, 0.72f + i * 0.24f, 0);
        // Hidden until ToggleGuideLine(true) is called.
        guide.guideLineTr.gameObject.SetActive(false);
        return root;
    }

    [Template("ReadyBomb")]
    internal static GameObject Bomb()
    {
        var root = Glow(Fire, 1, out var body);
        body.Fuse();
        return root.WithGuide(Fire).WhenCovered();
    }

    [Template("ReadyBombReinforce")]
    internal static GameObject SuperBomb()
    {
        var root = Glow(Tint.Hex(0xFF5A3C), 1, out var body, size: 1.6f);
        body.Fuse();
        // The order of -1 at the end of the chain belongs to the flames and draws them at the
        // halo's level.
        body.Effect("flames").Stream(18).Local().From(Emitter.Line(0.36f, 90, 30)).Speed(0.5f, 1).Life(0.25f, 0.5f)
            .Size(0.2f, 0.42f).Shrink()
            .Look(Sprites.Get("fx_flame")).Colors(Tint.Hex(0xFFD23A) with { A = 0.8f }, Tint.Hex(0xFF5A2E) with { A = 0.8f })
            .Shining(0.5f).Order = -1;
        return root.WhenCovered();
    }

    [Template("MinibombIdle")]
    internal static GameObject MiniBomb()
    {
        // Built without Glow, so this one gets no halo and no breathing clip, only the fuse.
        var root = PartKit.Part(out var body, PartKit.Centre);
        body.Fuse();
        return root.WhenCovered();
    }

    [Template("MagicIdle")]
    internal static GameObject Magic()
    {
        var root = Glow(Violet, PartKit.Centre, out var body, size: 1.25f);
        body.Glints(Violet);
        return root.WhenCovered();
    }

    [Template("ReadyShock")]
    internal static GameObject Lightning() => Shock(Volt, 1.35f).WithGuide(Volt).WhenCovered();

    [Template("ReadyShockMini")]
    internal static GameObject MiniLightning() => Shock(Cyan, 1.35f).WithGuide(Cyan).WhenCovered();

    /// <summary>
    /// The one on the board has a smaller halo, 0.6 against 0.675, and no guide line.
    /// </summary>
    [Template("ReadyShockOnBoard")]
    internal static GameObject LightningOnBoard() => Shock(Volt, 1.2f).WhenCovered();

    /// <summary>Small flashes leap around the rim.</summary>
    static GameObject Shock(Tint color, float size)
    {
        var root = Glow(color, 1, out var body, size);
        // With 7 flashes a second that live 0.08 to 0.16 seconds, there is on average less than
        // one to be seen at a time, so they seem to leap.
        body.Effect("flashes").Stream(7).Local().From(Emitter.Rim(0.46f)).Speed(0).Life(0.08f, 0.16f).Size(0.4f, 0.62f).Angle(0, 360)
            .Look(Sprites.Get("fx_lightning_1"), Sprites.Get("fx_lightning_2"), Sprites.Get("fx_lightning_3"))
            .Colors(Tint.White, color).Shining(0.7f);
        return root;
    }

    [Template("ReadyRainbow")]
    internal static GameObject Rainbow() => RainbowGlow(1.4f).WithGuide(Tint.White).WhenCovered();

    [Template("ReadyRainbowOnBoard")]
    internal static GameObject RainbowOnBoard() => RainbowGlow(1.2f).WhenCovered();

    static GameObject RainbowGlow(float size)
    {
        var root = Glow(Tint.Hex(0xFFF3D0), 1, out var body, size);
        // Not the shared Glints, since these are larger, live longer and come at 8 a second.
        body.Effect("glints").Stream(8).Local().From(Emitter.Circle(0.42f)).Speed(0.1f, 0.3f)
            .Life(0.5f, 0.9f).Size(0.2f, 0.4f).SizeBy((0, 0), (0.3f, 1), (1, 0)).Tumble(60)
            .Look(Sprites.Get("fx_sparkle")).Colors(Tint.White, Tint.Hex(0xFFF59A)).Shining(0.5f);
        return root;
    }

    [Template("BubbleBeam")]
    internal static GameObject Beam() => BeamOf(Gold, 1.4f, width: 1.3f).WithGuide(Gold).WhenCovered();

    /// <summary>
    /// Twice the width of the plain beam: the outer ray is 2.6 broad and the inner one 2.6 * 0.45 =
    /// 1.17.
    /// </summary>
    [Template("BubbleBeamReinforce")]
    internal static GameObject SuperBeam() => BeamOf(Tint.Hex(0xFF6A3C), 1.6f, width: 2.6f).WithGuide(Tint.Hex(0xFF8A4C)).WhenCovered();

    /// <summary>In its state "play" the beam shoots upward and fades; whoever fires it turns it.</summary>
    static GameObject BeamOf(Tint color, float glow, float width)
    {
        const float Length = 24;
        var root = PartKit.Part(out var body);
        var size = glow * 0.5f;
        body.Light("fx_halo", color with { A = 0.75f }, size, "halo").Order = -1;
        body.Glints(color);

        // The beam hangs under the root and not under the body, because "play" switches the body
        // off at the very moment it switches the beam on.
        var beam = root.transform.Group("beam");
        Ray("outer", color with { A = 0.85f }, width);
        Ray("inner", Tint.White, width * 0.45f);
        beam.Light("fx_glow", color, width * 0.62f, "foot");
        beam.Light("fx_flash", color, name: "muzzle");
        beam.Light("fx_glow", Tint.White, width * 0.3f, "heart");
        // Keeps the beam out of sight during "idle"; the first key of "play" shows it.
        beam.Hidden();
        // Breathe gets the same size as the halo above. The muzzle's flash grows with the beam:
        // its peak of 0.45 * width is 0.585 for a width of 1.3.
        root.Add<Animator>()
            .State("idle", Breathe(size))
            .State("play", new Clip(0.6f)
                .Part("body").Active((0, false))
                .Part("beam").Active((0, true)).ScaleX((0, 0.2f), (0.08f, 1.15f, Ease.OutQuad), (0.35f, 1), (0.6f, 0, Ease.InQuad))
                .Part("outer").ScaleY((0, 0), (0.1f, 1, Ease.OutQuad))
                .Part("inner").ScaleY((0, 0), (0.08f, 1, Ease.OutQuad))
                .Part("muzzle").Scale((0, 0.2f), (0.08f, 0.45f * width), (0.5f, 0.2f)).Angle((0, 0), (0.6f, 90)));
        return root;

        // The picture is two units high and stretches from its middle, so a group holds it by its foot.
        void Ray(string name, Tint tint, float broad)
        {
            // The clip scales the group, not the light. Scaling the light itself would overwrite
            // the size set here and let the ray grow both ways from its middle.
            var ray = beam.Group(name).Light("fx_beam", tint);
            // For a Length of 24 the scale is 12 and the middle lies at y = 12, so the ray reaches
            // from 0 to 24.
            ray.transform.LocalScale = new(broad, Length / 2, 1);
            ray.transform.LocalPosition = new(0, Length / 2, 0);
        }
    }
}

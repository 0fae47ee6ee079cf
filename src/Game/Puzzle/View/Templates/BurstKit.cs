namespace Orbolo;

/// <summary>
/// The layers that bursts are made of, for an effect as large as a cell. All are over in little more than half a second, so
/// that the next shot can be aimed.
/// </summary>
[NonTryCatchable]
static class BurstKit
{
    /// <summary>An effect that waits until a bubble breaks. Its layers lie above one another.</summary>
    public static GameObject Crash<T>(params ReadOnlySpan<Func<Transform, Particles>> layers) where T : CrashEffectHandler, new()
    {
        var root = new GameObject("crash");
        foreach (var layer in layers)
            layer(root.transform).Manual();
        root.Add<T>();
        return root;
    }

    public static GameObject Crash(params ReadOnlySpan<Func<Transform, Particles>> layers) => Crash<CrashEffectHandler>(layers);

    /// <summary>Round drops that shoot out and stop.</summary>
    public static Particles Drops(this Transform of, int number, ColorRange colors, float reach = 1, float size = 1) =>
        of.Effect("drops").Burst(number)
        .From(Emitter.Rim(0.28f * reach)).Speed(3.4f * reach, 5.6f * reach).Slow(7).Life(0.22f, 0.36f).Size(0.13f * size, 0.27f * size)
        .SizeBy((0, 1), (0.5f, 0.85f), (1, 0)).Look(Sprites.Get("fx_dot")).Colors(colors);

    /// <summary>Pieces that are thrown out, tumble and fall.</summary>
    public static Particles Pieces(this Transform of, string picture, int number, ColorRange colors, float size = 1, float reach = 1) =>
        of.Effect("pieces").Burst(number)
        .From(Emitter.Circle(0.3f)).Speed(1.4f * reach, 4 * reach).Slow(1.6f).Gravity(11).Life(0.4f, 0.65f)
        .Size(0.2f * size, 0.42f * size).Tumble(420)
        .Fade(fadesAt: 0.65f).Look(Sprites.Get(picture)).Colors(colors);

    /// <summary>Glints that twinkle where it broke.</summary>
    public static Particles Glints(this Transform of, int number, ColorRange colors, float reach = 1) => of.Effect("glints").Burst(number)
        .From(Emitter.Circle(0.4f * reach)).Speed(0.6f * reach, 2.2f * reach).Slow(4).Life(0.25f, 0.5f).Size(0.2f, 0.5f).Tumble(120)
        .SizeBy((0, 0.3f), (0.25f, 1), (1, 0)).Look(Sprites.Get("fx_sparkle")).Colors(colors).Shining(0.15f);

    /// <summary>A ring that widens and thins out.</summary>
    public static Particles Wave(this Transform of, ColorRange colors, float size = 1.5f, float seconds = 0.26f) =>
        of.Effect("wave").Burst(1)
        .Speed(0).Life(seconds).Size(size).SizeBy((0, 0.45f), (0.4f, 0.85f), (1, 1)).Fade(fadesAt: 0.25f)
        .Look(Sprites.Get("fx_ring")).Colors(colors);

    /// <summary>A flare at the first moment.</summary>
    public static Particles Flare(this Transform of, ColorRange colors, float size = 1.5f, float seconds = 0.18f) =>
        of.Effect("flare").Burst(1)
        .Speed(0).Life(seconds).Size(size).SizeBy((0, 0.6f), (0.3f, 1), (1, 0.7f)).Fade(fadesAt: 0.2f)
        .Look(Sprites.Get("fx_glow")).Colors(colors);

    /// <summary>The jagged star of a bang.</summary>
    public static Particles Bang(this Transform of, ColorRange colors, float size = 2, float seconds = 0.22f) => of.Effect("bang").Burst(1)
        .Speed(0).Life(seconds).Size(size).Angle(0, 360).SizeBy((0, 0.35f), (0.35f, 1), (1, 0.9f))
        .Fade(fadesAt: 0.35f).Look(Sprites.Get("fx_flash")).Colors(colors);

    public static Particles Puffs(this Transform of, int number, ColorRange colors, float reach = 1, float seconds = 0.5f) =>
        of.Effect("puffs").Burst(number)
        .From(Emitter.Circle(0.3f * reach)).Speed(0.6f * reach, 2.4f * reach).Slow(4)
        .Life(seconds * 0.6f, seconds).Size(0.35f * reach, 0.75f * reach).Tumble(60)
        .SizeBy((0, 0.5f), (0.3f, 1), (1, 0.8f)).Fade(fadesAt: 0.25f).Look(Sprites.Get("fx_puff")).Colors(colors);

    static readonly Gradient flame = new((0, Tint.Hex(0xFFC93A)), (0.5f, Tint.Hex(0xFF8A1E)), (1, Tint.Hex(0xF0481E)));

    /// <summary>Tongues of fire that shoot out and rise.</summary>
    public static Particles Flames(this Transform of, int number, float reach = 1) => of.Effect("flames").Burst(number)
        .From(Emitter.Circle(0.3f * reach)).Speed(1.2f * reach, 3.6f * reach).Slow(3).Gravity(-3).Life(0.25f, 0.5f)
        .Size(0.3f * reach, 0.7f * reach)
        .SizeBy((0, 0.7f), (0.3f, 1), (1, 0)).Look(Sprites.Get("fx_flame")).Colors(flame);

    /// <summary>A ribbon that is widest at the object.</summary>
    public static Trail Ribbon(this Transform of, Tint start, Tint end, float width, float seconds)
    {
        var ribbon = of.Group("ribbon").Add<Trail>();
        ribbon.Width = width;
        ribbon.Seconds = seconds;
        ribbon.Colors = new Gradient((0, start), (1, end)).WithAlpha((0, start.A), (1, 0));
        return ribbon;
    }

    public static Particles Sparkles(this Transform of, ColorRange colors, float perSecond = 40, string picture = "fx_sparkle") =>
        of.Effect("sparkles").Stream(perSecond)
        .From(Emitter.Circle(0.15f)).Speed(0.1f, 0.7f).Life(0.2f, 0.45f).Size(0.14f, 0.34f).Shrink()
        .Look(Sprites.Get(picture)).Colors(colors);
}

namespace Orbolo;

/// <summary>How the shine of a full globe looks in one season.</summary>
public sealed record DashEffectData(SeasonType seasonType, Sprite[] sprites)
{
    public Vector2 startPos { get; init; } = new(0, 50);
}

/// <summary>The shine over a full globe, with two pieces of the season flying out of it.</summary>
public class SeasonalDashEffectHandler : Component
{
    public const string TemplateName = "DashComplet";

    [Bound] internal Particles deco = null!;

    public ZelqResult Init()
    {
        var look = LookOf(SeasonHelper.CurrentSeasonalDashData);
        deco.Pictures = look?.sprites ?? [];
        deco.gameObject.SetActive(look is not null);
        transform.LocalPosition = new(look?.startPos ?? new(0, 50), 0);
        return ZelqResult.Success;
    }

    /// <summary>Only the running season's pictures are loaded.</summary>
    static DashEffectData? LookOf(SeasonalDashData? season) =>
        season?.SeasonalLevelDecoSprite is { } prefix
        && (SeasonalDashKit.Find(prefix + "3_2"), SeasonalDashKit.Find(prefix + "3_3")) is ({ } first, { } second)
            ? new(season.seasonType, [first, second])
            : null;

    [Template(TemplateName)]
    static GameObject Build()
    {
        var root = GameObject.Rect(TemplateName);
        root.Add<CommonEffectHandler>();
        var burst = root.transform.Group("burst");
        burst.LocalScale = new(200);
        burst.Wave(Tint.Hex(0xFFE27A), 2.8f, .6f);
        burst.Glints(24, (Tint.White, Tint.Hex(0xFFC93A)), reach: 1.5f);
        root.Add<SeasonalDashEffectHandler>().deco = root.rect.Rect("Pieces").Off().Add<Particles>()
            .Burst(14).From(Emitter.Circle(80)).Speed(420, 760).Slow(2).Gravity(500).Life(.9f, 1.4f).Size(50, 76).Tumble(160).Shrink();
        return root;
    }
}

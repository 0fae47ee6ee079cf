namespace Orbolo;

/// <summary>What glitters when boosters and moves arrive.</summary>
static class BoosterEffects
{
    static readonly Tint gold = Tint.Hex(0xFFD84A), mint = Tint.Hex(0x8CF0C8);

    /// <summary>Moves came in: lights rise from the launcher.</summary>
    [Template("MoveUpPartect")]
    internal static GameObject MovesAdded() => Effect(
        of => of.Stream(40, seconds: 0.6f).From(Emitter.Line(1.2f, opening: 10)).Speed(1.5f, 3).Life(0.5f, 0.9f).Size(0.15f, 0.4f).Shrink()
            .Look(EffectPictures.Spark).Colors(Tint.White, mint).Shining(0.7f),
        of => of.Wave(2));

    /// <summary>A booster stands on its place.</summary>
    [Template("ShineEffect")]
    internal static GameObject Arrived() => Effect(of => of.Flash(1.4f), of => of.Sparks(1, 12).Colors(Tint.White, gold));

    /// <summary>The third bubble of the launcher grew.</summary>
    [Template("ReadyBoosterBubbleUp")]
    internal static GameObject SlotOpened() => Effect(of => of.Wave(1.5f), of => of.Sparks(0.8f, 16).Colors(Tint.White, mint));

    static GameObject Effect(params ReadOnlySpan<Action<Particles>> layers)
    {
        var root = new GameObject("effect");
        foreach (var layer in layers)
            layer(new GameObject("layer", root.transform).Add<Particles>());
        root.Add<CommonEffectHandler>();
        return root;
    }
}

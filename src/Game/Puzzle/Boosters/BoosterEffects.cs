namespace Orbolo;

/// <summary>What glitters when boosters and moves arrive.</summary>
static class BoosterEffects
{
    static readonly Tint gold = Tint.Hex(0xFFC93A), mint = Tint.Hex(0x3CC89A);

    /// <summary>Moves came in: lights rise from the launcher.</summary>
    [Template("MoveUpPartect")]
    internal static GameObject MovesAdded() => PopTemplates.Timed(
        of => of.Wave(mint, 3, 0.4f),
        of => of.Effect().Stream(40, seconds: 0.6f).From(Emitter.Line(1.2f, opening: 10)).Speed(1.5f, 3).Life(0.5f, 0.9f)
            .Size(0.2f, 0.45f).Shrink()
            .Look(Sprites.Get("fx_sparkle")).Colors(gold, mint));

    /// <summary>A booster stands on its place.</summary>
    [Template("ShineEffect")]
    internal static GameObject Arrived() =>
        PopTemplates.Timed(of => of.Flare(gold, 2, 0.3f), of => of.Wave(gold, 2), of => of.Glints(12, (Tint.White, gold), 1.5f));

    /// <summary>The third bubble of the launcher grew.</summary>
    [Template("ReadyBoosterBubbleUp")]
    internal static GameObject SlotOpened() =>
        PopTemplates.Timed(of => of.Wave(mint, 1.8f, 0.35f), of => of.Glints(12, (gold, mint), 1.3f));
}

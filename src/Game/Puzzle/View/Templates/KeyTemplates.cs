using static Orbolo.BurstKit;

namespace Orbolo;

/// <summary>Keys that come free, and locks and plates that break.</summary>
static class KeyTemplates
{
    static readonly Tint Gold = Tint.Hex(0xFFD75A), Steel = Tint.Hex(0x5A6280);

    [Template("KeyBubbleCrash")]
    internal static GameObject Key() => Crash(
        of => of.Flare(Gold, 1.9f),
        of => of.Glints(8, (Tint.White, Gold), 1.2f));

    /// <summary>The empty bubble around the key.</summary>
    [Template("EmptyCrash")]
    internal static GameObject Bubble() => Crash(
        of => of.Wave(Tint.White with { A = 0.8f }, 1.4f),
        of => of.Drops(9, (Tint.White, Tint.Hex(0xBFEFFF))));

    [Template("CrashBoard")]
    internal static GameObject Plate() => Crash(
        of => of.Puffs(3, Tint.Hex(0xC9D2E4) with { A = 0.5f }),
        of => of.Pieces("fx_chip", 9, (Tint.Hex(0x8D96B4), Steel)));

    [Template("CrashBoardRing")]
    internal static GameObject Ring() => Crash(
        of => of.Wave(Gold, 2.6f, 0.34f),
        of => of.Flare(Tint.Hex(0xFFF3B0), 2.2f));

    [Template("KeyTail")]
    internal static GameObject Tail()
    {
        var root = new GameObject("tail");
        root.transform.Effect("glints").Stream(45).From(Emitter.Circle(0.2f)).Speed(0.1f, 0.6f).Life(0.25f, 0.5f).Size(0.14f, 0.34f).Shrink()
            .Look(Sprites.Get("fx_sparkle")).Colors(Tint.White, Gold).Shining(0.5f);
        return root;
    }
}

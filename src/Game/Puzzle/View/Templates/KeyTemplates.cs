using static Orbolo.BurstKit;

namespace Orbolo;

/// <summary>Keys that come free, and locks that give way.</summary>
static class KeyTemplates
{
    static readonly Tint Gold = Tint.Hex(0xFFC93A), Steel = Tint.Hex(0x7FA0C0), SteelDark = Tint.Hex(0x3F6084);

    /// <summary>The clear bubble around the key pops.</summary>
    [Template("KeyBubbleCrash")]
    internal static GameObject Free() => Crash(
        of => of.Wave(Tint.Hex(0x5CC8E8), 1.6f),
        of => of.Drops(8, (Tint.Hex(0xBFF0FF), Tint.Hex(0x5CC8E8))),
        of => of.Glints(6, (Tint.White, Gold)));

    /// <summary>What lay over the key flies off.</summary>
    [Template("EmptyCrash")]
    internal static GameObject Uncovered() => Crash(of => of.Puffs(5, Tint.White with { A = 0.7f }), of => of.Glints(5, Gold));

    [Template("CrashBoard")]
    internal static GameObject Plate() => Crash(
        of => of.Bang(Tint.Hex(0xFFF3B0) with { A = 0.8f }, 1.4f),
        of => of.Pieces("fx_shard", 11, (Steel, SteelDark), 1.2f));

    [Template("CrashBoardRing")]
    internal static GameObject Unlocked() => Crash(
        of => of.Wave(Gold, 2.4f, 0.35f),
        of => of.Glints(12, (Tint.White, Gold), 1.6f),
        of => of.Pieces("fx_star", 7, (Gold, Tint.Hex(0xF59A10)), 0.9f, 1.2f));

    [Template("KeyTail")]
    internal static GameObject Tail()
    {
        var root = PartKit.Part(out var body);
        body.Ribbon(Gold, Tint.Hex(0xF59A10), 0.3f, 0.3f);
        body.Sparkles((Tint.White, Gold));
        return root;
    }

    /// <summary>Comes out of a capsule and looks for a bubble to charge.</summary>
    [Template("CapsuleSpark")]
    internal static GameObject CapsuleSpark()
    {
        var root = PartKit.Part(out var body);
        body.Ribbon(Tint.Hex(0x5AB4FF), Tint.Hex(0x2670FA), 0.34f, 0.2f);
        body.Picture("bbl_sparkball", scale: 1.2f);
        body.Sparkles((Gold, Tint.Hex(0xFFB020)));
        return root;
    }

    /// <summary>A bubble out of a hat has landed.</summary>
    [Template("BubbleArrival")]
    internal static GameObject Arrival() => Crash(of => of.Wave(Gold, 1.5f), of => of.Pieces("hat_star", 7, Tint.White, 0.8f));
}

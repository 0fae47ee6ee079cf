using static Orbolo.AncientPulse.AncientPulseConfig;
using static Orbolo.ProfileManager;

namespace Orbolo.AncientPulse;

/// <summary>Turns a partner's seed into a name, an avatar and a frame.</summary>
public sealed class AncientPulseDummyProfileProvider : IDummyProfileProvider
{
    public const int Resolution = 1000;

    /// <summary>From one candidate's seed to the next.</summary>
    internal const int SeedStep = 7919;

    const int FirstPremiumAvatar = 14, AvatarEnd = 28, FirstPremiumFrame = 9, FrameEnd = 45;
    const int UniqueTries = 32;
    const int NicknameDraw = 0, AvatarDraw = 1, FrameDraw = 2, GoldenDraw = 3, NameDecoDraw = 4;

    static readonly AvatarType[] ExcludedAvatars = [0, (AvatarType)AvatarEnd];
    static readonly FrameType[] ExcludedFrames = [0, (FrameType)8, (FrameType)9, (FrameType)FrameEnd];

    readonly int premiumSlots = SlotsOf(PremiumProfileRate), goldenSlots = SlotsOf(GoldenNameRate), nameDecoSlots = SlotsOf(NameDecoRate);

    public static AncientPulseDummyProfileProvider Instance { get; } = new();

    public int FrameCount => Resolution;
    public int AvatarCount => Resolution;
    public int NicknameCount => 0;
    public int GoldenNameCount => Resolution;
    public int NameDecoCount => Resolution;

    int[] NormalAvatars => field ??= BuildPool(ExcludedAvatars, 0, FirstPremiumAvatar);
    int[] PremiumAvatars => field ??= BuildPool(ExcludedAvatars, FirstPremiumAvatar, AvatarEnd);
    int[] NormalFrames => field ??= BuildPool(ExcludedFrames, 0, FirstPremiumFrame);
    int[] PremiumFrames => field ??= BuildPool(ExcludedFrames, FirstPremiumFrame, FrameEnd);
    int[] NameDecos => field ??= SeasonProfileReleaseDates.ReleasedNameDecos();

    public static DummyProfile Resolve(int seed) => new(
        Instance.GetNickname(NicknameIndex(seed)),
        Instance.GetAvatarId(ToIndex(seed, AvatarDraw, Resolution)),
        Instance.GetFrameId(ToIndex(seed, FrameDraw, Resolution)),
        Instance.GetGoldenName(ToIndex(seed, GoldenDraw, Resolution)) != 0,
        Instance.GetNameDeco(ToIndex(seed, NameDecoDraw, Resolution)));

    /// <summary>Moves the seed on until its name is a new one.</summary>
    public static DummyProfile ResolveUnique(ref int seed, ISet<int>? usedNicknameIndices)
    {
        for (var i = 0; i < UniqueTries && usedNicknameIndices?.Add(NicknameIndex(seed)) == false; i++)
            seed += SeedStep;
        return Resolve(seed);
    }

    /// <summary>The ids of an enumeration within a range; never empty.</summary>
    [NonTryCatchable]
    public static int[] BuildPool<T>(T[] excluded, int minInclusive, int maxExclusive) where T : struct, Enum
    {
        int[] ids = [.. Enum.GetValues<T>().Except(excluded).Select(static value => Convert.ToInt32(value))
            .Where(id => minInclusive <= id && id < maxExclusive)];
        return ids.Length > 0 ? ids : [1];
    }

    public static int ToIndex(int seed, int sequence, int resolution) => DummyPlayerData.ProfileIndex(seed, 0, sequence, resolution);

    /// <summary>The heaviest id wins, so that an id added to a pool changes few partners.</summary>
    public static int Select(int idx, int[]? pool) => pool is { Length: > 0 } ? pool.Order().MaxBy(id => Weight(idx, id)) : 1;

    /// <summary>The shifts are unsigned.</summary>
    public static uint Weight(int idx, int id)
    {
        const uint prime = 16777619;
        var w = ((((uint)idx ^ 0x811C9DC5) * prime) ^ (uint)id) * prime;
        w ^= w >> 15;
        w *= 0x85EBCA77;
        return w ^ w >> 13;
    }

    public int Pick(int idx, int[] premium, int[] normal)
    {
        idx = Math.Clamp(idx, 0, Resolution - 1);
        return Select(idx, premium.Length > 0 && idx < premiumSlots ? premium : normal);
    }

    public string GetNickname(int nicknameIdx) => LocalDummyNicknamePool.Get(nicknameIdx);

    public int GetAvatarId(int avatarIdx) => Pick(avatarIdx, PremiumAvatars, NormalAvatars);

    public int GetFrameId(int frameIdx) => Pick(frameIdx, PremiumFrames, NormalFrames);

    public int GetGoldenName(int goldenIdx) => goldenIdx < goldenSlots ? 1 : 0;

    public int GetNameDeco(int nameDecoIdx) => nameDecoIdx < nameDecoSlots && NameDecos.Length > 0 ? Select(nameDecoIdx, NameDecos) : 0;

    static int SlotsOf(float rate) => (int)MathF.Round(Resolution * rate);

    static int NicknameIndex(int seed) => ToIndex(seed, NicknameDraw, Math.Max(1, LocalDummyNicknamePool.Count));
}

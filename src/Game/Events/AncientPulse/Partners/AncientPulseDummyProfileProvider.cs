/*
 * Draws the whole look of a simulated partner from one integer. Resolve makes five draws through
 * ToIndex, which passes each to DummyPlayerData.ProfileIndex under its own sequence number, and
 * looks the results up in the shared Instance. ResolveUnique first moves the seed on until its
 * nickname index is new to the caller's set, then resolves that seed.
 */
using static Orbolo.AncientPulse.AncientPulseConfig;

namespace Orbolo.AncientPulse;

/// <summary>Turns a partner's seed into a name, an avatar and a frame.</summary>
public sealed class AncientPulseDummyProfileProvider() : RivalRaceProfiles(
    nicknames: null,
    BuildPool(ExcludedFrames, 0, FirstPremiumFrame), BuildPool(ExcludedFrames, FirstPremiumFrame, int.MaxValue),
    BuildPool(ExcludedAvatars, 0, FirstPremiumAvatar), BuildPool(ExcludedAvatars, FirstPremiumAvatar, int.MaxValue),
    PremiumProfileRate, GoldenNameRate, SeasonProfileReleaseDates.ReleasedNameDecos(), NameDecoRate)
{
    /// <summary>From one candidate's seed to the next.</summary>
    internal const int SeedStep = 7919;

    const int UniqueTries = 32;
    /// <summary>
    /// These numbers go into the hash, so changing one gives existing seeds another look.
    /// </summary>
    const int NicknameDraw = 0, AvatarDraw = 1, FrameDraw = 2, GoldenDraw = 3, NameDecoDraw = 4;

    public static AncientPulseDummyProfileProvider Instance { get; } = new();

    public static DummyProfile Resolve(int seed) => new(
        Instance.GetNickname(NicknameIndex(seed)),
        Instance.GetAvatarId(ToIndex(seed, AvatarDraw, Resolution)),
        Instance.GetFrameId(ToIndex(seed, FrameDraw, Resolution)),
        Instance.GetGoldenName(ToIndex(seed, GoldenDraw, Resolution)) != 0,
        Instance.GetNameDeco(ToIndex(seed, NameDecoDraw, Resolution)));

    /// <summary>Moves the seed on until its name is a new one.</summary>
    public static DummyProfile ResolveUnique(ref int seed, ISet<int>? usedNicknameIndices)
    {
        // Add both tests and claims an index; with a null set the loop ends at once. After 32
        // taken names the seed has moved 32 steps and is used without another test, so a name can
        // still repeat. The caller must keep the seed it gets back, since the profile belongs to
        // that one.
        for (var i = 0; i < UniqueTries && usedNicknameIndices?.Add(NicknameIndex(seed)) == false; i++)
            seed += SeedStep;
        return Resolve(seed);
    }

    /// <summary>Never empty.</summary>
    [NonTryCatchable]
    public static new int[] BuildPool<T>(T[] excluded, int minInclusive, int maxExclusive) where T : struct, Enum =>
        RivalRaceProfiles.BuildPool(excluded, minInclusive, maxExclusive) is { Length: > 0 } ids ? ids : [1];

    public static int ToIndex(int seed, int sequence, int resolution) => DummyPlayerData.ProfileIndex(seed, 0, sequence, resolution);

    public override string GetNickname(int nicknameIdx) => LocalDummyNicknamePool.Get(nicknameIdx);

    static int NicknameIndex(int seed) => ToIndex(seed, NicknameDraw, Math.Max(1, LocalDummyNicknamePool.Count));
}

/*
 * Turns the indices that a board draws into avatars, frames, golden names and name decorations,
 * with no record of earlier picks. The rates become slot counts when the object is built, and an
 * index below its count gets the rare variant. Within a pool, Select takes the id with the highest
 * Weight for the index, so the same index and pool lead to the same look. Released builds the
 * pools from the enums, split at the first premium id and cut to what is released.
 */
using static Orbolo.ProfileManager;

namespace Orbolo;

/// <summary>
/// Gives rivals their looks. A board draws an index below 1000 for each part of a look; the lowest indices are the rare ones,
/// and an index keeps its pick when a pool grows, unless the newcomer wins it.
/// </summary>
[NonTryCatchable]
public class RivalRaceProfiles(
    IReadOnlyList<string>? nicknames, int[]? normalFrames, int[]? premiumFrames, int[]? normalAvatars, int[]? premiumAvatars,
    float premiumRate, float goldenNameRate, int[]? nameDecos, float nameDecoRate) : IDummyProfileProvider
{
    public const int Resolution = 1000, FirstPremiumAvatar = 14, FirstPremiumFrame = 9;

    protected static readonly AvatarType[] ExcludedAvatars = [AvatarType.NONE, AvatarType.COUNT];
    protected static readonly FrameType[] ExcludedFrames = [FrameType.NONE, FrameType.MINT, FrameType.GOLD, FrameType.COUNT];

    /// <summary>
    /// A rate of 0.05 gives 50 slots, so indices 0 to 49 are the rare ones.
    /// </summary>
    readonly int _premiumSlots = Slots(premiumRate), _goldenSlots = Slots(goldenNameRate), _nameDecoSlots = Slots(nameDecoRate);

    public int FrameCount => Resolution;

    public int AvatarCount => Resolution;

    public int NicknameCount => nicknames?.Count ?? 0;

    public int GoldenNameCount => Resolution;

    public int NameDecoCount => Resolution;

    /// <summary>With everything that is released by now. A pool that isn't given holds all of its kind.</summary>
    public static RivalRaceProfiles Released(
        LocalDummyConfig? config, IReadOnlyList<string>? nicknames = null,
        int[]? normalAvatars = null, int[]? premiumAvatars = null, int[]? normalFrames = null, int[]? premiumFrames = null)
    {
        // The constructor takes frames before avatars, the reverse of this method's parameters.
        // All four are int arrays, so the compiler would not notice a swap. Pools that the caller
        // gives are cut to released ids too.
        return new(nicknames,
            Frames(normalFrames ?? BuildPool(ExcludedFrames, 0, FirstPremiumFrame)),
            Frames(premiumFrames ?? BuildPool(ExcludedFrames, FirstPremiumFrame, int.MaxValue)),
            Avatars(normalAvatars ?? BuildPool(ExcludedAvatars, 0, FirstPremiumAvatar)),
            Avatars(premiumAvatars ?? BuildPool(ExcludedAvatars, FirstPremiumAvatar, int.MaxValue)),
            config?.premiumProfileRate ?? 0, config?.goldenNameRate ?? 0, SeasonProfileReleaseDates.ReleasedNameDecos(),
            config?.nameDecoRate ?? 0);

        static int[] Frames(int[] pool) => Array.FindAll(pool, SeasonProfileReleaseDates.IsFrameReleased);
        static int[] Avatars(int[] pool) => Array.FindAll(pool, SeasonProfileReleaseDates.IsAvatarReleased);
    }

    /// <summary>
    /// The upper bound is left out, so with a split at 14 id 13 is normal and id 14 premium, and no
    /// id lands in both pools.
    /// </summary>
    public static int[] BuildPool<T>(T[] excluded, int minInclusive, int maxExclusive) where T : struct, Enum
    {
        var left = ToIds(excluded);
        return Array.FindAll(ToIds(Enum.GetValues<T>()), id => id >= minInclusive && id < maxExclusive && !left.Contains(id));
    }

    public static int[] ToIds<T>(T[] values) where T : struct, Enum => Array.ConvertAll(values, value => Convert.ToInt32(value));

    /// <summary>
    /// An index past the end gets the last name: with 5 names, index 9 reads entry 4.
    /// </summary>
    public virtual string GetNickname(int nicknameIdx) => NicknameCount == 0 ? "" : nicknames![Math.Clamp(nicknameIdx, 0, NicknameCount - 1)];

    public int GetAvatarId(int avatarIdx) => Pick(avatarIdx, premiumAvatars, normalAvatars);

    public int GetFrameId(int frameIdx) => Pick(frameIdx, premiumFrames, normalFrames);

    public int Pick(int idx, int[]? premium, int[]? normal)
    {
        idx = Math.Clamp(idx, 0, Resolution - 1);
        // A rare index falls back to the normal pool when there is no premium one.
        return Select(idx, idx < _premiumSlots && premium is { Length: > 0 } ? premium : normal);
    }

    public int GetGoldenName(int goldenIdx) => goldenIdx < _goldenSlots ? 1 : 0;

    /// <summary>
    /// The pool is checked here so that 0 stays the answer for no decoration; Select would answer 1
    /// for an empty pool.
    /// </summary>
    public int GetNameDeco(int nameDecoIdx) =>
        nameDecoIdx < _nameDecoSlots && nameDecos is { Length: > 0 } ? Select(nameDecoIdx, nameDecos) : 0;

    /// <summary>The heaviest of the pool for this index; of equal ones the smaller. 1 without a pool.</summary>
    public static int Select(int idx, int[]? pool)
    {
        if (pool is not { Length: > 0 })
            return 1;
        var best = pool[0];
        // Compares by weight and then by id, so the order of the pool has no effect. A new id
        // changes the pick just for those indices where it weighs the most.
        foreach (var id in pool)
            if (Weight(idx, id) > Weight(idx, best) || Weight(idx, id) == Weight(idx, best) && id < best)
                best = id;
        return best;
    }

    /// <summary>
    /// Needs the uint products to wrap on overflow. Looks are computed anew from this, so a change
    /// to a constant or a shift would give existing rivals other faces.
    /// </summary>
    public static uint Weight(int idx, int profileId)
    {
        const uint basis = 2166136261, prime = 16777619;
        var weight = ((((uint)idx ^ basis) * prime) ^ (uint)profileId) * prime;
        weight = (weight ^ (weight >> 15)) * 2246822519;
        return weight ^ (weight >> 13);
    }

    static int Slots(float rate) => (int)MathF.Round(Math.Clamp(rate, 0, 1) * Resolution);
}

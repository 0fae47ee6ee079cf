/*
 * Carries one payment as a mutable record: an item id, an amount and an optional substitute. JSON
 * reads and writes the four marked fields alone; the properties are worked out from them on each
 * read, so they can't go stale when a field changes. RewardManager uses the id tests to choose
 * between a timer and the wallet, and MinigameCurrency switches on the id itself.
 */
using Newtonsoft.Json;

namespace Orbolo;

/// <summary>What a feature pays: an item with a count, and what is paid instead when the player can't take that item now.</summary>
[Serializable, NonTryCatchable, JsonObject(MemberSerialization.OptIn)]
public class RewardInfo : IRewardInfo
{
    public const string InfinitePrefix = "inf_";
    const string EnergyBallId = "energyball";

    [JsonProperty] public string ItemId = "";

    /// <summary>Minutes for an infinite booster.</summary>
    [JsonProperty] public int Count;

    [JsonProperty] public string? FallbackItemId;
    [JsonProperty] public int FallbackCount;

    /// <summary>For tables and saved records.</summary>
    public RewardInfo()
    {
    }

    public RewardInfo(string itemId, int count) => (ItemId, Count) = (itemId, count);

    /// <summary>
    /// Copies the fallback as well, so WithFallback on the copy leaves the source as it was.
    /// </summary>
    public RewardInfo(RewardInfo other) : this(other.ItemId, other.Count) =>
        (FallbackItemId, FallbackCount) = (other.FallbackItemId, other.FallbackCount);

    public string Name => ItemId;
    public int CountOrMinutes => Count;

    /// <summary>
    /// Needs both an id and a positive count. ConditionalEnergyBall(5) stores "energyball" with 0,
    /// so this is false although IsConditionalEnergyBall, which looks at the id alone, is true.
    /// </summary>
    public bool HasFallback => !string.IsNullOrEmpty(FallbackItemId) && FallbackCount > 0;
    /// <summary>
    /// A new record on each read, with no fallback of its own; changing it does not change this
    /// one.
    /// </summary>
    public RewardInfo? Fallback => HasFallback ? new(FallbackItemId!, FallbackCount) : null;

    /// <summary>An energy ball that is only paid while its event can use it.</summary>
    public bool IsConditionalEnergyBall => ItemId == EnergyBallId && !string.IsNullOrEmpty(FallbackItemId);

    /// <summary>Used during a level.</summary>
    public bool IsPlayBooster => ItemId is "fire" or "rainbow" or "lightning" or "beam";

    /// <summary>Chosen before a level.</summary>
    public bool IsReadyBooster => ItemId is "tripleswap" or "magicbomb" or "waterballoon";

    /// <summary>
    /// RewardManager.GiveMinutes relies on this test before it cuts the prefix off by length:
    /// "inf_magicbomb" becomes "magicbomb".
    /// </summary>
    public bool IsInfinity => BeginsWith(InfinitePrefix);
    public bool IsProfileFrame => BeginsWith(RewardManifest.FramePrefix);
    public bool IsProfileAvatar => BeginsWith(RewardManifest.AvatarPrefix);
    public bool IsProfileNameDeco => BeginsWith(RewardManifest.NameDecoPrefix);

    public static RewardInfo Coin(int count) => new("coin", count);
    public static RewardInfo Fire(int count = 1) => new("fire", count);
    public static RewardInfo Rainbow(int count = 1) => new("rainbow", count);
    public static RewardInfo Lightning(int count = 1) => new("lightning", count);
    public static RewardInfo Beam(int count = 1) => new("beam", count);
    public static RewardInfo TripleSwap(int count = 1) => new("tripleswap", count);
    public static RewardInfo MagicBomb(int count = 1) => new("magicbomb", count);
    public static RewardInfo WaterBalloon(int count = 1) => new("waterballoon", count);
    public static RewardInfo Pickaxe(int count = 1) => new("pickaxe", count);
    public static RewardInfo Glove(int count = 1) => new("glove", count);
    public static RewardInfo EnergyBall(int count = 1) => new(EnergyBallId, count);
    public static RewardInfo DoubleTicket(int count = 1) => new("doubleTicket", count);
    /// <summary>
    /// The count is minutes here and in the next two, so the default pays one minute, not one
    /// booster.
    /// </summary>
    public static RewardInfo InfTripleSwap(int count = 1) => new("inf_tripleswap", count);
    public static RewardInfo InfMagicBomb(int count = 1) => new("inf_magicbomb", count);
    public static RewardInfo InfWaterBalloon(int count = 1) => new("inf_waterballoon", count);
    public static RewardInfo FrameGold(int count = 1) => new("frame_gold", count);

    /// <param name="fallback">Without one nothing is paid in its place.</param>
    public static RewardInfo ConditionalEnergyBall(int count, RewardInfo? fallback = null) =>
        EnergyBall(count).WithFallback(fallback?.ItemId ?? EnergyBallId, fallback?.Count ?? 0);

    /// <summary>Changes this record and answers it.</summary>
    public RewardInfo WithFallback(string? itemId, int count)
    {
        // Overwrites in place, so a record that is held elsewhere changes there too; copy it first
        // if that matters.
        FallbackItemId = itemId;
        FallbackCount = count;
        return this;
    }

    public override string ToString() => $"{ItemId} x{Count}";

    /// <summary>
    /// JSON can put null into ItemId; that counts as no match instead of throwing.
    /// </summary>
    bool BeginsWith(string prefix) => ItemId?.StartsWith(prefix, StringComparison.Ordinal) == true;
}

/*
 * Keeps the state of a merge round: the board, the collection entries and pass tiers found or
 * claimed, and flags for things shown or logged. Load reads it through EventRecords with FromJson,
 * which takes the compact form only if its v is above 0. Save goes the other way through
 * MergeCompactData, so a field added here must be carried there too or it isn't kept. Seeds and
 * the paid pass are read from the wallet and left out of the JSON.
 */
using Newtonsoft.Json;

namespace Orbolo.Merge;

/// <summary>The player's round. Seeds and the bought pass live in the wallet.</summary>
public sealed class MergeUserData
{
    public const int PassTierCount = 11;
    public const string PlayerPrefsKey = "MergeUserData_SAVE_KEY";

    /// <summary>Absent only until the manager has validated the record.</summary>
    public MergeBoard board = null!;

    public string? seasonKey, themeKey;
    public int highestATier, passSeenTier;
    public bool[] discovered = NewEntries(), coinClaimed = NewEntries(), newItemShown = NewEntries();
    /// <summary>
    /// Eleven entries each. PassIndex gives the place of a tier, so the tiers that fit run from
    /// PassFirstTier to PassFirstTier + 10.
    /// </summary>
    public bool[] passFreeClaimed = new bool[PassTierCount], passPaidClaimed = new bool[PassTierCount],
        passForceShown = new bool[PassTierCount];
    public bool finalRewardAClaimed, finalRewardBClaimed, collectionCompleteClaimed;
    public int consumableTooltipMask;
    public bool tutorialCompleted, tutorialSeedGranted, startPopupShown, bannerSeen;
    public bool joinLogged, openPending, commonJoinLogged, firstMergeLogged, endLogged, lastChanceShown;

    /// <summary>Seeds earned while another mini-game held the slot, and the round that they are for.</summary>
    public int bankSeed;
    public string? bankRound;

    [JsonIgnore]
    public int seed
    {
        get => Wallet.GetItemCount(MergeConfig.SeedItemId);
        // Takes the new total and not a difference, so seed += 5 reads the wallet first and then
        // writes the sum.
        set => TokenRecords.SetWalletCount(MergeConfig.SeedItemId, value);
    }

    [JsonIgnore]
    public bool hasPaidPass => Wallet.GetItemCount(MergeConfig.PassItemId) > 0;

    [JsonIgnore]
    public bool HasData => !string.IsNullOrEmpty(seasonKey);

    public static int PassIndex(int tier) => tier - MergeConfig.PassFirstTier;

    /// <summary>-1 for coins and tickets, which aren't collected.</summary>
    public static int CollectionIndex(MergeObjectId id) => id.kind switch
    {
        MergeKind.A => id.tier - 1,
        MergeKind.B => id.tier - 1 + MergeConfig.MaxTierA,
        _ => -1,
    };

    /// <summary>
    /// Undoes CollectionIndex: index 0 is A(1), and index MaxTierA is B(1). The -1 of uncollected
    /// kinds mustn't come here, as it would give A(0).
    /// </summary>
    public static MergeObjectId CollectionId(int index) =>
        index >= MergeConfig.MaxTierA ? MergeConfig.B(index + 1 - MergeConfig.MaxTierA) : MergeConfig.A(index + 1);

    /// <summary>
    /// C of tier t has bit t and D of tier t has bit t + 8, so tier 1 gives 2 and 512. Other kinds
    /// give 0, which reads as not shown and which marking leaves without effect.
    /// </summary>
    public static int ConsumableTooltipBit(MergeObjectId id) => id.kind switch
    {
        MergeKind.C => 1 << id.tier,
        MergeKind.D => 1 << (id.tier + 8),
        _ => 0,
    };

    /// <summary>Reads the compact form, or the full one that was stored before it.</summary>
    [NonTryCatchable]
    public static MergeUserData? FromJson(string json) =>
        JsonWrapper.Deserialize<MergeCompactData>(json) is { v: > 0 } compact
            ? compact.ToUserData()
            : JsonWrapper.Deserialize<MergeUserData>(json);

    public static MergeUserData Load() => EventRecords.Load(PlayerPrefsKey, FromJson);

    /// <summary>
    /// The pattern stops at -1, so coins and tickets give false and don't index the array.
    /// </summary>
    public bool IsDiscovered(MergeObjectId id) => CollectionIndex(id) is >= 0 and var index && discovered[index];

    public bool IsConsumableTooltipShown(MergeObjectId id) => (consumableTooltipMask & ConsumableTooltipBit(id)) != 0;

    public void MarkConsumableTooltipShown(MergeObjectId id) => consumableTooltipMask |= ConsumableTooltipBit(id);

    public bool IsPassTierAchieved(int tier) => tier >= MergeConfig.PassFirstTier && highestATier >= tier;

    public bool[] PassClaims(bool paid) => paid ? passPaidClaimed : passFreeClaimed;

    public ZelqResult Save(bool dataSync) =>
        EventRecords.Store(MergeCompactData.FromUserData(this), PlayerPrefsKey, dataSync ? MergeManager.SorvanicKey : null);

    static bool[] NewEntries() => new bool[MergeConfig.CollectionSlotCount];
}

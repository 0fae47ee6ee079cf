/*
 * Holds what is saved of one player's event: the tier, the flags and the season with its slots.
 * Only members with a JsonProperty are written; the other properties are worked out on each read
 * from them, the config and the wallet. FromJson accepts cloud data in either form, Load and Save
 * go through EventRecords under one key, and Validate brings loaded values back into range.
 */
using Newtonsoft.Json;

namespace Orbolo.AncientPulse;

/// <summary>The player's saved record of the event. His energy balls lie in the wallet.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class AncientPulseUserData
{
    public const string PlayerPrefsKey = "AncientPulseUserData_SAVE_KEY";

    /// <summary>The only flag that outlives a season.</summary>
    [JsonProperty("td")] public bool isTutorialDone;
    [JsonProperty("tr")] public int SeasonTier = AncientPulseConfig.DefaultTier;
    [JsonProperty("tg")] public bool isStartTokenGranted;
    [JsonProperty("jl")] public bool isJoinLogged;
    [JsonProperty("rs")] public bool isResultSeen;
    [JsonProperty("sp")] public bool isStartPopupShown;
    [JsonProperty("gc")] public bool isGrandPrizeClaimed;
    [JsonProperty("fc")] public bool isFrameClaimed;
    [JsonProperty("se")] public AncientPulseSeason Season = new();

    /// <summary>
    /// Runs before JSON is read into the object, so it covers only the fresh season; loaded values
    /// need Validate.
    /// </summary>
    public AncientPulseUserData() => Season.Validate();

    /// <summary>Setting it doesn't save the wallet.</summary>
    public int TokenCount
    {
        get => Wallet.GetItemCount(AncientPulseConfig.TokenItemId);
        set => TokenRecords.SetWalletCount(AncientPulseConfig.TokenItemId, value, AncientPulseConfig.SeasonResetWhere);
    }

    public int SlotGoal => AncientPulseConfig.GetSlotGoal(SeasonTier);

    public bool IsAllSlotCompleted => Season.GetCompletedSlotCount(SeasonTier) == Define.SlotCount;

    /// <summary>
    /// Claiming both prizes isn't enough: with 3 of the 4 slots completed the event is still
    /// unfinished.
    /// </summary>
    public bool isFinished => isGrandPrizeClaimed && isFrameClaimed && IsAllSlotCompleted;

    public bool HasData =>
        isStartTokenGranted || TokenCount > 0 || Season.MatchedSlotCount > 0 || Season.GetTotalCombinedEP(SeasonTier) > 0;

    /// <summary>The cloud keeps the compact form; older versions sent the whole record.</summary>
    [NonTryCatchable]
    public static AncientPulseUserData FromJson(string json) =>
        (JsonWrapper.Deserialize<AncientPulseCompactData>(json) is { v: >= 1 } compact
            ? compact.ToUserData()
            : JsonWrapper.Deserialize<AncientPulseUserData>(json)) ?? new();

    public static AncientPulseUserData Load() => EventRecords.Load<AncientPulseUserData>(PlayerPrefsKey);

    /// <summary>
    /// The key goes along only with dataSync; otherwise null is passed in its place.
    /// </summary>
    public ZelqResult Save(bool dataSync) => EventRecords.Save(this, PlayerPrefsKey, dataSync ? AncientPulseConfig.SorvanicKey : null);

    public void Validate()
    {
        SeasonTier = AncientPulseConfig.ClampTier(SeasonTier);
        // JSON with an explicit null overwrites the initializer's season, and the next line would
        // then throw.
        Season ??= new();
        Season.Validate();
    }
}

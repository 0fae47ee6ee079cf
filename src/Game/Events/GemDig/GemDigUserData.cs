/*
 * Holds what a player's round keeps: the gems and their places, the uncovered tiles, the claimed
 * cases, and the leftover and banked pickaxes. The current case and the finished state are worked
 * out from the claims, and the pickaxe count is read from the wallet, so these stay out of the
 * JSON. Load and Save go through EventRecords under one key, while FromJson tells the compact form
 * by its v, which the whole record doesn't have.
 */
using System.ComponentModel;
using Newtonsoft.Json;

namespace Orbolo;

/// <summary>A gem on the board, from its upper left tile.</summary>
[NonTryCatchable]
public class GemDigMineralData
{
    public int startRow, startCol, width, height;
    public bool isDiscovered;

    [JsonIgnore]
    public int TileCount => width * height;

    /// <summary>
    /// The far edges are outside: a gem 2 wide from column 3 covers 3 and 4, not 5.
    /// </summary>
    public bool ContainsTile(int tileRow, int tileCol) =>
        tileRow >= startRow && tileRow < startRow + height && tileCol >= startCol && tileCol < startCol + width;

    /// <summary>The indices of its tiles.</summary>
    public IEnumerable<int> Tiles(int boardCols) =>
        Enumerable.Range(0, TileCount).Select(i => (startRow + i / width) * boardCols + startCol + i % width);
}

/// <summary>All that Gem Dig saves. The pickaxes are in the wallet.</summary>
public class GemDigUserData : ITokenRoundRecord
{
    /// <summary>
    /// Both name stored data: with other values, earlier saves or the wallet's pickaxes would not
    /// be found.
    /// </summary>
    public const string PlayerPrefsKey = "GemDigUserData_SAVE_KEY", PickaxeId = "pickaxe";

    /// <summary>Row by row.</summary>
    public bool[]? tileRevealed;

    public GemDigMineralData[]? minerals;
    public bool[]? stageRewardClaimed = new bool[GemDigCaseConfig.MaxCaseNumber];

    /// <summary>
    /// A save without this field reads as 0, not 1, because Populate puts the DefaultValue over the
    /// initializer. A new record starts at 1.
    /// </summary>
    [DefaultValue(0), JsonProperty(DefaultValueHandling = DefaultValueHandling.Populate)]
    public int eventInfoRoundVersion = 1;

    public bool tutorialCompleted;

    /// <summary>The round that has ended while pickaxes were left, and its end in UTC ticks.</summary>
    public string? leftoverRound;

    public long leftoverRoundEnd;

    /// <summary>Earned while the board couldn't take them.</summary>
    public int bankPickaxes;

    public string? bankRound;

    /// <summary>
    /// The setter changes the wallet directly, without a call to Save.
    /// </summary>
    [JsonIgnore]
    public int pickaxes
    {
        get => Wallet.GetItemCount(PickaxeId);
        set => TokenRecords.SetWalletCount(PickaxeId, value);
    }

    [JsonIgnore]
    public int currentStageCase => TokenRecords.CurrentStage(stageRewardClaimed);

    [JsonIgnore]
    public bool isFinished => IsClaimed(GemDigCaseConfig.MaxCaseNumber);

    /// <summary>
    /// The tile check catches a player who is still in case 1 and has spent the last pickaxe.
    /// </summary>
    [JsonIgnore]
    public bool HasData => pickaxes > 0 || currentStageCase > 1 || isFinished || HasAnyRevealedTile();

    /// <summary>
    /// False without an array, but true for an empty one, which has no covered tile.
    /// </summary>
    [JsonIgnore]
    public bool IsAllTilesRevealed => tileRevealed != null && Array.IndexOf(tileRevealed, false) < 0;

    int ITokenRoundRecord.Tokens { get => pickaxes; set => pickaxes = value; }
    int ITokenRoundRecord.Bank { get => bankPickaxes; set => bankPickaxes = value; }
    string? ITokenRoundRecord.BankRound { get => bankRound; set => bankRound = value; }
    bool[]? ITokenRoundRecord.Claimed => stageRewardClaimed;
    int ITokenRoundRecord.Stage => currentStageCase;
    bool ITokenRoundRecord.IsFinished => isFinished;
    bool ITokenRoundRecord.IsTutorialCompleted => tutorialCompleted;

    (string? Key, long End) ITokenRoundRecord.Leftover
    {
        get => (leftoverRound, leftoverRoundEnd);
        set => (leftoverRound, leftoverRoundEnd) = value;
    }

    /// <summary>The cloud keeps the compact form; older versions sent the whole record.</summary>
    [NonTryCatchable]
    public static GemDigUserData? FromJson(string json) =>
        JsonWrapper.Deserialize<GemDigCompactData>(json) is { v: >= 1 } compact
            ? compact.ToUserData()
            : JsonWrapper.Deserialize<GemDigUserData>(json);

    public static GemDigUserData Load() => EventRecords.Load<GemDigUserData>(PlayerPrefsKey);

    public bool IsClaimed(int caseNumber) => TokenRecords.IsClaimed(stageRewardClaimed, caseNumber);

    public bool HasAnyRevealedTile() => tileRevealed != null && Array.IndexOf(tileRevealed, true) >= 0;

    /// <summary>
    /// The length check is needed because All is true for an empty array.
    /// </summary>
    public bool IsCurrentStageClear() => minerals is { Length: > 0 } && minerals.All(mineral => mineral.isDiscovered);

    public ZelqResult Save(bool dataSync) => EventRecords.Store(this, PlayerPrefsKey, dataSync ? GemDigConfig.EventId : null);
}

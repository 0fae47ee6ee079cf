/*
 * Keeps the saved state of the event and works out the rest from it. Stage and finish are derived
 * from stageRewardClaimed, and the gloves are read from the wallet, so none of these is written to
 * the JSON. TokenRoundManager reaches the same state through ITokenRoundRecord, whose members pass
 * on to the fields here. Load and Save share one preferences key.
 */
using Newtonsoft.Json;

namespace Orbolo.TidyMart;

/// <summary>All that Tidy Mart saves. The gloves are in the wallet.</summary>
public sealed class TidyMartUserData : ITokenRoundRecord
{
    public const string PlayerPrefsKey = "TidyMartUserData_SAVE_KEY", GloveId = "glove";

    /// <summary>Earlier versions kept the gloves here.</summary>
    [JsonProperty("tokens")]
    public int legacyTokens;

    public TidyMartBoardData? board;
    /// <summary>
    /// Stage n is at index n - 1. A loaded array may have another length until ValidateUserData has
    /// run.
    /// </summary>
    public bool[] stageRewardClaimed = new bool[TidyMartStageConfig.MaxStageNumber];
    public bool tutorialCompleted, stage3TutorialShown, isIntroShown, seasonStartTokenGranted;
    public bool[] stageIntroShown = new bool[TidyMartStageConfig.MaxStageNumber];
    public string? leftoverRound;
    public long leftoverRoundEnd;
    public int bankTokens;
    public string? bankRound;

    /// <summary>The gloves for the start of <see cref="bankRound"/> are in the bank.</summary>
    public bool bankStartGranted;

    /// <summary>
    /// Left out of the JSON, where the name "tokens" belongs to legacyTokens. Setting it changes
    /// the wallet at once, without a Save of this record.
    /// </summary>
    [JsonIgnore]
    public int tokens
    {
        get => Wallet.GetItemCount(GloveId);
        set => TokenRecords.SetWalletCount(GloveId, value);
    }

    /// <summary>
    /// Has no setter: a stage is passed by setting its flag.
    /// </summary>
    [JsonIgnore]
    public int currentStage => TokenRecords.CurrentStage(stageRewardClaimed);

    [JsonIgnore]
    public bool isFinished => TokenRecords.IsClaimed(stageRewardClaimed, TidyMartStageConfig.MaxStageNumber);

    /// <summary>
    /// CheckTimer logs an end only when this holds; a start grant is enough, even with all gloves
    /// spent on stage 1.
    /// </summary>
    [JsonIgnore]
    public bool HasData => tokens > 0 || currentStage > 1 || isFinished || seasonStartTokenGranted;

    int ITokenRoundRecord.Tokens { get => tokens; set => tokens = value; }
    int ITokenRoundRecord.Bank { get => bankTokens; set => bankTokens = value; }
    string? ITokenRoundRecord.BankRound { get => bankRound; set => bankRound = value; }
    bool[]? ITokenRoundRecord.Claimed => stageRewardClaimed;
    int ITokenRoundRecord.Stage => currentStage;
    bool ITokenRoundRecord.IsFinished => isFinished;
    bool ITokenRoundRecord.IsTutorialCompleted => tutorialCompleted;

    (string? Key, long End) ITokenRoundRecord.Leftover
    {
        get => (leftoverRound, leftoverRoundEnd);
        set => (leftoverRound, leftoverRoundEnd) = value;
    }

    /// <summary>The cloud keeps the compact form; older versions sent the whole record.</summary>
    [NonTryCatchable]
    public static TidyMartUserData? FromJson(string json) =>
        JsonWrapper.Deserialize<TidyMartCompactData>(json) is { v: >= 1 } compact
            ? compact.ToUserData()
            : JsonWrapper.Deserialize<TidyMartUserData>(json);

    public static TidyMartUserData Load() => EventRecords.Load<TidyMartUserData>(PlayerPrefsKey);

    /// <summary>
    /// A missing board counts as not clear.
    /// </summary>
    public bool IsCurrentStageClear() => board?.IsStageClear() == true;

    public ZelqResult Save(bool dataSync) => EventRecords.Store(this, PlayerPrefsKey, dataSync ? TidyMartManager.SorvanicKey : null);
}

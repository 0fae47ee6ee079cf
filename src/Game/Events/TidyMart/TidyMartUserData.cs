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
    public bool[] stageRewardClaimed = new bool[TidyMartStageConfig.MaxStageNumber];
    public bool tutorialCompleted, stage3TutorialShown, isIntroShown, seasonStartTokenGranted;
    public bool[] stageIntroShown = new bool[TidyMartStageConfig.MaxStageNumber];
    public string? leftoverRound;
    public long leftoverRoundEnd;
    public int bankTokens;
    public string? bankRound;

    /// <summary>The gloves for the start of <see cref="bankRound"/> are in the bank.</summary>
    public bool bankStartGranted;

    [JsonIgnore]
    public int tokens
    {
        get => Wallet.GetItemCount(GloveId);
        set => TokenRecords.SetWalletCount(GloveId, value);
    }

    [JsonIgnore]
    public int currentStage => TokenRecords.CurrentStage(stageRewardClaimed);

    [JsonIgnore]
    public bool isFinished => TokenRecords.IsClaimed(stageRewardClaimed, TidyMartStageConfig.MaxStageNumber);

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

    public static TidyMartUserData Load() => EventRecords.Load<TidyMartUserData>(PlayerPrefsKey);

    public bool IsCurrentStageClear() => board?.IsStageClear() == true;

    public ZelqResult Save(bool dataSync) => EventRecords.Store(this, PlayerPrefsKey, dataSync ? TidyMartManager.SorvanicKey : null);
}

/// <summary>The record as the cloud keeps it. Errors are the caller's.</summary>
[NonTryCatchable]
public sealed class TidyMartCompactData
{
    const int FlagCount = 5;

    public int v = 1;
    public int rc, si, f, tk;
    public int[][]? b;
    public string? lr;
    public long le;
    public int bt;
    public string? br;

    public static TidyMartCompactData FromUserData(TidyMartUserData data) => new()
    {
        rc = TokenRecords.EncodeBoolArray(data.stageRewardClaimed),
        si = TokenRecords.EncodeBoolArray(data.stageIntroShown),
        f = TokenRecords.EncodeBoolArray(
            [data.tutorialCompleted, data.isIntroShown, data.seasonStartTokenGranted, data.stage3TutorialShown, data.bankStartGranted]),
        b = EncodeBoard(data.board),
        lr = data.leftoverRound,
        le = data.leftoverRoundEnd,
        bt = data.bankTokens,
        br = data.bankRound,
    };

    public TidyMartUserData ToUserData()
    {
        var flags = TokenRecords.DecodeBoolArray(f, FlagCount);
        return new()
        {
            stageRewardClaimed = TokenRecords.DecodeBoolArray(rc, TidyMartStageConfig.MaxStageNumber),
            stageIntroShown = TokenRecords.DecodeBoolArray(si, TidyMartStageConfig.MaxStageNumber),
            tutorialCompleted = flags[0],
            isIntroShown = flags[1],
            seasonStartTokenGranted = flags[2],
            stage3TutorialShown = flags[3],
            bankStartGranted = flags[4],
            legacyTokens = tk,
            board = DecodeBoard(b),
            leftoverRound = lr,
            leftoverRoundEnd = le,
            bankTokens = bt,
            bankRound = br,
        };
    }

    static int[][]? EncodeBoard(TidyMartBoardData? board) =>
        board?.cells?.Select(cell => cell.layers.SelectMany(layer => layer.slots).ToArray()).ToArray();

    static TidyMartBoardData? DecodeBoard(int[][]? compact) => compact == null ? null : new() { cells = [.. compact.Select(DecodeCell)] };

    static TidyMartCell DecodeCell(int[]? slots)
    {
        var rows = (slots ?? []).Chunk(TidyMartStageConfig.SlotsPerCell).Where(row => row.Length == TidyMartStageConfig.SlotsPerCell);
        return new() { layers = [.. rows.Select(row => new TidyMartLayer(row))] };
    }
}

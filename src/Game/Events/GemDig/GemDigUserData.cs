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

    public bool ContainsTile(int tileRow, int tileCol) =>
        tileRow >= startRow && tileRow < startRow + height && tileCol >= startCol && tileCol < startCol + width;

    /// <summary>The indices of its tiles.</summary>
    public IEnumerable<int> Tiles(int boardCols) =>
        Enumerable.Range(0, TileCount).Select(i => (startRow + i / width) * boardCols + startCol + i % width);
}

/// <summary>All that Gem Dig saves. The pickaxes are in the wallet.</summary>
public class GemDigUserData
{
    public const string PlayerPrefsKey = "GemDigUserData_SAVE_KEY", PickaxeId = "pickaxe";

    /// <summary>Row by row.</summary>
    public bool[]? tileRevealed;

    public GemDigMineralData[]? minerals;
    public bool[]? stageRewardClaimed = new bool[GemDigCaseConfig.MaxCaseNumber];

    [DefaultValue(0), JsonProperty(DefaultValueHandling = DefaultValueHandling.Populate)]
    public int eventInfoRoundVersion = 1;

    public bool tutorialCompleted;

    /// <summary>The round that has ended while pickaxes were left, and its end in UTC ticks.</summary>
    public string? leftoverRound;

    public long leftoverRoundEnd;

    /// <summary>Earned while the board couldn't take them.</summary>
    public int bankPickaxes;

    public string? bankRound;

    [JsonIgnore]
    public int pickaxes
    {
        get => Wallet.GetItemCount(PickaxeId);
        set
        {
            var change = value - pickaxes;
            if (change > 0)
                Wallet.Gain(PickaxeId, change);
            else if (change < 0)
                Wallet.Use(PickaxeId, -change);
        }
    }

    [JsonIgnore]
    public int currentStageCase =>
        stageRewardClaimed == null ? 1 : Array.IndexOf(stageRewardClaimed, false) is >= 0 and var open ? open + 1 : stageRewardClaimed.Length;

    [JsonIgnore]
    public bool isFinished => IsClaimed(GemDigCaseConfig.MaxCaseNumber);

    [JsonIgnore]
    public bool HasData => pickaxes > 0 || currentStageCase > 1 || isFinished || HasAnyRevealedTile();

    [JsonIgnore]
    public bool IsAllTilesRevealed => tileRevealed != null && Array.IndexOf(tileRevealed, false) < 0;

    public static GemDigUserData Load()
    {
        var json = Preferences.GetText(PlayerPrefsKey);
        if (string.IsNullOrEmpty(json))
            return new();
        try
        {
            var data = JsonWrapper.Deserialize<GemDigUserData>(json);
            DebugWrapper.CheckAssert(data != null, static () => "GemDigUserData.Load - Deserialization is null");
            return data ?? new();
        }
        catch (Exception error)
        {
            DebugWrapper.CheckAssert(false, () => "GemDigUserData.Load exception: " + error.Message);
            return new();
        }
    }

    public bool IsClaimed(int caseNumber) => stageRewardClaimed?.Length >= caseNumber && stageRewardClaimed[caseNumber - 1];

    public bool HasAnyRevealedTile() => tileRevealed != null && Array.IndexOf(tileRevealed, true) >= 0;

    public bool IsCurrentStageClear() => minerals is { Length: > 0 } && minerals.All(mineral => mineral.isDiscovered);

    public ZelqResult Save(bool dataSync)
    {
        Preferences.SetText(PlayerPrefsKey, JsonWrapper.Serialize(this));
        if (dataSync)
            SorvanicWrapper.UploadClientData(GemDigConfig.EventId);
        return ZelqResult.Success;
    }
}

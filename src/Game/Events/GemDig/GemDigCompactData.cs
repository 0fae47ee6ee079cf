/*
 * Packs GemDigUserData into a small record for storage and unpacks it again. Revealed tiles become
 * Base64 bits and gems become triples of row, column and found flag; tile counts and gem sizes are
 * left out and come back from the case config. The two directions must be changed together, and
 * the short field names are part of the stored form.
 */
using System.ComponentModel;
using Newtonsoft.Json;

namespace Orbolo;

/// <summary>The record as the cloud keeps it. Errors are the caller's.</summary>
[NonTryCatchable]
public sealed class GemDigCompactData
{
    public int v = 1;

    /// <summary>
    /// A JSON record without this key reads as 0, not as the initializer's 1, because Populate
    /// fills in the DefaultValue. GemDigLogHelper tests for that 0.
    /// </summary>
    [DefaultValue(0), JsonProperty(DefaultValueHandling = DefaultValueHandling.Populate)]
    public int ev = 1;

    public string? tr;
    public int[][]? m;
    public int rc, f;
    public string? lr;
    public long le;
    public int bp;
    public string? br;

    public static GemDigCompactData FromUserData(GemDigUserData data) => new()
    {
        ev = data.eventInfoRoundVersion,
        tr = EncodeTileRevealed(data.tileRevealed),
        m = EncodeMinerals(data.minerals),
        rc = TokenRecords.EncodeBoolArray(data.stageRewardClaimed),
        f = data.tutorialCompleted ? 1 : 0,
        lr = data.leftoverRound,
        le = data.leftoverRoundEnd,
        bp = data.bankPickaxes,
        br = data.bankRound,
    };

    public GemDigUserData ToUserData()
    {
        var data = new GemDigUserData
        {
            eventInfoRoundVersion = ev,
            stageRewardClaimed = TokenRecords.DecodeBoolArray(rc, GemDigCaseConfig.MaxCaseNumber),
            leftoverRound = lr,
            tutorialCompleted = (f & 1) != 0,
            leftoverRoundEnd = le,
            bankPickaxes = bp,
            bankRound = br,
        };
        // Has to follow the initializer: currentStageCase is not kept in the record but read from
        // the data just filled, and it decides the tile count and the gem sizes.
        data.tileRevealed = DecodeTileRevealed(tr, GemDigCaseConfig.GetCase(data.currentStageCase).TileCount);
        data.minerals = DecodeMinerals(m, data.currentStageCase);
        return data;
    }

    static string? EncodeTileRevealed(bool[]? flags)
    {
        if (flags is not { Length: > 0 })
            return null;
        // Rounds up to whole bytes: 16 tiles take 2 bytes and 25 take 4.
        var bytes = new byte[(flags.Length + 7) / 8];
        new BitArray(flags).CopyTo(bytes, 0);
        return Convert.ToBase64String(bytes);
    }

    static bool[] DecodeTileRevealed(string? base64, int tileCount)
    {
        // Nothing stored means a board with every tile closed.
        if (string.IsNullOrEmpty(base64))
            return new bool[tileCount];
        var bits = new BitArray(Convert.FromBase64String(base64));
        // Reads just tileCount bits and so drops the padding, such as the last 7 of 32 for 25
        // tiles. Too few bits make Get throw.
        return [.. Enumerable.Range(0, tileCount).Select(bits.Get)];
    }

    static int[][]? EncodeMinerals(GemDigMineralData[]? minerals) =>
        minerals?.Select(mineral => new[] { mineral.startRow, mineral.startCol, mineral.isDiscovered ? 1 : 0 }).ToArray();

    static GemDigMineralData[]? DecodeMinerals(int[][]? compact, int caseNumber) => compact?.Select((entry, i) =>
    {
        // Gem i takes its size from the i-th spec of the case. An entry beyond the specs gets the
        // default spec, with width and height 0.
        var spec = GemDigCaseConfig.GetCase(caseNumber).Minerals.ElementAtOrDefault(i);
        return new GemDigMineralData
        {
            startRow = entry[0],
            startCol = entry[1],
            isDiscovered = entry[2] != 0,
            width = spec.Width,
            height = spec.Height,
        };
    }).ToArray();
}

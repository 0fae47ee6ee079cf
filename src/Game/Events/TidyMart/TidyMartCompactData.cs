/*
 * Converts the player's record to and from a small form with short field names. FromUserData packs
 * the bool arrays into ints and joins each shelf's rows into one array; ToUserData undoes both.
 * The field names and the order of the flags are the stored format, so both methods must change
 * together.
 */
using Newtonsoft.Json;

namespace Orbolo.TidyMart;

/// <summary>The record as the cloud keeps it. Errors are the caller's.</summary>
[NonTryCatchable]
public sealed class TidyMartCompactData
{
    /// <summary>
    /// Must equal the number of flags listed in FromUserData and read in ToUserData. Putting a new
    /// one anywhere but last would shift those already stored.
    /// </summary>
    const int FlagCount = 5;

    /// <summary>0 for a text that lacks it: a whole record.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Populate)]
    public int v = 1;

    /// <summary>
    /// FromUserData does not fill tk, so new records carry 0; ToUserData hands a stored value on as
    /// legacyTokens.
    /// </summary>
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

    /// <summary>
    /// Rows [1, 2, -1] and [3, 3, 4] become [1, 2, -1, 3, 3, 4]. Empty slots are written too, since
    /// the reader finds rows by length alone.
    /// </summary>
    static int[][]? EncodeBoard(TidyMartBoardData? board) =>
        board?.cells?.Select(cell => cell.layers.SelectMany(layer => layer.slots).ToArray()).ToArray();

    /// <summary>
    /// Null stays null, so having no board is kept apart from a board without shelves.
    /// </summary>
    static TidyMartBoardData? DecodeBoard(int[][]? compact) => compact == null ? null : new() { cells = [.. compact.Select(DecodeCell)] };

    static TidyMartCell DecodeCell(int[]? slots)
    {
        // A tail shorter than three is dropped: seven numbers give two rows. A null shelf reads as
        // an empty one.
        var rows = (slots ?? []).Chunk(TidyMartStageConfig.SlotsPerCell).Where(row => row.Length == TidyMartStageConfig.SlotsPerCell);
        return new() { layers = [.. rows.Select(row => new TidyMartLayer(row))] };
    }
}

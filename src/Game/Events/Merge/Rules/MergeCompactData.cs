/*
 * Converts the player's event data to a compact record and back. FromUserData packs the bool
 * arrays into ints, the single flags into f and the board into strings through EncodeBoard;
 * ToUserData reverses this. Both have to cover the same fields and flags, or a value is lost on
 * the way. The board comes back as decoded, before any repair.
 */
using static Orbolo.TokenRecords;

namespace Orbolo.Merge;

/// <summary>The record as it is stored and uploaded. The fields are its keys, in their order.</summary>
public sealed partial class MergeCompactData
{
    /// <summary>
    /// These are bits of f, so a new flag needs a power of two that isn't taken, and the present
    /// values must stay for the sake of stored records.
    /// </summary>
    public const int FinalA = 1, FinalB = 2, CollectionComplete = 4, Tutorial = 32, TutorialSeed = 64, StartPopup = 128, JoinLog = 256;
    public const int FirstMergeLog = 512, EndLog = 1024, BannerSeen = 2048, LastChanceShown = 4096, OpenPending = 8192,
        CommonJoinLog = 16384;

    /// <summary>
    /// Written to v. The board's form is told by the presence of s, not by this number.
    /// </summary>
    const int FormatVersion = 2;

    public int v;
    public string? sk, tk;
    public int ht, pv, dc, cc, ni, pf, pp, ps, tm, f, bs;
    public string? br;

    /// <summary>The board: its cells, generators and waiting objects; its rules; the sources of what waits.</summary>
    public string? s, n, w;
    /// <summary>
    /// A record without this key leaves it at 0, which means the first rules.
    /// </summary>
    public int rv;
    public string? wf;

    /// <summary>The board in its older form, which is only read.</summary>
    public int[]? b;
    /// <summary>
    /// One array per generator: its cell index, then its outputs.
    /// </summary>
    public int[]?[]? g;
    public int[]? q;

    public static MergeCompactData FromUserData(MergeUserData data)
    {
        var compact = new MergeCompactData
        {
            v = FormatVersion,
            sk = data.seasonKey,
            tk = data.themeKey,
            ht = data.highestATier,
            pv = data.passSeenTier,
            dc = EncodeBoolArray(data.discovered),
            cc = EncodeBoolArray(data.coinClaimed),
            ni = EncodeBoolArray(data.newItemShown),
            pf = EncodeBoolArray(data.passFreeClaimed),
            pp = EncodeBoolArray(data.passPaidClaimed),
            ps = EncodeBoolArray(data.passForceShown),
            tm = data.consumableTooltipMask,
            f = Bit(FinalA, data.finalRewardAClaimed) | Bit(FinalB, data.finalRewardBClaimed)
                | Bit(CollectionComplete, data.collectionCompleteClaimed) | Bit(Tutorial, data.tutorialCompleted)
                | Bit(TutorialSeed, data.tutorialSeedGranted) | Bit(StartPopup, data.startPopupShown) | Bit(JoinLog, data.joinLogged)
                | Bit(FirstMergeLog, data.firstMergeLogged) | Bit(EndLog, data.endLogged) | Bit(BannerSeen, data.bannerSeen)
                | Bit(LastChanceShown, data.lastChanceShown) | Bit(OpenPending, data.openPending) | Bit(
                    CommonJoinLog, data.commonJoinLogged),
            bs = data.bankSeed,
            br = data.bankRound,
        };
        // Without a board its strings stay null. The older fields b, g and q aren't filled here,
        // so saving moves an old record to the new form.
        if (data.board?.slots != null)
            EncodeBoard(data.board, compact);
        return compact;
    }

    /// <summary>
    /// The array lengths are passed in, since an int doesn't tell how many entries it stood for.
    /// The board can be null in spite of the mark that quiets the compiler: DecodeBoard gives null
    /// when the cells are missing or of the wrong number.
    /// </summary>
    public MergeUserData ToUserData() => new()
    {
        seasonKey = sk,
        themeKey = tk,
        highestATier = ht,
        passSeenTier = pv,
        discovered = DecodeBoolArray(dc, MergeConfig.CollectionSlotCount),
        coinClaimed = DecodeBoolArray(cc, MergeConfig.CollectionSlotCount),
        newItemShown = DecodeBoolArray(ni, MergeConfig.CollectionSlotCount),
        passFreeClaimed = DecodeBoolArray(pf, MergeUserData.PassTierCount),
        passPaidClaimed = DecodeBoolArray(pp, MergeUserData.PassTierCount),
        passForceShown = DecodeBoolArray(ps, MergeUserData.PassTierCount),
        consumableTooltipMask = tm,
        finalRewardAClaimed = Has(FinalA),
        finalRewardBClaimed = Has(FinalB),
        collectionCompleteClaimed = Has(CollectionComplete),
        tutorialCompleted = Has(Tutorial),
        tutorialSeedGranted = Has(TutorialSeed),
        startPopupShown = Has(StartPopup),
        joinLogged = Has(JoinLog),
        firstMergeLogged = Has(FirstMergeLog),
        endLogged = Has(EndLog),
        bannerSeen = Has(BannerSeen),
        lastChanceShown = Has(LastChanceShown),
        openPending = Has(OpenPending),
        commonJoinLogged = Has(CommonJoinLog),
        bankSeed = bs,
        bankRound = br,
        board = DecodeBoard(this)!,
    };

    static int Bit(int flag, bool isSet) => isSet ? flag : 0;

    bool Has(int flag) => (f & flag) != 0;
}

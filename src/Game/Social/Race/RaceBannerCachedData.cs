/*
 * Remembers the rank, score and finisher count that the strip last showed, and whether two of its
 * notices were seen. Nothing is held in memory: each property reads and writes preferences under a
 * key built by KeyOf, so objects made with the same arguments share their values. SetData stores
 * the three numbers, and ResetData clears those and both flags.
 */
namespace Orbolo;

/// <summary>What the race's strip on the ready popup last showed. It all lives in the preferences.</summary>
public sealed class RaceBannerCachedData
{
    readonly string raceKeyString;
    readonly bool useRaceKeySuffix;

    public RaceBannerCachedData(string? raceKeyString, bool useRaceKeySuffix)
    {
        // The result isn't used, so construction goes on after a failed check.
        DebugWrapper.CheckAssert(
            !string.IsNullOrEmpty(raceKeyString), static () => "RaceBannerCachedData.ctor::raceKeyString is null or empty");
        this.raceKeyString = raceKeyString ?? "";
        this.useRaceKeySuffix = useRaceKeySuffix;
    }

    public string CachedRankKey => KeyOf("BannerCachedRank");

    public string CachedScoreKey => KeyOf("BannerCachedScore");

    public string CachedReachedCountKey => KeyOf("BannerCachedReachedCount");

    public string HaveSeenCloseBehindOnThisScoreKey => KeyOf("BannerCachedHaveSeenCloseBehind");

    public string HaveSeenAlmostThereOnThisScoreKey => KeyOf("BannerCachedHaveSeenAlmostThere");

    public int CachedRank { get => Preferences.GetInt(CachedRankKey); set => Preferences.SetInt(CachedRankKey, value); }

    public int CachedScore { get => Preferences.GetInt(CachedScoreKey); set => Preferences.SetInt(CachedScoreKey, value); }

    /// <summary>How many racers had finished.</summary>
    public int CachedReachedCount
    {
        get => Preferences.GetInt(CachedReachedCountKey);
        set => Preferences.SetInt(CachedReachedCountKey, value);
    }

    /// <summary>
    /// Not tied to CachedScore by any code here: a new score leaves it set, and only a write of
    /// false or ResetData clears it.
    /// </summary>
    public bool HaveSeenCloseBehindOnThisScore
    {
        get => PlayerPrefsHelper.GetBool(HaveSeenCloseBehindOnThisScoreKey);
        set => PlayerPrefsHelper.SetBool(HaveSeenCloseBehindOnThisScoreKey, value);
    }

    public bool HaveSeenAlmostThereOnThisScore
    {
        get => PlayerPrefsHelper.GetBool(HaveSeenAlmostThereOnThisScoreKey);
        set => PlayerPrefsHelper.SetBool(HaveSeenAlmostThereOnThisScoreKey, value);
    }

    /// <summary>
    /// Leaves the two flags alone and doesn't call Preferences.Save, unlike ResetData.
    /// </summary>
    public ZelqResult SetData(int cachedRank, int cachedScore, int cachedReachedCount)
    {
        CachedRank = cachedRank;
        CachedScore = cachedScore;
        CachedReachedCount = cachedReachedCount;
        return ZelqResult.Success;
    }

    public ZelqResult ResetData()
    {
        SetData(0, 0, 0);
        HaveSeenCloseBehindOnThisScore = HaveSeenAlmostThereOnThisScore = false;
        Preferences.Save();
        return ZelqResult.Success;
    }

    /// <summary>
    /// With the suffix on and the key "orbolo-star-race", "BannerCachedRank" becomes
    /// "BannerCachedRank_orbolo-star-race". With it off the name stays bare, so two races without a
    /// suffix would overwrite each other.
    /// </summary>
    string KeyOf(string name) => useRaceKeySuffix ? $"{name}_{raceKeyString}" : name;
}

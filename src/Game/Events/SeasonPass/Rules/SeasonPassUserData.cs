/*
 * Holds and stores the player's record for one season, with the claims of each track packed into a
 * 64-bit mask. Load finds the record under the new or the legacy key, and MigrateLegacyData turns
 * claim rows into masks. Initialize starts a season on a table, and Save writes the record to the
 * preferences and can then upload it. Rows must be migrated before Save, which drops them and
 * rebuilds them from the masks only for records below the latest version.
 */
using Newtonsoft.Json;

namespace Orbolo;

/// <summary>The claims of one tier, as earlier versions kept them.</summary>
public sealed class SeasonPassUserRewardDataLegacy
{
    public bool receivedFreeReward, receivedPremiumReward;
}

/// <summary>Where the player stands in a season of the pass.</summary>
public sealed class SeasonPassUserData
{
    public const int LatestDataVersion = 1;
    public const string PrefsKeyNew = "SeasonPassUserData_SAVE_KEY", PrefsKeyLegacy = "SeasonPassUserData_SAVE_KEY_ZZZZ";

    public int seasonNumber;

    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public LiveOpsRewardConfig.SavedRewards? liveOpsRewards;

    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public string? tableName;

    public int progress, endlessBonusKeys;

    /// <summary>The progress that the player has watched; -1 until he opens the pass.</summary>
    public int lastCheckedProgress;

    public int dataVersion;
    /// <summary>
    /// Bit n stands for the tier with index n. A long has 64 bits, and a shift by 64 wraps round to
    /// bit 0, so an index must stay between 0 and 63.
    /// </summary>
    public long freeRewardMask, premiumRewardMask;

    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public List<SeasonPassUserRewardDataLegacy>? rewardDatas;

    [JsonIgnore]
    public bool HasData => !string.IsNullOrEmpty(tableName);

    public static SeasonPassUserData Empty() => new() { dataVersion = LatestDataVersion };

    public static SeasonPassUserData Load()
    {
        // The legacy key counts only while the new one holds no text, so an old record cannot
        // replace a newer one.
        var isLegacy = Preferences.GetText(PrefsKeyNew) is "" && Preferences.Has(PrefsKeyLegacy);
        var data = EventRecords.Find<SeasonPassUserData>(
            isLegacy ? PrefsKeyLegacy : PrefsKeyNew, emptyText: "SeasonPasUserData.Load - userData is null");
        if (data is null)
            return Empty();
        data.MigrateLegacyData();
        if (isLegacy)
        {
            // The new key is written before the old one is deleted, so a stop between the two
            // steps still leaves a record to load.
            data.Save(dataSync: false);
            Preferences.Delete(PrefsKeyLegacy);
        }
        return data;
    }

    public ZelqResult Initialize(SeasonPassTable? table, int seasonNum)
    {
        if (!Validator.Validate(table is not null, "SeasonPassUserData.Initialize :: table is null", out var refusal))
            return refusal;
        progress = 0;
        // Below any real progress, so that a season not yet opened differs from one opened at 0.
        lastCheckedProgress = -1;
        tableName = table.name;
        seasonNumber = seasonNum;
        // A capture that the record already has is kept; only a missing one is taken now. The
        // endless bonus later resolves its rewards from this capture.
        liveOpsRewards ??= LiveOpsRewardConfig.Capture(SeasonPassManager.LiveOpsEventId);
        rewardDatas = null;
        freeRewardMask = 0;
        premiumRewardMask = 0;
        return ZelqResult.Success;
    }

    /// <summary>
    /// The shift binds tighter than the mask test. With a mask of 13 (binary 1101), index 2 gives
    /// 3, whose last bit is 1, so it is claimed; index 1 gives 6, so it is not.
    /// </summary>
    public bool IsFreeRewardReceived(int levelIndex) => (freeRewardMask >> levelIndex & 1) != 0;
    public bool IsPremiumRewardReceived(int levelIndex) => (premiumRewardMask >> levelIndex & 1) != 0;
    public bool IsReceived(int levelIndex, bool isPremium) =>
        isPremium ? IsPremiumRewardReceived(levelIndex) : IsFreeRewardReceived(levelIndex);

    public ZelqResult SetFreeReward(int levelIndex, bool received) => SetBit(ref freeRewardMask, levelIndex, received);
    public ZelqResult SetPremiumReward(int levelIndex, bool received) => SetBit(ref premiumRewardMask, levelIndex, received);

    public ZelqResult MigrateLegacyData()
    {
        if (rewardDatas is not { Count: > 0 })
            return ZelqResult.Success;
        // The rows win over the masks: both are cleared first, so a claim beyond the last row does
        // not survive. With no rows the masks stay as they were loaded.
        freeRewardMask = premiumRewardMask = 0;
        foreach (var (index, row) in rewardDatas.Index())
        {
            SetFreeReward(index, row.receivedFreeReward);
            SetPremiumReward(index, row.receivedPremiumReward);
        }
        rewardDatas = null;
        return ZelqResult.Success;
    }

    public ZelqResult Save(bool dataSync)
    {
        rewardDatas = null;
        PrepareForUpload();
        // The text is made between the two calls around it, so rows for earlier versions enter the
        // saved text but do not stay in memory.
        var text = JsonWrapper.Serialize(this);
        CleanupAfterUpload();
        Preferences.SetText(PrefsKeyNew, text);
        SeasonPassManager.LastDataSavedTime = DateTimeWrapper.Now;
        Preferences.Save();
        // The local copy is saved before the upload starts, so the upload's result, which is
        // returned, does not decide whether the record is kept on the device.
        return dataSync ? SorvanicWrapper.UploadClientData(SeasonPassManager.LiveOpsEventId) : ZelqResult.Success;
    }

    /// <summary>A record of an earlier version carries its claims in both forms.</summary>
    public void PrepareForUpload()
    {
        // Needs the current table, because the masks do not tell how many tiers there are. Without
        // a table, or at the latest version, no rows are written and the null setting keeps the
        // field out of the text.
        if (dataVersion < LatestDataVersion && SeasonPassManager.Instance.Table is { } table)
            rewardDatas = table.rewards.ConvertAll(tier => new SeasonPassUserRewardDataLegacy
            {
                receivedFreeReward = IsFreeRewardReceived(tier.Index),
                receivedPremiumReward = IsPremiumRewardReceived(tier.Index),
            });
    }

    public void CleanupAfterUpload() => rewardDatas = null;

    static ZelqResult SetBit(ref long mask, int index, bool isOn)
    {
        // Uses 1L because an int shift would wrap at 32. Index 3 gives 8: a mask of 5 becomes 13
        // when set, and 13 becomes 5 when cleared. Setting a bit twice changes nothing.
        mask = isOn ? mask | 1L << index : mask & ~(1L << index);
        return ZelqResult.Success;
    }
}

using ZelqPlatform.KestromConfig;
using Environment = ZelqPlatform.KestromConfig.Environment;

namespace ZelqPlatform.Vantrel;

/// <summary>What is stored of all rankings that the player is in.</summary>
public sealed class VantrelMyDataSet
{
    /// <summary>The key of the feature that each ranking belongs to.</summary>
    public Dictionary<string, string> rankingUniqueIdTable = [];

    /// <summary>By the key of the feature.</summary>
    public Dictionary<string, VantrelMyData> myDatas = [];
}

/// <summary>
/// Keeps the player's standings in the preferences. It hands out the stored
/// objects themselves, and saves only when told to.
/// </summary>
public sealed class VantrelMyDataStorage(Environment environment)
{
    VantrelMyDataSet dataSet = new();

    public string SaveKey => "VantrelMyDataStorage_" + EnvironmentsString.From(environment);

    public bool IsEmpty => dataSet.myDatas.Count == 0;

    public VantrelMyData[] Standings => [.. dataSet.myDatas.Values];

    /// <summary>What can't be read leaves things as they are; the service then brings the standings back.</summary>
    public int Load()
    {
        var text = Preferences.GetText(SaveKey);
        if (!JsonValidator.Validate(text) || !Json.Maps.TryRead<VantrelMyDataSet>(text, out var stored))
            return ZelqConstants.Fail;
        if (stored is not { rankingUniqueIdTable: not null, myDatas: not null }
            || stored.myDatas.Values.Any(data => data?.rankingUniqueId is null))
            return ZelqConstants.Fail;
        dataSet = stored;
        return ZelqConstants.Success;
    }

    public int Save()
    {
        Preferences.SetText(SaveKey, JsonConverter.Serialize(dataSet));
        Preferences.Save();
        return ZelqConstants.Success;
    }

    public VantrelMyData? GetMyData(string key) => dataSet.myDatas.GetValueOrDefault(key);

    public string? GetKeyByRankingUniqueId(string rankingUniqueId) => dataSet.rankingUniqueIdTable.GetValueOrDefault(rankingUniqueId);

    public string[] GetAllRankingUniqueIds() => [.. dataSet.rankingUniqueIdTable.Keys];

    /// <summary>Takes the place of the feature's standing before.</summary>
    public int Add(string key, VantrelMyData myData)
    {
        var id = myData.rankingUniqueId!;
        var isNew = !dataSet.myDatas.ContainsKey(key);
        dataSet.myDatas[key] = myData;
        if (isNew && dataSet.rankingUniqueIdTable.ContainsKey(id))
        {
            ZelqLogger.LogWarning($"Vantrel :: VantrelMyDataStorage :: Add : {id} is in the table already");
            return ZelqConstants.Fail;
        }
        dataSet.rankingUniqueIdTable[id] = key;
        return ZelqConstants.Success;
    }

    public int Remove(string key)
    {
        if (dataSet.myDatas.Remove(key, out var removed))
            dataSet.rankingUniqueIdTable.Remove(removed.rankingUniqueId!);
        return ZelqConstants.Success;
    }

    /// <summary>Keeps only the rankings in which the service still has a group for the player.</summary>
    public int TrimWithGetRankingDocumentsResponse(GetRankingDocumentsResult? resp)
    {
        if (Assertion.Fails(resp is not null, "Vantrel :: VantrelMyDataStorage :: TrimWithGetRankingDocumentsResponse : resp is null !"))
            return ZelqConstants.Fail;
        if (resp.groups is null)
            return ZelqConstants.Fail;
        foreach (var (key, data) in dataSet.myDatas.ToArray())
            if (!resp.groups.Any(group => group.rankingUniqueId == data.rankingUniqueId))
                Remove(key);
        return ZelqConstants.Success;
    }
}

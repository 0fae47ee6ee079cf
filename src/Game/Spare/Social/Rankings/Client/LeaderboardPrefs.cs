using Newtonsoft.Json.Converters;
using ZelqPlatform.KestromConfig;
using Environment = ZelqPlatform.KestromConfig.Environment;

namespace ZelqPlatform.Vantrel;

/// <summary>Keeps leaderboards in the preferences, by key. One that is read back has only what the entries of all features share.</summary>
public sealed class LeaderboardPrefs(Environment environment)
{
    readonly Dictionary<string, LeaderboardData?> leaderboardDatas = [];

    public LeaderboardData? Get(string key)
    {
        if (leaderboardDatas.TryGetValue(key, out var known))
            return known;
        var text = Preferences.GetText(SaveKey(key));
        return leaderboardDatas[key] = JsonValidator.Validate(text)
            ? Newtonsoft.Json.JsonConvert.DeserializeObject<LeaderboardData>(text, Json.Maps.Settings(new EntryMaker()))
            : null;
    }

    /// <summary>Fails, and saves nothing, for the very object that it holds already.</summary>
    public int Set(string key, LeaderboardData leaderboardData)
    {
        if (leaderboardDatas.TryGetValue(key, out var known) && ReferenceEquals(known, leaderboardData))
            return ZelqConstants.Fail;
        leaderboardDatas[key] = leaderboardData;
        Preferences.SetText(SaveKey(key), JsonConverter.Serialize(leaderboardData));
        Preferences.Save();
        return ZelqConstants.Success;
    }

    string SaveKey(string key) => $"LeaderboardDataStorage_{EnvironmentsString.From(environment)}_{key}";

    sealed class StoredEntry : VantrelItemData;

    sealed class EntryMaker : CustomCreationConverter<VantrelItemData>
    {
        public override VantrelItemData Create(Type objectType) => new StoredEntry();
    }
}

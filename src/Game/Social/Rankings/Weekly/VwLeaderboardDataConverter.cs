using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace ZelqPlatform.VantrelWeekly;

/// <summary>
/// Reads one entry of a group, and takes its team out of its metadata. An entry
/// that can't be read is null, and spoils no other.
/// </summary>
[NonTryCatchable]
sealed class VwLeaderboardDataConverter : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => objectType == typeof(VantrelWeeklyLeaderboardData);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        var value = JToken.Load(reader);
        try
        {
            return Read((JObject)value);
        }
        catch (Exception exception)
        {
            ZelqLogger.LogError(exception.ToString());
            return null;
        }
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
    }

    static VantrelWeeklyLeaderboardData Read(JObject json)
    {
        var entry = new VantrelWeeklyLeaderboardData
        {
            name = (string?)json["name"],
            score = (int)json["score"]!,
            rank = (int)json["rank"]!,
            scoreUpdatedAt = Json.Default.Convert<DateTime>(json["scoreUpdatedAt"]!),
            commonInt = MapIn<int>(json["commonInt"]),
            commonFloat = MapIn<float>(json["commonFloat"]),
            commonString = MapIn<string>(json["commonString"]),
        };
        foreach (var (key, value) in MapIn<object?>(json["metaData"]))
        {
            if (key == "teamInfo")
                entry.teamInfo = value is null
                    ? entry.teamInfo
                    : ReadTeam(value as JObject ?? (JObject)Json.Verbatim.Parse(TextOf(value))!);
            else if (key != "deviceId")
                entry.metaData[key] = TextOf(value ?? throw new FormatException($"The metadata's \"{key}\" is null."));
        }
        return entry;
    }

    static VantrelWeeklyTeamInfo ReadTeam(JObject json)
    {
        var metaData = MapIn<object?>(json["metaData"]);
        return new()
        {
            teamId = (string?)json["teamId"],
            teamName = (string?)json["teamName"],
            metaData = metaData,
            teamBadge = Convert.ToInt32(metaData.GetValueOrDefault("badgeIndex"), CultureInfo.InvariantCulture),
        };
    }

    static Dictionary<string, T> MapIn<T>(JToken? json) => (json is null ? null : Json.Verbatim.Convert<Dictionary<string, T>>(json)) ?? [];

    static string TextOf(object value) => Convert.ToString(value, CultureInfo.InvariantCulture)!;
}

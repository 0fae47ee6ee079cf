/*
 * Streams one leaderboard entry from a JsonReader into its data object, token by token. ReadJson
 * guards ReadEntry, which walks the members and leaves maps, metadata and team to their own
 * methods. They all share the one reader and its position: MembersOf stops on a member's name, and
 * the code that takes the name must move the reader to the last token of the value. Whatever
 * breaks that rule ends the walk early or mixes up the members that follow.
 */
using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace ZelqPlatform.VantrelWeekly;

/// <summary>
/// Reads one entry of a group, and takes its team out of its metadata. An entry that can't be read is null, and spoils no other.
/// Groups are large and come often, so nothing is read into a tree first.
/// </summary>
[NonTryCatchable]
sealed class VwLeaderboardDataConverter : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => objectType == typeof(VantrelWeeklyLeaderboardData);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        // Taken on the entry's first token, because the reader may stand anywhere inside the entry
        // when an exception arrives.
        var depth = reader.Depth;
        try
        {
            return ReadEntry(reader);
        }
        catch (Exception exception)
        {
            ZelqLogger.LogError(exception.ToString());
            SkipTo(depth, reader);
            return null;
        }
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
    }

    /// <summary>Leaves what was being read, so that the next entry can be.</summary>
    static void SkipTo(int depth, JsonReader reader)
    {
        // An object's opening and closing braces have the same depth, and its contents a greater
        // one. If the entry opens at 3 and fails in its metadata at 5, reading goes on to the
        // brace at 3. An entry that is a plain value is already at its own depth, so nothing is
        // read.
        while (reader.Depth > depth && reader.Read())
        {
        }
    }

    static VantrelWeeklyLeaderboardData ReadEntry(JsonReader reader)
    {
        var entry = new VantrelWeeklyLeaderboardData();
        // Nullable until the end, so that a missing member can be told from a real 0. An entry
        // with a score but no rank throws at Known and becomes null.
        int? score = null, rank = null;
        DateTime? updatedAt = null;
        foreach (var member in MembersOf(reader))
        {
            switch (member)
            {
                case "name":
                    entry.name = reader.ReadAsString();
                    break;
                case "score":
                    score = reader.ReadAsInt32();
                    break;
                case "rank":
                    rank = reader.ReadAsInt32();
                    break;
                case "scoreUpdatedAt":
                    updatedAt = reader.ReadAsDateTime();
                    break;
                case "commonInt":
                    entry.commonInt = ReadMap(reader, static reader => Known(reader.ReadAsInt32()));
                    break;
                case "commonFloat":
                    entry.commonFloat = ReadMap(reader, static reader => (float)Known(reader.ReadAsDouble()));
                    break;
                case "commonString":
                    // A null text is kept here, whereas a null in the two number maps fails the
                    // entry.
                    entry.commonString = ReadMap(reader, static reader => reader.ReadAsString()!);
                    break;
                case "metaData":
                    ReadMetaData(reader, entry);
                    break;
                default:
                    reader.Skip();
                    break;
            }
        }
        entry.score = Known(score);
        entry.rank = Known(rank);
        entry.scoreUpdatedAt = Known(updatedAt);
        return entry;
    }

    static void ReadMetaData(JsonReader reader, VantrelWeeklyLeaderboardData entry)
    {
        reader.Read();
        foreach (var key in MembersOfAny(reader))
        {
            if (key == "teamInfo")
            {
                // A null team leaves the one that the entry already has.
                entry.teamInfo = ReadTeam(reader) ?? entry.teamInfo;
                continue;
            }
            // Read even for deviceId, which is then dropped: otherwise the reader would still be
            // on the name, and MembersOf would take the value for the end of the object.
            var value = ReadAny(reader);
            if (key != "deviceId")
                entry.metaData[key] = TextOf(value ?? throw new FormatException($"The metadata's \"{key}\" is null."));
        }
    }

    /// <summary>A team is an object, or the text of one.</summary>
    static VantrelWeeklyTeamInfo? ReadTeam(JsonReader reader)
    {
        reader.Read();
        if (reader.TokenType == JsonToken.Null)
            return null;
        if (reader.TokenType != JsonToken.StartObject)
        {
            // Only the local variable changes. The outer reader stays on the text, which is
            // already the last token of this value.
            reader = Json.Verbatim.Parse(TextOf(reader.Value!))!.CreateReader();
            reader.Read();
        }
        var team = new VantrelWeeklyTeamInfo { teamId = null, teamName = null };
        foreach (var member in MembersOf(reader))
        {
            switch (member)
            {
                case "teamId":
                    team.teamId = reader.ReadAsString();
                    break;
                case "teamName":
                    team.teamName = reader.ReadAsString();
                    break;
                case "metaData":
                    team.metaData = ReadMap(reader, ReadAny);
                    break;
                default:
                    reader.Skip();
                    break;
            }
        }
        // Done after the loop, as the metadata may come anywhere in the team. A missing or null
        // badgeIndex gives 0, and both 3 and "3" give 3; a text that is no number throws and costs
        // the whole entry.
        team.teamBadge = Convert.ToInt32(team.metaData.GetValueOrDefault("badgeIndex"), CultureInfo.InvariantCulture);
        return team;
    }

    static Dictionary<string, T> ReadMap<T>(JsonReader reader, Func<JsonReader, T> readValue)
    {
        var map = new Dictionary<string, T>();
        reader.Read();
        foreach (var key in MembersOfAny(reader))
            map[key] = readValue(reader);
        return map;
    }

    static object? ReadAny(JsonReader reader)
    {
        reader.Read();
        // Load leaves the reader on the closing token, as the member walk requires.
        return reader.TokenType is JsonToken.StartObject or JsonToken.StartArray ? JToken.Load(reader) : reader.Value;
    }

    /// <summary>The names of an object's members. Whoever takes one reads its value before the next.</summary>
    static IEnumerable<string> MembersOf(JsonReader reader)
    {
        if (reader.TokenType != JsonToken.StartObject)
            throw new FormatException($"An object was expected at {reader.Path}, not {reader.TokenType}.");
        // The loop ends on the object's closing brace, so a nested object is left on its last
        // token and the outer walk can go on.
        while (reader.Read() && reader.TokenType == JsonToken.PropertyName)
            yield return (string)reader.Value!;
    }

    /// <summary>What is no object has no members.</summary>
    static IEnumerable<string> MembersOfAny(JsonReader reader)
    {
        if (reader.TokenType == JsonToken.StartObject)
            return MembersOf(reader);
        // Passes over an array with its contents; on a plain value or null it doesn't move.
        reader.Skip();
        return [];
    }

    static T Known<T>(T? value) where T : struct => value ?? throw new FormatException("A number or a date is missing.");

    static string TextOf(object value) => Convert.ToString(value, CultureInfo.InvariantCulture)!;
}

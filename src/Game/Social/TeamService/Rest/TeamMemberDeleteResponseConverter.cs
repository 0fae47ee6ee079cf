/*
 * Reads the reply to a member's removal key by key from a JObject. A missing reason or
 * newLeaderName becomes an empty string, while a missing or null result throws.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace ZelqPlatform.Band.Database.ZelquarServer.CustomConverter;

/// <summary>Reads the reply with and without a new leader's name.</summary>
[NonTryCatchable]
public sealed class TeamMemberDeleteResponseConverter : JsonConverter<TeamMemberDeleteResponse>
{
    public override TeamMemberDeleteResponse ReadJson(
        JsonReader reader, Type objectType, TeamMemberDeleteResponse? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        // Throws when the token isn't a JSON object.
        var reply = JObject.Load(reader);
        return new()
        {
            result = (string?)reply["result"] ?? throw new JsonSerializationException("result missing"),
            reason = (string?)reply["reason"] ?? "",
            newLeaderName = reply.TryGetValue("newLeaderName", out var name) ? (string?)name : "",
        };
    }

    /// <summary>
    /// A null value is written as an object with three null entries.
    /// </summary>
    public override void WriteJson(JsonWriter writer, TeamMemberDeleteResponse? value, JsonSerializer serializer) =>
        new JObject { ["result"] = value?.result, ["reason"] = value?.reason, ["newLeaderName"] = value?.newLeaderName }.WriteTo(writer);
}

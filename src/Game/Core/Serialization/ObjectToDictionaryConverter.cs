using Newtonsoft.Json;

namespace Orbolo;

/// <summary>Where a record takes any value, a JSON object is read as a map, and so are the objects inside it.</summary>
[NonTryCatchable]
sealed class ObjectToDictionaryConverter : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => objectType == typeof(object);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        reader.TokenType switch
    {
        JsonToken.StartObject => serializer.Deserialize<Dictionary<string, object?>>(reader),
        JsonToken.StartArray => serializer.Deserialize<List<object?>>(reader),
        _ => reader.Value,
    };

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}

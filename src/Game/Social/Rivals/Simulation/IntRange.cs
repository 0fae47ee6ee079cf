using Newtonsoft.Json;

namespace Orbolo;

/// <summary>The whole numbers from x to y, both included; a y below x counts as x. In a table it is written <c>[4, 14]</c>.</summary>
[JsonConverter(typeof(Converter))]
public readonly record struct IntRange(int x, int y)
{
    public int Max => Math.Max(x, y);

    public static implicit operator IntRange((int From, int To) range) => new(range.From, range.To);

    [NonTryCatchable]
    sealed class Converter : JsonConverter<IntRange>
    {
        public override IntRange ReadJson(JsonReader reader, Type type, IntRange existing, bool hasExisting, JsonSerializer serializer) =>
            serializer.Deserialize<int[]>(reader) is [var from, var to]
                ? new(from, to)
                : throw new JsonSerializationException($"{reader.Path} has to be two numbers, as [4, 14]");

        public override void WriteJson(JsonWriter writer, IntRange range, JsonSerializer serializer) =>
            serializer.Serialize(writer, new[] { range.x, range.y });
    }
}

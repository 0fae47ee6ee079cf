using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Orbolo;

/// <summary>Leaves out the members "item0", "item1" and so on.</summary>
sealed class LevelContractResolver : JsonContracts
{
    protected override IList<JsonProperty> CreateProperties(Type type, MemberSerialization memberSerialization) =>
        [.. base.CreateProperties(type, memberSerialization)
            .Where(property => !property.PropertyName!.StartsWith("item", StringComparison.Ordinal))];
}

using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Orbolo;

/// <summary>
/// All JSON of the game. Text from outside is never trusted: type names in it are not read, its depth is limited, and
/// members that a class doesn't have are ignored. What isn't JSON, or doesn't fit the type, throws a <see cref="JsonException"/>.
/// </summary>
[NonTryCatchable]
public sealed class Json
{
    const int DeepestNesting = 64;

    /// <summary>One for all that read alike: finding out how a class is read takes longer than reading it.</summary>
    static readonly JsonContracts contracts = new(), fieldContracts = new FieldsOnly();

    /// <summary>Public fields and properties; members that the text lacks keep the values of the constructor.</summary>
    public static readonly Json Default = new(contracts);

    /// <summary>As the engine stores objects: fields only, public ones and those marked with <see cref="StoredAttribute"/>.</summary>
    public static readonly Json Fields = new(fieldContracts);

    /// <summary>Like <see cref="Default"/>; what is null, or leads back into an object that is being written, is left out.</summary>
    public static readonly Json Sparse = new(contracts, isSparse: true);

    /// <summary>Like <see cref="Default"/>; a text that looks like a date stays a text.</summary>
    public static readonly Json Verbatim = new(contracts, readsDates: false);

    /// <summary>Like <see cref="Verbatim"/>; in a map of any values, objects become maps too.</summary>
    public static readonly Json Maps = new(contracts, readsDates: false, converter: new ObjectToDictionaryConverter());

    /// <summary>Level records: their named members, without the numbered fields that hold them.</summary>
    public static readonly Json Levels = new(new LevelContractResolver());

    readonly JsonSerializerSettings settings;

    Json(IContractResolver contracts, bool isSparse = false, bool readsDates = true, JsonConverter? converter = null) => settings = new()
    {
        DateParseHandling = readsDates ? DateParseHandling.DateTime : DateParseHandling.None,
        NullValueHandling = isSparse ? NullValueHandling.Ignore : NullValueHandling.Include,
        ReferenceLoopHandling = isSparse ? ReferenceLoopHandling.Ignore : ReferenceLoopHandling.Error,
        ContractResolver = contracts,
        TypeNameHandling = TypeNameHandling.None,
        MetadataPropertyHandling = MetadataPropertyHandling.Ignore,
        MaxDepth = DeepestNesting,
        // A text that looks like a date stays a text, unless its member is a date.
        Converters = converter is null ? [new TintAsText()] : [new TintAsText(), converter],
    };

    /// <summary>A copy of its settings, for a client that needs more of the reader than this class offers.</summary>
    public JsonSerializerSettings Settings(params JsonConverter[] converters) =>
        new(settings) { Converters = [.. settings.Converters, .. converters] };

    /// <summary>On one line. The type argument tells <see cref="WarmUp"/> what will be written.</summary>
    public string Write<T>(T value) => JsonConvert.SerializeObject(value, settings);

    /// <summary>On many lines, for people.</summary>
    public string WritePretty(object? value) => JsonConvert.SerializeObject(value, Formatting.Indented, settings);

    /// <summary>The value; null for the text "null" and for an empty text.</summary>
    public T? Read<T>(string text) => JsonConvert.DeserializeObject<T>(text, settings);

    public bool TryRead<T>(string? text, out T? value)
    {
        value = default;
        if (string.IsNullOrEmpty(text))
            return false;

        try
        {
            value = Read<T>(text);
            return value is not null;
        }
        catch (Exception exception)
            when (exception is JsonException or OverflowException or FormatException or InvalidCastException or ArgumentException)
        {
            return false;
        }
    }

    /// <summary>Reads on after what doesn't fit, and notes why it didn't.</summary>
    public T? ReadOn<T>(string text, List<string> errors, JsonConverter converter)
    {
        var lenient = new JsonSerializerSettings(settings) { Converters = [.. settings.Converters, converter] };
        lenient.Error = (_, error) =>
        {
            errors.Add(error.ErrorContext.Error.Message);
            error.ErrorContext.Handled = true;
        };
        return JsonConvert.DeserializeObject<T>(text, lenient);
    }

    /// <summary>For text whose members aren't known beforehand.</summary>
    public JToken? Parse(string text) => Read<JToken>(text);

    /// <summary>Reads what was parsed before.</summary>
    public T? Convert<T>(JToken token) => token.ToObject<T>(JsonSerializer.Create(settings));

    /// <summary>
    /// Finds out how a class is read, with all that it holds, which
    /// takes longer than to read it. Any thread may do that beforehand.
    /// </summary>
    internal static void Learn(Type type)
    {
        Learn(type, contracts, []);
        Learn(type, fieldContracts, []);
    }

    static void Learn(Type? type, JsonContracts resolver, HashSet<Type> known)
    {
        if (type is null || !known.Add(type))
            return;
        switch (resolver.ResolveContract(type))
        {
            case JsonObjectContract contract:
                foreach (var property in contract.Properties)
                    Learn(property.PropertyType, resolver, known);
                break;
            case JsonArrayContract contract:
                Learn(contract.CollectionItemType, resolver, known);
                break;
            case JsonDictionaryContract contract:
                Learn(contract.DictionaryValueType, resolver, known);
                break;
        }
    }

    /// <summary>Colours are texts: "#FF8000", or "#FF800080" with alpha.</summary>
    sealed class TintAsText : JsonConverter<Tint>
    {
        public override Tint ReadJson(JsonReader reader, Type objectType, Tint existingValue, bool hasExistingValue,
            JsonSerializer serializer) =>
            Tint.TryParse(reader.Value as string, out var tint)
                ? tint
                : throw new JsonSerializationException($"\"{reader.Value}\" is no colour like \"#FF8000\".");

        public override void WriteJson(JsonWriter writer, Tint value, JsonSerializer serializer) =>
            writer.WriteValue($"#{Part(value.R)}{Part(value.G)}{Part(value.B)}{Part(value.A)}");

        static string Part(float part) => ((int)MathF.Round(Math.Clamp(part, 0, 1) * 255)).ToString("X2");
    }

    sealed class FieldsOnly : JsonContracts
    {
        protected override List<MemberInfo> GetSerializableMembers(Type objectType)
        {
            var members = new List<MemberInfo>();
            for (var type = objectType; type is not null && type != typeof(object); type = type.BaseType)
                members.InsertRange(0, type.GetFields(
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                    .Where(field => !field.IsInitOnly && (field.IsPublic || field.IsDefined(typeof(StoredAttribute)))));
            return members;
        }

        protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
        {
            var property = base.CreateProperty(member, memberSerialization);
            property.Readable = true;
            property.Writable = true;
            return WithOwnItems(property);
        }
    }
}

/// <summary>Reads members as they are. Compiling code for each one would stop the game longer than most records take.</summary>
class JsonContracts : DefaultContractResolver
{
    protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);

    protected override JsonContract CreateContract(Type objectType)
    {
        var contract = base.CreateContract(objectType);
        if (contract.DefaultCreator is not null)
        {
            var made = contract.CreatedType;
            contract.DefaultCreator = () => Activator.CreateInstance(made, nonPublic: true)!;
        }
        return contract;
    }

    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization) =>
        WithOwnItems(base.CreateProperty(member, memberSerialization));

    /// <summary>A collection holds what the text says, not also what the constructor put there: it would grow with every reading.</summary>
    protected static JsonProperty WithOwnItems(JsonProperty property)
    {
        if (property.Writable && property.PropertyType!.IsAssignableTo(typeof(IEnumerable)))
            property.ObjectCreationHandling = ObjectCreationHandling.Replace;
        return property;
    }
}

/// <summary>A private field that <see cref="Json.Fields"/> keeps too.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAttribute : Attribute;

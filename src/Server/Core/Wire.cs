namespace Orbolo.Server;

/// <summary>JSON as the clients speak it. Members are in camel case, and what is written is plain ASCII.</summary>
public static class Wire
{
    /// <summary>A game that finds this anywhere in a reply takes its session for expired, and quits.</summary>
    public const string ExpiredPhrase = "Invalid authentication credentials";

    static readonly JsonSerializerOptions options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        AllowDuplicateProperties = false,
    };

    /// <summary>
    /// Writes the phrase with its first letter escaped, so that no player can throw out others with it. A backslash is written by its
    /// number: games refuse a reply in which a text ends with two.
    /// </summary>
    public static string Write(object? value) => JsonSerializer.Serialize(value, options)
        .Replace(@"\\", @"\u005C", StringComparison.Ordinal)
        .Replace(ExpiredPhrase, @"\u0049" + ExpiredPhrase[1..], StringComparison.Ordinal);

    public static T Read<T>(string json) where T : class => Read<T>(Encoding.UTF8.GetBytes(json));

    /// <summary>
    /// Refuses the request when this is no <typeparamref name="T"/>. Nulls inside lists and maps are the reader's to check.
    /// </summary>
    public static T Read<T>(ReadOnlySpan<byte> json) where T : class
    {
        try
        {
            Check(json);
            return JsonSerializer.Deserialize<T>(json, options) ?? throw new Refusal(Call.InvalidInput);
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or ArgumentException)
        {
            throw new Refusal(Call.InvalidInput);
        }
    }

    /// <summary>What the server wrote itself: a table, a column.</summary>
    public static T Load<T>(string json) =>
        JsonSerializer.Deserialize<T>(json, options) ?? throw new JsonException($"This is no {typeof(T).Name}.");

    /// <summary>
    /// Free-form data keep what the reader passes over here. A broken text would only throw when it is written again, to somebody else,
    /// and for a number without end all games refuse the whole list in which it stands.
    /// </summary>
    static void Check(ReadOnlySpan<byte> json)
    {
        var reader = new Utf8JsonReader(json, new JsonReaderOptions { MaxDepth = Limits.JsonDepth });
        while (reader.Read())
            if (reader.TokenType is JsonTokenType.String or JsonTokenType.PropertyName)
                reader.GetString();
            else if (reader.TokenType is JsonTokenType.Number)
                Refusal.Unless(reader.ValueSpan.Length <= Limits.Number, Call.InvalidInput);
    }
}

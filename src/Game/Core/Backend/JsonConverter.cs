namespace ZelqPlatform.KestromConfig;

/// <summary>JSON with the usual settings. What fails is logged and answered with nothing.</summary>
public static class JsonConverter
{
    public static string? Serialize(object? value) => Json.Default.Write(value);

    public static string? SerializePretty(object? value) => Json.Default.WritePretty(value);

    public static T? Deserialize<T>(string text) => Json.Default.Read<T>(text);
}

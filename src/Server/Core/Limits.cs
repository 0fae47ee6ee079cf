namespace Orbolo.Server;

/// <summary>How large what a client sends may be.</summary>
public static class Limits
{
    public const int Body = 64 << 10;

    /// <summary>A cloud copy, a log file.</summary>
    public const int LargeBody = 4 << 20;

    public const int JsonDepth = 32;
    public const int DocumentKeys = 200;
    public const int Name = 30;
    public const int Chat = 500;
    public const int MetaDataLength = 1 << 10;

    /// <summary>Keys, and ids that the server didn't make.</summary>
    public const int Key = 200;

    /// <summary>The text, if it is there and no longer than that; otherwise the request is refused.</summary>
    public static string Text(string? text, int longest, string what)
    {
        Refusal.Unless(text is { Length: > 0 } && text.Length <= longest && !text.Contains('\0'), $"invalid {what}");
        return text;
    }

    /// <summary>Free data of a player's that go out to others with every list.</summary>
    public static JsonObject? MetaData(JsonObject? data)
    {
        Refusal.Unless(data is null || Wire.Write(data).Length <= MetaDataLength, "too large");
        return data;
    }
}

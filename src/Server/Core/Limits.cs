namespace Orbolo.Server;

/// <summary>How large what a client sends may be.</summary>
public static class Limits
{
    public const int Body = 64 << 10;

    /// <summary>A cloud copy, a log file.</summary>
    public const int LargeBody = 4 << 20;

    /// <summary>Cloud copies grow no larger on a nearly full disk. A player of a thousand levels has one of 12 KB.</summary>
    public const int UsualCopy = 64 << 10;

    /// <summary>Ranked lists carry it for each player. A game writes less than 2 KB.</summary>
    public const int Document = 8 << 10;

    public const int SaveRecords = 2000;

    /// <summary>A whole cloud copy is the longest form.</summary>
    public const int FormFields = SaveRecords + 2;

    public const int JsonDepth = 32;

    /// <summary>In characters, as JSON writes it.</summary>
    public const int Number = 40;

    public const int DocumentKeys = 200;
    public const int Name = 30;
    public const int Chat = 500;
    public const int MetaDataLength = 1 << 10;

    /// <summary>Keys, and ids that the server didn't make.</summary>
    public const int Key = 200;

    /// <summary>Games let nobody type a line break or another control character, and lists have no room for one.</summary>
    public static bool IsLine(string text) => !text.Any(char.IsControl);

    /// <summary>The text, if it is there, one line, and no longer than that; otherwise the request is refused.</summary>
    public static string Text(string? text, int longest, string what)
    {
        Refusal.Unless(text is { Length: > 0 } && text.Length <= longest && IsLine(text), $"invalid {what}");
        return text;
    }

    /// <summary>Free data of a player's that go out to others with every list.</summary>
    public static JsonObject? MetaData(JsonObject? data)
    {
        Refusal.Unless(data is null || Wire.Write(data).Length <= MetaDataLength, "too large");
        return data;
    }
}

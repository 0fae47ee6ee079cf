using System.Globalization;

namespace ZelqPlatform.RemoteConfig;

public enum ValueSource
{
    DefaultValue = 0,
    RemoteValue = 1,

    /// <summary>Nobody has set the key.</summary>
    StaticValue = 2,
}

/// <summary>
/// One value, read as the caller needs it. Numbers are written alike for every device. What can't be read so is logged and counts
/// as 0 or false.
/// </summary>
public struct ConfigValue(string? text, ValueSource source)
{
    long longValue;
    double doubleValue;
    bool boolValue;
    bool isParsedLongValue, isParsedDoubleValue, isParsedBoolValue;

    public readonly string? StringValue => text;
    public readonly ValueSource Source => source;

    public long LongValue
    {
        get
        {
            if (!isParsedLongValue)
                isParsedLongValue = Check(long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out longValue), "long");
            return longValue;
        }
    }

    public double DoubleValue
    {
        get
        {
            if (!isParsedDoubleValue)
                isParsedDoubleValue = Check(
                    double.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out doubleValue),
                    "double");
            return doubleValue;
        }
    }

    public bool BoolValue
    {
        get
        {
            if (!isParsedBoolValue)
                isParsedBoolValue = Check(bool.TryParse(text, out boolValue), "bool");
            return boolValue;
        }
    }

    readonly bool Check(bool isParsed, string type)
    {
        InternalLog.Assert(isParsed, $"{ToString()} Failed to parse {text} as {type}");
        return isParsed;
    }

    public override readonly string ToString() => $"ConfigValue[{text}-{source}]";
}

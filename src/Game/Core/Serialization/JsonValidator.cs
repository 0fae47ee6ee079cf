namespace ZelqPlatform.Core;

/// <summary>Ends a scan of <see cref="JsonValidator"/>; it never reaches a caller.</summary>
public class JsonValidateException : Exception
{
    public JsonValidateException()
    {
    }

    public JsonValidateException(string message) : base(message)
    {
    }

    public JsonValidateException(string message, Exception innerException) : base(message, innerException)
    {
    }
}

/// <summary>
/// The gate before the JSON reader: whether a text is shaped like one object or one array. Only the outer kind of bracket
/// is counted; everything else is left to the reader.
/// </summary>
[NonTryCatchable]
public static class JsonValidator
{
    public static bool Validate(string? json)
    {
        var text = json.AsSpan().Trim();
        try
        {
            if (text is ['{', .., '}'])
                ValidateObject(text);
            else if (text is ['[', .., ']'])
                ValidateArray(text);
            else
                return false;
            return true;
        }
        catch (JsonValidateException)
        {
            return false;
        }
    }

    static void ValidateObject(ReadOnlySpan<char> json) => Scan(json, '{', '}');

    static void ValidateArray(ReadOnlySpan<char> json) => Scan(json, '[', ']');

    static void Scan(ReadOnlySpan<char> text, char open, char close)
    {
        var depth = 0;
        var inString = false;
        for (var i = 0; i < text.Length && depth >= 0; i++)
        {
            if (inString && text[i] == '\\')
                i++; // with what it escapes: a name may end with a backslash
            else if (text[i] == '"')
                inString = !inString;
            else if (!inString && text[i] == open)
                depth++;
            else if (!inString && text[i] == close)
                depth--;
        }
        if (depth != 0 || inString)
            throw new JsonValidateException();
    }
}

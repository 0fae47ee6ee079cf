namespace ZelqPlatform.Core;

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
        return text is ['{', .., '}'] ? IsClosed(text, '{', '}') : text is ['[', .., ']'] && IsClosed(text, '[', ']');
    }

    static bool IsClosed(ReadOnlySpan<char> text, char open, char close)
    {
        var depth = 0;
        var inString = false;
        for (var i = 0; i < text.Length; i++)
        {
            // Only one character back: a quote after an escaped backslash counts as escaped.
            if (text[i] == '"' && (i == 0 || text[i - 1] != '\\'))
                inString = !inString;
            else if (!inString && text[i] == open)
                depth++;
            else if (!inString && text[i] == close && --depth < 0)
                return false;
        }
        return depth == 0 && !inString;
    }
}

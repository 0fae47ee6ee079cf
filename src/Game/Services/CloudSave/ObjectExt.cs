/*
 * Turns any object into form fields by way of a JSON tree. Flatten walks the tree down to its
 * values and pairs each with a bracketed path; the public methods then join the pairs into one
 * escaped text, list them escaped, or map them unescaped.
 */
using System.Globalization;
using System.Text;
using Newtonsoft.Json.Linq;

namespace ZelqPlatform.Sorvanic;

/// <summary>Any record as the fields of a form: deviceId=a+b&amp;clientData[wallet]=%7b%7d. Nulls and empty maps are left out.</summary>
public static class ObjectExt
{
    const string HexDigits = "0123456789abcdef";

    /// <summary>A whole save becomes one text, so nothing in between is a text of its own.</summary>
    public static string? ToUriString(this object? metaToken)
    {
        var form = new StringBuilder();
        // Null and an empty root container both flatten to null and throw here, while a root whose
        // members are all null gives an empty text.
        foreach (var field in Flatten(metaToken) ?? throw new ArgumentNullException(nameof(metaToken)))
        {
            if (form.Length > 0)
                form.Append('&');
            Write(field, form);
        }
        return form.ToString();
    }

    /// <summary>
    /// Unlike ToUriString, gives null where there is nothing to flatten.
    /// </summary>
    public static List<string>? ToUriStrings(this object? metaToken) =>
        Flatten(metaToken)?.Select(static field => Write(field, new()).ToString()).ToList();

    /// <summary>The same fields, not escaped.</summary>
    public static Dictionary<string, string>? ToKeyValue(this object? metaToken) =>
        Flatten(metaToken)?.ToDictionary(field => field.Path, field => field.Text);

    sealed record Field(string Path, string Text);

    /// <summary>
    /// Objects, arrays and properties recurse into their children; an object that is not yet a
    /// token is converted and goes through once more.
    /// </summary>
    [NonTryCatchable]
    static IEnumerable<Field>? Flatten(object? metaToken) => metaToken switch
    {
        null => null,
        JToken { HasValues: true } parent => parent.Children().SelectMany(child => Flatten(child) ?? []),
        JValue { Value: not null } value => [new(FormatValueWithPath(value), TextOf(value))],
        JToken => null,
        _ => Flatten(Json.Default.Tree(metaToken)),
    };

    /// <summary>
    /// Culture must not leak in: 1.5 stays "1.5" everywhere, and dates take the round-trip format.
    /// </summary>
    static string TextOf(JValue value) => value.ToString(value.Type == JTokenType.Date ? "o" : null, CultureInfo.InvariantCulture);

    /// <summary>
    /// The path "clientData.wallet" becomes "clientData[wallet]"; a path without a dot stays as it
    /// is.
    /// </summary>
    static string FormatValueWithPath(JToken token)
    {
        var parts = token.Path.Split('.');
        return parts[0] + string.Concat(parts.Skip(1).Select(part => $"[{part}]"));
    }

    static StringBuilder Write(Field field, StringBuilder into)
    {
        into.Append(field.Path).Append('=');
        // Four bytes hold any rune in UTF-8, and one buffer outside the loop keeps the stack from
        // growing with the text.
        Span<byte> codes = stackalloc byte[4];
        foreach (var sign in field.Text.EnumerateRunes())
            foreach (var code in codes[..sign.EncodeToUtf8(codes)])
                Escape(code, into);
        return into;
    }

    /// <summary>
    /// Works on UTF-8 bytes: "{" is 0x7b and becomes %7b, "é" becomes %c3%a9.
    /// </summary>
    static void Escape(byte code, StringBuilder into)
    {
        if (code == ' ')
            into.Append('+');
        else if (char.IsAsciiLetterOrDigit((char)code) || "()*-._~"u8.Contains(code))
            into.Append((char)code);
        else
            into.Append('%').Append(HexDigits[code >> 4]).Append(HexDigits[code & 15]);
    }
}

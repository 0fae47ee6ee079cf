using System.Globalization;
using System.Text;
using Newtonsoft.Json.Linq;

namespace ZelqPlatform.Sorvanic;

/// <summary>Any record as the fields of a form: deviceId=a+b&amp;clientData[wallet]=%7b%7d. Nulls and empty maps are left out.</summary>
public static class ObjectExt
{
    const string HexDigits = "0123456789abcdef";

    public static string? ToUriString(this object? metaToken) => string.Join('&', metaToken.ToUriStrings()!);

    public static List<string>? ToUriStrings(this object? metaToken) =>
        Flatten(metaToken)?.Select(field => $"{field.Path}={Escape(field.Text)}").ToList();

    /// <summary>The same fields, not escaped.</summary>
    public static Dictionary<string, string>? ToKeyValue(this object? metaToken) =>
        Flatten(metaToken)?.ToDictionary(field => field.Path, field => field.Text);

    sealed record Field(string Path, string Text);

    [NonTryCatchable]
    static IEnumerable<Field>? Flatten(object? metaToken) => metaToken switch
    {
        null => null,
        JToken { HasValues: true } parent => parent.Children().SelectMany(child => Flatten(child) ?? []),
        JValue { Value: not null } value => [new(FormatValueWithPath(value), TextOf(value))],
        JToken => null,
        _ => Flatten(Json.Default.Tree(metaToken)),
    };

    static string TextOf(JValue value) => value.ToString(value.Type == JTokenType.Date ? "o" : null, CultureInfo.InvariantCulture);

    static string FormatValueWithPath(JToken token)
    {
        var parts = token.Path.Split('.');
        return parts[0] + string.Concat(parts.Skip(1).Select(part => $"[{part}]"));
    }

    static string Escape(string text)
    {
        var escaped = new StringBuilder(text.Length * 2);
        foreach (var code in Encoding.UTF8.GetBytes(text))
            if (code == ' ')
                escaped.Append('+');
            else if (char.IsAsciiLetterOrDigit((char)code) || "()*-._~"u8.Contains(code))
                escaped.Append((char)code);
            else
                escaped.Append('%').Append(HexDigits[code >> 4]).Append(HexDigits[code & 15]);
        return escaped.ToString();
    }
}

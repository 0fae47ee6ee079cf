namespace ZelqPlatform.Core;

/// <summary>Lists and tables of texts as JSON.</summary>
public static class JsonExtensions
{
    /// <summary>The values of an array as the reader makes them; null when the text is none.</summary>
    public static List<object?>? arrayListFromJson(this string? json) => JsonValidator.Validate(json)
        ? Json.Default.Read<List<object?>>(json!)
        : null;

    public static string? toJson(this Dictionary<string, string> obj) => Json.Default.Write(obj);

    /// <summary>One value of another type spoils the list: whole numbers are 64 bits long.</summary>
    public static List<T>? listFromJson<T>(this string? json)
    {
        if (arrayListFromJson(json) is not { } values)
            return null;
        var list = new List<T>(values.Count);
        foreach (var value in values)
            list.Add((T)value!);
        return list;
    }
}

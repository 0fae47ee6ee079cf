namespace ZelqModule.Localization;

/// <summary>A row of the table of all languages: a key with its texts, or "Language" with the names of the columns.</summary>
public class LocalizationStringInfo
{
    public string key = "";
    public List<string> values = [];
}

/// <summary>The same row as the sheet that texts are written in calls it.</summary>
public class Orbolo_Localization : LocalizationStringInfo;

/// <summary>A text's place in the table of all languages.</summary>
public sealed class LocalizationStringKey(SystemLanguage language, string? key) : IEquatable<LocalizationStringKey>
{
    public readonly SystemLanguage language = language;
    public readonly string? key = key;

    public bool Equals(LocalizationStringKey? other) => other is not null && other.language == language && other.key == key;

    public override bool Equals(object? other) => Equals(other as LocalizationStringKey);

    public override int GetHashCode() => (key?.GetHashCode() ?? 1) ^ ((int)language * 397);

    public override string ToString() => $"[{language}, {key}]";
}

/// <summary>Every language side by side. What one lacks is answered in English.</summary>
public class LocalizationString
{
    const string HeaderKey = "Language";

    readonly Dictionary<LocalizationStringKey, string> strings = [];

    public int LoadStringInfosFromJson(string jsonText) => LoadStringInfos(Json.Fields.Read<List<LocalizationStringInfo>>(jsonText)!);

    /// <summary>A row with more texts than there are languages ends it; what came before stays.</summary>
    public int LoadStringInfos(List<LocalizationStringInfo> stringInfos)
    {
        var columns = new List<SystemLanguage>();
        foreach (var row in stringInfos)
            if (row.key == HeaderKey)
                columns.AddRange(row.values.Select(name => ReservedLanguage.TryParse(name, out var language)
                    ? language
                    : SystemLanguage.Unknown));
            else
                for (var i = 0; i < row.values.Count; i++)
                    Add(new(columns[i], row.key), row.values[i]);
        return ZelqConstants.Success;
    }

    void Add(LocalizationStringKey place, string text)
    {
        if (!strings.TryAdd(place, text))
            Debugger.Error($"exception: stringKey: '{place}', this key is in the table already, ");
    }

    public string? GetString(SystemLanguage language, string key, string? defaultValue)
    {
        if (strings.TryGetValue(new(language, key), out var text) && text != "")
            return text;
        if (strings.TryGetValue(new(SystemLanguage.English, key), out text))
            return text;
        Debugger.Error("LocalizationString Not Found: " + key);
        return defaultValue;
    }

    public bool TryGetString(SystemLanguage language, string key, out string? text)
    {
        var isFound = strings.TryGetValue(new(language, key), out text);
        text ??= key;
        return isFound;
    }

    public int ClearStringInfos()
    {
        strings.Clear();
        return ZelqConstants.Success;
    }
}

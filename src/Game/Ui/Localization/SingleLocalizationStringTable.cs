namespace ZelqModule.Localization;

/// <summary>The file of one language: entry i of one list belongs to entry i of the other.</summary>
public class LocalizationStringSplitInfo
{
    public List<string>? keys;
    public List<string>? values;
}

/// <summary>The texts of one language.</summary>
public class SingleLocalizationStringTable
{
    const string NewLineJson = "\\n", NewLine = "\n", DoubleEscapeDoubleQuoteJson = "\\\"", DoubleQuote = "\"";

    readonly Dictionary<string, string> strings = [];

    /// <summary>Adds to what is there. Pairs without a text are left out.</summary>
    public int LoadStringInfosFromJson(string jsonText)
    {
        var info = Json.Fields.Read<LocalizationStringSplitInfo>(jsonText)!;
        Assertion.Check(info.keys is not null && info.keys.Count == info.values?.Count,
            "SingleLocalizationStringTable.LoadStringInfosFromJson : Invalid LocalizationStringSplitInfo format");
        if (info.keys is null || info.values is null)
            return ZelqConstants.Fail;
        foreach (var (key, text) in info.keys.Zip(info.values))
            if (!string.IsNullOrEmpty(key) && !string.IsNullOrEmpty(text))
                strings[Unescaped(key)] = Unescaped(text);
        return ZelqConstants.Success;
    }

    static string Unescaped(string text) => text.Replace(NewLineJson, NewLine).Replace(DoubleEscapeDoubleQuoteJson, DoubleQuote);

    /// <summary>Null, without a word in the log, for a key that isn't there.</summary>
    internal string? Find(string key) => strings.GetValueOrDefault(key);

    public string? GetString(string key)
    {
        if (strings.TryGetValue(key, out var text))
            return text;
        Debugger.Error("SingleLocalizationStringTable.GetString : Not found key : " + key);
        return key;
    }

    public string? GetString(string key, string? defaultValue)
    {
        if (GetString(key) is { Length: > 0 } text)
            return text;
        Debugger.Error("SingleLocalizationStringTable.GetString : Not found key : " + key);
        return defaultValue;
    }

    public bool TryGetString(string key, out string? text)
    {
        if (strings.TryGetValue(key, out text))
            return true;
        Debugger.Error("SingleLocalizationStringTable.TryGetString : Not found key : " + key);
        return false;
    }

    public int ClearStringInfos()
    {
        strings.Clear();
        return ZelqConstants.Success;
    }
}

namespace ZelqModule.Core;

/// <summary>A document in the preferences. Its version and the list of its keys stand there too, under the document's prefix.</summary>
public class PlayerPrefsDocument(string? prefix) : PlayerPrefsRecorder, IDocument
{
    const string keysKeySuffix = "PlayerPrefsDocument_Keys";
    const string versionKeySuffix = "PlayerPrefsDocument_Version";

    readonly string keysKey = prefix + keysKeySuffix;
    readonly string versionKey = prefix + versionKeySuffix;
    HashSet<string>? keys;

    public int Version => Get(versionKey, 0);

    HashSet<string>? Keys => keys ??= HasKey(keysKey) ? Get<HashSet<string>>(keysKey, null) : [];

    public IEnumerable<string> GetKeys() => Keys!;

    public override bool Set<T>(string key, T? value) where T : default
    {
        Keys!.Add(key);
        return base.Set(key, value);
    }

    public override int SaveAll()
    {
        Set(versionKey, Version + 1);
        Set(keysKey, Keys);
        return base.SaveAll();
    }

    /// <summary>Erases this document's keys only. The list in memory stays.</summary>
    public override int DeleteAll()
    {
        foreach (var key in Keys!)
            DeleteKey(key);
        DeleteKey(versionKey);
        DeleteKey(keysKey);
        return base.SaveAll();
    }
}

/*
 * Holds the values of a common document in memory and tracks which keys the server has yet to
 * confirm. Setting a value marks its key, GetUpdateRequestFromDirty collects the marked values,
 * and Confirm removes the marks once they have arrived. CommonDBPrefs owns the player's instance,
 * stores its maps and the unsent changes separately, and brings them together again through Create
 * and RestoreDirty.
 */
using ZelqPlatform.CommonDB.DTO;

namespace ZelqPlatform.CommonDB;

/// <summary>What other players may see of a player: whole numbers, decimals and texts by key, each kind in a map of its own.</summary>
public sealed class CommonDBData
{
    public Dictionary<string, int> intData = [];
    public Dictionary<string, float> floatData = [];
    public Dictionary<string, string> stringData = [];

    // What the server hasn't confirmed; never stored here.
    internal readonly HashSet<string> intDirtyKey = [];
    internal readonly HashSet<string> floatDirtyKey = [];
    internal readonly HashSet<string> stringDirtyKey = [];

    /// <summary>Takes the maps themselves, not copies.</summary>
    public static CommonDBData Create(
        Dictionary<string, int>? intData, Dictionary<string, float>? floatData, Dictionary<string, string>? stringData) =>
        new() { intData = intData ?? [], floatData = floatData ?? [], stringData = stringData ?? [] };

    /// <summary>
    /// Takes over the maps of the reply without copying, with an empty one for each that is
    /// missing. The marks go too, so a caller that wants to keep unsent changes must collect them
    /// first and Apply them afterwards, as CommonDBPrefs.TakeServerCopy does.
    /// </summary>
    public int Replace(DTO.Common? common)
    {
        intData = common?.intDataMap ?? [];
        floatData = common?.floatDataMap ?? [];
        stringData = common?.stringDataMap ?? [];
        return ClearDirty();
    }

    /// <summary>
    /// Also true for a key that was only read before, since reading adds the default.
    /// </summary>
    public bool HasKey(string key) => HasKeyInString(key) || HasKeyInInt(key) || HasKeyInFloat(key);

    public bool HasKeyInInt(string key) => intData.ContainsKey(key);

    public bool HasKeyInFloat(string key) => floatData.ContainsKey(key);

    public bool HasKeyInString(string key) => stringData.ContainsKey(key);

    /// <summary>A key that is missing keeps the default from now on, without counting as changed.</summary>
    [FailureValue(Member = nameof(defaultValue))]
    public int GetInt(string key, int defaultValue = 0) => GetOrAdd(intData, key, defaultValue);

    /// <inheritdoc cref="GetInt"/>
    [FailureValue(Member = nameof(defaultValue))]
    public float GetFloat(string key, float defaultValue = 0) => GetOrAdd(floatData, key, defaultValue);

    /// <inheritdoc cref="GetInt"/>
    [FailureValue(Member = nameof(defaultValue))]
    public string GetString(string key, string defaultValue = "") => GetOrAdd(stringData, key, defaultValue);

    public int SetInt(string key, int newValue) => Set(intData, intDirtyKey, key, newValue);

    public int SetFloat(string key, float newValue) => Set(floatData, floatDirtyKey, key, newValue);

    public int SetString(string key, string newValue) => Set(stringData, stringDirtyKey, key, newValue);

    /// <summary>
    /// The maps are new, so a later Set doesn't alter a request under way, and Confirm can compare
    /// what was sent with what is here now. Without changes they are empty, not null.
    /// </summary>
    public UpdateRequest GetUpdateRequestFromDirty() => new()
    {
        intDataMap = FilterDataMap(intDirtyKey, intData),
        floatDataMap = FilterDataMap(floatDirtyKey, floatData),
        stringDataMap = FilterDataMap(stringDirtyKey, stringData),
    };

    /// <summary>
    /// Goes through the setters so that the keys are marked again. If the server's copy says 5 and
    /// the unsent change 7, the value becomes 7 and still goes out.
    /// </summary>
    public void Apply(UpdateRequest changes)
    {
        foreach (var (key, value) in changes.intDataMap!)
            SetInt(key, value);
        foreach (var (key, value) in changes.floatDataMap!)
            SetFloat(key, value);
        foreach (var (key, value) in changes.stringDataMap!)
            SetString(key, value);
    }

    /// <summary>These were uploaded. A key that has another value by now stays changed.</summary>
    public void Confirm(DataMaps sent)
    {
        Drop(intDirtyKey, intData, sent.intDataMap!);
        Drop(floatDirtyKey, floatData, sent.floatDataMap!);
        Drop(stringDirtyKey, stringData, sent.stringDataMap!);

        // If 5 was sent and the value is 7 by now, the mark stays; if it is 5 again, the mark
        // goes. Keys that weren't sent keep theirs.
        static void Drop<T>(HashSet<string> dirtyKeys, Dictionary<string, T> data, Dictionary<string, T> sent) =>
            dirtyKeys.RemoveWhere(key => sent.TryGetValue(key, out var value) && Equals(value, data[key]));
    }

    public int ClearDirty()
    {
        intDirtyKey.Clear();
        floatDirtyKey.Clear();
        stringDirtyKey.Clear();
        return ZelqConstants.Success;
    }

    /// <summary>Changes from the run before go out with the next upload.</summary>
    public int RestoreDirty(UpdateRequest request)
    {
        // Only the keys are used; the values come from the stored maps. The request's maps must
        // not be null, which CommonDBPrefs.Init checks beforehand.
        intDirtyKey.UnionWith(request.intDataMap!.Keys);
        floatDirtyKey.UnionWith(request.floatDataMap!.Keys);
        stringDirtyKey.UnionWith(request.stringDataMap!.Keys);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// A marked key without a value is skipped, as looking it up would throw. The keys must be
    /// distinct, or ToDictionary throws.
    /// </summary>
    public static Dictionary<string, T> FilterDataMap<T>(IEnumerable<string> dirtyKeys, Dictionary<string, T> fullData) =>
        dirtyKeys.Where(fullData.ContainsKey).ToDictionary(key => key, key => fullData[key]);

    /// <summary>
    /// The first default wins: asking for a missing key with 3 stores 3, and asking later with 9
    /// still gives 3. Being in the map, it goes along in a full replacement, but not in an update.
    /// </summary>
    [NonTryCatchable]
    static T GetOrAdd<T>(Dictionary<string, T> map, string key, T defaultValue) => map.TryAdd(key, defaultValue) ? defaultValue : map[key];

    /// <summary>
    /// Marks the key even when the value is the same as before.
    /// </summary>
    static int Set<T>(Dictionary<string, T> map, HashSet<string> dirtyKeys, string key, T value)
    {
        map[key] = value;
        dirtyKeys.Add(key);
        return ZelqConstants.Success;
    }
}

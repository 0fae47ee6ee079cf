using Newtonsoft.Json;

namespace Orbolo;

/// <summary>
/// An event's record lies in the preferences as JSON, and a copy of it in the
/// cloud save. Errors of saving are the caller's.
/// </summary>
[NonTryCatchable]
static class EventRecords
{
    /// <summary>What a manager answers when <see cref="ReadCopy{T}"/> gave it nothing.</summary>
    public static readonly ZelqResult Unreadable = new(ZelqResultType.Fail, "Have To Monitor");

    /// <summary>A new record in place of one that is missing or can't be read.</summary>
    public static T Load<T>(string prefsKey, Func<string, T?>? parse = null, string? emptyText = null) where T : class, new() =>
        Find(prefsKey, parse, emptyText) ?? new();

    /// <summary>Null for a record that is missing or can't be read.</summary>
    /// <param name="parse">For one that is kept in another form than its own, or is mended.</param>
    /// <param name="emptyText">The log's words for the text "null", if the record has its own.</param>
    /// <param name="errorText">The same for a damaged text; the reason follows.</param>
    public static T? Find<T>(string prefsKey, Func<string, T?>? parse = null, string? emptyText = null, string? errorText = null)
        where T : class
    {
        if (Preferences.GetText(prefsKey) is not { Length: > 0 } json)
            return null;
        try
        {
            var record = parse is null ? JsonWrapper.Deserialize<T>(json) : parse(json);
            DebugWrapper.CheckAssert(record is not null, () => emptyText ?? $"{typeof(T).Name}.Load - Deserialization is null");
            return record;
        }
        catch (Exception error)
        {
            DebugWrapper.CheckAssert(false, () => (errorText ?? $"{typeof(T).Name}.Load exception: ") + error.Message);
            return null;
        }
    }

    /// <summary>The cloud's copy of a record; null for one that can't be read, and the manager keeps its own.</summary>
    public static T? ReadCopy<T>(string json, Func<string, T?> parse, string manager) where T : class
    {
        try
        {
            return parse(json) ?? throw new JsonSerializationException("The record is empty.");
        }
        catch (JsonException error)
        {
            DebugWrapper.CheckAssert(false, () => $"{manager}.UpdateFromServer - Serialization error: {error.Message}");
            return null;
        }
    }

    /// <summary>It reaches the disk with whatever is saved next.</summary>
    /// <param name="cloudKey">None keeps it on the device.</param>
    public static ZelqResult Store<T>(T record, string prefsKey, string? cloudKey)
    {
        Preferences.SetText(prefsKey, JsonWrapper.Serialize(record));
        if (cloudKey is not null)
            SorvanicWrapper.UploadClientData(cloudKey);
        return ZelqResult.Success;
    }

    /// <summary>Like <see cref="Store{T}"/>, and it reaches the disk at once.</summary>
    public static ZelqResult Save<T>(T record, string prefsKey, string? cloudKey)
    {
        Store(record, prefsKey, cloudKey);
        Preferences.Save();
        return ZelqResult.Success;
    }
}

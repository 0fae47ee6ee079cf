namespace Orbolo;

/// <summary>
/// An event's record lies in the preferences as JSON, and a copy of it in the
/// cloud save. Errors of saving are the caller's.
/// </summary>
[NonTryCatchable]
static class EventRecords
{
    /// <summary>A new record in place of one that is missing or can't be read.</summary>
    /// <param name="parse">For a record that is kept in another form than its own.</param>
    public static T Load<T>(string prefsKey, Func<string, T?>? parse = null) where T : class, new()
    {
        if (Preferences.GetText(prefsKey) is not { Length: > 0 } json)
            return new();
        try
        {
            var record = parse is null ? JsonWrapper.Deserialize<T>(json) : parse(json);
            DebugWrapper.CheckAssert(record is not null, static () => $"{typeof(T).Name}.Load - Deserialization is null");
            return record ?? new();
        }
        catch (Exception error)
        {
            DebugWrapper.CheckAssert(false, () => $"{typeof(T).Name}.Load exception: {error.Message}");
            return new();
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

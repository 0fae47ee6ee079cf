namespace Orbolo;

/// <summary>An event's record lies in the preferences as JSON, and a copy of it in the cloud save. Errors are the caller's.</summary>
[NonTryCatchable]
static class EventRecords
{
    /// <param name="dataSync">Uploads it too.</param>
    public static ZelqResult Save<T>(T record, string prefsKey, string cloudKey, bool dataSync) where T : class
    {
        Preferences.SetText(prefsKey, JsonWrapper.Serialize(record));
        Preferences.Save();
        if (dataSync)
            SorvanicWrapper.UploadClientData(cloudKey);
        return ZelqResult.Success;
    }
}

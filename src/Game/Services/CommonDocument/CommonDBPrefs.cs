using ZelqPlatform.CommonDB.DTO;
using ZelqPlatform.KestromConfig;
using Environment = ZelqPlatform.KestromConfig.Environment;

namespace ZelqPlatform.CommonDB;

public enum CommonDBState
{
    TryInitialize = 0,
    Ready = 1,
    FailInitialize = 2,
}

/// <summary>The player's own common document. Use it only while <see cref="IsReady"/>; <see cref="Save"/> publishes what was set.</summary>
public static class CommonDBPrefs
{
    static Environment environment = Environment.Staging;
    static CommonDBData? dataSet;

    public static event Action? OnReplaceData;
    public static event Action<UpdateRequest>? OnSave;

    /// <summary>The copies of device and server were brought together in this run, or it was tried and the device has one.</summary>
    public static bool IsReady { get; private set; }

    public static string SaveKey => "CommonDBPrefs_" + EnvironmentsString.From(environment);

    /// <summary>
    /// The stored copy began empty: it was damaged, or belonged to another save. It must not take the server's place until that has been
    /// read.
    /// </summary>
    internal static bool IsIncomplete => Preferences.Has(IncompleteKey);

    static string IncompleteKey => SaveKey + "_Incomplete";

    /// <summary>Holds the changes that the server hasn't confirmed, so that an evening without a network costs none.</summary>
    static string UnsentKey => SaveKey + "_Unsent";

    public static CommonDBData DataSet
    {
        get
        {
            if (dataSet is null)
                Init(ConfigManager.TargetEnvironment);
            return dataSet!;
        }
    }

    public static int Init(Environment environment)
    {
        CommonDBPrefs.environment = environment;
        var text = Preferences.GetText(SaveKey);
        if (Json.Default.TryRead<CommonDBData>(text, out var stored))
        {
            dataSet = CommonDBData.Create(stored!.intData, stored.floatData, stored.stringData);
            if (Json.Default.TryRead<UpdateRequest>(Preferences.GetText(UnsentKey), out var unsent)
                && unsent is { intDataMap: not null, floatDataMap: not null, stringDataMap: not null })
                dataSet.RestoreDirty(unsent);
            return ZelqConstants.Success;
        }

        dataSet = new();
        ZelqLogger.Log("CommonDBPrefs :: Init :: dataSet = new CommonDBData();");
        if (text.Length == 0)
            return ZelqConstants.Success;
        Preferences.SetInt(IncompleteKey, 1);
        return ZelqConstants.Fail;
    }

    public static bool HasKey(string key) => DataSet.HasKey(key);

    public static int GetInt(string key, int defaultValue = 0) => DataSet.GetInt(key, defaultValue);

    public static float GetFloat(string key, float defaultValue = 0) => DataSet.GetFloat(key, defaultValue);

    public static string GetString(string key, string defaultValue = "") => DataSet.GetString(key, defaultValue);

    public static int SetInt(string key, int newValue) => DataSet.SetInt(key, newValue);

    public static int SetFloat(string key, float newValue) => DataSet.SetFloat(key, newValue);

    public static int SetString(string key, string newValue) => DataSet.SetString(key, newValue);

    public static int Save()
    {
        Store();
        OnSave?.Invoke(GetUpdateRequestFromDirty());
        return ZelqConstants.Success;
    }

    public static UpdateRequest GetUpdateRequestFromDirty() => DataSet.GetUpdateRequestFromDirty();

    public static int ClearDirty() => DataSet.ClearDirty();

    public static int RestoreDirty(UpdateRequest request) => DataSet.RestoreDirty(request);

    /// <summary>The server has these. What was changed since then stays unsent.</summary>
    internal static void Confirm(DataMaps sent)
    {
        DataSet.Confirm(sent);
        Store();
    }

    /// <summary>The server's copy holds, with what it hasn't got from this device yet.</summary>
    internal static void TakeServerCopy(DTO.Common? common)
    {
        var unsent = GetUpdateRequestFromDirty();
        ReplaceDataSet(common);
        DataSet.Apply(unsent);
        if (unsent is { intDataMap.Count: 0, floatDataMap.Count: 0, stringDataMap.Count: 0 })
            Store();
        else
            Save();
    }

    /// <summary>The account may be another now, and its document comes from the server.</summary>
    internal static void Drop()
    {
        dataSet = new();
        IsReady = false;
        Preferences.SetInt(IncompleteKey, 1);
        Store();
    }

    public static ReplaceRequest ToReplaceRequest() =>
        new() { intDataMap = DataSet.intData, floatDataMap = DataSet.floatData, stringDataMap = DataSet.stringData };

    public static int ReplaceDataSet(DTO.Common? common)
    {
        DataSet.Replace(common);
        if (IsIncomplete)
        {
            Preferences.Delete(IncompleteKey);
            Store();
        }
        OnReplaceData?.Invoke();
        return ZelqConstants.Success;
    }

    public static int ReplaceDataSet(CommonDBData data)
    {
        dataSet = data;
        OnReplaceData?.Invoke();
        return ZelqConstants.Success;
    }

    public static int SetReady()
    {
        IsReady = !IsIncomplete;
        return ZelqConstants.Success;
    }

    static void Store()
    {
        // The key names the environment, which is known once the copy is loaded.
        var text = JsonConverter.Serialize(DataSet);
        Preferences.SetText(SaveKey, text);
        Preferences.SetText(UnsentKey, JsonConverter.Serialize(GetUpdateRequestFromDirty()));
        Preferences.Save();
    }
}

using System.Globalization;

namespace ZelqPlatform.Sorvanic;

/// <summary>
/// The cloud save. Each kind of progress has a converter. After a login the device's copy and the server's are brought together;
/// from then on features upload their records as they change them.
/// </summary>
public static partial class SorvanicHelper
{
    internal const string DeviceIdKey = "ZAV_DEVICE_ID";
    const string LastUpdatedAtKey = "SORVANIC_LAST_UPDATED_AT";
    const string UseAlwaysSyncKey = "SORVANIC_USE_ALWAYS_SYNC";
    const string IsChoiceOpenKey = "SORVANIC_CHOICE_OPEN";
    const string None = "NONE";

    static readonly OrderedDictionary<string, DataConverterBase> dataConverters = [];
    static IDataConflictResolver? dataConflictResolver;

    /// <summary>For each record, the fields that decide whether two copies are the same.</summary>
    static Dictionary<string, List<string>>? target;

    public static event Action? OnSuccessDataSync;
    public static event Action<UploadFailReason>? OnFailUploadData;
    public static event Action<SyncResult, ResolveDataConflictResult>? OnCompleteDataSync;

    /// <summary>A login's result has been dealt with; nothing is uploaded before.</summary>
    public static bool IsSyncInitialized { get; private set; }

    /// <summary>The first sync of this run is on its way: the server may hold newer progress than the device.</summary>
    internal static bool IsSyncAwaited =>
        !IsSyncInitialized && IsAllowedDataSync && TrovaneHelper.CurrentState is not (LoginState.Disconnected or LoginState.SessionExpired);

    /// <summary>The server has or may have another copy, and which one stays isn't settled. The device sends nothing meanwhile.</summary>
    internal static bool IsCopyOpen => IsChoiceOpen || IsAllowedDataSync && !hasSeenCopy;

    /// <summary>For what the server hands over once: if it were paid before the sync, it would go with a copy that is replaced.</summary>
    [SkipExecTimeCheck]
    internal static async Task AfterSync(Action pay)
    {
        if (IsSyncAwaited)
            await Wait.Until(static () => !IsSyncAwaited);
        pay();
    }

    public static bool IsAllowedDataSync => UseAlwaysSync || SorvanicConfig.UseAnonymousSync || TrovaneHelper.IsSocialLoggedIn;
    public static bool IsReadyToSync => TrovaneHelper.IsReady && IsDataObjectReady;

    /// <summary>In the order of their registration.</summary>
    internal static IEnumerable<DataConverterBase> Converters => dataConverters.Values;

    /// <summary>Set by the first sync that succeeds: the device goes on syncing also after the player signs out.</summary>
    public static bool UseAlwaysSync
    {
        get => PlayerPrefsUtil.GetBool(UseAlwaysSyncKey, false);
        set
        {
            PlayerPrefsUtil.SetBool(UseAlwaysSyncKey, value);
            Preferences.Save();
        }
    }

    /// <summary>
    /// The server has a copy that may be newer, and which one stays isn't settled. Until then the device sends nothing, though it may own
    /// that copy: the reply to its claim can have been lost.
    /// </summary>
    internal static bool IsChoiceOpen
    {
        get => PlayerPrefsUtil.GetBool(IsChoiceOpenKey, false);
        set
        {
            PlayerPrefsUtil.SetBool(IsChoiceOpenKey, value);
            Preferences.Save();
        }
    }

    internal static string DeviceId
    {
        get => Preferences.GetText(DeviceIdKey, None);
        private set => Store(DeviceIdKey, value);
    }

    /// <summary>The server's stamp of the last write that it took from this device, or gave to it.</summary>
    internal static string? LastUpdatedAt
    {
        get => Preferences.GetText(LastUpdatedAtKey, None);
        private set
        {
            ZelqLogger.Log($"--------- Sorvanic :: set LastUpdatedAt : {value}");
            Store(LastUpdatedAtKey, value);
        }
    }

    /// <summary>The same as a time in UTC; null when there was none.</summary>
    internal static DateTime? LastUpdate
    {
        get
        {
            const DateTimeStyles Utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
            return DateTime.TryParse(LastUpdatedAt, CultureInfo.InvariantCulture, Utc, out var time) ? time : null;
        }
    }

    static bool IsDataObjectReady
    {
        get
        {
            if (Converters.FirstOrDefault(static converter => !converter.IsReadyToSync) is not { } late)
                return true;
            ZelqLogger.Log($"Sorvanic :: {late.Key} is false");
            return false;
        }
    }

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void Init()
    {
        if (DeviceId == None)
            DeviceId = CreateDeviceId();
        TrovaneHelper.OnCompleteResolveDuplicateLogin += OnCompleteResolveDuplicateLoginFromTrovane;
    }

    /// <summary>The first converter of a key stays.</summary>
    public static void AddDataConverter(DataConverterBase dataConverter)
    {
        Assertion.Check(dataConverter is not null, "SorvanicHelper.AddDataConverter dataConverter is null");
        dataConverters.Add(dataConverter!.Key, dataConverter);
    }

    public static void SetDataConflictResolver(IDataConflictResolver? resolver)
    {
        Assertion.Check(resolver is not null, "SorvanicHelper.SetDataConflictResolver resolver is null");
        dataConflictResolver = resolver;
    }

    public static int SetTargetKey(Dictionary<string, List<string>>? data)
    {
        target = data;
        return ZelqConstants.Success;
    }

    /// <summary>The device's copy: whole, or null.</summary>
    internal static OrderedDictionary<string, DataObjectBase>? GetAllClientDataObjects()
    {
        var records = new OrderedDictionary<string, DataObjectBase>();
        foreach (var converter in Converters)
            foreach (var index in converter.GetAllClientDataIndices())
            {
                if (converter.LoadFromClientWithSetAdditionalInfo(index) is not { } record)
                    return null;
                records.Add(record.Key, record);
            }
        return records;
    }

    /// <inheritdoc cref="GetAllClientDataObjects"/>
    internal static OrderedDictionary<string, string>? SerializeAllClientData()
    {
        if (GetAllClientDataObjects() is not { } records)
            return null;
        var texts = new OrderedDictionary<string, string>(records.Select(pair => KeyValuePair.Create(pair.Key, pair.Value.ToJsonStr())));
        return texts.Values.Any(static text => text is null) ? null : texts;
    }

    internal static int GetAllDataKeyCounts() => Converters.Sum(static converter => converter.GetAllClientDataIndices().Count);

    /// <summary>Null for a record that no converter knows.</summary>
    internal static DataObjectBase? ConvertJsonDataToDataObject(string dataKey, string jsonStr)
    {
        Assertion.Check(!string.IsNullOrEmpty(dataKey), "SorvanicHelper.ConvertJsonDataToDataObject dataKey is null or empty");
        Assertion.Check(!string.IsNullOrEmpty(jsonStr), "SorvanicHelper.ConvertJsonDataToDataObject jsonStr is null or empty");
        try
        {
            if (dataConverters.TryGetValue(dataKey, out var converter))
                return converter.LoadFromJsonStrWithSetAdditionalInfo(jsonStr, DataConverterBase.Unindexed);
            return dataKey.Split('@') is [var key, var index, ..] && dataConverters.TryGetValue(key, out converter)
                ? converter.LoadFromJsonStrWithSetAdditionalInfo(jsonStr, int.Parse(index, CultureInfo.InvariantCulture))
                : null;
        }
        catch (Exception exception) when (Boundary.Stops(exception))
        {
            Assertion.Check(false, $"SorvanicHelper.ConvertJsonDataToDataObject exception {exception.Message}");
            ZelqLogger.LogWarning($"SorvanicHelper : ConvertJsonDataToDataObject exception {exception.Message}");
            return null;
        }
    }

    internal static OrderedDictionary<string, DataObjectBase>? DeserializeWithDataObjects(IReadOnlyDictionary<string, string>? jsonDatas)
    {
        Assertion.Check(jsonDatas is not null, "SorvanicHelper.ConvertJsonDataToDataObject jsonDatas is null");
        if (jsonDatas is null)
            return null;
        var records = new OrderedDictionary<string, DataObjectBase>();
        foreach (var (key, json) in jsonDatas)
            if (ConvertJsonDataToDataObject(key, json) is { } record)
                records.Add(record.Key, record);
        return records;
    }

    static string CreateDeviceId() => $"{Guid.NewGuid()}_DEVICEID";

    static void Store(string key, string? value)
    {
        Preferences.SetText(key, value);
        Preferences.Save();
    }
}

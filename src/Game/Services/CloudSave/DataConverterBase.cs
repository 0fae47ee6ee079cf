using System.Globalization;

namespace ZelqPlatform.Sorvanic;

/// <summary>One record of the cloud save.</summary>
public abstract class DataObjectBase
{
    /// <summary>The converter's key, with "@" and the index when it has one.</summary>
    public string Key { get; set; } = "";

    public string ConverterKey { get; set; } = "";
    public int Index { get; set; }

    public abstract string ToJsonStr();
}

/// <summary>Turns one kind of local progress into records and back.</summary>
public abstract class DataConverterBase
{
    /// <summary>The index of a converter's only record.</summary>
    public const int Unindexed = -1;

    public abstract string Key { get; }

    /// <summary>What it reads and replaces is loaded.</summary>
    public abstract bool IsReadyToSync { get; }

    public abstract DataObjectBase? LoadFromClient(int index);

    /// <summary>Called on every converter before any record of a server's copy is applied, also when the copy has none for it.</summary>
    public abstract void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects);

    /// <summary>A failure keeps the copy from counting as synced. A record that is rightly ignored is none.</summary>
    public abstract ZelqResult SaveToClient(DataObjectBase? data);

    public abstract DataObjectBase? LoadFromJsonStr(string jsonStr);

    public virtual List<int> GetAllClientDataIndices() => [Unindexed];

    /// <summary>False refuses the whole copy, before anything is cleared.</summary>
    public virtual bool Accepts(DataObjectBase data) => true;

    public DataObjectBase? LoadFromClientWithSetAdditionalInfo(int index) => ApplyKeyAndIndexToData(LoadFromClient(index), index);

    public DataObjectBase? LoadFromJsonStrWithSetAdditionalInfo(string jsonStr, int index)
    {
        Assertion.Check(
            !string.IsNullOrEmpty(jsonStr), "DataConverterBase.LoadFromJsonStrWithSetAdditionalInfo jsonStr instance is null or empty");
        return ApplyKeyAndIndexToData(LoadFromJsonStr(jsonStr), index);
    }

    DataObjectBase? ApplyKeyAndIndexToData(DataObjectBase? data, int index)
    {
        if (data is null)
        {
            ZelqLogger.LogError($"The converter \"{Key}\" gave no record.");
            return null;
        }
        data.Key = index == Unindexed ? Key : string.Create(CultureInfo.InvariantCulture, $"{Key}@{index}");
        data.Index = index;
        data.ConverterKey = Key;
        return data;
    }
}

public sealed record UploadClientDataParam(string dataConverterKey, int index);

/// <summary>Chooses between the device's copy and the server's when they differ.</summary>
public interface IDataConflictResolver
{
    /// <summary>The player can be asked now.</summary>
    bool IsReadyToResolve { get; }

    Task<ResolveDataConflictResult> Execute(
        string? clientLastUpdatedAt, IReadOnlyDictionary<string, DataObjectBase> clientData,
        string? serverLastUpdatedAt, IReadOnlyDictionary<string, DataObjectBase> serverData);
}

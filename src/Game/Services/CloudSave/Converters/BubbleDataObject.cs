namespace Orbolo;

/// <summary>
/// The game's record in the cloud save: named values, flat. A value of another kind than the one asked for counts as missing.
/// Whole numbers that came as JSON have 64 bits.
/// </summary>
public sealed class BubbleDataObject(Dictionary<string, object> childUpdates) : DataObjectBase
{
    readonly Dictionary<string, object> _childUpdates = childUpdates;

    [NonTryCatchable]
    public object? GetValue(string key) => _childUpdates.GetValueOrDefault(key);

    [NonTryCatchable]
    public string? StringValue(string key) => GetValue(key) as string;

    /// <summary>Missing also for a number of 32 bits.</summary>
    [NonTryCatchable]
    public long? LongValue(string key) => GetValue(key) as long?;

    /// <summary>Of a number of 64 bits the lower half.</summary>
    public int? IntValue(string key) => GetValue(key) is long wide ? unchecked((int)wide) : GetValue(key) as int?;

    [NonTryCatchable]
    public bool? BoolValue(string key) => GetValue(key) as bool?;

    public override string ToJsonStr() => JsonWrapper.Serialize(_childUpdates);
}

/// <summary>The base of the game's converters: one record each, always ready, and nothing to clear, unless they say otherwise.</summary>
public abstract class BubbleDataConverter : DataConverterBase
{
    public override bool IsReadyToSync => true;

    public override DataObjectBase? LoadFromJsonStr(string jsonStr) =>
        new BubbleDataObject(
            JsonWrapper.Deserialize<Dictionary<string, object>>(jsonStr) ?? throw new InvalidDataException($"\"{jsonStr}\" is no record."));

    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects)
    {
    }

    /// <summary>Whether the data are a record of the game; otherwise the complaint is logged.</summary>
    protected static bool IsRecord(DataObjectBase? data, string complaint, out BubbleDataObject record)
    {
        record = (data as BubbleDataObject)!;
        return Validator.Validate(record is not null, complaint);
    }
}

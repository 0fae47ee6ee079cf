/*
 * Lets records without content take part in the cloud sync. Loading gives an object that
 * serialises to {}, and saving drops its input and reports success; the concrete converters add
 * only their names.
 */
namespace Orbolo;

/// <summary>A record of the cloud save with nothing in it.</summary>
public abstract class EmptyDataConverter : DataConverterBase
{
    /// <summary>
    /// Taken from the runtime type, so renaming a subclass changes its key.
    /// </summary>
    public override string Key => GetType().Name;
    public override bool IsReadyToSync => true;
    public override DataObjectBase? LoadFromClient(int index) => new Nothing();
    public override DataObjectBase? LoadFromJsonStr(string jsonStr) => new Nothing();
    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects) { }
    public override ZelqResult SaveToClient(DataObjectBase? data) => ZelqResult.Success;
    sealed class Nothing : DataObjectBase { public override string ToJsonStr() => "{}"; }
}

public sealed class PiggyBankDataConverter : EmptyDataConverter;
public sealed class OfferPlayerProfileDataConverter : EmptyDataConverter;

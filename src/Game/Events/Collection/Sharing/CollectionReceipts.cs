namespace Orbolo;

/// <summary>
/// The transfers that the server was asked to hand over, until its answer is known. It forgets a transfer as it answers, so
/// after a lost answer or a kill this note is all that is left of the badge.
/// </summary>
[NonTryCatchable]
static class CollectionReceipts
{
    const string Key = "CollectionOpenReceipts";

    internal static List<CollectionTransfer> Read() =>
        Preferences.GetText(Key) is { Length: > 0 } text
            ? [.. JsonWrapper.Deserialize<List<CollectionTransfer?>>(text)?.OfType<CollectionTransfer>() ?? []]
            : [];

    /// <returns>False when it was asked for before.</returns>
    internal static bool Open(CollectionTransfer transfer)
    {
        var open = Read();
        if (open.Exists(other => other._id == transfer._id))
            return false;
        Write([.. open, transfer]);
        return true;
    }

    internal static void Close(CollectionTransfer transfer) => Write(Read().FindAll(other => other._id != transfer._id));

    static void Write(List<CollectionTransfer> open)
    {
        if (open.Count == 0)
            Preferences.Delete(Key);
        else
            Preferences.SetText(Key, JsonWrapper.Serialize(open));
        Preferences.Save();
    }
}

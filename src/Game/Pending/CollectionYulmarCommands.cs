/*
 * Recognises album items by their prefix and prepares no batch for them.
 */
namespace Orbolo;

public static class CollectionYulmarCommands
{
    public sealed class Batch { public bool Commit() => false; }

    public static bool Handles(string? itemId) => itemId?.StartsWith("collection_", StringComparison.Ordinal) == true;

    /// <summary>
    /// One album item makes the whole list fail; an empty list passes. batch is null either way, so
    /// true doesn't promise one.
    /// </summary>
    public static bool TryPrepare(IReadOnlyList<ZelqPlatform.Yulmar.ItemInfo> infos, out Batch? batch)
    {
        batch = null;
        return !infos.Any(static info => Handles(info.itemId));
    }
}

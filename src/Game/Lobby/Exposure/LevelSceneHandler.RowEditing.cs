/*
 * Edits the list in place, finding rows by key, where the first match counts. When the key is
 * missing, ReplaceRowWith and InsertAfter still add their rows at the end of the lane, while
 * ReplaceRow, ReplaceSource and MoveAfter leave the list unchanged. RemoveRows is the quiet one:
 * it logs nothing for an absent key and takes out all rows that have it.
 */
namespace Orbolo;

// How builders edit the registry. A row that isn't there is logged, and never stops them.
public partial class LevelSceneHandler
{
    internal static void ReplaceRowWith(List<PopupRegistration> registry, string legacyKey, params PopupRegistration[] rows)
    {
        var index = FindRow(registry, legacyKey, nameof(ReplaceRowWith));
        if (index < 0)
        {
            AppendToLane(registry, rows);
            return;
        }
        // Replacing B in A, B, C with X and Y gives A, X, Y, C. With no rows given, B is just
        // removed.
        registry.RemoveAt(index);
        registry.InsertRange(index, rows);
    }

    internal static void ReplaceRow(List<PopupRegistration> registry, string key, Func<PopupRegistration, PopupRegistration> create)
    {
        if (FindRow(registry, key, nameof(ReplaceRow)) is >= 0 and var index)
            registry[index] = create(registry[index]);
    }

    /// <summary>The row keeps its key, its lane and its need of the server.</summary>
    internal static void ReplaceSource(List<PopupRegistration> registry, string key, Func<PopupRegistration, OutcomePopupSource> create)
    {
        if (FindRow(registry, key, nameof(ReplaceSource)) is not (>= 0 and var index))
            return;
        var old = registry[index];
        var source = create(old);
        // Built from these five values and not copied, so a StartRowKey or OnConsumed of the old
        // row isn't taken along. One object both tests and shows.
        registry[index] = new(old.Key, old.Rule, old.ServerBacked, source, source);
    }

    internal static void InsertAfter(List<PopupRegistration> registry, string key, PopupRegistration row)
    {
        if (FindRow(registry, key, nameof(InsertAfter)) is >= 0 and var index)
            registry.Insert(index + 1, row);
        else
            AppendToLane(registry, row);
    }

    internal static void MoveAfter(List<PopupRegistration> registry, string key, string afterKey)
    {
        var index = IndexOfRow(registry, key);
        // Both rows are looked up before anything is removed, so a missing anchor can't cost the
        // list a row. The two keys must differ.
        if (index < 0 || IndexOfRow(registry, afterKey) < 0)
        {
            DebugWrapper.LogError($"LevelSceneHandler::MoveAfter no row {key} or {afterKey}");
            return;
        }
        var row = registry[index];
        registry.RemoveAt(index);
        // The anchor is looked up again because the removal may have shifted it: moving A behind C
        // in A, B, C finds C at 1, no longer at 2, and gives B, C, A.
        registry.Insert(IndexOfRow(registry, afterKey) + 1, row);
    }

    /// <summary>Each behind the last row of its lane, or in front of all when the lane has none.</summary>
    internal static void AppendToLane(List<PopupRegistration> registry, params PopupRegistration[] rows)
    {
        // FindLastIndex gives -1 for an empty lane, and adding 1 makes that the front of the list.
        // The search runs anew for each row, so several rows for one lane keep their given order.
        foreach (var row in rows)
            registry.Insert(registry.FindLastIndex(other => other.Rule.Kind == row.Rule.Kind) + 1, row);
    }

    internal static void RemoveRows(List<PopupRegistration> registry, params string[] keys) =>
        registry.RemoveAll(row => keys.Contains(row.Key));

    static int IndexOfRow(List<PopupRegistration> registry, string key) => registry.FindIndex(row => row.Key == key);

    /// <summary>
    /// Returns -1 after logging, so callers must test the index before use. The operation's name
    /// only goes into the log.
    /// </summary>
    static int FindRow(List<PopupRegistration> registry, string key, string operation)
    {
        var index = IndexOfRow(registry, key);
        if (index < 0)
            DebugWrapper.LogError($"LevelSceneHandler::{operation} no row {key}");
        return index;
    }
}

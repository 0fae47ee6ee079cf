/*
 * Keeps badge paths in Preferences from one run to the next. Save writes one list of routes for
 * each badge type and a list of the types that have any; Load reads the types first and then adds
 * each one's routes back to the trees.
 */
using System.Globalization;

namespace ZelqModule.Utility;

public sealed partial class BadgeManager
{
    /// <summary>
    /// For type 1 with two routes, "badgePath_1" holds "A/B|C". A route must not contain the
    /// separator, since Load splits there.
    /// </summary>
    const string SavedTypesKey = "badgeSavedKeys", PathKey = "badgePath_";
    const char Separator = '|';

    public int Initialize() => Load();

    public int Save()
    {
        // Starts with the types saved last time; those written again are taken out, and the rest
        // lose their entry below.
        var gone = SavedTypes().Select(piece => int.Parse(piece, CultureInfo.InvariantCulture)).ToHashSet();
        var saved = new List<int>();
        foreach (var (type, root) in rootBadgeNodes)
        {
            var leaves = new List<BadgeNode>();
            GetLastNodes(root, leaves);
            // Only ends of paths are written, as AddBadge makes the parts above them again.
            var routes = leaves.Where(leaf => leaf.saveBadge).Select(leaf => leaf.route).ToList();
            if (routes.Count == 0)
                continue;
            Preferences.SetText(PathKey + type.ToString(CultureInfo.InvariantCulture), string.Join(Separator, routes));
            saved.Add(type);
            gone.Remove(type);
        }
        if (saved.Count > 0)
            Preferences.SetText(SavedTypesKey, string.Join(Separator, saved));
        foreach (var type in gone)
            Preferences.Delete(PathKey + type.ToString(CultureInfo.InvariantCulture));
        Preferences.Save();
        return ZelqConstants.Success;
    }

    /// <summary>Takes the saved paths in place of all others.</summary>
    public int Load()
    {
        foreach (var root in rootBadgeNodes.Values)
            root.children.Clear();
        foreach (var piece in SavedTypes())
            foreach (var route in Preferences.GetText(PathKey + piece).Split(Separator))
                AddBadge(int.Parse(piece, CultureInfo.InvariantCulture), route, saveBadge: true);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Drops pieces that aren't whole numbers, so the callers can parse without a check.
    /// </summary>
    static IEnumerable<string> SavedTypes() =>
        Preferences.GetText(SavedTypesKey).Split(Separator).Where(piece => int.TryParse(piece, CultureInfo.InvariantCulture, out _));
}

/*
 * Remembers badge paths in memory, while the components that would draw them do nothing. Type and
 * the save flags are ignored.
 */
namespace Orbolo;

public class BadgeType(int val, string name) : EnumAlt<BadgeType>(val, name);

public class BadgeSize(int val, string name) : EnumAlt<BadgeSize>(val, name);

/// <summary>Knows which paths have a badge; none is drawn.</summary>
public sealed class BadgeManager : Singleton<BadgeManager>
{
    readonly HashSet<string> paths = [];

    /// <summary>
    /// Looks for the exact path, whatever the type: after adding Collection/Set01, Collection
    /// itself still has none.
    /// </summary>
    public bool HasBadge(BadgeType type, string path) => paths.Contains(path);

    /// <summary>
    /// Adding a path twice keeps one entry, so a single RemoveBadge clears it.
    /// </summary>
    public void AddBadge(BadgeType type, string path, bool saveBadge = false, bool excuteSave = false) => paths.Add(path);

    public void RemoveBadge(BadgeType type, string path, bool excuteSave = false) => paths.Remove(path);

    public void UpdateAllBadges()
    {
    }
}

public class Badge : Component
{
    public void SetBadgePath(BadgeType type, BadgeSize size, bool isShownCount, string[] paths)
    {
    }

    public void SetCountToNonRecursive()
    {
    }
}

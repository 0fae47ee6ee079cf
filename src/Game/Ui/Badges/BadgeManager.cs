namespace ZelqModule.Utility;

/// <summary>
/// Knows what waits for the player, as paths: a badge on a tab shows how many there are below the tab's path. Whoever
/// changes paths calls <see cref="UpdateAllBadges"/> afterwards.
/// </summary>
public sealed partial class BadgeManager : Singleton<BadgeManager>
{
    readonly OrderedDictionary<int, BadgeNode> rootBadgeNodes = [];
    readonly List<Badge> managedBadges = [];

    public int AddBadge(BadgeType type, string path, bool saveBadge = false, bool excuteSave = false) =>
        AddBadge((int)type, path, saveBadge, excuteSave);

    /// <summary>Does nothing when a part of the path is blank.</summary>
    public int AddBadge(int type, string path, bool saveBadge = false, bool excuteSave = false)
    {
        var segments = path.Split('/');
        if (segments.Any(string.IsNullOrWhiteSpace))
            return ZelqConstants.Success;
        var node = GetRootNode(type);
        for (var i = 0; i < segments.Length; i++)
        {
            if (!node.children.TryGetValue(segments[i], out var child))
                node.children.Add(segments[i], child = new(segments, i, node));
            node = child;
        }
        node.saveBadge = saveBadge;
        if (excuteSave)
            Save();
        return ZelqConstants.Success;
    }

    /// <summary>Takes the path away with all below it, and what then leads to nothing.</summary>
    public int RemoveBadge(BadgeType type, string path, bool excuteSave = false)
    {
        if (Find((int)type, path) is not { } node)
            return ZelqConstants.Success;
        node.children.Clear();
        for (; node is { children.Count: 0, parent: { } above }; node = above)
            above.children.Remove(node.Key);
        if (excuteSave)
            Save();
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Takes the path away with all below it. What led to it stays, and counts as one thing itself when nothing else is below it.
    /// </summary>
    public int ClearAllBadge(BadgeType type, string path, bool excuteSave = false)
    {
        if (Find((int)type, path) is not { } node)
            return ZelqConstants.Success;
        node.children.Clear();
        node.parent?.children.Remove(node.Key);
        if (excuteSave)
            Save();
        return ZelqConstants.Success;
    }

    public bool HasBadge(BadgeType type, string path) => Find((int)type, path) is not null;

    /// <summary>How many things wait below a path: all, or only those right below it.</summary>
    [FailureValue(0)]
    public int GetLastNodesCount(BadgeType type, string path, bool useRecursive) => Find((int)type, path) switch
    {
        null => 0,
        var node when useRecursive => GetLastNodesCountRecursive(node, 0),
        var node => node.children.Count,
    };

    /// <param name="count">What was counted before.</param>
    [FailureValue(0)]
    public int GetLastNodesCountRecursive(BadgeNode node, int count)
    {
        if (node.children.Count == 0)
            return count + 1;
        foreach (var child in node.children.Values)
            count = GetLastNodesCountRecursive(child, count);
        return count;
    }

    public int GetLastNodes(BadgeNode node, List<BadgeNode> list)
    {
        if (node.children.Count == 0)
            list.Add(node);
        foreach (var child in node.children.Values)
            GetLastNodes(child, list);
        return ZelqConstants.Success;
    }

    public BadgeNode GetRootNode(int type)
    {
        if (!rootBadgeNodes.TryGetValue(type, out var root))
            rootBadgeNodes.Add(type, root = new([], -1, null));
        return root;
    }

    BadgeNode? Find(int type, string path)
    {
        var node = GetRootNode(type);
        foreach (var segment in path.AsSpan().Split('/'))
            if (!node.children.TryGetValue(path[segment], out node))
                return null;
        return node;
    }

    /// <summary>Forgets all paths and all badges on the screen.</summary>
    public int Clear()
    {
        rootBadgeNodes.Clear();
        managedBadges.Clear();
        return ZelqConstants.Success;
    }

    public int AddToManagedBadgeList(Badge badge)
    {
        managedBadges.Add(badge);
        return ZelqConstants.Success;
    }

    public int RemoveFromManagedBadgeList(Badge badge)
    {
        managedBadges.Remove(badge);
        return ZelqConstants.Success;
    }

    public int UpdateAllBadges()
    {
        // A badge that appears or goes while the others look again changes the list.
        foreach (var badge in managedBadges.ToArray())
            badge.UpdateBadge();
        return ZelqConstants.Success;
    }
}

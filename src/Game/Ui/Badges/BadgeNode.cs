namespace ZelqModule.Utility;

/// <summary>What kind of badge it is; each kind has a tree of paths of its own.</summary>
public class BadgeType(int val, string name) : EnumAlt<BadgeType>(val, name);

public class BadgeSize(int val, string name) : EnumAlt<BadgeSize>(val, name);

/// <summary>A part of a path. What has nothing below it is a thing that waits for the player.</summary>
public class BadgeNode(string[] segments, int index, BadgeNode? parent)
{
    /// <summary>The way from the root, such as "Collection/Set02". A root has an empty one.</summary>
    public readonly string route = string.Join('/', segments.Take(index + 1));
    public readonly BadgeNode? parent = parent;

    /// <summary>Whether it outlives the run, as long as nothing is below it.</summary>
    public bool saveBadge;

    public readonly OrderedDictionary<string, BadgeNode> children = [];

    public string Key => route[(route.LastIndexOf('/') + 1)..];
}

namespace Orbolo.Content;

/// <summary>A named set of pictures that are loaded together.</summary>
sealed class Atlas(string name, params IEnumerable<Picture>[] parts)
{
    public string Name { get; } = name;

    /// <summary>What a screen builder should know about these pictures.</summary>
    public string Note { get; init; } = "";

    /// <summary>Files that the pictures are made from, if any.</summary>
    public IReadOnlyList<string> Sources { get; init; } = [];

    public IReadOnlyList<Picture> Pictures { get; } = CheckNames(name, [.. parts.SelectMany(part => part)]);

    /// <summary>Its pictures have the names of another atlas, as a theme's do; the game lays it over that one or asks it by name.</summary>
    public bool RepeatsNames { get; init; }

    static Picture[] CheckNames(string atlas, Picture[] pictures)
    {
        var twice = pictures.GroupBy(picture => picture.Name).FirstOrDefault(group => group.Count() > 1);
        return twice == null ? pictures : throw new InvalidOperationException($"Atlas {atlas} has two pictures \"{twice.Key}\".");
    }
}

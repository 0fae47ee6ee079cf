namespace Orbolo.Engine;

/// <summary>Pictures that share a few pages, found by name.</summary>
public sealed class SpriteAtlas
{
    readonly Dictionary<string, Sprite> sprites = [];

    public SpriteAtlas(AtlasFile file, IReadOnlyList<Texture> pages)
    {
        Name = file.Name;
        foreach (var picture in file.Pictures) sprites[picture.Name] = new(picture.Name, pages[picture.Page], picture, this);
    }

    public string Name { get; }

    public IReadOnlyCollection<Sprite> Sprites => sprites.Values;

    public Sprite? Get(string name) => sprites.GetValueOrDefault(name);
}

/// <summary>All pictures at hand, by name. Atlases come and go while the game runs; of two pictures with one name, the one added last is found.</summary>
public static class Sprites
{
    static readonly List<SpriteAtlas> atlases = [];
    static readonly HashSet<string> missing = [];

    public static IReadOnlyList<SpriteAtlas> Atlases => atlases;

    public static void Add(SpriteAtlas atlas)
    {
        atlases.Remove(atlas);
        atlases.Add(atlas);
        missing.Clear();
    }

    public static void Remove(SpriteAtlas atlas) => atlases.Remove(atlas);

    /// <summary>The picture, or null when no atlas has it.</summary>
    public static Sprite? Find(string name)
    {
        for (var i = atlases.Count - 1; i >= 0; i--)
            if (atlases[i].Get(name) is { } found) return found;
        return null;
    }

    /// <summary>The picture. When no atlas has it, the log says so once and a loud square stands in for it.</summary>
    public static Sprite Get(string name)
    {
        if (Find(name) is { } found) return found;
        if (missing.Add(name)) EngineLog.Warning($"There is no picture \"{name}\" in the {atlases.Count} loaded atlases.");
        return Missing;
    }

    public static readonly Sprite Missing = new("(missing)", Texture.OfColours("(missing)", 2, 2, [0xFFFF00FF, 0xFF000000, 0xFF000000, 0xFFFF00FF]), pixelsPerUnit: 2);

    /// <summary>A white square of one world unit, for plain areas.</summary>
    public static readonly Sprite White = new("white", Texture.White, pixelsPerUnit: 1);

    internal static void Reset()
    {
        atlases.Clear();
        missing.Clear();
    }
}

namespace Orbolo.Engine;

/// <summary>
/// All pictures, by name. Atlases can be added and removed while the game runs, for example to lay other bubbles over the
/// usual ones: of two pictures with one name, the one added last is found. After them, all atlases of the content are searched.
/// </summary>
public static class Sprites
{
    static readonly List<SpriteAtlas> added = [];
    static readonly HashSet<string> missing = [];
    static Dictionary<string, SpriteAtlas>? content;

    public static IReadOnlyList<SpriteAtlas> Added => added;

    public static void Add(SpriteAtlas atlas)
    {
        added.Remove(atlas);
        added.Add(atlas);
        missing.Clear();
    }

    public static void Remove(SpriteAtlas atlas) => added.Remove(atlas);

    /// <summary>Gives up an atlas of the content, and with it the memory of its pages. It is read anew when it is wanted again.</summary>
    public static void Release(SpriteAtlas atlas)
    {
        Remove(atlas);
        Assets.Release<SpriteAtlas>(atlas.Name);
        content = null;
    }

    /// <summary>
    /// Gives back the memory of pictures that haven't been on the screen for so long. They are read anew when they are drawn again.
    /// </summary>
    public static void FreeUnseen(float seconds) => DrawRunner.Gpu?.FreePages((int)(seconds / GameLoop.FixedSeconds));

    /// <summary>The picture, or null when no atlas has it.</summary>
    public static Sprite? Find(string name)
    {
        for (var i = added.Count - 1; i >= 0; i--)
            if (added[i].Get(name) is { } found)
                return found;
        return (content ??= ReadContent()).GetValueOrDefault(name)?.Get(name);
    }

    /// <summary>The picture. When no atlas has it, the log says so once and a loud square stands in for it.</summary>
    public static Sprite Get(string name)
    {
        if (Find(name) is { } found)
            return found;
        if (missing.Add(name))
            EngineLog.Warning($"There is no picture \"{name}\".");
        return Missing;
    }

    public static readonly Sprite Missing =
        new("(missing)", Texture.OfColours("(missing)", 2, 2, [0xFFFF00FF, 0xFF000000, 0xFF000000, 0xFFFF00FF]), pixelsPerUnit: 2);

    /// <summary>A white square of one world unit, for plain areas.</summary>
    public static readonly Sprite White = new("white", Texture.White, pixelsPerUnit: 1);

    static Dictionary<string, SpriteAtlas> ReadContent()
    {
        var found = new Dictionary<string, SpriteAtlas>();
        foreach (var atlas in Assets.LoadFolder<SpriteAtlas>(""))
            foreach (var sprite in atlas.Sprites)
                found.TryAdd(sprite.Name, atlas);
        if (found.Count == 0)
            EngineLog.Warning(
                $"There are no pictures in {Storage.ContentFolder}. Build the content with: dotnet run --project tools/Content");
        return found;
    }

    internal static void Reset()
    {
        added.Clear();
        missing.Clear();
        content = null;
    }
}

namespace Orbolo.Engine;

/// <summary>Pictures that share a few pages, found by name.</summary>
public sealed class SpriteAtlas
{
    readonly Dictionary<string, Sprite> sprites = [];

    public SpriteAtlas(AtlasFile file, IReadOnlyList<Texture> pages)
    {
        Name = file.Name;
        foreach (var picture in file.Pictures)
        {
            var page = pages[picture.Page];
            sprites[picture.Name] = new(picture.Name, page, picture, this);
            page.IsFine |= FineSize.IsNeededFor(picture);
        }
    }

    public string Name { get; }

    public IReadOnlyCollection<Sprite> Sprites => sprites.Values;

    public Sprite? Get(string name)
    {
        if (!sprites.TryGetValue(name, out var sprite))
            return null;
        // A page that is built behind the title asks for the pictures of all its tabs. Those that are seen are read when they are drawn.
        if (!Screen.IsCovered)
            sprite.Texture.Prepare(isSeen: false);
        return sprite;
    }
}

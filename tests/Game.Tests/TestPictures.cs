using ZelqModule.ResourceCacheSystem;

namespace Orbolo.Tests;

/// <summary>An atlas with every picture of the built content, all blank: code that asks for one that isn't there fails its test.</summary>
static class TestPictures
{
    static readonly AtlasPicture[] all =
        [.. Directory.GetFiles(Path.Combine(ContentFolder.Find()!, "atlases"), "*.atlas.json").SelectMany(Read)];

    static IEnumerable<AtlasPicture> Read(string file)
    {
        using var json = File.OpenRead(file);
        return AtlasFile.Read(json).Pictures.Select(Blank);
    }

    static AtlasPicture Blank(AtlasPicture picture)
    {
        var width = picture.FullWidth * 64 / picture.Scale;
        var height = picture.FullHeight * 64 / picture.Scale;
        return new(picture.Name, 0, 0, 0, 1, 1, (int)width, (int)height, 0, 0, .5f, .5f, 64);
    }

    /// <summary>For the game's look-up by name and for templates.</summary>
    internal static void Add()
    {
        var atlas = new SpriteAtlas(new AtlasFile("test", [], all), [Texture.White]);
        Sprites.Add(atlas);
        SpriteCacheHelper.AddSpriteCacheScriptable(new() { atlases = [atlas] });
    }
}

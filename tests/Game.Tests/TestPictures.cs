using ZelqModule.ResourceCacheSystem;
using System.Text.RegularExpressions;

namespace Orbolo.Tests;

/// <summary>An atlas with every picture of the content's list, all blank: code that asks for one that isn't there fails its test.</summary>
static partial class TestPictures
{
    [GeneratedRegex(@"^- (?<w>[\d.]+) x (?<h>[\d.]+)[^:]*: (?<names>.*)$", RegexOptions.Multiline)]
    private static partial Regex Line();

    static readonly AtlasPicture[] all = Read();

    static AtlasPicture[] Read()
    {
        var list = File.ReadAllText(Path.Combine(ContentSources.Folder, "pictures.md"));
        return [.. from Match line in Line().Matches(list)
            let size = (Width: Size(line, "w"), Height: Size(line, "h"))
            from name in line.Groups["names"].Value.Split(", ")
            select new AtlasPicture(name.Trim('`', '\r'), 0, 0, 0, 1, 1, size.Width, size.Height, 0, 0, .5f, .5f, 64)];
    }

    static int Size(Match line, string name) => (int)float.Parse(line.Groups[name].Value, System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>For the game's look-up by name and for templates.</summary>
    internal static void Add()
    {
        var atlas = new SpriteAtlas(new AtlasFile("test", [], all), [Texture.White]);
        Sprites.Add(atlas);
        SpriteCacheHelper.AddSpriteCacheScriptable(new() { atlases = [atlas] });
    }
}

namespace Orbolo.Engine;

/// <summary>Reads atlases. A page is unpacked on a worker from the moment somebody asks for one of its pictures.</summary>
static class AtlasLoader
{
    const string Folder = "atlases", Ending = ".atlas.json";

    internal static void Register()
    {
        Assets.AddFiles(Folder, Ending, Read);
        Assets.AddMade(path => Sprites.Find(path[(path.LastIndexOf('/') + 1)..]));
    }

    static SpriteAtlas Read(string path, byte[] json)
    {
        var file = AtlasFile.Read(new MemoryStream(json));
        var folder = Path.GetDirectoryName(Path.Combine(Storage.ContentFolder, Folder, path))!;
        return new(file, [.. file.Pages.Select(page => ReadPage(folder, page))]);
    }

    static Texture ReadPage(string folder, AtlasPage page)
    {
        var path = Storage.Within(folder, page.File)
            ?? throw new InvalidDataException($"A page can't lie outside of its folder: {page.File}");
        return new(page.File, page.Width, page.Height, colours => Unpack(path, page, colours));
    }

    /// <summary>A page that can't be read is loud pink, so that the game goes on and everybody sees what is wrong.</summary>
    static void Unpack(string path, AtlasPage page, Span<uint> colours)
    {
        try
        {
            using var file = new FileBytes(path);
            if (Qoi.ReadSize(file.Span) != (page.Width, page.Height))
                throw new InvalidDataException("Its size is another than the atlas says.");
            Qoi.Decode(file.Span, colours);
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            EngineLog.Error($"The pictures in {path} can't be read: {exception.Message} Build the content again.");
            colours.Fill(0xFFFF00FF);
        }
    }
}

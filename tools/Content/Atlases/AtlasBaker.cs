namespace Orbolo.Content;

/// <summary>Draws the pictures of an atlas, packs them on pages and writes both files.</summary>
static class AtlasBaker
{
    /// <summary>
    /// Without a graphics card, the game's own memory holds all of a page as soon as one of its pictures is drawn. So pages are
    /// small, and a picture that would fill much of one has its own.
    /// </summary>
    const int PageSize = 512, LargestPicture = 2048;

    const int Gutter = 4;

    /// <param name="lobby">Names of pictures that the standing lobby draws. They lie on pages of their own, so that it needs only
    /// those.</param>
    public static void Bake(Atlas atlas, IReadOnlySet<string> lobby, string folder)
    {
        Directory.CreateDirectory(folder);
        var pictures = atlas.Pictures.AsParallel().AsOrdered().Select(BakedPicture.From).ToArray();
        // Often half the size of a page will do, but never for soft pictures: they don't lie with others.
        var spots = Place(pictures, picture =>
            (lobby.Contains(picture.Source.Name), picture.IsSoft, picture.Fits(PageSize / 2) ? null : picture));
        var pages = Enumerable.Range(0, spots.Max(spot => spot.Page) + 1).AsParallel().AsOrdered()
            .Select(page => WritePage(atlas.Name, folder, page, pictures, spots)).ToArray();
        using var json = File.Create(Path.Combine(folder, $"{atlas.Name}.atlas.json"));
        new AtlasFile(atlas.Name, pages, [.. pictures.Select((picture, i) => picture.Describe(spots[i].Page, spots[i].X, spots[i].Y))])
            .Write(json);
    }

    /// <summary>Pictures of different groups share no page.</summary>
    static PagePacker.Spot[] Place<T>(BakedPicture[] pictures, Func<BakedPicture, T> groupOf)
    {
        var spots = new PagePacker.Spot[pictures.Length];
        var pages = 0;
        foreach (var group in Enumerable.Range(0, pictures.Length).GroupBy(i => groupOf(pictures[i])))
        {
            int[] members = [.. group];
            var packer = new PagePacker(members.Length > 1 ? PageSize : LargestPicture, Gutter);
            var places = packer.Place([.. members.Select(i => new SKSizeI(pictures[i].Width, pictures[i].Height))]);
            for (var i = 0; i < members.Length; i++) spots[members[i]] = places[i] with { Page = pages + places[i].Page };
            pages += places.Max(place => place.Page) + 1;
        }
        return spots;
    }

    static AtlasPage WritePage(string name, string folder, int page, BakedPicture[] pictures, PagePacker.Spot[] spots)
    {
        var here = Enumerable.Range(0, pictures.Length).Where(i => spots[i].Page == page).ToArray();
        int width = RoundUp(here.Max(i => spots[i].X + pictures[i].Width) + Gutter),
            height = RoundUp(here.Max(i => spots[i].Y + pictures[i].Height) + Gutter);
        var pixels = new uint[width * height];
        foreach (int i in here) Copy(pictures[i], spots[i], pixels, width);
        var file = $"{name}-{page}.qoi";
        File.WriteAllBytes(Path.Combine(folder, file), Qoi.Encode(pixels, width, height));
        return new AtlasPage(file, width, height);
    }

    /// <summary>Copies a picture and repeats its edge for half the gutter, so that filtering finds the right colour beyond it.</summary>
    static void Copy(BakedPicture picture, PagePacker.Spot spot, uint[] page, int pageWidth)
    {
        const int spill = Gutter / 2;
        for (int y = -spill; y < picture.Height + spill; y++)
        {
            var row = picture.Pixels.AsSpan(Math.Clamp(y, 0, picture.Height - 1) * picture.Width, picture.Width);
            int start = (spot.Y + y) * pageWidth + spot.X;
            row.CopyTo(page.AsSpan(start));
            page.AsSpan(start - spill, spill).Fill(row[0]);
            page.AsSpan(start + picture.Width, spill).Fill(row[^1]);
        }
    }

    /// <summary>Whole blocks of 4 pixels, so that the smaller copies for far views stay exact.</summary>
    static int RoundUp(int size) => (size + 3) & ~3;
}

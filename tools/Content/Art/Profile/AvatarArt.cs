/*
 * Draws the round avatar pictures, plus one without a face for "null". Pictures walks the table
 * and wraps each drawing in Disc, which centres the origin, cuts everything to the circle and
 * shades the rim. Within that, Draw paints the ground, a pattern, the icon and, where there is
 * one, a small extra icon. The names come from positions in the table, so a new avatar belongs at
 * the end; one put in between would renumber those after it.
 */
namespace Orbolo.Content.Art;

/// <summary>The avatars: a 3D icon on a coloured ground, round, a little larger than the hole of a frame.</summary>
static class AvatarArt
{
    /// <summary>
    /// All drawing below is measured from the centre, so it runs from -73 to 73.
    /// </summary>
    const float Size = 146, Radius = Size / 2;

    /// <param name="Scale">Whole figures need more room than faces.</param>
    sealed record Avatar(string Icon, uint Light, uint Deep, float Scale = 1, string? Extra = null);

    /// <summary>In the order of their numbers, from 1.</summary>
    static readonly Avatar[] avatars =
    [
        new("faces/fox", 0xE6FBF6, 0xA5E3D9),

        // The star signs
        new("faces/dolphin", 0xFFF6D0, 0xFFD77A, .94f),
        new("faces/horse", 0xE9F8CF, 0xA9DD7C),
        new("faces/cow", 0xD8F3FF, 0x7FCDF5),
        new("faces/crab", 0xCFF7F5, 0x63D3D8, .94f),
        new("faces/princess", 0xFFE4F0, 0xFFA6CE),
        new("1f420", 0xC6E2FF, 0x5F9DF2),
        new("1f410", 0xFFE3C4, 0xFFAE6B, .92f),
        new("2696", 0xEBDDFF, 0xAE86EE, .86f),
        new("faces/lion", 0xFFD9CE, 0xFF8F7C),
        new("1f982", 0xFFF3BD, 0xFFC94D, .92f),
        new("1f411", 0xD5F5D0, 0x6CCB83, .92f),
        new("1f352", 0xFFF0DC, 0xF8CC9A, .9f),

        // Of the seasons
        new("faces/santa", 0x5FD08A, 0x168552, Extra: "icons/snowflake"),
        new("faces/party", 0x7C6BE8, 0x35268F, Extra: "icons/sparkles"),
        new("faces/love", 0xFFB9D6, 0xF8578F, Extra: "icons/sparkling_heart"),
        new("faces/elf", 0xC9F58F, 0x43B649, Extra: "icons/clover"),
        new("faces/rabbit", 0xE7D4FF, 0xA57CF0, Extra: "icons/egg"),
        new("faces/bee", 0xFFEAF4, 0xFFB1D4, .92f, "icons/tulip"),
        new("faces/cowboy", 0xFFC48F, 0xD9622E, Extra: "1f335"),
        new("1f985", 0x8FBCFF, 0x2450C4, Extra: "icons/glowing_star"),
        new("faces/cool", 0x9CF0FA, 0x1FA9DE, Extra: "icons/watermelon"),
        new("faces/parrot", 0xC08BF5, 0x5F2BA8, .94f, "icons/headphones"),
        new("faces/tiger", 0x9DEE70, 0x23823C, Extra: "icons/football"),
        new("faces/ghost", 0x8E5BD6, 0x2E1760, .94f, "icons/pumpkin"),
        new("1f983", 0xFFD98A, 0xE07B1C, .94f, "icons/maple_leaf"),
        new("faces/robot", 0xB5F7E4, 0x1FB29A, Extra: "icons/gem"),
    ];

    /// <summary>
    /// Index counts from 0 and the names from 1: the first entry becomes "profile_avatar_1".
    /// </summary>
    public static IEnumerable<Picture> Pictures(Icons icons)
    {
        yield return Disc("profile_avatar_null", canvas => Ground(canvas, Palette.CreamDim, Palette.SandDeep));
        foreach (var (index, avatar) in avatars.Index())
            yield return Disc($"profile_avatar_{index + 1}", canvas => Draw(canvas, icons, avatar));
    }

    /// <summary>
    /// The callback may paint past the edge, since it is clipped. The inner shadow follows outside
    /// that clip's callback, so that it also darkens the icons near the rim.
    /// </summary>
    static Picture Disc(string name, Action<SKCanvas> draw) => new(name, Size, Size, canvas => canvas.In(() =>
    {
        var disc = Shape.Circle(0, 0, Radius);
        canvas.Clipped(disc, () => draw(canvas));
        canvas.InnerShadow(disc, 4, 8, .22f);
    }, Radius, Radius))
    { Density = 1.75f, Overhang = 1 };

    /// <summary>
    /// The gradient spans the whole disc, light at the top and deep at the foot.
    /// </summary>
    static void Ground(SKCanvas canvas, SKColor light, SKColor deep) => canvas.Disc(0, 0, Radius, Ink.Down(-Radius, Radius, light, deep));

    static void Draw(SKCanvas canvas, Icons icons, Avatar avatar)
    {
        Ground(canvas, Palette.Hex(avatar.Light), Palette.Hex(avatar.Deep));
        // The extra icon also decides the pattern: rings without one, rays with one.
        if (avatar.Extra is null)
            canvas.Rings(Shape.Circle(0, 0, Radius), 30, Palette.White.Fade(.22f), 2.5f);
        else
            Stage.Rays(canvas, 0, 0, Size, Palette.White, .5f, 12);
        // Full-size icons sit 3 lower than the centre, shrunken ones right on it. A scale of .92
        // gives an icon of about 99 instead of 108.
        icons.Draw(canvas, avatar.Icon, 0, avatar.Scale < 1 ? 0 : 3, 108 * avatar.Scale);
        // Goes to the lower left, over the main icon. Its centre lies 48 from the middle, so a
        // round icon of 42 reaches about 69 and stays within the radius of 73.
        if (avatar.Extra is { } extra)
            icons.Draw(canvas, extra, -34, 34, 42, turn: -12);
    }
}

namespace Orbolo.Playtest;

/// <summary>Where on a board a kind stands.</summary>
enum Place
{
    /// <summary>In the middle of patches, many.</summary>
    Middles,

    /// <summary>In the place of whole patches.</summary>
    Patches,

    /// <summary>Over whole patches.</summary>
    Covers,

    /// <summary>In the middle of patches, few: it helps.</summary>
    Gems,

    /// <summary>At the head of a part that hangs on clouds alone.</summary>
    Clouds,

    /// <summary>Nowhere: the game makes it when the level starts.</summary>
    Generated,
}

/// <summary>A kind of bubble or cover as the composer uses it.</summary>
/// <param name="Most">Its largest share of the board, in hundredths.</param>
/// <param name="Forms">What it is written as, in turns. A form with a plus is a cover; a star stands for the colour below it.</param>
sealed record Kind(string Name, Place Place, int Most, params string[] Forms)
{
    static readonly Kind[] all =
    [
        new("me", Place.Middles, 8, "me"),
        new("bh", Place.Middles, 4, "bh"),
        new("he", Place.Middles, 6, "he", "hd"),
        new("wo", Place.Middles, 8, "wo1", "wo", "wo2"),
        new("bu", Place.Middles, 9, "bu1"),
        new("ic", Place.Patches, 16, "ic"),
        new("mo", Place.Patches, 14, "mo"),
        new("ba", Place.Patches, 14, "ba"),
        new("ge", Place.Patches, 18, "ge*", "gd*"),
        new("mi", Place.Patches, 14, "mi"),
        new("du", Place.Patches, 16, "du"),
        new("ja", Place.Patches, 9, "ja*"),
        new("fo", Place.Patches, 18, "fo"),
        new("lv", Place.Covers, 18, "+lv"),
        new("wi", Place.Covers, 7, "+wi"),
        new("so", Place.Covers, 18, "+so", "+sc"),
        new("sw", Place.Covers, 15, "+sw"),
        new("mu", Place.Covers, 12, "+mu1"),
        new("ke", Place.Covers, 24, "+lt"),
        new("mb", Place.Gems, 5, "mb"),
        new("li", Place.Gems, 2, "li"),
        new("ah", Place.Gems, 3, "ah", "ar"),
        new("or", Place.Gems, 2, "or"),
        new("bm", Place.Gems, 3, "bm"),
        new("pw", Place.Gems, 3, "pw"),
        new("rd", Place.Gems, 3, "rd1", "rd0"),
        new("fb", Place.Gems, 4, "fb"),
        new("sb", Place.Gems, 3, "sb"),
        new("cp", Place.Gems, 4, "cp"),
        new("pl", Place.Gems, 4, "pl*", "mn*"),
        new("lp", Place.Gems, 4, "lp1", "lp2"),
        new("ra", Place.Gems, 5, "ra"),
        new("pa", Place.Gems, 6, "pa*"),
        new("la", Place.Gems, 3, "la"),
        new("mh", Place.Gems, 6, "as+mh"),
        new("cl", Place.Clouds, 5, "cl"),
        new("cs", Place.Generated, 0),
    ];

    public static Kind Named(string name) =>
        Array.Find(all, kind => kind.Name == name) ?? throw new InvalidDataException($"The plan names no known kind: \"{name}\".");
}

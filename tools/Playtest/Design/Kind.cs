namespace Orbolo.Playtest;

/// <summary>A kind of bubble or cover as the composer uses it.</summary>
/// <param name="Slots">The slots of a piece that it may take, the best first.</param>
/// <param name="Most">Its largest share of the board, in hundredths.</param>
/// <param name="Forms">What it is written as, in turns. A form with a plus is a cover; a star stands for the colour below it.</param>
sealed record Kind(string Name, string Slots, int Most, params string[] Forms)
{
    const string Wall = "#o=", Soft = "o#=", Cover = "=o#", Helper = "!*";

    static readonly Kind[] all =
    [
        new("me", Wall, 16, "me"),
        new("bh", Wall, 5, "bh"),
        new("he", Wall, 8, "he", "hd"),
        new("wo", Wall, 10, "wo1", "wo", "wo2"),
        new("bu", Wall, 12, "bu1"),
        new("ic", Soft, 20, "ic"),
        new("mo", Soft, 16, "mo"),
        new("ba", Soft, 16, "ba"),
        new("ge", Soft, 20, "ge*", "gd*"),
        new("mi", Soft, 18, "mi"),
        new("du", Soft, 18, "du*"),
        new("ja", Soft, 9, "ja*"),
        new("fo", Soft, 22, "fo"),
        new("lv", Cover, 20, "+lv"),
        new("wi", Cover, 7, "+wi"),
        new("so", Cover, 20, "+so", "+sc"),
        new("sw", Cover, 16, "+sw"),
        new("mu", Cover, 13, "+mu1"),
        new("ke", Cover, 30, "+lt"),
        new("mb", Helper, 7, "mb"),
        new("li", Helper, 3, "li"),
        new("ah", Helper, 4, "ah", "ar"),
        new("or", Helper, 2, "or"),
        new("bm", Helper, 3, "bm"),
        new("pw", Helper, 4, "pw"),
        new("cl", "@" + Helper, 6, "cl"),
        new("cs", Helper, 0),
        new("rd", Helper, 3, "rd1", "rd0"),
        new("fb", Helper, 6, "fb"),
        new("sb", Helper, 4, "sb"),
        new("cp", Helper, 5, "cp"),
        new("pl", Helper, 4, "pl*", "mn*"),
        new("lp", Helper, 4, "lp1", "lp2"),
        new("ra", Helper, 5, "ra"),
        new("pa", Helper, 7, "pa*"),
        new("la", Helper, 3, "la"),
        new("mh", Helper, 6, "as+mh"),
    ];

    /// <summary>It isn't placed: the game makes it when the level starts.</summary>
    public bool IsGenerated => Forms.Length == 0;

    public static Kind Named(string name) =>
        Array.Find(all, kind => kind.Name == name) ?? throw new InvalidDataException($"The plan names no known kind: \"{name}\".");
}

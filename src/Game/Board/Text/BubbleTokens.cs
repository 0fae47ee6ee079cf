/*
 * Turns bubbles and covers into short tokens and back, for the board's text and for the colour and
 * assist lines of a level. A token is a kind's two small letters, then a colour or a number if it
 * differs from that kind's default; a normal bubble has no name and is just its colour, or "?"
 * when that is random. TryRead and Write are the two directions and share the name table, the
 * colour letters and HasColor, so a change to one of these changes both. ColorsOf gives the
 * colours that a level must offer for a bubble.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>The short names of bubbles and covers in the text of a board.</summary>
[NonTryCatchable]
public static class BubbleTokens
{
    /// <summary>A letter for each colour, in their order.</summary>
    const string Colors = "RGBOPSYV";

    /// <summary>
    /// Names have exactly two characters, since TryRead cuts the token there. They are small
    /// letters while colours are capitals, so "pl" can't be taken for two colours. Normal has no
    /// entry because Write handles it first.
    /// </summary>
    static readonly Dictionary<BubbleType, string> names = new()
    {
        [BubbleType.Metal] = "me",
        [BubbleType.Ice] = "ic",
        [BubbleType.BlackHole] = "bh",
        [BubbleType.Morph] = "mo",
        [BubbleType.Lightning] = "li",
        [BubbleType.Fire] = "fi",
        [BubbleType.Rainbow] = "ra",
        [BubbleType.Cloud] = "cl",
        [BubbleType.Wood] = "wo",
        [BubbleType.Duo] = "du",
        [BubbleType.Beam] = "be",
        [BubbleType.Chain] = "ch",
        [BubbleType.MiniBomb] = "mb",
        [BubbleType.Balloon] = "ba",
        [BubbleType.Bulb] = "bu",
        [BubbleType.ShutterOpen] = "so",
        [BubbleType.ShutterClose] = "sc",
        [BubbleType.Leaves] = "lv",
        [BubbleType.GhostEnable] = "ge",
        [BubbleType.GhostDisable] = "gd",
        [BubbleType.MagicBomb] = "mg",
        [BubbleType.Wing] = "wi",
        [BubbleType.SpiderWeb] = "sw",
        [BubbleType.LuckyPouch] = "lp",
        [BubbleType.MysteryHat] = "mh",
        [BubbleType.RandomAssists] = "as",
        [BubbleType.BlackHoleEnable] = "he",
        [BubbleType.BlackHoleDisable] = "hd",
        [BubbleType.WaterBalloon] = "wb",
        [BubbleType.Mud] = "mu",
        [BubbleType.Jar] = "ja",
        [BubbleType.ColorSplash] = "cs",
        [BubbleType.Fog] = "fo",
        [BubbleType.Spark] = "sp",
        [BubbleType.Orb] = "or",
        [BubbleType.Fireball] = "fb",
        [BubbleType.Mirror] = "mi",
        [BubbleType.SparkBall] = "sb",
        [BubbleType.Event] = "ev",
        [BubbleType.Plus] = "pl",
        [BubbleType.Minus] = "mn",
        [BubbleType.Paint] = "pa",
        [BubbleType.BonusMove] = "bm",
        [BubbleType.ColorPinWheel] = "pw",
        [BubbleType.RubberDuck] = "rd",
        [BubbleType.ColorSparkBall1] = "xa",
        [BubbleType.ColorSparkBall2] = "xb",
        [BubbleType.ColorSparkBall3] = "xc",
        [BubbleType.Lava] = "la",
        [BubbleType.ArrowLeftRight] = "ah",
        [BubbleType.ArrowLeftUp] = "al",
        [BubbleType.ArrowRightUp] = "ar",
        [BubbleType.Butterfly] = "bf",
        [BubbleType.Wolf] = "wf",
        [BubbleType.WolfNeighbor] = "wn",
        [BubbleType.Carrot] = "ct",
        [BubbleType.Key] = "ke",
        [BubbleType.Lock] = "lo",
        [BubbleType.LockPlate] = "lt",
        [BubbleType.Capsule] = "cp",
        [BubbleType.MiniLightning] = "ml",
    };

    /// <summary>
    /// Must stand below the names, as static fields are set from top to bottom. Two kinds with one
    /// name would make ToDictionary throw and the class unusable.
    /// </summary>
    static readonly Dictionary<string, BubbleType> types = names.ToDictionary(name => name.Value, name => name.Key);

    /// <summary>Kinds that have a random colour when none is given. All others hold a number, 0 when none is given.</summary>
    static bool HasColor(BubbleType type) => type is
        BubbleType.Normal or BubbleType.Duo or BubbleType.Chain or BubbleType.GhostEnable or BubbleType.GhostDisable or BubbleType.Jar
        or BubbleType.Plus or BubbleType.Minus or BubbleType.Paint or BubbleType.Butterfly
        or BubbleType.ColorSparkBall1 or BubbleType.ColorSparkBall2 or BubbleType.ColorSparkBall3;

    /// <summary>The fixed colours of a bubble: none, one or two.</summary>
    public static IEnumerable<int> ColorsOf(Data.Rizuzi bubble) =>
        !HasColor(bubble.Kind) || bubble.c is < 0 or >= BubbleHandler.RandomColor ? []
        : bubble.c < 10 ? [bubble.c]
        : [DuoColor.First(bubble.c), DuoColor.Second(bubble.c)];

    /// <summary>
    /// Gives false for an unknown name or a bad colour; the out values mean nothing then. "ch" is a
    /// chain of random colour, "chR" a chain of colour 0, "ic2" ice with the number 2.
    /// </summary>
    public static bool TryRead(string token, out BubbleType type, out int color)
    {
        type = BubbleType.Normal;
        var rest = token;
        // "?" leaves nothing to read as a colour, so the default for a normal bubble stands.
        if (token == "?")
            rest = "";
        else if (token.Length >= 2 && types.TryGetValue(token[..2], out type))
            rest = token[2..];
        else if (token.Length == 0 || !Colors.Contains(token[0]))
        {
            color = 0;
            return false;
        }

        // The default for a bare name; TryReadColor replaces it when more text follows.
        color = HasColor(type) ? BubbleHandler.RandomColor : 0;
        return rest.Length == 0 || TryReadColor(rest, out color);
    }

    /// <summary>
    /// The text mustn't be empty, because found[0] is read without a check; TryRead sees to that.
    /// </summary>
    static bool TryReadColor(string text, out int color)
    {
        // NumberStyles.None takes digits alone, so a sign or a space makes it fail.
        if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out color))
            return true;
        var found = text.Select(letter => Colors.IndexOf(letter)).ToArray();
        // "RG" has the places 0 and 1 and becomes DuoColor.Of(0, 1). The result counts only if the
        // check below passes, which refuses a third letter and unknown ones.
        color = found is [var a, var b] ? DuoColor.Of(a, b) : found[0];
        return found.Length <= 2 && !found.Contains(-1);
    }

    public static string Write(Data.Rizuzi bubble)
    {
        var type = bubble.Kind;
        var color = WriteColor(type, bubble.c);
        if (type == BubbleType.Normal)
            return color.Length == 0 ? "?" : color;
        // A kind without a name is written by its raw number, as in "#99:".
        return (names.GetValueOrDefault(type) ?? $"#{bubble.t}:") + color;
    }

    static string WriteColor(BubbleType type, int color)
    {
        // The same default as in TryRead, so leaving it out loses nothing.
        if (color == (HasColor(type) ? BubbleHandler.RandomColor : 0))
            return "";
        if (!HasColor(type) || color < 0)
            return color.ToString(CultureInfo.InvariantCulture);
        // Colours below 10 are single, those from 10 on are pairs that DuoColor takes apart. If
        // either part has no letter, the whole number is written instead.
        var letters = color < 10 ? [color] : new[] { DuoColor.First(color), DuoColor.Second(color) };
        return letters.All(letter => letter < Colors.Length)
            ? string.Concat(letters.Select(letter => Colors[letter]))
            : color.ToString(CultureInfo.InvariantCulture);
    }
}

namespace Orbolo.Engine;

/// <summary>What the tags of every text can name.</summary>
public static class TextTags
{
    /// <summary>
    /// The picture of <c>&lt;sprite=N&gt;</c> in a label that has none of
    /// its own. <c>&lt;sprite name="coin"&gt;</c> finds it by its name.
    /// </summary>
    public static readonly Dictionary<int, string> Pictures = [];

    /// <summary>The colour of <c>&lt;style=NAME&gt;</c> and <c>&lt;gradient=NAME&gt;</c>.</summary>
    public static readonly Dictionary<string, Tint> Colours = [];

    /// <summary>Such a sign is drawn as the picture "emoji_CODE", where there is one.</summary>
    public static bool IsEmoji(int code) => code is 0x2139 or (>= 0x2300 and <= 0x2BFF) or (>= 0x1F000 and <= 0x1FAFF);

    internal static Sprite? PictureOfEmoji(int code) => IsEmoji(code) ? Sprites.Find($"emoji_{code:x}") : null;
}

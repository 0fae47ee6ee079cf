namespace Orbolo.Engine;

/// <summary>What tags say about a stretch of text.</summary>
record struct TextStyle
{
    /// <summary>Takes the place of the text's own colour.</summary>
    internal Tint? Colour;

    /// <summary>A part of the font size, or with <see cref="IsFixedSize"/> a size of its own.</summary>
    internal float Size;

    /// <summary>A part of the usual height of a line.</summary>
    internal float LineHeight;

    internal bool IsFixedSize, IsBold, IsUnderlined;

    internal Material? Material;

    /// <summary>Index of the picture that stands here, or -1.</summary>
    internal int Sprite;

    /// <summary>The picture that stands for an emoji here.</summary>
    internal Sprite? Emoji;

    /// <summary>Index of the link, or -1.</summary>
    internal int Link;

    internal static readonly TextStyle Plain = new() { Size = 1, LineHeight = 1, Sprite = -1, Link = -1 };

    internal readonly float SizeAt(float fontSize) => IsFixedSize ? Size : Size * fontSize;
}

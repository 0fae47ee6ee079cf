using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace ZelqModule.RtlText;

/// <summary>What a text that runs to the left does with the alignment of its label.</summary>
public enum RtlAlignmentMode
{
    Keep = 0,

    /// <summary>To the right for such a text, as its template has it for others.</summary>
    MatchDirection = 1,
}

/// <summary>
/// Writes a text into a label, whichever way it runs. The engine joins its letters and puts its words in order, so a text
/// always stays as it is read.
/// </summary>
public static class RtlTextHelper
{
    static readonly ConditionalWeakTable<Label, StrongBox<TextAlign>> AuthoredAlignments = [];

    /// <summary>For calls that don't choose one.</summary>
    public static RtlAlignmentMode DefaultAlignmentMode { get; set; }

    /// <summary>The first letter or mark outside of tags decides.</summary>
    public static bool IsRtl(string? value) => IsRtl(value.AsSpan());

    public static bool IsRtl(ReadOnlySpan<char> value)
    {
        var isInTag = false;
        foreach (var c in value)
            if (c is '<' or '>')
                isInTag = c == '<';
            else if (!isInTag && Bidi.IsRightToLeft(c))
                return true;
            else if (!isInTag && (char.IsLetter(c) || c == Bidi.RightMark))
                return false;
        return false;
    }

    public static void SetText(Label? target, string? value, bool farsi = false,
        bool fixTags = true, bool preserveNumbers = true, RtlAlignmentMode? alignmentMode = null)
    {
        if (target == null)
            return;
        var isRtl = IsRtl(value);
        ApplyAlignment(target, alignmentMode ?? DefaultAlignmentMode, isRtl);
        target.IsRightToLeft = isRtl;
        target.Text = isRtl ? Fix(value, farsi, fixTags, preserveNumbers)! : value ?? "";
    }

    /// <summary>For a text that changes so often that no string is made of it.</summary>
    public static void SetText(Label? target, ReadOnlySpan<char> value)
    {
        if (target == null)
            return;
        var isRtl = IsRtl(value);
        ApplyAlignment(target, DefaultAlignmentMode, isRtl);
        target.IsRightToLeft = isRtl;
        target.SetText(value);
    }

    /// <summary>The text ready for display.</summary>
    /// <param name="farsi">Digits in their Persian form, unless numbers are preserved.</param>
    /// <param name="fixTags">Tags are never touched.</param>
    [FailureValue(Member = nameof(value))]
    [return: NotNullIfNotNull(nameof(value))]
    public static string? Fix(string? value, bool farsi = false, bool fixTags = true, bool preserveNumbers = true)
    {
        if (!farsi || preserveNumbers || !IsRtl(value))
            return value;
        var isInTag = false;
        return string.Create(value!.Length, value, (characters, source) =>
        {
            for (var i = 0; i < source.Length; i++)
            {
                if (source[i] is '<' or '>')
                    isInTag = source[i] == '<';
                characters[i] = !isInTag && char.IsAsciiDigit(source[i]) ? (char)('\u06F0' + source[i] - '0') : source[i];
            }
        });
    }

    internal static void ApplyAlignment(Label target, RtlAlignmentMode mode, bool isRtl)
    {
        if (mode != RtlAlignmentMode.MatchDirection)
            return;
        var authored = AuthoredAlignments.GetValue(target, static label => new(label.Align)).Value;
        target.Align = isRtl ? ToRtlAlignment(authored) : authored;
    }

    internal static TextAlign ToRtlAlignment(TextAlign authored) =>
        authored.Horizontal == HorizontalAlign.Left ? authored with { Horizontal = HorizontalAlign.Right } : authored;
}

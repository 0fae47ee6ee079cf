/*
 * Shows the text, the caret and the highlight of the field, and finds the character under a
 * pointer. Show first writes the text, with any composition inserted at the caret, and then places
 * the two marks by measuring the label's letters through XOf and YOf, so the label has to be
 * filled before. IndexAt goes the other way, from a pixel to an index in the text. Both marks are
 * made when first needed and reused afterwards.
 */
namespace Orbolo.Engine;

public partial class TextField
{
    void Show()
    {
        if (Placeholder.Live() is { } placeholder)
            placeholder.Enabled = text.Length == 0 && composition.Length == 0;
        if (TextLabel.Live() is not { } label)
            return;
        // Insert throws for a place beyond the end, so the caret is limited to the text.
        var place = Math.Min(caret, text.Length);
        label.Text = composition.Length == 0 ? text : text.Insert(place, composition);
        // With the text "abcd", the caret at 2 and the composition "xy", the label shows "abxycd",
        // the range is (2, 4) and the caret is drawn at 4.
        label.Composing = (place, place + composition.Length);
        // Once a caret exists the code goes on even without typing, so that both marks get
        // switched off.
        if (!IsTyping && Caret.Live() is null)
            return;
        ShowCaret(label, place + composition.Length);
        ShowChosen(label);
    }

    void ShowCaret(Label label, int place)
    {
        var mark = (Caret = Caret.Live() ?? Make("Caret", label, label.Color)).Rect;
        // Visible in the first half of each blink period, counted from shownSince.
        Caret.Enabled = IsTyping && (Time.Unscaled - shownSince) % (BlinkSeconds * 2) < BlinkSeconds;
        if (!IsTyping)
            return;
        var x = XOf(label, place);
        mark.SizeDelta = new(3, label.ShownFontSize * 1.15f);
        mark.LocalPosition = new(x + 1.5f, YOf(label, place), 0);
        if (label.Wraps)
            return;
        // A text longer than the field moves so that the caret stays in sight.
        var window = label.Rect.Parent as RectTransform ?? label.Rect;
        // Adding the label's offset takes x into the window's space, which holds as long as the
        // label is neither scaled nor turned within it.
        var inWindow = label.Rect.LocalPosition.X + x;
        var edge = window.Rect;
        // With the edge at 100 and the caret at 110, the label moves left by 14 and the caret
        // lands at 96, 4 inside.
        if (inWindow > edge.Max.X - 4)
            label.Rect.AnchoredPosition -= new Vector2(inWindow - edge.Max.X + 4, 0);
        else if (inWindow < edge.Min.X + 4)
            label.Rect.AnchoredPosition += new Vector2(edge.Min.X + 4 - inWindow, 0);
    }

    void ShowChosen(Label label)
    {
        // With nothing chosen, an existing mark must still be reached below to be hidden.
        if (caret == anchor && Highlight.Live() is null)
            return;
        var mark = Highlight = Highlight.Live() ?? Make("Highlight", label, Tint.Hex(0x2DAAEB, .35f));
        mark.Enabled = IsTyping && caret != anchor;
        if (!mark.Enabled)
            return;
        float a = XOf(label, caret), b = XOf(label, anchor);
        float up = YOf(label, caret), down = YOf(label, anchor);
        // What is chosen over several lines is marked as those whole lines.
        if (up != down)
        {
            a = label.Rect.Rect.Min.X;
            b = label.Rect.Rect.Max.X;
        }
        // The caret may stand before or after the anchor, hence the absolute values. Within one
        // line the height is 1.3 font sizes; over lines, their distance is added.
        mark.Rect.SizeDelta = new(MathF.Abs(a - b), MathF.Abs(up - down) + label.ShownFontSize * 1.3f);
        mark.Rect.LocalPosition = new((a + b) / 2, (up + down) / 2, 0);
    }

    static Image Make(string name, Label label, Tint colour)
    {
        // As a child of the label the mark shares its space, so the results of XOf and YOf fit as
        // they are, and it moves along when the label scrolls.
        var made = GameObject.Rect(name, label.transform).Add<Image>();
        made.Color = colour;
        made.IsRaycastTarget = false;
        return made;
    }

    /// <summary>Where a character begins, in the label's own space.</summary>
    static float XOf(Label label, int index)
    {
        var count = label.LetterCount;
        for (var i = 0; i < count; i++)
            if (label.LetterAt(i) is var letter && letter.Index >= index)
                return letter.Left;
        // An index past the last letter stands at that letter's right edge.
        if (count > 0)
            return label.LetterAt(count - 1).Right;
        // Without letters, the caret stands where the alignment would put the text.
        var room = label.Rect.Rect;
        return label.Align.Horizontal switch
        {
            HorizontalAlign.Centre => room.Centre.X,
            HorizontalAlign.Right => room.Max.X - label.Margin.Right,
            _ => room.Min.X + label.Margin.Left,
        };
    }

    /// <summary>The middle of the line in which a character stands.</summary>
    static float YOf(Label label, int index)
    {
        if (!label.Wraps)
            return label.Rect.Rect.Centre.Y;
        var count = label.LetterCount;
        for (var i = 0; i < count; i++)
            if (label.LetterAt(i) is var letter && (letter.Index >= index || i == count - 1))
                return MiddleOf(letter);
        // Reached only without letters: roughly the middle of a first line at the top.
        return label.Rect.Rect.Max.Y - label.ShownFontSize * .65f;
    }

    static float MiddleOf(LetterInfo letter) => letter.Baseline + letter.Size * .33f;

    int IndexAt(Vector2 pixel)
    {
        if (TextLabel.Live() is not { } label)
            return text.Length;
        var point = CanvasPoint.ToLocal(label.Rect, pixel);
        for (var i = 0; i < label.LetterCount; i++)
        {
            var letter = label.LetterAt(i);
            // Counts how many lines the letter lies below the point, taking a line as 1.25 letter
            // sizes: at size 20, a point 30 above the letter's middle gives 30 / 25, rounded to 1.
            // Without wrapping the height of the point doesn't matter.
            var linesBelow = label.Wraps ? MathF.Round((point.Y - MiddleOf(letter)) / (letter.Size * 1.25f)) : 0;
            // A letter in a lower line means the point is past the end of its own line; in the
            // same line, the left half of a letter counts as before it. The limit is needed
            // because a shown composition can make the label longer than the text.
            if (linesBelow > 0 || linesBelow == 0 && point.X < (letter.Left + letter.Right) / 2)
                return Math.Min(letter.Index, text.Length);
        }
        return text.Length;
    }
}

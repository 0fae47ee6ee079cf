/*
 * Shows a long text on a card, split into heading lines and plain lines, inside a window that
 * clips it and scrolls. Build writes the lines one below the other while AddLine sums their height
 * in length. ReadKeys then uses that sum to turn stick and key input into a scroll position.
 */
namespace Orbolo.Device;

/// <summary>A text that scrolls when it is long: by dragging, the wheel, the keys up and down or a stick.</summary>
sealed class PageSheet : Sheet
{
    const float Tallest = 780, ScrollSpeed = 900;

    ScrollView view = null!;
    float length;

    protected override void Build()
    {
        Paragraph(Question.Title, 42, Flat.Ink);
        // Takes back half of the gap that Paragraph left, so the text starts 12 below the title
        // and not 24.
        Filled -= Gap / 2;
        var window = Card.Box(Tint.White, 0);
        window.Add<ClipBox>();
        var content = GameObject.Rect("Text", window.transform).rect;
        foreach (var line in Question.Message.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            AddLine(content, line);
        // Placed after the loop because the full height is known only now. The window gets the
        // same height, but at most 780.
        content.Place(0, 0, Inner, length);
        Stack(window, Math.Min(length, Tallest));
        view = window.Add<ScrollView>();
        view.Content = content;
        view.Horizontal = false;
        view.Movement = ScrollMovement.Clamped;
        AddButtons();
    }

    void AddLine(RectTransform content, string line)
    {
        var isHeading = line.StartsWith("## ", StringComparison.Ordinal);
        var label = isHeading
            ? content.Write(line[3..], 29, Flat.Ink, Flat.SideOf(line))
            : content.Write(line, 25, Flat.Soft, Flat.SideOf(line));
        label.Wraps = true;
        var height = label.HeightAt(Inner);
        label.Place(0, length, Inner, height);
        length += height + (isHeading ? 2 : 18);
    }

    protected override void ReadKeys()
    {
        var up = Gamepad.LeftStick.Y + Gamepad.Cross.Y + (Keyboard.Held(KeyCode.Up) ? 1 : 0) - (Keyboard.Held(KeyCode.Down) ? 1 : 0);
        // The position runs from 0 to 1, so the way is divided by the part that doesn't fit: at a
        // length of 1780 that is 1000, and a full push moves 0.9 a second. The length check also
        // keeps the divisor above zero and view unused before Build.
        if (MathF.Abs(up) > 0.2f && length > Tallest)
            view.VerticalPosition = Math.Clamp(view.VerticalPosition + up * ScrollSpeed * Time.UnscaledDelta / (length - Tallest), 0, 1);
        base.ReadKeys();
    }
}

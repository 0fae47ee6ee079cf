using System.Text;

namespace Orbolo;

/// <summary>Takes characters that aren't allowed out of the text field on its object as they are typed, and says so.</summary>
public class InputFieldChecker : Component
{
    /// <summary>Allows only ASCII letters and digits; otherwise all that the field's font can draw. White space always passes.</summary>
    internal bool alphanumericWithWhiteSpace;

    TextField? _field;

    TextField Field => _field = _field.Live() ?? Get<TextField>()!;

    protected override void OnStart() => Field.Changed.Add(OnInputFieldValueChanged);

    public void OnInputFieldValueChanged(string text)
    {
        var cleaned = string.Concat(text.EnumerateRunes().Where(IsAllowed));
        if (cleaned.Length >= text.Length)
            return;
        Field.Text = cleaned;
        ToastPopup2.Instance!.Show("This character is not supported.");
    }

    bool IsAllowed(Rune letter) =>
        Rune.IsWhiteSpace(letter)
        || (alphanumericWithWhiteSpace
            ? letter.IsAscii && Rune.IsLetterOrDigit(letter)
            : Field.TextLabel!.ShownFont.HasGlyph(letter.Value));
}

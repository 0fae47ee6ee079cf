using System.Globalization;

namespace Orbolo;

/// <summary>Texts with numbers or names in them: <c>LocalizedStringFormatter.Format("Level {0}", 12)</c>.</summary>
public static class LocalizedStringFormatter
{
    [FailureValue("")]
    public static string Format(string key, params object?[] args)
    {
        if (LocalizationHelper.GetString(key) is not { Length: > 0 } format)
            return "";
        try
        {
            return KeepDirection(format, KoreanJosa.Apply(string.Format(CultureInfo.CurrentCulture, format, args)));
        }
        catch (FormatException)
        {
            // Shows the fault to whoever reads the text in this language.
            DebugWrapper.LogError("Localized string format mismatch for key: " + key);
            return format;
        }
    }

    /// <summary>A player's name that begins a sentence and runs the other way mustn't turn the sentence around.</summary>
    static string KeepDirection(string format, string filled)
    {
        var isRtl = RtlTextHelper.IsRtl(filled);
        if (isRtl == (LocalizationHelper.GetLanguage() == SystemLanguage.Arabic))
            return filled;
        return isRtl == RtlTextHelper.IsRtl(format) || !format.Any(char.IsLetter) ? filled
            : isRtl ? Bidi.RightMark + filled
            : Bidi.LeftMark + filled;
    }
}

/// <summary>A localised text with values in it that its template sets.</summary>
public class FormattedLocalizationText : LocalizationText
{
    [Bound] internal string[] args = [];

    protected override void OnCreate() => text = Get<Label>()!;

    [ErrorCodeReturn]
    public override int ChangeText()
    {
        if (LocalizedStringFormatter.Format(textKey, args) is { Length: > 0 } filled)
            RtlTextHelper.SetText(text, filled, alignmentMode: AlignmentModeOverride);
        return ZelqConstants.Success;
    }
}

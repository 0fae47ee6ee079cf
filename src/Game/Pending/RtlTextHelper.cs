namespace ZelqModule.RtlText;

/// <summary>Writes a text into a label, whichever way it runs.</summary>
public static class RtlTextHelper
{
    public static bool IsRtl(string? value) => false;

    public static void SetText(Label? target, string? value, bool farsi = false, bool fixTags = true, bool preserveNumbers = true)
    {
        if (target != null)
            target.Text = value ?? "";
    }
}

namespace Orbolo;

public static class RtlTextHelper
{
    public static void SetText(Label label, string text) => label.Text = text;
}

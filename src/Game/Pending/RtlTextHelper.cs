namespace Orbolo;

public static class RtlTextHelper
{
    public static ZelqResult SetText(Label label, string text, bool farsi, bool fixTags, bool preserveNumbers, TextAlign? alignment = null)
    {
        label.Text = text;
        return ZelqResult.Success;
    }
}

namespace Orbolo;

/// <summary>
/// The words that a template gives to a label. What code writes in their place stays when the label is hidden and shown again.
/// </summary>
public class TemplateText : LocalizationText
{
    string? written;

    internal void SetKey(string key)
    {
        textKey = key;
        if (IsActiveAndEnabled)
            ChangeText();
    }

    [ErrorCodeReturn]
    public override int ChangeText()
    {
        if (textKey == "" || written is not null && text.Text != written)
            return ZelqConstants.Success;
        var result = base.ChangeText();
        written = text.Text;
        return result;
    }
}

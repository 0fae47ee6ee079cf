namespace Orbolo;

/// <summary>The words that a template gives to a label. What code writes in their place stays when the label is hidden and shown again.</summary>
public class TemplateText : LocalizationText
{
    string? written;

    [ErrorCodeReturn]
    public override int ChangeText()
    {
        if (written is not null && text.Text != written)
            return ZelqConstants.Success;
        var result = base.ChangeText();
        written = text.Text;
        return result;
    }
}

namespace Orbolo;

/// <summary>
/// Makes the parts of a screen, below whatever it is called on: <c>body.Label("Your goal", TextLook.Heading).At(0, 120)</c>.
/// <para>Everything stands in the middle of its parent until it is placed.</para>
/// </summary>
public static partial class Kit
{
    const float PanelPadding = 40, LineHeight = 1.5f;

    /// <summary>A text that shrinks until it fits its box. Without a width it takes its parent's, less the margins.</summary>
    /// <param name="text">A key of the texts, which is the English sentence; nothing where code writes the text.</param>
    /// <param name="lines">How many lines the box has room for.</param>
    public static Label Label(this Component parent, string text, TextLook look, float width = 0, int lines = 1)
    {
        var room = parent.transform is RectTransform around ? around.SizeDelta.X : 0;
        if (width <= 0)
            width = room > PanelPadding * 4 ? room - PanelPadding * 2 : Math.Max(room, 100);
        var label = parent.Rect("Text", width, look.Size * (lines == 1 ? LineHeight : lines * 1.25f)).Add<Label>();
        label.IsRaycastTarget = false;
        look.ApplyTo(label);
        label.Wraps = lines > 1;
        label.Overflow = TextOverflow.Ellipsis;
        label.EvensLines = true;
        label.Text = text;
        if (text.Any(char.IsLetter))
            label.Add<TemplateText>().SetKey(text);
        return label;
    }

    /// <summary>Writes a text in the player's language, with what belongs in its places.</summary>
    public static void Write(this Label? label, string? key, params object?[] values)
    {
        key ??= "";
        RtlTextHelper.SetText(label, values.Length > 0 ? LocalizedStringFormatter.Format(key, values) : LocalizationHelper.GetString(key));
    }

    /// <summary>Where the text stands in its box; the middle unless set.</summary>
    public static Label Aligned(this Label label, TextAlign align)
    {
        label.Align = align;
        return label;
    }

    /// <summary>Keeps an icon and a text together in the middle of their parent, however long the text is.</summary>
    public static IconTextAligner Beside(this Image icon, Label text, float maxWidth, float spacing = 8)
    {
        var aligner = icon.transform.Parent!.Add<IconTextAligner>();
        aligner.icon = icon.Rect;
        aligner.text = text;
        aligner.spacing = spacing;
        aligner.maxTextWidth = maxWidth - icon.Rect.SizeDelta.X - spacing;
        return aligner;
    }
}

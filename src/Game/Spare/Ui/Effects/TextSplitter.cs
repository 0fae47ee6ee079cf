/*
 * Builds a row of single-letter labels from originalText and hides that text. Split makes a root
 * under the same parent, then one label for each char with the font, size and colour of the text.
 */
namespace ZelqModule.Utility;

/// <summary>Makes each letter of a text an object of its own, side by side in the text's place.</summary>
public class TextSplitter : Component
{
    [Bound(Optional = true)] internal Label? originalText;

    public int Split()
    {
        if (originalText == null)
        {
            EngineLog.Error("OriginalText reference not set.");
            return ZelqConstants.Success;
        }
        var root = GameObject.Rect("SplitRoot", originalText.transform.Parent);
        root.transform.Position = originalText.transform.Position;
        // Gives the row the text's place among its siblings, which matters for the order of
        // drawing.
        root.transform.SiblingIndex = originalText.transform.SiblingIndex;
        root.Add<RowLayout>().Align = ChildAlign.Middle;
        foreach (var c in originalText.Text)
        {
            var letter = GameObject.Rect($"Char_{c}", root.transform).Add<Label>();
            letter.Text = $"{c}";
            letter.Font = originalText.Font;
            letter.FontSize = originalText.ShownFontSize;
            letter.Color = originalText.Color;
            letter.Align = TextAlign.Centre;
            // Makes each label as wide as its letter, so that the row can set them side by side.
            letter.Add<SizeFitter>().Width = Fit.Preferred;
        }
        originalText.gameObject.SetActive(false);
        return ZelqConstants.Success;
    }
}

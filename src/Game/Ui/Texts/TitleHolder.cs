/*
 * Writes a popup's title and, on a separate call, builds a decoration from a named template.
 * SetTitle and SetDecoration do not depend on each other. The decoration sorts just below the
 * nearest canvas above the title unless noUseCanvas is set.
 */
namespace Orbolo;

/// <summary>The title of a popup, with a decoration behind it if wished.</summary>
public class TitleHolder : CustomUIBehaviour
{
    [Bound] internal Label titleText = null!;
    [Bound(Optional = true)] internal GameObject? titleDecoHolder;

    /// <summary>The name of the decoration's template.</summary>
    [Bound(Optional = true)] internal string? decoTemplate;
    internal bool needDecoration, noUseCanvas;

    public ZelqResult SetTitle(object? obj, bool needLocalize = true)
    {
        // Null becomes an empty string; with needLocalize the text serves as a key.
        var text = obj?.ToString() ?? "";
        RtlTextHelper.SetText(titleText, needLocalize ? LocalizationHelper.GetString(text) : text);
        return ZelqResult.Success;
    }

    /// <summary>Puts the decoration in its place, right behind the popup's own canvas.</summary>
    public ZelqResult SetDecoration()
    {
        if (!needDecoration)
            return ZelqResult.Success;
        var template = decoTemplate is null ? null : Templates.Get(decoTemplate);
        if (DebugWrapper.CheckAssert(template is not null && titleDecoHolder != null,
            static () => "TitleHolder.SetDecoration::link both decoTemplate and titleDecoHolder"))
            return ZelqResult.Success;

        // Made inactive so that place and sorting are settled before it shows. Each call makes
        // another decoration.
        var made = template.Create(titleDecoHolder.transform, active: false);
        if (made.transform is RectTransform rect)
        {
            rect.AnchoredPosition = Vector2.Zero;
            rect.LocalScale = Vector3.One;
        }
        if (!noUseCanvas && made.GetInChildren<Canvas>(includeInactive: true).Live() is { } canvas
            && transform.GetParentCanvas().Live() is { } around)
        {
            canvas.OverridesSorting = true;
            // Within a canvas of order 10, the decoration gets 9.
            canvas.Order = around.Order - 1;
        }
        made.SetActive(true);
        return ZelqResult.Success;
    }
}

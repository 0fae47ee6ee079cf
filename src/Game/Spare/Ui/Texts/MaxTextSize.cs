namespace Orbolo;

/// <summary>Keeps a text that grows with its content under a height, and lets its letters shrink until it fits.</summary>
public class MaxTextSize : Component
{
    internal float maxHeight = 500;

    Label? measuredText;
    LayoutElement? layoutElement;

    protected override void OnCreate() => (measuredText, layoutElement) = (Get<Label>(), Get<LayoutElement>());

    [CalledPerFrame]
    protected override void OnLateUpdate()
    {
        if (measuredText.Live() is not { } text || layoutElement.Live() is not { } element)
            return;
        if (text.PreferredHeight <= maxHeight)
        {
            element.PreferredHeight = -1;
            return;
        }
        element.PreferredHeight = maxHeight;
        text.FontSizeMin = Math.Max(text.FontSizeMin - 1, 1);
    }
}

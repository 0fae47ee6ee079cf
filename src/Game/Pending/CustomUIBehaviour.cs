namespace Orbolo;

/// <summary>The base of components on a canvas.</summary>
public abstract class CustomUIBehaviour : Component
{
    public RectTransform rectTransform => (RectTransform)transform;
}

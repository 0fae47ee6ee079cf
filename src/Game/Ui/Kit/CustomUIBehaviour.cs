namespace Orbolo;

/// <summary>The base of the game's components on a canvas.</summary>
public abstract class CustomUIBehaviour : Component
{
    public RectTransform RectTf => (RectTransform)transform;
}

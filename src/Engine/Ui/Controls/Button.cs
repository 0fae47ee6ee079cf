namespace Orbolo.Engine;

/// <summary>Raises its event when it is clicked with the primary pointer button, or confirmed by a key.</summary>
public class Button : Selectable, IPointerClick, ISubmit
{
    public Signal Clicked { get; private set; } = new();

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.IsPrimary)
            Press();
    }

    public virtual void OnSubmit() => Press();

    void Press()
    {
        if (IsActiveAndEnabled && IsInteractable)
            Clicked.Raise();
    }
}

namespace Orbolo;

/// <summary>
/// A click on an object of the world, whose hit box gives its reach. Nothing happens behind a popup or while the screen is locked.
/// </summary>
public class SpriteButton : Component, IPointerClick
{
    public Signal onClick { get; private set; } = new();

    public void OnPointerClick(PointerEvent e)
    {
        if (!ScreenMultiLock.IsLock && !ScreenLock.IsLock && Scene.CurrentPopup == null)
            onClick.Raise();
    }
}

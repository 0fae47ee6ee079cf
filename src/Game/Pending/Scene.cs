/*
 * Reports a running play scene without popups; ShowPopup opens nothing, so CurrentPopup is still
 * null after it.
 */
namespace Orbolo;

/// <summary>Pages and popups; none is open.</summary>
public static class Scene
{
    public static BasePopupHandler? CurrentPopup => null;
    public static bool IsPopupBusy => false;
    public static bool IsInLevelScene => false;
    public static bool IsInPlayScene => true;

    public static Component? CurrentScene() => null;

    public static void ShowPopup(string name)
    {
    }
}

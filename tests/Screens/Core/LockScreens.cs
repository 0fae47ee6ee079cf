/*
 * Covers an overlay canvas with a light blue page and then locks the screen, so the lock's message
 * has something behind it.
 */
namespace Orbolo.Screens;

static class LockScreens
{
    [Screen("screen-lock")]
    public static void Lock()
    {
        var canvas = GameObject.Rect("Canvas").Add<Canvas>();
        canvas.Mode = CanvasMode.Overlay;
        var page = GameObject.Rect("Page", canvas.transform).Add<Image>();
        page.Rect.Stretch();
        page.Color = Tint.Hex(0x6FB7E9);
        ScreenMultiLock.Lock("Talking to the store...");
    }
}

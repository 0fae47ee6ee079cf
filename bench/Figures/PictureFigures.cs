/*
 * Times one engine frame over a hidden window, with a camera, a background picture and a hundred
 * small sprites that turn, so that the frame has transforms to work out anew and isn't a picture
 * at rest.
 */
namespace Orbolo.Bench;

/// <summary>A whole frame of play with its picture, 720 x 1280 and without a display.</summary>
static class PictureFigures
{
    internal static void Print()
    {
        DrawingFigures.Start();
        using var window = new GameWindow(new() { Size = (Screen.LayoutWidth, Screen.LayoutHeight), IsHidden = true });
        new GameObject("Camera").Add<Camera>();
        Show("bg_play", 0, 0, 10);
        // Ten columns and ten rows downward: i = 23 lands at x -1.5 and y 6.28.
        for (var i = 0; i < 100; i++)
            Show("bbl_red", i % 10 - 4.5f, 8 - i / 10 * .86f, 0).Add<Turning>();
        Measure.Time("drawn frame with 100 turning bubbles", () => GameLoop.Frame(GameLoop.FixedSeconds));
    }

    static SpriteView Show(string picture, float x, float y, float z)
    {
        var view = new GameObject(picture).Add<SpriteView>();
        view.Sprite = Sprites.Get(picture);
        view.transform.LocalPosition = new(x, y, z);
        // The background alone has a z above zero, so it keeps its full size.
        view.transform.LocalScale = new(z > 0 ? 1 : .5f);
        return view;
    }

    sealed class Turning : Component
    {
        protected internal override void OnUpdate() => transform.LocalAngle += 1;
    }
}

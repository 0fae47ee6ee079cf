namespace Orbolo.Screens;

/// <summary>Pictures of the content build in the world.</summary>
static class PictureScreens
{
    /// <summary>A picture is found by its name, whatever atlas it lies in, and stands in the world with its own size.</summary>
    [Screen("pictures")]
    internal static void Pictures()
    {
        SpriteScreens.World();
        Show("bg_play", 0, 0, -10);
        string[] colours = ["bbl_red", "bbl_green", "bbl_blue", "bbl_orange"];
        for (var row = 0; row < 8; row++)
            for (var column = 0; column < 11; column++)
                Show(colours[(row * row + column) % 4], column - 5 + row % 2 * .5f - .25f, 8 - row * .86f, 0).transform.LocalScale = new(
                    .5f, .5f, 1);
        for (var i = 0; i < 4; i++) Show(colours[i], i * 2.4f - 3.6f, -5, 1);
    }

    internal static SpriteView Show(string name, float x, float y, int order)
    {
        var view = new GameObject(name).Add<SpriteView>();
        view.Sprite = Sprites.Get(name);
        view.transform.LocalPosition = new(x, y, 0);
        view.Order = order;
        return view;
    }
}

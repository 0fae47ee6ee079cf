namespace Orbolo.Screens;

/// <summary>Texts in the world and canvases among sprites: all share one order.</summary>
static class WorldTextScreens
{
    [Screen("world-texts")]
    internal static void Texts()
    {
        SpriteScreens.World(0xBFEBE4);
        SpriteScreens.Square(0, 6, 4, 0x2DAAEB);
        var score = GameObject.Rect("Score").Add<Label>();
        score.Text = "+1250";
        score.Order = 1;
        score.Rect.SizeDelta = new(10, 2);
        score.transform.Position = new(0, 6, 0);
        score.Font = Assets.Load<FontAsset>("Baloo2-ExtraBold");
        score.Material = FontMaterial.Outlined("score", Tint.Hex(0x9A4C00));
        score.FontSize = 76;
        score.Color = Tint.White;
        SpriteScreens.Square(1.5f, 5, 1.5f, 0xF9594F, order: 2);

        // The canvas of order 3 covers the blue square and lies below the red one of order 4.
        SpriteScreens.Square(-2, -2, 4, 0x2DAAEB, order: 2);
        var canvas = GameObject.Rect("Canvas").Add<Canvas>();
        canvas.Order = 3;
        var panel = GameObject.Rect("Panel", canvas.transform).Add<RoundBox>();
        panel.Color = TextScreens.Cream;
        panel.Rect.SizeDelta = new(400, 160);
        panel.Rect.AnchoredPosition = new(0, -128);
        TextScreens.Write(panel.transform, "A canvas between sprites", 0, 30, TextScreens.Ink);
        SpriteScreens.Square(3, -2.5f, 2, 0xF9594F, order: 4);

        // One canvas stands in the world, turned and small.
        var board = GameObject.Rect("Board").Add<Canvas>();
        board.Mode = CanvasMode.World;
        board.Order = 1;
        board.gameObject.rect.SizeDelta = new(300, 100);
        board.transform.Position = new(0, -7, 0);
        board.transform.LocalScale = new(1 / 40f, 1 / 40f, 1);
        board.transform.LocalAngle = -12;
        var plank = GameObject.Rect("Plank", board.transform).Add<RoundBox>();
        plank.Color = Tint.Hex(0xD9AE80);
        plank.Rect.Stretch();
        TextScreens.Write(board.transform, "World canvas", 0, 34, TextScreens.Ink);
    }
}

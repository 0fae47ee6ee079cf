/*
 * Checks the way from an atlas to what is drawn: a sprite's size and place, the lookup by name,
 * the materials of a view and the camera's conversions. Atlas builds an atlas in memory whose
 * pictures all have the same numbers, so that expected values can be worked out from them. The
 * last test writes an atlas to the content folder instead and lets Sprites find it there.
 */
namespace Orbolo.Tests;

public sealed class SpriteTests : EngineTest
{
    /// <summary>
    /// Each picture lies at 8, 16 on the page and has 20 x 30 pixels, cut from 40 x 60 with 10 gone
    /// at the left and 12 at the top. Its pivot is the middle of the lower edge, and 16 pixels make
    /// a unit.
    /// </summary>
    static SpriteAtlas Atlas(string name, params string[] pictures) => new(
        new AtlasFile(name, [new("page", 64, 64)],
            [.. pictures.Select(p => new AtlasPicture(p, 0, 8, 16, 20, 30, 40, 60, 10, 12, .5f, 0, 16, [4, 0, 8, 0]))]),
        [new Texture("page", 64, 64)]);

    [Fact]
    public void A_trimmed_picture_stands_where_the_full_one_would()
    {
        var sprite = Atlas("Kit", "star").Get("star")!;
        // 40 x 60 pixels at 16 to a unit. The area below begins at 10 / 16 - 1.25 = -0.625 and at
        // 18 / 16 = 1.125.
        Assert.Equal(new Vector2(2.5f, 3.75f), sprite.Size);
        // Layout counts four for each pixel of the picture, as it does in the border: 4 and 8
        // become 16 and 32.
        Assert.Equal(new Vector2(160, 240), sprite.LayoutSize);
        // 10 of 40 pixels are cut off at the left, 18 of 60 at the bottom, where the pivot is.
        Assert.Equal(new Box(-.625f, 1.125f, 1.25f, 1.875f), sprite.Area);
        // V runs down the page, so the lower edge has the larger one: 16 + 30 = 46.
        Assert.Equal((new Vector2(8, 46) / 64, new Vector2(28, 16) / 64), (sprite.UvMin, sprite.UvMax));
        Assert.Equal(new Vector4(16, 0, 32, 0), sprite.Border);
    }

    [Fact]
    public void What_is_drawn_follows_every_change_of_place_and_look()
    {
        var view = new GameObject("a").Add<SpriteView>();
        view.Sprite = Sprites.White;
        var parent = new GameObject("above");
        view.transform.SetParent(parent.transform);
        var batch = new Batch();
        // Draws afresh and gives the lower left corner, so that each assertion sees the change
        // made just before it.
        Vertex Corner()
        {
            batch.Begin();
            view.Draw(batch);
            return batch.Vertices[0];
        }

        Assert.Equal(new Vector2(-.5f), Corner().Position);
        parent.transform.LocalPosition = new(1, 2, 0);
        Assert.Equal(new Vector2(.5f, 1.5f), Corner().Position);
        view.transform.LocalScale = new(2, 2, 1);
        // The square grows about its own origin, which the parent holds at 1, 2: half of its new
        // width is 1, so the corner is at 0, 1.
        Assert.Equal(new Vector2(0, 1), Corner().Position);
        view.Color = new(1, 1, 1, 0);
        // White without alpha gives 0 in all four bytes, so the colour is multiplied by its alpha.
        Assert.Equal(0u, Corner().Colour);
        view.Sprite = Atlas("Kit", "star").Get("star");
        var uv = Corner().Uv;
        view.FlipX = true;
        Assert.NotEqual(uv.X, Corner().Uv.X);
    }

    [Fact]
    public void The_atlas_added_last_wins_until_it_goes()
    {
        var plain = Atlas("Bubbles", "red", "blue");
        var colourBlind = Atlas("ColourBlind", "red");
        Sprites.Add(plain);
        Sprites.Add(colourBlind);
        Assert.Same(colourBlind, Sprites.Get("red").Atlas);
        Assert.Same(plain, Sprites.Get("blue").Atlas);
        Sprites.Remove(colourBlind);
        Assert.Same(plain, Sprites.Get("red").Atlas);
        Assert.Null(Sprites.Find("green"));
        Assert.Same(Sprites.Missing, Sprites.Get("green"));
    }

    [Fact]
    public void A_private_material_leaves_the_shared_one_alone()
    {
        var shared = new Material("shared", Shader.Get("sprite")).Set("amount", 1);
        var a = new GameObject("a").Add<SpriteView>();
        var b = new GameObject("b").Add<SpriteView>();
        a.Material = b.Material = shared;
        a.OwnMaterial.Set("amount", 2);
        a.OwnMaterial.Set("amount", 3);
        Assert.Equal((3, 1), (a.Material.GetFloat("amount"), b.Material.GetFloat("amount")));
        // Setting a material drops the private copy; OwnMaterial then begins again from the shared
        // 1.
        a.Material = shared;
        Assert.Equal(1, a.OwnMaterial.GetFloat("amount"));
    }

    [Fact]
    public void The_camera_converts_between_screen_and_world()
    {
        Screen.Resize(360, 640);
        var camera = new GameObject("Camera").Add<Camera>();
        camera.transform.LocalPosition = new(1, 2, -10);
        Assert.Equal(new Vector2(1, 2), camera.ScreenToWorld(new Vector2(180, 320)));
        // 320 pixels up are 10 units, so a unit is 32 pixels and the left edge is 180 / 32 = 5.625
        // away from the camera.
        Assert.Equal(new Vector2(1 - 5.625f, 12), camera.ScreenToWorld(new Vector2(0, 640)));
        Assert.Equal(new Vector2(180 + 32, 320), camera.WorldToScreen(new Vector2(2, 2)));
        // A size of zero is ignored and the last one stays.
        Screen.Resize(0, 0);
        Assert.Equal(360, Screen.Width);
    }

    [Fact]
    public void The_main_camera_gives_way_while_it_is_off()
    {
        var main = new GameObject("Main").Add<Camera>();
        var second = new GameObject("Second").Add<Camera>();
        main.IsMain = true;
        Assert.Same(main, Camera.Main);
        main.gameObject.SetActive(false);
        Assert.Same(second, Camera.Main);
        second.gameObject.SetActive(false);
        Assert.Null(Camera.Main);
    }

    sealed class Darker : Component, IMaterialModifier
    {
        internal int Asked;

        public Material? Modify(Material original)
        {
            Asked++;
            // Changes a copy, because other views may share the original and the next call has to
            // start from its full value.
            return original.Copy().Set("light", original.GetFloat("light") / 2);
        }
    }

    [Fact]
    public void A_modifier_changes_what_is_drawn_but_not_the_material()
    {
        var view = new GameObject("a").Add<SpriteView>();
        var modifier = view.Add<Darker>();
        view.Material = new Material("lamp", Shader.Get("sprite")).Set("light", 8);
        Assert.Equal((4, 4, 8), (view.ShownMaterial!.GetFloat("light"), view.ShownMaterial!.GetFloat("light"),
            view.Material.GetFloat("light")));
        Assert.Equal(1, modifier.Asked);
        view.MarkMaterialChanged();
        // Half of 8 once more and not of 4, as the modifier gets the view's own material again.
        // Asked shows that the result is kept until the view is marked.
        Assert.Equal(4, view.ShownMaterial!.GetFloat("light"));
        Assert.Equal(2, modifier.Asked);
    }

    [Fact]
    public void A_damaged_page_is_named_and_loud_and_the_game_goes_on()
    {
        Directory.CreateDirectory(Path.Combine(Folder, "atlases"));
        using (var json = File.Create(Path.Combine(Folder, "atlases", "Kit.atlas.json")))
            new AtlasFile("Kit", [new("Kit-0.qoi", 2, 1)], [new("star", 0, 0, 0, 2, 1, 2, 1, 0, 0, .5f, .5f, 64)]).Write(json);
        // The header of a QOI picture has 14 bytes, so the first 16 keep it whole and cut the
        // pixels short.
        File.WriteAllBytes(Path.Combine(Folder, "atlases", "Kit-0.qoi"), Qoi.Encode([1, 2], 2, 1)[..16]);
        // Opaque magenta stands in for both pixels.
        Assert.Equal([255, 0, 255, 255, 255, 0, 255, 255], Sprites.Get("star").Texture.Read().ToArray());
        ExpectFailure("Kit-0.qoi can't be read: The picture is cut short. Build the content again.");
    }
}

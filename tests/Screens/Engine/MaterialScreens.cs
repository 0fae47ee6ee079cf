/*
 * Shows one picture nine times in a grid, each time with another material, so that the shaders can
 * be compared side by side. The list of looks sets the order: its index gives both the material
 * and the place. Look makes a fresh material for a shader's name, and Stripes paints the texture
 * that one of them needs.
 */
namespace Orbolo.Screens;

/// <summary>What shaders do to a picture.</summary>
static class MaterialScreens
{
    /// <summary>From the upper left: plain, grey, recoloured; a band of light, crumbling, swaying; half full, striped, faded.</summary>
    [Screen("materials", Seconds = .5f)]
    internal static void All()
    {
        SpriteScreens.World(0xF6E7CF);
        Material?[] looks =
        [
            null,
            Assets.Load<Material>("GrayscaleSprite"),
            Look("hue").Set("_HueShift", 120).Set("_Saturation", 20).Set("_Lightness", 20),
            Look("band").Set("_ScrollOffset", .5f).Set("_EffectRotation", 30)
                .Set("_EffectColor", Tint.White).Set("_EffectIntensity", .9f).Set("_EffectAdditive", 1),
            Look("dissolve").Set("_Cut", .45f).Set("_Color", Tint.White).Set("_OutThinkness", .08f)
                .Set("_OutLineColor", Tint.Hex(0xFF7A1A)).Set("_RefStrength", .1f),
            Look("wind").Set("_Wind_Speed", .5f).Set("_Wind_Strength", new Vector2(6, 0))
                .Set("_Wind_Contrast", 1).Set("_Wind_Density", 2).Set("_Fix_Height", .2f),
            Look("liquid").Set("_FillAmount", .55f).Set("_SurfaceWave", .03f).Set("_WaveFrequency", 2).Set("_WaveSpeed", 3),
            Look("shine").Set("_ShineTex", Stripes()).SetOffset("_ShineTex", new(.2f, 0)).Set("_UVRotation", 20),
            Look("sprite"),
        ];
        for (var i = 0; i < looks.Length; i++)
        {
            // The index runs along the rows: 5, the swaying one, gets column 2 and row 1, which is
            // x = 3.4 and y = 0.
            var view = PictureScreens.Show("icon_apple", i % 3 * 3.4f - 3.4f, 4 - i / 3 * 4, 0);
            // Brings the picture to a height of 3 units, whatever its own size, and keeps its
            // proportions.
            view.transform.LocalScale *= 3 / view.Sprite!.Size.Y;
            view.Material = looks[i];
        }
        // The last root is the ninth picture, as the loop made it last. A root object added after
        // the loop would be faded in its place.
        SceneTree.Active!.Roots[^1].Get<SpriteView>()!.Color = new Tint(1, 1, 1, .4f);
    }

    static Material Look(string shader) => new(shader, Shader.Get(shader));

    static Texture Stripes()
    {
        var stripes = new Texture("stripes", 64, 1) { Repeats = true };
        Span<byte> row = stackalloc byte[64 * 4];
        // Each pixel takes four bytes, of which the fourth stays at 255. 32 bytes are 8 pixels, so
        // bands of 110 and 0 take turns every 8 pixels: byte 40 gives 40 / 32 = 1, which is odd,
        // hence 0.
        for (var i = 0; i < row.Length; i++)
            row[i] = i % 4 == 3 ? (byte)255 : i / 32 % 2 == 0 ? (byte)110 : (byte)0;
        stripes.Write(0, 0, 64, 1, row);
        return stripes;
    }
}

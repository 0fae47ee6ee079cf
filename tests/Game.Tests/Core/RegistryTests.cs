/*
 * Checks the registries that find sprites and materials by name. Sprites are looked up in atlases
 * in the order they were added, and the first match wins. Materials must have names that differ,
 * and a clash is handled differently when a whole set is installed than when one registry is added
 * to those in place.
 */
using ZelqModule.ResourceCacheSystem;

namespace Orbolo.Tests.Core;

public class RegistryTests : GameTest
{
    /// <summary>
    /// All pictures share the same measures on a white texture, since only their names matter here.
    /// </summary>
    static SpriteAtlas Atlas(string name, params string[] pictures) =>
        new(new(name, [], [.. pictures.Select(picture => new AtlasPicture(picture, 0, 0, 0, 1, 1, 1, 1, 0, 0, 0.5f, 0.5f, 128))]),
            [Texture.White]);

    [Fact]
    public void A_picture_comes_from_the_first_atlas_that_has_it()
    {
        var first = Atlas("first", "a", "b");
        var second = Atlas("second", "a", "c");
        // An atlas can't be added before there is a registry to hold it; the call logs that and
        // goes on.
        SpriteCacheHelper.AddSpriteAtlasDynamically(first);
        ExpectFailure("SpriteCacheScriptable이 없어서");

        SpriteCacheHelper.AddSpriteCacheScriptable(new() { atlases = [first, second], sprites = [Sprites.White] });
        Assert.Same(first, SpriteCacheHelper.Get("a")!.Atlas);
        SpriteCacheHelper.RemoveSpriteAtlasDynamically(first);
        // With the first atlas gone, "a" is found in the second, while "b" was only in the first
        // and is lost.
        Assert.Same(second, SpriteCacheHelper.Get("a")!.Atlas);
        Assert.Null(SpriteCacheHelper.Get("b"));
        Assert.Same(Sprites.White, SpriteCacheHelper.Get("white"));
    }

    [Fact]
    public void Registries_that_clash_leave_the_old_ones_in_place()
    {
        var glow = new MaterialCacheScriptable { materials = [new("glow", Material.Default.Shader)] };
        var more = new MaterialCacheScriptable
        {
            materials = [new("grey", Material.Default.Shader), new("glow", Material.Default.Shader), new("lost", Material.Default.Shader)],
        };
        Assert.Equal(ZelqConstants.Success, MaterialCacheHelper.InitializeManually([glow]));
        Assert.Equal(ZelqConstants.Success, MaterialCacheHelper.InitializeManually([null]));
        // Both registries hold "glow", so the whole set is refused and the material from before
        // stays, which the check of the same object shows.
        Assert.Equal(ZelqConstants.Fail, MaterialCacheHelper.InitializeManually([glow, more]));
        ExpectFailure("glow");
        Assert.Same(glow.materials[0], MaterialCacheHelper.Get("glow"));

        // Adding isn't all or nothing: "grey" goes in, "glow" clashes, and "lost" behind it is
        // never reached.
        MaterialCacheHelper.AddMaterialCacheScriptable(more); // up to the clash
        ExpectFailure("glow");
        Assert.NotNull(MaterialCacheHelper.Get("grey"));
        Assert.Null(MaterialCacheHelper.Get("lost"));
        ExpectFailure("CANNOT FIND MATERIAL: lost");
    }
}

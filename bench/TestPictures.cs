using Orbolo;

namespace Orbolo.Tests;

/// <summary>The board of the tests asks for pictures; here they are the true ones, as far as the content has been built.</summary>
static class TestPictures
{
    internal static void Add()
    {
        ZelqModule.ResourceCacheSystem.RegistryAssets.Register();
        SpriteCacheWrapper.AddSpriteCacheScriptable(SpriteCacheWrapper.BaseSpriteCacheScriptableName);
    }
}

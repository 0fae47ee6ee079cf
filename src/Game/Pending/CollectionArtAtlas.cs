/*
 * Lets callers ask for the album's art; the call itself loads nothing.
 */
namespace Orbolo;

public static class CollectionArtAtlas
{
    public static void EnsureLoaded()
    {
    }
}

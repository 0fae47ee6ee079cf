namespace Orbolo;

public static class MergeSeasonInfo
{
    public static Sprite? SeedSprite => null;
}

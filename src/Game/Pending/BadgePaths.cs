namespace Orbolo;

// The paths that features give to their red dots.

public static class CollectionBadgePath
{
    public static string Set(int setIndex) => $"Collection/Set{setIndex:00}";
}

namespace Orbolo;

// The paths that features give to their red dots.

public static class ProfileManager
{
    public static string FrameTabBadgePath => "Profile/frameTab";
}

public static class CollectionBadgePath
{
    public static string Set(int setIndex) => $"Collection/Set{setIndex:00}";
}

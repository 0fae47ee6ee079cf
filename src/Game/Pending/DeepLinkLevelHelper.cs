namespace Orbolo;

/// <summary>No link has asked for a level.</summary>
public static class DeepLinkLevelHelper
{
    public static bool HasLevelParam() => false;
}

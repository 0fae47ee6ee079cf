namespace Orbolo;

/// <summary>Pages and popups; none is open.</summary>
public static class Scene
{
    public static bool IsInPlayScene => false;
}

namespace Orbolo;

/// <summary>The page that shows.</summary>
public class Scene
{
    public static bool IsInPlayScene => true;
}

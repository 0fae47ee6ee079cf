namespace Orbolo;

/// <summary>The player has no super booster.</summary>
public class SuperBoosterManager : Singleton<SuperBoosterManager>
{
    public bool SuperBoosterActive => false;
}

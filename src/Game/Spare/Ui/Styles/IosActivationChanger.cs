namespace Orbolo;

/// <summary>Hides what isn't meant for this store.</summary>
public class IosActivationChanger : StyleChanger
{
    public override ZelqResult Change(Common.DifficultyType type, object? param)
    {
        gameObject.SetActive(false);
        return ZelqResult.Success;
    }
}

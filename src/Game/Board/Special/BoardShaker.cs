namespace Orbolo;

/// <summary>Shakes the board.</summary>
public partial class BoardShaker : Component
{
    public enum ShakeType
    {
        None = -1,
        Light = 0,
        Heavy = 1,
    }
}

namespace Orbolo;

/// <summary>Developer buttons of pages; there are none.</summary>
public sealed class CheatManager
{
    public static CheatManager Instance { get; } = new();

    public int AddCheatButtons(object target) => ZelqConstants.Success;
    public int RemoveCheatButtons(object target) => ZelqConstants.Success;
}

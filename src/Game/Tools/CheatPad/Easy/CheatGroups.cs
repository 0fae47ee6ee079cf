namespace ZelqModule.CheatPad;

[Flags]
public enum CheatGroupValue { ShowNone = 0, ShowAll = 0x3FFFFFFF }

/// <summary>An entry in the list of the panels' tab.</summary>
public interface ICheatGroup : ISubjectEvent
{
    /// <summary>A mask; panels that share a bit are shown together.</summary>
    int GroupFlag { get; }

    string Name { get; }

    /// <summary>The name of its template; without one it can't float.</summary>
    string? GetPathUnderResourcesFolder { get; }

    bool CanFloating { get; }

    GameObject? SceneObject { get; }

    int Initialize();

    void OnActivate();

    /// <summary>Shows or hides it for the chosen group.</summary>
    int Activate(int cheatGroupValue);
}

/// <summary>An entry that only chooses, and has no panel.</summary>
public abstract class PseudoCheatGroup(CheatGroupValue value, string name) : ICheatGroup
{
    public int GroupFlag => (int)value;
    public string Name => name;
    public string? GetPathUnderResourcesFolder => null;
    public bool CanFloating => value == CheatGroupValue.ShowAll;
    public GameObject? SceneObject => null;

    public int Initialize() => ZelqConstants.Success;

    public void OnActivate()
    {
    }

    public int Activate(int cheatGroupValue) => ZelqConstants.Success;
}

public sealed class ShowNoneElement() : PseudoCheatGroup(CheatGroupValue.ShowNone, "Show None");

public sealed class ShowAllElement() : PseudoCheatGroup(CheatGroupValue.ShowAll, "Show All");

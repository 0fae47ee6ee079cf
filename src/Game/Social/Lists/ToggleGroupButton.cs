namespace Orbolo;

/// <summary>One of several tabs. Its owner says whether it is the chosen one.</summary>
public class ToggleGroupButton : Component
{
    [Bound] internal GameObject on = null!, off = null!;

    public Button Button => Get<Button>()!;

    public ZelqResult SetData(bool isOn)
    {
        on.SetActive(isOn);
        off.SetActive(!isOn);
        return ZelqResult.Success;
    }
}

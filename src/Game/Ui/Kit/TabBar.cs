namespace Orbolo;

/// <summary>Several names of which one is chosen.</summary>
public class TabBar : Component
{
    [Bound] internal Toggle[] tabs = null!;

    /// <summary>Raised with the number of the tab that the player chose.</summary>
    public Signal<int> Chosen { get; private set; } = new();

    public int Current => Array.FindIndex(tabs, static tab => tab.IsChecked);

    /// <summary>Without telling anybody.</summary>
    public void Choose(int index) => tabs[index].SetWithoutEvent(true);

    protected override void OnCreate()
    {
        foreach (var tab in tabs)
            tab.Changed.Add(OnChanged);
    }

    void OnChanged(bool isOn)
    {
        if (isOn)
            Chosen.Raise(Current);
    }
}
